// Measures the land of the guild war: the time until its scene is built from a loaded file, and a frame while a finger drags
// it.
import { Ask } from '../proto'
import { UIID } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { game, TiledMapAsset } from '../src/engine'
import { settled, watchDrawing } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { resources } from '../src/framework/resources'
import { sampleState } from '../src/mapwar/ziroduv/map/sampleWar'
import { TiledMapMeetContrller } from '../src/mapwar/ziroduv/map/TiledMapMeetContrller'
import { type Playing, pass, play } from '../src/playing'
import type { Figure } from './run'

export const where = 'node'

const MARCHES = 100
const FRAMES = 240
const FRAME = 1 / 60
/** pixels a frame, as by a quick finger */
const SPEED = 24

let playing: Playing | undefined

async function ready(): Promise<Playing> {
  const player = await play()
  log.sink = () => {}
  watchDrawing()
  for (const command of ['stage 30', 'ziroduv 4']) {
    player.net.sendMsg(Ask.gmCommand as never, { command } as never)
  }
  const land = await resources.load('map/vazoziz_map/ziroduvmap', TiledMapAsset, 'picture')
  // keeps the land in memory, because loading isn't measured
  land.addRef()
  // code and layout of the scene are loaded beforehand, too
  await zq.module.openAsync(UIID.ZiroDuvMeetWin)
  await pass(1)
  return player
}

/** Milliseconds until the land is complete in its window. */
async function stand(player: Playing): Promise<number> {
  zq.module.clear(true)
  await pass(0.5)
  await zq.module.openAsync(UIID.ZiroDuvMeetWin)
  // the world's own time isn't measured
  player.isUnanswered = true
  const start = performance.now()
  while (!TiledMapMeetContrller.ins?.isInitMapData) {
    game.tick(FRAME)
    await settled()
  }
  game.tick(FRAME)
  const took = performance.now() - start
  player.isUnanswered = false
  return took
}

export async function run(): Promise<Figure[]> {
  playing ??= await ready()
  const stands = await stand(playing)
  const map = TiledMapMeetContrller.ins as TiledMapMeetContrller
  await pass(1)
  sampleState(MARCHES)
  map.minMapChangedMap(0.1, 0.3)
  await pass(2)
  const begun = performance.now()
  for (let frame = 0; frame < FRAMES; frame++) {
    map.onMoveMapView(SPEED, frame % 80 < 40 ? SPEED / 3 : -SPEED / 3)
    game.tick(FRAME)
  }
  const each = (performance.now() - begun) / FRAMES
  return [
    { name: 'ziroduv.open', value: stands, unit: 'ms' },
    { name: 'ziroduv.drag', value: each, unit: 'ms' },
  ]
}
