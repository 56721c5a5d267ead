/*
 * Plays through the hero's screens: it opens windows, presses buttons by name, and compares the
 * requests sent, the hero's state and the texts shown. One player is started for the whole run, so
 * levels, offices and ways carry over from test to test, and their order matters. Before each test
 * just the windows, the recorded requests and the faults are cleared. Where a test needs progress,
 * it gives a command through order or sets the value on the model.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node, RichText } from '../../engine'
import { named, textOf } from '../../engine/testing'
import { dot, type Playing, pass, play, press, sent } from '../../playing'
import { BaseWinComp, XButton, XList } from '../../ui'
import { RoleModel, RoleVal } from '../RoleModel'
import { compareOccupations, differenceText } from './occupation/compare'
import { occupations } from './occupation/occupations'
import { slotStates } from './slots/RoleEquipPanel'

let player: Playing

/**
 * Puts the command to the visitor directly and feeds each answer to the client as if it had come
 * over the net, then leaves time for it to take effect.
 */
const order = async (command: string): Promise<void> => {
  for (const { id, body } of player.visitor.ask(Ask.gmCommand, { command })) {
    player.net.receive(id, body)
  }
  await pass(0.3)
}
/**
 * Read anew at each call, so an expectation after a press sees the present hero.
 */
const hero = () => RoleModel.ins.vo

beforeAll(async () => {
  player = await play()
})

beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  // Emptied after the pause, so that whatever the closing windows still send or report isn't
  // counted in the next test.
  player.net.sent.length = 0
  player.faults.length = 0
})

const open = async (view: ViewName, data?: unknown): Promise<BaseWinComp> => {
  const node = await zq.module.openAsync(UIID[view], data)
  await pass(1)
  // The cast hides a failed opening: without a node the result is undefined, and the test fails at
  // its first use.
  return node?.getComponent(BaseWinComp) as BaseWinComp
}
const isOpen = (view: ViewName): boolean => zq.module.has(UIID[view])

test('a break is requested in a window; an animation follows, and then the gains are shown', async () => {
  await order('userlead level 40')
  await open('RoleMainWin')
  await press('btnUp', 1)
  // The first button merely opens the window; the request must wait for btnBreak.
  expect([sent(Ask.breakHero), isOpen('RoleBreakUpLvWin')]).toEqual([[], true])
  await press('btnBreak', 1)
  expect([sent(Ask.breakHero).length, hero().break_level]).toEqual([1, 2])
  expect([isOpen('PartnerJJPreviewWin'), isOpen('RoleBreakLvWin')]).toEqual([true, false])
  // The gains come after the animation, so they are looked for once before this pause and once
  // after it.
  await pass(5)
  expect(isOpen('RoleBreakLvWin')).toBe(true)
  // Closing the gains must take the animation's window along and leave the main window.
  zq.layerMgr.remove(UIID.RoleBreakLvWin)
  await pass(1)
  expect([isOpen('PartnerJJPreviewWin'), isOpen('RoleMainWin')]).toEqual([false, true])
  expect(player.faults).toEqual([])
})

test('a closed tab stays closed, and names its condition', async () => {
  // tabIdx counts from 0 and the key from 1, so tab 2 belongs to "#3".
  const row = zq.cfg.get('Systemopen').get('SystemOpen').get(`${UIID.RoleInfoWin}#3`)
  const page = await open('RoleMainWin', { tabIdx: 2 })
  expect([row?.open_explore, page.get('boxRoleJobPanel')?.active, page.get('nodeCommon')?.active]).toEqual([
    expect.any(Number),
    true,
    false,
  ])
})

test('an office is paid for, brings its rights, and is celebrated', async () => {
  await open('RoleMainWin', { tabIdx: 2 })
  // Rights and grade are noted before the press, because the same hero object may be changed by
  // it.
  const before = hero().getPrivilege(1)
  const grade = hero().getMeta('job')
  expect(dot(RoleVal.Red.jobUpgrade)).toBe(1)
  // Searched for inside the job panel, since the main window has a btnUp for breaks too.
  await press(named('btnUp', named('RoleJobPanel') as Node) as Node, 1)
  expect([sent(Ask.raiseOffice).length, hero().getMeta('job'), isOpen('RoleJobUpGradeSuccWin')]).toEqual([
    1,
    grade + 1,
    true,
  ])
  expect(hero().getPrivilege(1)).toBeGreaterThan(before)
})

test('ways of cultivation are compared by their different attributes', async () => {
  await order('userlead level 100')
  const [, , third] = occupations()
  const rows = compareOccupations(hero(), third as never)
  // The order is fixed: attributes from the hero's own skill come first, then those that the third
  // way adds, without repeats.
  expect(rows.map(({ key }) => key)).toEqual([1002, 1001])
  const [attack, life] = rows.map(differenceText)
  // The third way gives more attack, in green, and less life, in red.
  expect([attack?.includes('#188d1b'), life?.includes('#cc332e')]).toEqual([true, true])
})

test('another way is taken after a question; a locked way names its condition', async () => {
  const [first, second, third] = occupations().map(({ id }) => id)
  await order('userlead level 30')
  const window = await open('RoleOccWin')
  const tabs = window.get('listTab', XList) as XList
  tabs.pick(2)
  await pass(0.3)
  // The third way is still locked at level 30, so the selection springs back to 0 and the hero's
  // code is unchanged.
  expect([tabs.selectedId, hero().getMeta('code')]).toEqual([0, first])
  tabs.pick(1)
  await pass(0.3)
  await press('btnChange', 1)
  // btnChange has only opened the question; the request goes out with btnSure.
  expect(sent(Ask.changeOccupation)).toEqual([])
  await press('btnSure', 1)
  expect([sent(Ask.changeOccupation), hero().getMeta('code')]).toEqual([[{ id: second }], second])

  const page = await open('RoleChangeOccWin')
  await press('btn2', 1)
  const lock = page.get('labUnlock', Label)?.text
  await press('btnChange', 1)
  // The request from the first half is still recorded, so a length of 1 means that the locked way
  // has added none.
  expect([lock, sent(Ask.changeOccupation).length, third === hero().getMeta('code')]).toEqual([
    '凡胎·三重后方可转修魔修（还差3重）',
    1,
    false,
  ])
  await press('btn0', 1)
  // The hero has the second way by now, so the first is open but not current, and the button
  // offers the change.
  expect([page.get('labUnlock')?.active, page.get('btnChange', XButton)?.label?.text]).toEqual([false, '转修此道'])
  expect(player.faults).toEqual([])
})

test('skills of another way are told of at the level that the realm gives them', async () => {
  hero().update({ refining_level: 25 }, true)
  const way = occupations()[2]?.id ?? 0
  // If the place had no skills, the defaults would give level 0, and the check for more than 1
  // below would fail.
  const [[skill = 0, level = 0] = []] = hero().getSkillsByPlot(0, way)
  await open('RoleSetSkillWin', { occId: way })
  const told = CfgUtils.transferCfgDesc(CfgUtils.getSkillEffByCode(skill, level)?.dec)
  expect(level).toBeGreaterThan(1)
  expect(named('listSkill')?.getComponentInChildren(RichText)?.text).toContain(told)
})

test('companions beside the line-up wait for the hero’s breaks', async () => {
  await order('userlead level 60')
  const unlocks = () => [0, [2], 5]
  const stateOf = (page: ViewName) => slotStates({ page, unlocks }).map(({ isOpen: isFree, tip }) => [isFree, tip])
  // The entries 0, [2] and 5 stand for levels 0, 40 and 100 in the tips; a hero of level 60 meets
  // the first two. A condition may come bare or in an array.
  expect(stateOf('ExplorePage')).toEqual([
    [true, '主角突破0级后开启'],
    [true, '主角突破40级后开启'],
    [false, '主角突破100级后开启'],
  ])
})

test('only a rise of the VIP level is celebrated', async () => {
  const rise = async (level: number) => {
    RoleModel.ins.setData(RoleVal.Keys.Vip_Level, level)
    await pass(0.5)
    const isShown = isOpen('RoleVipUpSuccWin')
    // Removed after each reading, or a window left open would pass for a new celebration.
    zq.module.remove(UIID.RoleVipUpSuccWin, true)
    return isShown
  }
  // A rise before the login is complete is no celebration; the flag set next makes the later ones
  // count.
  expect(await rise(1)).toBe(false)
  models.MsgModel.isSucLogin = true
  // Going from 1 to 3 is shown; staying at 3 and falling to 2 are not. The level ends at 2, which
  // the texts below rely on.
  expect([await rise(3), await rise(3), await rise(2)]).toEqual([true, false, false])
  await open('RoleVipUpSuccWin')
  // its gift is for sale, and no gain
  expect([textOf('labelTips'), textOf('labelGift')]).toEqual(['已解锁VIP2特权', 'VIP2礼包，可用200灵玉购买'])
})

test('the hero takes an artifact off, puts one on, and gives it to a partner', async () => {
  await order('treasure_show')
  // A partner without an artifact is needed, so that the uid found on it at the end can only be
  // the one handed over.
  const partner = models.CardModel.getAllCards().find((card) => !card.getTreasured())
  const before = hero().getTreasured()?.uid
  await open('RoleMainWin', { tabIdx: 1 })
  await press(named('artifact', named('RoleEquipPanel') as Node) as Node, 1)
  await press('btnWearNode', 1)
  // The request names the artifact that was worn, and the hero's place is empty afterwards.
  expect([sent(Ask.takeOffHeroArtifact), hero().getTreasured()]).toEqual([[{ cid: before }], null])

  // The same press now opens the choice of artifacts, because the place is empty.
  await press(named('artifact', named('RoleEquipPanel') as Node) as Node, 1)
  expect([isOpen('PartnerFbSelectedWin'), textOf('labNow')]).toEqual([true, '主角佩戴：属性惠及全队，战技不发动'])
  await press(named('btnWear', named('listChoices') as Node) as Node, 1)
  const worn = hero().getTreasured()
  const uid = worn?.uid
  expect([worn?.owner?.code, isOpen('PartnerFbSelectedWin')]).toEqual([hero().code, false])

  // The window gets the partner as curPartner, so wearing from here is meant for the partner
  // although the hero owns the artifact.
  await open('EquipFbTipsWin', { vo: worn, other: { btnVisible: true, curPartner: partner } })
  await press('btnWearNode', 1)
  await press('btnSure', 1)
  // Checked on both sides: the hero has none left, and the partner has the same uid.
  expect([hero().getTreasured(), partner?.getTreasured()?.uid]).toEqual([null, uid])
  expect(player.faults).toEqual([])
})
