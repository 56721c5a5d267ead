/*
 * Runs the window in which one treasure grows, with a tab each for stars, essence and spirits.
 * `twinOf` supplies the requests, events, views and lists that suit the opened treasure, and a
 * `Browser` keeps track of the current one. Buttons and successful requests move or reread the
 * browser, then the tabs are redrawn and an event tells the panels about the treasure.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, TabBarCom, type TabRecord, uiidOf } from '../../ui'
import type { TreasureVO } from '../TreasureVO'
import { type Twin, twinOf } from '../twins'
import { Browser, FROM_SLOT } from './Browser'
import '../stars/EquipArtifactUpStarWin'
import { TreasureTab } from './TreasureTab'

export interface GrowthData {
  readonly vo: TreasureVO
  readonly openType?: number
  /**
   * Counts only the tabs that are open, see `tabs`; without it the first tab with a red mark is
   * chosen, or else the first of all.
   */
  readonly tabIdx?: number
}

interface GrowthTab extends TabRecord {
  readonly panel: string
  readonly uiid: number
}

/**
 * Matched by index with `WORDS`, the twin's `views.tabs` and the badges in `tabs`; a new tab needs
 * an entry in each.
 */
const PANELS = ['starPanel', 'essencePanel', 'spiritPanel'] as const
const WORDS = ['cards.sx', 'equip.zhuanjing', 'equip.qiling'] as const

/** Where artifacts grow, and relics: stars, essence, spirits. */
export class EquipArtifactMainWin extends BaseWinComp<GrowthData> {
  private browser!: Browser
  private tab: GrowthTab | null = null

  private get twin(): Twin {
    return twinOf(this._vdata.vo)
  }

  private get bar(): TabBarCom {
    return this.get('tabBar', TabBarCom) as TabBarCom
  }

  override initEvents(): void {
    const { events, requests } = this.twin
    this.setOnClickButton('btnL', () => this.step(-1))
    this.setOnClickButton('btnR', () => this.step(1))
    this.addEvent(events.block, (_, isBlocked) => this.block(isBlocked))
    this.onResActionSuc(requests.rise, this.followRisen)
    // A failed rise leads to no followed treasure, so the cover over the page is lifted here.
    this.onResActionFail(requests.rise, () => this.block(false))
    this.onResActionSuc(requests.rollBack, this.close)
    for (const request of requests.inner) {
      this.onResActionSuc(request, this.takeAsItIs)
    }
  }

  override initView(): void {
    const { vo, openType, tabIdx } = this._vdata
    // Must exist before any tabs are built, since they depend on the current treasure.
    this.browser = new Browser(vo, openType === FROM_SLOT ? this.twin.worn : this.twin.all)
    this.bar.tab.setSelectHandler((_: unknown, __: number, tab: GrowthTab) => this.showTab(tab))
    const red = this.tabs().findIndex(({ checkRed }) => checkRed?.())
    this.drawTabs(tabIdx ?? Math.max(red, 0))
  }

  private block(isBlocked: boolean): void {
    this.setShown('unClickNode', isBlocked)
  }

  // ---------------------------------------------------------------- tabs

  private get hasInside(): boolean {
    const least = zq.cfg.get('Equip').get('Config')[this.twin.openQuality]
    return this.browser.current.quality >= least
  }

  private tabs(): GrowthTab[] {
    const { twin, browser } = this
    const reds = [undefined, twin.hasEssenceBadge, twin.hasSpiritBadge]
    return twin.views.tabs
      .map((view, at) => {
        // The badge is checked against the treasure current at that time, not the one for which
        // the tabs were built.
        const hasBadge = reds[at]
        return {
          text: this.localized(WORDS[at] as string),
          panel: PANELS[at] as string,
          uiid: uiidOf(view),
          ...(hasBadge && { checkRed: () => hasBadge(browser.current) }),
        }
      })
      .filter(({ uiid }, at) => GameUtils.checkOpenLimit(uiid, false) && (at === 0 || this.hasInside))
  }

  private drawTabs(index: number): void {
    this.bar.setTabData(this.tabs())
    this.bar.tab.selectedId = index
    this.setShown('btnL', this.browser.hasPrevious)
    this.setShown('btnR', this.browser.hasNext)
  }

  /**
   * A treasure of lower quality may have the star tab alone, so the old index could point to
   * nothing.
   */
  private redrawTabs(): void {
    this.drawTabs(this.hasInside ? this.bar.tab.selectedId : 0)
  }

  private showTab(tab: GrowthTab | undefined): void {
    // Compares panels, as redrawing creates new tab objects. A redraw therefore doesn't set the
    // panel's data again; changes of treasure reach it through events.
    if (!tab || tab.panel === this.tab?.panel) {
      return
    }
    this.tab = tab
    this.updateLabel('labTitle', tab.text ?? '')
    for (const panel of PANELS) {
      this.setShown(panel, panel === tab.panel)
    }
    this.get(tab.panel)?.getComponent(TreasureTab)?.setData(this.browser.current)
  }

  override openHelp(): void {
    zq.module.showHelpWin(this.tab?.uiid ?? this._uiid)
  }

  // ---------------------------------------------------------------- treasures

  private step(way: 1 | -1): void {
    const hasMoved = this.browser.step(way)
    // Within a stack of equal ones nothing new is shown: from place 3 of 3, two steps forward only
    // count down to 1, and the third moves on. The arrows may still change, hence the redraw in
    // either case.
    if (hasMoved) {
      zq.gms.dispatchEvent(this.twin.events.selected, this.browser.current)
    }
    this.redrawTabs()
  }

  /** Its essence or spirits are others now, and it may have been one of several equal ones. */
  private takeAsItIs(): void {
    this.browser.refresh()
    zq.gms.dispatchEvent(this.twin.events.selected, this.browser.current)
    this.redrawTabs()
  }

  private followRisen(): void {
    // Looks for the risen treasure by its new star, as it may have left a stack or changed its
    // form.
    this.browser.follow()
    this.redrawTabs()
    zq.gms.dispatchEvent(this.twin.events.risen, this.browser.current)
  }
}
