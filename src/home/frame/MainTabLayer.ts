import { Component, type Node, register, Widget } from '../../engine'
import { messages, resources } from '../../framework'
import type { MainTabBar } from './MainTabBar'
import type { MainTopBar } from './MainTopBar'

const NAME = 'MainTabLayer'
const BARS = ['MainTabBar', 'MainTopBar'] as const
type BarName = (typeof BARS)[number]

/** The permanent frame of the game's screen: a bar above, a bar below. */
export class MainTabLayer extends Component {
  private readonly bars = new Map<BarName, Node>()
  /** bars that were hidden before they had loaded */
  private readonly hidden = new Set<BarName>()

  init(): void {
    this.node.name = NAME
    const widget = this.node.addComponent(Widget)
    widget.mode = 'always'
    widget.stretch()
    for (const bar of BARS) {
      resources.loadPrefabNode(`gui/main/${bar}`, (node, prefab) => {
        prefab.addRef()
        this.place(bar, node)
      })
    }
    messages.on('ShowOrHideTopMenu', this.onShowTop, this)
    messages.on('ShowOrHideBottomBar', this.onShowBottom, this)
  }

  /** The bars load in any order: the upper bar lies over the lower one, flying items lie over both. */
  private place(bar: BarName, node: Node): void {
    node.name = bar
    node.active = !this.hidden.has(bar)
    this.bars.set(bar, node)
    this.node.addChild(node, bar === BARS[0] ? 0 : Number(this.bars.has(BARS[0])))
  }

  private onShowTop(_: string, isShown: boolean): void {
    this.hideTopMenu(!isShown)
  }

  private onShowBottom(_: string, isShown: boolean): void {
    this.hideBottomMenu(!isShown)
  }

  private hide(bar: BarName, isHidden: boolean): void {
    const node = this.bars.get(bar)
    if (isHidden) {
      this.hidden.add(bar)
    } else {
      this.hidden.delete(bar)
    }
    if (node?.isValid) {
      node.active = !isHidden
    }
  }

  hideBottomMenu(isHidden: boolean): void {
    this.hide('MainTabBar', isHidden)
  }

  /** With a page's UI id the bar takes the look of that page. */
  hideTopMenu(isHidden: boolean, uiid?: number): void {
    this.hide('MainTopBar', isHidden)
    if (uiid !== undefined) {
      this.bars.get('MainTopBar')?.getComponent<MainTopBar>('MainTopBar')?.setViewByUIID(uiid)
    }
  }

  get tabBar(): MainTabBar | null {
    return this.bars.get('MainTabBar')?.getComponent<MainTabBar>('MainTabBar') ?? null
  }

  override onDestroy(): void {
    messages.off('ShowOrHideTopMenu', this.onShowTop, this)
    messages.off('ShowOrHideBottomBar', this.onShowBottom, this)
  }
}

register(NAME, MainTabLayer)
