import { Handler } from '../app/Handler'
import { Request } from '../app/requests'
import type { SkeletonOptions } from '../app/services'
import { onBehalf, Tap } from '../app/Tap'
import { zq } from '../app/zq'
import { Component, type Node } from '../engine'

/** seconds */
const LONGEST = 3

export interface PlayedFirst {
  /** Starts the animation, and calls `over` at its end. */
  play(over: () => void): void
  ask(): void
  /** Unlocks the controls that were locked: the request was sent, or never will be. */
  free?(): void
  /** Runs in place of the request when the player has left. */
  left?(): void
  /** seconds after which the request is sent in any case, since an animation may fail to load */
  longest?: number
}

/** Lives as long as the player looks on. */
class Watcher extends Component {
  onLeft: (() => void) | undefined

  override onDisable(): void {
    this.onLeft?.()
  }
}

/**
 * Plays an animation, then sends a request, if the player is still there. A player who leaves before the end has sent nothing.
 * The control that was tapped takes no other tap until all is over.
 */
export function playFirst(view: Component, { play, ask, free, left, longest = LONGEST }: PlayedFirst): void {
  const watcher = view.node.addComponent(Watcher)
  // for the control this is a request like any other, a little longer than the play
  const begun = new Request(0, 2000 * longest)
  Tap.now?.add(begun)
  const end = (act?: () => void) => {
    if (begun.state === 'owed') {
      watcher.onLeft = undefined
      watcher.destroy()
      free?.()
      act?.()
      begun.settle('done')
    }
  }
  const send = onBehalf(() => end(ask))
  watcher.onLeft = () => end(left)
  watcher.scheduleOnce(send, longest)
  play(send)
}

/**
 * Runs code after an animation, or after so many seconds if the animation never ends. The time stops while the view is hidden.
 */
export function playThen(
  view: Component,
  play: (over: () => void) => void,
  follow: () => void,
  longest = LONGEST,
): void {
  let isOver = false
  const over = () => {
    if (!isOver && view.isValid) {
      isOver = true
      view.unschedule(over)
      follow()
    }
  }
  view.scheduleOnce(over, longest)
  play(over)
}

/** `longest`: seconds after which it goes on without the effect */
export type PlayedEffect = Omit<SkeletonOptions, 'isAutoPlay' | 'loop' | 'playCompeletCall'> & {
  readonly longest?: number
}

/** The same for an effect that is played once on a node. */
export function playEffect(
  view: Component,
  [effect, node]: readonly [effect: number, node: Node | null],
  follow: () => void,
  { longest, ...options }: PlayedEffect = {},
): void {
  const play = (over: () => void) =>
    zq.display.addSkeleton(effect, node, {
      ...options,
      isAutoPlay: true,
      playCompeletCall: Handler.create(view, over, null, true),
    })
  playThen(view, play, follow, longest)
}
