/*
 * Lays out the page of the line board and the window for its wish. The square of cells is in the
 * middle, the targets run down its left side, and the rewards stand where their lines end: rows on
 * the right, columns below, one diagonal at the lower right corner and the other up in the head.
 * The numbers in the node names must agree with the tables, since the page finds cells by `item`
 * and rewards by `targetItem` plus a number.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Buttons, Holder, Image, Item, Label, Layer, List, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { RecordTicker } from '../records/blocks'
import { wishWindow } from '../wishes/wishes.prefab'
import { SIDE, STEPS } from './rules'

/**
 * Distances from cell to cell. The cells themselves are 2 smaller each way, which leaves a thin
 * gap between them.
 */
const [WIDE, HIGH] = [94, 88] as const
/** targets on the left, rewards of lines on the right */
const EDGE = 98
/**
 * Smaller than a cell's width of 94, so the rewards below the columns don't touch.
 */
const REWARD = 80

/**
 * Numbers start at 1 and run row by row: with a side of 5, x 2 and y 1 give 5 * 1 + 2 + 1 = 8,
 * thus `item8` on the dark picture 8. The dark picture always stays, and `imgIcon` covers it with
 * the lit one.
 */
const cell = (x: number, y: number) => (
  <Layer
    name={`item${SIDE * y + x + 1}`}
    is="Yunying40Item"
    image={`yunying40_1#img_dark_${SIDE * y + x + 1}`}
    width={WIDE - 2}
    height={HIGH - 2}
    pin={{ left: EDGE + x * WIDE, top: y * HIGH }}
  >
    <Image name="imgIcon" width={WIDE - 2} height={HIGH - 2} hidden />
    <Holder name="nodeEff" width={2} height={2} />
  </Layer>
)

/**
 * Used for lines and targets alike, which both look for the name `imgGet`.
 */
const claimed = <Image name="imgGet" image="common1_zh#img_yilingqu" width={78} height={52} hidden />

/** reward at the end of a line */
const reward = (line: number, pin: object) => (
  <Layer name={`targetItem${line}`} is="YunyingLine40Item" width={REWARD} height={REWARD} pin={pin}>
    <Item name="BaseItem" step={6} />
    <Holder name="getEff" width={2} height={2} />
    {claimed}
  </Layer>
)

/**
 * A target is as high as a cell and the list has no gap, so targets line up with the rows of the
 * board.
 */
const target = (
  <Layer name="target" is="YunyingTarget40Item" width={EDGE - 6} height={HIGH}>
    <Item name="BaseItem" step={6} />
    <Image name="imgAdd" image="skin#plus" size={44} hidden />
    <Holder name="getEff" width={2} height={2} />
    {claimed}
    <Image name="imgBar" image="task1#icon_dian01" size={26} pin={{ right: 2, bottom: 0 }} hidden />
    <Image name="btnExchange" image="skin#medal" size={30} pin={{ right: 0, top: 0 }} hidden />
    <Image name="lbTarget" width={52} height={26} pin={{ left: 0, top: -2 }} />
    {/* the hand comes from above: below are the records */}
    {{ ...(<Holder name="guideEff" width={2} height={2} />), scale: [1, -1] as const }}
  </Layer>
)

/**
 * With a side of 5 this is 98 + 470 + 8 = 576, so a reward of 80 ends at 656, within the stage's
 * width of 666. Likewise `below` is 444, and rewards there end at 524 of 528.
 */
const right = EDGE + SIDE * WIDE + 8
const below = SIDE * HIGH + 4

/** lines 1 to 5 are rows, 6 to 10 columns, and the last two are the diagonals */
const view = prefab('gui/yunying/Yunying40_1', () => (
  <DrawView
    head={[
      reward(12, { right: 33, bottom: -6 }),
      <Row on="pill" height={46} padding={[0, 22, 2, 22]} pin={{ right: 126, bottom: 4 }}>
        <Label name="lbLineCnt" look="golden" size={23} />
      </Row>,
    ]}
    stage={
      <Layer width={2 * EDGE + SIDE * WIDE} height={(SIDE + 1) * HIGH}>
        {STEPS.flatMap((y) => STEPS.map((x) => cell(x, y)))}
        {STEPS.map((y) => reward(y + 1, { left: right, top: y * HIGH + 4 }))}
        {STEPS.map((x) => reward(x + SIDE + 1, { left: EDGE + x * WIDE + 6, top: below }))}
        {reward(2 * SIDE + 1, { left: right, top: below })}
        {/* over the cells: the finger that asks for a wish reaches there */}
        <List
          name="listAward"
          cell={target}
          gap={0}
          width={EDGE}
          height={(SIDE + 1) * HIGH}
          pin={{ left: 0, top: 0 }}
          virtual={false}
          bleed={[60, 90, 60, 60]}
        />
        <Holder name="effReset" width={2} height={2} pin={{ left: EDGE + (SIDE * WIDE) / 2, top: (SIDE * HIGH) / 2 }} />
      </Layer>
    }
  >
    <RecordTicker rowHeight={39} />
    <DrawFoot
      one="btnOne"
      many="btnTen"
      instead={
        <Buttons>
          <Button name="btnNext" text="draws.nextBoard" means="forward" />
        </Buttons>
      }
    />
  </DrawView>
))

/**
 * The wish window comes from the shared builder, which gets the path and the hint of this event.
 */
export default [view, wishWindow('gui/yunying/Yunying40ChooseWin', 'draws.wishLineHint')]
