import type { Grouped } from '../../app/cfg/rows'
import type { LoopRanking } from '../loop/tables'

declare module '../../welfare/tables' {
  interface RankingactTables {
    /** rankings of the server's first days */
    RankingConfig: {
      readonly id: number
      readonly open_time: readonly [first: number, last: number]
      readonly dec?: string
    }
    Ranking: Grouped<LoopRanking>
  }
  interface RankingactConfig {
    /** number of players that the player can like in a ranking */
    readonly good_limit?: number
  }
}
