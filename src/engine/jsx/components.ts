// The properties that prefabs save for each component. Other layers add theirs to the interface by declaration merging.
import type { FillFrom } from '../draw/Sprite'
import type { LayoutRules } from '../layout'

/** four numbers: top, right, bottom, left */
export type Edges = readonly [number, number, number, number]

/** a picture, another prefab, or a node of the same prefab; the engine puts the real thing in its place */
export interface ImageRef {
  $image: string
}
/** a font whose letters are pictures */
export interface FontRef {
  $font: string
}
export interface NodeRef {
  $node: string
}

export interface SavedSprite {
  frame?: ImageRef
  mode?: 'simple' | 'fitted' | 'covering' | 'sliced' | 'tiled' | 'filled'
  size?: 'trimmed' | 'raw' | 'custom'
  colour?: string
  grey?: boolean
  flipX?: boolean
  additive?: boolean
  /** the picture has no holes */
  solid?: boolean
  fill?: number
  fillFrom?: FillFrom
}

export interface SavedLabel {
  /** key of the language table; `text` for signs that are the same in every language */
  word?: string
  text?: string
  size: number
  lineHeight?: number
  font?: string | FontRef
  colour?: string
  bottomColour?: string
  outline?: string
  outlineWidth?: number
  align?: 'left' | 'centre' | 'right'
  vertical?: 'top' | 'middle' | 'bottom'
  overflow?: 'none' | 'shrink' | 'clamp' | 'grow'
  wrap?: boolean
  lines?: number
  spacing?: number
  bold?: boolean
}

export interface SavedRichText {
  align?: 'left' | 'centre' | 'right'
  word?: string
  text?: string
  size: number
  font?: string
  lineHeight?: number
  colour?: string
  outline?: string
  outlineWidth?: number
  maxWidth?: number
}

export interface SavedComponents {
  Layout?: LayoutRules
  Sprite?: SavedSprite
  Label?: SavedLabel
  RichText?: SavedRichText
  /** cuts its children off at the node's edges, or that far outside of them */
  Mask?: { inverted?: boolean; bleed?: Edges }
  ProgressBar?: { bar: NodeRef; progress?: number }
  Button?: { zoom?: number }
  Toggle?: { checked?: boolean; mark?: NodeRef }
  EditBox?: { placeholder?: string; maxLength?: number; multiline?: boolean; numeric?: boolean; label?: NodeRef }
  ScrollView?: { content: NodeRef; view: NodeRef; horizontal?: boolean; vertical?: boolean }
  BlockInput?: object
  /** frames a second that are enough while the player doesn't touch the screen */
  Calm?: { pictures: number }
}
