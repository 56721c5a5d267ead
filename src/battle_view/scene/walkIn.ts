/*
 * Moves the units of the chosen side outwards, rivals towards greater x and own units towards
 * smaller x, then tweens them back to their places at the speed of the fight. Each unit plays its
 * move action on the way and its stand action on arrival.
 */
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import { isRivalSlot, partnerIdx } from '../../battle/slots'
import { tween } from '../../engine'
import type { BattleScene, DoneFlag } from './BattleScene'

/** Which sides walk in. */
export const WalkIn = { RIVAL: 0, OWN: 1, BOTH: 2 } as const

/** A new wave comes from the side; `done` is set when its first unit has arrived. */
export function startEmyEnterAim(scene: BattleScene, done?: DoneFlag | null, mode: number = WalkIn.RIVAL): void {
  // A scale of 0 becomes 1, since the duration is divided by it.
  const timeScale = FightCtr.ins.getTimeScale(scene.senceType) || 1
  const [distance, ms] = zq.cfg.get('Fight').get('FightDisplayConfig')?.Next_Wave ?? [0, 0]
  // All tweens share this variable: the first to finish sets the flag and clears it, so later
  // arrivals leave the flag alone.
  let waiting = done
  for (const slot of partnerIdx) {
    const rival = isRivalSlot(slot)
    const unit = mode === WalkIn.BOTH || rival === (mode === WalkIn.RIVAL) ? scene.getUnitByIdx(slot) : null
    if (!unit) {
      continue
    }
    const [x, y] = unit.idexPos ?? [unit.node.x, unit.node.y]
    unit.node.active = true
    unit.node.setPosition(x + (rival ? distance : -distance), y)
    unit.updateAction(ACT_TYPE.MOVE, true)
    // With 500 ms and a time scale of 2 the walk takes 0.25 s.
    tween(unit.node)
      .to(ms / (1000 * timeScale), { x, y })
      .call(() => {
        unit.updateAction(ACT_TYPE.STAND, true)
        if (waiting) {
          waiting.value = true
          waiting = null
        }
      })
      .start()
  }
}
