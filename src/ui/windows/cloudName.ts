// The name of the next place, written on closed clouds.
import { stopTweens, tween } from '../../engine'
import type { BaseViewComp } from '../views/BaseViewComp'

const FADE = 0.22

function fade(view: BaseViewComp, opacity: number, after = 0): void {
  const label = view.get('labPlace')
  if (label) {
    stopTweens(label)
    tween(label).delay(after).to(FADE, { opacity }).start()
  }
}

/** `after`: seconds until the clouds have nearly closed */
export function showPlace(view: BaseViewComp, place: string | undefined, after: number): void {
  view.updateLabel('labPlace', place ?? '')
  const label = view.get('labPlace')
  if (label && after > 0) {
    label.opacity = 0
  }
  fade(view, 255, after)
}

/** The clouds part. */
export const hidePlace = (view: BaseViewComp): void => fade(view, 0)

/** while the last gap closes */
export const NEARLY_CLOSED = 0.36
