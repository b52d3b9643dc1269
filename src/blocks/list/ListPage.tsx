import type { SetupContext } from 'vue'
import { Page } from '#blocks/page'
import { PagedList, type PagedListProps } from './PagedList'

/** A screen that is a paged list. One that a frame hosts has no title; `right` and `footer` are those of the page. */
export function ListPage<Row>(
  { title, ...list }: PagedListProps<Row> & { title?: string },
  { slots: { right, footer, ...slots } }: Pick<SetupContext, 'slots'>,
) {
  return <Page title={title} v-slots={{ right, footer, default: () => <PagedList {...list} v-slots={slots} /> }} />
}
ListPage.inheritAttrs = false
