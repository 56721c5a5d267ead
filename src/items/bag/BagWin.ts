/*
 * Runs the bag window, where one grid serves every drawer and mixes group titles with things. The
 * tab list holds the open drawers themselves, so the selected item supplies the entries, the
 * button's state and the test for what can rise. Choosing a tab draws the grid and the button,
 * then scrolls to the entry worth seeing. Drawing also records the last entry that can rise, and
 * lateUpdate compares its place with the visible part to show or hide the arrow.
 */
import { Handler } from '../../app/Handler'
import { SystemType } from '../../app/items/GameEnum'
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import {
  BaseItem,
  BaseWinComp,
  type ComHolderItem,
  ComScrollAdapter,
  WrapMode,
  XButton,
  XList,
  XListItem,
} from '../../ui'
import { BagModel } from '../BagModel'
import type { PropVO } from '../PropVO'
import './bagCells'
import { type BagEntry, type Drawer, firstToShow, HEADER, lastRising, type OneKey, openDrawers } from './bagTabs'
import { runOneKey } from './oneKeys'

/** drawer -> place of its template in the prefab; titles and strangers take the first */
const TEMPLATES: { readonly [tag: string]: number | undefined } = {
  10: 1,
  20: 1,
  [SystemType.Treasured]: 2,
  [SystemType.Plaid]: 3,
  [SystemType.Soul]: 4,
  [SystemType.Relic]: 5,
  [SystemType.Spirit]: 6,
  [SystemType.beast]: 7,
  [SystemType.Flame]: 8,
}

/** drawer -> options for the tips of its things */
const TIPS: { readonly [tag: string]: object | undefined } = {
  [SystemType.Treasured]: { btnWearJump: true, btnVisible: true, openType: 2 },
  [SystemType.Relic]: { btnWearJump: true, btnVisible: true, openType: 2 },
  [SystemType.Spirit]: { btnWearJump: true },
}

type Cell = ComHolderItem<BagEntry>

/** Everything that the player holds, a drawer for each kind. */
export class BagWin extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  /** place of the entry at which the arrow points, or -1 */
  private redIndex = -1

  override initEvents(): void {
    // Answered by ExpPageDoResume in onDispose; the two have to stay paired.
    this.dispatchEvent(GameEvent.ExpPageDoPause)
    this.grid
      .setTempletSelector(this, ({ other }: BagEntry) => TEMPLATES[other.tag] ?? HEADER)
      .setElementIniter(this, ({ other }: BagEntry) => {
        // A title wraps before and after itself and so gets a line of its own, while things flow
        // on beside each other.
        const mode = other.tag === HEADER ? WrapMode.Wrap : WrapMode.Auto
        return { wrapBeforeMode: mode, wrapAfterMode: mode }
      })
      .setHolderHandlers({
        init: Handler.create(this, this.onItemInit),
        render: Handler.create(this, this.onItemRender),
        clear: Handler.create(this, this.onItemClear),
      })
    this.setOnClickButton('btnYjhc', this.onTapMgYjhc)
  }

  override initView(): void {
    // The spread keeps each drawer's functions, which is why the tab getter can read the selected
    // item as a Drawer. Only the text is replaced by its translation.
    const tabs = openDrawers().map((drawer) => ({
      ...drawer,
      text: this.localized(drawer.text),
      redID: drawer.badge,
    }))
    const list = this.updateXList('listTab', tabs)
    list.setSelectHandler(() => this.onTapTabCom())
    // Needs the list filled and the handler set, as onTapTabCom reads the selected item. The index
    // counts open drawers only, so a hidden one moves those after it forward.
    list.setClickIndex(this._vdata?.tabIdx ?? 0)
  }

  override onDispose(): void {
    this.dispatchEvent(GameEvent.ExpPageDoResume)
  }

  private get grid(): ComScrollAdapter<BagEntry> {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<BagEntry>
  }

  private get tab(): Drawer | undefined {
    return this.get('listTab', XList)?.selectedItem as Drawer | undefined
  }

  private onTapTabCom(): void {
    this.keepDrawn(this.drawThings)
    this.keepDrawn(this.drawOneKey)
    this.scrollToIndex()
    this.updateLabel('labTitle', this.tab?.text ?? '')
  }

  // ---------------------------------------------------------------- the grid

  private drawThings(): void {
    const { tab } = this
    // Reset before the check, so that no arrow is left from an earlier drawer when none is
    // selected.
    this.redIndex = -1
    if (tab) {
      const entries = tab.entries()
      this.redIndex = lastRising(tab, entries)
      this.setShown('imgNothing', entries.length === 0)
      // each cell follows its own thing, and a finger may lie on it
      if (!areSame(entries, this.grid.sources)) {
        this.grid.replaceInPlace(entries)
      }
    }
  }

  private drawOneKey(): void {
    const button = this.get('btnYjhc', XButton)
    // A drawer without oneKey, such as the relics, gives an empty object; word is then undefined
    // and the button stays hidden.
    const { word, badge, isReady }: Partial<OneKey> = this.tab?.oneKey?.() ?? {}
    this.setShown('btnYjhc', !!word)
    if (word) {
      button?.setBgImage(`bag1#btn_${word}`)
    }
    // One button serves all drawers, so the badge of the previous one is cleared before the new
    // one is set.
    button?.bindRed(0).showRed(0)
    if (typeof badge === 'number') {
      // isReady wins whenever it is given, even as false; otherwise the badge's count decides.
      // With isReady true the button keeps its colour though the count is 0.
      button?.bindRed(badge).setGrayScale(!(isReady ?? zq.rd.checkRedTimes(badge) > 0))
    } else {
      button?.showRed(badge === true).setGrayScale(!badge)
    }
  }

  private scrollToIndex(): void {
    if (this.tab) {
      this.grid.scrollToModelIndex(0, firstToShow(this.tab.tag, this.grid.sources))
    }
  }

  private onItemInit(cell: Cell): void {
    // Titles have no vo and get no button. The handler holds the cell and not its data, so a tap
    // uses whatever the cell shows by then.
    if (cell.data.vo) {
      this.makeButton(cell.node, () => this.onItemTap(cell))
    }
  }

  private onItemRender(cell: Cell): void {
    const { vo, other } = cell.data
    // Undoes the 0 set by onItemClear; a reused cell would otherwise stay invisible.
    cell.node.opacity = 255
    if (vo) {
      cell.get(XListItem, { data: vo })
    } else {
      cell.updateImg('imgTitle', other.icon, true)
    }
  }

  private onItemClear(cell: Cell): void {
    cell.node.opacity = 0
    cell.node.getComponentInChildren(BaseItem)?.reset()
  }

  private onItemTap({ data: { vo, other } }: Cell): void {
    // the folded relic of the list stands for several: its tips show the player's own
    const piece = other.tag === SystemType.Relic ? BagModel.ins.getRelic(relicId(vo)) : vo
    zq.display.openTips(piece, false, TIPS[other.tag] ?? { from_bag: true })
  }

  // ---------------------------------------------------------------- the arrow to things further down that can rise

  override lateUpdate(): void {
    // Runs every frame, so the arrow follows the scrolling without a listener.
    const { grid, redIndex } = this
    const arrow = this.get('imgRed')
    if (arrow) {
      const entry = redIndex < 0 ? undefined : grid.modelManager.get(redIndex)
      const end = grid.scrollManager.position + grid.mainAxisSize
      // Positions fall below zero going down. For y -900 and height 160 the upper edge is at 820,
      // so the arrow shows while the visible part ends at 800 and goes once it reaches 820.
      arrow.active = !!entry && -entry.position.y - entry.layoutSize.height / 2 > end
    }
  }

  // ---------------------------------------------------------------- changes

  private onTapMgYjhc(): void {
    if (this.tab) {
      runOneKey(this.tab.tag)
    }
  }
}

/**
 * Things are compared by identity, so one changed in place doesn't rebuild the grid. Titles all
 * lack a vo, and only their icons tell them apart.
 */
const areSame = (some: readonly BagEntry[], others: readonly BagEntry[]): boolean =>
  some.length === others.length &&
  some.every(({ vo, other }, at) => vo === others[at]?.vo && other.icon === others[at]?.other.icon)

const relicId = (vo: PropVO | undefined): number =>
  (vo as (PropVO & { getMeta(key: string): number }) | undefined)?.getMeta('relic_id') ?? 0
