import { type Ask, app, codeOf } from '#requests'

/** Checks come as a list of one, or of none when a colleague has deleted them. */
export const onlyOne = <Check>(found?: Check[]): Check | undefined => found && (found[0] ?? ({} as Check))

export const storedInspection = async (ask: Ask, task_work_guid: string): Promise<app.StoredInspection | undefined> =>
  onlyOne(await ask(app.GetUcheckDetail, [task_work_guid]))

/** A supervisor has read it, and nobody changes it any more. */
export const isReviewed = ({ ranked }: Partial<app.StoredInspection>): boolean => codeOf(ranked) === 1

export const checkTimeOf = ({ check_date }: app.CheckHeader): string => check_date?.replace('T', ' ') ?? ''
