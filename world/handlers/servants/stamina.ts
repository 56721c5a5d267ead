import { staminaNow } from '../../../src/app/items/stamina'
import { FriendVal } from '../../../src/social/friends/FriendVal'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { type Player, wholeCount } from '../../Player'
import { FriendTip } from '../../tables/social/friends'

export const FRIENDS = ModuleId.FriendModel
const { stamina: LEVEL, staminaTime: SINCE } = FriendVal.Keys

export const friendRules = () => cfg.get('Friend').get('Friend')

/** The stamina for fights about servants and treasures. It grows by itself up to a limit. */
export function staminaOf(player: Player): number {
  const { ability_limit: limit, ability_cd: interval } = friendRules()
  const elapsed = player.world.now() - player.get(FRIENDS, SINCE)
  return staminaNow({ stored: player.get(FRIENDS, LEVEL), elapsed, limit, interval })
}

/** Changes the stamina, and keeps the progress towards the next point. */
function change(player: Player, more: number): void {
  const { ability_limit, ability_cd } = friendRules()
  const now = player.world.now()
  const [before, since] = [staminaOf(player), player.get(FRIENDS, SINCE)]
  const begun = before >= ability_limit ? now : now - (Math.max(0, now - since) % ability_cd)
  player.set(FRIENDS, { [LEVEL]: before + more, [SINCE]: begun })
}

/** Takes the stamina for a fight; refuses if there isn't enough. */
export function tire(player: Player): void {
  const { ability_cost } = friendRules()
  if (staminaOf(player) < ability_cost) {
    player.refuse(FriendTip.tired)
  }
  change(player, -ability_cost)
}

export function buyStamina(player: Player, sent: number): void {
  const { ability_limit, ability_consume } = friendRules()
  const [code, price] = ability_consume
  const count = wholeCount(player, sent)
  if (staminaOf(player) + count > ability_limit) {
    player.refuse(FriendTip.rested)
  }
  player.pay([[code, price * count]])
  change(player, count)
}
