/*
 * Builds the rows of a mine shaft and the tables for its tools, goods, messages and badges. Each
 * cell is drawn by weight from a number fixed by its place, so the same shaft comes out each time.
 * Rows are made from the top down, because each one is corrected against the row above it. The
 * shaft has a part that comes first and a part that circulates, numbered without a gap between
 * them.
 */
import type { ItemPair } from '../../../../src/app/cfg/rows'
import { AdType } from '../../../../src/app/items/AdVal'
import { IRON, JADE, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import { MiningModel } from '../../../../src/life/mining/MiningModel'
import { BOMB, COLUMNS, DRILL, PICK } from '../../../../src/life/mining/shaft'
import type { MineCellRow, MineMapRow } from '../../../../src/life/mining/tables'
import { TREASURE_CARD } from '../../../../src/welfare/WelfareVal'
import { Period } from '../../../handlers/counts'
import { table } from '../../../table'
import { uiidOf } from '../../../views'
import { goodsFor, SINGLES } from '../../commerce/shops'
import { hours } from '../../items/hours'
import { FLAME } from '../../welfare/things'

/** the kinds of cells, by the tools and the automatic miner that break them */
export const Kind = { nothing: 0, ground: 1, ore: 2, crystal: 3, jade: 4, wall: 5, chest: 6 } as const

const STROKE = 51010101
const SPARKLE = 51010106

/**
 * Adds to the client's row what the table must not carry: both fields are taken off again where
 * the `Cell` table is built. `share` has one number for each entry of `PICTURES`, in that order.
 */
interface Cell extends MineCellRow {
  /** its weight by section: earth at first, more and more stone later */
  readonly share: readonly number[]
  /** the chance that a cell contains something, and the possible things */
  readonly holds?: readonly [chance: number, ...things: ItemPair[]]
}

/** The contents of cells; the server sends them only when the cells break. */
export const CELLS: readonly Cell[] = [
  { id: 0, type: Kind.nothing, share: [4, 4, 4, 4] },
  {
    id: 1,
    type: Kind.ground,
    durability: 1,
    integral: 10,
    resource: 'soil',
    effect: STROKE,
    share: [52, 30, 16, 10],
    holds: [0.08, hours(LING_QI, 1), hours(PILL, 1)],
  },
  {
    id: 2,
    type: Kind.ground,
    durability: 2,
    integral: 20,
    resource: 'rock',
    effect: STROKE,
    share: [22, 38, 44, 40],
    holds: [0.12, hours(LING_QI, 1), hours(PILL, 1), [PICK, 1]],
  },
  {
    id: 3,
    type: Kind.ore,
    durability: 2,
    integral: 40,
    resource: 'ore',
    effect: STROKE,
    share: [8, 10, 10, 10],
    holds: [1, hours(IRON, 1), hours(IRON, 2), hours(SAND, 2)],
  },
  {
    id: 4,
    type: Kind.crystal,
    durability: 3,
    integral: 60,
    resource: 'crystal',
    effect: STROKE,
    share: [4, 6, 8, 10],
    holds: [1, hours(LING_QI, 1), hours(LING_QI, 2)],
  },
  {
    id: 5,
    type: Kind.jade,
    durability: 3,
    integral: 100,
    resource: 'jade',
    effect: STROKE,
    share: [2, 3, 4, 6],
    holds: [1, [JADE, 10], [JADE, 15], [JADE, 30]],
  },
  {
    id: 6,
    type: Kind.wall,
    durability: 5,
    integral: 80,
    resource: 'wall',
    effect: STROKE,
    share: [4, 6, 10, 14],
    holds: [0.3, hours(SAND, 2), [FLAME, 1]],
  },
  {
    id: 7,
    type: Kind.chest,
    resource: 'chest',
    effect2: SPARKLE,
    share: [4, 4, 4, 5],
    holds: [1, [JADE, 20], [DRILL, 1], [BOMB, 1], [PICK, 5]],
  },
]

/**
 * With 7 rows in a section, the first part has 12 × 7 = 84 rows and the second 8 × 7 = 56, so
 * their ids run from 1 to 84 and from 85 to 140.
 */
const SECTION = 7
/** sections of each part: earth, stone, ore, depths */
const [ONCE, AGAIN] = [12, 8] as const
/**
 * The place in this list is the layer, which also picks the weight in `share`; reordering it would
 * put the pictures on the wrong cells.
 */
const PICTURES = ['soil', 'stone', 'deep', 'abyss'] as const
/** the first section is a hollow, and the shaft begins in its ground */
const FIRST_ROW = SECTION

/** always the same number below 1 for a place */
function chance(row: number, column: number): number {
  const mixed = Math.sin(row * 127.1 + column * 311.7) * 43_758.545
  // `Math.floor` goes down for negative numbers too, so the result is never below 0: -2.3 becomes
  // -2.3 + 3 = 0.7.
  return mixed - Math.floor(mixed)
}

/**
 * Four sections make a layer of 28 rows: rows 1 to 28 give 0, rows 29 to 56 give 1, rows 57 to 84
 * give 2. The cap keeps all later rows at 3, so the whole circulating part lies in the last layer.
 */
const layerOf = (row: number): number => Math.min(PICTURES.length - 1, Math.floor((row - 1) / SECTION / 4))

/** Chooses a cell by its weight, for a number from 0 to 1. */
function drawn(cells: readonly Cell[], layer: number, part: number): number {
  const shares = cells.map(({ share }) => share[layer] ?? 0)
  // The goal is scaled by the sum, so weights need not add up to 100; those of the second layer
  // make 101.
  const goal = part * shares.reduce((sum, one) => sum + one, 0)
  // Finds the first cell whose running total passes the goal. In the first layer a part of 0.5
  // gives the goal 50; the totals go 4, 56, so the cell with id 1 is drawn. The strict comparison
  // means that a weight of 0 is never drawn.
  const at = shares.findIndex((_, last) => shares.slice(0, last + 1).reduce((sum, one) => sum + one, 0) > goal)
  // If no total passes the goal, as with a part of exactly 1, the place is -1 and the cell is
  // empty.
  return cells[at]?.id ?? 0
}

function contentOf(row: number): number[] {
  // The slice leaves just the cell with id 1, so row 7 is unbroken earth whatever the numbers say.
  // It goes by place, so `CELLS` must keep its order.
  const cells = row === FIRST_ROW ? CELLS.slice(1, 2) : CELLS
  return Array.from({ length: COLUMNS }, (_, column) => drawn(cells, layerOf(row), chance(row, column)))
}

/**
 * This is the id of a cell, not its kind, which is 5 for walls. Neighbours beyond the edge are
 * undefined and count as no wall.
 */
const isWall = (id: number | undefined) => id === 6

/** Removes walls beside other walls, so that a pick always finds a way: walls need a drill or a bomb. */
function withGaps(content: readonly number[], above: readonly number[]): number[] {
  // The copy changes while the loop reads the original, so the left neighbour is seen as already
  // corrected: three walls in a row become 6, 2, 6 if none lie above.
  const row = [...content]
  for (const [at, id] of content.entries()) {
    // Looking left and up is enough, as cells to the right and below make the same check in their
    // turn. Corners count as well.
    if (isWall(id) && [row[at - 1], above[at - 1], above[at], above[at + 1]].some(isWall)) {
      row[at] = 2
    }
  }
  return row
}

/**
 * `above` passes from one row to the next in its corrected form, so rows have to be built in
 * order.
 */
function rowsFrom(first: number, sections: number): (MineMapRow & { id: number })[] {
  let above: number[] = []
  return Array.from({ length: sections * SECTION }, (_, at) => {
    const id = first + at
    const isHollow = id < FIRST_ROW
    above = isHollow ? Array(COLUMNS).fill(0) : withGaps(contentOf(id), above)
    // Only the first row of a section gets a picture; for the others this is false and the key is
    // left out. Row 1 is the hollow, row 8 has the first layer's picture and row 29 the second's.
    const section = at % SECTION === 0 && (id === 1 ? 'hollow' : PICTURES[layerOf(id)])
    return { id, content: above, ...(section && { background: section }) }
  })
}

const once = rowsFrom(1, ONCE)
const again = rowsFrom(once.length + 1, AGAIN)
/** relics that become visible when the cells before them are gone */
const relicsOf = (row: number) =>
  row > FIRST_ROW && row % 2 === 0
    ? { picture: [[1 + Math.floor(chance(row, 9) * COLUMNS), `relic_${1 + ((row / 2) % 3)}`]] as const }
    : {}

/**
 * In these three shapes `range` has as many entries as the first two numbers of `type` multiplied:
 * 7 × 1, 3 × 3 and 1 × 1.
 */
const COLUMN = { type: [7, 1, 2], range: [1, 1, 1, 1, 1, 1, 1] } as const
const SQUARE = { type: [3, 3, 1], range: [1, 1, 1, 1, 1, 1, 1, 1, 1] } as const
const ALONE = { type: [1, 1, 1], range: [1] } as const
/**
 * The pick gets this list, without walls; the drill and the bomb get the longer one, which adds
 * walls and empty cells.
 */
const SOFT = [Kind.ground, Kind.ore, Kind.crystal, Kind.jade] as const
const ANY = [Kind.nothing, ...SOFT, Kind.wall] as const

const { Red } = MiningModel

/** further picks, each day, among the single things that windows sell */
const GOODS = 21
/**
 * Shared by the advertisement's award and the lot sold for jade, so both change together.
 */
const PICKS = 5

const TIPS = {
  900209: '尚未激活挖宝特权',
  901136: '挖掘未停，稍候片刻',
  901137: '寻山镐已用尽',
  901142: '寻山镐已用尽，无法自动挖宝',
  901143: '请先选择要寻找的目标',
  901144: '地脉精气不足，再挖一会儿吧',
}

/**
 * The ranges in `Config` are the first and last ids of the two parts, here 1 to 84 and 85 to 140,
 * so they follow when the number of sections changes. The pick's `shop_id` is put together from
 * the same `SINGLES` and `GOODS` that are passed to `goodsFor`, and the two must agree for the
 * link to find its goods.
 */
export const miningTables = [
  table('Mining', 'Config', {
    length: SECTION,
    initial: [1, once.length],
    circulate: [once.length + 1, once.length + again.length],
    aura_schedule: 1500,
    aura_award: [[JADE, 50], hours(PILL, 2), [PICK, 2]],
    shock: [6, 5, 0.04],
    speed: 0.14,
    fly: [6, 30, 120, 20, 500],
    max_pick: 30,
    pick_time: 600,
  }),
  table(
    'Mining',
    'Map',
    [...once, ...again].map((row) => ({ ...row, ...relicsOf(row.id) })),
  ),
  table(
    'Mining',
    'Cell',
    CELLS.map(({ share, holds, ...row }) => row),
  ),
  table('Mining', 'Explore', [
    { id: PICK, damage: 1, ...ALONE, explore: SOFT, mistake: '镐子在此处无用，换钻头或炸弹试试', effect: 51010102 },
    { id: DRILL, damage: 5, ...COLUMN, explore: ANY, mistake: '此处无从下钻', effect: 51010103 },
    { id: BOMB, damage: 5, ...SQUARE, explore: ANY, mistake: '此处放不下炸弹', effect: 51010104 },
  ]),
  table('Mining', 'Ai', [
    { id: Kind.chest, name: '宝箱', icon_id: 'chest' },
    { id: Kind.jade, name: '仙玉', icon_id: 'jade_3' },
    { id: Kind.crystal, name: '灵晶', icon_id: 'crystal_3' },
    { id: Kind.ore, name: '玄铁', icon_id: 'ore_2' },
    { id: Kind.ground, name: '土石', icon_id: 'soil_1' },
  ]),
  table('Privilege', 'Mine', [{ id: TREASURE_CARD, mine: 20 }]),
  table('Video', 'Advertisement', [
    { id: AdType.MiningT, award: [[PICK, PICKS]] },
    { id: AdType.MiningD, award: [[DRILL, 1]] },
    { id: AdType.MiningZ, award: [[BOMB, 1]] },
  ]),
  table(
    'Prop',
    'Prop',
    [
      {
        id: PICK,
        name: '寻山镐',
        quality: 3,
        dec: '寻山挖宝之用，随时间自行补充。',
        shop_id: SINGLES * 1000 + GOODS,
      },
      { id: BOMB, name: '霹雳炸弹', quality: 4, dec: '寻山挖宝之用，炸开四周九格，顽石亦碎。' },
      { id: DRILL, name: '破山钻', quality: 4, dec: '寻山挖宝之用，自上而下钻通一列，顽石亦碎。' },
    ].map((row) => ({ ...row, mark: 1002, icon: row.id })),
  ),
  goodsFor(SINGLES, [[PICK, PICKS, [JADE, 50], { limit: 10, reset_type: Period.day }]], GOODS),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
  table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf('MiningWin')), currency: [LING_QI, JADE] }]),
  table('RedDot', 'RedDot', [
    { id: Red.MainId },
    ...[Red.KuangHas, Red.LingHas, Red.AutoHas, Red.GgaoHas].map((id) => ({ id, parent: [Red.MainId] })),
  ]),
]
