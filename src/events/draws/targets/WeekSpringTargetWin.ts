import type { TargetRow } from '../tables'
import { SpringTargetWin, type TargetsModel } from './SpringTargetWin'

/** Shows the targets of a weekly event. Each round has its own. */
export class WeekSpringTargetWin extends SpringTargetWin {
  protected override keyOf({ cid = 0 }: TargetRow): number {
    return cid
  }

  protected override get rows(): readonly TargetRow[] {
    const model = this._vdata.model as TargetsModel & { readonly getCycle: number }
    return model.getCfg()?.get(model.Achieve)?.get(model.getCycle)?.values ?? []
  }
}
