import type { Insets, SpriteFrame } from '../assets/SpriteFrame'
import { packColour } from '../colour'
import { Component } from '../component'
import { type Ground, noteGround } from '../ground'
import type { Axis, Content } from '../layout'
import { clamp } from '../math'
import type { Node } from '../node'
import { register } from '../registry'
import { ADDITIVE, type Batch, GREY, type Picture, type Placement } from '../render'
import { type FillFrom, fillMesh, type Mesh, slicedMesh, tiledMesh } from './meshes'

export type { FillFrom } from './meshes'

/**
 * Without a change of its shape, in the middle: `fitted` is as large as fits, `covering` fills the place and is cut off at
 * its sides
 */
export type SpriteMode = 'simple' | 'fitted' | 'covering' | 'sliced' | 'tiled' | 'filled'
/** whether the node takes the size of the trimmed picture, of the whole picture, or keeps its own */
export type SpriteSize = 'trimmed' | 'raw' | 'custom'

/** Shows a picture. */
export class Sprite extends Component implements Content, Ground {
  static override readonly saved = [
    'size',
    'mode',
    'frame',
    'colour',
    'grey',
    'fill',
    'fillFrom',
    'insets',
    'additive',
    'flipX',
    'solid',
  ]
  private picture: SpriteFrame | null = null
  private look: SpriteMode = 'simple'
  private sizing: SpriteSize = 'trimmed'
  private tint = -1
  private tintText = '#ffffff'
  private style = 0
  private share = 1
  private side: FillFrom = 'left'
  private ownInsets: Insets | undefined
  private isFlipped = false
  private isSolid = false
  /** the corners, as long as nothing changes */
  private mesh: Mesh | null = null

  get frame(): SpriteFrame | null {
    return this.picture
  }

  set frame(frame: SpriteFrame | null) {
    if (frame !== this.picture) {
      this.picture = frame
      this.isSolid = false
      this.fitNode()
      this.changed()
    }
  }

  get mode(): SpriteMode {
    return this.look
  }

  set mode(mode: SpriteMode) {
    this.look = mode
    this.changed()
  }

  get size(): SpriteSize {
    return this.sizing
  }

  set size(size: SpriteSize) {
    this.sizing = size
    this.tellLayout()
    this.fitNode()
    this.changed()
  }

  /** the picture is multiplied by it; its transparency also holds for the node's children */
  get colour(): string {
    return this.tintText
  }

  set colour(colour: string) {
    this.tintText = colour
    const packed = packColour(colour)
    this.tint = packed | (0xff << 24)
    this.node.ink = (packed >>> 24) / 255
    this.node.redraw()
  }

  get grey(): boolean {
    return (this.style & GREY) !== 0
  }

  set grey(grey: boolean) {
    this.setStyle(GREY, grey)
  }

  get additive(): boolean {
    return (this.style & ADDITIVE) !== 0
  }

  set additive(additive: boolean) {
    this.setStyle(ADDITIVE, additive)
  }

  /** how much of a filled sprite is seen, from 0 to 1 */
  get fill(): number {
    return this.share
  }

  set fill(fill: number) {
    const share = clamp(fill, 0, 1)
    if (share !== this.share) {
      this.share = share
      this.changed()
    }
  }

  get fillFrom(): FillFrom {
    return this.side
  }

  set fillFrom(side: FillFrom) {
    this.side = side
    this.changed()
  }

  /** edges that keep their size; those of the frame when none are set */
  get insets(): Insets | undefined {
    return this.ownInsets
  }

  set insets(insets: Insets | undefined) {
    this.ownInsets = insets
    this.changed()
  }

  get flipX(): boolean {
    return this.isFlipped
  }

  set flipX(flipX: boolean) {
    this.isFlipped = flipX
    this.changed()
  }

  /** the picture has no holes, though others on its page do; another one has to say so itself */
  get solid(): boolean {
    return this.isSolid
  }

  set solid(solid: boolean) {
    this.isSolid = solid
  }

  /** whether it hides everything behind it */
  get isGround(): boolean {
    const { picture, look, style } = this
    const page = picture?.texture.picture
    if (!picture || !page || look !== 'simple' || (style & ADDITIVE) !== 0) {
      return false
    }
    const isWhole = picture.fullWidth === picture.width && picture.fullHeight === picture.height
    return isWhole && (this.isSolid || page.solid === true)
  }

  override attached(): void {
    this.tellLayout()
  }

  override onDestroy(): void {
    this.node.ink = 1
    this.tellLayout(false)
  }

  /** a layout gives the node the size of its picture */
  private tellLayout(isPresent = true): void {
    const { node } = this
    if (isPresent && this.sizing !== 'custom') {
      node.content = this
    } else if (node.content === this) {
      node.content = null
    }
  }

  want(axis: Axis): number {
    const { picture, sizing } = this
    const size = sizing === 'raw' ? [picture?.fullWidth, picture?.fullHeight] : [picture?.width, picture?.height]
    return size[axis] ?? 0
  }

  least(axis: Axis): number {
    return this.want(axis)
  }

  override draw(batch: Batch, at: Placement): void {
    const { picture } = this
    const page = picture?.texture.picture
    if (picture === null || page === null || page === undefined) {
      return
    }
    if (this.look === 'simple' || this.look === 'fitted' || this.look === 'covering') {
      this.drawWhole(batch, at, picture, page)
      return
    }
    const { width, height, anchorX, anchorY } = this.node
    let { mesh } = this
    if (mesh === null || !mesh.fits(width, height, anchorX, anchorY, page)) {
      mesh = this.newMesh(picture, page)
      this.mesh = mesh
    }
    batch.mesh(at, page.page, mesh.points, mesh.uvs, mesh.order, this.tint, this.style)
  }

  private drawWhole(batch: Batch, at: Placement, frame: SpriteFrame, page: Picture): void {
    const { node } = this
    const { width, height } = this.look === 'fitted' ? fitted(node, frame) : node
    let left = (node.width - width) / 2 - node.width * node.anchorX
    let bottom = (node.height - height) / 2 - node.height * node.anchorY
    let right = left + width
    let top = bottom + height
    if (this.sizing !== 'trimmed' && (frame.fullWidth !== frame.width || frame.fullHeight !== frame.height)) {
      // the edges that were cut off for packing are still part of the picture
      const stretchX = width / frame.fullWidth
      const stretchY = height / frame.fullHeight
      const before = this.isFlipped ? frame.fullWidth - frame.left - frame.width : frame.left
      left += before * stretchX
      right = left + frame.width * stretchX
      top -= frame.top * stretchY
      bottom = top - frame.height * stretchY
    }
    const across = page.right - page.left
    const down = page.bottom - page.top
    const [cutX, cutY] = this.look === 'covering' ? cutOff(node, frame) : [0, 0]
    const u0 = page.left + across * (this.isFlipped ? frame.u1 - cutX : frame.u0 + cutX)
    const u1 = page.left + across * (this.isFlipped ? frame.u0 + cutX : frame.u1 - cutX)
    const v0 = page.top + down * (frame.v0 + cutY)
    const v1 = page.top + down * (frame.v1 - cutY)
    batch.quad(at, page.page, left, bottom, right, top, u0, v0, u1, v1, this.tint, this.style)
    if ((this.isSolid || page.solid === true) && at.alpha === 1 && this.isGround) {
      noteGround(this, at)
    }
  }

  private newMesh(frame: SpriteFrame, page: Picture): Mesh {
    const { node, isFlipped } = this
    if (this.look === 'sliced') {
      return slicedMesh(node, frame, page, this.ownInsets ?? frame.insets, isFlipped)
    }
    return this.look === 'tiled'
      ? tiledMesh(node, frame, page, isFlipped)
      : fillMesh(node, frame, page, this.share, this.side, isFlipped)
  }

  private fitNode(): void {
    const { picture, sizing } = this
    if (picture !== null && sizing !== 'custom') {
      const isRaw = sizing === 'raw'
      this.node.setSize(isRaw ? picture.fullWidth : picture.width, isRaw ? picture.fullHeight : picture.height)
    }
  }

  private setStyle(bit: number, isOn: boolean): void {
    this.style = isOn ? this.style | bit : this.style & ~bit
    this.node.redraw()
  }

  private changed(): void {
    this.mesh = null
    this.node.redraw()
  }
}

/** the largest size with the shape of the picture */
function fitted(node: Node, { fullWidth, fullHeight }: SpriteFrame): { width: number; height: number } {
  const scale = Math.min(node.width / fullWidth, node.height / fullHeight)
  return { width: fullWidth * scale, height: fullHeight * scale }
}

/** the parts of the texture that lie beyond the node's edges, in shares */
function cutOff(node: Node, { fullWidth, fullHeight, texture }: SpriteFrame): [number, number] {
  const scale = Math.max(node.width / fullWidth, node.height / fullHeight)
  return [(fullWidth - node.width / scale) / 2 / texture.width, (fullHeight - node.height / scale) / 2 / texture.height]
}

register('Sprite', Sprite)
