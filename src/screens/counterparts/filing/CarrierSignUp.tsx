import { CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  areaIdOf,
  blankOrZero,
  choicesOf,
  FormPage,
  isIdentityCard,
  PickField,
  type RecordForm,
  required,
  STARRED,
  TextField,
  useChoices,
  useLeavingQuestion,
} from '#blocks/form'
import { alert, defineScreen, storage, toast } from '#platform'
import { alertOffline, alertResult, app, app_truck, appConfig, areaLookup, codeOf, unlessDone } from '#requests'
import { handBack } from './signedUp'
import './filing.css'

const CARRIER = 65
const genders = choicesOf('男', '女')

/** A carrier who has proven his phone number opens an account, and is logged in with it. */
export default defineScreen<{ telno?: string }>(view => {
  const { telno = '' } = view.extras
  const record = reactive({
    contactor: '',
    idno: '',
    gender: '',
    area: '',
    area_id: '',
    family_addr: '',
    password: '',
    re_password: '',
  })
  // He has no account yet by which he would find it again.
  const draft = useLeavingQuestion(record)
  const parent = storage.get('$KORPA_areaid') ?? ''
  let isRenewed = false
  const areas = useChoices(async ask => {
    const tree = await ask(app.GetAreaTreeCombo, [parent], areaLookup)
    if (tree && isRenewed) toast(tree.length ? '获取地区选项成功！' : '暂无可选项！')
    return tree
  })

  function loadingArea(): void {
    record.area = ''
    isRenewed = true
    void areas.reload()
  }

  const getFormData = (): app_truck.OwnerAccount => ({
    username: record.contactor,
    telno,
    area_id: record.area_id,
    idcard: record.idno,
    role: CARRIER,
    gender: record.gender,
    family_addr: record.family_addr,
    // The login form leaves out blanks at the ends, so a password that had them could never be entered.
    password: record.password.trim(),
  })

  const form: RecordForm = {
    draft,
    checks: [
      required,
      [() => !isIdentityCard(record.idno), '请输入正确的身份证号'],
      [() => !record.gender, '性别 不允许为空'],
      [() => record.password.trim().length < 6, '密码不能少于6位'],
      [() => record.password !== record.re_password, '密码两次输入不一致，请重新输入'],
    ],
    tell: text => alert(text, { title: '' }),
    confirm: '确认承运人信息是否无误。是否提交？',
    send: ask =>
      ask(app_truck.PostAddUser_self, [getFormData()], {
        wait: '注册中…',
        offline: alertOffline,
        lost: reply => unlessDone(reply) && codeOf(reply?.result) === -2,
        isRefusal: unlessDone,
        refused: alertResult,
      }),
    async after() {
      await alert(`注册成功！\n\n欢迎使用${appConfig().appName}！点击确定立即登录！`)
      handBack(getFormData())
    },
  }

  const password = { type: 'password', autocomplete: 'new-password', required: true } as const

  return () => (
    <FormPage title="完善承运人信息" form={form} rules={{ isEmpty: blankOrZero }} button="完成注册">
      <CellGroup inset title="承运人资料">
        <TextField v-model={record.contactor} label="联系人：" placeholder="联系人" required />
        <TextField modelValue={telno} label="联系电话：" placeholder="联系电话" required disabled />
        <TextField v-model={record.idno} label="身份证号：" placeholder="身份证号" required />
        <PickField v-model={record.gender} label="性别：" {...STARRED} placeholder="请选择性别" choices={genders} />
        <PickField
          v-show={areas.entries.length || areas.none}
          v-model={record.area}
          label="所在地区："
          placeholder="所在地区"
          heading="选择所在区域"
          joint=","
          required
          choices={areas}
          onPick={path => (record.area_id = areaIdOf(path))}
        />
        <TextField v-model={record.family_addr} label="家庭住址：" placeholder="家庭住址" />
      </CellGroup>
      <button type="button" class="filing-more" onClick={loadingArea}>
        提示：点击此处重新获取地区选项！
      </button>
      <CellGroup inset>
        <TextField v-model={record.password} label="设置密码：" placeholder="设置密码" {...password} />
        <TextField v-model={record.re_password} label="重复密码：" placeholder="重复密码" {...password} />
      </CellGroup>
    </FormPage>
  )
})
