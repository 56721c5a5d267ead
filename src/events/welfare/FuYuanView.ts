import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { openOther } from '../../items/otherViews'
import { BasePanelComp, ClaimButton, XListItem } from '../../ui'
import { CLAIM_ORDER, goRecharge, shineOn } from '../../welfare/claiming'
import type { FuyuanRow } from '../../welfare/tables'
import { WelfareEnum } from '../../welfare/WelfareVal'
import { FuYuanModel, FuYuanVal } from './FuYuanModel'
import { ENOUGH } from './rules'

const FINEST_SHOP = 9012

interface FuYuanDay {
  readonly row: FuyuanRow
  readonly isNext: boolean
}

/** Shows awards for days with a payment, which need not follow each other. */
export class FuYuanView extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnShop', () => openOther('ShopWin', { tabIdx: FINEST_SHOP }))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(`${UIID.WelfarePage}#${WelfareEnum.ID.FuYuanView}`))
  }

  override initShow(): void {
    this.keepDrawn(this.drawDays)
  }

  private drawDays(): void {
    const model = FuYuanModel.ins
    const rows = CLAIM_ORDER.flatMap((state) => model.rows.filter(({ id }) => model.getState(id) === state))
    const isDone = (model.get(FuYuanVal.Keys.today_money) ?? 0) >= ENOUGH
    const next = isDone ? undefined : rows.find(({ id }) => model.getState(id) === Claim.pending)
    this.updateXList(
      'listView',
      rows.map((row): FuYuanDay => ({ row, isNext: row === next })),
    )
    const { count, totle } = model.getDayCount()
    this.updateLabel('labSignDay', this.localized('welfare.chargedDaysOf', [count, totle]))
  }
}

export class FuYuanItem extends XListItem<FuYuanDay> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  private get state(): number {
    return FuYuanModel.ins.getState(this.data.row.id)
  }

  override dataChanged(): void {
    const { row, isNext } = this.data
    this.updateLabel('labDec', this.localized('charge.leiji', [row.id]))
    this.updateXList('listAward', GameUtils.createProps(row.reward))
    this.get('btnGet', ClaimButton, { state: this.state })
    const hasRecharged = models.ChargeModel.checkFirstRecharge()
    this.setShown('imgMark', isNext && hasRecharged)
    shineOn(this.get('btnGet'), isNext && !hasRecharged)
  }

  private onTap(): void {
    if (this.state === Claim.ready) {
      zq.proxy.activity.reqFuyuan()
    } else if (this.state === Claim.pending) {
      goRecharge()
    }
  }
}

register('FuYuanView', FuYuanView)
register('FuYuanItem', FuYuanItem)
