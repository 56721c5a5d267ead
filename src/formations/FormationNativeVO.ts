/*
 * Keeps a line-up as codes at positions, with shells that stand for the player's own units. A
 * record replaces the whole content: update clears the slots, then fill passes each place to host,
 * which points a shell at the code. Lists of units and bonuses are read from the player's models
 * on demand. Joining, removing or replacing a companion only sends a request, and the slots change
 * when a later record arrives. Subclasses alter this by overriding host, empty and the companion
 * methods.
 */
import type { Draft, Message } from '../../proto'
import type { AttributesVO } from '../app/attributes/AttributesVO'
import { SystemType } from '../app/items/GameEnum'
import { FormConst } from '../app/items/teams/FormConst'
import { models } from '../app/registry'
import type { PreciousVO } from '../companions/PreciousVO'
import type { MagicArts } from '../guild/skills/GuildSkillModel'
import type { Shell } from '../items/shell'
import type { YokeSheet } from '../partners/CardEnum'
import { CardShellVO } from '../partners/CardShellVO'
import type { CardVO } from '../partners/CardVO'
import { RoleShellVO } from '../role/RoleShellVO'
import type { RoleVO } from '../role/RoleVO'
import { COMPANION_TYPES, COMPANIONS, type Companions, type CompanionType } from './companionKinds'
import { defaultRolePosition, type Slots, type UnitKind } from './FormationSlots'
import { FormationVO } from './FormationVO'
import type { SlotTable } from './SlotTable'

const { DevelopmentPartner: Partner, Beauty, Fairy, Matrix } = SystemType

export type NativeRecord = Draft<Message<'Res_Formation_Info'>>
type Places = readonly { readonly key?: number; readonly value?: number }[] | undefined

/** A line-up of the player's own units in their present state, saved by the server. */
export class FormationNativeVO extends FormationVO {
  /**
   * Field initialisers run after super() returns, so getRole has no leader to give while the base
   * constructor is still running.
   */
  private readonly hero = new RoleShellVO(this)

  constructor() {
    super()
    this.rolePosition = defaultRolePosition()
  }

  override getRole(): RoleVO {
    return this.hero
  }

  /** Gives the slots that count: all native line-ups share the companions of the main one. */
  override getExpansion<Kind extends UnitKind>(kind: Kind): Slots[Kind] {
    // Partners are always the line-up's own. A companion kind leads to the main line-up from any
    // other id, while the main one, whose id is PASS, answers for itself, which also ends the
    // lookup.
    const isShared = kind !== Partner && this.formationId !== FormConst.PASS
    const main = isShared ? (models.FormModel.getMain() as FormationNativeVO) : this
    return main.ownSlots(kind)
  }

  override update(record: NativeRecord | null): this {
    const { formation_id, role, formation_data, beauties_data, fairies_data, matrixs_data } = record ?? {}
    // fill only puts units and never removes any, so a position that is missing from the new
    // record would otherwise keep its old unit.
    this.clear()
    // A record without an id, or null, keeps the id already known, and a negative one becomes 0.
    // With 7 known, null leaves 7; with -1 known, it gives 0.
    this.formationId = formation_id || Math.max(this.formationId, 0)
    this.rolePosition = role || defaultRolePosition()
    this.fill(Partner, formation_data)
    this.fill(Beauty, beauties_data)
    this.fill(Fairy, fairies_data)
    this.fill(Matrix, matrixs_data)
    return this
  }

  protected fill(kind: UnitKind, places: Places): void {
    // The key is the position and the value is the unit's code, each 0 if absent. A missing list
    // adds nothing, so after clear that kind stays empty.
    for (const { key = 0, value = 0 } of places ?? []) {
      this.host(kind, key, value)
    }
  }

  /** Puts the unit with this code at the position. */
  protected host(kind: UnitKind, position: number, code: number): void {
    const slots = this.ownSlots(kind) as unknown as SlotTable<CardVO & Shell<CardVO>>
    // Found even after clear, since emptied shells stay at their positions. Pointing the old shell
    // at the new code keeps the object the same for whoever holds it; a new shell is made only
    // where none exists.
    const known = slots.objectAt(position)
    slots.put(position, known?.setHost(code) ?? (this.shellOf(kind, code) as CardVO & Shell<CardVO>), code)
  }

  protected shellOf(kind: UnitKind, code: number): object {
    return kind === Partner ? new CardShellVO(code, this) : COMPANIONS[kind].shell(code, this)
  }

  override clear(): void {
    for (const kind of [Partner, ...COMPANION_TYPES] as const) {
      this.emptyAll(kind)
    }
  }

  protected emptyAll(kind: UnitKind): void {
    const slots = this.ownSlots(kind)
    // Goes through the objects and not the members, so each shell is released. The codes are
    // forgotten afterwards, which makes the positions free.
    for (const [, unit] of slots.objects()) {
      this.empty(kind, unit)
    }
    slots.forgetCodes()
  }

  /** Empties the object of a unit that has left. The object is kept for the next one. */
  protected empty(_kind: UnitKind, unit: object): void {
    ;(unit as Shell<unknown>).setHost(0)
  }

  override toJSON(): Message<'Res_Formation_Info'> {
    // FormModel feeds this result into update of a trial line-up, so it has to keep the fields
    // that update reads.
    return this.listPlaces()
  }

  // all units of the player

  override getOptionalCards(race?: number, job?: number): CardVO[] {
    // Partners already placed are included, unlike in the line-ups of copies, which filter them
    // out of the reserve.
    return models.CardModel.getCardsByRaceAndJob(race, job)
  }

  override getOptionalCard(code: number): CardVO | null {
    return models.CardModel.getCard(code)
  }

  protected override optionalCompanions<Kind extends CompanionType>(kind: Kind): Companions[Kind][] {
    return COMPANIONS[kind].allOwn()
  }

  protected override optionalCompanion<Kind extends CompanionType>(kind: Kind, code: number): Companions[Kind] | null {
    return COMPANIONS[kind].own(code)
  }

  /**
   * This and the following getters ask the models at each call and store nothing, so a line-up
   * follows the player's progress without a new record.
   */
  override getYokes(sheet: YokeSheet): ReadonlyMap<number, number> {
    return models.CardModel.getYokes(sheet)
  }

  override getAllSkins(): ReadonlyMap<number, number> {
    return models.CardModel.getCardSkins()
  }

  override getBeautyFetterAttributes(debug = false): AttributesVO | null {
    return COMPANIONS[Beauty].fetters(debug)
  }

  override getFairiesFetterAttributes(debug = false): AttributesVO | null {
    return COMPANIONS[Fairy].fetters(debug)
  }

  /**
   * FormationCopyVO uses this present level only while it is unlocked, and otherwise the one saved
   * in its record.
   */
  override getHandbookLevel(): number {
    return models.CardModel.getAtlasLevel()
  }

  override getPreciousesAtlasLevel(): number {
    return models.PreciousModel.getTuJianData().level
  }

  override getOptionalPreciouses(): PreciousVO[] {
    return models.PreciousModel.getAllPreciouses()
  }

  override getMagicArts(job: number): MagicArts {
    return models.GuildSkillModel.getMagicArts(job)
  }

  override getDlc(): number {
    return models.ServerModel.getDlc()
  }

  // companions change on the server, whose message then updates the line-up

  protected override joinCompanion(kind: CompanionType, code: number, position: number): boolean {
    COMPANIONS[kind].requests.join(code, position, this.formationId)
    // False means that no slot has changed yet, not that the request failed. The same holds for
    // removing and replacing.
    return false
  }

  protected override removeCompanion(kind: CompanionType, position: number): boolean {
    COMPANIONS[kind].requests.exit(position, this.formationId)
    return false
  }

  protected override replaceCompanion(kind: CompanionType, code: number, position: number): boolean {
    COMPANIONS[kind].requests.replace(code, position, this.formationId)
    return false
  }

  /**
   * Unlike the three methods above, a swap is carried out here at once, so the result is that of
   * the local change and not a fixed false.
   */
  protected override switchCompanions(kind: CompanionType, position: number, other: number): boolean {
    // the local change comes first, since the server's answer sets the positions
    const isSwapped = super.switchCompanions(kind, position, other)
    COMPANIONS[kind].requests.swap(position, other, this.formationId)
    return isSwapped
  }
}
