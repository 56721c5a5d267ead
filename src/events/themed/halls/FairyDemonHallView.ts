import { StorageKey } from '../../../app/StorageKey'
import { FairyDemonHallRecordPanel } from './FairyDemonHallRecordPanel'
import { HallDrawView } from './HallDrawView'
import { fairyHall } from './halls'

/** key of the hall's records, and row with their text */
const RECORDS = { actId: 1, recordId: 900664 } as const

/** Shows the draws of the hall, with the records of other players. */
export class FairyDemonHallView extends HallDrawView {
  protected override readonly hall = fairyHall
  protected override readonly scene = 'picture@shrine/bg/hall'
  protected override readonly skipKey = StorageKey.FairyDemonHallJump

  override initShow(): void {
    super.initShow()
    this.get('recordPanel', FairyDemonHallRecordPanel)?.setData(RECORDS)
  }
}
