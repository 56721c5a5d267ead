import { prefab } from '../../../engine/jsx/prefab'
import { Button, Holder, Image, Label, Layer, Progress, RichText, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { RecordTicker } from '../records/blocks'
import { NextTarget } from '../targets/blocks'

type Spot = readonly [column: number, row: number]

/** Clockwise around a ring of cells, from the middle of its upper side; the middle is at 0, 0. */
function ring(columns: number, rows: number): readonly Spot[] {
  const [right, low] = [(columns - 1) / 2, (rows - 1) / 2]
  const line = (count: number, spot: (at: number) => Spot) => Array.from({ length: count }, (_, at) => spot(at))
  const around = [
    ...line(columns - 1, (at) => [at - right, -low]),
    ...line(rows - 1, (at) => [right, at - low]),
    ...line(columns - 1, (at) => [right - at, low]),
    ...line(rows - 1, (at) => [-right, low - at]),
  ]
  return [...around.slice(right), ...around.slice(0, right)]
}

const [ACROSS, DOWN] = [132, 110] as const
const OUTER = ring(5, 4)
const INNER = ring(3, 2)

const cell = ([column, row]: Spot, number: number, isInner: boolean) => (
  <Layer
    name={`item${number}`}
    is="SpringTableItem"
    width={124}
    height={102}
    pin={{ centerX: column * ACROSS, centerY: -row * DOWN }}
  >
    <Image
      image={`yunying35_1#img_cell${number === 1 ? 'Gate' : isInner ? 'Inner' : 'Outer'}`}
      width={124}
      height={102}
    />
    <Holder name="nodeEff1" width={2} height={2} />
    <Image name="imgItem" size={66} pin={{ centerY: 6 }} />
    <Label name="labCount" look="count" size={20} align="right" pin={{ right: 14, left: 14, bottom: 8 }} />
    <Layer name="imgLimit" width={88} height={26} pin={{ top: -4 }} hidden>
      <Image image="skin#pill" sliced width={88} height={26} />
      <Label name="labLimit" look="count" size={20} align="center" pin={{ left: 4, right: 4 }} />
    </Layer>
    <Image name="imgSelect" image="yunying35_1#img_light" width={144} height={122} />
  </Layer>
)

const rank = (
  <Row name="boxRank" height={56} gap={8} pin={{ right: 92, top: 14 }}>
    <Button name="btnRank" text="draws.weekRank" means="neutral" size="small" />
    <RichText name="richRank" look="light" size={22} width={90} />
  </Row>
)

export default prefab('gui/yunying/Yunying35_1', () => (
  <DrawView
    head={[rank, <NextTarget />]}
    stage={
      <Layer width={688} height={450}>
        <Image image="yunying35_1#img_board" width={688} height={450} />
        {OUTER.map((spot, at) => cell(spot, at + 1, false))}
        {INNER.map((spot, at) => cell(spot, OUTER.length + at + 1, true))}
      </Layer>
    }
  >
    <RecordTicker />
    <DrawFoot one="btnOne" many="btnTen">
      <Row gap={4}>
        <Label text="draws.untilSure" look="lightSmall" size={20} />
        <Label name="labBaodiNum" digits="draws" size={26} />
      </Row>
      <Row name="boxBar" gap={4}>
        <Label text="draws.great" look="lightSmall" size={20} />
        <Progress name="boxPro" value="labelPro" width={99} />
      </Row>
    </DrawFoot>
  </DrawView>
))
