/*
 * Adds the changes, attributes and power of a line-up to its positions. The named methods for each
 * kind of companion pass their kind to a few generic ones, which subclasses override to allow
 * units and changes. getAttributes builds the part that a line-up gives to a unit and can reuse it
 * in two ways: a cache of the whole result, and sums shared during whileUnchanged. Both rely on
 * the line-up staying the same while they are on.
 */
import { AttrEnum } from '../app/attributes/AttrEnum'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { SystemType } from '../app/items/GameEnum'
import { GameUtils } from '../app/items/GameUtils'
import { zq } from '../app/zq'
import type { BeautyVO } from '../companions/BeautyVO'
import type { CompanionTeam } from '../companions/CompanionVO'
import type { FairyVO } from '../companions/FairyVO'
import type { MatrixVO } from '../companions/MatrixVO'
import type { PreciousVO } from '../companions/PreciousVO'
import type { PreciousAtlasRow } from '../companions/tables'
import type { MagicArts } from '../guild/skills/GuildSkillModel'
import type { YokeSheet } from '../partners/CardEnum'
import type { CardVO } from '../partners/CardVO'
import type { AttributeOptions, CardOwner } from '../partners/owner'
import type { RoleVO } from '../role/RoleVO'
import type { Companions, CompanionType } from './companionKinds'
import { FormationSlots } from './FormationSlots'
import { lineUpPart, magicArtsOf, preciousesOf, skinsForAll, sumOf, yokesOf } from './lineUpAttributes'

const { Beauty, Fairy, Matrix } = SystemType
const { Source } = AttrEnum

/** Base of all line-ups. Its default functions offer no units, refuse all changes and add no attributes. */
export abstract class FormationVO extends FormationSlots implements CardOwner, CompanionTeam {
  /**
   * getAttributes stores a result only while this is on; cacheAttributes drops the stored one at
   * each switch.
   */
  private isCaching = false
  private cache: AttributesVO | null = null
  /** sums that several computations share; null while the line-up may change between them */
  private common: Map<unknown, AttributesVO> | null = null

  abstract update(record: object | null): this
  abstract clear(): void
  abstract toJSON(): object | null

  /** Gives a trial copy, which is overwritten by the next one of its class. */
  getTemp(): this {
    // Calls the static getTemp of the concrete class, so each class decides which object it lends
    // out. The cast is needed because TypeScript knows constructor only as a Function.
    const temp = (this.constructor as unknown as { getTemp(): FormationVO }).getTemp()
    // Goes through the record form, so whatever toJSON leaves out is missing from the copy unless
    // a subclass adds it.
    return temp.update(this.toJSON()) as this
  }

  // units that can join

  /** Lists the partners that can be in the line-up, with its members. */
  getOptionalCards(_race?: number, _job?: number): CardVO[] {
    return []
  }

  getOptionalCard(_code: number): CardVO | null {
    return null
  }

  getOptionalCardsAndRole(race?: number, job?: number): (CardVO | RoleVO)[] {
    const role = this.getRole()
    // The hero comes first and isn't filtered by race or job.
    return [...(role ? [role] : []), ...this.getOptionalCards(race, job)]
  }

  /**
   * The methods for beauties, fairies and matrixes below all end in this group of generic ones. A
   * subclass that overrides these needn't touch the named methods.
   */
  protected optionalCompanions<Kind extends CompanionType>(_kind: Kind): Companions[Kind][] {
    return []
  }

  protected optionalCompanion<Kind extends CompanionType>(_kind: Kind, _code: number): Companions[Kind] | null {
    return null
  }

  protected joinCompanion(_kind: CompanionType, _code: number, _position: number): boolean {
    return false
  }

  protected removeCompanion(_kind: CompanionType, _position: number): boolean {
    return false
  }

  protected replaceCompanion(kind: CompanionType, code: number, position: number): boolean {
    // Removal comes first, and its result decides whether the join is tried. On an empty slot the
    // call gives false and nothing joins.
    return this.removeCompanion(kind, position) && this.joinCompanion(kind, code, position)
  }

  getOptionalBeauties(): BeautyVO[] {
    return this.optionalCompanions(Beauty)
  }

  getOptionalBeauty(code: number): BeautyVO | null {
    return this.optionalCompanion(Beauty, code)
  }

  joinBeauty(code: number, position: number): boolean {
    return this.joinCompanion(Beauty, code, position)
  }

  removeBeauty(position: number): boolean {
    return this.removeCompanion(Beauty, position)
  }

  /** @public */
  replaceBeauty(code: number, position: number): boolean {
    return this.replaceCompanion(Beauty, code, position)
  }

  switchBeauties(position: number, other: number): boolean {
    return this.switchCompanions(Beauty, position, other)
  }

  getOptionalFairies(): FairyVO[] {
    return this.optionalCompanions(Fairy)
  }

  getOptionalFairy(code: number): FairyVO | null {
    return this.optionalCompanion(Fairy, code)
  }

  joinFairy(code: number, position: number): boolean {
    return this.joinCompanion(Fairy, code, position)
  }

  removeFairy(position: number): boolean {
    return this.removeCompanion(Fairy, position)
  }

  replaceFairy(code: number, position: number): boolean {
    return this.replaceCompanion(Fairy, code, position)
  }

  switchFairies(position: number, other: number): boolean {
    return this.switchCompanions(Fairy, position, other)
  }

  getOptionalMatrixes(): MatrixVO[] {
    return this.optionalCompanions(Matrix)
  }

  getOptionalMatrix(code: number): MatrixVO | null {
    return this.optionalCompanion(Matrix, code)
  }

  joinMatrix(code: number, position: number): boolean {
    return this.joinCompanion(Matrix, code, position)
  }

  removeMatrix(position: number): boolean {
    return this.removeCompanion(Matrix, position)
  }

  replaceMatrix(code: number, position: number): boolean {
    return this.replaceCompanion(Matrix, code, position)
  }

  switchMatrixes(position: number, other: number): boolean {
    return this.switchCompanions(Matrix, position, other)
  }

  /** Tells whether a member can leave without a question. A partner with growth can't. */
  checkCanSimplyExitOne(position: number, deep = false): boolean {
    const member = this.getMember(position)
    // An empty position gives false as well. A level of 1 counts as no growth, for the partner and
    // for the equipment.
    if (!member || member.level > 1 || member.getEquips().some(({ level }) => level > 1)) {
      return false
    }
    const worn = [member.getTreasured(), member.getRelic(), member.getLifeCase()]
    const pieces = [...member.getPlaids(), ...member.getSouls()]
    // Only a deep check looks at the other pieces. A partner of level 1 with a relic and no raised
    // equipment can leave if deep is false, but not if it is true. The first group is tested for
    // presence, the second with getValid, since its lists can contain entries that aren't valid.
    return !deep || (worn.every((one) => !one) && pieces.every((one) => !one.getValid()))
  }

  // attributes for the units

  getYokes(_sheet: YokeSheet): ReadonlyMap<number, number> {
    return new Map()
  }

  /** Gives skin -> star, for all partners whose skins count. */
  getAllSkins(): ReadonlyMap<number, number> {
    return new Map()
  }

  getBeautyFetterAttributes(_debug?: boolean): AttributesVO | null {
    return null
  }

  getFairiesFetterAttributes(_debug?: boolean): AttributesVO | null {
    return null
  }

  getHandbookLevel(): number {
    return 0
  }

  getPreciousesAtlasLevel(): number {
    return 0
  }

  getOptionalPreciouses(): PreciousVO[] {
    return []
  }

  getMagicArts(_job: number): MagicArts {
    return { low: [], high: [] }
  }

  /** Gives the server's stage of content for this line-up. */
  getDlc(): number {
    return 0
  }

  getPreciousAtlasCfg(): PreciousAtlasRow | null {
    // Uses the level method, so a subclass that overrides only the level gets the matching row.
    return zq.cfg.get('Precious').get('PreciousAtlas').get(this.getPreciousesAtlasLevel())
  }

  /** Lists the skills of one kind of the divine powers. */
  getBeautySkills(kind: number): [skill: number, level: number][] {
    // Joins the skills of all placed beauties in one list. A skill that two of them have appears
    // twice, since nothing is merged.
    return this.getBeauties(true).flatMap((beauty) => [...beauty.getSkills(true, kind)])
  }

  getAllSkinsAttributes(debug = false): AttributesVO {
    return skinsForAll(this, debug)
  }

  getBeautiesAttributes(debug = false): AttributesVO {
    // Adds up the placed beauties only and files the sum under its own source. Fairies and
    // matrixes follow the same pattern.
    return sumOf(
      Source.Beauty,
      this.getBeauties(true).map((one) => one.getAttributes(null, debug)),
    )
  }

  getFairiesAttributes(debug = false): AttributesVO {
    return sumOf(
      Source.Fairy,
      this.getFairies(true).map((one) => one.getAttributes(null, debug)),
    )
  }

  getMatrixesAttributes(debug = false): AttributesVO {
    return sumOf(
      Source.Matrix,
      this.getMatrixes(true).map((one) => one.getAttributes(null, debug)),
    )
  }

  getPreciousesAttributes(debug = false): AttributesVO {
    return preciousesOf(this, debug)
  }

  getYokesAttributes(sheet: YokeSheet, debug = false): AttributesVO {
    return yokesOf(this, sheet, debug)
  }

  getMagicArtsAttributes(job: number, debug = false): AttributesVO {
    return magicArtsOf(this, job, debug)
  }

  /** Switches a cache on or off. While it is on, the part that was computed for the first unit is used for all units. */
  cacheAttributes(on: boolean): void {
    this.isCaching = on
    // Dropped when switching on as well as off, so a new phase never starts with an old result.
    // After a change to the line-up, call cacheAttributes again before reading attributes.
    this.cache = null
  }

  /** Runs `work`, which must not change the line-up. Sums that several units need are computed once. */
  whileUnchanged<T>(work: () => T): T {
    // The sharing lasts until work returns, so work must be synchronous: a promise would be handed
    // back with the sharing already over. An inner call ends it for the outer one too, after which
    // sums are computed each time.
    this.common = new Map()
    try {
      return work()
    } finally {
      // Runs even if work throws, so that no sum outlives the phase in which it was valid.
      this.common = null
    }
  }

  /** Gives a sum for all callers, who must not change it. */
  commonSum(of: unknown, add: () => AttributesVO): AttributesVO {
    // The Map compares keys by identity, so callers that want to share a sum must pass the same
    // object or an equal primitive.
    const sum = this.common?.get(of) ?? add()
    // Outside whileUnchanged common is null and the whole call is skipped, including
    // setRecoverable. The caller then gets a sum of its own with that setting untouched.
    this.common?.set(of, sum.setRecoverable(false))
    return sum
  }

  getAttributes(member: object | number | null, options?: AttributeOptions | null, debug = false): AttributesVO {
    // A number is taken as the code of a placed unit or the hero, while an object is used as it is
    // and may stand outside the line-up.
    const unit = typeof member === 'number' ? this.getMemberOrRoleByCode(member) : (member as CardVO | null)
    if (!unit?.cfg) {
      // An unknown code, null or a unit without a cfg row gives fresh attributes instead of null.
      return AttributesVO.create()
    }
    if (!debug && this.cache) {
      // The stored part is returned whatever the unit and the options are, so switch the cache on
      // only where one result may serve for all. The clone lets the caller change its copy without
      // touching the stored one.
      return this.cache.clone()
    }
    // The second argument is true for a placed partner. A unit that isn't found among the
    // partners, such as the hero, gives false.
    const part = lineUpPart(this, this.getMemberIndex(unit.code) > -1, options, debug)
    if (this.isCaching && !debug && AttributesVO.isValid(part)) {
      // Stores a clone because the caller receives part itself and may change it. Debug results
      // and parts that aren't valid are never stored.
      this.cache = part.clone().setRecoverable(false)
    }
    return part
  }

  // power

  getPower(decimals?: number, debug = false): string {
    return GameUtils.getTeamPower(this, decimals, debug)
  }

  get power(): string {
    return this.getPower(0)
  }

  /** Gives the power that screens show. */
  get shownPower(): string | number {
    // Kept apart from power so that a subclass can show another value, even a number, without
    // changing the computed one.
    return this.power
  }
}
