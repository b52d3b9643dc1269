import { shallowReactive } from 'vue'
import { listReader, showBlocks } from '#blocks/photos'
import { attempt } from '#platform'
import { app, aside, never, useAsk } from '#requests'
import { clinicalQuestions, labTests, materialQuestions } from './findings'
import type { Inspecting } from './inspecting'

/**
 * Fetches what the area asks about this kind of animal, as far as the record doesn't have it: a draft goes on with the
 * questions that it was begun with, and today's blocks of pictures.
 */
export function useLists(record: Inspecting, declared: () => app.Declaration) {
  const ask = useAsk()
  const kind = () => declared().zhonglei_id ?? undefined
  const read = listReader<app.PhotoSlot>()
  const items = (type: 'material' | 'jianyi' | 'jiance') => ask(app.GetSbCheckItemList, [kind(), type])

  async function loadingChayan(): Promise<void> {
    const found = await items('material')
    record.material = found && materialQuestions(found)
  }

  async function loadingXuanxiang(): Promise<void> {
    const found = await items('jianyi')
    record.clinical = found && clinicalQuestions(found)
  }

  async function loadingJC(): Promise<void> {
    const found = await items('jiance')
    record.tests = found && labTests(found)
  }

  async function GetPhotoConfig(): Promise<void> {
    const farm = declared().cp_guid ?? ''
    const found = read(await ask(app.GetPhotosConfig2, [farm, 'cdjianyi', kind()], { ...aside, lost: never }))
    if (found) showBlocks(record.photos, found)
    record.configured = !!found
  }

  const lists = shallowReactive({
    /** Something was asked for and didn't come. */
    missing: false,
    async load() {
      const lacking = () =>
        [
          !record.material && loadingChayan,
          !record.clinical && loadingXuanxiang,
          !record.tests && loadingJC,
          !record.configured && GetPhotoConfig,
        ].filter(load => !!load)
      lists.missing = false
      await Promise.all(lacking().map(load => attempt(load)))
      lists.missing = lacking().length > 0
    },
  })
  return lists
}
