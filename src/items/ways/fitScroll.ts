import { zq } from '../../app/zq'
import { NodeEvent, ScrollView } from '../../engine'
import type { BaseViewComp } from '../../ui'

/** The scroll view is as high as its contents, within these bounds; it moves only when they are higher. */
export function fitScroll(view: BaseViewComp, name: string, least: number, most: number): void {
  const scroll = view.get(name, ScrollView)
  const content = scroll?.content
  if (!scroll || !content) {
    return
  }
  const fit = () => {
    zq.display.setNodeSize(scroll.node, { height: Math.max(least, Math.min(content.height, most)) })
    scroll.vertical = content.height > most
  }
  content.on(NodeEvent.Size, fit, view)
  fit()
}
