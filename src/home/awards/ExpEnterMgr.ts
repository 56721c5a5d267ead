import { Handler } from '../../app/Handler'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ofClient } from '../../framework/client'
import { SeqPopMgr } from '../../ui/popQueues'
import { ExploreModel } from '../ExploreModel'

/** Opens the windows that tell a returning player about the time of absence, one after the other. */
export class ExpEnterMgr {
  private static readonly own = ofClient(() => new ExpEnterMgr())
  isAllPopDone = false

  static get ins(): ExpEnterMgr {
    return ExpEnterMgr.own()
  }

  /** Opens the windows once, when the home page is open. */
  checkEnterPop(): void {
    const pops = this.takePops()
    this.isAllPopDone = pops.length === 0
    if (this.isAllPopDone) {
      return
    }
    const queue = SeqPopMgr.ins
    queue.setPopDoneCb(
      Handler.create(this, () => {
        this.isAllPopDone = true
        // a client that was only suspended gets the message about its absence while the first window is open
        this.checkAfterGuideOrRetrunExpPop()
      }),
    )
    // the last window starts the queue: each window opens when the one before it has closed
    for (const [at, [uiid, data]] of pops.entries()) {
      if (at < pops.length - 1) {
        queue.addPopInfo(uiid, data, at)
      } else {
        queue.addPop(uiid, data, at)
      }
    }
  }

  /** The order is: progress of the battle, hunts for the absent hours, results of a season that has ended. */
  private takePops(): [uiid: number, data: object][] {
    const model = ExploreModel.ins
    const { offlineGk, offlineGk2 } = model
    const pops: [number, object][] = []
    if (offlineGk) {
      pops.push([UIID.ExploreHookWin, offlineGk])
    }
    if (offlineGk2 && model.checkHasOfflineGk2(offlineGk2)) {
      pops.push([UIID.ExploreHook2Win, offlineGk2])
    }
    const grade = models.TierMatchModel.takeInherited()
    if (grade) {
      pops.push([UIID.TierMatchInheritAlertWin, grade])
    }
    model.setOfflineGk(null)
    model.setOfflineGk2(null)
    return pops
  }

  /** Opens windows that were requested while the tutorial or another window was shown, but none over a fight or a quiz. */
  checkAfterGuideOrRetrunExpPop(): void {
    if (this.isAllPopDone && !zq.layerMgr.isUndisturbed) {
      this.checkEnterPop()
    }
  }
}
