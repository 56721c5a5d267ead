import type { Words } from '../app/registry'

/**
 * Texts that say that a place is free, or that the player has none of a thing. They are shown only after the server has
 * answered.
 */
export const VACANT_WORDS: ReadonlySet<string> = new Set<keyof Words>([
  'common.wsb',
  'divinity.nobody',
  'guild.weishanbang',
  'heaven.empty',
  'rank.not_rank',
  'rank.rank_none',
  'rank.rank_null',
  'realms.nobody',
])
