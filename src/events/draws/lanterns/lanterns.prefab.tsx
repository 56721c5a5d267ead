/*
 * Lays out the page of the lantern draw and the window in which the big award is chosen. On the
 * page, eight small prizes stand in two blocks beside a lantern that holds the big one. Node names
 * link the layout to the code: `is` attaches a component to a node, and views and tests look nodes
 * up by name, so a renamed node is no longer found. Nodes marked `hidden` start out of sight until
 * code shows them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  Holder,
  Image,
  Item,
  itemSize,
  Label,
  Layer,
  List,
  RichText,
  Row,
  TabCell,
  TabList,
  Window,
} from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { RecordTicker } from '../records/blocks'
import { NextTarget } from '../targets/blocks'

/**
 * Distances between the centres of neighbouring prizes. The columns lie at -290, -182, 182 and 290
 * from the middle. A prize is 104 wide, so the inner ones end at 130, exactly where the lantern of
 * width 260 begins, and the outer ones at 342, just inside the stage's half width of 344.
 */
const [ACROSS, DOWN] = [108, 148] as const
/** places on both sides of the lantern */
const PLACES = [-290, 290 - ACROSS].flatMap((left) =>
  [0, 1].flatMap((row) => [0, 1].map((column) => [left + column * ACROSS, row] as const)),
)

/**
 * Numbers run through the left block first, row by row: `item1` to `item4` are on the left,
 * `item5` to `item8` on the right. Thus `item7` is at x 182 in the lower row, with its top at 92 +
 * 148 = 240.
 */
const prize = ([x, row]: readonly [number, number], at: number) => (
  <Column
    name={`item${at + 1}`}
    is="YuanxiaoItem"
    width={104}
    gap={0}
    align="centre"
    pin={{ centreX: x, top: 92 + row * DOWN }}
  >
    <Layer width={100} height={100}>
      <Image image="skin#medal" size={100} />
      <Image name="imgItem" size={66} />
      <Label name="labCount" look="count" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 6 }} />
    </Layer>
    <RichText name="labLeftCount" look="light" size={22} align="centre" width={104} />
  </Column>
)

/**
 * The whole lantern is one button, so the plus and the change sign are mere pictures on it. The
 * tiny holder is a place to hang the finger effect on.
 */
const big = (
  <Layer name="boxBig" width={260} height={290} pin={{ top: 62 }} with={{ BaseButton: {} }}>
    <Image name="imgLantern" image="yunying26_1#img_lantern" width={260} height={290} />
    <Item name="bigItem" />
    <Image name="btnAdd" image="skin#plus" size={56} hidden />
    <Image name="imgChange" image="yunying26_1#img_change" size={48} pin={{ centreX: 58, centreY: 58 }} hidden />
    <Holder name="fingerEff" width={2} height={2} />
  </Layer>
)

const tab = <TabCell is="YuanxiaoTabItem" words="labText" width={164} />

const view = prefab('gui/yunying/Yunying26_1', () => (
  <DrawView
    head={<NextTarget />}
    stage={
      <Layer width={688} height={410}>
        <Image image="yunying26_1#img_house" width={688} height={90} pin={{ top: 0 }} />
        <Image name="imgTitle" width={220} height={56} pin={{ top: 8 }} />
        {PLACES.map(prize)}
        {big}
        <Row on="pill" height={44} gap={6} padding={[0, 20, 2, 20]} pin={{ bottom: 8 }}>
          <Label text="draws.bigLeft" look="lightSmall" size={22} />
          <RichText name="labBigCount" look="light" size={24} width={70} />
        </Row>
        <Holder name="effNode" width={2} height={2} pin={{ centreX: 0, centreY: -2 }} />
      </Layer>
    }
  >
    <TabList name="tabList" cell={tab} />
    <RecordTicker rowHeight={35} />
    <DrawFoot one="btnOne" many="btnTen" />
  </DrawView>
))

/**
 * The button sits on the outer column, so a tap on the picture or on the name counts. The name has
 * a fixed height for two lines, which keeps cells equally high.
 */
const choice = (
  <Column name="choice" is="YuanxiaoChooseItem" width={128} gap={2} align="centre" with={{ BaseButton: {} }}>
    <Layer width={itemSize()} height={itemSize()}>
      <Item />
      <Image name="imgCamp" size={36} pin={{ left: 0, top: 0 }} hidden />
      <ChosenRing />
    </Layer>
    <Label name="labelName" look="small" size={20} align="centre" width={128} lines={2} height={54} />
  </Column>
)

const choose = prefab('gui/yunying/YuanxiaoChooseWin', () => (
  <Window title="draws.floorAward">
    <Layer height={itemSize() + 8}>
      <Item name="selectedItem" />
      <Image name="imgAdd" image="skin#plus" size={48} />
    </Layer>
    <Label text="draws.floorHint" look="small" align="centre" />
    <List name="listAward" horizontal centre gap={4} padding={[10, 4, 10, 4]} cell={choice} height={200} />
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

export default [view, choose]
