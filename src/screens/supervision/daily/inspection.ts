import { type Ask, app, codeOf, type Policy } from '#requests'

/** Checks come as a list of one; to somebody whose login is no longer valid the list is empty. */
export const listOfOne: Policy<unknown[]> = { lost: reply => !reply || (Array.isArray(reply) && !reply[0]) }

export const storedInspection = async (ask: Ask, task_work_guid: string): Promise<app.StoredInspection | undefined> =>
  (await ask(app.GetUcheckDetail, [task_work_guid], listOfOne))?.[0]

/** A supervisor has read it, and nobody changes it any more. */
export const isReviewed = ({ ranked }: Partial<app.StoredInspection>): boolean => codeOf(ranked) === 1

export const checkTimeOf = ({ check_date }: app.CheckHeader): string => check_date?.replace('T', ' ') ?? ''
