/*
 * Extends every tower to 1000 floors and puts the player in the middle of each, then measures two
 * pages and the event that is sent every second.
 */
import { zq } from '../../src/app/zq'
import { TowerCampModel } from '../../src/dungeons/camps/TowerCampModel'
import { table } from '../../world/table'
import { campTables } from '../../world/tables/dungeons'
import type { Plenty } from '.'

const ROUNDS = 20
const CAMPS = [1, 2, 3, 4] as const
const BARRIERS = 1000
/**
 * The mean number of existing floors per camp. New ids follow it, so it fits only if all camps
 * have equally many: with 100 each, camp 1 goes on at 10,101 and ends at 11,000.
 */
const there = campTables.flatMap(({ subTable, rows }) => (subTable === 'Barrier' ? rows : [])).length / CAMPS.length

/** Measures the page's work in each second. */
function timeOfTick(): number {
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    zq.gms.dispatchEvent('GlobalPerSecond')
  }
  return (performance.now() - start) / ROUNDS
}

/** floors for all towers, because a different one is open each day */
const more = CAMPS.flatMap((camp) =>
  Array.from({ length: BARRIERS - there }, (_, at) => ({
    id: camp * 10_000 + there + 1 + at,
    camp,
    fight_id: 11_000_001 + camp * 100_000,
    award: [[20001002, 10]] as const,
    award_saodang: [[20110001, 10]] as const,
  })),
)

export const plenty: Plenty = {
  tables: [table('TowerCamp', 'Barrier', more)],
  own() {
    // Each tower's progress has the key 20 + camp: camp 2 gets key 22 and floor 20,500.
    TowerCampModel.ins.setDatas(Object.fromEntries(CAMPS.map((camp) => [20 + camp, camp * 10_000 + 500])), true, 0)
  },
  pages: [
    { name: 'dungeons.open', view: 'CopyPage', also: { 'dungeons.tick': timeOfTick } },
    { name: 'dungeons.barriers', view: 'TowerCampPage' },
  ],
}
