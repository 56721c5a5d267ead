// What frames cost, in a corner of the screen: for developers.
import { game } from './director'
import { Label } from './draw/Label'
import { Node } from './node'

/** milliseconds for which the figures are the mean */
const EVERY = 500
const MARGIN = 16
const MEGABYTE = 2 ** 20

class FrameStats {
  private node: Node | null = null
  private since = 0
  private begun = 0
  private frames = 0
  /** milliseconds of all frames so far: for the game itself, and for drawing it */
  private spent = { game: 0, drawing: 0 }

  get isShown(): boolean {
    return this.node?.isValid === true
  }

  show(): void {
    if (!this.isShown) {
      this.node = game.root.addChild(new Node('frame statistics'))
      this.node.persistent = true
      this.node.setAnchor(0, 0)
      Object.assign(this.node.addComponent(Label), { size: 20, align: 'left', outline: '#000000', text: '…' })
      this.begin()
      game.nextFrame(this.beginFrame)
      game.events.on('before-draw', this.endGame, this)
      game.events.on('after-draw', this.endFrame, this)
    }
  }

  hide(): void {
    game.events.off('before-draw', this.endGame, this)
    game.events.off('after-draw', this.endFrame, this)
    this.node?.destroy()
    this.node = null
  }

  private begin(): void {
    this.since = game.clock.source.now()
    this.frames = 0
    this.spent = { game: 0, drawing: 0 }
  }

  private readonly beginFrame = (): void => {
    if (this.isShown) {
      this.begun = game.clock.source.now()
      game.nextFrame(this.beginFrame)
    }
  }

  private endGame(): void {
    const now = game.clock.source.now()
    this.spent.game += now - this.begun
    this.begun = now
  }

  private endFrame(): void {
    const now = game.clock.source.now()
    this.spent.drawing += now - this.begun
    this.frames++
    if (now - this.since >= EVERY) {
      this.tell(now - this.since)
      this.begin()
    }
  }

  private tell(passed: number): void {
    const { frames, spent, node } = this
    const { calls, bytes } = game.renderer?.cost ?? { calls: 0, bytes: 0 }
    const lines = [
      `${Math.round((1000 * frames) / passed)} fps`,
      `game ${(spent.game / frames).toFixed(1)} ms`,
      `drawing ${(spent.drawing / frames).toFixed(1)} ms`,
      `${calls} draw calls`,
      `textures ${Math.round(bytes / MEGABYTE)} MB`,
    ]
    if (node?.isValid) {
      const { width, height, safe } = game.view
      node.siblingIndex = -1
      node.setPosition(MARGIN - width / 2, MARGIN + safe.bottom - height / 2)
      Object.assign(node.getComponent(Label) ?? {}, { text: lines.join('\n') })
    }
  }
}

export const frameStats = new FrameStats()
