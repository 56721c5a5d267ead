import type { Child } from '../../engine/jsx/jsx-runtime'
import { Column, Image, Knob, Label, Layer, Row } from '../../ui/blocks'

interface PreviewFightProps {
  head: Child
  children?: Child
}

/** The hero stands above the other units, with his name and health over him. */
const FIGHT = 890

/** A window as wide as the screen, like every fight; `children` lie above the fight, or over its head. */
export function PreviewFight({ head, children }: PreviewFightProps) {
  return (
    <Column width={720} gap={0} with={{ BlockInput: {} }}>
      {head}
      <Layer name="nodeFight" height={FIGHT} with={{ Mask: {} }} />
      <Column on="footBar" gap={6} padding={[14, 20, 16, 20]}>
        <Label name="lbDec" look="golden" align="centre" />
        <Row gap={16} justify="centre">
          <Image name="img_dantiao" width={120} height={50} />
          <Label name="lbBoShu" look="light" width={260} align="centre" />
        </Row>
      </Column>
      {children}
      <Knob name="btnClose" sign="close" size={68} pin={{ right: 10, top: -10 }} />
    </Column>
  )
}
