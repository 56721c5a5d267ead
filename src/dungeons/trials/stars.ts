// The stars of a chapter: one bit for each of the three stars of nine strongholds.
import type { CfgTable } from '../../app/cfg/CfgTable'
import { SplitUint } from '../../app/utils/collections/pairs'
import type { ChapterRow } from './tables'

export const STRONGHOLDS = 9
export const STARS = [1, 2, 3] as const
export const ALL_STARS = STRONGHOLDS * STARS.length

const TO_THE_NEXT_CHAPTER = 18

/** values for rows without their own */
export const USUAL = { fights: 9, sweeps: 1, forAwards: [9, 18, 27] } as const

export const starsIn = (mask: number): SplitUint => new SplitUint(ALL_STARS, mask)

/** Place of a star, from 1. */
export const starAt = (stronghold: number, star: number): number => STARS.length * (stronghold - 1) + star

export const hasStar = (stars: SplitUint | null, stronghold: number, star: number): boolean =>
  stars?.getValue(starAt(stronghold, star)) === 1

/** The number of stars of one stronghold. */
export const countOf = (stars: SplitUint | null, stronghold: number): number =>
  STARS.filter((star) => hasStar(stars, stronghold, star)).length

export const strongholds = Array.from({ length: STRONGHOLDS }, (_, at) => at + 1)

/** Of a whole chapter. */
export const countAll = (stars: SplitUint | null): number =>
  strongholds.reduce((sum, stronghold) => sum + countOf(stars, stronghold), 0)

export interface Frontier {
  /** the newest open chapter */
  readonly chapter: number
  /** the chapter's highest stronghold with a star; 0 for none */
  readonly cleared: number
}

export const openingStars = (row: ChapterRow | null): number => row?.open_limit_1 || TO_THE_NEXT_CHAPTER

/** The progress of a player whose newest stars are in this chapter. */
export function frontierAt(chapter: number, stars: SplitUint, chapters: CfgTable<ChapterRow>): Frontier {
  const cleared = Math.max(0, ...strongholds.filter((stronghold) => countOf(stars, stronghold) > 0))
  const isThrough = cleared === STRONGHOLDS && countAll(stars) >= openingStars(chapters.get(chapter))
  return isThrough && chapters.has(chapter + 1) ? { chapter: chapter + 1, cleared: 0 } : { chapter, cleared }
}
