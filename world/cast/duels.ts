// Duels between roles of the cast that no player can watch. The results are about as frequent as in real battles, at a
// hundredth of the cost.
import { faceOf } from '../faces'
import type { Player } from '../Player'

/**
 * Measured in a thousand battles. With a tenth more power a role wins three of four, since some line-ups are strong against
 * others.
 */
const ODDS = 12
/** share of HP that the winner of an even duel loses, and the exponent with which this falls for stronger winners */
const WOUNDS = { even: 0.79, eased: 1.25 } as const

export interface Duel {
  readonly isWon: boolean
  /** HP that both sides have left, in percent */
  readonly left: readonly [own: number, rival: number]
}

const powerOf = (role: Player): number => Math.max(1, Number(role.facts.power ?? faceOf(role).power))

/** The chance to win with `times` the power of the other role. */
const chanceOf = (times: number): number => 1 / (1 + times ** -ODDS)

export function duel(one: Player, other: Player): Duel {
  const times = powerOf(one) / powerOf(other)
  const isWon = one.world.random() < chanceOf(times)
  const lead = Math.max(1, isWon ? times : 1 / times)
  const left = Math.round(100 * (1 - WOUNDS.even * lead ** -WOUNDS.eased))
  return { isWon, left: isWon ? [left, 0] : [0, left] }
}
