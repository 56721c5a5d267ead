import { Component, game, NodeEvent, register, Sprite, Widget } from '../../engine'
import { EventMessage, messages } from '../../framework'
import { SCREEN } from '../theme'

/** Makes a picture large enough to cover the screen, and never smaller than it was drawn. */
export class BgAdapter extends Component {
  override onLoad(): void {
    messages.on(EventMessage.GAME_RESIZE, this.fit, this)
  }

  override start(): void {
    this.fit()
  }

  override onDestroy(): void {
    messages.off(EventMessage.GAME_RESIZE, this.fit, this)
  }

  private fit(): void {
    const frame = this.getComponent(Sprite)?.frame
    if (frame) {
      const height = Math.max(SCREEN.height, game.view.height)
      this.node.setScale(Math.max(1, SCREEN.width / frame.fullWidth, height / frame.fullHeight))
    }
  }
}

/** Changes the node's size by factors, without scaling its children. */
export class ScaleSizeCom extends Component {
  static override readonly saved: readonly string[] = ['width', 'height', 'scaleX', 'scaleY']
  private _scaleX = 1
  private _scaleY = 1
  private _width: number | undefined
  private _height: number | undefined

  override start(): void {
    this._width ??= this.node.width
    this._height ??= this.node.height
    this.node.setSize(this._width * this._scaleX, this._height * this._scaleY)
  }

  get scaleX(): number {
    return this._scaleX
  }

  set scaleX(scale: number) {
    this._scaleX = scale
    this.node.width = (this._width ?? this.node.width) * scale
  }

  get scaleY(): number {
    return this._scaleY
  }

  set scaleY(scale: number) {
    this._scaleY = scale
    this.node.height = (this._height ?? this.node.height) * scale
  }

  get width(): number {
    return this._width ?? this.node.width
  }

  set width(width: number) {
    this._width = width
    this.node.width = width
  }

  get height(): number {
    return this._height ?? this.node.height
  }

  set height(height: number) {
    this._height = height
    this.node.height = height
  }
}

/** In a stack of blocks, makes room when one block grows: the parent grows, and later blocks move. */
export class ParentAdapter extends Component {
  private height = 0

  override start(): void {
    this.height = this.node.height
    this.node.on(NodeEvent.Size, this.onSize, this)
  }

  override onDestroy(): void {
    this.node.off(NodeEvent.Size, this.onSize, this)
  }

  private onSize(): void {
    const before = this.height
    if (this.node.height !== before && this.isInStack) {
      this.height = this.node.height
      this.push(this.node.height - before)
    }
  }

  private get isInStack(): boolean {
    return this.enabled && this.node.parent?.getComponent(ParentAdapter)?.enabled === true
  }

  /** Makes the parent grow, and moves the blocks below. */
  private push(change: number): void {
    const { parent } = this.node
    if (!parent) {
      return
    }
    parent.height += change
    if (parent.rules?.flow) {
      return
    }
    for (const below of parent.children.slice(this.node.siblingIndex + 1)) {
      const widget = below.getComponent(Widget)
      if (widget?.top) {
        widget.top += change
      }
    }
  }

  /** Takes the block out of the stack. @public */
  removeNode(height = this.node.height): void {
    if (this.isInStack) {
      this.push(-height)
      this.node.removeFromParent()
    }
  }
}

register('BgAdapter', BgAdapter)
register('ScaleSizeCom', ScaleSizeCom)
register('ParentAdapter', ParentAdapter)
