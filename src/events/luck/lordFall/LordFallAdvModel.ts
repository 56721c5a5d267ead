import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export interface LordFallAdvConfig extends Omit<EventConfig, 'skip'> {
  /** partner */
  readonly show_partner?: number
  /** an event, or a map of events */
  readonly skip?: number
}

/** Tells of an event that brings a partner. */
export class LordFallAdvModel extends YunActModel {}
