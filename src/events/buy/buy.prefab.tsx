/*
 * Builds the pack list and the window for choosing a number. Control names are the link to the
 * view classes, so a renamed control has to be renamed there too.
 */
import { prefab } from '../../engine/jsx/prefab'
import { CostButton, Item, List, Row, Stepper, Window } from '../../ui/blocks'
import { EventView } from '../blocks'
import { MallPack } from './blocks'
import { MALL_PACK } from './parts'

const packs = prefab('gui/yunying/Yunying1_1', () => (
  <EventView>
    <List name="listView" cell={<MallPack is="LimitedBuyItem" parts={MALL_PACK} />} grow empty="events.soldOut" />
  </EventView>
))

/**
 * btnMin and btnMax match the names in the window's CONTROLS.
 */
const count = prefab('gui/yunying/LimitedCoinBuyWin', () => (
  <Window title="common.buy" blank>
    <Row justify="centre">
      <Item name="BaseItem" />
    </Row>
    <Stepper least="btnMin" most="btnMax" />
    <Row justify="centre">
      <CostButton name="btnBuy" means="agree" />
    </Row>
  </Window>
))

export default [packs, count]
