import { StorageKey } from '../../../app/StorageKey'
import { storage } from '../../../framework'
import { XToggle } from '../../../ui'
import { FairyDemonHallRecordPanel } from './FairyDemonHallRecordPanel'
import { HallDrawView } from './HallDrawView'
import { fairyHall } from './halls'

const [ON, OFF] = ['1', '0'] as const
/** under which everybody hears of its prizes, and the sentence that tells them */
const RECORDS = { actId: 1, recordId: 900664 } as const

/** What others win rolls in, and its opening can be skipped. */
export class FairyDemonHallView extends HallDrawView {
  protected override readonly hall = fairyHall
  protected override readonly scene = 'picture@shrine/bg/hall'

  protected override get isSkipped(): boolean {
    return storage.get(StorageKey.FairyDemonHallJump) === ON
  }

  override initShow(): void {
    super.initShow()
    this.get('recordPanel', FairyDemonHallRecordPanel)?.setData(RECORDS)
    this.get('checkBox', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(StorageKey.FairyDemonHallJump, isChecked ? ON : OFF),
    )
  }

  protected override updateView(): void {
    super.updateView()
    this.get('checkBox', XToggle, { isChecked: this.isSkipped })
  }
}
