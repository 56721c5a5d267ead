import { Image, Label, Layer, Row } from '../../ui/blocks'

/** An attribute now and with the next star; its component is `EquipArtifactUpStarItem`. */
export const starAttribute = (
  <Row name="attribute" is="EquipArtifactUpStarItem" on="panelLight" height={50} gap={8} padding={[0, 18, 4, 18]}>
    <Label name="labName" grow />
    <Label name="labNow" look="strong" align="centre" width={150} />
    <Layer width={44} height={28}>
      <Image name="imgArrow" image="skin#arrowNext" width={40} height={26} />
    </Layer>
    <Label name="labNext" look="strong" tone="good" align="right" width={150} />
  </Row>
)
