import type { Routes, Subjects } from '#platform'

/** Accounts that share screens walk in one file, so that they needn't see a screen twice; the files run side by side. */
export const parties = {
  farmers: ['met'],
  officials: ['mnt', 'gly', 'multi'],
  road: ['qov', 'truck'],
  plant: ['tz'],
  suppliers: ['ym', 'fw', 'slsy', 'sl'],
} as const

export type Party = keyof typeof parties
export type Account = (typeof parties)[Party][number]
export type Subject = Exclude<keyof Subjects, 'plain' | 'madeUp'>

const ALL = ['farmers', 'officials', 'road', 'plant', 'suppliers'] as const

/** Who walks through the screens of a subject. The first one also opens by address those that it didn't reach. */
const walkers: Record<Subject, readonly Party[]> = {
  account: ['farmers'],
  areas: ['officials'],
  certificates: ['officials'],
  checkpoints: ['road'],
  containers: ALL,
  counterparts: ['officials', 'farmers'],
  declaration: ['farmers', 'officials'],
  entry: ['farmers'],
  farm: ['farmers'],
  feedback: ['farmers'],
  information: ['farmers'],
  insurance: ['farmers'],
  manure: ['suppliers'],
  menus: ['officials', 'farmers', 'road'],
  officials: ['officials'],
  processing: ['officials'],
  scanner: ['plant'],
  signature: ['plant'],
  slaughter: ['plant'],
  statistics: ['officials'],
  supervision: ['officials'],
  vaccination: ['suppliers'],
  vehicles: ['officials', 'road'],
  vetDrugs: ['suppliers'],
}

export const tables = import.meta.glob<{ default: Routes }>('../../src/screens/*/index.ts', { eager: true })
const walkersAt = new Map(
  Object.entries(tables).flatMap(([file, table]) =>
    Object.keys(table.default).map(address => [address, walkers[file.split('/').at(-2) as Subject]]),
  ),
)

export const walksThrough = (party: Party, address: string): boolean => !!walkersAt.get(address)?.includes(party)

export const owedBy = (party: Party): string[] =>
  [...walkersAt].filter(([, [first]]) => first === party).map(([address]) => address)
