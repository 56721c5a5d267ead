/*
 * Builds the node trees of three windows: two that list an award and one that turns its cards. The
 * two lists share `gain`, which takes the path of the prefab and the part for big prizes, so a
 * change to the common part reaches both. Blocks marked `hidden` start out of sight and wait for
 * the window's code to show them. The names of nodes are the link to that code, which finds them
 * by name; renaming one here means renaming it there.
 */
import type { Child } from '../../../engine/jsx/jsx-runtime'
import { prefab } from '../../../engine/jsx/prefab'
import {
  BlankHint,
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  Item,
  itemSize,
  Label,
  Layer,
  List,
  Row,
} from '../../../ui/blocks'

/** colours of names for a dark background */
const onDark = { BaseItemShowName: { itemScale: 1, color_type: 2 } }
/**
 * One element serves as the cell of `listItems` in both windows that `gain` builds, so the colour
 * of its name is set in one place.
 */
const thing = <Item name="prize" named with={onDark} />

/** Layout of a draw's award: big prizes above, usual ones below, and a button to draw again. */
const gain = (path: string, big: Child) =>
  prefab(path, () => (
    <Column pin={FILLED} justify="centre" align="centre" gap={14}>
      <Holder name="nodeBlank" pin={FILLED} />
      <Holder name="nodeLow" width={2} height={126} />
      <Holder name="effNode" width={600} height={200} />
      {big}
      <Column name="nodeItems" on="band" width={720} align="centre" padding={[10, 0, 4, 0]}>
        <List name="listItems" centre columns={5} gap={[26, 24]} cell={thing} width={700} height={170} />
      </Column>
      <Row name="imgDec" on="pill" height={52} padding={[0, 30, 4, 30]} hidden>
        <Label name="labDec" look="light" tone="lightGood" />
      </Row>
      <Buttons name="btnNode" hidden>
        <Button name="btnCancle" text="common.cancel" means="neutral" self="end" />
        <CostButton name="btnSure" light />
      </Buttons>
      <BlankHint pin={undefined} />
    </Column>
  ))

/** a prize on a light, with a name that can be read there */
const shining = (is: string, light?: Child) => (
  <Layer name="bigPrize" is={is} width={150} height={176}>
    {light}
    <Item pin={{ top: 14 }} />
    <Label name="labName" look="lightStrong" size={21} align="centre" pin={{ left: 0, right: 0, bottom: 8 }} />
  </Layer>
)
// the middle of the effect is left of its origin
const bigPrize = shining(
  'BigPrizeItem',
  <Holder name="nodeEff" width={2} height={2} pin={{ centreX: 90, centreY: 16 }} />,
)

/** radius of the effect around the biggest prizes */
const SHINE = 170
/**
 * An effect with a radius of 170 reaches far beyond a cell of 150 by 176, whose edges are 75 and
 * 88 from its middle. The bleed on all four sides gives it that room around the list.
 */
const oneRow = (
  <Layer name="nodeBig" width={720} height={200} hidden>
    <List
      name="listAward"
      horizontal
      centre
      cell={bigPrize}
      gap={0}
      height={190}
      width={700}
      bleed={[SHINE, SHINE, SHINE, SHINE]}
    />
  </Layer>
)

/** a row above a light of its own */
const markedRow = (row: number) => (
  <Layer name={`nodeBig${row}`} width={720} height={180} hidden>
    <Holder name={`nodeMark${row}`} width={2} height={2} pin={{ centreX: 0, centreY: 10 }} />
    <List name={`listAward${row}`} horizontal centre cell={shining('PrizeItem')} gap={0} height={180} width={520} />
  </Layer>
)

/**
 * Both pictures start hidden, so code has to show the one that is wanted. They fill the card and
 * come before the item, which is therefore drawn over them.
 */
const card = (name: string) => (
  <Layer name={name} is="PrayTreeFlipItem" width={128} height={182}>
    <Image name="img1" image="yunying10_1#card_1" pin={FILLED} hidden />
    <Image name="img2" image="yunying10_1#card_2" pin={FILLED} hidden />
    <Holder name="effNode" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    <Item name="baseItem" step={4} pin={{ centreX: 0, centreY: 4 }} />
  </Layer>
)

/**
 * A single card uses `item0`. The other block numbers its cards from the first of each row: 1
 * gives `item1` to `item5`, and 6 gives `item6` to `item10`. Just the single card is visible at
 * first, so a draw of several has to swap the two blocks.
 */
const flip = prefab('gui/yunying/PrayTreeFlipWin', () => (
  <Column pin={FILLED} justify="centre" align="centre" gap={40}>
    <Holder name="nodeBlank" pin={FILLED} />
    <Layer name="oneCard" width={itemSize()} height={200}>
      {card('item0')}
    </Layer>
    <Column name="manyCards" gap={26} hidden>
      {[1, 6].map((first) => (
        <Row gap={10} justify="centre">
          {[0, 1, 2, 3, 4].map((at) => card(`item${first + at}`))}
        </Row>
      ))}
    </Column>
    <BlankHint pin={undefined} />
  </Column>
))

/**
 * The column places its children in order, so row 2 stands above row 1 in the weekly window.
 */
export default [
  gain('gui/yunying/PrayTreeGainWin', oneRow),
  gain('gui/yunying/WeekPrayTreeGainWin', [markedRow(2), markedRow(1)]),
  flip,
]
