/*
 * Lays out the block that `EquipEssenceAttr` fills, and holds no logic itself. The component finds
 * its nodes by the names given here, so renaming one means changing both.
 */
import { TipBlock } from '../../equipment/tips/blocks'
import { Column, Image, Label, Layer, type Placed, RichText, Row, SkillIcon } from '../../ui/blocks'

const SIZE = 72
const CENTRE = { centreX: 0, centreY: 0 }

/** The essence of a treasure, for its tips; its component is `EquipEssenceAttr`. */
export function EssenceSummary(props: Placed) {
  // The lists have one cell each, as the component fills them per entry. Both marks start hidden
  // until drawSkills decides between them.
  return (
    <Column name="EquipEssenceAttr" is="EquipEssenceAttr" {...props}>
      <TipBlock name="essenceNode">
        <RichText name="labelTitle" look="light" />
        <Row name="listSkill" gap={18}>
          <Layer width={SIZE} height={SIZE}>
            <Image image="skin#medal" size={SIZE} grey />
            <Image name="btn_add1" image="common1#btn_add1" size={30} pin={CENTRE} hidden />
            <SkillIcon size={SIZE} />
            <Image name="imgLock" image="common1#lock" size={32} pin={CENTRE} hidden />
          </Layer>
        </Row>
        <Column name="essenceAttrNode" gap={2}>
          <Label name="line" look="light" />
        </Column>
      </TipBlock>
    </Column>
  )
}
