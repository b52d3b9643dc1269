import { hosting } from '#blocks/page'
import { link } from '#platform'
import { appConfig } from '#requests'

const HOME = 'pages/index-list-qov'

/** The checkpoints' home for officials, who have it over their own. */
export default hosting<{ title?: string | null }>(({ title }) => ({
  title: title || appConfig().appName,
  ...link(HOME, { id: HOME }),
}))
