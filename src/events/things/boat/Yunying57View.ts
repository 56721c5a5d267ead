/*
 * Shows the boat's way as a list of awards and a list of the bars between them, which follows the
 * first one's scrolling, with a preview of a great award above. Amounts and claim states come from
 * the model, and `initShow` hands the draw methods to `keepDrawn`. The spend button opens the
 * window that asks for a number and sends the request; the result comes back here as a `YunAction`
 * event. Claims are sent by the award cells themselves.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { RecordedClaim } from '../../../app/claims'
import { ExcuteOnceModel } from '../../../app/ExcuteOnceModel'
import { YunUtils } from '../../../app/events/YunUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { type GameEvents, models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { ProgressBar, register, tween } from '../../../engine'
import { AwardMark, markedAward, markOf } from '../../../items/marked'
import { BaseItem, XList, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import { BoatAction } from './actions'
import { type ReachRow, type Yunying57Model, Yunying57Val } from './Yunying57Model'

/**
 * Number of the extra window that `btnGift` opens.
 */
const TASKS = 1
/** milliseconds between a scroll and the update of the preview */
const PREVIEW_DELAY = 100
/** height and seconds of the boat's movement on the water */
const [SWELL, BREATH] = [10, 1.6] as const

/** Shows a boat, which moves by the items that the player spends, with awards on its way. */
export class Yunying57View extends YunBasePanel<Yunying57Model> {
  private get prop(): number {
    return this.actModel.config.prop
  }

  override updateBg(): void {
    this.updateImg('bg', 'yunying57_1#img_river')
    this.updateImg('imgTitle', `picture@yunying/title/${this.actId}`)
  }

  override initEvents(): void {
    this.addEvent('YunAction', (_, result) => this.onSpent(result))
    this.setOnClickButton('btnHit', this.onHit)
    this.setOnClickButton('btnAdd', this.openWays)
    this.setOnClickButton('btnGift', () => models.YunModel.openOperateExtra(this.actId, TASKS))
    this.get('listTarget', XList)?.setScollHandler(() => this.onScroll())
  }

  override initShow(): void {
    // Two of the three badges are bound to buttons here. Awards that are ready get theirs in
    // `BoatTargetItem`, each on its own cell.
    const { Red } = Yunying57Val
    this.bindRed(this.setRedId(Red.hit), undefined, 'btnHit')
    this.bindRed(this.setRedId(Red.taskGain), undefined, 'btnGift')
    this.keepDrawn(this.drawWay)
    this.keepDrawn(this.drawHeld)
    this.keepDrawn(this.drawBigAward)
    this.showTimeLeft('labTime', { words: 'act.leftTime' })
    // Comes after `drawWay` is set up, since the list needs its targets before it can scroll to
    // one.
    this.get('listTarget', XList)?.scrollTo(this.firstTarget)
    const boat = this.get('imgBoat')
    if (boat) {
      // The height at rest is read once, before the movement starts, so each swing ends where it
      // began: 10 away in 1.6 seconds, then back.
      const { y } = boat
      tween(boat)
        .to(BREATH, { y: y + SWELL })
        .to(BREATH, { y })
        .repeatForever()
        .start()
    }
  }

  private drawWay(): void {
    const { actModel: model } = this
    // Both lists share these entries, so a bar and its award have the same index. The first way
    // begins at 0, the others at the amount of the award before.
    const targets = model.reach.map((row, at): Target => ({ row, model, before: model.reach[at - 1]?.schedule ?? 0 }))
    this.updateXList('listTarget', targets)
    this.updateXList('listProgress', targets)
    this.updateLabel('labelSchedule', model.spent)
  }

  private drawHeld(): void {
    const { prop } = this
    this.updateImg('imgCost', CfgUtils.getIconByCode(prop))
    this.updateLabel('labelCost', MathUtls.toOneSimple(models.BagModel.getPropsCount(prop)))
  }

  // ---------------------------------------------------------------- targets

  /** Gives the place of the first claimable award. Without one the next award is given, or the last one. */
  private get firstTarget(): number {
    const { reach } = this.actModel
    // The order sets the priority: a ready award wins over a pending one, even if the pending one
    // has a lower index. With the states claimed, claimed, pending, pending, no ready row is found
    // (-1), so the result is 2.
    const found = [RecordedClaim.ready, RecordedClaim.pending]
      .map((state) => reach.findIndex(({ id }) => this.actModel.getTaskState(id) === state))
      .find((at) => at >= 0)
    // If all awards are claimed, the last one is chosen.
    return found ?? reach.length - 1
  }

  private onScroll(): void {
    const list = this.get('listTarget', XList)
    // The bars follow at once, so that they stay under their awards. The preview can wait, since a
    // scroll reports many positions in a row.
    if (list) {
      this.get('listProgress', XList)?.setContentPosition(list.getScrollNowVal())
    }
    ExcuteOnceModel.ins.doOnceInTime('drawBigAward', PREVIEW_DELAY, () => this.keepDrawn(this.drawBigAward))
  }

  /** Shows the furthest great award in sight, or the next one on the way. */
  private drawBigAward(): void {
    const { actModel: model } = this
    const isAhead = (row: ReachRow) => !!model.showOf(row) && model.getTaskState(row.id) !== RecordedClaim.claimed
    // Three choices in turn: the last unclaimed great award in sight, the first unclaimed one on
    // the whole way, the last row. Say rows 3, 6 and 9 have one and row 3 is claimed. With rows 5
    // to 8 in sight, row 6 is shown; with rows 1 to 4 in sight, it is row 6 again, now by the
    // second choice.
    const row = this.inSight.filter(isAhead).at(-1) ?? model.reach.find(isAhead) ?? model.reach.at(-1)
    const [thing] = (row && model.showOf(row)) ?? []
    // A row without a great award leaves the preview as it was.
    if (thing) {
      this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp(thing) })
    }
  }

  /** Rows whose cells are in sight, in their order. */
  private get inSight(): readonly ReachRow[] {
    const list = this.get('listTarget', XList)
    if (!list) {
      return []
    }
    const [from, width] = [list.getScrollNowVal().x, list.node.width]
    // The `id` of a displayed cell is its index in the list, not the `id` of a row, so it is
    // compared with `at` below.
    const seen = list.displayData.filter(({ item }) => item.x >= from && item.x <= from + width).map(({ id }) => id)
    return this.actModel.reach.filter((_, at) => seen.includes(at))
  }

  // ---------------------------------------------------------------- spending

  private onHit(): void {
    // This has to be checked first: once the boat has arrived, `spendable` is 0 too, and the
    // player would be sent to get items that are of no more use.
    if (this.actModel.hasArrived) {
      zq.module.toast(Tip.boatHasArrived)
    } else if (this.actModel.spendable > 0) {
      zq.module.open(UIID.Yunying57SelectedCostWin, { actId: this.actId })
    } else {
      this.openWays()
    }
  }

  private openWays(): void {
    zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([this.prop, 0]))
  }

  private onSpent({ id, action, params }: GameEvents['YunAction']): void {
    // Other events and the claims of this one are left out, so the message appears just after a
    // spend on this boat.
    if (id === this.actId && action === BoatAction.spend) {
      zq.module.toast(Tip.boatMoves, false, params)
    }
  }
}

interface Target {
  readonly row: ReachRow
  readonly model: Yunying57Model
  /** amount at which the way to the award begins */
  readonly before: number
}

/** Shows an award on the way of the boat. */
export class BoatTargetItem extends XListItem<Target> {
  override dataChanged(): void {
    const { row, model } = this.data
    const state = model.getTaskState(row.id)
    // The request names no row. The model keeps a single highest claimed id, and rows up to it
    // count as claimed.
    const claim = () => zq.proxy.yunProxy.reqAction({ id: model.type, action: BoatAction.claim })
    const isAhead = state === RecordedClaim.pending
    const mark = isAhead ? AwardMark.plain : markOf(state === RecordedClaim.ready, state === RecordedClaim.claimed)
    // The cell has room for one thing, so just the first one of the award is shown.
    const [thing] = markedAward(model.rewardOf(row).slice(0, 1), mark, claim)
    this.get('BaseItem', BaseItem, { data: thing })
    this.showRed(state === RecordedClaim.ready)
    const skin = YunUtils.getActCfg(model.type)?.skin ?? 1
    // Dot 2 marks an award that isn't reached yet, dot 1 a ready or claimed one.
    this.updateImg('imgDot', `yunying57_${skin}#img_dian0${isAhead ? 2 : 1}`)
    this.updateLabel('labelSchedule', row.schedule)
  }
}

/** Shows the way from one award to the next. */
export class BoatProgressItem extends XListItem<Target> {
  override dataChanged(): void {
    const { row, model, before } = this.data
    // Share of the way between two awards. With awards at 10 and 30 and 15 spent, the second bar
    // gets (15 - 10) / (30 - 10) = 0.25. Ways that are already behind the boat give more than 1,
    // and those further ahead less than 0.
    this.get('bar', ProgressBar, { progress: (model.spent - before) / (row.schedule - before) })
  }
}

register('BoatTargetItem', BoatTargetItem)
register('BoatProgressItem', BoatProgressItem)
