import { type Holder, headOf } from '../items/headOf'
import type { PropVO } from '../items/PropVO'
import { BaseItem, BaseWinComp } from '../ui'

/** Asks before a piece of gear moves from one wearer to another, and shows both. */
export abstract class MoveQuestion<Data> extends BaseWinComp<Data> {
  /** sentence that names the present wearer */
  protected abstract readonly words: string
  // biome-ignore lint/suspicious/noExplicitAny: each kind of gear has members of its own
  protected abstract readonly piece: PropVO<any>
  protected abstract readonly from: Holder | null
  protected abstract readonly to: Holder | null
  protected abstract move(): void

  override initEvents(): void {
    this.setOnClickButton('btnCancel', this.close)
    this.setOnClickButton('btnSure', () => {
      this.move()
      this.close()
    })
  }

  override initView(): void {
    this.updateRichText('labContent', this.words)
    for (const [place, holder] of [
      ['itemNow', this.from],
      ['itemNext', this.to],
    ] as const) {
      this.get(place, BaseItem, { data: this.piece.clone().carry({ canClick: false, head: headOf(holder) }) })
    }
  }
}
