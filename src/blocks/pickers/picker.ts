import { type Address, type Answers, type ExtrasOf, findView, type Manner, openLink, relay, type View } from '#platform'

/**
 * The way to a screen that answers its opener, by the name of that answer. It loads nothing of the screen, so any
 * subject may import it: `pickFarm(view, { filter: 'shenbao' }, farm => …)`. Who turns back gives no answer.
 */
export const picker =
  <A extends Address, Name extends keyof Answers>(address: A, answer: Name, manner?: Manner) =>
  (view: View, extras: ExtrasOf<A>, heard: Answers[Name]): Promise<unknown> => {
    view.functions({ [answer]: heard })
    // One that another view has opened would answer that one.
    const reuse = findView<Address>(address)?.opener === view
    return openLink(relay(address, { ...manner, extras: extras as object, reuse }), view)
  }
