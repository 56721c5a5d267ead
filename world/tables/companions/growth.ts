import type { ItemPair } from '../../../src/app/cfg/rows'
import { LING_QI, SAND } from '../../../src/app/items/things'
import { fromTo, sumsFrom } from '../gear/growth'
import { priceOf } from '../plan'

export const QUALITIES = fromTo(3, 6)
export const LAST_STAR = 12
/** chips that unlock one */
export const UNLOCK = { 3: 20, 4: 40, 5: 60, 6: 80 }

/** One column a quality, with the quality at the end of its name. */
export const columns = <T>(name: string, worth: (quality: number) => T): { [column: string]: T } =>
  Object.fromEntries(QUALITIES.map((quality) => [`${name}${quality}`, worth(quality)]))

/** the last star by the number of the server's merges */
export const STAR_CAPS = [10, 11, 12] as const

/** the share of the income for each of them; a better quality takes more */
const EACH = 0.45 / 40
export function levelCost(quality: number, level: number, last: number): ItemPair[] {
  const step = { from: (level - 1) / last, to: level / last, part: (EACH * quality) / 5 }
  return level === 0 ? [] : [[LING_QI, priceOf(LING_QI, { ...step, early: 60 * quality * level })]]
}

/** `lastOf`: the last level of each quality */
export function levelColumns(lastOf: (quality: number) => number) {
  const sums = columns('', (quality) => sumsFrom(1, (level) => levelCost(quality, level, lastOf(quality))))
  return (level: number) => ({
    ...columns('upgrade_cost', (quality) => levelCost(quality, level, lastOf(quality))),
    ...columns('reborn_upgrade_cost', (quality) => sums[quality]?.(level)),
  })
}

export const starChips = (quality: number, star: number): number => (star === 0 ? 1 : 5 * quality * star)

/** Chips for companions that grow only by stars: the last stars take twice as many. */
export const dearStar = (chips: number, star: number, last: number): number =>
  Math.round(chips * Math.max(1, (2 * star) / last))
/** from this star on a star also takes a rare material */
const RARE_STAR = 8
export const starColumns = (star: number) => ({
  ...columns('fragment_cost', (quality) => starChips(quality, star)),
  ...(star >= RARE_STAR && columns('extra_cost', (): ItemPair[] => [[SAND, star - RARE_STAR + 1]])),
})
