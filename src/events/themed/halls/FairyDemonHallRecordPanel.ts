import { register } from '../../../engine'
import { SpringRecordPanel } from '../../draws/records/SpringRecordPanel'

/** The server tells a hall's wins by itself: what is known stands there at once. */
export class FairyDemonHallRecordPanel extends SpringRecordPanel {
  protected override begin(): void {
    this.scheduleOnce(() => this.startTicker())
  }
}

register('FairyDemonHallRecordPanel', FairyDemonHallRecordPanel)
register('DemonMonkeyRecordPanel', FairyDemonHallRecordPanel)
