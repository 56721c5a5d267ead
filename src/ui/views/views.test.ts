import { beforeEach, describe, expect, test, vi } from 'vitest'
import { assets, game, Label, MemorySource, Node, register, Sprite } from '../../engine'
import { advance, census, leaks, settled, tap, tapAtOnce } from '../../engine/testing'
import '../../features'
import { GlobalVar } from '../../app/GlobalVar'
import { LayerType, ModuleId } from '../../app/registry'
import type { TestNet } from '../../app/testing'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { testScreens } from '../testing'
import { BasePanelComp } from './BasePanelComp'
import { BaseViewComp } from './BaseViewComp'
import { BaseWinComp } from './BaseWinComp'

const saved = (name: string, size: [number, number], components: object, children: object[] = []) => ({
  name,
  size,
  position: [0, 0],
  components,
  children,
})
const button = (name: string) => saved(name, [60, 40], { BaseButton: {} })
const FILES = {
  'gui/common/DarkView': saved('DarkView', [1, 1], { DarkView: {} }),
  window: saved('window', [400, 300], {}, [button('btnClose'), saved('labName', [10, 10], { Label: {} })]),
  tall: saved('tall', [400, 1200], {}, [button('btnClose')]),
  unbuilt: saved('unbuilt', [400, 300], { NeverRegistered: {} }),
  panel: saved('contents', [100, 100], {}, [saved('labName', [10, 10], { Label: {} })]),
}
const image = { kind: 'image', file: 'x.png', size: [20, 10] } as const
const source = () =>
  new MemorySource(
    {
      resources: {
        assets: Object.fromEntries(
          [...Object.keys(FILES), 'broken'].map((path) => [path, { kind: 'prefab', file: `${path}.json` }]),
        ),
      },
      picture: { assets: { 'money/jade': image, 'money/gold': image } },
    },
    Object.fromEntries(Object.entries(FILES).map(([path, node]) => [`resources/${path}.json`, JSON.stringify(node)])),
  )

let net: TestNet
let lines: string[]
const heard: unknown[] = []

beforeEach(async () => {
  net = await testScreens(source())
  zq.sound = { playEffect() {}, ignoreEffectForOneFrame() {} } as never
  heard.length = 0
  lines = []
  log.sink = (level, _, parts) => level !== 'info' && lines.push(String(parts[0]))
})

class BagView extends BaseViewComp {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => heard.push('first'))
    this.addEvent('GlobalPerSecond', () => heard.push('second'))
    this.onModelEvent(ModuleId.RoleModel, (_, { keys }) => heard.push(keys))
    this.onProxyMsg(39999, (_, body) => heard.push(body))
    this.setSchedule(() => heard.push('tick'), 1)
  }
}

class HeirView extends BagView {
  override initEvents(): void {
    super.initEvents()
    this.onModelEvent(ModuleId.RoleModel, () => heard.push('heir'))
  }
}

test('a listener that a base class keeps from being called is told to developers', () => {
  game.root.addChild(new Node('heir')).addComponent(HeirView)
  advance(0.02)
  const event = `DidSetModelData_${ModuleId.RoleModel}`
  expect(lines).toContainEqual(expect.stringContaining(`HeirView listens to ${event} twice`))
})

test('a view gets each of its events once, and none after its end', () => {
  const before = census()
  const view = game.root.addChild(new Node('bag')).addComponent(BagView)
  advance(0.02)
  const all = () => {
    zq.gms.dispatchEvent('GlobalPerSecond')
    zq.gms.dispatchEvent(`DidSetModelData_${ModuleId.RoleModel}`, { module_id: ModuleId.RoleModel, keys: [1] })
    net.receive(39999, 'items')
    advance(1)
  }
  all()
  expect(heard).toEqual(['first', [1], 'items', 'tick'])
  view.node.destroy()
  advance(0.02)
  all()
  expect([heard.length, leaks(before)]).toEqual([4, []])
})

test('several calls in a short time count as one, and later calls as another', () => {
  const view = game.root.addChild(new Node('view')).addComponent(BaseViewComp)
  const [drawn, late] = [vi.fn(), vi.fn()]
  const [draw, drawLate] = [view.doDelay(drawn), view.doDelay(late, 0.2)]
  for (const _ of [1, 2]) {
    draw()
    draw()
    drawLate()
    advance(0.1)
  }
  advance(0.2)
  expect([drawn.mock.calls.length, late.mock.calls.length]).toEqual([2, 2])
})

test('pictures that a view no longer shows are released later, and so are the pictures of a closed view', async () => {
  const view = game.root.addChild(new Node('currency')).addComponent(BaseViewComp)
  const icon = view.node.addChild(new Node('icon')).addComponent(Sprite)
  const shown = async (name: string) => {
    view.updateImg(icon, `picture@money/${name}`)
    await settled()
    return icon.frame
  }
  const jade = await shown('jade')
  const gold = await shown('gold')
  const inMemory = () => [jade?.isValid, gold?.isValid]
  assets.releaseUnclaimed()
  // it might have come back
  expect(inMemory()).toEqual([true, true])
  assets.releaseUnclaimed()
  expect(inMemory()).toEqual([false, true])
  view.node.destroy()
  advance(0.02)
  assets.releaseUnclaimed()
  // the view might open again
  expect(inMemory()).toEqual([false, true])
  assets.releaseUnclaimed()
  expect(inMemory()).toEqual([false, false])
})

test('images that only a closed window used are released while the page stays, unless the window opens again', async () => {
  const show = async () => {
    GlobalVar.isEnterGame = false
    const node = await open('window', { name: 'you' })
    GlobalVar.isEnterGame = true
    const view = node.addChild(new Node('price')).addComponent(BaseViewComp)
    const icon = view.node.addComponent(Sprite)
    view.updateImg(icon, 'picture@money/jade')
    await settled()
    return icon.frame
  }
  const jade = await show()
  zq.module.remove(1)
  advance(1)
  expect([await show(), jade?.isValid]).toEqual([jade, true])
  advance(5)
  expect(jade?.isValid).toBe(true)
  zq.module.remove(1)
  advance(5)
  expect(jade?.isValid).toBe(false)
  GlobalVar.isEnterGame = false
})

test('a copied sprite keeps its picture when the one that it was copied from shows another', async () => {
  const view = game.root.addChild(new Node('prices')).addComponent(BaseViewComp)
  const first = view.node.addChild(new Node('price')).addComponent(Sprite)
  const show = async (sprite: Sprite | null, name: string) => {
    view.updateImg(sprite, `picture@money/${name}`)
    await settled()
  }
  await show(first, 'jade')
  const copy = view.node.addChild(first.node.clone()).getComponent(Sprite)
  await show(copy, 'jade')
  await show(first, 'gold')
  assets.releaseUnclaimed()
  assets.releaseUnclaimed()
  expect([copy?.frame?.name, copy?.frame?.isValid]).toEqual(['money/jade', true])
  view.node.destroy()
})

class ShopWin extends BaseWinComp<{ name: string; fails?: boolean }> {
  override initView(): void {
    if (this._vdata.fails) {
      throw new Error('no goods')
    }
    this.updateLabel('labName', 'to {0}', this._vdata.name)
  }
}

async function open(prefab: string, data: unknown): Promise<Node> {
  const row = { uiid: 1, name: 'ShopWin', prefab, layer: LayerType.PopUp, cls: ShopWin }
  zq.layerMgr.setConfig(1, row)
  const node = await zq.module.openAsync(1, data)
  advance(0.02)
  await settled()
  return node as Node
}

describe('a window', () => {
  test('closes by its button, but not by the tap that opened it', async () => {
    const node = await open('window', { name: 'you' })
    expect(node.getChild('labName')?.getComponent(Label)?.text).toBe('to you')
    tapAtOnce('btnClose')
    expect(node.isValid).toBe(true)
    advance(0.4)
    tap('btnClose')
    advance(0.05)
    expect([node.isValid, zq.module.has(1)]).toEqual([false, false])
  })

  test('closes by a tap beside it once it stands still, unless it fills the screen', async () => {
    const node = await open('window', { name: 'you' })
    tapAtOnce({ x: 20, y: 20 })
    expect(node.isValid).toBe(true)
    advance(0.5)
    tap({ x: 360, y: 640 + 100 })
    expect(node.isValid).toBe(true)
    tap({ x: 20, y: 20 })
    expect(node.isValid).toBe(false)
    const tall = await open('tall', { name: 'you' })
    advance(0.5)
    tap({ x: 20, y: 640 })
    expect(tall.isValid).toBe(true)
  })

  test('grows out of nothing, but in native packages it is there at once', async () => {
    const node = await open('window', { name: 'you' })
    expect(node.scale).toBeLessThan(1)
    zq.module.remove(1)
    advance(0.1)
    vi.stubGlobal('nativeBridge', { os: 'Android', send: () => {} })
    const native = await open('window', { name: 'you' })
    vi.unstubAllGlobals()
    expect([native.scale, native.opacity]).toEqual([1, 255])
  })

  test('that cannot be built can still be closed', async () => {
    const node = await open('window', { fails: true })
    expect(lines).toEqual(['ShopWin failed to start'])
    advance(0.5)
    tap('btnClose')
    expect(node.isValid).toBe(false)
  })

  test('that nobody opens gives nothing', async () => {
    expect(await zq.module.openAsync(77)).toBe(null)
    expect(await open('broken', null)).toBe(null)
  })

  test('whose layout cannot be built gives nothing at once, and the log says why', async () => {
    expect(await open('unbuilt', null)).toBe(null)
    expect(lines).toEqual(['the layout unbuilt cannot be built:'])
  })
})

class StarPanel extends BasePanelComp {
  override initShow(): void {
    heard.push(this.updateLabel('labName', 'star')?.text)
  }
  override onActive(): void {
    heard.push('again')
  }
}
register('StarPanel', StarPanel)

test('a panel loads its contents when it is first shown, and tries again when that failed', async () => {
  const panel = game.root.addChild(new Node('panel')).addComponent(StarPanel)
  advance(0.02)
  panel._prefabURL = 'broken'
  panel.loadPanel()
  await settled()
  panel._prefabURL = 'panel'
  panel.loadPanel()
  panel.loadPanel()
  await settled()
  panel.loadPanel()
  expect(heard).toEqual(['star', 'again'])
  expect(lines.filter((line) => line.startsWith('BasePanelComp'))).toEqual(['BasePanelComp-Warning => '])
})

test('a view that is left while it starts builds nothing more, and is no failure', async () => {
  class Leaving extends BaseViewComp {
    override initEvents(): void {
      this.node.destroy()
    }
    override initShow(): void {
      heard.push('built')
    }
  }
  game.root.addChild(new Node('leaving')).addComponent(Leaving)
  advance(0.02)
  expect([heard, lines]).toEqual([[], []])
})

test('a panel that is hidden while it loads stays hidden, unless its tab is chosen again', async () => {
  const panel = game.root.addChild(new Node('panel')).addComponent(StarPanel)
  panel._prefabURL = 'panel'
  panel.loadPanel()
  panel.node.active = false
  await settled()
  expect([panel.isPanelInited, panel.node.active]).toEqual([true, false])
  panel.loadPanel()
  expect(panel.node.active).toBe(true)

  const another = game.root.addChild(new Node('another')).addComponent(StarPanel)
  another._prefabURL = 'tall'
  another.loadPanel()
  another.node.active = false
  another.loadPanel()
  await settled()
  expect(another.node.active).toBe(true)
})
