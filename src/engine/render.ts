// The renderer, as the engine uses it. Places on the screen are logical pixels, y upwards from the lower left.

/** Where a node's own points land on the screen: x' = a x + c y + tx, y' = b x + d y + ty. Overwritten in place. */
export interface Placement {
  a: number
  b: number
  c: number
  d: number
  tx: number
  ty: number
  /** 0 to 1, with that of all parents */
  alpha: number
}

/** where a picture lies on a texture page; edges from 0 to 1, counted from the upper left */
export interface Picture {
  page: number
  left: number
  top: number
  right: number
  bottom: number
  /** without holes: nothing behind it can be seen */
  solid?: boolean
}

/** Pictures move between pages of many sizes; `before` is a copy. */
export const isStillAt = (picture: Picture, before: Picture | undefined): boolean =>
  picture.page === before?.page &&
  picture.left === before.left &&
  picture.top === before.top &&
  picture.right === before.right &&
  picture.bottom === before.bottom

/** how a quad is coloured; may be added up */
export const PLAIN = 0
export const GREY = 1
export const ADDITIVE = 2
/** only for figures: each of these takes a draw call of its own */
export const MULTIPLY = 4
export const SCREEN = 8

export interface TextStyle {
  /** name of a font family; empty for the system's */
  font: string
  size: number
  bold: boolean
  italic: boolean
  underline: boolean
  colour: string
  /** letters run from `colour` above to this one below */
  bottomColour?: string
  outline?: string
  outlineWidth: number
  /** y upwards */
  shadow?: { colour: string; x: number; y: number }
  /** between letters */
  spacing: number
}

/** A run of letters of one style on one line. Never changed: other words are another object. */
export interface TextLine {
  readonly text: string
  readonly style: TextStyle
  /** in logical pixels, as the ruler says */
  readonly width: number
  /** the renderer's own notes about the paths */
  cache: unknown
}

/** colours are packed, red in the lowest byte; outlines have no dents */
export interface DrawnPath {
  /** x y of each corner in the node's space; curves are given as short straight pieces */
  points: readonly number[]
  closed: boolean
  fill?: number
  stroke?: number
  width: number
}

/** Never changed: another drawing is another object. */
export interface Drawing {
  readonly paths: readonly DrawnPath[]
}

/** Takes drawings from back to front. Colours are packed 0xaabbggrr, white is -1. */
export interface Batch {
  /** a rectangle in the node's space; u0 v0 is the upper left corner on the page */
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
  ): void
  /** points (x y) in the node's space, uvs (x y) on the page; `order` names four corners for each quad */
  mesh(
    at: Placement,
    page: number,
    points: Float32Array,
    uvs: Float32Array,
    order: Uint16Array,
    colour: number,
    style: number,
  ): void
  /**
   * The same with points that are already on the screen, for figures. `dark` is the colour that replaces black, without an
   * alpha; 0 leaves it black.
   */
  quads(
    page: number,
    points: Float32Array,
    uvs: Float32Array,
    order: Uint16Array,
    colour: number,
    style: number,
    dark: number,
  ): void
  /** x is the left edge, y the middle of the line */
  text(at: Placement, line: TextLine, x: number, y: number): void
  shape(at: Placement, drawing: Drawing): void
  /**
   * From now on only the inside, or only the outside, of the rectangle is drawn. `soft` is the width of the fading edges: top,
   * right, bottom, left.
   */
  pushMask(
    at: Placement,
    left: number,
    bottom: number,
    right: number,
    top: number,
    inverted?: boolean,
    soft?: readonly [number, number, number, number],
  ): void
  /** the same with quads on the screen; they may overlap */
  pushOutline(points: Float32Array, order: Uint16Array): void
  popMask(): void
}

export interface Renderer {
  readonly batch: Batch
  /** around everything that a frame draws */
  begin(): void
  end(): void
  /** width of some words in parts of the letter size */
  measure(words: string, font: string, bold: boolean): number
  /** puts a decoded picture on a texture page */
  addPicture(source: unknown, width: number, height: number): Picture
  /** gives its room back */
  removePicture(picture: Picture): void
  /** calls of the last frame, and bytes of textures on the graphics chip */
  readonly cost?: { readonly calls: number; readonly bytes: number }
}
