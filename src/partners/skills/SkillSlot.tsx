import { Button, Column, FILLED, Image, Label, Layer, type Placed, RichText, Row, SkillIcon } from '../../ui/blocks'

/** A partner's skill with the marks of awakening and of the skin skill; its component is `PartnerSkillItem`. */
export function SkillSlot({ size = 92, ...props }: Placed & { size?: number }) {
  return (
    <Layer name="skill" is="PartnerSkillItem" width={size} height={size} {...props}>
      <SkillIcon size={size} />
      <Layer name="nodeNone" width={size} height={size} hidden>
        <Image image="skin#medal" pin={FILLED} grey />
        <Image image="skin#plus" size={Math.round(size * 0.42)} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
      <Image name="imgChange" image="common1#btn_change" size={30} pin={{ right: -4, top: -4 }} hidden />
      <Layer name="imgKunag" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} hidden>
        <Image image="common1_zh#img_juexing" width={32} height={30} pin={{ centreX: size / 3, centreY: size / -3 }} />
      </Layer>
    </Layer>
  )
}

/** Head of the window in which a skin skill is chosen; its component is `PartnerSkilTopItem`. */
export function WornSkinSkill(props: Placed) {
  return (
    <Row name="PartnerSkilTopItem" is="PartnerSkilTopItem" on="panel" height={136} {...props}>
      <Layer width={96} height={96}>
        <SkillIcon />
        <Image name="nodeNone" image="skin#medal" size={96} grey hidden />
      </Layer>
      <Column grow gap={2}>
        <Label name="labelItemName" look="strong" />
        <RichText name="lbDec" size={21} />
        <Label name="lbNone" text="cards.noSkinSkill" tone="inkQuiet" hidden />
      </Column>
      <Button name="btnWear" size="row" />
    </Row>
  )
}
