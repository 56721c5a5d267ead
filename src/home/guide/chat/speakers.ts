import { type Node, stopTweens, tween } from '../../../engine'
import type { BaseViewComp } from '../../../ui'
import { type Line, portraitOf } from './lines'

const LISTENS = 0.85

/** The speaker stands in front and grows; the listener is smaller. */
function stand(node: Node, speaks: boolean, isFirst: boolean): void {
  stopTweens(node)
  if (speaks) {
    node.siblingIndex = -1
  }
  if (speaks && !isFirst) {
    tween(node).to(0.2, { scale: 1.1 }).to(0.1, { scale: 1 }).start()
  } else {
    node.setScale(isFirst ? 1 : LISTENS)
  }
}

/** Shows the portraits on both sides of a conversation; `before` is the last line. */
export function showSpeakers(view: BaseViewComp, { portraits }: Line, before?: Line): void {
  const [left, right = -1, speaker = 0] = portraits
  for (const [side, number] of [left, right].entries()) {
    const node = view.get(side === 0 ? 'imgLeft' : 'imgRight', number >= 0)
    if (node && number >= 0) {
      const speaks = side === speaker
      if (number !== before?.portraits[side]) {
        // the new portrait may take a moment to load
        view.updateImg(node, null)
      }
      view.updateImg(node, portraitOf(number))
      view.updateImg(node, { grey: !speaks })
      stand(node, speaks, !before)
    }
  }
}

/** Removes both portraits at once, because the next ones may take a moment to load. */
export function clearSpeakers(view: BaseViewComp): void {
  for (const name of ['imgLeft', 'imgRight']) {
    view.updateImg(name, null)
  }
}
