/*
 * Lays out the list of spending targets, each row with description, progress bar and awards beside
 * a claim button. The award list is 400 wide, the same as the limit that SpentItem sets for its
 * scrolling.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { ClaimButton, Column, Label, List, Progress, Rewards, Row } from '../../../ui/blocks'
import { EventView } from '../../blocks'

const target = (
  <Row name="target" is="SpentItem" on="row" height={184} padding={[8, 16, 12, 20]}>
    <Column grow gap={4}>
      <Label name="labelDesc" look="strong" size={25} />
      <Progress name="bar" value="" height={16} />
      <Rewards name="listReward" width={400} step={5} centre={false} self="start" />
    </Column>
    <ClaimButton done="icon_received5" />
  </Row>
)

export default [
  prefab('gui/yunying/Yunying59_1', () => (
    <EventView time="labelTime">
      <List name="listRecharge" cell={target} grow />
    </EventView>
  )),
]
