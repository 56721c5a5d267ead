import { localized } from '../app/items/texts'
import type { RankRow } from '../app/ranks'
import { rankRules } from '../app/registry'
import { MathUtls } from '../app/utils/MathUtls'
import { RankEnum } from './RankEnum'
import { HUNDREDTHS } from './rules'

export type { RankRow }

/** Ways to write the ranked value of a row. */
export const rankValue = {
  number: ({ value }: RankRow): string => MathUtls.toOneSimple(value ?? 0),
  /** in the words of the ranking's feature */
  words: (row: RankRow): string => rankRules[row.type]?.words?.(Number(row.value ?? 0)) ?? rankValue.number(row),
  floor: ({ type, value }: RankRow): string =>
    rankRules[type]?.words?.(Number(value ?? 0)) ?? localized('copy.ceng', [value]),
  percent: ({ value }: RankRow): string => `${Number(value ?? 0) / HUNDREDTHS}%`,
}

/** Returns the title of the last column: the column shows the awards for each place, or else the ranked values. */
export const thirdHead = (type: number): string =>
  localized(RankEnum.rowsShowAwards(type) && rankRules[type]?.awards?.(1)?.length ? 'rank.prizes' : `rank.tf${type}`)
