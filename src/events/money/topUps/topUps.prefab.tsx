/*
 * Lays out the top-up panel: the best award in the head, and under it a list of shared target
 * entries. The names are those that `TotalTopUpView` fills, including `labelTime` for the time
 * left.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Column, Item, Label, List, Row } from '../../../ui/blocks'
import { EventView } from '../../blocks'
import { TargetEntry } from '../../draws/targets/blocks'

export default prefab('gui/yunying/Yunying2_1', () => (
  <EventView time="labelTime">
    <Row on="panel" gap={20} padding={[8, 20, 10, 20]}>
      <Item name="BaseItem" step={2} />
      <Column grow gap={2}>
        <Label text="money.most" look="small" />
        <Label name="labelItemName" look="heading" />
      </Column>
    </Row>
    <List name="listRecharge" cell={<TargetEntry />} grow />
  </EventView>
))
