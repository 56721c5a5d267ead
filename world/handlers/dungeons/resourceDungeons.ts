/*
 * Settles fights and sweeps in several types of dungeon, each with its own progress and its own
 * two counters of sweeps. A won fight moves the progress of its type on by one barrier, and sweeps
 * then take their award from the barrier reached. Sweeps are described to the shared `sweep`
 * function as prices, an award and a way to count them. Changes to the stored numbers go through
 * `tell`, which saves and sends them together.
 */
import { Ask } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { progressOn } from '../../../src/dungeons/ladder/rules'
import { DemonPageType, DemonVal } from '../../../src/dungeons/resources/DemonVal'
import { PRIVILEGES, sweepsOfDay } from '../../../src/dungeons/resources/sweepsOfDay'
import type { DemonRow } from '../../../src/dungeons/resources/tables'
import { pricesLeft } from '../../../src/dungeons/sweeps'
import { cfg } from '../../config'
import { achieve, measured } from '../../measures'
import { ModuleId } from '../../modules'
import { isOpen, privilegeOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { uiidOf } from '../../views'
import { endFight, payFight, Sweep, type Sweepable, sweep } from './ground'

const RESOURCES = ModuleId.DemonModel
/**
 * These three are bases: a type's number is added to them to get the key of its own value.
 */
const { Keys, Sweep: SWEPT, Progress, Privilege } = DemonVal
const TYPES = Object.values(DemonPageType)

const config = () => cfg.get('DemonKing').get('Config')
/**
 * Asks `has` first so that an unknown id becomes null. Callers use that for a player without
 * progress and for the end of the ladder.
 */
const barrierAt = (id: number): DemonRow | null => {
  const rows = cfg.get('DemonKing').get('Barrier')
  return rows.has(id) ? rows.get(id) : null
}

/** Saves values and sends all values of the module, since the client keeps only those of the last message. */
function tell(player: Player, values: { readonly [key: number]: number }): void {
  player.state.modules[RESOURCES] = { ...player.state.modules[RESOURCES], ...values }
  player.pushModule(RESOURCES, player.state.modules[RESOURCES], 1)
}

/**
 * Only the `cuilian` tab also needs a gear level; for the others the limit is 0 and the opening of
 * the page's tab decides.
 */
function isOpenTab(player: Player, type: number): boolean {
  const limit = type === DemonPageType.cuilian ? (cfg.get('Equip').get('Config').quench_unlock ?? 0) : 0
  return isOpen(player, `${uiidOf('DemonPage')}#${type}`) && measured(player, 'gearLevel') >= limit
}

/** additional sweeps from the privileges of the hero's job */
const addedTo = (player: Player, type: number): number => privilegeOf(player, PRIVILEGES[type] ?? 0)

/**
 * Describes the sweeps of one type from the counters as they are now. Without a barrier reached
 * there are no prices, and so nothing that could be swept. Both counters together tell how many of
 * the day's sweeps are used.
 */
function sweepable(player: Player, type: number): Sweepable {
  const added = addedTo(player, type)
  const { mop_num, mop_cost } = sweepsOfDay(config(), added)
  const [plain, privileged] = [SWEPT + type, Privilege + type].map((key) => player.get(RESOURCES, key)) as [
    number,
    number,
  ]
  const barrier = barrierAt(player.get(RESOURCES, Progress + type))
  return {
    prices: barrier ? pricesLeft(mop_cost, plain + privileged, mop_num) : [],
    // A function rather than a list, so that the random thing is drawn when the award is asked
    // for.
    award: () => [...(barrier?.award_saodang ?? []), ...found(player, barrier)],
    count(sweeps) {
      // Uses up the sweeps from privileges first. With 3 added, 1 of them used and 5 sweeps made,
      // 2 go to the privileged counter and 3 to the plain one. `Math.max` covers a player whose
      // privileges now give fewer than were used.
      const more = Math.min(sweeps, Math.max(0, added - privileged))
      tell(player, { [SWEPT + type]: plain + sweeps - more, [Privilege + type]: privileged + more })
    },
  }
}

/** Draws one of the things that can lie in the dungeon. */
function found(player: Player, barrier: DemonRow | null): ItemPair[] {
  const [drop] = barrier?.award_saodang_2 ?? []
  const { drop_list_c = [], drop_num = [] } = (drop && cfg.get('Prop').get('Drop').get(drop)) || {}
  // Each place in the list is equally likely. An empty list gives place 0 with no code there, and
  // so no thing; a missing amount counts as 1.
  const at = Math.floor(player.world.random() * drop_list_c.length)
  const code = drop_list_c[at]
  return code === undefined ? [] : [[code, drop_num[at] ?? 1]]
}

/** Dungeons that give materials for growth. */
export const resourceDungeons = part({
  name: 'resourceDungeons',
  // Resets both counters of each type; progress isn't among the values and stays.
  day(player) {
    const counts = TYPES.flatMap((type) => [SWEPT + type, Privilege + type])
    const zeros = Object.fromEntries(counts.map((key) => [key, 0]))
    tell(player, { ...zeros, [Keys.reset_time]: player.world.now() })
  },
  requests: {
    [Ask.endDemonFight](player, { type, verify_data }) {
      if (!isOpenTab(player, type)) {
        player.refuse(Tip.notOpen)
      }
      // The next barrier is worked out from the stored progress, not taken from the request, so
      // barriers can't be skipped.
      const passed = progressOn(type, player.get(RESOURCES, Progress + type))
      const { id, fight_id, award } = barrierAt(passed + 1) ?? player.refuse(Tip.unknownRequest)
      const isWon = endFight(player, { fightId: fight_id }, verify_data)
      // Counts lost fights too, while 'dungeons' below counts only wins.
      achieve(player, 'demons')
      if (isWon) {
        achieve(player, 'dungeons')
        // Progress is saved before the award is paid, so the next request already meets the
        // following barrier.
        tell(player, { [Progress + type]: id })
        payFight(player, fight_id, award)
      }
    },
    [Ask.sweepDemons](player, { type, one_key }) {
      // A request for one type is refused if its tab is closed; a request for all types just
      // leaves closed tabs out.
      const isOne = one_key === Sweep.one
      if (isOne && !isOpenTab(player, type)) {
        player.refuse(Tip.notOpen)
      }
      const types = isOne ? [type] : TYPES.filter((one) => isOpenTab(player, one))
      const sweeps = sweep(
        player,
        types.map((one) => sweepable(player, one)),
        one_key,
      )
      achieve(player, 'demons', sweeps)
    },
  },
})
