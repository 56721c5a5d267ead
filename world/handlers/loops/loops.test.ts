/*
 * Drives the looping events, the targets and the tree through a test visitor, and checks the
 * messages sent back as well as the stored state. Developer commands supply progress, `wait`
 * carries the clock beyond the end of a round, and `reconnect` stands for a later login. `only`
 * picks the bodies of one kind of message, and `record` the latest quest record of one event.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import type { Received } from '../../../proto/frames'
import { JADE, PILL } from '../../../src/app/items/things'
import { DAY } from '../../../src/app/spans'
import { TargetAct } from '../../../src/events/targets/targetActs'
import { cfg } from '../../config'
import { loopStage } from '../../loops'
import { ModuleId } from '../../modules'
import { hours } from '../../tables/items/hours'
import { AXE, goalsOf, LOOP_EVENTS } from '../../tables/loops/events'
import { MAILS } from '../../tables/social/mails'
import { dice, isRefused, visit } from '../../testing'
import { nameOfPage } from './index'

const LAND = 8
const only = (told: readonly Received[], id: number) => told.filter((one) => one.id === id).map(({ body }) => body)
const record = (told: readonly Received[], event: number) =>
  only(told, Tell.loopQuests)
    .filter((one) => one.id === event)
    .at(-1)

test('a quest counts progress from its round on, and pays once', () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  expect(isRefused(visitor.ask(Ask.claimLoopQuest, { id: 9, cid: 1 }))).toBe(true)
  visitor.ask(Ask.gmCommand, { command: 'stage 3' })
  const told = visitor.ask(Ask.claimLoopQuest, { id: 9, cid: 1 })
  expect(record(told, 9)).toMatchObject({ list: expect.arrayContaining([1]), no_notify: 1 })
  expect(only(told, Tell.award)).toHaveLength(1)
  expect(isRefused(visitor.ask(Ask.claimLoopQuest, { id: 9, cid: 1 }))).toBe(true)
  expect(player.state.loops?.[9]?.list[0]).toBe(1)
})

test('a blessed land has ten rounds, and progress beyond a round counts for the next one', () => {
  const visitor = visit({ gm: true })
  const [target = 0] = goalsOf(LOOP_EVENTS.find(({ id }) => id === LAND) as never).map((one) => one.target)
  // The command lowers the stored starting values, which has the same effect as more progress. The
  // claim then moves the start up by one target, so 40 is left in the second pass.
  visitor.ask(Ask.gmCommand, { command: `loop ${LAND} ${target + 40}` })
  const second = record(visitor.ask(Ask.claimLoopQuest, { id: LAND, cid: 1 }), LAND)
  expect([second.wheel, second.list, second.value[0].value]).toEqual([2, [0], 40])
  visitor.ask(Ask.gmCommand, { command: `loop ${LAND} ${20 * target}` })
  // Eight claims lead from pass 2 to pass 10. Progress was 40 plus 20 targets and each claim takes
  // one, so 40 plus 12 targets are left before the last claim.
  for (let round = 2; round < 10; round++) {
    visitor.ask(Ask.claimLoopQuest, { id: LAND, cid: 1 })
  }
  // The last pass isn't reset, so the quest stays claimed, but a land still subtracts its target:
  // 12 - 1 = 11.
  const last = record(visitor.ask(Ask.claimLoopQuest, { id: LAND, cid: 1 }), LAND)
  // the client adds up the targets of ten rounds
  expect([last.wheel, last.list, last.value[0].value]).toEqual([10, [1], 40 + 11 * target])
  expect(isRefused(visitor.ask(Ask.claimLoopQuest, { id: LAND, cid: 1 }))).toBe(true)
})

test('a new round begins at midnight without the progress and the purchases of the last one', () => {
  const visitor = visit({ gm: true })
  const buy = () => isRefused(visitor.ask(Ask.buyForThings, { recharge_id: 740_101, type: 1, amount: 1 }))
  // The pack can be bought once a round. Its count is forgotten when the state of the next round
  // begins.
  expect([buy(), buy()]).toEqual([false, true])
  visitor.ask(Ask.gmCommand, { command: 'loop 1 50' })
  visitor.ask(Ask.claimLoopQuest, { id: 1, cid: 1 })
  const told = visitor.wait(7 * DAY)
  expect(record(told, 1)).toMatchObject({ wheel: 1, value: [{ value: 0 }] })
  expect(record(told, 1).list).not.toContain(1)
  expect(buy()).toBe(false)
  // two events take turns
  const open = only(told, Tell.loopEvents)
    .at(-1)
    .hd_list.map(({ key }: { key: number }) => key)
  expect([open.includes(9), open.includes(10)]).toEqual([false, true])
})

test('unclaimed awards of a round are paid by mail, once, and without later progress', () => {
  for (const isAway of [false, true]) {
    const visitor = visit({ gm: true })
    const { player } = visitor
    // the player has seen the icon; progress before that doesn't count
    visitor.ask(Ask.gmCommand, { command: 'stage 100' })
    // Without a state the next access begins one anew, with the measures reached at stage 100 as
    // its start.
    player.attempt(() => {
      player.state.loops = {}
    })
    const letters = () =>
      (player.state.mailbox?.mails ?? []).filter(
        ({ code, title_placeholder }) => code === MAILS.due && title_placeholder?.[0]?.includes(nameOfPage()),
      )
    const [target = 0] = goalsOf(LOOP_EVENTS.find(({ id }) => id === LAND) as never).map((one) => one.target)
    // Progress of three targets finishes three passes. One is claimed by hand, which leaves two
    // for the mail.
    visitor.ask(Ask.gmCommand, { command: `loop ${LAND} ${3 * target}` })
    visitor.ask(Ask.claimLoopQuest, { id: LAND, cid: 1 })
    const award = cfg.get('NewLoopEvents').get('Quest').get(LAND)?.get(1)?.[`award_${loopStage(player)}`] ?? []
    // At midnight `loops` sends nothing to a player who is offline, so in this case the login has
    // to end the round.
    if (isAway) {
      visitor.close()
    }
    visitor.wait(5 * DAY)
    visitor.reconnect()
    // the two rounds that were left
    expect(letters().flatMap(({ attachments }) => attachments)).toEqual(
      award.map(([key, value]) => ({ key, value: 2 * value })),
    )
    // Settling was followed by removing the old round's state, so another login finds nothing to
    // pay.
    visitor.reconnect()
    expect(letters()).toHaveLength(1)
  }
})

test('targets that were reached in time are paid by mail', () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  visitor.ask(Ask.gmCommand, { command: 'stage 12' })
  visitor.ask(Ask.claimTarget, { id: TargetAct.stages, cid: 1 })
  visitor.close()
  visitor.wait(25 * DAY)
  visitor.reconnect()
  const rows = cfg.get('Rankingact').get('TargetAct').get(TargetAct.stages)?.values ?? []
  // Row 1 was claimed by hand. At stage 12 the targets below 12 count as reached, and the first
  // item of each award is taken for its jade.
  const jade = rows.filter(({ cid, target }) => cid > 1 && target < 12).map(({ award }) => award[0]?.[1] ?? 0)
  const letters = () =>
    (player.state.mailbox?.mails ?? []).filter(({ title_placeholder: [title = ''] = [] }) => title.includes('达标'))
  const mailed = letters().flatMap(({ attachments = [] }) => attachments.filter(({ key }) => key === JADE))
  expect(mailed.map(({ value }) => Number(value))).toEqual([jade.reduce((sum, one) => sum + one, 0)])
  visitor.reconnect()
  expect(letters()).toHaveLength(1)
})

test('the keys of progress differ from each other and from those of charges', () => {
  // A key is the product of quest and event, and products can coincide: quest 6 of event 2 and
  // quest 4 of event 3 would both give 12. A quest with several goals is counted once.
  const keys = LOOP_EVENTS.flatMap((event) => [...new Set(goalsOf(event).map(({ quest }) => quest.id * event.id))])
  expect(new Set(keys).size).toBe(keys.length)
  expect(Math.max(...keys)).toBeLessThan(740_000)
})

test('the tree gives its prizes with the shown chances, and the main prize after a fixed number', () => {
  const visitor = visit({ gm: true, random: dice(7) })
  const { player } = visitor
  expect(isRefused(visitor.ask(Ask.shakeTree, { cnt: 1 }))).toBe(true)
  player.give([[AXE, 9000]])
  expect(isRefused(visitor.ask(Ask.shakeTree, { cnt: 7 }))).toBe(true)
  const rows = cfg.get('NewLoopEvents').get('Tree').values
  for (const column of ['prob', 'prob1'] as const) {
    expect(rows.reduce((sum, row) => sum + (row[column] ?? 0), 0)).toBe(10_000)
  }
  const found = new Map<string, number>()
  // 900 requests of 10 shakes use up the 9000 axes. At least 100 main prizes among them mean one
  // in 90 shakes on average.
  for (let round = 0; round < 900; round++) {
    for (const { data } of only(visitor.ask(Ask.shakeTree, { cnt: 10 }), Tell.award)) {
      for (const { key } of data) {
        found.set(String(key), (found.get(String(key)) ?? 0) + 1)
      }
    }
  }
  const great = rows.find(({ guaran }) => guaran)?.award
  expect(found.get(String(great))).toBeGreaterThanOrEqual(100)
  // One digit of precision allows a difference of 0.05, so shares between about 0.07 and 0.17
  // pass.
  expect((found.get(String(hours(PILL, 1)[0])) ?? 0) / 9000).toBeCloseTo(0.12, 1)
  expect([player.count(AXE), player.get(ModuleId.ActLoopTreeModel, 1)]).toEqual([0, 9000])
})

test('after all targets are claimed they begin again, as often as the tables say', () => {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 60' })
  const claim = (cid: number) => only(visitor.ask(Ask.claimTarget, { id: 813001, cid }), Tell.targets).at(-1)
  const first = claim(1)
  // The sixth target is left for the check below, because its claim completes the pass: the flags
  // are cleared, 30 is taken off the progress, and the rest counts for the second pass.
  for (let cid = 2; cid < 6; cid++) {
    claim(cid)
  }
  expect(claim(6)).toMatchObject({ round: 2, data: '0|0|0|0|0|0', degree: first.degree - 30 })
  expect(isRefused(visitor.ask(Ask.claimTarget, { id: 813001, cid: 9 }))).toBe(true)
})
