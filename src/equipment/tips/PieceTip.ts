import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'

/** What a piece gives, and what can be done with it: after that there is nothing more to say here. */
export abstract class PieceTip<Data> extends BaseWinComp<Data> {
  override _darkAlpha = 0

  protected offer(button: string, action: () => unknown): void {
    this.setOnClickButton(button, () => {
      action()
      this.close()
    })
  }

  /** Requests that put the piece on, and those that take it off. */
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
