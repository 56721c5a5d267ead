// Draws frames with WebGL2, and survives that the browser takes the graphics chip away for a while.
import type { Picture, Renderer } from '../render'
import { QuadBatch } from './batch'
import { CONTEXT, GROUND } from './context'
import { Pages } from './pages'
import { measureWords } from './type'
import { Words } from './words'

export class WebRenderer implements Renderer {
  readonly batch: QuadBatch
  readonly pages: Pages
  /** false while the graphics chip is lost or its pictures are still on their way back */
  ready: boolean
  private readonly gl: WebGL2RenderingContext
  private readonly words: Words
  private isBlank = true
  private width = 720
  private height = 1280

  /** `redraw` asks for a new frame, `lettersCame` for new line breaks as well */
  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly redraw: () => void,
    lettersCame: () => void = redraw,
  ) {
    const gl = canvas.getContext('webgl2', CONTEXT) as WebGL2RenderingContext | null
    if (gl === null) {
      throw new Error('This browser cannot show the game: it lacks WebGL2')
    }
    this.gl = gl
    this.ready = !gl.isContextLost()
    this.pages = new Pages(gl)
    this.words = new Words(this.pages, lettersCame)
    this.batch = new QuadBatch(gl, this.pages, this.words)
    canvas.addEventListener('webglcontextlost', (event) => {
      event.preventDefault()
      this.ready = false
      this.pages.lose()
    })
    canvas.addEventListener('webglcontextrestored', () => this.restore())
  }

  /** logical size of the screen */
  resize(width: number, height: number): void {
    this.width = width
    this.height = height
    const ratio = this.canvas.width / width
    if (ratio !== this.words.ratio) {
      this.words.reset()
      this.words.ratio = ratio
    }
  }

  begin(): void {
    if (this.ready) {
      this.pages.tidy()
    }
    this.words.nextFrame()
    this.batch.begin()
  }

  end(): void {
    if (!this.ready) {
      return
    }
    // the first frames have nothing to show yet, and the page has drawn the ground
    if (this.isBlank && this.batch.isEmpty) {
      this.batch.makeReady()
      return
    }
    this.isBlank = false
    const { gl, canvas } = this
    gl.viewport(0, 0, canvas.width, canvas.height)
    gl.clearColor(...GROUND)
    gl.clear(gl.COLOR_BUFFER_BIT | gl.STENCIL_BUFFER_BIT)
    this.batch.end(this.width, this.height, this.words.ratio)
  }

  measure(words: string, font: string, bold: boolean): number {
    return measureWords(words, font, bold)
  }

  addPicture(source: unknown, width: number, height: number): Picture {
    return this.pages.add(source, width, height)
  }

  removePicture(picture: Picture): void {
    this.pages.remove(picture)
  }

  get cost() {
    return { calls: this.batch.drawCalls, bytes: this.pages.bytes }
  }

  /** the last frame stays hidden until every picture is back, so that no half screen is shown */
  private async restore(): Promise<void> {
    this.words.reset()
    this.batch.restore()
    await this.pages.restore()
    if (!this.gl.isContextLost()) {
      this.ready = true
      this.redraw()
    }
  }
}
