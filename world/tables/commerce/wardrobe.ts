// The shop of looks: players who own a look can buy more of it there for its stars.
import type { GoodsRow, ItemPair } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { Period } from '../../handlers/counts'
import { stageOn } from '../home/firstWeek'
import { SKIN_SILK, skinCopies } from '../partners/skins'
import { copiesOf, lateCopies, SILK_BY_QUALITY } from '../role/looks'
import { dayOfRealm } from '../role/realms'
import { SILK } from '../welfare/things'
import { goodsFor, shopFor } from './shops'

const { Wardrobe } = ShopEnum.ID
const A_WEEK = { limit: 3, reset_type: Period.week } as const
/** sages are for sale from this stage on, when players can have made one */
const SAGES = 150

type Goods = readonly [item: number, number: number, cost: ItemPair, more: Partial<GoodsRow>]
const sold = (
  prices: { readonly [quality: number]: number },
  { item, quality }: { readonly item: number; readonly quality: number },
  explore = 0,
): Goods => [item, 1, [SILK, prices[quality] ?? 0], { ...A_WEEK, ...(explore > 0 && { explore }) }]

export const wardrobeTables = [
  ...shopFor(
    {
      id: Wardrobe,
      name: '天衣阁',
      shop_type: ShopEnum.shopType.jifen,
      reset_type: Period.week,
      order: 17,
      des: '以云锦换取华裳，重复者可助其升星，每周补货',
    },
    SILK,
  ),
  goodsFor(Wardrobe, [
    ...copiesOf('stage').map((look) => look && sold(SILK_BY_QUALITY, look, look.from)),
    ...copiesOf('realm').map((look) => look && sold(SILK_BY_QUALITY, look)),
    ...skinCopies.map((skin) => sold(SKIN_SILK, skin, skin.isSage ? SAGES : 0)),
    // for sale from the stage at which a player can have earned them
    ...lateCopies.map((look) => sold(SILK_BY_QUALITY, look, stageOn(dayOfRealm(look.realm)))),
  ]),
]
