// Fights of the cast for servants, and calls for help, as time passes.
import { DAY, HOUR } from '../../../src/app/spans'
import { ChatSerTypeEnum, ClassTypeEnum } from '../../../src/social/chat/channels'
import { FriendVal } from '../../../src/social/friends/FriendVal'
import { knownCast, willingCast } from '../../cast/cast'
import { isOfCast, isUp } from '../../cast/people'
import { stageOf } from '../../openings'
import type { Player } from '../../Player'
import { tellNews } from '../../rows'
import { HELP } from '../../tables/social/friends'
import type { World } from '../../World'
import { guildIdOf, say } from '../chatLines'
import { huntAlone, rescueAlone } from './fights'
import { bind, bondsOf, idOf, isRelated, masterOf, openSlots, peopleOf, takesPart, tellServants } from './records'
import { FRIENDS } from './stamina'
import { countTribute } from './tribute'

/** chances within an hour: an attack on a player, an attack on a player's servant, a call for help by a member of the guild */
const [FOR_HIM, FOR_HIS, CALLS] = [0.12, 0.1, 0.3]
/** chance within a minute that a guild member answers a player's call */
const FOLLOWS = 0.15

const pick = <T>(world: World, list: readonly T[]): T | undefined => list[Math.floor(world.random() * list.length)]
const isBusy = (role: Player): boolean => bondsOf(role).own.length >= openSlots(role)

/** Gives strong roles of the cast weak ones as servants, so that players find both free roles and servants. */
export function settleCast(cast: readonly Player[]): void {
  const able = cast.filter(takesPart)
  if (able.length > 0 && !able.some(masterOf)) {
    const ranked = [...able].sort((a, b) => stageOf(b) - stageOf(a))
    const lords = ranked.slice(0, Math.floor(ranked.length / 5))
    for (const [at, lord] of lords.entries()) {
      const servant = ranked[ranked.length - 1 - 3 * at]
      if (servant && !lords.includes(servant)) {
        bind(lord, servant)
      }
    }
  }
}

/** Chooses a role whose stage is near the player's. */
function hunterOf(player: Player, fierce: readonly Player[]): Player | undefined {
  const stage = stageOf(player)
  const able = fierce.filter(
    (one) => !isBusy(one) && !isRelated(one, player) && Math.abs(stageOf(one) - stage) <= 3 + stage / 5,
  )
  return pick(player.world, able)
}

function attackPlayer(player: Player, fierce: readonly Player[]): void {
  const { world } = player
  const hunter = hunterOf(player, fierce)
  if (!hunter) {
    return
  }
  if (!masterOf(player) && world.random() < FOR_HIM) {
    huntAlone(hunter, player)
    return
  }
  const servant = world.players.get(pick(world, bondsOf(player).own)?.id ?? 0)
  if (servant && isOfCast(servant) && servant !== hunter && world.random() < FOR_HIS) {
    huntAlone(hunter, servant)
  }
}

/** Lets a member of the player's guild that has an overlord call for help. */
function callForHelp(player: Player): void {
  const { world, state } = player
  const mates = knownCast(world, state.nid).filter(
    (one) => guildIdOf(one) > 0 && guildIdOf(one) === guildIdOf(player) && isUp(one),
  )
  const caller = pick(
    world,
    mates.filter((one) => masterOf(one) && masterOf(one) !== player),
  )
  if (caller && world.random() < CALLS) {
    ask(caller)
  }
}

export function ask(caller: Player): void {
  const params = [caller.state.name, masterOf(caller)?.state.name ?? '']
  say(caller, ChatSerTypeEnum.guild, String(HELP), ClassTypeEnum.help, { params })
}

const playersOf = (world: World, nid: number): Player[] =>
  [...world.players.values()].filter((one) => one.facts.nid === nid && !isOfCast(one) && takesPart(one))

export function hour(world: World): void {
  if (world.clock.isOver(DAY)) {
    // after a long pause only the last day counts, since the fights would take long
    return
  }
  for (const { id } of world.servers) {
    const players = playersOf(world, id)
    if (players.length > 0) {
      const fierce = willingCast(world, id, 'fierce')
      settleCast(knownCast(world, id))
      for (const player of players) {
        attackPlayer(player, fierce)
        callForHelp(player)
      }
    }
  }
}

/** Lets a member of the guild answer the player's call and fight the overlord. */
function answerCall(player: Player): void {
  const { world, state } = player
  const called = player.get(FRIENDS, FriendVal.Keys.helpTime)
  if (masterOf(player) && world.now() - called < HOUR && world.random() < FOLLOWS) {
    const mates = willingCast(world, state.nid, 'kind').filter((one) => guildIdOf(one) === guildIdOf(player))
    const helper = pick(
      world,
      mates.filter((one) => stageOf(one) >= stageOf(masterOf(player) ?? one) && idOf(one) !== bondsOf(player).master),
    )
    if (helper) {
      rescueAlone(helper, player)
    }
  }
}

export function minute(world: World): void {
  for (const player of world.players.values()) {
    if (player.isOnline && player.state.bonds) {
      countTribute(player)
      answerCall(player)
    }
  }
  tellNews(world, 'servants', (player) => (player.facts.bonds ? peopleOf(player) : []), tellServants)
}
