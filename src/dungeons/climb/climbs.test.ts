/*
 * Plays both climbs through their real views, with a simulated player and a server that answers.
 * Each test sets the progress by a command or directly in the model, opens a view, presses buttons
 * and lets time pass. Then it looks at the windows, the sent requests, the toasts and the fights
 * that would have begun. The first tests cover the arithmetic of stamina and layers, the middle
 * ones run once for each climb, and the last ones concern what belongs to the tower or the tree
 * alone.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { ModuleId, UIID, type ViewName } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { monstersOf } from '../../battle/monsters'
import { sendEndRequest } from '../../battle/service/endRequest'
import { game, Label, Layout, type Node, RichText, Sprite } from '../../engine'
import { tap } from '../../engine/testing'
import { storage } from '../../framework'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { ClimbKeys as Keys } from './ClimbModel'
import { ClimbPage } from './ClimbPage'
import { tower, tree } from './climbs'
import { type CellData, cellsOf, heightIn, layerAt } from './rows'

/**
 * Stands in for the start of a battle, so the tests see the arguments of a fight without running
 * it.
 */
const fight = vi.fn()
const toasts: unknown[][] = []

/**
 * A new game for each test; progress and storage are set up again through it.
 */
let player: Playing
beforeEach(async () => {
  player = await play()
  fight.mockClear()
  toasts.length = 0
  zq.battleMgr = { ...zq.battleMgr, battlePve: fight } as never
  // Runs the start handler of the loading cloud at once, because the tests don't play its
  // animation.
  zq.gms.on('ShowLoadingCloud', (_, cloud) => cloud?.startHandler?.run())
  zq.module.toast = (...words: unknown[]) => void toasts.push(words)
  // Marks these layers as introduced; otherwise ClimbShowPage would open over the page and take
  // the presses.
  for (const layer of [1, 2, 3, 4]) {
    storage.set(`${StorageKey.TrialtowerShowFirst}_${layer}`, 1)
    storage.set(`${StorageKey.FusangTreeShowFirst}_${layer}`, 1)
  }
})

const isOpen = (view: ViewName) => zq.module.has(UIID[view])
/**
 * Goes through the network like a player's command, so the simulated server and the model agree on
 * the level.
 */
const command = (words: string) => zq.net.sendMsg(Ask.gmCommand, { command: words })
/** the floors of the page, from above */
const floors = () => game.root.getComponentInChildren(ClimbPage)?.get('listView', XList)
/**
 * From the top down: the first row is the highest, the last one the lowest floor.
 */
const rows = () => floors()?.data as CellData[]
/**
 * Reads a plain label, or a rich text without its colour tags, from the view in front; undefined
 * when there is no such node.
 */
const text = (name: string) =>
  inFront(name)?.getComponent(Label)?.text ??
  inFront(name)
    ?.getComponent(RichText)
    ?.text.replace(/<[^>]*>/g, '')

describe('stamina', () => {
  const model = () => tower.model()
  // `elapsed` 0 stores 0 as the time, which the model takes for no recovery at all. Other values
  // are counted back from the server's clock, and a negative one lies in the future.
  const set = (level: number, power: number, elapsed: number) =>
    model().setDatas(
      { [Keys.level]: level, [Keys.power]: power, [Keys.recovery_time]: elapsed && zq.timer.getServerTime() - elapsed },
      true,
      0,
    )

  // A point takes 600 seconds at level 0: after 700 there is one more, and 500 are left of the
  // second. Stamina above the limit of 20 stays as it is, and recovery stops at the limit. At
  // level 25 a point takes 900, so 1000 seconds give one point and leave 800. A start 50 seconds
  // ahead adds to the wait: 650.
  test.each([
    // [level, stored, seconds ago] -> [now, seconds to the next point]
    [
      [0, 3, 700],
      [4, 500],
    ],
    [
      [0, 140, 9000],
      [140, 0],
    ],
    [
      [0, 19, 5000],
      [20, 0],
    ],
    [
      [0, 3, 0],
      [3, 600],
    ],
    [
      [25, 3, 1000],
      [4, 800],
    ],
    [
      [0, 3, -50],
      [3, 650],
    ],
  ] as const)('%j: %j', ([level, power, elapsed], expected) => {
    set(level, power, elapsed)
    expect([model().getCurrentPower(), model().getCoolDownTime()]).toEqual(expected)
  })

  test('the badge lights up once a day, and only while there is a floor ahead', () => {
    const light = vi.spyOn(zq.rd, 'setRdTimes')
    // The badge is worked out anew for each question, and the last call tells its state.
    const lit = () => {
      workOutBadges(model())
      return light.mock.calls.at(-1)?.[1]
    }
    // At level 0 the tower shows no badge, although 20 points are more than the 10 needed; from
    // level 1 the same stamina lights it.
    set(0, 20, 0)
    expect(lit()).toBe(0)
    set(1, 20, 0)
    expect(lit()).toBe(1)
    // Any state other than 0 counts as seen, which puts the badge out despite the stamina.
    model().setFisrtRedState(1)
    expect(lit()).toBe(0)
    set(0, 10, 0)
  })

  test('a player at the top of the tree gets no badge for stamina', () => {
    const light = vi.spyOn(zq.rd, 'setRdTimes')
    const lit = (level: number) => {
      tree.model().setDatas({ [Keys.level]: level, [Keys.power]: 140, [Keys.recovery_time]: 0 }, true, 0)
      // Clears the mark for each level, so that the level alone decides the result.
      tree.model().setFisrtRedState(0)
      workOutBadges(tree.model())
      // Other badges go through the same function, so the calls are filtered by the tree's own.
      return light.mock.calls.filter(([id]) => id === tree.badge).at(-1)?.[1]
    }
    // The highest floor has none after it and gets 0; one floor below and at the very start the
    // badge is lit.
    const top = Number(tree.floors().keys.at(-1))
    expect([top, top - 1, 0].map(lit)).toEqual([0, 1, 1])
  })
})

test('a layer stays until its box is claimed, and the last layer always stays', () => {
  // Gives the first and last floor of the layer on show and the hero's height in it. Each call
  // leaves its level and claimed box in the model.
  const at = (level: number, taken: number) => {
    tower.model().setDatas({ [Keys.level]: level, [Keys.awardState]: taken }, true, 0)
    return [...layerAt(tower, level), heightIn(tower, level)]
  }
  const top = Number(tower.floors().keys.at(-1))
  // Level 10 with an open claim stays in floors 1 to 10 at height 10; once the box is claimed, the
  // same level is height 0 of floors 11 to 20. At the top no layer follows, so claiming changes
  // nothing.
  expect([at(0, 0), at(9, 0), at(10, 0), at(10, 10), at(13, 10), at(top, top - 10), at(top, top)]).toEqual([
    [1, 10, 0],
    [1, 10, 9],
    [1, 10, 10],
    [11, 20, 0],
    [11, 20, 3],
    [top - 9, top, 10],
    [top - 9, top, 10],
  ])
  // Relies on the state left by the last call above, with the top box claimed. The box is the last
  // cell and has position 11, above the ten floors.
  expect(cellsOf(tower, top).at(-1)).toMatchObject({ id: top, level: -1, showOpen: true, levelNum: 11 })
  // No award lies ahead at the top, so the offset falls back to a whole layer.
  expect(tower.model().getNextAwardOffset()).toBe(10)
  // From 13 the next award is at floor 20, seven floors away.
  at(13, 10)
  expect(tower.model().getNextAwardOffset()).toBe(7)
})

// `fights` is the base of the fight ids: floor 5 has the id `fights` + 5.
describe.each([
  { climb: tower, module: 7, from: 'tower', fights: 10_201_000 },
  { climb: tree, module: 114, from: 'tree', fights: 12_500_000 },
])('$from', ({ climb, from, fights }) => {
  const view = (name: string) => `${climb.name}${name}` as ViewName

  test('the page opens the next floor, and its fight', async () => {
    // Level 4 is won, so the page offers floor 5.
    command(`${from} 4`)
    await open(view('Page'))
    await press('btnChallenge')
    expect(isOpen(view('LevelInfoWin'))).toBe(true)
    // a guard is as strong as in the fight
    const { attribute } = monstersOf(fights + 5).stance?.[0] ?? {}
    await press(inFront('teamNode1')?.children.find(({ active }) => active))
    expect(text('labPower')).toBe(`战力 ${AttributesVO.create(AttributesVO.transferAttrs(attribute)).getPower(0)}`)
    await press('btnClose')
    await press('btnTGJL')
    // Leaves time for the server's answer, because the list is empty until the records arrive.
    await pass(0.5)
    expect(inFront('listView')?.getComponent(XList)?.data.length).toBeGreaterThan(0)
    await press('btnClose')
    await press('btnFight')
    const [fightId, lineUp, isSkipped, commands] = fight.mock.calls[0] as [number, number, boolean, object]
    expect([fightId, lineUp, isSkipped]).toEqual([fights + 5, 1, false])
    // The keys are the numbers of the command types in floorCommands(): 2 holds the request that
    // ends the fight, 96 the result window and 98 the additional data.
    expect(commands).toMatchObject({
      2: { pbId: climb.requests.fight },
      96: { res: { winUIID: UIID[view('SuccWin')], viewData: { cfg: { id: 5 } } } },
      98: { res: { id: 5 } },
    })
    expect(player.faults).toEqual([])
  })

  test('in a finished layer the box comes first, then the next layer', async () => {
    command(`${from} 10`)
    await open(view('Page'))
    await pass(1)
    // The box has to win over the fight here, although floor 11 already exists.
    await press('btnChallenge')
    expect(toasts.at(-1)).toEqual(['copy.lqji', true])
    await press('btnBox')
    expect(sent(climb.requests.box)).toHaveLength(1)
    await pass(1)
    // Closes the window with the awards, which lies over the page.
    await press('btnBlank')
    await pass(0.5)
    // The claim has moved the page on to floors 11 to 20.
    expect([rows().at(-1)?.id, rows()[0]?.id]).toEqual([11, 20])
    // a box that can't be claimed yet shows its contents
    floors()?.scrollTo(0)
    await pass(0.5)
    // This is the box of the new layer, whose floors aren't won; it opens the contents, and the
    // number of requests stays at 1.
    await press('btnBox')
    expect([sent(climb.requests.box).length, isOpen(view('AwardWin'))]).toEqual([1, true])
    expect(player.faults).toEqual([])
  })

  test('a lost floor is tried again, as long as stamina is left', async () => {
    command(`${from} 5`)
    const { fought } = await import('../../battle_view/samples')
    const lose = async () => {
      // Result 2 belongs to a defeat, 1 to a victory.
      fought(2, climb.fightType)
      await open('ComLoseWin', { fightType: climb.fightType, awards: [] })
      await press('againBtn')
    }
    await lose()
    // Level 5 is won, so the lost floor and the retry are both floor 6.
    expect(fight.mock.calls.map(([id]) => id)).toEqual([fights + 6])
    // Time 0 turns recovery off, so the stamina stays at 0 during the test.
    climb.model().setDatas({ [Keys.power]: 0, [Keys.recovery_time]: 0 }, true, 0)
    await lose()
    // The count is still 1: the second press led to the toast instead of a fight.
    expect([fight.mock.calls.length, toasts.at(-1)]).toEqual([1, [...climb.tired]])
  })

  test('without stamina the button opens the window that sells it', async () => {
    command(`${from} 0`)
    climb.model().setDatas({ [Keys.power]: 0, [Keys.recovery_time]: 0 }, true, 0)
    await open(view('Page'))
    expect(text('labPower1')).toMatch(/0\/20$/)
    await press('btnChallenge')
    expect(isOpen(view('PowerBuyWin'))).toBe(true)
    await press('btnBuy')
    expect(sent(climb.requests.buy)).toEqual([{ num: 1 }])
    // The window closes on sending, and the toast names the bought amount once the server has
    // answered.
    expect([isOpen(view('PowerBuyWin')), toasts.at(-1)]).toEqual([false, ['copy.ydhtl', true, [1]]])
  })

  test('the scenery reaches the foot of a high screen, also when a phone is unfolded meanwhile', async () => {
    // Runs also when the test fails, so the following tests get the usual screen size back.
    onTestFinished(() => game.resize(720, 1280))
    await open(view('Page'))
    const scenery = inFront('bgNode') as Node
    // The second height comes while the page is open, which checks the reaction to GameResize and
    // not just the first layout.
    for (const height of [1280, 1560]) {
      game.resize(720, height)
      zq.gms.dispatchEvent('GameResize')
      await pass(1)
      const { top = 0 } = (scenery.getComponent(Layout) as Layout).pin as { top?: number }
      expect(top + scenery.height).toBeCloseTo(height)
    }
  })

  test("after a won fight the hero jumps up, and the page can't be closed meanwhile", async () => {
    command(`${from} 5`)
    await open(view('Page'), { fromFight: true, fightResult: true })
    // The model is at 5 already, but the rows still show 4 so that the hero has a floor to jump
    // from.
    expect(rows()[0]?.currLevel).toBe(4)
    // Pressed during the jump, so close() has to ignore it.
    await press('btnClose')
    expect(isOpen(view('Page'))).toBe(true)
    await pass(1)
    // After the jump the rows have caught up, and the hero's node and the touch blocker are hidden
    // again.
    expect([rows()[0]?.currLevel, inFront('touchNode'), inFront('roleNode')]).toEqual([5, null, null])
    await press('btnClose')
    expect([isOpen(view('Page')), player.faults]).toEqual([false, []])
  })
})

describe('a won floor of the tower', () => {
  // Opens the victory window as after a real fight: the level already includes the won floor.
  // `isOn` sets the stored automatic mode, which must happen before the window opens.
  const won = async (level: number, isOn: boolean) => {
    storage.set(StorageKey.TrialTowerAuto, Number(isOn))
    command(`tower ${level}`)
    const { fought } = await import('../../battle_view/samples')
    fought(1, tower.fightType)
    const cfg = tower.floors().get(level)
    await open('TrialTowerSuccWin', { fightType: tower.fightType, awards: [], viewData: { cfg } })
  }

  test('the next one begins by itself', async () => {
    await won(13, true)
    await pass(1)
    // One second is too early, so the player still has time to stop the series; 3.5 seconds in all
    // are enough.
    expect(fight).not.toHaveBeenCalled()
    await pass(2.5)
    expect(fight.mock.calls.map(([id]) => id)).toEqual([10_201_014])
    expect(isOpen('TrialTowerSuccWin')).toBe(false)
  })

  test('a box is taken on the way, also when the player goes on by himself', async () => {
    await won(20, true)
    // Turns the automatic mode off, so the fight below can only come from the taps on the button.
    await press('tgAuto')
    expect(storage.getNumber(StorageKey.TrialTowerAuto)).toBe(0)
    const next = inFront('btnNext') as Node
    // Two taps in a row must give one request and one fight, which choose() ensures.
    tap(next)
    tap(next)
    await pass(0.5)
    // `msg` 1 tells the server that the player goes straight on; floor 21 is already in the next
    // layer.
    expect([sent(Ask.openTowerBox), fight.mock.calls.map(([id]) => id)]).toEqual([[{ msg: 1 }], [10_201_021]])
    expect(player.visitor.player.get(ModuleId.TrialTowerModel, Keys.awardState)).toBe(20)
  })

  test("the next fight begins only after the server's answer about the last one", async () => {
    await won(13, false)
    // Cuts the connection, so the end of the last fight can't be confirmed.
    player.net.state = 0
    sendEndRequest({ pbId: Ask.endTowerFight, res: {} })
    await press('btnNext')
    await pass(1)
    // No fight begins, a toast tells the reason, and the window closes all the same.
    expect([fight.mock.calls, toasts, isOpen('TrialTowerSuccWin')]).toEqual([[], [['common.duanxiancl', true]], false])
    // Restores the connection and reports the login, after which the same way leads to a fight.
    player.net.state = 3
    zq.gms.dispatchEvent('LoginSuccess')
    await won(13, false)
    await press('btnNext')
    await pass(1)
    expect(fight).toHaveBeenCalledOnce()
  })

  test('the player can stop the series of fights', async () => {
    await won(20, false)
    // Floor 20 has a box, and without the automatic mode no next fight is offered; the stamina
    // takes the button's place.
    expect([inFront('btnNext'), inFront('labPower1')?.active]).toEqual([null, true])
    // Well beyond the time in which the automatic mode starts a fight.
    await pass(8)
    expect(fight).not.toHaveBeenCalled()
    await press('btnReturn')
    await pass(1)
    expect(isOpen('TrialTowerSuccWin')).toBe(false)
  })
})

test('awards that gather on the tree are requested and claimed', async () => {
  command('tree 12')
  // Moves two hours on, so that awards have gathered before the page opens.
  player.wait(7200)
  await open('FusangTreePage')
  await press('btnAward')
  await pass(0.5)
  expect(inFront('listAward')?.getComponent(XList)?.data).toHaveLength(3)
  // the picture was grey until the world had sent the awards
  const parts = inFront('btnOffline')?.getComponentsInChildren(Sprite) ?? []
  expect(parts.filter(({ grey }) => grey)).toEqual([])
  await press('btnOffline')
  // One request is enough for the claim, and the window closes after it.
  expect([sent(Ask.takeTreeGathered).length, isOpen('FusangTreeOnlineAwardWin'), player.faults]).toEqual([1, false, []])
})
