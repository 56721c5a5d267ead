import { Component, game, intersects, type Node, register } from '../../engine'

/** Leaves children out of the picture while they lie outside an area; game logic never notices. */
export class OccCulling extends Component {
  static override readonly saved: readonly string[] = ['culling']
  /** the visible area */
  culling: Node | null = null

  override onEnable(): void {
    game.events.on('before-draw', this.hide, this)
    game.events.on('after-draw', this.showAgain, this)
  }

  override onDisable(): void {
    game.events.offTarget(this)
    this.showAgain()
  }

  private hide(): void {
    if (this.culling !== null) {
      const area = this.culling.worldBox()
      for (const child of this.node.children) {
        child.culled = child.active && !intersects(child.worldBox(), area)
      }
    }
  }

  private showAgain(): void {
    for (const child of this.node.children) {
      child.culled = false
    }
  }
}

register('OccCulling', OccCulling)
