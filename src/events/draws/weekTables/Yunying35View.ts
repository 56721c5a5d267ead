/*
 * Fits the shared table view to a model with two weekly tables. It finds cells by `cid`, picks the
 * rules by phase, and compares the model's draw count with the limit from the config for the bar.
 */
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { ProgressBar } from '../../../engine'
import { TableDrawView } from '../tableRun/TableDrawView'
import { PrizeClass } from '../tables'
import type { CircleRow, WeekTablesConfig, Yunying35Model } from './Yunying35Model'

/** Shows the weekly tables, with a bar for the draws until the greatest prize is guaranteed. */
export class Yunying35View extends TableDrawView<Yunying35Model, WeekTablesConfig> {
  protected override cellName({ cid = 0 }: Partial<CircleRow>): string {
    return `item${cid}`
  }

  protected override get rankId(): number {
    return Number(this.config.skip_1 ?? 0)
  }

  protected override get rules(): string | undefined {
    return this.actModel.getCycle === 1 ? this.config.explain : this.config.explain_1
  }

  override initShow(): void {
    // In a week whose rows hold no prize of class `biggest` the bar has nothing to count towards.
    this.setShown(
      'boxBar',
      this.actModel.rows.some(({ radio }) => radio === PrizeClass.biggest),
    )
    super.initShow()
  }

  protected override drawState(): void {
    super.drawState()
    const count = this.actModel.getBigAwardCnt()
    const { baodi_1 = 1 } = this.config
    this.updateLabel('labelPro', ` ${count} / ${baodi_1}`)
    // With a limit of 80, a count of 20 gives 0.25. Counts above the limit leave the bar full.
    this.get('boxPro', ProgressBar, { progress: Math.min(1, count / baodi_1) })
  }

  protected override openTargets(): void {
    const { actId, actModel: model } = this
    zq.module.open(UIID.WeekSpringTargetWin, { actId, model, decKey: 'act.zhuanp' })
  }
}
