import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { isLifeCard, type PrivilegeCard, PrivilegeCards } from './privilegeCards'
import { getPushCfg, getPushGiftTime, type PushGift, PushGiftType } from './pushGifts'
import type { CardRow, LifeCardRow } from './tables'
import { TREASURE_CARD, TREE_CARD, WelfareVal } from './WelfareVal'

const { fulicard, zhoucard, yuecard } = WelfareVal.ActId
const CARD_REDS = { daily: 70200411, lifelong: 70200412, treasure: 70200408, tree: 70200420 }

type Pairs = readonly { readonly key: number; readonly value: number }[]
const countOf = (pairs: Pairs | undefined, key: number): number => pairs?.find((one) => one.key === key)?.value ?? 0

export class WelfareModel extends BaseModel {
  declare static readonly ins: WelfareModel

  private readonly cards = new PrivilegeCards()
  advertData: Message<'Res_Advert'> | null = null

  override setModuleDefaultDatas(): void {
    this.cards.clear()
    this.advertData = null
    for (const kind of Object.values(PushGiftType)) {
      delete this.pushGiftData[kind]
    }
  }

  /** times that a daily value pack was bought */
  getDayIndulgenceData(giftId: number): number | undefined {
    return this.get(giftId)
  }

  /** kind -> id -> gift that is offered for a while */
  readonly pushGiftData: { [type: number]: { [id: number]: PushGift } } = {}
  readonly getPushCfg = getPushCfg
  readonly getPushGiftTime = getPushGiftTime

  setPushGift(gift: PushGift): void {
    const own = this.pushGiftData[gift.type] ?? {}
    this.pushGiftData[gift.type] = own
    if (gift.handle_type === 1) {
      delete own[gift.id]
    } else {
      own[gift.id] = gift
    }
    zq.gms.dispatchEvent('PushGiftUpdate', { end: gift.handle_type === 1, info: gift })
  }

  getPushGifts(): PushGift[] {
    return Object.values(this.pushGiftData).flatMap((own) => Object.values(own))
  }

  isHasPushGift(): boolean {
    return this.getPushGifts().length > 0
  }

  /** A gift of that kind that was held back may pop up now. */
  checkPushGift(_type: number): void {}

  // ---------------------------------------------------------------- cards with privileges

  setPrivilegeData(card: PrivilegeCard): void {
    this.cards.set(card)
    zq.gms.dispatchEvent('PrivilegeDataUpdate')
    if (card.id === yuecard) {
      models.AdModel.checkRed()
    }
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
    const light = (red: number, cards: readonly number[]) =>
      zq.rd.setRdTimes(red, cards.some((id) => this.cards.isAwardWaiting(id)) ? 1 : 0)
    light(CARD_REDS.daily, [fulicard, zhoucard, yuecard])
    light(CARD_REDS.lifelong, [this.lifeCardCode])
    light(CARD_REDS.treasure, [TREASURE_CARD])
    light(CARD_REDS.tree, [TREE_CARD])
  }

  // ---------------------------------------------------------------- watched ads

  /** Whether the chest for so many watched ads was taken. */
  getAdvertAwardState(count: number): number {
    return countOf(this.advertData?.award_state, count)
  }

  /** times that a gift was taken today */
  getAdGiftBuyTime(giftId: number): number {
    return countOf(this.advertData?.gift_state, giftId)
  }

  checkAdvertRed(): void {
    models.AdModel.checkRed()
  }

  checkAccRechargeRed(): void {}

  checkRedOnce(): void {}

  checkBuyShopRedOnce(): void {}
}
