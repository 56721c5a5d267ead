import { beforeEach, expect, it } from 'vitest'
import { assets, game, MemorySource, Node, Skeleton, SkeletonAsset } from '..'
import { advance, testGame, watchDrawing } from '../testing'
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

it('never leaves anybody waiting for an animation that is not there', async () => {
  const { skeleton, heard } = await shown()
  expect(skeleton.play('dance', true)).toBe(false)
  advance(0.1)
  expect(heard).toEqual(['start dance', 'over dance 0 false'])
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
