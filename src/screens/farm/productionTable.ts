import { app } from '#requests'
import { DATE, PEN, recordTable } from './frame'

/** The pen list opens it for one pen. */
interface OfPen {
  from?: 'lanshe_list'
  colony_guid?: string
}

export default recordTable<app.ListedProduction, OfPen>({
  title: '生产记录',
  load: (ask, filter, { colony_guid }) => ask(app.GetListProduct, [...filter, colony_guid]),
  columns: [
    DATE,
    PEN,
    { label: '出生', of: row => row.birth_num },
    { label: '调入', of: row => row.import_num },
    { label: '调出', of: row => row.export_num },
    { label: '死淘', of: row => row.dead_num },
  ],
  details: [
    { label: '猪只类别', of: row => row.from_tbname },
    { label: '调出原因', of: row => row.remark },
    { label: '死淘去向', of: row => row.st_remark },
  ],
})
