import { Ask } from '../../proto'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { part } from '../part'
import { claimFree } from './charges'

const BOUGHT = ModuleId.SVIPShopModel
const isPack = (id: number): boolean => cfg.get('Welfare').get('VIPLimit')?.has(id) ?? false
const wantsMerge = (id: number): boolean => (cfg.get('Charge').get('ChargeConfig').get(id)?.open_merge ?? 0) > 0

/** Packs for VIP levels. */
export const vipShop = part({
  name: 'vipShop',
  // no server was ever merged
  sells: (_, { id }) => (isPack(id) && !wantsMerge(id) ? { counts: [[BOUGHT, id]] } : undefined),
  requests: {
    [Ask.claimVipPack]: (player, { charge_id }) => claimFree(player, charge_id, isPack(charge_id)),
  },
})
