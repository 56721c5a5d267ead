import { prefab } from '../../engine/jsx/prefab'
import { Column, FILLED, Holder, Image, Label, Layer, RichText, Row, Scroll, SkillIcon, Stars } from '../../ui/blocks'

const WIDTH = 560

const head = (
  <Row gap={20}>
    <Layer width={96} height={96}>
      <SkillIcon with={{ SkillIcon: { canClick: false } }} />
      <Holder name="imgKunag" width={2} height={2} pin={{ centerX: 0, centerY: 0 }} hidden />
    </Layer>
    <Column grow gap={4}>
      <Label name="labelName" look="golden" size={30} />
      <Label name="labelCd" look="lightSmall" tone="lightQuiet" />
    </Column>
  </Row>
)

/** a level with what it does */
const level = (
  <Column name="SkillLvDesc" is="SkillLvDesc" gap={2}>
    <RichText name="richLv" look="light" />
    <RichText name="richDesc" look="light" size={22} />
  </Column>
)

const tips = (path: string) =>
  prefab(path, () => (
    <Column width={WIDTH} gap={14} padding={[28, 30, 30, 30]} with={{ BlockInput: {} }}>
      <Image name="imgSkillBg" image="common1_bg#skilltips_g3" sliced pin={FILLED} />
      {head}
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
  ))

export default [
  tips('gui/common/SkillInfoWin'),
  tips('gui/common/SkillJXInfoWin'),
  tips('gui/partner/TuJianSkillInfoWin'),
  prefab('gui/common/SkillInfoSpecWin', () => (
    <Column width={WIDTH} gap={14} padding={[28, 30, 30, 30]} with={{ BlockInput: {} }}>
      <Image image="common1_bg#skilltips_g3" sliced pin={FILLED} />
      {head}
      <Scroll name="ScrollView" height={420} grow={false}>
        <Column name="skillStarList" gap={14} />
      </Scroll>
    </Column>
  )),
  prefab('gui/common/SkillStarItem', () => (
    <Column name="SkillStarItem" is="SkillStarItem" width={WIDTH - 60} gap={4}>
      <Row>
        <Stars name="ComStars" size={30} />
      </Row>
      <RichText name="richdesc" look="light" size={22} />
    </Column>
  )),
]
