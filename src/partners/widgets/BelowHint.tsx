import { Holder, Image, Label, Row } from '../../ui/blocks'

/** Lies over the lower edge of a list; `drawBelowHint` fills it. */
export function BelowHint() {
  return (
    <Row
      name="nodeHint"
      on="nameRibbon"
      height={56}
      gap={8}
      pin={{ centerX: 0, bottom: -8 }}
      padding={[0, 62, 6, 62]}
      hidden
    >
      <Holder name="nodeHintGlow" width={2} height={2} pin={{ centerX: 0, centerY: 0 }} />
      <Label name="labHint" look="golden" />
      <Image image="skin#arrowDown" width={36} height={28} />
    </Row>
  )
}
