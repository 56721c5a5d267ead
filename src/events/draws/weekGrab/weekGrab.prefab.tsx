/*
 * Lays out the views of both weekly grabs; the board is built here, while the chest comes from
 * `chestView` with pictures and texts passed to it. The board is a grid of 5 by 4 cells, whose
 * edge holds 14 prizes and whose middle, 3 by 2 cells, holds the big one. `PLACES` gives the order
 * along the edge, and its index numbers both the cells and their lights. `Yunying49View` finds
 * these nodes by name, so names and order must fit its numbers.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, Holder, Icon, Image, Item, Label, Layer, Progress, RichText, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { chestView, servers } from '../grab/grab.prefab'
import { RecordTicker } from '../records/blocks'

const [WIDE, HIGH] = [136, 126] as const
const [COLUMNS, ROWS] = [5, 4] as const

/** places clockwise along the edge, from the upper left corner */
const PLACES = Array.from({ length: COLUMNS * ROWS }, (_, at) => [at % COLUMNS, Math.floor(at / COLUMNS)] as const)
  .filter(([x, y]) => x === 0 || y === 0 || x === COLUMNS - 1 || y === ROWS - 1)
  .sort(([x1, y1], [x2, y2]) => along(x1, y1) - along(x2, y2))

/**
 * Gives the distance of an edge cell from the upper left corner, clockwise: 0 to 4 in the top row,
 * 5 to 7 down the right column, 8 to 11 leftwards in the bottom row, 12 and 13 up the left column.
 * Inner cells must be filtered out before, since they would repeat numbers of the edge.
 */
function along(x: number, y: number): number {
  if (y === 0) {
    return x
  }
  // The lower right corner counts with the right column, 4 + 3 = 7, and the lower left one with
  // the bottom row, 8 + 3 - 0 = 11.
  return x === COLUMNS - 1 ? x + y : y === ROWS - 1 ? 2 * (COLUMNS - 1) + ROWS - 1 - x : 2 * (COLUMNS + ROWS) - 4 - y
}

/**
 * The sixth place is (4, 1), so it becomes `item6` at left 544 and top 126.
 */
const cell = ([x, y]: readonly [number, number], at: number) => (
  <Layer name={`item${at + 1}`} is="Yunying49Item" width={WIDE} height={HIGH} pin={{ left: x * WIDE, top: y * HIGH }}>
    <Layer name="btnCell" pin={{ left: 4, right: 4, top: 4, bottom: 4 }} with={{ BaseButton: {} }}>
      <Layer name="boxCommon" on="glass" pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
      <Layer name="boxLimit" on="rowFirst" pin={{ left: 0, right: 0, top: 0, bottom: 0 }} hidden />
      <Item name="BaseItem" step={5} pin={{ top: 1 }} />
      <Image name="img_zhezhao" image="shop1_zh#img_shouqing" width={96} height={62} pin={{ top: 20 }} hidden />
      <RichText name="lbCnt" look="light" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 1 }} />
      <Label name="lbCntLimit" look="strong" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 1 }} />
    </Layer>
  </Layer>
)

/** lights above all cells; they belong to the view, since a cell's own nodes would be below its neighbours */
const light = ([x, y]: readonly [number, number], at: number) => (
  <Holder
    name={`nodeLight${at + 1}`}
    width={2}
    height={2}
    pin={{ left: (x + 0.5) * WIDE - 1, top: (y + 0.5) * HIGH - 1 }}
  />
)

/** the figure is on the left, the item itself on the right */
const big = (
  <Layer name="btnBig" width={3 * WIDE} height={2 * HIGH} pin={{ left: WIDE, top: HIGH }} with={{ BaseButton: {} }}>
    <Image image="skin#rays" size={330} opacity={150} />
    <Layer name="boxModel" width={230} height={210} pin={{ left: 10, top: 4 }}>
      <Image image="skin#stage" width={210} height={84} pin={{ bottom: 0 }} />
      <Holder name="nodeFigure" width={2} height={2} pin={{ bottom: 44 }} />
    </Layer>
    <Layer name="item15" width={150} height={170} pin={{ right: 12, top: 24 }}>
      <Image image="skin#medal" size={124} pin={{ top: 0 }} />
      <Image name="imgIcon" size={86} pin={{ top: 19 }} />
      <Label name="labelNum" look="count" size={22} align="right" pin={{ right: 24, top: 88 }} />
      <Label name="lbCnt" look="golden" size={23} align="centre" pin={{ left: 0, right: 0, top: 130 }} />
      <Holder name="nodeLight15" width={2} height={2} pin={{ top: 61 }} />
    </Layer>
    <Row on="pill" height={40} padding={[0, 18, 3, 18]} pin={{ bottom: 0 }}>
      <Label name="labBig" look="golden" size={22} align="centre" />
    </Row>
  </Layer>
)

/**
 * `value` is the name of the node that shows the figure: a progress bar for `btnTargets`, and a
 * plain label otherwise.
 */
const way = (name: string, icon: 'ranking' | 'gift', value: string) => (
  <Row
    name={name}
    on="pill"
    width={name === 'btnTargets' ? 176 : 130}
    height={60}
    gap={2}
    padding={[0, 10, 2, 6]}
    with={{ BaseButton: {} }}
  >
    <Icon icon={icon} size={38} />
    {name === 'btnTargets' ? (
      <Progress name="barTargets" value={value} height={26} grow />
    ) : (
      <Label name={value} look="lightSmall" size={20} align="centre" grow />
    )}
  </Row>
)

const head = [
  <Button name="btnArea" text="draws.servers" means="neutral" size="small" pin={{ right: 96, top: 10 }} />,
  <Row gap={8} pin={{ right: 16, bottom: 0 }}>
    {way('btnRank', 'ranking', 'labRank')}
    {way('btnTargets', 'gift', 'labTargets')}
  </Row>,
]

/**
 * The lights follow the cells and the big prize, so that they are drawn above them. `nodeLight15`
 * lies within `big`, so `PLACES` makes only the first fourteen.
 */
const board = prefab('gui/yunying/Yunying49_1', () => (
  <DrawView
    head={head}
    stage={
      <Layer width={COLUMNS * WIDE} height={ROWS * HIGH}>
        {PLACES.map(cell)}
        {big}
        {PLACES.map(light)}
        {servers}
      </Layer>
    }
  >
    <RecordTicker />
    <DrawFoot one="btnOne" many="btnTen">
      <Column gap={0}>
        <Row name="boxLuck" gap={6}>
          <Label text="draws.untilBig" look="lightSmall" size={20} />
          <Label name="labLuck" look="golden" size={24} />
          <Label name="labWaits" look="lightSmall" size={20} tone="lightBad" hidden />
        </Row>
        <Label name="labHours" look="lightSmall" size={20} />
      </Column>
    </DrawFoot>
  </DrawView>
))

export default [chestView('gui/yunying/Yunying32_1', 'skin#stage', 'draws.weekRank', 'draws.untilBig'), board]
