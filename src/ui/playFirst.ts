import { Handler } from '../app/Handler'
import { Request } from '../app/requests'
import type { SkeletonOptions } from '../app/services'
import { onBehalf, Tap } from '../app/Tap'
import { zq } from '../app/zq'
import { Component, type Node } from '../engine'

/** seconds */
const LONGEST = 3

export interface PlayedFirst {
  /** Shows what comes first, and says when it is over. */
  play(over: () => void): void
  ask(): void
  /** It was asked for, or never will be: what was locked meanwhile is free. */
  free?(): void
  /** Nobody looks on any more, and nothing was asked for. */
  left?(): void
  /** seconds after which it asks all the same: what was to be played may never have come */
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
 * Something is played, then the server is asked: when the play is over or doesn't come, and only if the player is still
 * there. Whoever leaves before that has asked for nothing. The control that was tapped waits for all of it.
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
 * What follows a play that asks for nothing: it comes when that is over, or after so many seconds if that never comes.
 * Both wait while the view sleeps.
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
