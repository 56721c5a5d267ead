/*
 * Pages through a list of divine powers, starting with the one given in `data`. Each step goes
 * through `show`, which keeps the place in range and hides the button at either end.
 */
import { BaseWinComp } from '../../../ui'
import type { BeautyVO } from '../../BeautyVO'

export interface Gallery {
  readonly data: BeautyVO | undefined
  readonly list: readonly BeautyVO[]
}

/** Shows the portraits of the divine powers one at a time. */
export class BeautyLiHuiPage extends BaseWinComp<Gallery> {
  private place = 0

  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.show(this.place - 1))
    this.setOnClickButton('btnRight', () => this.show(this.place + 1))
  }

  override initView(): void {
    const { data, list } = this._vdata
    this.show(list.findIndex(({ code }) => code === data?.code))
  }

  private show(place: number): void {
    const { list } = this._vdata
    // A divine power that isn't in the list comes as -1 and becomes 0. An empty list gives -1, so
    // no code is found and both buttons are hidden.
    this.place = Math.min(Math.max(place, 0), list.length - 1)
    const code = list[this.place]?.code ?? 0
    this.updateImg('imgMan', code > 0 ? `picture@beauty/img_${code}` : '', false)
    this.updateImg('imgName', code > 0 ? `picture@beauty/name_${code}` : '', false)
    this.setShown('btnLeft', this.place > 0)
    this.setShown('btnRight', this.place < list.length - 1)
  }
}
