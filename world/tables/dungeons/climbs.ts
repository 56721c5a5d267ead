import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { BoxRow, FloorRow } from '../../../src/dungeons/climb/tables'
import { TREE_CARD } from '../../../src/welfare/WelfareVal'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { TOWER_TASK } from '../welfare/duties'
import { GOLDEN } from '../welfare/things'
import { guardsOf, stageAt } from './guards'

const FLOORS = 60
const LAYER = 10
const floors = Array.from({ length: FLOORS }, (_, at) => at + 1)
const layerOf = (floor: number): number => Math.ceil(floor / LAYER)
const isBox = (floor: number): boolean => floor % LAYER === 0

interface Ladder {
  /** of the fights; the floor is added */
  readonly fight: number
  readonly layers: readonly string[]
  /** stage whose line-up wins the first floor */
  readonly from: number
  readonly award: (floor: number) => readonly ItemPair[]
  readonly box: (layer: number) => readonly ItemPair[]
}

const TOWER: Ladder = {
  fight: 10_201_000,
  layers: ['镇妖', '伏魔', '降龙', '问心', '凌霄', '通天'],
  from: 3,
  award: (floor) => [
    [JADE, 5 + 5 * layerOf(floor)],
    [PILL, 3 + floor],
    [BREAK_PILL, 1 + layerOf(floor)],
  ],
  box: (layer) => [
    [JADE, 60 * layer],
    [GOLDEN, layer],
    [SAND, 5 * layer],
    [IRON, 20 * layer],
  ],
}

const TREE: Ladder = {
  fight: 12_500_000,
  layers: ['日根', '晨露', '青枝', '金乌', '流霞', '曜顶'],
  from: 8,
  award: (floor) => [
    [JADE, 5 + 5 * layerOf(floor)],
    [LING_QI, 400 + 120 * floor],
    [FRUIT, 1 + layerOf(floor)],
  ],
  box: (layer) => [
    [JADE, 60 * layer],
    [FRUIT, 5 * layer],
    [PILL, 40 * layer],
    [BREAK_PILL, 15 * layer],
  ],
}

const guardOf = ({ fight, from }: Ladder, floor: number) =>
  guardsOf({ fightId: fight + floor, floor, stage: stageAt(from, floor) })

const rowOf = (ladder: Ladder, floor: number): FloorRow => ({
  id: floor,
  order: layerOf(floor),
  name: `${ladder.layers[layerOf(floor) - 1]}·第${floor}层`,
  model: guardOf(ladder, floor).head_id ?? 0,
  fight_id: ladder.fight + floor,
  award: ladder.award(floor),
  ...(isBox(floor) && { award_1: 3 }),
})
const boxOf = ({ box }: Ladder, floor: number): BoxRow => ({ id: floor, sweep: box(layerOf(floor)) })

const rows = (ladder: Ladder) => floors.map((floor) => rowOf(ladder, floor))
const boxes = (ladder: Ladder) => floors.filter(isBox).map((floor) => boxOf(ladder, floor))

const MINUTE = 60
const HOUR = 60 * MINUTE

/** The trial tower and the tree. */
export const climbTables = [
  table(
    'Fight',
    'FightConfig',
    [TOWER, TREE].flatMap((ladder) => floors.map((floor) => guardOf(ladder, floor))),
  ),
  table('Tower', 'TowerLayer', rows(TOWER)),
  table('Tower', 'TowerReward', boxes(TOWER)),
  table('Tower', 'Config', {
    upper_limit: 20,
    recover: { [10 * MINUTE]: [0, 19], [15 * MINUTE]: [20, 39], [20 * MINUTE]: [40, 9999] },
    buy: [JADE, 10],
    auto_fight: [3, 5, 5],
    auto_fight_limit: 10,
    reveal: 5,
    show: 5,
    skip: [3, 2],
    // who stands at the top can't be asked to climb on
    task_close: [TOWER_TASK, FLOORS],
  }),
  table('Tree', 'TreeLayer', rows(TREE)),
  table('Tree', 'TreeReward', boxes(TREE)),
  table('Tree', 'Config', {
    time_max: 8 * HOUR,
    get_limit: 5 * MINUTE,
    outboard_rewards: [0, 0, HOUR],
    buy: [JADE, 10],
    show: 5,
  }),
  table('Prop', 'Prop', [
    { id: 20001006, name: '试炼体力', quality: 3, dec: '登试炼塔时消耗，随时间恢复。', mark: 1001 },
    { id: 20001200, name: '扶桑体力', quality: 3, dec: '攀扶桑神树时消耗，随时间恢复。', mark: 1001 },
  ]),
  table('Charge', 'ChargeConfig', [
    {
      id: TREE_CARD,
      name: '扶桑令',
      money: 30,
      props: [
        [JADE, 300],
        [FRUIT, 20],
        [20001200, 10],
      ],
    },
  ]),
  table('Privilege', 'TreeWeek', [
    {
      id: TREE_CARD,
      rewards_daily: [
        [JADE, 60],
        [FRUIT, 5],
        [20001200, 5],
      ],
    },
  ]),
  table('RedDot', 'RedDot', [
    { id: 700501, parent: [7005] },
    { id: 70051301, parent: [700501], system_id: uiidOf('TrialTowerPage') },
    { id: 700511, parent: [7005] },
    ...[70051101, 70051102, 70051103].map((id) => ({ id, parent: [700511], system_id: uiidOf('FusangTreePage') })),
  ]),
]
