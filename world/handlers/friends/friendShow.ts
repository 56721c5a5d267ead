/*
 * Fills a player's social lists for display when the text friend_show arrives. Roles are picked
 * from the cast of the player's server by fixed places, then go through the same record functions
 * as real friendships and bonds. Friends come first, then gifts, applicants and bans, and the
 * servants' tribute is counted last.
 */
import { Tell } from '../../../proto'
import { HOUR } from '../../../src/app/spans'
import { castOf } from '../../cast/cast'
import type { Player } from '../../Player'
import { part } from '../../part'
import { huntAlone } from '../servants/fights'
import { bind, bondsOf, free, masterOf, tellServants } from '../servants/records'
import { countTribute } from '../servants/tribute'
import { apply, befriend, friendsOf, give, idOf, infoOf } from './records'

/** places in the list of the cast */
const [FRIENDS, GIVERS, APPLICANTS] = [
  [1, 3, 5, 7, 11, 15, 19, 23],
  [3, 7],
  [9, 13, 35],
] as const
const [BANNED, SERVANTS, THIEVES] = [[20], [8, 28, 39], [0, 10, 38]] as const

/** Gives the player friends with gifts, applicants, a banned player, and servants with tribute. */
function showFriends(player: Player): void {
  const { world, state } = player
  const cast = castOf(world, state.nid)
  // Places beyond the end of the cast are left out instead of yielding undefined.
  const people = (places: readonly number[]) => places.flatMap((at) => cast[at] ?? [])
  for (const friend of people(FRIENDS)) {
    befriend(friend, player)
    player.push(Tell.friend, { friend_info: infoOf(player, friend) })
  }
  // Places 3 and 7 are among the friends too, so the givers are already befriended here.
  for (const friend of people(GIVERS)) {
    give(friend, player)
  }
  for (const one of people(APPLICANTS)) {
    apply(one, player)
  }
  const banned = people(BANNED)
  friendsOf(player).black = banned.map(idOf)
  player.push(Tell.friends, { friend_info: banned.map((one) => infoOf(player, one)) })
  for (const servant of people(SERVANTS)) {
    // Servants kept from an earlier call aren't bound a second time.
    if (masterOf(servant) !== player) {
      bind(player, servant)
    }
  }
  for (const servant of bondsOf(player).own) {
    // Moves the start of each bond back six hours, before countTribute runs. The prey is bound
    // only afterwards and keeps its own time.
    servant.since -= 6 * HOUR
  }
  // another player has attacked this one, and a third one has taken a servant
  const [thief, holder, prey] = people(THIEVES)
  if (thief && holder && prey) {
    huntAlone(thief, player)
    free(player)
    bind(player, prey)
    bind(holder, prey)
  }
  countTribute(player)
  tellServants(player)
}

export const friendShow = part({ name: 'friendShow', texts: { friend_show: showFriends } })
