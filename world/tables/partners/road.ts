// Materials on the endless road for partners who grow beyond their stars.
import type { ItemPair } from '../../../src/app/cfg/rows'
import { GOD_SHARD, SAGE_STONE } from './items'

/** The stages at which a partner can have the stars for the first sage stage, and, much later, all stars. */
export const beyondStars = { sage: 60, god: 200 } as const
const CHAPTER = 10
/** every so many stages each end holds one more */
const MORE = 100

/** Soul stones at the end of each stage, godly shards at the end of a chapter. */
export function stonesOf(stage: number): ItemPair[] {
  const since = (first: number): number => 1 + Math.floor((stage - first) / MORE)
  const { sage, god } = beyondStars
  return [
    ...(stage > sage ? [[SAGE_STONE, since(sage)] as const] : []),
    ...(stage > god && stage % CHAPTER === 0 ? [[GOD_SHARD, 2 * since(god)] as const] : []),
  ]
}
