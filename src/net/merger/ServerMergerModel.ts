import { BaseModel } from '../../app/BaseModel'
import { zq } from '../../app/zq'
import { ServerModel } from '../server/ServerModel'

export const ServerMergerVal = { Red: { gain: 70202501 }, _default: {} }

/** The coming merge of the server: its time, its gifts, and the claimed awards. */
export class ServerMergerModel extends BaseModel {
  declare static readonly ins: ServerMergerModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ServerMergerVal._default, notify)
  }

  /** the gifts of the coming merge, in the table's order */
  get rows() {
    // most editions have no merges to foretell
    const merges = zq.cfg.get('Systemopen')?.get('MergeForetell')
    const merge = ServerModel.ins.flyCnt + 1
    return merges?.has(merge) ? (merges.get(merge)?.values ?? []) : []
  }

  /** seconds to the merge */
  get remainTime(): number {
    const { nextCombineTime } = ServerModel.ins
    return nextCombineTime ? nextCombineTime - zq.timer.getServerTime() : 0
  }

  /** from the start of the day on which the merge was announced until it happens */
  get showMerger(): boolean {
    const { announceTime, nextCombineTime } = ServerModel.ins
    const now = zq.timer.getServerTime()
    return announceTime > 0 && now > announceTime - zq.timer.getTodayPassTime(announceTime) && now <= nextCombineTime
  }

  /** the first award that waits to be collected */
  get awardId(): number | undefined {
    return this.rows.find(({ id, cid, award }) => award && !this.checkGain(id, cid))?.cid
  }

  checkGain(id: number, cid: number): boolean {
    return this.get(100 * id + cid) === 1
  }

  checkGainRed(): void {
    zq.rd.setRdTimes(ServerMergerVal.Red.gain, this.awardId === undefined ? 0 : 1)
  }

  protected override checkRed(): void {
    this.checkGainRed()
  }
}
