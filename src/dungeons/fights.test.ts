/*
 * Plays whole fights of the dungeons, from the press of a button on a page through the result
 * window and back to the page. One player, created before the first test, serves them all: windows
 * and recorded faults are cleared between tests, but progress made on the server is not undone
 * here. Most tests end by checking that the right page is open, that the progress has moved and
 * that no faults were recorded.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { models, UIID } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import { FightCtr } from '../battle/FightCtr'
import { playFights, USUAL_DELAYS } from '../battle/testing/wholeFights'
import { BattleStyle2TopHead } from '../battle_view/hud/BattleStyle2TopHead'
import { fought } from '../battle_view/samples'
import { FightSence } from '../battle_view/scene/FightSence'
import { game, Label } from '../engine'
import { named, tap } from '../engine/testing'
import { storage } from '../framework'
import '../home/awards/ExploreDrop'
import { CardModel } from '../partners/CardModel'
import { inFront, open, type Playing, pass, sent, until } from '../playing'
import { XList } from '../ui'
import { TowerCampModel } from './camps/TowerCampModel'
import { TowerCampPage } from './camps/TowerCampPage'
import { AncientGodModel } from './gods/AncientGodModel'
import { AncientGodYJModel } from './gods/AncientGodYJModel'
import { KunlunModel } from './kunlun/KunlunModel'
import { TrialRuleModel } from './law/TrialRuleModel'
import { TrialRulePanel } from './law/TrialRulePanel'
import { DemonModel } from './resources/DemonModel'
import { BeastSoulCopyModel } from './souls/BeastSoulCopyModel'
import { isOpen, press, skipTo } from './testing'
import { NineTrialsModel } from './trials/NineTrialsModel'
import type { TaskLine } from './trials/StarTaskItem'

/**
 * Places in a line-up count from 1, so the first code becomes `{ key: 1, value: 12000500 }`.
 */
const MEMBERS = [12000500, 12013100, 12000600, 12035200, 12000300].map((value, at) => ({ key: at + 1, value }))
/**
 * The lists that a message for saving a line-up also needs, left empty.
 */
const NOBODY = { beauties_data: [], fairies_data: [], matrixs_data: [] }

let player: Playing
/**
 * Read anew at each call from the window in front, so two calls can be compared before and after a
 * step. Undefined when there is no such label.
 */
const title = () => inFront('aName')?.getComponent(Label)?.text

beforeAll(async () => {
  player = await playFights(undefined, USUAL_DELAYS)
})
afterAll(() => vi.unstubAllGlobals())
// Windows left open by a test would take the next one's presses. The faults are emptied in place,
// since `player` keeps the same array.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.faults.length = 0
})

describe('from a page to its fight and back', () => {
  // a Tuesday: the second camp and the second ladder are open
  test('a camp tower: with partners of the camp, one barrier after the other', async () => {
    const cards = CardModel.ins.getAllCards()
    const members = cards.filter(({ cfg }) => cfg?.camp === 2).map(({ code }) => code)
    const lent = cards.filter(({ cfg }) => cfg?.camp !== 2).map(({ code }) => code)
    const formation_data = members.slice(0, 5).map((value, at) => ({ key: at + 1, value }))
    // Pairs each member with a partner from outside the camp, by code. 0 stands for nobody when
    // there are fewer of those than members.
    const resonance = formation_data.map(({ value }, at) => ({ key: value, value: lent[at] ?? 0 }))
    zq.net.sendMsg(Ask.saveVibes, { formation_id: 32, role: 6, formation_data, resonance, ...NOBODY })
    await open('TowerCampPage')
    await press('btnGo')
    expect(isOpen('PartnerFormatVibesPage')).toBe(true)
    await press('btnSave')
    await skipTo('TowerCampSuccWin')
    // Progress is the camp times 10,000 plus the barrier: 20,001 is the first barrier of camp 2.
    expect(TowerCampModel.ins.progressOf(2)).toBe(20_001)
    await press('btnNext')
    await skipTo('TowerCampSuccWin')
    await press('btnReturn')
    expect([isOpen('TowerCampPage'), TowerCampModel.ins.progressOf(2)]).toEqual([true, 20_002])
    // After two victories the same button sweeps instead of starting a fight, which the sent
    // message and the count of sweeps prove.
    await press('btnGo')
    expect([sent(Ask.sweepCamp).at(-1), TowerCampModel.ins.getSweep(2), player.faults]).toEqual([{ camp: 2 }, 1, []])
  })

  test('a resource dungeon goes on with the next barrier, unlocks the one after it, and a closed page forgets its tab', async () => {
    await open('DemonPage')
    await press('btnFight')
    await press('btnFight')
    await skipTo('ComSucWin')
    await press('againBtn')
    await skipTo('ComSucWin')
    // Kept to show that the result after the replay still names the same foe.
    const told = title()
    tap('btnVideo')
    await skipTo('ComSucWin')
    expect([title(), isOpen('DemonPage')]).toEqual([told, false])
    await press('backBtn')
    await pass(1)
    // Type 1 with two barriers won gives 10,002. `passId` must be back at 0 once the player has
    // returned to the page.
    expect([isOpen('DemonPage'), DemonModel.ins.getPro(1), DemonModel.ins.passId]).toEqual([true, 10_002, 0])
    await pass(3)
    // A blocker that stayed behind would swallow the presses that follow.
    expect(named('blocker')).toBeNull()
    // a won barrier is swept, the first time for free
    await press('btnFight')
    expect([sent(Ask.sweepDemons), DemonModel.ins.getSweep(1)]).toEqual([[{ type: 1, one_key: 0 }], 1])
    await press('btnBlank')
    await press('btnClose')
    // Closing the page resets the remembered tab to the first.
    expect([isOpen('DemonPage'), DemonModel.ins.lastIdx, player.faults]).toEqual([false, 0, []])
  })

  test('in the soul area the next floor begins by itself while the player wants it', async () => {
    await open('BeastSoulCopyPage')
    await press('btnGo')
    await press('btnSave')
    await skipTo('BeastSoulCopySuccWin')
    await press('tgAuto')
    // Nothing is pressed here: the window has to go away by itself.
    await until(() => !isOpen('BeastSoulCopySuccWin'), 8)
    // Switched off while the second fight runs, as otherwise its result window would close by
    // itself too, before the return button is pressed.
    storage.set(StorageKey.BeastSoulCopyAuto, 0)
    await skipTo('BeastSoulCopySuccWin')
    await press('btnReturn')
    const { ins } = BeastSoulCopyModel
    expect([isOpen('BeastSoulCopyPage'), ins.progressOf(2), ins.freeTimes]).toEqual([true, 20_002, 4])
    expect(player.faults).toEqual([])
  })

  // Both towers name their windows alike, so one body serves them with the name as a prefix. Each
  // case also covers another way back.
  test.each([
    ['TrialTower', 'its button', () => tap('btnReturn')],
    ['FusangTree', 'the back key', () => zq.layerMgr.pressBack()],
  ] as const)('%s: floor after floor, back by %s, and a look at who was there', async (name, _, goBack) => {
    await open(`${name}Page`)
    // Removed so that the presses below reach the tower's page.
    zq.module.remove(UIID[`${name}ShowPage`])
    await press('btnChallenge')
    await press('btnFight')
    await skipTo(`${name}SuccWin`)
    await press('btnNext')
    await skipTo(`${name}SuccWin`)
    goBack()
    await pass(2.5)
    // The level stands at 2 after two floors won in a row.
    expect([isOpen(`${name}Page`), models[`${name}Model`].getLevel()]).toEqual([true, 2])
    await press('btnChallenge')
    await open(`${name}RecordWin`, { level: 1 })
    await press('btnRecord')
    // The replay is skipped only after its units are on the scene.
    await until(() => FightSence.ins?.pUnitMap.size)
    await pass(2)
    tap('BtnJump')
    await until(() => isOpen(`${name}RecordWin`))
    // The replay must bring back the whole stack: the page, the floor's window and the list of
    // records.
    expect([isOpen(`${name}Page`), isOpen(`${name}LevelInfoWin`), player.faults]).toEqual([true, true, []])
  })

  test('a victory that the server refuses is not shown: the player returns to the page', async () => {
    await open('TrialTowerPage')
    zq.module.remove(UIID.TrialTowerShowPage)
    await press('btnChallenge')
    // Taken before the fight, to prove afterwards that the refused victory didn't count.
    const floor = models.TrialTowerModel.getLevel()
    // Set before the fight starts, so the server stays silent and the refusal below is the only
    // answer. Its `req_id` ties it to the message that ends the fight.
    player.isUnanswered = true
    await press('btnFight')
    await until(() => FightSence.ins?.pUnitMap.size)
    player.net.receive(Tell.tip, { req_id: Ask.endTowerFight, tip_id: 900002, params: [] })
    player.isUnanswered = false
    await pass(2)
    tap('BtnJump')
    await until(() => !isOpen('FightSence'))
    await pass(1)
    expect([isOpen('TrialTowerPage'), isOpen('TrialTowerSuccWin'), models.TrialTowerModel.getLevel()]).toEqual([
      true,
      false,
      floor,
    ])
  })

  test('the kunlun plays all battles of a floor, then those of the next one', async () => {
    await open('KunlunPage')
    await press('btnGo')
    await press('btnGo')
    await skipTo('KunlunSuccWin')
    expect(KunlunModel.ins.progress).toBe(1)
    // each battle has its own foe
    const last = title()
    await press('btnLeft')
    expect(title()).not.toBe(last)
    await press('againBtn')
    await skipTo('KunlunSuccWin')
    await press('backBtn')
    expect([isOpen('KunlunPage'), KunlunModel.ins.progress, player.faults]).toEqual([true, 2, []])
  })

  test('the nine trials give stars for a stronghold, then offer the next one', async () => {
    const model = NineTrialsModel.ins
    // This line-up is filled partner by partner, with one message for each place.
    for (const { value, key } of MEMBERS) {
      zq.net.sendMsg(Ask.addPartner, { formation_id: 3, index: key, code: value })
    }
    await open('NineTrialsWin')
    await press('battleBtn')
    await press('btnSave')
    await skipTo('NineBattleSunWin')
    const tasks = inFront('listTasks')?.getComponent(XList) as XList<TaskLine>
    const shown = tasks.data.map(({ isMet }) => isMet)
    // A star counts as won when its value in the first chapter's item is 1. The window's list must
    // show the same three answers in the same order.
    const won = [1, 2, 3].map((star) => model.chaperList[0]?.item?.getValue(star) === 1)
    expect([shown, model.maxGuanKa]).toEqual([won, 1])
    await press('againBtn')
    // Going on leads through the line-up again, so it has to be saved before each fight.
    await press('btnSave')
    await skipTo('NineBattleSunWin')
    await press('backBtn')
    await pass(1)
    expect([isOpen('NineTrialsWin'), model.maxGuanKa, player.faults]).toEqual([true, 2, []])
  })

  test('a fight with a god shows the new record, then the chests, and returns to the page', async () => {
    await open('AncientGodPage')
    await press('btnFight')
    await skipTo('AncientGodNewWin')
    const { my_hurt, challengeTime } = AncientGodModel.ins
    expect([my_hurt > 0, challengeTime]).toEqual([true, 1])
    // Taking the window of the new record away lets the window with the chests follow.
    zq.module.remove(UIID.AncientGodNewWin)
    await until(() => isOpen('AncientGodSucWin'))
    await pass(1)
    const boxes = Number(inFront('labBoxCont')?.getComponent(Label)?.text)
    // The number on the label must equal the number of entries the model has for chests.
    expect(boxes).toBe(Object.keys(AncientGodModel.ins.award_state).length)
    await press('btnBlank')
    await pass(2)
    expect([isOpen('AncientGodPage'), isOpen('FightSence'), player.faults]).toEqual([true, false, []])
  })

  test('a fight against a god that is skipped while a chest flies ends once', async () => {
    await open('AncientGodPage')
    await press('btnFight')
    await until(() => FightSence.ins?.pUnitMap.size)
    await pass(1)
    // Both ways to end the fight are stubbed, so neither really ends it and their calls can be
    // counted together. Exactly one call in all is allowed.
    const ends = (['onJumpFight', 'onEndBefore'] as const).map((end) => vi.spyOn(FightCtr.ins, end).mockReturnValue())
    const [head] = game.root.getComponentsInChildren(BattleStyle2TopHead)
    const everything = { aHp: 1e12, sHp: 1e12, cHp: 0 }
    // Two updates with the same huge damage come right after each other, the second with the flag
    // of a skip, before the first chest has been counted.
    head?.updatePlayerHp(everything, 101)
    head?.updatePlayerHp(everything, 101, 1, true)
    await until(() => Number(inFront('labBoxCont')?.getComponent(Label)?.text) > 0)
    await pass(5)
    expect(ends.flatMap((end) => end.mock.calls)).toHaveLength(1)
    // The real methods must be back before the next tap, which would otherwise run into the stubs.
    ends.forEach((end) => void end.mockRestore())
    tap('BtnSplit')
    await pass(2)
  })

  test("after a fight with the season's god the chain shows the player's progress", async () => {
    await open('AncientGodPage', { tabIdx: 1 })
    await press('btnFight')
    await skipTo('AncientGodNewWin')
    zq.module.remove(UIID.AncientGodNewWin)
    await until(() => isOpen('AncientGodYJSucWin'))
    await pass(1)
    await press('btnBlank')
    await pass(2)
    const place = inFront('listAward')?.getComponent(XList)?.getScrollNowVal().x
    // A place above 0 means that the chain has scrolled away from its start. A list that isn't
    // there gives NaN and fails as well.
    expect([AncientGodYJModel.ins.hurt > 0, Number(place) > 0, player.faults]).toEqual([true, true, []])
  })

  test('in the law trial three line-ups win a floor, and the hero climbs', async () => {
    const codes = CardModel.ins.getAllCards().map(({ code }) => code)
    for (const [at, formation_id] of [107, 108, 109].entries()) {
      // Cuts the codes into groups of five: 0 to 4, 5 to 9 and 10 to 14. No partner stands in two
      // line-ups.
      const formation_data = codes.slice(5 * at, 5 * at + 5).map((value, place) => ({ key: place + 1, value }))
      zq.net.sendMsg(Ask.saveWonderFormation, { formation_id, role: 6, formation_data, ...NOBODY })
    }
    const panel = (await open('TrialRulePage')).getComponentInChildren(TrialRulePanel) as TrialRulePanel
    tap('btnChallenge')
    await pass(1)
    await press('btnSave')
    await skipTo('ComSucWin')
    // The model already knows of the victory while the panel still shows the old floor. The panel
    // catches up only after the window is closed and the climb has had its time.
    expect([TrialRuleModel.ins.floor, panel.cleared]).toEqual([1, 0])
    await press('btnBlank')
    await pass(5)
    expect([isOpen('TrialRulePage'), panel.cleared, player.faults]).toEqual([true, 1, []])
  })

  test('the battle of another player is watched, and the list is open again afterwards', async () => {
    await open('KunlunPage')
    await press('btnGo')
    await press('btnLogs')
    await press('btnRecord')
    await until(() => FightSence.ins?.pUnitMap.size)
    await pass(2)
    tap('BtnJump')
    await until(() => isOpen('KunlunLogsWin'))
    await pass(1)
    expect([isOpen('KunlunPage'), isOpen('KunlunWin'), isOpen('FightSence'), player.faults]).toEqual([
      true,
      true,
      false,
      [],
    ])
  })

  test('the player changes the line-up, and the window of the floor opens again', async () => {
    await open('TrialTowerPage')
    await press('btnChallenge')
    await press('btnFormat')
    // The line-up takes the place of the floor's window, which must come back when the line-up is
    // closed.
    expect([isOpen('PartnerFormatPage'), isOpen('TrialTowerLevelInfoWin')]).toEqual([true, false])
    await press('btnClose')
    expect([isOpen('PartnerFormatPage'), isOpen('TrialTowerLevelInfoWin')]).toEqual([false, true])
    expect(player.faults).toEqual([])
  })

  // A fight's id is its type times 100,000 plus the barrier: type 115 with barrier 2 gives
  // 11,500,002.
  test.each([
    ['112', 11_200_001],
    ['115', 11_500_002],
  ])('a lost fight of type %s is tried again', async (type, fightId) => {
    TowerCampModel.ins.setDatas({ 22: 0 }, true, 0)
    DemonModel.ins.setDatas({ ...DemonModel.ins.getDatas(), 21: 10_001 })
    // One barrier of this type is won and the second was being fought for, so that is the one to
    // be repeated.
    DemonModel.ins.passId = 10_002
    fought(2, type)
    await open('ComLoseWin', { fightType: type, fightId: String(fightId) })
    // Stubbed, since only the id that the button passes on matters here.
    const start = vi.spyOn(zq.battleMgr, 'battlePve').mockReturnValue()
    await press('againBtn')
    expect(start.mock.calls.map(([id]) => id)).toEqual([fightId])
    start.mockRestore()
  })

  test('after midnight the page shows a camp that is open, and starts no fight of the closed one', async () => {
    // Camp 1 has no victory yet and camp 2 has two, so both have a known state before the day
    // changes.
    TowerCampModel.ins.setDatas({ 12: 0, 22: 20_002 }, true, 0)
    const badge = (camp: number) => zq.rd.checkRedTimes(70050600 + camp)
    const page = (await open('TowerCampPage')).getComponent(TowerCampPage) as TowerCampPage
    expect([page.ladder, badge(2), badge(1)]).toEqual([2, 1, 0])
    // The page stays open over midnight and has to change camps without being opened again.
    player.wait(DAY)
    await pass(2)
    expect([page.ladder, badge(2), badge(1)]).toEqual([1, 0, 1])
  })
})
