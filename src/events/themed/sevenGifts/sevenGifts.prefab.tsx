/*
 * Lays out the page with a time label and a list, whose cell bears the node names that
 * SevenGiftItem fills.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { List } from '../../../ui/blocks'
import { EventView } from '../../blocks'
import { SaleRow } from '../blocks'

const pack = <SaleRow is="SevenGiftItem" title="labelDesc" button="btnGain" done="icon_received6" />

export default prefab('gui/yunying/Yunying48_1', () => (
  <EventView time="labelTime">
    <List name="listView" cell={pack} grow empty="events.soldOut" />
  </EventView>
))
