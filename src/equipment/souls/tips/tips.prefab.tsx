/*
 * Lays out three tip windows as prefabs: one for a soul, one for a flame and one for a single
 * skill. The soul and flame layouts share the wearer and exclusive fragments, while the skill
 * layout builds its own panel. Window code reaches the nodes by their names, so a name changed
 * here must change there too.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { FormatCell } from '../../../partners/cells/FormatCell'
import { Button, Buttons, Column, FILLED, Image, Label, Layer, RichText, Row, SkillIcon, Tip } from '../../../ui/blocks'
import { AttributeLines, GearHead, TipBlock, TipSkill } from '../../tips/blocks'

const wearer = (
  <Layer name="wearerNode" width={132} height={146}>
    <FormatCell dark picked />
  </Layer>
)

/**
 * drawExclusive in exclusive.ts hides this row as a whole, so the image disappears together with
 * the text when a flame has no partner_id.
 */
const exclusive = (
  <Row name="exclusiveNode" gap={8}>
    <Image image="common1_zh#img_zhuanshu" width={62} height={32} />
    <RichText name="richExclusive" look="light" size={21} />
  </Row>
)

/**
 * Skill slots 1 to 3 stand in the soul's block and slot 4 in the flame's, so the numbers stay
 * distinct within the window. btnForge is outside btnNode here, so hiding btnNode leaves it in
 * place; in the flame layout it is inside.
 */
const soul = prefab('gui/equip/EquipSoulTipsWin', () => (
  <Tip>
    <GearHead aside={wearer}>
      <Label name="labStar" look="lightSmall" tone="lightQuiet" />
    </GearHead>
    <AttributeLines />
    <TipBlock name="skillsNode" title="equip.soulSkills" more={['btnSkills', 'common.tujian']}>
      {[1, 2, 3].map((at) => (
        <TipSkill at={at} size={64} />
      ))}
    </TipBlock>
    <TipBlock name="flameNode" title="equip.flames" more={['btnFlameSkills', 'common.tujian']}>
      <TipSkill at={4} size={64} />
      {exclusive}
      <Label name="labTwins" text="equip.twins" look="lightSmall" tone="lightQuiet" />
    </TipBlock>
    <RichText name="richDesc" look="lightSmall" />
    <Row justify="centre" gap={12}>
      <Buttons name="btnNode" gap={12}>
        <Button name="btnTakeOff" text="equip.takeOff" means="neutral" width={126} />
        <Button name="btnChange" text="equip.change" means="agree" width={126} />
        <Button name="btnFit" text="equip.zp" means="agree" width={126} />
      </Buttons>
      <Button name="btnForge" text="equip.forge" means="forward" width={126} />
    </Row>
  </Tip>
))

const flame = prefab('gui/equip/EquipSoulFlameTipsWin', () => (
  <Tip>
    <GearHead aside={wearer} />
    <TipBlock title="equip.flameSkill" more={['btnSkill', 'common.tujian']}>
      <TipSkill />
      {exclusive}
    </TipBlock>
    <RichText name="richDesc" look="lightSmall" />
    <Buttons name="btnNode" gap={12}>
      <Button name="btnUnwear" text="equip.takeOff" means="neutral" width={126} />
      <Button name="btnWear" text="equip.change" means="agree" width={126} />
      <Button name="btnDress" text="equip.zp" means="agree" width={126} />
      <Button name="btnForge" text="equip.flamechognzhu" means="forward" width={126} />
    </Buttons>
  </Tip>
))

/**
 * SoulTipsWin fills these nodes. Its richExclusive has no row or image around it, so the text is
 * hidden directly.
 */
const skill = prefab('gui/equip/SoulTipsWin', () => (
  <Column width={560} gap={14} padding={[28, 30, 30, 30]} with={{ BlockInput: {} }}>
    <Image image="common1_bg#skilltips_g3" sliced pin={FILLED} />
    <Row gap={20}>
      <SkillIcon with={{ SkillIcon: { canClick: false } }} />
      <Column grow gap={4}>
        <Label name="labelName" look="lightStrong" size={30} />
        <Label name="labelCd" look="lightSmall" tone="lightQuiet" />
      </Column>
    </Row>
    <RichText name="richDesc" look="light" size={23} />
    <RichText name="richExclusive" look="lightSmall" />
  </Column>
))

export default [soul, flame, skill]
