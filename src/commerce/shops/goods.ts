// Reads the goods of shops from the game tables: their shop, and the conditions to see them and to buy them.

import type { GoodsRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { isKept, whyUseless } from '../../app/items/openLimit'
import { shopOf } from '../../app/items/ShopEnum'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import type { ShopRow } from './tables'

/** achievement count of the player's best piece of equipment */
const BEST_GEAR = 802205

export const goodsOf = (shopId: number): readonly GoodsRow[] =>
  zq.cfg.get('Shop')?.get('Goods')?.get(shopId)?.values ?? []

export const goodsById = (goodsId: number): GoodsRow | null | undefined =>
  zq.cfg.get('Shop')?.get('Goods')?.get(shopOf(goodsId))?.get(goodsId)

export const bestGear = (): number => models.TaskAchievementModel.get(BEST_GEAR) ?? 0

export const toastGear = ({ open_equip }: GoodsRow): void => zq.module.toast(Tip.gearIsLow, false, [open_equip])

/** [tests whether the condition is unmet, tells the player about it] */
type Condition = readonly [isClosed: (goods: GoodsRow) => boolean, tell: (goods: GoodsRow) => void]

/** In this order; the first that is not met decides. */
const CONDITIONS: readonly Condition[] = [
  [
    ({ explore = 0, item }) => explore > 0 && explore > models.ExploreModel.passed && !isKept(item),
    ({ explore }) => zq.module.toast(GameUtils.localized('bag.guanqia', [explore])),
  ],
  [
    ({ open_day = 0 }) => open_day > 0 && !models.ServerModel.isFly && open_day > models.ServerModel.open_days,
    ({ open_day }) => zq.module.toast(GameUtils.localized('bag.kaifu2', [open_day])),
  ],
  [({ open_equip = 0 }) => open_equip > 0 && open_equip > bestGear(), toastGear],
]
const OF_USE: Condition = [({ item }) => whyUseless(item) !== '', ({ item }) => zq.module.toast(whyUseless(item))]

/** The first condition that isn't met. */
const missingFor = (goods: GoodsRow): Condition | undefined =>
  [...CONDITIONS, OF_USE].find(([isClosed]) => isClosed(goods))

export function isOpenGoods(goods: GoodsRow, isTold: boolean): boolean {
  const missing = missingFor(goods)
  if (isTold) {
    missing?.[1](goods)
  }
  return !missing
}

const WORDS = [
  ['explore', 'bag.libaoguanqiatiaojiantishi'],
  ['open_day', 'bag.kaifu'],
  ['open_equip', 'bag.equipCondition'],
] as const

/** Gives the conditions of the goods in words; once they are met, that of the system that needs the item. */
export function conditionsOf(goods: GoodsRow, between = ''): string {
  if (missingFor(goods) === OF_USE) {
    return whyUseless(goods.item)
  }
  const words = WORDS.flatMap(([field, key]) => (goods[field] ? [GameUtils.localized(key, [goods[field]])] : []))
  return GameUtils.localized('common.kaiqi', [words.join(between)])
}

export interface ShopTab {
  readonly shop_id: number
  readonly order: number
  readonly shopCfg: ShopRow
}
export interface ShopGroup {
  readonly type: number
  readonly info: readonly ShopTab[]
}

const byOrder = (a: ShopTab | undefined, b: ShopTab | undefined): number => (a?.order ?? 0) - (b?.order ?? 0)

/** Hides shops of closed game modes: the player can't have their currency yet. */
const isOpenShop = ({ id }: ShopRow): boolean => GameUtils.checkOpenLimit(`${uiidOf('ShopWin')}#${id}`, false)

/** Gives all shops that have a tab, by type. */
export function shopGroups(): readonly ShopGroup[] {
  const groups = new Map<number, ShopTab[]>()
  for (const shopCfg of zq.cfg.get('Shop')?.get('Shop')?.values ?? []) {
    const { id, show, shop_type, order = 0 } = shopCfg
    if (!show && isOpenShop(shopCfg)) {
      groups.set(shop_type, [...(groups.get(shop_type) ?? []), { shop_id: id, order, shopCfg }])
    }
  }
  return [...groups]
    .map(([type, info]) => ({ type, info: info.sort(byOrder) }))
    .sort((a, b) => byOrder(a.info[0], b.info[0]))
}
