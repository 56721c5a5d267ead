/*
 * Counts the tribute that servants owe and pays it out. Both ways end by telling the client the
 * new amounts.
 */
import { Tell } from '../../../proto'
import type { Player } from '../../Player'
import { FriendTip } from '../../tables/social/friends'
import { bondsOf, count, tellServants } from './records'
import { friendRules } from './stamina'

export function countTribute(player: Player): void {
  // `filter` calls `count` for each servant; a search that stops at the first grown one would skip
  // the others.
  const grown = bondsOf(player).own.filter((servant) => count(player, servant))
  if (grown.length > 0) {
    tellTribute(player)
  }
}

function tellTribute(player: Player): void {
  player.push(Tell.tributeCollected, { msg: 1 })
  tellServants(player)
}

/** Collects the tribute of one servant, or of all without `from`. */
export function collect(player: Player, from?: number): void {
  const givers = bondsOf(player).own.filter(({ id }) => !from || id === from)
  const sum = givers.reduce((total, { waiting }) => total + waiting, 0)
  // Having no servants ends here too.
  if (sum === 0) {
    player.refuse(FriendTip.noTribute)
  }
  for (const giver of givers) {
    giver.waiting = 0
  }
  player.award(0, [[friendRules().work_award_id, sum]])
  tellTribute(player)
}
