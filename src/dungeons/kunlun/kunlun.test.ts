/*
 * Plays the climb through its real windows and checks badges, awards and the start of fights.
 * Every test begins with a fresh player and cleared storage marks, and moves up by a command
 * instead of by fighting. Fights and toasts are replaced by recorders, so the tests check what
 * would have been started or said.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { game, Label } from '../../engine'
import { tap } from '../../engine/testing'
import { storage } from '../../framework'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { lastOf, nextDailyAward } from './floors'
import { KunlunModel } from './KunlunModel'
import { KunlunPage } from './KunlunPage'
import { KunlunVar } from './KunlunVar'

const { Keys, Red, claimed } = KunlunVar
const fight = vi.fn()
const toasts: unknown[][] = []

let player: Playing
beforeEach(async () => {
  player = await play()
  fight.mockClear()
  toasts.length = 0
  storage.set(StorageKey.KunlunFirstTime, 0)
  storage.set(StorageKey.KunlunAuto, 0)
  // Replaces just the call that starts a fight; the manager's other own properties are carried
  // over.
  zq.battleMgr = { ...zq.battleMgr, battleOneMuiTeam: fight } as never
  zq.module.toast = (...words: unknown[]) => void toasts.push(words)
})

const climb = (floor: number) => zq.net.sendMsg(Ask.gmCommand, { command: `设置昆仑禁地关卡 ${floor}` })
/**
 * The number of rows equals the highest floor as long as floors are numbered from 1 without gaps.
 */
const top = () => zq.cfg.get('Forbidden').get('ForbiddenPoint').keys.length
const lit = () => {
  const light = vi.spyOn(zq.rd, 'setRdTimes')
  workOutBadges(KunlunModel.ins)
  // If a badge was set more than once, the last call wins, so calls recorded earlier do no harm.
  const badges = Object.fromEntries(light.mock.calls)
  return [badges[Red.first], badges[Red.pass], badges[Red.day]]
}

test('there are badges for players who have not begun, and for awards that are due', () => {
  expect(lit()).toEqual([1, 0, 0])
  storage.set(StorageKey.KunlunFirstTime, 1)
  expect(lit()).toEqual([0, 0, 0])
  climb(3)
  // Award 1 is marked as claimed, so the badge that stays lit is due to award 2. Once that is
  // claimed as well it goes out, which shows that award 3 needs more than 3 floors.
  KunlunModel.ins.setData(claimed + 1, 1)
  expect(lit()).toEqual([0, 1, 1])
  KunlunModel.ins.setData(claimed + 2, 1)
  KunlunModel.ins.setData(Keys.DayAward, 1)
  expect(lit()).toEqual([0, 0, 0])
})

test('the next floor with another award of the day is found, up to the top', () => {
  const after = (floor: number) => nextDailyAward(lastOf(floor) as never)?.id
  // Floors 1 to 5 share one daily award and floor 6 is the first with another; above the top there
  // is none.
  expect([after(1), after(5), after(top())]).toEqual([6, 6, undefined])
})

test('the page shows the next floor, and starts all of its battles', async () => {
  climb(7)
  const page = (await open('KunlunPage')).getComponent(KunlunPage)
  // Progress 7 gives floors up to 7 + 2 = 9, with an empty place at either end.
  expect(page?.get('listView', XList)?.data).toEqual([null, 1, 2, 3, 4, 5, 6, 7, 8, 9, null])
  await press('btnGo')
  // A function, because the label has to be read again after each press.
  const words = () => inFront('labNum')?.getComponent(Label)?.text
  expect([words(), inFront('btnPrev')]).toEqual(['第1战 / 共2战', null])
  await press('btnNext')
  expect([words(), inFront('btnNext')]).toEqual(['第2战 / 共2战', null])
  await press('btnGo')
  // Both battles of floor 8 are passed on together, although the window was showing the second
  // one.
  expect(fight.mock.calls).toEqual([[[10_900_081, 10_900_082], [1], false, expect.anything()]])
  expect(fight.mock.calls[0]?.[3]).toMatchObject({
    2: { pbId: Ask.endKunlunFight },
    96: { res: { winUIID: UIID.KunlunSuccWin } },
    98: { res: { id: 8, autoJumpTime: 0, autoJumpIsChecked: false } },
  })
  expect([storage.getNumber(StorageKey.KunlunFirstTime), player.faults]).toEqual([1, []])
})

test('at the top there is no next fight', async () => {
  climb(top())
  await open('KunlunPage')
  await press('btnGo')
  expect([toasts, zq.module.has(UIID.KunlunWin)]).toEqual([[[901108]], false])
})

test('the daily award can be claimed once, and claimable awards for progress come first', async () => {
  await open('KunlunAwardsWin')
  await press('btnGet')
  expect(toasts.at(-1)).toEqual(['kunlun.day_prompt1', true])
  climb(6)
  await press('btnGet')
  expect([sent(Ask.claimKunlunDay).length, KunlunModel.ins.isDayDue]).toEqual([1, false])
  // Closes the first window, so that the next tap on btnGet cannot reach its button.
  zq.module.clear(true)
  await open('KunlunPassWin')
  // The award lists inside the cells are XLists too; entries with a `row` mark the outer one.
  const list = () => game.root.getComponentsInChildren(XList).find(({ data }) => data[0]?.row)
  const order = () => list()?.data.map(({ row }) => row.id)
  tap('btnGet')
  await pass(0.5)
  // The first button belonged to award 1, which moves to the end once it is claimed.
  expect([sent(Ask.claimKunlunPass), order()?.slice(0, 2), order()?.at(-1)]).toEqual([[{ id: 1 }], [2, 3], 1])
  expect(player.faults).toEqual([])
})
