/*
 * Shows a slaughterhouse's test in two groups, the sampling and the result. The files come in one
 * list and are split by category; category 0 is split again by media type, into documents that
 * open from a button and pictures. The signature rows are built for each test, since their labels
 * come from the files.
 */
import { TextButton } from '#blocks/page'
import { openDocument } from '#blocks/phone'
import { ofCategory, photoRow, type RecordRow, RecordRows, signatureRow } from '#blocks/record'
import { type app_truck, codeOf, type Sparse } from '#requests'

type Test = Sparse<app_truck.SelfTest>

/**
 * 血液 with 混合样 gives 血液(混合样). Without a detail the brackets go too, and without a text only the
 * detail in brackets remains.
 */
const withDetail = (text?: string | null, detail?: string | null): string =>
  `${text ?? ''}${detail ? `(${detail})` : ''}`

const sample: RecordRow<Test>[] = [
  { label: '单据编号', value: 'fzzw_sysno' },
  { label: '屠宰场', value: 'cp_name' },
  { label: '检疫证号', value: 'quarantine_no' },
  { label: '生猪来源', value: 'origin_from' },
  { label: '屠宰数量', value: ({ tuzai_num }) => `${tuzai_num ?? ''}头` },
  { label: '抽检数量', value: ({ jiance_num, jiance_num_unit }) => [jiance_num, jiance_num_unit].join('') },
  { label: '抽检耳标', value: 'ernos' },
  { label: '采样日期', value: 'caiyang_date' },
  { label: '采样类型', value: test => withDetail(test.caiyang_leixing, test.caiyang_leixing2) },
  { label: '检测方法', value: 'jiance_fangfa_text' },
  { label: '检测单位', value: test => withDetail(test.jiance_organ_typetext, test.jiance_organ_name) },
  { label: '录入单位', value: 'input_unitname', when: ({ fzzw_type }) => codeOf(fzzw_type) === 2 },
  { label: '录入人', value: 'input_username' },
  { label: '录入时间', value: 'input_time' },
]

/**
 * The order of these categories is the order of the signature rows, and the last file of each is
 * the one shown.
 */
const SIGNERS = [1001, 1002]
const isDocument = ({ media_type }: app_truck.TestFile): boolean => codeOf(media_type) === 3
const files = (category: number) => (test: Test) => ofCategory(test.photo_list, category)
/**
 * The photo row for 检测报告 takes the rest of category 0. The two filters must stay opposites, or a
 * file would be listed twice or not at all.
 */
const documents = (test: Test) => files(0)(test).filter(isDocument)

const result: RecordRow<Test>[] = [
  { label: '检测结果', value: 'jiance_jieguo_text' },
  {
    label: '检测报告',
    value: test =>
      documents(test).map(({ file_fullpath, file_remark }) => (
        <TextButton key={file_fullpath} onClick={() => openDocument(file_fullpath)}>
          {file_remark}
        </TextButton>
      )),
    // A count of 0 drops this row, so a test with pictures only doesn't get an empty line for
    // documents.
    when: test => documents(test).length,
  },
  photoRow('检测报告', (test: Test) => files(0)(test).filter(file => !isDocument(file))),
  photoRow('临床照片', files(1)),
  photoRow('样登记表、检测结果记录表照片', files(2)),
]

/** Each signature says itself whose it is. An audit that is due is signed elsewhere. */
const signatures = (test: Test): RecordRow<Test>[] => [
  ...SIGNERS.map(category => files(category)(test).at(-1)).map(file =>
    signatureRow<Test>(file?.file_remark ?? '', () => file?.file_path),
  ),
  { label: '官方兽医签字*', value: () => '未签字', when: ({ priv_audit }) => codeOf(priv_audit) === 1 },
]

/** The slaughterhouse's own test for swine fever. */
export const SelfTestPanel = ({ test }: { test: Test }) => (
  <>
    <RecordRows title="采样信息" record={test} rows={sample} />
    <RecordRows title="检测结果" record={test} rows={[...result, ...signatures(test)]} />
  </>
)
