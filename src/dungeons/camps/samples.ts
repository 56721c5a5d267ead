/*
 * Sets up model state and window data so that the camps' windows can be shown without a played
 * game. Entries that need state set it before they return their arguments.
 */
import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { CAMPS, TowerCampModel } from './TowerCampModel'
import { TowerCampVar } from './TowerCampVar'

const { Keys } = TowerCampVar
const PASSED = 7

/** A player with some progress, who has swept once today. */
function climbed(): void {
  // For camp 2 this puts 2 * 10,000 + 7 = 20007 under key 22.
  const progress = CAMPS.map((camp) => [Keys.Progress + camp, camp * 10_000 + PASSED])
  const sweeps = CAMPS.map((camp) => [Keys.SweepAll + camp, 1])
  TowerCampModel.ins.setDatas({ ...Object.fromEntries(progress), ...Object.fromEntries(sweeps) })
}

export const samples: Samples = {
  TowerCampPage() {
    climbed()
    return [undefined, { fromFight: true, fightResult: true }]
  },
  TowerCampSuccWin() {
    fought(1, BattleType.TOWER_CAMP2)
    return [{ fightType: BattleType.TOWER_CAMP2, fightId: '11200003', awards: [[20001002, 10]] }]
  },
  TowerCampWin: () => [{ race: 2 }],
}
