import type { Child } from '../../engine/jsx/jsx-runtime'
import { Column, Image, Item, Layer, type Placed, Row } from '../../ui/blocks'

interface GearRowProps extends Placed {
  /** buttons, from top to bottom */
  actions?: Child
  /** nodes over the icon */
  over?: Child
  children?: Child
}

/** A row of the equipment page: the piece, its description and its buttons. */
export function GearRow({ actions, over, children, ...props }: GearRowProps) {
  return (
    <Row on="row" minHeight={140} gap={14} padding={[10, 16, 14, 14]} {...props}>
      <Layer width={108} height={108}>
        <Item step={2} />
        <Image name="imgAdd" image="skin#plus" size={48} pin={{ centreX: 0, centreY: 0 }} hidden />
        <Image name="imgLock" image="common1#lock" size={48} pin={{ centreX: 0, centreY: 0 }} hidden />
        {over}
      </Layer>
      <Column grow gap={4}>
        {children}
      </Column>
      <Column gap={8} align="centre">
        {actions}
      </Column>
    </Row>
  )
}
