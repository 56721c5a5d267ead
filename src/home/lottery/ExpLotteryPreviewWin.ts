import { GlobalVar } from '../../app/GlobalVar'
import { type ItemObject, isPartner } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { register } from '../../engine'
import type { Award } from '../../items/gain/award'
import { CommonGainWin } from '../../items/gain/CommonGainWin'
import { Options } from '../../items/gain/markers'

const BY_KIND = 105
const HEADLINES = [50000132, 50000112] as const

/** What lies in a pool of the lottery; after a hatch one thing comes after the other. */
export class ExpLotteryPreviewWin extends CommonGainWin {
  /** nobody is won yet */
  protected override readonly presentsNew = false

  protected override get isAnimated(): boolean {
    return (this._vdata.params?.length ?? 0) > 0
  }

  protected override itemsOf(award: Partial<Award>): ItemObject[] {
    const { CardModel, CommonModel } = models
    const items = CommonModel.transferGainList(award, false)
    for (const item of items) {
      item.carry(isPartner(item) && !CardModel.getCard(item.code) ? Options.NewPartner : {})
    }
    return items.sort(CardModel.getSortPropsFn(BY_KIND))
  }

  protected override titleEffect(): number {
    return HEADLINES[GlobalVar.notUseEgg ? 1 : 0]
  }
}

register('ExpLotteryPreviewWin', ExpLotteryPreviewWin)
