/*
 * Lets a player pick one of the running gifts for progress and buy a single tier or the whole
 * pack. The list comes from `WelfareModel` when the window opens and again with `PushGiftUpdate`;
 * `gifts` and `at` hold the list and the chosen place, and both drawing and payment read the gift
 * through them. The charges come from `tiersOf`, where tier n is at index n - 1 and the whole pack
 * at the end. Buttons only hand a charge to the SDK; what is bought is read from `buy_state`.
 */
import { GameUtils } from '../../app/items/GameUtils'
import {
  chargesOf,
  getPushCfg,
  getPushGiftTime,
  type PushGift,
  type PushGiftRow,
  PushGiftType,
} from '../../app/items/pushGifts'
import { models, shared } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XButton, XList, XListItem } from '../../ui'
import type { OfferData } from './OfferWin'

const ICONS: { readonly [type: number]: string | undefined } = {
  [PushGiftType.level]: 'icon_zhuxian',
  [PushGiftType.tower]: 'icon_jingjie',
  [PushGiftType.jinjie]: 'icon_lianti',
  [PushGiftType.egg]: 'icon_fuhua',
}
/** key in `buy_state` for the purchase of the whole pack */
const WHOLE = 4
const TIERS = [1, 2, 3] as const

/** Gives the charges of the tiers. The last one is for the whole pack. */
function tiersOf({ type, id }: PushGift): readonly number[] {
  const sheets = zq.cfg.get('ActiPush')
  // Functions, so that only the sheet of the asked type is read. An unknown type gives no charges,
  // and then nothing is drawn or sold.
  const ROWS: { readonly [type: number]: () => readonly (PushGiftRow | null)[] } = {
    [PushGiftType.level]: () => sheets.get('MainlevelPush').get(id)?.values ?? [],
    [PushGiftType.tower]: () => [sheets.get('TowerPush').get(id)],
    [PushGiftType.jinjie]: () => [sheets.get('BodyPush').get(id)],
    [PushGiftType.egg]: () => sheets.get('HatchPush').get(id)?.values ?? [],
  }
  return (ROWS[type]?.() ?? []).flatMap(chargesOf)
}

/** Shows gifts for progress, with a button for each tier and one for the whole pack. */
export class PushGiftWin extends BaseWinComp<OfferData | undefined> {
  private gifts: readonly PushGift[] = []
  /**
   * A place in `gifts`, not an id: after a refill it can point to another gift.
   */
  private at = 0

  override initEvents(): void {
    this.addEvent('PushGiftUpdate', (_, { end }) => this.onUpdate(end === true))
    for (const tier of TIERS) {
      this.setOnClickButton(`btnBuy${tier}`, () => this.buyTier(tier))
    }
    this.setOnClickButton('btnGet', () => this.pay(this.whole))
    this.get('listGift', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(at))
  }

  override initView(): void {
    const { type, id } = this._vdata ?? {}
    this.fill()
    const asked = this.gifts.findIndex((gift) => gift.type === type && gift.id === id)
    // Nothing here calls `choose`; the tiers are drawn through the select handler. A gift that
    // isn't found gives -1, which becomes 0, the first one.
    this.scheduleOnce(() => this.get('listGift', XList, { selectedId: Math.max(0, asked) }))
  }

  private fill(): void {
    // The gift with the least time left comes first.
    this.gifts = models.WelfareModel.getPushGifts().sort((a, b) => getPushGiftTime(a) - getPushGiftTime(b))
    this.updateXList('listGift', this.gifts)
  }

  private onUpdate(isGone: boolean): void {
    if (!models.WelfareModel.isHasPushGift()) {
      this.close()
      return
    }
    this.fill()
    this.choose(isGone ? 0 : this.at)
  }

  private get gift(): PushGift | undefined {
    return this.gifts[this.at]
  }

  private get whole(): number | undefined {
    return this.gift && tiersOf(this.gift).at(-1)
  }

  private choose(at: number): void {
    if (at < 0) {
      return
    }
    // The list may have shrunk: place 2 of two remaining gifts becomes 0.
    this.at = at < this.gifts.length ? at : 0
    const { gift, whole } = this
    if (!gift || !whole) {
      return
    }
    const tiers = tiersOf(gift)
    this.updateImg('imgBg', `welfare8_bg#bg_tuisong${gift.type}`)
    for (const tier of TIERS) {
      // The last charge is the whole pack, hence `<`: four charges show tiers 1 to 3, three
      // charges only 1 and 2.
      this.setShown(`tier${tier}`, tier < tiers.length)
      this.updateXList(`listAward${tier}`, thingsOf(tiers[tier - 1]))
      const isDone = isBought(gift, tier)
      this.get(`btnBuy${tier}`, XButton)
        ?.setBtnLabel(
          isDone ? this.localized('welfare.yigoumai') : this.localized('common.yuan1', [priceOf(tiers[tier - 1])]),
        )
        .setGrayScale(isDone)
    }
    this.updateXList('listAll', thingsOf(whole))
    this.showWhole(gift, priceOf(whole))
    const { sign = '' } = getPushCfg(gift) ?? {}
    this.updateLabel('labLishen', sign)
    this.setShown('labLishen', sign !== '')
    // Reads the chosen gift anew at each call, so the countdown follows a later choice.
    const left = () => (this.gift ? getPushGiftTime(this.gift) : 0)
    this.tellTimeLeft('labTime', left, { spell: DateUtils.getFormatBySecond3_1, over: '' })
  }

  /** Draws the button for the whole pack. A player who has bought a single tier can't buy the whole pack. */
  private showWhole(gift: PushGift, price: number): void {
    const isOpen = gift.buy_state.length === 0
    this.get('btnGet', XButton)
      ?.setBtnLabel(isOpen ? `${price}r` : '')
      .setClickEnable(isOpen, true)
    this.setShown('lbDone', !isOpen)
    // With key 4 bought the pack counts as bought; with only key 1 the label says that tiers were
    // bought apart.
    this.updateLabel('lbDone', this.localized(isBought(gift, WHOLE) ? 'welfare.yigoumai' : 'shop.boughtApart'))
  }

  private buyTier(tier: number): void {
    if (this.gift && !isBought(this.gift, tier)) {
      this.pay(tiersOf(this.gift)[tier - 1])
    }
  }

  /** Starts the payment, unless the offer has ended. */
  private pay(charge: number | undefined): void {
    // Checked at the tap, because the window can still show a gift whose time has run out.
    if (this.gift && getPushGiftTime(this.gift) <= 0) {
      zq.module.toast('act.giftOver', true)
    } else if (charge !== undefined) {
      shared.SdkUtils?.pay(charge)
    }
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('PushGiftClose')
  }
}

/** The first entry for the tier, or for the whole pack, decides. */
function isBought({ buy_state }: PushGift, tier: number): boolean {
  // An entry for the whole pack covers its tiers: key 4 with value 1 makes tier 2 bought.
  return buy_state.find(({ key }) => key === tier || key === WHOLE)?.value === 1
}

/**
 * The defaults let hidden tiers, which have no charge, pass with a price of 0.
 */
const priceOf = (charge = 0): number => models.ChargeModel.getChargeCfg(charge)?.money ?? 0
const thingsOf = (charge = 0) => GameUtils.createProps(models.ChargeModel.getChargeCfg(charge)?.props)

export class PushGiftIcon extends XListItem<PushGift> {
  override dataChanged(): void {
    const icon = ICONS[this.data.type]
    this.updateImg('imgIcon', icon && `welfare_zh#${icon}`)
    // The mark is drawn here too, so that it fits the cell after its data has changed.
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }
}

register('PushGiftIcon', PushGiftIcon)
