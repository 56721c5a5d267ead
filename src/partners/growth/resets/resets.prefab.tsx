/*
 * Lays out the two reset windows. Both consist of an explanation, the refund and a pair of
 * buttons; the one for awakened partners adds the skills that fall asleep.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Buttons, Column, Item, Label, List, Window } from '../../../ui/blocks'
import { SkillSlot } from '../../skills/SkillSlot'

/**
 * Used in both windows, so a change here shows in each of them.
 */
const refund = (
  <Column on="panel" gap={6}>
    <Label text="cards.comesBack" look="strong" align="centre" />
    <List
      name="listItem"
      columns={4}
      gap={[12, 10]}
      cell={<Item name="item" step={3} />}
      height={224}
      empty="common.empty"
    />
  </Column>
)

/**
 * ResetWin finds these buttons by name, so the spelling btnCancal has to stay the same in both
 * places.
 */
const choice = (
  <Buttons>
    <Button name="btnCancal" text="common.cancel" means="neutral" />
    <Button name="btnSure" text="cards.reborn" means="danger" />
  </Buttons>
)

/**
 * boxSkills wraps heading and list, so that both vanish together when no skill is lost.
 */
export default [
  prefab('gui/partner/PartnerResetWin', () => (
    <Window title="cards.reborn">
      <Label name="lbDec" align="centre" lines={4} />
      {refund}
      {choice}
    </Window>
  )),
  prefab('gui/partner/PartnerResetHSWin', () => (
    <Window title="cards.reborn">
      <Label name="lbDec" align="centre" lines={4} />
      {refund}
      <Column name="boxSkills" gap={12}>
        <Label text="cards.fallsAsleep" look="strong" align="centre" />
        <List name="listSkill" horizontal centre gap={20} cell={<SkillSlot size={92} />} height={108} />
      </Column>
      {choice}
    </Window>
  )),
]
