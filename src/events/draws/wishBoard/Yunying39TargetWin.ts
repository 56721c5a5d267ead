import type { TargetRow } from '../tables'
import { TargetsPanel } from '../targets/TargetsPanel'

/** Shows awards for numbers of treasures. Each is claimed separately. */
export class Yunying39TargetWin extends TargetsPanel {
  protected override claimOf({ cid }: TargetRow): { readonly key?: number } {
    return { ...(cid !== undefined && { key: cid }) }
  }
}
