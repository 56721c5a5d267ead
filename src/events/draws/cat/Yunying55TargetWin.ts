import { TargetsPanel } from '../targets/TargetsPanel'

const CLAIM = 1

/** Awards for so many steps: one claim pays all that are due. */
export class Yunying55TargetWin extends TargetsPanel {
  protected override claimOf(): { readonly action: number } {
    return { action: CLAIM }
  }
}
