// Stored friendships, and the information that players get about each other.

import { Tell } from '../../../proto'
import { Done } from '../../../src/social/friends/FriendVal'
import { castOf } from '../../cast/cast'
import { isOfCast } from '../../cast/people'
import { faceOf } from '../../faces'
import type { Player, Reward } from '../../Player'
import { FriendTip } from '../../tables/social/friends'
import { handOver, keep } from '../dues'
import { byTime } from '../items'
import { friendRules } from '../servants/stamina'

/** limit for gifts that wait for an absent player */
const MOST_GIFTS = 1500

export interface Friendships {
  /** role ids */
  list: number[]
  black: number[]
  /** applicant -> time of the application */
  asked: { [role: number]: number }
  /** friends whose gifts wait; a friend is listed once for each gift */
  gifts: number[]
  /** friends that got a gift on this day */
  given: { day: number; to: number[] }
  /** recommended players, and the time of the recommendation */
  shown: number[]
  shownAt: number
  /** roles of the cast have applied to the new player */
  isGreeted: boolean
  /** the client has removed all applicants from its list, although some of them still wait */
  isRecalled?: boolean
}

declare module '../../Player' {
  interface State {
    friends?: Friendships
  }
}

const nobody = (): Friendships => ({
  list: [],
  black: [],
  asked: {},
  gifts: [],
  given: { day: 0, to: [] },
  shown: [],
  shownAt: 0,
  isGreeted: false,
})

export function friendsOf({ state }: Player): Friendships {
  state.friends ??= nobody()
  return state.friends
}

export const idOf = ({ state }: Player): number => state.role_id
export const roleBy = (player: Player, id: number): Player =>
  player.world.players.get(id) ?? player.refuse(FriendTip.nobody)
export const rolesBy = ({ world }: Player, ids: readonly number[]): Player[] =>
  ids.flatMap((id) => world.players.get(id) ?? [])

/** Whether `player` has banned `other`. */
export const hasBanned = (player: Player, other: Player): boolean => friendsOf(player).black.includes(idOf(other))
export const isFriend = (player: Player, other: Player): boolean => friendsOf(player).list.includes(idOf(other))
export const isFull = (player: Player): boolean => friendsOf(player).list.length >= friendRules().friend_limit

export function givenToday(player: Player): readonly number[] {
  const { day, to } = friendsOf(player).given
  return day === player.world.today() ? to : []
}

/** The information that the player's lists show about `other`. */
export function infoOf(player: Player, other: Player) {
  const { asked, gifts } = friendsOf(player)
  const id = idOf(other)
  const face = faceOf(other)
  return {
    ...face,
    uid: id,
    explore: face.passage,
    apply_time: asked[id] ?? 0,
    gift_receive: Number(gifts.includes(id)),
    give_life: Number(givenToday(player).includes(id)),
  }
}

const without = (ids: readonly number[], id: number): number[] => ids.filter((one) => one !== id)

/** Removes an application. */
export function forgetAsking(player: Player, id: number): void {
  const friends = friendsOf(player)
  friends.asked = Object.fromEntries(Object.entries(friends.asked).filter(([one]) => Number(one) !== id))
}

export function befriend(one: Player, other: Player): void {
  for (const [own, his] of [
    [one, other],
    [other, one],
  ] as const) {
    const friends = friendsOf(own)
    friends.list = [...without(friends.list, idOf(his)), idOf(his)]
    friends.black = without(friends.black, idOf(his))
    forgetAsking(own, idOf(his))
  }
}

/** Ends a friendship and hands out waiting gifts. `one` has asked for it and gets them at once, the other player by mail. */
export function separate(one: Player, other: Player): void {
  for (const [own, his, bring] of [
    [one, other, handOver],
    [other, one, keep],
  ] as const) {
    const friends = friendsOf(own)
    friends.list = without(friends.list, idOf(his))
    const gifts = takeOut(own, [idOf(his)])
    if (gifts.length > 0 && !isOfCast(own)) {
      bring(own, '好友赠礼', gifts)
    }
  }
}

/** Saves an application; gives false if the two are friends, or if the applicant is banned. */
export function apply(from: Player, to: Player): boolean {
  const friends = friendsOf(to)
  if (from === to || isFriend(from, to) || friends.black.includes(idOf(from))) {
    return false
  }
  friends.asked = { ...friends.asked, [idOf(from)]: friends.asked[idOf(from)] ?? to.world.now() }
  to.push(Tell.friendChanged, { friend_info: infoOf(to, from), type: Done.applied })
  return true
}

/** Removes the waiting gifts of these friends, and gives them. */
export function takeOut(player: Player, from: readonly number[]): Reward[] {
  const friends = friendsOf(player)
  const left = friends.gifts.filter((id) => !from.includes(id))
  const taken = friends.gifts.length - left.length
  friends.gifts = left
  const [code, count] = friendRules().gift
  return taken > 0 ? [byTime(player, [code, count * taken])] : []
}

export function give(from: Player, to: Player): void {
  const friends = friendsOf(from)
  friends.given = { day: from.world.today(), to: [...givenToday(from), idOf(to)] }
  const his = friendsOf(to)
  his.gifts = [...his.gifts, idOf(from)].slice(-MOST_GIFTS)
  to.push(Tell.friendsGift, { user_id: idOf(from) })
}

/** Players of the server that the player could ask for friendship. */
export function strangers(player: Player): Player[] {
  const { world, state } = player
  const { list, black, asked } = friendsOf(player)
  const others = [...world.players.values()].filter((one) => one.facts.nid === state.nid)
  const all = new Set([...castOf(world, state.nid), ...others])
  all.delete(player)
  const known = [...list, ...black, ...Object.keys(asked).map(Number)]
  // players that the player has already asked are left out, too
  return [...all].filter((one) => !known.includes(idOf(one)) && !friendsOf(one).asked[idOf(player)])
}
