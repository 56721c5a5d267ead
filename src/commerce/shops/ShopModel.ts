import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { GoodsRow } from '../../app/cfg/rows'
import { ShopEnum, shopOf } from '../../app/items/ShopEnum'
import { Known } from '../../app/reads'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { log } from '../../framework/log'
import { Period } from '../rules'
import { goodsById, goodsOf, isOpenGoods } from './goods'
import type { YunyouRow } from './tables'

export const ShopVal = {
  Keys: { refresh_time: 1, last_refresh_time: 2, REFRESH_BUY_TIMES: 3 },
  _default: { 1: 1, 2: 0 },
  Red: {
    /** something may be new today */
    dayOpen: 700801,
    /** the merchant sells goods that were locked before */
    NewUnlock: 700802,
  },
} as const

/** When the shops were last news. */
export const ShopStorageTag = { ShopDayRedDate: 'ShopDayRedDate' } as const

const { refresh_time, last_refresh_time, REFRESH_BUY_TIMES } = ShopVal.Keys
const { Common, Yunyou } = ShopEnum.ID
/** keys from here on are goods */
const FIRST_GOODS = 1000
/** list types that show a count only for goods with a limit */
const LISTED_BY_LIMIT: readonly number[] = [2, 3, 4]

export interface ShopEntry {
  readonly shop_id: number
  readonly cid: number
  /** bought in this period */
  readonly cont: number
  readonly reset_type: number
  readonly conf: GoodsRow
  readonly order: number
}
export interface AutoBuyEntry {
  readonly id: number
  auto: boolean
  readonly cfg: GoodsRow
  readonly isNew: boolean
}

type Pairs = Message<'Res_Shops'>['goods_lists']
const recordOf = (pairs: Pairs): { [key: number]: number } =>
  Object.fromEntries(pairs.map(({ key, value }) => [key, value]))

/** 20260131 */
function dateNumber(): number {
  const date = new Date(zq.timer.getServerTime() * 1000)
  return date.getFullYear() * 10000 + (date.getMonth() + 1) * 100 + date.getDate()
}

/** Holds all general shops: the purchases, the merchant's goods, and the list of goods that are bought automatically. */
export class ShopModel extends BaseModel {
  declare static readonly ins: ShopModel

  /** refresh keys, and number of purchases by goods; the merchant offers the goods that have an entry here */
  private readonly stock = new Known<{ readonly [key: number]: number }>({})
  /** new offers that were asked for, by shop */
  private readonly renewed = new Known<Pairs>([])
  private _autoMap = new Set<number>()
  private readonly buysByItself = new Known(false)

  override setModuleDefaultDatas(notify = false): void {
    this.stock.value = {}
    this.renewed.value = []
    this.setDatas(ShopVal._default, notify)
  }

  // ---------------------------------------------------------------- messages of the server

  onResShop({ goods_lists, refresh_buy_times }: Message<'Res_Shops'>): void {
    this.stock.value = recordOf(goods_lists)
    this.renewed.value = refresh_buy_times
    log.model.info('商店列表返回', this.stock.value)
    this.armDayRed()
  }

  /** The first news of a day. */
  private armDayRed(): void {
    const today = dateNumber()
    if (Number.parseInt(storage.get(ShopStorageTag.ShopDayRedDate) || '0', 10) < today) {
      zq.rd.setRdTimes(ShopVal.Red.dayOpen, 1)
      storage.set(ShopStorageTag.ShopDayRedDate, String(today))
    }
  }

  onResUpdateShop({ goods_list }: Message<'Res_Shop_List'>): void {
    this.stock.value = recordOf(goods_list)
  }

  onResGoodsUpdate({ goods }: Message<'Res_Shop_Goods'>): void {
    this.stock.value = { ...this.stock.value, [goods.key]: goods.value }
  }

  /** Resets the counts of the day. The merchant's goods stay. */
  onResReset({ reset_type }: Message<'Res_Shop_Reset'>): void {
    if (reset_type === Period.day) {
      const stock = this.stock.value
      const goods = Object.keys(stock).filter((one) => Number(one) > FIRST_GOODS)
      const unsold = Object.fromEntries(goods.map((one) => [one, 0]))
      this.stock.value = { ...stock, ...unsold, [refresh_time]: 1, [last_refresh_time]: 0 }
      this.renewed.value = []
    }
  }

  onResAutoList({ is_auto_buy, goods_id }: Message<'Res_Shop_Auto'>): void {
    this.buysByItself.value = is_auto_buy === 1
    this._autoMap = new Set(goods_id)
  }

  // ---------------------------------------------------------------- goods

  getShopListById(shopId: number): ShopEntry[] {
    const reset_type = zq.cfg.get('Shop')?.get('Shop')?.get(shopId)?.reset_type ?? 0
    const isDaily = reset_type === Period.day
    if (!isDaily && !LISTED_BY_LIMIT.includes(reset_type)) {
      return []
    }
    return (isDaily && shopId === Yunyou ? this.offered : goodsOf(shopId))
      .filter(this.isShowItem)
      .map((conf): ShopEntry => {
        const cont = isDaily || conf.limit ? this.getShopItemCont(conf.cid) : 0
        return { shop_id: shopId, cid: conf.cid, cont, reset_type, conf, order: conf.order ?? 0 }
      })
      .sort((a, b) => a.order - b.order)
  }

  /** Gives the merchant's goods of the day. */
  private get offered(): GoodsRow[] {
    const ids = Object.keys(this.stock.value).map(Number)
    return ids.filter((id) => shopOf(id) === Yunyou).flatMap((id) => goodsById(id) ?? [])
  }

  /** Tells whether the goods are still for sale: the merchant changes his goods. */
  isOffered({ cid }: GoodsRow): boolean {
    return shopOf(cid) !== Yunyou || this.offered.some((goods) => goods.cid === cid)
  }

  /** Gives how often the goods were bought. */
  getShopItemCont(goodsId: number): number {
    return this.stock.value[goodsId] ?? 0
  }

  /** The goods by which a missing item can be bought. */
  getShopDataByItem(code: number): GoodsRow | undefined {
    const goods = goodsOf(Common).find(({ item }) => item === code)
    if (!goods) {
      log.business.info('道具', code, '在通用商品中不存在')
    }
    return goods
  }

  readonly isShowItem = ({ open_fly = 0 }: GoodsRow): boolean => open_fly <= 0 || open_fly <= models.ServerModel.flyCnt

  isOpenItem(goods: GoodsRow, isTold = false): boolean {
    return isOpenGoods(goods, isTold)
  }

  /** Tells whether the pages of other features show a button for the shop. */
  checkLimit(shopId: number): boolean {
    return zq.cfg.get('Shop')?.get('Shop')?.get(shopId)?.show !== 1
  }

  // ---------------------------------------------------------------- the merchant's offers

  get merchant(): Partial<YunyouRow> {
    return zq.cfg.get('Shop')?.get('Yunyou') ?? {}
  }

  getYunYouRefreshFreeTimes(): number {
    return this.merchant.reset_num_free ?? 0
  }

  getYunYouRefreshMaxTimes(): number {
    return this.getYunYouRefreshFreeTimes() + (zq.cfg.get('Vip')?.get('Vip')?.get(models.RoleModel.vip)?.shop ?? 0)
  }

  getBuyReFreshCont(shopId: number): number {
    return this.renewed.value.find(({ key }) => key === shopId)?.value ?? 0
  }

  /** @public */
  getRefreshCont(): number {
    return this.stock.value[REFRESH_BUY_TIMES] ?? 0
  }

  /** Gives the seconds until the counts of the shops are reset. */
  getRefreshTime(): number {
    return (this.stock.value[last_refresh_time] ?? 0) <= dateNumber() ? zq.timer.getTodayLeftTime() : 0
  }

  // ---------------------------------------------------------------- automatic purchases

  setAutoBuy(isOn: boolean): void {
    this.buysByItself.value = isOn
  }

  isAutoBuy(): boolean {
    return this.buysByItself.value
  }

  /** Tells whether the player's VIP level allows automatic purchases. */
  get mayAutoBuy(): boolean {
    return models.RoleModel.vip >= (this.merchant.automatic_vip ?? 0)
  }

  /** Lists the goods that can be bought automatically, grouped by item. */
  getAutoBuySettngDatas(): { list: AutoBuyEntry[][]; hasNew: boolean } {
    const ofEvents = new Set(Object.values(this.merchant.events_slot_1 ?? {}).flat())
    const groups = new Map<number, AutoBuyEntry[]>()
    const goods = goodsOf(Yunyou).filter(({ cid }) => !ofEvents.has(cid))
    for (const cfg of [...goods].sort((a, b) => (a.order ?? 0) - (b.order ?? 0))) {
      const entry = { id: cfg.cid, auto: this._autoMap.has(cfg.cid), cfg, isNew: this.isNewGood(cfg) }
      groups.set(cfg.item, [...(groups.get(cfg.item) ?? []), entry])
    }
    // groups are in the order of their first goods
    return { list: [...groups.values()], hasNew: false }
  }

  /** Tells whether the player has passed the stage of the goods since he last opened the settings. */
  isNewGood({ explore = 0 }: GoodsRow): boolean {
    return explore > storage.getNumber(StorageKey.ShopAutoGk, 1) && explore <= models.ExploreModel.guanka
  }

  checkAutoListRed(): void {
    if (this.mayAutoBuy) {
      zq.rd.setRdTimes(ShopVal.Red.NewUnlock, Number(this.getAutoBuySettngDatas().hasNew))
    }
  }

  protected override checkRed(): void {
    this.checkAutoListRed()
  }
}
