import { Page } from '#blocks/page'
import { defineScreen } from '#platform'
import { appConfig } from '#requests'
import { settings } from '#settings'
import './account.css'

export default defineScreen(() => {
  const { appName, logoPath, appText } = appConfig()
  return () => (
    <Page title="关于">
      <div class="about">
        <img src={logoPath} alt="" width={96} height={96} />
        <h2>{appName}</h2>
        {appText && <p>{appText}</p>}
        当前版本：{settings.version}
      </div>
    </Page>
  )
})
