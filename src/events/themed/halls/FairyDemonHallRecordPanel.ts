import { register } from '../../../engine'
import { SpringRecordPanel } from '../../draws/records/SpringRecordPanel'

/** Shows the records of a hall. No request is needed, since the server sends them by itself. */
export class FairyDemonHallRecordPanel extends SpringRecordPanel {
  protected override begin(): void {
    this.scheduleOnce(() => this.startTicker())
  }
}

register('FairyDemonHallRecordPanel', FairyDemonHallRecordPanel)
register('DemonMonkeyRecordPanel', FairyDemonHallRecordPanel)
