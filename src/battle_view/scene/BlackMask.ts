/*
 * Runs at most one tween on the scene's `BView` node; the 0.15 seconds shrink with the playback
 * speed, to 0.075 at speed 2.
 */
import { FightCtr } from '../../battle/FightCtr'
import { type Node, stopTweens, tween } from '../../engine'
import type { BattleScene } from './BattleScene'

const DARK = 128
const SECONDS = 0.15

/** Fades the mask between acting units and others; gives its node. */
export function fadeMask(scene: Pick<BattleScene, 'get' | 'senceType'>, shown: boolean): Node | null {
  const mask = scene.get('BView')
  if (!mask) {
    return null
  }
  if (!shown && !mask.active) {
    return mask
  }
  // A fade-out still running would reach its `call` and switch off the mask that is being shown
  // again.
  stopTweens(mask)
  if (!mask.active) {
    mask.opacity = 0
    mask.active = true
  }
  const fading = tween(mask).to(SECONDS / (FightCtr.ins.getTimeScale(scene.senceType) || 1), {
    opacity: shown ? DARK : 0,
  })
  if (!shown) {
    fading.call(() => {
      mask.active = false
    })
  }
  fading.start()
  return mask
}
