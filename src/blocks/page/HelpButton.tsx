import { defineComponent } from 'vue'
import { useView } from '#platform'
import { codeOf, getState } from '#requests'
import { settings } from '#settings'
import { TextButton } from './TextButton'

/** The address of one of the help articles; a build without them has none. */
export const helpArticle = (name?: string | null): string =>
  name && settings.helpArticles ? settings.helpArticles + name : ''

/** Leads to the article on how a screen is used, where the region has such articles. */
export const HelpButton = defineComponent(
  (props: { title: string; article: string }) => {
    const view = useView()
    const isOffered = codeOf(getState().lumek_help) === 1
    const show = (): unknown =>
      view.open('pages/common-main-info', {
        id: 'common-main-info1',
        extras: { title: props.title, list_page: props.article },
        reuse: true,
      })
    return () => isOffered && !!props.article && <TextButton onClick={show}>帮助</TextButton>
  },
  { props: ['title', 'article'] },
)
