import { type BaseViewComp, playEffect } from '../../ui'

const UNLOCK = 51000017

/** Plays the animation of a lock that opens, then calls `onDone`. */
export function playUnlock(view: BaseViewComp, place: string, onDone: () => void): void {
  playEffect(view, [UNLOCK, view.get(place)], onDone, { isAutoRemove: true })
}
