/*
 * Shows a skeleton effect on a view's 'anim' node, first its 'award' action and then 'idle' in a
 * loop.
 */
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import type { BaseViewComp } from '../../ui'

/** Plays once how it comes, and stays. */
export function playHeadline(view: BaseViewComp, effect: number): void {
  const place = view.get('anim')
  if (place) {
    const stay = () => zq.display.addSkeleton(effect, place, { isAutoPlay: true, loop: true, actName: 'idle' })
    // The view may have closed before the first action ends, and then nothing more is added.
    const playCompeletCall = Handler.create(view, () => view.isValid && stay(), null, true)
    zq.display.addSkeleton(effect, place, { isAutoPlay: true, loop: false, actName: 'award', playCompeletCall })
  }
}
