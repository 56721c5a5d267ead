/*
 * Lets the player draw lots, on top of the shared window for daily draws. `kind` hands the base
 * class the model, the words, the skip key and the request; the base checks the price and starts
 * the draw. If the animation is not skipped, `play` swaps the interface for the cup in `effNode`,
 * and `rest` swaps them back.
 */
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ResAwardType } from '../../items/gain/award'
import { playOnce } from '../../ui'
import { type DailyDraw, DailyDrawWin } from './DailyDrawWin'
import { PrayGodModel } from './PrayGodModel'

/** effect of the cup, from which a lot falls */
const CUP = 51001090

/** Draws lots before the gods. */
export class PrayGodWin extends DailyDrawWin {
  protected override readonly kind: DailyDraw = {
    model: PrayGodModel.ins,
    award: ResAwardType.PrayGod,
    words: { once: 'hatch.qiuqian', many: 'hatch.qiuqian' },
    skipKey: StorageKey.PrayGodJump,
    guide: 'PrayGodWin',
    ask: (count) => zq.proxy.activity.reqProyGod(count),
  }

  override initView(): void {
    super.initView()
    zq.display.addSkeleton(CUP, this.get('nodeCup'), { isAutoPlay: true, loop: true, actName: 'idle' })
  }

  protected override readonly play = (over: () => void): void => {
    // Runs before `playOnce`, because `effNode` stays hidden until `showUI(false)` shows it.
    this.showUI(false)
    playOnce(CUP, this.get('effNode'), over)
  }

  private showUI(isShown: boolean): void {
    this.setShown('nodeFuhua', isShown)
    this.setShown('effNode', !isShown)
    this.dispatchEvent('ShowOrHideTopMenu', isShown)
  }

  protected override rest(): void {
    super.rest()
    // Empties the node, so that the finished animation does not remain under the next one.
    this.get('effNode')?.destroyAllChildren()
    this.showUI(true)
  }
}

register('PrayGodWin', PrayGodWin)
