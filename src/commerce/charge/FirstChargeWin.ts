import { Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, goldenPrice, XButton, XList, XListItem } from '../../ui'
import { PAID_WITH_THINGS } from '../PackCell'
import { ChaoZhiPanel } from './ChaoZhiPanel'
import { FIRST_DUE } from './FristChargeModel'
import { firstCharge, firstDays, valuePacks } from './firstCharge'
import { openBoxes } from './opening'

const TOLD = Tell.firstCharge
const TITLE = '#e4d195'
const Effect = { opens: 51000310, shines: 51000343 } as const
/** pages: the first charge, and the packs that follow */
const Page = { first: 0, value: 1 } as const
const DAYS = ['一', '二', '三'] as const

export interface FirstChargeData {
  /** page to begin with */
  readonly tabIdx?: number
  /** the window was closed for an award, and opens again */
  readonly isBack?: boolean
}

const model = () => models.FristChargeModel

/** Gives the price in golden digits. A price in items has the icon of the item beside it. */
function priceOf(chargeId: number): Partial<Face> {
  const { money = 0, type, currency } = models.ChargeModel.getChargeCfg(chargeId) ?? {}
  if (type === PAID_WITH_THINGS && currency) {
    return { label: String(currency[1]), cost: CfgUtils.getIconByCode(currency[0]) }
  }
  return { label: money > 0 ? goldenPrice(money) : 'f' }
}

/** Texts and state of the large button. */
interface Face {
  readonly label: string
  readonly cost: string
  readonly wait: string
  readonly state: string
  readonly isGrey: boolean
  readonly isRed: boolean
}

/** Shows the first charge with its award for each day, and the packs that follow. */
export class FirstChargeWin extends BaseWinComp<FirstChargeData | undefined> {
  private tabPageIdx: number = Page.first
  private tabDayIdx = 0
  /** the pack that is on sale */
  private chargeId: number | null = null
  private isListed = false
  /** the first charge, at the last drawing */
  private isBought = false

  override initEvents(): void {
    this.onProxyMsg(TOLD, this.onTold)
    this.addEvent('GlobalPerSecond', () => {
      if (this.tabPageIdx === Page.first && model().firstChargeDay !== undefined) {
        this.drawPrice()
      }
    })
    this.setOnClickButton('btnClose2', this.onClickClose)
    this.setOnClickButton('btnss', () => zq.module.open(UIID.FirstPriviewWin))
    this.setOnClickButton('buyBtn', this.onBuy)
    this.onSelect('tabDay', (at) => {
      this.tabDayIdx = at
      this.drawFirst()
    })
    this.onSelect('tab', (at) => {
      this.tabPageIdx = at
      this.updateContent()
    })
    this.onSelect('tabPage', this.showList)
  }

  private onSelect(list: string, chosen: (at: number) => void): void {
    this.get(list, XList)?.setSelectHandler((_: unknown, at: number) => chosen.call(this, at))
  }

  private get isListMode(): boolean {
    return !!model().get(zq.cfg.get('FirstRecharge').get('Config').overflow_charge ?? 0)
  }

  /** Draws the new data. After the first purchase of a pack the window shows the packs in a tab of their own. */
  private onTold(): void {
    const wasBought = this.isBought
    this.isBought = model().checkFirstRecharge()
    if (this.isListMode && !this.isListed) {
      this.layOut()
      this.begin()
    } else {
      // the first charge leads to its first award, also from the tab of a later day
      this.updateContent(this.isBought && !wasBought ? undefined : TOLD)
    }
  }

  private layOut(): void {
    this.updateXList('tabDay', DAYS)
    this.updateXList('tab', [this.localized('charge.first'), this.localized('charge.great')])
    this.updateXList('tabPage', ['1', '2'])
    const { isListMode } = this
    this.isListed = isListMode
    this.setShown('tabPage', isListMode)
    this.setShown('btnClose', !isListMode)
    this.setShown('btnClose2', isListMode)
    this.setShown('tab', !isListMode)
    this.updateContent()
  }

  override initView(): void {
    this.isBought = model().checkFirstRecharge()
    this.layOut()
    if (this.isListMode) {
      this.shine()
    } else {
      openBoxes(this, Effect.opens, () => this.shine())
    }
    this.scheduleOnce(() => this.begin())
  }

  /** Selects the tab with a waiting award. A player who has just bought a pack stays at the packs. */
  private begin(): void {
    const { tabIdx = 0, isBack } = this._vdata ?? {}
    const isDue = tabIdx === 0 && !(isBack && this.isListMode) && model().hasDue
    if (this.isListMode) {
      this.select('tabPage', isDue || model().isBuyChaoZhiAll() ? 0 : 1)
    }
    if (tabIdx > 0) {
      this.select('tabDay', 0)
      this.select('tab', tabIdx)
    } else if (isDue) {
      this.select('tabDay', this.getDayTab())
      this.select('tab', Page.first)
    } else {
      this.select('tab', model().get(firstCharge()) && !this.isListMode ? Page.value : Page.first)
    }
  }

  private select(list: string, at: number): void {
    this.get(list, XList, { selectedId: at })
  }

  // ---------------------------------------------------------------- the door

  private shine(): void {
    const options = { actName: 'effect2', isAutoPlay: true, loop: true }
    zq.display.addSkeletonNode(Effect.shines, this.get('boxEff'), options)
  }

  // ---------------------------------------------------------------- pages

  /** Gives the place of the first day whose award is not claimed. */
  private getDayTab(): number {
    const at = model().get(firstCharge()) ? firstDays().findIndex(({ id }) => !model().isClaimed(id)) : 0
    return Math.max(0, at)
  }

  private showList(at: number): void {
    this.setShown('rootNode', at === 0)
    this.setShown('chaozhiBox', at === 1)
    if (at === 1) {
      this.get('panelValue', ChaoZhiPanel)?.setData(1)
    }
  }

  /** Draws the page anew. `told` is set after a message of the server: the selected day stays selected then. */
  private updateContent(told?: number): void {
    const isClaimed = model().getFirstChargeIsAll()
    const isAllBought = model().isBuyChaoZhiAll()
    if (isClaimed && isAllBought) {
      this.scheduleOnce(() => this.close())
      return
    }
    const isValue = isClaimed || (this.tabPageIdx !== Page.first && !isAllBought)
    if (isValue) {
      this.tabPageIdx = Page.value
      this.drawValue()
    } else {
      this.tabPageIdx = Page.first
      this.drawTitle(0)
      if (told === undefined) {
        this.select('tabDay', this.getDayTab())
      }
      this.drawFirst()
    }
    this.setShown('btnss', !isValue)
    this.setShown('tabDay', !isValue)
    this.get('tabDay', XList)?.updateAll()
    this.setShown('imgGift', isValue)
    this.updateImg('imgTitle', `firstcharge#bg_shouchong_${isValue ? 'chaozhi' : 'zuiqiang'}`)
    this.setShown('tab', !isClaimed && !!model().get(firstCharge()) && !this.isListMode)
    this.setShown('tabPage', !isClaimed && this.isListMode && !isAllBought)
  }

  private drawTitle(place: number): void {
    const text = zq.cfg.get('FirstRecharge').get('Config').gift_dec?.[place] ?? ''
    this.updateLabel('labTitle', { word: undefined, text, colour: TITLE })
  }

  private drawFirst(): void {
    if (this.tabPageIdx === Page.first) {
      const day = firstDays().find(({ id }) => id === this.tabDayIdx + 1)
      this.updateXList('itemList', GameUtils.createProps(day?.award))
      this.drawPrice()
    }
  }

  private drawPrice(): void {
    const id = firstCharge()
    if (model().get(id)) {
      this.drawClaim()
    } else {
      this.drawButton(priceOf(id))
    }
  }

  private drawClaim(): void {
    const day = this.tabDayIdx + 1
    const isClaimed = model().isClaimed(day)
    if ((model().firstChargeDay ?? 0) < day) {
      const time = DateUtils.getFormatBySecond14(Math.max(0, model().secondsTo(day)))
      this.drawButton({ wait: this.localized('charge.hlq', [time]), isGrey: true })
    } else {
      this.drawButton({ state: isClaimed ? 'img_ylq' : 'img_lq', isGrey: isClaimed, isRed: !isClaimed })
    }
  }

  private drawButton({ label = '', cost = '', wait = '', state = '', isGrey, isRed }: Partial<Face>): void {
    this.updateImg('imgCost', cost)
    this.updateLabel('lbDjs', wait)
    this.updateImg('imgState', state && `firstcharge#${state}`)
    this.get('buyBtn', XButton)
      ?.setBtnLabel(label)
      .setGrayScale(isGrey === true)
      .showRed(isRed === true)
  }

  /** The first pack that was not bought; the last one when all were. */
  private drawValue(): void {
    const packs = valuePacks()
    const open = packs.findIndex(({ id }) => !model().get(id))
    const at = open < 0 ? packs.length - 1 : open
    this.chargeId = packs[at]?.id ?? null
    const { props } = models.ChargeModel.getChargeCfg(this.chargeId ?? 0) ?? {}
    this.drawTitle(at + 1)
    this.updateXList('itemList', GameUtils.createProps(props))
    this.drawButton(priceOf(this.chargeId ?? 0))
  }

  // ---------------------------------------------------------------- buying and claiming

  private onBuy(): void {
    if (this.tabPageIdx === Page.value) {
      this.buyPack()
    } else if (model().get(firstCharge())) {
      this.claim(this.tabDayIdx + 1)
    } else {
      shared.SdkUtils?.pay(firstCharge())
    }
  }

  private buyPack(): void {
    if (this.chargeId && !model().getChargeData(this.chargeId)) {
      models.ChargeModel.getGiftByChargeId(this.chargeId, 0)
    }
  }

  private claim(day: number): void {
    if (model().isClaimed(day)) {
      zq.module.toast('charge.jlylq', true)
    } else if (model().secondsTo(day) > 0) {
      zq.module.toast('charge.zwklq', true)
    } else {
      zq.proxy.activity.Req_First_Charge_Act_Award(day)
    }
  }
}

const BADGE = [-6, 4] as const

/** Draws the tab of a day of the first charge. The first day has no badge, since the purchase leads to its award. */
export class ChargeTabItem extends XListItem<string> {
  override dataChanged(): void {
    this.updateLabel('lbTxt', this.localized('charge.day', [this.data]))
    const place = this.listId ?? 0
    this.showRed(place > 0 && model().canFirstByDay(place), BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgOn', this.selected)
    this.updateLabel('lbTxt', { colour: this.selected ? '#510000' : '#ffde89' })
  }
}

/** Draws the tab of a page. The first page has a badge while an award waits there, since the window may open at the packs. */
export class ChargeTabPageItem extends XListItem<string> {
  override dataChanged(): void {
    this.updateLabel('lbTxt', this.data)
    this.bindRed(this.listId === Page.first ? FIRST_DUE : 0, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgOn', this.selected)
    this.updateLabel('lbTxt', { colour: this.selected ? '#540402' : '#ebbf8c', size: this.selected ? 26 : 24 })
  }
}

export class ChargePageTabItem extends XListItem<string> {
  override dataChanged(): void {
    const page = this.listId === 0 ? 'schl' : 'czhl'
    this.updateImg('imgTab', `firstcharge#img_${page}`)
    this.updateImg('imgOff', `firstcharge#off_${page}`)
    this.bindRed(this.listId === 0 ? FIRST_DUE : 0, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    this.setColorFilter('imgTab', this.selected ? 'ffffff' : '757575')
    // dimmed gold alone can't be read
    this.setShown('imgOff', !this.selected)
  }
}

register('ChargeTabItem', ChargeTabItem)
register('ChargeTabPageItem', ChargeTabPageItem)
register('ChargePageTabItem', ChargePageTabItem)
