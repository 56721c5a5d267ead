/*
 * Builds small trees of nodes in a test game and checks what is handed over for drawing, not
 * pixels. Before each test the game and its recorder are set up; a test then adds nodes, calls
 * advance so that a frame can be drawn, and reads the entries in watched.drawn. Their values are
 * read by position: plain pictures have left, bottom, right and top from index 2 and their place
 * on the page from 6, meshes have an array of points at 2, words have their run at 1. Label sizes,
 * taps and inView are checked without a frame in between.
 */
import { beforeEach, expect, test } from 'vitest'
import {
  BitmapFont,
  game,
  Label,
  Mask,
  Node,
  RichText,
  readBitmapFont,
  readTags,
  Shape,
  Sprite,
  SpriteFrame,
  Texture,
  TouchEventName,
  texts,
} from '../index'
import { advance, type Drawn, tap, testGame, watchDrawing } from '../testing'

const FRAME = 1 / 60
/**
 * Only the upper left quarter of the page, so a whole picture runs from 0 to 0.5 there, and a
 * share of it has to be halved to give the expected numbers.
 */
const page = { page: 3, left: 0, top: 0, right: 0.5, bottom: 0.5 }

function picture(width = 30, height = 30, shape = {}): SpriteFrame {
  return new SpriteFrame(new Texture(width, height, page), shape)
}

function sprite(name: string, parent: Node): Sprite {
  const own = parent.addChild(new Node(name)).addComponent(Sprite)
  own.frame = picture()
  return own
}

/**
 * The default parent is read at each call, so it is the root as it stands after testGame has run.
 */
function label(text: string, parent = game.root): Label {
  const own = parent.addChild(new Node(text)).addComponent(Label)
  own.text = text
  return own
}

let watched: ReturnType<typeof watchDrawing>

beforeEach(() => {
  testGame()
  watched = watchDrawing()
})

/**
 * A function, because the entries must be read after the latest advance. Entries without words
 * give undefined.
 */
const words = () => watched.drawn.map((one) => one.text)

test('a frame is drawn only when something visible has changed', () => {
  const { node } = sprite('a', game.root)
  const hidden = game.root.addChild(new Node())
  hidden.active = false
  advance(1)
  expect(watched.frames).toBe(1)
  // Neither line may cause a frame: the first moves an inactive node, the second writes the value
  // that is already there.
  hidden.x = 5
  node.x = 0
  advance(0.1)
  expect(watched.frames).toBe(1)
  node.x = 5
  advance(0.1)
  expect(watched.frames).toBe(2)
})

test('children fade with their parents, and a fully faded node is not drawn', () => {
  const parent = sprite('parent', game.root)
  const child = sprite('child', parent.node)
  // Opacity runs to 255, so 51 is 0.2. The colour's alpha, hex 80, is 128 / 255 or about 0.502,
  // which gives 0.100. The child takes both over and halves them with its 127.5: 0.050.
  parent.node.opacity = 51
  parent.colour = '#ffffff80'
  child.node.opacity = 127.5
  advance(FRAME)
  expect(watched.drawn.map((one) => one.at?.alpha.toFixed(3))).toEqual(['0.100', '0.050'])
  parent.node.opacity = 0
  advance(FRAME)
  expect(watched.drawn).toEqual([])
})

test('level order draws the same places of all cells together, and masks cut nothing there', () => {
  const content = game.root.addChild(new Node())
  for (const name of ['1', '2']) {
    const cell = label(name, content).node
    cell.addComponent(Mask)
    const a = label(`${name}a`, cell).node
    label(`${name}aa`, a)
    label(`${name}b`, cell)
  }
  const odd = label('3', content).node
  label('hidden', odd).node.active = false
  advance(FRAME)
  // Each undefined is an entry of a mask, one before the cell's words and one after them. Cell 3
  // has no mask, and its only child is inactive.
  expect(words()).toEqual([
    undefined,
    '1',
    '1a',
    '1aa',
    '1b',
    undefined,
    undefined,
    '2',
    '2a',
    '2aa',
    '2b',
    undefined,
    '3',
  ])
  content.levelOrder = true
  advance(FRAME)
  // Cells are walked side by side, but still depth first: 1aa and 2aa come before 1b and 2b. The
  // entries of the masks are gone.
  expect(words()).toEqual(['1', '2', '3', '1a', '2a', '1aa', '2aa', '1b', '2b'])
  content.levelOrder = false
  advance(FRAME)
  expect(words().filter(Boolean)).toEqual(['1', '1a', '1aa', '1b', '2', '2a', '2aa', '2b', '3'])
})

test('a trimmed picture lies where it did in the full one', () => {
  const own = game.root.addChild(new Node()).addComponent(Sprite)
  own.frame = picture(50, 25, { full: [100, 100], offset: [10, 20] })
  expect([own.node.width, own.node.height]).toEqual([50, 25])
  own.size = 'raw'
  expect([own.node.width, own.node.height]).toEqual([100, 100])
  own.size = 'custom'
  own.node.setSize(200, 200).setAnchor(0, 0)
  advance(FRAME)
  const [, , left, bottom, right, top] = watched.drawn[0]?.values ?? []
  // The full picture of 100 is stretched to 200, so everything doubles. The offset counts from the
  // upper left: left is 10 * 2 = 20, top is 200 - 20 * 2 = 160, and the trimmed 50 by 25 becomes
  // 100 by 50.
  expect([left, bottom, right, top]).toEqual([20, 110, 120, 160])
})

// The smaller of the two scales counts. For 60 by 30 in 200 by 20 that is 20 / 30, which gives 40
// by 20 round the middle; in 20 by 200 it is 20 / 60, which gives 20 by 10.
test.each([
  ['a broad place', 200, 20, [-20, -10, 20, 10]],
  ['a narrow one', 20, 200, [-10, -5, 10, 5]],
])('a fitted picture keeps its shape in %s', (_, width, height, corners) => {
  const own = sprite('words', game.root)
  Object.assign(own, { frame: picture(60, 30), size: 'custom', mode: 'fitted' })
  own.node.setSize(width, height)
  advance(FRAME)
  expect(watched.drawn[0]?.values.slice(2, 6)).toEqual(corners)
})

test('a covering picture keeps its shape and is cut off at its sides', () => {
  const own = sprite('land', game.root)
  Object.assign(own, { frame: picture(60, 30), size: 'custom', mode: 'covering' })
  own.node.setSize(40, 40)
  advance(FRAME)
  // Here the larger scale counts, 40 / 30, so the picture would be 80 by 40. Half its width is
  // shown, from a quarter to three quarters, which is 0.125 to 0.375 on the page.
  expect(watched.drawn[0]?.values.slice(2, 10)).toEqual([-20, -20, 20, 20, 0.125, 0, 0.375, 0.5])
})

test('nine-slice keeps its edges, tiles repeat, a fill shows its share', () => {
  const own = game.root.addChild(new Node()).addComponent(Sprite)
  own.size = 'custom'
  own.frame = picture(30, 30, { insets: [10, 10, 10, 10] })
  own.node.setSize(100, 20).setAnchor(0, 0)
  // The different x values among the corners, in order: the places where the picture is cut from
  // left to right.
  const across = () => {
    advance(FRAME)
    const points = watched.drawn[0]?.values[2] as Float32Array
    return [...new Set(points.filter((_, i) => i % 2 === 0))].sort((a, b) => a - b)
  }
  own.mode = 'sliced'
  expect(across()).toEqual([0, 10, 90, 100])
  // The order is top, right, bottom, left, so the cuts are at 5 and at 100 - 30 = 70. The sprite's
  // own insets go before those of its frame.
  own.insets = [0, 30, 0, 5]
  expect(across()).toEqual([0, 5, 70, 100])
  own.mode = 'tiled'
  expect(across()).toEqual([0, 30, 60, 90, 100])
  own.mode = 'filled'
  own.fill = 0.25
  expect(across()).toEqual([0, 25])
  own.fillFrom = 'right'
  expect(across()).toEqual([75, 100])
})

test('a ring grows round its middle, from the top', () => {
  const own = game.root.addChild(new Node()).addComponent(Sprite)
  Object.assign(own, { size: 'custom', mode: 'filled', frame: picture(30, 30) })
  own.node.setSize(200, 100).setAnchor(0, 0)
  const area = () => {
    advance(FRAME)
    const points = (watched.drawn[0]?.values[2] ?? []) as Float32Array
    const xs = points.filter((_, i) => i % 2 === 0)
    const ys = points.filter((_, i) => i % 2 === 1)
    // Rounded because the corners come from sines and cosines and are kept as 32-bit floats.
    return [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)].map(Math.round)
  }
  own.fillFrom = 'clockwise'
  own.fill = 0.25
  expect(area()).toEqual([100, 200, 50, 100])
  own.fillFrom = 'counterclockwise'
  expect(area()).toEqual([0, 100, 50, 100])
  own.fill = 0.5
  expect(area()).toEqual([0, 100, 0, 100])
  own.fill = 1
  expect(area()).toEqual([0, 200, 0, 100])
})

test('a label takes the size of its words, at once', () => {
  const own = label('神兽')
  own.size = 20
  expect([own.node.width, own.textWidth]).toEqual([40, 40])
  own.text = '神兽\n神兽神兽'
  expect([own.node.width, own.node.height]).toEqual([80, 55])
  own.overflow = 'grow'
  own.lineHeight = 30
  own.node.width = 40
  // At a width of two letters the second line breaks in two, which makes three lines of 30. The
  // height is right without a frame in between.
  expect(own.node.height).toBe(90)
  own.lines = 2
  expect(own.node.height).toBe(60)
  advance(FRAME)
  expect(words()).toEqual(['神兽', '神…'])
})

test('a label takes another colour as a whole, also where it had two', () => {
  const own = label('金')
  // The order matters: colour is set first, because setting it clears bottomColour.
  Object.assign(own, { colour: '#fff6c4', bottomColour: '#ffc54e' })
  expect([own.colour, own.bottomColour]).toEqual(['#fff6c4', '#ffc54e'])
  own.colour = '#1d7a52'
  expect([own.colour, own.bottomColour]).toEqual(['#1d7a52', undefined])
})

test('a label on something grey has a grey outline, and its own one afterwards', () => {
  const own = Object.assign(label('挑战'), { outline: '#4f0f10' })
  const outline = () => {
    advance(FRAME)
    return (watched.drawn[0]?.values[1] as { style: { outline: string } } | undefined)?.style.outline
  }
  own.grey = true
  expect(outline()).toBe('#222222ff')
  own.grey = false
  expect(outline()).toBe('#4f0f10')
})

test('words of one line shrink a little, then end with dots', () => {
  const own = label('12345678')
  Object.assign(own, { size: 40, overflow: 'shrink' })
  own.node.setSize(150, 50)
  advance(FRAME)
  expect(words()).toEqual(['12345678'])
  // At size 40 compose allows no squeeze below 0.75, the larger of 0.75 and 20 / 40. The room is
  // then 100 / 40 / 0.75, about 3.3 letter sizes, and what goes beyond it is cut.
  own.node.width = 100
  advance(FRAME)
  expect(words()[0]).toMatch(/^123.*…$/)
})

test('tones colour marked words; brackets that name none are words', () => {
  texts.tones = { good: '#00ff00' }
  label('攻击 [good]+12[/] [S1]名')
  advance(FRAME)
  const runs = watched.drawn.map((one) => one.values[1] as { text: string; style: { colour: string } })
  expect(runs.map((run) => [run.text, run.style.colour])).toEqual([
    ['攻击 ', '#ffffff'],
    ['+12', '#00ff00'],
    [' [S1]名', '#ffffff'],
  ])
  // The tones belong to the shared texts, so they are emptied for the tests that follow.
  texts.tones = {}
})

test('a bitmap font writes with pictures', () => {
  const texture = new Texture(100, 50, page)
  const font = readBitmapFont(
    'info face="n" size=20\ncommon lineHeight=24\nchar id=49 x=10 y=0 width=8 height=20 xoffset=1 yoffset=2 xadvance=10',
    texture,
  )
  expect(font).toBeInstanceOf(BitmapFont)
  const own = label('11')
  Object.assign(own, { font, size: 40 })
  expect(own.node.width).toBe(40)
  advance(FRAME)
  const [, , points, uvs] = (watched.drawn[0] as Drawn).values as [unknown, unknown, Float32Array, Float32Array]
  // Size 40 doubles the font's 20, so each letter advances 20. The first starts at -20 + 1 * 2 =
  // -18, the second, eight numbers later, at 2. On the page, 10 of 100 pixels within half a page
  // is 0.05.
  expect([points.length, points[0], points[8], uvs[0]?.toFixed(2)]).toEqual([16, -18, 2, '0.05'])
})

// The first text has no letters at all, the second announces two and holds one, as when a file
// breaks off.
test.each([
  ['<p>back soon</p>'],
  ['info face="n" size=20\ncommon lineHeight=24\nchars count=2\nchar id=49 x=10 y=0 width=8 height=20 xadvance=10'],
])('what is no whole bitmap font is refused, and asked for anew: %s', (text) => {
  expect(() => readBitmapFont(text, new Texture(100, 50, page))).toThrow('letters')
})

test('tags are read into pieces', () => {
  // The hard cases: a ">" within quotes does not end its tag, "1<2" begins none, and the last
  // closing tag has nothing to close and is dropped.
  const text = `a<color=#ff0000>b<size='30'><b>c</b></size></color><on click="go" param='x>y'>d</on><br/>e &lt;f> 1<2<img src=gold width=20 /></i>`
  expect(readTags(text)).toEqual([
    { text: 'a' },
    { text: 'b', colour: '#ff0000' },
    { text: 'c', colour: '#ff0000', size: 30, bold: true },
    { text: 'd', click: 'go', param: 'x>y' },
    { text: '\n' },
    { text: 'e <f> 1<2' },
    expect.objectContaining({ image: 'gold', width: 20 }),
  ])
})

test('rich text breaks its lines and hears taps on its links', () => {
  const own = game.root.addChild(new Node('rich')).addComponent(RichText)
  Object.assign(own, { size: 20, maxWidth: 100 })
  own.text = '神兽<on click=open param=7>神兽神兽神</on>'
  expect([own.node.width, own.node.height]).toEqual([100, 55])
  const heard: string[] = []
  own.onLink = (name, param) => heard.push(`${name} ${param}`)
  const box = own.node.worldBox()
  // Five letters fit a line, so the link covers the last three above and the two below. The first
  // tap meets plain words, the last lies behind the end of the second line.
  tap({ x: box.x + 10, y: box.y + 45 })
  tap({ x: box.x + 60, y: box.y + 45 })
  tap({ x: box.x + 10, y: box.y + 10 })
  tap({ x: box.x + 60, y: box.y + 10 })
  expect(heard).toEqual(['open 7', 'open 7'])
  advance(FRAME)
  expect(words()).toEqual(['神兽', '神兽神', '兽神'])
  const under = game.root.addChild(new Node('under'))
  under.siblingIndex = 0
  under.setSize(400, 400)
  under.on(TouchEventName.End, () => heard.push('under'))
  own.text = '神兽神兽'
  tap({ x: box.x + 10, y: box.y + 45 })
  expect(heard.slice(2)).toEqual(['under'])
})

test('a shape keeps its drawing until it is cleared', () => {
  const shape = game.root.addChild(new Node()).addComponent(Shape)
  shape.rect(0, 0, 10, 10).fill('#ff0000').line(0, 0, 5, 5).stroke('#00ff00', 2)
  advance(FRAME)
  const drawing = watched.drawn[0]?.values[1] as { paths: readonly { fill?: number; width: number }[] }
  // Filling ends a path, so the line's stroke does not also go round the rectangle.
  expect(drawing.paths.map((path) => [path.fill === undefined, path.width])).toEqual([
    [false, 0],
    [true, 2],
  ])
  shape.clear()
  advance(FRAME)
  expect(watched.drawn).toEqual([])
})

test('a node outside the screen or a mask is not in view', () => {
  const view = game.root.addChild(new Node()).setSize(100, 100)
  view.addComponent(Mask)
  const node = view.addChild(new Node()).setSize(50, 50)
  expect(game.inView(node)).toBe(true)
  // The mask reaches to 50 and the node now begins at 80 - 25 = 55. Further down it is back inside
  // the mask, but the mask itself is far off.
  node.x = 80
  expect(game.inView(node)).toBe(false)
  view.x = 1000
  node.x = 0
  expect(game.inView(node)).toBe(false)
})
