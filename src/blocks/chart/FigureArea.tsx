import { Button, Loading } from 'vant'
import type { VNodeChild } from 'vue'
import type { Figures } from './useFigures'
import './chart.css'

interface FigureAreaProps<Choice, Reply> {
  figures: Figures<Choice, Reply>
  draw: (reply: Reply, choice: Choice) => VNodeChild
}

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
      {shown && <div class={{ 'figures-old': loading || problem }}>{draw(shown.reply, shown.choice)}</div>}
    </section>
  )
}
FigureArea.props = ['figures', 'draw']
