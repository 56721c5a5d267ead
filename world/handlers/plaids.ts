/*
 * Raises a plaid by one level in exchange for copies from the bag. Both requests find the plaid,
 * in a partner's slot or in the bag, let the same function check and take the copies, and store
 * the raised plaid where it came from.
 */
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { type Gear, putGear, takeGear } from './gear'
import { partnerOf, pushPartner } from './partnerRecords'

type Plaid = Gear<SystemType.Plaid>
type Costs = readonly { readonly value: number }[]

/** Raises a plaid by a level, with copies from the bag. */
function forged(player: Player, plaid: Plaid, costs: Costs): Plaid {
  const { code, level = 1 } = plaid
  const levels = cfg.get('Equip').get('EquipPlaid').get(code)
  const used = new Set(costs.map(({ value }) => value))
  // Copies are counted by different ids: if 2 are needed, the list 7, 7 counts as 1 and is
  // refused. A missing or zero number means 1 copy, and the plaid can't be its own copy.
  if (!levels?.has(level + 1) || used.size !== (levels.get(level)?.nextnum || 1) || used.has(plaid.plaid_id ?? 0)) {
    player.refuse(Tip.unknownRequest)
  }
  for (const uid of used) {
    const like = takeGear(player, SystemType.Plaid, uid)
    if (like.code !== code || like.level !== level) {
      player.refuse(Tip.unknownRequest)
    }
  }
  // The given plaid stays unchanged, so the caller must store the result.
  return { ...plaid, level: level + 1 }
}

/** Immortal stones, in a partner's slot or in the bag, that grow with copies. */
export const plaids = part({
  name: 'plaids',
  requests: {
    [Ask.forgeWornPlaid](player, { code, pos, cost_list }) {
      const partner = partnerOf(player, code)
      const slot = partner.plaid?.find((one) => one.pos === pos) ?? player.refuse(Tip.unknownRequest)
      slot.plaid = forged(player, slot.plaid as Plaid, cost_list)
      pushPartner(player, partner)
    },
    [Ask.raisePlaid](player, { uid, cost_list }) {
      const plaid = player.state.gear[SystemType.Plaid][uid] ?? player.refuse(Tip.unknownRequest)
      putGear(player, SystemType.Plaid, forged(player, plaid, cost_list))
    },
  },
})
