/*
 * Offers the packs listed in `VIPLimit` for sale and passes claims of free ones to `claimFree`.
 */
import { Ask } from '../../proto'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { mergesOf } from '../openings'
import { part } from '../part'
import { claimFree } from './charges'

const BOUGHT = ModuleId.SVIPShopModel
const isPack = (id: number): boolean => cfg.get('Welfare').get('VIPLimit')?.has(id) ?? false

/** Packs that need a VIP level. */
export const vipShop = part({
  name: 'vipShop',
  // A pack with `open_merge` 2 stays unavailable while `mergesOf` gives 1; without the field it
  // needs no merge.
  sells: (player, { id, open_merge = 0 }) =>
    isPack(id) && open_merge <= mergesOf(player) ? { counts: [[BOUGHT, id]] } : undefined,
  requests: {
    [Ask.claimVipPack]: (player, { charge_id }) => claimFree(player, charge_id, isPack(charge_id)),
  },
})
