/*
 * Switches between three demos in one view box: a list of labels with a figure beside it, a list
 * of item cells, and a long strip of tabs. A click on the bar goes to `choose`, which clears the
 * box and starts the demo of that tab. Prefabs arrive later, so `current` is compared after
 * loading to drop results for a demo that has been left. The fourth tab is no demo; it removes an
 * entry from the strip.
 */
import { UIID } from '../../app/registry'
import { ArrayCollection } from '../../app/utils/ArrayCollection'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import BaseUnit, { Facing } from '../../battle_view/scene/BaseUnit'
import { instantiate, Node, Prefab } from '../../engine'
import { log, resources } from '../../framework'
import { BaseWinComp, TabBar, UiScrollList } from '../../ui'
import './TestListItem'

const SCROLL = 'gui/gm/TestScroll'
const CELL = 'gui/gm/TestListItem'
const STRIP = 'gui/common/TabBar'
/**
 * Name of the method that a list calls on each cell to hand over its entry.
 */
const LABEL = 'setBtnLabel'
const FIGURE = 'partner/61010100/61010100'
const BESIDE = [250, -60] as const
const STANDS_AFTER = 1.2
const VALUES = Array.from({ length: 10000 }, (_, value) => value)
/**
 * The order matters: the first three match the `demos` array in `choose`, and the last one is
 * treated as the removal.
 */
const TABS = ['虚拟列表.funString', '虚拟列表.UiListItem', '选项卡', '改变'] as const
const REMOVED = 5

interface Click {
  readonly index: number
  readonly itemData: unknown
}

/** Demos of lists and tabs with very many cells, for tests on a device. */
export class TestPage extends BaseWinComp {
  /**
   * Starts at -1, so that a first click on tab 0 isn't taken for a repeated one.
   */
  private current = -1
  /**
   * Set only once the strip of the third demo has loaded. Until then, and after `clear`, the
   * removal does nothing.
   */
  private strip: ArrayCollection<{ id: number }> | null = null

  override initEvents(): void {
    this.setOnClickButton('clostBtn', this.onClickClose)
  }

  override initView(): void {
    const bar = this.get('TabBar', TabBar, { funString: LABEL })
    bar?.setListData(TABS).setClickListener(({ index, itemData }: Click) => this.choose(index, itemData))
  }

  private choose(tab: number, text: unknown): void {
    if (tab === this.current) {
      return
    }
    log.business.info('click at ', tab, text)
    // Returns before `current` changes, so the demo stays and the next removal isn't ignored as a
    // repeat. The first removal takes id 5; the second takes id 6, which has moved to index 5.
    if (tab === TABS.length - 1) {
      this.strip?.removeItemAt(REMOVED)
      return
    }
    this.current = tab
    this.clear()
    const demos = [() => this.showLabels(), () => this.showItems(), () => this.showTabs()]
    demos[tab]?.()
  }

  private clear(): void {
    this.strip = null
    // Loops over a copy, because destroying nodes can change the list of children.
    for (const demo of [...(this.get('ViewBox')?.children ?? [])]) {
      demo.destroy()
    }
  }

  /** Loads a prefab and shows it, unless the developer has chosen another demo meanwhile. */
  private add(path: string, fill: (node: Node) => void): void {
    // Remembers the tab at the start of loading, to compare it with the tab chosen when the node
    // arrives.
    const { current } = this
    resources.loadPrefabNode(path, (node) => {
      if (this.isValid && this.current === current) {
        this.get('ViewBox')?.addChild(node)
        fill(node)
      } else {
        node.destroy()
      }
    })
  }

  private addList(fill: (list: UiScrollList) => void): void {
    this.add(SCROLL, (node) => fill(node.getComponent(UiScrollList) as UiScrollList))
  }

  /**
   * Clones the first tab, so that a demo can use it as a cell without taking it out of the bar.
   */
  private get tabCell(): Node | null {
    return this.get('TabBar', TabBar)?.getItemNodeByIndex(0)?.clone() ?? null
  }

  private showLabels(): void {
    this.addList((list) => {
      list.itemRendererNode = this.tabCell
      list.funString = LABEL
      list.setListData(VALUES)
    })
    const unit = this.get('ViewBox')?.addChild(new Node('spNode')).addComponent(BaseUnit)
    unit?.setPosition(...BESIDE)
    unit?.initNode()
    unit?.setDir(Facing.RIGHT)
    unit?.updateFileName(FIGURE)
    unit?.scheduleOnce(() => unit.updateAction(ACT_TYPE.STAND), STANDS_AFTER)
  }

  private showItems(): void {
    this.addList((list) => {
      const { current } = this
      resources.load(CELL, Prefab).then((cell) => {
        // A second wait needs a second check: the list may be gone by the time the cell has
        // loaded.
        if (list.isValid && this.current === current) {
          list.itemRendererNode = instantiate(cell)
          list.setListData(VALUES).setClickListener((click: Click) => log.business.info('TestPage', click))
        }
      }, log.view.error)
    })
  }

  private showTabs(): void {
    this.add(STRIP, (node) => {
      node.setSize(720, 300)
      const bar = node.getComponent(TabBar) as TabBar<{ id: number }>
      bar.itemRendererNode = this.tabCell
      bar.funString = LABEL
      this.strip = new ArrayCollection(Array.from({ length: 1000 }, (_, id) => ({ id })))
      // Comes last, when the cell and the method for its text are known. The bar shares this
      // collection with `strip`, so a removal there reaches it.
      bar.dataProvider = this.strip
    })
  }

  override onClickClose(): void {
    this.clear()
    zq.module.remove(UIID.TestUIPage)
  }
}
