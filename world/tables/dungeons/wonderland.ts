import { BREAK_PILL, JADE, LING_QI, SAND } from '../../../src/app/items/things'
import { CELLS, COLUMNS, getAroundCell, WonderLandBoxstate as State } from '../../../src/dungeons/wonderland/board'
import type { MazeRow } from '../../../src/dungeons/wonderland/tables'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { VALOUR } from '../commerce/shops'
import { foes } from '../explore/stages'
import { fromTo } from '../gear/growth'
import { stageFor } from '../home/firstWeek'
import { hours } from '../items/hours'
import type { PartnerDesign } from '../partners/roster'
import { CRIMSON, GOLDEN } from '../welfare/things'
import { guardsOf } from './guards'
import { stageOfFloor } from './ladders'
import { REVIVAL } from './ruins'

/** more floors than a player can reach in a week before months of growth */
const FLOORS = 36
const OPENS = stageFor('WonderLandPage') ?? 1
/** wounds stay for a week, so floors are easier than the road; on the last floors players have few wounds */
const WOUNDED = { share: 0.77, last: 0.875 } as const
/** with more bombs there might be no way to the lord */
const MOST_BOMBS = 12
/** from this floor on all lords give the same */
const RICHEST = 10
/** boards of each floor, of which every player finds another one */
export const BOARDS = 3
const FIGHT = 10_400_000

/** a quiet stream of numbers, always the same for a board */
function shuffled(board: number): number[] {
  let state = 7919 * board
  const order = Array.from({ length: CELLS }, (_, at) => ({ key: at + 1, at: 0 }))
  for (const one of order) {
    state = (9301 * state + 49_297) % 233_280
    one.at = state
  }
  return order.sort((a, b) => a.at - b.at).map(({ key }) => key)
}

/** Places the contents of a board: the lord deep inside, and no bomb beside the player's first cell. */
function layoutOf(board: number, bombs: number, boxes: number): { readonly [cell: number]: number } {
  const landing = Math.ceil(COLUMNS / 2)
  const [near = []] = getAroundCell(landing)
  const free = shuffled(board).filter((key) => key !== landing && !near.includes(key))
  const boss = free.find((key) => key > CELLS - 2 * COLUMNS) ?? CELLS
  const others = free.filter((key) => key !== boss)
  return Object.fromEntries([
    [boss, State.Boss],
    ...others.slice(0, boxes).map((key) => [key, State.Box]),
    ...others.slice(boxes, boxes + bombs).map((key) => [key, State.Boom]),
  ])
}

const floors = fromTo(1, FLOORS)
export const layoutId = (floor: number, board: number): number => floor * 10 + board
const lordOf = (floor: number) => foes[(floor * 5) % foes.length] as PartnerDesign

const mazes: readonly MazeRow[] = floors.map((floor) => ({
  id: floor,
  boss_id: lordOf(floor).id,
  fight_id: FIGHT + floor,
  boss_reward: [[JADE, 20 + 10 * Math.min(floor, RICHEST)], hours(LING_QI, 1), [VALOUR, 4 + floor]],
  stone_reward: [[SAND, 1 + Math.floor(floor / 3)], ...(floor % 5 === 0 ? [[CRIMSON, floor / 5] as const] : [])],
}))

/** the contents of a box */
export const boxOf = (floor: number, cell: number): readonly (readonly [number, number])[] => {
  const finds = [[JADE, 6 + 2 * floor], hours(BREAK_PILL, 1), [GOLDEN, 1], [VALOUR, 2 + Math.floor(floor / 2)]] as const
  return [finds[cell % finds.length] ?? finds[0]]
}

/** the lord is the one that the board has shown */
const fightOf = (floor: number) => {
  const { share, last } = WOUNDED
  const stage = (share + ((last - share) * floor) / FLOORS) * stageOfFloor(floor, FLOORS, OPENS)
  return guardsOf({ fightId: FIGHT + floor, floor, lord: lordOf(floor), stage })
}

export const wonderlandTables = [
  table('Demon', 'Config', {
    jump: 3,
    jump2: 2,
    mark: 8,
    speed: 900,
    interval: 90,
    resurrection: [[REVIVAL, 1]] as const,
    prompt_role: '洞中云雾遮眼，步步皆须留神。你可准备好了？',
    prompt_fight: '阵容入洞之后，<title>本期内不可更换</title>，气血也不会自行恢复。确定以此阵容进入？',
  }),
  table('Demon', 'Maze', mazes),
  table(
    'Demon',
    'LevelConfig',
    floors.flatMap((floor) =>
      fromTo(1, BOARDS).map((board) => ({
        id: layoutId(floor, board),
        coordinate: layoutOf(layoutId(floor, board), Math.min(MOST_BOMBS, 4 + Math.floor(floor / 3)), 3),
      })),
    ),
  ),
  table('Fight', 'FightConfig', floors.map(fightOf)),
  table('RedDot', 'RedDot', [{ id: 70290501, parent: [7005], system_id: uiidOf('WonderLandPage') }]),
]
