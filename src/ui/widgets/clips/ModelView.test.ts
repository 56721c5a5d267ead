import { afterEach, expect, it } from 'vitest'
import { game, MemorySource } from '../../../engine'
import { decoders } from '../../../engine/assets'
import { advance, settled, testGame, watchDrawing } from '../../../engine/testing'
import { ModelView } from './ModelView'

// right angles, so that a pencil is enough; y leads downwards, and angles go clockwise
const wolf = {
  frameRate: 10,
  armature: [
    { name: 'other', bone: [] },
    {
      name: 'wolf',
      bone: [{ name: 'root' }, { name: 'leg', parent: 'root', transform: { x: 10, y: 20, skX: 90, skY: 90 } }],
      slot: [{ name: 'paw', parent: 'leg', color: { aM: 50 } }],
      skin: [{ slot: [{ name: 'paw', display: [{ name: 'paw' }] }] }],
      animation: [
        {
          name: 'effect',
          duration: 20,
          frame: [{ duration: 5 }, { duration: 15, events: [{ name: 'hit' }] }],
          bone: [
            {
              name: 'leg',
              rotateFrame: [
                { duration: 10, tweenEasing: 0 },
                { duration: 10, rotate: -90 },
              ],
            },
          ],
        },
      ],
    },
  ],
}
const sheet = {
  imagePath: 'wolf_01_tex.png',
  width: 16,
  height: 16,
  // the left half was empty
  SubTexture: [{ name: 'paw', x: 0, y: 0, width: 4, height: 4, frameX: -4, frameY: 0, frameWidth: 8, frameHeight: 4 }],
}

afterEach(() => {
  delete decoders.picture
})

it('plays an armature as often as it shall, with the pictures of its sheet', async () => {
  const file = { kind: 'skeleton', file: 'wolf/wolf_01_ske.json' } as const
  const files = {
    'dragonbone/wolf/wolf_01_ske.json': JSON.stringify(wolf),
    'dragonbone/wolf/wolf_01_tex.json': JSON.stringify(sheet),
    'dragonbone/wolf/wolf_01_tex.png': '',
  }
  testGame(new MemorySource({ dragonbone: { assets: { 'wolf/wolf_01_ske': file } } }, files))
  decoders.picture = async () => ({ width: 16, height: 16, picture: { page: 3, left: 0, top: 0, right: 1, bottom: 1 } })
  const watched = watchDrawing()
  const view = game.root.addChild(new ModelView())
  const heard: string[] = []
  view.addFrameEventMonitor(({ name }: { name: string }) => heard.push(name))
  view.addCompleteMonitor((name: string) => heard.push(name))
  view.loadAndPlay('wolf_01', undefined, 2)
  await settled()

  const corners = () => {
    const [page, points] = (watched.drawn[0]?.values ?? []) as [number, Float32Array]
    const { x, y } = view.worldPosition
    return [page, ...Array.from(points.subarray(0, 8), (value, at) => Math.round(value - (at % 2 ? y : x)))]
  }
  advance(0.01)
  expect(corners()).toEqual([3, 12, -20, 12, -24, 8, -24, 8, -20])
  advance(1.5)
  expect(corners()).toEqual([3, 10, -18, 14, -18, 14, -22, 10, -22])
  expect(heard).toEqual(['hit'])
  advance(3)
  expect(heard).toEqual(['hit', 'effect', 'hit', 'effect'])
})
