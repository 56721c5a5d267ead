/*
 * Lists the factors of the next pack with their chances. The window turns the parallel arrays of
 * the pack into one Rate per factor, and the list items format these for display. If all packs are
 * bought, the model gives the last one, so the list still has rows.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { register } from '../../../engine'
import { BaseItem, BaseWinComp, XListItem } from '../../../ui'
import { HUNDREDTHS, type Yunying55Model } from './Yunying55Model'

interface Rate {
  readonly thing: ItemPair | undefined
  /** in hundredths */
  readonly times: number
  /** chance, from 0 to 1 */
  readonly share: number
}

/** Shows the factors of the next pack with their chances. The data of the window are the activity's id. */
export class Yunying55RateWin extends BaseWinComp<number> {
  override initView(): void {
    const { next } = models.YunModel.getModel<Yunying55Model>(this._vdata)
    const { times = [], hatch_prob = [], charge_award = [] } = next ?? {}
    // The weights need not add up to 100; each share is a weight divided by this sum, so weights 1
    // and 3 give 0.25 and 0.75.
    const all = hatch_prob.reduce((sum, weight) => sum + weight, 0)
    this.updateLabel('labTitle', this.localized('yunying.choujianggailv'))
    this.updateLabel('labTips', this.localized('yunying.bencichoujianggailv'))
    this.updateLabel('labTips1', this.localized('yunying.choujianggailvtishi'))
    // The row shows the first award of the pack for every factor. A factor without a weight gets a
    // share of 0.
    this.updateXList(
      'listView',
      times.map((one, at): Rate => ({ thing: charge_award[0], times: one, share: (hatch_prob[at] ?? 0) / all })),
    )
  }
}

export class Yunying55RateItem extends XListItem<Rate> {
  override dataChanged(): void {
    const { thing, times, share } = this.data
    // Only the code of the item is used; the amount is set to 1 because the row is about the
    // factor.
    const data = thing && GameUtils.createOneProp([thing[0], 1])
    this.get('BaseItem', BaseItem, { data: data ?? null })
    this.updateLabel('labelNum', `x${times / HUNDREDTHS}`)
    // Rounds to two decimals: a share of 1/3 becomes 3333 / 100, shown as 33.33%.
    this.updateLabel('labelPercent', `${Math.round(share * 100 * HUNDREDTHS) / HUNDREDTHS}%`)
  }
}

register('Yunying55RateItem', Yunying55RateItem)
