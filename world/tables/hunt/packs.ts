// Packs of the treasure hunt, and the goods of its shops.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { BREAK_PILL, CHIP, JADE, LING_QI, SAND } from '../../../src/app/items/things'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { goodsFor, shopFor } from '../commerce/shops'
import { fairyDesigns } from '../companions/designs/fairies'
import { powerDesigns } from '../companions/designs/powers'
import { hours } from '../items/hours'
import { GOLDEN } from '../welfare/things'
import { ARMS, BONDS, COMPASS, MAP, POWERS, SEAL, SLIP } from './things'

const { ID, shopType } = ShopEnum

// ---------------------------------------------------------------- packs

const FIRST = 205_100
/** the packs that stand alone, one after the other */
const EXCLUSIVE = 205_200
/**
 * Marks for the Treasure shop only; `charge` takes them off before a pack becomes a row of
 * ChargeConfig.
 */
const Tag = { must: 1, value: 2 } as const

/**
 * The id is left out because the place of a pack in its list decides it.
 */
type Pack = Omit<ChargeConfigRow, 'id'> & { readonly tag?: number }

/** The five packs that every hunt has, with the tokens of its draws. */
const packsFor = (name: string, token: number, more: ItemPair): readonly Pack[] => [
  { name: `${name}每日礼`, buy_time: 1, recharge_limit_type: Period.day, props: [[token, 1]] },
  {
    name: `${name}灵玉礼`,
    type: 1,
    currency: [JADE, 400],
    buy_time: 2,
    recharge_limit_type: Period.week,
    props: [[token, 6], more],
  },
  {
    name: `${name}小匣`,
    money: 6,
    buy_time: 2,
    recharge_limit_type: Period.week,
    discount: 300,
    props: [
      [token, 6],
      [JADE, 60],
    ],
    tag: Tag.must,
  },
  {
    name: `${name}宝匣`,
    money: 30,
    buy_time: 2,
    recharge_limit_type: Period.week,
    discount: 360,
    props: [[token, 40], [JADE, 300], more],
    tag: Tag.value,
  },
  {
    name: `${name}天匣`,
    money: 98,
    buy_time: 1,
    recharge_limit_type: Period.week,
    vip_limit: 5,
    props: [[token, 140], [JADE, 980], more],
  },
]
/**
 * The order is part of the ids: the first hunt has the packs 205111 to 205115, the second starts
 * at 205121. A new hunt belongs at the end, or the packs behind it change their numbers.
 */
const hunts = [
  packsFor('寻宝', COMPASS, [SEAL, 2]),
  packsFor('藏宝', MAP, [POWERS, 10]),
  packsFor('寻仙', SLIP, [BONDS, 10]),
] as const
/**
 * Both arguments count from 1: hunt 2, place 3 is 205100 + 20 + 3 = 205123. An eleventh pack of
 * hunt 1 would be 205121, the first of hunt 2, and a tenth hunt would run into the numbers of the
 * exclusive packs.
 */
const idOf = (hunt: number, place: number): number => FIRST + hunt * 10 + place

/**
 * `as const` keeps each line a tuple, so that the four parts have their own types when taken
 * apart. These packs have no tag and can be bought once, with a limit that uses `Period.ever`.
 */
const exclusive: readonly Pack[] = (
  [
    ['神器初礼', 6, 500, [[SEAL, 2], hours(SAND, 2)]],
    ['神器珍礼', 30, 600, [[SEAL, 8], hours(SAND, 5), [GOLDEN, 8]]],
    ['神器至礼', 98, 700, [[SEAL, 30], hours(SAND, 17), [GOLDEN, 15], [ARMS, 20]]],
  ] as const
).map(([name, money, discount, props]) => ({
  name,
  money,
  discount,
  props,
  buy_time: 1,
  recharge_limit_type: Period.ever,
}))

/**
 * `_` takes the tag out of the rest, so `pack` holds just what the charge table knows.
 */
const charge = ({ tag: _, ...pack }: Pack, id: number): ChargeConfigRow => ({ id, ...pack })

/**
 * ChargeConfig holds what a pack costs and contains; the two Treasure tables only point to it.
 * They must compute the ids in the same way, by `idOf` or from EXCLUSIVE, or an entry would lead
 * to no pack. A pack without a tag gets no `tag` field at all.
 */
export const packTables = [
  table('Charge', 'ChargeConfig', [
    ...hunts.flatMap((packs, hunt) => packs.map((pack, at) => charge(pack, idOf(hunt + 1, at + 1)))),
    ...exclusive.map((pack, at) => charge(pack, EXCLUSIVE + at + 1)),
  ]),
  table(
    'Treasure',
    'Shop',
    hunts.flatMap((packs, hunt) =>
      packs.map(({ tag }, at) => ({
        id: hunt + 1,
        cid: at + 1,
        recharge_id: idOf(hunt + 1, at + 1),
        ...(tag && { tag }),
      })),
    ),
  ),
  table(
    'Treasure',
    'EquipGift',
    exclusive.map((_, at) => ({ id: EXCLUSIVE + at + 1 })),
  ),
]

// ---------------------------------------------------------------- shops

const PRICES: { readonly [quality: number]: number } = { 3: 8, 4: 14, 5: 24, 6: 40 }

/**
 * Best quality first, and designs of equal quality stay in their order. The list is copied because
 * `sort` works in place and the designs belong to other tables as well. A line sells 2 chips: at
 * quality 5 for 24 of `money`. A quality without a price costs 8, like quality 3.
 */
const chips = (designs: readonly { readonly id: number; readonly quality: number }[], money: number) =>
  [...designs]
    .sort((one, other) => other.quality - one.quality)
    .map(({ id, quality }) => {
      const limits = { limit: 5, reset_type: Period.week }
      return [id + CHIP, 2, [money, PRICES[quality] ?? 8] as const, limits] as const
    })

const week = (limit: number) => ({ limit, reset_type: Period.week })

/**
 * The shops for powers and fairies are made here and then filled, and goods must cost the currency
 * named for their shop. For ID.Shenqi only goods are added. The lines made from `hours` spread an
 * item and its amount before the price, and carry no limit of their own, unlike the chips.
 */
export const huntShopTables = [
  ...shopFor(
    {
      id: ID.Shentong,
      name: '神通阁',
      shop_type: shopType.jifen,
      reset_type: Period.week,
      order: 14,
      des: '以神通令换取神通碎片，每周补货',
    },
    POWERS,
  ),
  ...shopFor(
    {
      id: ID.Xianlv,
      name: '仙侣阁',
      shop_type: shopType.jifen,
      reset_type: Period.week,
      order: 15,
      des: '以仙缘令换取仙侣碎片，每周补货',
    },
    BONDS,
  ),
  // artifacts are sold beside their materials
  goodsFor(
    ID.Shenqi,
    [
      [32000500, 1, [ARMS, 300], week(1)],
      [32000600, 1, [ARMS, 300], week(1)],
      [32000300, 1, [ARMS, 60], week(2)],
      [32000400, 1, [ARMS, 60], week(2)],
      [SEAL, 1, [ARMS, 10], week(5)],
    ],
    101,
  ),
  goodsFor(ID.Shentong, [
    ...chips(powerDesigns, POWERS),
    [...hours(BREAK_PILL, 2), [POWERS, 4]],
    [...hours(LING_QI, 2), [POWERS, 3]],
  ]),
  goodsFor(ID.Xianlv, [
    ...chips(fairyDesigns, BONDS),
    [...hours(BREAK_PILL, 2), [BONDS, 4]],
    [...hours(LING_QI, 2), [BONDS, 3]],
  ]),
]
