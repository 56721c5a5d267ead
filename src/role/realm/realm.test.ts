/*
 * Plays the realm pages with one simulated player and checks what is sent, stored and shown. The
 * player is created once and his level carries over, so a test that depends on it calls climb
 * first. Before each test the open modules are cleared and the logs of sent messages and faults
 * emptied, which lets a test compare whole lists of requests.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label } from '../../engine'
import { named, textOf } from '../../engine/testing'
import { dot, open, type Playing, pass, play, press, sent } from '../../playing'
import { BaseWinComp, ComBuyButton, XList } from '../../ui'
import { RoleModel, RoleVal } from '../RoleModel'
import { placeToShow } from './awards/RoleRealmAwardWin'
import { realmChanges } from './news/RoleRefiningBreakSucWin'
import { RoleRealmModel } from './RoleRealmModel'
import { bigBreakAfter, firstPoint, levelGains, realms, stageToShow, stepsOf } from './steps'

let player: Playing

/**
 * Asks the visitor directly and feeds the answers into the net, so the models change without a
 * page being involved. The pause lets them settle.
 */
const order = async (command: string): Promise<void> => {
  for (const { id, body } of player.visitor.ask(Ask.gmCommand, { command })) {
    player.net.receive(id, body)
  }
  await pass(0.3)
}
const climb = (level: number) => order(`userlead refining_level ${level}`)
const hero = () => RoleModel.ins.vo

beforeAll(async () => {
  player = await play()
})

beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

/**
 * A node that is missing, or that has a hidden parent, counts as unseen.
 */
const isSeen = (name: string): boolean => named(name)?.activeInHierarchy === true
const action = (): string | undefined => named('btnUpdate')?.getComponent(ComBuyButton)?.get('xtxt', Label)?.text

// Kind 0 is a step, 1 the break and 2 the lightning. Stage 4 is the last of its realm and so has
// all three; stage 118 yields no steps.
test('a stage has six steps and a break; before a new realm lightning waits', () => {
  const kinds = (stage: number) => stepsOf(stage).map(({ kind }) => kind)
  expect([kinds(3), kinds(4), kinds(118)]).toEqual([[0, 0, 0, 0, 0, 0, 1], [0, 0, 0, 0, 0, 0, 1, 2], []])
  const [first] = stepsOf(3)
  expect(first?.gains.map(({ key, showValue }) => [key, showValue])).toEqual([
    [2001, '0.5%'],
    [2002, '0.5%'],
  ])
})

test.each([
  // level, stage that is shown, level of the step that the first point stands for
  ['at the beginning of a stage', 8, 2, 9],
  ['on the way', 11, 2, 9],
  ['in a narrow pass', 7, 0, 1],
])('a player %s sees the own stage and its points', async (_, level, stage, point) => {
  await climb(level)
  // firstPoint is an offset from the present level: 1 at level 8, -2 at level 11 and -6 at level
  // 7.
  expect([stageToShow(hero()), hero().refining_level + firstPoint(hero())]).toEqual([stage, point])
  expect(levelGains(point - 1, point)).toHaveLength(2)
})

test('the gains of a new realm are shown before and after the lightning', async () => {
  await climb(7)
  expect(bigBreakAfter(stepsOf(0), hero())).toMatchObject({ isReached: false, skill: [0, 1, 2], aptitude: null })
  await climb(8)
  // Level 8 lies past the lightning of stage 0, so the same steps now report the break as reached.
  expect(bigBreakAfter(stepsOf(0), hero())?.isReached).toBe(true)
  const rows = realmChanges(hero().clone(), (key) => key).map(({ key, before, after }) => [key, before, after])
  expect(rows).toEqual([
    [1, '凡胎圆满', '炼气初期'],
    [1001, '120', '240'],
    [1002, '12', '24'],
    [2001, '5%', '7%'],
    [2002, '5%', '7%'],
  ])
})

test('steps are taken in batches; a refusal leaves the page free', async () => {
  await climb(8)
  const page = await open('RoleRealmPage')
  // Without an answer the second press must send nothing, so a single request for five steps is
  // expected.
  player.isUnanswered = true
  await press('btnUpdate', 0.4)
  await press('btnUpdate', 0.4)
  expect(sent(Ask.refineRealm)).toEqual([{ count: 5 }])
  player.isUnanswered = false
  // The tip names the request it refuses, which ends the wait. The next press is the second
  // request and takes the level from 8 to 13.
  player.net.receive(Tell.tip, { id: 900002, params: [], req_id: Ask.refineRealm } as never)
  await press('btnUpdate', 0.4)
  await pass(2)
  expect([
    sent(Ask.refineRealm).length,
    hero().refining_level,
    page.getComponent(BaseWinComp)?.get('labName', Label)?.text,
  ]).toEqual([2, 13, '炼气初期·五重'])
  expect(player.faults).toEqual([])
})

test('steps whose answer was lost with the connection are shown after the reconnection', async () => {
  await climb(8)
  const page = await open('RoleRealmPage')
  // Unlike in order, the answers are dropped here, so the client learns of level 10 only by
  // reconnecting.
  player.visitor.ask(Ask.gmCommand, { command: 'userlead refining_level 10' })
  player.leaveFor(0)
  await pass(1)
  expect(page.getComponent(BaseWinComp)?.get('labName', Label)?.text).toBe('炼气初期·二重')
})

test('a new stage is told of, and then shown', async () => {
  // Steps 9 to 14 are done, so the button offers the break.
  await climb(14)
  await open('RoleRealmPage')
  expect(action()).toBe('破境')
  await press('btnUpdate', 0.4)
  await pass(2)
  expect([sent(Ask.breakRealm), zq.module.has(UIID.RoleRefiningBreakSucWin)]).toEqual([[{ type: 0 }], true])
  // The page moves on to the new stage after this window has closed.
  zq.module.remove(UIID.RoleRefiningBreakSucWin, true)
  await pass(1)
  expect([textOf('labStage'), hero().refining_break_level]).toEqual(['炼气中期', 3])
})

test('the lightning at the end of the list is in sight when it comes next', async () => {
  // Stages 2, 3 and 4 take seven levels each, 8 + 21 = 29, which leaves only the lightning.
  await climb(29)
  await open('RoleRealmPage')
  await pass(0.5)
  // Lower edge in world coordinates, for a node anchored in its middle. A missing node gives NaN,
  // which fails the comparison.
  const lowest = (name: string) => {
    const node = named(name)
    return node ? node.worldPosition.y - node.height / 2 : Number.NaN
  }
  expect(lowest('imgMark')).toBeGreaterThanOrEqual(lowest('scrollSteps'))
  // it tells of more than the others, and is marked as a whole
  expect(named('imgMark')?.height).toBe(named('listInfo')?.children.at(-1)?.height)
})

test('other stages can be looked at, and the way back is one tap', async () => {
  await climb(8)
  await open('RoleRealmPage')
  await press('btn2', 0.4)
  expect([textOf('labStage'), isSeen('btnUpdate'), isSeen('btnFanHui')]).toEqual(['炼气后期', false, true])
  // Picking another realm's title shows the first stage of that realm.
  named('listTitle')?.getComponent(XList)?.pick(2)
  await pass(0.4)
  expect(textOf('labStage')).toBe('筑基初期')
  await press('btnFanHui', 0.4)
  await pass(0.5)
  expect([textOf('labStage'), isSeen('btnUpdate')]).toEqual(['炼气初期', true])
})

test('lightning comes before a new realm; the bars return when the player leaves', async () => {
  await climb(7)
  await open('RoleRealmPage')
  const bars = () => ['MainTopBar', 'MainTabBar'].map((name) => named(name)?.active)
  await press('btnUpdate', 0.4)
  await pass(1.5)
  // The request goes out only at the end of the tribulation, so after 1.5 seconds nothing has been
  // sent.
  expect([sent(Ask.breakRealm), isSeen('infoNode'), isSeen('powerNode')]).toEqual([[], false, true])
  const hidden = bars()
  // Leaving halfway costs nothing: the player is still before the lightning and can start again
  // below.
  zq.module.remove(UIID.RoleRealmPage, true)
  await pass(0.5)
  expect(hidden.includes(true)).toBe(false)
  expect(bars().includes(false)).toBe(false)

  await open('RoleRealmPage')
  await press('btnUpdate', 0.4)
  await pass(10)
  // The lightning is sent as type 1, an ordinary break as type 0.
  expect([sent(Ask.breakRealm), hero().refining_break_level, isSeen('infoNode')]).toEqual([[{ type: 1 }], 2, true])
  expect(player.faults).toEqual([])
})

test('each realm has an award, once', async () => {
  await climb(60)
  expect(placeToShow(realms())).toBe(1)
  await open('RoleRealmAwardWin')
  await press('btnGet', 0.4)
  const { realm_award } = RoleVal.Red
  // Goes past the window to the proxy. canTake is asked row by row, with a pause after each
  // request, so it sees the latest answer.
  const takeAll = async () => {
    for (const row of realms()) {
      if (RoleRealmModel.ins.canTake(row)) {
        zq.proxy.role.reqLeadRefiningAward(row.id)
        await pass(0.2)
      }
    }
  }
  // One award is taken but others wait, so the dot stays until takeAll has run.
  expect(dot(realm_award)).toBe(1)
  await takeAll()
  expect([dot(realm_award), sent(Ask.claimRealmAward)[0], placeToShow(realms())]).toEqual([0, { id: 1 }, 3])
})
