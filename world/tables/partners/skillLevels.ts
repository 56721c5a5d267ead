import { type Param, type RoutineParams, SkillSort } from '../../../src/skills/SkillSort'
import type { EffectDesign } from '../battle/design'

/** The share that a level adds to a number. */
const PER_LEVEL = 0.08
const SURE = 1000

type Way = 'rises' | 'falls'
type Ways = { readonly [kind in Extract<Param, string>]?: Way }
/** The effect of levels on a number, by its meaning in its routine. Counts and ids stay the same. */
const POWERS: Ways = {
  permille: 'rises',
  'permille?': 'rises',
  rate: 'rises',
  amount: 'rises',
  strength: 'rises',
  limit: 'falls',
}
const CONDITIONS: Ways = { strength: 'rises', limit: 'falls' }

const wayOf = (ways: Ways, param: Param | undefined): Way | undefined =>
  typeof param === 'string' ? ways[param] : undefined

export interface Grown {
  readonly effect: EffectDesign
  /** the numbers that levels change, in thousandths, in the order of the text */
  readonly numbers: readonly number[]
}

/** The chance of effects without a strength of their own, in whole percent. */
function chanceAt(effect: EffectDesign, { status_id }: RoutineParams, factor: number): Grown {
  const { status_rate: [rate = SURE] = [], status_prob = SURE } = effect
  const gives = status_id?.startsWith('attach')
  const chance = gives ? rate : status_prob
  if (!status_id || chance >= SURE) {
    return { effect, numbers: [] }
  }
  const number = Math.min(10 * Math.round((chance * factor) / 10), SURE)
  return { effect: { ...effect, ...(gives ? { status_rate: [number] } : { status_prob: number }) }, numbers: [number] }
}

/** An effect at a level of its skill. */
export function grownAt(effect: EffectDesign, level: number, perLevel = PER_LEVEL): Grown {
  const p = SkillSort.get(effect.sort ?? 0)?.p ?? {}
  const factor = 1 + perLevel * (level - 1)
  const numbers: number[] = []
  const grown = (worth: number, way: Way | undefined): number => {
    if (!way || !worth) {
      return worth
    }
    const number = Math.round(way === 'rises' ? worth * factor : worth / factor)
    numbers.push(number)
    return number
  }
  const isCertain = p.power === 'rate' && effect.power === SURE
  const power = effect.power && grown(effect.power, isCertain ? undefined : wayOf(POWERS, p.power))
  const kinds = typeof p.condition === 'object' ? p.condition : []
  const condition = effect.condition?.map((worth, at) => {
    const kind = kinds[at]
    return grown(worth, kind === 'statuses' ? undefined : wayOf(CONDITIONS, kind))
  })
  return numbers.length > 0
    ? { effect: { ...effect, power, ...(condition && { condition }) }, numbers }
    : chanceAt(effect, p, factor)
}
