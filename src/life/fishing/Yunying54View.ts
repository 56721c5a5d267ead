import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { YunBasePanel } from '../../events/YunBasePanel'
import { AwardMark, markedAward } from '../../items/marked'
import { XButton, XList, XListItem } from '../../ui'
import type { RafterRow } from './tables'
import { Line, OrderState, Total, type Yunying54Model, Yunying54Val } from './Yunying54Model'

const NOTHING_DUE = 900203
const CLAIM = 1
const EVENT_ACTION = 17701
const [LABEL, TIME] = ['ebeae7', 'c2ff87'] as const
const WIDEST = { level: 282, all: 300 } as const
const MARKS: { readonly [state: number]: AwardMark | undefined } = {
  [OrderState.claimed]: AwardMark.claimed,
  [OrderState.ready]: AwardMark.ready,
}

interface Level {
  readonly row: RafterRow
  readonly next: RafterRow | undefined
  readonly model: Yunying54Model
  readonly claim: () => void
}

/** Levels of the fishing pass: each pays once to everybody, and once more to who has bought it. */
export class Yunying54View extends YunBasePanel<Yunying54Model> {
  /** the award is on its way */
  private isAsking = false

  override initEvents(): void {
    this.onModelEvent(this.actId, this.setView)
    this.addEvent('BagMaterialUpdate', () => this.setView())
    const answered = () => {
      this.isAsking = false
    }
    this.onResActionSuc(EVENT_ACTION, answered)
    this.onResActionFail(EVENT_ACTION, answered)
    this.setOnClickButton('btnBuy', () => this.actModel.openOrderBuy())
    this.setOnClickButton('btnGet', this.claim)
  }

  override initShow(): void {
    const model = this.actModel
    this.bindRed(model.getRedID(Yunying54Val.Red.order), undefined, 'btnGet')
    const best = [...model.getOrdeTotalAward(Total.all)].reverse()
    this.updateXList('listAwards', GameUtils.createProps(best)).setScrollMaxSize(WIDEST.all)
    this.setView()
    this.setListScorll()
  }

  private setView(): void {
    const model = this.actModel
    const { money = 0 } = models.ChargeModel.getChargeCfg(model.chargeId) ?? {}
    this.updateLabel('labelLv', this.localized('common.dangqianj', [model.lv]))
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan', [money]))
    this.get('btnBuy', !model.isOrderBuy)
    this.get('btnGet', model.isOrderBuy)
    const claim = () => this.claim()
    this.updateXList(
      'listView',
      model.rows.map((row, at): Level => ({ row, next: model.rows[at + 1], model, claim })),
    )
    this.onSecond()
  }

  private setListScorll(): void {
    const model = this.actModel
    const isReady = ({ id }: RafterRow) =>
      [Line.free, Line.paid].some((line) => model.getOrderState(id, line) === OrderState.ready)
    this.get('listView', XList)?.scrollTo(Math.max(0, model.rows.findIndex(isReady)))
  }

  private claim(): void {
    if (this.isAsking) {
      return
    }
    if (this.actModel.checkOrder()) {
      this.isAsking = true
      zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM })
    } else {
      zq.module.toast(NOTHING_DUE)
    }
  }

  override onSecond(): void {
    const left = models.YunModel.getActLeftTime(this.actId)
    if (left <= 0) {
      this.close()
      return
    }
    this.updateRichText('labelTime', [
      { text: this.localized('welfare.huodongshengyushijian'), textColor: LABEL },
      { text: DateUtils.getFormatBySecond3_2(left), textColor: TIME },
    ])
  }
}

export class Yunying54Item extends XListItem<Level> {
  override dataChanged(): void {
    const { row, next, model, claim } = this.data
    this.updateLabel('labelLv', row.id)
    this.get('imgUnlock', model.getOrderState(row.id, Line.free) === OrderState.locked)
    this.drawLine('listBaseReward', row.free_award, Line.free, claim)
    this.drawLine('listReward', row.pay_award, Line.paid, claim)
    this.get('expBar', next !== undefined)
    const progress = next ? Math.max(0, model.lv - row.exp) / (next.exp - row.exp) : 0
    this.get('expBar', ProgressBar, { progress: Math.min(1, progress) })
  }

  private drawLine(list: string, award: readonly ItemPair[], line: number, claim: () => void): void {
    const { row, model } = this.data
    const mark = MARKS[model.getOrderState(row.id, line)] ?? AwardMark.locked
    this.updateXList(list, markedAward(award, mark, claim)).setScrollMaxSize(WIDEST.level)
  }
}

register('Yunying54Item', Yunying54Item)
