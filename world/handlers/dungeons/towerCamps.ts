/*
 * Runs one tower for each camp, with a progress and a daily count of sweeps of its own. A fight is
 * for the floor right above the saved progress, and a win moves the progress there. Sweeps repeat
 * the floor already reached, either in one camp or in all that are open today. The rankings read
 * the same progress.
 */
import { Ask } from '../../../proto'
import { lineUpOfCamp } from '../../../src/dungeons/camps/rules'
import { TowerCampVar } from '../../../src/dungeons/camps/TowerCampVar'
import type { BarrierRow } from '../../../src/dungeons/camps/tables'
import { footOf, progressOn } from '../../../src/dungeons/ladder/rules'
import { pricesLeft } from '../../../src/dungeons/sweeps'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { cfg } from '../../config'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import type { Ranking } from '../../ranks'
import { CAMPS } from '../../tables/dungeons/ladders'
import { climbedByCast, endFight, mustBeOpen, payFight, Sweep, type Sweepable, sweep, weekdayOf } from './ground'

const CAMP_TOWERS = ModuleId.TowerCampModel
const { Keys } = TowerCampVar
const VIEW = 'TowerCampPage'

const config = () => cfg.get('TowerCamp').get('Config')
const progressOf = (player: Player, camp: number): number =>
  progressOn(camp, player.get(CAMP_TOWERS, Keys.Progress + camp))
const barriers = () => cfg.get('TowerCamp').get('Barrier')
/**
 * Returns null for an id without a row, which callers use to notice the top of a tower or a camp
 * where no floor can be swept.
 */
const barrierAt = (id: number): BarrierRow | null => (barriers().has(id) ? barriers().get(id) : null)
const isOpenToday = (player: Player, camp: number): boolean => !!config().open_limit[camp]?.includes(weekdayOf(player))

function mustBeToday(player: Player, camp: number): void {
  mustBeOpen(player, VIEW)
  if (!isOpenToday(player, camp)) {
    player.refuse(Tip.notOpen)
  }
}

function sweepable(player: Player, camp: number): Sweepable {
  const key = Keys.SweepAll + camp
  const used = player.get(CAMP_TOWERS, key)
  const barrier = barrierAt(progressOf(player, camp))
  // The count of used sweeps is read once, when this object is made. So `count` must get the total
  // of a request in one call: with 1 used, calls with 2 and then 3 would leave 4, not 6.
  return {
    prices: barrier ? pricesLeft(config().mop_cost, used, config().mop_num) : [],
    award: () => barrier?.award_saodang ?? [],
    count: (sweeps) => player.set(CAMP_TOWERS, { [key]: used + sweeps }),
  }
}

/** The ranking's value is the id of the floor, from which the client reads its number. */
const ranking = (camp: number): Ranking => ({
  value(role) {
    const floors = barriers().values.filter((row) => row.camp === camp).length
    const passed = progressOf(role, camp) + climbedByCast(role, VIEW, floors)
    // A sum that still equals the foot of the camp means that no floor was passed, and ranks as 0
    // instead of as an id.
    return passed === footOf(camp) ? 0 : passed
  },
})
const { TowerCamp_All } = RankEnum.Type

/** Towers for the camps of partners, one for each camp. */
export const towerCamps = part({
  name: 'towerCamps',
  ranks: Object.fromEntries(CAMPS.map((camp) => [TowerCamp_All + camp, ranking(camp)])),
  day(player) {
    // Each camp has its own counter, so all of them go back to zero; the progress isn't touched.
    const sweeps = CAMPS.map((camp) => [Keys.SweepAll + camp, 0])
    player.set(CAMP_TOWERS, { [Keys.ResetTime]: player.world.now(), ...Object.fromEntries(sweeps) })
  },
  requests: {
    [Ask.endCampFight](player, { camp, verify_data }) {
      mustBeToday(player, camp)
      // The client names only the camp. The floor follows from the progress, so none can be
      // skipped, and above the last floor there is nothing to fight.
      const { id, fight_id, award } = barrierAt(progressOf(player, camp) + 1) ?? player.refuse(Tip.unknownRequest)
      if (endFight(player, { fightId: fight_id, lineUp: lineUpOfCamp(camp) }, verify_data)) {
        player.set(CAMP_TOWERS, { [Keys.Progress + camp]: id })
        achieve(player, 'towers')
        achieve(player, 'dungeons')
        payFight(player, fight_id, award)
      }
    },
    [Ask.sweepCamp](player, { camp = 0, one_key = Sweep.one }) {
      if (one_key === Sweep.one) {
        mustBeToday(player, camp)
      }
      // A single camp that is closed today is refused above; a sweep of all camps just leaves the
      // closed ones out.
      const camps = one_key === Sweep.one ? [camp] : CAMPS.filter((one) => isOpenToday(player, one))
      // A sweep of all camps hasn't passed through `mustBeToday`, so the page is checked here.
      mustBeOpen(player, VIEW)
      const sweeps = sweep(
        player,
        camps.map((one) => sweepable(player, one)),
        one_key,
      )
      achieve(player, 'towers', sweeps)
    },
  },
})
