// How people of the server fight each other where nobody can ever watch it: who wins, and how well he is afterwards, comes
// about as often as in their fights, at a hundredth of the work.
import { faceOf } from '../faces'
import type { Player } from '../Player'

/** Read off a thousand of their fights: line-ups answer each other, so that with a tenth more power somebody wins three of four. */
const ODDS = 12
/** what an even fight costs its winner, and how soon he gets off cheaper against weaker ones */
const WOUNDS = { even: 0.79, eased: 1.25 } as const

export interface Duel {
  readonly isWon: boolean
  /** percent of their HP that both have left */
  readonly left: readonly [own: number, rival: number]
}

const powerOf = (role: Player): number => Math.max(1, Number(role.facts.power ?? faceOf(role).power))

/** From 0 to 1, for whoever has so many times the other's power. */
const chanceOf = (times: number): number => 1 / (1 + times ** -ODDS)

export function duel(one: Player, other: Player): Duel {
  const times = powerOf(one) / powerOf(other)
  const isWon = one.world.random() < chanceOf(times)
  const lead = Math.max(1, isWon ? times : 1 / times)
  const left = Math.round(100 * (1 - WOUNDS.even * lead ** -WOUNDS.eased))
  return { isWon, left: isWon ? [left, 0] : [0, left] }
}
