import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { GameUtils } from '../app/items/GameUtils'
import { getPushCfg, getPushGiftTime, type PushGift } from '../app/items/pushGifts'
import { followFields, Known, KnownMap } from '../app/reads'
import { models, shared } from '../app/registry'
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import { storage } from '../framework'
import { hasView } from '../items/otherViews'
import { uiidOf } from '../ui/names'
import { GiftPops } from './giftPops'
import { isLifeCard, type PrivilegeCard, PrivilegeCards } from './privilegeCards'
import type { CardRow, ContinuousRow, LifeCardRow } from './tables'
import { Deal, TREASURE_CARD, TREE_CARD, WelfareEnum, WelfareVal } from './WelfareVal'

const { fulicard, zhoucard, yuecard } = WelfareVal.ActId
const { accRechargeDay, accRechargeState, accRechargeType, accRechargeTime } = WelfareVal.Keys
const CARD_REDS = { daily: 70200411, lifelong: 70200412, treasure: 70200408, tree: 70200420 }
const Red = { sign: 7020030101, recharge: 7020030301, deal: 7020030302, lifelong: 70200413, buyShop: 70200309 }
const LIFE_CARD_TAB = '2303#12'
const POP_SECONDS = 0.2
const WAITS = 1

/** kind -> id -> gift */
type PushGifts = { readonly [type: number]: { readonly [id: number]: PushGift } }
type Pairs = readonly { readonly key: number; readonly value: number }[]
const countOf = (pairs: Pairs | undefined, key: number): number => pairs?.find((one) => one.key === key)?.value ?? 0
const tabId = (tab: number): string => `${uiidOf('WelfarePage')}#${tab}`
const light = (red: number, isLit: boolean): void => zq.rd.setRdTimes(red, isLit ? 1 : 0)

/** The player's state on the welfare page and in paid offers elsewhere. */
export class WelfareModel extends BaseModel {
  declare static readonly ins: WelfareModel

  private readonly cards = followFields(new PrivilegeCards())
  private readonly _dayIndulgenceData = new KnownMap<number, number>()
  private readonly pops = new GiftPops()
  private buyShopGiftCount = 0
  /** whether the model checks the time of pushed gifts each second */
  private isCounting = false
  private readonly adverts = new Known<Message<'Res_Advert'> | null>(null)
  private readonly sign = new Known<Message<'Res_Sign'> | null>(null)

  override setModuleDefaultDatas(notify = false): void {
    this.cards.clear()
    this._dayIndulgenceData.clear()
    this.pops.clear()
    this.pushed.value = {}
    this.setDatas(WelfareVal._default, notify)
  }

  // ---------------------------------------------------------------- gifts that are offered for a while

  /** includes gifts whose time is over, because the clock may be wrong for a while */
  private readonly pushed = new Known<PushGifts>({})
  private readonly ended = new WeakSet<PushGift>()
  readonly getPushCfg = getPushCfg
  readonly getPushGiftTime = getPushGiftTime

  get pushGiftData(): PushGifts {
    return this.pushed.value
  }

  setPushGift(gift: PushGift): void {
    const isGone = gift.handle_type === 1
    if (!isGone && !this.pushGiftData[gift.type]?.[gift.id] && models.MsgModel.isSucLogin) {
      zq.timer.scheduleOnce(() => this.pops.offer(gift), POP_SECONDS)
    }
    this.keep(gift, isGone)
    this.tell(gift, isGone)
  }

  private keep(gift: PushGift, isGone: boolean): void {
    const { [gift.id]: _, ...others } = this.pushGiftData[gift.type] ?? {}
    this.pushed.value = {
      ...this.pushGiftData,
      [gift.type]: isGone ? others : { ...others, [gift.id]: gift },
    }
  }

  private tell(info: PushGift, end?: boolean): void {
    const { gms } = zq
    const hasAny = this.allPushed.length > 0
    if (this.isCounting !== hasAny) {
      this.isCounting = !this.isCounting
      gms[this.isCounting ? 'on' : 'off']('GlobalPerSecond', this.tellEnds, this)
    }
    gms.dispatchEvent('PushGiftUpdate', { ...(end !== undefined && { end }), info })
  }

  private tellEnds(): void {
    for (const gift of this.allPushed) {
      const isOver = getPushGiftTime(gift) <= 0
      if (isOver !== this.ended.has(gift)) {
        this.ended[isOver ? 'add' : 'delete'](gift)
        this.tell({ ...gift })
      }
    }
  }

  private get allPushed(): PushGift[] {
    return Object.values(this.pushGiftData).flatMap((own) => Object.values(own))
  }

  /** Returns the pushed gifts that can still be bought. */
  getPushGifts(): PushGift[] {
    return this.allPushed.filter((gift) => getPushGiftTime(gift) > 0)
  }

  isHasPushGift(): boolean {
    return this.getPushGifts().length > 0
  }

  /** Returns the seconds until the offer of the next pushed gift ends. */
  getMinTime(): number {
    const times = this.getPushGifts().map(getPushGiftTime)
    return times.length > 0 ? Math.min(...times) : 0
  }

  /** Opens the window for a waiting gift of this kind, if the moment is right. */
  checkPushGift(type: number): void {
    this.pops.check(type)
  }

  // ---------------------------------------------------------------- sign-in, deals, days of recharging

  get daySignData(): Message<'Res_Sign'> | null {
    return this.sign.value
  }

  set daySignData(sign: Message<'Res_Sign'> | null) {
    this.sign.value = sign
  }

  checkSignRed(): void {
    const { daySignData: sign } = this
    if (sign && GameUtils.checkOpenLimit(tabId(WelfareEnum.ID.DaySignView), false)) {
      const isAgain = sign.again_state === WAITS && (shared.SdkUtils?.adEnable() ?? false)
      light(Red.sign, sign.date < sign.max_date || isAgain)
    }
  }

  /**
   * Stores whether a deal was bought. The pack of all deals and the single deals exclude each other: after a purchase
   * of one kind, the other kind counts as bought, too.
   */
  setDayIndulgenceData({ id, state }: { id: number; state: number }): void {
    const deals = this._dayIndulgenceData
    deals.set(id, state)
    if (state === WAITS && id === Deal.all) {
      for (const one of Deal.single) {
        deals.set(one, WAITS)
      }
    } else if (state === WAITS && Deal.single.includes(id)) {
      deals.set(Deal.all, WAITS)
    }
  }

  /** Returns 1 if the deal was bought or claimed today. */
  getDayIndulgenceData(giftId: number): number | undefined {
    return this._dayIndulgenceData.get(giftId)
  }

  getIsBuyOne(): boolean {
    return Deal.single.some((id) => this.getDayIndulgenceData(id))
  }

  checkDayIndulgencedRed(): void {
    light(Red.deal, this.getDayIndulgenceData(Deal.free) !== WAITS)
  }

  /** Returns the awards for days on which the player recharged. */
  private continuous(): readonly ContinuousRow[] {
    return (
      zq.cfg
        .get('Welfare')
        .get('Continuous')
        .get(this.get(accRechargeType) ?? 0)?.values ?? []
    )
  }

  /** Returns the awards that the player has reached or can still reach before the days are counted anew. */
  rechargeDays(): readonly ContinuousRow[] {
    const left = Math.ceil(((this.get(accRechargeTime) ?? 0) - zq.timer.getServerTime()) / DAY)
    const last = (this.get(accRechargeDay) ?? 0) + left - (this.get(accRechargeState) ?? 0)
    return this.continuous().filter(({ cid }) => cid <= last)
  }

  checkAccRechargeRed(): void {
    if (GameUtils.checkOpenLimit(tabId(WelfareEnum.ID.AccRechargeView), false)) {
      light(
        Red.recharge,
        this.continuous().some(({ cid }) => this.get(cid) === WAITS),
      )
    }
  }

  // ---------------------------------------------------------------- cards with privileges

  setPrivilegeData(card: PrivilegeCard): void {
    this.cards.set(card)
    zq.gms.dispatchEvent('PrivilegeDataUpdate')
  }

  getPrivilegeData(id: number): PrivilegeCard | undefined {
    return this.cards.get(id)
  }

  getPrivilegeCfg(id: number): CardRow | null | undefined {
    return zq.cfg.get('Privilege')?.get('Privilege')?.get(id)
  }

  getPrivilegeLifeLongCfg(id: number): LifeCardRow | null | undefined {
    return zq.cfg.get('Privilege')?.get('lifelong')?.get(id)
  }

  getWaBaoCfg(id: number): CardRow | null | undefined {
    return zq.cfg.get('Privilege')?.get('Mine')?.get(id)
  }

  getFusangTreeCfg(id: number): CardRow | null | undefined {
    return zq.cfg.get('Privilege')?.get('TreeWeek')?.get(id)
  }

  isLifeCard(id: number): boolean {
    return isLifeCard(id)
  }

  get lifeCardCode(): number {
    return this.cards.lifeCardCode
  }

  get nextLifeCard(): LifeCardRow | null | undefined {
    return this.cards.nextLifeCard
  }

  get isLifeCardCharge(): boolean {
    return this.cards.isLifeCardCharge
  }

  checkPrivilegeCardRed(): void {
    const isWaiting = (ids: readonly number[]) => ids.some((id) => this.cards.isAwardWaiting(id))
    light(CARD_REDS.daily, isWaiting([fulicard, zhoucard, yuecard]))
    light(CARD_REDS.lifelong, isWaiting([this.lifeCardCode]))
    light(CARD_REDS.treasure, isWaiting([TREASURE_CARD]))
    light(CARD_REDS.tree, isWaiting([TREE_CARD]))
  }

  // ---------------------------------------------------------------- watched ads

  get advertData(): Message<'Res_Advert'> | null {
    return this.adverts.value
  }

  set advertData(adverts: Message<'Res_Advert'> | null) {
    this.adverts.value = adverts
  }

  /** Returns 1 if the chest for so many watched ads was claimed. */
  getAdvertAwardState(count: number): number {
    return countOf(this.advertData?.award_state, count)
  }

  /** Returns how many times the gift was claimed today. */
  getAdGiftBuyTime(giftId: number): number {
    return countOf(this.advertData?.gift_state, giftId)
  }

  override get badgeChecks(): readonly (() => void)[] {
    return [
      this.checkSignRed,
      this.checkDayIndulgencedRed,
      this.checkAccRechargeRed,
      this.checkPrivilegeCardRed,
      this.checkRedOnce,
      this.checkBuyShopRedOnce,
    ]
  }

  // ---------------------------------------------------------------- news that is told once

  /** Lights the badge of the lifelong cards until the player has seen their page. */
  checkRedOnce(): void {
    if (!storage.getNumber(String(Red.lifelong))) {
      light(Red.lifelong, hasView(LIFE_CARD_TAB) && GameUtils.checkOpenLimit(LIFE_CARD_TAB, false))
    }
  }

  /** Lights the badge of the daily gifts when a higher VIP level has opened more of them. */
  checkBuyShopRedOnce(): void {
    if (zq.rd.checkRedTimes(Red.buyShop) > 0) {
      return
    }
    const rows = zq.cfg.get('Welfare').get('Limit')?.values ?? []
    const open = rows.filter(
      ({ id }) => (models.ChargeModel.getChargeCfg(id)?.vip_limit ?? 0) <= models.RoleModel.vip,
    ).length
    const isOpen = GameUtils.checkOpenLimit(tabId(WelfareEnum.ID.DayIndulgenceView), false)
    light(Red.buyShop, isOpen && this.buyShopGiftCount > 0 && open > this.buyShopGiftCount)
    this.buyShopGiftCount = open
  }
}
