import { useChoices } from '#blocks/form'
import { useView } from '#platform'
import { alertFailed, app, loadOrClose, lookup } from '#requests'

/** The kinds of animal. A form for which not even they can be had closes before anything is typed into it. */
export function useAnimalKinds() {
  const view = useView()
  return useChoices(ask => ask(app.GetAnmtypeList, [], loadOrClose(view, { ...lookup, failed: alertFailed })))
}
