import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { type BaseViewComp, playThen } from '../../ui'

const UNLOCK = 51000017

/** A lock falls off, once; then `onDone` runs. */
export function playUnlock(view: BaseViewComp, place: string, onDone: () => void): void {
  const play = (over: () => void) =>
    zq.display.addSkeleton(UNLOCK, view.get(place), {
      isAutoPlay: true,
      loop: false,
      isAutoRemove: true,
      playCompeletCall: Handler.create(null, over, null, true),
    })
  playThen(view, play, onDone)
}
