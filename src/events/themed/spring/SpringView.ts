/*
 * Adapts the shared table view to this event by supplying the ranking, the node of each prize, the
 * rules text and the window of targets; the rest is left to TableDrawView.
 */
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { TableDrawView } from '../../draws/tableRun/TableDrawView'
import type { Table } from '../../draws/tableRun/TableModel'
import type { PrizeRow } from '../../draws/tables'
import { ChongbanType } from '../../ranks/RankEventModel'
import type { SpringConfig, SpringModel } from './SpringModel'

/** Shows the feast at the beginning of the year. */
export class SpringView extends TableDrawView<SpringModel, SpringConfig> {
  protected override readonly rankId = ChongbanType.YuanXiao

  protected override cellName({ cid }: PrizeRow, table: Table): string {
    // Table 1 and cid 3 give nodeItem1.item3, a path that must exist in the prefab.
    return `nodeItem${table}.item${cid}`
  }

  protected override get rules(): string | undefined {
    return this.actModel.explain
  }

  protected override openTargets(): void {
    const { actId, actModel: model } = this
    zq.module.open(UIID.SpringTargetWin, { actId, model, decKey: 'act.zhuanp' })
  }
}
