import { zq } from '../../app/zq'
import { stages } from '../../battle/stage'
import type { Node } from '../../engine'

/**
 * Whether a window covers the page, the bar or the window of a control. The home page is also covered by its panel for a lost
 * wave.
 */
export function isCovered(control: Node): boolean {
  const { root, popup, dialog } = zq.layerMgr
  let view = control
  while (view.parent && view.parent.parent !== root) {
    view = view.parent
  }
  if (view === stages.home?.node && stages.home.losePanel?.node.active) {
    return true
  }
  const own = view.parent
  return [popup, dialog].some((layer) => {
    const isAbove = own !== null && layer.node.siblingIndex > own.siblingIndex
    const last = layer.node.children.filter(({ active }) => active).pop()
    return layer.size() > 0 && (isAbove || (layer.node === own && last !== view))
  })
}

/** The view of a step steps aside while a window covers the control of the step. */
export function isStepAside(): boolean {
  const { curTargetForm: target } = zq.guide
  return target?.isValid === true && isCovered(target)
}
