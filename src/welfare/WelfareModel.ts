import { BaseModel } from '../app/BaseModel'

export class WelfareModel extends BaseModel {
  declare static readonly ins: WelfareModel

  /** times that a daily value pack was bought */
  getDayIndulgenceData(giftId: number): number | undefined {
    return this.get(giftId)
  }

  checkAccRechargeRed(): void {}

  checkPrivilegeCardRed(): void {}

  checkRedOnce(): void {}

  checkBuyShopRedOnce(): void {}
}
