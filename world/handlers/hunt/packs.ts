import { part } from '../../part'
import { treasure } from './drawing'

const PACKS = 59

/** Packs of the treasure hunt, and those of the treasure page: each is sold once the one before it is. */
export const huntPacks = part({
  name: 'huntPacks',
  sells(_, { id }) {
    if (treasure().get('EquipGift').has(id)) {
      return {}
    }
    const isPack = treasure()
      .get('Shop')
      .values.some((packs) => packs.values.some((row) => row.recharge_id === id))
    return isPack ? { counts: [[PACKS, id]] } : undefined
  },
})
