import { shallowReactive } from 'vue'
import { chooseFrom, toast } from '#platform'
import { type Ask, app_fw, ownText, quietly, readJson } from '#requests'
import { LOGGED_IN_ELSEWHERE } from './common'

interface TruckChoice {
  name?: string
  truck_id?: string | number
}

/** The truck that the driver drives. He chooses it on the home, and keeps it until he chooses another one. */
export const truckChoice = {
  get: (): TruckChoice => readJson<TruckChoice>(ownText('shoujiche').get()) ?? {},
  set: (choice: TruckChoice): void => ownText('shoujiche').note(JSON.stringify(choice)),
}

/** The same, as a record has it. */
export function drivenTruck() {
  const { name: truck_no = '', truck_id = '' } = truckChoice.get()
  return { truck_no, truck_id }
}

export const NO_TRUCK = '还未选择收集车，请返回首页选择'

/** What the home shows and offers. */
export const driving = shallowReactive({ name: '', trucks: [] as app_fw.Truck[] })

export function showTruck(): void {
  Object.assign(driving, { name: truckChoice.get().name ?? '', trucks: [] })
}

export function drive({ truck_no: name, truck_id }: app_fw.Truck): void {
  truckChoice.set({ name, truck_id })
  driving.name = name
}

export async function getsjc(ask: Ask, wait?: string): Promise<void> {
  const trucks = await ask(app_fw.GetPooTruckList, [], { ...quietly, wait, relogin: LOGGED_IN_ELSEWHERE })
  if (!trucks) return
  driving.trucks = trucks
  if (trucks.length === 1 && trucks[0]) drive(trucks[0])
}

/** Whoever then means it says so with `drive`. */
export async function chooseTruck(ask: Ask): Promise<app_fw.Truck | undefined> {
  if (!driving.trucks.length) await getsjc(ask, '')
  const { trucks } = driving
  if (!trucks.length) return void toast('暂无可选车辆，请稍后重试')
  const numbers = trucks.map(({ truck_no }) => truck_no)
  return trucks[await chooseFrom(numbers, '当前驾驶车辆')]
}
