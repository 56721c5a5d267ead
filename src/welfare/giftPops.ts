import { type PushGift, PushGiftType } from '../app/items/pushGifts'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { openOther } from '../items/otherViews'

/** The data of the window of pushed gifts. */
interface Request {
  readonly id: number
  readonly type: number
  readonly noTips: 1
}

/** Keeps pushed gifts until the right moment to show them, one of each kind. */
export class GiftPops {
  private readonly cachePushGift = new Map<number, Request>()

  clear(): void {
    this.cachePushGift.clear()
  }

  /** Shows a gift for a stage at once if no window covers the idle battle. All other gifts wait. */
  offer({ id, type }: PushGift): void {
    const request: Request = { id, type, noTips: 1 }
    if (type === PushGiftType.level && !zq.guide.isBusy && zq.guide.logic.mayOffer()) {
      openOther('ActPushGiftWin', request)
    } else {
      this.cachePushGift.set(type, request)
    }
  }

  /**
   * Opens the gift's window if its moment has come. A player who has just closed a window isn't disturbed: the check runs
   * again a little later.
   */
  check(type: number): void {
    const request = this.cachePushGift.get(type)
    if (!request) {
      return
    }
    if (!models.WelfareModel.getPushGifts().some((gift) => gift.type === type)) {
      this.cachePushGift.delete(type)
    } else if (!zq.guide.isBusy && zq.guide.logic.mayOffer()) {
      this.cachePushGift.delete(type)
      openOther('ActPushGiftWin', request)
    }
  }
}
