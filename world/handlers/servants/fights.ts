/*
 * Lets roles catch servants, revolt, rescue guild mates and release servants. With a client, a
 * request first checks the rules, then settles the fight with the client's seed, writes the logs
 * and changes the bonds last. The order matters, because the logs depend on who was overlord
 * before. Roles without a client take the same course, but without stamina, awards and most of the
 * checks, so their callers have to choose fitting roles.
 */
import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { LING_QI, PILL } from '../../../src/app/items/things'
import { LOST, WON } from '../../../src/battle/rules'
import { fightAgain } from '../../battles'
import { duel } from '../../cast/duels'
import { isOfCast } from '../../cast/people'
import { lineUpOf, toldLineUp } from '../../lineUps'
import type { Player, Reward } from '../../Player'
import { FriendTip } from '../../tables/social/friends'
import type { NetTeam } from '../../teams'
import { settleFight } from '../battle'
import { guildIdOf } from '../chatLines'
import { handOver } from '../dues'
import { roleBy } from '../friends/records'
import { byTime } from '../items'
import { seedOf } from '../pvp/seats'
import { bind, bondsOf, free, isOthersNow, masterOf, openSlots, servantOf, takesPart, write } from './records'
import { friendRules, tire } from './stamina'

type Verified = Message<'Verify_Data'>

/** events in the log */
const Kind = { caught: 1, attacked: 2, revolt: 3, rescue: 4, taken: 5, released: 6 } as const
/** awards for a rescue; some are given in minutes of income */
const THANKS: readonly Reward[] = [
  [LING_QI, 15],
  [PILL, 4],
]

function isWonAgainst(player: Player, rival: NetTeam, fightId: number, { begin_seed }: Verified): boolean {
  // Comes before the result is known, so lost fights tire the player as well. A fight that yields
  // no result counts as lost.
  tire(player)
  return settleFight(player, { fightId, seed: begin_seed, rival })?.result === WON
}

function tellCatch(hunter: Player, prey: Player, isWon: boolean): void {
  const result = isWon ? WON : LOST
  // Must be read before `bind`, which makes the hunter the overlord.
  const holder = masterOf(prey)
  write(hunter, [Kind.caught, 1, result], hunter, prey)
  if (holder) {
    write(holder, isWon ? [Kind.taken, 1, WON] : [Kind.attacked, 1, LOST], hunter, isWon ? prey : holder)
  }
  // A servant that was defended by its overlord hears nothing of it: after a lost hunt only hunter
  // and holder get an entry. A free role is told in either case, since it fought itself.
  if (isWon || !holder) {
    write(prey, [Kind.attacked, 1, result], hunter, prey)
  }
}

/** Fights for a servant: against the servant's overlord, or against the servant if it is free. */
export function hunt(player: Player, id: number, verified: Verified): void {
  const prey = roleBy(player, id)
  const [own, holder] = [masterOf(player), masterOf(prey)]
  if (prey === player) {
    player.refuse(FriendTip.ownName)
  }
  // Without the test of `own`, two free roles would seem to share an overlord, as both have
  // undefined.
  if (own && (prey === own || holder === own)) {
    player.refuse(FriendTip.ownOverlord)
  }
  if (servantOf(player, id)) {
    player.refuse(FriendTip.isServant)
  }
  if (!takesPart(prey)) {
    player.refuse(FriendTip.tooYoung)
  }
  if (isOthersNow(player, prey)) {
    player.refuse(FriendTip.changed)
  }
  // A catch adds a servant, so a full list is refused here, before the fight tires the player.
  if (bondsOf(player).own.length >= openSlots(player)) {
    player.refuse(FriendTip.noSlot)
  }
  const rival = holder ? toldLineUp(player, holder, 'overlord') : toldLineUp(player, prey, 'card')
  const isWon = isWonAgainst(player, rival, friendRules().fight_id, verified)
  tellCatch(player, prey, isWon)
  if (isWon) {
    bind(player, prey)
  }
}

function tellRevolt(rebel: Player, master: Player, result: number): void {
  // Side 1 is the role that acted, side 2 the one it acted against; both get the same result.
  write(rebel, [Kind.revolt, 1, result], rebel, master)
  write(master, [Kind.revolt, 2, result], rebel, master)
}

export function revolt(player: Player, verified: Verified): void {
  const master = masterOf(player) ?? player.refuse(FriendTip.noOverlord)
  const isWon = isWonAgainst(player, toldLineUp(player, master, 'card'), friendRules().fight_id2, verified)
  tellRevolt(player, master, isWon ? WON : LOST)
  if (isWon) {
    free(player)
  }
}

function tellRescue(helper: Player, servant: Player, master: Player, isWon: boolean): void {
  const result = isWon ? WON : LOST
  write(helper, [Kind.rescue, 1, result], helper, servant)
  write(master, [Kind.rescue, 2, result], helper, master)
  if (isWon) {
    // The servant hears only of success. Side 2 of this event is the one set free, while side 1 in
    // `tellCatch` is the overlord who lost a servant.
    write(servant, [Kind.taken, 2, WON], helper, servant)
  }
}

/** Frees a member of the player's guild from its overlord, after a fight. */
export function rescue(player: Player, id: number, verified: Verified): void {
  const servant = roleBy(player, id)
  const master = masterOf(servant) ?? player.refuse(FriendTip.free)
  // The first test keeps out players without a guild, who would otherwise match servants without
  // one.
  if (!guildIdOf(player) || guildIdOf(player) !== guildIdOf(servant)) {
    player.refuse(FriendTip.noMate)
  }
  // Rules out a rescue from oneself, from an overlord that both share, and of oneself.
  if (master === player || master === masterOf(player) || servant === player) {
    player.refuse(FriendTip.ownOverlord)
  }
  if (isOthersNow(player, servant)) {
    player.refuse(FriendTip.changed)
  }
  const isWon = isWonAgainst(player, toldLineUp(player, master, 'overlord'), friendRules().fight_id, verified)
  tellRescue(player, servant, master, isWon)
  if (isWon) {
    free(servant)
  }
  // After a lost fight the list is empty, but the client still gets the message.
  const awards = isWon ? THANKS.map((one) => byTime(player, one)) : []
  player.give(awards)
  player.push(Tell.servantRescue, { awards: awards.map(([key, count]) => ({ key, value: String(count) })) })
}

export function release(player: Player, id: number): void {
  const servant = servantOf(player, id) ? roleBy(player, id) : player.refuse(FriendTip.free)
  write(servant, [Kind.released, 1, WON], player, servant)
  // The overlord asks for this itself, so the waiting tribute goes through `handOver` instead of
  // `keep`, which `free` uses otherwise.
  free(servant, handOver)
}

// ---------------------------------------------------------------- without a client

/** Tells which role wins. A battle is only simulated for a player's line-up; two roles of the cast compare their power. */
function beats(one: Player, other: Player): boolean {
  if (isOfCast(one) && isOfCast(other)) {
    return duel(one, other).isWon
  }
  const { fight_id: fightId } = friendRules()
  // No client sends a seed here, so it is made from the world.
  const order = { fightId, seed: seedOf(one.world), own: lineUpOf(one), rival: lineUpOf(other) }
  return fightAgain(null, order)?.result === WON
}

/** Lets a role fight for a servant without a client. */
export function huntAlone(hunter: Player, prey: Player): void {
  const isWon = beats(hunter, masterOf(prey) ?? prey)
  tellCatch(hunter, prey, isWon)
  if (isWon) {
    bind(hunter, prey)
  }
}

export function rescueAlone(helper: Player, servant: Player): void {
  const master = masterOf(servant)
  // Nothing happens if the servant is free by now or serves the helper.
  if (master && master !== helper) {
    const isWon = beats(helper, master)
    tellRescue(helper, servant, master, isWon)
    if (isWon) {
      free(servant)
    }
  }
}
