import { zq } from '../app/zq'
import type { BaseUnitVO } from './BaseUnitVO'
import { Assert } from './battleLog'
import { FightBouts } from './FightBouts'
import { FightResources } from './FightResources'
import type { CommandTable } from './fightCommands'
import type { FightRecord, FightReport } from './fightRecords'
import { QuMuiTeam } from './fightTypes'
import {
  figurePath,
  heroFigure,
  isHero,
  type ShownUnit,
  type SideInfos,
  type SidePlayer,
  SUPPORT,
  sidePlayer,
  stanceUnitData,
  supportFigure,
} from './fightUnits'
import { PartnerUnitVO } from './PartnerUnitVO'
import type { BattleStatistics, StatisticsPair, UnitHp } from './report/BattleRecord'
import { StoredSlots } from './report/StoredSlots'
import { SubUnitVO } from './SubUnitVO'
import { isAssistantMatrix, isRivalSlot, noLifeIdxs, RIVAL, xianLvIdx } from './slots'
import type { SideHp } from './stage'

/** Units and records by field-wide slot. */
export interface BySlot<T> {
  [slot: string]: T
}

/** A report as playback takes it; the first step of an idle fight has no statistics yet. */
export type PreparedReport = Pick<FightReport, 'playerinfos' | 'wave_infos'> & Partial<FightReport>

const IDLE_OWNER = 'GuaJiBattleView'

/** One batch of one fight, prepared for playback; playback writes back the effects that the player has seen. */
export class FightDataVO extends FightBouts {
  fightType = ''
  fightId = 0
  /** round limit */
  round = 0
  batch = 0
  maxBatch = 1
  /** 1: a replay */
  isVideo = 0
  result = false
  playerInfos: [SidePlayer, SidePlayer] | [] = []
  playerHps: [SideHp, SideHp] | [] = []
  unitsInfo: BySlot<PartnerUnitVO | SubUnitVO> = {}
  hurtData: StatisticsPair | undefined = undefined
  hurtSqData: StatisticsPair | undefined = undefined
  hurtXianLvData: StatisticsPair | undefined = undefined
  preUnitVo: BySlot<UnitHp> | undefined = undefined
  preRound: number | undefined = undefined
  startSeed = 0
  endSeed = 0
  isFight = false
  isShow = false
  /** the end request is out */
  isSend = false
  /** damage shown against enemies */
  hurtAll = 0
  maxHurt = 0
  maxHurtName: string | undefined = undefined
  /** actions shown */
  actNumber = 0
  bossIdx: number | undefined = undefined
  teamIds: [own: number, rival: number] | [] = []
  /** the heroes beside the line-ups: own, rival */
  roleSkins: (PartnerUnitVO | undefined)[] = []
  shenTong: BySlot<ShownUnit> = {}
  shengTongMap: BySlot<PartnerUnitVO> = {}
  xianLv: BySlot<PartnerUnitVO> = {}
  xianLvMap: BySlot<ShownUnit> = {}
  matrixVos: BySlot<ShownUnit> = {}
  matrixMap: BySlot<PartnerUnitVO> = {}
  hasLeftTeam = false
  codes = new Map<number, number>()
  is_jump = false
  /** idle: enemies that torch and tap hits must not kill */
  delFireHurtDieIdxs: readonly number[] | undefined = undefined
  extName: string | undefined = undefined
  /** the stored battle log */
  uuid: string | undefined = undefined
  /** the page that a result window goes back to */
  returnUIID: number | undefined = undefined
  /** the data with which that page was opened */
  returnData: unknown = undefined
  start_time = 0
  /** slot of an idle unit that flies to the home page in the end */
  idx8Effect: number | undefined = undefined
  /** the commands that this fight was started with */
  commands: CommandTable | undefined = undefined

  setData(fightType: string, report: PreparedReport, idle = false, extName?: string): void {
    const fight = report.playerinfos
    this.isSend = false
    this.hurtAll = 0
    this.actNumber = 0
    this.roleSkins = []
    this.unitsInfo = {}
    this.codes = new Map()
    this.isParse = report.isInevt ?? false
    this.stored = this.isParse ? new StoredSlots(this.codes) : undefined

    this.fightType = fightType
    this.fightId = fight.id
    this.isVideo = fight.is_video ?? 0
    this.round = fight.round_max
    this.batch = fight.batch
    this.maxBatch = fight.maxBatch || 1
    this.result = fight.result === 1
    this.isGj = idle
    this.start_time = fight.start_time
    this.is_jump = report.is_jump ?? false
    this.delFireHurtDieIdxs = fight.delFireHurtDieIdxs
    this.idx8Effect = fight.idx8Effect
    this.extName = extName
    this.resources = new FightResources(
      idle ? IDLE_OWNER : String(fight.id),
      this.is_jump,
      (slot) => this.unitsInfo[slot]?.skinId,
    )

    const { challenge_team: own, rival_team: rival } = fight
    Assert(2, own.playinfos, `fighttype: ${fightType} no has left player mes`)
    Assert(2, rival.playinfos, `fighttype: ${fightType} no has right player mes`)
    this.playerInfos = [sidePlayer(own.playinfos ?? {}), sidePlayer(rival.playinfos ?? {})]
    this.playerHps = [noHp(), noHp()]
    this.overEnd = false
    this.setHurtDataALastHp(report.hurtData, report.preUnitVo, report.preRound)
    this.hurtSqData = report.hurtSqData
    this.hurtXianLvData = report.hurtXianLvData
    this.parsePlayerData(fight)

    this.clearTime()
    this.parseWaves(report.wave_infos)
    if (!extName) {
      this.setTitleName()
    }
  }

  /** Units that entered the fight while it went on: how a stored report names them, and their slots. */
  get newAddList(): ReadonlyMap<string, number> | undefined {
    return this.stored?.newAddList
  }

  get fightTypeConfig() {
    return zq.cfg.get('Fight').get('BattleSettlementConfig').get(this.fightType)
  }

  setHurtDataALastHp(
    statistics: StatisticsPair | undefined,
    lastHp: BattleStatistics['preUnitVo'] | undefined,
    rounds: number | undefined,
  ): void {
    this.hurtData = statistics
    this.preUnitVo = lastHp
    this.preRound = rounds
  }

  setTitleName(): void {
    if (QuMuiTeam.includes(this.fightType)) {
      this.extName = this.playerInfos[1]?.name
    }
  }

  // ---------------------------------------------------------------- units

  parsePlayerData(fight: FightRecord): void {
    const { challenge_team: own, rival_team: rival } = fight
    const sides = [own.playinfos ?? {}, rival.playinfos ?? {}] as [SideInfos, SideInfos]
    this.hasLeftTeam = false
    this.startSeed = fight.seed
    this.endSeed = fight.end_seed ?? fight.seed
    sides.forEach((infos, at) => {
      this.preRoleRes(infos, at === 0)
    })
    ;[own, rival].forEach((team, side) => {
      for (const unit of Object.values(team.stance)) {
        if (side === 1 && unit.pos < RIVAL) {
          unit.pos += RIVAL
        }
        this.addStanceUnit(unit, sides[side] as SideInfos, side)
      }
    })
    this.teamIds = [sides[0].teamId ?? 1, sides[1].teamId ?? 1]
    ;[own, rival].forEach((team, side) => {
      const base = side * RIVAL
      for (const unit of team.couple_stance ?? []) {
        this.setShenTongOrXianLv(unit, base + 10, this.shenTong)
        this.setXianLvOrStData(unit, 0, this.shengTongMap, SUPPORT.DIVINE_POWER)
      }
      for (const unit of team.beauty_stance ?? []) {
        this.setXianLvOrStData(unit, base + 20, this.xianLv, SUPPORT.FAIRY)
        this.setShenTongOrXianLv(unit, 0, this.xianLvMap)
      }
      for (const unit of team.matrix_stance ?? []) {
        this.setShenTongOrXianLv(unit, base + 30, this.matrixVos)
        this.setXianLvOrStData(unit, 0, this.matrixMap, SUPPORT.MATRIX)
      }
    })
  }

  private addStanceUnit(unit: ShownUnit, infos: SideInfos, side: number): void {
    const data = stanceUnitData(unit, infos)
    const info = this.playerInfos[side]
    this.codes.set(unit.pos, unit.code)
    if (this.isParse && !isHero(unit.code) && data.skin) {
      this.resources?.prebattleUnitRes(data.skin)
    }
    if (info && isHero(unit.code)) {
      info.hasRole = true
    }
    if (noLifeIdxs.includes(unit.pos)) {
      this.unitsInfo[unit.pos] = new SubUnitVO(data)
      return
    }
    const vo = new PartnerUnitVO()
    vo.initData(data)
    this.unitsInfo[unit.pos] = vo
    this.hasLeftTeam ||= side === 0
    const total = this.playerHps[side]
    if (total) {
      total.cHp += unit.hp ?? 0
      total.sHp += unit.hp ?? 0
      total.aHp += unit.maxHp ?? 0
    }
    if (unit.isBoss) {
      if (info) {
        info.isBoss = true
      }
      this.bossIdx = side === 1 ? unit.pos : this.bossIdx
    }
  }

  /** Moves the record to its field-wide slot and files it there. */
  setShenTongOrXianLv(unit: ShownUnit, offset: number, map: BySlot<ShownUnit>): void {
    moveTo(unit, offset)
    map[unit.pos] = unit
  }

  /** The same for the figure that is drawn when the unit acts. */
  setXianLvOrStData(unit: ShownUnit, offset: number, map: BySlot<PartnerUnitVO>, kind: number): void {
    moveTo(unit, offset)
    if (kind !== SUPPORT.DIVINE_POWER && !isAssistantMatrix(unit.pos)) {
      this.resources?.prebattleUnitRes(figurePath(unit.code))
    }
    map[unit.pos] = supportFigure(unit, unit.pos, kind)
  }

  preRoleRes(infos: SideInfos, own: boolean): void {
    const hero = heroFigure(infos, own)
    if (hero?.skin) {
      this.resources?.prebattleUnitRes(hero.skin)
      this.roleSkins[own ? 0 : 1] = hero
    }
  }

  // ---------------------------------------------------------------- changes by playback

  private side(own: boolean): (PartnerUnitVO | SubUnitVO)[] {
    return Object.values(this.unitsInfo).filter(({ idx }) => isRivalSlot(idx) !== own)
  }

  getAliveTeam(own = true): boolean {
    return this.side(own).some(({ hp }) => hp > 0)
  }

  onHpChange(change: number, slot: number): void {
    const total = this.playerHps[isRivalSlot(slot) ? 1 : 0]
    if (total) {
      total.cHp = Math.max(total.cHp + change, 0)
    }
  }

  /** Sums the side up anew. */
  upDateMaxHps(own = false): void {
    const total = this.playerHps[own ? 0 : 1]
    if (total) {
      const sum = (field: 'hp' | 'maxHp') =>
        this.side(own).reduce((all: number, unit: BaseUnitVO) => all + unit[field], 0)
      total.aHp = sum('maxHp')
      total.cHp = sum('hp')
    }
  }

  addHurtAll(amount: number): void {
    this.hurtAll += amount
  }

  /** The biggest hit shown and where it came from; slot 0 is the player's own. */
  updateMaxHurt(slot: number, amount: number): void {
    if (this.maxHurt > amount) {
      return
    }
    this.maxHurt = amount
    this.maxHurtName =
      slot === 0 ? '点击伤害' : this.unitsInfo[slot]?.name || (xianLvIdx.includes(slot) ? '仙侣技能' : '神通技能')
  }

  spitActionBount(): void {
    for (const unit of Object.values(this.unitsInfo)) {
      unit.spitActionBount()
    }
  }

  /** The bout has been shown; the one before the last is not needed any more. */
  syncToCurData(): void {
    for (const unit of Object.values(this.unitsInfo)) {
      unit.syncToCurData()
    }
    if (this.currentBout >= 2) {
      this.batchInfo[this.currentBout - 2] = undefined
    }
  }
}

const noHp = (): SideHp => ({ cHp: 0, sHp: 0, aHp: 0 })

/** A record that stands in several batches is at its slot already. */
function moveTo(unit: ShownUnit, offset: number): void {
  if (offset > 0) {
    unit.pos = offset + (unit.pos % 10)
  }
}
