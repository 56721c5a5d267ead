/*
 * These tests pin down cell geometry and road search on small maps drawn as text. mapOf turns rows
 * of letters into map data, and open feeds that data to a HexagonsMapUtils and then hands both to
 * an AstarHexagons. The expected numbers follow from cells 178 wide and 128 high, so other sizes
 * in mapOf would change almost every figure below.
 */
import { expect, test } from 'vitest'
import { log } from '../../framework/log'
import { AstarHexagons } from './AstarHexagons'
import { HexagonsMapUtils } from './HexagonsMapUtils'
import { type HexagonMapData, type MapThing, type RoadObject, RoadType } from './mapData'

/** One letter a cell: "." road, "x" closed road, " " ground, anything else a building. */
function mapOf(...rows: string[]): HexagonMapData {
  const tmxObjectMap: { [cell: string]: RoadObject } = {}
  rows.forEach((row, cy) => {
    ;[...row].forEach((letter, cx) => {
      // A building letter also counts as road: "A" gives RoadType.Run together with a topThing,
      // while "x" gives NoRun and no thing.
      const rType = letter === ' ' ? RoadType.None : letter === 'x' ? RoadType.NoRun : RoadType.Run
      const topThing: MapThing | undefined = /\w/.test(letter) && letter !== 'x' ? thing(letter) : undefined
      // The key puts the column first, so the letter at index 3 of the first row becomes "3_0".
      tmxObjectMap[`${cx}_${cy}`] = { rType, cx, cy, topThing, offset: { x: 0, y: 0 }, height: 0 }
    })
  })
  return { ceilWidth: 178, ceilHeight: 128, mapAxisType: 'X', tmxObjectMap }
}

/**
 * mapOf uses this constant above its definition, which works because mapOf is first called inside
 * a test, after the whole module has run.
 */
const thing = (letter: string): MapThing => ({
  id: letter,
  tType: 1,
  offset: { x: 0, y: 0 },
  height: 0,
})

function open(data: HexagonMapData) {
  const geometry = new HexagonsMapUtils()
  geometry.updateMapInfo(data)
  const roads = new AstarHexagons()
  roads.initFromMapData(data, geometry)
  return { geometry, roads }
}

test('every point of the map belongs to the hexagon around it', () => {
  const { geometry } = open(mapOf('.'))
  // Column 1 lies 133 to the right of column 0 and half a cell lower: 89 + 133 = 222 and 64 + 64 =
  // 128.
  expect([geometry.getWorldPixeByCell(0, 0), geometry.getWorldPixeByCell(1, 0), geometry.picOffvalue]).toEqual([
    { x: 89, y: 64 },
    { x: 222, y: 128 },
    50,
  ])
  // The map holds just cell 0_0, yet 24 cells are looked up, so the conversion must work by
  // arithmetic and not depend on a cell being present. The offsets stay just inside the half width
  // of 89 and the half height of 64.
  for (let cx = 0; cx < 6; cx++) {
    for (let cy = 0; cy < 4; cy++) {
      const { x, y } = geometry.getWorldPixeByCell(cx, cy)
      for (const [dx, dy] of [
        [0, 0],
        [-75, 0],
        [75, 5],
        [30, -55],
        [-30, 55],
      ] as const) {
        expect(geometry.getCellByWorldPixel(x + dx, y + dy)).toEqual([cx, cy])
      }
    }
  }
  // Cell 1_0 reaches from y 64 to 192 at its middle, so y 20 falls into the row above it, which is
  // -1.
  expect(geometry.getCellByWorldPixel(222, 20)).toEqual([1, -1])
})

test('polygons, borders included', () => {
  const square = [
    [0, 0],
    [4, 0],
    [4, 4],
    [0, 4],
  ].map(([x = 0, y = 0]) => ({ x, y }))
  const inside = (x: number, y: number) => HexagonsMapUtils.pointInpolygon(square, { x, y })
  expect([inside(2, 2), inside(4, 2), inside(0, 0), inside(5, 2), inside(-1, 4)]).toEqual([
    true,
    true,
    true,
    false,
    false,
  ])
  const rect = { x: 10, y: 10, width: 20, height: 20 }
  expect([
    HexagonsMapUtils.isPointInRect({ x: 20, y: 20 }, rect),
    HexagonsMapUtils.isPointInRect({ x: 25, y: 5 }, rect),
  ]).toEqual([true, false])
  // The rectangle reaches from 10 to 30 both ways, with x and y as its lowest corner. This line
  // crosses it at y 15, while the next one climbs only to 9 and passes by.
  expect(HexagonsMapUtils.isLineIntersectRect({ x: 0, y: 15 }, { x: 40, y: 15 }, rect)).toBe(true)
  expect(HexagonsMapUtils.isLineIntersectRect({ x: 0, y: 5 }, { x: 40, y: 9 }, rect)).toBe(false)
})

test('a tall building wins over the cell that it covers', () => {
  const data = mapOf('...', '.A.')
  const tower = data.tmxObjectMap['1_1']?.topThing as MapThing
  // reaches over the cell above its own
  tower.offset = { x: 133, y: 328 }
  tower.height = 400
  tower.pyStr = '0,0 0,0 178,0 178,400 0,400'
  const { geometry, roads } = open(data)
  // The point is the centre of cell 1_0, but the outline of the tower on 1_1 covers it. Passing
  // false leaves buildings out and gives the plain cell.
  expect(geometry.getPixeInWhreeCells(222, 128, roads)).toEqual([1, 1])
  expect(geometry.getPixeInWhreeCells(222, 128, roads, false)).toEqual([1, 0])
  const sink = log.sink
  log.sink = () => {}
  expect(geometry.getPixeInWhreeCells(2000, 2000, roads)).toBeUndefined()
  log.sink = sink
})

test('roads link buildings, and marches follow them', () => {
  const { roads } = open(mapOf('A..B.x.C', '       D'))
  const { A, B, C } = roads.conntBuildInfo
  expect([A?.roadCells, Object.keys(B?.roadCells ?? {}), Object.keys(C?.roadCells ?? {})]).toEqual([
    { B: ['1_0', '2_0'] },
    ['A'],
    ['D'],
  ])
  // A path includes both end cells, unlike roadCells, which lists only those between. The second
  // value turns true when there is no way, as with the closed cell 5_0 between B and C or an
  // unknown id.
  expect(roads.seekTdhwPath('A', 'B')).toEqual([['0_0', '1_0', '2_0', '3_0'], false])
  expect(roads.seekTdhwPath('A', 'C')).toEqual([[], true])
  expect(roads.seekTdhwPath('A', 'nowhere')).toEqual([[], true])
  const round = open(mapOf('A....', '.xxx.', '.xxx.', '....B')).roads
  // The way along the top is shortest: 0_0, 1_0, 2_0, 3_0, 4_1, 4_2, 4_3. It can skip 4_0 because
  // odd columns sit half a cell lower, so 3_0 touches 4_1.
  expect(round.seekTdhwPath('A', 'B')[0]).toHaveLength(7)
})
