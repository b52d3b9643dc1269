import { ref } from 'vue'
import { storage } from '#platform'
import { ask } from './ask'
import type { Operation, RequestResult } from './operation'
import { patience } from './patience'
import { unnoticed } from './policies'
import { asText } from './texts'

interface Keeping<Reply> {
  /** Under this key it is noted when the reply was kept, and what it is about. */
  key: string
  from: Operation<[], RequestResult<Reply | null>>
  /** What the reply depends on: an area, a farm, a plant. */
  about: () => unknown[]
  /** Stores a reply; without one, it forgets what was stored. */
  keep: (reply?: Reply) => void
}

/** A reply that screens read from the phone, never from the server. */
export interface KeptReply {
  /** Asks the server and says nothing to the user; false when no reply came. */
  read: () => Promise<boolean>
  /** Resolves when the phone holds the reply, or it can't be had now. An old one is renewed meanwhile. */
  ready: () => Promise<unknown>
}

const FRESH_FOR = 60_000
const changes = ref(0)

/** Whatever is being drawn now is drawn again when a kept reply changes. */
export const followKeptReplies = (): unknown => changes.value

export function keptReply<Reply>({ key, from, about, keep }: Keeping<Reply>): KeptReply {
  const whose = (): string => about().map(asText).join('/')
  let reading: { owner: string; done: Promise<boolean>; awaited: Promise<unknown> } | undefined

  function store(reply: Reply | undefined, note: string): void {
    keep(reply)
    storage.set(key, note)
    changes.value++
  }

  async function fetchFor(owner: string): Promise<boolean> {
    let isRefused = false
    const refused = (): void => {
      isRefused = true
    }
    const answer = await ask(from, [], { ...unnoticed, refused })
    const reply = isRefused ? null : answer
    if (reading?.owner === owner) reading = undefined
    if (typeof reply !== 'object' || owner !== whose()) return false
    // Null and a no are answers too: the server has nothing to change.
    if (reply || age() === undefined) store(reply ?? undefined, `${Date.now()} ${owner}`)
    return true
  }

  /** How long ago the reply was kept. That of another area, farm or plant is forgotten. */
  function age(): number | undefined {
    const [, time, owner] = storage.get(key)?.match(/^(\d+) (.*)/) ?? []
    if (owner === whose()) return Math.abs(Date.now() - Number(time))
    if (owner !== undefined) store(undefined, '')
    return undefined
  }

  function begin(): NonNullable<typeof reading> {
    const owner = whose()
    if (reading?.owner === owner) return reading
    const done = fetchFor(owner)
    reading = { owner, done, awaited: Promise.race([done, patience()]) }
    return reading
  }

  return {
    read: () => begin().done,
    async ready() {
      const kept = age()
      if (kept === undefined) await begin().awaited
      else if (kept > FRESH_FOR) begin()
    },
  }
}
