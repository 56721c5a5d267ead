// The planned progress of an eager player who pays nothing, for half a year: he looks in twice a day, plays for twenty
// minutes, and climbs all floors that he can win. Prices, foes and floors are calculated from it. `npm run plan` compares
// costs with income, and `npm run month` checks how far such a player really comes.
import { BREAK_PILL, FRUIT, IRON, LING_QI, PILL, SAND } from '../../src/app/items/things'

/**
 * the days of the plan: some moments of the first day, and then evenings; values between them and after the last are
 * interpolated
 */
const DAYS = [0.005, 0.015, 0.1, 0.4, 1, 3, 7, 14, 30, 60, 90, 180, 360] as const
type Course = readonly number[]

const COURSE = {
  /** the last stage of the road that the player can win */
  stage: [4, 15, 21, 32, 60, 140, 215, 310, 420, 570, 690, 990, 1400],
  /** combat power of the player's line-up */
  power: [1600, 6000, 9000, 16e3, 30e3, 80e3, 200e3, 320e3, 660e3, 1.38e6, 2.1e6, 5.5e6, 12e6],
  /**
   * The power of an equally strong line-up with its first companions. Foes are measured by it, because the skills of good
   * companions and treasures add more to a line-up's strength than to its combat power.
   */
  strength: [1600, 6000, 9000, 16e3, 30e3, 80e3, 195e3, 395e3, 1.01e6, 2.32e6, 3.45e6, 9.2e6, 21e6],
  /** share of the ladders of levels, stars and gear that the player has climbed */
  grown: [0.01, 0.05, 0.09, 0.13, 0.18, 0.25, 0.34, 0.42, 0.487, 0.635, 0.74, 0.91, 1.1],
  /** share of the steps of the hero's realm, which has far more of them */
  realm: [0.002, 0.005, 0.01, 0.02, 0.03, 0.07, 0.13, 0.2, 0.32, 0.47, 0.58, 0.82, 1],
  /** share of the floors of each mode: the slower players grow, the closer floors are to each other */
  floors: [0.007, 0.0175, 0.0305, 0.0435, 0.061, 0.1005, 0.16, 0.232, 0.316, 0.418, 0.503, 0.765, 1.02],
} as const satisfies { readonly [name: string]: Course }

/**
 * Levels of heroes, partners and gear, with a breakthrough after every twenty. The planned ladder ends at `planned`; the
 * levels after it are for later days, at prices that go on rising.
 */
export const LEVELS = { perBreak: 20, planned: 200, last: 240 } as const
export const BREAKS = LEVELS.last / LEVELS.perBreak - 1
/** the break that the first levels of such a stretch ask for */
export const breakFor = (level: number): number => Math.floor((level - 1) / LEVELS.perBreak)
/** the steps to a level and to a break, as shares of the plan's ladder */
export const levelStep = (level: number) => ({ from: (level - 1) / LEVELS.planned, to: level / LEVELS.planned })
export const breakStep = (step: number) => ({
  from: ((step - 1) * LEVELS.perBreak) / LEVELS.planned,
  to: (step * LEVELS.perBreak) / LEVELS.planned,
})

/** stands for the chips of all partners who fight, each of whom needs his own */
export const MEMBERS_CHIPS = 0

/** The whole income until each day of the materials that growth needs most. */
const INCOME: { readonly [thing: number]: Course | undefined } = {
  [LING_QI]: [1e3, 5e3, 40e3, 150e3, 350e3, 1.7e6, 6.6e6, 25e6, 100e6, 290e6, 575e6, 1620e6, 4200e6],
  [PILL]: [7, 40, 250, 1200, 3500, 14e3, 36e3, 81e3, 163e3, 314e3, 487e3, 1.05e6, 2.23e6],
  [BREAK_PILL]: [2, 10, 60, 250, 650, 3700, 11e3, 25.8e3, 49.7e3, 94.9e3, 143e3, 294e3, 624e3],
  [FRUIT]: [1, 3, 15, 50, 110, 700, 2600, 7110, 15.9e3, 31.6e3, 49.3e3, 104e3, 221e3],
  [IRON]: [3, 20, 150, 600, 1400, 4400, 9e3, 16.5e3, 32.4e3, 65.5e3, 105e3, 246e3, 564e3],
  [SAND]: [1, 3, 15, 50, 130, 500, 1200, 2250, 3950, 7200, 10.8e3, 20.7e3, 41.4e3],
  [MEMBERS_CHIPS]: [5, 20, 70, 170, 260, 1300, 2800, 5200, 10.8e3, 20e3, 31e3, 62e3, 124e3],
}

/** Reads one course off another; each part is a power of the other, which is how players grow. */
export function along(from: Course, to: Course, at: number): number {
  const next = from.findIndex((one) => one >= at)
  const end = next === -1 ? from.length - 1 : Math.max(1, next)
  const [x0 = 1, x1 = 1, y0 = 1, y1 = 1] = [from[end - 1], from[end], to[end - 1], to[end]]
  return y0 * (y1 / y0) ** (Math.log(at / x0) / Math.log(x1 / x0))
}

export type Ladder = keyof typeof COURSE

/** The planned position on a ladder on the evening of a day, and the day of a position. */
export const planned = (ladder: Ladder, day: number): number => along(DAYS, COURSE[ladder], day)
export const plannedDay = (ladder: Ladder, at: number): number => along(COURSE[ladder], DAYS, at)
/** the combat power that just wins a stage of the road, and the strength of its foes */
export const powerAt = (stage: number): number => along(COURSE.stage, COURSE.power, stage)
export const strengthAt = (stage: number): number => along(COURSE.stage, COURSE.strength, stage)
/** the level of partners in a line-up of this power */
export const levelAt = (power: number): number =>
  Math.max(1, Math.round(planned('grown', plannedDay('power', power)) * LEVELS.planned))
/** the stage whose foes have this share of another stage's strength */
export const easierStage = (stage: number, share: number): number =>
  along(COURSE.strength, COURSE.stage, share * strengthAt(stage))

/** Rounds a price, because round prices are easier to compare. */
function round(price: number): number {
  const digits = 10 ** Math.max(0, Math.floor(Math.log10(Math.max(1, price))) - 1)
  return Math.max(1, Math.round(price / digits) * digits)
}

export interface Step {
  readonly ladder?: Ladder
  /** shares of the ladder at which the step begins and ends */
  readonly from: number
  readonly to: number
  /** the share of the income that this ladder takes */
  readonly part: number
  /** the price on the first day, when low prices teach the player */
  readonly early?: number
  /** for things that still come in when little else needs them: the share from which steps take more, and the factor */
  readonly ample?: readonly [from: number, more: number]
}

/** the shares of a ladder between which prices change from their first values to the plan's */
const [LEARNT, GROWN_UP] = [0.14, 0.3]
/** the part of the ladder around a step over which its price is averaged, so that prices rise evenly */
const AROUND = 0.06
const LEAST = 1e-3

function spent(course: Course, { ladder = 'grown', from, to, part, early = 0, ample = [1, 0] }: Step): number {
  const middle = (from + to) / 2
  const reach = Math.min(Math.max(AROUND, (to - from) / 2), middle - LEAST / 2)
  const by = (share: number) => along(DAYS, course, plannedDay(ladder, share))
  const [since, more] = ample
  const taken = part * (1 + more * Math.max(0, from - since))
  const due = (taken * (by(middle + reach) - by(middle - reach)) * (to - from)) / (2 * reach)
  const share = Math.min(1, Math.max(0, (to - LEARNT) / (GROWN_UP - LEARNT)))
  return round(early > 0 ? Math.max(early, early ** (1 - share) * due ** share) : due)
}

/** The price of a step: the ladder's share of the income until the day on which the plan takes the step. */
export const priceOf = (thing: number, step: Step): number => spent(INCOME[thing] ?? [], step)

/** All that has come in by that evening. */
export const allIncome = (thing: number, day: number): number => along(DAYS, INCOME[thing] ?? [], day)

/** the income is measured from a day until this factor of it */
const SOON = 1.1

/** The income within so many days from this day on, by which awards are measured. */
export function comesIn(thing: number, day: number, days: number): number {
  const until = SOON * day
  return round(((allIncome(thing, until) - allIncome(thing, day)) * days) / (until - day))
}

/** The most that has ever come in within so many days until then. */
export const mostComesIn = (thing: number, day: number, days: number): number =>
  Math.max(...[...DAYS, ...DAYS.map((one) => one / SOON)].map((one) => comesIn(thing, Math.min(day, one), days)))
