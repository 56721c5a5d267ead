import { GlobalVar } from '../../app/GlobalVar'
import { LayerType } from '../../app/registry'
import type { HomeBar, ViewCallbacks, ViewData } from '../../app/services'
import { zq } from '../../app/zq'
import { game, Node, type Vec2, Widget } from '../../engine'
import { DelegateComponent } from './DelegateComponent'
import { LateSign } from './LateSign'
import { LayerManager } from './LayerManager'
import { LayerUI } from './LayerUI'

const TAB_LAYER = 'MainTabLayer'
/** the argument of `getTopUI` for the topmost page instead of the topmost view */
const PAGES = 1
/** seconds */
const LOOK_AGAIN = 1

/** The bars of the home screen, as their layer offers them. */
interface TabLayer extends HomeBar {
  hideTopMenu(hide: boolean, uiid?: number): void
  hideBottomMenu(hide: boolean): void
}

/** All layers of the game: those of the views, the home screen's bars, flying effects, and the overlay. */
export class LayerMgr extends LayerManager {
  readonly tab: Node = this.newLayer(LayerType.Tab, this.ui.node)
  readonly effect: Node = this.newLayer(LayerType.Effect, this.notify.node)
  readonly top: Node = this.newLayer(LayerType.Top, this.guide)
  /** for the clock screen, which shines while all other views rest */
  private readonly cover = this.top.addComponent(LayerUI)
  private readonly late = this.top.addComponent(LateSign)

  /** the visible part of the game: points as `worldPosition` has them */
  readonly camera = { isInView: ({ x, y }: Vec2): boolean => this.root.hit(x, y) }

  constructor(root: Node) {
    super(root)
    // the browser knows nothing of a notch that only the host has told
    game.events.on('resize', () => {
      if (game.view.safe.top < GlobalVar.webNotchHeight) {
        this.updateSafeArea()
      }
    })
  }

  override open(uiid: number, viewData?: ViewData, callbacks?: ViewCallbacks): boolean {
    const isComing = super.open(uiid, viewData, callbacks)
    if (isComing && this.isOpening) {
      this.watchArrivals()
    }
    return isComing
  }

  /** A view is on its way, or a part of one, or its contents: should they be late, a sign says so. */
  watchArrivals(contents?: Promise<unknown>): void {
    this.late.watch(contents)
  }

  protected override get hosts(): readonly LayerUI[] {
    return [...this.viewLayers, this.cover]
  }

  getLayer(layer: LayerType): Node {
    return this.root.getChild(layer) as Node
  }

  // ---------------------------------------------------------------- open views

  /** The topmost view, or with 1 the topmost page; 0 when there is none. */
  getTopUI(kind?: number, _flag?: boolean): number {
    const layers = kind === PAGES ? [this.ui] : this.viewLayers
    const open = layers.flatMap((layer) => layer.openList)
    return open[open.length - 1] ?? 0
  }

  /** UI id of the topmost page, also when windows lie over it */
  get topPage(): number {
    return this.getTopUI(PAGES)
  }

  /**
   * The page in front is a fight or a quiz, which goes on without the player, or the clock screen hides all pages: what opens by
   * itself comes after it.
   */
  get isUndisturbed(): boolean {
    return [this.topPage, ...this.cover.openList].some((uiid) => this.configs[uiid]?.undisturbed)
  }

  /** Runs code that opens a view by itself: now, or as soon as the fight or the quiz in front is over. */
  onceFree(act: () => void): void {
    if (this.isUndisturbed) {
      zq.timer.scheduleOnce(() => this.onceFree(act), LOOK_AGAIN)
    } else {
      act()
    }
  }

  /** Hands the back key to the view in front. False if the player can go back no further: the home page always stays. */
  pressBack(): boolean {
    const layer = this.viewLayers.filter(({ openList }) => openList.length > 0).at(-1)
    const uiid = layer?.openList.at(-1)
    if (uiid === undefined || this.configs[uiid]?.stays) {
      return false
    }
    layer?.getByUuid(uiid)?.getComponent(DelegateComponent)?.pressBack()
    return true
  }

  /** @public */
  removeTopUI(uiid: number): boolean {
    if (!this.has(uiid)) {
      return false
    }
    this.remove(uiid, true)
    return !this.has(uiid)
  }

  /** UI ids, the lowest view first */
  get openList(): number[] {
    return this.viewLayers.flatMap((layer) => layer.openList)
  }

  /** something was asked for and has not come yet */
  get isOpening(): boolean {
    return this.getOpenCount() > this.openList.length
  }

  getOpenCount(): number {
    return this.viewLayers.reduce((count, layer) => count + layer.size(), 0)
  }

  /** Closes every window over the pages; their prefabs go with them when the flag is set. */
  clearPopUp(release = false): void {
    this.popup.clear(release)
  }

  /** Lets everything but the notices shine through, as the power-saving screen wants it. */
  transparencyLayer(opacity: number): void {
    for (const layer of this.viewLayers) {
      layer.node.opacity = opacity
    }
  }

  // ---------------------------------------------------------------- the bars of the home screen

  getTabEffectLayer(): Node | null {
    return this.tab.find(`${TAB_LAYER}/TabEffectLayer`)
  }

  private get bars(): TabLayer | null {
    return (this.tab.getChild(TAB_LAYER)?.getComponent(TAB_LAYER) as TabLayer | null | undefined) ?? null
  }

  hideTopMenu(hide: boolean, uiid?: number): void {
    this.bars?.hideTopMenu(hide, uiid)
  }

  hideBottomMenu(hide: boolean): void {
    this.bars?.hideBottomMenu(hide)
  }

  // ---------------------------------------------------------------- the phone's notch

  /** The host has said how high the notch is. */
  updateSafeArea(): void {
    const { width, height, safe } = game.view
    game.resize(width, height, { safe: { ...safe, top: Math.max(safe.top, GlobalVar.webNotchHeight) } })
  }

  /** The widget's node reaches all edges of the screen, wherever its parent ends. */
  unsetSafeCorner(target: Widget | Node): void {
    const widget = target instanceof Node ? (target.getComponent(Widget) ?? target.addComponent(Widget)) : target
    const parent = widget.node.parent
    if (parent) {
      const { width, height } = game.view
      const box = parent.worldBox()
      widget.stretch(box.y + box.height - height, box.x + box.width - width, -box.y, -box.x)
    }
  }
}
