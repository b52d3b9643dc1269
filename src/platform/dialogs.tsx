import { ActionSheet, Button, Field } from 'vant'
import { defineComponent, type PropType, ref, shallowReactive } from 'vue'
import { DialogFrame } from './DialogFrame'
import { doesHarm } from './harm'
import { comesUp } from './taps'

/** A question names its answers; where each button stands is the dialog's business. */
export interface Question {
  /** "" shows none. */
  title?: string
  yes?: string
  no?: string
  /** Which one is asked about; it stands below the question. */
  about?: string
  /** Once this is aborted there is nothing to ask any more, and the question goes as if the user had turned back. */
  until?: AbortSignal
}

interface Dialog {
  key: number
  kind: 'alert' | 'message' | 'prompt' | 'choice'
  text: string
  title: string
  about?: string
  buttons: string[]
  hint: string
  /** What stands in the field at first. */
  held?: string
  /** How many characters may be typed. */
  longest?: number
  /** What it is about, where others about the same say nothing new. */
  matter?: string
  answer: (button: number, text: string) => void
  answered: Promise<Answer>
}

type Answer = [button: number, text: string]

/** Dialogs wait for each other, and stay when the view that asked closes. */
const queue = shallowReactive<Dialog[]>([])
let lastKey = 0

function ask(asked: Omit<Dialog, 'key' | 'answer' | 'answered'>, until?: AbortSignal): Promise<Answer> {
  let answer: Dialog['answer'] = () => {}
  const answered = new Promise<Answer>(resolve => {
    answer = (button, text) => resolve([button, text])
  })
  const dialog = { ...asked, key: ++lastKey, answer, answered }
  queue.push(dialog)
  if (until?.aborted) finish(dialog, -1)
  until?.addEventListener('abort', () => finish(dialog, -1))
  return answered
}

let overheard: string[] | undefined

/** What `tell` would alert or toast at once. It isn't shown. */
export function overhear(tell: () => unknown): string {
  const words: string[] = []
  overheard = words
  try {
    tell()
  } finally {
    overheard = undefined
  }
  return words.join('\n')
}

const notice = ref('')
let noticeTimer = 0

/** A short text that goes by itself; a later one takes its place. */
export function toast(text: string): void {
  if (overheard) return void overheard.push(text)
  notice.value = text
  clearTimeout(noticeTimer)
  noticeTimer = window.setTimeout(dropToast, Math.max(4000, text.length * 250))
}

function dropToast(): void {
  notice.value = ''
}

let matter: string | undefined

/** What `tell` alerts at once is about this matter, of which the user reads only one alert at a time. */
export function tellOnce(about: string, tell: () => unknown): void {
  matter = about
  try {
    tell()
  } finally {
    matter = undefined
  }
}

/** What is waiting to be read already isn't shown a second time; all who said it go on when it has been. */
export async function alert(
  text: string,
  { title = '提示', button = '确定', about }: { title?: string; button?: string; about?: string } = {},
): Promise<void> {
  if (overheard) return void overheard.push(text)
  const isSame = (other: Dialog): boolean =>
    (other.text === text && other.title === title) || (!!matter && other.matter === matter)
  const same = queue.find(other => other.kind === 'alert' && isSame(other))
  await (same?.answered ?? ask({ kind: 'alert', text, title, about, buttons: [button], hint: '', matter }))
}

const YES = 1

/** For questions where no has consequences too: turning back is neither, and resolves with nothing. */
export async function yesOrNo(
  text: string,
  { title = '提示', yes = '是', no = '否', about, until }: Question = {},
): Promise<boolean | undefined> {
  const [button] = await ask({ kind: 'message', text, title, about, buttons: [no, yes], hint: '' }, until)
  return button < 0 ? undefined : button === YES
}

/** Whether the user said yes. */
export const confirm = async (text: string, question?: Question): Promise<boolean> => !!(await yesOrNo(text, question))

/** Asks for a text; nothing when the user turns back. */
export async function prompt(
  text: string,
  {
    title = '提示',
    yes = '确定',
    no = '取消',
    hint = '请填写',
    held,
    longest,
  }: Question & Partial<Pick<Dialog, 'hint' | 'held' | 'longest'>> = {},
): Promise<string | undefined> {
  const [button, typed] = await ask({ kind: 'prompt', text, title, buttons: [no, yes], hint, held, longest })
  return button === YES ? typed : undefined
}

/** A sheet with one line for each choice; resolves with its place, or -1. */
export async function chooseFrom(choices: string[], title = ''): Promise<number> {
  const [choice] = await ask({ kind: 'choice', text: '', title, buttons: choices, hint: '' })
  return choice
}

/** The same for things that have names; resolves with the one that was chosen, if any. */
export const chooseOne = async <One,>(
  all: readonly One[],
  nameOf: (one: One) => string,
  title?: string,
): Promise<One | undefined> => all[await chooseFrom(all.map(nameOf), title)]

/** Turns back from the dialog on the screen, as the back key does. */
export function dismissDialog(): boolean {
  const [shown] = queue
  if (shown) finish(shown, -1)
  return !!shown
}

export function dropDialogs(): void {
  queue.length = 0
  dropToast()
}

function finish(dialog: Dialog, button: number, text = ''): void {
  const place = queue.indexOf(dialog)
  if (place < 0) return
  queue.splice(place, 1)
  dialog.answer(button, text)
}

const DialogBox = defineComponent({
  props: { dialog: { type: Object as PropType<Dialog>, required: true } },
  setup({ dialog }) {
    const { held = '', longest } = dialog
    const typed = ref(held)
    const [, yes = ''] = dialog.buttons
    const main = doesHarm(yes, dialog.title + dialog.text) ? 'danger' : 'primary'
    const buttons = () =>
      dialog.buttons.map((text, place) => (
        <Button
          type={place === dialog.buttons.length - 1 ? main : 'default'}
          onClick={() => finish(dialog, place, typed.value)}
        >
          {text}
        </Button>
      ))

    return () => (
      <DialogFrame title={dialog.title} role="alertdialog" zIndex={5000} v-slots={{ buttons }}>
        <p class={['dialog-text', { 'dialog-lines': /\n.*\n/s.test(dialog.text) }]} tabindex={0}>
          {dialog.text}
        </p>
        {dialog.about && <p class="dialog-text">{dialog.about}</p>}
        {dialog.kind === 'prompt' && (
          <Field
            v-model={typed.value}
            type="textarea"
            rows={2}
            autocomplete="off"
            placeholder={dialog.hint}
            maxlength={longest && Math.max(longest, [...held].length)}
            showWordLimit={!!longest}
          />
        )}
      </DialogFrame>
    )
  },
})

export const DialogHost = defineComponent(() => () => [
  notice.value && (
    // Safari moves the page up for its keyboard, and what stands at the top with it.
    <div key="notice" class="toast" role="alert" style={{ marginTop: `${window.visualViewport?.offsetTop}px` }}>
      {notice.value}
    </div>
  ),
  drawFirst(),
])

function drawFirst() {
  const [dialog] = queue
  if (!dialog) return null
  if (dialog.kind !== 'choice') return <DialogBox key={dialog.key} dialog={dialog} />
  return (
    <ActionSheet
      aria-label="请选择一项"
      key={dialog.key}
      show
      zIndex={5000}
      description={dialog.title}
      cancelText="取消"
      actions={dialog.buttons.map(name => ({ name }))}
      onSelect={(_, place) => finish(dialog, place)}
      onCancel={() => finish(dialog, -1)}
      closeOnClickOverlay={false}
      onClickOverlay={() => finish(dialog, -1)}
      onVnodeMounted={comesUp}
    />
  )
}
