/*
 * Places the name, condition, attribute, skill and essence nodes of a treasure slot inside a
 * `GearRow`, under the names that `EquipArtifacetItem` looks up.
 */
import { GearRow } from '../../equipment/page/GearRow'
import { attribute } from '../../equipment/souls/SoulRow'
import { Button, Label, List, type Placed, Row } from '../../ui/blocks'
import { SkillBoxes } from './SkillBoxes'

/** A partner's place for an artifact or relic, as a row of the equipment page; its component is `EquipArtifacetItem`. */
export function TreasureRow(props: Placed) {
  // The buttons start hidden; `drawButtons` then shows `btnWear` for an open, empty slot and the
  // other two for a worn piece.
  const actions = [
    <Button name="btnWear" text="equip.zp" means="forward" size="small" hidden />,
    <Button name="btnWear1" text="equip.quzhuangpei" means="agree" size="small" hidden />,
    <Button name="btnList" text="equip.grow" means="forward" size="small" hidden />,
  ]
  return (
    <GearRow is="EquipArtifacetItem" actions={actions} {...props}>
      <Label name="lbName" look="strong" />
      <Label name="lbCondition" look="small" />
      <List name="listAttr" columns={2} gap={[4, 0]} padding={[0, 0, 0, 0]} cell={attribute} height={60} />
      <SkillBoxes />
      <Row name="essenceNode" gap={8} height={30} hidden>
        <Label name="line" size={20} />
      </Row>
    </GearRow>
  )
}
