/*
 * Handles friendships from application to daily gift, for players and for the cast. Requests
 * change the records of both sides and push the news to whoever can't know it from his own
 * request. Login sends the lists in full; after that a clock step each minute sends changed rows
 * and lets the cast greet, answer and give. Most functions rely on refuse not returning: what
 * follows it runs only for a request that is allowed.
 */
import { Ask, Tell } from '../../../proto'
import { Done } from '../../../src/social/friends/FriendVal'
import { castOf, knownCast } from '../../cast/cast'
import { isOfCast, isUp, personOf } from '../../cast/people'
import { isOpen } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { noteRows, tellNews } from '../../rows'
import { FriendTip } from '../../tables/social/friends'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import { friendRules } from '../servants/stamina'
import {
  apply,
  befriend,
  forgetAsking,
  friendsOf,
  give,
  givenToday,
  idOf,
  infoOf,
  isFriend,
  isFull,
  roleBy,
  rolesBy,
  separate,
  strangers,
  takeOut,
} from './records'

/**
 * Numbers of players in a recommendation, in a search result, and among the first applicants.
 */
const [SHOWN, FOUND, GREETERS] = [8, 20, 3]
/** seconds by which clients' clocks may differ */
const SLACK = 2
/** chance that a kind role of the cast gives a gift within a minute */
const GENEROUS = 0.1

// ---------------------------------------------------------------- lists

const infosOf = (player: Player, ids: readonly number[]) => rolesBy(player, ids).map((one) => infoOf(player, one))

const tellAsking = (player: Player, ids: readonly number[]): void =>
  player.push(Tell.friendRequests, { friend_info: infosOf(player, ids) })

function tellAll(player: Player): void {
  const { list, black, asked } = friendsOf(player)
  // Notes the rows as they are sent now; the minute step compares under the same name and tells
  // only what differs.
  noteRows(player, 'friends', rolesBy(player, list))
  player.push(Tell.friends, { friend_info: infosOf(player, black) })
  tellAsking(player, Object.keys(asked).map(Number))
  for (const friend_info of infosOf(player, list)) {
    player.push(Tell.friend, { friend_info })
  }
}

function recommend(player: Player, wantsOthers: boolean): void {
  const friends = friendsOf(player)
  const now = player.world.now()
  const known = strangers(player)
  // Players shown before stay only while they are still strangers, so new friends drop out of the
  // list.
  let shown = rolesBy(player, friends.shown).filter((one) => known.includes(one))
  // The slack lets a request through slightly early: with a waiting time of 60 seconds, it passes
  // from 58 on.
  if (wantsOthers && shown.length > 0 && now < friends.shownAt + friendRules().apply_free_cd - SLACK) {
    player.refuse(FriendTip.tooSoon)
  }
  if (wantsOthers || shown.length === 0) {
    // Each player draws one random number and is sorted by it, which keeps the order consistent
    // while sorting.
    const mixed = known.map((one) => ({ one, at: player.world.random() })).sort((a, b) => a.at - b.at)
    shown = mixed.slice(0, SHOWN).map(({ one }) => one)
    // the waiting time begins only when the player asks for other recommendations
    friends.shownAt = wantsOthers ? now : friends.shownAt
  }
  friends.shown = shown.map(idOf)
  player.push(Tell.recommendedPlayers, {
    friend_info: shown.map((one) => infoOf(player, one)),
    last_refresh_time: friends.shownAt,
  })
}

function search(player: Player, words: string): void {
  const { world, state } = player
  const name = words.trim()
  // Called for its effect alone, before world.players is searched.
  castOf(world, state.nid)
  const found = [...world.players.values()].filter(
    (one) => one !== player && one.state.nid === state.nid && name !== '' && one.state.name.includes(name),
  )
  player.push(Tell.foundPlayers, { friend_info: found.slice(0, FOUND).map((one) => infoOf(player, one)) })
}

// ---------------------------------------------------------------- becoming friends

/** Asks for friendship; if the other player has already asked, the two are friends at once. */
function applyTo(player: Player, to: Player): boolean {
  // Without an application from the other side, or with either list full, this is an ordinary
  // application, and apply decides whether it counts.
  if (!friendsOf(player).asked[idOf(to)] || isFull(player) || isFull(to)) {
    return apply(player, to)
  }
  befriend(player, to)
  player.push(Tell.friendChanged, { friend_info: infoOf(player, to), type: Done.agreed })
  to.push(Tell.friendChanged, { friend_info: infoOf(to, player), type: Done.agreed })
  return true
}

function applyToAll(player: Player, ids: readonly number[]): void {
  if (isFull(player)) {
    player.refuse(FriendTip.full)
  }
  // The filter does the applying itself and keeps those it worked for. Repeated ids are dropped
  // first, so nobody is asked twice.
  const asked = rolesBy(player, [...new Set(ids)]).filter((to) => applyTo(player, to))
  if (asked.length === 0) {
    // Refused only if no application at all went through; a partial success passes silently.
    player.refuse(ids.length === 1 ? FriendTip.isBlack : Tip.unknownRequest)
  }
}

function agree(player: Player, id: number): void {
  // The application must still be waiting, so nobody becomes a friend without having asked.
  const other = friendsOf(player).asked[id] ? roleBy(player, id) : player.refuse(FriendTip.gone)
  if (isFull(player)) {
    player.refuse(FriendTip.full)
  }
  if (isFull(other)) {
    player.refuse(FriendTip.othersFull)
  }
  befriend(player, other)
  other.push(Tell.friendChanged, { friend_info: infoOf(other, player), type: Done.agreed })
}

/** Agrees to all applicants for whom there is room, in the order of their applications. The others stay on the list. */
function agreeAll(player: Player): void {
  const { asked, list } = friendsOf(player)
  const ids = Object.keys(asked).map(Number)
  // Object.keys lists numeric ids by size, not by time, so the applications are sorted by when
  // they were made.
  const free = ids.filter((id) => !isFull(roleBy(player, id))).sort((a, b) => (asked[a] ?? 0) - (asked[b] ?? 0))
  // The lower bound matters if the list is over the limit: with 52 friends and a limit of 50,
  // slice(0, -2) would still accept applicants.
  const welcome = free.slice(0, Math.max(0, friendRules().friend_limit - list.length))
  if (welcome.length === 0) {
    player.refuse(free.length > 0 ? FriendTip.full : FriendTip.othersFull)
  }
  if (welcome.length < ids.length) {
    // the client will remove all applicants of its list, so the list must have only those who are accepted
    tellAsking(player, welcome)
    // Makes recall send the remaining applicants with the next second.
    friendsOf(player).isRecalled = true
  }
  for (const id of welcome) {
    agree(player, id)
  }
  if (welcome.length < free.length) {
    // Pushed as a tip and not as a refusal, since some applicants have been accepted.
    player.push(Tell.tip, { tip_id: FriendTip.full, req_id: 0, params: [] })
  }
}

/** Sends the remaining applicants, after the client has removed its list. */
function recall(player: Player): void {
  const { friends } = player.state
  if (friends?.isRecalled) {
    // Deleted before sending, so that the list goes out once and not every second.
    delete friends.isRecalled
    tellAsking(player, Object.keys(friends.asked).map(Number))
  }
}

function remove(player: Player, id: number): void {
  const other = player.world.players.get(id)
  // Does nothing for players who aren't friends, so ban can call it for anybody.
  if (other && isFriend(player, other)) {
    separate(player, other)
    other.push(Tell.friendChanged, { friend_info: infoOf(other, player), type: Done.deleted })
  }
}

function ban(player: Player, id: number): void {
  const other = roleBy(player, id)
  if (other === player) {
    player.refuse(FriendTip.ownName)
  }
  remove(player, id)
  forgetAsking(player, id)
  // removes the player's own application, too
  if (friendsOf(other).asked[idOf(player)]) {
    forgetAsking(other, idOf(player))
    tellAsking(other, Object.keys(friendsOf(other).asked).map(Number))
  }
  const friends = friendsOf(player)
  // Takes the id out before adding it, so a repeated ban leaves no duplicate.
  friends.black = [...friends.black.filter((one) => one !== id), id]
}

// ---------------------------------------------------------------- gifts

const friendBy = (player: Player, id: number): Player => {
  const other = roleBy(player, id)
  return isFriend(player, other) ? other : player.refuse(FriendTip.notFriends)
}

function giveTo(player: Player, id: number): void {
  const friend = friendBy(player, id)
  // Looks only at today's gifts, so the same friend can get another one tomorrow.
  if (givenToday(player).includes(id)) {
    player.refuse(Tip.alreadyTaken)
  }
  give(player, friend)
}

function take(player: Player, ids: readonly number[]): void {
  player.award(0, takeOut(player, ids))
}

function takeFrom(player: Player, id: number): void {
  // The list holds the giver's id once for each gift. Taking from one friend therefore takes all
  // his waiting gifts, also those of earlier days.
  if (!friendsOf(player).gifts.includes(id)) {
    player.refuse(Tip.alreadyTaken)
  }
  take(player, [id])
}

function giveAndTakeAll(player: Player): void {
  const { list, gifts } = friendsOf(player)
  const owed = rolesBy(player, list).filter((one) => !givenToday(player).includes(idOf(one)))
  // Refused only if there is neither a gift to give nor one to take; either alone is enough.
  if (owed.length + gifts.length === 0) {
    player.refuse(Tip.alreadyTaken)
  }
  for (const friend of owed) {
    give(player, friend)
  }
  if (gifts.length > 0) {
    take(player, gifts)
  }
}

// ---------------------------------------------------------------- the cast

/** Lets a few kind roles of the cast apply to a new player. */
function greet(player: Player): void {
  const { world, state } = player
  const friends = friendsOf(player)
  // The mark is needed besides the empty lists: a player who refuses all applicants would
  // otherwise be greeted again.
  const isNew = friends.list.length + Object.keys(friends.asked).length === 0 && !friends.isGreeted
  if (isNew && isOpen(player, uiidOf('FriendMainWin'))) {
    // Set only once the window is open; until then each minute tries again.
    friends.isGreeted = true
    // Sorts a copy, because sorting in place would change the order of the cast itself.
    const kind = [...castOf(world, state.nid)].sort((a, b) => personOf(b).temper.kind - personOf(a).temper.kind)
    for (const role of kind.slice(0, GREETERS)) {
      apply(role, player)
    }
  }
}

/** Lets a role of the cast accept its applicants. */
function answer(role: Player): void {
  for (const player of rolesBy(role, Object.keys(friendsOf(role).asked).map(Number))) {
    // Checked for each applicant anew, as every friendship made here takes up a place.
    if (!isFull(role) && !isFull(player)) {
      befriend(role, player)
      player.push(Tell.friendChanged, { friend_info: infoOf(player, role), type: Done.agreed })
    }
  }
}

function tellChanged(player: Player, changed: readonly Player[]): void {
  for (const one of changed) {
    // A changed row is sent the same way as a new friendship.
    player.push(Tell.friendChanged, { friend_info: infoOf(player, one), type: Done.agreed })
  }
}

function giveToSome(role: Player, chance: number): void {
  const { clock } = role.world
  const owed = rolesBy(role, friendsOf(role).list).filter(
    (one) => !isOfCast(one) && !givenToday(role).includes(idOf(one)) && clock.comesAbout(chance),
  )
  for (const friend of owed) {
    give(role, friend)
  }
}

function letCastAct(world: World): void {
  for (const player of [...world.players.values()].filter((one) => one.isOnline)) {
    greet(player)
  }
  tellNews(world, 'friends', (player) => rolesBy(player, friendsOf(player).list), tellChanged)
  for (const { id } of world.servers) {
    // Passes over servers where no known role has a friends record yet.
    if (knownCast(world, id).some((role) => role.state.friends)) {
      for (const role of castOf(world, id).filter(isUp)) {
        // A kindness of 5 gives a chance of 0.5 to answer applicants, and of 0.05 to give to each
        // friend.
        const kind = personOf(role).temper.kind / 10
        if (world.clock.comesAbout(kind)) {
          answer(role)
        }
        giveToSome(role, kind * GENEROUS)
      }
    }
  }
}

/** Friendships between players, with daily gifts. */
export const friends = part({
  name: 'friends',
  isOnlyShown: true,
  login: tellAll,
  second: recall,
  clock: { minute: letCastAct },
  requests: {
    [Ask.endFriendship](player, { target_uids }) {
      for (const id of target_uids) {
        remove(player, id)
      }
    },
    [Ask.befriend]: (player, { target_uids }) => applyToAll(player, target_uids),
    [Ask.giveToFriend]: (player, { target_uid }) => giveTo(player, target_uid),
    [Ask.takeFriendsGift]: (player, { target_uid }) => takeFrom(player, target_uid),
    [Ask.acceptFriend]: (player, { target_uid }) => agree(player, target_uid),
    [Ask.refuseFriend]: (player, { target_uid }) => forgetAsking(player, target_uid),
    [Ask.banPlayer]: (player, { target_uid }) => ban(player, target_uid),
    [Ask.unbanPlayer](player, { target_uid }) {
      const own = friendsOf(player)
      // Only lifts the ban; the friendship it ended has to be asked for again.
      own.black = own.black.filter((id) => id !== target_uid)
    },
    [Ask.acceptAllFriends]: agreeAll,
    [Ask.refuseAllFriends](player) {
      friendsOf(player).asked = {}
    },
    [Ask.giveAndTakeAll]: giveAndTakeAll,
    [Ask.recommendedPlayers]: (player, { is_recommend }) => recommend(player, is_recommend === 1),
    [Ask.searchPlayers]: (player, { role }) => search(player, role),
  },
})
