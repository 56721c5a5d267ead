// Draws on two tables of prizes: some draws of the outer table lead to the inner one.
import { placeOf, SpringVal, Table } from '../src/events/draws/tableRun/TableModel'
import { PrizeClass, type PrizeRow } from '../src/events/draws/tables'
import { answerDraw, awardDraws, drawInTurn, payDraws, tallyOf } from './draws'
import type { Player } from './Player'

const { Keys } = SpringVal

export interface TableRow extends PrizeRow {
  readonly cid: number
}

interface Tables<Row> {
  readonly rows: readonly Row[]
  readonly token: number
  tableOf(row: Row): number
  /** the number of draws until one certainly leads to the inner table, and until one certainly brings the greatest prize */
  readonly baodi?: number
  readonly baodi_1?: number
}

const isGreatest = ({ radio }: PrizeRow): boolean => radio === PrizeClass.biggest

/** The rows that are prizes: the gate to the inner table isn't. */
export const dishesOf = <Row extends PrizeRow>(rows: readonly Row[]): readonly Row[] =>
  rows.filter(({ award }) => award)

/** Draws prizes and gives the number of draws. */
export function drawOnTables<Row extends TableRow>(
  player: Player,
  id: number,
  key: number | undefined,
  tables: Tables<Row>,
): number {
  const { rows, token, tableOf, baodi = Number.POSITIVE_INFINITY, baodi_1 = Number.POSITIVE_INFINITY } = tables
  const count = payDraws(player, token, key)
  const tally = tallyOf(player, id)
  const isInside = (row: Row) => tableOf(row) === Table.inner
  const isNext = (counter: number, sure: number) => tally.get(counter) + 1 >= sure
  const look = () => ({
    there: rows.filter((row) => !row.left_num || tally.get(placeOf(row.id, row.cid)) < row.left_num),
    isSure: (row: Row) =>
      isNext(Keys.lun_count, baodi_1) ? isGreatest(row) : isNext(Keys.count_2, baodi) && isInside(row),
  })
  const prizes = drawInTurn(player.world, count, look, (prize) => {
    tally.add(placeOf(prize.id, prize.cid))
    tally.set(Keys.count_2, isInside(prize) ? 0 : tally.get(Keys.count_2) + 1)
    tally.set(Keys.lun_count, isGreatest(prize) ? 0 : tally.get(Keys.lun_count) + 1)
    tally.set(Keys.last_id, prize.cid)
  })
  tally.add(Keys.leiji_count, count)
  player.set(id, tally.changed)
  awardDraws(player, id, prizes)
  answerDraw(
    player,
    id,
    prizes.map((row) => placeOf(tableOf(row), row.cid)),
  )
  return count
}
