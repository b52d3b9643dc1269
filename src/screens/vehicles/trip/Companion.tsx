import { Button } from 'vant'
import { defineComponent, type FunctionalComponent, ref } from 'vue'
import { TextButton } from '#blocks/page'
import { downloadCompanion } from '#blocks/phone'
import { alert, DialogFrame, device, useView } from '#platform'
import { businessServer } from '#requests'
import { settings } from '#settings'

const packageAddress = (): string => `${businessServer()}/app/pemvo.apk`

async function install(): Promise<void> {
  const tracker = { name: 'Pemvo', package: settings.trackingPackage, certificate: settings.trackingCertificate }
  const code = await downloadCompanion(packageAddress(), tracker)
  if (code === -1) await alert('「Pemvo」app安装失败！')
  if (code === -2) await alert('「Pemvo」app下载失败！')
}

const STEPS = {
  '20190925171726.png': '① 打开「Pemvo」app',
  '20190925171721.png': '② 允许它使用手机的位置',
  '20190925171714.png': '③ 启动软件定位，行程结束前不要关闭',
}

/** These pictures belong to whoever hands out the app. A build without them says the same in words. */
const Picture = defineComponent(
  (props: { file: string; words: string }) => {
    const missing = ref(false)
    return () =>
      missing.value ? (
        <p>{props.words}</p>
      ) : (
        <img src={`img/gps_info/${props.file}`} alt={props.words} onError={() => (missing.value = true)} />
      )
  },
  { props: ['file', 'words'] },
)

const Notice: FunctionalComponent<{ title: string; onRead: () => unknown }> = ({ title, onRead }, { slots }) => {
  const buttons = () => (
    <Button type="primary" onClick={onRead}>
      知道了
    </Button>
  )
  return (
    <DialogFrame title={title} teleport="body" v-slots={{ buttons }}>
      <div class="companion">{slots.default?.()}</div>
    </DialogFrame>
  )
}
Notice.props = ['title', 'onRead']

/** How a vehicle without a positioning unit gets its position from an app on the driver's phone. */
export const Companion = defineComponent(
  (props: { onRead: () => unknown }) => {
    const explaining = ref(false)
    const explain = (shown: boolean) => (): void => {
      explaining.value = shown
    }
    useView().onBack(() => void (explaining.value ? explain(false)() : props.onRead()))

    return () =>
      explaining.value ? (
        <Notice key="steps" title="操作说明" onRead={explain(false)}>
          {Object.entries(STEPS).map(([file, words]) => (
            <Picture file={file} words={words} />
          ))}
        </Notice>
      ) : (
        <Notice key="offer" title="提示" onRead={props.onRead}>
          <p>系统未检测到软件定位信息，请按如下步骤操作：</p>
          {device.osName === 'iOS' ? (
            <>
              <p>1. 请用安卓手机扫描二维码下载安装软件</p>
              <Picture file="1569407592.png" words={packageAddress()} />
            </>
          ) : (
            <p>
              1. 如果未安装软件，请点击<TextButton onClick={install}>下载安装</TextButton>
            </p>
          )}
          <p>
            2. 如果已安装软件，请按照<TextButton onClick={explain(true)}>操作说明</TextButton>启动软件定位
          </p>
        </Notice>
      )
  },
  { props: ['onRead'] },
)
