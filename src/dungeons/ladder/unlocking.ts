import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import type { BaseViewComp } from '../../ui'

const UNLOCK = 51000017

/** A lock falls off, once; then `onDone` runs. */
export function playUnlock(view: BaseViewComp, place: string, onDone: () => void): void {
  const playCompeletCall = Handler.create(null, () => view.isValid && onDone(), null, true)
  zq.display.addSkeleton(UNLOCK, view.get(place), {
    isAutoPlay: true,
    loop: false,
    isAutoRemove: true,
    playCompeletCall,
  })
}
