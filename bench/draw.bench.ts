// Measures the JavaScript time to update, walk and submit a frame.

import type { FigureSpec } from '../art/kit/figures'
import { buildFile, figureSkin } from '../art/rig/figure'
import { game, Node, Skeleton, SkeletonAsset, type SpriteFrame } from '../src/engine'
import { loadSkeleton } from '../src/engine/skeleton/load'
import { Outfit, type PictureFrame } from '../src/engine/skeleton/quads'
import { readSkins } from '../src/engine/skeleton/skins'
import { type Engine, prepare } from '../src/engine/web/boot'
import type { Figure } from './run'
import { itemList, makeFrames, sprite } from './scenes'

export const where = 'browser'

const WARM_UP = 30
const FRAMES = 30

function median(times: number[]): number {
  // Sorts the caller's array in place. Of 30 times it gives the one at index 15, the upper of the
  // two in the middle; the list must not be empty.
  return times.sort((a, b) => a - b)[times.length >> 1] as number
}

/** clocks in browsers are coarse, so many short frames are measured together */
async function measure(change: (frame: number) => void, together = 1): Promise<number> {
  const times: number[] = []
  for (let frame = 0; frame < WARM_UP + FRAMES; frame++) {
    await new Promise(requestAnimationFrame)
    const start = performance.now()
    for (let i = 0; i < together; i++) {
      // The number runs on through all ticks: with 8 together, the frame 30 passes 240 to 247.
      change(frame * together + i)
      game.tick(1 / 60)
    }
    if (frame >= WARM_UP) {
      times.push((performance.now() - start) / together)
    }
  }
  // Empties the scene for the next measurement, so callers have to build their nodes anew each
  // time.
  game.clearScene()
  game.tick(1 / 60)
  return median(times)
}

function movingSprites(frames: readonly SpriteFrame[]): Promise<number> {
  const nodes = Array.from({ length: 10000 }, (_, i) => {
    // The factors scatter the nodes over 720 by 1280 units around the centre, the same way in each
    // run: node 10 is at -110, -70.
    return sprite(game.root, frames[i % 99] as SpriteFrame, 24, ((i * 97) % 720) - 360, ((i * 57) % 1280) - 640).node
  })
  return measure(() => {
    for (let i = 0; i < nodes.length; i++) {
      const node = nodes[i] as Node
      // Each node has its own fixed step of -3 to 3 on both axes; node 1 moves by 3 and -2.
      const x = node.x + ((i * 13) % 7) - 3
      const y = node.y + ((i * 29) % 7) - 3
      node.setPosition(x > 360 ? -360 : x, y > 640 ? -640 : y)
      node.angle += 1
    }
  }, 8)
}

/** without its pictures, which take long to draw and don't affect the time of a frame */
function assetFor(spec: FigureSpec, picture: PictureFrame): SkeletonAsset {
  const { build, skins } = figureSkin(spec, 1)
  const skeleton = loadSkeleton(buildFile(build))
  const read = readSkins(skins, skeleton)
  // Whatever picture the outfit asks for, it gets the same one.
  return new SkeletonAsset(skeleton, [], () => new Outfit(skeleton, read, () => picture))
}

function movingFigures(frames: readonly SpriteFrame[]): Promise<number> {
  const picture = frames[0]?.texture.picture as PictureFrame
  const assets = Array.from({ length: 10 }, (_, i) =>
    assetFor(i % 2 === 0 ? { name: `人${i}` } : { name: `兽${i}`, beast: {} }, picture),
  )
  for (let i = 0; i < 50; i++) {
    // Ten columns and five rows: figure 23 stands in column 3 and row 2, at -110, 0. Five figures
    // share each asset.
    const node = game.root.addChild(new Node('figure')).setPosition((i % 10) * 70 - 320, 400 - Math.floor(i / 10) * 200)
    const figure = node.addComponent(Skeleton)
    figure.data = assets[i % 10] as SkeletonAsset
    figure.play('stand', true)
  }
  // Nothing is changed by hand here, as the looped animations move with the tick.
  return measure(() => undefined)
}

let engine: Engine | undefined

export async function run(): Promise<Figure[]> {
  engine ??= prepare(document.querySelector('canvas') as HTMLCanvasElement)
  const frames = makeFrames()
  const sprites = await movingSprites(frames)
  const content = itemList(frames)
  let calls = 0
  const list = await measure((frame) => {
    // Goes to and fro: 400 at frame 0, 0 at frame 100, and 400 again at frame 200.
    content.y = Math.abs(((frame * 4) % 800) - 400)
    // Read before the tick, so this is the count of the frame before.
    calls = engine?.renderer.batch.drawCalls ?? 0
  }, 8)
  // The list is built again because `measure` has cleared the scene. Nothing changes in it, so a
  // frame is very short and a thousand are timed together.
  itemList(frames)
  const still = await measure(() => undefined, 1000)
  const figures = await movingFigures(frames)
  return [
    { name: 'draw.sprites', value: sprites, unit: 'ms' },
    { name: 'draw.list', value: list, unit: 'ms' },
    { name: 'draw.list.calls', value: calls, unit: 'calls' },
    { name: 'draw.still', value: still, unit: 'ms' },
    { name: 'draw.figures', value: figures, unit: 'ms' },
  ]
}
