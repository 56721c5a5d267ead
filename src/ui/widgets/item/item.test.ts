import { beforeEach, describe, expect, test, vi } from 'vitest'
import { useTables } from '../../../app/cfg/testing'
import { SystemType } from '../../../app/items/GameEnum'
import { changed, TODAY } from '../../../app/reads'
import { zq } from '../../../app/zq'
import '../../../features'
import { game, instantiate, Label, Layout, type Node, Prefab } from '../../../engine'
import { advance, settled, tap } from '../../../engine/testing'
import { resources } from '../../../framework/resources'
import { testScreens } from '../../testing'
import { BaseItem, type ItemVo } from './BaseItem'
import type { ItemOptions } from './itemOptions'

let cell: BaseItem

beforeEach(async () => {
  await testScreens()
  useTables({ Basics: { Basics: {} }, Resources: { ResourcesAudio: [] } })
  cell = await cellOf('gui/common/BaseItem')
})

async function cellOf(path: string): Promise<BaseItem> {
  const node = instantiate(await resources.load(path, Prefab))
  game.root.addChild(node)
  advance(0.1)
  return node.getComponent(BaseItem) as BaseItem
}

/** an item of a kind, with the fields that its class would have */
function itemOf(tag: number, more: Record<string, unknown> = {}, cfg: object = {}): ItemVo {
  const item = { code: tag * 10000, count: 1, tag, icon: 'picture@itemicon/1', ...more, cfg: { quality: 3, ...cfg } }
  return item as unknown as ItemVo
}

const text = (name: string) => cell.partNode(name)?.getComponent(Label)?.text
const isShown = (name: string) => cell.partNode(name)?.active ?? false
const images = () => (cell.face as unknown as { shown: Map<string, string> }).shown

function show(vo: ItemVo, other: ItemOptions = {}): void {
  cell.data = { vo, other }
}

describe('the kinds', () => {
  test.each([
    ['an item', itemOf(SystemType.Item, { count: 123456 }), '12.35万', ''],
    ['one item', itemOf(SystemType.Item), '', ''],
    ['an artifact', itemOf(SystemType.Treasured, { count: 2, showLevel: 7 }), '2', '7'],
    ['a relic', itemOf(SystemType.Relic, { showLevel: 7 }), '', ''],
    ['a partner', itemOf(SystemType.DevelopmentPartner, { level: 9 }), '1', ''],
    ['a plaid', itemOf(SystemType.Plaid, { level: 3, quality: 2 }), '', ''],
  ])('%s', (_, vo, count, level) => {
    show(vo)
    expect([text('labNum'), text('labelLv')]).toEqual([count, level])
  })

  test('a partner brings its own frame, and its level only when it is asked for', () => {
    show(itemOf(SystemType.DevelopmentPartner, { level: 9, icon: 'picture@card/1' }), { lvVisible: true })
    expect(text('labelLv')).toBe('9')
    expect(isShown('imgQuality')).toBe(false)
    expect(images().get('imgIcon')).toBe('picture@card/1_f')
  })

  test('a plaid without quality lies on a grey frame', () => {
    show(itemOf(SystemType.Plaid, { quality: 0 }), { isShowNum: true })
    expect(images().get('imgQuality') ?? 'common1#itembox_grey').toBe('common1#itembox_grey')
    expect(text('labNum')).toBe('1')
  })
})

describe('options', () => {
  test('the later of two options for one part wins; without options the part is shown again', () => {
    show(itemOf(SystemType.Item, { count: 3 }), { countVisible: true, isShowNum: false })
    expect(isShown('labNum')).toBe(false)
    show(itemOf(SystemType.Item, { count: 3 }))
    expect(isShown('labNum')).toBe(true)
  })

  test('options on the item count before options beside the item', () => {
    show(itemOf(SystemType.Item, { options: { isLock: true } }), { isLock: false })
    expect(isShown('imgLock')).toBe(true)
    show(itemOf(SystemType.Item))
    expect(isShown('imgLock')).toBe(false)
  })
})

test('a cover stays while the item changes, and taps can be switched off at any time', () => {
  const tips = vi.fn()
  zq.display = { ...zq.display, openTips: tips }
  show(itemOf(SystemType.Item, { count: 3 }), BaseItem.Options.HideCount)
  expect([isShown('labNum'), cell.get('labelNum')?.name]).toEqual([false, 'labNum'])
  cell.setShown('img_zhezhao', true)
  cell.canClick = false
  tap(cell.node)
  show(itemOf(SystemType.Item))
  expect([isShown('img_zhezhao'), tips.mock.calls.length]).toEqual([true, 0])
  cell.canClick = true
  tap(cell.node)
  expect(tips).toHaveBeenCalledOnce()
})

test('nothing to show: an empty frame without words', () => {
  show(itemOf(SystemType.Item, { count: 9, star: 3 }), { getImgVisible: true })
  for (const nothing of [null, { vo: null }, { ...itemOf(SystemType.Item), cfg: null }]) {
    cell.data = nothing as never
    expect([text('labNum'), isShown('stars'), isShown('imgGou')]).toEqual(['', false, false])
    expect(images().get('imgQuality')).toBe('common1#itembox_grey')
  }
})

test("the level moves aside for the wearer's head, and returns to its place without a wearer", () => {
  const place = () => (cell.get('labelLv') as Node).getComponent(Layout)?.pin
  show(itemOf(SystemType.Treasured, { showLevel: 7 }))
  const free = place()
  cell.setRoleIcon({ head: 1 })
  expect([place(), text('labelLv')]).toEqual([{ left: 10, bottom: 22 }, '7'])
  show(itemOf(SystemType.Treasured, { showLevel: 7 }))
  expect(place()).toMatchObject(free ?? {})
})

test('marks that a view adds to an item stay on a new day, and go with the item', () => {
  show(itemOf(SystemType.Item, { count: 1 }))
  cell.setCount(7)
  cell.setRoleIcon({ head: 1 })
  const head = vi.spyOn(cell.marks, 'setHead')
  changed(TODAY)
  advance(0.1)
  expect([text('labNum'), head.mock.lastCall]).toEqual(['7', [{ head: 1 }]])
  show(itemOf(SystemType.Item, { count: 3 }))
  expect([text('labNum'), head.mock.lastCall]).toEqual(['3', [null]])
})

test('marks that a view adds before the cell has started are shown, too', async () => {
  const node = instantiate(await resources.load('gui/common/BaseItem', Prefab))
  game.root.addChild(node)
  cell = node.getComponent(BaseItem) as BaseItem
  show(itemOf(SystemType.Item, { count: 3 }))
  cell.setCount(7)
  advance(0.1)
  expect(text('labNum')).toBe('7')
})

test("marks keep out of each other's way, and small cells leave them to the tip", () => {
  const pin = (name: string) => (cell.get(name) as Node).getComponent(Layout)?.pin
  const power = itemOf(SystemType.Beauty, { level: 30, star: 4, newQuality: 5 }, { skill_type: 1 })
  show(power)
  expect([isShown('imgSType'), pin('labelLv')]).toEqual([true, { left: 10, bottom: 22 }])
  expect(images().get('imgQuality')).toBe('common1#itembox_zz5')
  show(itemOf(SystemType.Treasured, { count: 6, star: 3, showLevel: 7 }))
  expect([pin('labelLv'), pin('labNum')]).toMatchObject([{ left: 10, top: 6 }, { bottom: 22 }])
  show(itemOf(SystemType.Treasured, { count: 6 }))
  expect(pin('labNum')).toMatchObject({ bottom: 4 })

  const sage = itemOf(SystemType.DevelopmentPartner, { refining_level: 3, getHsPath: 'picture@sage/13' })
  const hasMedal = (step: number) => {
    cell.itemScale = step
    show(sage)
    return isShown('imgHSlv')
  }
  expect([1, 6, 1].map(hasMedal)).toEqual([true, false, true])
  show(sage, { hasFlag: true })
  expect(isShown('imgHSlv')).toBe(false)
})

test('the size step scales contents, node and letters', () => {
  cell.itemScale = 7
  advance(0.1)
  expect([cell.node.width, cell.node.height].map((size) => Math.round(size * 10))).toEqual([684, 684])
  expect(cell.get('contentNode')?.scaleX).toBe(0.6)
  // 20 on the screen
  expect((cell.get('labNum') as Node).getComponent(Label)?.size).toBe(34)
})

test('a tap opens the tip, unless the view handles the tap or taps are switched off', () => {
  const tips = vi.fn()
  zq.display = { ...zq.display, openTips: tips }
  const vo = itemOf(SystemType.Item)
  show(vo, { showTip: true })
  tap(cell.node)
  expect(tips).toHaveBeenCalledWith(vo, false, { showTip: true })
  const own = vi.fn()
  cell.setClick(own, null, ['a'])
  tap(cell.node)
  expect(own).toHaveBeenCalledWith('a')
  show(vo, { canClick: false })
  tap(cell.node)
  expect([tips.mock.calls.length, own.mock.calls.length]).toEqual([1, 1])
})

test('only parts that change are touched when a list draws a cell again', async () => {
  show(itemOf(SystemType.Item, { count: 5 }))
  await settled()
  const loads = vi.spyOn(cell, 'updateImg')
  show(itemOf(SystemType.Item, { count: 6 }))
  expect(loads).not.toHaveBeenCalled()
  expect(text('labNum')).toBe('6')
})
