import { LayerType } from '../app/registry'
import { zq } from '../app/zq'
import { BaseWinComp } from '../ui'

/** Data of an event's window. Windows of line-ups have the event's model. */
interface EventData {
  readonly actId?: number
  readonly model?: { readonly type?: number }
}

/** Closes the windows of an event that is over, since their requests would be refused. */
export function closeWindowsOf(event: number): void {
  for (const node of [...zq.layerMgr.getLayer(LayerType.PopUp).children]) {
    const data = node.getComponent(BaseWinComp)?._vdata as number | EventData | null | undefined
    const own = typeof data === 'object' ? (data?.actId ?? data?.model?.type) : data
    if (own === event) {
      // removed, not closed: some windows ask about an unsaved choice before they close
      zq.module.removeByNode(node, true)
    }
  }
}
