/*
 * Finds the awards for the escort rankings in the GuildCarry tables. awardBands picks ranges and
 * award rows for one ranking, and escortAwards narrows them down to a single place by awardOf.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { awardOf, GUILDS, PERSONS } from './rules'
import type { Places } from './tables'

export interface AwardBands {
  readonly bands: readonly Places[]
  readonly rows: readonly { readonly cid: number; readonly rank_award: readonly ItemPair[] }[]
}

/** The ranges of places; guilds and players have different ones. */
export function awardBands(ranking: number): AwardBands {
  const { rank, rank_1 } = zq.cfg.get('GuildCarry').get('Config')
  const isGuilds = RankEnum.ranksGuilds(ranking)
  // Ranges and rows have to come from the same side: guilds take rank with GUILDS, players rank_1
  // with PERSONS. Without such a table the rows are empty.
  const rows = zq.cfg
    .get('GuildCarry')
    .get('CarryRanking')
    .get(isGuilds ? GUILDS : PERSONS)
  return { bands: isGuilds ? rank : rank_1, rows: rows?.values ?? [] }
}

export function escortAwards(ranking: number, place: number): readonly ItemPair[] {
  const { bands, rows } = awardBands(ranking)
  return awardOf(bands, rows, place)
}
