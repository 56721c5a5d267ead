/*
 * Lists the targets of a points event and lets the player claim their awards. PointsView orders
 * the model's rows by claim state and hands each one to a list cell together with the model.
 * PointsItem draws from that pair and, on a tap, either requests the award or opens another view.
 * Neither class keeps state of its own: points and states are read from the model at each draw and
 * again at the tap.
 */
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { ClaimButton, XListItem } from '../../ui'
import { CLAIM_ORDER } from '../../welfare/claiming'
import { YunBasePanel } from '../YunBasePanel'
import type { PointsModel, PointsRow } from './PointsModel'

const SHOWS_PRIZES = 1
const WIDEST = 400

interface Target {
  readonly cfg: PointsRow
  readonly model: PointsModel
}

/** Shows awards for points, the claimable ones first. */
export class PointsView extends YunBasePanel<PointsModel> {
  override initShow(): void {
    this.keepDrawn(this.drawTargets)
    this.showTimeLeft('labTime')
  }

  private drawTargets(): void {
    const { actModel: model } = this
    // Collects the rows state by state, so rows of the same state keep their order from the model.
    // A state that CLAIM_ORDER lacks would leave its rows out of the list.
    const targets = CLAIM_ORDER.flatMap((state) => model.rows.filter((row) => model.getState(row) === state))
    this.updateXList(
      'listView',
      targets.map((cfg): Target => ({ cfg, model })),
    )
    const prizes = model.config.show_way === SHOWS_PRIZES ? model.config[model.show] : undefined
    this.setShown('boxPrizes', !!prizes)
    // the items are shown without a number
    this.updateXList('listPrizes', GameUtils.createProps(prizes?.map(([code]) => [code, 1] as const)))
    this.updateLabel('labPoints', model.points)
  }
}

/** Shows the targets of a weekly event. */
export class Yunying34View extends PointsView {}

export class PointsItem extends XListItem<Target> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { cfg, model } = this.data
    this.updateLabel('labDesc', `${cfg.dec}（${model.points}/${cfg.schedule}）`)
    // Points can run past a target, so the share is capped: 70 points for a target of 20 would
    // give 3.5.
    this.get('pbBar', ProgressBar, { progress: Math.min(1, model.points / cfg.schedule) })
    const award = GameUtils.createProps(cfg[model.reward] ?? [])
    this.updateXList('listAward', award).setScrollMaxSize(WIDEST)
    this.get('btnGet', ClaimButton, { state: model.getState(cfg) })
  }

  private onTap(): void {
    const { cfg, model } = this.data
    const { skip } = model.config
    // For a state other than ready no claim is sent; the tap opens the view that the config names.
    if (model.getState(cfg) !== Claim.ready) {
      zq.module.open(Number(skip))
    } else {
      zq.proxy.yunProxy.reqAction({ id: model.type, key: model.keyOf(cfg) })
    }
  }
}

/** Shows a target of a weekly event. */
export class WeekPrayTargetItem extends PointsItem {}

register('WeekPrayTargetItem', WeekPrayTargetItem)
