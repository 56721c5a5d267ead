import { Handler } from '../../../app/Handler'
import type { SkeletonOptions } from '../../../app/services'
import { zq } from '../../../app/zq'
import { type BaseViewComp, playThen } from '../../../ui'

export interface Play {
  readonly effect: number
  readonly actName?: string
  /** goes on at this moment of the play, not at its end */
  readonly cue?: string
  /** by then it goes on in any case: pictures may be late */
  readonly seconds: number
  /** nothing of it stays over what it was played on */
  readonly vanishes?: boolean
  /** runs when the pictures are there, unless it has gone on without them */
  onLoaded?(): void
}

/** Plays an effect once on a node of the view, and goes on after it. */
export function playOn(view: BaseViewComp, place: string, play: Play, done: () => void): void {
  const { effect, actName, cue, seconds, vanishes = false, onLoaded } = play
  let isDone = false
  const start = (over: () => void) => {
    const options: SkeletonOptions = {
      isAutoPlay: true,
      isAutoRemove: vanishes,
      ...(actName && { actName }),
      ...(onLoaded && { loadCompeletCall: Handler.create(view, () => isDone || onLoaded(), null, true) }),
      ...(cue
        ? { frameEventCall: Handler.create(view, (_: string, name: string) => name === cue && over()) }
        : { playCompeletCall: Handler.create(view, over, null, true) }),
    }
    zq.display.addSkeleton(effect, view.get(place), options)
  }
  const follow = () => {
    isDone = true
    done()
  }
  playThen(view, start, follow, seconds)
}
