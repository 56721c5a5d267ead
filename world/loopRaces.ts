// Rankings of the events that are repeated all the time.

import type { LoopRanking } from '../src/events/loop/tables'
import { bandOf } from '../src/events/ranks/bands'
import { RankEnum } from '../src/ranks/RankEnum'
import { roundOf } from './eventRounds'
import { loopRound, loopTable } from './loops'
import type { Measure } from './measures'
import { ModuleId } from './modules'
import type { Player } from './Player'
import type { Race } from './races'

const { Type } = RankEnum

interface LoopRace extends Race {
  readonly event: number
  readonly measure: Measure
}

const bandAt = (event: number, place: number): LoopRanking | undefined =>
  bandOf<LoopRanking>(loopTable().get('Ranking').get(event)?.values ?? [], place)

const raceOf = (type: number, event: number, measure: Measure, even: number): LoopRace => ({
  type,
  event,
  measure,
  even,
  contest: 'loops',
  round: (world, nid) => loopRound(world, nid, event),
  awards: (_, __, ___, place) => bandAt(event, place)?.award_1 ?? [],
  least: (place) => bandAt(event, place)?.limit ?? 0,
})

const TOWER = ModuleId.TrialTowerModel
const FLOOR = 1

/** The ranking of tower floors in a server's first days. It is no event, but players can like each other there, too. */
export const towerRace: Race = {
  type: Type.TowerLogs,
  contest: 'loops',
  even: 24,
  round: (world, nid) => roundOf(world, nid, { id: Type.TowerLogs, days: 7 }),
  awards: () => [],
  least: () => 0,
}
export const floorOf = (role: Player): number => role.get(TOWER, FLOOR)

export const loopRaces: readonly LoopRace[] = [
  raceOf(Type.hatchLogs, 1, 'eggs', 1800),
  raceOf(Type.XianlingLogs, 2, 'spirits', 260),
  raceOf(Type.NewVelmoraLogs, 3, 'jade', 17_000),
  raceOf(Type.TreeLoopLogs, 13, 'chops', 340),
  raceOf(Type.BaoCangLogs, 15, 'hunts', 260),
  raceOf(Type.XunXianLogs, 17, 'searches', 260),
]
