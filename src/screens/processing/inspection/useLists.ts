import { shallowReactive } from 'vue'
import { attempt } from '#platform'
import { app, useAsk } from '#requests'
import { clinicalQuestions, labTests, materialQuestions } from './findings'
import type { Inspecting } from './inspecting'

/**
 * Fetches what the area asks about this kind of animal, as far as the record doesn't have it: a draft goes on with the
 * questions that it was begun with.
 */
export function useLists(record: Inspecting, declared: app.Declaration) {
  const ask = useAsk()
  const kind = declared.zhonglei_id ?? undefined

  async function items<Item>(type: 'material' | 'jianyi' | 'jiance', read: (found: app.CheckItem[]) => Item[]) {
    const found = await ask(app.GetSbCheckItemList, [kind, type])
    return found && read(found)
  }

  /** By the fields that they fill. */
  const loaders = {
    material: () => items('material', materialQuestions),
    clinical: () => items('jianyi', clinicalQuestions),
    tests: () => items('jiance', labTests),
  }
  const fields = Object.keys(loaders) as (keyof typeof loaders)[]
  const lacking = () => fields.filter(field => !record[field])

  const lists = shallowReactive({
    /** Something was asked for and didn't come. */
    missing: false,
    async load() {
      lists.missing = false
      const loading = lacking().map(field =>
        attempt(async () => Object.assign(record, { [field]: await loaders[field]() })),
      )
      await Promise.all(loading)
      lists.missing = lacking().length > 0
    },
  })
  return lists
}
