/*
 * Lays out the bag window: a tab list above a scrolling grid, with a mark for an empty drawer, an
 * arrow and one button below. The order of the grid's cells is a contract, because BagWin picks a
 * template by its place: the heading is 0 and the things follow from 1 to 8. A new kind therefore
 * belongs at the end.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, EmptyMark, FILLED, Image, ImageButton, Item, Label, Layer, Page, Row, TabList } from '../../ui/blocks'
import { AdapterList } from '../../ui/lists/AdapterList'

/**
 * The icon takes no taps, since BagWin makes the whole cell a button.
 */
const QUIET = { BaseItem: { itemScale: 1, canClick: false } }

const heading = (
  <Row is="ComHolderItem" height={56} justify="centre">
    <Image name="imgTitle" width={440} height={48} />
  </Row>
)

/**
 * The default names suit BagCell; BagBaseItem looks up other names and passes its own.
 */
const thing = (is: string, item = 'BaseItem', title = 'labelItemName') => (
  <Column is="ComHolderItem" with={{ [is]: {} }} width={124} gap={0} align="centre">
    <Item name={item} with={QUIET} />
    <Label name={title} size={20} align="centre" width={124} />
  </Column>
)

export default prefab('gui/bag/BagWin', () => (
  <Page place="street" title="bag.title">
    <TabList name="listTab" tabWidth={116} />
    <Layer grow>
      <AdapterList
        name="listView"
        pin={FILLED}
        gap={[9, 10]}
        cells={[
          heading,
          thing('BagBaseItem', 'baseitem', 'labelName'),
          thing('BagFbItem'),
          thing('BagPlaidItem'),
          thing('BagSoulItem'),
          thing('BagRelicItem'),
          thing('BagSpiritItem'),
          thing('BagBeastItem'),
          thing('BagSoulFlameItem'),
        ]}
      />
      <EmptyMark name="imgNothing" text="bag.empty" pin={{ top: 220 }} />
      <Image name="imgRed" image="skin#arrowDown" width={48} height={40} pin={{ bottom: 8 }} hidden />
    </Layer>
    <ImageButton name="btnYjhc" width={220} height={84} image="bag1#btn_yijianshiyong" />
  </Page>
))
