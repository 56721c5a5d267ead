/*
 * Runs a weekly tour through floors of covered cells that hide bombs, boxes and a lord. Saving the
 * line-up starts a visit, which holds the floor, the cells and the HP of the members; nearly every
 * request reads or changes it. Uncovering cells leads to the lord, his defeat opens the rest of
 * the floor and the exit, and the exit leads to the next floor. Requests check the state of a cell
 * before they act on it, and then push the changed parts to the client. At the end of a season,
 * boxes that were found are paid and the visit is dropped.
 */
import { Ask, Tell } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { AdType } from '../../../src/app/items/AdVal'
import { combineItems } from '../../../src/app/items/props'
import { FormConst } from '../../../src/app/items/teams/FormConst'
import { WEEK_DAYS } from '../../../src/app/spans'
import {
  bombsAround,
  CELLS,
  COLUMNS,
  getAroundCell,
  isCovered,
  isLordBeaten,
  WonderLandBoxstate as State,
} from '../../../src/dungeons/wonderland/board'
import { withOwnIncome } from '../../../src/dungeons/wonderland/rewards'
import type { MazeRow } from '../../../src/dungeons/wonderland/tables'
import { ExploreVal } from '../../../src/home/ExploreVal'
import { ResAwardType } from '../../../src/items/gain/award'
import { FULL_HP } from '../../../src/items/rules'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { ModuleId } from '../../modules'
import { isOpen } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { BOARDS, boxOf, layoutId } from '../../tables/dungeons/wonderland'
import { uiidOf } from '../../views'
import { settle } from '../dues'
import { EXPLORE } from '../idleIncome'
import { climbedByCast, endFight, mustBeOpen, payFight } from './ground'
import { woundsOf } from './wounds'

/**
 * A player's tour in one season. An empty `map` means that he stands at the entrance: he may line
 * up anyone or jump. Once it is filled, `hps` holds an entry for each member, and a member at 0
 * has fallen.
 */
interface Visit {
  readonly season: number
  level: number
  /** floor -> its layout, for the floors that were entered */
  layouts: { [floor: number]: number }
  /** states of the cells; empty before the player enters a floor */
  map: number[]
  /** unit -> its HP in ten-thousandths */
  hps: { [code: number]: number }
  /**
   * Stays set after the floor is entered, so that a season has one jump at most.
   */
  hasJumped?: boolean
}

declare module '../../Player' {
  interface State {
    wonderland?: Visit
    /** deepest floor of all seasons */
    wonderlandBest?: number
  }
}

const { WonderLand: TEAM } = FormConst
const { WonderLand: RANKING } = RankEnum.Type
const MODULE = ModuleId.WonderLandModel
/** the first Monday of 1970, counted in days */
const FIRST_MONDAY = 4
/** HP that a bomb costs, in ten-thousandths */
const BLAST = 2500

const config = () => cfg.get('Demon').get('Config')
const mazes = () => cfg.get('Demon').get('Maze')
/**
 * Weeks since that Monday: days 4 to 10 give 0, and day 11 gives 1.
 */
const seasonOf = ({ world }: Player): number => Math.floor((world.today() - FIRST_MONDAY) / WEEK_DAYS)
const newVisit = (player: Player): Visit => ({ season: seasonOf(player), level: 1, layouts: {}, map: [], hps: {} })

/**
 * Without a saved visit this returns a new one that isn't part of the state. Changes to it are
 * lost unless the caller stores it, as `begin` and `jump` do.
 */
const visitOf = (player: Player): Visit => player.state.wonderland ?? newVisit(player)

/** Returns the player's visit; refuses if the player hasn't entered a floor. */
function onTheWay(player: Player): Visit {
  mustBeOpen(player, 'WonderLandPage')
  const { wonderland } = player.state
  return wonderland && wonderland.map.length > 0 ? wonderland : player.refuse(Tip.unknownRequest)
}

const pairs = (values: { readonly [key: number]: number }) =>
  Object.entries(values).map(([key, value]) => ({ key: Number(key), value }))

// ---------------------------------------------------------------- messages

/** `hasEnded`: the client forgets its board, and closes the page. */
function tellPass(player: Player, hasEnded = false): void {
  const { level, layouts } = visitOf(player)
  // The first day of the next season: for season 0 that is day 1 * 7 + 4 = 11.
  const end = midnightOf((seasonOf(player) + 1) * WEEK_DAYS + FIRST_MONDAY)
  player.push(Tell.wonderPass, {
    residue_time: end - player.world.now(),
    type: Number(!hasEnded),
    level,
    history_pass: player.state.wonderlandBest ?? 0,
    pass: pairs(layouts),
  })
}

const tellMap = (player: Player): void =>
  player.push(Tell.wonderMap, { maps: visitOf(player).map.map((value, at) => ({ key: at + 1, value })) })

const tellHps = (player: Player): void => player.push(Tell.wonderHp, { list: pairs(visitOf(player).hps) })

/** Before the player enters a floor the board is empty: his client may still have that of the last season. */
function tellAll(player: Player): void {
  if (visitOf(player).map.length > 0) {
    tellHps(player)
  }
  tellPass(player)
  tellMap(player)
}

// ---------------------------------------------------------------- boards

const hiddenOf = ({ level, layouts }: Visit): { readonly [cell: number]: number } =>
  cfg
    .get('Demon')
    .get('LevelConfig')
    .get(layouts[level] ?? 0)?.coordinate ?? {}

/** Returns the empty cells that open together with a cell. They spread until they reach a hidden bomb or a marked cell. */
function openedWith(visit: Visit, start: number): number[] {
  const hidden = hiddenOf(visit)
  const found = new Set([start])
  // A set also yields the members that are added during the loop, so this one loop follows the
  // whole spread, and no cell is looked at twice.
  for (const key of found) {
    const [ring = []] = getAroundCell(key)
    const isQuiet = bombsAround(key, hidden, (one) => visit.map[one - 1]) === 0
    // A cell next to a bomb is opened itself but doesn't pass the opening on.
    for (const one of isQuiet ? ring : []) {
      // Boxes, bombs and the lord are left covered, as are marked cells, since their state isn't
      // `UnOpen`.
      if (!hidden[one] && visit.map[one - 1] === State.UnOpen) {
        found.add(one)
      }
    }
  }
  found.delete(start)
  return [...found]
}

/** Enters a floor, on which a few cells are open already. */
function enterFloor(player: Player, visit: Visit, level: number): void {
  // Level, layout and covered map must be set before `openedWith` runs, because it looks up the
  // hidden things by level and spreads over covered cells only.
  visit.level = level
  visit.layouts = { ...visit.layouts, [level]: layoutId(level, 1 + Math.floor(player.world.random() * BOARDS)) }
  visit.map = Array.from({ length: CELLS }, () => State.UnOpen)
  // The middle of the first row: cell 3 when a row has five cells.
  const landing = Math.ceil(COLUMNS / 2)
  for (const key of [landing, ...openedWith(visit, landing)]) {
    visit.map[key - 1] = State.Opened
  }
  // Entering a floor is enough to count it as reached; its lord needn't be beaten.
  player.state.wonderlandBest = Math.max(player.state.wonderlandBest ?? 0, level)
}

function begin(player: Player): void {
  const visit = visitOf(player)
  const members = player.state.formations[TEAM]?.formation_data ?? []
  visit.hps = Object.fromEntries(members.map(({ value }) => [value, FULL_HP]))
  // Stored before `tellAll`, which reads the visit from the state. The level is kept, so that a
  // jump made at the entrance decides where the tour begins.
  player.state.wonderland = visit
  enterFloor(player, visit, visit.level)
  tellAll(player)
}

/** Refuses a new member on the way, since it would have no wounds. */
function keepTogether(player: Player): void {
  const { hps } = visitOf(player)
  // Compares with undefined, not with 0: a fallen member may stay in the line-up.
  if (player.state.formations[TEAM]?.formation_data.some(({ value }) => hps[value] === undefined)) {
    player.refuse(Tip.unknownRequest)
  }
}

/** When a partner takes over the growth of a member, it takes the member's place and wounds, too. */
function passPlace(player: Player, partner: number, other: number): void {
  const visit = visitOf(player)
  const team = player.state.formations[TEAM]
  // Swaps the two codes and leaves others as they are. So one rule covers both cases: a partner
  // from outside replaces the member, and two members exchange their places and HP.
  const successor = (code: number) => (code === partner ? other : code === other ? partner : code)
  if (team && visit.map.length > 0 && team.formation_data.some(({ value }) => successor(value) !== value)) {
    team.formation_data = team.formation_data.map(({ key, value }) => ({ key, value: successor(value) }))
    // The HP must follow the same swap as the line-up. Otherwise the new member would have none,
    // and `keepTogether` would refuse the next change.
    visit.hps = Object.fromEntries(Object.entries(visit.hps).map(([code, hp]) => [successor(Number(code)), hp]))
    player.push(Tell.wonderFormation, team)
    tellHps(player)
  }
}

/** Ends a season: its open boxes are paid by mail, and the line-up is removed. */
function endSeason(player: Player): void {
  const { wonderland, formations } = player.state
  const hasEnded = wonderland !== undefined && wonderland.season !== seasonOf(player)
  if (hasEnded) {
    // Must come before the visit is removed, since the claims for the boxes are read from its map
    // and level.
    settle(player, MODULE)
    player.state.wonderland = undefined
    delete formations[TEAM]
    player.push(Tell.formationGone, { formation_id: TEAM })
  }
  // Sent at each change of day. By now an ended visit is gone, so the client gets level 1 and no
  // layouts.
  tellPass(player, hasEnded)
}

// ---------------------------------------------------------------- cells

function stateOf(player: Player, visit: Visit, key: number, ...wanted: readonly number[]): number {
  // An index outside the board gives undefined and is refused like a wrong state.
  const state = visit.map[key - 1]
  return state !== undefined && wanted.includes(state) ? state : player.refuse(Tip.unknownRequest)
}

const standing = ({ hps }: Visit): number[] =>
  Object.keys(hps)
    .map(Number)
    .filter((code) => (hps[code] ?? 0) > 0)

function uncover(player: Player, key: number): void {
  const visit = onTheWay(player)
  stateOf(player, visit, key, State.UnOpen)
  const alive = standing(visit)
  // With nobody left standing there is no one for a bomb to hit, so a member has to be revived
  // first.
  if (alive.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  const thing = hiddenOf(visit)[key]
  // A bomb hits one of the standing members at random. At 2500 each, four hits bring a member from
  // 10000 to 0.
  const code = thing === State.Boom ? alive[Math.floor(player.world.random() * alive.length)] : undefined
  if (code) {
    visit.hps[code] = Math.max(0, (visit.hps[code] ?? 0) - BLAST)
    // the HP come before the bomb that has changed them
    tellHps(player)
  }
  // Only an empty cell opens others along with it.
  const empty_list = thing ? [] : openedWith(visit, key)
  visit.map[key - 1] = thing === State.Boom ? State.BoomOpen : (thing ?? State.Opened)
  for (const one of empty_list) {
    visit.map[one - 1] = State.Opened
  }
  // The message names the thing that was found, so a bomb is sent as `Boom`, while the map keeps
  // `BoomOpen`.
  player.push(Tell.wonderCell, { cell: { key, value: thing ?? State.Opened }, empty_list, ...(code && { code }) })
}

function change(player: Player, key: number, from: number, to: number): Visit {
  const visit = onTheWay(player)
  stateOf(player, visit, key, from)
  visit.map[key - 1] = to
  return visit
}

function mark(player: Player, key: number): void {
  const visit = change(player, key, State.UnOpen, State.Mark)
  // The new mark is already counted. With a limit of 8, the eighth passes and the ninth makes 9
  // and is refused, which relies on a refused request leaving no change behind.
  if (visit.map.filter((state) => state === State.Mark).length > config().mark) {
    player.refuse(Tip.soldOut)
  }
  tellMap(player)
}

function openBox(player: Player, key: number): void {
  // The change of state comes first and works only for a found, closed box, so no box pays twice.
  const { level } = change(player, key, State.Box, State.BoxOpen)
  tellMap(player)
  player.award(ResAwardType.CommonTips, boxOf(level, key))
}

function leave(player: Player, key: number): void {
  const visit = onTheWay(player)
  stateOf(player, visit, key, State.Enter)
  // Found boxes must be opened before leaving, because the next floor replaces the map and they
  // would be lost.
  if (visit.map.includes(State.Box) || !mazes().has(visit.level + 1)) {
    player.refuse(Tip.unknownRequest)
  }
  enterFloor(player, visit, visit.level + 1)
  tellAll(player)
}

// ---------------------------------------------------------------- floor lords

function rateOf(player: Player): (code: number) => number | undefined {
  // The player's own level of idle income decides the rates. Without a row for it, the lookup
  // returns undefined for every resource.
  const level = player.get(EXPLORE, ExploreVal.Keys.gain_level)
  const rates = cfg.get('Explore').get('Idle').get(level)?.income ?? []
  return (code) => rates.find(([resource]) => resource === code)?.[1]
}

const prizeOf = (player: Player, { boss_reward, stone_reward = [] }: MazeRow): ItemPair[] =>
  withOwnIncome([...boss_reward, ...stone_reward], rateOf(player))

/** Uncovers the whole floor after its lord is beaten. Its bombs do no harm. */
function uncoverAll(visit: Visit, boss: number): void {
  const hidden = hiddenOf(visit)
  visit.map = visit.map.map((state, at) => {
    const thing = hidden[at + 1] ?? State.Opened
    return isCovered(state) ? (thing === State.Boom ? State.BoomOpen : thing) : state
  })
  // Runs after the other cells are uncovered and replaces the lord's own state: with the exit, or
  // on the last floor with a plain open cell. Either way he can't be fought again.
  visit.map[boss - 1] = mazes().has(visit.level + 1) ? State.Enter : State.Opened
}

function fight(player: Player, key: number, told: Parameters<typeof endFight>[2]): void {
  const visit = onTheWay(player)
  stateOf(player, visit, key, State.Boss)
  const maze = mazes().get(visit.level) ?? player.refuse(Tip.unknownRequest)
  if (standing(visit).length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  // The members enter the fight with the HP they have left. It gets a copy, so the visit changes
  // only through the callback below.
  const order = { fightId: maze.fight_id, lineUp: TEAM, shares: { left_hps: { ...visit.hps } } }
  const won = endFight(player, order, told, (outcome) => {
    // Merges by code, so that partners who aren't in the outcome keep their HP.
    visit.hps = { ...visit.hps, ...woundsOf(outcome) }
  })
  tellHps(player)
  if (won) {
    const prize = prizeOf(player, maze)
    uncoverAll(visit, key)
    player.push(Tell.wonderAward, { award: prize.map(([code, value]) => ({ key: code, value: String(value) })) })
    tellMap(player)
    payFight(player, maze.fight_id, prize)
  }
}

function revive(player: Player, place: number): void {
  const visit = onTheWay(player)
  // An empty place gives code 0, for which there are no HP, so the next check refuses it.
  const code = player.state.formations[TEAM]?.formation_data.find(({ key }) => key === place)?.value ?? 0
  // Only exactly 0 counts as fallen; unhurt, wounded and unknown partners are refused.
  if (visit.hps[code] !== 0) {
    player.refuse(Tip.unknownRequest)
  }
  // After the last lord there is nothing left to fight for, so a revival would be wasted.
  if (!mazes().has(visit.level + 1) && isLordBeaten(hiddenOf(visit), (cell) => visit.map[cell - 1])) {
    player.refuse(Tip.wayIsOver)
  }
  visit.hps[code] = FULL_HP
  tellHps(player)
}

/** Jumps to a floor near the deepest one that the player has reached, and pays the prizes of the floors above it. */
function jump(player: Player): void {
  mustBeOpen(player, 'WonderLandPage')
  const visit = visitOf(player)
  const best = player.state.wonderlandBest ?? 0
  const level = best - config().jump2
  // Allowed once a season, at the entrance, after a deep enough earlier tour, and only downwards.
  // With a best floor of 8 and a distance of 2 the target is 6, and the prizes of floors 1 to 5
  // are paid.
  if (visit.map.length > 0 || visit.hasJumped || best <= config().jump || visit.level >= level) {
    player.refuse(Tip.unknownRequest)
  }
  // No floor is entered yet: the map stays empty until the line-up is saved.
  player.state.wonderland = { ...visit, level, hasJumped: true }
  const above = mazes().values.filter(({ id }) => id < level)
  // the client doesn't offer the jump again
  tellPass(player)
  player.award(ResAwardType.CommonWin, combineItems(...above.map((maze) => prizeOf(player, maze))))
}

/** For developers: finds one thing of each kind, and marks a bomb. */
function lookAround(player: Player): void {
  const hidden = Object.entries(hiddenOf(visitOf(player))).map(([key, thing]) => [Number(key), thing] as const)
  // Returns 0 if the floor has too few things of the kind; there is no such cell, so the step that
  // uses it is refused.
  const first = (thing: number, skip = 0) => hidden.filter((one) => one[1] === thing)[skip]?.[0] ?? 0
  for (const key of [first(State.Boom), first(State.Box), first(State.Box, 1), first(State.Boss)]) {
    uncover(player, key)
  }
  mark(player, first(State.Boom, 1))
  openBox(player, first(State.Box))
}

/** The floor of this season. An older visit of a player doesn't count. */
function floorOf(role: Player): number {
  const { season, level = 0 } = role.facts.wonderland ?? {}
  // A role without a visit in this season gets the value of `climbedByCast`, limited by the number
  // of floors.
  return season === seasonOf(role) ? level : climbedByCast(role, 'WonderLandPage', mazes().keys.length)
}

/** Floors of covered cells, one below the other. They last for a season. */
export const wonderland = part({
  name: 'wonderland',
  ranks: {
    [RANKING]: {
      value: floorOf,
    },
  },
  day: endSeason,
  login: tellAll,
  // Offers a claim for each cell without looking at its state. `openBox` refuses those that aren't
  // found and closed boxes, so only these are paid.
  owes: (player, module) =>
    module === MODULE
      ? { name: '洞天', claims: visitOf(player).map.map((_, at) => () => openBox(player, at + 1)) }
      : undefined,
  linedUp(player, formationId) {
    // The same event has two meanings: during a visit it is a change of members that needs a
    // check, and at the entrance it starts the tour.
    if (formationId === TEAM && visitOf(player).map.length > 0) {
      keepTogether(player)
    } else if (formationId === TEAM && isOpen(player, uiidOf('WonderLandPage') ?? 0)) {
      begin(player)
    }
  },
  did(player, { id, body }) {
    // The ad is noted by another request. This adds the revival, under the same conditions as with
    // a pill.
    if (id === Ask.noteWatchedAd && body.type === AdType.TianMoRebirth) {
      revive(player, body.params[0]?.key ?? 0)
    }
  },
  swapped: passPlace,
  requests: {
    [Ask.uncoverCell]: (player, { index }) => uncover(player, index),
    [Ask.openWonderBox]: (player, { index }) => openBox(player, index),
    [Ask.markCell]: (player, { index }) => mark(player, index),
    [Ask.wonderland]: tellAll,
    [Ask.endWonderFight]: (player, { index, verify_data }) => fight(player, index, verify_data),
    [Ask.leaveWonderFloor]: (player, { index }) => leave(player, index),
    [Ask.unmarkCell](player, { index }) {
      change(player, index, State.Mark, State.UnOpen)
      tellMap(player)
    },
    [Ask.reviveInWonderland](player, { pos }) {
      // Pays first; if `revive` then refuses, the whole request is refused and the price isn't
      // lost.
      player.pay(config().resurrection)
      revive(player, pos)
    },
    [Ask.jumpInWonderland]: jump,
  },
  texts: {
    /** "wonderland 4": begins at that floor; "wonderland 4 seen": with some of its things found */
    wonderland(player, [floor = '1', seen]) {
      // Replaces any visit in progress, with its boards and HP. The line-up has to be saved
      // beforehand, since `begin` takes the members from it.
      player.state.wonderland = { ...newVisit(player), level: Number(floor) }
      begin(player)
      if (seen) {
        lookAround(player)
      }
    },
  },
})
