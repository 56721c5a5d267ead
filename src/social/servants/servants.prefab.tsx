import { prefab } from '../../engine/jsx/prefab'
import { Button, Column, CostButton, Input, Item, Knob, Row, Window } from '../../ui/blocks'

const buy = prefab('gui/friend/SpiritTreasureBuyView', () => (
  <Window title="shop.buy">
    <Column align="center">
      <Item name="item" />
    </Column>
    <Row gap={10} self="center">
      <Button name="btnMin" text="common.least" means="neutral" size="small" width={92} />
      <Knob name="btnSub" sign="minus" />
      <Input name="ebPower" digits width={130} align="center" />
      <Knob name="btnAdd" sign="plus" />
      <Button name="btnMax" text="common.most" means="neutral" size="small" width={92} />
    </Row>
    <Row justify="center">
      <CostButton name="btnBuy" means="agree" />
    </Row>
  </Window>
))

export default [buy]
