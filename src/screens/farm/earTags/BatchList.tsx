import type { FunctionalComponent } from 'vue'
import './batch.css'

/** The numbers of a batch, one to a line. They may be thousands, so they are one text. */
export const BatchList: FunctionalComponent<{ batch: string[] }> = ({ batch }) =>
  batch.length > 0 && (
    <section class="card ear-tag-batch" aria-label="耳标列表">
      <h2>共{batch.length}个耳标</h2>
      <p>{batch.join('\n')}</p>
    </section>
  )
