import type { Grouped } from '../../app/cfg/rows'
import type { LoopRanking } from '../loop/tables'

declare module '../../welfare/tables' {
  interface RankingactTables {
    /** rankings of a server's first days */
    RankingConfig: {
      readonly id: number
      readonly open_time: readonly [first: number, last: number]
      readonly dec?: string
    }
    Ranking: Grouped<LoopRanking>
  }
  interface RankingactConfig {
    /** how many players one may like in a ranking */
    readonly good_limit?: number
  }
}
