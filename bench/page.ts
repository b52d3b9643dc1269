import { storage } from '#platform'
import { app } from '#requests'
import { settings } from '#settings'
import { frame, type Measure } from './measure'
import '../src/main'

const measures = import.meta.glob<Measure>('./inside/*', { import: 'default' })

/** What scripts/bench.mjs calls, once for each time that it opens this page. */
async function take(file: string, slow: boolean) {
  const measure = await measures[`./inside/${file}`]?.()
  if (!measure) throw new Error(`${file} is no measure`)
  const { account = 'met' } = measure
  const [name, limit] = slow ? [`slowed four times: ${measure.name}`, measure.slowed] : [measure.name, measure.limit]
  if (limit === undefined) return []
  while (!document.querySelector('.login') || !storage.get('$Kestrav_server')) await frame()
  const phone = { ipinfo: '', phoneinfo: '', area_id: '', area_name: '' }
  const failure = await new Promise<unknown>(done => app.login({ account, pwd: '123456', ...phone }, done))
  if (failure) throw new Error(`${account} at ${settings.directoryServer}: ${failure}`)
  return [{ name, limit, figure: await measure.take() }]
}

Object.assign(window, { take })
