import { Ask } from '../../../proto'
import { part } from '../../part'
import { charge, claimFree, hasBought } from '../charges'
import { treasure } from './drawing'

const PACKS = 59

/** Packs of the treasure hunt and of the treasure page. Each can be bought after the one before it. */
export const huntPacks = part({
  name: 'huntPacks',
  sells(player, { id }) {
    const alone = treasure().get('EquipGift')
    if (alone.has(id)) {
      const earlier = alone.keys.map(Number).filter((one) => one < id)
      return earlier.every((one) => hasBought(player, one)) ? {} : undefined
    }
    const isPack = treasure()
      .get('Shop')
      .values.some((packs) => packs.values.some((row) => row.recharge_id === id))
    return isPack ? { counts: [[PACKS, id]] } : undefined
  },
  requests: {
    [Ask.buyTreasurePack]: (player, { recharge_id }) => charge(player, recharge_id, 'things'),
    [Ask.claimTreasurePack]: (player, { recharge_id }) => claimFree(player, recharge_id, true),
  },
})
