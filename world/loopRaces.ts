// Rankings of the events that come round again and again.
import type { LoopRanking } from '../src/events/loop/tables'
import { bandOf } from '../src/events/ranks/bands'
import { RankEnum } from '../src/pvp/ranks/RankEnum'
import { cfg } from './config'
import { roundOf } from './eventRounds'
import type { Race } from './races'

const { Type } = RankEnum

const bandAt = (event: number, place: number): LoopRanking | undefined =>
  bandOf<LoopRanking>(cfg.get('NewLoopEvents').get('Ranking').get(event)?.values ?? [], place)

const raceOf = (type: number, event: number, even: number): Race => ({
  ...{ type, contest: 'loops', even },
  round: (world, nid) => roundOf(world, nid, { id: type, days: 7, since: 2 }),
  awards: (_, __, ___, place) => bandAt(event, place)?.award_1 ?? [],
  least: (place) => bandAt(event, place)?.limit ?? 0,
})

export const loopRaces: readonly Race[] = [
  raceOf(Type.hatchLogs, 1, 1800),
  raceOf(Type.XianlingLogs, 2, 260),
  raceOf(Type.NewVelmoraLogs, 3, 5200),
  raceOf(Type.TreeLoopLogs, 13, 340),
  raceOf(Type.BaoCangLogs, 15, 260),
  raceOf(Type.XunXianLogs, 17, 260),
]
