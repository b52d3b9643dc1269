import { useChoices } from '#blocks/form'
import { useView } from '#platform'
import { alertFailed, app, getState, loadOrClose, lookup, silently } from '#requests'

/**
 * The kinds of animal, without which a farm that hasn't said what it keeps can't go on: its form closes. The others don't
 * need them, and may have typed a lot before they fail.
 */
export function useAnimalKinds() {
  const view = useView()
  const policy = loadOrClose(view, { ...lookup, failed: alertFailed })
  if (getState().anm_fullname) policy.failed = policy.refused = silently
  return useChoices(ask => ask(app.GetAnmtypeList, [], policy))
}
