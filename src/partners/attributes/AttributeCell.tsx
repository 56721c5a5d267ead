import { Image, Label, type Placed, Row } from '../../ui/blocks'

/** An attribute by its name, as a cell of a list with two columns; its component is `PartnerAttrItem`. */
export function AttributeCell({ valueWidth = 130, ...props }: Placed & { valueWidth?: number }) {
  return (
    <Row name="attribute" is="PartnerAttrItem" on="panelLight" height={46} gap={6} padding={[0, 12, 2, 10]} {...props}>
      <Image name="imgAttr" size={32} />
      <Label name="labName" size={22} grow />
      <Label name="labValue" look="strong" size={23} align="right" width={valueWidth} />
    </Row>
  )
}
