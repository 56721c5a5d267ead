/*
 * Lays out the skill tips: a head with icon, name and cooldown, and below it a scroll area with
 * the first level, the further levels and the words about states. Code reaches these nodes by
 * name, so names such as `imgSkillBg`, `imgKunag` and `richLv1` must stay the same here and in the
 * window classes. The head and the width are exported for layouts that arrange the rest
 * differently.
 */
import type { Child } from '../../engine/jsx/jsx-runtime'
import { Column, FILLED, Holder, Image, Label, Layer, RichText, Row, Scroll, SkillIcon } from '../../ui/blocks'

/**
 * The star items are this width less 60, so 500, which matches a padding of 30 on either side.
 */
export const TIPS_WIDTH = 560

/** The skill with its name; `about` stands below that. */
export const skillHead = (about?: Child) => (
  <Row gap={20}>
    <Layer width={96} height={96}>
      <SkillIcon with={{ SkillIcon: { canClick: false } }} />
      <Holder name="imgKunag" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} hidden />
    </Layer>
    <Column grow gap={4}>
      <Label name="labelName" look="golden" size={30} />
      <Label name="labelCd" look="lightSmall" tone="lightQuiet" />
      {about}
    </Column>
  </Row>
)

/** a level with its description */
const level = (
  <Column name="SkillLvDesc" is="SkillLvDesc" gap={2}>
    <RichText name="richLv" look="light" />
    <RichText name="richDesc" look="light" size={22} />
  </Column>
)

/** The layout of a skill's description, level by level; `SkillInfoWin` fills it. */
export function SkillTipsFrame({ about }: { about?: Child }) {
  return (
    <Column width={TIPS_WIDTH} gap={14} padding={[28, 30, 30, 30]} with={{ BlockInput: {} }}>
      <Image name="imgSkillBg" image="common1_bg#skilltips_g3" sliced pin={FILLED} />
      {skillHead(about)}
      <Scroll name="ScrollView" height={300} grow={false}>
        <Column name="mainNode" gap={14}>
          <RichText name="richLv1" look="light" size={22} />
          <Column name="descNode" gap={12}>
            {level}
          </Column>
          <Column name="buffNode" gap={4}>
            <Image image="common1#line" height={6} />
            <RichText name="richBuff" look="lightSmall" />
          </Column>
        </Column>
      </Scroll>
    </Column>
  )
}
