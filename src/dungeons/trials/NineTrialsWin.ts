/*
 * Keeps two pages side by side in a scroll view and moves between them. A tab, the start value and
 * ShowNineChaperView all go through turnTo, which hands the page its data, then scrolls to it.
 * Once the scrolling ends, rest hides the other page. The window also tells NineTrialsModel when
 * it opens and closes.
 */
import { game, ScrollView } from '../../engine'
import { BasePanelComp, BaseWinComp, XList } from '../../ui'
import type { PictureTabData } from '../PictureTab'
import '../PictureTab'
import './NideChapterListView'
import './NideChapterVidw'
import { NineTrialsModel, type Place } from './NineTrialsModel'
import { NineTrialsVal } from './NineTrialsVal'

/**
 * The index is the tab's number and also the position in the row: page 1 lies at x = 720.
 */
const PAGES = ['NideChapterVidw', 'NideChapterListView'] as const
const MAP = 0
const WIDTH = 720
const SCROLL_SECONDS = 0.5

/** The nine trials: the map of a chapter, and the list of all. */
export class NineTrialsWin extends BaseWinComp<{ readonly intIndex?: number } | undefined> {
  /**
   * -1 means no page yet; the first turnTo sees it and scrolls without animation.
   */
  private page = -1
  private isMapLit = false

  override initEvents(): void {
    this.addEvent('ShowNineChaperView', (_, place) => this.turnTo(MAP, place))
    this.addEvent('NineBigWinTadRedUpate', (_, isLit) => {
      // Kept in a field because showTabs builds the data of both tabs anew.
      this.isMapLit = isLit
      this.showTabs()
    })
    this.get('listView')?.on('scroll-ended', this.rest, this)
  }

  override initView(): void {
    NineTrialsModel.ins.openModelView()
    this.showTabs().setClickListener(({ index }: { index: number }) => this.turnTo(index))
    this.turnTo(this._vdata?.intIndex ?? MAP)
  }

  override onDispose(): void {
    NineTrialsModel.ins.exitModelView()
  }

  private showTabs(): XList {
    const tabs: PictureTabData[] = [
      { img: 'gq', isLit: this.isMapLit },
      { img: 'zhj', red: NineTrialsVal.Red.StarGet },
    ]
    const list = this.updateXList('tabPages', tabs)
    list.selectedId = this.page
    return list
  }

  // ---------------------------------------------------------------- pages side by side

  private turnTo(page: number, place?: Partial<Place>): void {
    const isFirst = this.page < 0
    const isOther = page !== this.page
    this.page = page
    // A place reloads the map even when it is already in view, while a tap on the current tab
    // reloads nothing.
    if (isOther || place) {
      this.get(PAGES[page] ?? '', BasePanelComp)?.setData(place)
    }
    if (isFirst) {
      // the pages have their positions side by side only after the layout
      game.layoutNow(this.node)
    }
    if (isOther) {
      this.get('tabPages', XList, { selectedId: page })
      this.get('listView', ScrollView)?.scrollTo({ x: page * WIDTH }, isFirst ? 0 : SCROLL_SECONDS)
    }
  }

  /** Hides the pages that are out of view, so that they do no work. */
  private rest(): void {
    // Runs after the scrolling, so the old page stays visible while it slides out.
    for (const name of PAGES.filter((_, page) => page !== this.page)) {
      this.setShown(name, false)
    }
  }
}
