/*
 * Plays players against a test world and checks what the server tells them about chat, charms,
 * likes and the quiz. Requests go in through `ask`, time passes through `wait`, and the frames
 * that come back are narrowed to chat lines or to their texts before they are compared. Tests of
 * what others hear put a second visitor into the first one's world and empty its frames with
 * `take` beforehand. Most requests need a player past the third stage, so the order is to raise
 * the stage, then talk.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import type { Received } from '../../proto/frames'
import { JADE } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { ChatSerTypeEnum } from '../../src/social/chat/channels'
import { knownCast } from '../cast/cast'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { ModuleId } from '../modules'
import { CHARM } from '../tables/chat'
import { questions } from '../tables/chat/questions'
import { dice, type Visitor, visit } from '../testing'

/**
 * A request counts as refused when no `Tell.done` came back, whatever the reason, so a test that
 * expects a refusal must rule out other causes itself.
 */
const isRefused = (told: readonly Received[]) => !told.some(({ id }) => id === Tell.done)
const lines = (told: readonly Received[]) => told.filter(({ id }) => id === Tell.chat).map(({ body }) => body)
const words = (told: readonly Received[]) => lines(told).map(({ chat_info }) => chat_info.content)

/** A player who has reached the stage for the chat. */
function talker(): Visitor {
  // `speak` refuses players up to stage 3; 20 is well past that.
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 20' })
  return visitor
}

test('all players read a line; the last fifty lines come with the login', () => {
  const visitor = talker()
  const told = visitor.ask(Ask.sayAcrossServers, { content: '今日可好？' })
  expect(lines(told)).toMatchObject([
    { type: 10, chat_info: { name: '云游客', content: '今日可好？', qipao: 60600001 } },
  ])
  // With the greeting above, 61 lines are said. The login repeats 50, so the greeting and 第0句 to
  // 第9句 drop out and 第10句 comes first.
  for (let at = 0; at < 60; at++) {
    visitor.ask(Ask.sayAcrossServers, { content: `第${at}句` })
  }
  // Each line said may have queued an answer from the cast. One given now would push a numbered
  // line out of the fifty.
  visitor.state.replies = []
  const again = words(visitor.reconnect())
  expect([again.length, again[0], again.at(-1)]).toEqual([50, '第10句', '第59句'])
})

test('players of the server write to a player each day, and repeat no words for weeks', () => {
  const visitor = talker()
  const told = Array.from({ length: 14 }, () => visitor.wait(DAY)).flat()
  // The cast also gossips in open channels and may repeat itself there; only private lines carry
  // the promise of fresh words.
  const read = words(told.filter(({ id, body }) => id === Tell.chat && body.type === ChatSerTypeEnum.friend))
  expect(read.length).toBeGreaterThanOrEqual(14)
  expect(new Set(read).size).toBe(read.length)
})

test('while players get further, the world channel has news every day, and none of it twice', () => {
  const visitor = visit({ gm: true, random: dice(5) })
  const days = [20, 24].map((stage) => {
    visitor.ask(Ask.gmCommand, { command: `stage ${stage}` })
    // 288 waits of 300 seconds make 86,400, one whole day for each stage.
    const told = Array.from({ length: 288 }, () => lines(visitor.wait(300))).flat()
    return told.filter(({ type }) => type === ChatSerTypeEnum.world)
  })
  expect(days.filter((news) => news.length < 5)).toEqual([])
  // News about two roles can share its content and differ only in `params`, such as name and
  // stage, so both make up the key.
  const news = days.flat().map(({ chat_info: { content, params } }) => [content, ...params].join(' '))
  expect(new Set(news).size).toBe(news.length)
})

// A channel opens at the full hour of its contest's start and shuts at a common end time. At
// 12:01, 43,260 seconds of the day have passed, just over the 43,200 of twelve o'clock; by 23:40
// the end time has passed for both.
test.each([
  ['00:10', true, false],
  ['12:01', true, true],
  ['23:40', false, false],
])('at %s the channel of the escorts is open: %s, that of the war: %s', (time, escorts, war) => {
  const visitor = talker()
  visitor.ask(Ask.gmCommand, { command: `clock ${time}` })
  const isHeard = (id: typeof Ask.sayInRealms | typeof Ask.sayInZiroDuv) =>
    !isRefused(visitor.ask(id, { content: '今日可好？' }))
  expect([isHeard(Ask.sayInRealms), isHeard(Ask.sayInZiroDuv)]).toEqual([escorts, war])
})

test('a forbidden line is refused and reaches no player', () => {
  const visitor = talker()
  const sayings = [
    { content: '  ' },
    { content: '长'.repeat(31) },
    { content: '来\n吧' },
    { content: '#6050008#' },
    { content: '', class_type: 1, partner_code: 1 },
    { content: '{}', class_type: 16 },
  ]
  for (const saying of sayings) {
    const told = visitor.ask(Ask.sayAcrossServers, saying)
    // The content is checked before the line is said, so a refusal must leave no chat line behind.
    // The message names the saying that failed.
    expect([isRefused(told), lines(told)], JSON.stringify(saying)).toEqual([true, []])
  }
  // The first player is too early in the stages; the second may talk but has no guild.
  expect([
    isRefused(visit().ask(Ask.sayAcrossServers, { content: '你好' })),
    isRefused(visitor.ask(Ask.sayToGuild, { content: '同门' })),
  ]).toEqual([true, true])
  visitor.ask(Ask.gmThings, { items: [{ key: 20707201, value: 1 }] })
  // The first unlock pays and is recorded, so asking again for the same emote is refused.
  expect([6050008, 6050008, 6050001].map((code) => isRefused(visitor.ask(Ask.unlockChatEmotes, { code })))).toEqual([
    false,
    true,
    true,
  ])
  expect(isRefused(visitor.ask(Ask.sayAcrossServers, { content: '#6050008#' }))).toBe(false)
})

test('a charm unlocks an emote; further charms turn into jade when all emotes are unlocked', () => {
  const visitor = visit()
  const { player } = visitor
  const emotes = cfg.get('Image').get('Emoji').getByMap({ condition: CHARM })
  // Each emote costs one charm, which leaves two over. While one emote is still locked no charm
  // may be traded, hence the unchanged jade in the loop.
  player.attempt(() => player.give([[CHARM, emotes.length + 2]]))
  const jade = player.count(JADE)
  for (const { id: code } of emotes) {
    visitor.wait(1)
    expect(player.count(JADE)).toBe(jade)
    visitor.ask(Ask.unlockChatEmotes, { code })
  }
  visitor.wait(1)
  // Two spare charms at 30 jade each give 60.
  expect([player.count(CHARM), player.count(JADE) - jade]).toEqual([0, 60])
})

test('guild members have a channel of their own, and a search for members goes to the whole server', () => {
  const visitor = talker()
  const other = visit({ world: visitor.world, uid: '路人' })
  visitor.ask(Ask.gmCommand, { command: 'guild_show' })
  other.take()
  expect(words(visitor.ask(Ask.sayToGuild, { content: '同门好' }))).toEqual(['同门好'])
  expect(words(other.take())).toEqual([])
  const [advert] = lines(visitor.ask(Ask.recruit, { dec: '广纳|贤才' }))
  const { guild } = visitor.state
  // The advert joins guild name, a blank field, words and guild id with `^~{*`, so `slice(2)`
  // keeps the last two. The bar typed into the words is removed, because the client ends the last
  // field at the first bar.
  expect([advert?.chat_info.system_id, advert?.chat_info.content.split('^~{*').slice(2)]).toEqual([
    1,
    ['广纳贤才', `${guild}|`],
  ])
  expect(words(visitor.reconnect())).toContain('同门好')
  expect(words(other.reconnect())).not.toContain('同门好')
})

test('roles of the cast answer within seconds, also in private talks', () => {
  const visitor = talker()
  visitor.ask(Ask.sayAcrossServers, { content: '有人吗' })
  // Answers fall due 3 to 7 seconds after the line, so ten seconds are enough.
  expect(words(visitor.wait(10)).length).toBeGreaterThan(0)
  const [friend] = knownCast(visitor.world, visitor.state.nid)
  const role_id = String(friend?.state.role_id)
  visitor.ask(Ask.sayToPlayer, { content: '在吗', role_id })
  const [answer] = lines(visitor.wait(10)).filter(({ type }) => type === 4)
  expect(answer?.chat_info).toMatchObject({ role_id, to_name: '云游客' })
  expect(isRefused(visitor.ask(Ask.sayToPlayer, { content: '自语', role_id: String(visitor.state.role_id) }))).toBe(
    true,
  )
})

test('each leader can be liked once a day', () => {
  const visitor = talker()
  const rows = visitor.wait(60).filter(({ id }) => id === Tell.likes)
  expect(rows.map(({ body }) => [body.like_type, body.order])).toEqual(
    [1, 2].flatMap((type) => [1, 2, 3].map((at) => [type, at])),
  )
  const like = () => isRefused(visitor.ask(Ask.like, { like_type: 1, key: 2 }))
  const other = visit({ uid: 'other', world: visitor.world })
  other.take()
  expect([like(), like(), isRefused(visitor.ask(Ask.like, { like_type: 9, key: 1 }))]).toEqual([false, true, true])
  const heard = other.take().find(({ id }) => id === Tell.likes)?.body
  // The rows came sorted by type and order, so `rows[1]` is the leader of type 1 and order 2, the
  // one just liked.
  expect(heard).toMatchObject({ like_type: 1, order: 2, num: rows[1]?.body.num + 1 })
  // a like in the first minute of a day is one for the leaders of that day, also on a phone that reconnects then
  const { world } = visitor
  const times = (told: readonly Received[]) => told.filter(({ id }) => id === Tell.likes).map(({ body }) => body.time)
  const midnight = midnightOf(world.today() + 1)
  // Waits until one second past midnight; the rows sent by then must all bear the new day's
  // midnight, and the daily like is free again.
  expect([...new Set(times(visitor.wait(midnight - world.now() + 1)))]).toEqual([midnight])
  expect(like()).toBe(false)
  for (const one of [visitor, other]) {
    one.close()
  }
  visitor.wait(DAY)
  // The day changed while nobody was connected. The login itself brings no rows; the next minute
  // brings all six, three for each of two types.
  expect([times(visitor.reconnect()), times(visitor.wait(60)).length]).toEqual([[], 6])
})

test('old lines of a private talk have the present name of the other player', () => {
  const visitor = talker()
  const friend = visit({ uid: 'friend', world: visitor.world })
  visitor.ask(Ask.sayToPlayer, { content: '在吗', role_id: String(friend.state.role_id) })
  // Both names change after the line was sent, so the names expected below can't be those of the
  // time of sending.
  visitor.state.name = '松间客'
  friend.state.name = '山间客'
  const names = (told: readonly Received[]) =>
    lines(told)
      .filter(({ chat_info }) => chat_info.content === '在吗')
      .map(({ chat_info: { name, to_name } }) => [name, to_name])
  expect([names(visitor.reconnect()), names(friend.reconnect())]).toEqual([
    [['松间客', '山间客']],
    [['松间客', '山间客']],
  ])
})

test('a chat line with the answer counts once for each question, and only during the quiz', () => {
  const visitor = talker()
  const say = (content: string) => visitor.ask(Ask.sayAcrossServers, { content }).some(({ id }) => id === Tell.award)
  const answerNow = () => {
    const { ids, now } = visitor.world.common('quiz')
    // `now` counts questions from 1 and is 0 outside the quiz; `ids` also count from 1. With `now`
    // 1 and `ids[0]` 7, the answer is in `questions[6]`.
    return questions[(ids[now - 1] ?? 0) - 1]?.[1] ?? ''
  }
  expect([say(questions[0]?.[1] ?? ''), visitor.player.get(ModuleId.AnswerModel, 99)]).toEqual([false, 0])
  visitor.ask(Ask.gmCommand, { command: 'clock 12:30' })
  visitor.wait(1)
  expect(visitor.world.common('quiz').now).toBe(1)
  // The answer may stand inside a longer sentence; saying it again earns nothing until the next
  // question.
  expect([say('不知道'), say(`是${answerNow()}吧`), say(answerNow())]).toEqual([false, true, false])
  visitor.wait(60)
  expect([say(answerNow()), visitor.player.get(ModuleId.AnswerModel, 99)]).toEqual([true, 2])
  visitor.wait(600)
  // Without a running question there is no answer to say, and a blank line would be refused
  // anyway, so a real word takes its place.
  expect([visitor.world.common('quiz').now, say(answerNow() || '盘古')]).toEqual([0, false])
})
