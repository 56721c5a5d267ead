import { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { ExpEnterMgr } from '../../home/awards/ExpEnterMgr'
import { uiidOf } from '../../ui/names'
import type { PushedRow } from '../tables'
import { begunKey, boughtKey } from './rules'

/** Numbers of the models of gifts, for the window that shows the gifts of all of them. */
export const LimitGiftMark = { KaiFu: 1, Vip: 2, CaiLiao: 3, Revive: 4 } as const

const POP_SECONDS = 1
const SHOWN = '1'

export interface OpenGift extends PushedRow {
  readonly mark: number
  readonly model: PushedGiftModel
}

type Sheet = 'ServerPush' | 'VIPPush' | 'MaterialsPush' | 'LimitedPack' | 'GamePlay'

export const isLimitGiftOpen = (): boolean => GameUtils.checkOpenLimit(uiidOf('LimitGiftWin'), false)

/** Holds gifts that the server starts for a player. They are offered for a limited time, and each pops up once. */
export abstract class PushedGiftModel extends BaseModel {
  protected abstract readonly sheet: Sheet
  readonly mark: number = 0
  /** only one gift pops up until the client starts anew */
  protected readonly popsOnce: boolean = false
  protected isPoped = false
  /** gifts that wait until they may pop up */
  protected readonly cachePop = new Set<number>()

  /** Under this key the device remembers that the gift has popped up. */
  protected abstract flagKey(id: number): string
  /** Opens the window of the gift. */
  protected abstract show(gift: OpenGift): void

  /** Hook: tells whether the player has reached the condition of the gift. */
  protected isReached(_gift: PushedRow): boolean {
    return true
  }

  /** Hook: tells whether everything of the gift is bought. */
  protected isGone({ recharge_id }: PushedRow): boolean {
    return this.isBuy(recharge_id)
  }

  override onSetMetaData(): void {
    zq.timer.scheduleOnce(() => this.popWin(), POP_SECONDS)
  }

  // ---------------------------------------------------------------- gifts on sale

  private get rows(): readonly PushedRow[] {
    return zq.cfg.get('ActiPush').get(this.sheet)?.values ?? []
  }

  getOpenGift(): OpenGift[] {
    return this.rows
      .filter((gift) => this.isReached(gift) && !this.isGone(gift) && this.getLeftTime(gift.id) > 0)
      .map((gift) => ({ ...gift, mark: this.mark, model: this }))
  }

  /** Gives the start of a gift; 0 if it hasn't started. */
  getTimeChuo(id: number): number {
    return this.get(begunKey(id)) ?? 0
  }

  /** Gives the seconds for which a gift is still offered: 0 before its start, -1 after its end. */
  getLeftTime(id: number): number {
    const begun = this.getTimeChuo(id)
    const { time = 0 } = zq.cfg.get('ActiPush').get(this.sheet)?.get(id) ?? {}
    const left = time - (zq.timer.getServerTime() - begun)
    return begun ? (left > 0 ? left : -1) : 0
  }

  getCount(chargeId: number): number {
    return this.get(boughtKey(chargeId)) ?? 0
  }

  /** All of these charges are sold out. */
  isBuy(chargeIds: readonly number[]): boolean {
    return chargeIds.every((id) => this.getCount(id) >= (models.ChargeModel.getChargeCfg(id)?.buy_time ?? 0))
  }

  getMinLeftTime(): number {
    const times = this.getOpenGift().map(({ id }) => this.getLeftTime(id))
    return times.length > 0 ? Math.min(...times) : 0
  }

  // ---------------------------------------------------------------- popping up

  /**
   * Tells whether a gift may pop up: not during the tutorial, over other windows of the idle battle, or soon after another
   * offer.
   */
  isCanPop(): boolean {
    return zq.guide.currGuideId === null && ExpEnterMgr.ins.isAllPopDone && zq.guide.logic.mayOffer()
  }

  popWin(): void {
    const gifts = this.getOpenGift()
    const fresh = this.isPoped ? undefined : gifts.find(({ id }) => !storage.get(this.flagKey(id)))
    if (fresh && this.isCanPop()) {
      this.pop(fresh)
    } else if (fresh) {
      this.cachePop.add(fresh.id)
    }
    this.isPoped ||= this.popsOnce && fresh !== undefined
    this.setPops(gifts)
  }

  /** Marks all open gifts as shown, so that they don't pop up later. A gift in `cachePop` still does. */
  protected setPops(gifts: readonly OpenGift[]): void {
    for (const { id } of gifts) {
      storage.set(this.flagKey(id), SHOWN)
    }
  }

  /** The player may be free now for one that has waited. */
  checkPop(): void {
    const waiting = this.cachePop.size > 0 && this.isCanPop()
    const gift = waiting && this.getOpenGift().find(({ id }) => this.cachePop.has(id))
    if (gift) {
      this.pop(gift)
    }
  }

  private pop(gift: OpenGift): void {
    this.cachePop.delete(gift.id)
    storage.set(this.flagKey(gift.id), SHOWN)
    this.show(gift)
  }
}

/** In the window for gifts of all kinds. */
export function showLimitGift({ id, mark }: OpenGift): void {
  zq.module.open(uiidOf('LimitGiftWin'), { id, mark })
}
