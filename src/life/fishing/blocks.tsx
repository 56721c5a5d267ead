// Blocks that the windows of a fishing contest share.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { Image, Item, Knob, Label, Layer, type Placed, Window, type Word } from '../../ui/blocks'

interface EventWindowProps extends Placed {
  title?: Word
  titleName?: string
  /** name of the close button */
  closeName?: string
  gap?: number
  width?: number
  children?: Child
}

/**
 * Width against which the margin beside a centred window is measured; `EventWindow` places its
 * close button by it.
 */
const SCREEN = 720

/** Layout of an event's window. Its close button is `imgClose`, since `btnClose` belongs to the event itself. */
export function EventWindow({
  title,
  titleName,
  closeName = 'imgClose',
  gap,
  width = 616,
  children,
  ...props
}: EventWindowProps) {
  // The close button hangs over the right edge by 14 at most, and by less if the margin is
  // narrower: a width of 616 gives max(-14, -52) = -14, while 700 gives max(-14, -10) = -10.
  // `props` come after `pin`, so a caller's own `pin` replaces the centring, but the button is
  // still placed as if the window were centred.
  return (
    <Window
      title={title}
      titleName={titleName}
      open
      gap={gap}
      width={width}
      pin={{ centreX: 0, centreY: 0 }}
      {...props}
    >
      {children}
      <Knob name={closeName} sign="close" size={68} pin={{ right: Math.max(-14, (width - SCREEN) / 2), top: -16 }} />
    </Window>
  )
}

interface FishProps extends Placed {
  /**
   * Place in `SCALES`, counted from 1. The same number goes to the `BaseItem` as its `itemScale`.
   */
  step?: number
  /** text colour for a dark background */
  light?: boolean
  /**
   * Without a name the label is hidden and the block is 34 lower.
   */
  named?: boolean
}

const SIZE = 114
const SCALES: readonly number[] = [1, 0.95, 0.9, 0.85, 0.8, 0.7, 0.6]

/** `FishItem` */
export function Fish({ name = 'FishItem', step = 1, light, named = true, ...props }: FishProps) {
  // Step 5 gives 114 × 0.8 = 91.2. A step outside 1 to 7 finds no entry and leaves the full 114.
  const size = SIZE * (SCALES[step - 1] ?? 1)
  return (
    <Layer name={name} is="FishItem" width={size} height={size + (named ? 34 : 0)} {...props}>
      <Item name="BaseItem" step={step} pin={{ top: 0 }} with={{ BaseItem: { itemScale: step, canClick: false } }} />
      <Image name="imgRank" width={size + 2} height={28} pin={{ left: -6, top: -10 }} hidden />
      <Label name="labRank" look="count" size={20} align="centre" pin={{ left: -4, right: 10, top: -10 }} />
      <Label
        name="labelName"
        look={light ? 'lightSmall' : 'small'}
        size={20}
        align="centre"
        pin={{ left: -12, right: -12, bottom: 0 }}
        hidden={!named}
      />
      <Layer name="fishBtn" width={size} height={size} pin={{ top: 0 }} with={{ BaseButton: {} }} />
    </Layer>
  )
}
