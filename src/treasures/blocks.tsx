import { GearIcon } from '../equipment/souls/blocks'
import { Column, Image, Label, Layer, type Placed } from '../ui/blocks'

/** height of the sheet below a treasure */
export const TREASURE_SHEET = 752
/** what `BannerPanel` makes of the scenery above it */
export const TREASURE_STAGE = { height: 300, grow: true }

/** The treasure of a tab, on the scenery above its sheet. */
export function TreasureHead() {
  return (
    <Column align="center" gap={82} pin={{ left: 0, right: 0, bottom: 24 }}>
      <Image image="skin#stage" width={340} height={136} pin={{ centerX: 0, top: 66 }} />
      {{ ...(<GearIcon step={1} />), scale: [1.28, 1.28] as const }}
      <Label name="labName" look="lightStrong" size={30} align="center" />
    </Column>
  )
}

/** Kind and level of an essence. */
export function EssenceIcon({ size = 80, ...props }: Placed & { size?: number }) {
  return (
    <Layer name="EquipEssenceIcon" is="EquipEssenceIcon" width={size} height={size} {...props}>
      <Image name="img_qilin" size={size} />
      <Label name="labelLv" look="count" size={26} align="center" pin={{ left: 0, right: 0, bottom: 0 }} />
    </Layer>
  )
}
