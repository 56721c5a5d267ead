/*
 * Prepares each bout and holds the tree until everything that must come first is over. The opening
 * bout, or a resumed fight, sets up the scene; a later bout lets units walk back. Three shared
 * flags, for the scene, the guide and the boss, are handed to whatever runs, and the update polls
 * them together with a minimum wait. At bout 0 the order is the boss, then the guide, then the
 * ride-in of an idle fight's team. Ending the node gives the player the attack back in any case.
 */
import { shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { BlackBoardEnum } from '../../battle/blackboard'
import { EGuaJiSign, ETypeFight } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { teamsType } from '../../battle/fightTypes'
import type { SkillEffectClientRow } from '../../battle/tables'
import { log } from '../../framework/log'
import { TaskStatus, totalTime } from '../bt/constants'
import { SharedBoolean } from '../bt/shared'
import { FightMoveCtr } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { type BattleScene, RoleJump } from '../scene/BattleScene'
import { selMoveIndex } from '../scene/moveTargets'
import { BossEntry } from './BossEntry'
import { mendCovers } from './boutHits'
import { FightBaseBeHavior } from './FightBaseBeHavior'
import { GuidePatience } from './GuidePatience'
import { isOwnAction } from './UnitMoveBehavior'
import { Walk } from './Walk'

/** The guide of a fight: the fight waits for it, and with 3 the player can't attack either. */
const APPEAR = { WAITS: 1, WAITS_UNARMED: 3 } as const

/**
 * Adds the ride-in, which noGuidComRoleJump reaches through a cast.
 */
type IdleScene = BattleScene & { showRoleToJump(done: { value: boolean }, waitGuide: boolean): void }

/** Opens every bout: a fight that begins has its scene set up, its boss enter and its guide shown. */
export class SencePrepare extends FightBaseBeHavior {
  /** the scene is ready; the guide and the hero's ride-in are over; the boss has entered */
  private _done = new SharedBoolean()
  /**
   * Stands for the guide and the ride-in in turn: poltComEvent opens it, and noGuidComRoleJump may
   * close it again right after.
   */
  private _guideDone = new SharedBoolean()
  private _bossFlutter = new SharedBoolean()
  /**
   * Only writes warnings while a guide is awaited; it never ends the wait.
   */
  private readonly patience = new GuidePatience('战斗前引导暂停战斗继续过长')
  /**
   * Set only for guides that hold up the fight, and cleared by the BattlePoltCom event.
   */
  private waitsForGuide = false
  /**
   * The enemies come in after the guide instead of with the scene.
   */
  private showsEnemiesLater = false
  /**
   * Keeps onUpdate from looking for a guide a second time in the same bout.
   */
  private hasGuideCheck = false
  /** the boss who hasn't entered yet */
  private boss: BossEntry | null = null
  /** only torch and tap attacks decide this fight */
  private noBattle = false
  /** the guide keeps the player from attacking */
  private isUnarmed = false
  /**
   * Number of the bout, read once at the start; 0 is the opening one.
   */
  private at = 0
  private startTime = 0
  /**
   * Milliseconds that must pass after startTime before the node may succeed.
   */
  private preTime = 0
  private guide: number | undefined = undefined
  /** the unit for which the bout waits */
  private walk: Walk | null = null

  /**
   * The flags are replaced, not just set, so a walk or effect of an earlier bout that still holds
   * the old ones can't open this one.
   */
  private reset(): void {
    this._done = new SharedBoolean(false)
    this._guideDone = new SharedBoolean()
    this._bossFlutter = new SharedBoolean()
    this.patience.over()
    this.waitsForGuide = false
    this.showsEnemiesLater = false
    this.hasGuideCheck = false
    this.boss = null
    this.noBattle = false
    this.isUnarmed = false
    this.preTime = 0
    this.walk = null
  }

  override onStart(): boolean {
    this.reset()
    const board = this.blackboard
    board.write(BlackBoardEnum.ShenTongPassive, [])
    const fight = this.getFightData()
    const scene = this.battleSence
    if (!fight || !scene) {
      return false
    }
    this.noBattle = FightCtr.ins.fightCfg(fight.fightId)?.empty_combat === 1
    fight.spitActionBount()
    mendCovers(fight.getCurBoutInfo(), (slot) => fight.unitsInfo[slot]?.hp ?? 0)
    this.at = fight.currentBout
    board.write(BlackBoardEnum.CurBoundDieIdxs, [])
    this.chooseMoveTarget(fight)
    // A resumed fight needs its scene set up again, whatever bout it has reached.
    if (board.read(BlackBoardEnum.IsResesence) || this.at === 0) {
      this.beginFight(fight, scene)
    } else {
      this.goOn(fight)
    }
    // Taken after the setup, so preTime counts from here.
    this.startTime = totalTime()
    this.showRound(fight, scene)
    // An idle bout marked NoTeamAction fails the start, though the preparations above have been
    // made.
    return fight.gjSign !== EGuaJiSign.NoTeamAction || !this.idle
  }

  /**
   * Both keys get the same slot. Without an action or a skill config they are deleted, so the
   * target of the bout before can't linger.
   */
  private chooseMoveTarget(fight: FightDataVO): void {
    const board = this.blackboard
    const bout = fight.getCurBoutInfo()
    const keys = [BlackBoardEnum.SelMoveIdx, BlackBoardEnum.TimeSelMoveIdx]
    const canMove = bout?.actData && bout.skillCfg
    const slot = canMove ? selMoveIndex(bout.actData, bout.skillCfg as SkillEffectClientRow) : undefined
    for (const key of keys) {
      if (canMove) {
        board.write(key, slot)
      } else {
        board.delete(key)
      }
    }
  }

  private showRound(fight: FightDataVO, scene: BattleScene): void {
    scene.updateShenTongSkill(0)
    const bout = fight.getCurBoutInfo()
    scene.updateRound(bout?.bout ?? 1)
    if (bout) {
      const { fightId, round: maxRound } = fight
      zq.gms.dispatchEvent('BttleInfoUpdate', { fightId, round: bout.bout, maxRound })
    }
  }

  // ---------------------------------------------------------------- a fight begins

  private beginFight(fight: FightDataVO, scene: BattleScene): void {
    const board = this.blackboard
    const isFirst = this.at === 0
    const guide = FightCtr.ins.fightCfg(fight.fightId)?.postwar_guide
    // Used up here, so the next bout goes on in the normal way.
    board.write(BlackBoardEnum.IsResesence, false)
    if (!fight.isVideo && guide) {
      board.write(BlackBoardEnum.GuaJiGuideAfterId, guide)
    }
    // The player can't attack in an idle fight until onUpdate finds the scene ready and sets both
    // click flags.
    if (this.idle && isFirst) {
      board.write(BlackBoardEnum.FireDieEmyIdxs, [])
      board.write(BlackBoardEnum.ActTimeHurtIdxs, [])
      board.write(BlackBoardEnum.IshandClick, false)
      board.write(BlackBoardEnum.AutoIsClick, false)
    }
    const batch = zq.fightCache.getFightsCurIndex(this.fightType)
    if (batch === 0 && this.idle) {
      board.write(BlackBoardEnum.ActFireHurtData, {})
    }
    // At timeScale 2 this is a wait of 325 ms; idle fights have none.
    this.preTime = this.idle ? 0 : 650 / this.timeScale
    if (isFirst) {
      // The order matters: the guide check inside showBossFltter reads showRoleJump, decided here,
      // and may set showsEnemiesLater, which prepareFight takes below.
      this.decideRideIn(fight, scene)
      this.showBossFltter(fight)
    }
    scene.prepareFight(this.fightType, this.codeOf(batch), this._done, this.showsEnemiesLater)
  }

  /** 0 a new fight, 1 it goes on, 2 the next batch of a fight in which the own team stays. */
  private codeOf(batch: number): number {
    if (batch === 0) {
      return this.at === 0 ? 0 : 1
    }
    return teamsType(this.fightType) === ETypeFight.QuMuiTeam ? 2 : 1
  }

  /**
   * The ride-in is due only when a team appears after an idle fight without one: NONE becomes
   * JUMPS. A team that is there from the first fight turns UNDECIDED into SHOWN, and any other
   * value stays.
   */
  private decideRideIn(fight: FightDataVO, scene: BattleScene): void {
    scene.isHasTeam = fight.hasLeftTeam
    if (!this.idle) {
      return
    }
    if (!fight.hasLeftTeam) {
      scene.showRoleJump = RoleJump.NONE
    } else if (scene.showRoleJump === RoleJump.UNDECIDED) {
      scene.showRoleJump = RoleJump.SHOWN
    } else if (scene.showRoleJump === RoleJump.NONE) {
      scene.showRoleJump = RoleJump.JUMPS
    }
  }

  /**
   * Without a boss the guide is looked for at once. With one, both flags close, and onUpdate does
   * it after the entrance.
   */
  showBossFltter(fight: FightDataVO): void {
    this.boss = new BossEntry(this, this._bossFlutter)
    if (!this.boss.isDue(fight)) {
      this.boss = null
      this.checkPolt()
      return
    }
    this._bossFlutter.value = false
    this._guideDone.value = false
    this.letBossEnter(fight)
  }

  /** Lets the boss enter once the clouds are gone. */
  private letBossEnter(fight: FightDataVO | undefined): void {
    const { boss } = this
    // The boss is kept while the clouds are there, and onUpdate tries again each time.
    if (!boss || !fight || !isCloudGone()) {
      return
    }
    // Cleared before the attempt, so a boss is shown at most once.
    this.boss = null
    if (!boss.show(fight)) {
      // The boss couldn't be shown: both flags open so that the fight isn't stuck, and the guide
      // is marked as checked, which skips it.
      this._bossFlutter.value = true
      this._guideDone.value = true
      this.hasGuideCheck = true
    }
  }

  // ---------------------------------------------------------------- the guide before it

  checkPolt(): void {
    this.hasGuideCheck = true
    // Open unless waitFor or the ride-in closes it again below.
    this._guideDone.value = true
    const fight = this.getFightData()
    const cfg = fight && !fight.isVideo ? FightCtr.ins.fightCfg(fight.fightId) : null
    // Guides are tried in order, and the first that triggers ends the search.
    for (const guide of cfg?.prewar_guide ?? []) {
      log.custom.info(`调用战斗前引导：${guide}, ${cfg?.appear}`)
      if (zq.guide.triggerGuide(guide)) {
        log.custom.info(`战斗前引导成功：${guide}`)
        this.waitFor(guide, cfg?.appear)
        return
      }
      log.custom.info(`调用战斗前引导无效：${guide}`)
      FightCtr.ins.isStopFire = false
    }
    // Reached only if no guide was triggered; otherwise poltComEvent takes care of the ride-in
    // once an awaited guide is over.
    if (!fight?.isVideo) {
      this.noGuidComRoleJump()
    }
  }

  private waitFor(guide: number, appear: number | undefined): void {
    // With any other value the guide runs beside the fight, which doesn't wait for it.
    if (appear !== APPEAR.WAITS && appear !== APPEAR.WAITS_UNARMED) {
      return
    }
    this.guide = guide
    this.waitsForGuide = true
    this.showsEnemiesLater = true
    this._guideDone.value = false
    this.patience.begin()
    this.tree?.eventDispatcher.on('BattlePoltCom', this.poltComEvent, this)
    // Clearing the click flags isn't enough: isUnarmed also stops onUpdate from setting them again
    // once the scene is ready.
    if (appear === APPEAR.WAITS_UNARMED) {
      this.isUnarmed = true
      this.blackboard.write(BlackBoardEnum.IshandClick, false)
      this.blackboard.write(BlackBoardEnum.AutoIsClick, false)
    }
  }

  noGuidComRoleJump(): void {
    const scene = this.battleSence as IdleScene | null
    if (this.idle && scene?.showRoleJump === RoleJump.JUMPS) {
      // Closed before the scene gets it; the node can't succeed until the ride-in sets it.
      this._guideDone.value = false
      scene.showRoleToJump(this._guideDone, this.showsEnemiesLater)
    }
  }

  /**
   * The awaited guide is over. The listener goes first, so one guide is answered once, and then
   * the attack, the ride-in and the enemies that had to wait follow.
   */
  override poltComEvent(): void {
    this.tree?.eventDispatcher.off('BattlePoltCom', this.poltComEvent, this)
    this.waitsForGuide = false
    this._guideDone.value = true
    this.patience.over()
    log.custom.info(`战斗前引导完成：${this.guide}`)
    if (this.isUnarmed) {
      this.isUnarmed = false
      this.armPlayer()
      zq.gms.dispatchEvent('ExpTorchFireStatu', true)
    }
    const scene = this.battleSence
    // The ride-in is given showsEnemiesLater, so the flag may be cleared only after this choice.
    if (this.idle && scene?.showRoleJump === RoleJump.JUMPS) {
      this.noGuidComRoleJump()
    } else if (this.showsEnemiesLater) {
      scene?.showEmyMove()
    }
    this.showsEnemiesLater = false
  }

  private armPlayer(): void {
    FightCtr.ins.isStopFire = false
    this.blackboard.write(BlackBoardEnum.IshandClick, true)
    this.blackboard.write(BlackBoardEnum.AutoIsClick, true)
  }

  // ---------------------------------------------------------------- a later bout

  private goOn(fight: FightDataVO): void {
    // Such a bout follows without a pause: preTime keeps the 0 from reset.
    if (this.isCombo || fight.getCurBoutInfo()?.isNeed === false) {
      this._done.value = true
    } else {
      // Milliseconds: at timeScale 2, 15 for an idle fight and 30 for others.
      this.preTime = (this.idle ? 30 : 60) / this.timeScale
    }
    if (this.idle && zq.battleMgr.isOpenFire) {
      this.guaJiBack(fight)
    } else {
      this._done.value = true
    }
  }

  /** Units that stand out from earlier actions walk back, unless they act again. */
  guaJiBack(fight: FightDataVO): void {
    // If there is no action or isOwnAction holds, both units go back and the bout waits for the
    // passive one. If another slot acts, the passive unit goes back without being waited for. If
    // the passive unit itself acts again, it stays out in a combo, and otherwise goes back first.
    const board = this.blackboard
    const own = board.read<number>(BlackBoardEnum.OwnIdx)
    const passive = board.read<number>(BlackBoardEnum.PassiveIdx)
    const action = fight.getCurBoutInfo()?.actData
    if (!action || isOwnAction(action)) {
      // When both are the same slot, only the walk below is started, the one that reports to
      // _done.
      if (own !== passive) {
        board.delete(BlackBoardEnum.OwnIdx)
        this.backUintBuyIdx(own, null)
      }
      board.delete(BlackBoardEnum.PassiveIdx)
      this.backUintBuyIdx(passive, this._done)
    } else if (action.idx !== passive) {
      board.delete(BlackBoardEnum.PassiveIdx)
      this.backUintBuyIdx(passive, null)
      this._done.value = true
    } else if (this.isCombo) {
      this._done.value = true
    } else {
      board.delete(BlackBoardEnum.PassiveIdx)
      this.backUintBuyIdx(passive, this._done)
    }
  }

  /**
   * With null for done the unit walks back while the bout goes on.
   */
  backUintBuyIdx(slot: number | undefined, done: { value: boolean } | null): void {
    const unit = this.unitAt(slot)
    // Nobody is there to walk, so the flag is set here; otherwise the bout would wait forever.
    if (!unit?.vo) {
      if (done) {
        done.value = true
      }
      return
    }
    const walk = new Walk(unit)
    // Only the walk that the bout waits for is kept, as onUpdate asks it whether it is over.
    this.walk = done ? walk : this.walk
    walk.way = FightMoveCtr.ins.executeMove(unit.node, MOVE_CONST.MOVE_BACK, {
      tarUnit: unit,
      done,
      duration: 0.2 / this.timeScale,
      isGuaJi: this.idle,
      endFun: () => {
        // A unit that has died by the time it arrives doesn't get its bar back.
        if ((unit.vo?.hp ?? 0) > 0) {
          unit.setUiViewOpacity(255)
        }
      },
    })
  }

  // ---------------------------------------------------------------- until all is ready

  override onUpdate(): TaskStatus {
    if (this.isPushed) {
      return TaskStatus.Running
    }
    if (this.boss) {
      this.letBossEnter(this.getFightData())
    }
    // The end of the walk counts too, even if the move itself hasn't set the flag.
    this._done.value ||= this.walk?.isOver ?? false
    if (this._done.value && !this.isUnarmed) {
      this.blackboard.write(BlackBoardEnum.IshandClick, true)
      this.blackboard.write(BlackBoardEnum.AutoIsClick, true)
    }
    // The boss has entered, so the guide's turn comes; checkPolt may close _guideDone again before
    // it is read below.
    if (this._bossFlutter.value && !this.hasGuideCheck && this.at === 0) {
      this.checkPolt()
    }
    this.patience.check()
    // All conditions must hold in the same update. With noBattle the node keeps running however
    // long the rest has been ready, and the clouds matter only at bout 0.
    const isReady =
      !this.waitsForGuide &&
      !this.noBattle &&
      this._done.value &&
      this._guideDone.value &&
      totalTime() - this.startTime >= this.preTime &&
      (this.at !== 0 || isCloudGone())
    return isReady ? TaskStatus.Success : TaskStatus.Running
  }

  override onEnd(): void {
    super.onEnd()
    // The event goes out only if the click flag isn't true yet, as when the node ends before the
    // scene was ready.
    if (this.blackboard.read(BlackBoardEnum.IshandClick) !== true) {
      zq.gms.dispatchEvent('ExpTorchFireStatu', true)
    }
    // Unconditional, so an aborted preparation can't leave the player unable to attack.
    this.armPlayer()
  }
}

/** The cloud that hides how pages change. */
const isCloudGone = (): boolean => (shared.LoadingCloud as { isOut?: boolean } | undefined)?.isOut !== false
