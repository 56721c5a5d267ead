import { BaseModel } from '../app/BaseModel'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { hasClaimable, TARGET_REDS, type TargetRecord } from './targets/targetActs'

/** Sub-tables of `Rankingact` whose rows run on certain days of a server. */
type Dated = 'GiftConfig' | 'TargetConfig'

export class RankingModel extends BaseModel {
  declare static readonly ins: RankingModel

  private readonly targets = new Map<number, TargetRecord>()

  /** Whether that row runs today, by the days before servers were merged. */
  getDaBiaoActInfo(subTable: Dated, id: number): boolean {
    const [first, last] = zq.cfg.get('Rankingact').get(subTable)?.get(id)?.open_time ?? []
    const { beforeCombineOpenDays: days } = models.ServerModel
    return first !== undefined && last !== undefined && first <= days && days <= last
  }

  // ---------------------------------------------------------------- activities with targets

  set targetActData(record: TargetRecord) {
    this.targets.set(record.id, record)
  }

  getTargetActData(id: number): TargetRecord | undefined {
    return this.targets.get(id)
  }

  checkDaBiaoRed(id: number): void {
    const record = this.targets.get(id)
    zq.rd.setRdTimes(TARGET_REDS[id] ?? 0, record && hasClaimable(record) ? 1 : 0)
  }
}
