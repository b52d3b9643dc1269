import { Button } from 'vant'
import { defineComponent, ref } from 'vue'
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

/** How a vehicle without a positioning unit gets its position from an app on the driver's phone. */
export const Companion = defineComponent(
  (props: { onRead: () => unknown }) => {
    const explaining = ref(false)
    /** Whoever has read the steps is back at the offer. */
    function goOn(): void {
      if (explaining.value) explaining.value = false
      else props.onRead()
    }
    useView().onBack(goOn)

    const steps = () => Object.entries(STEPS).map(([file, words]) => <Picture file={file} words={words} />)

    const offer = () => [
      <p>系统未检测到软件定位信息，请按如下步骤操作：</p>,
      device.osName === 'iOS' ? (
        <>
          <p>1. 请用安卓手机扫描二维码下载安装软件</p>
          <Picture file="1569407592.png" words={packageAddress()} />
        </>
      ) : (
        <p>
          1. 如果未安装软件，请点击<TextButton onClick={install}>下载安装</TextButton>
        </p>
      ),
      <p>
        2. 如果已安装软件，请按照<TextButton onClick={() => (explaining.value = true)}>操作说明</TextButton>启动软件定位
      </p>,
    ]

    const buttons = () => (
      <Button type="primary" onClick={goOn}>
        知道了
      </Button>
    )

    return () => {
      const title = explaining.value ? '操作说明' : '提示'
      return (
        <DialogFrame key={title} title={title} teleport="body" v-slots={{ buttons }}>
          <div class="companion">{explaining.value ? steps() : offer()}</div>
        </DialogFrame>
      )
    }
  },
  { props: ['onRead'] },
)
