/*
 * Lays out the two reset windows. Both share the refund list and the cancel button; one shows a
 * single treasure and a button with a price, the other has tabs and a plain button.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, Column, CostButton, Item, Label, List, Row, Tabs, Window } from '../../ui/blocks'

/**
 * The code of both windows fills this list by the name listItem, so a new name here must be
 * changed there as well.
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
      hug
      empty="common.empty"
    />
  </Column>
)
/**
 * Both windows bind this name to closing.
 */
const cancel = <Button name="btnCancel" text="common.cancel" means="neutral" />

export default [
  prefab('gui/equip/EquipArtifactResetStarWin', () => (
    <Window title="equip.huitui">
      <Row justify="centre">
        <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      </Row>
      <Label name="labDesc" align="centre" lines={3} />
      {refund}
      <Buttons align="end">
        {cancel}
        <CostButton name="btnSure" text="equip.huitui" means="danger" />
      </Buttons>
    </Window>
  )),
  prefab('gui/equip/EquipArtifactResetWin', () => (
    <Window title="equip.huitui">
      <Tabs name="tabBar" tabWidth={180} />
      <Label name="labDesc" align="centre" lines={3} />
      {refund}
      <Buttons>
        {cancel}
        <Button name="btnSure" text="equip.huitui" means="danger" />
      </Buttons>
    </Window>
  )),
]
