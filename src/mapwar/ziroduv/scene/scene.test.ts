/*
 * Plays the war scene from end to end in a running game: real windows, taps and passing time, with
 * the game's answers coming from a simulated connection. The game starts once; each test calls
 * enter to set the stage of the war and open a fresh window, then acts by press, tap or drag, lets
 * time pass, and compares labels, model values and sent requests. Many tests write directly into
 * the model's objects and then call tell, because the scene learns of such changes only by events.
 * The game and the list of toasts are shared, so the cleanup after a test closes all windows and
 * empties that list.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { UIID } from '../../../app/registry'
import { requests } from '../../../app/requests'
import { StorageKey } from '../../../app/StorageKey'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { game, Label, type Node, RichText } from '../../../engine'
import { advance, census, drag, leaks, named, tap, textOf } from '../../../engine/testing'
import { storage } from '../../../framework'
import { inFront, open, type Playing, pass, play, press, sent } from '../../../playing'
import { marchTime } from '../land'
import { TiledMapMeetContrller } from '../map/TiledMapMeetContrller'
import {
  battleKey,
  TdhwEvent,
  TdhwInfoUpdataType,
  TdhwMathStage,
  TdhwTeamState,
  TdhwTeamStateName,
  TdhwTipsType,
} from '../state'
import { warConfig } from '../warTimes'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { SlowPhone } from './hud/SlowPhone'
import { TipZheMap } from './hurry'
import { isOwnGuild } from './look'
import { ZiroDuvConntItemView } from './ZiroDuvConntItemView'
import { ZiroDuvMeetWin } from './ZiroDuvMeetWin'
import { ZiroDuvOwnConntListView } from './ZiroDuvOwnConntListView'

const { SafeBattle, HunBattle } = TdhwMathStage
const { Buzhen, Battle, Defend, Revive, XingJun, View } = TdhwTeamState
const [REVIVAL, HASTE] = [20110202, 20110203]

let playing: Playing
/**
 * The first argument of each toast, in order. It is emptied after each test, and by the refusal
 * helpers before each press, so said[0] belongs to the latest action.
 */
let said: unknown[] = []

const war = () => ZiroDuvMeetModel.ins
/**
 * Read anew at each call: the controller belongs to the open scene and is null after the scene
 * closes, so a reference kept from an earlier enter would point to a dead one.
 */
const map = () => TiledMapMeetContrller.ins as TiledMapMeetContrller
const ask = (id: number, body: object) => playing.net.sendMsg(id as never, body as never)
const command = (words: string) => ask(Ask.gmCommand, { command: words })
const team = () => war().getOwnPlayerInfo()?.teamState
const labelOf = (name: string) => named(name)?.getComponentInChildren(Label)?.text
const count = (id: number) => sent(id).length
/**
 * The ids of the buildings that a road joins directly to this one. Object keys are strings, hence
 * the conversion; a building without road data gives an empty list.
 */
const roadsFrom = (id: number) => Object.keys(map().roadSeeker.conntBuildInfo[id]?.roadCells ?? {}).map(Number)
/**
 * Sends each piece of news as an event of its own, in the order given. Tests that change the model
 * by hand need this before they look at the screen.
 */
const tell = (...news: Parameters<typeof zq.gms.dispatchEvent<'ZiroDuvInfoUpate'>>[1][]) => {
  for (const one of news) {
    zq.gms.dispatchEvent('ZiroDuvInfoUpate', one)
  }
}

beforeAll(async () => {
  playing = await play()
  command('stage 30')
  ask(Ask.gmThings, { items: [REVIVAL, HASTE].map((key) => ({ key, value: 5 })) })
  // Taken before the spy replaces it. Calling zq.module.toast inside the spy would call the spy
  // again, without end.
  const { toast } = zq.module
  vi.spyOn(zq.module, 'toast').mockImplementation((...words) => {
    said.push(words[0])
    toast.apply(zq.module, words)
  })
})

// The half second lets the closed windows finish before the faults are read. The faults are taken
// out of the list with splice, so a fault fails the test in which it appeared and not the
// following ones too.
afterEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  said = []
  expect(playing.faults.splice(0)).toEqual([])
})

/**
 * Sets the stage by a command before the window opens, so the window is built for that stage. With
 * isFirst the stored mark of the guide isn't 1, and the first test then meets the guide.
 */
async function enter(stage: number = SafeBattle, isFirst = false): Promise<ZiroDuvMeetWin> {
  storage.set(StorageKey.TdhwGuidBZ, isFirst ? '' : 1)
  command(`ziroduv ${stage}`)
  zq.module.clear(true)
  const node = await open('ZiroDuvMeetWin')
  await pass(0.5)
  return node.getComponent(ZiroDuvMeetWin) as ZiroDuvMeetWin
}

test('the player chooses a line-up, marches, and takes a building from its guards', async () => {
  await enter(SafeBattle, true)
  expect([team()?.state, labelOf('buzBtn')]).toEqual([Buzhen, '布阵参赛'])
  // While the guide is shown, a press on the land only gives a toast. The press on the finger goes
  // on to the line-up, which opens as a second window while the scene's own layer is hidden.
  await press({ x: 600, y: 500 } as never, 0.3)
  expect(said).toEqual(['ziroduvmeet.guiding'])
  await press('finger', 0.3)
  expect([zq.layerMgr.openList.length, named('winLayer')]).toEqual([2, null])
  await press('btnSave', 0.3)
  await pass(0.5)
  expect([team()?.state, sent(Ask.lineUpForZiroDuv), named('buzBtn'), named('winLayer')?.active]).toEqual([
    Defend,
    [{ formation_id: 1 }],
    null,
    true,
  ])
  const home = team()?.buildid ?? 0
  // The first neighbour that no guild holds, so that only its guards have to be beaten. With no
  // such neighbour goal would be 0.
  const [goal = 0] = roadsFrom(home).filter((id) => !war().getBuildInfoById(id)?.guild_id)
  map().openBuildMsg(goal)
  await pass(0.5)
  // The way is a list of cells. Its length gives the marching time on the panel, the number of
  // marked cells on the map and the distance in the request, so all three must agree.
  const way = map().getXingJunPath(home, goal)[0]
  const seconds = marchTime(warConfig().way_time, way.length)
  expect([labelOf('sxJunBtn'), textOf('dwTime'), named('minMapBox')]).toEqual([
    '行军',
    DateUtils.getFormatBySecond3_2(seconds),
    null,
  ])
  expect(map().roadPathLayer.ownXingJunPath.size).toBe(way.length)
  // two taps send one request, which can be sent again after it was lost
  playing.isUnanswered = true
  tap('sxJunBtn')
  tap('sxJunBtn')
  expect(sent(Ask.marchInZiroDuv)).toEqual([{ id: goal, distance: way.length }])
  playing.isUnanswered = false
  // Gives up the request that got no answer. Until then the second tap was swallowed; now the next
  // press sends a second request, which makes the count 2. The toast 'common.askedInVain' stands
  // in said after this.
  requests.lost()
  await pass(0.5)
  await press('sxJunBtn', 0.3)
  expect(count(Ask.marchInZiroDuv)).toBe(2)
  expect([team()?.state, named('sxJunBtn'), map().roadPathLayer.ownXingJunPath.size]).toEqual([XingJun, null, 0])
  // the list was hidden by the panel: it shows the march when it returns
  map().onTouchTiled(700, 20)
  // The touch just before this hits no building, which closes the panel and brings the list of
  // marches back.
  await pass(0.5)
  expect(textOf('xJTXT')).toBe(TdhwTeamStateName[XingJun])
  map().openBuildMsg(goal)
  // One second more than the march takes, so the team has surely arrived: it defends the spot, and
  // the same button now offers to attack the guards.
  await pass(seconds + 1)
  expect([team()?.state, labelOf('sxJunBtn')]).toEqual([Defend, '攻打守卫'])
  await press('autoBtn', 0.3)
  expect([team()?.state, war().isSetAutoBattle, war().isAutoBattleSwei]).toEqual([Battle, true, true])
  await pass(10)
  // More than one strike after a single press shows that the automatic fight repeats itself.
  expect(count(Ask.strikeInZiroDuv)).toBeGreaterThan(1)
  // another building is shown while a fight continues
  map().openBuildMsg(home)
  await pass(10)
  expect([war().isSetAutoBattle, said]).toEqual([true, ['ziroduvmeet.guiding', 'common.askedInVain']])
  // in the background too
  map().onTouchTiled(700, 20)
  await pass(0.5)
  // Strikes are counted again after the panel was closed. The number must grow although no
  // building is shown any more.
  const before = count(Ask.strikeInZiroDuv)
  expect([named('bownMesBox'), named('minMapBox')?.active, war().isSetAutoBattle]).toEqual([null, true, true])
  await pass(12)
  expect(count(Ask.strikeInZiroDuv)).toBeGreaterThan(before)
})

test('a building near the lower edge is visible above its panel', async () => {
  await enter()
  const { camera, mapData, roadSeeker } = map()
  // The map may hold empty entries for buildings; flatMap drops them so the following lines
  // needn't check.
  const buildings = Object.values(war().buildsMap).flatMap((one) => one ?? [])
  const feet = buildings.map(({ id, cellStr }) => ({ id, ...roadSeeker.getRoadPosByCellStr(cellStr) }))
  // On the map y grows downwards, so the greatest py is the building nearest to the lower edge,
  // the one a panel from below would cover first.
  const { id, px = 0, py = 0 } = feet.reduce((one, other) => ((other.py ?? 0) > (one.py ?? 0) ? other : one))
  camera.lookAt(px, mapData.mapHeight)
  // A touch is measured from the corner of the view, so the camera's place is subtracted. With py
  // 2000 and the camera at 1000 the touch lands at 950, which is 50 above the building's foot.
  map().onTouchTiled(Math.round(px - camera.pMapX), Math.round(py - 50 - camera.pMapY))
  await pass(0.5)
  // The space between the foot of the building and the lower edge of the view. With the camera at
  // 1400, a view 1280 high and py 2100 it is 580, and the panel may be no higher than that.
  const room = camera.pMapY + camera.viewSize.height - py
  expect([map().winComP.buildToDoCom, room >= (named('bownMesBox')?.height ?? 0)]).toMatchObject([
    { toDoBuildId: id },
    true,
  ])
})

test("a player who can't attack is told the reason", async () => {
  await enter()
  const home = team()?.buildid ?? 0
  const [goal = 0, other = 0] = roadsFrom(home)
  const building = war().getBuildInfoById(goal)
  const own = war().getOwnPlayerInfo()
  map().openBuildMsg(goal)
  await pass(0.5)
  const tips = zq.cfg.get('Vazoziz').get('Config')
  /** the tip for this state of the team and this stage */
  const refusal = async (state: number, stage: number = HunBattle, change: object = {}) => {
    said = []
    war().matchState.stage = stage as never
    // The building is first reset to one without guild and teams, then the change is laid over it.
    // Otherwise the teams of one call would still stand there in the next.
    Object.assign(building ?? {}, { guild_id: null, actList: [], defendList: [], battleList: [] }, change)
    Object.assign(own?.teamState ?? {}, { state, buildid: home })
    tell([TdhwInfoUpdataType.Own])
    // No answer may arrive here, since it would overwrite the state that was just set by hand.
    playing.isUnanswered = true
    await press('sxJunBtn', 0.3)
    // Read before requests.lost(), which can add a toast of its own. The lost request must still
    // be dropped, or it would hold back the press of the next call.
    const [why] = said
    playing.isUnanswered = false
    requests.lost()
    await pass(0.5)
    return why
  }
  const me = [war().ownPlayerId]
  const rival = 'rival'
  war().playersMap[rival] = { role_id: rival, guild_id: '5', teamState: { state: Defend } }
  // The calls run one after the other, so they don't mix their toasts; undefined means that the
  // press wasn't refused. With the player and a rival both at a building without guild the tip is
  // tips_16, with the rival's guild '5' as its owner it is tips_6, and with the player alone there
  // is none.
  expect([
    await refusal(Buzhen),
    await refusal(View),
    await refusal(Revive),
    await refusal(Defend, TdhwMathStage.BattleBef),
    await refusal(Defend),
    // here
    await refusal(Defend, TdhwMathStage.EndMath, { actList: me }),
    await refusal(Defend, HunBattle, { actList: [...me, rival] }),
    await refusal(Battle, HunBattle, { actList: [...me, rival] }),
    await refusal(Battle, HunBattle, { actList: [...me, rival], guild_id: '5' }),
    await refusal(Defend, HunBattle, { actList: me }),
  ]).toEqual([
    tips?.tips_10,
    tips?.tips_2,
    tips?.tips_4,
    tips?.tips_17,
    undefined,
    tips?.tips_17,
    tips?.tips_16,
    tips?.tips_16,
    tips?.tips_6,
    undefined,
  ])
  // The last case above gave no tip. With vit at 0 the same case is refused, so the tip comes from
  // vit alone.
  Object.assign(own ?? {}, { vit: 0 })
  expect(await refusal(Defend, HunBattle, { actList: me })).toBe(tips?.tips_1)
  // the way begins at the team's present building
  Object.assign(own?.teamState ?? {}, { buildid: other })
  // The player's team must leave the goal's list, because a team that is already there has no way
  // to march.
  Object.assign(building ?? {}, { actList: [] })
  tell([TdhwInfoUpdataType.Own])
  expect(map().roadPathLayer.ownXingJunPath.size).toBe(map().getXingJunPath(other, goal)[0].length)
})

test("a team that can't pass a building of another guild shows that it will stop there", async () => {
  await enter()
  Object.assign(team() ?? {}, { state: Defend })
  const home = team()?.buildid ?? 0
  const isForeign = (id: number) => !isOwnGuild(war().getBuildInfoById(id)?.guild_id)
  const behind = Object.keys(map().roadSeeker.conntBuildInfo).map(Number)
  // Looks for a foreign building with another foreign one before it on the way. If the map had
  // none, goal would be 0 and the check goal > 0 below would fail instead of passing without a
  // test.
  const goal = behind.find((id) => isForeign(id) && map().firstOnWay(home, id, isForeign) !== id) ?? 0
  const first = map().firstOnWay(home, goal, isForeign)
  map().openBuildMsg(goal)
  await pass(0.5)
  // Marked cells and time cover only the way to the first foreign building. The request still
  // names the chosen goal, but its distance is that of the shorter way.
  const way = map().getXingJunPath(home, first)[0]
  expect([goal > 0, map().roadPathLayer.ownXingJunPath.size]).toEqual([true, way.length])
  expect(textOf('dwTime')).toBe(DateUtils.getFormatBySecond3_2(marchTime(warConfig().way_time, way.length)))
  await press('sxJunBtn', 0.3)
  expect([said[0], sent(Ask.marchInZiroDuv).at(-1)]).toEqual([
    'ziroduvmeet.stopsAt',
    { id: goal, distance: way.length },
  ])
})

test('one finger moves the land, a short touch chooses, and the small map leads about', async () => {
  await enter()
  const { camera } = map()
  const place = () => [camera.pMapX, camera.pMapY].map(Math.round)
  // Starts in the middle of the land, where no edge can cut a movement short.
  map().minMapChangedMap(0.5, 0.5)
  const [x = 0, y = 0] = place()
  // The finger goes 60 left and 60 up and stays down; the camera moves 66 on both axes, 1.1 times
  // as far. The second finger travels 300 meanwhile and must add nothing.
  drag({ x: 360, y: 500 }, { x: 300, y: 560 }, { hold: true })
  drag({ x: 200, y: 400 }, { x: 500, y: 400 }, { id: 2 })
  expect(place()).toEqual([x + 66, y + 66])
  game.touch.end(1, 300, 560)
  // Replaced by an empty function, so a touch is counted but opens no panel over the small map
  // used below.
  const chosen = vi.spyOn(map(), 'onTouchTiled').mockImplementation(() => {})
  // The limit between a drag and a touch: a movement of 6 moves the land and chooses nothing, one
  // of 5 still counts as a touch.
  drag({ x: 360, y: 500 }, { x: 366, y: 500 })
  expect(chosen).not.toHaveBeenCalled()
  drag({ x: 360, y: 500 }, { x: 365, y: 500 })
  expect(chosen).toHaveBeenCalledTimes(1)
  // the small map
  await press('minMap', 0.3)
  // A press on the middle of the small map puts the middle of the view there; 360 is the distance
  // from the view's left edge to its middle.
  expect(camera.pMapX + 360).toBeCloseTo(map().mapData.mapWidth / 2, 0)
  const frame = named('rectNode')
  // The frame is the camera's place scaled to a small map of 360 by 240. A camera a quarter across
  // and half way down gives x 90 and y -120; y is negative because it grows upwards here but
  // downwards on the land.
  expect([frame?.x, frame?.y].map((at = 0) => Math.round(at))).toEqual([
    Math.round((360 * camera.pMapX) / map().mapData.mapWidth),
    Math.round((-240 * camera.pMapY) / map().mapData.mapHeight),
  ])
  const top = () => named('xjunBox')?.worldBox().y ?? 0
  const before = top()
  await press('minLable', 0.3)
  // Without the small map the box below it moves up by 246: the map's height of 240 and 6 more.
  expect([named('minMap'), Math.round(top() - before)]).toEqual([null, 246])
  await press('minLable', 0.3)
  await press('xjunBtn', 0.3)
  expect([named('minMap')?.height, named('xjunMesScr')]).toEqual([240, null])
  await press('xjunBtn', 0.3)
  expect(named('xjunMesScr')?.height).toBe(66)
  const { x: left = 0, y: low = 0 } = named('minMap')?.worldBox() ?? {}
  game.touch.begin(1, left + 50, low + 50)
  // Held this long, the touch opens the big map in place of the scene's layer, unlike the short
  // press before, which moved the camera.
  await pass(0.9)
  game.touch.end(1, left + 50, low + 50)
  await pass(1)
  expect([named('bigMap')?.active, named('winLayer')]).toEqual([true, null])
  await press('fhBtn', 0.3)
  expect(named('winLayer')?.active).toBe(true)
})

test("the mark above a building doesn't cover its name", async () => {
  await enter()
  const home = team()?.buildid ?? 0
  for (const id of [home, ...roadsFrom(home)]) {
    map().openBuildMsg(id)
    await pass(0.5)
    const mark = () => (named('selBuildNode') as Node).worldBox()
    const plate = map().thinglayer.thingInfoNodeMap.get(war().getBuildInfoById(id)?.cellStr ?? '')
    const name = named('landName', plate as Node)?.worldBox()
    // The mark moves up and down, so one look could catch it at a high point. The lowest of 100
    // frames, five seconds in all, is what counts.
    let lowest = mark().y
    for (let frame = 0; frame < 100; frame++) {
      await pass(0.05, 0.05)
      lowest = Math.min(lowest, mark().y)
    }
    // The lower edge of the mark minus the upper edge of the name. A lowest mark of 530 over a
    // name at 480 that is 30 high leaves 20. If the name isn't found the value is undefined, and
    // the check fails.
    expect(name && lowest - name.y - name.height).toBeGreaterThan(0)
  }
})

// The key is given as a function because this table is read when the tests are collected, before
// the game has started and the player has an id.
test.each([
  [XingJun, () => war().ownPlayerId, '行军中'],
  [Battle, () => battleKey('3', war().ownPlayerId), '战斗中'],
])('the own team of the player in state %i stands above all other teams', async (state, ownKey, words) => {
  await enter()
  const own = ownKey()
  // in objects, keys that are numbers come first
  const others = ['1', '2', '3', '4', '5', '6', '7']
  // All marches get the same times, so the order of the rows can't come from the time left.
  const march = { time: 9, allTime: 9 }
  Object.assign(war().teamXingJunMap, Object.fromEntries([...others, own].map((key) => [key, march])))
  war().teamBattleMap[0] = { [own]: march as never }
  const entries = others.map((tagKey) => [tagKey, { tagKey, state: XingJun, buildId: 0 }])
  war().ownConntInfoMap = { ...Object.fromEntries(entries), [own]: { tagKey: own, state, buildId: 0 } }
  const list = named('xjunMesScr')?.getComponent(ZiroDuvOwnConntListView)
  list?.updateOwnState()
  const rows = list?.node.getComponentsInChildren(ZiroDuvConntItemView) ?? []
  // Sorted by their place on the screen, not by their order in the tree, since what the player
  // sees on top is the point here.
  const [top] = rows.sort((a, b) => b.node.worldBox().y - a.node.worldBox().y)
  expect([rows.length > 3, top?.get('xJTXT', Label)?.text, top?.tagKey]).toEqual([true, words, own])
})

test('banners about kills follow each other, and a kill without a banner also takes its time', async () => {
  await enter()
  const { ownPlayerId } = war()
  const { Jsha, OwnConntBattle } = TdhwTipsType
  // For a victim with isR the banner shows the words for a guard instead of a player's name.
  war().playersMap.r = { role_id: 'r', guild_id: '5', isR: true }
  const kill = { attackId: ownPlayerId, defenseId: 'r' }
  war().tipsInfoList.push(
    { tipType: Jsha, ...kill, kill_count: 4 },
    { tipType: 9 as never, kill_count: 0 },
    { tipType: Jsha, ...kill, kill_count: 5 },
    { tipType: OwnConntBattle, attackId: 'r', defenseId: ownPlayerId, kill_count: 0 },
  )
  // One event starts the whole queue. The first kill, with count 4, uses jSha2Box; the entry of
  // type 9 has no banner but keeps its turn, so nothing is visible after 3.5 seconds; the kill
  // with count 5 uses jShaBox; the duel comes last, in jSha2Box again.
  zq.gms.dispatchEvent('ZiroDuvShowTipsUpdat', [Jsha])
  const shown = () => ['jSha2Box', 'jShaBox'].map((name) => named(name) !== null)
  expect([shown(), textOf('rName'), named('imgJbai')?.active, named('txtTop')]).toEqual([
    [true, false],
    '洞府守卫',
    true,
    null,
  ])
  await pass(3.5)
  expect(shown()).toEqual([false, false])
  await pass(5)
  expect([shown(), textOf('jsNum')]).toEqual([[false, true], '5l'])
  await pass(4)
  expect([shown(), named('imgJbai'), named('imgDuijue')?.active]).toEqual([[true, false], null, true])
})

test("a banner about a kill doesn't cover the banner of a new phase", async () => {
  await enter(SafeBattle)
  // The change of stage starts the phase banner, and the kill is queued right after it, so both
  // are on the screen together.
  war().matchState.stage = HunBattle
  tell([TdhwInfoUpdataType.Stage])
  const { ownPlayerId } = war()
  const tip = { tipType: TdhwTipsType.Jsha, attackId: ownPlayerId, defenseId: ownPlayerId, kill_count: 1 }
  war().tipsInfoList.push(tip)
  zq.gms.dispatchEvent('ZiroDuvShowTipsUpdat', [TdhwTipsType.Jsha])
  // Counts the frames in which both banners exist. Without the final check on this number, the
  // test would also pass if they never met.
  let both = 0
  for (let frame = 0; frame < 50; frame++) {
    await pass(0.05, 0.05)
    const [words, kill] = ['tuwenBox', 'jSha2Box'].map((name) => named(name)?.worldBox())
    if (words && kill) {
      both++
      // The lower edge of the phase banner minus the upper edge of the kill banner: 0 means that
      // they touch, less that they overlap.
      expect(words.y - kill.y - kill.height).toBeGreaterThanOrEqual(0)
    }
  }
  expect(both).toBeGreaterThan(20)
})

test('a fallen player can pay, or wait', async () => {
  await enter()
  // the world doesn't know this state, and would correct it
  playing.wait = () => {}
  const own = war().getOwnPlayerInfo()
  Object.assign(own?.teamState ?? {}, { state: Revive, time: 3 })
  tell([TdhwInfoUpdataType.Own])
  expect([textOf('fhStxt'), labelOf('buzBtn')]).toEqual(['00:00:03', '立即复活'])
  // The press takes one second, so the payment window opens with 2 of the 3 seconds left.
  await press('buzBtn', 1)
  expect([textOf('tLabel'), named('topText')?.active]).toEqual(['00:00:02', true])
  // news about other marches don't delay it forever
  for (let second = 0; second < 9; second++) {
    // Nine seconds are far more than the two that remain. Each is followed by news about another
    // team, which must not put the end off.
    await pass(1)
    zq.gms.dispatchEvent('ZiroDuvSecondUpdate', [2, 1, 'somebody'])
  }
  expect([textOf('tLabel')?.includes('可复活'), textOf('fhStxt')]).toEqual([true, '免费次数已用完'])
  // without a building of the guild there is no revival
  const held = Object.values(war().buildsMap).filter((one) => one?.guild_id === war().ownGuildId)
  for (const building of held) {
    // The buildings go to another guild without any event, and the label must follow within half a
    // second.
    Object.assign(building ?? {}, { guild_id: '0' })
  }
  await pass(0.5)
  expect([held.length > 0, textOf('fhStxt')]).toEqual([true, '宗门暂无据点'])
  await press('tgAuto', 0.3)
  // The toggle writes into an object that belongs to the module and outlives this test, so the
  // entry is deleted at the end.
  expect(TipZheMap[2]).toBe(true)
  await press('btnNode', 0.3)
  expect(count(Ask.standUpInZiroDuv)).toBe(1)
  zq.module.clear(true)
  delete TipZheMap[2]
})

test('a team can be reborn when that is allowed, after a question', async () => {
  await enter()
  const tips = zq.cfg.get('Vazoziz').get('Config')
  const own = war().getOwnPlayerInfo()
  const refusal = async (state: number) => {
    said = []
    Object.assign(own?.teamState ?? {}, { state })
    await press('csBtn', 0.3)
    return said[0]
  }
  expect([await refusal(Buzhen), await refusal(View), await refusal(Battle)]).toEqual([
    tips?.tips_5,
    tips?.tips_2,
    tips?.tips_5,
  ])
  // The order matters: the press in refusal opens the question, and only then can inFront find its
  // title. No toast together with an open window means that the rebirth is allowed.
  expect([await refusal(Defend), inFront('labTitle')?.getComponent(Label)?.text]).toEqual([undefined, '重生'])
  expect(inFront('labContent2')?.getComponent(RichText)?.text).toContain('1次复活次数')
  await press('btnSure', 0.3)
  expect(count(Ask.beRebornInZiroDuv)).toBe(1)
})

test('the window lists all teams of a building, with buttons for those that can be attacked', async () => {
  await enter(HunBattle)
  const home = team()?.buildid ?? 0
  const own = war().getOwnPlayerInfo()
  const building = war().getBuildInfoById(home)
  map().openBuildMsg(home)
  await pass(0.5)
  // Adds a player to the model and returns the id, so the calls can fill the building's list
  // directly.
  const player = (role_id: string, state: number, guild_id = '5') => {
    war().playersMap[role_id] = { role_id, guild_id, role_name: role_id, teamState: { state: state as never } }
    return role_id
  }
  Object.assign(own?.teamState ?? {}, { state: Defend })
  Object.assign(building ?? {}, {
    actList: [player('near', Defend), player('far', XingJun), player('mate', Defend, war().ownGuildId)],
  })
  war().teamBattleMap[home] = {
    near_far: { build_id: home, attacker_id: 'near', defender_id: 'far', time: 9, allTime: 9 },
  }
  tell([TdhwInfoUpdataType.TeamToDoChange, home, Battle, 'near_far', 3])
  await pass(0.3)
  await press('teamTipBtn0', 0.3)
  await pass(0.5)
  const tips = zq.cfg.get('Vazoziz').get('Config')
  const cells = () =>
    named('ScrollList')
      ?.find('view/content')
      ?.children.filter(({ active }) => active) ?? []
  // The three rows come from what the model already holds, so no request for the attackers was
  // sent.
  expect([cells().length, named('bownMesBox'), count(Ask.ziroDuvAttackers)]).toEqual([3, null, 0])
  const buttons = cells().map((cell) => named('btnNode', cell) as Node)
  playing.isUnanswered = true
  for (const button of buttons) {
    await press(button, 0.3)
  }
  // Of the three buttons only that of 'near' leads to a strike. The marching 'far' and 'mate' from
  // the player's own guild are both refused with tips_6.
  expect([said, sent(Ask.strikeInZiroDuv).at(-1)]).toEqual([[tips?.tips_6, tips?.tips_6], { role_id: 'near' }])
  Object.assign(war().playersMap.near ?? {}, { vit: 33 })
  tell([TdhwInfoUpdataType.TeamToDoChange, home, Defend, 'near', 1])
  await pass(0.3)
  expect(named('tiNum', cells()[0])?.getComponent(Label)?.text).toBe('活力：33')
  // The second tab asks for the defenders. The request stays unanswered, so the list is empty and
  // the picture for an empty list appears.
  await press('nodeItem1', 0.3)
  expect([cells().length, count(Ask.ziroDuvDefenders), named('imgNothing')?.active]).toEqual([0, 1, true])
  playing.isUnanswered = false
  await press('btnClose', 0.3)
  expect(named('bownMesBox')?.active).toBe(true)
})

test('after a reconnection the player sees the present state of the war', async () => {
  await enter()
  const march = { state: XingJun, time: 20, allTime: 30, sBuildId: 1, tBuildId: 2 } as const
  war().teamXingJunMap.gone = march
  tell([TdhwInfoUpdataType.TeamToDoChange, 2, XingJun, 'gone'])
  await pass(0.3)
  // The march 'gone' exists only on this side. A new login has to replace the old state, not add
  // to it, so the march must vanish from the model and from the map.
  zq.gms.dispatchEvent('LoginSuccess', undefined as never)
  await pass(0.3)
  expect([war().teamXingJunMap.gone, map().topLayer.xJunNodeMap.has('gone'), team()?.state]).toEqual([
    undefined,
    false,
    expect.any(Number),
  ])
})

test("after a time in the background the player sees the war's present time", async () => {
  await enter()
  // The moment at which the stage ends. While the clock and the remaining time run together this
  // sum stays the same, so a shift shows that one of them stood still.
  const endsAt = () => zq.timer.getServerTime() + (war().matchState.time ?? 0)
  const before = endsAt()
  game.pause()
  advance(120, 1)
  game.resume()
  const isRight = () => Math.abs(endsAt() - before) <= 1
  // Checked before the event as well, to prove that the pause really put the time out of step; the
  // event then corrects it at once. One second of difference is allowed, as the times may be
  // rounded.
  expect(isRight()).toBe(false)
  zq.gms.dispatchEvent('GameEnter', undefined)
  expect(isRight()).toBe(true)
})

test('slow phones get the question after a minute, then after longer and longer times', async () => {
  await enter()
  const phone = new SlowPhone()
  const opened = vi.spyOn(zq.module, 'open')
  const secondsUntilAsked = async () => {
    // Forgets the earlier question; otherwise the loop would end at once with 0.
    opened.mockClear()
    let seconds = 0
    for (; seconds < 200 && opened.mock.calls.length === 0; seconds++) {
      phone.second(0.049)
      phone.second(0.05)
    }
    await pass(0.5)
    return seconds
  }
  const fights = vi.spyOn(zq.layerMgr, 'topPage', 'get').mockReturnValue(UIID.FightSence)
  // 200 is the limit of the loop and so means that no question came: the player isn't disturbed
  // during a fight.
  expect(await secondsUntilAsked()).toBe(200)
  fights.mockRestore()
  // the frames were slow for long enough
  expect(await secondsUntilAsked()).toBe(1)
  await press('btnCancel', 0.3)
  // After a refusal the next question takes 121 rounds, much longer than the single round before
  // it.
  expect(await secondsUntilAsked()).toBe(121)
  await press('btnSure', 0.3)
  expect(war().isOpenFTP).toBe(true)
  opened.mockRestore()
})

test('a season that ends closes the scene and leaves nothing behind', async () => {
  await enter()
  zq.module.clear(true)
  await pass(0.5)
  // The scene has been opened and closed once before this count, so what is loaded once and then
  // kept isn't taken for a leak.
  const before = census()
  await enter()
  // Closing the first scene may have sent such a request already, so only the difference is
  // checked.
  const left = count(Ask.leaveZiroDuv)
  map().openBuildMsg(team()?.buildid ?? 0)
  await pass(0.3)
  await press('teamTipBtn1', 0.3)
  expect(zq.layerMgr.openList).toHaveLength(2)
  // The season ends while the panel and the list of teams are still open, so they have to be
  // closed along with the scene.
  zq.gms.dispatchEvent('ZiroDuvSettlementEvent', [TdhwEvent.Result, { rank_guild: 2, rank_role: 9 }])
  await pass(1)
  expect([TiledMapMeetContrller.ins, count(Ask.leaveZiroDuv) - left, named('ScrollList')]).toEqual([null, 1, null])
  zq.module.clear(true)
  await pass(0.5)
  expect(leaks(before)).toEqual([])
})
