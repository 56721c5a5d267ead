import { YunUtils } from '../../../app/events/YunUtils'
import { YunType } from '../../../app/events/YunyingConst'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { CHOOSE } from '../rules'
import { type Wish, WishWin } from './WishWin'

export interface WishData {
  readonly actId: number
  /** possible wishes; `limit` is how often each can be won as a wish */
  readonly wish: readonly (readonly [code: number, count: number, limit: number])[]
}

interface WishingModel {
  /** place of the wish, from 0; undefined or null before the choice */
  readonly wishIdx?: number | null
  getWishCntById(position: number): number
}

/** Lets the player choose the big prize of the guaranteed draw. */
export class WishSelectedWin extends WishWin<WishData> {
  private get model(): WishingModel | undefined {
    return models.YunModel.getModel(this._vdata.actId) as WishingModel | undefined
  }

  /** The wishes, whose keys are their places, from 1. */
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
