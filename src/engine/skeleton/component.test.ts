import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { assets, game, MemorySource, Node, Skeleton, SkeletonAsset } from '..'
import { decoders } from '../assets'
import { gaps } from '../gaps'
import { advance, settled, testGame, watchDrawing } from '../testing'
import type { SkeletonJson } from './format'

const build: SkeletonJson = {
  skeleton: { width: 80, height: 140 },
  bones: [{ name: 'root' }],
  slots: [{ name: 'body', bone: 'root', attachment: 'rest' }],
  events: { hit: {} },
  animations: {
    attack: {
      events: [
        { time: 0.4, name: 'hit' },
        { time: 0.8, name: 'end' },
      ],
    },
  },
}
const figure = { build: 'build/beast', skins: [{ name: 'default', attachments: { body: { rest: {} } } }] }

beforeEach(() => {
  const files = { 'spine/build/beast.json': JSON.stringify(build), 'spine/partner/1.json': JSON.stringify(figure) }
  testGame(new MemorySource({ spine: { assets: {}, any: { kind: 'skeleton', file: '*.json' } } }, files))
})

afterEach(() => {
  vi.restoreAllMocks()
})

async function shown(): Promise<{ skeleton: Skeleton; heard: string[] }> {
  const bundle = await assets.loadBundle('spine')
  const skeleton = game.root.addChild(new Node('figure')).addComponent(Skeleton)
  const heard: string[] = []
  skeleton.onStart = (_track, name) => heard.push(`start ${name}`)
  skeleton.onEvent = (_track, name, event) => heard.push(`${name}: ${event.name}`)
  skeleton.onComplete = (track, name, loops) => heard.push(`over ${name} ${track} ${loops}`)
  skeleton.data = await bundle.load('partner/1', SkeletonAsset)
  return { skeleton, heard }
}

it('plays on the bones of its build, without a picture', async () => {
  const { skeleton, heard } = await shown()
  expect([skeleton.dataWidth, skeleton.dataHeight]).toEqual([80, 140])
  expect(skeleton.play('attack')).toBe(true)
  advance(0.5)
  expect(heard).toEqual(['start attack', 'attack: hit'])
  advance(0.5)
  expect(heard.slice(2)).toEqual(['attack: end', 'over attack 0 false'])
})

it('reports the end of a missing animation, too', async () => {
  const { skeleton, heard } = await shown()
  expect(skeleton.play('dance', true)).toBe(false)
  advance(0.1)
  expect(heard).toEqual(['start dance', 'over dance 0 false'])
})

it('shows the pictures that lie beside the file, and reports missing parts once', async () => {
  const tell = vi.spyOn(gaps, 'tell').mockImplementation(() => {})
  const beast = {
    ...build,
    slots: ['body', 'leg'].map((name) => ({ name, bone: 'root', attachment: name })),
    skins: [{ name: 'default', attachments: { body: { body: {} }, leg: { leg: {} } } }],
    physics: [{}],
  }
  const files = { 'spine/own/beast.json': JSON.stringify(beast), 'spine/own/beast.png': '' }
  const atlas = 'beast.png\nsize: 8, 8\nbody\nbounds: 0, 0, 8, 8\n'
  const list = { assets: { 'partner/7': { kind: 'skeleton', file: 'own/beast.json' } } } as const
  testGame(new MemorySource({ spine: list }, { ...files, 'spine/own/beast.atlas': atlas }))
  const watched = watchDrawing()
  const decoded: unknown[] = []
  decoders.picture = async (_bytes, name, isMultiplied) => {
    decoded.push([name, isMultiplied])
    return { width: 8, height: 8, picture: { page: decoded.length, left: 0, top: 0, right: 1, bottom: 1 } }
  }
  const skeleton = game.root.addChild(new Node('beast')).addComponent(Skeleton)
  skeleton.data = await (await assets.loadBundle('spine')).load('partner/7', SkeletonAsset)
  for (const name of ['Attack', 'Attack', 'attack']) {
    skeleton.play(name)
  }
  advance(0.1)
  skeleton.premultiplied = true
  await settled()
  advance(0.1)
  delete decoders.picture
  expect(decoded).toEqual([
    ['partner/7: beast.png', false],
    ['partner/7: beast.png', true],
  ])
  expect(watched.drawn.map(({ what, values }) => [what, values[0]])).toEqual([['quads', 2]])
  expect(tell.mock.calls.flat()).toEqual([
    'partner/7: physics constraints are not played',
    'partner/7 stands still, it lacks the animation "Attack"; it has attack',
    'partner/7: a part is not drawn, its atlas lacks "leg"; it has body',
  ])
})

it('shows one skin of several with the parts that all share, uses only the constraints of this skin, and reports its name', async () => {
  const tell = vi.spyOn(gaps, 'tell').mockImplementation(() => {})
  const part = (width: number) => ({ width, height: 1 })
  const beast = {
    bones: [{ name: 'root' }, { name: 'tail' }],
    slots: ['body', 'hat', 'cape'].map((name) => ({ name, bone: 'root', attachment: name })),
    skins: [
      { name: 'default', attachments: { body: { body: part(1) } } },
      { name: 'red', attachments: { body: { body: part(2) }, hat: { hat: part(3) } }, transform: ['red tail'] },
      { name: 'blue', attachments: { cape: { cape: part(4) } }, transform: ['blue tail'] },
    ],
    transform: ['red tail', 'blue tail'].map((name) => ({ name, skin: true, bones: ['tail'], target: 'root' })),
  }
  const line = (skin?: string) => ({ kind: 'skeleton', file: 'beast.json', skin }) as const
  const list = { assets: { first: line(), named: line('blue'), plain: line('default'), wrong: line('bleu') } }
  testGame(new MemorySource({ spine: list }, { 'spine/beast.json': JSON.stringify(beast) }))
  const bundle = await assets.loadBundle('spine')
  const worn = async (path: string) => {
    const { skeleton } = await bundle.load(path, SkeletonAsset)
    return [...skeleton.skins, ...skeleton.constraints].map(({ name }) => name)
  }
  expect(await worn('first')).toEqual(['red', 'default', 'red tail'])
  expect(await worn('named')).toEqual(['blue', 'default', 'blue tail'])
  expect(await worn('plain')).toEqual(['default'])
  expect(await worn('wrong')).toEqual(['red', 'default', 'red tail'])
  expect(tell.mock.calls.flat()).toEqual(
    ['first', 'wrong'].map(
      (name) => `${name} wears its skin "red"; "skin" in its line chooses one of default, red, blue`,
    ),
  )
})

it('keeps speed and pause for the next data', async () => {
  const { skeleton, heard } = await shown()
  const { data } = skeleton
  skeleton.timeScale = 2
  skeleton.paused = true
  skeleton.data = null
  skeleton.data = data
  skeleton.play('attack')
  advance(1)
  skeleton.paused = false
  advance(0.25)
  expect(heard).toEqual(['start attack', 'attack: hit'])
})

it('asks for new pictures only while it can be seen', async () => {
  const { skeleton } = await shown()
  const watched = watchDrawing()
  skeleton.play('attack', true)
  advance(0.1)
  expect(watched.frames).toBeGreaterThan(3)
  skeleton.node.opacity = 0
  advance(0.1)
  const { frames } = watched
  advance(0.5)
  expect(watched.frames).toBe(frames)
  skeleton.node.opacity = 255
  advance(0.1)
  expect(watched.frames).toBeGreaterThan(frames + 3)
})
