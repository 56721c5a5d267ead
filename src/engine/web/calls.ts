// The WebGL calls of a frame: runs of quads that share textures and masks, in the order in which they are drawn.
import type { Pages } from './pages'
import { UNITS, type Uniforms } from './program'

/** edges in logical pixels, y upwards, and how far things fade at each; 0 for hard ones */
export interface Clip {
  left: number
  bottom: number
  right: number
  top: number
  softLeft: number
  softBottom: number
  softRight: number
  softTop: number
}

/**
 * Draw, multiply and screen: how colours are mixed with those behind them, where the stencil holds `depth`. Raise and lower
 * write a mask into the stencil instead of colours.
 */
export type Purpose = 'draw' | 'multiply' | 'screen' | 'raise' | 'lower'

export interface Call {
  first: number
  count: number
  /** by texture unit; -1: any page */
  pages: Int32Array
  pageCount: number
  clip: Clip | null
  depth: number
  purpose: Purpose
}

export function newCall(): Call {
  return { first: 0, count: 0, pages: new Int32Array(UNITS), pageCount: 0, clip: null, depth: 0, purpose: 'draw' }
}

const FAR = 1e6
const NO_CLIP: Clip = {
  left: 0,
  bottom: 0,
  right: 0,
  top: 0,
  softLeft: 0,
  softBottom: 0,
  softRight: 0,
  softTop: 0,
}

/** speaks to WebGL only where something differs from the call before */
export class CallPlayer {
  private bound = new Int32Array(UNITS).fill(-1)
  private changes = -1
  private clip: Clip | null = null
  private depth = 0
  private purpose: Purpose = 'draw'
  private uniforms: Uniforms | null = null
  private isSoft = false

  constructor(
    private readonly gl: WebGL2RenderingContext,
    private readonly pages: Pages,
  ) {}

  begin(uniforms: Uniforms): void {
    this.rest()
    if (this.changes !== this.pages.changes) {
      this.changes = this.pages.changes
      this.bindWhite()
    }
    this.uniforms = uniforms
    this.isSoft = true
    this.fade(null)
  }

  /** resets masks and hidden colours, so that other code can use WebGL */
  rest(): void {
    const { gl } = this
    this.clip = null
    this.depth = 0
    this.purpose = 'draw'
    this.blend('draw')
    gl.disable(gl.SCISSOR_TEST)
    gl.disable(gl.STENCIL_TEST)
    gl.colorMask(true, true, true, true)
  }

  play(call: Call, ratio: number): void {
    const { gl } = this
    this.bindPages(call)
    if (call.clip !== this.clip) {
      this.clip = call.clip
      this.scissor(call.clip, ratio)
      this.fade(call.clip)
    }
    if (call.depth !== this.depth || call.purpose !== this.purpose) {
      if (call.purpose !== this.purpose) {
        this.blend(call.purpose)
      }
      this.depth = call.depth
      this.purpose = call.purpose
      this.stencil(call.depth, call.purpose)
    }
    gl.drawElements(gl.TRIANGLES, call.count * 6, gl.UNSIGNED_INT, call.first * 24)
  }

  /** the shader knows all units, so old browsers warn of those that a call leaves empty */
  private bindWhite(): void {
    const { gl, pages } = this
    for (let unit = 0; unit < UNITS; unit++) {
      gl.activeTexture(gl.TEXTURE0 + unit)
      gl.bindTexture(gl.TEXTURE_2D, pages.textureOf(pages.white.page))
    }
    this.bound.fill(pages.white.page)
  }

  private bindPages(call: Call): void {
    const { gl, bound } = this
    for (let unit = 0; unit < UNITS; unit++) {
      const page = call.pages[unit] as number
      if (page >= 0 && bound[unit] !== page) {
        bound[unit] = page
        gl.activeTexture(gl.TEXTURE0 + unit)
        gl.bindTexture(gl.TEXTURE_2D, this.pages.textureOf(page))
      }
    }
  }

  private scissor(clip: Clip | null, ratio: number): void {
    const { gl } = this
    if (clip === null) {
      gl.disable(gl.SCISSOR_TEST)
      return
    }
    const left = Math.round(clip.left * ratio)
    const bottom = Math.round(clip.bottom * ratio)
    gl.enable(gl.SCISSOR_TEST)
    gl.scissor(left, bottom, Math.round(clip.right * ratio) - left, Math.round(clip.top * ratio) - bottom)
  }

  /** hard edges are the scissor's; to the shader they are far away */
  private fade(clip: Clip | null): void {
    const { gl, uniforms } = this
    const isSoft = clip !== null && clip.softLeft + clip.softBottom + clip.softRight + clip.softTop > 0
    if (uniforms === null || (!isSoft && !this.isSoft)) {
      return
    }
    this.isSoft = isSoft
    const place = (edge: number, soft: number, far: number) => (isSoft && soft > 0 ? edge : far)
    const slope = (soft: number) => (isSoft && soft > 0 ? 1 / soft : 1)
    const { left, bottom, right, top, softLeft, softBottom, softRight, softTop } = clip ?? NO_CLIP
    gl.uniform4f(
      uniforms.edges,
      place(left, softLeft, -FAR),
      place(bottom, softBottom, -FAR),
      place(right, softRight, FAR),
      place(top, softTop, FAR),
    )
    gl.uniform4f(uniforms.slopes, slope(softLeft), slope(softBottom), slope(softRight), slope(softTop))
  }

  private blend(purpose: Purpose): void {
    const { gl } = this
    gl.blendFunc(
      purpose === 'multiply' ? gl.DST_COLOR : gl.ONE,
      purpose === 'screen' ? gl.ONE_MINUS_SRC_COLOR : gl.ONE_MINUS_SRC_ALPHA,
    )
  }

  private stencil(depth: number, purpose: Purpose): void {
    const { gl } = this
    const writes = purpose === 'raise' || purpose === 'lower'
    gl.colorMask(!writes, !writes, !writes, !writes)
    if (depth === 0 && !writes) {
      gl.disable(gl.STENCIL_TEST)
      return
    }
    gl.enable(gl.STENCIL_TEST)
    gl.stencilFunc(gl.EQUAL, depth, 255)
    gl.stencilOp(gl.KEEP, gl.KEEP, purpose === 'raise' ? gl.INCR : purpose === 'lower' ? gl.DECR : gl.KEEP)
  }
}
