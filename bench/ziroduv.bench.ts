// The land over which guilds go to war: until it stands once its file is there, and a frame while a finger drags it.
import { landFile } from '../art/ziroduv/file'
import { game, readTmx, TiledMapAsset } from '../src/engine'
import { watchDrawing } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { SampleWar, sampleState } from '../src/mapwar/ziroduv/map/sampleWar'
import { pass, play } from '../src/playing'
import type { Figure } from './run'

export const where = 'node'

const MARCHES = 100
const FRAMES = 240
const FRAME = 1 / 60
/** pixels a frame: a quick finger */
const SPEED = 24

let land: TiledMapAsset | undefined

async function ready(): Promise<TiledMapAsset> {
  await play()
  log.sink = () => {}
  watchDrawing()
  return new TiledMapAsset(readTmx(landFile())).addRef()
}

export async function run(): Promise<Figure[]> {
  land ??= await ready()
  const start = performance.now()
  const { controller, node } = new SampleWar(land)
  game.tick(FRAME)
  const stands = performance.now() - start

  sampleState(MARCHES)
  controller.minMapChangedMap(0.1, 0.3)
  await pass(2)
  const begun = performance.now()
  for (let frame = 0; frame < FRAMES; frame++) {
    controller.onMoveMapView(SPEED, frame % 80 < 40 ? SPEED / 3 : -SPEED / 3)
    game.tick(FRAME)
  }
  const each = (performance.now() - begun) / FRAMES
  node.destroy()
  await pass(0.1)
  return [
    { name: 'ziroduv.open', value: stands, unit: 'ms' },
    { name: 'ziroduv.drag', value: each, unit: 'ms' },
  ]
}
