import { beforeEach, expect, test } from 'vitest'
import { assets, game, type Node, RichText, Node as SceneNode } from '../../engine'
import { advance, tap } from '../../engine/testing'
import '../../features'
import { useTables } from '../../app/cfg/testing'
import { GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { localized, replaceText } from '../../app/items/texts'
import { TweenType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { RichEventComp } from '../fit/labels'
import { testScreens } from '../testing'
import { toastText } from '../tips/ToastComp'
import { DisplayUtils } from './DisplayUtils'
import { type Rich, rich } from './richText'

let opened: [view: string, data: unknown][]

beforeEach(async () => {
  await testScreens()
  log.sink = () => {}
  useTables({
    Partner: { PartnerStar: [{ id: 1 }, { id: 9 }], PartnerLv: [{ id: 1 }, { id: 300 }] },
    Prop: { Prop: [{ id: 20001002, shop_id: 5 }, { id: 20001003 }] },
    Skill: { Config: { word_color_exchange: { '\\[good\\]': '<color=#00ff00>' } } },
  })
  opened = []
  zq.module.open = (view, data) => {
    opened.push([String(view), data])
    return true
  }
})

test.each([
  ['a phone without a notch', { top: 0, bottom: 0 }, 0, { y: 0, height: 1280 }],
  ['a notch, of which some is used', { top: 50, bottom: 30 }, 0, { y: 50, height: 1195 }],
  ['a notch that only the host knows', { top: 0, bottom: 0 }, 60, { y: 50, height: 1170 }],
])('room for views: %s', (_, safe, webNotchHeight, room) => {
  game.resize(720, 1280, { safe })
  GlobalVar.webNotchHeight = webNotchHeight
  expect(DisplayUtils.getSafeSize()).toEqual({ x: 0, width: 720, ...room })
  GlobalVar.webNotchHeight = 0
})

test('pieces of different looks become one rich text', () => {
  const props = { bold: true, br: true, outlineColor: '000000', clickHandler: { handlerName: 'go', param: "a'b" } }
  expect(String(DisplayUtils.setStyleTexts([{ text: 'A', textColor: '#ff0000', props }, { text: 1 }]))).toBe(
    "<on click='go' param='a&apos;b'><b><outline color=#000000 width=2><color=#ff0000>A</color></outline></b></on><br/>" +
      '<color=#ffffff>1</color>',
  )
  expect(String(DisplayUtils.replaceColorText('[GOOD]x'))).toBe('<color=#00ff00>x')
})

const TYPED = '</color><u>某人&lt;'

test.each<[string, (value: string | Rich) => unknown]>([
  ['a piece', (text) => DisplayUtils.setStyleTexts([{ text }])],
  ['a value of a text', (value) => localized('common.shuliangbuzu', [value])],
  ['a value of a table', (value) => replaceText('<color=#ffffff>{0}</color>', [value])],
  ['a tip', (value) => toastText('common.shuliangbuzu', true, [value])],
])('typed text of players is shown as plain words in %s; markup of the game keeps its looks', (_, textWith) => {
  const text = new SceneNode().addComponent(RichText)
  const shown = (value: string | Rich) => {
    text.text = String(textWith(value))
    return text.pieces.map(({ text: words, underline }) => [words, underline])
  }
  expect(shown(TYPED)).toEqual([[expect.stringContaining(TYPED), undefined]])
  expect(shown(rich('<u>某人</u>'))).toContainEqual(['某人', true])
})

test('a link calls what its view offers for links, and no other method', () => {
  const heard: string[] = []
  class View {
    static readonly links = ['go']
    go = (_: unknown, param: string) => heard.push(param)
    destroy = () => heard.push('destroyed')
  }
  const node = game.root.addChild(new SceneNode('text'))
  const rich = node.addComponent(RichText)
  const link = (handlerName: string) => [{ text: '链接', props: { clickHandler: { handlerName, param: 7 } } }]
  node.addComponent(RichEventComp).setReceiver(new View())
  for (const name of ['go', 'destroy', 'constructor']) {
    rich.text = String(DisplayUtils.setStyleTexts(link(name)))
    advance(0.05)
    tap(node)
  }
  expect([heard, node.isValid]).toEqual([['7'], true])
})

test('every kind of item has its own window', () => {
  Object.assign(UIID, { EquipFbTipsWin: 99001 })
  const nameOf = (view: unknown) => Object.entries(UIID).find(([, id]) => String(id) === String(view))?.[0] ?? view
  const vo = (code: number, more: object = {}) => ({ code, cfg: {}, ...more })
  const clone = { star: 0, level: 0, update: (fields: object) => Object.assign(clone, fields) }
  DisplayUtils.openTips(vo(20001003))
  DisplayUtils.openTips(vo(20001003, { cfg: { use_id: 4 } }))
  DisplayUtils.openTips(vo(90001, { good: vo(32001001) }), false, 'extra')
  DisplayUtils.openTips(vo(61010101))
  DisplayUtils.openTips(vo(12010100, { getTemp: () => ({ clone: () => clone }) }))
  DisplayUtils.openTips(vo(12010100), false, { showTip: true })
  DisplayUtils.openWayOrShop(20001002, 3)
  expect(opened.map(([view]) => nameOf(view))).toEqual([
    'ItemTipsWin',
    'ItemTipsDropWin',
    'EquipFbTipsWin',
    'PartnerMainWin',
    'PartnerInfoSmallWin',
    'ShopBuyWin',
  ])
  expect(opened[2]?.[1]).toMatchObject({ other: 'extra' })
  expect(clone).toMatchObject({ star: 9, level: 300 })
  expect(opened[5]?.[1]).toEqual({ shopItem: 5, num: 3 })
})

test('windows come in and go by their animation, and tell when they are there', () => {
  const heard: string[] = []
  const node = game.root.addChild(new SceneNode('window'))
  const show = (type: TweenType) =>
    DisplayUtils.showWindowAnim(
      node,
      type,
      Handler.create(null, () => heard.push(`${type}:${Math.round(node.x)}`)),
    )
  show(TweenType.Popup)
  expect(node.opacity).toBe(0)
  advance(0.3)
  expect([node.opacity, node.scale]).toEqual([255, 1])
  show(TweenType.SlideInRight)
  expect(node.x).toBe(720)
  advance(0.5)
  show(TweenType.None)
  expect(heard).toEqual(['2:0', '3:0'])
})

test('a simple list copies its first child for each entry and hides what is left over', () => {
  const list = game.root.addChild(new SceneNode('list'))
  list.addChild(new SceneNode('cell'))
  const drawn: unknown[] = []
  const handler = Handler.create(null, ({ node, index, data }: { node: Node; index: number; data: string }) => {
    drawn.push([index, data])
    node.addChild(new SceneNode('mark'))
  })
  DisplayUtils.setimpleList(list, ['a', 'b'], handler)
  expect(list.children.map((child: Node) => child.children.length)).toEqual([1, 1])
  DisplayUtils.setimpleList(list, ['c'], handler)
  expect(drawn).toEqual([
    [0, 'a'],
    [1, 'b'],
    [0, 'c'],
  ])
  expect(list.children.map((child: Node) => child.active)).toEqual([true, false])
})

test('a figure is placed and named by its code', () => {
  expect(assets.bundle('spine')).toBe(null)
  const holder = game.root.addChild(new SceneNode('holder'))
  const options: { flip: boolean; x: number; actName?: string } = { flip: true, x: 5 }
  const skeleton = DisplayUtils.addSkeletonNode('51000001#hit', holder, options)
  expect([holder.children[0]?.name, skeleton?.fileName, options.actName]).toEqual([
    '51000001#hit',
    'effect/51000001/51000001',
    'effect',
  ])
  expect(DisplayUtils.addSkeleton(12010103, holder)?.fileName).toBe('partner/61010103/61010103')
  expect([DisplayUtils.addSkeleton(0, holder), DisplayUtils.addSkeleton(99, holder)]).toEqual([undefined, undefined])
})

test('of several effects one plays on, however often it is asked for', () => {
  const holder = game.root.addChild(new SceneNode('holder'))
  const [first, second] = [51000001, 51000002]
  const play = (wanted?: number) => {
    DisplayUtils.playOnly(wanted, [first, second], holder)
    return holder.children.at(-1)
  }
  const playing = play(first)
  expect([playing?.name, play(first)]).toEqual([String(first), playing])
  expect([play(second)?.name, holder.children.length]).toEqual([String(second), 1])
  expect(play()).toBeUndefined()
})
