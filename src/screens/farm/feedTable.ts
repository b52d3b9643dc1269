import { app } from '#requests'
import { DATE, PEN, recordTable } from './frame'

const asText = ({ food_name, feed_num, food_unit }: app.FeedLine): string => `${food_name} ${feed_num}${food_unit}`

export default recordTable<app.ListedFeed>({
  load: (ask, filter) => ask(app.GetListFoodfeed, filter),
  columns: [DATE, PEN, { label: '饲料、添加剂', of: row => row.feeds.map(asText).join('，') }],
  details: [{ label: '结束日期', of: row => row.date_end }],
})
