/*
 * Holds a line-up for one race in which each partner stands as a pair: his own code and that of
 * the partner whose growth he uses. Records, joining and a change of lender end in `setPair`,
 * which updates the object at the position, dresses it from `gear`, and notes the position and the
 * lender. The gear setters write to `gear` first and then dress the member again, so the objects
 * follow that table. `toJSON` turns the members back into the pairs that `update` reads.
 */
import type { Draft, Message } from '../../proto'
import { SystemType } from '../app/items/GameEnum'
import { models } from '../app/registry'
import type { PlaidVO } from '../equipment/PlaidVO'
import { CardEnum } from '../partners/CardEnum'
import { CardVibeVO } from '../partners/CardVibeVO'
import type { CardVO } from '../partners/CardVO'
import type { TreasuredVO } from '../treasures/TreasuredVO'
import { FormationLocalVO } from './FormationLocalVO'
import { defaultRolePosition, type UnitKind } from './FormationSlots'
import { LentGear } from './LentGear'

const { DevelopmentPartner: Partner, Beauty, Fairy } = SystemType

export type VibesRecord = Draft<Message<'Res_Partner_Resonance_Info'>>
type Member = CardVO | number

const codeOf = (member: Member): number => (typeof member === 'number' ? member : member.code)

/** The line-up of one race. Its members use the growth of other partners, and have gear of their own in this line-up. */
export class FormationVibesVO extends FormationLocalVO {
  /** partner who lends his growth -> member who uses it */
  private readonly vibes = new Map<number, number>()
  /**
   * Keyed by member code, not by position. So `update` can strip and refill the positions, and
   * `setPair` still finds what a member wore before.
   */
  private readonly gear = new LentGear()

  get race(): number {
    // The last digit of the code is the race: a code of 203 gives 3.
    return this.code % 10
  }

  setDefault(): this {
    this.rolePosition = defaultRolePosition()
    return this
  }

  /** Updates the line-up. Matrices and lent gear stay, since the records don't contain them. */
  override update(record: VibesRecord | null): this {
    // A null record counts as one without units, so it empties the line-up.
    const { formation_id, role, formation_data, resonance = [], beauties_data, fairies_data } = record ?? {}
    // An id of 0 or none in the record keeps the present id, and a negative present id becomes 0:
    // 12 stays 12, -1 turns into 0.
    this.formationId = formation_id || Math.max(this.formationId, 0)
    this.rolePosition = role || defaultRolePosition()
    for (const kind of [Partner, Beauty, Fairy] as const) {
      this.emptyAll(kind)
    }
    this.vibes.clear()
    // Here the key is the member and the value his lender, the reverse of `vibes`. With position 2
    // -> 105 in `formation_data` and 105 -> 301 here, the loop calls `setPair(2, 105, 301)`, which
    // stores 301 -> 105 in `vibes`.
    const vibeOf = new Map(resonance.map(({ key = 0, value = 0 }) => [key, value]))
    for (const { key: position = 0, value: code = 0 } of formation_data ?? []) {
      this.setPair(position, code, vibeOf.get(code) ?? 0)
    }
    this.fill(Beauty, beauties_data)
    this.fill(Fairy, fairies_data)
    return this
  }

  override getTemp(): this {
    const temp = super.getTemp()
    // The copy gets its own gear table, so trying out gear on it leaves this line-up as it is. Its
    // members must then be dressed again, because filling the table doesn't touch the units.
    temp.gear.takeFrom(this.gear)
    for (const member of temp.getMembers(true)) {
      temp.gear.dress(member as CardVibeVO, member.code)
    }
    return temp
  }

  /**
   * Strips the partner's object but leaves `gear` alone, so the same member can be dressed again
   * later.
   */
  protected override empty(kind: UnitKind, unit: object): void {
    if (kind === Partner) {
      ;(unit as CardVibeVO).updateVibes(0, 0).updateTreasure().updatePlaids([])
    } else {
      super.empty(kind, unit)
    }
  }

  /**
   * Works on the object already at the position, even an emptied one, and makes a new one only
   * where there is none. This keeps views that hold the object up to date.
   */
  private setPair(position: number, code: number, vibe: number): void {
    const members = this.ownSlots(Partner)
    const known = members.objectAt(position) as CardVibeVO | null
    const unit = known?.updateVibes(code, vibe) ?? new CardVibeVO([code, vibe], this)
    this.gear.dress(unit, code)
    members.put(position, unit, code)
    this.vibes.set(vibe, code)
  }

  override toJSON(): Message<'Res_Partner_Resonance_Info'> {
    const resonance = this.getMembers(true).map((member) => ({
      key: member.code,
      value: (member as CardVibeVO).getVibe(1)?.code ?? 0,
    }))
    return { ...super.toJSON(), resonance }
  }

  // partners

  /** Tells whether the partner belongs to the race, or to the race that can join all line-ups. */
  private fits({ cfg }: CardVO): boolean {
    return cfg?.camp === this.race || cfg?.camp === CardEnum.RACE.Creation
  }

  override getOptionalCards(race?: number, job?: number): CardVO[] {
    // The race filter applies to members only. Cards already in the line-up are replaced by their
    // objects here, which carry the lent growth and gear.
    const own = super.getOptionalCards(race, job).filter((card) => this.fits(card))
    return own.map((card) => this.getMemberByCode(card.code) ?? card)
  }

  /** Lists the partners whose growth isn't lent yet. */
  getVibableCards(race?: number, job?: number): CardVO[] {
    // Calls the inherited list, not the override above, so lenders of other races stay in it.
    return super.getOptionalCards(race, job).filter(({ code }) => !this.vibes.has(code))
  }

  joinMember(code: number, position: number, vibe: number): boolean {
    const card = this.getOptionalCard(code)
    // The position must be free, the partner not yet in the line-up, and the lender not lent to
    // someone else. Nothing is changed before all checks have passed.
    const isFree = this.isFree(position) && !this.ownSlots(Partner).has(code) && !this.vibes.has(vibe)
    if (!isFree || !card || !this.fits(card) || !this.getOptionalCard(vibe)) {
      return false
    }
    this.setPair(position, code, vibe)
    return true
  }

  /** Removes a member, unless it is the last one. */
  removeMember(position: number): boolean {
    // The code must be read before `leave`, since afterwards the position has no member to ask.
    const code = this.getMember(position)?.code ?? 0
    if (this.ownSlots(Partner).size < 2 || !this.leave(Partner, position)) {
      return false
    }
    this.forgetVibeOf(code)
    this.gear.forget(code)
    return true
  }

  /**
   * `vibes` is keyed by the lender, so the member has to be searched for among the values.
   */
  private forgetVibeOf(member: number): void {
    for (const [vibe, borrower] of this.vibes) {
      if (borrower === member) {
        this.vibes.delete(vibe)
      }
    }
  }

  setMemberVibe(position: number, vibe: number): boolean {
    const member = this.getMember(position)
    if (!member || !this.getOptionalCard(vibe)) {
      return false
    }
    // Must come before `setPair`: it deletes every entry of this member, so afterwards it would
    // delete the new one too. Without it the former lender would still count as lent.
    this.forgetVibeOf(member.code)
    this.setPair(position, member.code, vibe)
    return true
  }

  // gear in this line-up only

  /** Gives a member an artifact or relic for this line-up. Without one the present one is taken off. */
  setPartnerWearTreasure(member: Member, treasure?: TreasuredVO | number | null): boolean {
    const code = codeOf(member)
    const given = typeof treasure === 'number' ? models.BagModel.getTreasure(treasure) : (treasure ?? null)
    // No treasure gives id 0, as does a member who wears none, so taking off nothing ends in false
    // below.
    const id = given?.getMeta('equipment_id') ?? 0
    const wornId = this.gear.treasureOf(code)?.getMeta('equipment_id') ?? 0
    const isMissing = typeof treasure === 'number' && treasure > 0 && !given
    if (id === wornId || isMissing || !this.getOptionalCard(code)) {
      return false
    }
    // A treasure has one wearer at a time. If 5 wears treasure 70 and 8 gets it, 5 is stripped and
    // dressed again first, then 8 puts it on.
    const wearer = this.gear.wearersOfTreasures().get(id)
    if (wearer !== undefined) {
      this.lendTreasure(wearer, null)
    }
    this.lendTreasure(code, given)
    return true
  }

  private lendTreasure(code: number, treasure: TreasuredVO | null): void {
    this.gear.setTreasure(code, treasure)
    this.redress(code)
  }

  /**
   * A partner outside the line-up has no object to dress. His gear waits in the table until
   * `setPair` places him.
   */
  private redress(code: number): void {
    const unit = this.getMemberByCode(code)
    if (unit) {
      this.gear.dress(unit as CardVibeVO, code)
    }
  }

  getWearedTreasures(): ReadonlyMap<number, number> {
    return this.gear.wearersOfTreasures()
  }

  getTreasureOwner(treasure: TreasuredVO | number): CardVO | null {
    const id = typeof treasure === 'number' ? treasure : (treasure.getMeta('equipment_id') ?? 0)
    return this.memberOrCard(this.getWearedTreasures().get(id))
  }

  /**
   * Prefers the object in this line-up, with its lent growth and gear, to the partner's ordinary
   * card.
   */
  private memberOrCard(code = 0): CardVO | null {
    return this.getMemberByCode(code) ?? this.getOptionalCard(code)
  }

  /** Gives a member a plaid for this line-up. `plaid` can be a slot, which stands for the plaid in it. @public */
  setPartnerWearPlaid(member: Member, plaid: PlaidVO | number): boolean {
    const code = codeOf(member)
    const given = typeof plaid === 'number' ? this.getMemberByCode(code)?.getPlaid(plaid) : plaid
    const slot = given?.slot ?? Number(plaid)
    const id = given?.getMeta('plaid_id') ?? 0
    // The present wearer and his slot: if member 5 wears plaid 31 in slot 2, this is [5, 2].
    // Giving it to member 8 clears slot 2 of 5 before it fills slot 2 of 8.
    const [wearer, place] = this.getWearedPlaids().get(id) ?? []
    const isMissing = typeof plaid === 'number' && plaid > 0 && !given
    if ((wearer === code && place === slot) || isMissing || !this.getOptionalCard(code)) {
      return false
    }
    if (wearer !== undefined && place !== undefined) {
      this.lendPlaid(wearer, place, null)
    }
    this.lendPlaid(code, slot, id && given ? given : null)
    return true
  }

  private lendPlaid(code: number, slot: number, plaid: PlaidVO | null): void {
    this.gear.setPlaid(code, slot, plaid)
    this.redress(code)
  }

  getWearedPlaids(): ReadonlyMap<number, readonly [member: number, slot: number]> {
    return this.gear.wearersOfPlaids()
  }

  /** @public */
  getPlaidOwner(plaid: PlaidVO | number): CardVO | null {
    const id = typeof plaid === 'number' ? plaid : (plaid.getMeta('plaid_id') ?? 0)
    return this.memberOrCard(this.getWearedPlaids().get(id)?.[0])
  }
}
