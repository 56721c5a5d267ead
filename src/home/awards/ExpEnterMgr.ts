import { Handler } from '../../app/Handler'
import { UIID } from '../../app/registry'
import { SeqPopMgr } from '../../ui/popQueues'
import { ExploreModel } from '../ExploreModel'

const FIRST = 1

/** Windows that tell a returning player what has happened without him, one after the other. */
export class ExpEnterMgr {
  private static instance: ExpEnterMgr | undefined
  isAllPopDone = false

  static get ins(): ExpEnterMgr {
    ExpEnterMgr.instance ??= new ExpEnterMgr()
    return ExpEnterMgr.instance
  }

  /** Once, when the home page stands. */
  checkEnterPop(): void {
    const { offlineGk } = ExploreModel.ins
    this.isAllPopDone = false
    SeqPopMgr.ins.setPopDoneCb(
      Handler.create(this, () => {
        this.isAllPopDone = true
      }),
    )
    if (offlineGk) {
      ExploreModel.ins.setOfflineGk(null)
      SeqPopMgr.ins.addPop(UIID.ExploreHookWin, offlineGk, FIRST)
    } else {
      this.isAllPopDone = true
    }
  }

  /** What came while something else was shown. */
  checkAfterGuideOrRetrunExpPop(): void {
    if (this.isAllPopDone && ExploreModel.ins.offlineGk) {
      this.checkEnterPop()
    }
  }
}
