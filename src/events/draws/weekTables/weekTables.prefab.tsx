/*
 * Lays out the board of the weekly tables: an outer ring of 14 cells round an inner ring of 6,
 * with a bar below. The cells' names must match the `cid` of the rows, since the view finds cells
 * by them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Image, Label, Layer, Progress, Row } from '../../../ui/blocks'
import { TableCell, TablesView } from '../tableRun/blocks'

type Spot = readonly [column: number, row: number]

/** Gives the places of a ring of cells, clockwise from the middle of the upper side. The middle of the ring is at 0, 0. */
function ring(columns: number, rows: number): readonly Spot[] {
  // For 5 columns and 4 rows, columns run from -2 to 2 and rows from -1.5 to 1.5. Each side leaves
  // its last corner to the next side, so no spot comes twice: 4 + 3 + 4 + 3 = 14.
  const [right, low] = [(columns - 1) / 2, (rows - 1) / 2]
  const line = (count: number, spot: (at: number) => Spot) => Array.from({ length: count }, (_, at) => spot(at))
  const around = [
    ...line(columns - 1, (at) => [at - right, -low]),
    ...line(rows - 1, (at) => [right, at - low]),
    ...line(columns - 1, (at) => [right - at, low]),
    ...line(rows - 1, (at) => [-right, low - at]),
  ]
  // The sides start at the upper left corner. With 5 columns, moving the first 2 spots to the end
  // puts [0, -1.5] first.
  return [...around.slice(right), ...around.slice(0, right)]
}

const [ACROSS, DOWN] = [132, 110] as const
const OUTER = ring(5, 4)
const INNER = ring(3, 2)
const ART = 'yunying35_1'

/**
 * Rows grow downwards but `centreY` grows upwards, hence the minus. Numbers go on from the outer
 * ring, so the inner cells are 15 to 20.
 */
const cell = ([column, row]: Spot, number: number, ground: 'Inner' | 'Outer') => (
  <TableCell
    name={`item${number}`}
    art={ART}
    ground={number === 1 ? 'Gate' : ground}
    pin={{ centreX: column * ACROSS, centreY: -row * DOWN }}
  />
)

export default prefab('gui/yunying/Yunying35_1', () => (
  <TablesView
    ranking="draws.weekRank"
    stage={
      <Layer width={688} height={450}>
        <Image image={`${ART}#img_board`} width={688} height={450} />
        {OUTER.map((spot, at) => cell(spot, at + 1, 'Outer'))}
        {INNER.map((spot, at) => cell(spot, OUTER.length + at + 1, 'Inner'))}
      </Layer>
    }
  >
    <Row name="boxBar" gap={4}>
      <Label text="draws.great" look="lightSmall" size={20} />
      <Progress name="boxPro" value="labelPro" width={136} />
    </Row>
  </TablesView>
))
