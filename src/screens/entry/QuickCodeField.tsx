import { Field } from 'vant'
import { defineComponent, type PropType, ref, watch } from 'vue'
import { storage } from '#platform'
import { app, ask, findServer, never } from '#requests'
import { keepRegion, type Region } from './region'

/** The 4-digit code that stands for a region. Until it is matched, the region has no id. */
export const QuickCodeField = defineComponent({
  props: { region: { type: Object as PropType<Region>, required: true } },
  setup({ region }) {
    const tip = ref('')
    const say = (text: string): void => {
      tip.value = text
    }

    async function match(code: string): Promise<void> {
      region.area_id = ''
      storage.set('$Kestrav_server', '')
      if (!/^\d{4}$/.test(code)) return say(code && '快捷编码是4位数字！')
      say('快捷编码匹配中...')
      const reply = await ask(app.GetPlatformInfoByQuickNo, [code], {
        offline: () => say('网络无连接，无法校验快捷编码！'),
        failed: () => say('快捷编码校验请求失败！'),
        refused: ({ msg }) => say(msg || '快捷编码不存在！'),
        lost: never,
        wanted: () => code === region.area_name.trim(),
      })
      if (!reply) return
      if (!reply.result) return say(reply.msg || '快捷编码不存在！')
      say(reply.result.text)
      region.area_id = reply.result.value
      keepRegion({ area_id: region.area_id, area_name: code })
      await findServer(region.area_id)
    }

    watch(() => region.area_name.trim(), match, { immediate: true })
    return () => (
      <>
        <Field autocomplete="off" label="快捷编码" placeholder="请填写快捷编码" v-model={region.area_name} />
        {tip.value && <p class="login-tip">{tip.value}</p>}
      </>
    )
  },
})
