import { BREAK_PILL, FRUIT, JADE, PILL } from '../../../src/app/items/things'
import type { BarrierRow } from '../../../src/dungeons/camps/tables'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { stageFor } from '../home/firstWeek'
import { guardsOf } from './guards'
import { CAMPS, floorAward, floorIds, floorIncome, stageOfFloor } from './ladders'

const FLOORS = 150
const OPENS = stageFor('TowerCampPage') ?? 1
/** battle type of the first camp */
const FIRST = 11_100_000
const A_CAMP = 100_000

const ONLY: readonly string[] = ['天阙', '沧海', '八荒', '幽冥']
/** weekdays: two a day, and on Sundays all are open */
const DAYS = [
  [1, 3, 5, 7],
  [2, 4, 6, 7],
  [1, 4, 6, 7],
  [2, 3, 5, 7],
] as const
const WEEKDAYS = ['', '一', '二', '三', '四', '五', '六', '日']

const floors = CAMPS.flatMap((camp) => floorIds(camp, FLOORS).map((id, at) => ({ id, camp, floor: at + 1 })))
const fightOf = (camp: number, floor: number): number => FIRST + (camp - 1) * A_CAMP + floor

const barrier = ({ id, camp, floor }: (typeof floors)[number]): BarrierRow => ({
  id,
  camp,
  fight_id: fightOf(camp, floor),
  name: `${ONLY[camp - 1]}塔第${floor}层`,
  award: [
    [JADE, 10 + (floor % 5 === 0 ? 20 : 0)],
    floorAward(BREAK_PILL, floor, FLOORS, 0.02),
    ...(floor % 5 === 0 ? [floorAward(FRUIT, floor / 5, FLOORS / 5, 0.023)] : []),
  ],
  award_saodang: [floorIncome(PILL, floor, FLOORS, 0.017), floorIncome(BREAK_PILL, floor, FLOORS, 0.01)],
})

export const campTables = [
  table('TowerCamp', 'Config', {
    open_limit: Object.fromEntries(DAYS.map((days, at) => [at + 1, days])),
    mop_num: 4,
    mop_cost: [
      [JADE, 0],
      [JADE, 0],
      [JADE, 20],
      [JADE, 40],
    ],
    saodang_free: 2,
    auto_fight: [3, 3, 5],
    auto_fight_limit: 10_005,
  }),
  table('TowerCamp', 'Barrier', floors.map(barrier)),
  table(
    'Fight',
    'FightConfig',
    floors.map(({ camp, floor }) =>
      guardsOf({ fightId: fightOf(camp, floor), floor, camp, stage: stageOfFloor(floor, FLOORS, OPENS) }),
    ),
  ),
  table('Tips', 'Tips', [
    ...DAYS.map((days, at) => ({
      id: 901131 + at,
      tips_type: [1],
      dec: `${ONLY[at]}塔：每周${days.map((day) => WEEKDAYS[day]).join('、')}开启`,
    })),
    { id: 901140, tips_type: [1], dec: '今日扫荡次数已用尽' },
  ]),
  table(
    'RedDot',
    'RedDot',
    CAMPS.map((camp) => ({ id: 70050600 + camp, parent: [700506], system_id: uiidOf('TowerCampPage') })),
  ),
]
