import { defineComponent, reactive } from 'vue'
import { ListPage, type ListSource, Row, TONES, usePagedList } from '#blocks/list'
import { useView } from '#platform'
import { type app, codeOf } from '#requests'

interface BulletinListProps {
  load: ListSource<app.BulletinLine, app.BulletinLine[]>['load']
  open: (bulletin: app.BulletinLine) => unknown
}

declare module '#platform' {
  interface Answers {
    markRead(bulletin_id: string): unknown
  }
}

/** Bulletins with their source and time. Those that the user hasn't read say so. */
export const BulletinList = defineComponent(
  ({ load, open }: BulletinListProps) => {
    const list = usePagedList({ load, rows: reply => reply })
    const read = reactive(new Set<string>())
    useView().functions({ markRead: (bulletin_id: string) => read.add(bulletin_id) })

    const row = (bulletin: app.BulletinLine) => {
      const { bulletin_id, title, comefrom, create_time, is_read } = bulletin
      const isNew = !codeOf(is_read) && !read.has(bulletin_id)
      return (
        <Row
          title={title}
          state={isNew ? { text: '未读', colour: TONES.red } : undefined}
          onOpen={() => open(bulletin)}
        >
          <span>{comefrom}</span>
          <span>{create_time}</span>
        </Row>
      )
    }

    return () => <ListPage list={list} row={row} empty="暂无公告" />
  },
  { props: ['load', 'open'] },
)
