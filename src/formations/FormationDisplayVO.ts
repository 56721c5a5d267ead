/*
 * Turns a live line-up or the team of a battle record into a team that is only shown, with
 * attributes fixed at the moment of filling. An update empties the slots, fills them through copy
 * for a line-up or read for a record, and then computes the power once from the result. Slot
 * objects stay in place between fillings, and whole teams go back to a pool through recover.
 * Whoever calls create owns the team until then, while lend does both steps around a function.
 * Changes to positions are refused, so new content comes only through update.
 */
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { ReportTeam, ReportUnit } from '../app/cfg/fights'
import { SystemType } from '../app/items/GameEnum'
import { GameUtils } from '../app/items/GameUtils'
import { aside } from '../app/reads'
import { big } from '../app/utils/big'
import { ofClient } from '../framework/client'
import { log } from '../framework/log'
import { CardVO } from '../partners/CardVO'
import type { AttributeOptions } from '../partners/owner'
import { realSkins } from '../partners/PartnerSkins'
import { RoleVO } from '../role/RoleVO'
import { COMPANION_TYPES, COMPANIONS, type Companions, type CompanionType } from './companionKinds'
import { FormationVO } from './FormationVO'
import type { SlotTable } from './SlotTable'

const { DevelopmentPartner: Partner, Beauty, Fairy, Matrix } = SystemType

/** in a team's record: the list, the function that converts an entry into an item record, and the field of that record */
const REPORTED = {
  [Beauty]: ['couple_stance', GameUtils.transferBattleCouple, 'couple'],
  [Fairy]: ['beauty_stance', GameUtils.transferBattleFairy, 'fairy'],
  [Matrix]: ['matrix_stance', GameUtils.transferBattleMaxtrix, 'matrix'],
} as const

export type DisplaySource = FormationVO | ReportTeam

/** A team that is only shown: another player's, an enemy's, or an earlier one of the player. Its attributes are final. */
export class FormationDisplayVO extends FormationVO {
  /**
   * Released teams wait here. create takes the first one and recover adds to the end, so calling
   * recover has to be the owner's last use: the next create may hand out the same object.
   */
  private static readonly pool = ofClient((): FormationDisplayVO[] => [])

  private readonly hero = new RoleVO({}, this)
  private finalPower = '0'
  /**
   * Power as the record states it, or 0 if the source is a line-up or states none. shownPower
   * prefers it, while getPower ignores it.
   */
  private toldPower: string | number = 0

  static create(source: DisplaySource, options?: AttributeOptions): FormationDisplayVO {
    // An empty pool gives undefined from shift, and only then a new object is built. update
    // replaces the whole content, so nothing of the former team shows through.
    return (FormationDisplayVO.pool().shift() ?? new FormationDisplayVO()).update(source, options)
  }

  /** Lends a team to a function that must not keep it, since the object is reused. Changes of the team don't redraw views. */
  static lend<T>(source: DisplaySource, use: (team: FormationDisplayVO) => T): T {
    return aside(() => {
      const team = FormationDisplayVO.create(source)
      // The finally block returns the team even if the function throws. It also runs as soon as
      // the function returns, so an async function would find the team already emptied after its
      // first await. Results must be plain values taken from the team, not its units.
      try {
        return use(team)
      } finally {
        team.recover()
      }
    })
  }

  /** Returns the object for reuse. The caller must not use it afterwards. */
  recover(): void {
    // Emptied before it enters the pool, so a waiting team doesn't hold the data of its last
    // source.
    this.update(null)
    // A second recover of the same team must not add it twice, or two later calls of create would
    // share one object.
    if (!FormationDisplayVO.pool().includes(this)) {
      FormationDisplayVO.pool().push(this)
    }
  }

  override getRole(): RoleVO {
    return this.hero
  }

  override update(source: DisplaySource | null, options?: AttributeOptions): this {
    // Runs before the source is read, so the source must be another object than this team. Without
    // it, positions that the new source leaves free would keep their former units.
    this.clear()
    this.toldPower = (!(source instanceof FormationVO) && source?.power) || 0
    if (source instanceof FormationVO) {
      this.copy(source, options)
    } else {
      this.read(source ?? {}, options)
    }
    // Has to follow the filling, since it sums up this team as it now stands. Later calls of
    // getPower only format this stored value.
    this.finalPower = GameUtils.getTeamPower(this, 0)
    return this
  }

  override clear(): void {
    for (const kind of [Partner, ...COMPANION_TYPES] as const) {
      const slots = this.ownSlots(kind)
      for (const [, unit] of slots.objects()) {
        // Objects are blanked but not dropped. With the codes forgotten the positions count as
        // free, and the next filling finds the objects again through objectAt.
        unit.update({})
      }
      slots.forgetCodes()
    }
  }

  private copy(source: FormationVO, options?: AttributeOptions): void {
    // Paired with the call at the end of the method. The attributes of leader, partners and
    // companions are all read between the two calls.
    source.cacheAttributes(true)
    const role = source.getRole()
    this.rolePosition = source.getRoleIndex()
    this.hero.update(role).setExtraInfo({ attributes: finalValues(role?.getAttributes(options)) })
    for (const [position, member] of source.getMembers()) {
      const attributes = member.getAttributes(options)
      // Taken from the same attributes object that is stored below, so the power and the values of
      // a partner agree under the given options.
      const power = attributes.getPower(0, false)
      this.show(position, member).setExtraInfo({ attributes: finalValues(attributes), power })
    }
    this.copyCompanions(Beauty, source.getBeauties())
    this.copyCompanions(Fairy, source.getFairies())
    this.copyCompanions(Matrix, source.getMatrixes())
    this.formationId = source.code
    source.cacheAttributes(false)
  }

  private show(position: number, data: CardVO | object, code?: number): CardVO {
    const members = this.ownSlots(Partner)
    // Reuses the object that an earlier team left at this position and builds one only where there
    // is none. The code is passed for entries of a record and left out for partners of a line-up.
    const unit = members.objectAt(position)?.update(data) ?? new CardVO(data, this)
    members.put(position, unit, code)
    return unit
  }

  private copyCompanions<Kind extends CompanionType>(kind: Kind, units: ReadonlyMap<number, Companions[Kind]>): void {
    for (const [position, unit] of units) {
      this.showCompanion(kind, position, unit.toJSON(), finalValues(unit.getAttributes()))
    }
  }

  private showCompanion(kind: CompanionType, position: number, record: object, attributes: object): void {
    const slots = this.ownSlots(kind) as unknown as SlotTable<Companions[CompanionType]>
    // The same reuse as for partners, but a missing object is made by the factory of its kind, so
    // one body serves beauties, fairies and matrices.
    const unit = slots.objectAt(position)?.update(record) ?? COMPANIONS[kind].copy(record, this)
    slots.put(position, unit as Companions[CompanionType])
    unit.setExtraInfo({ attributes })
  }

  private read(team: ReportTeam, options?: AttributeOptions): void {
    const { pos, lead } = GameUtils.transferBattleLead(team.lead)
    this.rolePosition = pos
    this.hero.update(lead).setExtraInfo({ attributes: AttributesVO.transferAttrs(team.lead?.attribute) })
    for (const entry of team.stance ?? []) {
      const { index, partner } = GameUtils.transferBattlePartner(entry)
      const second = AttributesVO.transferAttrs(entry.second_attribute)
      // The second set of attributes wins if it is valid, unless the caller asks for all. An entry
      // with both sets gives the second one by default, and the first one with all set to true.
      const usesSecond = !options?.all && AttributesVO.isValid(second)
      const attributes = usesSecond ? second : AttributesVO.transferAttrs(entry.attribute)
      // a partner without attributes in the record has those of its level and stars
      const power = AttributesVO.isValid(attributes) ? AttributesVO.create(attributes).getPower(0) : ''
      const dresses = realSkins(partner.dresses ?? [])
      this.show(index, { ...partner, dresses }, entry.code).setExtraInfo({ attributes, power })
    }
    for (const kind of COMPANION_TYPES) {
      // The table names the list, the converter and the field to unwrap. For Beauty, each entry of
      // couple_stance goes through transferBattleCouple, and its couple field becomes the record.
      const [list, transfer, field] = REPORTED[kind]
      for (const entry of (team[list] ?? []) as ReportUnit[]) {
        const record = (transfer(entry) as { [field: string]: unknown })[field] as object
        this.showCompanion(kind, entry.pos ?? 0, record, AttributesVO.transferAttrs(entry.attribute))
      }
    }
    // A record belongs to no line-up of the player, so it gets -1, whereas copy takes over the
    // code of its source.
    this.formationId = -1
  }

  override getPower(decimals?: number): string {
    return big(this.finalPower).toFixed(decimals)
  }

  /** Gives the power that the record contains: for robots and monsters it differs from the sum of their attributes. */
  override get shownPower(): string | number {
    // A record that states 5000 shows 5000, even if the attributes add up to 4200. A stated power
    // of 0, or none, falls back to the computed one.
    return Number(this.toldPower) > 0 ? this.toldPower : this.power
  }

  /** Gives no position, since no partner can join a shown team. */
  override getOnePosition(): number {
    return -1
  }

  override checkCanSimplyExitOne(): boolean {
    return false
  }

  override switchMembersOrRole(): boolean {
    return false
  }

  protected override switchCompanions(): boolean {
    return false
  }

  override toJSON(): null {
    log.model.error('FormationDisplay-Error => this formation cannot generate a report!')
    return null
  }
}

/**
 * A source without a leader has no attributes to convert, and the empty object stands for none.
 */
const finalValues = (attributes?: AttributesVO): object => attributes?.toFinally(true) ?? {}
