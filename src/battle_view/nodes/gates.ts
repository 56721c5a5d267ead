/*
 * Holds a bout back at its start, during its action and at its end. The first node waits for scene
 * and files, the second for the shared flag that the action is done, and the third saves the
 * bout's outcome and may pause for a guide. Each notes its start time and compares it with
 * totalTime on every update, so most waits have a limit, and those limits shrink as the time scale
 * grows.
 */
import { zq } from '../../app/zq'
import { battleDebug } from '../../battle/battleLog'
import { BlackBoardEnum } from '../../battle/blackboard'
import { openStage, placeOf } from '../../battle/clouds'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { stages } from '../../battle/stage'
import type { Node } from '../../engine'
import { log } from '../../framework/log'
import { uiidOf } from '../../ui/names'
import { TaskStatus, totalTime } from '../bt/constants'
import type { SharedBoolean } from '../bt/shared'
import { MarkCleasBattleRes } from '../MarkCleasBattleRes'
import { headlinePaths } from '../result/headlines'
import { FightSpCtr } from '../scene/FightSpCtr'
import { FightBaseBeHavior } from './FightBaseBeHavior'
import { GuidePatience } from './GuidePatience'
import { settleBout } from './shownHp'

/**
 * Key for the files of the idle fight; other fights use their fightId.
 */
const IDLE_KEY = 'GuaJiBattleView'
/**
 * Value of appear with which a guide holds up the fight until it is finished.
 */
const WAITS_FOR_GUIDE = 2
const SPINE = 'spine'
/** a bout by which all that the fight itself needs is loaded */
const LATE = 2
/** milliseconds that a fight waits for its last files */
const END_PATIENCE = 5000
/** the same: no animation goes on for so long after its blow */
const LATEST_END = 4000

/** Opens a bout when the scene is there and the bout's files are loaded, or after a longest time. */
export class WaitPlaySenceShow extends FightBaseBeHavior {
  private waitTime = 0
  private startTime = 0
  /**
   * True until the first start of this node; it only lengthens the idle fight's first wait.
   */
  private isFirst = true
  /** the files of the result window are loaded: the connection may be lost at the end */
  private isEndThere = true
  /** the idle fight waits while another page covers it */
  private sleeps = false
  private key = ''
  /**
   * The bout being opened, as it was when the node started.
   */
  private at = 0

  override onStart(): boolean {
    const fight = this.getFightData(false)
    if (!fight) {
      return false
    }
    this.at = fight.currentBout
    const first = this.idle ? (this.isFirst ? 600 : 50) : 1500
    // Longest wait in milliseconds. Bout 0 gets 1500, or in the idle fight 600 the first time and
    // 50 later; other bouts get 300, or 80 when idle. At time scale 2 the 300 become 150.
    this.waitTime = (this.at === 0 ? first : this.idle ? 80 : 300) / this.timeScale
    this.isFirst = false
    if (this.idle) {
      if (!stages.home) {
        return false
      }
      // Decided at bout 0 and kept for the bouts that follow.
      if (this.at === 0) {
        this.sleeps = Boolean(FightCtr.ins.fightCfg(fight.fightId)?.return_on_hook)
      }
    } else if (!this.battleSence) {
      this.openScene(fight)
    }
    this.startTime = totalTime()
    // Needed by loadAhead, which files and loads everything under this key.
    this.key = this.idle ? IDLE_KEY : String(fight.fightId)
    this.loadAhead(fight)
    return true
  }

  private openScene(fight: FightDataVO): void {
    const { fightId, fightType, batch, start_time } = fight
    const spent = Math.round(totalTime() - start_time)
    log.custom.info(`战斗id:${fightId}组装前端数据并打开场景，用时：${spent}`)
    // counts although the scene isn't visible
    const onRemoved = (scene: Node | null) => scene ?? FightCtr.ins.onJumpFight(fightType, batch)
    // If there is no scene node in the end, the fight is jumped, so it doesn't wait for a scene
    // that won't come.
    openStage(placeOf(fight), () => zq.module.open(uiidOf('FightSence'), null, { onRemoved }))
  }

  private fetchEnd(fight: FightDataVO): void {
    // An idle fight fetches no result page and so has nothing to wait for.
    this.isEndThere = this.idle
    if (!this.idle) {
      FightCtr.ins.fetchResultPage(fight).then(() => {
        this.isEndThere = true
      })
    }
  }

  private loadAhead(fight: FightDataVO): void {
    if (this.at === 0) {
      this.fetchEnd(fight)
      this.blackboard.delete(BlackBoardEnum.PreXianLvSkillIdx)
      // of a fight that was left, or skipped, in the middle of it
      this.blackboard.delete(BlackBoardEnum.IsLianAct)
      // Headlines are loaded for fights other than the idle one, and filed under a later bout so
      // that they don't hold up the first.
      for (const path of this.idle ? [] : headlinePaths()) {
        MarkCleasBattleRes.ins.newAddRes(SPINE, path, this.key, LATE)
      }
      MarkCleasBattleRes.ins.newStarLoad(this.key, true)
      FightSpCtr.ins.clearAllEffectBoxes(this.idle ? '1' : '2')
    } else if (this.idle && !fight.isParse) {
      MarkCleasBattleRes.ins.battleLoadRes(this.key)
    }
  }

  override onUpdate(): TaskStatus {
    // No time limit applies here: without a scene the bout stays closed.
    if (!this.battleSence) {
      if (battleDebug.chencksence) {
        log.custom.info(`waits for scene ${this.senceType}`)
      }
      return TaskStatus.Running
    }
    if (this.sleeps && FightCtr.ins.guaJiIsOver) {
      this.sleep()
      return TaskStatus.Running
    }
    // once, before the first blow
    if (this.at === 0 && !this.isEndThere && totalTime() - this.startTime < END_PATIENCE) {
      return TaskStatus.Running
    }
    // One of the three is enough: a combo doesn't wait, time has run out, or the files are there.
    const isReady =
      this.isCombo ||
      totalTime() - this.startTime >= this.waitTime ||
      MarkCleasBattleRes.ins.boutIsComLoad(this.key, this.at)
    return isReady ? TaskStatus.Success : TaskStatus.Running
  }

  private sleep(): void {
    log.custom.info('战斗进入休眠状态')
    if (this.fightId) {
      zq.guide.logic.checkGuide92000009(this.fightId)
      zq.guide.logic.checkFight11(this.fightId)
    }
  }
}

/** Holds its branch until the bout's action is over, or should have been for long. */
export class ShareConditional extends FightBaseBeHavior {
  actComBehaviorDone!: SharedBoolean
  private startTime = 0

  override onStart(): boolean {
    const fight = this.getFightData()
    if (!fight) {
      return false
    }
    this.startTime = totalTime()
    // A bout without action entries has nothing that would set the flag, and a combo doesn't wait
    // for it, so both pass at once.
    if (!fight.getCurBoutInfo()?.actData?.datas?.length || this.isCombo) {
      this.actComBehaviorDone.value = true
    }
    return true
  }

  override onUpdate(): TaskStatus {
    const held = this.held()
    if (held !== undefined) {
      return held
    }
    // At time scale 2 the limit is 2000 ms. The attacker is then told that its animation is
    // complete, and the flag is set here so that the branch goes on in any case.
    if (!this.actComBehaviorDone.value && totalTime() - this.startTime > LATEST_END / this.timeScale) {
      this.unitAt(this.bout?.atkIndex)?.PlayCompelet()
      this.actComBehaviorDone.value = true
    }
    return this.actComBehaviorDone.value ? TaskStatus.Success : TaskStatus.Running
  }
}

/** Closes a bout: keeps its changes, and lets the last one stand for a moment, or until its guide is finished. */
export class NextBoutOrBatch extends FightBaseBeHavior {
  private waitTime = 0
  private startTime = 0
  private readonly guide = new GuidePatience('NextBoutOrBatch =>战斗后引导暂停战斗继续过长')
  /**
   * Number of the guide that the fight waits for; undefined when it waits for none.
   */
  private awaited: number | undefined = undefined

  override onStart(): boolean {
    // Clears what an earlier bout may have left, or this one would wait for a guide that isn't
    // running.
    this.awaited = undefined
    this.guide.over()
    const fight = this.getFightData()
    if (!fight) {
      return false
    }
    // The bout's changes have to be settled before the data is synced and the living are counted
    // below.
    settleBout(this, fight)
    fight.syncToCurData()
    // Won means that nobody on the other side is alive.
    const isWon = !fight.getAliveTeam(false)
    if (this.idle && isWon) {
      fight.overEnd = true
    }
    this.waitTime = 0
    this.startTime = totalTime()
    // Only the last bout stands for a moment: 500 ms, or 100 when idle, divided by the time scale.
    if (fight.isLastBount()) {
      this.waitTime = (this.idle ? 100 : 500) / this.timeScale
      // The idle fight's result is set here from who is alive; other fights bring theirs along.
      if (this.idle && fight.getAliveTeam() && isWon) {
        fight.result = true
        this.checkPolt(fight)
      } else if (!this.idle && fight.result) {
        this.checkPolt(fight)
      }
    }
    return true
  }

  override onUpdate(): TaskStatus {
    if (this.isPushed) {
      return TaskStatus.Running
    }
    this.guide.check()
    // Both have to hold: no guide is awaited and the time is over. A guide can therefore keep the
    // bout open far beyond waitTime.
    const isOver = this.awaited === undefined && totalTime() - this.startTime >= this.waitTime
    return isOver ? TaskStatus.Success : TaskStatus.Running
  }

  checkPolt({ fightId, isVideo }: FightDataVO): void {
    // A replay starts no guide.
    const cfg = isVideo ? null : FightCtr.ins.fightCfg(fightId)
    if (!cfg) {
      return
    }
    const { id, postwar_guide: guide, appear } = cfg
    if (guide) {
      const hasBegun = zq.guide.triggerGuide(guide, false)
      log.custom.info(`调用战斗后引导：${guide}, ${appear}`)
      // Only a guide that has really begun can hold up the fight; waiting for one that hasn't
      // would leave the fight without its BattlePoltCom event.
      if (hasBegun && appear === WAITS_FOR_GUIDE) {
        this.awaited = guide
        this.guide.begin()
        log.custom.info('战斗后引导完才能继续战斗')
        this.tree?.eventDispatcher.on('BattlePoltCom', this.poltComEvent, this)
      } else if (hasBegun) {
        FightCtr.ins.guideTime = null
      }
    }
    zq.guide.logic.checkFirstRecharge(id)
  }

  override poltComEvent(): void {
    if (this.awaited !== undefined) {
      FightCtr.ins.guideTime = null
      log.custom.info(`战斗后引导完成：${this.awaited}`)
    }
    // The listener is taken off here, so each awaited guide registers its own, and clearing
    // awaited lets onUpdate finish.
    this.tree?.eventDispatcher.off('BattlePoltCom', this.poltComEvent, this)
    this.awaited = undefined
    this.guide.over()
  }
}
