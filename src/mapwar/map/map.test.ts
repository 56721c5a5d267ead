/*
 * Tests the squares, the land and the map together, with a node tree built by hand and simulated
 * touches. `newMap` builds the nodes, adds `WarMap` and opens the land of `landOf`; the tests then
 * drag, tap or pinch and look at the cards, the callbacks or the scroll view. `beforeEach` has to
 * run first, since `newMap` hangs its nodes on the root of the test game.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { zq } from '../../app/zq'
import { game, Mask, Node, register, ScrollView, Sprite } from '../../engine'
import { advance, drag, tap, testGame } from '../../engine/testing'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { Cells, getRange } from './cells'
import { MapCard } from './MapCard'
import { MapLand, type MapPlace } from './MapLand'
import { WarMap } from './WarMap'

/**
 * Writes the place's id into the node's name instead of drawing the place.
 */
class TestCard extends MapCard {
  override drawPlace(place: MapPlace): void {
    this.node.name = String(place.id)
  }
}
register('TestCard', TestCard)

const place = (id: number, x: number, y: number): MapPlace => ({ id, x, y, width: 200, height: 200 })
const PLACES = [place(101, 360, 640), place(102, 1200, 640), place(103, 1900, 1900), place(104, 20, 300)]

/**
 * The first two links join the same places in opposite directions, to show that they count as one.
 */
const landOf = (places = PLACES) =>
  new MapLand({
    picture: 'map/test',
    size: [2560, 2560],
    places,
    links: [
      [102, 101],
      [101, 102],
      [102, 103],
    ],
    look: () => ({ image: 'battlefield/test' }),
    link: () => ({ image: 'test#link' }),
  })

/**
 * Names and nesting repeat what `MapGround` builds, so a change there is needed here too. The
 * content's position puts the land's top left corner into that of the 720 by 1280 view.
 */
function newMap(): WarMap {
  const node = game.root.addChild(new Node('map')).setSize(720, 1280)
  const ground = node.addChild(new Node('ScrollView')).setSize(720, 1280)
  const view = ground.addChild(new Node('view')).setSize(720, 1280)
  view.addComponent(Mask)
  const content = view.addChild(new Node('content')).setAnchor(0, 1).setPosition(-360, 640)
  content.addChild(new Node('bg')).addComponent(Sprite)
  Object.assign(ground.addComponent(ScrollView), { view, content, horizontal: true, elastic: false, inertia: false })
  const card = node.addChild(new Node('card')).setSize(200, 200).setAnchor(0.5, 0)
  card.active = false
  card.addComponent(TestCard)
  const map = node.addComponent(WarMap)
  advance(0.1)
  map.open(landOf())
  advance(0.1)
  return map
}

/**
 * Ids come in the order of `PLACES`, whatever the order in which the map made its cards.
 */
const cards = (map: WarMap): string[] => PLACES.flatMap(({ id }) => (map.cardOf(id) ? [String(id)] : []))

beforeEach(() => {
  testGame()
  zq.display = { ...DisplayUtils, updateSprite: () => undefined, addSkeleton: () => undefined } as never
})

test('a stretch includes all touched squares, also when it begins before the map', () => {
  // Each row is start, length and expected number. From -100, a length of 307 ends at 207 and
  // touches the squares -1 and 0, so 2.
  const cases = [
    [300, 307, 2],
    [10, 100, 1],
    [-100, 307, 2],
    [-300, 100, 2],
    [256, 256, 1],
    [40, 0, 1],
  ] as const
  expect(cases.map(([start, length]) => getRange(start, 256, length))).toEqual(cases.map((one) => one[2]))
  // 600 by 300 pixels make 3 columns and 2 rows; squares outside of these are left out of the
  // names.
  const cells = new Cells(256, 600, 300)
  expect(cells.under({ x: -100, y: -100, width: 307, height: 200 })).toEqual(['0_0'])
  expect(cells.under({ x: 500, y: 200, width: 900, height: 900 })).toEqual(['0_1', '0_2', '1_1', '1_2'])
})

test('two places have one way, however often it is named', () => {
  const { places, links } = landOf().within(['2_1', '2_2', '2_4'])
  expect([...places].map(({ id }) => id).sort()).toEqual([101, 102])
  // The way to 103 is found although 103 itself is not among the places of these squares.
  expect([...links].map(({ key }) => key)).toEqual(['101_102', '102_103'])
})

test('visible places have a card, others have none', () => {
  const map = newMap()
  expect(cards(map)).toEqual(['101', '104'])
  // The land moves 600 pixels to the left, which brings 102 at x 1200 into the 720 pixels of the
  // view.
  drag({ x: 700, y: 300 }, { x: 100, y: 300 })
  advance(0.5)
  expect(cards(map)).toContain('102')
  map.moveTo(103)
  expect(cards(map)).toEqual(['103'])
})

test('a tap names the place below it, a drag names none', () => {
  const map = newMap()
  map.onTap = vi.fn()
  map.onDragged = vi.fn()
  tap({ x: 360, y: 700 })
  tap({ x: 650, y: 100 })
  expect(map.onTap).toHaveBeenNthCalledWith(1, 101)
  // A tap beside all places gives 0.
  expect(map.onTap).toHaveBeenNthCalledWith(2, 0)
  drag({ x: 700, y: 300 }, { x: 600, y: 300 })
  expect(map.onTap).toHaveBeenCalledTimes(2)
  expect(map.onDragged).toHaveBeenCalledTimes(1)
})

test('two fingers zoom within limits; the land stays below them and fills the screen', () => {
  const map = newMap()
  const chosen = vi.fn()
  map.allowZoom(1, [0.5, 2], chosen)
  map.moveTo(103)
  const { scroll } = map
  const between = () => scroll.content?.toLocal(360, 640)
  const before = between()
  const pinch = (width: number) => {
    game.touch.move(1, 360 - width, 640)
    game.touch.move(2, 360 + width, 640)
  }
  game.touch.begin(1, 300, 640)
  game.touch.begin(2, 420, 640)
  // the first movement gives the distance of the fingers
  game.touch.move(2, 421, 640)
  // The fingers are 120 apart again, the distance from which the next scales follow.
  game.touch.move(2, 420, 640)
  // 180 pixels between the fingers against 120 at first give a scale of 1.5.
  pinch(90)
  expect(chosen).toHaveBeenLastCalledWith(expect.closeTo(1.5, 1))
  expect(Math.abs((between()?.x ?? 0) - (before?.x ?? 0))).toBeLessThan(2)
  pinch(20)
  // 40 and then 20 pixels would give less than the lower limit, so the scale stops at 0.5.
  pinch(10)
  expect(scroll.node.scale).toBe(0.5)
  // At half the scale the node needs twice its 720 by 1280 to fill the screen.
  expect([scroll.node.width, scroll.node.height]).toEqual([1440, 2560])
  expect(scroll.offset.x).toBeLessThanOrEqual(scroll.maxOffset.x)
  game.touch.end(1, 350, 640)
  game.touch.end(2, 370, 640)
})
