import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { BoxRow, FloorRow } from '../../../src/dungeons/climb/tables'
import { TREE_CARD } from '../../../src/welfare/WelfareVal'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { TOWER_TASK } from '../welfare/duties'
import { GOLDEN } from '../welfare/things'
import { guardsOf } from './guards'
import { floorAward, stageOfFloor } from './ladders'

const FLOORS = 200
const LAYER = 10
const floors = Array.from({ length: FLOORS }, (_, at) => at + 1)
const layerOf = (floor: number): number => Math.ceil(floor / LAYER)
const isBox = (floor: number): boolean => floor % LAYER === 0

interface Ladder {
  /** of the fights; the floor is added */
  readonly fight: number
  readonly layers: readonly string[]
  /** stage behind which it opens */
  readonly opens: number
  readonly award: (floor: number) => readonly ItemPair[]
  readonly box: (layer: number) => readonly ItemPair[]
}

const TOWER: Ladder = {
  fight: 10_201_000,
  layers: [
    ...['镇妖', '伏魔', '降龙', '问心', '凌霄', '通天', '斩孽', '炼魂', '破障', '摘星'],
    ...['踏雪', '听雷', '御风', '焚天', '镇岳', '断江', '照夜', '无妄', '归一', '太上'],
  ],
  opens: 4,
  award: (floor) => [
    [JADE, 5 + layerOf(floor)],
    floorAward(PILL, floor, FLOORS, 0.08),
    floorAward(BREAK_PILL, floor, FLOORS, 0.06),
  ],
  box: (layer) => [
    [JADE, 40 + 20 * layer],
    [GOLDEN, Math.ceil(layer / 2)],
    floorAward(SAND, layer, FLOORS / LAYER, 0.05),
    floorAward(IRON, layer, FLOORS / LAYER, 0.08),
  ],
}

const TREE: Ladder = {
  fight: 12_500_000,
  layers: [
    ...['日根', '晨露', '青枝', '金乌', '流霞', '曜顶', '云冠', '霜叶', '星蕊', '月桠'],
    ...['虹桥', '露台', '风巢', '雷痕', '火实', '玉萼', '鹤影', '天窗', '日轮', '扶摇'],
  ],
  opens: 7,
  award: (floor) => [
    [JADE, 5 + layerOf(floor)],
    floorAward(LING_QI, floor, FLOORS, 0.06),
    floorAward(FRUIT, floor, FLOORS, 0.1),
  ],
  box: (layer) => [
    [JADE, 40 + 20 * layer],
    floorAward(FRUIT, layer, FLOORS / LAYER, 0.05),
    floorAward(PILL, layer, FLOORS / LAYER, 0.04),
    floorAward(BREAK_PILL, layer, FLOORS / LAYER, 0.04),
  ],
}

const guardOf = ({ fight, opens }: Ladder, floor: number) =>
  guardsOf({ fightId: fight + floor, floor, stage: stageOfFloor(floor, FLOORS, opens) })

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
