/*
 * Keeps the player's divine powers and the levels of their fetters, and works out what can grow
 * next. Server messages enter through setBeautyData and setFettery. The planning methods combine
 * this state with the config tables and the bag, and both the badges and the upgrade requests are
 * based on their results. KIND supplies the base class with the tables, badges and line-up
 * functions for this kind of companion.
 */
import type { Message } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { BeautyRow, ItemPair } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { Known, KnownMap } from '../app/reads'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { BAG_TYPE } from '../items/BagEnum'
import { type Batch, levelBatch } from '../items/levelBatch'
import { BeautyVO, beautyStarCap } from './BeautyVO'
import { type CompanionKind, CompanionModel } from './CompanionModel'
import type { BeautyFetterRow, LawLvRow } from './tables'

export const BeautyVal = {
  Red: { vacancy: 70020704, upstar: 70290203, unlock: 70290205, fetter: 70020705 },
} as const

const KIND: CompanionKind<BeautyVO> = {
  word: 'beauty',
  reds: BeautyVal.Red,
  // A getter, so UIID is read when the value is needed and not while the modules load.
  get uiid() {
    return UIID.GodtonInfoPage
  },
  mark: BAG_TYPE.BEAUTY,
  rows: () => zq.cfg.get('Beauty').get('Beauty'),
  make: (code) => new BeautyVO({ code }),
  indexIn: (team, code) => team.getBeautyIndex(code),
  // The slot depends on the power's skill type; without a power the line-up is asked with no type.
  freeSlot: (team, vo) => team.getBeautyPosition(vo?.cfg?.skill_type),
  slots: 5,
}

const LAW_BATCHES = [5, 1] as const

export interface LawPlan extends Batch {
  /** star that the next law level needs, if the divine power lacks it; otherwise 0 */
  limitStar: number
  /**
   * Says only that the bag covers the cost; the star may still be too low.
   */
  upgradeRed: boolean
  /**
   * Needs all three: a next law level, enough stars for it and the items.
   */
  canUp: boolean
}

/** The player's divine powers. */
export class BeautyModel extends CompanionModel<BeautyVO> {
  declare static readonly ins: BeautyModel

  /** fetter -> level */
  readonly fetters = new KnownMap<number, number>()
  /** the law panel's check box */
  private readonly lawCheck = new Known(false)

  protected override get kind(): CompanionKind<BeautyVO> {
    return KIND
  }

  getAllBeauty(): BeautyVO[] {
    return this.all
  }

  /** @public */
  getAllBeautyCfg(): BeautyRow[] {
    return zq.cfg.get('Beauty').get('Beauty').values
  }

  getNewVo(code: number, level_id = 0, star = 0): BeautyVO {
    // Makes a separate object that is not entered among the player's own powers.
    return new BeautyVO({ code, level_id, star })
  }

  getNewVoByData(data: BeautyVO | Partial<Message<'Couple'>>): BeautyVO {
    return new BeautyVO(data)
  }

  // messages of the server

  setBeautyData({ couple }: Message<'Res_Couple'>): void {
    this.take(couple)
  }

  /**
   * Only adds or overwrites levels. Fetters that are gone leave through the roll call in
   * BeautyProxy.
   */
  setFettery({ fetters }: Message<'Res_Couple_Fetters'>): void {
    for (const { key, value } of fetters) {
      this.fetters.set(key, value)
    }
  }

  get oneyKeyCheck(): boolean {
    return this.lawCheck.value
  }

  set oneyKeyCheck(isChecked: boolean) {
    this.lawCheck.value = isChecked
  }

  // the main line-up

  getBattleByIdx(slot: number): number {
    // An empty slot, a missing line-up and code 0 all give -1.
    return this.mainTeam?.getBeauty(slot)?.code || -1
  }

  getUnlockByIdx(slot: number): boolean {
    return this.mainTeam?.checkBeautyIndexUnlock(slot) ?? false
  }

  /** The round in which a slot's power acts first. */
  getHuiHeByIdx(slot: number): number {
    return slot
  }

  /** Tells for each slot whether the break level of the hero opens it, for the bar in fights. */
  idxUnlockState(breakLevel: number): { idx: number; unlock: boolean }[] {
    // Slots count from 1, while the config list counts from 0. If the entries begin with levels 0
    // and 3, break level 2 opens slot 1 and leaves slot 2 shut.
    const { embattle_unlock } = zq.cfg.get('Beauty').get('Config')
    return embattle_unlock.map(([level], at) => ({ idx: at + 1, unlock: breakLevel >= level }))
  }

  override getBattleAttr(): AttributesVO {
    return this.mainTeam?.getBeautiesAttributes() ?? AttributesVO.create()
  }

  // growth

  override get maxStar(): number {
    // Replaces the unlimited default of the base class, so hasNextStar and the star badge stop at
    // the server's cap.
    return beautyStarCap()
  }

  /**
   * Gives the number of levels for the next request, with their price. If the bag covers no level, the price of one is given.
   */
  getCanUpLvByCode(code: number): Batch {
    const vo = this.getVoByCode(code)
    const { max_lv, upgrade_number } = zq.cfg.get('Beauty').get('Config')
    // A power that the player lacks counts as quality 0 and level 0. A quality without an entry in
    // max_lv gets the cap 0, so no level is offered for it.
    const quality = vo?.quality ?? 0
    const last = max_lv[quality] ?? 0
    const level = vo?.level_id ?? 0
    const rows = zq.cfg.get('Beauty').get('BeautyLv')
    // Each quality has its own price column: quality 3 reads upgrade_cost3.
    const costOf = (row: { readonly [field: `upgrade_cost${number}`]: readonly ItemPair[] | undefined }) =>
      row[`upgrade_cost${quality}`]
    const plan = levelBatch({ rows, level, last, batches: upgrade_number, costOf })
    // Below the cap the count is raised from 0 to 1 even when the bag is short, so upLevel above 0
    // does not mean that the player can pay. Callers must check the cost too, as getRedByCode
    // does. At the cap the count stays 0.
    return plan.upLevel === 0 && level < last ? { ...plan, upLevel: 1 } : plan
  }

  getRuleUpByCode(code: number): LawPlan {
    const vo = this.getVoByCode(code)
    // If the next law level needs star 3 and the power has star 2, a plan of 0 levels gives
    // limitStar 3 and canUp false. From star 3 on, limitStar is 0 and canUp depends on the items
    // alone.
    const next = vo?.getRuleLevelCfg(1)
    if (!vo) {
      return { upLevel: 0, cost: [], limitStar: 0, upgradeRed: false, canUp: false }
    }
    const rows = zq.cfg.get('Beauty').get('LawLv')
    const plan = levelBatch<LawLvRow>({
      rows,
      level: vo.rule_level,
      batches: LAW_BATCHES,
      costOf: (row) => row[`upgrade_cost${vo.quality}`] ?? [],
      // A row whose required star is above the present one is shut to the plan; a row without
      // restrict needs no star.
      isShut: ({ restrict = 0 }) => restrict > vo.star,
      firstIsFree: true,
    })
    const isHeld = GameUtils.isEnoughItem(plan.cost)
    const needed = next?.restrict ?? 0
    return {
      ...plan,
      limitStar: plan.upLevel === 0 && needed > vo.star ? needed : 0,
      upgradeRed: isHeld,
      canUp: !!next && needed <= vo.star && isHeld,
    }
  }

  getLevelAttributes(law: LawLvRow, beauty: BeautyRow): AttributesVO {
    return AttributesVO.create(law[`attribute${beauty.quality ?? 0}`])
  }

  // fetters

  getFetterLvById(id: number): number | undefined {
    return this.fetters.get(id)
  }

  getFetterRdByCode(code: number): boolean {
    // A fetter that can rise marks each of the powers that belong to it.
    return this.raisable.some(({ fetter_id }) => fetter_id.includes(code))
  }

  getFetterAttr(debug = false): AttributesVO {
    return this.getFetterAttributes(this.fetters, debug)
  }

  /**
   * Takes the levels as a parameter, so it can also sum up levels other than the player's own. The
   * level is the index into fetter_att.
   */
  getFetterAttributes(levels: ReadonlyMap<number, number>, debug = false): AttributesVO {
    const sum = AttributesVO.create().openDebug(debug, 'Beauty.Fetters')
    for (const [id, level] of levels) {
      sum.merge(zq.cfg.get('Beauty').get('fetter').get(id)?.fetter_att?.[level])
    }
    return sum
  }

  // badges

  override get badgeChecks(): readonly (() => void)[] {
    return [...super.badgeChecks, this.updateFetterRd]
  }

  override getRedByCode(code: number): boolean {
    const { upLevel, cost } = this.getCanUpLvByCode(code)
    // The cost check is needed because the plan offers one level even when the bag cannot pay for
    // it.
    return this.getStarRdByCode(code) || (upLevel > 0 && GameUtils.isEnoughItem(cost))
  }

  /**
   * Tells whether a fetter can rise: the player has both divine powers, and the lower one of their stars is above its level.
   */
  canRaiseFetter({ id, fetter_id, fetter_att }: BeautyFetterRow): boolean {
    // A missing power counts as star -1, which is below every possible next level and so blocks
    // the fetter.
    const stars = fetter_id.map((code) => this.getVoByCode(code)?.star ?? -1)
    // A fetter without a level counts as -1, so its first level is 0 and two powers at star 0
    // suffice. At level 0, stars 3 and 1 allow level 1, provided that fetter_att has an entry for
    // it.
    const next = (this.getFetterLvById(id) ?? -1) + 1
    return Math.min(...stars) >= next && !!fetter_att?.[next]
  }

  private get raisable(): BeautyFetterRow[] {
    const rows = zq.cfg.get('Beauty').get('fetter')?.values ?? []
    return rows.filter((row) => this.canRaiseFetter(row))
  }

  private updateFetterRd(): void {
    this.light(BeautyVal.Red.fetter, this.raisable.length > 0)
  }

  /**
   * Shows one state by priority: unlock (6), then star (2), then free slot (1), otherwise 0. The
   * fetter badge has no part in it.
   */
  getGodtonAct(): number {
    return this.tag
  }
}
