// Layout of tables around which a light runs.
import type { Child } from '../../../engine/jsx/jsx-runtime'
import { Button, Holder, Image, Label, Layer, type Placed, RichText, Row, type Word } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { RecordTicker } from '../records/blocks'
import { NextTarget } from '../targets/blocks'

interface CellProps extends Placed {
  /** folder of the event's pictures */
  art: string
  /** background of the cell: the way to the inner table, an inner cell, or an outer one */
  ground: 'Gate' | 'Inner' | 'Outer'
  width?: number
  height?: number
}

const EDGE = 10

/** A prize on its cell, with the node for the light. */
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
  /** label of the button for the ranking */
  ranking: Word
  /** nodes with the tables */
  stage: Child
  /** further counts beside the draws until a guaranteed prize */
  children?: Child
}

/** Layout of a view that extends `TableDrawView`. */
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
