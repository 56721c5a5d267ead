import { type BaseViewComp, playEffect } from '../../ui'

const UNLOCK = 51000017

/** A lock falls off, once; then `onDone` runs. */
export function playUnlock(view: BaseViewComp, place: string, onDone: () => void): void {
  playEffect(view, [UNLOCK, view.get(place)], onDone, { isAutoRemove: true })
}
