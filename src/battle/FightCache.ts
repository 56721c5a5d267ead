/*
 * Holds prepared fights by battle type and batch, and takes them from the report through playback
 * to the final result. A single report or a whole challenge is parsed, filed, made current and
 * handed to `FightCtr`, which shows it or, on a jump, ends it at once. An idle fight grows
 * instead: its first step files a new fight, and later steps append bouts to that one. The
 * server's push can still change who has won afterwards. Clearing a type also stops the timers of
 * its fights and removes the commands they own.
 */
import type { Message } from '../../proto'
import { GameEvent } from '../app/registry'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { log } from '../framework'
import { ofClient } from '../framework/client'
import { Assert } from './battleLog'
import { BlackBoardEnum } from './blackboard'
import { EGuaJiSign, MULT_PVE_RESULT, MULT_PVP_RESULT } from './FightConst'
import { FightCtr } from './FightCtr'
import { FightDataVO, type PreparedReport } from './FightDataVO'
import { BattleCmdType } from './fightCommands'
import type { FightBatches, FightRecord, FightReport, IdleStep } from './fightRecords'
import { gJBattleType, teamsType } from './fightTypes'
import { takeServerResult } from './serverResult'
import { presentation, stages } from './stage'

/** one fight, or the battles of a challenge by number */
export type FightsOfType = { [batch: string]: FightDataVO }

/** Signs of the first step of an idle fight. */
const BEGINS: readonly number[] = [EGuaJiSign.StartAction, EGuaJiSign.NoTeamAction, EGuaJiSign.BoundAction]
const ATTACKS_BEGIN_OFF = 3

/** Every fight that is prepared for playback, by battle type and batch. */
export class FightCache {
  private static readonly own = ofClient(() => new FightCache())

  static get ins(): FightCache {
    return FightCache.own()
  }

  readonly fightCacheList: { [fightType: string]: FightsOfType | undefined } = {}
  /** battle type to the batch that is played; outlives the fights */
  readonly fightsCurIndexMap: { [fightType: string]: number | undefined } = {}
  /** the type started last */
  curFightType: string | undefined = undefined
  /** battle log of the server's last result */
  tempVideoId: string | undefined = undefined
  /** fights whose end the server has confirmed */
  private readonly heard = new Set<string>()

  /**
   * Without arguments this is the current batch of the type started last. An explicit batch 0 is
   * respected, because only a missing batch falls back to the current one.
   */
  getFightCache(fightType = this.curFightType, batch?: number): FightDataVO | undefined {
    return fightType === undefined
      ? undefined
      : this.fightCacheList[fightType]?.[batch ?? this.getFightsCurIndex(fightType)]
  }

  getFightCaches(fightType: string): FightsOfType | undefined {
    return this.fightCacheList[fightType]
  }

  /** @public */
  getfightTypeCacheList(fightType: string): FightsOfType | undefined {
    return this.fightCacheList[fightType]
  }

  getFightBatchCount(fightType: string): number {
    return Object.keys(this.fightCacheList[fightType] ?? {}).length
  }

  getFightMaxIndex(fightType: string): number | undefined {
    const batches = this.fightCacheList[fightType]
    return batches && Math.max(...Object.keys(batches).map(Number))
  }

  getFightsCurIndex(fightType: string): number {
    return this.fightsCurIndexMap[fightType] ?? 0
  }

  /**
   * A type without fights is ignored, so file the fights first and choose the batch afterwards.
   */
  setFightsCurIndex(fightType: string, batch = 0): void {
    if (this.fightCacheList[fightType]) {
      this.fightsCurIndexMap[fightType] = batch
    }
  }

  // ---------------------------------------------------------------- reports

  parseFightData(fightType: string, report: PreparedReport, idle = false): FightDataVO | undefined {
    if (!Assert(2, fightType, 'no has fightid')) {
      return undefined
    }
    const { id, batch } = report.playerinfos
    const fight = new FightDataVO()
    this.fightCacheList[fightType] ??= {}
    this.fightCacheList[fightType][batch] = fight
    // The fight keeps the very table that is filed under its id. `clearFightTypeCache` compares
    // the two by identity to find out whether the commands still belong to this fight.
    fight.commands = FightCtr.ins.commandsOf(id)
    fight.setData(fightType, report, idle, FightCtr.ins.getPbCmdItem(id, BattleCmdType.ExtData)?.res?.exName)
    return fight
  }

  /** One fight on its own: a replay of one batch too. */
  setFightData(report: FightReport, _flag: boolean, fightType: string): void {
    const { playerinfos, is_jump } = report
    const idle = gJBattleType.includes(fightType)
    const known = this.getFightCache(fightType, playerinfos.batch)
    // A report of the fight that is already cached reuses it, and its bouts aren't made again. An
    // idle fight is never reused here, even with the same id and seed.
    const isThere = !idle && known !== undefined && isSameFight(known, playerinfos)
    if (known && !isThere) {
      // Removes all batches of the type, not just the one that is replaced.
      this.clearFightTypeCache(fightType)
    }
    if (known && idle) {
      FightCtr.ins.writeIdle(BlackBoardEnum.IsResesence, true)
    }
    const fight = isThere ? known : this.parseFightData(fightType, report, idle)
    if (!fight || !Assert(2, fight, 'fightType: %$ no has fight data', playerinfos.id)) {
      return
    }
    // A jump shows nothing: the batch is made current and the end is handled at once.
    // `curFightType` keeps naming the fight that was started last.
    if (is_jump) {
      this.setFightsCurIndex(fightType, fight.batch)
      FightCtr.ins.onEndBefore(fightType, true, fight.batch)
      return
    }
    fight.isFight = true
    this.start(fightType, fight.batch)
  }

  setFightAllData({ type, res, isJump }: FightBatches): void {
    this.clearFightTypeCache(type)
    // After a jump only the last battle is prepared. It keeps its own batch number, so of three
    // battles just batch 2 is filed, and 2 becomes the current batch below.
    const played = isJump ? res.slice(-1) : res
    for (const report of played) {
      this.parseFightData(type, report)
    }
    const batch = played[0]?.playerinfos.batch ?? 0
    if (isJump) {
      this.setFightsCurIndex(type, batch)
      FightCtr.ins.onEndBefore(type, true)
      return
    }
    this.start(type, batch)
  }

  /**
   * `onPrepareFight` is told only the type, so the batch and the type must be noted before the
   * call for a lookup to find the right fight.
   */
  private start(fightType: string, batch: number): void {
    this.setFightsCurIndex(fightType, batch)
    this.curFightType = fightType
    FightCtr.ins.onPrepareFight(fightType)
  }

  // ---------------------------------------------------------------- the idle fight

  setGjBattleData(step: IdleStep, fightType: string): void {
    const known = this.getFightCache(fightType, step.batch)
    // A step also begins a fight when none is cached for its batch, whatever its sign. Such a step
    // has to bring `playerinfos`.
    const isNew = !known || BEGINS.includes(step.sign)
    const fight = isNew ? this.beginIdleFight(step, fightType) : known
    if (!fight) {
      return
    }
    if (isNew) {
      // The waves of a first step were parsed when the fight was made. Appending them here as well
      // would show them twice.
      this.clearStage(fight)
    } else {
      fight.parseBoutData(step.wave_info)
      if (step.hurtData) {
        fight.setHurtDataALastHp(step.hurtData, step.preUnitVo, step.preRound)
      }
    }
    fight.gjSign = step.sign
    fight.endSeed = step.curSeed
    // the simulation can only turn a lost fight into a won one: torch and tap hits count as well
    fight.result ||= step.result === 1
    fight.isFight = true
    // Called directly and not through `start`, so an idle step leaves `curFightType` as it is.
    FightCtr.ins.onPrepareFight(fightType)
  }

  private beginIdleFight(step: IdleStep, fightType: string): FightDataVO | undefined {
    const { playerinfos, wave_info, isInevt, hurtData, preUnitVo, preRound } = step
    // The old fight goes before the step is checked. A first step without `playerinfos` therefore
    // leaves the type empty, and the caller stops there.
    this.clearFightTypeCache(fightType)
    if (!Assert(2, playerinfos, 'fightType: %$ no has fight data', step.fightId) || !playerinfos) {
      return undefined
    }
    log.custom.info(this.logStance(playerinfos.challenge_team.stance))
    log.custom.info(this.logStance(playerinfos.rival_team.stance))
    const report = { playerinfos, wave_infos: wave_info, isInevt, hurtData, preUnitVo, preRound }
    this.setFightsCurIndex(fightType, step.batch)
    return this.parseFightData(fightType, report, true)
  }

  /** A new idle fight begins on an empty stage. */
  private clearStage(fight: FightDataVO): void {
    const ctr = FightCtr.ins
    // With no guide time the watch in `FightCtr.update` stays quiet, so it won't start another
    // idle fight on top of this one.
    ctr.guideTime = null
    ctr.writeIdle(BlackBoardEnum.IsResesence, true)
    if (stages.home?.losePanel) {
      stages.home.losePanel.node.active = false
    }
    const banner = ctr.readIdle<Node>(BlackBoardEnum.BossFlutter)
    banner?.destroy()
    // The blackboard must forget the destroyed banner, or the next new fight would find it and
    // destroy it again.
    ctr.deleteIdle(BlackBoardEnum.BossFlutter)
    if (ctr.fightCfg(fight.fightId)?.appear === ATTACKS_BEGIN_OFF) {
      ctr.stopAttacks()
      ctr.isStopFire = true
      zq.gms.dispatchEvent(GameEvent.ExpTorchFireStatu, false)
    }
    presentation.numbers?.setGuaJiComState()
    ctr.fireActNum = 0
  }

  logStance(stance: FightRecord['challenge_team']['stance'] | undefined): string {
    const units = Object.values(stance ?? {})
    return units.length ? units.map(({ pos, code }) => `站位：${pos}, cid：${code}`).join('') : '没队伍信息'
  }

  // ---------------------------------------------------------------- the server's result

  /** After a lost line the last ones are told again. */
  updateBattleResult(push: Message<'Res_Battle_Result'>): void {
    // The uuid is remembered before any fight is looked up, so a repeated push is dropped even if
    // the first one found no fight.
    if (!push.fight_id || this.heard.has(push.uuid)) {
      return
    }
    this.heard.add(push.uuid)
    const fightType = String(push.fight_id).slice(0, 3)
    const isWon = push.result === 1
    const fights = Object.values(this.fightCacheList[fightType] ?? {})
    const last = fights.at(-1)
    // the last one stands for the whole, and may have been told of others
    const wonBefore = (own: FightDataVO) => fights.filter((one) => one !== own && one.result).length
    this.tempVideoId = push.uuid
    for (const fight of fights) {
      // Every fight passed on the way hands the outcome to the last one. If no id matches, as with
      // 10200009 when only 10200001 is cached, the last fight is left with the pushed result.
      if (fight.fightId !== push.fight_id) {
        if (last) {
          last.result = isWon
        }
        continue
      }
      const isDecidedByAll = MULT_PVP_RESULT.includes(fightType) && fight.batch >= fights.length - 1
      // The last battle of such a match gets the result of the whole. With three battles, two
      // earlier wins and a lost push give 2 + 0 >= 1.5, a win; one earlier win gives 1 >= 1.5, a
      // loss. With two battles, one win is enough. The fight's own old result isn't counted, since
      // the push may have set it a moment ago and it would count twice.
      fight.result = isDecidedByAll ? wonBefore(fight) + Number(isWon) >= fights.length / 2 : isWon
      if (!takeServerResult(fight, push)) {
        continue
      }
      // For these types one push decides the whole challenge and overwrites what the other batches
      // had.
      if (MULT_PVE_RESULT.includes(fightType)) {
        for (const one of fights) {
          one.result = isWon
        }
      }
      return
    }
  }

  // ---------------------------------------------------------------- the end

  /** The type's current batch and `curFightType` stay as they are. */
  clearFightTypeCache(fightType: string): void {
    for (const fight of Object.values(this.fightCacheList[fightType] ?? {})) {
      // Without this the timer would go on making bouts for a fight that nobody can look up any
      // more.
      fight.clearTime()
      if (!fight.isGj) {
        presentation.resources?.newCleaClsRes(String(fight.fightId))
      }
      // a new fight with the same id has put its own commands there already
      if (fight.commands && FightCtr.ins.commandsOf(fight.fightId) === fight.commands) {
        FightCtr.ins.delePbCmdItem(fight.fightId)
      }
    }
    delete this.fightCacheList[fightType]
  }

  /** Fights that have been shown, for the window that tells of them. */
  takeBack(fights: FightsOfType): void {
    // All the fights go back as one object, filed under the type they carry. What was filed there
    // before is replaced without being cleared.
    for (const fight of Object.values(fights)) {
      this.fightCacheList[fight.fightType] = fights
    }
  }

  /** Fights of several teams keep their batches and lose only their bouts. @public */
  clearMuiTeamWaveInfo(fightType: string): void {
    if (teamsType(fightType) === 0) {
      this.clearFightTypeCache(fightType)
      return
    }
    for (const fight of Object.values(this.fightCacheList[fightType] ?? {})) {
      // The timer has to stop first, or the next slice would put new bouts into the emptied list.
      fight.clearTime()
      fight.batchInfo = []
    }
  }
}

/**
 * The same id with another seed is another fight, and so is a replay of a live one. A report
 * without `is_video` counts as 0.
 */
const isSameFight = (known: FightDataVO, fight: FightRecord): boolean =>
  known.fightId === fight.id && known.startSeed === fight.seed && known.isVideo === (fight.is_video ?? 0)

declare module '../app/services' {
  interface FightCacheService extends FightCache {}
}
