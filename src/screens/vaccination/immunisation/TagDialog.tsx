import { Button, Field } from 'vant'
import { defineComponent, type PropType, ref } from 'vue'
import { check_erno, FieldButton } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { DialogFrame, toast, useView } from '#platform'
import type { app_fyym } from '#requests'
import { addTags, removeTag } from './grid'

/** The ear tags of one kind. Not every phone has the scanner, so a tag can also be typed here. */
export const TagDialog = defineComponent({
  props: { kind: { type: Object as PropType<app_fyym.KindEntry>, required: true }, readonly: Boolean },
  emits: { close: () => true },
  setup(props, { emit }) {
    const typed = ref('')
    useView().onBack(close)

    /** Who has typed a tag means it, also without the button beside it. */
    function close(): void {
      const isListed = props.kind.EbList.includes(typed.value)
      if (typed.value && !isListed) add()
      if (isListed || !typed.value) emit('close')
    }

    function add(): void {
      const problem = check_erno(typed.value)
        ? addTags(props.kind, [typed.value])
        : `耳标号“${typed.value}”不符合规范！`
      if (problem) toast(problem)
      else typed.value = ''
    }

    const adding = () => (
      <TextButton class="tag-add" onClick={add}>
        添加
      </TextButton>
    )

    const buttons = () => (
      <Button type="primary" onClick={close}>
        关 闭
      </Button>
    )

    return () => (
      <DialogFrame
        title={`${props.kind.anm_type}耳标 (${props.kind.EbList.length}个耳标)`}
        label="已录耳标"
        teleport="body"
        v-slots={{ buttons }}
      >
        <ul class="tag-list" tabindex={0}>
          {props.kind.EbList.map((tag, place) => (
            <li>
              {tag}
              {!props.readonly && (
                <FieldButton icon="delete-o" label={`删除耳标${tag}`} onClick={() => removeTag(props.kind, place)} />
              )}
            </li>
          ))}
        </ul>
        {!props.readonly && (
          <Field
            autocomplete="off"
            v-model={typed.value}
            type="digit"
            placeholder="输入15位耳标号"
            v-slots={{ button: adding }}
          />
        )}
      </DialogFrame>
    )
  },
})
