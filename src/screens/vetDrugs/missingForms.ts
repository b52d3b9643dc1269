import { watch } from 'vue'

// Nothing calls these yet: they wait for the prescription (`siwei_navs`), the treatment sheet (`zhenliaodan`) and the form
// of goods (`ypxx_add`), which aren't built. They are what such a form does when a field of its reactive record changes.

type Value = string | number | null | undefined
type Fields<Name extends string> = Partial<Record<Name, Value>>

type MedicineLine = Fields<'unit' | 'UseUnit'>

export interface PrescriptionLine extends MedicineLine {
  /** The methods that were just chosen. */
  CheckTypeArr1: string[]
  UseMethod?: string
}

export interface TreatmentLine extends MedicineLine {
  specOptions: Fields<'id' | 'GoodPrice' | 'GoodSpec'>[]
  GoodSpecId?: Value
  index: number
}

export type Goods = Fields<'Bigunit' | 'SaleUnit' | 'Smallunit' | 'UseUnit' | 'Minunit' | 'MinPackNum' | 'ConvertXS'>

/** Only empty text and the number 0 are empty; a field that has lost its value is handed on as empty text. */
function whenSet(field: () => Value, run: (value: string | number) => void): void {
  watch(field, value => {
    if (value !== '' && value !== 0) run(value ?? '')
  })
}

function followUnit(line: MedicineLine, localData: () => void): void {
  whenSet(
    () => line.unit,
    unit => (line.UseUnit = unit),
  )
  whenSet(
    () => line.UseUnit,
    () => localData(),
  )
}

/** `localData` is how the form keeps what has been entered. */
export function usePrescriptionLine(line: PrescriptionLine, localData: () => void): void {
  followUnit(line, localData)
  whenSet(
    () => line.UseMethod,
    () => localData(),
  )
  watch(
    () => line.CheckTypeArr1,
    methods => {
      const chosen = methods.join('，')
      if (!methods.length || chosen === '0') return
      if (line.UseMethod) line.UseMethod += `，${chosen}`
      // Saving or signing later must not apply the same choice again.
      else Object.assign(line, { UseMethod: chosen, CheckTypeArr1: [] })
    },
  )
}

const getObj = (list: TreatmentLine['specOptions'], field: 'GoodPrice' | 'GoodSpec', id: Value): Value =>
  list.find(entry => String(entry.id) === String(id))?.[field]

export function useTreatmentLine(
  line: TreatmentLine,
  localData: () => void,
  emit: (event: 'price', price: string | number, GoodSpec: Value, index: number) => void,
): void {
  followUnit(line, localData)
  watch(
    () => line.GoodSpecId,
    id =>
      emit(
        'price',
        getObj(line.specOptions, 'GoodPrice', id) || '',
        getObj(line.specOptions, 'GoodSpec', id),
        line.index,
      ),
  )
}

/** `wacthSet` is how the form works out what follows from its units and quantities. */
export function useGoods(goods: Goods, wacthSet: () => void): void {
  const follow = (field: keyof Goods, copy?: keyof Goods): void =>
    whenSet(
      () => goods[field],
      value => {
        if (copy) goods[copy] = value
        wacthSet()
      },
    )
  follow('Bigunit', 'SaleUnit')
  follow('Smallunit', 'UseUnit')
  follow('Minunit')
  follow('MinPackNum')
  follow('ConvertXS')
}
