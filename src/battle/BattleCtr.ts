import { CfgUtils } from '../app/cfg/CfgUtils'
import { FormConst } from '../app/items/teams/FormConst'
import { copyData } from '../app/utils/Functions'
import { zq } from '../app/zq'
import { ofClient } from '../framework/client'
import { log } from '../framework/log'
import type { TeamRecord } from './BattleInput'
import { BattleLog } from './battleLog'
import { BlackBoardEnum } from './blackboard'
import { BattleType } from './FightConst'
import { FightCtr } from './FightCtr'
import { totalTime } from './FightHost'
import type { FightRecord, FightReport } from './fightRecords'
import { type PlaybackNode, playbackLines } from './service/playbackState'
import { Replays } from './service/Replays'
import { newSeed } from './service/SingleFights'

declare module '../app/services' {
  interface BattleService extends BattleCtr {}
}

const TEST_FIGHT = 99900001
const TEST_ROUNDS = 15
const LAST_LINE_UP = 10

/** The battle service: every fight of the game begins here. */
export class BattleCtr extends Replays {
  private static readonly own = ofClient(() => new BattleCtr())

  static get Ins(): BattleCtr {
    return BattleCtr.own()
  }

  // developers' aids: none of this runs in normal play

  /** Lets two sides fight: line-ups up to 10, above that the monsters of a fight. */
  testBattle(own = 1, rival = 1, seed = newSeed()): void {
    this.executeBattle(this.testRecord(own, rival, seed), false, false, true)
  }

  testRecord(own: number, rival: number, seed: number): FightRecord {
    return {
      id: TEST_FIGHT,
      round_max: TEST_ROUNDS,
      condition: 0,
      challenge_team: this.testSide(own),
      rival_team: this.testSide(rival),
      batch: 0,
      result: 1,
      seed,
      start_time: totalTime(),
    }
  }

  private testSide(id: number): TeamRecord {
    if (id <= LAST_LINE_UP) {
      const hasUnits = this.hasUnits(id)
      if (!hasUnits) {
        BattleLog(2, 'cls: BattleCtr(testBattle) => no has teamId: %$', id)
      }
      return this.MakeUserTeam(id, hasUnits)
    }
    const fight = CfgUtils.getFightCfg(id)
    if (!fight) {
      BattleLog(2, 'cls: BattleCtr(testBattle) => no has fightConfig: %$', id)
    }
    return fight ? this.makeMonsterTeam(fight) : { stance: {}, playinfos: {} }
  }

  /** The idle fight once more. @public */
  testBattleCurId(): void {
    const { curGuaJiId, guaJIData } = FightCtr.ins
    this.battlePve(curGuaJiId, FormConst.PASS, false, guaJIData)
  }

  /** Plays the report that the console has put into `battleData`. @public */
  testBattleByData(): void {
    const report = fromConsole('battleData')
    if (report) {
      FightCtr.ins.onReceiveData(report)
    }
  }

  /** As a stored report, from `battleSignData`; unless `keep`, with the player's own line-up in it. @public */
  testBattleSignData(keep = false): void {
    const report = fromConsole('battleSignData')
    if (report) {
      const { playerinfos } = report
      const challenge_team = keep ? playerinfos.challenge_team : this.MakeUserTeam(FormConst.PASS, true, true)
      FightCtr.ins.onReceiveData({
        ...report,
        playerinfos: { ...playerinfos, challenge_team, is_video: 1 },
        isInevt: true,
      })
    }
  }

  /** The present node of a playback tree, and its data. @public */
  getBattleTreeState(idle = true): void {
    const tree = treeOf(idle) as { entryHaviour?: PlaybackNode } | null
    this.poolLogHaviourState(tree?.entryHaviour)
    const fight = zq.fightCache.getFightCache(idle ? BattleType.PASS : undefined)
    log.custom.info('战斗出手数据：', fight?.batchInfo)
  }

  poolLogHaviourState(node: PlaybackNode | null | undefined): void {
    for (const [line, isFailed] of playbackLines(node)) {
      log.custom.info(line, isFailed ? 'color:red' : '')
    }
  }

  /** Holds playback. */
  pushBattle(idle = true): void {
    treeOf(idle)?.blackboard.write(BlackBoardEnum.IsPushed, true)
  }

  /** @public */
  playBattle(idle = true): void {
    treeOf(idle)?.blackboard.write(BlackBoardEnum.IsPushed, false)
  }

  /** @public */
  logFightCache(): void {
    log.custom.info(zq.fightCache.fightCacheList)
  }
}

const treeOf = (idle: boolean) => (idle ? FightCtr.ins.guaJiBattleTree : FightCtr.ins.playFightTree)

function fromConsole(name: 'battleData' | 'battleSignData'): FightReport | null {
  const report = (globalThis as { [name: string]: unknown })[name]
  return report ? copyData(report as FightReport) : null
}
