// The trial tower and the tree: floors, stamina, boxes, and the things that gather on the tree.

import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import type { CfgTable } from '../../../src/app/cfg/CfgTable'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { staminaNow } from '../../../src/app/items/stamina'
import { BREAK_PILL, LING_QI, PILL } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import { HOUR } from '../../../src/app/spans'
import { hasBox, LAYER, STAMINA } from '../../../src/dungeons/climb/rules'
import { SOONER, secondsAt } from '../../../src/dungeons/climb/stamina'
import type { BoxRow, FloorRow } from '../../../src/dungeons/climb/tables'
import { FusangTreeVal } from '../../../src/dungeons/tree/FusangTreeVal'
import { ResAwardType } from '../../../src/items/gain/award'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { cfg } from '../../config'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { privilegeOf } from '../../openings'
import { type Player, type Reward, Tip, wholeCount } from '../../Player'
import { part } from '../../part'
import type { Ranking } from '../../ranks'
import { restOf, together, whole } from '../../rewards'
import { recordFloor, tellRecords } from './floorRecords'
import { climbedByCast, endFight, floorWithin, mustBeOpen, payFight } from './ground'

declare module '../../Player' {
  interface State {
    /** fractions of things that the last claim has left on the tree */
    treeRest?: Reward[]
  }
}

/**
 * All that differs between the two climbs. The functions below take one of these, so a change to
 * them concerns both the tower and the tree.
 */
interface Climb {
  readonly module: number
  readonly view: ViewName
  readonly ranking: number
  /** code of the thing that raises the stamina */
  readonly stamina: number
  readonly records: typeof Tell.towerRecords | typeof Tell.treeRecords
  /**
   * The tables are read through functions, at the time of use and not while the module loads.
   */
  readonly floors: () => CfgTable<FloorRow>
  readonly box: (id: number) => BoxRow | null
  readonly buy: () => ItemPair
  /** percent by which the hero's job shortens the wait for stamina */
  readonly sooner: (player: Player) => number
}

/**
 * The tower's values are stored under these keys too, so both modules must keep the same
 * numbering.
 */
const { Keys } = FusangTreeVal

const TOWER: Climb = {
  module: ModuleId.TrialTowerModel,
  view: 'TrialTowerPage',
  ranking: RankEnum.Type.TrialTower,
  stamina: STAMINA.tower,
  records: Tell.towerRecords,
  floors: () => cfg.get('Tower').get('TowerLayer'),
  box: (id) => cfg.get('Tower').get('TowerReward').get(id),
  buy: () => cfg.get('Tower').get('Config').buy,
  sooner: (player) => privilegeOf(player, SOONER),
}
const TREE: Climb = {
  module: ModuleId.FusangTreeModel,
  view: 'FusangTreePage',
  ranking: RankEnum.Type.FusangTree,
  stamina: STAMINA.tree,
  records: Tell.treeRecords,
  floors: () => cfg.get('Tree').get('TreeLayer'),
  box: (id) => cfg.get('Tree').get('TreeReward').get(id),
  buy: () => cfg.get('Tree').get('Config').buy,
  sooner: () => 0,
}

// ---------------------------------------------------------------- stamina

/** The present stamina, and the time since which the next point grows. */
function rested(player: Player, { module, sooner }: Climb) {
  // Limit and recovery come from the tower's table for the tree as well.
  const { upper_limit: limit, recover } = cfg.get('Tower').get('Config')
  const now = player.world.now()
  const stored = player.get(module, Keys.power)
  // Without a stored time no seconds have passed, so nothing grows.
  const since = player.get(module, Keys.recovery_time) || now
  const interval = secondsAt(recover, player.get(module, Keys.level), sooner(player))
  const power = staminaNow({ stored, elapsed: now - since, limit, interval })
  const isFull = power >= limit || interval <= 0
  // Moves the start forward only by the time that whole points took, so a begun point isn't lost:
  // from 0 points, 1500 seconds at an interval of 600 give 2 points and a start 1200 seconds
  // later. With full stamina the start is now, so time spent at the limit doesn't count later.
  return { power, since: isFull ? now : Math.floor(since + (power - stored) * interval) }
}

/**
 * Writes the grown points and their new start together. With only one of them stored, the same
 * seconds would count twice or be lost. Nothing is capped here, so bought or awarded points can go
 * above the limit.
 */
function changeStamina(player: Player, climb: Climb, change: number): void {
  const { power, since } = rested(player, climb)
  player.set(climb.module, { [Keys.power]: power + change, [Keys.recovery_time]: since })
}

// ---------------------------------------------------------------- floors and boxes

const isBoxWaiting = (player: Player, { module }: Climb, floor: number): boolean =>
  hasBox(floor) && player.get(module, Keys.awardState) < floor

/**
 * The floor follows from the stored level and not from the request. A refusal comes before any
 * stamina is spent, while a lost fight passes through and costs its point.
 */
function endFloor(player: Player, climb: Climb, { verify_data }: Message<'Req_Climb_End'>): void {
  const level = player.get(climb.module, Keys.level)
  const floor = climb.floors().get(level + 1) ?? player.refuse(Tip.unknownRequest)
  mustBeOpen(player, climb.view)
  // This is the box of the floor won last: after floor 10, floor 11 must wait until it is open.
  if (isBoxWaiting(player, climb, level)) {
    player.refuse(Tip.boxWaits)
  }
  if (rested(player, climb).power <= 0) {
    player.refuse(Tip.tired)
  }
  const fight = endFight(player, { fightId: floor.fight_id }, verify_data)
  // Must stay before the new level is set, because the interval depends on the level: the time
  // until now counts at the old one.
  changeStamina(player, climb, -1)
  if (fight) {
    // only won fights count as deeds: stamina for lost ones comes back without end
    achieve(player, 'dungeons')
    // The row's id becomes the level, and the next fight looks up level + 1, so the ids must run
    // without gaps.
    player.set(climb.module, { [Keys.level]: floor.id })
    recordFloor(player, climb.ranking, floor.id, fight.uuid)
    payFight(player, floor.fight_id, [
      ...floor.award,
      ...(floor.award_1 ? [[climb.stamina, floor.award_1] as const] : []),
    ])
  }
}

/** Opens the box of a layer. Before the next fight a tip shows the award, since a window would stop the player. */
function openBox(player: Player, climb: Climb, isOnTheWay: boolean): void {
  const level = player.get(climb.module, Keys.level)
  const box = isBoxWaiting(player, climb, level) ? climb.box(level) : null
  // Holds the floor of the last opened box. Once it equals the level, `isBoxWaiting` is false, and
  // a second request ends in the refusal below.
  player.set(climb.module, { [Keys.awardState]: level })
  const type = isOnTheWay ? ResAwardType.CommonTips : ResAwardType.CommonWin
  player.award(type, box?.sweep ?? player.refuse(Tip.unknownRequest))
}

function buyStamina(player: Player, climb: Climb, num: number): void {
  const count = wholeCount(player, num)
  // Above the last floor there is nothing to fight, so the player must not pay for stamina.
  if (!climb.floors().has(player.get(climb.module, Keys.level) + 1)) {
    player.refuse(Tip.noFloorAbove)
  }
  const [code, price] = climb.buy()
  player.pay([[code, price * count]])
  changeStamina(player, climb, count)
}

/**
 * The floor may be one that the player hasn't won. Records are found by the ranking's number, the
 * same that `endFloor` passes to `recordFloor`.
 */
function tellFloor(player: Player, { floors, records, ranking }: Climb, floor: number): void {
  const { fight_id } = floors().get(floor) ?? player.refuse(Tip.unknownRequest)
  tellRecords(player, records, { climb: ranking, floor, fightIds: [fight_id] })
}

// ---------------------------------------------------------------- things that gather on the tree

/** The things that gather in an hour at this level. */
const hourly = (level: number): readonly Reward[] => [
  [PILL, 1 + level / 8],
  [LING_QI, 300 + 60 * level],
  [BREAK_PILL, 0.5 + level / 20],
]

/**
 * A start of 0 means that gathering hasn't begun. Time beyond `time_max` is lost.
 */
const gatheredSeconds = (player: Player): number => {
  const since = player.get(TREE.module, Keys.start_time)
  return since ? Math.min(player.world.now() - since, cfg.get('Tree').get('Config').time_max) : 0
}

/**
 * The present level counts for the whole time since the last claim, so a floor won meanwhile also
 * raises what has gathered before it.
 */
function gathered(player: Player): Reward[] {
  const hours = gatheredSeconds(player) / HOUR
  const grown = hourly(player.get(TREE.module, Keys.level)).map(([code, count]): Reward => [code, count * hours])
  return together([...grown, ...(player.facts.treeRest ?? [])])
}

function takeGathered(player: Player): void {
  const all = gathered(player)
  const rewards = whole(all)
  // Both conditions are needed: a few minutes can already give whole things, and the minimum time
  // must hold even then.
  if (rewards.length === 0 || gatheredSeconds(player) < cfg.get('Tree').get('Config').get_limit) {
    player.refuse(Tip.unknownRequest)
  }
  // Replaces the old rest and doesn't add to it, since `gathered` has already counted it. At level
  // 5 a half hour gives 0.8125 `PILL`: nothing now, but 1.625 at the next claim, which pays 1 and
  // keeps 0.625.
  player.state.treeRest = restOf(all)
  player.set(TREE.module, { [Keys.start_time]: player.world.now() })
  player.award(ResAwardType.CommonWin, rewards)
}

/** Begins gathering after the first floor. */
function beginGathering(player: Player): void {
  // Starts the clock only once. If later wins set it again, they would wipe out what has gathered.
  if (player.get(TREE.module, Keys.level) > 0 && !player.get(TREE.module, Keys.start_time)) {
    player.set(TREE.module, { [Keys.start_time]: player.world.now() })
  }
}

/** For developers: sets the level, with the boxes below it opened. */
function jump(player: Player, climb: Climb, written: string | undefined): void {
  // The box of the reached floor itself stays closed. With a `LAYER` of 10, level 10 stores 0 as
  // the last opened box, so its box waits, while level 11 stores 10.
  const level = floorWithin(written, climb.floors().keys.length)
  player.set(climb.module, {
    [Keys.level]: level,
    [Keys.awardState]: Math.max(0, Math.floor((level - 1) / LAYER) * LAYER),
  })
}

/**
 * Makes an award of a climb's stamina code, such as `award_1` of a floor, raise its stamina, with
 * the grown points settled first.
 */
const gives = (climb: Climb) => (player: Player, _: number, count: number) => changeStamina(player, climb, count)
/**
 * A stored level wins. Only a role without one, with level 0, gets its floor from `climbedByCast`.
 */
function floorOf(role: Player, { module, view, floors }: Climb): number {
  const fightsAt = (floor: number) => [floors().get(floor)?.fight_id ?? 0]
  return role.get(module, Keys.level) || climbedByCast(role, view, floors().keys.length, fightsAt)
}
const ranking = (climb: Climb): Ranking => ({ value: (role) => floorOf(role, climb) })

/** The trial tower and the tree. */
export const climbs = part({
  name: 'climbs',
  commons: { floorRecords: () => ({}) },
  // Both climbs begin with full stamina. `start_time` stays unset, which keeps the tree from
  // gathering before its first floor.
  begin(player) {
    const power = cfg.get('Tower').get('Config').upper_limit
    const empty = { [Keys.level]: 0, [Keys.rank]: 0, [Keys.awardState]: 0 }
    for (const { module } of [TOWER, TREE]) {
      player.set(module, { ...empty, [Keys.power]: power, [Keys.recovery_time]: player.world.now() })
    }
  },
  gives: { [TOWER.stamina]: gives(TOWER), [TREE.stamina]: gives(TREE) },
  ranks: { [TOWER.ranking]: ranking(TOWER), [TREE.ranking]: ranking(TREE) },
  requests: {
    // These two are counted after a lost fight too, since `endFloor` stops only at a refusal. It
    // counts 'dungeons' itself, for wins alone.
    [Ask.endTowerFight](player, ending) {
      endFloor(player, TOWER, ending)
      achieve(player, 'towerFights')
      achieve(player, 'towers')
    },
    [Ask.openTowerBox]: (player, { msg }) => openBox(player, TOWER, msg === 1),
    [Ask.buyTowerStamina]: (player, { num }) => buyStamina(player, TOWER, num),
    [Ask.towerRecords]: (player, { id }) => tellFloor(player, TOWER, id),
    // Also runs after a lost fight, but the check of the level keeps the clock still until a floor
    // is won.
    [Ask.endTreeFight](player, ending) {
      endFloor(player, TREE, ending)
      beginGathering(player)
    },
    [Ask.openTreeBox]: (player) => openBox(player, TREE, false),
    [Ask.buyTreeStamina]: (player, { num }) => buyStamina(player, TREE, num),
    [Ask.treeRecords]: (player, { id }) => tellFloor(player, TREE, id),
    // Only shows the whole things and changes nothing. They can appear here before the minimum
    // time for a claim is over.
    [Ask.treeGathered](player) {
      const reward = whole(gathered(player)).map(([key, value]) => ({ key, value }))
      player.push(Tell.treeGathered, { reward })
    },
    [Ask.takeTreeGathered]: takeGathered,
  },
  texts: {
    /** "tower 10": sets the number of floors that are won, with the boxes below them opened */
    tower: (player, [level]) => jump(player, TOWER, level),
    // A jump past floor 0 skips the fight that would start the clock, so it is started here.
    tree(player, [level]) {
      jump(player, TREE, level)
      beginGathering(player)
    },
  },
})
