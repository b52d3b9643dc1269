import { ref } from 'vue'
import { Container, TextButton } from '#blocks/page'
import { defineScreen, link, storage } from '#platform'
import { getState, PLANT } from '#requests'

const HOME = 'pages/index-list-tz'

/** The plant that the figures are about: the user's own comes before a chosen one, as in the requests. */
function plantName(): string {
  const { cp_guid, cp_name } = getState()
  return (cp_guid ? cp_name : storage.get(PLANT.name)) ?? ''
}

/** The slaughterhouse's home for officials, who choose the plant that they look at. */
export default defineScreen<{ title?: string | null }, { initTuzaiTitle(): void }>(view => {
  const plant = ref(plantName())
  view.functions({
    initTuzaiTitle() {
      plant.value = plantName()
    },
  })

  const right = () =>
    !getState().cp_guid && (
      <TextButton onClick={() => void view.open('tzpages/choose_cp_tuzai', { reuse: true })}>
        {plant.value ? '切换' : '选择屠宰场'}
      </TextButton>
    )

  return () => <Container title={plant.value || '屠宰管理'} {...link(HOME, { id: HOME })} v-slots={{ right }} />
})
