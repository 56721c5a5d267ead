/*
 * Keeps the state of a run as the server last reported it, and answers questions about it with the
 * help of the game tables. The proxy puts in whole records; views ask by lattice id, and a call
 * without an id means the player's current lattice. An id holds level and number, so 203 is the
 * third lattice of level 2, and states and awards are worked out from that. The collected buffs
 * become skills on the units of the ruins formation, which has to happen before a line-up or
 * battle uses those units.
 */
import { type Message, velmora } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { localized } from '../../app/items/texts'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import type { FormationCopyVO } from '../../formations/FormationCopyVO'
import { storage } from '../../framework'
import { log } from '../../framework/log'
import { GoodVO } from '../../items/GoodVO'
import { levelOf } from './map'
import { RuinsEnum, RuinsKeys, traderOf } from './RuinsEnum'
import { bestBuffs, secondsLeft, withIncome } from './rules'
import type { BuffRow, LayerRow, LevelRow } from './tables'

type Meta = Message<'Res_Taigu_Data'>
type Lattice = Message<'Res_Taigu_Lattice'>
type Pair = Message<'Int_Int'>
type Unit = ReturnType<FormationCopyVO['getOptionalCardsAndRole']>[number]

const BADGE = 70050401
const { ItemState, EventType } = RuinsEnum
const { lastResetTime, lastLevel, FunctionCheck } = RuinsKeys
const DEFAULTS = { [lastResetTime]: 0, [lastLevel]: 0, [FunctionCheck]: 0 }

const tables = () => zq.cfg.get('AncientRuins')
/**
 * Makes a new record for each reset. The getters read its lists without a guard, so meta has to
 * hold a record even before the server's first answer.
 */
const nothingYet = (): Meta => velmora.create('Res_Taigu_Data') as Meta

/** The run through the ruins: the player's position, the lattices ahead, and the collected buffs. */
export class RuinsModel extends BaseModel {
  declare static readonly ins: RuinsModel

  private meta: Meta = nothingYet()
  private readonly lattices = new Map<number, Lattice>()
  /** units to which an earlier preparation has lent skills */
  private lent: readonly Unit[] = []

  /**
   * Besides the run this resets the keyed values in DEFAULTS, which forget leaves as they are.
   */
  override setModuleDefaultDatas(notify = false): void {
    this.meta = nothingYet()
    this.lattices.clear()
    this.setDatas(DEFAULTS, notify)
  }

  /** The run is over. */
  forget(): void {
    this.lattices.clear()
    this.updateInfo(nothingYet())
  }

  updateInfo(record: Meta): void {
    this.meta = record
  }

  updateLatticeInfo(record: Lattice): void {
    this.lattices.set(record.lattice_id, record)
  }

  getMeta<Field extends keyof Meta>(field: Field): Meta[Field] {
    return this.meta[field]
  }

  getLatticeInfo(lattice?: number): Lattice | undefined {
    return this.lattices.get(this.getRelationId(lattice))
  }

  // ---------------------------------------------------------------- the map

  getRelationId(lattice: number = this.meta.lattice_id): number {
    return Number(lattice)
  }

  getMaxRelationId(): number {
    // Takes the last row of the table as the end of the way, so the order of the rows matters; an
    // empty table gives 0.
    return tables().get('AncientRuinsRelation').getLast()?.id ?? 0
  }

  getLevelId(lattice?: number): number {
    return levelOf(this.getRelationId(lattice))
  }

  /**
   * Compares levels first: lattices ahead are Undecided if the current one leads there, otherwise
   * Unreachable. With the player at 203, lattice 302 is Undecided when the row of 203 lists it,
   * while 401 is Unreachable. On the same level or below, a lattice is Current, Passed if it is in
   * the history, or Destroyed: 201 is Destroyed unless the player has been there. Without a
   * position, which is 0, there is no row, so all levels ahead are Unreachable.
   */
  getItemState(lattice?: number): number {
    const { lattice_id: current, history_lattice_id: passed } = this.meta
    const asked = this.getRelationId(lattice)
    if (levelOf(asked) > levelOf(current)) {
      const row = current > 0 ? tables().get('AncientRuinsRelation').get(current) : null
      return row?.relation.includes(asked) ? ItemState.Undecided : ItemState.Unreachable
    }
    if (asked === current && current > 0) {
      return ItemState.Current
    }
    return asked === 0 || passed.includes(asked) ? ItemState.Passed : ItemState.Destroyed
  }

  getEventType(lattice?: number): number {
    const asked = this.getRelationId(lattice)
    // An event that the server has not listed counts as Unknow.
    return this.meta.pass_event.find(({ key }) => key === asked)?.value ?? EventType.Unknow
  }

  getTeamPower(lattice?: number): string {
    const record = this.getLatticeInfo(lattice)
    if (!record || record.lattice_id !== this.getRelationId(lattice)) {
      return '0'
    }
    // The team in the record takes precedence over the configured one, and an empty power becomes
    // '0', so callers can compare with that one value.
    return (record.team ?? CfgUtils.getTeamInFightCfg(record.fight_id)).power || '0'
  }

  checkLevelComplete(): boolean {
    const { lattice_id } = this.meta
    // The first test keeps a run without a position from matching the 0 that an empty table gives.
    return lattice_id > 0 && lattice_id === this.getMaxRelationId()
  }

  checkAwardBeenGet(): boolean {
    return this.meta.awards.includes(this.meta.layer)
  }

  /**
   * The last lattice has been reached and the award table has no row for a further layer: on layer
   * 5 this is true if there is no row 6.
   */
  checkAllComplete(): boolean {
    return (
      this.checkLevelComplete() &&
      !tables()
        .get('AncientRuinsAward')
        .has(this.meta.layer + 1)
    )
  }

  // ---------------------------------------------------------------- awards and goods

  getLevelCfg(lattice?: number): LevelRow | null {
    const { layer } = this.meta
    // Rows are found by layer and then by level, so lattices 201 and 203 share one. Layer 0 means
    // that there is no run, and gives null.
    return layer > 0 ? (tables().get('AncientRuinsPoint').get(layer)?.get(this.getLevelId(lattice)) ?? null) : null
  }

  private get rates(): readonly ItemPair[] {
    return models.ExploreModel.getLingqiEfficiency(this.meta.pass_id) ?? []
  }

  getLevelAwards(lattice?: number): ItemPair[] {
    const type = this.getEventType(lattice)
    const row = this.getLevelCfg(lattice)
    // The event type picks the columns: type 3 reads award_firm_3 and award_effic_3. Without a row
    // both are undefined, and withIncome has to cope with that.
    return withIncome(row?.[`award_firm_${type}`], row?.[`award_effic_${type}`], this.rates)
  }

  getLayerCfg(layer = this.meta.layer): LayerRow | null {
    return layer > 0 ? tables().get('AncientRuinsAward').get(layer) : null
  }

  getLayerAwards(layer?: number): ItemPair[] {
    const row = this.getLayerCfg(layer)
    return withIncome(row?.award, row?.award_effic, this.rates)
  }

  getRecoveryExp(): ItemPair {
    return tables().get('Config').recovery_exp
  }

  /**
   * Keeps the order of the server's list. The trader's window relies on it, because a good's
   * position in this result, counted from 1, is the slot that it asks for.
   */
  getGoods(lattice?: number): GoodVO[] {
    const asked = this.getRelationId(lattice)
    return this.meta.goods_list
      .filter(({ key }) => traderOf(key) === asked)
      .map(({ value }) => new GoodVO({ code: value, count: 1 }))
  }

  // ---------------------------------------------------------------- buffs

  getBuffs(): BuffRow[] {
    return bestBuffs(this.meta.skill_id)
  }

  /**
   * Gives units the skills of the buffs that fit them; `random` names the owners of buffs that change the owner in each fight.
   */
  prepareMyTeam(random: readonly Pair[] = []): void {
    const team = models.FormModel.getOneCopy(FormConst.Ruins)
    // Clears the units of the previous preparation first; otherwise a unit that no buff fits any
    // longer would keep its lent skills.
    for (const unit of this.lent) {
      unit.setExtraInfo(null)
    }
    const skills = new Map<Unit, [skill: number, level: number][]>()
    // Collects the skills in a list per unit, each at level 1, because several buffs can fit the
    // same unit. Skills 11 and 12 for one unit become [[11, 1], [12, 1]].
    const lend = (unit: Unit, skill: number) => skills.set(unit, [...(skills.get(unit) ?? []), [skill, 1]])
    // Buffs with a changing owner are left out here; they are lent below, and just to the places
    // named in `random`. Line-ups pass no such list, so these buffs have no owner there.
    for (const { skill, camp, orienta } of this.getBuffs().filter(({ random_add }) => random_add !== 1)) {
      for (const unit of team?.getOptionalCardsAndRole(camp, orienta) ?? []) {
        lend(unit, skill)
      }
    }
    for (const { key: buff, value: place } of random) {
      const unit = team?.getMemberOrRole(place)
      const skill = tables().get('AncientRuinsSkill').get(buff)?.skill
      if (unit && skill) {
        lend(unit, skill)
      } else {
        log.model.error(`RuinsModel-Error => cannot assign skill ${buff} to pos ${place} because of no member`)
      }
    }
    // Sets each unit once with its complete list; a call for each buff would not do, since the
    // info is passed as a whole.
    for (const [unit, list] of skills) {
      unit.setExtraInfo({ skills: list })
    }
    this.lent = [...skills.keys()]
  }

  // ---------------------------------------------------------------- periods, badge, entry

  getResetTime(): number {
    return secondsLeft(tables().get('Config').reset_time, models.ServerModel.open_days, zq.timer.getServerTime())
  }

  /**
   * The badge needs all four conditions: the page is open to the player, the last lattice is not
   * reached, the team is not doomed, and the FunctionCheck value is still 0. A formation that does
   * not exist yet counts as not doomed.
   */
  protected override checkRed(): void {
    const isDoomed = models.FormModel.getOneCopy(FormConst.Ruins)?.checkIsDoom() ?? false
    const isOn =
      GameUtils.checkOpenLimit(UIID.RuinsLevelPage, false) &&
      !this.checkLevelComplete() &&
      !isDoomed &&
      !this.get(FunctionCheck)
    zq.rd.setRdTimes(BADGE, Number(isOn))
  }

  /** True when the line-up page opens first; it calls `enter` once the player has chosen a line-up. */
  checkEnter(enter: () => void): boolean {
    const { FormModel } = models
    // The line-up of the last run serves as the template. If nothing usable is stored, the main
    // formation takes its place.
    const last = storage.getJson<object>(StorageKey.RuinsFormation)
    return FormModel.checkToMakeCopy(FormConst.Ruins, {
      templet: last && typeof last === 'object' ? last : FormModel.getMain().toJSON(),
      confirmText: localized('ruins.prompt'),
      sureText: localized('ruins.enter'),
      succession: () => {
        // Stored before entering, so that the next run can start from this choice.
        storage.set(StorageKey.RuinsFormation, FormModel.getOneCopy(FormConst.Ruins)?.toNative())
        enter()
      },
    })
  }
}
