import { zq } from '../../../app/zq'
import { type Wish, WishWin } from '../../draws/wishes/WishWin'
import { NOTHING, poolOf, TWINS, type TwinType } from '../kinds'

interface WishData {
  /** code of the present wish; 0 for none */
  readonly code?: number
  readonly type: TwinType
}

/** Lets the player choose the divine power or fairy that the guaranteed draws bring first. */
export class CanbaoWishWin extends WishWin<WishData> {
  override initView(): void {
    super.initView()
    const { type } = this._vdata
    this.updateLabel('labHint', this.localized(`xunbao.can_dec${type}`))
    this.updateLabel('labTitle', this.localized(`xunbao.wishTitle_${type}`))
  }

  protected get wishes(): readonly Wish[] {
    return poolOf(this._vdata.type)
      .filter(({ drop, prob_baodi }) => drop !== NOTHING && !!prob_baodi)
      .map(({ drop, number = 1 }) => ({ key: drop, thing: [drop, number] }))
  }

  protected get current(): number | undefined {
    return this._vdata.code
  }

  protected override firstChoice(at: number): number {
    return at
  }

  protected override staysUnchanged(): boolean {
    zq.module.toast(TWINS[this._vdata.type].noWish)
    return true
  }

  protected choose(code: number): void {
    zq.proxy.activity.reqCanbaoSet(code, this._vdata.type)
  }
}
