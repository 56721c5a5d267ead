import { GearIcon } from '../equipment/souls/blocks'
import { Column, Image, Label } from '../ui/blocks'

/** The treasure of a tab, on the scenery above its sheet. */
export function TreasureHead() {
  return (
    <Column align="center" gap={10} pin={{ left: 0, right: 0, top: 40 }}>
      <GearIcon step={1} />
      <Image image="skin#stage" width={250} height={96} pin={{ centerX: 0, top: 78 }} />
      <Label name="labName" look="lightStrong" size={30} align="center" />
    </Column>
  )
}
