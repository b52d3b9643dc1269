import type { PickerEntry } from '#requests'

const kinds = (
  [
    ['猪', '头', ['猪', '仔猪', '种猪']],
    ['牛', '头', ['黄牛', '奶牛', '水牛', '种牛']],
    ['羊', '只', ['山羊', '绵羊', '奶山羊']],
    ['鸡', '羽', ['肉鸡', '蛋鸡', '雏鸡']],
    ['鸭', '羽', ['肉鸭', '蛋鸭', '雏鸭']],
    ['鹅', '羽', ['鹅', '雏鹅']],
    ['兔', '只', ['肉兔', '种兔']],
    ['马', '匹', ['马', '驴', '骡']],
  ] as const
).map(([text, unit, breeds], place) => ({
  value: String(place + 1),
  text,
  unit,
  children: breeds.map((breed, row) => ({ value: `${place + 1}${row + 5}`, text: breed, unit })),
}))

/** Everything that can be declared; bees and fish are declared by weight. */
export const animalTree: PickerEntry[] = [
  { value: '100', text: '动物', children: kinds },
  { value: '200', text: '水产苗种' },
]

/** The kinds that a farm can keep, with their breeds. */
export const animalKinds: PickerEntry[] = kinds.map(({ value, text, children }) => ({
  value,
  text,
  children: children.map(breed => ({ value: breed.value, text: breed.text })),
}))

/** The kind to which the id of a kind or breed belongs: 猪 for 15. */
export const kindOf = (id: string): string | undefined =>
  kinds.find(({ value, children }) => value === id || children.some(breed => breed.value === id))?.text

/** In what the animals of a kind are counted. */
export const unitOf = (name?: string): string => kinds.find(({ text }) => text === name)?.unit ?? ''

/** The first seven digits of ear-tag numbers; only pigs, cattle and sheep wear tags. */
export function eartagPrefix(kind = '猪'): string {
  const place = ['猪', '牛', '羊'].indexOf(kind)
  return place < 0 ? '' : `${place + 1}510123`
}

/** The id of a kind, such as 猪. */
export const idOfKind = (name?: string): string => kinds.find(({ text }) => text === name)?.value ?? ''
