import { GlobalVar } from '../../app/GlobalVar'
import { CommonGainWin } from '../../items/gain/CommonGainWin'

const SECONDS = 6
const LINE = 44
const HEADLINES = [50000133, 50000113] as const

/** Shows the loot of a chapter's boss when a chapter of the idle battle is won. */
export class ExpChapterSucWin extends CommonGainWin {
  private left = SECONDS

  override initView(): void {
    super.initView()
    this.updateLabel('aName', this.localized('explore.gkName', [Math.trunc(Number(this._vdata.params?.[0] ?? 0))]))
    this.setOnClickButton('labClose', this.close, undefined, 0, true)
    this.addEvent('GlobalPerSecond', this.tick)
    this.tick()
  }

  /** the stage's name takes a line */
  protected override getListHeight(): number {
    return super.getListHeight() + LINE
  }

  protected override titleEffect(): number {
    return HEADLINES[GlobalVar.notUseEgg ? 1 : 0]
  }

  private tick(): void {
    this.left--
    this.updateLabel('labClose', this.localized('common.delay_close', [this.left]))
    if (this.left <= 0) {
      this.close()
    }
  }
}
