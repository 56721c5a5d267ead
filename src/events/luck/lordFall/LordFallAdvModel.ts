import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export interface LordFallAdvConfig extends Omit<EventConfig, 'skip'> {
  /** code of the partner */
  readonly show_partner?: number
  /** event, or map of events, that the button opens */
  readonly skip?: number
}

/** Announces an event that brings a partner. */
export class LordFallAdvModel extends YunActModel {}
