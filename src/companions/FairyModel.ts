/*
 * Keeps the player's fairies and fetters and works out what can be raised next. `KIND` hands the
 * shared CompanionModel the parts that differ for fairies, such as the table, the constructor and
 * the line-up lookups. Server records enter through `setOneFairy` and `setFetters`;
 * `getCanUpLvByCode` then plans a level or a break from the stored fairy, and the badge checks
 * reduce that plan to yes or no. Questions about the line-up go to `mainTeam` and fall back to a
 * neutral value while there is none.
 */
import type { Message } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { FairyRow } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { KnownMap } from '../app/reads'
import { models, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { BAG_TYPE } from '../items/BagEnum'
import { type Batch, levelBatch } from '../items/levelBatch'
import { type CompanionKind, CompanionModel } from './CompanionModel'
import { FairyVO } from './FairyVO'
import { starCap } from './rules'
import { BASE_ATTRIBUTES } from './shownAttributes'
import type { FairyLvRow } from './tables'

export const FairyVal = {
  Red: {
    vacancy: 70290301,
    battleUp: 70290302,
    upstar: 70290303,
    battleBreak: 70290304,
    unlock: 70290305,
    talent: 70290306,
  },
  baseAttrType: BASE_ATTRIBUTES,
} as const

const KIND: CompanionKind<FairyVO> = {
  word: 'fairy',
  reds: FairyVal.Red,
  // A getter, so loading this module does not read `UIID` yet; the value is looked up on access.
  get uiid() {
    return UIID.FairyInfoPage
  },
  mark: BAG_TYPE.FAIRY,
  rows: () => zq.cfg.get('Fairy').get('Fairy'),
  make: (code) => new FairyVO({ code }),
  indexIn: (team, code) => team.getFairyIndex(code),
  freeSlot: (team) => team.getFairyPosition(),
  slots: 3,
}

export interface FairyPlan extends Batch {
  isBreak: boolean
}

const fairy = () => zq.cfg.get('Fairy')

/** The player's fairies. */
export class FairyModel extends CompanionModel<FairyVO> {
  /**
   * `declare` adds a type without emitting a field, so this line neither sets nor resets the
   * instance.
   */
  declare static readonly ins: FairyModel

  /** fetter -> star */
  readonly fetters = new KnownMap<number, number>()

  protected override get kind(): CompanionKind<FairyVO> {
    return KIND
  }

  getAllFairies(): FairyVO[] {
    return this.all
  }

  /** @public */
  getAllFairyCfg(): FairyRow[] {
    return fairy().get('Fairy').values
  }

  getNewVo(code: number, level = 0, break_level = 0, star = 0): FairyVO {
    return new FairyVO({ code, level, break_level, star })
  }

  getNewVoByData(data: FairyVO | Partial<Message<'Fairy'>>): FairyVO {
    return new FairyVO(data)
  }

  // messages of the server

  setOneFairy({ fairy: record }: Message<'Res_Fairy'>): void {
    this.take(record)
  }

  setFetters({ fetter_ids }: Message<'Res_Fairy_Fetters'>): void {
    // Adds or overwrites. An id that the message leaves out keeps its star here; removal goes
    // through the `forget` that FairyProxy registers.
    for (const { key, value } of fetter_ids) {
      this.fetters.set(key, value)
    }
  }

  // the main line-up

  getBattleByIdx(position: number): number {
    // With `||` instead of `??`, a code of 0 also turns into -1, just as an empty place does.
    return this.mainTeam?.getFairy(position)?.code || -1
  }

  getUnlockByIdx(position: number): boolean {
    return this.mainTeam?.checkFairyIndexUnlock(position) ?? false
  }

  override getBattleAttr(): AttributesVO {
    return this.mainTeam?.getFairiesAttributes() ?? AttributesVO.create()
  }

  getFetterAttrs(debug = false): AttributesVO {
    return this.getFetterAttributes(this.fetters, debug)
  }

  /**
   * Takes the stars as a parameter, so a set other than the player's own can be summed. A fetter
   * or star without a row hands undefined to `merge`.
   */
  getFetterAttributes(stars: ReadonlyMap<number, number>, debug = false): AttributesVO {
    const sum = AttributesVO.create().openDebug(debug, 'Fairy.Fetters')
    for (const [id, star] of stars) {
      sum.merge(fairy().get('Fetter').get(id)?.fetter_att?.[star])
    }
    return sum
  }

  // growth

  override get maxStar(): number | undefined {
    // Built from the same two inputs as the cap in FairyVO's `getStarCfg`; the two have to agree,
    // or a star could be offered that has no row.
    return starCap(fairy().get('Config').restrict, models.ServerModel.flyCnt)
  }

  /** Gives the next break if it is due, otherwise the largest batch of levels that the bag covers. */
  getCanUpLvByCode(code: number): FairyPlan {
    const vo = this.getVoByCode(code)
    if (!vo) {
      return { upLevel: 0, cost: [], isBreak: false }
    }
    const { max_lv, upgrade_number } = fairy().get('Config')
    const { level, break_level, quality } = vo
    const last = max_lv[quality] ?? 0
    const rows = fairy().get('Lv')
    const next = rows.get(level + 1)
    const costOf = (row: FairyLvRow) => row[`upgrade_cost${quality}`]
    const stage = next?.lv_id ?? 0
    // A break is due when the next level belongs to a later stage than the one broken to. With
    // level 10 in stage 1, level 11 in stage 2 and `break_level` 1, the stage differs and 1 < 2,
    // so the break to 2 is planned. Once `break_level` is 2 the test fails and level 11 is planned
    // as a normal level. A next row without a price for this quality does not ask for a break.
    if (next && break_level < stage && stage !== vo.getLevelCfg()?.lv_id && costOf(next)) {
      const cost = fairy().get('BreakLv').get(stage)?.break_cost ?? []
      return { upLevel: level < last ? 1 : 0, cost, isBreak: true }
    }
    // Rows outside the stage already broken to count as shut for the batch.
    const isShut = ({ lv_id }: FairyLvRow) => lv_id !== break_level
    const plan = levelBatch({ rows, level, last, batches: upgrade_number, costOf, isShut })
    // A batch of 0 is raised to 1 below the level cap, so `upLevel` alone does not prove that the
    // bag covers the price. Callers have to check `cost` as well.
    return { ...plan, upLevel: plan.upLevel || (level < last ? 1 : 0), isBreak: false }
  }

  // badges

  override get badgeChecks(): readonly (() => void)[] {
    // Extends the inherited list; returning just the two fairy checks would drop the shared ones.
    return [...super.badgeChecks, this.checkUpLvAllVo, this.checkTalentAllVO]
  }

  /** Lights the badges for levels and breaks of the fairies in the line-up. */
  private checkUpLvAllVo(): void {
    const fighting = this.ownCodes.filter((code) => this.getBattleByCode(code) > 0)
    this.light(
      FairyVal.Red.battleUp,
      fighting.some((code) => this.getLevelRdByCode(code)),
    )
    this.light(
      FairyVal.Red.battleBreak,
      fighting.some((code) => this.getBreakRdByCode(code)),
    )
  }

  getTalentUpByCode(code: number): { canUp: boolean } {
    const vo = this.getVoByCode(code)
    return { canUp: vo?.getTalentPointList().some(({ id }) => vo.talentIsCanUp(id).can) ?? false }
  }

  private checkTalentAllVO(): void {
    // If the check for the talent panel fails, nothing is written and the badge keeps its last
    // count.
    if (GameUtils.checkOpenLimit(UIID.FairyTalenPanel, false)) {
      const isLit = this.ownCodes.some((code) => this.getTalentUpByCode(code).canUp)
      zq.rd.setRdTimes(FairyVal.Red.talent, Number(isLit))
    }
  }

  getLevelRdByCode(code: number): boolean {
    // True for an affordable break too, because a break plan carries `upLevel` 1 below the level
    // cap. A fairy the player lacks gives `upLevel` 0 and so false.
    const { upLevel, cost } = this.getCanUpLvByCode(code)
    return upLevel > 0 && GameUtils.isEnoughItem(cost)
  }

  private getBreakRdByCode(code: number): boolean {
    const { isBreak, cost } = this.getCanUpLvByCode(code)
    return isBreak && GameUtils.isEnoughItem(cost)
  }

  override getRedByCode(code: number): boolean {
    // Needs no separate look at breaks: below the level cap `getLevelRdByCode` already covers
    // them.
    return this.getStarRdByCode(code) || this.getLevelRdByCode(code)
  }

  getFairyAct(): number {
    return this.tag
  }
}
