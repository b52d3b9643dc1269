import { type ContainerFunctions, hosting, TextButton } from '#blocks/page'
import { link, type Screen } from '#platform'

// Title bars over the lists of tasks and checks.

/** Whoever has chosen a town first sees only its tasks. */
const tasks = (title: string, data_title: string): Screen<{ town?: string }, ContainerFunctions> =>
  hosting<{ town?: string }>(({ town = '' }, view) => ({
    title: town + title,
    ...link('pages/renwu_list', { extras: { data_title, town } }),
    buttons: () =>
      data_title === 'tobe' && (
        <TextButton onClick={() => void view.open('pages/renwu_map', { reuse: true })}>地图</TextButton>
      ),
  }))

export const waiting = tasks('未执行任务', 'tobe')

export const underWay = tasks('执行中任务', 'doing')

export const checked = hosting(() => ({ title: '选择监管对象', address: 'pages/cp_list_sub_checked' }))
