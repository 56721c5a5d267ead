/*
 * Cuts a running fight short. start stops the behaviour tree, shows the last batch where there are
 * several, and leaves the rest to finish, which runs from the scene's timer. finish gives the
 * units the hp with which the report ends and, after a short wait, hands over to
 * FightCtr.onJumpFight, unless the top bar ends the fight itself. The scene's fields are the
 * shared state: batch must already name the last batch when finish reads the fight.
 */
import { BlackBoardEnum } from '../../battle/blackboard'
import { FightCache } from '../../battle/FightCache'
import { ACT_TYPE } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { QuMuiEqTeam, QuMuiTeam } from '../../battle/fightTypes'
import { isRivalSlot, partnerIdx } from '../../battle/slots'
import { stopTweens } from '../../engine'
import { deadHide } from './deaths'
import { OWN_EFFECTS } from './EFFECT_CONST'
import type { FightSence } from './FightSence'
import { FightSpCtr } from './FightSpCtr'
import type { PartnerUnit } from './PartnerUnit'

/**
 * Least number of seconds for which the end is shown, at any speed.
 */
const SHORTEST = 0.45
/**
 * Seconds from the fall to the hiding of a unit at normal speed; divided by the time scale.
 */
const FALL = 0.5

/** The player has seen enough: shows how the fight ends, and ends it. */
export class FightSkip {
  constructor(private readonly scene: FightSence) {}

  start(all: boolean): void {
    const { scene } = this
    const { fightType } = scene
    scene.isJump = true
    const last = FightCache.ins.getFightMaxIndex(fightType) ?? scene.batch
    let jumps = false
    // playNextBatch stands last in the condition because it already starts the batch when it
    // succeeds. If that batch has no data, the skip goes on to the end of the fight.
    if (QuMuiEqTeam.includes(fightType) && !all && scene.batch < last && this.playNextBatch(scene.batch + 1)) {
      scene.isJump = false
      return
    }
    const tree = FightCtr.ins.playFightTree
    if (tree) {
      // Taken off before terminate, so that stopping the tree can't pass for its completion.
      tree.onBehaviorComplete = null
      if (tree.behaviorRunning) {
        tree.terminate()
      }
    }
    if (QuMuiTeam.includes(fightType) || QuMuiEqTeam.includes(fightType)) {
      jumps = scene.batch !== last
      if (jumps) {
        this.showMaxBatchView(last)
      }
      // Set after the last batch is drawn and before finish, which finds the fight through it.
      scene.batch = last
    }
    // A last batch that has just been drawn is seen for 0.1 seconds before its end state is
    // applied.
    scene.scheduleOnce(() => this.finish(), jumps ? 0.1 : 0)
  }

  private playNextBatch(batch: number): boolean {
    const { fightType } = this.scene
    if (!FightCache.ins.getFightCache(fightType, batch)) {
      return false
    }
    FightCtr.ins.playFightTree?.blackboard.delete(BlackBoardEnum.IsLianAct)
    FightCache.ins.setFightsCurIndex(fightType, batch)
    FightCtr.ins.onPrepareFight(fightType)
    return true
  }

  private showMaxBatchView(last: number): void {
    const { fightType } = this.scene
    FightCache.ins.setFightsCurIndex(fightType, last)
    const fight = FightCache.ins.getFightCache(fightType, last)
    if (fight) {
      this.scene.drawAll(fight)
    }
  }

  private finish(): void {
    const { scene } = this
    const { fight, fightType, batch } = scene
    // The data may have been dropped between start and this timer.
    if (!fight) {
      return
    }
    scene.endBattle()
    const wait = this.preEndStateView(fight)
    // The next batch then counts as a first one: in prepareFight undefined equals neither true nor
    // false.
    scene.isOneMuiTeam = undefined
    if (!scene.showLastTotals(fight)) {
      scene.scheduleOnce(() => FightCtr.ins.onJumpFight(fightType, batch), wait)
    }
  }

  /** Shows all units as the report ends; gives the seconds for which they are shown. */
  preEndStateView(fight: FightDataVO): number {
    const { scene } = this
    const timeScale = FightCtr.ins.timeScale || 1
    let wait = SHORTEST
    scene.updateRound(fight.preRound ?? fight.curRound)
    const totals = [0, 0]
    for (const [key, { hp }] of Object.entries(fight.preUnitVo ?? {})) {
      const slot = Number(key)
      const unit = partnerIdx.includes(slot) ? scene.getUnitByIdx(slot) : null
      const side = isRivalSlot(slot) ? 1 : 0
      // Slots without a unit on the scene count for their side too, and hp below 0 counts as 0.
      totals[side] = (totals[side] ?? 0) + Math.max(hp, 0)
      if (unit?.vo && this.showLastHp(unit, hp, timeScale)) {
        // A fall needs longer to be seen: 1 second at scale 1 and 0.5 at scale 2. At scale 4 it
        // would be 0.25, so SHORTEST applies.
        wait = Math.max(wait, 1 / timeScale)
      }
    }
    fight.playerHps.forEach((total, side) => {
      total.cHp = totals[side] ?? 0
    })
    return wait
  }

  /** True when the unit falls now. */
  private showLastHp(unit: PartnerUnit, hp: number, timeScale: number): boolean {
    const { vo } = unit
    if (!vo) {
      return false
    }
    const wasAlive = !unit.isDie && vo.hp > 0
    const dies = hp <= 0
    // Three cases: a unit that was down rises, a standing one is put in order, and one that ends
    // at 0 falls. A unit that was down and stays down goes straight to the last case, so it is
    // hidden as well.
    if (!wasAlive && !dies) {
      // the unit comes back to life in the skipped part
      vo.hp = hp
      unit.rebirth()
      unit.uiView?.updateHp(true, true, true, true)
    }
    if (wasAlive) {
      unit.removeAllBuffEffect()
      // Must come after wasAlive is worked out, which reads the former hp.
      if (dies || hp < vo.hp) {
        vo.hp = Math.max(hp, 0)
      }
      unit.giveBarPlace(null)
      unit.setUiViewOpacity(255)
      unit.uiView?.updateHp(true, true, true, true)
      const place = unit.idexPos
      // A move still under way would carry the unit off again after it is put back in its place.
      stopTweens(unit.node)
      if (place) {
        unit.node.setPosition(...place)
      }
    }
    if (dies) {
      vo.isDead = true
      unit.isDie = true
      FightSpCtr.ins.playEffect(this.scene, OWN_EFFECTS.dieEffectId, { aimIdx: vo.idx, timeScale })
      unit.updateAction(ACT_TYPE.DIE, false, true)
      unit.uiView?.fade(timeScale)
      unit.scheduleOnce(() => deadHide(unit, timeScale), FALL / timeScale)
    }
    // A unit that had fallen before doesn't lengthen the wait.
    return wasAlive && dies
  }
}
