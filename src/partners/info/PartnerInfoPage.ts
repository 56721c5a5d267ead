/*
 * Runs the page of one partner: a tab for its strength, a tab for its stars, and arrows that walk
 * through the roster. Each change of partner goes through `showPartner`, which writes the card
 * into the shared view data, refills the open panel, rebuilds the tabs and then plays the voice.
 * Only the panel of the open tab is given data; the other one gets it when its tab is chosen.
 * While a star is being raised, arrows and reset do nothing.
 */
import { zq } from '../../app/zq'
import { BaseWinComp, TabBar } from '../../ui'
import '../growth/panels'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'
import { offerReset } from '../growth/resets/offerReset'
import { ARROW_BADGE, Browser } from '../main/roster'
import type { PartnerViewData } from './HideShowTypeEnum'
import { PartnerInfoPanel } from './PartnerInfoPanel'

/**
 * The little that the page needs of the star panel, which it finds by name and not by class.
 */
interface StarPanel {
  readonly isCanClickUp?: boolean
  setData(data: PartnerViewData): unknown
}

/**
 * The place in this list decides which panel opens, 0 for strength and 1 for stars. The page does
 * not use `idx` for that.
 */
const TABS = [
  { words: 'cards.xiulian', img: 'xiul', idx: 0 },
  { words: 'cards.sx', img: 'sx', idx: 7 },
] as const
const TAB_WIDTH = 100

/** One partner with its strength and its stars, and arrows to its neighbours. */
export class PartnerInfoPage extends BaseWinComp<PartnerViewData> {
  /**
   * Stays null in a preview, which hides the arrows and leaves the card to the view data.
   */
  private browser: Browser | null = null
  /**
   * -1 matches no tab, so the first `onClickTab` always goes through.
   */
  private tabIdx = -1
  private isFrist = true

  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.step(-1))
    this.setOnClickButton('btnRight', () => this.step(1))
    this.setOnClickButton('btnReset', this.onReset)
    this.get('tabBar', TabBar)?.setClickListener(({ index }: { readonly index: number }) => this.onClickTab(index))
  }

  override initView(): void {
    if (!this.isPreview) {
      // Has to exist before `showPartner`, since `card` reads from it.
      this.browser = new Browser(this._vdata.vo)
    }
    this.showPartner()
  }

  private get isPreview(): boolean {
    return !!this._vdata.hideBtn
  }

  private get card(): CardVO {
    return this.browser?.current ?? this._vdata.vo
  }

  private get infoPanel(): PartnerInfoPanel | null {
    return this.get('panelInfo', PartnerInfoPanel)
  }

  private get starPanel(): StarPanel | null {
    return (this.get('panelStar')?.getComponent('PartnerStarUpPanel') ?? null) as unknown as StarPanel | null
  }

  /** Another partner, or the first one. */
  private showPartner(): void {
    // Comes before the tabs: if the open tab stays the same, `onClickTab` returns early, and this
    // call is what gives the new partner to the panel. On the very first run no tab is open yet
    // and the tabs do the filling.
    this.refresh()
    this.keepDrawn(this.fillTabs)
    this.infoPanel?.showJobTip()
    const { voice } = this.card.cfg ?? {}
    if (voice) {
      zq.sound.playEffect(voice)
    }
  }

  private refresh(): void {
    const { card, browser } = this
    // Must precede `fillPanel`, which hands out this same object.
    this._vdata.vo = card
    this.updateLabel('labTitle', card.name)
    this.setShown('btnLeft', !!browser && !browser.isFirst)
    this.setShown('btnRight', !!browser && !browser.isLast)
    this.fillPanel()
    this.keepDrawn(this.drawBadges)
  }

  private fillPanel(): void {
    if (this.tabIdx === 0) {
      this.infoPanel?.setData(this._vdata)
    } else if (this.tabIdx === 1) {
      this.starPanel?.setData(this._vdata)
    }
  }

  // ---------------------------------------------------------------- tabs

  /** Leaves out the tab for stars when the partner has all of them. */
  private fillTabs(): void {
    // `getStarCfg(1)` is the star after the present one, and it is missing at the top.
    const canRise = !!this.card.getStarCfg(1) && !this.isPreview
    const tabs = canRise ? TABS : TABS.slice(0, 1)
    const place = this.placeToShow(canRise)
    this.updateList(
      'tabBar',
      tabs.map((tab) => ({ ...tab, text: this.localized(tab.words) })),
    )
    zq.display.setNodeSize(this.get('tabBar'), { width: TAB_WIDTH * tabs.length })
    this.setShown('tabBar', !this.isPreview)
    this.get('tabBar', TabBar)?.setClickIndex(place)
    // Should the bar have reported the place already, this second call ends at once.
    this.onClickTab(place)
    // The list of tabs has just been updated, and one badge sits on a cell of it.
    this.keepDrawn(this.drawBadges)
  }

  /** The first time where a star waits, later where the player was. */
  private placeToShow(canRise: boolean): number {
    const isFirst = this.isFrist
    // Spent even if the partner cannot rise, so the jump to a waiting star happens for the first
    // partner only.
    this.isFrist = false
    if (!canRise) {
      return 0
    }
    // `Number` turns the check into a tab, 1 where a star waits and 0 otherwise. Later the open
    // tab is kept, with -1 raised to 0.
    return isFirst ? Number(CardModel.ins.checkUpStarRdByCode(this.card.code)) : Math.max(this.tabIdx, 0)
  }

  private onClickTab(place: number): void {
    if (place === this.tabIdx) {
      return
    }
    this.tabIdx = place
    if (this.infoPanel) {
      // Set before `fillPanel`, because the panel reads it while drawing to decide on the box for
      // the next level.
      this.infoPanel.nowIndex = place
    }
    this.setShown('boxInfo', place === 0)
    this.setShown('boxStar', place === 1)
    // beside the level there is a button of its own
    this.setShown('btnReset', place === 1 && !this.isPreview)
    this.fillPanel()
  }

  private drawBadges(): void {
    this.showGrowth(this.browser?.isLit(-1) ?? false, ARROW_BADGE, 'btnLeft')
    this.showGrowth(this.browser?.isLit(1) ?? false, ARROW_BADGE, 'btnRight')
    // With a single tab there is no second cell, and the badge is skipped.
    const cell = this.get('tabBar', TabBar)?.getItemNodeByIndex(1)
    if (cell) {
      this.showGrowth(!this.isPreview && CardModel.ins.checkUpStarRdByCode(this.card.code), [0, 0], cell)
    }
  }

  // ---------------------------------------------------------------- taps

  /** A star that is on its way belongs to the partner on the screen. */
  private get isBusy(): boolean {
    // Only an explicit false blocks; a missing panel or an undefined flag leaves the page free.
    return this.starPanel?.isCanClickUp === false
  }

  private step(by: number): void {
    if (!this.isBusy) {
      this.browser?.go(by)
      this.showPartner()
    }
  }

  private onReset(): void {
    if (!this.isBusy) {
      offerReset(this.card)
    }
  }
}
