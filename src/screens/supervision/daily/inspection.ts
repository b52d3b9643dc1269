import { type Ask, app } from '#requests'

/** Checks come as a list of one, or of none when a colleague has deleted them. */
export const onlyOne = <Check>(found?: Check[]): Check | undefined => found && (found[0] ?? ({} as Check))

export const storedInspection = async (ask: Ask, task_work_guid: string): Promise<app.StoredInspection | undefined> =>
  onlyOne(await ask(app.GetUcheckDetail, [task_work_guid]))

export const checkTimeOf = ({ check_date }: app.CheckHeader): string => check_date?.replace('T', ' ') ?? ''
