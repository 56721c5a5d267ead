/*
 * Brings the result of a hit to the screen: newUpdateHp passes the change of HP on to the unit,
 * the totals of its side and the scene, while checkDeath and deadHide show a death. checkDeath
 * reads the HP of the unit, so it finds a death only after the change has been applied. The isDie
 * flag links the steps: checkDeath sets it, which stops a second showing, and deadHide fades
 * nothing without it.
 */
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { HurtEntry } from '../../battle/report/BattleRecord'
import { isRivalSlot } from '../../battle/slots'
import { tween } from '../../engine'
import { FightMoveCtr } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { type BattleScene, SceneKind } from './BattleScene'
import { OWN_EFFECTS } from './EFFECT_CONST'
import { FightSpCtr } from './FightSpCtr'
import { noOverGuaJiHandler } from './idleFight'
import type { PartnerUnit } from './PartnerUnit'
import { sceneOf } from './scenes'

/**
 * In seconds at normal speed; a time scale of 2 makes it 0.21.
 */
const FADE = 0.42

/** A dead unit fades, and is gone. */
export function deadHide(unit: PartnerUnit | null | undefined, timeScale = 1): void {
  const body = unit?.bodyMc
  if (unit && body && unit.isDie) {
    tween(body)
      .to(FADE / timeScale, { alpha: 0 })
      .call(() => {
        // The unit may have been destroyed while it faded.
        if (unit.isValid) {
          unit.onDead()
        }
      })
      .start()
  }
}

/** True when the unit is found dead for the first time; then its death is shown. */
export function checkDeath(
  unit: PartnerUnit | null | undefined,
  attackerSlot: number | undefined,
  sceneType: number,
  timeScale: number,
): boolean {
  const vo = unit?.vo
  if (!unit || !vo || vo.hp > 0 || unit.isDie) {
    return false
  }
  // Both are set before anything is shown, so a further call for this unit returns false.
  vo.isDead = true
  unit.isDie = true
  const scene = sceneOf(sceneType)
  const idle = sceneType === SceneKind.IDLE
  const parent = idle && isRivalSlot(vo.idx) ? scene?.get('UnBottomLayer') : null
  if (parent) {
    const { x, y } = unit.node
    zq.gms.dispatchEvent('ShowExploreDrop', {
      parent,
      pos: { x, y },
      is_boss: vo.isBoss ?? false,
    })
  }
  // Here the unit just fades, without effect, action or movement, yet the death still counts as
  // found.
  if (!noOverGuaJiHandler(sceneType)) {
    deadHide(unit, timeScale)
    return true
  }
  FightSpCtr.ins.playEffect(scene, OWN_EFFECTS.dieEffectId, {
    atkIdx: attackerSlot,
    aimIdx: vo.idx,
    timeScale,
    isGuaji: idle,
  })
  unit.uiView?.fade(timeScale)
  // A unit in the middle of an action is not given the dying one; it fades at once.
  if (unit.isActAction) {
    deadHide(unit, timeScale)
    return true
  }
  unit.updateAction(ACT_TYPE.DIE, false, true)
  // The wait shrinks with speed but not below 0.2: it is 0.3 at time scale 1, and at 2 it is 0.2
  // instead of 0.15.
  unit.scheduleOnce(() => deadHide(unit, timeScale), Math.max(0.2, 0.3 / timeScale))
  FightMoveCtr.ins.executeMove(unit.node, MOVE_CONST.MOVE_DEAD, { tarUnit: unit, timeScale, isGuaJi: idle })
  return true
}

/** Takes over the HP of a hit, for the unit and for the totals of its side. */
export function newUpdateHp(
  unit: PartnerUnit | null | undefined,
  hit: Pick<HurtEntry, 'hpData'>,
  fight: FightDataVO,
  scene: BattleScene,
  idle = false,
): void {
  const slot = unit?.vo?.idx
  if (!unit || slot === undefined || !hit.hpData) {
    return
  }
  const [change, sumUp] = unit.newUpdateHp(hit.hpData, idle)
  if (change === 0) {
    return
  }
  const own = !isRivalSlot(slot)
  if (sumUp) {
    fight.upDateMaxHps(own)
  } else {
    fight.onHpChange(change, slot)
  }
  // Read only now, after the totals were brought up to date above.
  const total = fight.playerHps[own ? 0 : 1]
  if (total) {
    scene.updatePlayerHp(total, own, slot)
  }
}
