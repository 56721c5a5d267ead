import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { DAY } from '../../app/spans'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { prized } from '../../items/marked'
import { BasePanelComp, XButton, XList, XListItem } from '../../ui'
import { LEVEL_GOODS } from './ladders'
import { TRACK_LOOKS, type TrackLook } from './looks'
import type { PassOffer } from './PrivilegeBuyWin'
import type { OpenLevel } from './PrivilegeItem'
import './PrivilegeItem'
import { StageTrackModel } from './StageTrackModel'
import type { TrackModel, TrackSummary } from './TrackModel'
import { CountedPassModel, TimedPassModel } from './timedPasses'

/** number of levels that stay visible above the first claimable one */
const ABOVE = 2

interface StageTab {
  readonly stage: number
  readonly name: string
  readonly red: number
}

/** Shows a track: its stages, the awards of each level, and its pass. */
export class TrackView extends BasePanelComp<undefined> {
  static override readonly saved: readonly string[] = [...BasePanelComp.saved, 'index']
  /** kind of the pass */
  index = 1
  private tabs: readonly StageTab[] = []
  private stage = 0
  private summary!: TrackSummary
  private isScrolled = false

  private get look(): TrackLook {
    return TRACK_LOOKS[this.index] as TrackLook
  }
  private get model(): TrackModel {
    return this.look.model()
  }

  override initEvents(): void {
    this.onModelEvent(this.model.type, this.closeOffers)
    this.setOnClickButton('btnGo', this.onGo)
    this.setOnClickButton('btnGet', this.onGet)
    this.setOnClickButton('btnBuy', this.onBuy)
    this.setOnClickButton('btnJia', this.onLevels)
    this.get('listTab', XList)?.setSelectHandler((_: unknown, at: number) => this.onStage(at))
  }

  override initShow(): void {
    this.showStages()
    this.begin()
  }

  override onActive(): void {
    this.begin()
  }

  private begin(): void {
    this.isScrolled = false
    this.dispatchEvent('PrivilegePageChangeBg', this.look.bg)
    this.showTag()
    this.keepDrawn(this.drawTrack)
    this.showTime()
  }

  // ---------------------------------------------------------------- stages

  private get stages(): StageTab[] {
    const { model } = this
    return model instanceof StageTrackModel
      ? model.shown.map((stage) => ({
          stage,
          name: model.getConfig(stage)?.get(1)?.name ?? '',
          red: model.red + stage,
        }))
      : []
  }

  /** Begins with the first stage that has something for the player, else with the newest. */
  private showStages(): void {
    const tabs = this.stages
    this.tabs = tabs
    const calling = tabs.findIndex(({ red }) => zq.rd.checkRedTimes(red) > 0)
    const at = this.look.isOrdered ? 0 : calling < 0 ? tabs.length - 1 : calling
    this.stage = tabs[at]?.stage ?? 0
    this.setShown('listTab', tabs.length > 1)
    if (tabs.length > 1) {
      const list = this.updateXList('listTab', tabs)
      this.get('listTab', XList, { selectedId: at })
      list?.scrollTo(at)
    }
  }

  private onStage(at: number): void {
    const { stage } = this.tabs[at] ?? {}
    if (stage !== undefined && stage !== this.stage) {
      this.stage = stage
      this.begin()
    }
  }

  private showTag(): void {
    const { tag } = this.look
    this.dispatchEvent('PrivilegePageChangeTag', { res: `${tag}${this.stage}`, show: tag !== undefined })
  }

  // ---------------------------------------------------------------- drawing

  /** Closes the windows that offer a pass, after a purchase or a claim. */
  private closeOffers(): void {
    zq.module.remove(UIID.PrivilegeBuy2Win)
    zq.module.remove(UIID.PrivilegeBuyWin)
  }

  private drawTrack(): void {
    const { model, stage, look } = this
    this.summary = model.summaryOf(stage)
    const { levels, atOnce, inAll, canGet } = this.summary
    const isBought = model.isBought(stage)
    const open = levels.map((level): OpenLevel => ({ ...level, model, stage, unit: look.unit }))
    const list = this.updateXList('listView', open)
    if (!this.isScrolled) {
      this.isScrolled = true
      list?.scrollTo(Math.max(0, this.top))
    }
    const isOffered = !isBought && look.previews
    this.showThings('boxAtOnce', 'listAtOnce', isOffered ? atOnce : [])
    this.showThings('boxAll', 'listAward', inAll)
    this.setShown('btnGet', isBought)
    this.get('btnGet', XButton)?.setBtnLabel(this.localized('mail.get_all')).showRed(canGet)
    this.setShown('btnBuy', !isBought)
    const { money = 0 } = CfgUtils.getRechageCfg(model.getPass(stage) ?? 0) ?? {}
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan', [money]))
    this.showProgress()
  }

  /** Shows a list of items, or hides its box if there are none. */
  private showThings(box: string, name: string, things: TrackSummary['inAll']): void {
    this.setShown(box, things.length > 0)
    const { sells } = this.look
    const inOrder = sells ? [...things].sort(([a], [b]) => b - a) : things
    const shown = GameUtils.createProps(GameUtils.sortItemsByQuality(inOrder))
    this.updateXList(name, sells ? prized(shown) : shown)
  }

  /** Place of the level that the list begins with. */
  private get top(): number {
    const { first = 0, canGet } = this.summary
    if (!(this.model instanceof TimedPassModel)) {
      return first - ABOVE
    }
    return canGet ? first : first || this.level
  }

  private get level(): number {
    const { levels } = this.summary
    return levels.filter(({ conf }) => this.model.hasReached(conf.exp)).length - 1
  }

  private showProgress(): void {
    const { model, look, level } = this
    const { progress } = model
    this.updateLabel('labNow', this.localized(look.now, [progress]))
    const property = model instanceof CountedPassModel ? (model.property ?? 0) : 0
    this.setShown('imgNow', property > 0)
    if (property > 0) {
      this.updateImg('imgNow', CfgUtils.getIconByCode(property))
    }
    const isPass = model instanceof TimedPassModel
    this.setShown('boxLevel', isPass)
    if (isPass) {
      const { levels } = this.summary
      const base = levels[level]?.conf.exp ?? 0
      const next = levels[level + 1]?.conf.exp
      this.updateLabel('labLevel', `Lv.${levels[level]?.conf.id ?? 0}`)
      const sinceLevel = next === undefined ? 'MAX' : `${progress - base}/${next - base}`
      this.updateLabel('labExp', look.sells ? sinceLevel : `${progress}/${next ?? base}`)
      this.get('expBar', ProgressBar, { progress: next === undefined ? 1 : (progress - base) / (next - base) })
      this.setShown('btnJia', !!look.sells)
    }
  }

  private get secondsLeft(): number {
    const { model } = this
    return model instanceof TimedPassModel ? model.getPrivilegeOpen() : Number.POSITIVE_INFINITY
  }

  private showTime(): void {
    const isPass = this.model instanceof TimedPassModel
    this.setShown('boxTime', isPass)
    if (isPass) {
      this.tellTimeLeft('labTime', () => this.secondsLeft, {
        words: () => `${this.localized('act.lqsj')}：`,
        spell: DateUtils.getFormatBySecond3,
      })
    }
  }

  // ---------------------------------------------------------------- controls

  private onGo(): void {
    const { jump } = this.model
    if (!jump || !GameUtils.checkOpenLimit(jump)) {
      return
    }
    const isBelow = String(zq.layerMgr.ui.openList.at(-2)) === jump
    if (!isBelow) {
      zq.module.openModule(jump)
    }
    if (isBelow || !this.look.stays) {
      zq.module.remove(UIID.PrivilegePage)
    }
  }

  private onGet(): void {
    if (this.summary.canGet) {
      zq.proxy.activity.reqTequanAward(this.index, 1, 1, this.stage)
    } else {
      zq.module.toast(Tip.nothingDue)
    }
  }

  private isOver(): boolean {
    if (this.secondsLeft > 0) {
      return false
    }
    zq.module.toast('privilege.over', true)
    return true
  }

  private onBuy(): void {
    const { model, stage, index } = this
    const charge_id = model.getPass(stage)
    if (!charge_id || this.isOver()) {
      return
    }
    const { atOnce: free_award, inAll: pay_award } = this.summary
    const isTimed = model instanceof TimedPassModel
    const term = isTimed ? model.term : undefined
    const offer: PassOffer = { index, cid: 1, state: stage, charge_id, free_award, pay_award, term }
    const isPlain = isTimed && !this.look.sells
    zq.module.open(isPlain ? UIID.PrivilegeBuyWin : UIID.PrivilegeBuy2Win, offer)
  }

  private onLevels(): void {
    const { levels } = this.summary
    const level = levels[this.level]?.conf.id ?? 0
    if (this.isOver()) {
      return
    }
    if (!this.model.isBought()) {
      zq.module.toast(Tip.trackNotBought)
    } else if (this.secondsLeft > DAY) {
      zq.module.toast('welfare.buyTimeLimit', true)
    } else if (level === levels.at(-1)?.conf.id) {
      zq.module.toast(Tip.trackIsTop)
    } else {
      const cfg = levels.map(({ conf }) => conf)
      const isOver = () => this.secondsLeft <= 0
      zq.module.open(UIID.PriivilegeShopBuyWin, { shopItem: LEVEL_GOODS, level, cfg, isOver, isOrderBuy: true })
    }
  }
}

export class Privilege1ViewTabItem extends XListItem<StageTab> {
  override dataChanged(): void {
    this.bindRed(this.data.red, [-6, -4])
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      this.updateImg('imgItemBg', `privilege1#btn_yeqian${this.selected ? 1 : 2}`)
      this.updateLabel('labText', this.data.name)
    }
  }
}

register('TrackView', TrackView)
register('Privilege1ViewTabItem', Privilege1ViewTabItem)
