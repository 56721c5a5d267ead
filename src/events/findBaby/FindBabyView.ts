import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ResAwardType } from '../../items/gain/award'
import { OlderTreasureView } from '../hunt/page/OlderTreasureView'
import type { TreasureRules } from '../hunt/tables'
import { VESSELS } from '../hunt/VesselPanel'
import { FindBabyModel, FindBabyVal } from './FindBabyModel'

/** Draws bonds from a lotus. A draw is free every few hours, and a treasure is guaranteed after a number of draws. */
export class FindBabyView extends OlderTreasureView {
  protected override readonly vessel = VESSELS.lotus
  protected override readonly skipKey = 'findbaby_check'
  protected override readonly words = 'act.jieyuan'
  protected override readonly reds = [FindBabyVal.Red.free]
  protected override readonly pool = 1
  /** the window of its awards offers no further draw */
  protected override readonly awards = ResAwardType.CommonWin

  protected override get rules(): TreasureRules {
    return zq.cfg.get('Fairyland').get('Config')
  }

  protected override get made(): number {
    return FindBabyModel.ins.value('count_num')
  }

  protected override get since(): number {
    return FindBabyModel.ins.value('mini_num')
  }

  protected override get freeIn(): number {
    return FindBabyModel.ins.getFreeTime()
  }

  protected override ask(cnt: number): void {
    this.reqModuleAction(Ask.findBaby, { cnt })
  }
}

register('FindBabyView', FindBabyView)
