/*
 * Checks which confirmations count as harmful, by the words of button and question.
 */
import { expect, test } from 'vitest'
import { doesHarm } from './harm'

// In the last case 删除 stands behind the final ？ and is cut off with it, so the answer is false.
test.for([
  ['是', '确定要清空表单吗？', true],
  ['确认', '删除圈舍\n确认删除该条记录？', true],
  ['是', '提示\n删除操作不可撤回。是否删除？', true],
  ['确认删除', '确认要删除「青河东检查站」？', true],
  ['继续修改', '离开后，未保存的修改将会丢失。', false],
  ['是', '提示\n签名尚未完成，确定离开吗？', true],
  ['是', '提示\n确认作废吗？', true],
  ['确定', '不受理\n添加不受理理由', true],
  ['确定', '审核不通过\n请输入不通过原因：', true],
  ['是', '确认表单信息是否无误。是否提交？', false],
  ['是', '存在本地未上传表单\n是否继续编辑？\n选择“否”将删除这份内容。', false],
] as const)('"%s" to "%s" does harm: %s', ([yes, question, harm]) => expect(doesHarm(yes, question)).toBe(harm))
