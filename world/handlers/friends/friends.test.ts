/*
 * Plays friendships through requests and checks what each side is sent. Most tests take two
 * visitors of one world from pair, let one act, and read the pushes of the other with take. Others
 * let time pass with wait, since recommendations, gifts and the deeds of the cast depend on the
 * clock. In friendChanged, type 1 stands for a friendship, 2 for its end and 3 for an application.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { LING_QI } from '../../../src/app/items/things'
import { FriendTip } from '../../tables/social/friends'
import { collector, dice, tipOf, type Visitor, visit } from '../../testing'
import { byTime } from '../items'
import { bind } from '../servants/records'
import { friendRules } from '../servants/stamina'
import { friendsOf } from './records'

type Received = ReturnType<Visitor['take']>
/**
 * Keeps only the bodies of one kind of message, so other pushes in between don't disturb a
 * comparison.
 */
const pushes = (received: Received, id: number) =>
  // biome-ignore lint/suspicious/noExplicitAny: bodies of any message
  received.filter((one) => one.id === id).map(({ body }) => body as any)

function pair() {
  const one = visit({ gm: true, uid: '青山' })
  const other = visit({ world: one.world, uid: '绿水' })
  one.ask(Ask.gmCommand, { command: 'stage 5' })
  // Drops what the login has sent, so that a test sees only what its own steps cause.
  other.take()
  return { one, other, id: one.state.role_id, his: other.state.role_id }
}

test('after an accepted application both players are friends, also after a new login', () => {
  const { one, other, id, his } = pair()
  one.ask(Ask.befriend, { target_uids: [his] })
  expect(pushes(other.take(), Tell.friendChanged)).toMatchObject([{ type: 3, friend_info: { uid: id, name: '青山' } }])
  const answer = other.ask(Ask.acceptFriend, { target_uid: id })
  // The accepting player gets no friend row in the answer; only the applicant is told.
  expect(pushes(answer, Tell.friend)).toEqual([])
  expect(pushes(one.take(), Tell.friendChanged)).toMatchObject([{ type: 1, friend_info: { uid: his, online_time: 0 } }])
  expect(pushes(one.reconnect(), Tell.friend)).toMatchObject([{ friend_info: { uid: his, give_life: 0 } }])
  // The application was used up by the first acceptance, so a second one finds nothing to accept.
  expect(tipOf(other.ask(Ask.acceptFriend, { target_uid: id }))).toBe(FriendTip.gone)
  one.ask(Ask.endFriendship, { target_uids: [his] })
  expect(pushes(other.take(), Tell.friendChanged)).toMatchObject([{ type: 2 }])
  expect(friendsOf(other.player).list).toEqual([])
})

test("players who have applied to each other are friends at once; a banned player's lines aren't shown", () => {
  const { one, other, id, his } = pair()
  one.ask(Ask.befriend, { target_uids: [his] })
  // The first application is still waiting with the other player, so applying back makes the
  // friendship without a separate acceptance.
  expect(pushes(other.ask(Ask.befriend, { target_uids: [id] }), Tell.friendChanged)).toMatchObject([{ type: 1 }])
  other.ask(Ask.banPlayer, { target_uid: id })
  // The pushes also hold the friendship made just before, so only the last one shows the ban.
  expect(pushes(one.take(), Tell.friendChanged).at(-1)).toMatchObject({ type: 2 })
  expect(tipOf(one.ask(Ask.befriend, { target_uids: [his] }))).toBe(FriendTip.isBlack)
  const saying = { content: '在吗', role_id: String(his) }
  expect([tipOf(one.ask(Ask.sayToPlayer, saying)), pushes(other.take(), Tell.chat)]).toEqual([FriendTip.isBlack, []])
  // a line to a banned player is refused, since the answer would not be shown
  const insult = { content: '哼', role_id: String(id) }
  expect([tipOf(other.ask(Ask.sayToPlayer, insult)), pushes(one.take(), Tell.chat)]).toEqual([FriendTip.isShutOut, []])
  other.ask(Ask.unbanPlayer, { target_uid: id })
  expect(tipOf(one.ask(Ask.befriend, { target_uids: [his] }))).toBeUndefined()
})

test('all possible applicants are accepted at once; one with a full list keeps waiting', () => {
  const { one, other, id, his } = pair()
  const third = visit({ world: one.world, uid: '白云' })
  for (const guest of [one, third]) {
    guest.ask(Ask.befriend, { target_uids: [his] })
  }
  // 200 made-up ids fill the third player's list, so only the first applicant can be accepted.
  friendsOf(third.player).list = Array.from({ length: 200 }, (_, at) => at + 1)
  const answer = other.ask(Ask.acceptAllFriends, { msg: 1 })
  // No tip comes, because somebody was accepted and the accepting player has room left.
  expect([tipOf(answer), friendsOf(other.player).list]).toEqual([undefined, [id]])
  expect(pushes(answer, Tell.friendRequests)).toMatchObject([{ friend_info: [{ uid: id }] }])
  // the client has removed its whole list
  const waiting = [1, 2].map(() =>
    pushes(other.wait(1), Tell.friendRequests).map(({ friend_info }) => friend_info.length),
  )
  // The remaining applicant is sent again one second later, and only once.
  expect(waiting).toEqual([[1], []])
})

test('a player with little room accepts the oldest applications, and hears why the others wait', () => {
  const { one, other, id, his } = pair()
  const third = visit({ world: one.world, uid: '白云' })
  one.ask(Ask.befriend, { target_uids: [his] })
  // A minute between the applications gives them different times, which decide who is first.
  other.wait(60)
  third.ask(Ask.befriend, { target_uids: [his] })
  const { friend_limit } = friendRules()
  // One place is left: with a limit of 50, this would make 49 friends.
  friendsOf(other.player).list = Array.from({ length: friend_limit - 1 }, (_, at) => at + 1)
  const answer = other.ask(Ask.acceptAllFriends, { msg: 1 })
  expect([friendsOf(other.player).list.at(-1), tipOf(answer)]).toEqual([id, FriendTip.full])
  // The tip about the full list doesn't turn the request into a refusal; it still ends as done.
  expect(answer.some((told) => told.id === Tell.done)).toBe(true)
  expect(Object.keys(friendsOf(other.player).asked).map(Number)).toEqual([third.state.role_id])
})

test('a friend can get one gift a day, and takes it once', () => {
  const { one, other, id, his } = pair()
  expect(tipOf(one.ask(Ask.giveToFriend, { target_uid: his }))).toBe(FriendTip.notFriends)
  one.ask(Ask.befriend, { target_uids: [his] })
  other.ask(Ask.acceptFriend, { target_uid: id })
  const refusals = [1, 2].map(() => tipOf(one.ask(Ask.giveToFriend, { target_uid: his })) !== undefined)
  // The first gift goes through, the second on the same day is refused.
  expect(refusals).toEqual([false, true])
  expect(pushes(other.take(), Tell.friendsGift)).toEqual([{ user_id: id }])
  const taken = other.ask(Ask.giveAndTakeAll, { msg: 1 })
  // The same request also gives a gift back, which is why the next two find nothing left to take
  // or to give.
  expect(pushes(taken, Tell.award)).toHaveLength(1)
  expect(tipOf(other.ask(Ask.takeFriendsGift, { target_uid: id }))).toBeDefined()
  expect(tipOf(other.ask(Ask.giveAndTakeAll, { msg: 1 }))).toBeDefined()
  one.wait(86_400)
  expect(tipOf(one.ask(Ask.giveToFriend, { target_uid: his }))).toBeUndefined()
})

test('an absent player keeps the gifts of several days, also when the friendship ends in the meantime', () => {
  const { one, other, id, his } = pair()
  const [, minutes] = friendRules().gift
  // A gift is worth some minutes of income, so the expected amount is worked out for the receiving
  // player. Three gifts count as three times the minutes.
  const gifts = (count: number) => byTime(other.player, [LING_QI, count * minutes])[1]
  const worth = (received: Received) => pushes(received, Tell.award).map(({ data }) => data)
  const giveFor = (days: number) => {
    // The receiver is away while the gifts pile up, one for each day that passes.
    other.close()
    for (let day = 0; day < days; day++) {
      one.ask(Ask.giveToFriend, { target_uid: his })
      one.wait(86_400)
    }
  }
  one.ask(Ask.befriend, { target_uids: [his] })
  other.ask(Ask.acceptFriend, { target_uid: id })
  giveFor(3)
  other.reconnect()
  // One request takes all three gifts of this friend, in a single award.
  expect(worth(other.ask(Ask.takeFriendsGift, { target_uid: id }))).toEqual([
    [{ key: LING_QI, value: String(gifts(3)) }],
  ])
  giveFor(2)
  one.ask(Ask.endFriendship, { target_uids: [his] })
  const letters = pushes(other.reconnect(), Tell.mail).map(({ attachments }) => attachments)
  // Gifts not yet taken arrive by letter once the friendship has ended. Other letters may be there
  // as well, so the test looks for this one among them.
  expect(letters).toContainEqual([{ key: LING_QI, value: gifts(2) }])
})

test('lists are updated after a friend or a servant has a new name or has gone', () => {
  const { one, other, id, his } = pair()
  one.ask(Ask.befriend, { target_uids: [his] })
  other.ask(Ask.acceptFriend, { target_uid: id })
  // Makes the other player a servant too, so that one change has to show up in both lists.
  bind(one.player, other.player)
  one.wait(60)
  const rows = (received: Received) => [
    pushes(received, Tell.friendChanged).map(({ friend_info }) => [friend_info.name, friend_info.online_time === 0]),
    pushes(received, Tell.servants).map(({ role_info }) => [role_info[0].name, role_info[0].online_time === 0]),
  ]
  // Nothing has changed since the minute before, so neither list is sent.
  expect(rows(one.wait(60))).toEqual([[], []])
  other.state.name = '碧水'
  expect(rows(one.wait(60))).toEqual([[['碧水', true]], [['碧水', true]]])
  other.close()
  // An online_time of 0 means present; leaving changes it, and that alone is news.
  expect(rows(one.wait(60))).toEqual([[['碧水', false]], [['碧水', false]]])
})

test('a new player gets applications and recommendations, and answers after a while', () => {
  const player = visit({ gm: true, random: dice() })
  player.ask(Ask.gmCommand, { command: 'stage 5' })
  const applied = pushes(player.wait(60), Tell.friendChanged)
  // Three roles of the cast apply within the first minute, as many as greet picks.
  expect(applied.map(({ type }) => type)).toEqual([3, 3, 3])
  const [{ friend_info: shown }] = pushes(
    player.ask(Ask.recommendedPlayers, { is_recommend: 0 }),
    Tell.recommendedPlayers,
  )
  const names = (list: { uid: number }[]) => list.map(({ uid }) => uid)
  expect(shown).toHaveLength(8)
  expect(
    names(pushes(player.ask(Ask.recommendedPlayers, { is_recommend: 0 }), Tell.recommendedPlayers)[0].friend_info),
  ).toEqual(names(shown))
  const others = player.ask(Ask.recommendedPlayers, { is_recommend: 1 })
  expect(names(pushes(others, Tell.recommendedPlayers)[0].friend_info)).not.toEqual(names(shown))
  // The first request for others was free and started the waiting time; this one comes too early.
  expect(tipOf(player.ask(Ask.recommendedPlayers, { is_recommend: 1 }))).toBe(FriendTip.tooSoon)
  player.ask(Ask.befriend, { target_uids: names(shown) })
  const agreed = Array.from({ length: 240 }, () => pushes(player.wait(60), Tell.friendChanged)).flat()
  // Whether a role answers is left to chance and its temper, so four hours only have to bring more
  // than two friends.
  expect(agreed.filter(({ type }) => type === 1).length).toBeGreaterThan(2)
  expect(
    pushes(player.ask(Ask.searchPlayers, { role: shown[0].name }), Tell.foundPlayers)[0].friend_info,
  ).toMatchObject([{ uid: shown[0].uid }])
})

test("the cast gives gifts every day, also while the world doesn't run", () => {
  const { visitor } = collector()
  Object.assign(visitor.world, { random: dice() })
  const { player } = visitor
  const friends = friendsOf(player).list.length
  // Empties the waiting gifts, so that the count below starts from nothing.
  visitor.ask(Ask.giveAndTakeAll, { msg: 1 })
  visitor.close()
  visitor.wait(30 * 86_400)
  // Each friend can give at most 30 gifts in 30 days. With 10 friends, more than 270 of 300 must
  // have arrived.
  expect(friendsOf(player).gifts.length / friends / 30).toBeGreaterThan(0.9)
})
