/*
 * Tests the guild tasks from three sides: the bar's arithmetic alone, the window and badge of a
 * playing client, and the rules of a simulated server. The client tests feed module values in
 * through `tell` and read the result from labels, dots and sent requests. The server test follows
 * one member through sign-in, claims and the next day.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { visit } from '../../../world/testing'
import { FinishedTask } from '../../app/claims'
import { ModuleId } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import { GuildTaskModel } from './GuildTaskModel'
import { GuildTaskVal } from './GuildTaskVal'
import { fillOf } from './GuildTaskWin'

const { Red, Keys } = GuildTaskVal
const SIGN = 2

let player: Playing
const model = () => GuildTaskModel.ins
/**
 * Module 409 belongs to the guild and arrives in another message than the player's own modules, so
 * the type decides the message.
 */
const tell = (type: number, values: { [key: number]: number }) => {
  const data = Object.entries(values).map(([key, value]) => ({ key: Number(key), value }))
  player.net.receive(type === 409 ? Tell.guildModule : Tell.moduleData, { type, op: 0, data, strings: [] })
}
/**
 * Rows are found by their place in the list's data, because sorting moves a task when its state
 * changes.
 */
const rowOf = (id: number): Node => {
  const list = inFront('taskList')?.getComponent(XList)
  return list?.getItemByListId(list.data.indexOf(id)) as Node
}
const textIn = (node: Node, name: string) => named(name, node)?.getComponent(Label)?.text

beforeEach(async () => {
  player = await play()
})

test.each([
  [0, 0],
  [35, 0.5],
  [50, 2 / 3],
  [100, 1],
  [900, 1],
])('%i points fill the bar to %f', (points, fill) => {
  expect(
    fillOf(
      points,
      [20, 50, 100].map((point_sum) => ({ point_sum })),
    ),
  ).toBeCloseTo(fill)
  expect(fillOf(points, [])).toBe(0)
})

test("a task is done and claimed, and its points fly to the guild's points", async () => {
  // Keys 4 and 5 are task ids with their claimed marks; keys from 2002 on hold progress.
  tell(252, { 4: 1, 5: 0, 2002: 0, 2003: 1, 2004: 99, 2005: 0 })
  await open('GuildTaskWin')
  const states = [2, 3, 4, 1000, 99].map((id) => model().getTaskState(id))
  expect(states).toEqual([0, 1, FinishedTask.claimed, 0, 0])
  expect(textIn(rowOf(3), 'lbProgress')).toBe('1/2')
  // Progress 7 exceeds the target of 1, and the label is expected to stop at "1/1".
  tell(252, { 2002: 7 })
  await pass(0.5)
  expect([textIn(rowOf(SIGN), 'lbProgress'), inFront('taskList')?.getComponent(XList)?.data.at(-1)]).toEqual(['1/1', 4])
  player.isUnanswered = true
  tap(named('btnTask', rowOf(SIGN)) as Node)
  // A short wait catches the badge in flight; the longer one below lets it land and hide.
  await pass(0.1)
  expect([sent(Ask.claimGuildGift), inFront('skeBox')?.active]).toEqual([[{ type: 1, id: SIGN }], true])
  await pass(1)
  expect([inFront('skeBox'), player.faults]).toEqual([null, []])
})

test('the badge calls for tasks and milestones, and for nothing without a guild', async () => {
  // Sets keys 2001 to 2008 to 0, so that no finished task lights the badge instead of a milestone.
  const none = Object.fromEntries(Array.from({ length: 8 }, (_, at) => [2001 + at, 0]))
  const isLit = () => dot(Red.dayActiveGift) > 0
  // One milestone counts as taken, so the badge waits for the next, at 80 points.
  tell(252, { ...none, [Keys.dayActiveGetProgress]: 1 })
  tell(409, { 1: 79, 2: 0 })
  expect(isLit()).toBe(false)
  tell(409, { 1: 80, 2: 0 })
  expect(isLit()).toBe(true)
  zq.proxy.guild.reqGuildLeave()
  await pass(2)
  expect(isLit()).toBe(false)
})

test("a member's deeds count from the day of joining, and awards can be claimed once a day", () => {
  const member = visit({ gm: true })
  const claim = (type: number, id = 0) =>
    member.ask(Ask.claimGuildGift, { type, id }).some((message) => message.id === Tell.award)
  expect(claim(1, SIGN)).toBe(false)
  member.ask(Ask.gmCommand, { command: 'guild_show' })
  member.ask(Ask.signInAtGuild, { msg: 1 })
  expect([member.player.get(ModuleId.GuildTaskModel, 2002), claim(1, SIGN), claim(1, SIGN)]).toEqual([1, true, false])
  // The first claim takes both reached milestones at once, which moves the count to 2; the second
  // finds nothing left.
  expect([claim(2), claim(2), member.player.get(ModuleId.GuildTaskModel, Keys.dayActiveGetProgress)]).toEqual([
    true,
    false,
    2,
  ])
  const points = member.player.common('guildActive')[member.state.guild as number]?.points
  expect(points).toBe(130)
  // A full day of 86,400 seconds clears the claimed mark, the progress and the milestone count.
  member.wait(86_400)
  expect([2, 2002, Keys.dayActiveGetProgress].map((key) => member.player.get(ModuleId.GuildTaskModel, key))).toEqual([
    0, 0, 0,
  ])
  expect(claim(1, SIGN)).toBe(false)
})
