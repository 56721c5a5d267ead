import { beforeEach, expect, test, vi } from 'vitest'
import { writeFrames } from './assets/frames'
import { packed } from './assets/pack'
import { MemorySource } from './assets/source'
import { gaps } from './gaps'
import {
  AudioClip,
  assets,
  BitmapFont,
  completePrefabs,
  game,
  instantiate,
  JsonAsset,
  Label,
  type Node,
  Prefab,
  ProgressBar,
  problems,
  Sprite,
  SpriteFrame,
} from './index'
import type { SavedNode } from './jsx/jsx-runtime'
import { advance, settled, testGame } from './testing'

const image = { kind: 'image', file: 'x.png', size: [20, 10] } as const

/**
 * ProgressBar points at a child by name, which can be resolved only after the children exist. The
 * bar is saved 80 wide, and progress 0.5 makes that 40 in an instance. The second child differs
 * from the defaults, active and opacity 255, so losing its values would show.
 */
const row: SavedNode = {
  name: 'row',
  size: [100, 40],
  position: [0, 0],
  components: { ProgressBar: { bar: { $node: 'bar' }, progress: 0.5 } },
  children: [
    {
      name: 'bar',
      size: [80, 10],
      position: [3, 4],
      components: { Sprite: { frame: { $image: 'icons/gold' }, size: 'custom' } },
    },
    {
      name: 'words',
      size: [0, 0],
      position: [0, 0],
      active: false,
      opacity: 100,
      components: { Label: { text: 'hi', size: 20 } },
    },
  ],
}

/**
 * The star in "gui.json#*" becomes the path, so 'gui/row' reads the member "gui/row" of that file,
 * while 'gui/broken' names its member outright. 'icons/set-2' is reached through `more` of
 * 'icons/set': its pictures are asked for under the first atlas's path.
 */
const source = new MemorySource(
  {
    resources: {
      assets: {
        'gui/row': { kind: 'prefab', file: 'gui.json#*' },
        'gui/broken': { kind: 'prefab', file: 'old.json#broken' },
        'icons/gold': image,
        'icons/set': {
          kind: 'atlas',
          file: 'set.png',
          size: [100, 100],
          frames: { one: { rect: [50, 0, 30, 20], full: [40, 40], offset: [5, 10] } },
          more: ['icons/set-2'],
        },
        'icons/set-2': {
          kind: 'atlas',
          file: 'set-2.png',
          size: [10, 10],
          frames: 'wide:broad,0,5,10,5,1,2,3,4/rare,0,0,5,5',
        },
        'config/a': { kind: 'json', file: 'a.json' },
        click: { kind: 'sound', file: 'click.ogg', duration: 2 },
      },
    },
  },
  {
    'resources/gui.json': packed({ other: row, 'gui/row': row }),
    'resources/old.json': JSON.stringify({
      broken: {
        ...row,
        children: [{ ...row.children?.[0], components: { Sprite: { frame: { $image: 'icons/none' } } } }],
      },
    }),
    'resources/a.json': '{"a":1}',
    'resources/click.ogg': '',
    'https://example.org/b.json': '[2]',
  },
)

beforeEach(() => testGame(source))

test('assets come by path and type, pictures also by the name of their frame', async () => {
  const bundle = await assets.loadBundle('resources')
  // `get` looks only at what is in memory, so the same call succeeds after the load below.
  expect(bundle.get('config/a', JsonAsset)).toBeNull()
  expect((await bundle.load('config/a', JsonAsset)).json).toEqual({ a: 1 })
  expect(bundle.get('config/a', JsonAsset)?.json).toEqual({ a: 1 })
  expect((await bundle.load('click', AudioClip)).duration).toBe(2)
  const gold = await bundle.load('icons/gold/spriteFrame', SpriteFrame)
  // The ending "/spriteFrame" is cut off before the lookup, so both spellings lead to one object.
  expect(bundle.get('icons/gold', SpriteFrame)).toBe(gold)
  const one = await bundle.load('icons/set/one/spriteFrame', SpriteFrame)
  // The rect starts at 50 on a texture 100 wide, hence u0 = 50 / 100 = 0.5. The width 30 is that
  // of the rect, the full height 40 comes from `full`.
  expect([one.width, one.fullHeight, one.u0]).toEqual([30, 40, 0.5])
  expect(bundle.has('icons/set/one', SpriteFrame)).toBe(true)
  expect(bundle.has('icons/set/two')).toBe(false)
  expect((await bundle.load('icons/set/rare', SpriteFrame)).width).toBe(5)
  // No load is needed here: loading 'rare' brought the whole second atlas into memory. The rect
  // starts at 5 of 10 pixels, hence v0 = 0.5, and the last four numbers are the insets.
  expect(bundle.get('icons/set/broad', SpriteFrame)).toMatchObject({ v0: 0.5, insets: [1, 2, 3, 4] })
  expect(bundle.has('config/a', SpriteFrame)).toBe(false)
  expect([bundle.has('gui/row', Prefab), bundle.has('gui/row', JsonAsset)]).toEqual([true, false])
  // Single frames of an atlas are not listed, since paths are the keys of the list.
  expect(bundle.paths('icons')).toEqual(['icons/gold', 'icons/set', 'icons/set-2'])
  // The asset is already in memory; it is the check of its type that rejects.
  await expect(bundle.load('config/a', SpriteFrame)).rejects.toThrow('config/a')
  await expect(bundle.load('nothing')).rejects.toThrow('nothing')
  await expect(assets.loadBundle('nothing')).rejects.toThrow('nothing')
})

test('a release refuses names of pictures that would make its list unreadable', () => {
  // In the compact form of a frame list commas separate a name from its numbers, so a name can't
  // contain one.
  expect(() => writeFrames({ 'gold,2': {} })).toThrow('gold,2')
})

test('only http addresses are loaded from elsewhere', async () => {
  const list = await assets.loadRemote('https://example.org/b.json', JsonAsset)
  expect(list.json).toEqual([2])
  expect(assets.getRemote('https://example.org/b.json')).toBe(list)
  await expect(assets.loadRemote('file:///etc/passwd', JsonAsset)).rejects.toThrow('file:')
})

test('a release destroys an asset that has no references left', async () => {
  const bundle = await assets.loadBundle('resources')
  const gold = await bundle.load('icons/gold', SpriteFrame)
  // Two references minus one leave 1, so the release that follows has no effect.
  gold.addRef().addRef().decRef()
  assets.release(gold)
  expect(gold.isValid).toBe(true)
  // The count falls to 0, but `false` keeps the asset until somebody releases it.
  gold.decRef(false)
  expect(gold.isValid).toBe(true)
  assets.release(gold)
  // The picture held its texture, which goes with it, and `onGone` has removed the path from the
  // bundle.
  expect([gold.isValid, gold.texture.isValid, bundle.get('icons/gold')]).toEqual([false, false, null])
  expect(await bundle.load('icons/gold', SpriteFrame)).not.toBe(gold)
})

test('an atlas stays as long as one of its pictures is held', async () => {
  const bundle = await assets.loadBundle('resources')
  const one = (await bundle.load('icons/set/one', SpriteFrame)).addRef().addRef()
  assets.release(one)
  one.decRef()
  expect([one.isValid, bundle.get('icons/set/one')]).toEqual([true, one])
  one.decRef()
  expect([one.isValid, one.texture.isValid, bundle.get('icons/set')]).toEqual([false, false, null])
})

test('a prefab builds its nodes in the same call, and stays as long as one of them or a copy lives', async () => {
  const bundle = await assets.loadBundle('resources')
  const prefab = await bundle.load('gui/row', Prefab)
  // `get` suffices because loading the prefab has loaded its pictures too.
  const gold = bundle.get('icons/gold', SpriteFrame) as SpriteFrame
  const node = instantiate(prefab)
  const bar = node.find('bar') as Node
  expect([bar.x, bar.y, bar.width, bar.getComponent(Sprite)?.frame]).toEqual([3, 4, 40, gold])
  expect(node.getComponent(ProgressBar)?.bar).toBe(bar)
  const words = node.find('words')
  expect([words?.active, words?.opacity, words?.getComponent(Label)?.text]).toEqual([false, 100, 'hi'])

  // Cloned from a child, not from the root, and still it has to hold the prefab after the original
  // tree is gone.
  const copy = bar.clone()
  game.root.addChild(node)
  node.destroy()
  advance(0.1)
  expect([prefab.isValid, gold.isValid]).toEqual([true, true])
  copy.destroy()
  advance(0.1)
  expect([prefab.isValid, gold.isValid]).toEqual([false, false])
})

test('a picture that is missing is reported and leaves its place empty', async () => {
  const reports: string[] = []
  problems.report = (error, where) => reports.push(`${where}: ${(error as Error).message}`)
  const bundle = await assets.loadBundle('resources')
  const node = instantiate(await bundle.load('gui/broken', Prefab))
  expect(node.find('bar')?.getComponent(Sprite)?.frame).toBeNull()
  // `instantiate` asks for the missing part once more, but that second failure is swallowed, so
  // there is one report.
  expect(reports).toEqual(['prefab gui/broken, icons/none: no asset "icons/none" in bundle "resources"'])
})

test('a picture that could not be loaded is asked for again, and then appears in all existing nodes', async () => {
  let isOnline = false
  class Flaky extends MemorySource {
    override async read(bundle: string, file: string): Promise<Uint8Array> {
      if (file === 'x.png' && !isOnline) {
        throw new Error('offline')
      }
      return file === 'x.png' ? new Uint8Array() : super.read(bundle, file)
    }
  }
  const list = {
    'gui/row': { kind: 'prefab', file: 'row.json' },
    'icons/gold': { ...image, size: undefined },
  } as const
  testGame(new Flaky({ resources: { assets: list } }, { 'resources/row.json': JSON.stringify(row) }))
  problems.report = () => {}
  const prefab = await (await assets.loadBundle('resources')).load('gui/row', Prefab)
  const frames = (...nodes: Node[]) => nodes.map((node) => node.find('bar')?.getComponent(Sprite)?.frame?.name)
  const early = instantiate(prefab)
  // The request made by `instantiate` must have failed by now: while it is pending,
  // `completePrefabs` skips that part.
  await settled()
  expect(frames(early)).toEqual([undefined])
  isOnline = true
  completePrefabs()
  await settled()
  // The early node is filled through its recorded gap, the new one gets the picture from the
  // prefab's parts.
  expect(frames(early, instantiate(prefab))).toEqual(['icons/gold', 'icons/gold'])
})

test('a picture or layout that is never used is released, but not directly after it was loaded', async () => {
  const bundle = await assets.loadBundle('resources')
  const layout = await bundle.load('gui/row', Prefab)
  // This is the object that the layout already holds, not a second copy.
  const late = await bundle.load('icons/gold', SpriteFrame)
  assets.releaseUnclaimed()
  const wanted = (await bundle.load('icons/set/one', SpriteFrame)).addRef()
  expect(late.isValid).toBe(true)
  assets.releaseUnclaimed()
  assets.releaseUnclaimed()
  // the layout held the picture until the layout was released
  assets.releaseUnclaimed()
  expect([layout.isValid, late.isValid, wanted.isValid]).toEqual([false, false, true])
  expect(await bundle.load('icons/gold', SpriteFrame)).not.toBe(late)
})

test('a font of pictures keeps its picture, however late its other file comes', async () => {
  // One letter, matching count=1; with fewer letters than the count the reader throws.
  const letters = ['info size=20', 'common lineHeight=20', 'chars count=1', 'char id=48 width=9 height=9'].join('\n')
  let arrive = (_: string) => {}
  const late = new Promise<string>((come) => {
    arrive = come
  })
  class Slow extends MemorySource {
    override async read(): Promise<Uint8Array> {
      return new TextEncoder().encode(await late)
    }
  }
  const list = { power: { kind: 'bitmapFont', file: 'power.fnt', image: 'digits' }, digits: image } as const
  testGame(new Slow({ resources: { assets: list } }))
  // Not awaited, as the text comes only after `arrive` is called below.
  const font = (await assets.loadBundle('resources')).load('power', BitmapFont)
  await settled()
  assets.releaseUnclaimed()
  assets.releaseUnclaimed()
  arrive(letters)
  expect((await font).texture.isValid).toBe(true)
})

test('one picture stands in for all that are missing in a list, and each missing one is reported once', async () => {
  const any = { kind: 'image', file: 'missing.webp', size: [96, 96] } as const
  // The file name of `any` has no star, so all missing paths share one place in memory and one
  // load.
  testGame(new MemorySource({ resources: { assets: { 'icons/gold': image }, any } }, { 'resources/missing.webp': '' }))
  const tell = vi.spyOn(gaps, 'tell').mockImplementation(() => {})
  const bundle = await assets.loadBundle('resources')
  const [one, same, other] = await Promise.all(
    ['icons/silver/spriteFrame', 'icons/silver/spriteFrame', 'icons/tin'].map((path) => bundle.load(path, SpriteFrame)),
  )
  expect((await bundle.load('icons/gold', SpriteFrame)).width).toBe(20)
  expect([one?.width, same, other]).toEqual([96, one, one])
  // the stand-in is in memory now, and further missing pictures are reported all the same
  expect(bundle.get('icons/lead', SpriteFrame)).toBe(one)
  // 'silver' was asked for twice but appears once, and without "/spriteFrame". 'lead' was only
  // looked up with `get`, which reports as well.
  expect(tell.mock.calls.flat()).toEqual(
    ['silver', 'tin', 'lead'].map((name) => `resources.json has no picture "icons/${name}": missing.webp is shown`),
  )
})
