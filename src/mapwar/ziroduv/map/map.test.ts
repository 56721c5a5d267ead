/*
 * Runs the war map on the land file and checks its cells and roads, touches, camera, guilds,
 * marches, animations, overview and cleanup. Each test gets a new scene from one shared asset.
 * Tests that need another state write it into the model, then call the map's methods or send an
 * event. What the map asks of its window is read from the scene's `told`. Much of the drawing
 * takes time, so tests let some pass with `advance()` or `pass()` before they look.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { landFile } from '../../../../art/ziroduv/file'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, readTmx, Sprite, TiledMapAsset } from '../../../engine'
import { advance, census, drag, leaks, tap } from '../../../engine/testing'
import '../../../features'
import { log } from '../../../framework/log'
import { pass, play } from '../../../playing'
import { TdhwBuildType, TdhwColor, TdhwRoadType, UNKNOWN_COLOUR } from '../land'
import { TdhwInfoUpdataType, TdhwMathStage, TdhwTeamState } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { landOf } from './readLand'
import { SampleWar, sampleState } from './sampleWar'
import { TiledMapMeetContrller } from './TiledMapMeetContrller'
import { ZiroDuvBigMapWin } from './ZiroDuvBigMapWin'
import { ZiroDuvSingleSprMoveView } from './ZiroDuvSingleSprMoveView'

/**
 * One land serves the whole run; the extra reference keeps it from being freed when a scene goes.
 */
const asset = new TiledMapAsset(readTmx(landFile())).addRef()
let scene: SampleWar
let map: TiledMapMeetContrller

const war = () => ZiroDuvMeetModel.ins
const buildings = () => Object.values(war().buildsMap).flatMap((one) => one ?? [])
const ofType = (type: number) => buildings().filter(({ typeId }) => typeId === type)
const idOf = (type: number, at = 0) => ofType(type)[at]?.id ?? 0
const cellOf = (id: number) => map.mapData.tmxObjectMap[war().getBuildInfoById(id)?.cellStr ?? '']
/** a tap on a point of the map */
function touch(px: number, py: number): void {
  // The controller expects view coordinates, so the camera's corner is taken off.
  map.onTouchTiled(Math.round(px - map.camera.pMapX), Math.round(py - map.camera.pMapY))
}

beforeAll(async () => {
  await play()
  log.sink = () => {}
})

beforeEach(() => {
  scene = new SampleWar(asset)
  map = scene.controller
  // Vitest calls the returned function after the test.
  return () => {
    scene.node.destroy()
    advance(0.1)
  }
})

test('the land has homes for twelve guilds, every kind of building, and a closed road', () => {
  const kinds = [1, 2, 3, 4, 5, 6].map((type) => ofType(type).length)
  // Forty buildings in all, twelve of them home bases, and the rarest of the six kinds occurs
  // once.
  expect([buildings().length, kinds[0], Math.min(...kinds)]).toEqual([40, 12, 1])
  const cells = Object.values(map.mapData.tmxObjectMap)
  // Two grounds in one cell count once, so a gap in the grid would make this number too small.
  expect(cells.length).toBe(map.mapData.xSize * map.mapData.ySize)
  expect(cellOf(idOf(TdhwBuildType.Palace))?.topThing?.muiCellStr).toHaveLength(7)
  // all buildings can be reached, and marches pass no building by
  const { conntBuildInfo } = map.roadSeeker
  for (const { id } of buildings()) {
    expect(map.getXingJunPath(idOf(TdhwBuildType.Palace), id)[1]).toBe(false)
    expect(Object.keys(conntBuildInfo[id]?.roadCells ?? {}).length).toBeLessThan(6)
  }
  const closed = cells.filter(
    ({ rType, gid }) => rType === TdhwRoadType.NoRun && asset.map.tiles.get(gid ?? 0)?.image.includes('closed'),
  )
  expect(closed.length).toBeGreaterThan(2)
  // the world has read the same land
  expect(war().buildsMap).toMatchObject(landOf(asset.map).buildings)
})

test('a touch finds the building below it', () => {
  const home = idOf(TdhwBuildType.Guild, 3)
  map.dingWeiBuildPos(home)
  const { px, py } = map.roadSeeker.getRoadPosByCellStr(cellOf(home)?.cellStr ?? '') ?? { px: 0, py: 0 }
  // the building's roof covers the cell behind it
  touch(px, py - 130)
  expect(scene.told).toEqual([
    ['panel', true],
    ['building', home],
  ])
  // the animation of the ground is still running
  touch(px, py - 50)
  // Two steps of 0.05 seconds make the press 0.1 long, so after 0.2 it is over. The tap before has
  // closed the panel, and the next one opens it again.
  advance(0.2)
  touch(px, py - 50)
  expect(scene.told.slice(2)).toEqual([
    ['panel', false],
    ['panel', true],
    ['building', home],
  ])
  const palace = idOf(TdhwBuildType.Palace)
  map.dingWeiBuildPos(palace)
  // The last cell in the list is covered by the palace but isn't its centre.
  const [corner = ''] = cellOf(palace)?.topThing?.muiCellStr?.slice(-1) ?? []
  const covered = map.roadSeeker.getRoadPosByCellStr(corner)
  touch((covered?.px ?? 0) + 20, (covered?.py ?? 0) - 50)
  // With the panel open, another building makes it slide in again instead of opening.
  expect(scene.told.slice(5)).toEqual([
    ['again', true],
    ['building', palace],
  ])
  touch(-5000, -5000)
  // Far outside the map nothing is reported, so the count stays 2 + 3 + 2.
  expect(scene.told).toHaveLength(7)
})

test('the view stops before the edges of the map', () => {
  const { camera, mapData } = map
  const edge = (x: number, y: number) => {
    camera.lookAt(x, y)
    return [camera.pMapX, camera.pMapY].map(Math.round)
  }
  // At both ends the view keeps 53.4 off sideways and 128 in height; 53 is the rounded value.
  expect(edge(-900, -900)).toEqual([53, 128])
  expect(edge(1e6, 1e6)).toEqual([mapData.mapWidth - 720 - 53.4, mapData.mapHeight - 1280 - 128].map(Math.round))
  camera.lookAt(3000, 2000)
  map.onMoveMapView(100, 50)
  // Half of the 720 by 1280 view is added to get its middle. The step of 100 and 50 moves it by
  // 110 and -55: enlarged by a tenth, and with the vertical sign turned.
  expect([camera.pMapX + 360, camera.pMapY + 640]).toEqual([3110, 1945])
  expect([map.tiledMap.node.x, map.tiledMap.node.y]).toEqual([-camera.pMapX, camera.pMapY])
})

test("a building near the lower edge moves up until its panel doesn't cover it, and the land moves back afterwards", () => {
  const { camera, mapData } = map
  const lowest = mapData.mapHeight - 1280 - Math.round(camera.vOffy)
  const homes = buildings().map(({ id, cellStr }) => ({ id, at: map.roadSeeker.getRoadPosByCellStr(cellStr) }))
  const south = homes.reduce((one, other) => ((other.at?.py ?? 0) > (one.at?.py ?? 0) ? other : one))
  const { px = 0, py = 0 } = south.at ?? {}
  camera.lookAt(px, mapData.mapHeight)
  // Less than 500 from the view's lower edge, the building would lie behind the open panel.
  expect(camera.pMapY + 1280 - py).toBeLessThan(500)
  touch(px, py - 50)
  advance(0.3)
  expect(camera.pMapY + 1280 - py).toBeGreaterThan(500)
  // a second tap during the animation closes the panel
  touch(px, py - 50)
  // Comes without a pause, so the press of the tap before is still running.
  touch(px, py - 50)
  advance(0.3)
  // With the panel closed, the extra room below the land is gone again.
  expect(Math.round(camera.pMapY)).toBeLessThanOrEqual(lowest)
})

test('roads show the guild that holds both of their ends', () => {
  const [home = 0, mine = 0] = [idOf(TdhwBuildType.Guild), idOf(TdhwBuildType.Spring)]
  const road = map.roadSeeker.conntBuildInfo[home]?.roadCells[mine] ?? []
  expect(road.length).toBeGreaterThan(3)
  // Gives the building to a guild in the model, tells the map, and returns the guild ids along the
  // road as one text; cells without a guild add nothing.
  const take = (id: number, guild: string | null) => {
    const building = war().getBuildInfoById(id)
    Object.assign(building ?? {}, { guild_id: guild })
    map.updateCellGuild([TdhwInfoUpdataType.Build, id, guild, false, false])
    map.roadPathLayer.checkViewRoad()
    advance(0.2)
    return road.map((cellStr) => map.mapData.tmxObjectMap[cellStr]?.guildId ?? '').join('')
  }
  war().guildsMap['7'] = { color: '#112233' }
  map.dingWeiBuildPos(home)
  expect(take(home, '7')).toBe('')
  // Each cell adds one "7", so this length proves that the whole road changed.
  expect(take(mine, '7')).toBe('7'.repeat(road.length))
  const drawn = () => map.roadPathLayer.roadCellNodeMap
  const [near = ''] = road
  expect(drawn().get(near)?.active).toBe(true)
  // the way of the player's team covers the road for a while
  map.roadPathLayer.createOwnXingJunCanRoad(map.getXingJunPath(home, mine)[0])
  // The cell's node is hidden but kept, so it can come back without being made anew.
  expect(drawn().get(near)?.active).toBe(false)
  map.roadPathLayer.clearOwnXingJunCanRoad()
  expect(drawn().get(near)?.active).toBe(true)
  // Guild "0" counts as none, and here the road's node is removed, not just hidden.
  expect(take(mine, '0')).toBe('')
  expect(drawn().has(near)).toBe(false)
})

test('marches come nearer, and only one of them marks their common target', () => {
  const [home, target] = [idOf(TdhwBuildType.Guild), idOf(TdhwBuildType.Spring)]
  const march = (time: number) =>
    ({ state: TdhwTeamState.XingJun, time, allTime: 60, sBuildId: home, tBuildId: target }) as const
  Object.assign(war().teamXingJunMap, { a: march(60), b: march(30) })
  map.dingWeiBuildPos(target)
  advance(0.2)
  const line = (key: string) => map.topLayer.xJunNodeMap.get(key)?.getComponent(ZiroDuvSingleSprMoveView)
  const part = (key: string, name: string) => line(key)?.get(name) as Node
  const length = line('a')?.node.width ?? 0
  expect(line('b')?.node.width).toBeCloseTo(length / 2)
  expect([part('a', 'sNode').active, part('b', 'sNode').active]).toEqual([true, false])
  // Sends a new time and reads the speed before the tween's end resets it. After 1.2 seconds the
  // tween of one second is over, and the width is turned back into time: two thirds of the length
  // give 40. The step back to 50 leaves 40, but is remembered, so 39 counts as a jump of 11 and
  // gives speed 8.
  const tick = (time: number) => {
    Object.assign(war().teamXingJunMap.a ?? {}, { time })
    map.topLayer.updateXingJunPos([2, target, 'a'])
    const speed = line('a')?.speed
    advance(1.2)
    return [speed, Math.round(((line('a')?.node.width ?? 0) / length) * 60)]
  }
  // a march never goes back
  expect([tick(59), tick(40), tick(50), tick(39)]).toEqual([
    [6, 59],
    [8, 40],
    [6, 40],
    [8, 39],
  ])
  // The march leaves the model first, then the layer is told; the target's mark passes to `b`.
  delete war().teamXingJunMap.a
  map.topLayer.updateState([TdhwInfoUpdataType.TeamToDoRemove, target, TdhwTeamState.XingJun, 'a'])
  expect([map.topLayer.xJunNodeMap.has('a'), part('b', 'sNode').active]).toEqual([false, true])
})

test('shields cover home bases in the safe stage only; fights and the own one are marked', () => {
  const home = idOf(TdhwBuildType.Guild)
  // Set before the building comes into view, as the shields depend on the stage.
  war().matchState = { stage: TdhwMathStage.SafeBattle }
  war().ownGuildId = '5'
  map.dingWeiBuildPos(home)
  advance(0.2)
  const cell = cellOf(home)?.cellStr ?? ''
  expect([...map.mcLayer.safeMcMap.nodes.keys()]).toContain(cell)
  Object.assign(war().getBuildInfoById(home) ?? {}, { state: 1, guild_id: '6' })
  war().playersMap[war().ownPlayerId] = { guild_id: '5', teamState: { buildid: home } }
  map.mcLayer.checkBattle()
  advance(0.2)
  expect([...map.mcLayer.battleMcMap.nodes.keys()]).toEqual([cell])
  // `activeInHierarchy` also turns false when a parent is hidden.
  const own = () => map.mcLayer.mcTopLayer.getChild('ownBattleMc')?.activeInHierarchy
  expect(own()).toBe(true)
  // another window covers the map, and closes
  map.mcLayer.setMcLayerVis(false)
  expect(own()).toBe(false)
  map.mcLayer.setMcLayerVis()
  expect(own()).toBe(true)
  war().matchState = { stage: TdhwMathStage.HunBattle }
  map.mcLayer.checkInSafe()
  expect(map.mcLayer.safeMcMap.nodes.size).toBe(0)
})

test('slow phones show the visible things, and all things after the mode is off', () => {
  war().isOpenFTP = true
  map.openFTP()
  const shown = () => [...map.cellNodeMap.values()].filter(({ active }) => active).length
  const before = shown()
  expect(before).toBeLessThan(200)
  map.minMapChangedMap(0.5, 0.5)
  map.minMapChangedMap(0, 0)
  // Going to the middle and back must end with the same number, so things left behind are hidden
  // again.
  expect(shown()).toBe(before)
  war().isOpenFTP = false
})

test('the overview shows the guilds of the land, and opens a building', async () => {
  sampleState(0)
  const node = await zq.module.openAsync(UIID.ZiroDuvBigMapWin)
  const view = node?.getComponent(ZiroDuvBigMapWin) as ZiroDuvBigMapWin
  await pass(1)
  const home = idOf(TdhwBuildType.Guild)
  const mark = () => view.cellNodeMap.get(cellOf(home)?.cellStr ?? '')
  const colour = () => mark()?.getComponent(Sprite)?.colour
  expect(colour()).toBe(TdhwColor.B13)
  // An id without a known guild gets the colour for unknown ones.
  Object.assign(war().getBuildInfoById(home) ?? {}, { guild_id: 'nobody' })
  zq.gms.dispatchEvent('ZiroDuvInfoUpate', [TdhwInfoUpdataType.Build, home, 'nobody', true, false])
  await pass(1)
  expect(colour()).toBe(UNKNOWN_COLOUR)

  // the map follows the finger only sideways, and not beyond its end
  const corner = () => view.get('mapBox')?.worldPosition ?? { x: 0, y: 0 }
  const start = corner()
  drag({ x: 600, y: 700 }, { x: 500, y: 400 })
  // The finger goes 100 left and 300 up, and the box keeps its height.
  expect([corner().x - start.x, corner().y - start.y].map(Math.round)).toEqual([-140, 0])
  // lower cells cover the upper ones, also those that the drag has brought
  const drawn = view.cellNodeMap.size
  drag({ x: 700, y: 700 }, { x: 20, y: 700 })
  await pass(2)
  const heights = view.get('roadLayer')?.children.map((cell) => cell.y) ?? []
  // The children go from top to bottom, as later ones are drawn in front. A larger number than
  // before shows that the drag brought new cells.
  expect([heights.length > drawn, heights]).toEqual([true, [...heights].sort((a, b) => b - a)])
  // These undo the sideways drags above, first 680 and then 100 to the right, so that the building
  // is in view again.
  drag({ x: 20, y: 700 }, { x: 700, y: 700 })
  drag({ x: 600, y: 700 }, { x: 700, y: 700 })
  const { x = 0, y = 0 } = mark()?.worldPosition ?? {}
  tap({ x, y: y + 12 })
  await pass(1)
  expect([zq.module.has(UIID.ZiroDuvBigMapWin), scene.told]).toEqual([
    false,
    [
      ['panel', true],
      ['building', home],
    ],
  ])
})

test('a war that ends leaves nothing behind, and closes the overview', async () => {
  const end = async () => {
    scene.node.destroy()
    // there is no server here, and the log waits for its answer
    await pass(10, 1)
  }
  // Removes the scene made for each test, so that the first count holds no scene.
  await end()
  const before = census()
  scene = new SampleWar(asset)
  sampleState()
  scene.controller.upDateOwnData()
  await pass(1)
  await end()
  expect(leaks(before)).toEqual([])
  expect([TiledMapMeetContrller.ins, buildings()]).toEqual([null, []])
  // Without a war the window opens but closes itself within half a second.
  await zq.module.openAsync(UIID.ZiroDuvBigMapWin)
  await pass(0.5)
  expect(zq.module.has(UIID.ZiroDuvBigMapWin)).toBe(false)
})
