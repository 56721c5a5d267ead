// Random attributes of beast souls: a soul is born with them, and on some levels one of them grows.
import type { Message } from '../proto'
import { cfg } from './config'

type Attributes = Message<'Monster_Soul'>['attributes']
type Random = () => number

const souls = () => cfg.get('MonsterSoul')
const oneOf = <T>(random: Random, list: readonly T[]): T | undefined => list[Math.floor(random() * list.length)]

/** adds two attributes as texts, rounded because sums of fractions are inexact */
const plus = (one: number, other: number): string => String(Number((one + other).toFixed(4)))

/** Returns the first value of an attribute. */
export function rollOf(id: number, quality: number): number {
  const row = souls().get('ExtraValue').get(id)
  return (row?.extra_attribute ?? 0) * (1 + (row?.[`addition_${quality}`] ?? 0))
}

const qualityOf = (code: number): number => souls().get('MonsterSoul').get(code)?.quality ?? 0

/** Returns the attributes with another one; null when the soul has all that its quality allows. */
function withAnother(random: Random, code: number, own: Attributes): Attributes | null {
  const quality = qualityOf(code)
  const known = new Set(own.map(({ key }) => key))
  const others = souls()
    .get('ExtraValue')
    .values.filter(({ id }) => !known.has(id))
  const row = own.length < (souls().get('Extra').get(quality)?.extra_attribute_limit ?? 0) && oneOf(random, others)
  return row ? [...own, { key: row.id, value: plus(0, rollOf(row.id, quality)) }] : null
}

/** Returns the attributes with all that the soul's quality allows. */
export function filled(random: Random, code: number, own: Attributes): Attributes {
  const more = withAnother(random, code, own)
  return more ? filled(random, code, more) : own
}

/** Returns the attributes after a step to this level. */
export function afterLevel(random: Random, code: number, own: Attributes, level: number): Attributes {
  const { extra_up = 0 } = souls().get('MonsterSoulLv').get(level) ?? {}
  if (extra_up === 0) {
    return own
  }
  const more = withAnother(random, code, own)
  if (more) {
    return more
  }
  const risen = oneOf(random, own)
  const raise = (key: number): number => rollOf(key, qualityOf(code)) * extra_up
  return own.map((one) => (one === risen ? { ...one, value: plus(Number(one.value), raise(one.key)) } : one))
}

interface Born {
  readonly level: number
  readonly attributes: Attributes
}

const RANDOM_PLACES = [1, 2, 3, 4, 5] as const

/** Returns the attributes of special souls, which the tables determine. */
function preset(code: number): Born | null {
  const row = souls().get('CustomMonsterSoul').get(code)
  const quality = qualityOf(code - (code % 100))
  const ids = RANDOM_PLACES.flatMap((place) => row?.[`extra_value${place}`] ?? [])
  return row && { level: 0, attributes: ids.map((key) => ({ key, value: plus(0, rollOf(key, quality)) })) }
}

/** Makes a new soul; the last digits of its code are its level. */
export function newSoul(random: Random, code: number): Born {
  const level = code % 100
  const steps = Array.from({ length: level }, (_, at) => at + 1)
  const born = () => filled(random, code - level, [])
  const rolled = () => steps.reduce((own, step) => afterLevel(random, code - level, own, step), born())
  return preset(code) ?? { level, attributes: rolled() }
}
