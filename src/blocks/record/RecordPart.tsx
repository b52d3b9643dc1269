import { Icon } from 'vant'
import { defineComponent, ref } from 'vue'
import './record.css'

/** A part of a record under its title. One that folds is closed at first unless `unfolded`, and loads its pictures only when it opens. */
export const RecordPart = defineComponent({
  props: {
    title: String,
    /** What a folding part tells of itself while it is closed, such as a time or a count. */
    note: String,
    folds: Boolean,
    unfolded: Boolean,
  },
  setup(props, { slots }) {
    const open = ref(!props.folds || props.unfolded)
    return () => (
      <section class="card record-part" aria-label={props.title}>
        {props.folds ? (
          <h2>
            <button type="button" aria-expanded={open.value} onClick={() => (open.value = !open.value)}>
              <span>
                {props.title}
                {props.note && <small>{props.note}</small>}
              </span>
              <Icon name={open.value ? 'arrow-up' : 'arrow-down'} aria-hidden="true" />
            </button>
          </h2>
        ) : (
          props.title && (
            <h2>
              {props.title}
              {slots.right?.()}
            </h2>
          )
        )}
        {open.value && slots.default?.()}
      </section>
    )
  },
})
