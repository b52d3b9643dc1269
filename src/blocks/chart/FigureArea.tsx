import { Button, Loading } from 'vant'
import type { FunctionalComponent, VNodeChild } from 'vue'
import type { Figures } from './useFigures'
import './chart.css'

interface FigureAreaProps<Choice, Reply> {
  figures: Figures<Choice, Reply>
  draw: (reply: Reply, choice: Choice) => VNodeChild
}

/** What is drawn already isn't drawn again while newer figures are on their way. */
const Drawn: FunctionalComponent<{
  draw: (reply: unknown, choice: unknown) => VNodeChild
  reply: unknown
  choice: unknown
}> = ({ draw, reply, choice }) => draw(reply, choice)

/** The figures that were asked for, or why there are none; those of an earlier choice are pale. */
export function FigureArea<Choice, Reply>({ figures, draw }: FigureAreaProps<Choice, Reply>) {
  const { shown, loading, problem, again } = figures
  return (
    <section class="figures" aria-busy={loading}>
      {loading && <Loading class="figures-loading">加载中…</Loading>}
      {problem && (
        <Button class="figures-problem" icon="replay" onClick={again}>
          {problem}
        </Button>
      )}
      {shown && (
        <div class={{ 'figures-old': loading || problem }}>
          <Drawn draw={draw as (reply: unknown, choice: unknown) => VNodeChild} {...shown} />
        </div>
      )}
    </section>
  )
}
