import { Button } from 'vant'
import { Container } from '#blocks/page'
import { call, defineScreen } from '#platform'

export default defineScreen(() => () => [
  <Container title="查看离线免疫记录" address="pages/chose_offlinemylist_sub" />,
  <footer class="page-footer">
    <Button type="primary" onClick={() => call('chose_offlinemylist_sub', 'uploadAll')}>
      上传全部记录
    </Button>
  </footer>,
])
