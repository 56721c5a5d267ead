import { zq } from '../../../app/zq'
import { YunBasePanel } from '../../YunBasePanel'
import type { TargetRow, TargetState } from '../tables'
import { type TargetSource, TargetsBoard } from './TargetsBoard'

const CLAIM = 2
const DRAWS = 1

interface TargetsModel {
  readonly targets: readonly TargetRow[]
  getTargetState(row: TargetRow): TargetState
}

interface TargetsArgs {
  readonly actId: number
  /** language key below a featured prize; takes the number of draws */
  readonly decKey: string
}

/** Awards for so many draws, in the window of an event's further views. */
export class TargetsPanel extends YunBasePanel {
  private readonly board = new TargetsBoard(this, () => this.source)

  /** Hook: what is claimed; all that is due when nothing is named. */
  protected claimOf(_row: TargetRow): { readonly action?: number; readonly key?: number } {
    return {}
  }

  private get source(): TargetSource {
    const model = this.actModel as unknown as TargetsModel
    const { decKey } = this._vdata as TargetsArgs
    return {
      rows: model.targets,
      progress: this.actModel.get(DRAWS) ?? 0,
      decKey,
      stateOf: (row) => model.getTargetState(row),
      claim: (row) => zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM, ...this.claimOf(row) }),
      leave: () => this.closeWin(),
    }
  }

  override initShow(): void {
    this.keepDrawn(this.board.draw)
  }

  /** The frame of a window has no banner. */
  override updateBg(): void {}
}
