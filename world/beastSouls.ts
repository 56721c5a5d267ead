// Random attributes of beast souls: on some levels a soul gets another attribute, or one of its attributes grows.
import type { Message } from '../proto'
import { cfg } from './config'

type Attributes = Message<'Monster_Soul'>['attributes']
type Random = () => number

const souls = () => cfg.get('MonsterSoul')
const oneOf = <T>(random: Random, list: readonly T[]): T | undefined => list[Math.floor(random() * list.length)]

/** adds two attributes as texts, rounded because sums of fractions are inexact */
const plus = (one: number, other: number): string => String(Number((one + other).toFixed(4)))

/** Returns the value of one roll of an attribute. */
function rollOf(id: number, quality: number): number {
  const row = souls().get('ExtraValue').get(id)
  return (row?.extra_attribute ?? 0) * (1 + (row?.[`addition_${quality}`] ?? 0))
}

/** Returns the attributes after a step to this level. */
export function afterLevel(random: Random, code: number, own: Attributes, level: number): Attributes {
  const { extra_up = 0 } = souls().get('MonsterSoulLv').get(level) ?? {}
  const { quality = 0 } = souls().get('MonsterSoul').get(code) ?? {}
  if (extra_up === 0) {
    return own
  }
  const rows = souls().get('ExtraValue').values
  const isFull = own.length >= (souls().get('Extra').get(quality)?.extra_attribute_limit ?? 0)
  const known = new Set(own.map(({ key }) => key))
  const row = oneOf(
    random,
    rows.filter(({ id }) => known.has(id) === isFull),
  )
  if (!row) {
    return own
  }
  const roll = rollOf(row.id, quality)
  return isFull
    ? own.map((one) => (one.key === row.id ? { ...one, value: plus(Number(one.value), roll * extra_up) } : one))
    : [...own, { key: row.id, value: plus(0, roll) }]
}

interface Born {
  readonly level: number
  readonly attributes: Attributes
}

const RANDOM_PLACES = [1, 2, 3, 4, 5] as const

/** Returns the attributes of special souls, which the tables determine. */
function preset(code: number): Born | null {
  const row = souls().get('CustomMonsterSoul').get(code)
  const { quality = 0 } =
    souls()
      .get('MonsterSoul')
      .get(code - (code % 100)) ?? {}
  const ids = RANDOM_PLACES.flatMap((place) => row?.[`extra_value${place}`] ?? [])
  return row && { level: 0, attributes: ids.map((key) => ({ key, value: plus(0, rollOf(key, quality)) })) }
}

/** Makes a new soul; the last digits of its code are its level. */
export function newSoul(random: Random, code: number): Born {
  const level = code % 100
  const steps = Array.from({ length: level }, (_, at) => at + 1)
  const rolled = () => steps.reduce<Attributes>((own, step) => afterLevel(random, code - level, own, step), [])
  return preset(code) ?? { level, attributes: rolled() }
}
