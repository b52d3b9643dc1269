import { Button, Field } from 'vant'
import { defineScreen } from '../../platform'

export default defineScreen(() => () => (
  <>
    <Field label="账号" placeholder="请输入账号" />
    <Button type="primary">登录</Button>
  </>
))
