import { Cell, CellGroup, Icon } from 'vant'
import { picker } from '#blocks/pickers'
import { confirm, useView } from '#platform'
import { CLASS_A, type Issuing, needsPassage, type Rows, type Stop } from './issuing'

declare module '#platform' {
  interface Answers {
    set_chekced_gljcz(checkpoints: Stop[]): unknown
    set_chekced_zdtd(passages: Stop[]): unknown
  }
}

const pickCheckpoints = picker('pages/chose_gljcz_main', 'set_chekced_gljcz')
const pickPassages = picker('pages/chose_zdtd_main', 'set_chekced_zdtd')

/** The way that pigs have to take. */
export function RouteFields({ record, rows }: { record: Issuing; rows: Rows }) {
  const view = useView()
  const starred = record.hege_type === CLASS_A
  const checkpoints = (): unknown =>
    pickCheckpoints(view, { tjdList: JSON.stringify(record.tjdList) }, tjdList => Object.assign(record, { tjdList }))
  const passages = (): unknown =>
    pickPassages(view, { zdtdList: JSON.stringify(record.zdtdList) }, zdtdList => Object.assign(record, { zdtdList }))

  return (
    <>
      <CellGroup inset>
        <Cell class={{ starred }} title="途径公路检查站" value="点击选择公路检查站" isLink onClick={checkpoints} />
        <Stops stops={record.tjdList} none="暂未选择检查站" />
      </CellGroup>
      {needsPassage(record, rows) && (
        <CellGroup inset>
          <Cell class="starred" title="途径指定通道" value="点击选择指定通道" isLink onClick={passages} />
          <Stops stops={record.zdtdList} none="暂未选择指定通道" />
        </CellGroup>
      )}
    </>
  )
}

function Stops({ stops, none }: { stops: Stop[]; none: string }) {
  async function remove({ gljcz_name }: Stop, place: number): Promise<void> {
    if (await confirm(`确认要删除「${gljcz_name}」？`, { no: '取消', yes: '确认删除' })) stops.splice(place, 1)
  }

  if (!stops.length) return <Cell titleClass="route-none" title={none} />
  return (
    <>
      {stops.map((stop, place) => (
        <Cell
          key={stop.gljcz_guid}
          title={`(${place + 1}) ${stop.gljcz_name}`}
          v-slots={{
            extra: () => (
              <button
                type="button"
                class="route-remove"
                aria-label={`删除${stop.gljcz_name}`}
                onClick={() => remove(stop, place)}
              >
                <Icon name="delete-o" size={20} />
              </button>
            ),
          }}
        />
      ))}
    </>
  )
}
