import { YunUtils } from '../../../app/events/YunUtils'
import { YunType } from '../../../app/events/YunyingConst'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { YunActModel } from '../../YunActModel'
import { CHOOSE } from '../rules'
import { type Wish, WishWin } from '../wishes/WishWin'

const WISH = 4

/** Lets the player choose the big prize of the draws. The data of the window are the activity's id. */
export class LordFallWishSelectedWin extends WishWin<number> {
  private get model(): YunActModel | undefined {
    return models.YunModel.getModel(this._vdata)
  }

  /** The wishes, whose keys are the codes of their items. */
  protected override get wishes(): readonly Wish[] {
    const codes: readonly number[] = this.model?.getCfg()?.get('Config')?.wish ?? []
    return codes.map((key) => ({ key, thing: [key, 1] }))
  }

  protected override get current(): number | undefined {
    return this.model?.get(WISH)
  }

  protected override choose(key: number): void {
    const id = this._vdata
    const kind = YunUtils.getChildType(id)
    if (kind === YunType.LordFall) {
      zq.proxy.yunProxy.reqAction({ id, action: CHOOSE, value: String(key) })
    } else if (kind === YunType.PrizeDrawTarget) {
      zq.proxy.yunProxy.reqAction({ id, action: CHOOSE, key })
    }
  }
}
