/*
 * Shows a partner and keeps the open page by its MainTab meaning, while the tab list knows only
 * places. Selecting a place runs the list's handler, which stores the meaning and redraws the
 * content. An arrow goes the other way: the browser moves, the content is redrawn, and the tabs
 * are rebuilt with the stored meaning turned back into a place. Opened with hideBtn set, the
 * window has no browser and shows no arrows, tabs or badges.
 */
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { BaseWinComp, XList } from '../../ui'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'
import { type DetailPage, PartnerSXWin } from '../detail/PartnerSXWin'
import type { PartnerViewData } from '../info/HideShowTypeEnum'
import { hasBadge, MainTab, PartnerInfoTabItem, type TabRecord } from './PartnerInfoTabItem'
import { ARROW_BADGE, Browser } from './roster'
import { Speaker } from './Speaker'

/**
 * The one call this window makes on the sage panel, which it finds by its name, so the class
 * needn't be imported.
 */
interface SagePanel {
  setData(data: PartnerViewData): unknown
}

/** One partner at a time, with pages for all that can be done with it, and arrows to its neighbours. */
export class PartnerMainWin extends BaseWinComp<PartnerViewData> {
  private browser: Browser | null = null
  /** the page that is open, by its meaning: places shift where a partner lacks one */
  private tabIdx: number = MainTab.Level
  private readonly speaker = new Speaker()

  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.step(-1))
    this.setOnClickButton('btnRight', () => this.step(1))
    this.addEvent(GameEvent.PartnerTabUpdate, (_, place) => this.select(place))
    this.tabs?.setSelectHandler((node: Node | null, _place: number, tab: TabRecord) => this.onSelectTab(node, tab))
  }

  override initView(): void {
    if (!this.isShownOnly) {
      this.browser = new Browser(this._vdata.vo)
    }
    this.keepDrawn(this.fillTabs)
    // Comes after fillTabs because placeOf searches the records that the list already holds.
    const first = this.firstPlace()
    // Until this runs both boxes are hidden, which keeps fillTabs from selecting a page before the
    // first one is chosen.
    this.scheduleOnce(() => {
      this.setShown('listTab', !this.isShownOnly)
      this.select(first)
    })
  }

  override onResume(data?: PartnerViewData): void {
    super.onResume(data)
    this.refresh()
    this.fillTabs()
  }

  private get isShownOnly(): boolean {
    return !!this._vdata.hideBtn
  }

  private get tabs(): XList | null {
    return this.get('listTab', XList)
  }

  /**
   * Without a browser the partner stays the one given by the opener.
   */
  private get card(): CardVO {
    return this.browser?.current ?? this._vdata.vo
  }

  // ---------------------------------------------------------------- pages

  /** Where something waits, unless the opener knows better. */
  private firstPlace(): number {
    const { vo, tabIdx } = this._vdata
    if (tabIdx || this.isShownOnly) {
      return tabIdx ?? 0
    }
    if (CardModel.ins.checkUpStarRdByCode(vo.code)) {
      // Level, Equip and Star always head the list, so here the meaning is also the place.
      return MainTab.Star
    }
    if (CardModel.ins.checkSkinRdByCode(vo.code)) {
      return MainTab.Skin
    }
    // The place of Sage can shift: it is 4 after a Skin tab and 3 where the partner has none. A
    // partner without the tab gives -1, raised to 0.
    return CardModel.ins.checkHuaShengRdByCode(vo.code) ? Math.max(this.placeOf(MainTab.Sage), 0) : 0
  }

  private records(): TabRecord[] {
    const { card: vo, isShownOnly } = this
    // The pair holds the quality from which a partner has the Sage tab, and the star from which
    // that tab opens.
    const [quality, star] = zq.cfg.get('Partner').get('Config').sage_quality
    const tab = (idx: number, more: Partial<TabRecord> = {}): TabRecord => ({
      txt: this.localized(`cards.tab${idx + 1}`),
      vo,
      idx,
      isShownOnly,
      ...more,
    })
    return [
      tab(MainTab.Level),
      tab(MainTab.Equip),
      tab(MainTab.Star, { showStar: true }),
      ...(vo.cfg?.skin_limit ? [] : [tab(MainTab.Skin)]),
      ...(vo.quality >= quality ? [tab(MainTab.Sage, { showHs: true, HsLimit: star })] : []),
    ]
  }

  /**
   * Gives -1 while the list is missing or holds no such tab.
   */
  private placeOf(idx: number): number {
    return (this.tabs?.data as readonly TabRecord[] | undefined)?.findIndex((tab) => tab.idx === idx) ?? -1
  }

  /**
   * Keeps the open page across partners and falls back to Level if the new one lacks it or its
   * star is too low. Leaving an open Sage page for a partner below HsLimit therefore lands on
   * Level.
   */
  private fillTabs(): void {
    const records = this.records()
    const own = records.find(({ idx }) => idx === this.tabIdx)
    const isShut = own?.HsLimit !== undefined && own.vo.star < own.HsLimit
    const wanted = !own || isShut ? MainTab.Level : this.tabIdx
    // Must come before placeOf, which would otherwise search the records of the previous partner.
    this.updateXList('listTab', records)
    const place = this.placeOf(wanted)
    if (this.tabs?.selectedId !== place && this.isContentShown) {
      this.select(place)
    }
    this.tellTabs()
  }

  private get isContentShown(): boolean {
    return this.get('boxInfo')?.active === true || this.get('boxSage')?.active === true
  }

  /** Opens a page, or the first one if the partner lacks that page. */
  private select(place: number): void {
    const { tabs } = this
    if (tabs) {
      // With four tabs, places 0 to 3 are taken as they are, and 4 opens the first.
      tabs.selectedId = place < tabs.data.length ? place : 0
    }
  }

  private onSelectTab(node: Node | null, tab: TabRecord | undefined): void {
    if (!node || !tab) {
      return
    }
    // Set first, since both calls below read it.
    this.tabIdx = tab.idx
    this.tellTabs()
    this.refresh()
    this.dispatchEvent(GameEvent.PartnerHSUpClose)
  }

  /** Shows on each tab the cost of its next step while another page is open. */
  private tellTabs(): void {
    // Only these two tabs carry a price. A cell that already knows the open page is skipped, which
    // saves a redraw.
    for (const idx of [MainTab.Star, MainTab.Sage]) {
      const cell = this.cellOf(idx)
      if (cell && cell.selectIdx !== this.tabIdx) {
        cell.selectIdx = this.tabIdx
        cell.dataChanged()
      }
    }
  }

  private cellOf(idx: number): PartnerInfoTabItem | null {
    const place = this.placeOf(idx)
    return (place < 0 ? null : this.tabs?.getItemByListId(place)?.getComponent(PartnerInfoTabItem)) ?? null
  }

  // ---------------------------------------------------------------- the partner on the screen

  private refresh(): void {
    const { card, browser, tabIdx } = this
    // The panels receive the whole view data, so the partner in view has to be written into it
    // before they are called.
    this._vdata.vo = card
    this.updateLabel('labTitle', card.name)
    this.updateImg('imgPage', `partner2#card1_sx_${card.cfg?.quality}`, false)
    const isSage = tabIdx === MainTab.Sage
    this.setShown('boxInfo', !isSage)
    this.setShown('boxSage', isSage)
    if (isSage) {
      const panel = this.get('panelSage')?.getComponent('PartnerHuaShengPanel') as unknown as SagePanel | null
      panel?.setData(this._vdata)
    } else {
      // The MainTab number is passed on as a DetailPage, so the two numberings have to agree for
      // the pages other than Sage.
      this.get('panelInfo', PartnerSXWin)?.setData(this._vdata, tabIdx as DetailPage)
    }
    this.setShown('btnLeft', !!browser && !browser.isFirst)
    this.setShown('btnRight', !!browser && !browser.isLast)
    this.keepDrawn(this.drawBadges)
    // Runs at every redraw; the speaker drops a repeated voice, so changing tabs doesn't play it
    // again.
    this.speaker.speak(card)
  }

  /**
   * Asks the browser with the same -1 and 1 that the arrows pass to step. Tabs that have no cell
   * at the moment are skipped.
   */
  private drawBadges(): void {
    this.showGrowth(this.browser?.isLit(-1) ?? false, ARROW_BADGE, 'btnLeft')
    this.showGrowth(this.browser?.isLit(1) ?? false, ARROW_BADGE, 'btnRight')
    for (const { idx, vo } of (this.tabs?.data ?? []) as readonly TabRecord[]) {
      this.cellOf(idx)?.drawBadge(!this.isShownOnly && hasBadge(idx, vo))
    }
  }

  /**
   * refresh goes first so that the new partner is in the view data; if fillTabs then has to select
   * another page, the handler refreshes once more.
   */
  private step(by: number): void {
    this.browser?.go(by)
    this.refresh()
    this.fillTabs()
  }
}
