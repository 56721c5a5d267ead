/*
 * Fills the shared wish window with the wheel's candidates and sends the choice to the server. The
 * keys of the wishes are row ids, the same numbers that the model keeps as the current wish.
 */
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { CHOOSE } from '../rules'
import { type Wish, WishWin } from '../wishes/WishWin'
import { CANDIDATE, type RotaryModel, RotaryVal } from './RotaryModel'

/** Lets the player choose a prize for the wheel. The data of the window are the activity's id. */
export class RotaryWishSelectedWin extends WishWin<number> {
  private get model(): RotaryModel {
    return models.YunModel.getModel<RotaryModel>(this._vdata)
  }

  override initView(): void {
    super.initView()
    this.updateLabel('labHint', this.localized('xunbao.can_dec4'))
  }

  /**
   * Fixed prizes are left out; they have sectors of their own.
   */
  protected override get wishes(): readonly Wish[] {
    return this.model.prizes
      .filter(({ show }) => show === CANDIDATE)
      .map(({ id, award = 0, award_num = 1 }) => ({ key: id, thing: [award, award_num] }))
  }

  protected override get current(): number | undefined {
    return this.model.get(RotaryVal.Keys.wish)
  }

  /**
   * Nothing is stored here: the model is not touched, only the request goes out.
   */
  protected override choose(key: number): void {
    zq.proxy.yunProxy.reqAction({ id: this._vdata, action: CHOOSE, key })
  }
}
