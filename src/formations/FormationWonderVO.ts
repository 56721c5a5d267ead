import type { Message } from '../../proto'
import { SystemType } from '../app/items/GameEnum'
import { FormationLocalVO } from './FormationLocalVO'
import type { NativeRecord } from './FormationNativeVO'
import type { Slots, UnitKind } from './FormationSlots'
import { settle } from './settle'

const { DevelopmentPartner: Partner } = SystemType

/** A line-up with companions of its own. */
export class FormationWonderVO extends FormationLocalVO {
  override getExpansion<Kind extends UnitKind>(kind: Kind): Slots[Kind] {
    return this.ownSlots(kind)
  }

  /** Starts anew with the units of the template, or empty without one. */
  setNew(template?: NativeRecord | null): this {
    this.clear()
    return settle(this, template)
  }

  joinMember(code: number, position: number): boolean {
    const isFree = this.isFree(position) && !this.ownSlots(Partner).has(code)
    if (!isFree || !this.getOptionalCard(code)) {
      return false
    }
    this.host(Partner, position, code)
    return true
  }

  /** Removes a member, unless it is the last one. */
  removeMember(position: number): boolean {
    return this.ownSlots(Partner).size > 1 && this.leave(Partner, position)
  }

  /** Gives the body of the request that saves the line-up. */
  getBrief(): Message<'Req_Formation_Wonder'> {
    return this.toJSON()
  }
}
