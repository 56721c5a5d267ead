/*
 * Checks how views are opened through `zq.module` and how the two pop-up queues take turns. Before
 * each test a game is built on an in-memory prefab, with a few configured views and two recorders:
 * `toasts` for messages and `opened` for the GlobalOpenUI event. That event is sent after the
 * checks for bans and conditions, so `opened` lists just the requests that passed them. Queue
 * tests must move the clock and let promises settle before they look.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { game, MemorySource, Node, TouchEventName } from '../engine'
import { advance, settled, tap } from '../engine/testing'
import '../features'
import { useTables } from '../app/cfg/testing'
import { GlobalVar } from '../app/GlobalVar'
import { LayerType, models } from '../app/registry'
import { zq } from '../app/zq'
import { log } from '../framework/log'
import { uiidOf } from './names'
import { EnterPopMgr, SeqPopMgr } from './popQueues'
import { testScreens } from './testing'

const saved = { name: 'view', size: [10, 10], position: [0, 0], components: {} }
const source = () =>
  new MemorySource(
    { resources: { assets: { view: { kind: 'prefab', file: 'view.json' } } } },
    { 'resources/view.json': JSON.stringify(saved) },
  )

let toasts: unknown[][]
let opened: unknown[]

beforeEach(async () => {
  await testScreens(source())
  log.sink = () => {}
  // Row 3 demands VIP 9, which makes view 3 the refused one in the tests below; the Prop row gives
  // the gained item its name.
  useTables({
    Systemopen: { SystemOpen: [{ id: 3, open_vip: 9, open_prompt: 'VIP9' }] },
    Prop: { Prop: [{ id: 20001002, name: '灵玉', quality: 4 }] },
  })
  toasts = []
  opened = []
  // Arguments that are undefined are dropped, so an index into a recorded toast is not the
  // position of the parameter.
  zq.layerMgr.toast = (...all: unknown[]) => void toasts.push(all.filter((one) => one !== undefined))
  zq.gms.on('GlobalOpenUI', (_, data) => opened.push(data))
  for (const uiid of [1, 2, 3, uiidOf('CopyPage')]) {
    zq.layerMgr.setConfig(uiid, { uiid, name: 'view', prefab: `view`, layer: LayerType.PopUp })
  }
})

describe('a view', () => {
  test('opens on the tabs that its text names', () => {
    const data = {}
    // The text "0" is not empty, so tab 0 is set, and it is written into `data` itself. In '2#'
    // the part after "#" is empty, and the view data stays as it was.
    zq.module.openModule('1#0#2', data)
    zq.module.openModule('2#', { own: 1 })
    expect(opened).toEqual([
      [1, { tabIdx: 0, tabIdx2: 2 }],
      [2, { own: 1 }],
    ])
  })

  test('stays shut while the server bans it, the player lacks its condition, or its event does not run', () => {
    // The ban is asked about with the whole text, before it is split at "#".
    models.CommonModel.isBeingBan = (target) => String(target) === '2#1'
    expect(zq.module.openModule('2#1')).toBe(false)
    // Conditions count only once the game is entered, so view 3 still opens here.
    expect(zq.module.open(3)).toBe(true)
    GlobalVar.isEnterGame = true
    // `noTips: 1` silences the second refusal, which leaves two toasts for three calls. 300203 is
    // not below 100000 and is therefore treated as an event.
    expect([zq.module.open(3), zq.module.open(3, { noTips: 1 }), zq.module.open(300203)]).toEqual([false, false, false])
    expect(toasts).toEqual([
      ['common.ban_module', true],
      ['VIP9', false],
      ['act.timetip3', false],
    ])
  })
})

test('a tap that opens a missing view is answered with a toast; code that opens one gets no toast', () => {
  // undefined and 'NoSuchPage' become NaN and fail at once; 98 is a number and fails later, for
  // want of a configuration.
  const missing = [undefined as never, 98, 'NoSuchPage']
  const openAll = () => missing.map((one) => zq.module.open(one))
  expect([openAll(), toasts]).toEqual([[false, false, false], []])
  const button = game.root.addChild(new Node('button'))
  button.setSize(10, 10)
  button.on(TouchEventName.End, openAll)
  tap(button)
  expect(toasts).toEqual(missing.map(() => ['bag.weikaifang', true]))
})

test('an item that was gained is named in its colour', () => {
  zq.module.toast({ code: 20001002, count: 3 })
  expect(toasts[0]?.[0]).toMatch(/^common\.gain<color=#[0-9a-f]{6}>灵玉x3<\/color>$/)
  // The code is the fourth argument, but the undefined one before it was dropped, hence index 2.
  expect(toasts[0]?.[2]).toBe(20001002)
})

describe('windows that greet the player', () => {
  const close = async () => {
    const [top] = zq.layerMgr.openList
    zq.layerMgr.remove(top as number)
    await turn()
  }
  const turn = async () => {
    // Timers have to fire first, since they start the loading that `settled` then waits for.
    advance(0.1)
    await settled()
  }

  test('open one after another by their rank, and a refused or missing one is not in the way', async () => {
    EnterPopMgr.ins.addPop(1, null, 100)
    await turn()
    expect(opened).toEqual([])
    GlobalVar.isEnterGame = true
    // The lower rank goes first: 2 (rank 50) opens before 1 (rank 100), although 1 was added
    // earlier. 3 is refused and 99 has no configuration, so both are passed over.
    EnterPopMgr.ins.addPop(3, null, 60)
    EnterPopMgr.ins.addPop(99, null, 60)
    EnterPopMgr.ins.addPop(2, null, 50)
    for (let i = 0; i < 5; i++) {
      await turn()
    }
    expect(zq.layerMgr.openList).toEqual([2])
    await close()
    await turn()
    expect(zq.layerMgr.openList).toEqual([1])
    await close()
  })

  test('a series tells when nothing is left', async () => {
    GlobalVar.isEnterGame = true
    const done: string[] = []
    SeqPopMgr.ins.setPopDoneCb({ run: () => done.push('done') } as never)
    // `addPopInfo` alone opens nothing; the series starts with `addPop`, and 2 then comes first
    // because it was added first.
    SeqPopMgr.ins.addPopInfo(2)
    await turn()
    expect(zq.layerMgr.openList).toEqual([])
    SeqPopMgr.ins.addPop(1)
    await turn()
    expect(zq.layerMgr.openList).toEqual([2])
    await close()
    await close()
    expect(done).toEqual(['done'])
  })
})
