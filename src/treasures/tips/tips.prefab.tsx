/*
 * Lays out the tips window of a treasure and the frame for the description of its skills. Blocks
 * carry the names that EquipFbTipsWin and EquipArtifactSkill fill and hide; which buttons, tabs
 * and blocks appear is decided there, not here.
 */
import { prefab } from '../../engine/jsx/prefab'
import { AttributeLines, GearHead, TipBlock } from '../../equipment/tips/blocks'
import { FormatCell } from '../../partners/cells/FormatCell'
import { SkillTipsFrame } from '../../partners/skills/SkillTipsFrame'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Image,
  Label,
  Layer,
  RichText,
  Row,
  Scroll,
  Tip,
  type Word,
} from '../../ui/blocks'
import { EssenceSummary } from '../essence/EssenceSummary'
import { SpiritSummary } from '../spirits/SpiritSummary'

/**
 * Stands beside the head and is shown when somebody wears the treasure.
 */
const wearer = (
  <Layer name="wearerNode" width={132} height={146}>
    <FormatCell dark picked />
  </Layer>
)

/**
 * skillsNode is empty here; the entries come at run time from the component named in `is`, to
 * which drawSkills hands its list.
 */
const skills = (
  <TipBlock name="skillsBlock" title="equip.treasureSkills">
    <RichText name="richExclusive" look="lightSmall" />
    <Column name="TipsSkillListNode" is="TipsSkillListNode">
      {/* marks stick out to the left of their skills */}
      <Column name="skillsNode" gap={12} padding={[0, 0, 0, 16]} />
    </Column>
  </TipBlock>
)

/** a tab of the handbook */
const form = (name: string, text: Word) => (
  <Layer name={name} width={160} height={60} with={{ XButton: {} }}>
    <Image name="xbg" sliced pin={FILLED} />
    <Label name="xtxt" text={text} size={24} align="centre" pin={{ left: 8, right: 8 }} />
  </Layer>
)

/**
 * The scroll's height of 300 is a start value: EquipFbTipsWin calls fitScroll with 720 as the
 * limit. The text on btnWearNode is a start value too, since drawButtons sets it anew.
 */
const tips = prefab('gui/equip/EquipFbTipsWin', () => (
  <Tip>
    <GearHead aside={wearer}>
      <Label name="labelExt" look="lightSmall" tone="lightQuiet" />
    </GearHead>
    <Row name="tabLevel" justify="centre" gap={12}>
      {form('btnFirst', 'tujian.cs')}
      {form('btnLast', 'tujian.mj')}
    </Row>
    <Scroll name="ScrollView" height={300} grow={false} gap={12}>
      <AttributeLines />
      {skills}
      <SpiritSummary />
      <EssenceSummary />
      <RichText name="richDesc" look="lightSmall" />
    </Scroll>
    <Buttons name="btnNode" gap={12}>
      <Button name="btnExchange" text="equip.quzhuangpei" means="neutral" width={160} />
      <Button name="btnWearNode" text="equip.zhuangpei1" means="agree" width={160} />
      <Button name="btnUpNode" text="equip.grow" means="forward" width={160} />
    </Buttons>
  </Tip>
))

/** a skill that may work for one partner alone */
const skill = prefab('gui/equip/EquipArtifactSkill', () => (
  <SkillTipsFrame about={<RichText name="richExclusive" look="lightSmall" />} />
))

export default [tips, skill]
