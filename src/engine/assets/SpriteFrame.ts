import type { Picture } from '../render'
import { Asset } from './Asset'

/** top, right, bottom, left */
export type Insets = readonly [number, number, number, number]

/** A loaded picture file; frames of an atlas share one. */
export class Texture extends Asset {
  constructor(
    readonly width: number,
    readonly height: number,
    /** none when nothing is drawn, as in tests */
    public picture: Picture | null = null,
    private readonly onDispose?: (picture: Picture) => void,
  ) {
    super()
  }

  protected override dispose(): void {
    if (this.picture !== null) {
      this.onDispose?.(this.picture)
      this.picture = null
    }
  }
}

export interface FrameShape {
  /** upper left corner on the texture, and size there */
  rect?: readonly [number, number, number, number]
  /** with the empty edges that were cut off before packing */
  full?: readonly [number, number]
  /** how far from the upper left corner of the full picture the rest lies */
  offset?: readonly [number, number]
  /** edges that keep their size when the frame is stretched */
  insets?: Insets
}

/** One picture that a sprite can show. A reference to a picture of an atlas also holds the atlas. */
export class SpriteFrame extends Asset {
  atlas: Atlas | null = null
  /** the trimmed picture: its size, and its place in the full picture */
  readonly width: number
  readonly height: number
  readonly left: number
  readonly top: number
  readonly fullWidth: number
  readonly fullHeight: number
  insets: Insets
  /** shares of the texture's size */
  readonly u0: number
  readonly v0: number
  readonly u1: number
  readonly v1: number

  constructor(
    readonly texture: Texture,
    { rect = [0, 0, texture.width, texture.height], full, offset = [0, 0], insets = [0, 0, 0, 0] }: FrameShape = {},
  ) {
    super()
    const [x, y, width, height] = rect
    this.width = width
    this.height = height
    this.left = offset[0]
    this.top = offset[1]
    this.fullWidth = full?.[0] ?? width
    this.fullHeight = full?.[1] ?? height
    this.insets = insets
    this.u0 = x / texture.width
    this.v0 = y / texture.height
    this.u1 = (x + width) / texture.width
    this.v1 = (y + height) / texture.height
    this.need([texture])
  }

  override get isDrawn(): boolean {
    return true
  }

  override addRef(): this {
    this.atlas?.addRef()
    return super.addRef()
  }

  override decRef(release = true): this {
    super.decRef(release && this.atlas === null)
    this.atlas?.decRef(release)
    return this
  }

  override release(): void {
    if (this.atlas === null) {
      super.release()
    } else {
      this.atlas.release()
    }
  }
}

/** The pictures of one folder on a common page. */
export class Atlas extends Asset {
  constructor(private readonly frames: ReadonlyMap<string, SpriteFrame>) {
    super()
    for (const frame of frames.values()) {
      frame.atlas = this
    }
  }

  override get isDrawn(): boolean {
    return true
  }

  protected override dispose(): void {
    for (const frame of this.frames.values()) {
      frame.atlas = null
      frame.release()
    }
  }

  frame(name: string): SpriteFrame | null {
    return this.frames.get(name) ?? null
  }

  get names(): string[] {
    return [...this.frames.keys()]
  }
}
