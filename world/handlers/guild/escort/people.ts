// The cast's part in the escorts: carrying, robbing, and the state before a player's first visit.
import { Duel } from '../../../../src/battle/duels'
import { WON } from '../../../../src/battle/rules'
import { GuildTransVal } from '../../../../src/guild/escort/rules'
import { fightAgain } from '../../../battles'
import { knownCast, willingCast } from '../../../cast/cast'
import { duel } from '../../../cast/duels'
import { isOfCast, isUp } from '../../../cast/people'
import { cfg } from '../../../config'
import { lineUpOf } from '../../../lineUps'
import type { Player } from '../../../Player'
import { EscortLog } from '../../../tables/guild/escort'
import type { World } from '../../../World'
import { seedOf } from '../../pvp/seats'
import { guildsOf } from '../castGuilds'
import { type Guild, guildOf, rolesOf } from '../records'
import { bringIn, bringInUnseen, changeHands, holdOn, nameOfBox, setOff } from './carrying'
import {
  type Box,
  burdenOf,
  config,
  ESCORT,
  escortsOf,
  knownTerritory,
  newTerritory,
  noteOn,
  pick,
  putBox,
  reachable,
  record,
  type Territory,
  tellBox,
  tellMates,
  wayNow,
} from './territories'

const { trans_count } = GuildTransVal.Keys
/** least number of boxes on their way in a territory that a player looks at */
const LIVELY = 2
/** highest number of seconds since these boxes have set off */
const EARLIER = 150
/** seconds for which a player counts as looking at a territory */
const ATTENTION = 900
/** chances within a minute: that a box sets off where no player looks, and that a guild is robbed */
const [QUIET, GREEDY] = [0.03, 0.12]
/** number of guilds with which each guild has fought before the first visit, and the share of fights that it has lost */
const FIGHTS = 4
const LOSES = 0.6
/** number of treasures of each kind in a treasure house before the first visit */
const STORED = [6, 4, 2, 1]

/** things that were found in the treasure house before: thing, count */
const foundBefore = (): string[][] =>
  config().treasury_use_id.map((id) => {
    const { drop_list_c: [thing = 0] = [], drop_num: [count = 1] = [] } = cfg.get('Prop').get('Drop').get(id) ?? {}
    return [String(thing), String(count)]
  })

const isFree = (role: Player): boolean =>
  isOfCast(role) && isUp(role) && !burdenOf(role) && role.get(ESCORT, trans_count) < config().carry_num

const waiting = ({ boxes }: Territory): Box[] => boxes.filter(({ type, carrier }) => type > 0 && carrier === 0)
const onTheWay = ({ boxes }: Territory): Box[] => boxes.filter(({ carrier }) => carrier > 0)

function carryHome(world: World, guild: Guild, territory: Territory, ago = 0): void {
  const members = rolesOf(world, guild).filter(isFree)
  const boxes = waiting(territory)
  if (members.length > 0 && boxes.length > 0) {
    setOff(pick(world, members), guild, pick(world, boxes), ago)
  }
}

// ---------------------------------------------------------------- robberies

/** Whether the thief wins. A battle is only simulated for a player's line-up; two roles of the cast compare their power. */
function wins(thief: Player, carrier: Player): boolean {
  const { world } = thief
  if (isOfCast(carrier)) {
    return duel(thief, carrier).isWon
  }
  const order = { fightId: Duel.escort, seed: seedOf(world), own: lineUpOf(thief), rival: lineUpOf(carrier) }
  return fightAgain(null, order)?.result === WON
}

function rob(thief: Player, guild: Guild, box: Box): void {
  const { world, state } = thief
  const carrier = world.players.get(box.carrier)
  if (!carrier) {
    setOff(thief, guild, box)
  } else if (box.side === state.guild) {
    return
  } else if (wins(thief, carrier)) {
    changeHands(thief, guild, box)
    tellBox(world, guild, box)
    tellMates(thief)
  } else {
    holdOn(thief, box)
  }
}

/** Lets a role of the cast rob another guild. */
function letCastRob(world: World, nid: number): void {
  const thief = willingCast(world, nid, 'fierce').find((role) => isFree(role) && guildOf(role))
  const others = reachable(world, nid)
    .flatMap((id) => Object.values(world.common('guilds', id).all))
    .filter(({ id }) => id !== thief?.state.guild && knownTerritory(world, id))
  const guild = others.length > 0 ? pick(world, others) : undefined
  const boxes = guild ? (knownTerritory(world, guild.id)?.boxes.filter(({ type }) => type > 0) ?? []) : []
  if (thief && guild && boxes.length > 0) {
    rob(thief, guild, pick(world, boxes))
  }
}

// ---------------------------------------------------------------- passing time

/** Returns a guild's territory. The first call fills it, as if the guild had been active before. */
export function lookAt(world: World, guild: Guild): Territory {
  const { territories, scores } = escortsOf(world, guild.id)
  if (!territories[guild.id]) {
    const territory = newTerritory(world)
    territories[guild.id] = territory
    const members = rolesOf(world, guild).filter(isOfCast)
    if (members.length > 0) {
      territory.treasure = [...STORED]
      const finds = foundBefore()
      territory.finds = members.slice(0, finds.length).map(({ state }, at) => [state.name, ...(finds[at] ?? [])])
    }
    for (const { state } of members.filter((_, at) => at % 2 === 0)) {
      const points = 10 + 5 * Math.floor(world.random() * 10)
      scores[state.role_id] = points
      territory.score += points
    }
  }
  return territories[guild.id] as Territory
}

/** Keeps boxes on their way in a territory that a player looks at. */
export function enliven(world: World, guild: Guild): void {
  const territory = lookAt(world, guild)
  for (let missing = LIVELY - onTheWay(territory).length; missing > 0; missing--) {
    carryHome(world, guild, territory, Math.floor(world.random() * EARLIER))
  }
}

/** Gives all guilds in reach a territory and records of former fights. */
export function beginContest(world: World, nid: number): void {
  const guilds = reachable(world, nid).flatMap((id) => guildsOf(world, id))
  const fresh = guilds.filter(({ id }) => !knownTerritory(world, id))
  for (const guild of fresh) {
    lookAt(world, guild)
  }
  for (const guild of fresh) {
    const others = guilds.filter((other) => other.id !== guild.id)
    for (const other of others.slice(0, FIGHTS)) {
      addFormerFight(world, guild, other)
    }
  }
}

/** Adds a former fight between two guilds to the records. */
function addFormerFight(world: World, guild: Guild, other: Guild): void {
  const [own, thief] = [guild, other].map((one) => pick(world, rolesOf(world, one).filter(isOfCast)))
  const box = pick(world, lookAt(world, guild).boxes)
  if (own && thief) {
    const names = [thief.state.name, own.state.name, nameOfBox(box)]
    const isLost = world.random() < LOSES
    record(world, guild, other, isLost ? EscortLog.robbed : EscortLog.defended, ...(isLost ? names : swapped(names)))
    noteOn(world, box, EscortLog.started, own.state.name, nameOfBox(box))
    noteOn(world, box, EscortLog.givenUp, own.state.name, nameOfBox(box))
  }
}

const swapped = ([first = '', second = '', ...rest]: readonly string[]): string[] => [second, first, ...rest]

function settle(world: World, guild: Guild, territory: Territory): void {
  for (const box of territory.boxes) {
    const carrier = world.players.get(box.carrier)
    if (carrier && wayNow(world, guild, box).left <= 0) {
      bringIn(carrier, guild, box)
    } else if (box.type === 0 && box.next <= world.now()) {
      putBox(world, box)
      tellBox(world, guild, box)
    }
  }
}

/** The guilds whose territory a player looks at. Clients don't report that a player has left. */
function watchedNow(world: World): Set<number | undefined> {
  const isLooking = ({ isOnline, state }: Player) => isOnline && (state.escort?.viewed ?? 0) > world.now() - ATTENTION
  return new Set([...world.players.values()].filter(isLooking).map(({ state }) => state.escort?.view))
}

/** Brings in boxes that have arrived, and puts new ones in place. Boxes set off only while `isOpen`. */
export function goOn(world: World, nid: number, isOpen: boolean): void {
  const { territories } = world.common('escorts', nid)
  const watched = watchedNow(world)
  for (const guild of Object.values(world.common('guilds', nid).all)) {
    const territory = territories[guild.id]
    if (territory) {
      settle(world, guild, territory)
      const isWatched = watched.has(guild.id)
      const leaving = isWatched ? Number(onTheWay(territory).length < LIVELY) : world.clock.often(QUIET)
      for (let left = isOpen ? leaving : 0; left > 0; left--) {
        carryHome(world, guild, territory)
      }
    }
  }
  const isContested = isOpen && Object.keys(territories).length > 0
  for (let left = isContested ? world.clock.often(GREEDY) : 0; left > 0; left--) {
    letCastRob(world, nid)
  }
}

/** Makes up for a day that no player has seen: each role of the cast brings in as many boxes as a day allows. */
export function goOnUnseen(world: World, nid: number, isOpen: boolean): void {
  goOn(world, nid, false)
  for (const role of isOpen ? knownCast(world, nid) : []) {
    const own = guildOf(role)
    const left = config().carry_num - role.get(ESCORT, trans_count)
    if (own && knownTerritory(world, own.id) && left > 0 && !burdenOf(role)) {
      bringInUnseen(role, own, left)
    }
  }
}

/** Resets the cast's counts of the day, since `day` runs only for players. */
export function rest(world: World, nid: number): void {
  for (const role of knownCast(world, nid).filter((one) => one.get(ESCORT, trans_count) > 0)) {
    role.set(ESCORT, { [trans_count]: 0 })
  }
}
