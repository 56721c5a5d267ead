/*
 * Shows the rows of the `WeeksTotal` table, with claimed ones last. State isn't stored in the
 * rows: the two helpers work it out from SevenGoalModel whenever the list is sorted, an item is
 * drawn or its button is tapped. A tap either asks the server for the award or leads to a tab of
 * the welfare page.
 */
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { recharged, rechargeText } from '../../net/host/prices'
import { BasePanelComp, ClaimButton, XListItem } from '../../ui'
import type { RankingactTables } from '../tables'
import { WelfareEnum } from '../WelfareVal'
import { goalTable } from './GoalModel'
import { SevenGoalModel } from './SevenGoalModel'

type Total = RankingactTables['WeeksTotal']

const isClaimed = ({ id }: Total): boolean => Boolean(SevenGoalModel.ins.getTotalState(id))
/**
 * Tells only that enough was recharged, so it stays true after claiming. Both sides are compared
 * in yuan.
 */
const isReady = ({ amount }: Total): boolean => SevenGoalModel.ins.getTotalMoney() >= amount

/** Lists the awards for recharging during the seven days. */
export class SevenGoalGiftView extends BasePanelComp {
  override initShow(): void {
    this.keepDrawn(this.drawRows)
  }

  private drawRows(): void {
    // Copied because sort works in place and would reorder the table's own rows.
    const rows = [...goalTable('WeeksTotal').values]
    this.updateXList(
      'listView',
      rows.sort((a, b) => Number(isClaimed(a)) - Number(isClaimed(b)) || a.id - b.id),
    )
  }
}

export class SevenGoalGiftItem extends XListItem<Total> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { dec, award, amount } = this.data
    // Claimed is tested first, since a claimed row also passes isReady. For an amount of 100, a
    // total of 60 is pending and 100 is ready.
    const state = isClaimed(this.data) ? Claim.claimed : isReady(this.data) ? Claim.ready : Claim.pending
    this.updateLabel('labDec', rechargeText(dec))
    this.updateLabel(
      'labLimit',
      state === Claim.pending ? `${recharged(SevenGoalModel.ins.getTotalMoney())}/${recharged(amount)}` : '',
    )
    this.updateXList('listAward', GameUtils.createProps(award))
    this.get('btnGet', ClaimButton, { state })
  }

  private onTap(): void {
    if (isReady(this.data)) {
      zq.proxy.activity.reqQiqimubiaoChargeAward(this.data.id)
    } else {
      const { BuyVipView, DayIndulgenceView } = WelfareEnum.ID
      const page = UIID.WelfarePage
      // if the tab isn't open yet, the page would show the calendar, which sells nothing
      const tab = GameUtils.checkOpenLimit(`${page}#${BuyVipView}`, false) ? BuyVipView : DayIndulgenceView
      zq.module.openModule(`${page}#${tab}`)
    }
  }
}

register('SevenGoalGiftView', SevenGoalGiftView)
register('SevenGoalGiftItem', SevenGoalGiftItem)
