/*
 * Checks maps of tiles on two levels: the reader and the cell arithmetic work on the bare text,
 * while the last tests load the same text through a bundle in memory and show it on a node. The
 * text and the bundle's list belong together, since the picture paths in the one have to lead to
 * the keys in the other. In the game a frame has to pass after each move before culling or drawing
 * is looked at.
 */
import { beforeEach, expect, test } from 'vitest'
import { MemorySource } from '../assets'
import { assets } from '../assets/assets'
import { game } from '../director'
import { Sprite } from '../draw/Sprite'
import { Node } from '../node'
import { advance, census, leaks, testGame, watchDrawing } from '../testing'
import { TiledMap } from './TiledMap'
import { TiledMapAsset } from './TiledMapAsset'
import { cellPlaces, pixelSize, readTmx } from './tmx'

/**
 * The layer has 30 * 20 = 600 cells, all with tile 1. The last comma is cut off, because the empty
 * piece after it would be read as one more cell.
 */
const FILE = `<?xml version="1.0"?>
<!-- <map> -->
<map orientation="hexagonal" renderorder="right-down" width="30" height="20" tilewidth="178" tileheight="128" hexsidelength="89" staggeraxis="x" staggerindex="odd">
 <tileset firstgid="1" name="land">
  <tile id="0"><image width="178" height="178" source="tiles/grass.png"/></tile>
  <tile id="3"><properties><property name="rtype" value="1"/><property name="says">a &lt;b&gt; &#x4e2d;</property></properties>
   <image width="178" height="178" source="../road.png"/></tile>
 </tileset>
 <layer name="ground" width="30" height="20"><data encoding="csv">
${Array.from({ length: 20 }, () => '1,'.repeat(30))
  .join('\n')
  .slice(0, -1)}
 </data></layer>
 <objectgroup name="things">
  <object id="7" gid="4" x="133.5" y="242" width="178" height="178"/>
  <object id="8" gid="1" x="3000" y="242" width="178" height="178"/>
  <object id="9" name="gate" x="10" y="20"/>
 </objectgroup>
 <objectgroup name="hidden" visible="0"/>
</map>`

/**
 * Pictures are found by path without their ending: from "map/hills/land", "tiles/grass.png" leads
 * to "map/hills/tiles/grass" and "../road.png" to "map/road".
 */
const list = {
  assets: {
    'map/hills/land': { kind: 'tiledMap', file: 'land.tmx' },
    'map/hills/tiles/grass': { kind: 'image', file: 'grass.webp', size: [178, 178] },
    'map/road': { kind: 'image', file: 'road.webp', size: [178, 178] },
  },
} as const

beforeEach(() => {
  const files = { 'picture/land.tmx': FILE, 'picture/grass.webp': '', 'picture/road.webp': '' }
  testGame(new MemorySource({ picture: list }, files))
})

const load = async () => (await assets.loadBundle('picture')).load('map/hills/land', TiledMapAsset)

test('a file tells its cells, layers, objects and the properties of its tiles', () => {
  const map = readTmx(FILE)
  expect(map).toMatchObject({ orientation: 'hexagonal', staggerAxis: 'X', cells: { width: 30, height: 20 } })
  expect(map.layers.map(({ name, isVisible }) => [name, isVisible])).toEqual([
    ['ground', true],
    ['things', true],
    ['hidden', false],
  ])
  // The second tile has number 4, firstgid 1 plus id 3. One of its properties has its value in an
  // attribute, the other between the tags.
  expect([map.tiles.get(1)?.properties, map.tiles.get(4)?.properties]).toEqual([
    undefined,
    { rtype: '1', says: 'a <b> 中' },
  ])
  const place = cellPlaces(map)
  // Columns are (178 + 89) / 2 = 133.5 apart, and odd ones sit half a tile, 64, lower.
  expect([place(0, 0), place(1, 0), place(2, 3)]).toEqual([
    { x: 0, y: 0 },
    { x: 133.5, y: 64 },
    { x: 267, y: 384 },
  ])
  expect(pixelSize(map)).toEqual({ width: 29 * 133.5 + 178, height: 20 * 128 + 64 })
})

// The first text fails in readTags with tags still open; the last is well formed, so only readTmx
// turns it down, for its outermost name.
test.each([
  ['cut off', FILE.slice(0, 900), 'ends too early'],
  ['compressed', FILE.replace('csv', 'base64'), 'CSV'],
  ['with tiles elsewhere', FILE.replace('name="land"', 'source="land.tsx"'), 'land.tsx'],
  ['another page', '<p>back soon</p>', 'no map'],
])('a file that is %s says so', (_, file, words) => {
  expect(() => readTmx(file)).toThrow(words)
})

test('a map has its pictures, draws only the part on the screen, and releases all assets', async () => {
  const before = census()
  const asset = await load()
  const map = game.root.addChild(new Node('map')).addComponent(TiledMap)
  map.asset = asset
  const things = map.getObjectGroup('things')
  const image = map.getImage(7)
  expect([image?.name, image?.x, image?.y, image?.getComponent(Sprite)?.frame?.name]).toEqual([
    'img7',
    133.5,
    -242,
    'map/road',
  ])
  // The group lists three objects, but the gate has no gid and gets no child.
  expect([things?.node.children.length, map.getLayer('hidden')?.active]).toEqual([2, false])
  // the screen's upper left corner
  map.node.setWorldPosition(0, game.view.height)
  advance(0.1)
  const hidden = () => things?.node.children.map(({ culled }) => culled)
  expect(hidden()).toEqual([false, true])
  // The second picture now starts at 3000 - 2800 = 200, while the first has gone off to the left.
  map.node.setWorldPosition(-2800, game.view.height)
  advance(0.1)
  expect(hidden()).toEqual([true, false])
  map.node.destroy()
  advance(0.1)
  expect([leaks(before), asset.refs]).toEqual([[], 0])
})

test('of a layer only the tiles in sight are drawn', async () => {
  const picture = { page: 0, left: 0, top: 0, right: 1, bottom: 1 }
  const asset = await load()
  const drawn = watchDrawing()
  const frame = asset.pictureOf(1)
  if (frame) {
    frame.texture.picture = picture
  }
  const map = game.root.addChild(new Node('map')).addComponent(TiledMap)
  map.asset = asset
  map.node.setWorldPosition(0, game.view.height)
  advance(0.1)
  const tiles = drawn.drawn.filter(({ what }) => what === 'quad')
  // Far fewer than the 600 filled cells; a range leaves room for tiles that the edge of the screen
  // cuts.
  expect(tiles.length).toBeGreaterThan(40)
  expect(tiles.length).toBeLessThan(90)
})
