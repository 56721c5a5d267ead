import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { localized } from '../../app/items/texts'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BagModel } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import { openOther } from '../otherViews'
import { CHOOSE_ONE, dropTypeOf } from '../use/dropRecords'

/** material of tempering, which has a window of its own */
const TEMPERING = 20201001

/** The partner that the item stands for is the player's, and can gain no further star. */
export function isFullStar({ cfg }: ItemVO): boolean {
  const card = cfg?.image ? models.CardModel.getCard(cfg.image) : null
  return !!card && !card.getStarCfg(1)
}

/** Chips that their own partner no longer needs become others. */
function exchangeChips({ cfg }: ItemVO): void {
  const card = models.CardModel.getCard(cfg?.image ?? 0)
  if (!card) {
    return
  }
  if (models.CardModel.isAllFullStarByQua(card.quality)) {
    zq.module.toast('bag.chipFullStar', true)
    return
  }
  const costId = CfgUtils.transformPartnerIdToPropId(card.code)
  const bagCnt = BagModel.ins.getItemCount(costId)
  const chip = zq.cfg.get('Prop').get('Prop').get(costId)
  const needId = chip?.use_id?.[0] ?? 0
  const wanted = CfgUtils.getCfgByCode(needId)?.name ?? ''
  const dec = localized('cards.chiptxt1', [bagCnt, chip?.name ?? '', bagCnt, wanted])
  openOther('PartnerChipExchangeWin', { costId, bagCnt, needId, needCnt: bagCnt, dec })
}

/** The effect of the tips' use button; false keeps the tips open. */
export function useFromTips(item: ItemVO): boolean {
  if (item.code === TEMPERING) {
    openOther('CuiLianMadeWin')
    zq.module.remove(UIID.BagWin)
  } else if (dropTypeOf(item) === CHOOSE_ONE) {
    zq.module.open(UIID.ItemExchangeWin, item)
  } else if (CfgUtils.getCodeType(item.code, false) !== SystemType.PartnerChip) {
    zq.module.open(UIID.ItemUseWin, item)
  } else if (isFullStar(item)) {
    exchangeChips(item)
    return false
  }
  return true
}
