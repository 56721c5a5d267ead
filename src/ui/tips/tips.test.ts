/*
 * Checks toasts, rising numbers, the placing of event tips and the choice of quests to tell. The
 * first three work on real nodes in the notify layer, and `advance` moves the time on, so the
 * expected positions depend on the seconds passed so far. The quest tests call `questsToTell`
 * directly with plain data.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { Label, Node, RichText } from '../../engine'
import { advance, settled } from '../../engine/testing'
import '../../features'
import { useTables } from '../../app/cfg/testing'
import { LayerType } from '../../app/registry'
import { zq } from '../../app/zq'
import { Prefab } from '../../engine'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { testScreens } from '../testing'
import { CostTipMgr } from './CostTipMgr'
import { questsToTell } from './LoopEventTips'
import { EVENT_TIP_HEIGHT, eventTipBox, placeEventTips } from './tipNode'

const notify = () => zq.layerMgr.getLayer(LayerType.Notify)
const toasts = (): Node[] => [...(notify().getChild('tipBox')?.children ?? [])]
const textOf = (node: Node | undefined) => node?.getComponentInChildren(RichText)?.text

beforeEach(async () => {
  await testScreens()
  log.sink = () => {}
  useTables({
    Tips: { Tips: [{ id: 900001, dec: '还差{0}个' }] },
    Prop: { Prop: [{ id: 20001002, name: '灵玉' }] },
  })
  // Loaded beforehand, so that a test finds its nodes without waiting for a prefab.
  for (const name of ['Toast', 'CostRollTip', 'AttrRollTip']) {
    await resources.load(`gui/common/${name}`, Prefab)
  }
})

test('toasts come one after another, push the older ones up, and go after two seconds', async () => {
  zq.module.toast('一')
  zq.module.toast(900001, false, [3])
  // The tables have no tip 42, so `toastText` gives undefined and the label keeps its empty text.
  zq.module.toast(42)
  expect(toasts()).toEqual([])
  advance(0.65)
  expect(toasts().map(textOf)).toEqual(['<color=#FFFFFF>一</color>', '<color=#FFFFFF>还差3个</color>', ''])
  advance(0.2)
  expect(toasts().map(({ y }) => Math.round(y))).toEqual([140, 70, 0])
  expect(toasts().every(({ width }) => width >= 450)).toBe(true)
  // 2.25 seconds have passed now: the first toast has had its two seconds, the later two have not.
  advance(1.4)
  expect(toasts().length).toBe(2)
  advance(1)
  expect(toasts()).toEqual([])
})

test('a number rises from where something was spent, and fades', async () => {
  CostTipMgr.ins.init()
  const parent = zq.layerMgr.getLayer(LayerType.Top)
  const tip = { parent, pos: { x: 10, y: 20 }, costId: 20001002, content: 50, path: 'gui/common/CostRollTip' }
  zq.gms.dispatchEvent('GlobalShowCostChange', { ...tip, type: 1 })
  const node = notify().getChild('CostRollTip') as Node
  expect([node.x, node.y, node.getComponentInChildren(Label)?.text]).toEqual([10, 20, '-50'])
  advance(0.95)
  // The way goes from 20 to 120. With `quintOut` it is almost done after 0.95 seconds, while the
  // even fade has left about 13 of 255.
  expect(node.y).toBeGreaterThan(115)
  expect(node.opacity).toBeLessThan(20)
  advance(0.1)
  expect(node.isValid).toBe(false)
  await settled()
})

test('tips of two events stand below each other', () => {
  const [loops, prayers] = [eventTipBox('loops'), eventTipBox('prayers')]
  // Gives how far the second box stands below the first. The filled box keeps its place, and the
  // empty one moves down by one tip height.
  const places = () => {
    placeEventTips(loops)
    placeEventTips(prayers)
    return loops.y - prayers.y
  }
  expect(places()).toBe(0)
  loops.addChild(new Node())
  expect(places()).toBe(EVENT_TIP_HEIGHT)
  loops.removeAllChildren()
  expect(places()).toBe(0)
})

describe('quests of a looping event worth telling', () => {
  // All three rows count the same quest 7, with targets 10, 20 and 30, so one value can pass
  // several of them. From 8 to 25 it passes 10 and 20, and 30 is the next.
  const quests = [1, 2, 3].map((quest) => ({ cid: quest, quest: 7, target: quest * 10 }))
  const cids = (before: number, value: number, key: number | string = 7) =>
    questsToTell(quests, { id: 1, before: [{ key, value: before }], value: [{ key, value }] }).map(({ cid }) => cid)

  test.each([
    ['the next one, also without a change', 3, 3, [1]],
    ['the one that was just reached', 8, 10, [1]],
    ['what was jumped over, and the next one', 8, 25, [1, 2, 3]],
    ['nothing when all were reached before', 30, 31, []],
  ])('%s', (_, before, value, told) => {
    expect(cids(before, value)).toEqual(told)
  })
})
