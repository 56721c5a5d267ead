// The tokens of the permanent draws, and the things that draws give besides their prizes.

import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { JADE } from '../../../src/app/items/things'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { table } from '../../table'
import { goodsFor } from '../commerce/shops'

/** tokens for artifacts, normal and advanced; for divine powers; for fairies */
export const [COMPASS, SEAL, MAP, SLIP] = [20304001, 20304002, 20304003, 20304004]
export const HUNT_TOKENS = [COMPASS, SEAL, MAP, SLIP] as const
/** money of the shops that belong to the three hunts */
export const [ARMS, POWERS, BONDS] = [20304011, 20304012, 20304013]

/** places of the goods in the common shop */
const FIRST = 901
const tokens = [
  { id: COMPASS, name: '寻宝罗盘', quality: 3, dec: '指针所向，神器所藏。', jump_link: '827#1', price: 60 },
  { id: SEAL, name: '乾坤宝印', quality: 5, dec: '印落之处，宝光冲霄。', jump_link: '827#1', price: 240 },
  { id: MAP, name: '藏宝图', quality: 4, dec: '图上有神通者留下的足迹。', jump_link: '827#2', price: 100 },
  { id: SLIP, name: '寻仙玉简', quality: 4, dec: '玉简有光，便是仙子应声。', jump_link: '827#3', price: 100 },
]
const money = [
  { id: ARMS, name: '神兵令', quality: 5, dec: '可在太虚阁换取神器。' },
  { id: POWERS, name: '神通令', quality: 4, dec: '可在神通阁换取神通碎片。' },
  { id: BONDS, name: '仙缘令', quality: 4, dec: '可在仙侣阁换取仙侣碎片。' },
]

export const thingTables = [
  table('Prop', 'Prop', [
    ...tokens.map(({ price: _, ...row }, at) => ({
      ...row,
      icon: row.id,
      mark: BAG_TYPE.ITEM,
      shop_id: ShopEnum.ID.Common * 1000 + FIRST + at,
    })),
    ...money.map((row) => ({ ...row, icon: row.id, mark: BAG_TYPE.COIN })),
  ]),
  goodsFor(
    ShopEnum.ID.Common,
    tokens.map(({ id, price }) => [id, 1, [JADE, price], { once_limit: 99 }] as const),
    FIRST,
  ),
]
