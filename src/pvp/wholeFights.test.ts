/*
 * These tests play whole fights through the interface: they open a page, tap its buttons, wait for
 * the battle scene and check which window follows. One player, created before the first test,
 * serves them all, so ranks, scores and records carry over from test to test. The later tests
 * therefore begin by clearing the open windows. What the client shows is compared with the
 * server's state in player.visitor.state, and the expected result window is chosen from the record
 * there, since a fight may be won or lost.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../proto'
import { UIID, type ViewName } from '../app/registry'
import { MathUtls } from '../app/utils/MathUtls'
import { zq } from '../app/zq'
import { FightCache } from '../battle/FightCache'
import { playFights } from '../battle/testing/wholeFights'
import { FightSence } from '../battle_view/scene/FightSence'
import { Label, type Node, RichText } from '../engine'
import { named, tap, textOf } from '../engine/testing'
import { FormModel } from '../formations/FormModel'
import { inFront, open, type Playing, pass, until } from '../playing'
import { AreanType } from './arena/AreanType'
import { ArenaModel } from './arena/ArenaModel'
import { MagicartsModelItem } from './arena/MagicartsModelItem'
import { TierMatchModel } from './tier_match/TierMatchModel'
import { TierMatchVal } from './tier_match/TierMatchVal'

let player: Playing
/**
 * Looks only at the layer manager's list of open windows, so a page that lies beneath another
 * window counts as open too.
 */
const isOpen = (view: ViewName) => zq.layerMgr.openList.includes(UIID[view])

beforeAll(async () => {
  player = await playFights()
})
// Stubbed globals would otherwise outlive the tests of this file.
afterAll(() => vi.unstubAllGlobals())

/** Skips the rest of the fight. */
async function skipTo(result: ViewName, button: string): Promise<void> {
  // The fight runs for a while first, so the skip happens in the middle of it and not at its
  // start.
  await pass(2)
  tap(button)
  await until(() => isOpen(result))
  // Callers read labels of the result window straight away, so it gets time to fill them.
  await pass(1)
}

test('three teams against three: client and server agree, and the grade is told in the end', async () => {
  const codes = FormModel.ins
    .getMain()
    .getOptionalCards()
    .map(({ code }) => code)
  for (const [at, formation_id] of [104, 105, 106].entries()) {
    // Each team takes the next five cards: formation 104 gets cards 0 to 4, 105 gets 5 to 9 and
    // 106 gets 10 to 14. The keys are places and count from 1.
    const formation_data = codes.slice(at * 5, at * 5 + 5).map((value, place) => ({ key: place + 1, value }))
    const empty = { beauties_data: [], fairies_data: [], matrixs_data: [] }
    zq.net.sendMsg(Ask.saveWonderFormation, { formation_id, role: 6, formation_data, ...empty })
  }
  await open('TierMatchPage')
  tap(inFront('matchBtn') as Node)
  await pass(0.5)
  tap(inFront('btnEnter') as Node)
  // The scene doesn't exist at first, hence the optional access; a size above 0 means that units
  // have been placed.
  await until(() => FightSence.ins?.pUnitMap.size)
  expect([isOpen('TierMatchingWin'), isOpen('TierMatchPage')]).toEqual([false, true])
  const [record] = player.visitor.state.tierMatch?.records ?? []
  const fights = Object.values(FightCache.ins.getFightCaches('195') ?? {})
  // One cached fight is expected for each team. The last one must agree with the server's record,
  // where 1 stands for a win.
  expect([fights.length, fights.at(-1)?.result]).toEqual([3, record?.result === 1])

  const result = record?.result === 1 ? 'TierMatchSuccWin' : 'TierMatchLoseWin'
  await skipTo(result, 'BtnAllJump')
  // The grade has to wait until the result is closed, even if it has already changed.
  expect(isOpen('TierMatchGradeAlertWin')).toBe(false)
  // the bar behind the result belongs to the last team
  const power = fights.at(-1)?.playerInfos[0]?.power ?? 0
  expect(textOf('Lpower')).toBe(`战力 ${MathUtls.toOneSimple(Number(power))}`)
  tap('btnBlank')
  await pass(1.5)
  // The outcome decides whether the grade moves away from 1, so the test expects the alert exactly
  // when it did.
  const hasMoved = TierMatchModel.ins.curGrade !== 1
  expect([isOpen('TierMatchPage'), isOpen('TierMatchGradeAlertWin')]).toEqual([true, hasMoved])

  // after leaving the next match, the player sees the new grade on the page
  zq.module.clear(true)
  await open('TierMatchPage')
  tap(inFront('matchBtn') as Node)
  await pass(0.5)
  tap(inFront('btnEnter') as Node)
  await until(() => FightSence.ins?.isStaged)
  // Reports a change of grade in the middle of the fight, without depending on how the fight ends.
  // The alert must stay back until the scene is left.
  TierMatchModel.ins.rankChange(1, 2, TierMatchVal.RankOperateType.change)
  expect(isOpen('TierMatchGradeAlertWin')).toBe(false)
  tap('BtnSplit')
  await pass(2)
  expect([isOpen('FightSence'), isOpen('TierMatchPage'), isOpen('TierMatchGradeAlertWin')]).toEqual([false, true, true])
  expect(player.faults).toEqual([])
})

test('a match that the server refuses ends without a result, and another opponent can be found', async () => {
  zq.module.clear(true)
  await open('TierMatchPage')
  tap(inFront('matchBtn') as Node)
  await pass(0.5)
  const { tierMatch } = player.visitor.state
  // Without a rival in its state, the server can't settle the fight that the client has just been
  // allowed to enter.
  delete tierMatch?.rival
  tap(inFront('btnEnter') as Node)
  await until(() => FightSence.ins?.isStaged)
  tap('BtnAllJump')
  // No result window comes up to be tapped away here, so the scene has to close by itself.
  await until(() => !isOpen('FightSence'))
  await pass(1)
  expect((['TierMatchPage', 'TierMatchSuccWin', 'TierMatchLoseWin'] as const).map(isOpen)).toEqual([true, false, false])
})

test("a match of the qualification shows the server's result, and a replay", async () => {
  zq.module.clear(true)
  await pass(0.5)
  zq.net.sendMsg(Ask.gmCommand, { command: 'peakduel 2' })
  await open('PeakDuelPage')
  tap(inFront('btnMatch') as Node)
  await until(() => FightSence.ins?.pUnitMap.size)
  const log = player.visitor.state.peakDuel?.logs.at(-1)
  // The cached result is complete as soon as the units stand on the stage, long before the fight
  // has been shown to its end.
  expect(FightCache.ins.getFightCache('191')?.result).toBe(log?.result === 1)
  // from the ninth round on all units get weaker: a sign tells so
  await until(() => FightSence.ins?.isStaged)
  // Sets the round directly, which spares playing the eight rounds before it.
  FightSence.ins?.updateRound(9)
  expect(inFront('labSiZhan')?.getComponent(Label)?.text).toBe('+30%')
  tap('siZhan')
  await until(() => isOpen('SoulTipsWin'), 5)
  expect(inFront('richDesc')?.getComponent(RichText)?.text).toContain('从第9回合起')
  zq.module.remove(UIID.SoulTipsWin)
  await skipTo(log?.result === 1 ? 'PeakDuelBattleSuccWin' : 'PeakDuelBattleLoseWin', 'BtnJump')
  // A win is worth 20 points and a loss costs 10.
  expect(inFront('labScoreL')?.getComponent(Label)?.text).toBe(log?.result === 1 ? '积分:20' : '积分:-10')
  tap('btnBlank')
  await pass(1.5)
  expect(isOpen('PeakDuelPage')).toBe(true)

  await open('PeakDuelRecordWin')
  tap('btnPlay')
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  tap('BtnJump')
  // A replay closes its scene after the skip and returns to the page, with no result window in
  // between.
  await until(() => !isOpen('FightSence'))
  await pass(1)
  expect([isOpen('PeakDuelPage'), player.faults]).toEqual([true, []])
})

test('a battle of the evening is watched from its round, and the page opens again afterwards', async () => {
  zq.module.clear(true)
  await pass(0.5)
  zq.net.sendMsg(Ask.gmCommand, { command: 'topduel 3 2' })
  await open('TopDuelPage', { panel: 'TopDuelRacePreviewPanel' })
  tap(inFront('btnRoundLeft') as Node)
  await pass(0.5)
  tap(inFront('btnPlay') as Node)
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  tap('BtnJump')
  await until(() => !isOpen('FightSence'))
  await pass(1)
  expect([isOpen('TopDuelPage'), player.faults]).toEqual([true, []])
})

test('a challenge in the arena is fought to its result, skipped, and watched again', async () => {
  const enter = async () => {
    zq.module.clear(true)
    await pass(0.5)
    await open('ArenaWin')
    tap(inFront('btnRefresh') as Node)
    await pass(0.5)
    tap(inFront('btnChallenge') as Node)
    await pass(0.5)
  }
  // A function and not a constant, because it is needed after each of the two fights and must read
  // the record of the latest one.
  const result = (): ViewName => {
    const [record] = ArenaModel.ins.getRecordList(AreanType.arena)
    return record?.result === 1 ? 'ArenaSucWin' : 'ArenaLoseWin'
  }
  await enter()
  tap(inFront('btnFight') as Node)
  await until(() => FightSence.ins?.pUnitMap.size)
  await skipTo(result(), 'BtnJump')
  expect(inFront('lbNowRank')?.getComponent(Label)?.text).toBe(String(ArenaModel.ins.rank))
  tap('btnBlank')
  await pass(1.5)
  expect(isOpen('ArenaWin')).toBe(true)

  // With this toggle on, the next challenge goes straight to its result: no battle scene opens and
  // btnFight isn't tapped.
  tap(inFront('tgAuto') as Node)
  await pass(0.5)
  await enter()
  await pass(1)
  expect([isOpen('FightSence'), isOpen(result())]).toEqual([false, true])
  tap('btnBlank')
  await pass(1)

  await open('ArenaRecordWin', { type: AreanType.arena })
  tap(inFront('btnRecord') as Node)
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  tap('BtnJump')
  await until(() => !isOpen('FightSence'))
  await pass(1)
  expect([isOpen('ArenaRecordWin'), player.faults]).toEqual([true, []])
})

test('a place on the ladder of two servers is fought for', async () => {
  zq.module.clear(true)
  await pass(0.5)
  await open('MagicartsWin')
  await pass(1)
  // the ladder is longer than the screen
  const view = (inFront('listView') as Node).worldBox()
  const steps = inFront('listView')?.getComponentsInChildren(MagicartsModelItem) ?? []
  const buttons = steps.map(({ node }) => named('btnChallage', node))
  // Steps scrolled out of the list can't be tapped. With a view from y 100 and a height of 700, a
  // button counts from above 100 to below 740; a step without a button gives null and is passed
  // over.
  const isSeen = (one: Node | null) =>
    !!one && one.worldBox().y > view.y && one.worldBox().y < view.y + view.height - 60
  tap(buttons.find(isSeen) as Node)
  await pass(0.5)
  expect(isOpen('ArenaInfoWin')).toBe(true)
  tap(inFront('btnFight') as Node)
  await until(() => FightSence.ins?.pUnitMap.size)
  // New records are added at the end of this list, so the last one belongs to the fight just
  // begun.
  const [record] = player.visitor.state.arenas?.[AreanType.arena_cross]?.records.slice(-1) ?? []
  await skipTo(record?.result === 1 ? 'ArenaSucWin' : 'ArenaLoseWin', 'BtnJump')
  // A rank of 0 means no place, and the label then shows words in place of a number.
  expect(inFront('lbNowRank')?.getComponent(Label)?.text).toBe(String(ArenaModel.ins.rank_cross || '未上榜'))
  tap('btnBlank')
  await pass(1.5)
  expect([isOpen('MagicartsWin'), player.faults]).toEqual([true, []])
})
