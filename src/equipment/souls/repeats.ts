// A skill counts once for a partner, also if two of his souls or flames teach it in the same quality.
import { GameUtils } from '../../app/items/GameUtils'
import type { SoulVO } from '../SoulVO'

type Souls = readonly SoulVO[]

/** Lists the other souls of the soul's wearer. */
export const soulsBeside = (soul: SoulVO | null | undefined): Souls =>
  ((soul?.owner?.getSouls?.() ?? []) as Souls).filter(({ soul_id }) => soul_id !== soul?.soul_id)

/** Lists the souls that the partner wears once he has put on this one, without the soul itself. */
export const soulsWith = (worn: Souls, soul: SoulVO, index: number): Souls =>
  worn.some(({ soul_id }) => soul_id === soul.soul_id)
    ? worn.filter(({ soul_id }) => soul_id !== soul.soul_id)
    : worn.filter((_, at) => at + 1 !== index)

const isIn = (skill: number, souls: Souls): boolean =>
  souls.some((soul) => soul.getSkills().some(([id]) => id === skill))

/** Returns the words behind the name of a skill that one of these souls teaches, too; otherwise an empty text. */
export const repeatMark = (skill: number, others: Souls): string =>
  isIn(skill, others) ? GameUtils.localized('equip.repeated') : ''

/** Returns shorter words, for lists of names. */
export const briefMark = (skill: number, others: Souls): string =>
  isIn(skill, others) ? GameUtils.localized('equip.repeatedBriefly') : ''
