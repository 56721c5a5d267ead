/*
 * Lays out the bag page: tabs above a layer in which four lists share the same space, with a mark
 * for emptiness and a button below. The lists start hidden, so the page's code has to reveal the
 * one that fits the chosen tab. Small helpers build the cells, so that the grids differ just in
 * name and cell class.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  EmptyMark,
  FILLED,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  List,
  Page,
  TabCell,
  Tabs,
} from '../../ui/blocks'

/**
 * The node names are parameters because the cells inside a group call them `baseitem` and
 * `labelName`.
 */
const thing = (is: string, item = 'BaseItem', title = 'labelItemName', canClick = false) => (
  <Column name="thing" is={is} gap={0} align="centre">
    <Item name={item} with={{ BaseItem: { itemScale: 1, canClick } }} />
    <Label name={title} size={20} align="centre" width={124} />
  </Column>
)

const grid = (name: string, is: string) => <List name={name} columns={5} cell={thing(is)} pin={FILLED} hidden />

/**
 * Five labels of 124 take 620 of the list's width of 664.
 */
const group = (
  <Column name="group" is="BagPageItem" gap={4} align="centre">
    <Image name="imgTag" width={440} height={48} />
    <List name="list" columns={5} cell={thing('BagBaseItem', 'baseitem', 'labelName', true)} width={664} height={150} />
  </Column>
)

export default prefab('gui/bag/BagPage', () => (
  <Page place="street" title="bag.title">
    <Tabs name="tabBarCom" cell={<TabCell is="BagTabItem" width={124} />} />
    <Layer grow>
      <List name="bigListNode" uneven cell={group} pin={FILLED} hidden />
      {grid('fbListNode', 'BagFbItem')}
      {grid('mgListNode', 'BagPlaidItem')}
      {grid('lbListNode', 'BagSoulItem')}
      <EmptyMark name="imgNothing" text="bag.empty" pin={{ top: 220 }} />
      <Image name="imgTreasureRed" image="skin#arrowDown" width={48} height={40} pin={{ bottom: 8 }} hidden />
    </Layer>
    <ImageButton name="btnYjhc" width={220} height={84} image="bag1#btn_yijianshenjie" hidden />
  </Page>
))
