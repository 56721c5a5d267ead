import { localized } from '../app/items/texts'
import type { RankRow } from '../app/ranks'
import { rankRules } from '../app/registry'
import { MathUtls } from '../app/utils/MathUtls'
import { RankEnum } from './RankEnum'

export type { RankRow }

const CENT = 100

/** The ranked value of a row, in the ways in which it can be written. */
export const rankValue = {
  number: ({ value }: RankRow): string => MathUtls.toOneSimple(value ?? 0),
  /** as its feature calls it */
  words: (row: RankRow): string => rankRules[row.type]?.words?.(Number(row.value ?? 0)) ?? rankValue.number(row),
  floor: ({ type, value }: RankRow): string =>
    rankRules[type]?.words?.(Number(value ?? 0)) ?? localized('copy.ceng', [value]),
  percent: ({ value }: RankRow): string => `${Number(value ?? 0) / CENT}%`,
}

/** What stands in the last column: the awards of its places, or else what it ranks by. */
export const thirdHead = (type: number): string =>
  localized(RankEnum.rowsShowAwards(type) && rankRules[type]?.awards?.(1)?.length ? 'rank.prizes' : `rank.tf${type}`)
