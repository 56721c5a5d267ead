import { zq } from '../../app/zq'
import type { PlayOptions } from '../scene/EFFECT_CONST'
import { FightSpCtr } from '../scene/FightSpCtr'
import type { FightBaseBeHavior } from './FightBaseBeHavior'

/** seconds; effects that loop never tell when they hit */
const LATEST_HIT = 3

/** Plays an effect; `onHit` runs once, when it strikes for the first time. */
export function playUntilHit(node: FightBaseBeHavior, effect: number, options: PlayOptions, onHit: () => void): void {
  let timer: string | undefined
  let hasHit = false
  const callBack = () => {
    if (!hasHit) {
      hasHit = true
      if (timer !== undefined) {
        zq.timer.unschedule(timer)
      }
      onHit()
    }
  }
  FightSpCtr.ins.playEffect(node.battleSence, effect, { ...options, isGuaji: node.idle, callBack, callThis: node })
  if (!hasHit) {
    timer = zq.timer.scheduleOnce(callBack, LATEST_HIT)
  }
}
