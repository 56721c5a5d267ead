import { LayerType } from '../app/registry'
import { zq } from '../app/zq'
import { BaseWinComp } from '../ui'

/** Choices, records and offers of an event end with it: nothing in them could be asked for any more. */
export function closeWindowsOf(event: number): void {
  for (const node of [...zq.layerMgr.getLayer(LayerType.PopUp).children]) {
    const data = node.getComponent(BaseWinComp)?._vdata as number | { readonly actId?: number } | null | undefined
    if (data === event || (typeof data === 'object' && data?.actId === event)) {
      // some ask before they close: whether to forget a choice that nobody can make any more
      zq.module.removeByNode(node, true)
    }
  }
}
