import { Button, Empty } from 'vant'
import type { FunctionalComponent } from 'vue'
import './page.css'

/** Stands in place of a record that could not be read, once the user knows why. */
export const Retry: FunctionalComponent<{ onRetry: () => unknown }> = ({ onRetry }) => (
  <Empty class="retry" image="network" description="内容没有加载出来">
    <Button type="primary" onClick={onRetry}>
      重新加载
    </Button>
  </Empty>
)
Retry.props = ['onRetry']
