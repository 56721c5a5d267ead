// The shop of looks: whoever has one finds the further ones there that its stars take.
import type { GoodsRow, ItemPair } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/commerce/shops/ShopEnum'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { skinCopies } from '../partners/skins'
import { starred } from '../role/looks'
import { JADE, SILK } from '../welfare/things'
import { goodsFor } from './shops'

const { Wardrobe } = ShopEnum.ID
/** by quality */
const [LOOKS, SKINS] = [
  { 2: 3, 3: 5, 4: 8, 5: 14 },
  { 4: 12, 5: 18 },
] as const
const A_WEEK = { limit: 3, reset_type: Period.week } as const
/** sages are there for those who are far enough to have made one */
const SAGES = 150

type Goods = readonly [item: number, number: number, cost: ItemPair, more: Partial<GoodsRow>]
const sold = (
  prices: { readonly [quality: number]: number },
  { item, quality }: { readonly item: number; readonly quality: number },
  explore = 0,
): Goods => [item, 1, [SILK, prices[quality] ?? 0], { ...A_WEEK, ...(explore > 0 && { explore }) }]

export const wardrobeTables = [
  table('Shop', 'Shop', [
    {
      id: Wardrobe,
      name: '天衣阁',
      shop_type: ShopEnum.shopType.jifen,
      reset_type: Period.week,
      order: 17,
      des: '以云锦换取华裳，重复者可助其升星，每周补货',
    },
  ]),
  goodsFor(Wardrobe, [
    ...starred('stage').map((look) => sold(LOOKS, look, look.from)),
    ...starred('realm').map((look) => sold(LOOKS, look)),
    ...skinCopies.map((skin) => sold(SKINS, skin, skin.isSage ? SAGES : 0)),
  ]),
  table('Systemopen', 'SystemCurrency', [{ id: `${uiidOf('ShopWin')}#${Wardrobe}`, currency: [JADE, SILK] }]),
]
