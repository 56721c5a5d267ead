/*
 * Lays out the window for using many items at once: a list of rows, each with a count between two
 * knobs, above the buttons to cancel or confirm.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, Item, Knob, Label, List, Row, Window } from '../../ui/blocks'

/**
 * BagUseRow finds these nodes by name, so btn_jian, btn_jia, labName and Label must match its
 * strings.
 */
const row = (
  <Row name="use" is="BagUseRow" on="row" height={116} gap={12} padding={[0, 14, 4, 14]}>
    <Item step={4} />
    <Label name="labName" grow />
    <Knob name="btn_jian" sign="minus" size={56} />
    <Label name="Label" align="centre" width={128} />
    <Knob name="btn_jia" sign="plus" size={56} />
  </Row>
)

export default prefab('gui/bag/BagUseOneKeyWin', () => (
  <Window title="bag.yijianshiyong">
    <List name="listView" height={576} hug empty="common.empty" cell={row} />
    <Buttons>
      <Button name="btnCanel" text="common.cancel" means="neutral" />
      <Button name="btnUse" text="bag.yijianshiyong" means="forward" />
    </Buttons>
  </Window>
))
