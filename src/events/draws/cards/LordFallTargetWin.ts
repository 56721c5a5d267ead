import { zq } from '../../../app/zq'
import { YunBasePanel } from '../../YunBasePanel'
import type { TargetRow, TargetState } from '../tables'
import { type TargetSource, TargetsBoard } from '../targets/TargetsBoard'

const CLAIM = 2
const DRAWS = 1

/** Events whose targets are claimed all at once. */
interface TargetsModel {
  getCfgByTag(name: string): { readonly values: readonly TargetRow[] } | null | undefined
  getTargetState(row: TargetRow): TargetState
}

interface TargetsArgs {
  readonly actId: number
  /** language key below a featured prize; takes the number of draws */
  readonly decKey: string
}

/** Awards for so many draws, in the window of an event's further views. */
export class LordFallTargetWin extends YunBasePanel {
  private readonly board = new TargetsBoard(this, () => this.source)

  private get source(): TargetSource {
    const model = this.actModel as unknown as TargetsModel
    const { decKey } = this._vdata as TargetsArgs
    return {
      rows: model.getCfgByTag('Achieve')?.values ?? [],
      progress: this.actModel.get(DRAWS) ?? 0,
      decKey,
      stateOf: (row) => model.getTargetState(row),
      claim: () => zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM }),
      leave: () => this.closeWin(),
    }
  }

  override initEvents(): void {
    this.onModelEvent(this.actId, () => this.board.update())
  }

  override initShow(): void {
    this.board.update()
  }

  /** The frame of a window has no banner. */
  override updateBg(): void {}
}
