import { GlobalVar } from '../../app/GlobalVar'
import { type ItemObject, isPartner } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { register } from '../../engine'
import type { Award } from '../../items/gain/award'
import { CommonGainWin } from '../../items/gain/CommonGainWin'
import { Options } from '../../items/gain/markers'

const BY_KIND = 105
const HEADLINES = [50000132, 50000112] as const

/** Shows the contents of a pool of the lottery. After a hatch the contents appear one by one. */
export class ExpLotteryPreviewWin extends CommonGainWin {
  /** the partners are only shown, not won */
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
