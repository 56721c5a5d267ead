import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'

/** Explains a piece of gear, with buttons. Each button closes the tip. */
export abstract class PieceTip<Data> extends BaseWinComp<Data> {
  override _darkAlpha = 0

  protected offer(button: string, action: () => unknown): void {
    this.setOnClickButton(button, () => {
      action()
      this.close()
    })
  }

  /** Closes the tip after a success. `on` and `off` are the requests that put the piece on and take it off. */
  protected closeAfter(on: readonly number[], off: readonly number[]): void {
    for (const request of on) {
      this.onResActionSuc(request, () => this.leave('equip.chuandaichenggong'))
    }
    for (const request of off) {
      this.onResActionSuc(request, () => this.leave('equip.xiexiachenggong'))
    }
  }

  private leave(words: string): void {
    zq.module.toast(words, true)
    this.close()
  }
}
