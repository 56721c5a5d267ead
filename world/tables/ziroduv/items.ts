// The awards of the war, and the items that teams use in it.

import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { BREAK_PILL, FRUIT, IRON, JADE, SAND } from '../../../src/app/items/things'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { goodsFor, shopFor } from '../commerce/shops'
import { hours } from '../items/hours'
import { CRIMSON, GOLDEN } from '../welfare/things'

export const SIGIL = 20110201
export const REVIVAL = 20110202
export const HASTE = 20110203

const week = (limit: number) => ({ limit, reset_type: Period.week })
const day = (limit: number) => ({ limit, reset_type: Period.day })

export const itemTables = [
  table('Prop', 'Prop', [
    { id: SIGIL, name: '天道令', quality: 5, dec: '天道大会所得，可于天道阁换取物资。', mark: 1002 },
    { id: REVIVAL, name: '天道复活丹', quality: 4, dec: '天道大会中服下，战队即刻复活，或重返大营。', mark: 1002 },
    { id: HASTE, name: '疾行符', quality: 3, dec: '天道大会中使用，余下的行军时间减半。', mark: 1002 },
  ]),
  ...shopFor(
    {
      id: ShopEnum.ID.ZiroDuv,
      name: '天道阁',
      shop_type: ShopEnum.shopType.jinji,
      reset_type: Period.week,
      order: 26,
      des: '行军征战之需，论道所得之珍',
    },
    SIGIL,
  ),
  goodsFor(ShopEnum.ID.ZiroDuv, [
    [REVIVAL, 1, [JADE, 30], day(10)],
    [HASTE, 1, [JADE, 10], day(20)],
    [...hours(FRUIT, 4), [SIGIL, 40], week(3)],
    [...hours(SAND, 6), [SIGIL, 60], week(5)],
    [GOLDEN, 10, [SIGIL, 90], week(10)],
    [CRIMSON, 10, [SIGIL, 240], week(3)],
    [...hours(BREAK_PILL, 2), [SIGIL, 20], week(5)],
    [...hours(IRON, 1), [SIGIL, 15], week(3)],
    [22400400, 10, [SIGIL, 45], { ...week(4), order: 0 }],
    [20702039, 1, [SIGIL, 1300], { limit: 1, reset_type: Period.ever, order: 0 }],
  ]),
]
