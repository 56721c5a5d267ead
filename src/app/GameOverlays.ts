import { game, instantiate, type Node, Prefab } from '../engine'
import { log, resources } from '../framework'
import { LayerType, type LoadingCloudParams, models, shared } from './registry'
import type { BroadcastMessage, LoadingCloudComponent } from './services'
import { big } from './utils/big'
import { zq } from './zq'

const CLOUD = 'gui/common/LoadingCloud'
const TOAST_HEIGHT = 400
/** its middle, from the upper edge, while a window is open */
const ABOVE = 56

/** The marquee, the power toast and the loading cloud: shown over everything, loaded once. */
export class GameOverlays {
  private _broadcastIns: Node | null = null
  private _combatUpIns: Node | null = null
  /** a cloud is being obtained */
  private _doLoadCloud = false
  private _cloudPrefab: Prefab | null = null
  private _cloudIns: Node | null = null
  private _closingCloud = false
  /** path -> functions that wait for the node that is being loaded */
  private readonly awaited = new Map<string, ((node: Node) => void)[]>()

  broadcast(message: BroadcastMessage): void {
    models.BroadcastModel.isPlaying = true
    const show = (node: Node) => {
      this._broadcastIns = node
      zq.layerMgr.getLayer(LayerType.Notify).addChild(node, 0)
      componentOf(node, shared.Broadcast)?.addMsg(message)
    }
    // the next one tries again
    const onFailed = () => {
      models.BroadcastModel.isPlaying = false
    }
    this.withNode(this._broadcastIns, 'gui/main/Broadcast', show, onFailed)
  }

  combatChange(begin: string | number, end: string | number): void {
    if (!big(end).gt(begin)) {
      return
    }
    const show = (node: Node) => {
      if (!this._combatUpIns) {
        this._combatUpIns = node
      }
      // the headline of an award or a victory stays visible
      node.setPosition(0, zq.module.hasPopUp() ? game.view.height / 2 - game.view.safe.top - ABOVE : TOAST_HEIGHT)
      // a new player's first gain comes while the guide has darkened all else
      zq.layerMgr.getLayer(zq.guide?.currGuideId ? LayerType.Top : LayerType.Notify).addChild(node)
      componentOf(node, shared.CombatUpToast)?.setData(begin, end)
    }
    this.withNode(this._combatUpIns, 'gui/common/CombatUpToast', show)
  }

  /** Calls `use` with the node, or with a new one if there is none. The prefab stays loaded. */
  private withNode(node: Node | null, path: string, use: (node: Node) => void, failed?: () => void): void {
    const awaited = this.awaited.get(path)
    if (node?.isValid) {
      use(node)
    } else if (awaited) {
      awaited.push(use)
    } else {
      const uses = [use]
      this.awaited.set(path, uses)
      const onLoaded = (made: Node, prefab: Prefab) => {
        this.awaited.delete(path)
        prefab.addRef()
        for (const one of uses) {
          one(made)
        }
      }
      const onFailed = () => {
        this.awaited.delete(path)
        failed?.()
      }
      resources.loadPrefabNode(path, onLoaded, onFailed)
    }
  }

  prepareCloud(): void {
    const waits = (error: unknown) => log.view.warn('the loading cloud comes when it is needed', error)
    resources.load(CLOUD, Prefab).then((prefab) => {
      prefab.addRef()
      this._cloudPrefab = prefab
    }, waits)
    shared.LoadingCloud?.prepare().catch(waits)
  }

  openCloud(params: LoadingCloudParams = {}): void {
    this._closingCloud = false
    if (this._doLoadCloud) {
      return
    }
    this._doLoadCloud = true
    if (this._cloudPrefab) {
      this.startCloud(this._cloudIns ?? instantiate(this._cloudPrefab), params)
      return
    }
    const onFailed = () => this.skipCloud(params)
    resources.loadPrefabNode(
      CLOUD,
      (node, prefab) => {
        prefab.addRef()
        this._cloudPrefab = prefab
        this.startCloud(node, params)
      },
      onFailed,
    )
  }

  private startCloud(node: Node, params: LoadingCloudParams): void {
    this._doLoadCloud = false
    if (this._closingCloud) {
      if (node !== this._cloudIns) {
        node.destroy()
      }
      return
    }
    const cloud = componentOf(node, shared.LoadingCloud)
    if (!cloud) {
      this.skipCloud(params)
      return
    }
    if (!this._cloudIns) {
      this._cloudIns = node
      zq.layerMgr.getLayer(LayerType.Top).addChild(node)
    }
    cloud.setOnDestroyCloud(() => {
      this._cloudIns = null
    })
    cloud.startLoad(params)
  }

  /** Goes on without the cloud when its prefab can't be loaded. */
  private skipCloud({ startHandler, middleHandler, endHandler }: LoadingCloudParams): void {
    this._doLoadCloud = false
    startHandler?.run()
    middleHandler?.run()
    endHandler?.run()
  }

  closeCloud(): void {
    this._closingCloud = true
    const cloud = this._cloudIns?.getComponent('LoadingCloud') as LoadingCloudComponent | null
    cloud?.stopLoading()
  }
}

/** The node's component of a feature's class, added when the prefab lacks it. */
function componentOf<T extends object>(node: Node, type: (new () => T) | undefined): T | null {
  return type ? ((node.getComponent(type as never) ?? node.addComponent(type as never)) as T) : null
}
