import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { JADE } from '../src/app/items/things'
import { DAY } from '../src/app/spans'
import { PassKeys, TIMED_LADDERS } from '../src/commerce/privileges/ladders'
import { Deal, TREASURE_CARD } from '../src/welfare/WelfareVal'
import { cfg } from './config'
import { ModuleId } from './modules'
import type { Reward } from './Player'
import { balance } from './rewards'
import { STAR_LEVELS } from './tables/events/luckyStar'
import { WEEKLY } from './tables/welfare/duties'
import { GLASS } from './tables/welfare/things'
import { type Visitor, visit } from './testing'

const MERIT = 20001051
const TICKET = 20001052
const [WELFARE, TRACKS, SIGNS, GOALS, PASS, FUYUAN] = [
  ModuleId.WelfareModel,
  ModuleId.TaskDailyModel,
  ModuleId.SevenDayModel,
  ModuleId.SevenGoalModel,
  ModuleId.SevenGoalOrderModel,
  ModuleId.FuYuanModel,
] as const

type Answer = ReturnType<Visitor['ask']>
const isDone = (answer: Answer): boolean => answer.some(({ id }) => id === Tell.done)
const last = (answer: Answer, id: number) => answer.filter((one) => one.id === id).at(-1)?.body
const pay = (visitor: Visitor, id: number) => isDone(visitor.ask(Ask.gmCharge, { id }))

test('days are signed one by one; the latest a second time for an ad', () => {
  const visitor = visit()
  const sign = () => isDone(visitor.ask(Ask.signIn, { msg: 1 }))
  expect([sign(), sign()]).toEqual([true, false])
  expect(last(visitor.ask(Ask.noteWatchedAd, { type: 16 }), Tell.signs)).toEqual({
    max_date: 1,
    date: 1,
    again_state: 1,
  })
  expect([sign(), sign()]).toEqual([true, false])
  visitor.wait(DAY)
  expect([sign(), sign()]).toEqual([true, false])
  visitor.ask(Ask.noteWatchedAd, { type: 16 })
  visitor.wait(DAY)
  // the award of the watched ad comes by mail
  const titles = visitor.state.mailbox?.mails.map(({ title_placeholder = [] }) => title_placeholder[0])
  expect(titles).toContain('「每日签到」未领奖励')
  expect([sign(), sign()]).toEqual([true, false])
  for (let day = 3; day < 30; day++) {
    visitor.wait(DAY)
  }
  expect(visitor.state.calendar).toMatchObject({ max_date: 30, date: 3 })
  for (let day = 3; day < 29; day++) {
    expect(sign()).toBe(true)
  }
  // the forgotten last day doesn't hold up the next calendar
  const before = visitor.state.mailbox?.mails.length ?? 0
  expect(last(visitor.wait(DAY), Tell.signs)).toEqual({ max_date: 1, date: 0, again_state: 0 })
  const mail = visitor.state.mailbox?.mails
    .slice(before)
    .find(({ title_placeholder: [title] = [] }) => title?.includes('每日签到'))
  expect(mail?.attachments?.length).toBeGreaterThan(0)
})

test('the deals of a day and the pack of all deals exclude each other', () => {
  const [all, single] = [210499, 210403]
  const visitor = visit()
  expect([pay(visitor, all), pay(visitor, single)]).toEqual([true, false])
  visitor.wait(DAY)
  expect([pay(visitor, single), pay(visitor, all), pay(visitor, 210404)]).toEqual([true, false, true])
  const claim = (id: number) => isDone(visitor.ask(Ask.claimDeal, { id }))
  expect([claim(210405), claim(210401), claim(210401)]).toEqual([false, true, false])
  const weekly = (id: number) => isDone(visitor.ask(Ask.claimWeekPack, { id }))
  expect([weekly(210501), weekly(210501), weekly(210502), weekly(210401)]).toEqual([true, false, false, false])
})

test('the pack of all deals holds at least as much as the single deals', () => {
  const thingsIn = (id: number) => (cfg.get('Charge').get('ChargeConfig').get(id)?.props ?? []) as readonly Reward[]
  const apart = Deal.single.flatMap(thingsIn).map(([code, count]): Reward => [code, -count])
  expect(balance([...thingsIn(Deal.all), ...apart]).filter(([, count]) => count < 0)).toEqual([])
})

test('no pack of the lucky star holds less on an older server', () => {
  const packs = cfg.get('Rankingact').get('GoodStarShop')
  const thingsIn = (level: number, at: number) =>
    (cfg
      .get('Charge')
      .get('ChargeConfig')
      .get(packs.get(level)?.values[at]?.recharge_id ?? 0)?.props ?? []) as Reward[]
  for (const at of packs.get(1)?.values.keys() ?? []) {
    const younger = thingsIn(1, at).map(([code, count]): Reward => [code, -count])
    expect(balance([...thingsIn(STAR_LEVELS, at), ...younger]).filter(([, count]) => count < 0)).toEqual([])
  }
})

test('a player who is online at midnight is told the new deals, and that his card has a day less', () => {
  const visitor = visit()
  visitor.ask(Ask.claimDeal, { id: Deal.free })
  visitor.ask(Ask.gmCharge, { id: TREASURE_CARD })
  const told = visitor.wait(DAY)
  const last = (message: number, one: number) =>
    told.filter(({ id, body }) => id === message && body.id === one).at(-1)?.body
  expect(last(Tell.deal, Deal.free)).toMatchObject({ state: 0 })
  expect(last(Tell.privilegeCard, TREASURE_CARD)).toMatchObject({ days: 29 })
})

test('the first recharge of a day lights one day of the span, and a good one counts for good', () => {
  const visitor = visit()
  const { player } = visitor
  pay(visitor, 210403)
  pay(visitor, 210404)
  expect([player.get(WELFARE, 101), player.get(WELFARE, 1), player.get(WELFARE, 2)]).toEqual([1, 1, 0])
  const claim = (day: number) => isDone(visitor.ask(Ask.claimChargeDay, { day }))
  expect([claim(1), claim(1), claim(2)]).toEqual([true, false, false])
  expect(isDone(visitor.ask(Ask.claimBlessing, { day: 1 }))).toBe(true)
  expect(player.get(FUYUAN, 1)).toBe(2)
  visitor.wait(DAY)
  // less than six yuan is no day of fortune
  pay(visitor, 201501)
  expect([player.get(WELFARE, 2), player.state.fuyuanDays]).toEqual([1, 1])
  visitor.wait(20 * DAY)
  expect([player.get(WELFARE, 1), player.get(WELFARE, 104)]).toEqual([0, 2])
})

test('tasks count the deeds of today and of this week; their points open chests once', () => {
  const visitor = visit()
  const { player } = visitor
  const submit = (id: number, type = 1) => isDone(visitor.ask(Ask.claimTask, { id, type }))
  expect([submit(801101), submit(801101), submit(801109), submit(801201, 2)]).toEqual([true, false, false, false])
  visitor.ask(Ask.noteShare, { type: 1 })
  expect(submit(801109)).toBe(true)
  expect(player.get(TRACKS, 2)).toBe(20)
  const hours = player.count(GLASS)
  const open = () => isDone(visitor.ask(Ask.openTaskChests, { type: 1 }))
  expect([open(), open(), player.text(TRACKS, 10)]).toEqual([true, false, '20'])
  expect(player.count(GLASS)).toBe(hours + 1)
  const told = visitor.wait(DAY)
  expect(told).toContainEqual({ id: Tell.task, body: { id: 801109, type: 1, value: 0, done: 0 } })
  expect([player.get(TRACKS, 2), player.text(TRACKS, 10), submit(801101)]).toEqual([0, '', true])
  // five days of a week, which began on a Monday
  visitor.wait(DAY)
  expect(player.state.deeds?.logins).toBe(3)
})

test("awards of daily and weekly tasks that weren't claimed come by mail when their time is over", () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  const letters = () =>
    (player.state.mailbox?.mails ?? []).flatMap(({ title_placeholder: [name = ''] = [], attachments }) =>
      name.endsWith('未领奖励') ? [[name, attachments?.some(({ key }) => key === GLASS)]] : [],
    )
  visitor.ask(Ask.noteShare, { type: 1 })
  visitor.close()
  visitor.wait(DAY)
  visitor.reconnect()
  expect(letters()).toContainEqual(['「每日任务」未领奖励', true])
  // the points also count for the pass
  expect(player.get(TIMED_LADDERS.points.module, PassKeys.exp)).toBe(20)
  expect(letters()).not.toContainEqual([expect.stringContaining('本周任务'), expect.anything()])
  for (const { id } of WEEKLY) {
    visitor.ask(Ask.gmCommand, { command: `adddaily ${id} 1000` })
  }
  visitor.close()
  visitor.wait(7 * DAY)
  visitor.reconnect()
  expect(letters()).toContainEqual(['「本周任务」未领奖励', expect.anything()])
  const count = letters().length
  visitor.reconnect()
  expect(letters()).toHaveLength(count)
})

test('stages of achievements are claimed one after the other', () => {
  const visitor = visit({ gm: true })
  const claim = (cid: number) => isDone(visitor.ask(Ask.claimAchievement, { id: 802201, cid }))
  expect(claim(1)).toBe(false)
  visitor.ask(Ask.gmCommand, { command: 'stage 12' })
  expect([claim(2), claim(1), claim(1), claim(2), claim(3)]).toEqual([false, true, false, true, false])
})

test('time online stands still while the player is away', () => {
  const visitor = visit()
  const { player } = visitor
  visitor.wait(50)
  visitor.ask(Ask.claimSevenSigns, { msg: 1 })
  expect([player.get(SIGNS, 2), player.get(SIGNS, 3)]).toEqual([1, 0])
  visitor.close()
  visitor.wait(5000)
  visitor.reconnect()
  expect(isDone(visitor.ask(Ask.claimSevenSigns, { msg: 1 }))).toBe(false)
  visitor.wait(15)
  expect(isDone(visitor.ask(Ask.claimSevenSigns, { msg: 1 }))).toBe(true)
  expect(player.get(SIGNS, 3)).toBe(1)
})

test('goals bring points; points bring milestones and levels; the pass pays for all levels that were reached', () => {
  const visitor = visit()
  const { player } = visitor
  const goal = (id: number) => isDone(visitor.ask(Ask.claimSevenGoal, { id }))
  const [first, tomorrow] = [1, 201] as const
  expect([goal(first), goal(first), goal(tomorrow)]).toEqual([true, false, false])
  expect(player.count(MERIT)).toBe(10)
  const milestones = () => isDone(visitor.ask(Ask.claimGoalMilestones, { msg: 1 }))
  const levels = () => isDone(visitor.ask(Ask.claimGoalsPass, { msg: 1 }))
  expect([milestones(), levels(), levels()]).toEqual([false, true, false])
  player.give([[MERIT, 150]])
  expect([milestones(), milestones(), player.get(GOALS, 2000)]).toEqual([true, false, 2])
  expect([pay(visitor, 210801), pay(visitor, 210801), levels(), levels()]).toEqual([true, false, true, false])
  expect([0, 1, 2, 3, 4, 5].map((level) => player.get(PASS, 2000 + level))).toEqual([1, 1, 1, 1, 1, 0])
  expect([
    isDone(visitor.ask(Ask.claimGoalsTotal, { id: 3 })),
    isDone(visitor.ask(Ask.claimGoalsTotal, { id: 4 })),
  ]).toEqual([true, false])
  visitor.wait(7 * DAY)
  expect([milestones(), levels(), pay(visitor, 210912)]).toEqual([false, false, false])
})

test('ads or tickets pay for gifts; several gifts open chests', () => {
  const visitor = visit()
  const take = (id: number, type = 2) => isDone(visitor.ask(Ask.takeAdGift, { id, type }))
  const chest = (key: number) => isDone(visitor.ask(Ask.openAdChest, { key }))
  expect([take(1), take(1), take(2), take(3, 1), chest(3)]).toEqual([true, false, true, false, false])
  visitor.player.give([[TICKET, 1]])
  expect([take(3, 1), chest(3), chest(3), chest(5)]).toEqual([true, true, false, false])
  const letters = () =>
    visitor.state.mailbox?.mails.filter(({ title_placeholder: [what] = [] }) => what?.includes('观影'))
  visitor.wait(DAY)
  expect([letters(), take(1), take(2), take(4)]).toEqual([[], true, true, true])
  // the chest wasn't opened before midnight
  visitor.wait(DAY)
  expect([letters()?.length, chest(3)]).toEqual([1, false])
})

test('a questionnaire must be answered, and is paid once', () => {
  const visitor = visit()
  const code = 'first-days'
  const questions = visitor.ask(Ask.surveyQuestion, { code }).filter(({ id }) => id === Tell.surveyQuestion)
  expect(questions).toHaveLength(7)
  const send = (...given: [number, string][]) => {
    const answer = given.map(([key, value]) => ({ key, value }))
    return isDone(visitor.ask(Ask.answerSurvey, { code, answer }))
  }
  const claim = () => isDone(visitor.ask(Ask.claimSurveyAward, { code }))
  expect([claim(), send([1, '1']), send([1, '9'], [2, '1'], [3, '1'])]).toEqual([false, false, false])
  expect([send([1, '2'], [2, '1|3'], [3, '4'], [5, '很好']), claim(), claim()]).toEqual([true, true, false])
})

test('codes and some awards are given only once', () => {
  const visitor = visit()
  const jade = visitor.player.count(JADE)
  const trade = (code: string) => isDone(visitor.ask(Ask.useGiftCode, { code }))
  expect([trade('constructor'), trade('WENDAO666'), trade('WENDAO666')]).toEqual([false, true, false])
  expect(visitor.player.count(JADE)).toBe(jade + 100)
  const once = (id: number) => isDone(visitor.ask(Ask.claimOnceTask, { id }))
  expect([once(3), once(3), once(9), once(2)]).toEqual([true, false, false, true])
  visitor.wait(DAY)
  expect([once(3), once(2)]).toEqual([false, true])
})
