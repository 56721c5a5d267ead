import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { CommonGainWin } from '../../items/gain/CommonGainWin'
import type { DrawAgain } from '../../items/gain/drawAgain'
import { JulingModel } from '../JulingModel'
import { MOST_PORTIONS } from '../rules'

const GATHER = Ask.gatherSpirit

/** Shows the gathered energy, with a button to gather more. */
export class GatherGainWin extends CommonGainWin {
  private get left(): number {
    return JulingModel.ins.topTimes - JulingModel.ins.times
  }

  private get isFree(): boolean {
    return JulingModel.ins.times < JulingModel.ins.freeTimes
  }

  private get count(): number {
    return this.isFree ? 1 : Math.min(MOST_PORTIONS, this.left)
  }

  protected override againOf(): DrawAgain | null {
    const { count, isFree } = this
    const [item, price] = JulingModel.ins.getCost(count)
    return isFree
      ? { item: 0, count: 0, words: this.localized('juling.do_free') }
      : { item, count: price, words: this.localized('juling.juling_times', [count]) }
  }

  /**
   * The button for a paid portion doesn't appear in place of the button for the last free one: the player may still be tapping
   * there.
   */
  private get wasLastFree(): boolean {
    return JulingModel.ins.times === JulingModel.ins.freeTimes
  }

  protected override canDrawAgain({ item, count }: DrawAgain): boolean {
    const isPayable = this.left > 0 && models.BagModel.getItemCount(item) >= count
    return this.isFree || (isPayable && !this.wasLastFree)
  }

  protected override extraFunc(): void {
    zq.proxy.module.reqModuleAction(GATHER, { cnt: this.count })
  }
}

register('GatherGainWin', GatherGainWin)
