// Items that hold hours of play: they give the income of the player's own stage, so they keep their worth when a player
// saves them.
import type { ItemPair } from '../cfg/rows'
import { BREAK_PILL, FRUIT, IRON, LING_QI, PILL, SAND } from './things'

const GROWS: readonly number[] = [LING_QI, PILL, BREAK_PILL, FRUIT, IRON, SAND]

interface Incomes {
  /** [code, amount a second]: of the idle battle */
  readonly income?: readonly ItemPair[]
  /** [code, amount an hour]: of all that one plays */
  readonly played?: readonly ItemPair[]
}

/** The amount that so many minutes give. `idle`: the rate of the idle battle, if the caller knows it. */
export function broughtIn(code: number, minutes: number, { income = [], played = [] }: Incomes, idle?: number): number {
  const rateIn = (all: readonly ItemPair[]): number | undefined => all.find(([one]) => one === code)?.[1]
  const hourly = rateIn(played)
  return hourly === undefined ? (idle || (rateIn(income) ?? 0)) * minutes * 60 : (hourly * minutes) / 60
}

/** Small awards keep their worth, too: materials for growth are written as minutes, and give at least one. */
export const byTime = ([code, count]: ItemPair, incomes: Incomes): ItemPair =>
  GROWS.includes(code) ? [code, Math.max(1, Math.round(broughtIn(code, count, incomes)))] : [code, count]
