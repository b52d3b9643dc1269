import type { FunctionalComponent } from 'vue'
import { check_app_version, dial } from '#blocks/phone'
import { device } from '#platform'
import { settings } from '#settings'

/** Where to turn to when logging in doesn't work. */
export const LoginFooter: FunctionalComponent<{ onReset: () => void }> = ({ onReset }) => (
  <footer class="login-footer">
    <button type="button" class="link" onClick={onReset}>
      重置密码
    </button>
    <p>
      服务电话：
      <button type="button" class="link" onClick={() => dial(settings.supportPhone, /./)}>
        {settings.supportPhone}
      </button>
    </p>
    <p>{settings.firmLine}</p>
    <p>
      版本号 {settings.version}
      {device.osName === 'Android' && (
        <button type="button" class="link" onClick={() => check_app_version(true)}>
          检查更新
        </button>
      )}
    </p>
  </footer>
)
LoginFooter.props = ['onReset']
