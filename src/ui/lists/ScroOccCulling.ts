import { Component, intersects, type Node, NodeEvent, register } from '../../engine'

/**
 * Spares the drawing of cells that lie outside of the visible area. They keep their room in the layout, so nothing
 * moves when they come back.
 */
export class ScroOccCulling extends Component {
  static override readonly saved: readonly string[] = ['culling', 'content', 'stopSizeChanged', 'stopScrolChanged']
  /** the visible area */
  culling: Node | null = null
  content: Node | null = null
  private _stopSizeChanged = false
  private _stopScrolChanged = false

  override onLoad(): void {
    this.scrolling()
  }

  override onEnable(): void {
    this.node.on('scrolling', this.onScrolling, this)
    this.node.on(NodeEvent.Size, this.onSizeChanged, this)
  }

  override onDisable(): void {
    this.node.offTarget(this)
  }

  /** cells that came or grew since then are looked at as well */
  override lateUpdate(_dt: number): void {
    if (!this._stopScrolChanged) {
      this.scrolling()
    }
  }

  private onScrolling(): void {
    if (!this._stopScrolChanged) {
      this.scrolling()
    }
  }

  private onSizeChanged(): void {
    if (!this._stopSizeChanged) {
      this.scrolling()
    }
  }

  /** one look at all cells */
  scrolling(): void {
    const { culling, content } = this
    if (culling === null || content === null) {
      return
    }
    const area = culling.worldBox()
    for (const child of content.children) {
      child.culled = !intersects(child.worldBox(), area)
    }
  }

  get stopSizeChanged(): boolean {
    return this._stopSizeChanged
  }

  set stopSizeChanged(isStopped: boolean) {
    if (this._stopSizeChanged !== isStopped) {
      this._stopSizeChanged = isStopped
      this.scrolling()
    }
  }

  get stopScrolChanged(): boolean {
    return this._stopScrolChanged
  }

  set stopScrolChanged(isStopped: boolean) {
    if (this._stopScrolChanged !== isStopped) {
      this._stopScrolChanged = isStopped
      this.scrolling()
    }
  }
}

register('ScroOccCulling', ScroOccCulling)
