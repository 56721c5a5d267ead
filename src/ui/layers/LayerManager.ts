import { LayerType, type UIConfigRow } from '../../app/registry'
import type { ViewCallbacks, ViewData } from '../../app/services'
import { type Component, type ComponentClass, game, Node, NodeEvent } from '../../engine'
import { log } from '../../framework/log'
import { fetchView } from '../prefabs'
import { DelegateComponent } from './DelegateComponent'
import { LayerDialog } from './LayerDialog'
import { LayerNotify } from './LayerNotify'
import { LayerPopUp } from './LayerPopUp'
import { forgetClosedViews, LayerUI } from './LayerUI'

export { LayerType }

/** The layers of the screen: where each view stands, and which are open. */
export class LayerManager {
  readonly game: Node
  readonly ui: LayerUI
  readonly popup: LayerPopUp
  readonly dialog: LayerDialog
  readonly system: LayerDialog
  readonly notify: LayerNotify
  readonly guide: Node
  protected configs: { [uiid: number]: UIConfigRow } = {}

  constructor(readonly root: Node) {
    forgetClosedViews()
    this.game = this.newLayer(LayerType.Game)
    this.ui = this.newLayerOf(LayerType.UI, LayerUI)
    this.popup = this.newLayerOf(LayerType.PopUp, LayerPopUp)
    this.ui.windows = this.popup
    this.dialog = this.newLayerOf(LayerType.Dialog, LayerDialog)
    this.system = this.newLayerOf(LayerType.System, LayerDialog)
    this.notify = this.newLayerOf(LayerType.Notify, LayerNotify)
    this.guide = this.newLayer(LayerType.Guide)
  }

  /** A node as large as the screen, above those that are there or above the one named. */
  protected newLayer(name: LayerType, above?: Node): Node {
    const node = this.root.addChild(new Node(name), above ? above.siblingIndex + 1 : undefined)
    // no widget: windows lay themselves out only in a parent that has no layout
    const fit = () => node.setSize(this.root.width, this.root.height)
    this.root.on(NodeEvent.Size, fit, node)
    fit()
    return node
  }

  private newLayerOf<T extends Component>(name: LayerType, type: ComponentClass<T>): T {
    return this.newLayer(name).addComponent(type)
  }

  /** lowest first */
  protected get viewLayers(): readonly LayerUI[] {
    return [this.ui, this.popup, this.dialog, this.system]
  }

  /** where views can stand */
  protected get hosts(): readonly LayerUI[] {
    return this.viewLayers
  }

  init(configs: { [uiid: number]: UIConfigRow }): void {
    this.configs = configs
  }

  setConfig(uiid: number, row: UIConfigRow): void {
    this.configs[uiid] = row
  }

  /** The music of the topmost view that has any. */
  get music(): string | false | undefined {
    const open = this.hosts.flatMap((layer) => layer.openList)
    return open
      .map((uiid) => this.configs[uiid]?.music)
      .filter((music) => music !== undefined)
      .at(-1)
  }

  /** Whether there is such a view, open or not. */
  knows(uiid: number): boolean {
    return uiid in this.configs
  }

  /** Tells whether the view is on its way. */
  open(uiid: number, viewData?: ViewData, callbacks?: ViewCallbacks): boolean {
    const row = this.configs[uiid]
    if (!row) {
      log.view.warn('打开编号为【', uiid, '】的界面失败，配置信息不存在')
      return false
    }
    if (this.ui.getByUuid(uiid)) {
      this.leaveForPageBelow(uiid)
    } else if (game.touch.isHeard && !row.multiple && this.popup.getByUuid(uiid)) {
      // from a window to another of its kind
      this.popup.removeByUuid(uiid)
    }
    return (this.layerOf(row)?.add(row, viewData, callbacks) ?? 0) !== 0
  }

  /** The player goes from a window or page to a page that lies below: that page opens anew, with the new data. */
  private leaveForPageBelow(uiid: number): void {
    const windows = this.popup.touchedBy(game.touch.count)
    const isInFront = this.ui.openList.at(-1) === uiid
    if (windows.length > 0) {
      if (!this.ui.removeByUuid(uiid) || isInFront) {
        this.popup.closeAll(windows)
      }
    } else if (!isInFront && game.touch.isHeard) {
      this.ui.removeByUuid(uiid)
    }
  }

  /** Loads a view's files before the view is opened: some views have to open without a connection. */
  async prepare(uiid: number): Promise<void> {
    const row = this.configs[uiid]
    try {
      await (row && fetchView(row))
    } catch (error) {
      log.view.warn(`${row?.prefab} could not be fetched in advance`, error)
    }
  }

  private layerOf(row: UIConfigRow): LayerUI | undefined {
    return this.hosts.find((layer) => layer.node.name === row.layer)
  }

  has(uiid: number): boolean {
    const row = this.configs[uiid]
    if (!row) {
      log.view.warn('编号为【', uiid, '】的界面失败，配置信息不存在')
      return false
    }
    return this.layerOf(row)?.has(row.prefab) ?? false
  }

  remove(uiid: number, release = true): void {
    const row = this.configs[uiid]
    if (row) {
      this.layerOf(row)?.removeByUuid(uiid, release)
    } else {
      log.view.warn('删除编号为【', uiid, '】的界面失败，配置信息不存在')
    }
  }

  removeByNode(node: Node, release = false): void {
    const view = node.getComponent(DelegateComponent)?.viewParams
    const layer = node.parent?.getComponent(LayerUI)
    if (view && layer) {
      layer.removeByUuid(view.cfg.uiid, release, node)
    } else {
      log.view.warn('当前删除的node不是通过界面管理器添加到舞台上')
      node.destroy()
    }
  }

  clear(release = false, keepTop = false): void {
    for (const layer of this.hosts) {
      layer.clear(release, keepTop)
    }
  }

  toast(content: string | number, localize = false, args?: unknown, iconId?: number | string, _more?: unknown): void {
    this.notify.show(content, localize, args, iconId)
  }
}
