import { Ask } from '../../proto'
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
/** VIP experience for each yuan */
const EXPERIENCE = 10
/** ids of the recharge page: packs of jade, and from this one on of vouchers */
const FIRST_VOUCHER = 51
const AFTER_LAST = 100

const levels = () => cfg.get('Vip').get('Vip')

/** Experience never begins anew: a level is complete with so much of it in all. */
function raiseVip(player: Player, yuan: number): void {
  const exp = player.get(ROLE, Vip_Exp) + EXPERIENCE * yuan
  let level = vipOf(player)
  while (levels().has(level + 1) && exp >= (levels().get(level)?.exp ?? 0)) {
    level++
  }
  player.set(ROLE, { [Vip_Exp]: exp, [Vip_Level]: level })
}

/** The first pack of jade of each size holds twice as much. */
const isDoubled = (player: Player, id: number): boolean => id < FIRST_VOUCHER && !player.get(...purchasesOf(id))

/** Packs of jade and vouchers, and the VIP levels to which money leads. */
export const recharge = part({
  name: 'recharge',
  sells: (player, { id, props = [] }) =>
    id > 0 && id < AFTER_LAST ? { ...(isDoubled(player, id) && { bonus: props }) } : undefined,
  charged: raiseVip,
  requests: {
    /** All that was charged and bought. */
    [Ask.charges]: (player) => player.pushModule(CHARGES, player.state.modules[CHARGES] ?? {}, 1),
    /** The gift of a VIP level, once. */
    [Ask.buyVipPack](player, { id }) {
      const { privilege_price, privilege_award } = levels().get(id) ?? {}
      const award = privilege_award ?? player.refuse(Tip.unknownRequest)
      const costs = privilege_price ? [privilege_price] : []
      sell(player, { counts: [[ROLE, id]], limit: 1, vip: id, costs })
      player.award(0, award)
    },
  },
})
