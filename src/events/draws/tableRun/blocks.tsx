// What tables look like around which a light runs.
import type { Child } from '../../../engine/jsx/jsx-runtime'
import { Button, Holder, Image, Label, Layer, type Placed, RichText, Row, type Word } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { RecordTicker } from '../records/blocks'
import { NextTarget } from '../targets/blocks'

interface CellProps extends Placed {
  /** folder of its pictures */
  art: string
  /** its ground: the way into the inner table, a cell there, or one outside */
  ground: 'Gate' | 'Inner' | 'Outer'
  width?: number
  height?: number
}

const EDGE = 10

/** A prize on its cell, with the light that stands on it for a moment. */
export function TableCell({ art, ground, width = 124, height = 102, ...props }: CellProps) {
  return (
    <Layer is="SpringTableItem" width={width} height={height} {...props}>
      <Image image={`${art}#img_cell${ground}`} width={width} height={height} />
      <Holder name="nodeEff1" width={2} height={2} />
      <Image name="imgItem" size={66} pin={{ centreY: 6 }} />
      <Label name="labCount" look="count" size={20} align="right" pin={{ right: 14, left: 14, bottom: 8 }} />
      <Layer name="imgLimit" width={72} height={26} pin={{ left: 5, bottom: 6 }} hidden>
        <Image image="skin#pill" sliced width={72} height={26} />
        <Label name="labLimit" look="count" size={20} align="centre" pin={{ left: 2, right: 2 }} />
      </Layer>
      <Image name="imgSelect" image={`${art}#img_light`} width={width + 2 * EDGE} height={height + 2 * EDGE} />
    </Layer>
  )
}

interface TablesProps {
  /** on the button that leads to the ranking */
  ranking: Word
  /** the tables */
  stage: Child
  /** what is counted beside the sure draw */
  children?: Child
}

/** Contents of a view on `TableDrawView`. */
export function TablesView({ ranking, stage, children }: TablesProps) {
  return (
    <DrawView
      head={[
        <Row name="boxRank" height={56} gap={8} pin={{ right: 92, top: 14 }}>
          <Button name="btnRank" text={ranking} means="neutral" size="small" />
          <RichText name="richRank" look="light" size={22} width={90} />
        </Row>,
        <NextTarget />,
      ]}
      stage={stage}
    >
      <RecordTicker />
      <DrawFoot one="btnOne" many="btnTen">
        <Row gap={4}>
          <Label text="draws.untilSure" look="lightSmall" size={20} />
          <Label name="labBaodiNum" digits="draws" size={26} />
        </Row>
        {children}
      </DrawFoot>
    </DrawView>
  )
}
