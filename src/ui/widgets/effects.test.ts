/*
 * Runs the skeleton and movie clip components against a small asset source that answers from
 * memory. Loads finish during `settled`, or in the callback given to a clip, while animation moves
 * only with `advance`, so the tests can stop at exact moments between events and passes. Several
 * tests compare a census taken before with the state after a node is destroyed, to prove that
 * textures and figures are let go.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Handler } from '../../app/Handler'
import { testFacade } from '../../app/testing'
import { type AssetList, assets, game, Node, type SkeletonAsset } from '../../engine'
import { advance, census, leaks, settled, testGame } from '../../engine/testing'
import { MovieClipComponent } from './clips/MovieClipComponent'
import { SkeletonComponet } from './SkeletonComponet'

/** a figure of one bone that turns for half a second, with an event on the way */
const FIGURE = {
  skeleton: { spine: '4.1.0', width: 10, height: 10 },
  bones: [{ name: 'root' }],
  events: { hit: {} },
  animations: Object.fromEntries(
    ['stand', 'attack'].map((name) => [
      name,
      { bones: { root: { rotate: [{}, { time: 0.5, value: 90 }] } }, events: [{ time: 0.2, name: 'hit' }] },
    ]),
  ),
}
/**
 * At 10 frames a second 'burn' lasts 0.3 seconds. The last frame of 'fade' names a picture that
 * `res` does not have, and 'plain' has neither labels nor a frame rate, for the cases that fall
 * back.
 */
const CLIP = {
  res: { a: { x: 0, y: 0, w: 10, h: 20 }, b: { x: 10, y: 0, w: 10, h: 20 } },
  mc: {
    fire: {
      frameRate: 10,
      frames: ['a', 'b', 'a', 'b', 'missing'].map((res, i) => ({ res, x: i, y: 5 })),
      labels: [
        { name: 'burn', frame: 1, end: 3 },
        { name: 'fade', frame: 4, end: 5 },
      ],
      events: [{ frame: 2, name: 'spark' }],
    },
    plain: { frames: [{ res: 'a', x: 0, y: 0 }] },
  },
}

const encode = (json: unknown) => new TextEncoder().encode(JSON.stringify(json))
const source = {
  list: async (): Promise<AssetList> => ({ assets: {}, any: { kind: 'skeleton', file: '*.json' } }),
  // Each path gets the same figure, so assets differ by name alone.
  read: async () => encode(FIGURE),
  // An address ending in .json gives the clip's description; others give 30 zero bytes in place of
  // a picture.
  fetch: async (url: string) => (url.endsWith('.json') ? encode(CLIP) : new Uint8Array(30)),
}

beforeEach(() => {
  testGame(source)
  testFacade()
})

describe('SkeletonComponet', () => {
  const figure = () => game.root.addChild(new Node('figure')).addComponent(SkeletonComponet)
  const loaded = async (path = 'partner/1/1') => {
    const one = figure()
    one.loadFile(path)
    await settled()
    return one
  }

  // The same value means different totals: set before loading, 3 is the number of passes; set on a
  // loaded figure, it comes on top of the first pass, which makes 4.
  test.each([
    ['before loading counts all passes', true, 3],
    ['before playing adds to the first', false, 4],
  ])('playTimes set %s', async (_, isFirst, passes) => {
    const one = isFirst ? figure() : await loaded()
    const completed = vi.fn()
    const hits = vi.fn()
    one.playCompeletCall = Handler.create(null, completed)
    one.frameEventCall = Handler.create(null, hits)
    one.playTimes = 3
    if (isFirst) {
      one.loadAndPlay('partner/1/1', 'attack')
      await settled()
    } else {
      one.play('attack')
    }
    // A pass takes 0.5 seconds. For 3 passes this stops at 1.4, just before the end at 1.5, and
    // the next step goes on to 1.7.
    advance(passes * 0.5 - 0.1)
    expect(completed).not.toHaveBeenCalled()
    advance(0.3)
    expect(completed.mock.calls).toEqual([['attack', one]])
    expect(hits.mock.calls).toEqual(Array(passes).fill(['attack', 'hit']))
  })

  test('a looped animation continues when it is played again', async () => {
    const one = await loaded()
    const hits = vi.fn()
    one.frameEventCall = Handler.create(null, hits)
    // The event lies at 0.2 of 0.5 seconds. The first play passes it; the second goes on from 0.3
    // to 0.6, which is 0.1 into the next pass, so the count stays 1. A restart would have made it
    // 2.
    const heard = [0.3, 0.3].map((seconds) => {
      one.play('stand', true)
      advance(seconds)
      return hits.mock.calls.length
    })
    expect(heard).toEqual([1, 1])
    // Another animation does start from its beginning, so 0.3 seconds are enough to reach its
    // event.
    one.play('attack', true)
    advance(0.3)
    expect(hits).toHaveBeenLastCalledWith('attack', 'hit')
  })

  test('of two requests only the later one arrives', async () => {
    const one = figure()
    const heard: string[] = []
    for (const path of ['partner/1/1', 'partner/2/2']) {
      one.loadFile(
        path,
        Handler.create(null, () => heard.push(path)),
      )
    }
    // Nothing has arrived yet; the second request replaces the first, whose handler is then never
    // run.
    expect(one.asset).toBeNull()
    await settled()
    expect(heard).toEqual(['partner/2/2'])
    expect(one.asset?.name).toBe('partner/2/2')
    one.loadFile(
      'partner/2/2',
      Handler.create(null, () => heard.push('again')),
    )
    // A file that is already there calls its handler at once, without waiting for `settled`.
    expect(heard.length).toBe(2)
  })

  test('a figure stays as it stands until the next one takes its place, unless that is missing', async () => {
    const one = await loaded()
    one.setScale(2, 2).position = { x: 5, y: 0 }
    const standing = () => [one.asset?.name, one.spNode?.scaleX, one.spNode?.x, one.spNode?.opacity]
    // Announces the next figure. Scale and position set from here on are kept for it, while the
    // one on screen stays at scale 2 and x 5 until the swap.
    one.expect('partner/2/2')
    one.setScale(3, 3).position = { x: 7, y: 0 }
    one.loadFile('partner/2/2')
    expect(standing()).toEqual(['partner/1/1', 2, 5, 255])
    await settled()
    expect(standing()).toEqual(['partner/2/2', 3, 7, 255])
    const missing = vi.spyOn(source, 'read').mockRejectedValue(new Error('missing'))
    one.loadFile('partner/3/3')
    await settled()
    missing.mockRestore()
    // A failed load still removes the standing figure instead of leaving the wrong one on screen.
    expect(one.asset).toBeNull()
  })

  test('a figure that is swapped, disposed of or destroyed holds nothing', async () => {
    // The bundle is loaded before the census, so that it does not count as something the figure
    // left behind.
    await assets.loadBundle('spine')
    const before = census()
    const one = await loaded()
    const first = one.asset as SkeletonAsset
    one.loadFile('partner/2/2')
    await settled()
    // The swap gives back the old asset's only reference and takes one on the new asset.
    expect([first.refs, one.asset?.refs]).toEqual([0, 1])
    one.dispose()
    expect(one.fileName).toBe('')
    // After dispose the component can still be used: it loads another figure and has a valid node
    // for it.
    one.loadAndPlay('partner/3/3', 'stand', true)
    await settled()
    expect(one.spNode?.isValid).toBe(true)
    one.node.destroy()
    // Lets the destruction take effect before the census is compared.
    advance(0.1)
    expect(leaks(before)).toEqual([])
  })

  test('a speed of 0 changes nothing', async () => {
    const one = await loaded()
    one.timeScale = 2
    one.timeScale = 0
    expect(one.timeScale).toBe(2)
  })
})

describe('MovieClip', () => {
  const clip = async () => {
    const one = game.root.addChild(new Node('clip')).addComponent(MovieClipComponent)
    await new Promise<void>((resolve) => one.loadFile('fire', resolve))
    return one
  }

  test('passes through a label, tells events and passes, then ends', async () => {
    const one = await clip()
    const calls: unknown[] = []
    one.setFrameEventCallBack((frame, name) => calls.push([frame, name]))
    one.mcName = 'fire'
    one.gotoAndPlay(
      'burn',
      9,
      2,
      () => calls.push('pass'),
      () => calls.push('finish'),
    )
    advance(1.5)
    // Two passes through frames 1 to 3: each tells the event of frame 2 before its end, and
    // 'finish' comes once, after the last pass.
    expect(calls).toEqual([[2, 'spark'], 'pass', [2, 'spark'], 'pass', 'finish'])
    const shown = one.node.getChild('mc') as Node
    // The clip rests on frame 3 of the label, whose x is 2. Its y of 5 becomes -5, since the
    // clip's data counts downwards and nodes count upwards.
    expect([shown.x, shown.y, shown.width]).toEqual([2, -5, 10])
  })

  test('a clip without labels is one action; an unknown action changes nothing', async () => {
    const one = await clip()
    one.mcName = 'plain'
    // Without labels there is a single action with no name, and without a rate in the data 24 is
    // used.
    expect([one.actNames, one.frameRate]).toEqual([[''], 24])
    one.mcName = 'fire'
    one.actName = 'fade'
    one.actName = 'unknown'
    expect(one.actName).toBe('fade')
  })

  test('the texture goes with the last clip that shows it', async () => {
    const before = census()
    const one = await clip()
    one.playMovie('fire', 'burn')
    advance(0.5)
    one.node.destroy()
    advance(0.1)
    expect(leaks(before)).toEqual([])
    // Beyond the census, the asset store itself must hold nothing once the only clip is gone.
    expect(assets.held).toEqual([])
  })
})
