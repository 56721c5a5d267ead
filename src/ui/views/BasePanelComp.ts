import { zq } from '../../app/zq'
import { assets, Prefab, register } from '../../engine'
import { ofClient } from '../../framework/client'
import { log } from '../../framework/log'
import { MAIN_BUNDLE, resources } from '../../framework/resources'
import { tellMissing } from '../prefabs'
import { BaseViewComp } from './BaseViewComp'

/** when a panel loads its content */
export const LoadType = { Start: 1, Lazy: 2 } as const
export type LoadType = (typeof LoadType)[keyof typeof LoadType]

/** panels whose content is being loaded */
const coming = ofClient(() => new Set<BasePanelComp>())

/** Whether a visible panel is still empty. */
export const isPanelAwaited = (): boolean => [...coming()].some(({ node }) => node.activeInHierarchy)

/** Base of a tab's contents, which load when the tab is chosen for the first time. */
// biome-ignore lint/suspicious/noExplicitAny: view data belong to the panel
export class BasePanelComp<Data = any> extends BaseViewComp<Data> {
  static override readonly saved: readonly string[] = ['_prefabURL', '_loadType']
  /** prefab of the contents; none when they stand in the panel's own node */
  _prefabURL = ''
  _loadType: LoadType = LoadType.Lazy
  protected _isPanelInited = false

  get isPanelInited(): boolean {
    return this._isPanelInited
  }

  /** The names of the controls are known once the contents are there. */
  override onLoad(): void {
    if (this._isPanelInited) {
      super.onLoad()
    }
  }

  override start(): void {
    if (this._loadType === LoadType.Start) {
      this.loadPanel()
    }
  }

  /** Hook: the contents are there. */
  onPanelInited(): void {
    this.startView()
  }

  /** Hook: the panel is shown again. */
  onActive(): void {}

  setData(data: Data): this {
    this.setViewData(data).loadPanel()
    return this
  }

  loadPanel(): void {
    if (this._isPanelInited) {
      this.node.active = true
      this.onActive()
    } else if (coming().has(this)) {
      log.view.warn('BasePanelComp-Warning => ', this.constructor.name, ' is on loading process')
      this.awaitContents()
    } else if (!this._prefabURL) {
      this.node.active = true
      this.contentsReady()
    } else if (assets.bundle(MAIN_BUNDLE)?.has(this._prefabURL, Prefab)) {
      this.loadContents()
    } else {
      log.view.error('BasePanelComp-Error => ', this._prefabURL, " is not exist in bundle's config")
    }
  }

  private loadContents(): void {
    coming().add(this)
    this.awaitContents()
    resources.loadPrefabNode(
      this._prefabURL,
      (contents, prefab) => {
        coming().delete(this)
        if (!this.isValid) {
          contents.destroy()
          return
        }
        this.node.addChild(contents)
        this.addAutoReleaseAsset(prefab)
        this.contentsReady()
      },
      () => {
        coming().delete(this)
        if (this.isValid) {
          tellMissing()
        }
      },
    )
  }

  private awaitContents(): void {
    this.node.active = true
    zq.layerMgr.watchArrivals()
  }

  /** Another tab may have been chosen meanwhile: then the panel stays hidden. */
  private contentsReady(): void {
    this._isPanelInited = true
    this.onLoad()
    this.onPanelInited()
  }
}

register('BasePanelComp', BasePanelComp)
