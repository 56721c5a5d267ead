import type { Player } from '../../Player'
import { FriendTip } from '../../tables/social/friends'
import { rateOf } from '../idleIncome'
import { bondsOf, type Servant, tellServants } from './records'
import { friendRules } from './stamina'

/** it is counted by quarters of an hour, for a day at most */
const [QUARTER, MOST] = [900, 96]

/** Part of what each servant earns while idle; tells whether there is more than before. */
function count(player: Player, servant: Servant): boolean {
  const { work_award, work_award_id } = friendRules()
  const role = player.world.players.get(servant.id)
  const quarters = Math.floor((player.world.now() - servant.since) / QUARTER)
  const each = role ? Math.floor(rateOf(role, work_award_id) * QUARTER * work_award) : 0
  const more = Math.min(MOST * each - servant.waiting, quarters * each)
  servant.since += quarters * QUARTER
  servant.waiting += Math.max(0, more)
  servant.total += Math.max(0, more)
  return more > 0
}

export function countTribute(player: Player): void {
  const grown = bondsOf(player).own.filter((servant) => count(player, servant))
  if (grown.length > 0) {
    tellTribute(player)
  }
}

function tellTribute(player: Player): void {
  player.push(32009, { msg: 1 })
  tellServants(player)
}

/** `from`: one servant; of all without. */
export function collect(player: Player, from?: number): void {
  const givers = bondsOf(player).own.filter(({ id }) => !from || id === from)
  const sum = givers.reduce((total, { waiting }) => total + waiting, 0)
  if (sum === 0) {
    player.refuse(FriendTip.noTribute)
  }
  for (const giver of givers) {
    giver.waiting = 0
  }
  player.award(0, [[friendRules().work_award_id, sum]])
  tellTribute(player)
}
