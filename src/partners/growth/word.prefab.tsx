/*
 * Lays out a panel with a level and a details button on top, a list of attributes, a row of skills
 * and three buttons at the bottom. The two constants are the cells that the lists repeat, handed
 * over through `cell`. The strings in `name` and `is` tie the layout to code elsewhere, so they
 * have to change together with it.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, Column, FILLED, Image, Label, Layer, List, Panel, Row, SkillIcon } from '../../ui/blocks'

/**
 * Two rows of 46 and the gap between them fit into the list's height of 112; a third row would
 * not.
 */
const attribute = (
  <Row name="attribute" is="PartnerWordItem" on="panelLight" height={46} gap={8} padding={[0, 14, 2, 12]}>
    <Image name="imgAttr" size={32} />
    <Label name="labValue" look="strong" size={23} align="right" grow />
  </Row>
)

const skill = (
  <Layer name="skill" is="PartnerWordSkillItem" width={84} height={84}>
    <SkillIcon size={84} />
  </Layer>
)

export default prefab('gui/partner/PartnerWordPanel', () => (
  <Panel>
    <Column on="panel" pin={FILLED} gap={14}>
      <Row>
        <Label name="lbLevel" digits="common1_lv1" size={44} grow />
        <Button name="btnDetails" text="common.details" means="neutral" size="small" />
      </Row>
      <List name="attrList" columns={2} gap={[10, 6]} cell={attribute} height={112} />
      <List name="listSkill" horizontal centre gap={18} cell={skill} height={100} />
      <Buttons>
        <Button name="btnReset" text="cards.reborn" means="neutral" size="row" />
        <Button name="btnPreview" text="common.preview" means="neutral" size="row" />
        <Button name="btnUp" text="cards.up" means="forward" size="row" />
      </Buttons>
    </Column>
  </Panel>
))
