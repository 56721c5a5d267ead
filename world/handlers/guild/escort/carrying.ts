// Carrying a box: taking it up, fighting for it, putting it down, bringing it in.

import { Tell } from '../../../../proto'
import { Duel } from '../../../../src/battle/duels'
import { WON } from '../../../../src/battle/rules'
import { GuildTransVal, hurryCost, waitAfter } from '../../../../src/guild/escort/rules'
import { ChatSerTypeEnum } from '../../../../src/social/chat/channels'
import { isOfCast } from '../../../cast/people'
import { faceOf } from '../../../faces'
import { lineUpOf } from '../../../lineUps'
import { achieve } from '../../../measures'
import type { Player } from '../../../Player'
import { EscortLog, EscortTip } from '../../../tables/guild/escort'
import type { World } from '../../../World'
import { settleFight } from '../../battle'
import { proclaim } from '../../chatLines'
import { seedOf } from '../../pvp/seats'
import { takeSide } from '../guildRanks'
import { type Guild, guildOf, serverOfGuild } from '../records'
import {
  type Box,
  burdenOf,
  config,
  crossesServers,
  ESCORT,
  empty,
  escortsOf,
  guildById,
  isRunning,
  knownTerritory,
  matesHere,
  newBox,
  noteOn,
  record,
  rowOf,
  tellBox,
  tellBurden,
  tellHouse,
  tellMates,
  wayNow,
} from './territories'

const { Keys } = GuildTransVal
/** share of the unseen boxes that come from other guilds */
const LOOTED = 0.5
/** seconds by which clients' clocks may differ */
const SLACK = 2

export const nameOfBox = (box: Box): string => rowOf(box)?.name ?? ''

/** Shows a tip to the online members of a guild, on any page. */
export function roll(world: World, guild: Guild, tip_id: number, ...params: string[]): void {
  for (const mate of matesHere(world, guild)) {
    mate.push(Tell.tip, { tip_id, req_id: 0, params })
  }
}

// ---------------------------------------------------------------- taking up and putting down

/** Gives a box to a role. `ago`: seconds since it has set off. */
export function takeUp(role: Player, guild: Guild, box: Box, ago = 0): void {
  const { world, state } = role
  const nth = role.get(ESCORT, Keys.trans_count)
  Object.assign(box, { carrier: state.role_id, side: state.guild ?? 0, since: world.now() - ago, nth })
  state.escort = { ...state.escort, carries: { guild: guild.id, idx: box.idx } }
}

/** Takes the box from its carrier. The box stays at the place that it has reached. */
export function putDown(world: World, guild: Guild, box: Box): void {
  const carrier = world.players.get(box.carrier)
  Object.assign(box, { pos: Math.round(wayNow(world, guild, box).at), carrier: 0, side: 0 })
  if (carrier) {
    carrier.state.escort = { ...carrier.state.escort, carries: undefined }
  }
}

function tellAll(role: Player, guild: Guild, box: Box): void {
  tellBox(role.world, guild, box)
  tellBurden(role)
  tellMates(role)
}

// ---------------------------------------------------------------- conditions

/** Returns a box that the player can reach, with its guild; refuses any other. */
function checkBox(player: Player, guildId: number, idx: number): { guild: Guild; box: Box } {
  const { world, state } = player
  if (!isRunning(world)) {
    player.refuse(EscortTip.closed)
  }
  const guild = guildById(world, guildId)
  const box = guild && knownTerritory(world, guildId)?.boxes[idx - 1]
  if (!guild || !box?.type) {
    player.refuse(EscortTip.noBox)
  }
  const isNear = world.common('guilds', state.nid).all[guildId] !== undefined
  if (!isNear && !crossesServers(world.today())) {
    player.refuse(EscortTip.tooFar)
  }
  return { guild, box }
}

function checkHands(player: Player): void {
  const { world } = player
  if (burdenOf(player)) {
    player.refuse(EscortTip.carrying)
  }
  if (player.get(ESCORT, Keys.trans_count) >= config().carry_num) {
    player.refuse(EscortTip.noTries)
  }
  const [count, since] = [player.get(ESCORT, Keys.giveup_count), player.get(ESCORT, Keys.giveup_time)]
  const wait = waitAfter(config().waive_time, count, since, world.now())
  if (wait > 0) {
    player.refuse(EscortTip.coolDown, `${wait}秒`)
  }
}

// ---------------------------------------------------------------- actions

/** Lets a role set off with a box that has no carrier. */
export function setOff(role: Player, guild: Guild, box: Box, ago = 0): void {
  const { world, state } = role
  const own = guildOf(role)
  takeUp(role, guild, box, ago)
  if (own && own !== guild && own.id !== guild.id) {
    noteOn(world, box, EscortLog.taken, state.name, nameOfBox(box))
    tellRobbery(world, guild, own, EscortLog.taken, [state.name, nameOfBox(box)])
  } else {
    noteOn(world, box, EscortLog.started, state.name, nameOfBox(box))
  }
  tellAll(role, guild, box)
}

/** Reports a robbery: at once to the online members of the robbed guild, and in the records of both guilds. */
function tellRobbery(world: World, victim: Guild, thief: Guild, line: number, params: string[]): void {
  const [name = '', ...rest] = params
  record(world, victim, thief, line, ...params)
  record(world, thief, victim, EscortLog.looted, name, rest.at(-1) ?? '')
  for (const mate of matesHere(world, victim)) {
    mate.push(Tell.escortNews, { type: GuildTransVal.Alert.robbed })
  }
  roll(world, victim, EscortTip.robbed, name)
  const said = [thief.name, name, victim.name, rest.at(-1) ?? '']
  proclaim(world, serverOfGuild(victim.id) ?? 0, EscortTip.heardRobbed, said, ChatSerTypeEnum.trans)
}

/** Gives a box to the thief who has won the fight for it. */
export function changeHands(thief: Player, guild: Guild, box: Box): void {
  const { world, state } = thief
  const carrier = world.players.get(box.carrier)
  const [loser, own] = [carrier && guildOf(carrier), guildOf(thief)]
  putDown(world, guild, box)
  takeUp(thief, guild, box)
  const params = [state.name, carrier?.state.name ?? '', nameOfBox(box)]
  noteOn(world, box, EscortLog.robbed, ...params)
  if (loser && own) {
    tellRobbery(world, loser, own, EscortLog.robbed, params)
  }
  if (carrier) {
    tellBurden(carrier)
    tellMates(carrier)
  }
}

export function holdOn(thief: Player, box: Box): void {
  const { world, state } = thief
  const carrier = world.players.get(box.carrier)
  const [loser, own] = [carrier && guildOf(carrier), guildOf(thief)]
  const params = [carrier?.state.name ?? '', state.name, nameOfBox(box)]
  noteOn(world, box, EscortLog.defended, ...params)
  if (loser && own) {
    record(world, loser, own, EscortLog.defended, ...params)
  }
}

function fightFor(player: Player, guild: Guild, box: Box): void {
  const { world } = player
  const rival = world.players.get(box.carrier) ?? player.refuse(EscortTip.noBox)
  const [team, begin_seed] = [lineUpOf(rival), seedOf(world)]
  const fight = settleFight(player, { fightId: Duel.escort, seed: begin_seed, rival: team })
  player.push(Tell.escortFight, { team, begin_seed })
  if (fight?.result === WON) {
    changeHands(player, guild, box)
  } else {
    holdOn(player, box)
  }
  tellAll(player, guild, box)
}

export function take(player: Player, guildId: number, idx: number): void {
  const { guild, box } = checkBox(player, guildId, idx)
  checkHands(player)
  if (box.carrier === 0) {
    setOff(player, guild, box)
  } else if (box.side === player.state.guild) {
    player.refuse(EscortTip.ofMate)
  } else {
    fightFor(player, guild, box)
  }
}

export function giveUp(player: Player): void {
  const { guild, box } = burdenOf(player) ?? player.refuse(EscortTip.noBox)
  putDown(player.world, guild, box)
  noteOn(player.world, box, EscortLog.givenUp, player.state.name, nameOfBox(box))
  player.set(ESCORT, {
    [Keys.giveup_time]: player.world.now(),
    [Keys.giveup_count]: player.get(ESCORT, Keys.giveup_count) + 1,
  })
  tellAll(player, guild, box)
}

/** The points for bringing a box in. */
const worthOf = (guild: Guild, box: Box): number =>
  Math.floor((rowOf(box)?.point ?? 0) * (box.side === guild.id ? 1 + config().extra_add : 1))

function count(role: Player, own: Guild, box: Box, points: number): void {
  const { world, state } = role
  const escorts = escortsOf(world, own.id)
  escorts.scores[state.role_id] = (escorts.scores[state.role_id] ?? 0) + points
  escorts.sides ??= {}
  takeSide(escorts.sides, role)
  const home = knownTerritory(world, own.id)
  if (home) {
    const stored = home.treasure[box.type - 1] ?? 0
    home.score += points
    home.treasure[box.type - 1] = Math.min(stored + 1, config().treasury_limit[box.type - 1] ?? 0)
    for (const mate of matesHere(world, own)) {
      tellHouse(mate, home)
    }
  }
}

/** Brings a box into the treasure house of the carrier's guild. */
export function bringIn(role: Player, guild: Guild, box: Box): void {
  const { world, state } = role
  const own = guildOf(role)
  if (!own || own.id !== box.side) {
    // the carrier has left the guild for which the box was carried
    putDown(world, guild, box)
  } else {
    const points = worthOf(guild, box)
    count(role, own, box, points)
    const isHome = own.id === guild.id
    record(world, guild, own, isHome ? EscortLog.home : EscortLog.away, state.name, nameOfBox(box))
    roll(world, own, EscortTip.arrived, faceOf(role).name)
    const due = isOfCast(role) ? undefined : [...(state.escort?.due ?? []), [box.type, box.level, points] as const]
    state.escort = { ...state.escort, carries: undefined, due: due as [number, number, number][] | undefined }
    empty(world, box)
    achieve(role, 'escorts')
    role.set(ESCORT, { [Keys.trans_count]: role.get(ESCORT, Keys.trans_count) + 1, [Keys.have_award]: Number(!!due) })
  }
  tellAll(role, guild, box)
}

/** Brings in a number of boxes for a role of the cast, without showing them on their way. */
export function bringInUnseen(role: Player, own: Guild, boxes: number): void {
  const { world } = role
  for (let left = boxes; left > 0; left--) {
    const box = { ...newBox(world, left), side: world.random() < LOOTED ? 0 : own.id }
    count(role, own, box, worthOf(own, box))
  }
  achieve(role, 'escorts', boxes)
  role.set(ESCORT, { [Keys.trans_count]: role.get(ESCORT, Keys.trans_count) + boxes })
}

export function arrive(player: Player): void {
  const { guild, box } = burdenOf(player) ?? {}
  if (guild && box && wayNow(player.world, guild, box).left <= SLACK) {
    bringIn(player, guild, box)
  }
}

/** Pays for the rest of the way and brings the box in. */
export function hurry(player: Player): void {
  const { guild, box } = burdenOf(player) ?? player.refuse(EscortTip.noBox)
  if (box.side !== player.state.guild) {
    // the box can't be brought in for another guild
    player.refuse(EscortTip.noBox)
  }
  player.pay([hurryCost(config().transport_cost, wayNow(player.world, guild, box).left)])
  bringIn(player, guild, box)
}
