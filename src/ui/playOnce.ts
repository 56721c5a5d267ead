import { Handler } from '../app/Handler'
import { zq } from '../app/zq'
import type { Node } from '../engine'

/** it comes, moves once, and has gone */
export const ONCE = { playTimes: 1, isAutoRemove: true } as const

/**
 * An effect that nothing depends on, unless `playFirst` waits for it: it may never come. The place and the movement are the
 * usual ones unless `options` say otherwise.
 */
export function playOnce(
  effect: number,
  node: Node | null,
  done?: () => void,
  options: { actName?: string; x?: number; y?: number } = {},
): void {
  zq.display.addSkeleton(effect, node, {
    ...options,
    isAutoPlay: true,
    ...ONCE,
    ...(done && { playCompeletCall: Handler.create(null, done) }),
  })
}

/** An effect that goes on as long as it is wanted. */
export function keepPlaying(effect: number, node: Node | null, isWanted: boolean): void {
  const known = node?.getChild(String(effect)) ?? null
  if (isWanted && known === null) {
    zq.display.addSkeleton(effect, node, { isAutoPlay: true, loop: true })
  } else if (!isWanted) {
    known?.destroy()
  }
}
