/*
 * Keeps which treasure and which plaids a member wears, apart from the units that show them. The
 * setters change only these tables; a unit shows the change after `dress`. The reverse lists, from
 * gear to wearer, are built anew at each call, so there is no second index to keep in step.
 */
import type { PlaidVO } from '../equipment/PlaidVO'
import type { CardVibeVO } from '../partners/CardVibeVO'
import type { TreasuredVO } from '../treasures/TreasuredVO'

/** Gear that members wear in a single line-up: code of the member -> gear. */
export class LentGear {
  private readonly treasures = new Map<number, TreasuredVO>()
  private readonly plaids = new Map<number, Map<number, PlaidVO>>()

  treasureOf(member: number): TreasuredVO | null {
    return this.treasures.get(member) ?? null
  }

  /** treasure -> member */
  wearersOfTreasures(): Map<number, number> {
    // If two members held the same id, the later entry would win, so callers take a treasure from
    // its wearer before they give it away.
    return new Map([...this.treasures].map(([member, treasure]) => [treasure.getMeta('equipment_id') ?? 0, member]))
  }

  setTreasure(member: number, treasure: TreasuredVO | null): void {
    if (treasure) {
      this.treasures.set(member, treasure)
    } else {
      this.treasures.delete(member)
    }
  }

  /** plaid -> member and slot */
  wearersOfPlaids(): Map<number, readonly [member: number, slot: number]> {
    return new Map(
      [...this.plaids].flatMap(([member, worn]) =>
        [...worn].map(([slot, plaid]) => [plaid.getMeta('plaid_id') ?? 0, [member, slot] as const] as const),
      ),
    )
  }

  setPlaid(member: number, slot: number, plaid: PlaidVO | null): void {
    const worn = this.plaids.get(member) ?? new Map<number, PlaidVO>()
    this.plaids.set(member, worn)
    if (plaid) {
      worn.set(slot, plaid)
    } else {
      worn.delete(slot)
    }
  }

  forget(member: number): void {
    this.treasures.delete(member)
    this.plaids.delete(member)
  }

  /** Puts the member's gear on the unit. */
  dress(unit: CardVibeVO, member: number): void {
    // Passes null or an empty list when nothing is lent, so gear from an earlier member of a
    // reused unit comes off.
    unit.updateTreasure(this.treasureOf(member)).updatePlaids([...(this.plaids.get(member)?.values() ?? [])])
  }

  takeFrom(other: LentGear): void {
    this.treasures.clear()
    this.plaids.clear()
    for (const [member, treasure] of other.treasures) {
      this.treasures.set(member, treasure)
    }
    for (const [member, worn] of other.plaids) {
      // The inner map is copied too; otherwise a plaid changed in one line-up would change in the
      // other. The plaid objects are shared.
      this.plaids.set(member, new Map(worn))
    }
  }
}
