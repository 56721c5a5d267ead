/*
 * Gives the arguments with which views can be opened as samples. Some samples first send commands
 * that bring the player into rankings, since their pages would otherwise lack his place; others
 * pass a place or set it directly.
 */
import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import type { Samples } from '../../samples'
import { placesOf } from './loopRaces'
import type { RankEventModel } from './RankEventModel'

const { hatchLogs } = RankEnum.Type
const [RUSH, GRAB, BOSSES, WEEK] = [602701, 302701, 1102701, 2503301] as const

/** Gives the player places in several rankings. */
function raced(): void {
  for (const command of [`race ${RUSH} 1800`, `race ${WEEK} 230`, `race ${hatchLogs} 640`]) {
    zq.net.sendMsg(Ask.gmCommand, { command })
  }
}

/**
 * The page's id is the event's without its last five digits: 2503301 gives 25.
 */
const pageOf = (actId: number) => ({ bigId: Math.floor(actId / 100_000), actId })

export const samples: Samples = {
  YunyingPage: () => {
    raced()
    return [RUSH, GRAB, BOSSES, WEEK, 2503401].map(pageOf)
  },
  RakingActPage: () => {
    raced()
    return [{ tabIdx: 5 }]
  },
  RankAwardsYunYingWin: () => {
    const model = models.YunModel.getModel<RankEventModel>(WEEK)
    return [{ my_rank: 2, confs: model.rankings, model }]
  },
  RankAwardsWin: () => [{ my_rank: 12, confs: placesOf(hatchLogs) }],
  SawingLogsTip: () => {
    // Puts the place straight into the model, without asking the server.
    models.RankModel.updateRank(RankEnum.Tag.RankMine, { type: hatchLogs, index: 8, value: '640' })
    return [{ rankType: hatchLogs }]
  },
}
