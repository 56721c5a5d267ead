// Eggs on the endless road: nests between two waves, and eggs at the end of a stage.
import type { ItemPair } from '../../../src/app/cfg/rows'
import { EGGS } from './eggs'
import { SPIRIT_EGG } from './hatching'

/** here the first egg is found */
export const FIRST_EGGS = 4
const EGGS_A_STAGE = 5
/** every so many stages the nests hold a better kind as well */
const BETTER = 25

/** Foes guard a nest before the last wave of every second stage. */
export const isEggWave = (stage: number, wave: number, isLast: boolean): boolean =>
  stage >= FIRST_EGGS && stage % 2 === 0 && wave === 1 && !isLast

/** Blood eggs lie in the nests, spirit eggs at the end of a stage. */
export function eggsOf(stage: number, wave: number, isLast: boolean): ItemPair[] {
  if (isLast) {
    return stage >= FIRST_EGGS ? [[SPIRIT_EGG, EGGS_A_STAGE]] : []
  }
  const best = Math.min(EGGS.length - 1, Math.floor(stage / BETTER))
  return isEggWave(stage, wave, isLast)
    ? EGGS.slice(Math.max(0, best - 1), best + 1).map((egg): ItemPair => [egg, 2])
    : []
}
