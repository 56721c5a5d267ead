/*
 * Keeps the positions of a line-up: one number for the hero and one slot table for each kind of
 * unit. Lookups go from a code to a position and then to the unit, and nearly all of them read
 * through getExpansion, so a subclass that redirects that method redirects them together. Changes
 * that belong to this line-up alone use ownSlots instead. Companion slots also depend on the hero,
 * whose break level decides which of them are open. Subclasses supply the hero and fill the
 * tables, while the shared checks for free and open positions are here.
 */
import type { Message } from '../../proto'
import { BaseVO } from '../app/BaseVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import { SystemType } from '../app/items/GameEnum'
import { fromTo } from '../app/utils/ranges'
import { zq } from '../app/zq'
import type { BeautyVO } from '../companions/BeautyVO'
import type { FairyVO } from '../companions/FairyVO'
import type { MatrixVO } from '../companions/MatrixVO'
import { isPassiveKind, isPassiveSlot } from '../companions/rules'
import type { CardVO } from '../partners/CardVO'
import type { RoleVO } from '../role/RoleVO'
import { COMPANION_TYPES, COMPANIONS, type Companions, type CompanionType } from './companionKinds'
import { SlotTable } from './SlotTable'
import type { AureoleRow } from './tables'
import './tables'

const { DevelopmentPartner: Partner, Beauty, Fairy, Matrix } = SystemType
/**
 * Filter value for "no restriction", so a race or job of 0 can't be searched for.
 */
const ANY = 0
const ROLE_POSITION = 2

export interface Units extends Companions {
  [Partner]: CardVO
}
export type UnitKind = keyof Units
/**
 * Ties each kind to a table of its own unit type, so that ownSlots(Partner) is known to contain
 * CardVO without a cast.
 */
export type Slots = { readonly [Kind in UnitKind]: SlotTable<Units[Kind]> }

/**
 * Falls back to 2 if the sheet or its row is missing. A configured 0 would be kept, because ??
 * replaces only null and undefined.
 */
export const defaultRolePosition = (): number => zq.cfg.get('Fight')?.get('FightPosConfig')?.role_pos ?? ROLE_POSITION

/** Gives the first and the last position for partners. */
export const partnerLimits = () => zq.cfg.get('Partner').get('Config').embattle_limit

/** The units of a line-up: the hero, and partners and companions by position. */
export abstract class FormationSlots extends BaseVO {
  /** formation id; -1 before the first record */
  protected formationId = -1
  /**
   * Values that aren't above 0 mean that the hero has no place; getMembersAndRole then leaves the
   * hero out.
   */
  protected rolePosition = -1
  private readonly slots: Slots = {
    [Partner]: new SlotTable<CardVO>(),
    [Beauty]: new SlotTable<BeautyVO>(),
    [Fairy]: new SlotTable<FairyVO>(),
    [Matrix]: new SlotTable<MatrixVO>(),
  }

  /**
   * Null means that there is no hero. The break level then counts as 0, which closes the companion
   * slots that need a higher one.
   */
  abstract getRole(): RoleVO | null

  get code(): number {
    return this.formationId
  }

  /**
   * Looked up again at each read, so it follows a change of formationId.
   */
  get cfg(): ReturnType<typeof CfgUtils.getTeamCfg> {
    return CfgUtils.getTeamCfg(this.formationId)
  }

  /**
   * Gives this line-up's own table even if a subclass redirects getExpansion. Use it for changes
   * that must not reach a shared line-up.
   */
  protected ownSlots<Kind extends UnitKind>(kind: Kind): Slots[Kind] {
    return this.slots[kind]
  }

  /** Gives the slots that count, since some kinds of line-ups share those of the main one. */
  getExpansion<Kind extends UnitKind>(kind: Kind): Slots[Kind] {
    // Nothing is shared by default. An override changes what the getters for partners and
    // companions see, but not what canTake and forgetUnits work on.
    return this.ownSlots(kind)
  }

  // the hero

  getRoleIndex(): number {
    return this.rolePosition
  }

  // partners

  getMember(position: number): CardVO | null {
    return this.getExpansion(Partner).unitAt(position)
  }

  getMemberIndex(code: number): number {
    return this.getExpansion(Partner).positionOf(code)
  }

  getMemberByCode(code: number): CardVO | null {
    // The code is resolved to a position first, so partners outside the slots that count aren't
    // found.
    return this.getMember(this.getMemberIndex(code))
  }

  /**
   * With true the result is a plain list, otherwise a Map from position to partner. Both are built
   * anew for each call, so later moves don't change a result that a caller holds.
   */
  getMembers(asList: true): CardVO[]
  getMembers(asList?: false): ReadonlyMap<number, CardVO>
  getMembers(asList = false): CardVO[] | ReadonlyMap<number, CardVO> {
    return unitsAs(asList, this.getExpansion(Partner))
  }

  getMembersByType(race: number = ANY, job: number = ANY): CardVO[] {
    // A partner without a cfg row has undefined here and passes only if the filter is ANY. For
    // example, race 3 with job 0 keeps the partners whose camp is 3, whatever their orienta is.
    const fits = (wanted: number, own?: number) => wanted === ANY || wanted === own
    return this.getMembers(true).filter(({ cfg }) => fits(race, cfg?.camp) && fits(job, cfg?.orienta))
  }

  getMemberOrRole(position: number): CardVO | RoleVO | null {
    // The hero isn't in the partner table, so the hero's position has to be tested before the
    // table is asked.
    return position === this.rolePosition ? this.getRole() : this.getMember(position)
  }

  getMemberOrRoleByCode(code: number): CardVO | RoleVO | null {
    const role = this.getRole()
    return role && role.code === code ? role : this.getMemberByCode(code)
  }

  /** Gives all members and the hero, by ascending position. */
  getMembersAndRole(): ReadonlyMap<number, CardVO | RoleVO> {
    const all: [number, CardVO | RoleVO][] = [...this.getMembers()]
    const role = this.getRole()
    if (role && this.rolePosition > 0) {
      all.push([this.rolePosition, role])
    }
    // A Map keeps the order of insertion and the hero was added last, so the sort is needed.
    // Members at 1 and 4 with the hero at 2 come out as 1, 2, 4.
    return new Map(all.sort(([a], [b]) => a - b))
  }

  /** Lists the positions where another partner can join. */
  getAllPositions(): number[] {
    return fromTo(...partnerLimits()).filter((one) => one !== this.rolePosition && !this.getMember(one))
  }

  getOnePosition(): number {
    // Gives -1 if no position is left.
    return this.getAllPositions()[0] ?? -1
  }

  /** Tells whether the position belongs to the line-up and is empty. */
  protected isFree(position: number): boolean {
    const [first, last] = partnerLimits()
    // Both limits are included. With limits 1 and 6 and the hero at 2, position 6 is free if no
    // partner is there, while 2 and 7 are refused.
    return position >= first && position <= last && position !== this.rolePosition && !this.getMember(position)
  }

  // companions

  protected companionAt<Kind extends CompanionType>(kind: Kind, position: number): Companions[Kind] | null {
    // The cast only helps the type checker, which can't match the two generic types for an open
    // Kind.
    return (this.getExpansion(kind) as SlotTable<Companions[Kind]>).unitAt(position)
  }

  protected isOpen(kind: CompanionType, position: number): boolean {
    // Positions start at 1 and the list of levels at 0. With levels 0, 2, 5 and a break level of
    // 2, positions 1 and 2 are open and 3 is closed. A position without an entry gives undefined
    // and stays closed.
    const level = COMPANIONS[kind].unlocks()[position - 1]
    return level !== undefined && (this.getRole()?.break_level ?? 0) >= level
  }

  protected freeSlots(kind: CompanionType): number[] {
    return fromTo(...COMPANIONS[kind].limits()).filter(
      (position) => this.isOpen(kind, position) && !this.companionAt(kind, position),
    )
  }

  /** Tells whether a companion can take the slot. A companion that is already there is replaced. */
  protected canTake(kind: CompanionType, position: number, code: number): boolean {
    const [first, last] = COMPANIONS[kind].limits()
    const isSlot = position >= first && position <= last && this.isOpen(kind, position)
    // A companion that is already placed can't take a second slot, which keeps its code unique in
    // the table. Moving it is the task of switchCompanions.
    return isSlot && !this.ownSlots(kind).has(code)
  }

  getBeauty(position: number): BeautyVO | null {
    return this.companionAt(Beauty, position)
  }

  getBeautyIndex(code: number): number {
    return this.getExpansion(Beauty).positionOf(code)
  }

  /** @public */
  getBeautyByCode(code: number): BeautyVO | null {
    return this.getBeauty(this.getBeautyIndex(code))
  }

  getBeauties(asList: true): BeautyVO[]
  getBeauties(asList?: false): ReadonlyMap<number, BeautyVO>
  getBeauties(asList = false): BeautyVO[] | ReadonlyMap<number, BeautyVO> {
    return unitsAs(asList, this.getExpansion(Beauty))
  }

  /** Gives a free slot for an active (1) or passive (2) divine power, or any free slot without an argument; -1 for none. */
  getBeautyPosition(skillType?: number): number {
    // A missing or zero skillType accepts any slot. Otherwise both sides must agree: a passive
    // power needs a passive slot, and an active power needs one that isn't passive.
    const fits = (position: number) => !skillType || isPassiveSlot(position) === isPassiveKind(skillType)
    return this.freeSlots(Beauty).find(fits) ?? -1
  }

  checkBeautyIndexUnlock(position: number): boolean {
    return this.isOpen(Beauty, position)
  }

  getFairy(position: number): FairyVO | null {
    return this.companionAt(Fairy, position)
  }

  getFairyIndex(code: number): number {
    return this.getExpansion(Fairy).positionOf(code)
  }

  /** @public */
  getFairyByCode(code: number): FairyVO | null {
    return this.getFairy(this.getFairyIndex(code))
  }

  getFairies(asList: true): FairyVO[]
  getFairies(asList?: false): ReadonlyMap<number, FairyVO>
  getFairies(asList = false): FairyVO[] | ReadonlyMap<number, FairyVO> {
    return unitsAs(asList, this.getExpansion(Fairy))
  }

  getFairyPosition(): number {
    return this.freeSlots(Fairy)[0] ?? -1
  }

  checkFairyIndexUnlock(position: number): boolean {
    return this.isOpen(Fairy, position)
  }

  getMatrix(position: number): MatrixVO | null {
    return this.companionAt(Matrix, position)
  }

  getMatrixIndex(code: number): number {
    return this.getExpansion(Matrix).positionOf(code)
  }

  getMatrixes(asList: true): MatrixVO[]
  getMatrixes(asList?: false): ReadonlyMap<number, MatrixVO>
  getMatrixes(asList = false): MatrixVO[] | ReadonlyMap<number, MatrixVO> {
    return unitsAs(asList, this.getExpansion(Matrix))
  }

  getMatrixPosition(): number {
    return this.freeSlots(Matrix)[0] ?? -1
  }

  checkMatrixIndexUnlock(position: number): boolean {
    return this.isOpen(Matrix, position)
  }

  // the star aureole

  getAureoleStars(): number {
    // Only partners count here, not the hero. An empty line-up gives 0.
    return this.getMembers(true).reduce((sum, { star }) => sum + star, 0)
  }

  /** Gives the highest step that the members' stars reach. */
  getAureoleCfg(): AureoleRow | null {
    const stars = this.getAureoleStars()
    const reached = zq.cfg
      .get('Partner')
      .get('PartnerStarsAureole')
      ?.values.filter(({ id }) => id <= stars)
    // Taking the last match relies on rows in ascending order of id. With ids 10, 20 and 30, a
    // total of 25 gives the row 20, and a total of 5 gives null.
    return reached?.at(-1) ?? null
  }

  // moving

  /** Swaps two positions of partners or the hero. One of them can be empty. */
  switchMembersOrRole(position: number, other: number): boolean {
    // Must be read before rolePosition changes, because the result below needs it too.
    const hasRole = this.rolePosition === position || this.rolePosition === other
    const moved = this.getExpansion(Partner).swap(position, other)
    if (hasRole) {
      // The table swap moves only partners, so the hero's number has to follow separately. With
      // the hero at 2 and a partner at 5, switching 2 and 5 puts the partner at 2 and the hero at
      // 5; without this step both would stand at 2.
      this.rolePosition = this.rolePosition === position ? other : position
    }
    return moved || hasRole
  }

  protected switchCompanions(kind: CompanionType, position: number, other: number): boolean {
    const slots = kind === Beauty ? this.getExpansion(kind) : this.ownSlots(kind)
    // Both slots are tested before the swap, so a closed one leaves the table as it was.
    return this.isOpen(kind, position) && this.isOpen(kind, other) && slots.swap(position, other)
  }

  /** Lists the units with their positions, in the form of records. */
  protected listPlaces(): Message<'Req_Formation_Wonder'> {
    return {
      formation_id: this.formationId,
      role: this.rolePosition,
      formation_data: placesOf(this.getMembers()),
      beauties_data: placesOf(this.getBeauties()),
      fairies_data: placesOf(this.getFairies()),
      matrixs_data: placesOf(this.getMatrixes()),
    }
  }

  /** Removes all units from the line-up. */
  protected forgetUnits(): void {
    // Clears the own tables only, so a line-up whose slots are shared keeps its units. The
    // formation id and the hero's position stay too.
    for (const kind of [Partner, ...COMPANION_TYPES] as const) {
      this.ownSlots(kind).clear()
    }
  }
}

/**
 * Writes the position as key and the unit's code as value: a unit with code 501 at position 3
 * becomes key 3, value 501.
 */
const placesOf = (units: ReadonlyMap<number, { readonly code: number }>): { key: number; value: number }[] =>
  [...units].map(([key, { code }]) => ({ key, value: code }))

function unitsAs<Unit extends { readonly code: number; getValid(): unknown }>(
  asList: boolean,
  slots: SlotTable<Unit>,
): Unit[] | ReadonlyMap<number, Unit> {
  const members = slots.members()
  return asList ? members.map(([, unit]) => unit) : new Map(members)
}
