/*
 * Lets one line-up work either on the player's living units or on copies from a server record,
 * with isUnlock choosing the source for nearly every getter. begin starts the unlocked state, and
 * update fills the copies and locks the line-up. Companions that leave a locked line-up wait in
 * spares, while an unlocked one uses views from kept. toJSON writes the state back in the form of
 * a record, which getTemp uses to build a trial copy.
 */
import type { Draft, Message } from '../../proto'
import type { AttributesVO } from '../app/attributes/AttributesVO'
import { SystemType } from '../app/items/GameEnum'
import { GameUtils } from '../app/items/GameUtils'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import type { MagicArts } from '../guild/skills/GuildSkillModel'
import type { YokeSheet } from '../partners/CardEnum'
import { CardVO } from '../partners/CardVO'
import { RoleShellVO } from '../role/RoleShellVO'
import { RoleVO } from '../role/RoleVO'
import { COMPANION_TYPES, COMPANIONS, type Companions, type CompanionType } from './companionKinds'
import type { NativeRecord } from './FormationNativeVO'
import { defaultRolePosition } from './FormationSlots'
import { FormationVO } from './FormationVO'
import type { SlotTable } from './SlotTable'
import { settle } from './settle'

const { DevelopmentPartner: Partner, Beauty, Fairy, Matrix } = SystemType

export type GroupRecord = Draft<Message<'Res_Formation_Group'>>
type Pairs = Message<'Int_Int'>[]
type ByCode<Unit> = Map<number, Unit>
type Spares = { readonly [Kind in CompanionType]: ByCode<Companions[Kind]> }

/** names in the records */
const FIELDS = {
  [Beauty]: { placed: 'beauties_data', unit: 'couple', others: 'beauties_others', fetters: 'beauties_fetters' },
  [Fairy]: { placed: 'fairies_data', unit: 'fairy', others: 'fairies_others', fetters: 'fairies_fetters' },
  [Matrix]: { placed: 'matrixs_data', unit: 'matrix', others: 'matrixs_others', fetters: null },
} as const

/**
 * Makes new Maps at each call, so spares and kept, and different line-ups, never share one.
 */
const noSpares = (): Spares => ({ [Beauty]: new Map(), [Fairy]: new Map(), [Matrix]: new Map() })
/**
 * A missing list gives an empty Map and a missing key or value counts as 0. If a key occurs twice,
 * the last pair wins.
 */
export const mapOf = (pairs: Draft<Pairs> = []): Map<number, number> =>
  new Map(pairs.map(({ key = 0, value = 0 }) => [key, value]))
const pairsOf = (levels: ReadonlyMap<number, number>): Pairs => [...levels].map(([key, value]) => ({ key, value }))

/**
 * A line-up of copies of the player's units. A new one is unlocked and shows the living units while the player builds it. One
 * that the server has stored is locked and contains only copies.
 */
export abstract class FormationSnapshotVO extends FormationVO {
  /**
   * Decides between the shell with the player's models and the hero with the recorded fields.
   * Steps that depend on the source must run after it is set.
   */
  protected isUnlock = true
  private readonly shell = new RoleShellVO(this)
  private readonly hero = new RoleVO({}, this)
  /** copied companions outside the line-up */
  private readonly spares = noSpares()
  /** views of the player's companions, kept for their next use */
  private readonly kept = noSpares()
  /**
   * Taken from the last record and read by getYokes only while the line-up is locked.
   */
  private fetters: { readonly [sheet in YokeSheet]: ReadonlyMap<number, number> } = {
    Fetter: new Map(),
    PartnerSkinFetter: new Map(),
  }
  /**
   * Has no entry for a kind until a record was read, so readers fall back to an empty Map.
   */
  private companionFetters: { [kind: number]: ReadonlyMap<number, number> } = {}
  private dresses: ReadonlyMap<number, number> = new Map()
  private readonly arts = new Map<number, MagicArts>()
  private dlc = 0

  /** Puts one of the player's partners, or a copy, at a free position. */
  abstract joinMember(code: number, position: number): boolean

  get isLock(): boolean {
    return !this.isUnlock
  }

  override getRole(): RoleVO {
    return this.isUnlock ? this.shell : this.hero
  }

  // records

  /** Updates the line-up from a record, and locks it. */
  override update(record: GroupRecord | null): this {
    // A null record is treated as an empty one: the result is a locked line-up without units.
    const given = record ?? {}
    // Has to run while isUnlock still has its old value, since clear does nothing on a locked
    // line-up. It removes the living units before the steps below write record data into the
    // objects they find in the slots.
    this.clear()
    this.isUnlock = false
    // A missing or zero id keeps the earlier one, and the initial -1 becomes 0. With 7 stored, a
    // record without an id leaves 7.
    this.formationId = given.formation_id || Math.max(this.formationId, 0)
    this.rolePosition = given.role?.pos ?? 0
    this.hero.update((given.role?.lead ?? {}) as object)
    this.fetters = { Fetter: mapOf(given.partner_fetter), PartnerSkinFetter: mapOf(given.partner_skin_fetter) }
    this.dresses = mapOf(given.partner_dresses)
    this.dlc = given.dlc ?? 0
    this.takeArts(given.arts)
    this.takePartners(given.formation_data)
    for (const kind of COMPANION_TYPES) {
      this.takeCompanions(kind, given)
    }
    return this
  }

  private takeArts({ low = [], high = [] }: Draft<Message<'Formation_Arts'>> = {}): void {
    this.arts.clear()
    for (const { key = 0, value } of low) {
      // The low list creates the entries and the high list completes them below, so this loop must
      // come first. A job that occurs only in the high list gets an empty low part.
      this.arts.set(key, { low: (value ?? []) as Pairs, high: [] })
    }
    for (const { key = 0, value } of high) {
      this.arts.set(key, { low: this.arts.get(key)?.low ?? [], high: (value ?? []) as Pairs })
    }
  }

  private takePartners(places: GroupRecord['formation_data'] = []): void {
    const slots = this.ownSlots(Partner)
    for (const [, unit] of slots.objects()) {
      // Empties the old copies but leaves the objects in place, so that the loop below can fill
      // them again instead of making new ones.
      unit.update({})
    }
    slots.forgetCodes()
    // A partner whose code has no row in the Partner sheet is skipped and its position stays
    // empty. A missing partner is looked up as code 0.
    for (const { index = 0, partner } of places) {
      if (
        zq.cfg
          .get('Partner')
          .get('Partner')
          .has(partner?.code ?? 0)
      ) {
        const record = partner as Message<'Partner'>
        // Reuses the object at this position if there is one, otherwise creates a copy that
        // belongs to this line-up. The put is needed in both cases, because the codes were
        // forgotten above.
        slots.put(index, slots.objectAt(index)?.update(record) ?? new CardVO(record, this))
      }
    }
  }

  private takeCompanions<Kind extends CompanionType>(kind: Kind, record: GroupRecord): void {
    const { row, copy } = COMPANIONS[kind]
    const { placed, unit: field, others, fetters } = FIELDS[kind]
    const slots = this.slotsOf(kind)
    const spares = this.spares[kind] as ByCode<Companions[Kind]>
    for (const [, unit] of slots.objects()) {
      // Follows the same order as takePartners: empty the old copies, forget the codes, then fill
      // the objects again.
      unit.update({})
    }
    slots.forgetCodes()
    const places = (record[placed] ?? []) as readonly { pos?: number; [field: string]: unknown }[]
    // The unit's field has a different name for each kind, such as couple or fairy, and FIELDS
    // supplies it. Entries without a unit, or with a code that has no row, are skipped.
    for (const { pos = 0, [field]: own } of places) {
      const data = own as { code: number } | undefined
      if (data && row(data.code)) {
        slots.put(pos, (slots.objectAt(pos)?.update(data) as Companions[Kind] | undefined) ?? copy(data, this))
      }
    }
    // A record without this list leaves the earlier spares alone, while an empty list clears them.
    if (record[others]) {
      spares.clear()
      for (const one of record[others] as readonly { code: number }[]) {
        spares.set(one.code, copy(one, this))
      }
    }
    // Matrix has no such field in the records and gets an empty Map.
    this.companionFetters[kind] = mapOf(fetters ? record[fetters] : [])
  }

  private slotsOf<Kind extends CompanionType>(kind: Kind): SlotTable<Companions[Kind]> {
    return this.ownSlots(kind) as unknown as SlotTable<Companions[Kind]>
  }

  /** Gives the fields of the record that all such line-ups share. */
  override toJSON(): Message<'Res_Formation_Group'> {
    // Writes position and unit under the field names that takeCompanions reads, so both sides must
    // change together.
    const unitsOf = (kind: CompanionType) =>
      [...this.slotsOf(kind).members()].map(([pos, unit]) => ({ pos, [FIELDS[kind].unit]: unit.toJSON() }))
    const othersOf = (kind: CompanionType) => [...this.spares[kind].values()].map((unit) => unit.toJSON())
    // The partners' fetters and dresses aren't included; getTemp hands them over separately. The
    // cast at the end hides missing fields from the type checker, so a new field has to be added
    // here and in update by hand.
    return {
      formation_id: this.formationId,
      role: { pos: this.rolePosition, lead: this.getRole().toJSON() },
      formation_data: [...this.getMembers()].map(([index, unit]) => ({ index, partner: unit.toJSON() })),
      beauties_data: unitsOf(Beauty),
      beauties_others: othersOf(Beauty),
      beauties_fetters: pairsOf(this.companionFetters[Beauty] ?? new Map()),
      fairies_data: unitsOf(Fairy),
      fairies_others: othersOf(Fairy),
      fairies_fetters: pairsOf(this.companionFetters[Fairy] ?? new Map()),
      matrixs_data: unitsOf(Matrix),
      matrixs_others: othersOf(Matrix),
      arts: {
        low: [...this.arts].map(([key, { low }]) => ({ key, value: low })),
        high: [...this.arts].map(([key, { high }]) => ({ key, value: high })),
      },
      dlc: this.getDlc(),
    } as unknown as Message<'Res_Formation_Group'>
  }

  /** Empties the line-up if it is unlocked. */
  override clear(): void {
    if (this.isUnlock) {
      // Afterwards the line-up counts as locked, so a second call changes nothing.
      this.isUnlock = false
      this.forgetUnits()
    }
  }

  /** Starts a new line-up of the player's own units, with the positions of the template. */
  protected begin(template?: NativeRecord | null): this {
    this.rolePosition = defaultRolePosition()
    // Set before settle receives the line-up, because getRole, getOptionalCard and joinCompanion
    // use the flag to choose between living units and copies.
    this.isUnlock = true
    return settle(this, template)
  }

  /** Gives a trial copy, with the data that records don't contain. */
  override getTemp(): this {
    const temp = super.getTemp()
    // update replaces these two objects and doesn't change them in place, so the trial copy can
    // hold the same ones.
    temp.fetters = this.fetters
    temp.dresses = this.dresses
    temp.companionFetters = this.companionFetters
    temp.getRole().update(this.getRole())
    for (const [position, unit] of this.getMembers()) {
      // Passes the unit itself, not its record, to its counterpart in the trial copy. A member
      // that the copy left out is skipped.
      temp.getMember(position)?.update(unit)
    }
    return temp
  }

  toNative(): ReturnType<typeof GameUtils.getFormationInNativeType> {
    return GameUtils.getFormationInNativeType(this)
  }

  /** Tells whether all units of the copy have fallen. With `membersOnly` only those in the line-up count, without the hero. */
  checkIsDoom(membersOnly = false): boolean {
    // Written as a negation so that a rate that isn't a number counts as fallen too.
    const hasFallen = (unit: { getHpRate(): number }) => !(unit.getHpRate() > 0)
    const units = membersOnly ? this.getMembers(true) : [this.getRole(), ...this.getOptionalCards()]
    // An unlocked line-up is never doomed. A locked one without members is, when only members
    // count, because every gives true for an empty list.
    return this.isLock && units.every(hasFallen)
  }

  override checkCanSimplyExitOne(position: number, deep = false): boolean {
    return this.isLock || super.checkCanSimplyExitOne(position, deep)
  }

  override getOptionalCard(code: number): CardVO | null {
    // A locked line-up finds only partners in its slots, an unlocked one asks for any of the
    // player's.
    return this.isUnlock ? models.CardModel.getCard(code) : this.getMemberByCode(code)
  }

  // companions

  protected override optionalCompanions<Kind extends CompanionType>(kind: Kind): Companions[Kind][] {
    const placed = this.slotsOf(kind)
    const kept = this.kept[kind] as ByCode<Companions[Kind]>
    const others = this.isUnlock
      ? COMPANIONS[kind].allOwn().map((unit) => kept.get(unit.code) ?? unit)
      : [...(this.spares[kind] as ByCode<Companions[Kind]>).values()]
    // Placed companions come first and are filtered out of the rest, so none is listed twice. For
    // an unlocked line-up a view from kept stands in for the player's companion with the same
    // code.
    return [...placed.members().map(([, unit]) => unit), ...others.filter(({ code }) => !placed.has(code))]
  }

  protected override optionalCompanion<Kind extends CompanionType>(kind: Kind, code: number): Companions[Kind] | null {
    const placed = this.slotsOf(kind)
    return this.isUnlock
      ? COMPANIONS[kind].own(code)
      : (placed.unitAt(placed.positionOf(code)) ?? this.spareOf(kind, code))
  }

  private spareOf<Kind extends CompanionType>(kind: Kind, code: number): Companions[Kind] | null {
    return (this.spares[kind] as ByCode<Companions[Kind]>).get(code) ?? null
  }

  /** Gives a view of the player's companion for this line-up, always the same object. */
  private keptShell<Kind extends CompanionType>(kind: Kind, code: number): Companions[Kind] | null {
    const kept = this.kept[kind] as ByCode<Companions[Kind]>
    // A view is created only for a companion that the player owns. Once it exists, it is returned
    // without another check.
    if (!kept.has(code) && COMPANIONS[kind].own(code)) {
      kept.set(code, COMPANIONS[kind].shell(code, this))
    }
    return kept.get(code) ?? null
  }

  protected override joinCompanion(kind: CompanionType, code: number, position: number): boolean {
    // Both the unit and the slot are checked before anything changes, so a refused join leaves the
    // line-up as it was.
    const unit = this.isUnlock ? this.keptShell(kind, code) : this.spareOf(kind, code)
    if (!unit || !this.canTake(kind, position, code)) {
      return false
    }
    // Has to precede put: on a locked line-up this moves the former companion to the spares, where
    // it can be chosen again. Without it that copy would be lost.
    this.removeCompanion(kind, position)
    // Keeps a copy from being both placed and spare. Views stay in kept, so the same object comes
    // back at the next join.
    this.spares[kind].delete(code)
    this.slotsOf(kind).put(position, unit)
    return true
  }

  protected override removeCompanion(kind: CompanionType, position: number): boolean {
    const unit = this.slotsOf(kind).take(position)
    // On an unlocked line-up nothing has to be stored, since the view is still in kept.
    if (unit && this.isLock) {
      ;(this.spares[kind] as ByCode<typeof unit>).set(unit.code, unit)
    }
    return unit !== null
  }

  // attributes for the units

  override getYokes(sheet: YokeSheet): ReadonlyMap<number, number> {
    return this.isUnlock ? models.CardModel.getYokes(sheet) : this.fetters[sheet]
  }

  override getAllSkins(): ReadonlyMap<number, number> {
    return this.isUnlock ? models.CardModel.getCardSkins() : this.dresses
  }

  override getBeautyFetterAttributes(debug = false): AttributesVO | null {
    return this.fettersOf(Beauty, debug)
  }

  override getFairiesFetterAttributes(debug = false): AttributesVO | null {
    return this.fettersOf(Fairy, debug)
  }

  private fettersOf(kind: CompanionType, debug: boolean): AttributesVO | null {
    // Undefined is passed only for an unlocked line-up. A locked one passes its recorded levels,
    // or an empty Map if it has none.
    return COMPANIONS[kind].fetters(debug, this.isUnlock ? undefined : (this.companionFetters[kind] ?? new Map()))
  }

  override getHandbookLevel(): number {
    return models.CardModel.getAtlasLevel()
  }

  override getMagicArts(job: number): MagicArts {
    // A job without recorded arts gives two empty lists, so callers needn't test for null.
    return this.isUnlock ? models.GuildSkillModel.getMagicArts(job) : (this.arts.get(job) ?? { low: [], high: [] })
  }

  override getDlc(): number {
    return this.isUnlock ? models.ServerModel.getDlc() : this.dlc
  }
}
