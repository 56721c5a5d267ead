import { Handler } from '../../../app/Handler'
import type { SkeletonOptions } from '../../../app/services'
import { zq } from '../../../app/zq'
import { type BaseViewComp, playThen } from '../../../ui'

export interface Play {
  readonly effect: number
  readonly actName?: string
  /** event of the animation after which `done` is called, in place of its end */
  readonly cue?: string
  /** seconds after which `done` is called in any case, since pictures can load slowly */
  readonly seconds: number
  /** the effect is removed at its end */
  readonly vanishes?: boolean
  /** called when the effect has loaded, unless `done` was already called */
  onLoaded?(): void
}

/** Plays an effect once on a node of the view, then calls `done`. */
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
