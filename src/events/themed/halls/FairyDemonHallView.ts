import { StorageKey } from '../../../app/StorageKey'
import { FairyDemonHallRecordPanel } from './FairyDemonHallRecordPanel'
import { HallDrawView } from './HallDrawView'
import { fairyHall } from './halls'

/** under which everybody hears of its prizes, and the sentence that tells them */
const RECORDS = { actId: 1, recordId: 900664 } as const

/** What others win rolls in. */
export class FairyDemonHallView extends HallDrawView {
  protected override readonly hall = fairyHall
  protected override readonly scene = 'picture@shrine/bg/hall'
  protected override readonly skipKey = StorageKey.FairyDemonHallJump

  override initShow(): void {
    super.initShow()
    this.get('recordPanel', FairyDemonHallRecordPanel)?.setData(RECORDS)
  }
}
