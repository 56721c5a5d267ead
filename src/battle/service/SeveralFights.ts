/*
 * Plays challenges that consist of several fights by simulating the batches one after another,
 * collecting their reports in one array and handing that array to playback in a single call. The
 * batches share one seed, which is settled before the first of them is simulated.
 * `battleOneMuiTeam` checks the first ids and the type, and `enterMuiBattle` then chooses between
 * one line-up that goes through the fights and one line-up per fight; `battleMultTeamPvP` is the
 * road against other line-ups of players. Open and end requests are deleted from the command table
 * once sent, so the same table can't send them twice.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { FightRow } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { TEAM_POSITION_INTERVAL } from '../BattleUtils'
import { behindCloud } from '../clouds'
import { battleTypeOf } from '../FightConst'
import { FightCtr } from '../FightCtr'
import { totalTime } from '../FightHost'
import { BattleCmdType, type CommandTable } from '../fightCommands'
import type { FightRecord, FightReport } from '../fightRecords'
import { QuMuiEqTeam, QuMuiTeam, QuMuiTeamIsComput } from '../fightTypes'
import { hasWonHalf, roundsAgainst, WON } from '../rules'
import { sendEndRequest } from './endRequest'
import type { LeftHps } from './FightTeams'
import type { NetTeam } from './netTeam'
import { newSeed, SingleFights, seedOf, settled } from './SingleFights'

/** One challenge that is fought in several battles, all from the same seed. */
interface Challenge {
  /**
   * `rowOf` ends the challenge at a fight whose type differs from this one.
   */
  readonly type: string
  readonly fightIds: readonly number[]
  /**
   * `oneMuiBattle` reads just the first entry; `muiAndMuiBattle` pairs the entries with `fightIds`
   * by index.
   */
  readonly lineUpIds: readonly number[]
  readonly isSkip: boolean
  readonly commands: CommandTable
  readonly seed: number
  /**
   * Reports in batch order: `fightBatch` adds to the array and `finish` hands it over, so each
   * challenge needs an array of its own.
   */
  readonly res: FightReport[]
}

/**
 * What differs from batch to batch; `fightBatch` adds the values from the fight's row and the
 * common seed.
 */
type Batch = Pick<FightRecord, 'batch' | 'maxBatch' | 'challenge_team' | 'rival_team'>

/** Fights with several batches, all of which are simulated before the first is shown. */
export abstract class SeveralFights extends SingleFights {
  battleOneMuiTeam(
    fightIds: readonly number[],
    lineUpIds: readonly number[],
    isSkip = false,
    commands: CommandTable = {},
  ): void {
    const [fightId] = fightIds
    const type = battleTypeOf(fightId ?? '')
    if (!fightId || !lineUpIds[0] || !QuMuiTeamIsComput.includes(type)) {
      return
    }
    const enter = (): void => this.enterMuiBattle(type, fightIds, lineUpIds, isSkip, commands)
    const begin = (): void => this.afterGrowth(fightId, enter)
    // An explicit `false` is needed to go without the cloud: a missing command or flag gives
    // undefined and keeps it.
    if (commands[BattleCmdType.ExtData]?.res?.isNeedCloud === false) {
      begin()
    } else {
      behindCloud(begin, () => this.isAboutToBegin)
    }
  }

  enterMuiBattle(
    type: string,
    fightIds: readonly number[],
    lineUpIds: readonly number[],
    isSkip: boolean,
    commands: CommandTable,
  ): void {
    const challenge = { type, fightIds, lineUpIds, isSkip, commands, res: [] }
    // `sharedSeed` may write a new seed into the commands, so it is called inside the chosen
    // branch; a type in neither list changes nothing.
    if (QuMuiTeam.includes(type)) {
      this.oneMuiBattle({ ...challenge, seed: sharedSeed(commands) })
    } else if (QuMuiEqTeam.includes(type)) {
      if (fightIds.length === lineUpIds.length) {
        this.muiAndMuiBattle({ ...challenge, seed: sharedSeed(commands) })
      } else {
        log.business.error('多对多战斗传的队伍长度和配置战斗id长度不一致')
      }
    }
  }

  /** Sends one line-up from fight to fight, without its fallen units, until it loses. */
  private oneMuiBattle(challenge: Challenge): void {
    const { fightIds, lineUpIds, commands } = challenge
    const lineUpId = lineUpIds[0] ?? 0
    // Empty for the first batch; from the second on it holds what `hpsLeft` read from the report
    // before.
    let left: LeftHps = {}
    for (const [batch, fightId] of fightIds.entries()) {
      if (!this.hasUnits(lineUpId)) {
        log.business.warn('不符合一对多的挑战')
        return
      }
      // The reason is true when the type fits but the row is missing, and false when the type
      // differs.
      const fight = this.rowOf(challenge, fightId, (reason) =>
        reason ? `no has fightConfig: ${fightId}` : '战斗id类型不一致',
      )
      if (!fight) {
        return
      }
      // Sent after the first fight's row has been found, so a challenge that is refused at its
      // first fight sends nothing.
      if (batch === 0) {
        openChallenge(commands)
      }
      const challenge_team = this.MakeUserTeam(lineUpId, true, false, fightId, left)
      const rival_team = this.makeMonsterTeam(fight)
      const report = this.fightBatch(challenge, fight, { batch, maxBatch: fightIds.length, challenge_team, rival_team })
      if (!report) {
        return
      }
      // A loss leaves by `break` and still reaches `finish`, while the returns above drop the
      // collected reports. With three fights and a loss in the second, two reports are shown, each
      // with a `maxBatch` of 3.
      if (report.playerinfos.result !== WON) {
        break
      }
      left = hpsLeft(report)
    }
    finish(challenge)
  }

  /** Every line-up has its own fight; a lost one doesn't stop the others. */
  private muiAndMuiBattle(challenge: Challenge): void {
    const { fightIds, lineUpIds, commands, seed } = challenge
    for (const [batch, fightId] of fightIds.entries()) {
      const lineUpId = lineUpIds[batch] ?? 0
      if (!this.hasUnits(lineUpId)) {
        log.business.warn(`没有${lineUpId}队伍数据`)
        return
      }
      const fight = this.rowOf(challenge, fightId, () => '战斗id类型不一致,或者战斗配置没有')
      if (!fight) {
        return
      }
      if (batch === 0) {
        // The seed replaces `begin_seed` just where the request already has that field; other
        // requests go out unchanged.
        openChallenge(commands, (body) => ('begin_seed' in body ? { begin_seed: seed } : {}))
      }
      const challenge_team = this.MakeUserTeam(lineUpId, true, false, fightId)
      const rival_team = this.makeMonsterTeam(fight)
      if (!this.fightBatch(challenge, fight, { batch, maxBatch: lineUpIds.length, challenge_team, rival_team })) {
        return
      }
    }
    finish(challenge)
  }

  /** null, after a warning, for a fight that doesn't belong to the challenge or isn't in the tables. */
  private rowOf(challenge: Challenge, fightId: number, text: (isMissing: boolean) => string): FightRow | null {
    const fits = battleTypeOf(fightId) === challenge.type
    const fight = fits ? CfgUtils.getFightCfg(fightId) : null
    if (!fight) {
      log.business.warn(text(fits))
      FightCtr.ins.delePbCmdItem(challenge.fightIds[0] ?? 0)
    }
    return fight
  }

  private fightBatch(challenge: Challenge, fight: FightRow, batch: Batch): FightReport | null {
    const { id, condition } = fight
    const more = {
      id,
      round_max: roundsAgainst(fight),
      condition,
      result: WON,
      seed: challenge.seed,
      start_time: totalTime(),
    }
    // Each batch starts from the challenge's seed, not from the end seed of the batch before.
    const report = this.computexecuteBattle({ ...batch, ...more }, challenge.isSkip)
    if (report) {
      challenge.res.push(report)
    }
    return report
  }

  /** Own line-ups against those of another player; the server needs to hear of the start only. */
  battleMultTeamPvP(
    fightIds: readonly number[],
    lineUpIds: readonly number[],
    enemies: readonly NetTeam[],
    commands: CommandTable = {},
    isSkip = false,
  ): void {
    this.afterGrowth(fightIds[0] ?? 0, () => this.fightTeams(fightIds, lineUpIds, enemies, commands, isSkip))
  }

  private fightTeams(
    fightIds: readonly number[],
    lineUpIds: readonly number[],
    enemies: readonly NetTeam[],
    commands: CommandTable,
    isSkip: boolean,
  ): void {
    const type = battleTypeOf(fightIds[0] ?? '')
    const fight = CfgUtils.getFightCfg(fightIds[0] ?? 0)
    // Rounds and condition come from the first fight's row and hold for all batches.
    const [round_max, condition] = [roundsAgainst(fight), fight?.condition]
    const seed = sharedSeed(commands)
    const open = commands[BattleCmdType.OpenReq]
    if (open) {
      // no other request follows: whether the match counts hangs on this one
      sendEndRequest({ ...open, res: { ...open.res, verify_data: { begin_seed: seed } } }, commands)
      // Removed before `setPbCmd` below, so the commands stored for the last fight no longer
      // contain it.
      delete commands[BattleCmdType.OpenReq]
    }
    const res: FightReport[] = []
    for (const [batch, lineUpId] of lineUpIds.entries()) {
      // Line-ups beyond the list of fights reuse the first id: `[7]` with three line-ups gives 7
      // three times.
      const id = fightIds[batch] ?? fightIds[0] ?? 0
      const challenge_team = this.MakeUserTeam(lineUpId)
      const rival_team = this.makeNetTeam(enemies[batch] ?? {}, id)
      const place = { batch, maxBatch: lineUpIds.length, challenge_team, rival_team }
      const report = this.computexecuteBattle(
        { ...place, id, round_max, condition, result: 0, seed, start_time: totalTime() },
        isSkip,
      )
      if (!report) {
        return
      }
      res.push(report)
    }
    // Count before the next step: the last report's own result is then overwritten with that of
    // the whole match.
    const won = res.filter(({ playerinfos }) => playerinfos.result === WON).length
    const last = res.at(-1)
    if (last) {
      last.playerinfos.result = hasWonHalf(won, fightIds.length) ? WON : 0
      FightCtr.ins.setPbCmd(last.playerinfos.id, commands)
      FightCtr.ins.onReceiveAllData({ type, res, isJump: isSkip })
    }
  }
}

/** The server's seed, or a new one that is kept with the commands. */
function sharedSeed(commands: CommandTable): number {
  // 0 means that no seed was given. A new seed is written back, so a second call with the same
  // commands returns the same number.
  const given = seedOf(commands)
  if (given) {
    return given
  }
  const seed = newSeed()
  const command = commands[BattleCmdType.PvpMutRes] ?? {}
  command.res = { ...command.res, begin_seed: seed }
  commands[BattleCmdType.PvpMutRes] = command
  return seed
}

function openChallenge(commands: CommandTable, more?: (body: object) => object): void {
  const open = commands[BattleCmdType.OpenReq]
  if (open) {
    // Fields from `more` come last and win over those of the stored request, which itself stays
    // unchanged.
    zq.net.sendMsg(open.pbId ?? 0, { ...open.res, ...more?.(open.res ?? {}) })
    delete commands[BattleCmdType.OpenReq]
  }
}

/** HP of the own units after a battle; units without an entry have fallen earlier. */
function hpsLeft({ preUnitVo }: FightReport): LeftHps {
  // Slots from `TEAM_POSITION_INTERVAL` upwards are left out. If the report has slot 1 with 300 HP
  // and slot 3 with 0, the result is 300 for slot 1 and 0 for slots 2 to 5.
  const own = Object.entries(preUnitVo).filter(([slot]) => Number(slot) < TEAM_POSITION_INTERVAL)
  return { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0, ...Object.fromEntries(own.map(([slot, { hp }]) => [slot, hp])) }
}

/** The whole challenge counts as its last battle went. */
export function finish({ type, isSkip, commands, res }: Pick<Challenge, 'type' | 'isSkip' | 'commands' | 'res'>): void {
  const last = res.at(-1)?.playerinfos
  if (!last) {
    return
  }
  FightCtr.ins.setPbCmd(last.id, commands)
  const end = commands[BattleCmdType.EndReq]
  if (end) {
    // The request carries the seeds and the result of the last battle fought, and `settled` writes
    // them into the command itself.
    sendEndRequest(settled(end, last, last.result), commands)
    delete commands[BattleCmdType.EndReq]
  }
  FightCtr.ins.onReceiveAllData({ type, res, isJump: isSkip })
}
