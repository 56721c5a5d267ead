import type { Claim } from '../../../app/claims'
import { YunActId } from '../../../app/events/YunyingConst'
import { zq } from '../../../app/zq'
import { BaseWinComp } from '../../../ui'
import type { YunActModel } from '../../YunActModel'
import { CLAIM, DRAWS } from '../rules'
import type { TargetRow } from '../tables'
import { type TargetSource, TargetsBoard } from './TargetsBoard'

/** key for the number of draws where it isn't the usual one */
const YUANXIAO_DRAWS = 5

/** The model of an event with targets for its draws. */
export interface TargetsModel extends YunActModel {
  /** name of the table of targets */
  readonly Achieve: string
  getTargetState(row: TargetRow): Claim
}

export interface TargetsData {
  readonly actId: number
  readonly model: TargetsModel
  /** text key below a large prize; the parameter is the number of draws */
  readonly decKey: string
}

/** Shows awards for numbers of draws in an event. */
export class SpringTargetWin extends BaseWinComp<TargetsData> {
  private readonly board = new TargetsBoard(this, () => this.source)

  /** Hook: gives the key of a target for the server. */
  protected keyOf({ id }: TargetRow): number {
    return id
  }

  /** Hook: gives all targets. */
  protected get rows(): readonly TargetRow[] {
    const { model } = this._vdata
    return model.getCfg()?.get(model.Achieve)?.values ?? []
  }

  private get source(): TargetSource {
    const { model, actId, decKey } = this._vdata
    return {
      rows: this.rows,
      progress: model.get(actId === YunActId.Yuanxiao ? YUANXIAO_DRAWS : DRAWS) ?? 0,
      decKey,
      stateOf: (row) => model.getTargetState(row),
      claim: (row) => zq.proxy.yunProxy.reqAction({ id: actId, action: CLAIM, key: this.keyOf(row) }),
      leave: () => this.close(),
    }
  }

  override initView(): void {
    this.keepDrawn(this.board.draw)
  }
}
