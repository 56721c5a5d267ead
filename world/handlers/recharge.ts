import { Ask } from '../../proto'
import { VIP_EXPERIENCE } from '../../src/net/host/prices'
import { RoleVal } from '../../src/role/RoleVal'
import { cfg } from '../config'
import { sell } from '../ledger'
import { ModuleId } from '../modules'
import { vipOf } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { purchasesOf } from './counts'

const CHARGES = ModuleId.ChargeModel
const ROLE = ModuleId.RoleModel
const { Vip_Level, Vip_Exp } = RoleVal.Keys
/** id of the first pack of vouchers on the recharge page; lower ids are packs of jade */
const FIRST_VOUCHER = 51
const AFTER_LAST = 100

const levels = () => cfg.get('Vip').get('Vip')

/** Adds experience and raises the VIP level. A level's experience is counted from the beginning. */
function raiseVip(player: Player, yuan: number): void {
  const exp = player.get(ROLE, Vip_Exp) + VIP_EXPERIENCE * yuan
  let level = vipOf(player)
  while (levels().has(level + 1) && exp >= (levels().get(level)?.exp ?? 0)) {
    level++
  }
  player.set(ROLE, { [Vip_Exp]: exp, [Vip_Level]: level })
}

/** Whether the pack gives the double amount, as the first one of each size does. */
const isDoubled = (player: Player, id: number): boolean => id < FIRST_VOUCHER && !player.get(...purchasesOf(id))

/** Packs of jade and vouchers, and VIP levels. */
export const recharge = part({
  name: 'recharge',
  sells: (player, { id, props = [] }) =>
    id > 0 && id < AFTER_LAST ? { ...(isDoubled(player, id) && { bonus: props }) } : undefined,
  charged: raiseVip,
  requests: {
    /** Sends all charges that were bought. */
    [Ask.charges]: (player) => player.pushModule(CHARGES, player.state.modules[CHARGES] ?? {}, 1),
    /** Buys the gift of a VIP level, once. */
    [Ask.buyVipPack](player, { id }) {
      const { privilege_price, privilege_award } = levels().get(id) ?? {}
      const award = privilege_award ?? player.refuse(Tip.unknownRequest)
      const costs = privilege_price ? [privilege_price] : []
      sell(player, { counts: [[ROLE, id]], limit: 1, vip: id, costs })
      player.award(0, award)
    },
  },
})
