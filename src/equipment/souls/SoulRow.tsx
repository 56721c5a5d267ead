/*
 * Lays out the row that EquipSoulItem fills: name, hint, attributes, two skill boxes and a flame
 * line, all inside a GearRow. The component reaches these nodes by name, so a name has to change
 * in both places at once.
 */
import { Button, FILLED, Image, Label, Layer, List, type Placed, Row } from '../../ui/blocks'
import { GearRow } from '../page/GearRow'

/**
 * The number has to match the one that EquipSoulItem draws: boxes 1 and 2 take the soul's own
 * skills and box 3 the flame's. A box starts hidden and is shown once a skill is drawn into it.
 */
const skill = (box: number) => (
  <Layer name={`boxSkill${box}`} width={118} height={32} hidden>
    <Image name={`imgSkill${box}`} pin={FILLED} />
    <Label name={`labSkill${box}`} look="lightSmall" size={20} align="centre" pin={{ left: 10, right: 10 }} />
  </Layer>
)

export const attribute = (
  <Row name="attribute" is="EquipAttrItem" height={30}>
    <Label name="labAttr" size={21} grow />
  </Row>
)

/** Row of a partner's slot for a soul; its component is `EquipSoulItem`. */
export function SoulRow(props: Placed) {
  const actions = [
    <Button name="btnWear" text="equip.zp" means="forward" size="small" />,
    <Button name="btnForge" text="equip.forge" means="forward" size="small" />,
  ]
  return (
    <GearRow is="EquipSoulItem" actions={actions} {...props}>
      <Label name="labName" look="strong" />
      <Label name="labCond" text="equip.noArtifcet" look="small" hidden />
      <List name="listAttr" columns={2} gap={[4, 0]} padding={[0, 0, 0, 0]} cell={attribute} height={30} />
      <Row name="boxSkills" gap={8} height={32}>
        {skill(1)}
        {skill(2)}
      </Row>
      <Row name="boxFlame" gap={8} height={32} hidden>
        <Label name="labFlame" text="equip.hhjn" size={20} width={118} />
        {skill(3)}
      </Row>
    </GearRow>
  )
}
