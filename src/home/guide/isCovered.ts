import { zq } from '../../app/zq'
import type { Node } from '../../engine'

/** Whether a window lies over the page, the bar or the window to which a control belongs. */
export function isCovered(control: Node): boolean {
  const { root, popup, dialog } = zq.layerMgr
  let view = control
  while (view.parent && view.parent.parent !== root) {
    view = view.parent
  }
  const own = view.parent
  return [popup, dialog].some((layer) => {
    const isAbove = own !== null && layer.node.siblingIndex > own.siblingIndex
    const last = layer.node.children.filter(({ active }) => active).pop()
    return layer.size() > 0 && (isAbove || (layer.node === own && last !== view))
  })
}
