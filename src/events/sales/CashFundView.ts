/*
 * Shows the fund of an event as a progress bar and a list of daily awards. The view sorts the rows
 * by state and hands each one the model and two callbacks, so a row can point at the payment
 * button or close the window without knowing the view. A tapped row checks payment first, then the
 * day, and only then sends a claim.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { ZhekouQuan } from '../../app/items/GlobalConst'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { recharged, rechargeText } from '../../net/host/prices'
import { ClaimButton, claimOf, XListItem } from '../../ui'
import { shine } from '../../ui/display/shine'
import { YunBasePanel } from '../YunBasePanel'
import { type CashFundModel, CashFundState, type FundRow } from './CashFundModel'

const CLAIM = 1
const HERE = 51000202
/**
 * A state that is missing here would drop its rows from the list, since drawStages gathers rows
 * state by state.
 */
const ORDER: readonly CashFundState[] = [CashFundState.ready, CashFundState.locked, CashFundState.claimed]

interface Stage {
  readonly row: FundRow
  readonly model: CashFundModel
  /** shows where the player can pay */
  readonly point: () => void
  readonly leave: () => void
}

/** Shows a fund, which needs payments and has an award for each day. */
export class CashFundView extends YunBasePanel<CashFundModel> {
  override initEvents(): void {
    // Without a skip in the config the button does nothing and the window stays open.
    this.setOnClickButton('btnGo', () => {
      const { skip } = this.config
      if (skip) {
        zq.module.openModule(skip)
        this.closeWin()
      }
    })
  }

  override initShow(): void {
    const { total, totalCash } = this.actModel
    this.updateLabel('labelTotal', rechargeText(this.localized('yunying.leichongman', [total])))
    this.updateLabel('labelSum', totalCash)
    this.updateImg('imgIcon', CfgUtils.getIconByCode(ZhekouQuan))
    this.keepDrawn(this.drawStages)
    this.showTimeLeft('labTime')
  }

  private drawStages(): void {
    const { actModel: model } = this
    const { money, total } = model
    const point = () => {
      shine(this.get('here'), HERE)
      zq.module.toast('yunying.weijihuojijin', true)
    }
    const leave = () => this.closeWin()
    // Rows keep their configured order within a state. With rows 1 to 4, day 3 reached and stage 1
    // claimed, the result is 2, 3, 4, 1.
    const rows = ORDER.flatMap((state) => model.rows.filter(({ id }) => model.getState(id) === state))
    // A total of 0 is replaced by 1 to avoid a division by zero, and overpayment is capped at a
    // full bar.
    this.get('bar', ProgressBar, { progress: Math.min(1, money / (total || 1)) })
    this.updateLabel('labelBar', `${recharged(money)}/${recharged(total)}`)
    this.updateXList(
      'listStage',
      rows.map((row): Stage => ({ row, model, point, leave })),
    )
  }
}

export class CashFundItem extends XListItem<Stage> {
  override initEvents(): void {
    this.setOnClickButton('btnGain', this.onTap)
  }

  override dataChanged(): void {
    const { row, model } = this.data
    const state = model.getState(row.id)
    // Ready depends on the day alone, so the dot on the button separately tests whether enough was
    // paid.
    const isDue = state === CashFundState.ready
    this.updateLabel('labelDesc', row.name)
    this.updateXList('listAward', GameUtils.createProps(row.award))
    this.get('btnGain', ClaimButton, {
      leads: row.link ? 'task.goto' : 'task.club_2',
      dot: model.checkGainByTotal(),
      state: claimOf(isDue, state === CashFundState.claimed),
    })
  }

  private onTap(): void {
    const { row, model, point, leave } = this.data
    if (!model.checkGainByTotal()) {
      point()
    } else if (model.getState(row.id) === CashFundState.ready) {
      // The request names no day. Claimed days are kept as a single highest stage, so one claim
      // can settle several rows.
      zq.proxy.yunProxy.reqAction({ id: model.type, action: CLAIM })
    } else if (row.link) {
      zq.module.openModule(row.link)
      leave()
    }
  }
}

register('CashFundItem', CashFundItem)
