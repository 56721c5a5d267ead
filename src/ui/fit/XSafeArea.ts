import { zq } from '../../app/zq'
import { register, SafeArea, Widget } from '../../engine'

/** Keeps its node inside of the safe area, without moving the node's children. */
export class XSafeArea extends SafeArea {
  override updateArea(): void {
    const { node } = this
    const widget = this.getComponent(Widget) ?? this.addComponent(Widget)
    widget.alignNow()
    const { x, y } = node
    const visible = zq.display.getVisibleSize()
    const safe = zq.display.getSafeSize()
    widget.stretch(visible.height - safe.y - safe.height, visible.width - safe.x - safe.width, safe.y, safe.x)
    widget.alignNow()
    if (node.width > 0 && node.height > 0) {
      node.setAnchor(node.anchorX - (node.x - x) / node.width, node.anchorY - (node.y - y) / node.height)
      widget.alignNow()
    }
  }
}

register('XSafeArea', XSafeArea)
