/*
 * Lays out the news of a new stage: a headline over rays, and a panel with the changed values and
 * a pair of skills. RoleRefiningBreakSucWin finds the nodes by name, sets the heights of listRow
 * and panelNode itself, and shows boxSkill when a skill has changed.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { ChangeRow } from '../../../partners/growth/blocks'
import { BlankHint, Column, Holder, Image, Label, List, Rays, Row, SkillIcon } from '../../../ui/blocks'

/**
 * `at` is 1 for the skill before and 2 for the skill after, matching the names that drawSkill()
 * builds.
 */
const skill = (at: number) => (
  <Column width={210} gap={6} align="centre">
    <SkillIcon name={`SkillIcon${at}`} size={88} />
    <Label name={`labSkill${at}`} look="light" align="centre" />
  </Column>
)

export default prefab('gui/role/RoleRefiningBreakSucWin', () => (
  <Column width={640} gap={14}>
    <Rays size={720} pin={{ centreX: 0, top: -240 }} />
    <Holder name="effNode" height={190} />
    <Column name="panelNode" on="glass" justify="centre" gap={16} padding={[30, 36, 28, 36]}>
      <List
        name="listRow"
        gap={44}
        height={200}
        cell={<ChangeRow name="change" is="RoleRealmChangeItem" before="lbNowVal" after="lbNextVal" dark />}
      />
      <Row name="boxSkill" justify="centre" gap={20} height={140} hidden>
        {skill(1)}
        <Image image="skin#arrowNext" width={44} height={28} />
        {skill(2)}
      </Row>
    </Column>
    <Row justify="centre">
      <BlankHint pin={undefined} />
    </Row>
  </Column>
))
