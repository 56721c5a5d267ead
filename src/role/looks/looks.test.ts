/*
 * Plays the looks pages, the star windows and the windows for new looks through one game that all
 * tests share. The player is started once and what he wears or gains carries over, so several
 * tests put the earlier look back on at their end. Before each test the windows are closed and the
 * records of requests and faults emptied. The helpers read the list in view and press its buttons
 * as a player would, and the checks compare requests, model and screen.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { changed, TODAY } from '../../app/reads'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { heroFigure, type SideInfos } from '../../battle/fightUnits'
import { Label, type Node } from '../../engine'
import { named, readOn } from '../../engine/testing'
import { storage } from '../../framework'
import { isStarDue } from '../../items/lookBadges'
import { dot, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { RoleModel } from '../RoleModel'
import { RoleVal } from '../RoleVal'
import { RoleImage } from '../widgets/RoleImage'
import type { LookRow } from './shelves'

/**
 * Codes of skins: the player starts out in `ROBE`, and `TIMED` runs out after some days.
 */
const [PLAIN, ROBE, TIMED, RARE] = [60110010, 60110030, 60110090, 60110100]
const QILIN = 60410003
const AWARD = Tell.award

let player: Playing

beforeAll(async () => {
  player = await play()
})

beforeEach(async () => {
  zq.module.clear(true)
  zq.module.clear()
  await pass(0.5)
  // Emptied after the pause, so nothing that the closing windows send is counted for the next
  // test.
  player.net.sent.length = 0
  player.faults.length = 0
})

const list = (name = 'listLook') => named(name)?.getComponent(XList) as XList<LookRow>
const chosen = () => list().selectedItem?.id
const codes = () => list().data.map(({ id }) => id)
const words = (name: string) => named(name)?.getComponent(Label)?.text
/**
 * The look has to be on the shelf in view, because a missing code gives index -1. The pause lets
 * the page draw the choice before a test reads it.
 */
const choose = async (code: number) => {
  list().pick(codes().indexOf(code))
  await pass(0.3)
}
/**
 * The codes that the figure on the page is drawn with, or undefined when there is none.
 */
const tried = () => named('skeNode')?.getComponent(RoleImage)?.data.code_list

test('the worn look comes first; another one is tried on with what is worn besides, and put on', async () => {
  await open('RoleImagePage')
  expect([chosen(), codes()[0]]).toEqual([ROBE, ROBE])
  await choose(PLAIN)
  // The worn mount and back decoration stay on the figure while just the skin is swapped.
  expect(tried()).toEqual([PLAIN, QILIN, 60710003])
  await press('btnCD', 1)
  expect(sent(Ask.wearLook)).toEqual([{ uid: PLAIN }])
  expect([RoleModel.ins.vo.curDresses, codes()[0], chosen()]).toEqual([PLAIN, PLAIN, PLAIN])
  // Puts the robe back on, so the shared player leaves this test as he came.
  await choose(ROBE)
  await press('btnCD', 1)
  expect(RoleModel.ins.vo.curDresses).toBe(ROBE)
})

test('a player who has taken off the back decoration wears none in fights either', () => {
  const inFight = (backDecId: number) => heroFigure({ skin: PLAIN, sex: 1, backDecId } as SideInfos, true)?.backDecId
  // 60700100 is the code of a bare back, which turns into 0; a real decoration passes through
  // unchanged.
  expect([60700100, 60710003].map(inFight)).toEqual([0, 60710003])
})

test('each shelf keeps its chosen look; an opener can name one that the player lacks', async () => {
  await open('RoleImagePage', { tabIdx: 0, sumTabIdx: 1, riderId: 60410008 })
  // For a look the player lacks, the ways to get it are shown and the node with the buttons is
  // gone.
  expect([chosen(), named('boxWay')?.active, named('btnNode')]).toMatchObject([60410008, true, null])
  // Searched for inside the panel, as the page around it has a node called `tabs` too.
  const tabs = named('tabs', named('RoleImageSetPanel') as Node)?.getComponent('TabBarCom') as unknown as {
    tab: { setClickIndex(at: number): void }
  }
  tabs.tab.setClickIndex(0)
  await pass(0.3)
  // The opener named a mount and no skin, so the shelf of skins starts with its first look.
  expect(chosen()).toBe(codes()[0])
  await choose(TIMED)
  expect(words('labTime')).toContain('6天')
  tabs.tab.setClickIndex(1)
  await pass(0.3)
  expect(chosen()).toBe(60410008)
  tabs.tab.setClickIndex(0)
  await pass(0.3)
  expect(chosen()).toBe(TIMED)
})

test('a player who opened the page for a new look and puts on another one sees the other one', async () => {
  await open('RoleImagePage', { tabIdx: 0, sumTabIdx: 0, skinId: RARE })
  expect(chosen()).toBe(RARE)
  await choose(PLAIN)
  await press('btnCD', 1)
  expect([RoleModel.ins.vo.curDresses, chosen()]).toEqual([PLAIN, PLAIN])
  await choose(ROBE)
  await press('btnCD', 1)
})

test('the list stays at its place when a player has chosen a look, scrolled on, and data changes', async () => {
  await open('RolePanelsWin', { panel: 'RoleSkinPanel' })
  await choose(codes()[1] ?? 0)
  const { scrollView } = list()
  readOn(scrollView, 1)
  await pass(0.3)
  const before = scrollView.offset
  // Announces a change while the looks stay the same, so neither the choice nor the scroll offset
  // has a reason to move.
  changed(TODAY)
  await pass(0.5)
  expect([chosen(), scrollView.offset]).toEqual([codes()[1], before])
})

test('a new look is new until it is chosen', async () => {
  const far = 60110060
  // Here 1 marks a look as new, and choosing it turns the mark into 2. The badges are worked out
  // by hand because writing to the storage goes past the model.
  storage.set(StorageKey.SkinRed + far, 1)
  workOutBadges(RoleModel.ins)
  await open('RoleImagePage')
  expect(dot(70150501)).toBe(1)
  await choose(far)
  expect([dot(70150501), storage.getNumber(StorageKey.SkinRed + far)]).toEqual([0, 2])
})

test('a star costs chips, raises the look, and is celebrated; after the last star there is no button', async () => {
  const rider = RoleModel.ins.vo.getRider(QILIN) as NonNullable<ReturnType<typeof RoleModel.ins.vo.getRider>>
  // Copied before the press, since the answer raises `star` on this very object.
  const { star } = rider
  // a lasting look with enough chips lights its badges
  expect([isStarDue(rider), dot(RoleVal.Red.rider_star)]).toEqual([true, 1])
  await open('EquipStarUpWin', rider)
  await press('btnUpStar', 1)
  expect([sent(Ask.starMount), rider.star]).toEqual([[{ code: QILIN }], star + 1])
  expect(zq.module.has(UIID.EquipStarUpSuccWin)).toBe(true)
  zq.module.clear(true)
  await pass(0.5)
  await open('EquipStarUpWin', RoleModel.ins.vo.getSkin(ROBE))
  // At the last star the button and the preview of the next star are gone, and `imgMax` takes
  // their place.
  expect([named('btnUpStar'), named('nextStar'), named('imgMax')?.active]).toEqual([null, null, true])
})

test('no badge leads the player to spend the further days of a look on a star, and he is asked before', async () => {
  const look = RoleModel.ins.vo.getSkin(TIMED) as NonNullable<ReturnType<typeof RoleModel.ins.vo.getSkin>>
  const item = look.cfg?.condition ?? 0
  player.net.sendMsg(Ask.gmThings, { items: [{ key: item, value: 9 }] })
  await pass(1)
  // Closes whatever the gift of items has opened, so the star window comes up alone.
  zq.module.clear(true)
  await pass(0.5)
  const stars = () => sent(Ask.starRobe).length
  // The chips are enough for a star, yet none is due, because the same item could lengthen the
  // look's time.
  expect([look.canUpStar(), isStarDue(look)]).toEqual([true, false])
  await open('EquipStarUpWin', look)
  await press('btnUpStar', 1)
  // The first press just brings up the question; the request leaves after `btnSure`.
  expect(stars()).toBe(0)
  await press('btnSure', 1)
  expect(stars()).toBe(1)
})

test('a chosen title is worn, and a locked title is not', async () => {
  await open('RoleImagePage', { tabIdx: 1, sumTabIdx: 2 })
  expect(chosen()).toBe(60310003)
  await choose(60300100)
  await press('btnCD', 1)
  expect([sent(Ask.changeAppearance), RoleModel.ins.title, codes()[0]]).toEqual([
    [{ type: 2, param: '60300100' }],
    60300100,
    60300100,
  ])
  await choose(60310008)
  await press('btnCD', 1)
  // Still the one request from before: pressing the button on a locked title sends nothing.
  expect(sent(Ask.changeAppearance)).toHaveLength(1)
  await choose(60310003)
  await press('btnCD', 1)
})

test('speech bubbles are worn by a request of their own', async () => {
  await open('RoleImagePage', { tabIdx: 1, sumTabIdx: 3 })
  await choose(60610002)
  await press('btnCD', 1)
  // The worn bubble moves to the top, and the choice moves with it.
  expect([sent(Ask.wearChatBubble), codes()[0], chosen()]).toEqual([[{ code: 60610002 }], 60610002, 60610002])
})

test('new looks present themselves one after the other, and lead to where they are worn', async () => {
  const told = player.visitor.ask(Ask.gmThings, { items: [{ key: 20701010, value: 1 }] })
  // The award message is held back, while the rest of the answer reaches the game as it would from
  // the server.
  for (const { id, body } of told.filter(({ id }) => id !== AWARD)) {
    player.net.receive(id, body)
  }
  // another one of the kind came with it
  RoleModel.ins.showNewWin(TIMED)
  await pass(2)
  // The second window waits for the first to close. The button does that as it opens the page, so
  // each round finds the window open again until both looks are shown.
  for (const look of [RARE, TIMED]) {
    expect(zq.module.has(UIID.RoleNewSkinWin)).toBe(true)
    await press('btnGo', 1)
    expect(chosen()).toBe(look)
  }
  expect([zq.module.has(UIID.RoleNewSkinWin), player.faults]).toEqual([false, []])
})
