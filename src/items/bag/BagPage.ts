/*
 * Shows the bag as a tab bar above four list nodes, of which one is visible at a time. A table
 * ties each tab to its label, badge, list and a function that fetches its entries, so the tab
 * index is the one piece of state that decides what is drawn. Choosing a tab stores that index,
 * switches the lists, draws the entries and the arrow, and then scrolls. The item classes at the
 * end draw one group of items and one tab.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import type { Words } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { TreasureVO } from '../../treasures/TreasureVO'
import { BaseWinComp, TabBarCom, TabBarComItem, XList, XListItem } from '../../ui'
import { BagModel, BagVal } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import type { PropVO } from '../PropVO'
import './bagCells'
import { giftsFirst } from './bagTabs'
import { composePlaids } from './oneKeys'

const { Red } = BagVal
/**
 * The first two drawers share bigListNode, so five drawers need four lists. It has to stay first,
 * because initEvents leaves it out by its place.
 */
const LISTS = ['bigListNode', 'fbListNode', 'mgListNode', 'lbListNode'] as const
type ListName = (typeof LISTS)[number]
/** height of an entry, for finding the last one in sight */
const ENTRY = 57

interface Drawer {
  readonly text: keyof Words
  readonly list: ListName
  readonly rdId: number
  /**
   * A function rather than a stored array, so that each drawing reads the model afresh.
   */
  readonly entries: () => readonly unknown[]
}

/**
 * The order is the tab index: tabIdx from the opener counts in it, and scrollToChips takes index 1
 * for the chips.
 */
const DRAWERS: readonly Drawer[] = [
  {
    text: 'bag.daoju',
    list: 'bigListNode',
    rdId: Red.props,
    entries: () => giftsFirst(BagModel.ins.getItemByBagType('10')),
  },
  {
    text: 'bag.suipian',
    list: 'bigListNode',
    rdId: Red.partnerChip,
    entries: () => BagModel.ins.getItemByBagType('20'),
  },
  {
    text: 'bag.shenqi',
    list: 'fbListNode',
    rdId: Red.treasureUpStar,
    entries: () => BagModel.ins.getAllTreasureFolded(),
  },
  { text: 'bag.mingge', list: 'mgListNode', rdId: Red.plaid, entries: () => BagModel.ins.getAllPlaids() },
  { text: 'bag.soul', list: 'lbListNode', rdId: Red.soul, entries: () => BagModel.ins.getAllSouls() },
]

/** The bag in five drawers, each with a list of its own. */
export class BagPage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  /**
   * No tab has index -1, so even a first choice of tab 0 gets past the check for a repeated tap in
   * onClickTab.
   */
  private tab = -1

  override initEvents(): void {
    this.setOnClickButton('btnYjhc', this.onTapMgYjhc)
    // bigListNode is skipped because its entries are groups of items, and the tips take a single
    // thing.
    for (const name of LISTS.slice(1)) {
      this.get(name, XList)?.setClickListener(({ itemData }: { readonly itemData: PropVO }) =>
        zq.display.openTips(itemData, false, { from_bag: true }),
      )
    }
    this.get('fbListNode', XList)?.setScollHandler(() => this.drawArrow())
  }

  override initView(): void {
    const tabs = this.get('tabBarCom', TabBarCom)
    tabs?.setTabData(DRAWERS.map(({ text, rdId }) => ({ text: this.localized(text), rdId })))
    tabs?.setClick(({ index }: { readonly index: number }) => this.onClickTab(index))
    // Comes last, since nothing else here picks the first drawer and the choice needs both the tab
    // data and the click handler.
    tabs?.tab?.setClickIndex(this._vdata?.tabIdx ?? 0)
  }

  private onClickTab(tab: number): void {
    if (tab === this.tab) {
      return
    }
    this.tab = tab
    const shown = DRAWERS[tab]?.list
    for (const name of LISTS) {
      this.setShown(name, name === shown)
    }
    this.setShown('btnYjhc', shown === 'mgListNode')
    this.keepDrawn(this.drawThings)
    this.keepDrawn(this.drawArrow)
    // Searches the data that drawThings puts into the list, so it has to follow the drawing.
    this.scrollToChips()
  }

  private drawThings(): void {
    const drawer = DRAWERS[this.tab]
    if (drawer) {
      const entries = drawer.entries()
      this.updateXList(drawer.list, entries)
      this.setShown('imgNothing', entries.length === 0)
    }
  }

  /** Chips from which something can be made come first into view. */
  private scrollToChips(): void {
    const groups = this.get('bigListNode', XList)
    if (DRAWERS[this.tab]?.list === 'bigListNode' && groups) {
      const isChips = ([first]: readonly ItemVO[]) =>
        CfgUtils.getCodeType(first?.code, false) === SystemType.TreasureChip
      // findIndex gives -1 if no group begins with such a chip, and Math.max turns that into the
      // top of the list.
      const wanted =
        this.tab === 1 && zq.rd.checkRedTimes(Red.compose) ? (groups.data as ItemVO[][]).findIndex(isChips) : 0
      groups.scrollTo(Math.max(0, wanted))
    }
  }

  /** An arrow points at artifacts further down that can rise. */
  private drawArrow(): void {
    const list = this.get('fbListNode', XList)
    if (list) {
      // With a scroll offset of 114 and a height of 570, 684 / 57 gives 12 entries down to the
      // lower edge, and the search below starts at index 11.
      const seen = Math.floor((list.getScrollNowVal().y + list.node.height) / ENTRY)
      const canRise = (piece: TreasureVO) =>
        BagModel.ins.checkTreasureMaxStar(piece) && BagModel.ins.checkTreasureCanUpStar(piece)
      this.setShown(
        'imgTreasureRed',
        list.data.slice(Math.max(0, seen - 1)).some((piece) => canRise(piece as TreasureVO)),
      )
    }
  }

  private onTapMgYjhc(): void {
    composePlaids(StorageKey.PlaidComposeConfirm)
  }
}

/**
 * Quality decides first and the higher config id breaks ties: quality 5 with id 10 stands before
 * quality 4 with id 99. A missing config counts as id 0.
 */
const bestFirst = (a: ItemVO, b: ItemVO): number => b.quality - a.quality || (b.cfg?.id ?? 0) - (a.cfg?.id ?? 0)

/** The things of one kind under their title. */
export class BagPageItem extends XListItem<readonly ItemVO[]> {
  override dataChanged(): void {
    const { data: group } = this
    const [first] = group
    this.updateImg('imgTag', `bag1_zh#icon_${first?.cfg?.mark}`)
    const isChips = CfgUtils.getCodeType(first?.code, false) === SystemType.TreasureChip
    const canCompose = ({ code }: ItemVO) => isChips && BagModel.ins.checkTreasureChipCanCamp(code)
    // Sorts a copy, because sort works in place and the group belongs to the list's data. Chips
    // that can be composed count as 1 and others as 0, so they lead, and bestFirst orders the
    // rest.
    const sorted = [...group].sort((a, b) => Number(canCompose(b)) - Number(canCompose(a)) || bestFirst(a, b))
    this.updateXList('list', sorted).setScrollMaxSize(Number.POSITIVE_INFINITY, false)
  }
}

/** A tab in the colours of the bag. */
export class BagTabItem extends TabBarComItem {
  override selectChange(): void {
    this.updateImg('imgItemBg', `bag1_zh#btn_bb_${this.selected ? 'selected' : 'unselected'}`)
    this.colourLabel('labelTxt', this.selected ? '441B0A' : 'DECBA2')
  }
}

register('BagPageItem', BagPageItem)
register('BagTabItem', BagTabItem)
