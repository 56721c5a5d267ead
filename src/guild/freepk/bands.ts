// The awards for places in the leaderboards.
import type { ItemPair } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { AwardBand } from '../../pvp/arena/ArenaAwardItem'
import type { MeleeRankRow } from './tables'

/** 1 for players, 2 for guilds */
export type Sheet = 1 | 2

/** The rows of a leaderboard; merged servers have sheets of their own. */
function rowsOf(sheet: Sheet): readonly MeleeRankRow[] {
  const melee = zq.cfg.get('Melee')
  const { flyCnt = 0 } = models.ServerModel
  const name = flyCnt > 0 ? (`Ranking_Fly${flyCnt}` as const) : 'Ranking'
  return melee.get(melee.has(name) ? name : 'Ranking_Fly1')?.get(sheet)?.values ?? []
}

/** Each band begins behind the one before it. */
export function bandsOf(sheet: Sheet): AwardBand[] {
  const rows = rowsOf(sheet)
  return rows.map(({ rank, rank_award }, at) => ({
    rank: [(rows[at - 1]?.rank ?? rank - 1) + 1, rank],
    rank_award,
  }))
}

export const awardsOf = (sheet: Sheet, place: number): readonly ItemPair[] =>
  bandsOf(sheet).find(({ rank: [, last = 0], rank_award }) => place <= last && rank_award.length > 0)?.rank_award ?? []
