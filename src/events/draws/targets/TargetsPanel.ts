import type { Claim } from '../../../app/claims'
import { zq } from '../../../app/zq'
import { YunBasePanel } from '../../YunBasePanel'
import { CLAIM, DRAWS } from '../rules'
import type { TargetRow } from '../tables'
import { type TargetSource, TargetsBoard } from './TargetsBoard'

interface TargetsModel {
  readonly targets: readonly TargetRow[]
  getTargetState(row: TargetRow): Claim
}

interface TargetsArgs {
  readonly actId: number
  /** text key below a large prize; the parameter is the number of draws */
  readonly decKey: string
}

/** Shows awards for numbers of draws, as a further view of an event. */
export class TargetsPanel extends YunBasePanel {
  private readonly board = new TargetsBoard(this, () => this.source)

  /** Hook: parameters of the request that claims a target. Without any all due awards are claimed. */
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

  /** Does nothing, since the window has no banner. */
  override updateBg(): void {}
}
