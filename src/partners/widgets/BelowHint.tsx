import { Holder, Image, Label, Row } from '../../ui/blocks'

/** Lies over the lower edge of a list; `drawBelowHint` fills it. */
export function BelowHint() {
  return (
    <Row name="nodeHint" on="pill" height={46} gap={8} pin={{ centerX: 0, bottom: 2 }} padding={[0, 18, 0, 18]} hidden>
      <Holder name="nodeHintGlow" width={2} height={2} pin={{ centerX: 0, centerY: 0 }} />
      <Label name="labHint" look="golden" />
      <Image image="skin#arrowDown" width={36} height={28} />
    </Row>
  )
}
