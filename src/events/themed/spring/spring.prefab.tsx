/*
 * Lays two rings of prize cells over a picture of the table and hands them to TablesView as its
 * stage. A cell is named by its position in the ring plus one, and SpringView looks it up by cid,
 * so the order of the spots decides where a prize appears.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { FILLED, Image, Layer } from '../../../ui/blocks'
import { TableCell, TablesView } from '../../draws/tableRun/blocks'
import { Table } from '../../draws/tableRun/TableModel'

const ART = 'yunying17_1'
type Spot = readonly [x: number, y: number]

/** places on the right side of the table, from top to bottom; those on the left side are mirrored */
const RIGHT: readonly Spot[] = [
  [122, -166],
  [244, -140],
  [286, -45],
  [286, 50],
  [244, 145],
  [122, 170],
]
/**
 * Clockwise from the gate at index 0: down the right side, the bottom at 7, then up the left.
 * Reversing the mirrored spots puts [-122, 170] at index 8, next to the bottom.
 */
const OUTER: readonly Spot[] = [[0, -172], ...RIGHT, [0, 175], ...RIGHT.map(([x, y]): Spot => [-x, y]).reverse()]
const INNER: readonly Spot[] = [
  [0, -48],
  [122, -48],
  [122, 50],
  [0, 50],
  [-122, 50],
  [-122, -48],
]

const dishes = (table: Table, spots: readonly Spot[]) => (
  <Layer name={`nodeItem${table}`} pin={FILLED}>
    {spots.map(([x, y], at) => (
      <TableCell
        name={`item${at + 1}`}
        art={ART}
        ground={table === Table.inner ? 'Inner' : at === 0 ? 'Gate' : 'Outer'}
        width={116}
        height={94}
        pin={{ centreX: x, centreY: -y }}
      />
    ))}
  </Layer>
)

export default prefab('gui/yunying/Yunying17_1', () => (
  <TablesView
    ranking="spring.rank"
    stage={
      <Layer width={712} height={462}>
        <Image image={`${ART}#img_table`} width={712} height={462} />
        {dishes(Table.outer, OUTER)}
        {dishes(Table.inner, INNER)}
      </Layer>
    }
  />
))
