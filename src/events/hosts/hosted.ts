import type { ViewClass } from '../../app/registry'
import { instantiate, Layout, type Node, Prefab } from '../../engine'
import { log, resources } from '../../framework'
import type { BaseWinComp } from '../../ui'
import { fetchParts, tellMissing } from '../../ui/prefabs'
import type { YunBasePanel } from '../YunBasePanel'

interface Wanted {
  readonly prefab: string
  /** loads the class of the view; undefined if the event has no view */
  readonly load: (() => Promise<ViewClass>) | undefined
  readonly actId: number
  readonly args?: unknown
}

/** Centres a view in its window. The layout only places nodes with a pin. */
function centre(view: Node): void {
  const layout = view.getComponent(Layout)
  if (layout && !layout.pin) {
    layout.pin = { centreX: 0, centreY: 0 }
  }
}

/**
 * Loads the view of an event and adds it to its page or window, if that is still open. The page or window then resumes the
 * view.
 */
export async function loadView(host: BaseWinComp, wanted: Wanted): Promise<YunBasePanel | null> {
  const { prefab, load, actId, args } = wanted
  try {
    const [type] = await fetchParts(() => Promise.all([load?.(), resources.load(prefab, Prefab)]))
    // the prefab may have been released while the class was loading, so it is requested again
    const layout = await resources.load(prefab, Prefab)
    if (!type || !host.isValid) {
      layout.release()
      return null
    }
    host.addAutoReleaseAsset(layout)
    const node = instantiate(layout)
    node.name = String(actId)
    const view = (node.getComponent(type) ?? node.addComponent(type)) as YunBasePanel
    view.actId = actId
    view.setViewData(args)
    centre(node)
    host.get('viewNode')?.addChild(node)
    return view
  } catch (error) {
    log.view.error(`the view of event ${actId} didn't come`, error)
    tellMissing(error)
    return null
  }
}
