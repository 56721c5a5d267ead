import type { TargetRow } from '../tables'
import { TargetsPanel } from '../targets/TargetsPanel'

/** Awards for so many treasures, each claimed alone. */
export class Yunying39TargetWin extends TargetsPanel {
  protected override claimOf({ cid }: TargetRow): { readonly key?: number } {
    return { ...(cid !== undefined && { key: cid }) }
  }
}
