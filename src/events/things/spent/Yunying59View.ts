/*
 * Lists the spending targets and lets the player claim awards or go where more can be spent. The
 * view sorts the model's rows and hands each cell its row with the model, from which the cell
 * reads state and progress when drawn. A tap reads the state again and picks the action from it.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { ClaimButton, claimOf, XButton, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import { type ConsumeRow, HUNDREDTHS, SpentState, type Yunying59model } from './Yunying59model'

const WIDEST = 400

interface Target {
  readonly row: ConsumeRow
  readonly model: Yunying59model
}

/** Shows awards for spent items, the claimable ones first. */
export class Yunying59View extends YunBasePanel<Yunying59model> {
  override initShow(): void {
    this.keepDrawn(this.drawTargets)
    this.showTimeLeft('labelTime')
  }

  private drawTargets(): void {
    const { actModel: model } = this
    // Higher states come first: ready 3, current 2, locked 1, claimed 0. Equal states keep their
    // configured order, since the sort is stable. The copy keeps the configured rows unsorted.
    const rows = [...model.rows].sort((a, b) => model.getState(b.id) - model.getState(a.id))
    this.updateXList(
      'listRecharge',
      rows.map((row): Target => ({ row, model })),
    )
  }
}

export class SpentItem extends XListItem<Target> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { row, model } = this.data
    const [state, progress] = [model.getState(row.id), model.progressOf(row)]
    // Both amounts are divided for display only; a progress of 2000 reads as 20. The bar below
    // takes the plain ratio.
    this.updateLabel('labelDesc', `${row.name}(${progress / HUNDREDTHS}/${row.total / HUNDREDTHS})`)
    this.get('bar', ProgressBar, { progress: progress / row.total })
    this.updateXList('listReward', GameUtils.createProps(model.rewardOf(row))).setScrollMaxSize(WIDEST, false)
    this.get('btnGet', ClaimButton, { state: claimOf(state === SpentState.ready, state === SpentState.claimed) })
    this.get('btnGet', XButton)?.setClickEnable(state !== SpentState.locked, true)
  }

  /**
   * A current target opens the place named by skip in the configuration. Otherwise a request goes
   * out with the event id alone, without naming the target, because one request claims all reached
   * ones.
   */
  private onTap(): void {
    const { row, model } = this.data
    if (model.getState(row.id) === SpentState.current) {
      zq.module.openModule(model.getCfg()?.get('Config')?.skip)
    } else {
      zq.proxy.yunProxy.reqAction({ id: model.type })
    }
  }
}

register('SpentItem', SpentItem)
