// Shows the cost of frames at the edge of the screen, for developers.
import { Component } from './component'
import { game } from './director'
import { Label } from './draw/Label'
import { Node } from './node'

/** milliseconds for which the figures are the mean */
const EVERY = 500
/** from the left and upper edge: there pages and battles have the least to read */
const PLACE = { x: 12, y: 250 } as const
const MEGABYTE = 2 ** 20

const now = (): number => game.clock.source.now()

class FrameMeter extends Component {
  private since = now()
  private begun = now()
  private frames = 0
  /** milliseconds of all frames so far: for the game itself, and for drawing it */
  private spent = { game: 0, drawing: 0 }

  override onEnable(): void {
    game.events.on('before-draw', this.endGame, this)
    game.events.on('after-draw', this.endFrame, this)
  }

  override onDisable(): void {
    game.events.offTarget(this)
  }

  override update(): void {
    game.nextFrame(() => {
      this.begun = now()
    })
  }

  private endGame(): void {
    this.spent.game += now() - this.begun
    this.begun = now()
  }

  private endFrame(): void {
    this.spent.drawing += now() - this.begun
    this.frames++
    const passed = now() - this.since
    if (passed >= EVERY) {
      this.tell(passed)
      this.since = now()
      this.frames = 0
      this.spent = { game: 0, drawing: 0 }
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
    const { width, height, safe } = game.view
    node.siblingIndex = game.root.children.length - 1
    node.setPosition(PLACE.x - width / 2, height / 2 - safe.top - PLACE.y)
    Object.assign(node.getComponent(Label) ?? {}, { text: lines.join('\n') })
  }
}

let shown: Node | null = null

export const frameStats = {
  get isShown(): boolean {
    return shown?.isValid === true
  },

  show(): void {
    if (!frameStats.isShown) {
      shown = game.root.addChild(new Node('frame statistics')).setAnchor(0, 1)
      shown.persistent = true
      Object.assign(shown.addComponent(Label), { size: 20, align: 'left', outline: '#000000' })
      shown.addComponent(FrameMeter)
    }
  },

  hide(): void {
    shown?.destroy()
    shown = null
  },
}
