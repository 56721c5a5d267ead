import type { FightRow } from '../../app/cfg/rows'
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { DisplayUtils } from '../../ui/display/DisplayUtils'

export const BOSS_EFFECTS = {
  UPPER_BORDER: 51001034,
  LOWER_BORDER: 51001035,
  BOSS: 51001038,
  BIG_BOSS: 51001039,
} as const

/** How a boss enters: 2 with a big picture. */
export const BIG_BOSS = 2

/** The first unit of a fight's line-up that enters as a boss, and how it does. */
export function bossOf({ special, formation }: FightRow): { code: number; kind: number } | undefined {
  const found = formation?.find(([, slot]) => special?.[slot])
  return found && { code: found[0], kind: special?.[found[1]]?.[3] ?? 0 }
}

export const bossPicture = (code: number): string => `picture@boss/${code}`

export interface BannerEffect {
  loop?: boolean
  /** above or below the middle, as far as the safe area reaches and this much further */
  side?: 1 | -1
  margin?: number
  timeScale?: number
  /** set when the effect is over */
  done?: { value: boolean }
}

/** seconds after which the fight goes on even if the banner hasn't ended */
export const LONGEST_BANNER = 6

/** An effect over the whole scene; one that ends takes itself away. */
export function addBannerEffect(
  parent: Node,
  effect: number,
  { loop = false, side, margin = 0, timeScale = 1, done }: BannerEffect,
): void {
  const node = DisplayUtils.createNode('effect', false, parent)
  node.setPosition(0, side ? side * (DisplayUtils.getSafeSize().height / 2 + margin) : 0)
  const finish = () => {
    if (done) {
      done.value = true
    }
    if (node.isValid) {
      node.destroy()
    }
  }
  const playCompeletCall = loop ? undefined : Handler.create(null, finish, null, true)
  const shown = zq.display.addSkeleton(effect, node, { isAutoPlay: true, loop, timeScale, playCompeletCall })
  if (!shown && !loop) {
    finish()
  }
}
