/*
 * Plays limited-time events as a visitor would: ask sends a request, wait moves the clock by
 * seconds and returns the messages that came meanwhile, and tipOf gives the tip of a refusal or
 * undefined. Some steps bypass requests, by writing a partner into the state or paying through
 * takePaid. The order of steps matters within a test, since values are read before and after a
 * request or a wait and compared.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { ZhekouQuan } from '../src/app/items/GlobalConst'
import { fightAll } from './battles'
import { earnWeekPoints } from './eventKinds/races'
import { eventTable } from './events'
import { takePaid } from './handlers/charges'
import { tipOf, visit } from './testing'

const [LORDS, GROWTH, BOSSES, BOSS_RANK, CODES] = [1104201, 1104301, 1104601, 1102701, 101501]
const FOX = 12000500

test('bosses can be fought again; only damage beyond the best fight counts for the ranking', () => {
  const visitor = visit({ gm: true, event: BOSSES })
  const { player } = visitor
  const lineUps = [101, 102, 103]
  // Fights on the server first, to learn the end seed that a client would report for this seed;
  // the request then carries both seeds and a result, which can be set wrong on purpose.
  const strike = (seed: number, result = 1) => {
    const orders = lineUps.map((lineUp, at) => ({ fightId: 12_800_001 + at, lineUp, seed }))
    const last_seed = Number(fightAll(player, orders)?.at(-1)?.endSeed)
    return visitor.ask(Ask.eventAction, { id: BOSSES, action: 2, verify_data: { result, begin_seed: seed, last_seed } })
  }
  expect(tipOf(strike(7))).toBe(900654)
  for (const command of ['stage 30', 'partner_show']) {
    visitor.ask(Ask.gmCommand, { command })
  }
  const codes = Object.keys(player.state.partners).map(Number)
  for (const [at, formation_id] of lineUps.entries()) {
    // Five partners for each line-up, none used twice: the second takes codes 5 to 9, counted from
    // 0, at places 1 to 5.
    const formation_data = codes.slice(at * 5, at * 5 + 5).map((value, place) => ({ key: place + 1, value }))
    visitor.ask(Ask.saveWonderFormation, { formation_id, role: 6, formation_data })
  }
  const damage = () => [4, 5, 6].map((key) => player.get(BOSSES, key))
  const score = () => Object.values(player.state.races?.[BOSS_RANK] ?? {}).reduce((sum, one) => sum + one, 0)
  strike(7)
  const first = damage()
  expect(first.every((one) => one > 0)).toBe(true)
  expect(score()).toBe(first.reduce((sum, one) => sum + one))
  strike(7)
  // The same seed repeats the same fight, so nothing may be added: a second count would double the
  // score.
  expect([damage(), score()]).toEqual([first, first.reduce((sum, one) => sum + one)])
  // a fight is refused if its result differs from the client's
  expect(tipOf(strike(8, 2))).toBeDefined()
})

test('a prize that was never wished for has no packs; a prize that grows has packs once', () => {
  const visitor = visit({ gm: true, event: LORDS })
  const claim = (kind: string) => tipOf(visitor.ask(Ask.eventAction, { id: GROWTH, action: 1, key: FOX, value: kind }))
  expect(claim('1')).toBeDefined()
  visitor.ask(Ask.eventAction, { id: LORDS, action: 3, value: String(FOX) })
  expect(visitor.player.get(LORDS, 4)).toBe(FOX)
  // The wish alone isn't enough: the lord must also be among the partners, which the next line
  // brings about.
  expect(claim('1')).toBeDefined()
  visitor.player.state.partners[FOX] = { ...visitor.player.state.partners[12000100], code: FOX, star: 5 } as never
  // Elements are evaluated in order: the first claim passes, the value under 100 * 12000500 + 1 =
  // 1200050001 is then 4, and the claim of kind 4 is refused.
  expect([claim('1'), visitor.player.get(GROWTH, 100 * FOX + 1), claim('4')]).toEqual([
    undefined,
    4,
    expect.any(Number),
  ])
})

test('packs that are open when the player wishes for another lord come by mail', () => {
  const visitor = visit({ gm: true, event: LORDS })
  const wishFor = (code: number) => visitor.ask(Ask.eventAction, { id: LORDS, action: 3, value: String(code) })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  wishFor(FOX)
  visitor.player.state.partners[FOX] = { ...visitor.player.state.partners[12000100], code: FOX, star: 5 } as never
  const titles = () => (visitor.player.facts.mailbox?.mails ?? []).map(({ title_placeholder: [title] = [] }) => title)
  // Without this check, a mail sent before the second wish could pass for its result.
  expect(titles()).not.toContain('「星君成长」未领奖励')
  wishFor(12000600)
  expect([
    titles().filter((one) => one === '「星君成长」未领奖励').length,
    visitor.player.get(GROWTH, 100 * FOX + 1),
  ]).toEqual([1, 4])
})

test('packs of a round give codes only while it runs; after its end all players are told the winners', () => {
  const visitor = visit({ gm: true, event: CODES })
  const { player } = visitor
  visitor.wait(120)
  const round = player.get(CODES, 3)
  // Round 1 has packs 231011 to 231014.
  const packs = (of: number) => [1, 2, 3, 4].map((at) => 231_000 + 10 * of + at)
  const buy = (id: number) => visitor.ask(Ask.gmCharge, { id })
  for (const id of packs(round)) {
    buy(id)
  }
  // A fifth purchase, for the next round, which isn't running yet: only three codes may come of
  // all five.
  buy(packs(round + 1)[0] ?? 0)
  const codes = Object.values(JSON.parse(player.text(CODES, 4)) as object)
  expect(codes.filter(Boolean).length).toBe(3)
  const told = visitor.wait(86_400 / 2).filter(({ id, body }) => id === Tell.eventRecord && body.id === CODES)
  expect(told.filter(({ body }) => body.flag === 1000 * round + 1).length).toBeGreaterThan(0)
  // In round 1 this is flag 1002. No other player buys here, so the winners are exactly the
  // visitor's codes.
  expect(told.find(({ body }) => body.flag === 1000 * round + 2)?.body.params).toEqual(
    codes.filter(Boolean).map(String),
  )
})

test('a code that was paid before the draw takes part, though its buyer has left; a later payment comes back', () => {
  const visitor = visit({ gm: true, event: CODES })
  const { player, world } = visitor
  // Keeps a player online in this world after the buyer has left; the next test covers a world
  // without one.
  visit({ world, uid: 'another' })
  visitor.wait(120)
  const round = player.get(CODES, 3)
  const [ordered, pack] = [world.now(), 231_001 + 10 * round]
  visitor.close()
  takePaid(player, pack)
  visitor.wait(86_400 / 2)
  const codes = () => {
    const records = visitor.reconnect().filter(({ id, body }) => id === Tell.eventRecord && body.id === CODES)
    return records.find(({ body }) => body.flag === 1000 * round + 2)?.body.params
  }
  const [code, ...others] = codes() ?? []
  expect([code, others]).toEqual([expect.any(String), []])
  // The order was made before the draw, but its payment comes after it: the winners stay the same,
  // and the last mail brings one ZhekouQuan.
  takePaid(player, pack + 2, ordered)
  visitor.wait(1)
  expect([codes(), player.facts.mailbox?.mails.at(-1)?.attachments]).toEqual([[code], [{ key: ZhekouQuan, value: 1 }]])
})

test('a player who has won while no player was online gets the prize of that day on the next morning', () => {
  // of all codes the first one wins, and players come before the others
  const visitor = visit({ gm: true, event: CODES, random: () => 0 })
  const { player } = visitor
  visitor.wait(120)
  const round = player.get(CODES, 3)
  // The reward hangs on the event's current cycle, so the player reconnects to learn it from the
  // event message.
  const prize = () => {
    const { cycle } = visitor.reconnect().find(({ id, body }) => id === Tell.event && body.id === CODES)?.body ?? {}
    return eventTable(CODES, 'Koi').get(cycle).get(round).reward[0]
  }
  const promised = prize()
  visitor.ask(Ask.gmCharge, { id: 231_001 + 10 * round })
  visitor.close()
  visitor.wait(86_400)
  // A day later the event is in another cycle. As its prize differs, the mail below can only match
  // if the prize was taken from the day of the win.
  expect(prize()).not.toEqual(promised)
  const won = (player.state.mailbox?.mails ?? []).flatMap(({ attachments = [] }) => attachments)
  expect(won.filter(({ key, value }) => key === promised[0] && value === promised[1])).toHaveLength(1)
})

test("players see no rounds of codes while the event doesn't run", () => {
  const visitor = visit()
  visitor.wait(4 * 3600)
  expect(visitor.player.get(CODES, 3)).toBe(0)
})

test('a target of the week is announced once, to players who have its icon', () => {
  const visitor = visit({ gm: true })
  const notices = () => {
    visitor.player.attempt(() => earnWeekPoints(visitor.player, 20))
    return visitor.wait(1).filter(({ id }) => id === Tell.eventQuest).length
  }
  const early = notices()
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  // Both later calls earn points, but together they may bring only one message.
  expect([early, notices() + notices()]).toEqual([0, 1])
})
