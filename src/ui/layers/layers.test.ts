import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { assets, Component, game, MemorySource, Node, register, TouchEventName } from '../../engine'
import { advance, settled, tap, watchDrawing } from '../../engine/testing'
import '../../features'
import { LayerType, type UIConfigRow } from '../../app/registry'
import type { ViewCallbacks } from '../../app/services'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { start } from '../../framework/RootComponent'
import { uiidOf } from '../names'
import { testScreens } from '../testing'
import { BasePanelComp } from '../views/BasePanelComp'

/** the events of all views, in their order */
let heard: string[]
let lines: string[]

class Noting extends Component {
  private note(what: string): void {
    heard.push(`${what} ${this.node.name}`)
  }
  onAdded(): void {
    this.note('added')
  }
  onPause(): void {
    this.note('pause')
    this.node.active = false
  }
  onResume(): void {
    this.note('resume')
    this.node.active = true
  }
  onRemoved(): void {
    this.note('removed')
  }
}
register('Noting', Noting)

const NAMES = ['a', 'b', 'c', 'd'] as const
const MANY = Array.from({ length: 10 }, (_, i) => `many${i}`)
const SIGN = 'gui/common/LateSign'
const FILES = [...NAMES, ...MANY, SIGN]
const prefab = (name: string) => ({ name, size: [10, 10], position: [0, 0], components: { Noting: {} } })
const entry = (name: string) => ({ kind: 'prefab', file: `${name}.json` }) as const
const source = () =>
  new MemorySource(
    { resources: { assets: Object.fromEntries([...FILES, 'broken'].map((name) => [name, entry(name)])) } },
    Object.fromEntries(FILES.map((name) => [`resources/${name}.json`, JSON.stringify(prefab(name))])),
  )

const row = (uiid: number, name: string, more: Partial<UIConfigRow> = {}): void =>
  zq.layerMgr.setConfig(uiid, { uiid, name, prefab: name, layer: LayerType.UI, ...more })

async function open(uiid: number, data: unknown = null, callbacks?: ViewCallbacks): Promise<boolean> {
  const isOpen = zq.layerMgr.open(uiid, data, callbacks)
  await settled()
  return isOpen
}

afterEach(() => {
  vi.restoreAllMocks()
})

beforeEach(async () => {
  await testScreens(source())
  heard = []
  lines = []
  log.sink = (_, tag, parts) => lines.push(`${tag} ${parts.join('')}`)
  for (const [at, name] of NAMES.entries()) {
    row(at + 1, name)
  }
})

test('of closed views only the latest stay in memory, and none while the graphics chip is full', async () => {
  const inMemory = () => MANY.filter((name) => assets.bundle('resources')?.get(name))
  for (const [at, name] of MANY.entries()) {
    row(50 + at, name)
    await open(50 + at)
    zq.layerMgr.remove(50 + at, false)
    advance(0.1)
  }
  expect(inMemory()).toEqual(MANY.slice(-8))

  await open(49 + MANY.length)
  watchDrawing()
  Object.assign(game.renderer ?? {}, { cost: { calls: 0, bytes: 1e9 } })
  zq.layerMgr.remove(49 + MANY.length, false)
  advance(0.1)
  expect(inMemory()).toEqual([])
})

test('a point is in view wherever the screen shows it', () => {
  const { x, y, width, height } = zq.layerMgr.root.worldBox()
  const isSeen = (dx: number, dy: number) => zq.layerMgr.camera.isInView({ x: x + dx, y: y + dy })
  expect([isSeen(5, 5), isSeen(width - 5, height - 5), isSeen(-5, 5), isSeen(5, height + 5)]).toEqual([
    true,
    true,
    false,
    false,
  ])
})

test('a view that was fetched in advance opens without a network, also a second time', async () => {
  row(1, 'a', { cache: true })
  zq.layerMgr.prepare(1)
  await settled()
  assets.source.read = () => Promise.reject(new Error('no network'))
  for (let time = 0; time < 2; time++) {
    await open(1)
    expect(zq.layerMgr.has(1)).toBe(true)
    zq.layerMgr.remove(1)
    advance(0.1)
  }
})

/** A file that comes only when the result is called. */
function holdBack(name: string): () => void {
  const { source } = assets
  const read = source.read.bind(source)
  let arrive = () => {}
  const late = new Promise<void>((resolve) => {
    arrive = resolve
  })
  source.read = (...file) => (file.join('/').includes(name) ? late.then(() => read(...file)) : read(...file))
  return arrive
}

const sign = () => zq.layerMgr.top.getChild(SIGN)?.active

test('while the panel of a tab is late, a sign turns, but not over another tab', async () => {
  const arrive = holdBack('a.json')
  const panel = game.root.addChild(new Node('panel')).addComponent(BasePanelComp)
  panel._prefabURL = 'a'
  panel.loadPanel()
  advance(0.8)
  await settled()
  expect(sign()).toBe(true)
  panel.node.active = false
  advance(0.1)
  expect(sign()).toBe(false)
  arrive()
  await settled()
})

test('while a view is late, a sign turns', async () => {
  const arrive = holdBack('a.json')
  zq.layerMgr.open(1)
  advance(0.5)
  expect(sign()).toBeUndefined()
  advance(0.3)
  await settled()
  expect(sign()).toBe(true)
  // the news that the connection is lost says more
  const lost = uiidOf('NetErrorWin')
  row(lost, 'b', { layer: LayerType.System })
  await open(lost)
  advance(0.1)
  expect(sign()).toBe(false)
  arrive()
  await settled()
  advance(0.1)
  expect([zq.layerMgr.has(1), sign()]).toEqual([true, false])
})

describe('pages', () => {
  test('a page pauses while another page covers it, and resumes when the other page closes', async () => {
    await open(1)
    await open(2)
    expect(zq.layerMgr.openList).toEqual([1, 2])
    zq.layerMgr.remove(2)
    advance(0.1)
    expect(heard).toEqual(['added a', 'added b', 'pause a', 'resume a', 'removed b'])
  })

  test('a page resumes when the page that covered it closes, also below a third page that covers nothing', async () => {
    row(3, 'c', { hide_below: 0 })
    await open(1)
    await open(2)
    await open(3)
    expect(heard).toEqual(['added a', 'added b', 'pause a', 'added c'])
    zq.layerMgr.remove(2)
    expect(heard.slice(4)).toEqual(['resume a'])
  })

  test('the second opening is refused, also while the prefab loads; another page is not in the way', async () => {
    expect([zq.layerMgr.open(1), zq.layerMgr.open(1), zq.layerMgr.open(2)]).toEqual([true, false, true])
    await settled()
    expect(zq.layerMgr.openList).toEqual([1, 2])
    expect(lines).toEqual(['view 路径为【a】的预制重复加载'])
    expect(zq.layerMgr.open(99)).toBe(false)
    expect(lines[1]).toBe('view 打开编号为【99】的界面失败，配置信息不存在')
  })

  test('a page that was closed while it loaded stays away, also when it is opened again meanwhile', async () => {
    const gone: unknown[] = []
    zq.layerMgr.open(1, { turn: 1 }, { onRemoved: (node, data) => gone.push([node, data]) })
    zq.layerMgr.remove(1)
    expect(gone).toEqual([[null, { turn: 1 }]])
    zq.layerMgr.open(1)
    await settled()
    expect(zq.layerMgr.openList).toEqual([1])
    expect(heard).toEqual(['added a'])
  })

  test('a prefab that fails to load leaves the way free for another try', async () => {
    row(5, 'broken')
    const gone: unknown[] = []
    await open(5, null, { onRemoved: (node) => gone.push(node) })
    expect(gone).toEqual([null])
    expect(zq.layerMgr.has(5)).toBe(false)
    expect(await open(5)).toBe(true)
  })

  test('the line was lost for a moment: a page comes at the second try', async () => {
    const { source } = assets
    const read = source.read.bind(source)
    source.read = async () => {
      source.read = read
      throw new Error('no network')
    }
    await open(1)
    expect(zq.layerMgr.openList).toEqual([1])
  })

  test('a page that an old release can no longer load offers the new release', async () => {
    row(5, 'broken')
    vi.spyOn(start, 'isOutdated').mockResolvedValue(true)
    const offer = vi.spyOn(zq.module, 'open')
    await open(5)
    expect(offer.mock.calls).toEqual([[uiidOf('ForceUpdateWin'), { force: false, update_for: 1 }]])
    expect(zq.layerMgr.has(5)).toBe(false)
  })

  test('without a connection a page that fails to load is dropped, and a page that the game needs is requested again', async () => {
    const { source } = assets
    const read = source.read.bind(source)
    const isOutdated = vi.spyOn(start, 'isOutdated').mockRejectedValue(new Error('no network'))
    source.read = () => Promise.reject(new Error('no network'))
    await open(1)
    await open(2, null, { isAwaited: true })
    expect([zq.layerMgr.has(1), zq.layerMgr.has(2), zq.layerMgr.openList]).toEqual([false, true, []])
    source.read = read
    isOutdated.mockResolvedValue(false)
    advance(3)
    await settled()
    expect(zq.layerMgr.openList).toEqual([2])
  })

  test('the code that opened a page may keep it open', async () => {
    let goOn = () => {}
    const onBeforeRemove = (_: Node, next: () => void) => {
      goOn = next
    }
    await open(1, null, { onBeforeRemove })
    zq.layerMgr.remove(1)
    zq.layerMgr.remove(1)
    expect(zq.layerMgr.has(1)).toBe(true)
    goOn()
    expect(zq.layerMgr.has(1)).toBe(false)
  })

  test('a clear keeps the home page, persistent pages, and the top page when code asks for it', async () => {
    row(1, 'a', { persist: true, stays: true })
    row(2, 'b', { persist: true })
    await open(1)
    await open(2)
    await open(3)
    await open(4)
    zq.layerMgr.clear(true, true)
    expect(zq.layerMgr.openList).toEqual([1, 2, 4])
    zq.layerMgr.clear()
    zq.layerMgr.remove(1)
    expect(zq.layerMgr.openList).toEqual([1, 2])
  })

  test('of two windows of one event each closes for itself', async () => {
    const uiid = 1
    row(uiid, 'a', { multiple: true })
    const nodes: Node[] = []
    const callbacks = { onAdded: (node: Node) => void nodes.push(node) }
    await open(uiid, null, callbacks)
    await open(uiid, null, callbacks)
    const [older, newer] = nodes as [Node, Node]
    zq.layerMgr.removeByNode(older)
    expect([older.isValid, newer.isValid, zq.layerMgr.has(uiid)]).toEqual([false, true, true])
    zq.layerMgr.remove(uiid)
    expect([newer.isValid, zq.layerMgr.has(uiid)]).toEqual([false, false])
  })
})

describe('dialogs', () => {
  beforeEach(() => {
    row(5, 'broken', { layer: LayerType.Dialog })
    for (const [at, name] of NAMES.entries()) {
      row(at + 1, name, { layer: LayerType.Dialog })
    }
  })

  test('come one after another, in the order in which they were asked for', async () => {
    await open(1, null, { onRemoved: () => void heard.push('caller') })
    await open(2)
    await open(3)
    expect(zq.layerMgr.openList).toEqual([1])
    zq.layerMgr.remove(1)
    await open(4)
    expect(zq.layerMgr.openList).toEqual([])
    advance(0.05)
    await settled()
    expect(zq.layerMgr.openList).toEqual([2])
    zq.layerMgr.remove(2)
    advance(0.05)
    await settled()
    expect(zq.layerMgr.openList).toEqual([3])
    expect(heard.filter((line) => !/removed/.test(line))).toEqual(['added a', 'caller', 'added b', 'added c'])
  })

  test('one that cannot be loaded is not in the way of the next', async () => {
    await open(5)
    await open(2)
    advance(0.05)
    await settled()
    expect(zq.layerMgr.openList).toEqual([2])
  })
})

describe('from a window the player goes on to a page', () => {
  const [FIRST, SECOND, WINDOW, OTHER] = [1, 2, 3, 4]
  const touch = () => tap({ x: 1, y: 1 })

  beforeEach(async () => {
    row(WINDOW, 'c', { layer: LayerType.PopUp })
    row(OTHER, 'd', { layer: LayerType.PopUp, hide_below: 0 })
    await open(FIRST)
    await open(WINDOW)
    await open(OTHER)
    touch()
  })

  test('and finds the windows again after the return', async () => {
    await open(SECOND)
    expect([zq.layerMgr.openList, zq.layerMgr.popup.size(), zq.layerMgr.has(WINDOW)]).toEqual([[1, 2], 0, false])
    // the same window shows something else there
    await open(WINDOW)
    expect(zq.layerMgr.openList).toEqual([FIRST, SECOND, WINDOW])
    zq.layerMgr.remove(WINDOW)
    heard = []
    zq.layerMgr.remove(SECOND)
    expect(zq.layerMgr.openList).toEqual([FIRST, WINDOW, OTHER])
    expect(heard).toEqual(['resume a', 'resume d', 'resume c'])
  })

  test('but not when the page below them has gone', async () => {
    await open(SECOND)
    zq.layerMgr.remove(FIRST)
    advance(0.1)
    expect(heard.slice(-3).sort()).toEqual(['removed a', 'removed c', 'removed d'])
    zq.layerMgr.remove(SECOND)
    expect(zq.layerMgr.openList).toEqual([])
  })

  test('a page that code opens does not cover a window that the player has not touched', async () => {
    zq.layerMgr.remove(WINDOW)
    await open(WINDOW)
    await open(SECOND)
    expect(zq.layerMgr.openList).toEqual([FIRST, SECOND, WINDOW])
  })

  test('that is open already: it comes anew, in front', async () => {
    await open(FIRST, { tabIdx: 2 })
    expect([zq.layerMgr.openList, zq.layerMgr.popup.size()]).toEqual([[FIRST], 0])
    expect(heard.slice(-1)).toEqual(['added a'])

    await open(SECOND)
    await open(WINDOW)
    touch()
    await open(FIRST)
    expect(zq.layerMgr.openList).toEqual([SECOND, FIRST])
    zq.layerMgr.remove(FIRST)
    expect(zq.layerMgr.openList).toEqual([SECOND, WINDOW])
    zq.layerMgr.remove(WINDOW)
    touch()
    // nothing lies over it any more
    expect(await open(SECOND)).toBe(false)
  })
})

test('a page that is late does not cover the page that the player has opened since', async () => {
  const askByFinger = (uiid: number) => {
    const button = game.root.addChild(new Node('btn')).setSize(50, 50)
    button.on(TouchEventName.End, () => zq.layerMgr.open(uiid))
    tap(button)
    button.destroy()
  }
  const [HOME, LATE, CHOSEN] = [1, 2, 3]
  await open(HOME)
  const arrive = holdBack('b.json')
  askByFinger(LATE)
  askByFinger(CHOSEN)
  await settled()
  arrive()
  await settled()
  expect(zq.layerMgr.openList).toEqual([HOME, CHOSEN])
  askByFinger(LATE)
  expect(zq.layerMgr.openList).toEqual([HOME, CHOSEN, LATE])
})

test('an open view comes to the front with new data when a tap opens it again, and stays behind when code does', async () => {
  const [FIRST, SECOND, WINDOW, OVER] = [1, 2, 3, 4]
  row(WINDOW, 'c', { layer: LayerType.PopUp })
  row(OVER, 'd', { layer: LayerType.PopUp })
  const askByFinger = async (uiid: number, data: unknown) => {
    const button = game.root.addChild(new Node('btn')).setSize(50, 50)
    button.on(TouchEventName.End, () => zq.layerMgr.open(uiid, data))
    tap(button)
    button.destroy()
    await settled()
  }
  await open(FIRST)
  await open(SECOND)
  expect(await open(FIRST)).toBe(false)
  await askByFinger(FIRST, { tabIdx: 3 })
  expect(zq.layerMgr.openList).toEqual([SECOND, FIRST])
  await open(WINDOW)
  await open(OVER)
  expect(await open(WINDOW)).toBe(false)
  await askByFinger(WINDOW, { of: 'another' })
  expect(zq.layerMgr.openList).toEqual([SECOND, FIRST, OVER, WINDOW])
})
