/*
 * Draws the sale of one skin with its figure, attributes, skill and price, and opens the preview
 * fight. Subclasses supply the offer, and the rest is looked up from it: the skin leads to the
 * config row, the charge to price and limit. openWith hands the figure to the opening effect as
 * its callback, while subclasses decide when name, banner and content are drawn. As the offer is
 * read anew at each draw and tap, a subclass changes the shown skin by changing its offer and
 * drawing again.
 */
import { Tell } from '../../../../proto'
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair, PartnerSkinRow } from '../../../app/cfg/rows'
import { missingWearers } from '../../../app/items/skins'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { openBoxes } from '../../../commerce/charge/opening'
import { register } from '../../../engine'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { CardVO } from '../../../partners/CardVO'
import { goldenPrice, XButton, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import type { SkinBuyModel } from './SkinModels'

/** A skin for sale, with the data for its preview. */
export interface SkinOffer {
  readonly charge: number
  /**
   * id in the PartnerSkin table, which is also the id of the skeleton that is drawn
   */
  readonly skin: number
  readonly effect: number
  readonly fightId: number
  /** text during the fight */
  readonly dec: string
  /** number of the pack, from 1, if there are several */
  readonly index?: number
}

const TOLD = Tell.firstCharge
const QUALITY_MARK = 51000022
/** scale of the figure, larger than in fights */
const SIZE = 2.2
/**
 * Offsets in y within two different holders: the mark stands in imgName, the figure in boxEff.
 */
const Height = { mark: 120, figure: 80 } as const
/** validity of the attributes: always, or only while the skin is worn */
const Holds = { always: 1, worn: 2 } as const

/** Sells a skin. The view shows its figure, attributes and skill, and a preview in a fight. */
export abstract class SkinSalePanel<Model extends SkinBuyModel> extends YunBasePanel<Model> {
  /** undefined once everything is sold */
  protected abstract get offer(): SkinOffer | undefined
  /** called when the server has sent the charges */
  protected abstract onCharges(): void

  /** id of the shown skin */
  private shown = 0

  override initEvents(): void {
    this.onProxyMsg(TOLD, this.onCharges)
    this.setOnClickButton('buyBtn', this.onBuy)
    this.setOnClickButton('btnss', this.onPreview)
    this.setOnClickButton('btnClose2', this.close)
  }

  /**
   * Only the effect comes from the given offer. The callback reads the current offer again, so a
   * tab chosen in the meantime gets its own figure.
   */
  protected openWith({ effect }: SkinOffer): void {
    openBoxes(this, effect, () => this.showFigure())
  }

  /**
   * Without an offer the lookup uses id 0, so users of the row have to cope with null.
   */
  protected get row(): PartnerSkinRow | null {
    return zq.cfg
      .get('Partner')
      .get('PartnerSkin')
      .get(this.offer?.skin ?? 0)
  }

  /** Shows the figure of the skin. */
  protected showFigure(): void {
    const { offer, row } = this
    // A skin that already stands there isn't built again, so subclasses may call this repeatedly
    // without a check of their own.
    if (!offer || this.shown === offer.skin) {
      return
    }
    // The former figure is found by its skin id as the node name, so this must happen before shown
    // is overwritten. At the first call the name is 0, and a missing node is passed over.
    this.get('boxEff')?.getChild(String(this.shown))?.destroy()
    this.shown = offer.skin
    // The quality picks the animation: quality 4 plays effect4, and without a row effect1 is used.
    zq.display.addSkeletonNode(QUALITY_MARK, this.get('imgName'), {
      actName: `effect${row?.quality ?? 1}`,
      isAutoPlay: true,
      loop: true,
      y: Height.mark,
    })
    zq.display.addSkeletonNode(offer.skin, this.get('boxEff'), {
      suffix: 'sp',
      isAutoPlay: true,
      loop: true,
      y: Height.figure,
      scale: SIZE,
    })
  }

  protected get isFigureSeen(): boolean {
    // Full opacity of boxEff is taken as the sign that the opening has come as far as the figure.
    return this.get('boxEff')?.opacity === 255
  }

  protected drawName(): void {
    this.updateLabel('labName', this.row?.name ?? '')
  }

  protected drawBanner(): void {
    this.updateRichText('labTitle', zq.cfg.get('FirstRecharge').get('Config').gift_dec?.[0] ?? '')
  }

  protected drawContent(): void {
    const { offer, row } = this
    if (!offer) {
      return
    }
    // The field names give no hint of the difference: attribute_2 always holds, attribute only
    // while the skin is worn.
    this.drawAttributes('lstAttr', Holds.always, row?.attribute_2)
    this.drawAttributes('lstAttrWear', Holds.worn, row?.attribute)
    this.drawSkill(row)
    this.drawPrice(offer)
    const { index } = offer
    // With several packs the picture depends on the pack: event 101801 with index 2 loads
    // bg_101801_2, while a single pack loads bg_101201.
    this.updateImg('imgTitle2', `picture@yunying/tag/bg_${this.actId}${index ? `_${index}` : ''}`)
  }

  private drawAttributes(list: string, type: number, attributes: PartnerSkinRow['attribute']): void {
    const lines = AttributesVO.create(attributes).toDescriptions()
    this.updateXList(
      list,
      lines.map((attr): SkinAttribute => ({ type, attr })),
    )
  }

  private drawSkill(row: PartnerSkinRow | null): void {
    const { skill = 0, code = 0 } = row ?? {}
    const effect = CfgUtils.getSkillEffByCode(skill, 1)
    // A skill without an effect hides the whole box, so its old texts can stay as they are.
    this.setShown('boxSkill', effect !== null)
    if (effect) {
      // The owner is made from the partner's code alone and not taken from the player's cards, as
      // the skin may belong to a partner he doesn't have.
      const owner = new CardVO({ code })
      this.get('SkillIcon', SkillIcon)?.setData({ cfg: effect, owner })
      this.updateLabel('lbSkillLv', effect.name ?? '')
      this.updateRichText('lbSkillDec', zq.display.replaceColorText(effect.dec))
    }
  }

  private drawPrice({ charge }: SkinOffer): void {
    const row = models.ChargeModel.getChargeCfg(charge)
    const limit = row?.buy_time
    // Sold out needs a limit above 0: with limit 1 and one purchase nothing is left, and the
    // button is switched off. A charge without a limit must be excluded here, because leftOf gives
    // 0 for it too.
    const isSold = !!row && !!limit && this.actModel.leftOf(row) <= 0
    const price = goldenPrice(row?.money)
    this.setShown('lbDone', isSold)
    this.get('buyBtn', XButton)
      ?.setBtnLabel(isSold ? '' : price)
      .setClickEnable(!isSold, true)
    this.tellMissingWearer(row?.props)
    // Shows what is left and the limit, so a fresh pack with limit 1 reads 1/1 and a bought one
    // 0/1.
    this.updateLabel(
      'labelLimit',
      row && limit ? this.localized('shop.xiangou_4', [this.actModel.leftOf(row), limit]) : '',
    )
  }

  private tellMissingWearer(things: readonly ItemPair[] | undefined): void {
    const missing = missingWearers(things)
    this.setShown('labWaits', missing !== '')
    this.updateLabel('labWaits', this.localized('common.lacksWearer', [missing]))
  }

  // ---------------------------------------------------------------- buttons

  private onBuy(): void {
    const { charge = 0 } = this.offer ?? {}
    const bought = this.actModel.boughtOf(charge)
    models.ChargeModel.getGiftByChargeId(charge, bought)
  }

  private onPreview(): void {
    if (this.offer) {
      const { dec, fightId, index } = this.offer
      // The index is added only if there is one. For a single pack it is undefined, which spreads
      // to nothing, so the preview then builds its picture names without a suffix.
      zq.module.open(UIID.SkinPriview, { actId: this.actId, dec, fightId, ...(index && { index }) })
    }
  }
}

interface SkinAttribute {
  /**
   * one of the values of Holds
   */
  readonly type: number
  readonly attr: AttrLine
}

/** Shows an attribute of a skin. */
export class SkinBuyAttrItem extends XListItem<SkinAttribute> {
  override dataChanged(): void {
    const { name, key, showValue } = this.data.attr
    this.updateLabel('lbName', name)
    this.updateLabel('lbVal', `+${showValue}`)
    this.updateImg('imgIcon', AttrEnum.getAttrIcon(key))
  }
}

register('SkinBuyAttrItem', SkinBuyAttrItem)
