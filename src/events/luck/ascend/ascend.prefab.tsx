/*
 * Lays out tabs above a list of steps; an empty list shows a text and `btnWish`, which
 * `AscendView` connects to the event where the wish is made.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, List } from '../../../ui/blocks'
import { EventView } from '../../blocks'
import { ladderStep, ladderTab } from '../../themed/halls/gifts.prefab'

export default prefab('gui/yunying/Yunying43_1', () => (
  <EventView>
    <List name="listTab" horizontal centre cell={ladderTab} gap={8} height={80} padding={[4, 4, 4, 4]} />
    <List
      name="listStep"
      cell={ladderStep}
      gap={0}
      grow
      empty="luck.noLadder"
      emptyWay={<Button name="btnWish" text="luck.toLord" means="agree" />}
    />
  </EventView>
))
