/*
 * Edits companions directly in the slots, where the parent class sends requests and returns false.
 * Joining, removing and replacing therefore take effect at once, and their result tells whether
 * something changed.
 */
import type { CompanionType } from './companionKinds'
import { FormationNativeVO } from './FormationNativeVO'
import type { UnitKind } from './FormationSlots'

/** A line-up of the player's own units that is edited in the client and saved as a whole. */
export abstract class FormationLocalVO extends FormationNativeVO {
  protected leave(kind: UnitKind, position: number): boolean {
    const unit = this.ownSlots(kind).vacate(position)
    if (unit) {
      // Vacating frees only the position, so the object has to be emptied separately before it can
      // serve another unit.
      this.empty(kind, unit)
    }
    return unit !== null
  }

  protected override joinCompanion(kind: CompanionType, code: number, position: number): boolean {
    if (!this.canTake(kind, position, code) || !this.optionalCompanion(kind, code)) {
      return false
    }
    this.leave(kind, position)
    this.host(kind, position, code)
    return true
  }

  protected override removeCompanion(kind: CompanionType, position: number): boolean {
    return this.leave(kind, position)
  }

  protected override replaceCompanion(kind: CompanionType, code: number, position: number): boolean {
    // An empty position ends here with false, before anything joins.
    return this.removeCompanion(kind, position) && this.joinCompanion(kind, code, position)
  }
}
