import type { ItemPair } from '../../../src/app/cfg/rows'
import { FLAME } from '../welfare/things'

/** Torches open behind this stage, which holds the first one. */
export const TORCHES_OPEN = 7

export const torchesOf = (stage: number): readonly ItemPair[] => (stage === TORCHES_OPEN ? [[FLAME, 1]] : [])
