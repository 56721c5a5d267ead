/*
 * Draws the packs for sale as one list that switches between jade and vouchers. A selection in
 * listTab leads to choose, which sets _type, and drawPacks then reads the picture and the packs
 * for that kind. GlobalVar.discountFlag decides whether the second kind can be reached at all.
 * Each cell works out its own texts and price from its entry, and buying goes straight to the SDK
 * with the pack's id. A separate small panel shows how many vouchers are held.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GlobalVar } from '../../app/GlobalVar'
import { DadoZarAr } from '../../app/items/GlobalConst'
import { models, shared } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { register } from '../../engine'
import { isVoucherPack, priceText } from '../../net/host/prices'
import { ZqNative } from '../../net/host/ZqNative'
import { BasePanelComp, BaseViewComp, XButton, XList, XListItem } from '../../ui'
import type { ChargeEntry } from '../charge/ChargeModel'

/** asks for all that was bought */
const CHARGE_DATA = Ask.charges
/**
 * The values are also passed to getChargeList and are the keys of PICTURES, so they must stay in
 * step with both.
 */
const Kind = { jade: 1, vouchers: 2 } as const
type Kind = (typeof Kind)[keyof typeof Kind]
/** large pictures, by kind */
const PICTURES: { readonly [kind in Kind]: number } = { 1: 1, 2: 3 }
const MOST_PICTURES = 7

/** Packs of jade, and where vouchers pay for everything those of vouchers. */
export class RechargeView extends BasePanelComp {
  private _type: Kind = Kind.jade
  /** part that is selected first */
  private tabIdx = 0

  override initEvents(): void {
    this.addEvent('WelfareJumpDjq', this.goToVouchers)
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, at: number) =>
      this.choose(at),
    )
  }

  /** 1: vouchers; for the next time that the panel is shown. */
  setTabIdx(index: number): void {
    // Only stored here; begin uses it when the panel is next shown or becomes active.
    this.tabIdx = index
  }

  override initShow(): void {
    // The rows must be in place before begin selects one of them. With a single kind the tab list
    // is hidden, but its selection still drives the drawing.
    this.updateXList('listTab', [
      { text: this.localized('common.xysd') },
      ...(GlobalVar.discountFlag ? [{ text: this.localized('common.djqsd') }] : []),
    ])
    this.setShown('listTab', GlobalVar.discountFlag)
    this.begin()
    // The flag lives on the model and not on the panel, so opening the view again, on whichever
    // page, does not repeat the request. It is set before the answer arrives.
    if (!models.ChargeModel.haveFirst) {
      models.ChargeModel.haveFirst = true
      this.reqModuleAction(CHARGE_DATA, { msg: 1 })
    }
  }

  override onActive(): void {
    // At 0 nothing is selected anew, so a player who comes back to the panel keeps the kind he was
    // looking at.
    if (this.tabIdx > 0) {
      this.begin()
    }
  }

  /**
   * Selects vouchers for a wish of exactly 1 while the flag is set, and jade otherwise. The wish
   * is cleared, so it works once.
   */
  private begin(): void {
    const at = GlobalVar.discountFlag && this.tabIdx === 1 ? 1 : 0
    this.tabIdx = 0
    this.get('listTab', XList, { selectedId: at })
  }

  /** Selects the tab of vouchers, for a player who lacks them. */
  private goToVouchers(): void {
    if (GlobalVar.discountFlag) {
      this.get('listTab', XList, { selectedId: 1 })
    }
  }

  private choose(at: number): void {
    // A position of -1 means no selection and leaves the list as it is.
    if (at >= 0) {
      this._type = at === 0 ? Kind.jade : Kind.vouchers
      this.setShown('labHint', this._type === Kind.vouchers)
      this.keepDrawn(this.drawPacks)
      // The two kinds share one list, so a position scrolled to in the other kind is dropped.
      this.get('listView', XList)?.scrollTo(0)
    }
  }

  private drawPacks(): void {
    this.updateImg('imgBig', `recharge1#img_velmora0${PICTURES[this._type]}`)
    this.updateXList('listView', models.ChargeModel.getChargeList(this._type))
  }
}

/** A pack, with the price that this edition asks for. */
export class RechargeItem extends XListItem<ChargeEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', () => shared.SdkUtils?.pay(this.data.cfg.id))
  }

  private get isVouchers(): boolean {
    return isVoucherPack(this.data.cfg)
  }

  override dataChanged(): void {
    const { cfg, get, idx } = this.data
    const { isVouchers } = this
    const isAbroad = ZqNative.isOversea()
    const [code = 0, count = 0] = cfg.props?.[0] ?? []
    // The count abroad falls back to the normal one when there is no overseas row. With props of
    // 10 and props_overseas of 8, labCount shows x8 abroad and x10 elsewhere, while labGift shows
    // 10 in both.
    const [, abroad = count] = (isAbroad && cfg.props_overseas?.[0]) || []
    this.setShown('imgDouble', !isVouchers && !get)
    this.updateLabel('labName', (isAbroad && isVouchers && cfg.name_overseas) || (cfg.name ?? ''))
    this.updateLabel('labGift', this.localized('common.zengsong', [count]))
    this.setShown('imgGift', !isVouchers)
    this.updateImg('imgGift', isVouchers ? '' : CfgUtils.getIconByCode(code))
    // The pictures stop at 7: an idx of 9 gives 7gear, just as 7 does.
    this.updateImg('imgPack', isVouchers ? 'recharge1#img_djq' : `recharge1_img#${Math.min(idx, MOST_PICTURES)}gear`)
    this.setShown('labCount', isVouchers)
    this.updateLabel('labCount', `x${abroad}`)
    this.get('btnBuy', XButton)?.setAutoAddDscView(false).setAutoChkDscView(false).setBtnLabel(this.priceText)
  }

  /**
   * The two special cases cannot meet, as one needs vouchers and the other jade. Vouchers abroad
   * take the native price, jade in iOS review mode has an empty label, and the rest use priceText.
   */
  private get priceText(): string {
    const { cfg } = this.data
    const { isVouchers } = this
    if (isVouchers && ZqNative.isOversea()) {
      return ZqNative.getNativePriceShowById(cfg.id)
    }
    if (!isVouchers && shared.SdkUtils?.isOnNativeIOSReviewMode()) {
      return ''
    }
    return priceText(cfg)
  }
}

/** How many vouchers the player has. */
export class DadoZarArPanel extends BaseViewComp {
  override initShow(): void {
    this.keepDrawn(this.drawHeld)
  }

  private drawHeld(): void {
    const held = models.BagModel.getItemCount(DadoZarAr)
    // The box starts hidden in the layout and stays so at a count of 0.
    this.setShown('boxHeld', held > 0)
    this.updateImg('imgIcon', CfgUtils.getIconByCode(DadoZarAr))
    this.updateLabel('labHeld', MathUtls.toOneSimple(held))
  }
}

register('RechargeView', RechargeView)
register('RechargeItem', RechargeItem)
register('DadoZarArPanel', DadoZarArPanel)
