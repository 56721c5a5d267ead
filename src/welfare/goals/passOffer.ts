import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { buyPass, type PassTerm } from '../../app/items/passes'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { BaseWinComp, closeOnceBought, XButton } from '../../ui'

/** The data of a window that sells a pass. */
export interface OrderOffer {
  readonly charge_id: number
  /** awards that can be claimed at once, and all awards */
  readonly free_award: readonly ItemPair[]
  readonly pay_award: readonly ItemPair[]
  /** absent for passes that never end */
  readonly term?: PassTerm
}

/**
 * Sells a pass. The window lists the awards that come at once, and those of all levels, and names the time that is left for
 * them.
 */
export class PassOfferWin<Offer extends OrderOffer = OrderOffer> extends BaseWinComp<Offer> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    const { charge_id, free_award, pay_award } = this._vdata
    const { money = 0 } = models.ChargeModel.getChargeCfg(charge_id) ?? {}
    closeOnceBought(this, charge_id)
    this.setShown('listAward', free_award.length > 0)
    this.setShown('labNull', free_award.length === 0)
    this.updateXList('listAward', GameUtils.createProps(this.ordered(free_award)))
    this.updateXList('listAward1', GameUtils.createProps(this.ordered(pay_award)))
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('common.payFor', [money, this.localized('shop.buy', [''])]))
    this.tellTerm()
  }

  private tellTerm(): void {
    const { term } = this._vdata
    this.setShown('labTerm', term !== undefined)
    if (term) {
      const words = () => this.localized('common.passTerm', [term.reached, term.last])
      this.tellTimeLeft('labTerm', term.left, { words, spell: DateUtils.getFormatBySecond3 })
    }
  }

  /** Hook: the order of the things in both lists. */
  protected ordered(things: readonly ItemPair[]): readonly ItemPair[] {
    return GameUtils.sortItemsByQuality([...things])
  }

  /** The window stays open until the pass is bought. */
  protected onBuy(): void {
    const { charge_id, term } = this._vdata
    if (!buyPass(charge_id, term)) {
      this.close()
    }
  }
}
