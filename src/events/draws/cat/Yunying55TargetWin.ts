import { TargetsPanel } from '../targets/TargetsPanel'
import { CLAIM } from './Yunying55Model'

/** Shows awards for numbers of steps. One request claims all of them. */
export class Yunying55TargetWin extends TargetsPanel {
  protected override claimOf(): { readonly action: number } {
    return { action: CLAIM }
  }
}
