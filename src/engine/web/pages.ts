// Texture pages: pictures share them, so that a screen needs few draw calls.
import type { Picture } from '../render'
import { UNITS } from './program'
import { type Place, Shelves } from './shelves'

export type Image = HTMLCanvasElement | HTMLImageElement | ImageBitmap

/** A decoded picture that can be had again when the graphics chip forgets it. Until then only its file is kept. */
export interface PictureSource {
  image: Image | null
  /** nothing behind it can be seen */
  solid?: boolean
  /** its colours are multiplied by their alpha already: only a page of its own takes them as they are */
  isMultiplied?: boolean
  again(): Promise<Image>
}

interface Page {
  texture: WebGLTexture | null
  width: number
  height: number
  /** has the picture in smaller sizes as well */
  halved: boolean
  /** null when one picture has the page to itself */
  shelves: Shelves | null
  pictures: Map<Picture, Held>
}

interface Held {
  source: PictureSource
  place: Place
}

interface Home {
  page: number
  place: Place
}

/** eight of the pages on which a release brings its small pictures */
const WIDTH = 2048
const HEIGHT = 1024
/** widths for the rest of a page; its height follows from them */
const LESS_WIDE = [WIDTH / 2, WIDTH * 0.75, WIDTH] as const
const ROW = 64
/** frames after which a new page holds the pictures that it was made for */
const CALM = 30
/** how much of a page its successor may take at most, or copying it wouldn't be worth while */
const WORTHWHILE = 7 / 8
/** a picture with more pixels gets a page of its own: a shared one would hold few of them, and much that is empty */
const LARGE = 384 * 384
/** the picture's edge goes on around it, or its neighbours would shine through when it is drawn small */
const MARGIN = 2

/** Pixels that go to the graphics chip at once: for more, a browser first makes itself a new buffer, and waits for the chip. */
const STRIP = 100_000

/** Sizes in which a picture is there, each half as large as the one before: an icon may be drawn at an eighth of its size. */
const LEVELS = 3
/** so that a place begins and ends between two pixels of the smallest size */
const GRID = 2 ** (LEVELS - 1)

const onGrid = (size: number): number => Math.ceil(size / GRID) * GRID

function isSource(source: unknown): source is PictureSource {
  return typeof source === 'object' && source !== null && 'again' in source
}

export class Pages {
  /** one white spot for plain colours */
  readonly white: Picture
  private readonly pages: (Page | undefined)[] = []
  /** pictures went: the others may fit on fewer pages */
  private isLoose = false
  /** Frames until pictures that have come lie closer together: more of them may be on their way. */
  private awaited = 0
  private readonly scratch = document.createElement('canvas')
  private readonly smaller = Array.from({ length: LEVELS - 1 }, () => document.createElement('canvas'))
  /** grows when textures go or are made anew under their old numbers: those that were in use may be others now */
  changes = 0

  /** pixels that the side of a page may have */
  readonly largest: number

  constructor(private readonly gl: WebGL2RenderingContext) {
    this.largest = gl.getParameter(gl.MAX_TEXTURE_SIZE)
    const spot = document.createElement('canvas')
    spot.width = 4
    spot.height = 4
    const context = spot.getContext('2d') as CanvasRenderingContext2D
    context.fillStyle = '#fff'
    context.fillRect(0, 0, 4, 4)
    const white = this.add(spot, 4, 4)
    white.left = white.right = (white.left + white.right) / 2
    white.top = white.bottom = (white.top + white.bottom) / 2
    this.white = white
  }

  /** that textures take on the graphics chip */
  get bytes(): number {
    return this.pages.reduce((sum, page) => sum + (page === undefined ? 0 : bytesOf(page)), 0)
  }

  textureOf(page: number): WebGLTexture | null {
    return this.pages[page]?.texture ?? null
  }

  add(from: unknown, width: number, height: number): Picture {
    const source: PictureSource = isSource(from)
      ? from
      : { image: from as Image, again: () => Promise.resolve(from as Image) }
    const { page, place } = source.isMultiplied ? this.roomAlone(width, height) : this.room(width, height)
    const sheet = this.pages[page] as Page
    const margin = sheet.shelves === null ? 0 : MARGIN
    const picture: Picture = {
      page,
      left: (place.x + margin) / sheet.width,
      top: (place.y + margin) / sheet.height,
      right: (place.x + margin + width) / sheet.width,
      bottom: (place.y + margin + height) / sheet.height,
      solid: source.solid === true,
    }
    sheet.pictures.set(picture, { source, place })
    this.upload(sheet, place, source.image as Image)
    this.forget(source)
    return picture
  }

  remove(picture: Picture): void {
    const sheet = this.pages[picture.page]
    const held = sheet?.pictures.get(picture)
    if (sheet === undefined || held === undefined) {
      return
    }
    sheet.pictures.delete(picture)
    sheet.shelves?.free(held.place)
    this.isLoose = true
    if (sheet.pictures.size === 0) {
      this.removePage(picture.page)
    }
  }

  /** a page that its owner fills by itself */
  addPage(width: number, height: number, halved = false, shelves: Shelves | null = null): number {
    const page: Page = { texture: null, width, height, halved, shelves, pictures: new Map() }
    page.texture = this.newTexture(page)
    const free = this.pages.indexOf(undefined)
    const number = free < 0 ? this.pages.length : free
    this.pages[number] = page
    return number
  }

  removePage(page: number): void {
    this.changes++
    this.gl.deleteTexture(this.textureOf(page))
    this.pages[page] = undefined
  }

  /** copies the upper left part of a canvas to a page */
  write(page: number, level: number, x: number, y: number, width: number, height: number, from: Image): void {
    this.hold(this.textureOf(page))
    this.copy(level, x, y, width, height, from)
  }

  /** Between two frames: the pictures on the emptiest page move to pages with enough room, or to a small one. */
  tidy(): void {
    this.isLoose ||= this.awaited === 1
    this.awaited = Math.max(0, this.awaited - 1)
    if (this.isLoose) {
      const shared = [...this.pages.keys()].filter((page) => this.pages[page]?.shelves)
      const [emptiest] = shared.sort((a, b) => this.used(a) - this.used(b))
      this.isLoose = emptiest !== undefined && (this.clear(emptiest) || shared.some((page) => this.shrink(page)))
    }
  }

  /** the graphics chip forgot everything */
  lose(): void {
    for (const page of this.pages) {
      if (page !== undefined) {
        page.texture = null
      }
    }
  }

  /** after the graphics chip forgot everything: new textures at once, then all pictures again */
  async restore(): Promise<void> {
    this.changes++
    for (const page of this.pages) {
      if (page !== undefined) {
        page.texture = this.newTexture(page)
      }
    }
    const all = this.pages.flatMap((page) =>
      [...(page?.pictures ?? [])].map(([picture, held]) => ({ page, picture, held })),
    )
    await Promise.all(
      all.map(async ({ page, picture, held }) => {
        const image = held.source.image ?? (await held.source.again())
        // its place may be another one's by now
        if (page?.pictures.get(picture) === held) {
          this.upload(page, held.place, image)
        }
      }),
    )
  }

  private forget(source: PictureSource): void {
    if (typeof ImageBitmap !== 'undefined' && source.image instanceof ImageBitmap) {
      source.image.close()
      source.image = null
    }
  }

  private room(width: number, height: number): Home {
    const wide = onGrid(width + 2 * MARGIN)
    const high = onGrid(height + 2 * MARGIN)
    if (wide * high > LARGE || wide > WIDTH || high > HEIGHT) {
      return this.roomAlone(width, height)
    }
    const shared = this.roomBeside(wide, high)
    if (shared !== null) {
      return shared
    }
    // where one is full, the next one seldom gets much
    const isFirst = !this.pages.some((page) => page?.shelves)
    const shelves = new Shelves(isFirst || wide > WIDTH / 2 ? WIDTH : WIDTH / 2, HEIGHT)
    this.awaited = CALM
    return { page: this.addPage(shelves.width, HEIGHT, true, shelves), place: shelves.put(wide, high) as Place }
  }

  private roomAlone(width: number, height: number): Home {
    return { page: this.addPage(width, height, true), place: { x: 0, y: 0, width, height } }
  }

  /** on a shared page that is there already */
  private roomBeside(width: number, height: number, except = -1): Home | null {
    for (let page = 0; page < this.pages.length; page++) {
      const place = page === except ? null : this.pages[page]?.shelves?.put(width, height)
      if (place) {
        return { page, place }
      }
    }
    return null
  }

  /** pixels that pictures take */
  private used(page: number): number {
    const held = [...(this.pages[page]?.pictures.values() ?? [])]
    return held.reduce((sum, { place }) => sum + place.width * place.height, 0)
  }

  /** false when the other pages lack the room */
  private clear(number: number): boolean {
    const page = this.pages[number] as Page
    const homes = new Map<Picture, Home>()
    for (const [picture, { place }] of page.pictures) {
      const home = this.roomBeside(place.width, place.height, number)
      if (home === null) {
        for (const { page: other, place: taken } of homes.values()) {
          this.pages[other]?.shelves?.free(taken)
        }
        return false
      }
      homes.set(picture, home)
    }
    this.moveAll(number, homes)
    return true
  }

  /** Pictures of many sizes leave gaps that nothing fits into: they get a page that is no larger than they need. */
  private shrink(number: number): boolean {
    const { width, height, pictures } = this.pages[number] as Page
    const tallestFirst = [...pictures].sort(([, one], [, other]) => other.place.height - one.place.height)
    const packed = packTightly(
      tallestFirst.map(([, { place }]) => place),
      width * height * WORTHWHILE,
    )
    if (packed === null) {
      return false
    }
    const { shelves, places } = packed
    const page = this.addPage(shelves.width, shelves.height, true, shelves)
    this.moveAll(number, new Map(tallestFirst.map(([picture], at) => [picture, { page, place: places[at] as Place }])))
    return true
  }

  /** the page itself goes */
  private moveAll(number: number, homes: ReadonlyMap<Picture, Home>): void {
    const page = this.pages[number] as Page
    const frame = this.gl.createFramebuffer()
    this.gl.bindFramebuffer(this.gl.FRAMEBUFFER, frame)
    for (const [picture, home] of homes) {
      this.move(picture, page, home)
    }
    this.gl.bindFramebuffer(this.gl.FRAMEBUFFER, null)
    this.gl.deleteFramebuffer(frame)
    this.removePage(number)
  }

  /** copies the picture within the graphics chip and notes its new place */
  private move(picture: Picture, from: Page, { page, place }: Home): void {
    const { gl } = this
    const to = this.pages[page] as Page
    const { source, place: old } = from.pictures.get(picture) as Held
    this.hold(to.texture)
    for (let level = 0; level < LEVELS; level++) {
      const [x, y, oldX, oldY, width, height] = [place.x, place.y, old.x, old.y, old.width, old.height].map(
        (length) => length >> level,
      ) as [number, number, number, number, number, number]
      gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, from.texture, level)
      gl.copyTexSubImage2D(gl.TEXTURE_2D, level, x, y, oldX, oldY, width, height)
    }
    to.pictures.set(picture, { source, place })
    const across = (u: number): number => (u * from.width - old.x + place.x) / to.width
    const down = (v: number): number => (v * from.height - old.y + place.y) / to.height
    picture.page = page
    picture.left = across(picture.left)
    picture.right = across(picture.right)
    picture.top = down(picture.top)
    picture.bottom = down(picture.bottom)
  }

  /** on a unit of its own: drawing finds its textures where it left them */
  private hold(texture: WebGLTexture | null): void {
    const { gl } = this
    gl.activeTexture(gl.TEXTURE0 + UNITS)
    gl.bindTexture(gl.TEXTURE_2D, texture)
  }

  private upload(page: Page, place: Place, image: Image): void {
    const { gl } = this
    this.hold(page.texture)
    if (page.shelves === null) {
      this.copy(0, 0, 0, place.width, place.height, image)
      gl.generateMipmap(gl.TEXTURE_2D)
      return
    }
    let { x, y, width, height } = place
    let larger = this.framed(place, image)
    this.copy(0, x, y, width, height, larger)
    for (const [at, canvas] of this.smaller.entries()) {
      const context = clean(canvas, width / 2, height / 2)
      context.drawImage(larger, 0, 0, width, height, 0, 0, width / 2, height / 2)
      ;[x, y, width, height] = [x / 2, y / 2, width / 2, height / 2]
      this.copy(at + 1, x, y, width, height, canvas)
      larger = canvas
    }
  }

  /** the picture with its edge stretched outwards */
  private framed(place: Place, image: Image): HTMLCanvasElement {
    const context = clean(this.scratch, place.width, place.height)
    const width = image.width
    const height = image.height
    context.drawImage(image, 0, 0, width + 2 * MARGIN, height + 2 * MARGIN)
    context.clearRect(MARGIN, MARGIN, width, height)
    context.drawImage(image, MARGIN, MARGIN, width, height)
    return this.scratch
  }

  private copy(level: number, x: number, y: number, width: number, height: number, from: Image): void {
    const { gl } = this
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true)
    const rows = Math.ceil(STRIP / width)
    for (let row = 0; row < height; row += rows) {
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, row)
      const high = Math.min(rows, height - row)
      gl.texSubImage2D(gl.TEXTURE_2D, level, x, y + row, width, high, gl.RGBA, gl.UNSIGNED_BYTE, from)
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0)
  }

  private newTexture({ width, height, halved }: Page): WebGLTexture | null {
    const { gl } = this
    const texture = gl.createTexture()
    const levels = halved ? Math.min(LEVELS, 1 + Math.floor(Math.log2(Math.max(width, height)))) : 1
    this.hold(texture)
    gl.texStorage2D(gl.TEXTURE_2D, levels, gl.RGBA8, width, height)
    // old browsers take a texture for unfinished, and so for black, until they know that no smaller level follows
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAX_LEVEL, levels - 1)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, levels > 1 ? gl.LINEAR_MIPMAP_LINEAR : gl.LINEAR)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, gl.LINEAR)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE)
    return texture
  }
}

const bytesOf = ({ width, height, halved }: Page): number => width * height * 4 * (halved ? (4 - GRID ** -2) / 3 : 1)

interface Packed {
  shelves: Shelves
  places: readonly Place[]
}

/** The smallest page for pictures of these sizes, the tallest first; null when it takes more than so many pixels. */
function packTightly(sizes: readonly Place[], most: number): Packed | null {
  const used = sizes.reduce((sum, { width, height }) => sum + width * height, 0)
  let best: Packed | null = null
  for (const width of LESS_WIDE) {
    const limit = best === null ? most : best.shelves.width * best.shelves.height - 1
    for (let height = Math.ceil(used / width / ROW) * ROW; width * height <= limit; height += ROW) {
      const packed = pack(sizes, new Shelves(width, height))
      if (packed !== null) {
        best = packed
        break
      }
    }
  }
  return best
}

function pack(sizes: readonly Place[], shelves: Shelves): Packed | null {
  const places: Place[] = []
  for (const { width, height } of sizes) {
    const place = shelves.put(width, height)
    if (place === null) {
      return null
    }
    places.push(place)
  }
  return { shelves, places }
}

function clean(canvas: HTMLCanvasElement, width: number, height: number): CanvasRenderingContext2D {
  if (canvas.width < width || canvas.height < height) {
    canvas.width = Math.max(canvas.width, width)
    canvas.height = Math.max(canvas.height, height)
  }
  const context = canvas.getContext('2d') as CanvasRenderingContext2D
  context.clearRect(0, 0, width, height)
  return context
}
