import { defineComponent } from 'vue'
import { check_app_version } from '../../blocks/update'
import { alert, device, runtime } from '../../platform'
import { settings } from '../../settings'

const dial = (): unknown =>
  settings.supportPhone
    ? runtime.dial(settings.supportPhone)
    : alert('不能拨打！电话号码格式不正确！', { buttons: ['知道了'] })

/** Where to turn to when logging in doesn't work. */
export const LoginFooter = defineComponent({
  emits: { reset: () => true },
  setup:
    (_, { emit }) =>
    () => (
      <footer class="login-footer">
        <button type="button" class="link" onClick={() => emit('reset')}>
          重置密码
        </button>
        <p>
          服务电话：
          <button type="button" class="link" onClick={dial}>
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
    ),
})
