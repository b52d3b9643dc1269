import { watch } from 'vue'
import { isCertificateLength, isForAnother } from '#blocks/form'
import type { Photo } from '#blocks/photos'
import { pick } from '#requests'
import { ANSWERS, counted, type EntryRecord, newEntry, TEXTS } from './record'

/** The self-test, the transport and what is said of the counts are those of one certificate. */
const OF_CERTIFICATE = ['fzzw_guid', 'from_id', 'from_no', 'amount_remark', 'unqualified_process_method'] as const

/** What a corrected number leaves as it is. */
const OF_BATCH = ['owner', 'origin_from', 'quarantine_amount'] as const

const copyOf = (record: EntryRecord): EntryRecord => ({ ...record, photos: [...record.photos] })
const numberOf = ({ quarantine_no }: Pick<EntryRecord, 'quarantine_no'>): string => quarantine_no.trim()

/**
 * One batch follows the other, and the form of the last one is often still open, or comes back from its draft: the pictures
 * and answers that it was given don't go on under another certificate without a question.
 */
export function useBegunEntry(record: EntryRecord, isStored: boolean) {
  /** The entry before another number was typed over its own. */
  let own = copyOf(record)
  const settle = (): void => {
    own = copyOf(record)
  }

  const work = (): unknown[] => [record.photos.length, record.signature.image, ...ANSWERS.map(name => record[name])]
  const isBegun = (done = work()): boolean => isStored || done.some(Boolean)
  // A number that is typed belongs to this entry once something is done under it.
  watch(work, (_, before) => {
    if (!isCertificateLength(numberOf(own)) || !isBegun(before)) settle()
  })

  /** More than the number was typed over: there is another batch at the gate, which may be of the same owner. */
  const isOverwritten = (): boolean =>
    numberOf(own) !== numberOf(record) && OF_BATCH.some(name => own[name] !== record[name])

  /** Makes room for the entry of another certificate, and answers whether that had waited and is here again. */
  function begin(number: string): boolean {
    const { waiting, ...former } = own
    const isFormer = ({ path }: Photo): boolean => own.photos.some(photo => photo.path === path)
    const others = [...waiting, { ...former, photos: record.photos.filter(isFormer) }]
    const earlier = others.find(other => numberOf(other) === number)
    const typed = TEXTS.flatMap(name => (record[name] && record[name] !== own[name] ? [[name, record[name]]] : []))
    Object.assign(record, newEntry(), earlier, Object.fromEntries(typed), {
      photos: [...(earlier?.photos ?? []), ...record.photos.filter(photo => !isFormer(photo))],
      waiting: others.filter(other => other !== earlier),
    })
    settle()
    return !!earlier
  }

  /** Asks for which entry a certificate is; without an answer the form is as it was before its number was typed. */
  async function entryFor(number: string): Promise<'this' | 'new' | 'earlier' | undefined> {
    const ownNumber = numberOf(own)
    if (!isBegun() || !isCertificateLength(ownNumber) || ownNumber === number) return 'this'
    const isNew = await isForAnother(`本单的检疫证号是${ownNumber}，现在是${number || '无证号'}。`, !isStored)
    if (isNew) return begin(number) ? 'earlier' : 'new'
    if (isNew === undefined && !isOverwritten()) record.quarantine_no = own.quarantine_no
    return isNew === false ? 'this' : undefined
  }

  return {
    type(number: string): void {
      if (record.quarantine_no === own.quarantine_no) settle()
      record.quarantine_no = number
    },

    /** Fills the form with what a certificate says. */
    async take(certificate: Partial<EntryRecord> & Pick<EntryRecord, 'quarantine_no'>): Promise<void> {
      const number = numberOf(certificate)
      if (record.quarantine_no === own.quarantine_no) settle()
      const entry = await entryFor(number)
      if (!entry || entry === 'earlier') return
      const hadAnother = isCertificateLength(numberOf(own)) && numberOf(own) !== number
      if (number !== numberOf(own)) Object.assign(record, pick(newEntry(), ...OF_CERTIFICATE))
      Object.assign(record, certificate, !hadAnother && counted(record))
      settle()
    },

    /** Before the entry goes out: whether it still is the one that was begun. */
    async isStillThisOne(): Promise<boolean> {
      if (isStored || !isOverwritten()) return true
      const isThis = (await entryFor(numberOf(record))) === 'this'
      if (isThis) settle()
      return isThis
    },
  }
}
