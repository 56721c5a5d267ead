/*
 * Takes a single fight from the player's request to the report for playback and the messages to
 * the server. `dispatchBattle` refuses what can't start, `begin` stores the commands and settles
 * the seed, and one of three roads follows: a stored report, a fight against a player's team or
 * one against the enemies of a table row. Commands lie in `FightCtr` under the fight's id, where
 * later steps read them back, so they must be stored before a road is taken. `executeBattle`
 * passes idle fights to `IdleBattle` and simulates others at once through `computexecuteBattle`,
 * which callers with several batches also use directly.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { FightRow } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { copyData } from '../../app/utils/Functions'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import type { TeamRecord } from '../BattleInput'
import { BattleLog, battleDebug } from '../battleLog'
import { BattleType, battleTypeOf, EGuaJiSign } from '../FightConst'
import { FightCtr } from '../FightCtr'
import { totalTime } from '../FightHost'
import { BattleCmdType, type CommandTable, type FightCommand } from '../fightCommands'
import type { FightRecord, FightReport } from '../fightRecords'
import { battlePvp, gJBattleType } from '../fightTypes'
import { LAST_SEED, roundsAgainst, roundsOfDuel } from '../rules'
import { runBattle } from '../runBattle'
import { sendEndRequest } from './endRequest'
import { FightTeams, fightersOf } from './FightTeams'
import { fightTables } from './fightTables'
import { IdleBattle } from './IdleBattle'
import type { NetTeam } from './netTeam'
import { setAllSkill, setReportPresssing } from './pressing'
import './tables'

/** A fight is not started twice within this time: a double tap is one. */
const REPEAT_GUARD = 80

/**
 * The range starts at 1 because 0 stands for "no seed" in `seedOf` and in the choices built on it.
 */
export const newSeed = (): number => MathUtls.random(1, LAST_SEED)
/**
 * A missing or unreadable seed becomes NaN and then 0.
 */
export const seedOf = (commands: CommandTable): number =>
  Number(commands[BattleCmdType.PvpMutRes]?.res?.begin_seed) || 0

/**
 * What one start was asked for; `begin` adds the seed, and the roads pass the whole on unchanged.
 */
interface Order {
  readonly fightId: number
  readonly lineUpId: number
  readonly isSkip: boolean
  readonly commands: CommandTable
  readonly isIdle: boolean
  /**
   * Can be false for idle and stored fights, which `dispatchBattle` lets through without a
   * line-up.
   */
  readonly hasUnits: boolean
  readonly seed: number
}

/** Starts one fight, lets it be played, and tells the server how it ended. */
export abstract class SingleFights extends FightTeams {
  /** idle fights go on one action at a time */
  readonly isOpenFire = true
  /** fight -> when it was last started */
  private readonly ckeckSynbattle = new Map<number, number>()
  /**
   * One idle battle at a time: starting another closes the one that is still running.
   */
  private readonly idle = new IdleBattle()

  battlePve(fightId: number, lineUpId: number = FormConst.PASS, isSkip = false, commands: CommandTable = {}): void {
    log.custom.info('%c调用战斗id:', 'color:green', fightId)
    // This doesn't force the road against table enemies: `begin` also looks at the fight's type.
    this.dispatchBattle(fightId, lineUpId, isSkip, commands)
  }

  battlePvp(
    fightId: number,
    lineUpId: number = FormConst.PASS,
    isSkip = false,
    enemy?: NetTeam,
    commands: CommandTable = {},
  ): void {
    this.dispatchBattle(fightId, lineUpId, isSkip, commands, true, enemy)
  }

  dispatchBattle(
    fightId: number,
    lineUpId: number,
    isSkip: boolean,
    commands: CommandTable = {},
    isPvp = false,
    enemy?: NetTeam,
  ): void {
    const type = battleTypeOf(fightId)
    const isIdle = gJBattleType.includes(type)
    const hasUnits = this.hasUnits(lineUpId)
    if (!hasUnits) {
      BattleLog(1, 'cls: BattleCtr(dispatchBattle) => 队伍id：%$ 没有队伍数据', lineUpId)
    }
    const isStored = type === BattleType.VIEW_BATTLE
    // `isRepeated` notes the time of the start, so it is asked last: a fight refused for lack of
    // units doesn't block the next try.
    if ((!hasUnits && !isIdle && !isStored) || this.isRepeated(fightId)) {
      return
    }
    this.afterGrowth(fightId, () => this.begin({ fightId, lineUpId, isSkip, commands, isIdle, hasUnits }, isPvp, enemy))
  }

  private begin(asked: Omit<Order, 'seed'>, isPvp: boolean, enemy: NetTeam | undefined): void {
    const { fightId, commands, isIdle } = asked
    const type = battleTypeOf(fightId)
    if (isIdle) {
      FightCtr.ins.guaJiShowLoseTime = totalTime()
      // `hpsOfLastWave` reads this map later, so emptying it here lets no HP carry over from the
      // wave before.
      if (battleDebug.guaJiNoHp) {
        FightCtr.ins.gjLeftUnitHps = {}
      }
    }
    // Must come before the roads: `prepare`, `sendOpenRequest` and `executeBattle` look up or
    // delete commands under this id.
    FightCtr.ins.setPbCmd(fightId, commands)
    // The commands' seed goes first, then the enemy's, then a new one; 0 and NaN fall through.
    // Without a seed in the commands, an enemy's `begin_seed` of 812 is used.
    const seed = seedOf(commands) || Number(enemy?.begin_seed) || newSeed()
    const order: Order = { ...asked, seed }
    // Tested first, so a stored fight is shown as stored even when it was started through
    // `battlePvp`.
    if (type === BattleType.VIEW_BATTLE) {
      this.showStored(order)
    } else if (isPvp || battlePvp.includes(type)) {
      this.startPvp(order, enemy)
    } else {
      this.startPve(order)
    }
  }

  protected hasUnits(lineUpId: number): boolean {
    // `PASS` stands for the main line-up; other values are looked up as ids.
    const team = lineUpId === FormConst.PASS ? models.FormModel.getMain() : models.FormModel.getOne(lineUpId)
    return !!team && fightersOf(team).length > 0
  }

  private isRepeated(fightId: number): boolean {
    const now = totalTime()
    const last = this.ckeckSynbattle.get(fightId)
    // A refused start doesn't renew the time. After a start at 1000, one at 1050 is refused, and
    // one at 1080 passes because 80 is not less than 80.
    const isRepeated = last !== undefined && now - last < REPEAT_GUARD
    if (!isRepeated) {
      this.ckeckSynbattle.set(fightId, now)
    }
    return isRepeated
  }

  // the roads

  private showStored(order: Order): void {
    const stored = storedReport(CfgUtils.getFightCfg(order.fightId))
    if (!stored) {
      log.business.error('no has battle_data', order.fightId)
      return
    }
    // The report takes the id under which it was started, as the stored one may carry another.
    // Nothing is simulated on this road.
    Object.assign(stored.playerinfos, { id: order.fightId, is_video: 1 })
    this.sendOpenRequest(order)
    const { current_round: preRound } = stored as FightReport & { current_round?: number }
    FightCtr.ins.onReceiveData({ ...stored, is_jump: order.isSkip, preRound: preRound ?? 0, isInevt: true })
  }

  private startPvp(order: Order, enemy: NetTeam | undefined): void {
    const { fightId } = order
    if (!enemy) {
      BattleLog(2, 'pvp必须要传敌方战场队伍信息和开始的随机种子')
      return
    }
    const record = {
      ...this.newRecord(order, roundsOfDuel(CfgUtils.getFightCfg(fightId))),
      rival_team: this.makeNetTeam(enemy, fightId),
      result: 0,
    }
    // Sent once the record is complete, and before the fight, because `executeBattle` can send the
    // end request within the same call.
    this.sendOpenRequest(order)
    this.fight(order, record, true)
  }

  private startPve(order: Order): void {
    const { fightId, isIdle } = order
    const fight = CfgUtils.getFightCfg(fightId)
    if (!fight) {
      log.business.error('no has fightConfig: ', fightId)
      return
    }
    // Built before the road is known, since a scripted fight needs the player's line-up from it
    // too.
    const record = this.newRecord(order, roundsAgainst(fight, isIdle))
    const scripted = storedReport(fight)
    if (scripted) {
      this.sendOpenRequest(order)
      this.playScripted(order, scripted, record.challenge_team)
    } else {
      const rival_team = this.makeMonsterTeam(fight)
      this.sendOpenRequest(order)
      this.fight(order, { ...record, condition: fight.condition, rival_team, result: 1 }, false)
    }
  }

  private newRecord({ fightId, lineUpId, commands, isIdle, hasUnits, seed }: Order, round_max: number) {
    const shares = commands[BattleCmdType.LeftHps]?.res
    // Undefined without a `LeftHps` command; the last argument of `MakeUserTeam` tells the two
    // cases apart.
    const left = shares ? GameUtils.parseBattleCmdLeftHp(lineUpId, shares) : undefined
    const challenge_team = this.MakeUserTeam(lineUpId, hasUnits, isIdle, fightId, left, !!left)
    // The condition of 0 stays for fights against players; `startPve` replaces it with the row's.
    return { id: fightId, round_max, condition: 0, challenge_team, batch: 0, seed, start_time: totalTime() }
  }

  /** The idle fight's commands stay for its next waves. */
  private sendOpenRequest({ fightId, commands }: Order): void {
    const open = commands[BattleCmdType.OpenReq]
    if (open) {
      zq.net.sendMsg(open.pbId ?? 0, open.res)
      FightCtr.ins.delePbCmdItem(fightId, BattleCmdType.OpenReq)
    }
  }

  /** A fight of the story: a stored report in which the player's own line-up stands. */
  private playScripted(order: Order, stored: FightReport, challenge_team: TeamRecord): void {
    const { playerinfos, wave_infos } = stored
    Object.assign(playerinfos, { id: order.fightId, challenge_team })
    // The whole report goes out as one step, with the sign that `IdleBattle` gives to a first step
    // that also ends the fight. Result and seed are the stored ones.
    FightCtr.ins.onStepData({
      playerinfos,
      result: playerinfos.result,
      sign: EGuaJiSign.BoundAction,
      wave_info: wave_infos,
      fightId: order.fightId,
      batch: playerinfos.batch ?? 0,
      curSeed: playerinfos.seed,
      isInevt: true,
    })
  }

  private fight(order: Order, record: FightRecord, isPvp: boolean): void {
    // Only an idle fight gets here without units: other types were refused in `dispatchBattle`,
    // and stored ones took their own road.
    if (order.hasUnits) {
      this.executeBattle(record, order.isIdle, order.isSkip, isPvp)
    } else {
      showNobody(record)
    }
    this.awaitAwards(order)
  }

  /** The reply that carries the awards comes after the fight has begun to play. */
  private awaitAwards({ commands }: Order): void {
    const { pbId, res } = commands[BattleCmdType.BattleResAward] ?? {}
    if (pbId && res?.resAwardCb) {
      zq.proxy.module.onMsg(pbId, res.resAwardCb, this, true)
    }
  }

  // the simulation

  /** False when the fight broke off. */
  executeBattle(record: FightRecord, isIdle = false, isSkip = false, isPvp = false): boolean {
    BattleLog(0, '=======  start battle %$ start Seed: %$  ======', record.id, record.seed)
    if (isIdle) {
      prepare(record, isPvp, true)
      // `IdleBattle` catches and logs a break-off itself, so this road gives true in either case.
      this.idle.start(record)
      return true
    }
    // The simulation overwrites the record's result. A video gets the old value back before it is
    // shown, while `result` below keeps the simulated one for the end request.
    const placeholder = record.result
    const report = this.computexecuteBattle(record, isSkip, isPvp)
    if (!report) {
      return false
    }
    const { result, end_seed } = record
    BattleLog(0, '===== send battle data to client end Seed: %$', end_seed)
    if (record.is_video) {
      record.result = placeholder
    }
    FightCtr.ins.onReceiveData(report)
    const end = FightCtr.ins.getPbCmdItem(record.id, BattleCmdType.EndReq)
    if (end) {
      sendEndRequest(settled(end, record, result), FightCtr.ins.commandsOf(record.id))
      // Removes just the end request, so the other commands of the fight stay available.
      FightCtr.ins.delePbCmdItem(record.id, BattleCmdType.EndReq)
    }
    return true
  }

  /** Fights to the end and gives the report; nothing is shown or sent. A fight that breaks off gives none. */
  computexecuteBattle(record: FightRecord, isSkip = false, isPvp = false): FightReport | null {
    prepare(record, isPvp)
    try {
      const outcome = runBattle(record, fightTables())
      // Result and end seed are written into the caller's record, where `executeBattle` picks them
      // up for the end request.
      record.result = outcome.result
      record.end_seed = outcome.endSeed
      return { ...(outcome.report as FightReport), is_jump: isSkip }
    } catch (error) {
      log.business.error(`fight ${record.id} broke off, seed ${record.seed}`, error)
      // Callers take null as the sign to stop, so a broken fight isn't shown or settled.
      return null
    }
  }

  // the idle battle

  /** The next stretch, once playback has shown all that it has. */
  dispatchStepGj(): void {
    // Does nothing when no idle battle is running, for example after it has ended.
    this.idle.next()
  }

  /** A torch or tap hit on the unit at a field-wide slot. */
  fire_change_hp(slot: number, damage: number): void {
    this.idle.hit(slot, damage)
  }
}

/** Completes the end request with the values that the server needs to fight the same battle. */
export function settled(command: FightCommand, { seed, end_seed }: FightRecord, result: number): FightCommand {
  // Changes the given command and returns the same object. The result is a separate argument
  // because a video's record holds the stored one again by then.
  command.res ??= {}
  command.res.verify_data = { result, begin_seed: seed, last_seed: end_seed }
  return command
}

function prepare(record: FightRecord, isPvp: boolean, isIdle = false): void {
  // The type alone can make it a fight between players, as for batches that are simulated without
  // the flag.
  record.pvp = isPvp || battlePvp.includes(battleTypeOf(record.id))
  record.formulaFlag = GlobalVar.formulaFlag
  record.start_hp = isIdle ? hpsOfLastWave(record) : givenHps(record)
  setAllSkill(record)
  setReportPresssing(record)
}

/** HP of the own units after the last wave; empty before the first wave. */
function hpsOfLastWave({ id }: FightRecord): { [slot: string]: number } {
  const { ins } = FightCtr
  // Without a wave in the commands this is 0 and the result is empty. Wave 1 clears the kept HP,
  // so none is left from an earlier run. In wave 2, kept values of 500 for slot 1 and 0 for slot 2
  // give just slot 1 with 500.
  const wave = Number(ins.getPbCmdItem(id, BattleCmdType.ExtData)?.res?.wave ?? 0)
  if (wave === 1) {
    ins.gjLeftUnitHps = {}
  }
  // fallen units stay out of the fight or, before a boss, start with full HP
  return Object.fromEntries(Object.entries(wave ? ins.gjLeftUnitHps : {}).filter(([, hp]) => hp > 0))
}

/** HP that the server has given, over everything else. */
function givenHps({ id }: FightRecord): { [slot: string]: number } {
  const given = (FightCtr.ins.getPbCmdItem(id, BattleCmdType.PvpMutRes)?.res?.right_hp ?? []) as {
    key: number
    value: string | number
  }[]
  // Values may be texts: key 3 with "1200" becomes 1200 for slot 3. If a key comes twice, the
  // later entry wins.
  return Object.fromEntries(given.map(({ key, value }) => [key, Number(value)]))
}

/** A copy of the report that the fight's row names. */
function storedReport(fight: FightRow | null): FightReport | null {
  const name = fight?.battle_data
  const report = name ? zq.cfg.get('Fight').get('Config')?.[String(name)] : null
  // Copied because callers write the id and the line-up into the report, which must not end up in
  // the shared table. Null covers a missing row, a row without a name and an unknown name.
  return report ? (copyData(report) as FightReport) : null
}

/** Without a line-up the idle enemies stand alone. */
function showNobody(record: FightRecord): void {
  // No simulation runs here, so HP and maximum are both set from the same base attribute, or to 0
  // without it, and the units stand at full HP.
  for (const unit of Object.values(record.rival_team.stance)) {
    const hp = Number(unit.base_attribute['1001'] ?? 0)
    Object.assign(unit, { hp, maxHp: hp })
  }
  const { id: fightId } = record
  const sign = EGuaJiSign.NoTeamAction
  // Goes out with no actions and a seed of 0, as nothing was fought.
  FightCtr.ins.onStepData({ playerinfos: record, wave_info: [], sign, fightId, batch: 0, curSeed: 0 })
}
