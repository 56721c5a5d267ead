import type { ViewClass } from '../../app/registry'
import { instantiate, Layout, type Node, Prefab } from '../../engine'
import { log, resources } from '../../framework'
import type { BaseWinComp } from '../../ui'
import { fetchParts, tellMissing } from '../../ui/prefabs'
import type { YunBasePanel } from '../YunBasePanel'

interface Wanted {
  readonly prefab: string
  /** class of the view; without one the event has nothing to show */
  readonly load: (() => Promise<ViewClass>) | undefined
  readonly actId: number
  readonly args?: unknown
}

/** A host lays out what holds on to it: a window, which is as large as what it shows, does so by its middle. */
function centre(view: Node): void {
  const layout = view.getComponent(Layout)
  if (layout && !layout.pin) {
    layout.pin = { centreX: 0, centreY: 0 }
  }
}

/** Brings an event's view to its host, as long as that is there; the host resumes it. */
export async function loadView(host: BaseWinComp, wanted: Wanted): Promise<YunBasePanel | null> {
  const { prefab, load, actId, args } = wanted
  try {
    const [type] = await fetchParts(() => Promise.all([load?.(), resources.load(prefab, Prefab)]))
    // nobody held it while the class was still on its way: it may have to come again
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
