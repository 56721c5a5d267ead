import { BaseModel } from '../app/BaseModel'
import { models } from '../app/registry'
import { zq } from '../app/zq'

/** Sub-tables of `Rankingact` whose rows run on certain days of a server. */
type Dated = 'GiftConfig'

export class RankingModel extends BaseModel {
  declare static readonly ins: RankingModel

  /** Whether that row runs today, by the days before servers were merged. */
  getDaBiaoActInfo(subTable: Dated, id: number): boolean {
    const [first, last] = zq.cfg.get('Rankingact').get(subTable)?.get(id)?.open_time ?? []
    const { beforeCombineOpenDays: days } = models.ServerModel
    return first !== undefined && last !== undefined && first <= days && days <= last
  }
}
