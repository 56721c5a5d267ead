/*
 * Draws a fund's buy button and its list of days. The panel passes each row on together with the
 * model, and the item asks the model for the state of its day, which decides the button's words
 * and colour and the marks beside it. Purchases go through `ChargeModel` and claims through
 * `yunProxy`; neither handler changes the display itself, which is left to the draw kept by
 * `keepDrawn`.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BtnColorType, XButton, XListItem } from '../../../ui'
import type { FundRow } from '../../sales/CashFundModel'
import { YunBasePanel } from '../../YunBasePanel'
import { FundDayState, type Yunying62Model } from './Yunying62Model'

/**
 * States without an entry, `claimed` and `locked`, give an empty label: the first hides the button
 * and the second shows the lock.
 */
const WORDS: { readonly [state: number]: string | undefined } = {
  [FundDayState.ready]: 'task.club_1',
  [FundDayState.pending]: 'task.club_2',
}

interface Day {
  readonly row: FundRow
  readonly model: Yunying62Model
}

/** Shows a fund, which is bought once and has an award for each day. */
export class Yunying62View extends YunBasePanel<Yunying62Model> {
  override initEvents(): void {
    // The charge is looked up at each tap, because the handler is set up apart from the drawing
    // and the config.
    this.setOnClickButton('btnRecharge', () => models.ChargeModel.getGiftByChargeId(this.actModel.chargeId, 0))
  }

  override initShow(): void {
    this.updateLabel('Label', this.localized('welfare.goumaijijin'))
    this.keepDrawn(this.drawFund)
  }

  private drawFund(): void {
    const { actModel: model } = this
    const { money = 0 } = models.ChargeModel.getChargeCfg(model.chargeId) ?? {}
    // The button goes away as soon as the model counts the fund as bought; its price is still
    // written, which does no harm while hidden.
    this.setShown('btnRecharge', !model.checkLock())
    this.get('btnRecharge', XButton)?.setBtnLabel(this.localized('welfare.yuan2', [money]))
    this.updateXList(
      'listView',
      model.rows.map((row): Day => ({ row, model })),
    )
  }
}

export class Yunying62Item extends XListItem<Day> {
  override initEvents(): void {
    // The request carries only the event's type and no day.
    this.setOnClickButton('btnGain', () => zq.proxy.yunProxy.reqAction({ id: this.data.model.type }))
  }

  override dataChanged(): void {
    const { row, model } = this.data
    // `row.id` serves as the day number here. With `schedule` 3, row 3 is claimed and its label
    // ends in（3/3）, while row 5 ends in（3/5）.
    const state = model.getState(row.id)
    const isLocked = state === FundDayState.locked
    const words = WORDS[state]
    this.updateLabel('Label', `${row.name}（${model.schedule}/${row.id}）`)
    this.updateXList('listAward', GameUtils.createProps(row.award))
    this.setShown('icon_received5', state === FundDayState.claimed)
    this.setShown('btnGain', state !== FundDayState.claimed)
    this.setShown('lockNode', isLocked)
    const isDue = state === FundDayState.ready
    this.get('btnGain', XButton)
      ?.setBtnLabel(words ? this.localized(words) : '')
      .setDefaultBgByType(isDue ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
      .setClickEnable(!isLocked, true)
  }
}

register('Yunying62Item', Yunying62Item)
