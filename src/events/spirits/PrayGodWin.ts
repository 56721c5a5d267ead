import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { playOnce } from '../../equipment/souls/cells'
import { shine } from '../../home/shine'
import { ResAwardType } from '../../items/gain/award'
import { type DailyDraw, DailyDrawWin } from './DailyDrawWin'
import { PrayGodModel } from './PrayGodModel'
import { isSkipped } from './skipping'

/** a cup with lots: it is shaken until one falls out */
const CUP = 51001090

/** Lots before the gods. */
export class PrayGodWin extends DailyDrawWin {
  protected override readonly kind: DailyDraw = {
    ...{ model: PrayGodModel.ins, module: 122, request: 17601, award: ResAwardType.PrayGod },
    ...{
      words: { once: 'hatch.qiuqian', many: 'hatch.qiuqian' },
      skipKey: StorageKey.PrayGodJump,
      guide: 'PrayGodWin',
    },
    ask: (count) => zq.proxy.activity.reqProyGod(count),
  }

  override initView(): void {
    super.initView()
    zq.display.addSkeleton(CUP, this.get('nodeCup'), { isAutoPlay: true, loop: true, actName: 'idle' })
  }

  protected override showEff(done: () => void): void {
    if (isSkipped(this.kind.skipKey)) {
      done()
      return
    }
    this.showUI(false)
    playOnce(CUP, this.get('effNode'), () => {
      done()
      this.showUI(true)
    })
  }

  private showUI(isShown: boolean): void {
    this.get('nodeFuhua', isShown)
    this.get('effNode', !isShown)
    this.dispatchEvent('ShowOrHideTopMenu', isShown)
  }

  /** Whoever leaves while the cup is shaken has drawn nothing, and finds the bar above other pages. */
  override onDisable(): void {
    shine(this.get('effNode'), 0)
    this.showUI(true)
    this.rest()
  }
}

register('PrayGodWin', PrayGodWin)
