import { Button } from 'vant'
import './notice.css'

interface Props {
  title: string
  text: string
  action: string
  onAct: () => void
}

/** Stands in place of the client where that can't run, and offers the one thing that can be done. */
export const Notice = ({ title, text, action, onAct }: Props) => (
  <main class="start-notice">
    <h1>{title}</h1>
    <p>{text}</p>
    <Button type="primary" block onClick={onAct}>
      {action}
    </Button>
  </main>
)
Notice.inheritAttrs = false
