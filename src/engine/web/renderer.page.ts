// Runs in the browser for browser.test.ts: draws scenes and gives the colours of single pixels.
import { ADDITIVE, MULTIPLY, type Picture, PLAIN, type Placement, SCREEN, type TextLine } from '../render'
import { decodePicture } from './files'
import { WebRenderer } from './renderer'

/**
 * Draws small test scenes through one shared WebRenderer on a 64 by 64 canvas and reads the result
 * back, so that a test can compare plain strings, numbers and flags. Exported functions add
 * pictures, draw them between the renderer's begin and end, and sample pixels chosen to lie well
 * inside the expected shapes. Canvas, context and renderer are shared by the whole module, so
 * pages, pictures and settings left by one scene are still there for the next. Scenes that count
 * memory therefore compare with a value taken beforehand.
 */
const SIZE = 64
const NO_STYLE = 0
const WHITE = -1

const canvas = document.createElement('canvas')
canvas.width = SIZE
canvas.height = SIZE
/**
 * This has to come before the renderer is made: a canvas keeps its first WebGL2 context, and the
 * renderer's own getContext call receives the same one with these attributes. Without
 * preserveDrawingBuffer, pixels read after an await could already be cleared.
 */
const gl = canvas.getContext('webgl2', { preserveDrawingBuffer: true, stencil: true }) as WebGL2RenderingContext
const renderer = new WebRenderer(canvas, () => undefined)
// Logical size equals canvas size, so one unit in a placement is one pixel in readPixels.
renderer.resize(SIZE, SIZE)

/**
 * A rotation by `turn` in radians followed by a shift; without a turn it is the identity moved to
 * (tx, ty).
 */
function at(tx: number, ty: number, turn = 0): Placement {
  const cos = Math.cos(turn)
  const sin = Math.sin(turn)
  return { a: cos, b: sin, c: -sin, d: cos, tx, ty, alpha: 1 }
}

function plain(colour: string, size = 16): Picture {
  const source = document.createElement('canvas')
  source.width = size
  source.height = size
  const context = source.getContext('2d') as CanvasRenderingContext2D
  context.fillStyle = colour
  context.fillRect(0, 0, size, size)
  return renderer.addPicture(source, size, size)
}

/**
 * The quad reaches `half` to each side of the placement's origin, so at(32, 32) with 32 fills the
 * canvas. The picture's page and edges are read at the moment of the call, which is why scenes
 * call this inside drawn.
 */
function show({ page, left, top, right, bottom }: Picture, place: Placement, half: number, style = NO_STYLE): void {
  renderer.batch.quad(place, page, -half, -half, half, half, left, top, right, bottom, WHITE, style)
}

/** y upwards, as 'r,g,b' */
function pixel(x: number, y: number): string {
  const found = new Uint8Array(4)
  gl.readPixels(x, y, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, found)
  return [...found.subarray(0, 3)].join()
}

/**
 * The scene comes as a callback because begin tidies the pages and may move pictures; places on a
 * page that were read earlier could be out of date.
 */
function drawn(draw: () => void): void {
  renderer.begin()
  draw()
  renderer.end()
}

const COLOURS = [
  '#ff0000',
  '#00ff00',
  '#0000ff',
  '#ffff00',
  '#ff00ff',
  '#00ffff',
  '#ffffff',
  '#808080',
  '#ff8000',
  '#004080',
  '#400000',
  '#004000',
]

/** each picture so large that it gets a page of its own: more pages than one draw call can use */
export function manyPages(): { seen: string[]; calls: number } {
  const pictures = COLOURS.map((colour) => plain(colour, 400))
  drawn(() => {
    for (const [i, picture] of pictures.entries()) {
      // Squares four pixels wide at a distance of five: the twelfth is centred on 57 and still
      // fits into the 64 columns.
      show(picture, at(2 + i * 5, 32), 2)
    }
  })
  const seen = pictures.map((_, i) => pixel(2 + i * 5, 32))
  for (const picture of pictures) {
    renderer.removePicture(picture)
  }
  return { seen, calls: renderer.batch.drawCalls }
}

/** A picture that reaches the graphics chip in strips, each of its colours from top to bottom. */
export async function tallPicture(): Promise<{ seen: string[]; painted: string[] }> {
  const colours = COLOURS.slice(0, 8)
  const source = document.createElement('canvas')
  source.width = 700
  source.height = 1000
  const context = source.getContext('2d') as CanvasRenderingContext2D
  for (const [i, colour] of colours.entries()) {
    context.fillStyle = colour
    context.fillRect(0, i * 125, 700, 125)
  }
  // The same picture goes in twice, as an ImageBitmap and as a canvas, so that both kinds of
  // source can be compared.
  const pictures = [await createImageBitmap(source), source].map((image) => renderer.addPicture(image, 700, 1000))
  const [seen, painted] = pictures.map((picture) => {
    drawn(() => show(picture, at(32, 32), 32))
    renderer.removePicture(picture)
    // Each band of 125 rows shrinks to 8 pixels. The top one covers y 56 to 63 and is read at 59,
    // the eighth at 59 - 56 = 3.
    return colours.map((_, i) => pixel(32, 59 - i * 8))
  }) as [string[], string[]]
  return { seen, painted }
}

/** The last pictures of a page move to a small page, without a visible change. */
export function leftovers(): { pages: number[]; seen: string[] } {
  const { pages } = renderer
  const before = pages.bytes
  // Measured from `before`, so that pages which earlier scenes left behind don't count.
  const taken = () => (pages.bytes - before) / (2048 * 1024 * 5.25)
  const pictures = Array.from({ length: 62 }, (_, i) => plain(COLOURS[i % COLOURS.length] as string, 300))
  const full = taken()
  const { page } = pages.white
  // Numbers 60 and 61, which are red and green because the twelve colours start over at 60.
  const last = pictures.slice(-2)
  // the first page stays full, so that there is no room on it
  for (const picture of pictures.filter((one) => one.page !== page && !last.includes(one))) {
    renderer.removePicture(picture)
  }
  // Tidying happens in begin, so even empty frames give the pages a chance to move what is left.
  for (let i = 0; i < 3; i++) {
    drawn(() => undefined)
  }
  const few = taken()
  drawn(() => {
    show(last[0] as Picture, at(16, 32), 16)
    // so small that it is seen at half its size
    show(last[1] as Picture, at(48, 32), 4)
  })
  const seen = [pixel(2, 32), pixel(30, 32), pixel(48, 32)]
  // This goes over the pictures removed above as well, and relies on a second removal of the same
  // one doing no harm.
  for (const picture of pictures) {
    renderer.removePicture(picture)
  }
  return { pages: [full, few], seen }
}

/** The last of many pictures has begun a new page: that one stays as it is while more may come, then it gets smaller. */
export function lastComer(): { soon: boolean; later: boolean } {
  const { pages } = renderer
  const pictures: Picture[] = []
  let before = pages.bytes
  const pass = (frames: number) => {
    for (let i = 0; i < frames; i++) {
      drawn(() => undefined)
    }
    return pages.bytes - before > 2048 * 1024 * 2
  }
  // Empty frames first, so that pages still due to shrink after earlier scenes do so before the
  // measuring starts.
  pass(40)
  do {
    // Taken again before each picture; when the loop ends it holds the bytes from just before the
    // new page, and pass measures against that.
    before = pages.bytes
    pictures.push(plain('#ff0000', 300))
  } while (pages.bytes <= before)
  // The frames add up, since properties are evaluated in order: `soon` is seen after 10 frames,
  // `later` after 40.
  const seen = { soon: pass(10), later: pass(30) }
  for (const picture of pictures) {
    renderer.removePicture(picture)
  }
  return seen
}

/** Fine stripes at an eighth of their size are seen as their mean: on a shared page, and on one of their own. */
export function smallStripes(): string[] {
  return [128, 512].map((size) => {
    const source = document.createElement('canvas')
    source.width = source.height = size
    const context = source.getContext('2d') as CanvasRenderingContext2D
    context.fillStyle = '#fff'
    // Two columns painted, two left clear. At an eighth of the size one screen pixel spans eight
    // columns, which is two full periods, so each pixel should get the same mean instead of
    // hitting a stripe or a gap.
    for (let x = 0; x < size; x += 4) {
      context.fillRect(x, 0, 2, size)
    }
    const picture = renderer.addPicture(source, size, size)
    drawn(() => show(picture, at(32, 32), size / 16))
    const seen = [-2, -1, 0, 1].map((x) => Number(pixel(32 + x, 32).split(',')[0]))
    renderer.removePicture(picture)
    // When a value falls outside the range, the numbers themselves are returned, so that a failing
    // test shows them.
    return seen.every((light) => light > 96 && light < 160) ? 'grey' : seen.join()
  })
}

/** the buffer grows in the middle of a mesh */
export function manyCorners(): string[] {
  const red = plain('#ff0000')
  const blue = plain('#0000ff')
  const quads = 3000
  const points = new Float32Array(quads * 8)
  const uvs = new Float32Array(quads * 8)
  // 12000 corners, well within the 65535 that a 16-bit index can reach.
  const order = Uint16Array.from({ length: quads * 4 }, (_, i) => i)
  drawn(() => {
    // only now, because pictures may move between two frames
    for (let quad = 0; quad < quads; quad++) {
      points.set([-4, 4, 4, 4, 4, -4, -4, -4], quad * 8)
      uvs.set([blue.left, blue.top, blue.right, blue.top, blue.right, blue.bottom, blue.left, blue.bottom], quad * 8)
    }
    // One square before the two meshes and one after them show whether corners on both sides of
    // the growth survive.
    show(red, at(10, 10), 4)
    renderer.batch.mesh(at(30, 10), blue.page, points, uvs, order, WHITE, NO_STYLE)
    renderer.batch.mesh(at(50, 10), blue.page, points, uvs, order, WHITE, NO_STYLE)
    show(red, at(50, 50), 4)
  })
  return [pixel(10, 10), pixel(30, 10), pixel(50, 10), pixel(50, 50)]
}

export function masks(): Record<string, string[]> {
  const red = plain('#ff0000')
  // At y 32 the upright mask spans x 16 to 48, so 24 and 40 are red while 8 and 56 stay clear.
  const columns = (y: number) => [8, 24, 40, 56].map((x) => (pixel(x, y) === '255,0,0' ? 'red' : 'clear'))
  const found: Record<string, string[]> = {}
  const test = (name: string, push: () => void, pops = 1) => {
    drawn(() => {
      push()
      show(red, at(32, 32), 32)
      // Each push needs its pop before the next square, which lies outside the upright mask and
      // shows only when that no longer cuts.
      for (let i = 0; i < pops; i++) {
        renderer.batch.popMask()
      }
      show(red, at(56, 4), 2)
    })
    found[name] = [...columns(32), pixel(56, 4) === '255,0,0' ? 'free again' : 'still cut']
  }
  const { batch } = renderer
  test('upright', () => batch.pushMask(at(32, 32), -16, -16, 16, 16))
  // A square turned by 45 degrees reaches 14 * 1.414, about 19.8, to each side along the middle
  // row: from 12.2 to 51.8.
  test('turned', () => batch.pushMask(at(32, 32, Math.PI / 4), -14, -14, 14, 14))
  test('inverted', () => batch.pushMask(at(32, 32), -16, -16, 16, 16, true))
  // The outer mask keeps x 0 to 32 and is turned a hair, so it isn't upright; the inner one takes
  // away 0 to 16. Only column 24 remains red.
  const twice = () => {
    batch.pushMask(at(16, 32, 0.001), -16, -32, 16, 32)
    batch.pushMask(at(8, 32), -8, -32, 8, 32, true)
  }
  test('inverted in another', twice, 2)
  return found
}

/** Red and black halves, the way figures are drawn on grey: as they are, with dark parts, multiplied, screened, cut. */
export function figureParts(): Record<string, string[]> {
  const source = document.createElement('canvas')
  source.width = source.height = 32
  const context = source.getContext('2d') as CanvasRenderingContext2D
  // The default fill is black, and red then covers the left half.
  context.fillRect(0, 0, 32, 32)
  context.fillStyle = '#ff0000'
  context.fillRect(0, 0, 16, 32)
  const grey = plain('#808080')
  const { batch } = renderer
  const points = Float32Array.of(0, 64, 64, 64, 64, 0, 0, 0)
  const order = Uint16Array.of(0, 1, 2, 3)
  const halves = renderer.addPicture(source, 32, 32)
  // Reads the red half, the black half and a grey square drawn last, which shows whether style and
  // mask end with the figure. The shader adds (alpha - colour) * dark: black turns fully into the
  // dark colour, and red gains whatever it lacks, so blue makes it magenta.
  const seen = (style: number, dark: number, outline?: Float32Array) => {
    drawn(() => {
      show(grey, at(32, 32), 32)
      const { page, left, top, right, bottom } = halves
      if (outline) {
        batch.pushOutline(outline, order)
      }
      batch.quads(
        page,
        points,
        Float32Array.of(left, top, right, top, right, bottom, left, bottom),
        order,
        WHITE,
        style,
        dark,
      )
      if (outline) {
        batch.popMask()
      }
      show(grey, at(60, 60), 4)
    })
    return [pixel(8, 32), pixel(56, 32), pixel(60, 60)]
  }
  return {
    plain: seen(PLAIN, 0),
    'with blue for black': seen(PLAIN, 0xff0000),
    multiplied: seen(MULTIPLY, 0),
    screened: seen(SCREEN, 0),
    added: seen(ADDITIVE, 0),
    cut: seen(PLAIN, 0, Float32Array.of(0, 64, 32, 64, 32, 0, 0, 0)),
  }
}

/** A half transparent red on white: as files usually have it, multiplied already, and larger than the chip takes. */
export async function decoded(): Promise<Record<string, string | number>> {
  const { pages } = renderer
  const file = async (colour: string) => {
    const source = document.createElement('canvas')
    source.width = source.height = 32
    const context = source.getContext('2d') as CanvasRenderingContext2D
    context.fillStyle = colour
    context.fillRect(0, 0, 32, 32)
    const blob = await new Promise<Blob | null>((done) => source.toBlob(done))
    return new Uint8Array((await blob?.arrayBuffer()) as ArrayBuffer)
  }
  const white = plain('#ffffff')
  const seen = async (colour: string, isMultiplied: boolean) => {
    const { picture, width } = await decodePicture(pages, await file(colour), 'red', isMultiplied)
    drawn(() => {
      show(white, at(32, 32), 32)
      show(picture, at(32, 32), 16)
    })
    // Half transparent red over white keeps red at 255 and leaves green near 127. Multiplying by
    // alpha twice would pull red down to about 191, which counts as dark.
    const [red, green] = pixel(32, 32).split(',').map(Number) as [number, number]
    return `${red > 250 && Math.abs(green - 127) < 3 ? 'clean' : 'dark'} ${width}`
  }
  const [usual, multiplied] = [await seen('#ff000080', false), await seen('#80000080', true)]
  const mistaken = await seen('#80000080', false)
  // Lowers the limit below the 32 pixels of the file. It isn't set back, so pictures decoded later
  // on this page meet it too.
  Object.assign(pages, { largest: 20 })
  return { usual, multiplied, mistaken, large: await seen('#ff000080', false) }
}

function line(text: string, font = ''): TextLine {
  const style = {
    font,
    size: 40,
    bold: false,
    italic: false,
    underline: false,
    colour: '#fff',
    outlineWidth: 0,
    spacing: 0,
  }
  return { text, style, width: 900, cache: null }
}

export function write(text: string, font: string): void {
  drawn(() => renderer.batch.text(at(0, 32), line(text, font), 0, 0))
}

/** more text at once than all usual pages hold, and one without a size; then a single line after it */
export function floodOfText(): { first: boolean; last: boolean } {
  const many = Array.from({ length: 240 }, (_, i) => line(`■■■■■■■■■■■■■■■■ ${i}`))
  const known = line('■')
  const lost = { ...known, style: { ...known.style, size: Number.NaN } }
  // Several places are tried, since a single one may fall on a gap or a soft edge of the letters.
  const isWhite = () => [0, 4, 8, 12, 16, 20].some((x) => pixel(x, 32) === '255,255,255')
  const shows = (one: TextLine) => {
    drawn(() => {
      for (const other of [lost, ...many]) {
        // Far below the canvas: the flood has to be handled but can't colour the pixels that are
        // read.
        renderer.batch.text(at(0, -500), other, 0, 0)
      }
      renderer.batch.text(at(0, 32), one, 0, 0)
    })
    return isWhite()
  }
  return { first: shows(many[0] as TextLine), last: shows(line('■■■')) }
}

/** A picture that is freed while the context is being restored leaves its place to others. */
export async function lostContext(): Promise<{ before: string; after: string; meanwhile: string }> {
  const red = plain('#ff0000')
  const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time))
  const again = async () => {
    // The delay keeps the restoring busy long enough for a removal and a new picture to fall into
    // it.
    await wait(50)
    return createImageBitmap(new ImageData(16, 16))
  }
  const leaving = renderer.addPicture({ image: await again(), again }, 16, 16)
  const draw = (picture: Picture) => {
    drawn(() => show(picture, at(32, 32), 8))
    return pixel(32, 32)
  }
  const before = draw(red)
  const extension = gl.getExtension('WEBGL_lose_context')
  extension?.loseContext()
  // The loss is reported by an event, not by the call, so wait until the renderer has heard of it.
  while (renderer.ready) {
    await wait(20)
  }
  // Drawing while the chip is away must simply pass without an error.
  draw(red)
  // Listens before the chip is given back. The renderer's own listener was added earlier and so
  // runs first: its restoring has begun when this resolves.
  const isBack = new Promise((resolve) => canvas.addEventListener('webglcontextrestored', resolve))
  extension?.restoreContext()
  await isBack
  renderer.removePicture(leaving)
  const fresh = plain('#00ff00')
  // Gives up after about two seconds, so that a failed return ends in wrong colours rather than an
  // endless wait.
  for (let i = 0; i < 100 && !renderer.ready; i++) {
    await wait(20)
  }
  return { before, after: draw(red), meanwhile: draw(fresh) }
}
