/*
 * Checks the order of preloading and the release of what was loaded. The resource loader is
 * replaced by one that queues each request, so a test decides when a file arrives or fails and can
 * look at the state in between.
 */
import { beforeEach, expect, test } from 'vitest'
import { Asset, SkeletonAsset } from '../engine'
import { settled, testGame } from '../engine/testing'
import { log } from '../framework/log'
import { resources } from '../framework/resources'
import { MarkCleasBattleRes } from './MarkCleasBattleRes'

class Figure extends Asset {}

let waiting: { path: string; arrive: (asset?: Asset) => void }[]

beforeEach(() => {
  testGame()
  log.enabled = false
  waiting = []
  const { load } = resources
  resources.load = ((path: string) =>
    new Promise((resolve, reject) => {
      waiting.push({ path, arrive: (asset) => (asset ? resolve(asset as never) : reject(new Error(path))) })
    })) as typeof load
  // Vitest runs a function returned from beforeEach after the test, which puts the real loader
  // back.
  return () => {
    resources.load = load
    log.enabled = true
  }
})

/**
 * Settles the oldest open request; without an asset it fails. The wait lets the promise callbacks
 * run that ask for the next file.
 */
async function arrive(asset?: Asset): Promise<void> {
  waiting.shift()?.arrive(asset)
  await settled()
}

test('assets are loaded one at a time, bout by bout, each once; all are released', async () => {
  const { ins } = MarkCleasBattleRes
  ins.newAddRes('spine', '/a/a', '7', 0)
  ins.newAddRes('spine', '/b/b', '7', 2)
  ins.newAddRes('spine', '/b/b', '7', 3)
  ins.newAddRes('spine', '/c/c', '7', 3)
  // Bout 0 counts as loaded while its own files are still due, bout 1 does not, and an unknown key
  // has nothing to wait for.
  expect([ins.boutIsComLoad('7', 0), ins.boutIsComLoad('7', 1), ins.boutIsComLoad('8', 5)]).toEqual([true, false, true])
  ins.newStarLoad('7', true)
  // a second start must not begin a second chain
  ins.newStarLoad('7', true)
  ins.battleLoadRes('7')
  expect(waiting.map(({ path }) => path)).toEqual(['a/a'])
  const figures = [new Figure(), new Figure()] as const
  await arrive(figures[0])
  expect(ins.boutIsComLoad('7', 2)).toBe(true)
  // The failed file of bout 2 must not stop the chain, so bout 3 is requested next.
  await arrive()
  expect(waiting.map(({ path }) => path)).toEqual(['c/c'])
  ins.newCleaClsRes('7')
  expect(figures[0].refs).toBe(0)
  // This file arrives after the cleanup, so no reference to it may remain.
  await arrive(figures[1])
  expect(figures[1].refs).toBe(0)
  expect(waiting).toEqual([])
})

test('bouts that need nothing new are ready when everything is there', async () => {
  const { ins } = MarkCleasBattleRes
  ins.newAddRes('spine', '/a/a', '7', 0)
  ins.newStarLoad('7', true)
  // Bout 9 is capped at the one list there is, so it needs the loading position to reach 1.
  expect(ins.boutIsComLoad('7', 9)).toBe(false)
  await arrive(new Figure())
  expect(ins.boutIsComLoad('7', 9)).toBe(true)
  ins.newCleaClsRes('7')
})

test('figures that may come back stay for a while, others go at once', async () => {
  const { ins } = MarkCleasBattleRes
  const figures = [true, false].map((mayComeBack) => ({
    mayComeBack,
    figure: new SkeletonAsset({} as SkeletonAsset['skeleton']),
  }))
  for (const { mayComeBack, figure } of figures) {
    ins.newAddRes('spine', '/a/a', '7', 0)
    ins.newStarLoad('7')
    await arrive(figure)
    expect([figure.refs, figure.isValid]).toEqual([1, true])
    ins.newCleaClsRes('7', mayComeBack)
  }
  expect(figures.map(({ figure }) => figure.isValid)).toEqual([true, false])
})
