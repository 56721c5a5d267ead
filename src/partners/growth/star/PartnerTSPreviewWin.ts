/*
 * Lists what each star costs in a partner's chips and scrolls to the one to buy next. The window
 * turns the PartnerStar rows that have a cost into records, all sharing the one card, and each
 * item draws its record.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, BaseWinComp, XList, XListItem } from '../../../ui'
import { CardVO } from '../../CardVO'

interface StarPrice {
  readonly star: number
  readonly card: CardVO
  readonly cost: number
}

/** The cost of every star. */
export class PartnerTSPreviewWin extends BaseWinComp<CardVO> {
  override initView(): void {
    const { _vdata: card } = this
    const rows = zq.cfg
      .get('Partner')
      .get('PartnerStar')
      .values.filter(({ fragment_cost }) => !!fragment_cost)
    this.updateXList(
      'listView',
      rows.map(({ id, fragment_cost = 0 }): StarPrice => ({ star: id, card, cost: fragment_cost })),
    )
    // the next star to buy
    this.get('listView', XList)?.scrollTo(Math.min(card.star, rows.length - 1))
  }
}

/** One star with its chips. */
export class PartnerTSPriviewItem extends XListItem<StarPrice> {
  override dataChanged(): void {
    const { star, card, cost } = this.data
    const { code, chip } = card
    this.setShown('imgBg', (this.listId ?? 0) % 2 === 0)
    // A new CardVO shows the partner with the stars of this row, leaving the shared card
    // unchanged.
    this.get('partner', BaseItem, { data: new CardVO({ code, star }) })
    // The chip shows how many are held; the price stands apart in lbCost.
    const held = models.BagModel.getItemCount(chip)
    this.get('chip', BaseItem, { data: GameUtils.createOneProp([chip, held]) })
    this.updateLabel('lbCost', cost)
    this.updateLabel('lbStar', this.localized('cards.stars', [star]))
  }
}

register('PartnerTSPriviewItem', PartnerTSPriviewItem)
