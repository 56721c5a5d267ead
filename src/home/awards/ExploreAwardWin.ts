/*
 * Lets the player collect the idle income and look at what could raise it. Once a second the times
 * and the ad offer are redrawn and the store is asked for again, while drawStore takes the
 * earnings from ExploreModel. A claim is a request whose success closes the window. Three panels
 * share the space above it, at most one shown at a time, and showPanel is the place that switches
 * them. Links lead on to other pages and are offered where such a view exists.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { AdType, AdVal } from '../../app/items/AdVal'
import { GameUtils } from '../../app/items/GameUtils'
import { Currency } from '../../app/items/GlobalConst'
import { models, shared, UIID, type ViewName } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { type Node, TouchEventName } from '../../engine'
import { hasView } from '../../items/otherViews'
import { ZqNative } from '../../net/host/ZqNative'
import { BaseWinComp, uiidOf, XToggle } from '../../ui'
import { WelfareEnum } from '../../welfare/WelfareVal'
import { ExploreModel, ExploreVal } from '../ExploreModel'
import { TRIBUTE } from '../rules'
import { bonusDigits, incomeBonuses, totalBonus } from './incomeBonus'
import { WatchOffer } from './WatchOffer'
import './ExpAwardGk'
import './ExpAwardItem'
import { IncomePreview } from './IncomePreview'

const CLAIM = Ask.claimIdleIncome
const ASK = Ask.idleStore
const CLAIM_POINT = 304
const EFFECT = 51001005
const EFFECT_SECONDS = 0.1

const PANELS = ['nodeInfo', 'nodePreview', 'nodeMaster'] as const
type Panel = (typeof PANELS)[number]

/** link -> view that it opens, with its tab */
const LINKS: { readonly [link: string]: readonly [view: ViewName, tab: number] } = {
  labGo0: ['PrivilegePage', 12],
  labGo1: ['PrivilegePage', 11],
  labGo2: ['WelfarePage', WelfareEnum.ID.BuyVipView],
  labGo3: ['FriendMainWin', 1],
  labGo4: ['PrivilegePage', 11],
}
const CARDS_PAGE = 'PrivilegePage'

/** Shows the income of the idle battle since the last claim, and the time until the store is full. */
export class ExploreAwardWin extends BaseWinComp {
  private readonly ads = new WatchOffer(this, AdType.Explore)
  private readonly preview = new IncomePreview(this)

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    // The window waits for the success of the claim, so a refused claim leaves it open.
    this.onResActionSuc(CLAIM, this.close)
    this.setOnClickButton('btnOffline', this.onClaim)
    this.setOnClickButton('btnClock', this.onClock)
    this.setOnClickButton('btnLevel', () => zq.module.open(UIID.ExploreLevelAwardWin))
    this.setOnClickButton('btnLSSY', this.onBonus)
    this.setOnClickButton('btnPreview', () => this.showPanel('nodePreview'))
    this.setOnClickButton('btnMaster', () => this.showPanel('nodeMaster'))
    for (const panel of PANELS) {
      // A panel is its own close button: a tap on it leads to onPanel.
      this.setOnClickButton(panel, () => this.onPanel(panel), undefined, 0, true)
    }
    for (const [link, [view, tab]] of Object.entries(LINKS)) {
      this.setOnClickButton(link, () => this.go(view, tab))
    }
    this.get('labGoCard')?.on(TouchEventName.Start, this.onCardLink, this)
    this.ads.listen()
    this.preview.listen()
    this.registerGuide('ExploreAwardWin.btnOffline', 'btnOffline')
  }

  override initView(): void {
    const { Red } = ExploreVal
    this.bindRed(Red.first_add_clock, [-8, -6], 'btnClock')
    this.bindRed(AdVal.Red.Explore, undefined, 'btnAd')
    this.bindRed(Red.award_full, undefined, 'btnOffline')
    this.bindRed(Red.level_award, undefined, 'btnLevel')
    const toggle = this.get('toggleSub', XToggle)
    if (toggle) {
      toggle.node.active = shared.SdkUtils?.subscribeEnable() ?? false
      // The state is set before the callback is attached, so opening the window can't be saved as
      // a choice of the player. Where the host offers no subscription, the toggle is hidden and
      // counts as off.
      toggle.isChecked = toggle.node.active && ExploreModel.ins.getOfflineSubToggle()
      toggle.setOnClickToggle(({ isChecked }) => ExploreModel.ins.setOfflineSubToggle(isChecked))
    }
    this.setShown('btnClock', !this.isReviewed() && !ZqNative.isOversea())
    this.setShown('labGoCard', hasView(uiidOf(CARDS_PAGE)))
    this.updateImg('imgEffic', CfgUtils.getIconByCode(Currency.LingQi))
    this.tellTimes()
    this.keepDrawn(this.drawStore)
    this.preview.show()
    this.scheduleOnce(() => {
      zq.display.addSkeleton(EFFECT, this.get('effNode'), { isAutoPlay: true, loop: true })
    }, EFFECT_SECONDS)
    this.keepDrawn(this.showBonus)
    this.keepDrawn(this.showOverlord)
    this.showPanel(null)
    this.ads.show()
    this.ask()
    models.AdModel.tellShown(AdType.Explore)
  }

  /** A purchase in a window above may have raised the income. */
  override onResume(data?: unknown): void {
    super.onResume(data)
    this.keepDrawn(this.showBonus)
  }

  private isReviewed(): boolean {
    return shared.SdkUtils?.isOnReviewMode() ?? false
  }

  private ask(): void {
    this.reqModuleAction(ASK, {})
  }

  private onSecond(): void {
    this.tellTimes()
    this.ads.draw()
    this.ask()
  }

  // ---------------------------------------------------------------- earnings

  private tellTimes(): void {
    const left = ExploreModel.ins.getLeftOfflineTime()
    this.updateLabel('labOnline', DateUtils.getFormatBySecond1(ExploreModel.ins.getOnlineTime()))
    this.updateLabel('labOffline', left > 0 ? DateUtils.getFormatBySecond1(left) : this.localized('explore.full'))
  }

  private drawStore(): void {
    const earned = ExploreModel.ins.gjAwards.map(({ key, value }): ItemPair => [key, Number(value)])
    this.updateXList('listAward', GameUtils.createProps(earned))
  }

  private onClaim(): void {
    const { gap_time = 0 } = ExploreModel.ins.getCfg('Config')
    // A time below gap_time is refused: with a gap of 60, 59 is too early and 60 is enough.
    if (ExploreModel.ins.getOnlineTime() < gap_time) {
      zq.module.toast('explore.cannot_get_offline', true, [gap_time])
      return
    }
    // The toggle is read once, so the claim and the subscription that follows get the same answer.
    const isOn = this.get('toggleSub', XToggle)?.isChecked ?? false
    this.reqModuleAction(CLAIM, { msg: isOn ? 1 : 0 })
    shared.SdkUtils?.burialPoint(CLAIM_POINT)
    ExploreModel.ins.checkThenSubscribeOfflineAward(isOn)
  }

  private onClock(): void {
    // Noted before the window opens; this is what puts out the badge for the first visit.
    ExploreModel.ins.setHasOpenAddClockWin()
    zq.module.open(UIID.ExploreAddClockWin)
  }

  // ---------------------------------------------------------------- panels over the window

  private showPanel(shown: Panel | null): void {
    // Walking through all panels hides the others as it shows one; null matches none and hides
    // them all.
    for (const panel of PANELS) {
      this.setShown(panel, panel === shown)
    }
  }

  private onPanel(panel: Panel): void {
    // In review mode a tap on nodeInfo does nothing, just as onBonus doesn't open it.
    if (panel !== 'nodeInfo' || !this.isReviewed()) {
      this.showPanel(null)
    }
  }

  private onBonus(): void {
    if (!this.isReviewed()) {
      this.showPanel('nodeInfo')
      this.keepDrawn(this.showBonus)
    }
  }

  private showBonus(): void {
    const bonuses = incomeBonuses()
    for (const { row, percent, isActive } of bonuses) {
      // Rounded down for its own row, so 12.5 reads 12; the total below is worked out from the
      // unrounded bonuses.
      this.updateLabel(`labAdd${row}`, this.localized('explore.guajilingshi', [Math.floor(percent)]))
      this.updateLabel(`labState${row}`, this.localized(isActive ? 'explore.yijihuo' : 'explore.weijihuo'))
      // An active bonus needs no link, except in row 2, which keeps its way to the VIP view even
      // when active.
      this.showLink(`labGo${row}`, row === 2 || !isActive)
    }
    // A player at VIP level 0 sees the name of level 1.
    const level = Math.max(1, models.RoleModel.vip)
    this.updateLabel('labName2', this.localized('explore.viptequan', [level]))
    // The full path is needed because nodeMaster holds a label of the same name.
    this.updateLabel('btnLSSY.income.labLSSY', bonusDigits(totalBonus(bonuses)))
  }

  private showOverlord(): void {
    const overlord = models.FriendModel.getData('Bazhu')
    this.setShown('btnMaster', !!overlord)
    this.setShown('nodeMaster.Node-003', !!overlord)
    // Negative because the overlord takes this part; it is shown apart and is not in the total of
    // showBonus.
    this.updateLabel('nodeMaster.labLSSY', overlord ? bonusDigits(-TRIBUTE) : '')
    this.updateLabel('labAdd3', this.localized('explore.guajilingshijs', [TRIBUTE]))
    this.updateImg('imgMaster', overlord ? CfgUtils.getIconByCode(overlord.getMeta('head')) : '')
    this.showLink('labGo3', true)
  }

  // ---------------------------------------------------------------- links to more income

  private showLink(link: string, isOffered: boolean): Node | null {
    // A link without an entry gives no view, so it is hidden like one whose view is absent.
    const [view] = LINKS[link] ?? []
    return this.get(link, isOffered && view !== undefined && hasView(uiidOf(view)))
  }

  private go(view: ViewName, tab: number): void {
    zq.module.openModule(`${uiidOf(view)}#${tab}`)
    this.showPanel(null)
  }

  private onCardLink(): void {
    zq.module.toast(Tip.aboutCards)
    // Takes the target of labGo0, so both links lead to the same tab.
    this.go(...(LINKS.labGo0 as readonly [ViewName, number]))
  }
}
