// Collects the quads of a frame. All corners go to the graphics chip at once, then few draw calls use them.
import { ADDITIVE, type Batch, type Drawing, PLAIN, type Placement, SCREEN, type TextLine } from '../render'
import { type Call, CallPlayer, newCall, type Purpose } from './calls'
import { isUpright, Masks, type Soft } from './masks'
import type { Pages } from './pages'
import { CORNER, describeCorners, newProgram, UNITS, type Uniforms, useProgram } from './program'
import { meshOf } from './shapes'
import type { Words } from './words'

const QUAD = CORNER * 4
const FIRST_ROOM = 4096
const WHITE = -1
const HARD: Soft = [0, 0, 0, 0]
const EVERYTHING: Placement = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0, alpha: 1 }

function fade(colour: number, alpha: number): number {
  return alpha === 1 ? colour : (((colour >>> 24) * alpha) << 24) | (colour & 0xffffff)
}

export class QuadBatch implements Batch {
  /** of the last frame, for figures and tests */
  drawCalls = 0
  private room = FIRST_ROOM
  private floats = new Float32Array(FIRST_ROOM * QUAD)
  private ints = new Uint32Array(this.floats.buffer)
  private count = 0
  /** Of the quad that comes next: numbers with a fraction that a large function is called with are made anew each time. */
  private readonly given = new Float64Array(8)
  private calls: Call[] = []
  private callCount = 0
  private call = newCall()
  /** which texture unit a page has in the current call; the stamp says whether that still holds */
  private readonly units: number[] = []
  private readonly stamps: number[] = []
  private stamp = 0
  /** the page that was last drawn from each texture unit, and in which call */
  private readonly held = new Int32Array(UNITS).fill(-1)
  private readonly heldIn = new Int32Array(UNITS)
  private readonly masks = new Masks()
  private readonly player: CallPlayer
  private program: WebGLProgram
  /** null until the first frame that needs them: the program is made while pictures are on their way */
  private uniforms: Uniforms | null = null

  constructor(
    private readonly gl: WebGL2RenderingContext,
    private readonly pages: Pages,
    private readonly words: Words,
  ) {
    this.player = new CallPlayer(gl, pages)
    this.program = this.prepare()
  }

  /** the graphics chip forgot everything */
  restore(): void {
    this.program = this.prepare()
    this.uniforms = null
  }

  /** makes everything that lives on the graphics chip */
  private prepare(): WebGLProgram {
    const { gl } = this
    const program = newProgram(gl)
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
    describeCorners(gl)
    gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, gl.createBuffer())
    this.describeQuads()
    gl.enable(gl.BLEND)
    gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA)
    return program
  }

  get isEmpty(): boolean {
    return this.count === 0
  }

  /** Waits for the program, and so for all that the graphics chip has to do before: best while that is little. */
  makeReady(): Uniforms {
    this.uniforms ??= useProgram(this.gl, this.program)
    return this.uniforms
  }

  begin(): void {
    this.count = 0
    this.callCount = 0
    this.masks.reset()
    this.startCall('draw')
  }

  /** width and height of the screen in logical pixels, and how many real ones each has */
  end(width: number, height: number, ratio: number): void {
    const { gl, player, calls } = this
    const uniforms = this.makeReady()
    gl.uniform2f(uniforms.size, width, height)
    gl.bufferData(gl.ARRAY_BUFFER, this.floats, gl.STREAM_DRAW, 0, this.count * QUAD)
    player.begin(uniforms)
    this.drawCalls = 0
    for (let i = 0; i < this.callCount; i++) {
      const call = calls[i] as Call
      if (call.count > 0) {
        player.play(call, ratio)
        this.drawCalls += 1
      }
    }
    player.rest()
  }

  quad(
    at: Placement,
    page: number,
    left: number,
    bottom: number,
    right: number,
    top: number,
    u0: number,
    v0: number,
    u1: number,
    v1: number,
    colour: number,
    style: number,
  ): void {
    const { given } = this
    given[0] = left
    given[1] = bottom
    given[2] = right
    given[3] = top
    given[4] = u0
    given[5] = v0
    given[6] = u1
    given[7] = v1
    this.putQuad(at, page, colour, style)
  }

  private putQuad(at: Placement, page: number, colour: number, style: number): void {
    const kind = this.unitOf(page) | (style << 3)
    const shown = fade(colour, at.alpha)
    this.makeRoom(1)
    const { floats, ints, given } = this
    const left = given[0] as number
    const bottom = given[1] as number
    const right = given[2] as number
    const top = given[3] as number
    const u0 = given[4] as number
    const v0 = given[5] as number
    const u1 = given[6] as number
    const v1 = given[7] as number
    const { a, b, c, d, tx, ty } = at
    const leftX = a * left + tx
    const leftY = b * left + ty
    const rightX = a * right + tx
    const rightY = b * right + ty
    const topX = c * top
    const topY = d * top
    const bottomX = c * bottom
    const bottomY = d * bottom
    const i = this.count * QUAD
    floats[i] = leftX + topX
    floats[i + 1] = leftY + topY
    floats[i + 2] = u0
    floats[i + 3] = v0
    ints[i + 4] = shown
    ints[i + 5] = kind
    floats[i + 6] = rightX + topX
    floats[i + 7] = rightY + topY
    floats[i + 8] = u1
    floats[i + 9] = v0
    ints[i + 10] = shown
    ints[i + 11] = kind
    floats[i + 12] = rightX + bottomX
    floats[i + 13] = rightY + bottomY
    floats[i + 14] = u1
    floats[i + 15] = v1
    ints[i + 16] = shown
    ints[i + 17] = kind
    floats[i + 18] = leftX + bottomX
    floats[i + 19] = leftY + bottomY
    floats[i + 20] = u0
    floats[i + 21] = v1
    ints[i + 22] = shown
    ints[i + 23] = kind
    this.count += 1
    this.call.count += 1
  }

  mesh(
    at: Placement,
    page: number,
    points: Float32Array,
    uvs: Float32Array,
    order: Uint16Array,
    colour: number,
    style: number,
  ): void {
    const kind = this.unitOf(page) | (style << 3)
    const shown = fade(colour, at.alpha)
    this.makeRoom(order.length / 4)
    const { floats, ints } = this
    const { a, b, c, d, tx, ty } = at
    let to = this.count * QUAD
    for (let i = 0; i < order.length; i++, to += CORNER) {
      const corner = (order[i] as number) * 2
      const x = points[corner] as number
      const y = points[corner + 1] as number
      floats[to] = a * x + c * y + tx
      floats[to + 1] = b * x + d * y + ty
      floats[to + 2] = uvs[corner] as number
      floats[to + 3] = uvs[corner + 1] as number
      ints[to + 4] = shown
      ints[to + 5] = kind
    }
    this.grew(order.length / 4)
  }

  quads(
    page: number,
    points: Float32Array,
    uvs: Float32Array,
    order: Uint16Array,
    colour: number,
    style: number,
    dark: number,
  ): void {
    if (style > ADDITIVE) {
      this.startCall(style === SCREEN ? 'screen' : 'multiply')
    }
    const kind = this.unitOf(page) | ((style & ADDITIVE) << 3) | (dark << 8)
    this.makeRoom(order.length / 4)
    const { floats, ints } = this
    let to = this.count * QUAD
    for (let i = 0; i < order.length; i++, to += CORNER) {
      const corner = (order[i] as number) * 2
      floats[to] = points[corner] as number
      floats[to + 1] = points[corner + 1] as number
      floats[to + 2] = uvs[corner] as number
      floats[to + 3] = uvs[corner + 1] as number
      ints[to + 4] = colour
      ints[to + 5] = kind
    }
    this.grew(order.length / 4)
    if (style > ADDITIVE) {
      this.startCall('draw')
    }
  }

  text(at: Placement, line: TextLine, x: number, y: number): void {
    const painted = this.words.find(line, at)
    if (painted === null) {
      return
    }
    const { page, ratio, u0, v0, u1, v1 } = painted
    const width = painted.width / ratio
    const half = painted.height / ratio / 2
    const left = x - painted.margin / ratio
    this.quad(
      this.words.sharp(at, left, y + half),
      page,
      left,
      y - half,
      left + width,
      y + half,
      u0,
      v0,
      u1,
      v1,
      WHITE,
      0,
    )
  }

  shape(at: Placement, drawing: Drawing): void {
    const { points, colours, order } = meshOf(drawing)
    const { page, left: u, top: v } = this.pages.white
    const kind = this.unitOf(page)
    this.makeRoom(order.length / 4)
    const { floats, ints } = this
    const { a, b, c, d, tx, ty, alpha } = at
    let to = this.count * QUAD
    for (let i = 0; i < order.length; i++, to += CORNER) {
      const corner = order[i] as number
      const x = points[corner * 2] as number
      const y = points[corner * 2 + 1] as number
      floats[to] = a * x + c * y + tx
      floats[to + 1] = b * x + d * y + ty
      floats[to + 2] = u
      floats[to + 3] = v
      ints[to + 4] = fade(colours[corner] as number, alpha)
      ints[to + 5] = kind
    }
    this.grew(order.length / 4)
  }

  pushMask(
    at: Placement,
    left: number,
    bottom: number,
    right: number,
    top: number,
    inverted = false,
    soft: Soft = HARD,
  ): void {
    const { masks } = this
    if (!inverted && isUpright(at)) {
      masks.narrow(at, left, bottom, right, top, soft)
      this.startCall('draw')
      return
    }
    if (inverted) {
      this.stencilAll('raise', masks.depth)
      this.startCall('lower', masks.depth + 1)
    } else {
      this.startCall('raise', masks.depth)
    }
    this.plain(at, left, bottom, right, top)
    masks.deepen()
    this.startCall('draw')
  }

  pushOutline(points: Float32Array, order: Uint16Array): void {
    const { masks } = this
    this.startCall('raise', masks.depth)
    // no colour of it is seen
    this.quads(this.pages.white.page, points, points, order, WHITE, PLAIN, 0)
    masks.deepen()
    this.startCall('draw')
  }

  popMask(): void {
    const { depth } = this.masks
    if (this.masks.leave()) {
      this.stencilAll('lower', depth)
    }
    this.startCall('draw')
  }

  private stencilAll(purpose: Purpose, depth: number): void {
    const far = 100000
    this.startCall(purpose, depth)
    this.plain(EVERYTHING, -far, -far, far, far)
  }

  private plain(at: Placement, left: number, bottom: number, right: number, top: number): void {
    const { page, left: u, top: v } = this.pages.white
    this.quad(at, page, left, bottom, right, top, u, v, u, v, WHITE, 0)
  }

  private startCall(purpose: Purpose, depth = this.masks.depth): void {
    const call = this.calls[this.callCount] ?? newCall()
    this.calls[this.callCount] = call
    this.callCount += 1
    call.first = this.count
    call.count = 0
    call.pageCount = 0
    call.pages.fill(-1)
    call.clip = this.masks.clip
    call.depth = depth
    call.purpose = purpose
    this.call = call
    this.stamp += 1
  }

  private unitOf(page: number): number {
    return this.stamps[page] === this.stamp ? (this.units[page] as number) : this.bind(page)
  }

  private bind(page: number): number {
    if (this.call.pageCount === UNITS) {
      this.startCall(this.call.purpose, this.call.depth)
    }
    const { call } = this
    const unit = this.unitFor(page)
    this.held[unit] = page
    this.heldIn[unit] = this.stamp
    call.pages[unit] = page
    call.pageCount += 1
    this.units[page] = unit
    this.stamps[page] = this.stamp
    return unit
  }

  /** the unit that has the page already, or the one that was unused for the longest time */
  private unitFor(page: number): number {
    const { held, heldIn, stamp } = this
    let oldest = -1
    for (let unit = 0; unit < UNITS; unit++) {
      if (heldIn[unit] === stamp) {
        continue
      }
      if (held[unit] === page) {
        return unit
      }
      if (oldest < 0 || (heldIn[unit] as number) < (heldIn[oldest] as number)) {
        oldest = unit
      }
    }
    return oldest
  }

  private grew(quads: number): void {
    this.count += quads
    this.call.count += quads
  }

  /** the buffers grow, so a full one never cuts a frame in two */
  private makeRoom(quads: number): void {
    if (this.count + quads > this.room) {
      while (this.count + quads > this.room) {
        this.room *= 2
      }
      const floats = new Float32Array(this.room * QUAD)
      floats.set(this.floats)
      this.floats = floats
      this.ints = new Uint32Array(floats.buffer)
      this.describeQuads()
    }
  }

  /** two triangles for each quad */
  private describeQuads(): void {
    const { gl } = this
    const order = new Uint32Array(this.room * 6)
    for (let quad = 0, i = 0, corner = 0; quad < this.room; quad++, i += 6, corner += 4) {
      order[i] = corner
      order[i + 1] = corner + 1
      order[i + 2] = corner + 2
      order[i + 3] = corner
      order[i + 4] = corner + 2
      order[i + 5] = corner + 3
    }
    gl.bufferData(gl.ELEMENT_ARRAY_BUFFER, order, gl.STATIC_DRAW)
  }
}
