import { YunUtils } from '../../../app/events/YunUtils'
import { YunType } from '../../../app/events/YunyingConst'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Wish, WishWin } from './WishWin'

const CHOOSE = 3

export interface WishData {
  readonly actId: number
  /** each can come out so many times as the wished prize */
  readonly wish: readonly (readonly [code: number, count: number, limit: number])[]
}

interface WishingModel {
  /** counted from 0; none as long as nothing was chosen */
  readonly wishIdx?: number | null
  getWishCntById(position: number): number
}

/** The big prize that the guaranteed draw shall bring. */
export class WishSelectedWin extends WishWin<WishData> {
  private get model(): WishingModel | undefined {
    return models.YunModel.getModel(this._vdata.actId) as WishingModel | undefined
  }

  /** Their keys are their places, from 1. */
  protected override get wishes(): readonly Wish[] {
    return this._vdata.wish.map(([code, count, limit], at) => ({
      key: at + 1,
      thing: [code, count],
      isOver: limit - (this.model?.getWishCntById(at + 1) ?? 0) <= 0,
    }))
  }

  protected override get current(): number | undefined {
    const at = this.model?.wishIdx ?? -1
    return at < 0 ? undefined : at + 1
  }

  protected override choose(key: number): void {
    const { actId: id } = this._vdata
    if (YunUtils.getChildType(id) === YunType.ShenJi) {
      zq.proxy.yunProxy.reqAction({ id, action: CHOOSE, key })
    }
  }
}
