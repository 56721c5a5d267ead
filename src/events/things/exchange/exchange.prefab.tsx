/*
 * Describes three layouts as JSX trees and exports them together: a grid of goods in three
 * columns, a window for choosing a count, and a list of layers. The last is nested: each cell of
 * listView is a layer, which holds a horizontal list of goods. The name attributes label the
 * nodes, and the is attributes name the item class of a cell, so both must match the code that
 * fills them.
 */
import { Goods } from '../../../commerce/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import { Column, CostButton, Image, Item, itemSize, Knob, Label, List, Row, Stepper, Window } from '../../../ui/blocks'
import { EventView } from '../../blocks'

const week = prefab('gui/yunying/Yunying37_1', () => (
  <EventView time="labelTime">
    <List
      name="listView"
      columns={3}
      cell={<Goods name="goods" is="WeekExChangeShopItem" />}
      gap={10}
      grow
      empty="events.soldOut"
    />
  </EventView>
))

const count = prefab('gui/yunying/Yunying37_1_1', () => (
  <Window titleName="labName" open>
    <Knob name="btnCloseExt" sign="close" size={68} pin={{ right: -14, top: -16 }} />
    <Row justify="centre">
      <Item name="BaseItem" />
    </Row>
    <Stepper minus="btnJian" plus="btnJia" count="editBoxNum" least="btnMin" most="btnMax" />
    <Row justify="centre">
      <CostButton name="BuyButton" means="agree" />
    </Row>
  </Window>
))

/**
 * Passed on as step, as itemScale and to itemSize, so that the drawn icon and the width reserved
 * for it stay equal.
 */
const STEP = 5
/** width of the goods, so that four of them fit into a layer */
const GOODS = 126
/**
 * The side padding of 1 leaves 124 of the 126 for content, which is the width of labelName. The
 * button sits on the column, while the icon inside has canClick off.
 */
const goods = (
  <Column
    name="goods"
    is="LayerGoodsItem"
    on="panelLight"
    width={GOODS}
    height={196}
    gap={2}
    align="centre"
    padding={[8, 1, 8, 1]}
    with={{ XButton: {} }}
  >
    <Item
      name="BaseItem"
      step={STEP}
      with={{ BaseItem: { itemScale: STEP, canClick: false } }}
      width={itemSize(STEP)}
    />
    <Label name="labelName" look="small" size={20} align="centre" width={GOODS - 2} />
    <Row gap={4} justify="centre" height={30}>
      <Image name="imgCost" size={28} />
      <Label name="labelCost" look="strong" size={22} />
    </Row>
    <Label name="labelLimit" look="small" size={20} align="centre" width={GOODS - 10} />
  </Column>
)

/**
 * The sizes depend on each other. Four goods of 126 with three gaps of 10 make the list width of
 * 534. Goods of height 196 with padding 4 above and below make 204, and 34 + 2 + 204 fills the 240
 * left of 264 after the padding of 10 and 14.
 */
const layer = (
  <Row name="layer" is="LayerItem" on="row" height={264} gap={8} padding={[10, 12, 14, 14]}>
    <Image name="imgIcon" size={92} />
    <Column gap={2} width={542}>
      <Row gap={10} height={34} padding={[0, 4, 0, 4]}>
        <Label name="labelLayer" look="heading" size={26} />
        <Label name="labelCond" look="small" size={20} grow />
        <Label name="labelCost" look="strong" size={21} tone="bad" align="right" />
      </Row>
      <List name="listAward" horizontal cell={goods} gap={10} height={204} padding={[4, 0, 4, 0]} width={534} />
    </Column>
  </Row>
)

const layers = prefab('gui/yunying/Yunying58_1', () => (
  <EventView time="labelTime">
    <List name="listView" cell={layer} grow />
  </EventView>
))

export default [week, count, layers]
