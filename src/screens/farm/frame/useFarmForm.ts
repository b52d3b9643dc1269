import {
  CONFIRM_FORM,
  type DraftOptions,
  type FieldRules,
  type RecordForm,
  required,
  useDraft,
  useUnsent,
  wordsIn,
} from '#blocks/form'
import { areTaken, type PhotoSet } from '#blocks/photos'
import { type app, getSettings, getState } from '#requests'

/** What a farm's form declares. The question before sending and the word after it are the same for nearly all. */
export interface FarmForm<Reply = unknown>
  extends Omit<RecordForm<Reply>, 'draft'>,
    Pick<DraftOptions<object>, 'isOnly' | 'restored'> {
  /** What the fields fill. `photos` are drawn below them, checked last, and leave the phone once they are stored. */
  record: { photos?: PhotoSet; [field: string]: unknown }
  /** What can't be done before the farm has said which animals it keeps, in the words of the prompt: "无害化录入". */
  needsKindFor?: string
  /** Keeps the record under this key while it is filled, for each user. */
  draft?: string
  isStored?: boolean
  /** Tells an unsent record from others about the same pen, where its first words don't. */
  about?: (kept: FarmForm['record']) => string
}

/** The names of the pens that a record concerns. */
const pensIn = ({ colony_guid }: FarmForm['record']): string[] =>
  ((getSettings().lanshe_list ?? []) as app.Pen[])
    .filter(pen => String(colony_guid).split(',').includes(pen.colony_guid))
    .map(({ colony_name }) => colony_name)

/** Completes a form's own declarations with what all records of a farm share. */
export function useFarmForm<Reply>(own: FarmForm<Reply>, { missing }: FieldRules): RecordForm<Reply> {
  const { record, needsKindFor, draft: key, isStored, isOnly, restored } = own
  const about = (kept: FarmForm['record']) => [...pensIn(kept), own.about?.(kept) ?? wordsIn(kept)].join(' ').trim()
  const { userid, anm_fullname, cp_guid } = getState()
  // The form begins anew once the kind is known, and offers its draft then.
  const waitsForKind = needsKindFor && !anm_fullname
  const draft =
    key && !waitsForKind
      ? useDraft(key + userid, record, { at: cp_guid, about, restored })
      : useUnsent(record, { isStored, isOnly, about, restored })

  return {
    done: '表单提交成功',
    ...own,
    draft,
    get confirm() {
      return own.confirm ?? CONFIRM_FORM
    },
    get checks() {
      const { checks = [required] } = own
      return record.photos ? [...checks, areTaken(() => record.photos as PhotoSet, missing)] : checks
    },
  }
}
