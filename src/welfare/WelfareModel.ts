import { BaseModel } from '../app/BaseModel'
import { zq } from '../app/zq'
import { getPushCfg, getPushGiftTime, type PushGift } from './pushGifts'

export class WelfareModel extends BaseModel {
  declare static readonly ins: WelfareModel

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

  checkAccRechargeRed(): void {}

  checkPrivilegeCardRed(): void {}

  checkRedOnce(): void {}

  checkBuyShopRedOnce(): void {}
}
