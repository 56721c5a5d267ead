import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { BaseItem, BasePanelComp, ClaimButton, XListItem } from '../../ui'
import { CLAIM_ORDER, goRecharge, shineOn } from '../../welfare/claiming'
import type { ContinuousRow } from '../../welfare/tables'
import { WelfareVal } from '../../welfare/WelfareVal'

const { accRechargeState, accRechargeType, accRechargeTime } = WelfareVal.Keys
const Layout = { week: 1, loop: 2 } as const

interface RechargeDay {
  readonly row: ContinuousRow
  readonly state: Claim
  /** the next day, whose button shines */
  readonly isNext: boolean
}

/** Gives the state of a day. Higher values also mean that it is claimed. */
const stateOf = ({ cid }: ContinuousRow): Claim => Math.min(models.WelfareModel.get(cid) ?? 0, Claim.claimed)

function act(row: ContinuousRow): void {
  const state = stateOf(row)
  if (state === Claim.ready) {
    zq.proxy.activity.reqGetCharge(row.cid)
  } else if (state === Claim.pending) {
    goRecharge()
  }
}

/** Shows awards for the number of days with a payment. */
export class AccRechargeView extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnRecharge', goRecharge)
  }

  override initShow(): void {
    this.keepDrawn(this.drawDays)
    this.keepDrawn(this.drawCall)
    const left = () => (models.WelfareModel.get(accRechargeTime) ?? 0) - zq.timer.getServerTime()
    this.tellTimeLeft('labTime', left, { words: 'welfare.huodongshengyushijian', box: 'boxTime' })
  }

  private drawDays(): void {
    const model = models.WelfareModel
    const layout = model.get(accRechargeType) ?? 0
    const rows = model.rechargeDays()
    this.setShown('boxWeek', layout === Layout.week)
    this.setShown('boxLoop', layout === Layout.loop)
    if (layout === Layout.week) {
      this.drawWeek(rows)
    } else if (layout === Layout.loop) {
      this.updateLabel('labDesc', zq.cfg.get('Welfare').get('Config').illustrate_c ?? '')
      this.updateXList('listLoop', rows)
    }
  }

  private drawWeek(rows: readonly ContinuousRow[]): void {
    const prize = rows.filter((row) => row.prize).at(-1)?.prize
    this.setShown('boxPrize', prize !== undefined)
    this.get('itemPrize', BaseItem, { data: GameUtils.createProps(prize ? [prize] : [])[0] })
    const sorted = CLAIM_ORDER.flatMap((state) => rows.filter((row) => stateOf(row) === state))
    const next = models.WelfareModel.get(accRechargeState)
      ? undefined
      : sorted.find((row) => stateOf(row) === Claim.pending)
    this.updateXList(
      'listView',
      sorted.map((row): RechargeDay => ({ row, state: stateOf(row), isNext: row === next })),
    )
  }

  /** Lets the button shine for a player who hasn't paid yet. */
  private drawCall(): void {
    const model = models.WelfareModel
    const isDone = models.ChargeModel.checkFirstRecharge() && Boolean(model.getIsBuyOne())
    shineOn(this.get('btnRecharge'), !isDone)
  }
}

export class AccRechargeItem extends XListItem<RechargeDay> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', () => act(this.data.row))
  }

  override dataChanged(): void {
    const { row, state, isNext } = this.data
    this.updateLabel('labDec', this.localized('welfare.chargedDays', [row.cid]))
    this.updateXList('listAward', GameUtils.createProps(row.reward))
    this.get('btnGet', ClaimButton, { state })
    shineOn(this.get('btnGet'), isNext)
  }
}

/** Shows a day. A tap anywhere on the cell counts. */
export class AccRechargeSlot extends XListItem<ContinuousRow> {
  override initEvents(): void {
    this.setOnClickButton('btnNode', () => act(this.data))
  }

  override dataChanged(): void {
    const { data: row } = this
    const state = stateOf(row)
    const mark = [AwardMark.plain, AwardMark.ready, AwardMark.claimed][state] ?? AwardMark.plain
    const [thing] = markedAward(row.reward.slice(0, 1), mark, () => act(row))
    this.get('BaseItem', BaseItem, { data: thing })
    this.updateLabel('labDay', this.localized('welfare.daydd', [row.cid]))
    this.setShown('imgPrize', row.prize !== undefined)
  }
}

register('AccRechargeView', AccRechargeView)
register('AccRechargeItem', AccRechargeItem)
register('AccRechargeSlot', AccRechargeSlot)
