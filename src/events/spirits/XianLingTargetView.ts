/*
 * Shows the targets of the call for spirits with the general cell for goals. `entryOf` turns each
 * table row into the entry that `GoalItem` expects, with progress and state taken from the model.
 * The cell then claims an award by the id of its target, or leads back to the tab with the egg.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp } from '../../ui'
import { GoalItem } from '../../welfare/goals/GoalItem'
import type { GoalEntry } from '../../welfare/goals/GoalModel'
import type { SpiritTargetRow } from './tables'
import { XianLingModel } from './XianLingModel'

function entryOf(row: SpiritTargetRow): GoalEntry {
  const { id, target, award } = row
  const dec = row.dec.replace('{0}', String(target))
  const { ins } = XianLingModel
  return { cfg: { id, day: 0, dec, target, award }, progress: ins.count, state: ins.getTargetState(row) }
}

/** Shows awards for numbers of spirits. */
export class XianLingTargetView extends BasePanelComp<undefined> {
  override initShow(): void {
    this.keepDrawn(this.drawTargets)
  }

  private drawTargets(): void {
    // `map` creates a new array, so the sort by state below leaves the table as it is.
    const rows = zq.cfg.get('HatchXian').get('TargetAct').values.map(entryOf)
    this.updateXList(
      'listView',
      rows.sort((a, b) => a.state - b.state),
    )
  }
}

export class XianLingTargetItem extends GoalItem {
  protected claim(id: number): void {
    zq.proxy.activity.reqXianLingTarget(id)
  }

  /** Selects the first tab, where the player calls spirits. */
  protected override go(): void {
    this.dispatchEvent('XianlingSelectIndex', { idx: 0 })
  }
}

register('XianLingTargetView', XianLingTargetView)
register('XianLingTargetItem', XianLingTargetItem)
