import { Column, FILLED, Head, Image, Label, Layer, type Placed } from '../ui/blocks'

/** heights of the sheet below a treasure: where stars rise, it has the stage for itself */
export const TREASURE_SHEET = 752
export const STAR_SHEET = 704
/** options of `BannerPanel` for the scenery above it */
export const TREASURE_STAGE = { height: 300, grow: true }

const MIDDLE = { centreX: 0, centreY: 0 }
/** along the rim of the pedestal, as shares of the treasure's height: beside the middle, and up */
const ARC = [
  [-0.48, 0.09],
  [-0.25, 0.02],
  [0, 0],
  [0.25, 0.02],
  [0.48, 0.09],
] as const

/** `ComStars` around the front of a pedestal: five places, filled or not */
function StarArc({ size, up }: { size: number; up: number }) {
  const star = Math.round(size * 0.2)
  return (
    <Layer
      name="starsNow"
      with={{ ComStars: {} }}
      width={size * 1.2}
      height={star * 1.5}
      pin={{ centreX: 0, bottom: up }}
    >
      {ARC.map(([aside, above], i) => (
        <Image name={`star${i + 1}`} size={star} pin={{ centreX: size * aside, bottom: size * above }} />
      ))}
    </Layer>
  )
}

/** It floats over its pedestal on the scenery above the sheet; `size` is its height. Its name hangs over the sheet. */
export function TreasureHead({ size = 164 }: { size?: number }) {
  const disc = { width: Math.round(size * 1.66), height: Math.round(size * 0.66) }
  const heart = { centreX: 0, bottom: Math.round(size * 0.5) }
  return (
    <Layer pin={FILLED}>
      <Layer pin={FILLED} with={{ Mask: {} }}>
        <Image name="imgGlow" size={size * 2.2} pin={{ centreX: 0, bottom: -size * 0.08 }} />
      </Layer>
      <Image image="skin#stage" {...disc} pin={{ centreX: 0, bottom: 30 }} />
      <Layer width={size} height={size} pin={heart}>
        <Layer name="treasure" width={size} height={size} pin={{ loose: true }}>
          <Layer name="BaseItem" with={{ BaseItem: { itemScale: 10, canClick: false } }} width={size} height={size}>
            <Image name="imgIcon" size={size} pin={MIDDLE} />
          </Layer>
        </Layer>
      </Layer>
      <StarArc size={size} up={46} />
      <Column gap={4} align="centre" pin={{ left: 14, bottom: 40 }}>
        <Head name="headOwner" size={84} />
        <Layer name="pillLevel" on="pill" minWidth={84} height={36} padding={[0, 12, 0, 12]}>
          <Label name="labLevel" look="lightStrong" size={21} align="centre" />
        </Layer>
      </Column>
    </Layer>
  )
}

/** Kind and level of an essence. */
export function EssenceIcon({ size = 80, ...props }: Placed & { size?: number }) {
  return (
    <Layer name="EquipEssenceIcon" is="EquipEssenceIcon" width={size} height={size} {...props}>
      <Image name="img_qilin" size={size} />
      <Label name="labelLv" look="count" size={26} align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
    </Layer>
  )
}
