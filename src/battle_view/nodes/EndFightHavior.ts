/*
 * Decides what follows a finished bout, all of it within onStart. While bouts are left, both
 * scenes advance currentBout and hook the next preparation to the end of the tree's pass. When
 * they run out, the idle scene works out the result and ends the fight after a short wait, whereas
 * the fight scene first looks for another batch. Without fight data only an error is logged.
 */
import { zq } from '../../app/zq'
import { BattleLog } from '../../battle/battleLog'
import { BlackBoardEnum } from '../../battle/blackboard'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { log } from '../../framework/log'
import type { BattleScene } from '../scene/BattleScene'
import { FightBaseBeHavior } from './FightBaseBeHavior'
import { fly8Effect } from './fly8Effect'

type FightScene = BattleScene & { isJump: boolean; endBattle(): void }

/** Closes a pass and moves the fight on. It always fails: so the pass is over, and the next one may begin. */
export class EndFightHavior extends FightBaseBeHavior {
  override onStart(): boolean {
    const fight = this.getFightData()
    if (!fight) {
      log.business.error('no has fightCache')
    } else if (this.idle) {
      this.goOnIdle(fight)
    } else {
      this.goOn(fight)
    }
    return false
  }

  /** The tree begins anew when this pass has ended. */
  private playNext(): void {
    const { tree, fightType } = this
    if (tree) {
      tree.onBehaviorComplete = () => {
        // Cleared before the call, so that a hook set during onPrepareFight is not wiped out.
        tree.onBehaviorComplete = null
        FightCtr.ins.onPrepareFight(fightType)
      }
    }
  }

  // ---------------------------------------------------------------- the idle scene

  private goOnIdle(fight: FightDataVO): void {
    const board = this.blackboard
    board.write(BlackBoardEnum.Isclick, false)
    if (fight.isLastBount()) {
      board.write(BlackBoardEnum.ActFireHurtData, {})
      this.endIdle(fight)
      return
    }
    // The count moves on before the bout is asked for; if there is none, dispatchStepGj is called
    // instead of hooking a new pass.
    fight.currentBout++
    if (fight.getCurBoutInfo()) {
      BattleLog(0, 'cls:FightBaseBeHavior => 下一个出手: fightType => %$ => %$', this.fightType, fight.currentBout)
      this.playNext()
    } else {
      board.write(BlackBoardEnum.ActFireHurtData, {})
      BattleLog(0, 'cls:FightBaseBeHavior => 挂机，调用下一个行动')
      zq.battleMgr.dispatchStepGj()
    }
  }

  private endIdle(fight: FightDataVO): void {
    const board = this.blackboard
    const { fightType } = this
    const batch = zq.fightCache.getFightsCurIndex(fightType)
    // Won only with own units alive and no enemy left: if both sides still stand after the last
    // bout, the fight is lost.
    fight.result = fight.getAliveTeam() && !fight.getAliveTeam(false)
    if (!fight.result) {
      board.write(BlackBoardEnum.IshandClick, false)
      board.write(BlackBoardEnum.AutoIsClick, false)
    }
    const text = 'cls:FightBaseBeHavior 1 => 挂机没出手数据了， 该结算了, 结果为：%$'
    BattleLog(0, text, fight.result ? '胜利' : '失败')
    board.write(BlackBoardEnum.IsResesence, true)
    const isFlying = fly8Effect(this.battleSence, fight, 0.6)
    // The call is dropped if another fight is in the cache by then.
    this.inTime(() => FightCtr.ins.onEndBefore(fightType, false, batch), isFlying ? 1 : 0.3)
  }

  // ---------------------------------------------------------------- the fight scene

  private goOn(fight: FightDataVO): void {
    const { fightType } = this
    if (!fight.isLastBount()) {
      fight.currentBout++
      BattleLog(0, 'cls:EndFightHavior => 下一个出手: fightType => %$ => %$', fightType, fight.currentBout)
      this.playNext()
      // Leaves before the event below, which is sent only when a batch is over.
      return
    }
    const batch = zq.fightCache.getFightsCurIndex(fightType)
    const next = batch + 1
    // Otherwise the next batch would start with this one's combo flag.
    this.blackboard.delete(BlackBoardEnum.IsLianAct)
    if (zq.fightCache.getFightCache(fightType, next)) {
      // After batch 0, batch 1 is made current here, before its pass is prepared.
      zq.fightCache.setFightsCurIndex(fightType, next)
      BattleLog(0, 'cls:EndFightHavior => 下一批: fightType => %$ => %$', fightType, next)
      this.playNext()
    } else {
      this.end(fight, batch)
    }
    zq.gms.dispatchEvent('BttleInfoUpdate', { fightId: fight.fightId, isCom: true })
  }

  /** A fight that the player has skipped has ended already. */
  private end({ fightId }: FightDataVO, batch: number): void {
    const scene = this.battleSence as FightScene | null
    scene?.endBattle()
    // endBattle runs in either case, but isJump lets the end be reported only once.
    if (scene && !scene.isJump) {
      scene.isJump = true
      log.custom.info(`战斗：${fightId} 结束`)
      this.blackboard.write(BlackBoardEnum.IsResesence, true)
      FightCtr.ins.onEndBefore(this.fightType, false, batch)
    }
  }
}
