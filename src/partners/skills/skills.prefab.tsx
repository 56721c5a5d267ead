/*
 * Builds the list of prefabs for the skill windows, each under its path. Three windows share the
 * level-by-level frame; the star window takes just the head and the width from it and starts with
 * an empty list, whose items have a prefab of their own.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, FILLED, Image, RichText, Row, Scroll, Stars } from '../../ui/blocks'
import { SkillTipsFrame, skillHead, TIPS_WIDTH } from './SkillTipsFrame'

const tips = (path: string) => prefab(path, () => <SkillTipsFrame />)

export default [
  tips('gui/common/SkillInfoWin'),
  tips('gui/common/SkillJXInfoWin'),
  tips('gui/partner/TuJianSkillInfoWin'),
  prefab('gui/common/SkillInfoSpecWin', () => (
    <Column width={TIPS_WIDTH} gap={14} padding={[28, 30, 30, 30]} with={{ BlockInput: {} }}>
      <Image image="common1_bg#skilltips_g3" sliced pin={FILLED} />
      {skillHead()}
      <Scroll name="ScrollView" height={420} grow={false}>
        <Column name="skillStarList" gap={14} />
      </Scroll>
    </Column>
  )),
  prefab('gui/common/SkillStarItem', () => (
    <Column name="SkillStarItem" is="SkillStarItem" width={TIPS_WIDTH - 60} gap={4}>
      <Row>
        <Stars name="ComStars" size={30} />
      </Row>
      <RichText name="richdesc" look="light" size={22} />
    </Column>
  )),
]
