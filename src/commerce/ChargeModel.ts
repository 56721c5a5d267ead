import { BaseModel } from '../app/BaseModel'

export class ChargeModel extends BaseModel {
  declare static readonly ins: ChargeModel

  vipRebateImg = ''
  vipRebate: unknown = null

  onResVipRebateImgUrl(body: { img: string }): void {
    this.vipRebateImg = body.img
  }

  onResVipRebateImgUrl2(body: unknown): void {
    this.vipRebate = body
  }
}
