/*
 * Builds the tabs of the gift panel and fills the area that belongs to the chosen one. initShow
 * hands checkTabs to keepDrawn, a changed number of tabs leads to setTabs, and the selection made
 * there reaches onClickTab, which shows either the gift list or the embedded must-buy view. The
 * field type holds the open part and wanted the one to select at the next rebuild, so setTabIdx
 * has an effect only before a tab is open.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, XList, XListItem } from '../../ui'
import { ActChaoZhiRed } from '../gifts/ActChaoZhiModel'
import { ActChaoZhiView } from '../gifts/ActChaoZhiView'
import { saleGroup } from '../PackCell'
import type { LimitRow } from '../tables'
import type { Gift } from './BuyShopItem'
import { GiftRed, partId } from './BuyShopModel'
import { GiftType, isForAd } from './giftRows'

const NEW_GIFTS = 70200309
const BADGE = [0, 0] as const
const Colour = { chosen: '#5d4135', other: '#FFF2CB' } as const

interface Part {
  readonly type: number
  readonly name: string
  readonly red: number
  /** badge of new packs */
  readonly fresh?: number
}

const PARTS: readonly Part[] = [
  { type: GiftType.mustBuy, name: 'charge.mustBuy', red: ActChaoZhiRed.day, fresh: ActChaoZhiRed.vip },
  { type: GiftType.day, name: 'charge.daily', red: GiftRed.day },
  { type: GiftType.week, name: 'charge.weekly', red: GiftRed.week },
  { type: GiftType.month, name: 'charge.monthly', red: GiftRed.month, fresh: GiftRed.newMonth },
]

const isListed = ({ type }: Part): boolean =>
  GameUtils.checkOpenLimit(partId(type), false) && (type !== GiftType.mustBuy || models.ActChaoZhiModel.isOpen)

/** Shows the daily, weekly and monthly packs, and the packs that are a must while they are offered. */
export class BuyShopView extends BasePanelComp {
  private type = -1
  /** type of the part that is selected first; -1 for the first part */
  private wanted = -1

  setTabIdx(type: number): void {
    this.wanted = type
  }

  override initEvents(): void {
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, at: number) =>
      this.onClickTab(at),
    )
  }

  override initShow(): void {
    zq.rd.setRdTimes(NEW_GIFTS, 0)
    this.keepDrawn(this.checkTabs)
  }

  /** Rebuilds the tabs when the list of open tabs has changed: the tab of packs that are a must is open only at times. */
  private checkTabs(): void {
    const parts = PARTS.filter(isListed)
    if (parts.length !== this.get('listTab', XList)?.data.length) {
      // An open tab outranks the requested one, so a rebuild returns to the same part. With week
      // open at index 2 of four tabs, the end of the must-buy offer leaves three, and week is
      // found again at index 1.
      this.wanted = this.type < 0 ? this.wanted : this.type
      this.setTabs(parts)
    }
  }

  private setTabs(parts: readonly Part[]): void {
    // Without this reset, onClickTab would take the selection of the same part for a repeat and
    // skip it.
    this.type = -1
    // A part that isn't listed gives -1, which becomes 0, the first tab.
    const first = Math.max(
      0,
      parts.findIndex(({ type }) => type === this.wanted),
    )
    this.updateXList('listTab', parts)
    this.scheduleOnce(() => this.get('listTab', XList, { selectedId: first }))
  }

  private onClickTab(at: number): void {
    // The index counts within the filtered tabs, so it is looked up in the data of the list and
    // not in PARTS.
    const { type } = (this.get('listTab', XList)?.data[at] as Part | undefined) ?? {}
    if (type === undefined || type === this.type) {
      return
    }
    this.type = type
    this.setShown('listGift', type !== GiftType.mustBuy)
    this.setShown('mustBuy', type === GiftType.mustBuy)
    if (type === GiftType.mustBuy) {
      this.get('mustBuy', ActChaoZhiView)?.init()
    } else {
      this.keepDrawn(this.drawGifts)
      this.get('listGift', XList)?.scrollTo(0)
    }
  }

  private drawGifts(): void {
    // Leaves the gift list alone while the must-buy part is open. This needs the period types to
    // be numbered above mustBuy.
    if (this.type > GiftType.mustBuy) {
      this.updateXList('listGift', giftsOf(this.type))
    }
  }

  override onDispose(): void {
    // Waiting until the panel goes keeps the marks of new packs during the visit.
    models.BuyShopModel.seeNew()
  }
}

/**
 * Packs that need a higher VIP level stay listed, since false drops that check, while ad packs go
 * if ads are off or SdkUtils is absent. The second sort is stable, so the configured order
 * survives within a group: packs with orders 1, 2, 3 and groups 1, 0, 0 end up as 2, 3, 1.
 */
function giftsOf(type: number): Gift[] {
  const hasAds = shared.SdkUtils?.adEnable() ?? false
  const groupOf = ({ id, count }: Gift) =>
    saleGroup({ cfg: models.ChargeModel.getChargeCfg(id) ?? { id }, bought: count })
  return zq.cfg
    .get('Welfare')
    .get('Limit')
    .values.filter(
      (row) => row.type === type && models.ChargeModel.checkChargeOpen(row.id, false) && (hasAds || !isForAd(row)),
    )
    .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
    .map((cfg: LimitRow): Gift => ({ id: cfg.id, count: models.BuyShopModel.get(cfg.id), cfg }))
    .sort((a, b) => groupOf(a) - groupOf(b))
}

export class BuyShopTab extends XListItem<Part> {
  override dataChanged(): void {
    const { name, red, fresh } = this.data
    this.updateLabel('labText', this.localized(name))
    // The badge of new packs takes precedence while it is lit, and the choice is made anew
    // whenever the tab gets data.
    this.bindRed(fresh !== undefined && zq.rd.checkRedTimes(fresh) > 0 ? fresh : red, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgItemBg', `common1#btn_label${this.selected ? 2 : 1}_g3`)
    this.updateLabel('labText', { colour: this.selected ? Colour.chosen : Colour.other })
  }
}

register('BuyShopView', BuyShopView)
register('BuyShopTab', BuyShopTab)
