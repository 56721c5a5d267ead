import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { HOUR, MINUTE } from '../../../src/app/spans'
import { hasBox, LAYER, STAMINA } from '../../../src/dungeons/climb/rules'
import type { BoxRow, FloorRow } from '../../../src/dungeons/climb/tables'
import { TREE_CARD } from '../../../src/welfare/WelfareVal'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { fromTo } from '../gear/growth'
import { hours } from '../items/hours'
import { TOWER_TASK } from '../welfare/duties'
import { GOLDEN } from '../welfare/things'
import { guardsOf } from './guards'
import { floorAward, stageOfFloor } from './ladders'

const layerOf = (floor: number): number => Math.ceil(floor / LAYER)

interface Ladder {
  /** the first id of its fights, to which the floor is added */
  readonly fight: number
  /** names of its layers, of ten floors each */
  readonly layers: readonly string[]
  /** the stage behind which it opens */
  readonly opens: number
  /** added to a floor when its guards are chosen, so that the same floors of two ladders have different ones */
  readonly turn: number
  readonly award: (floor: number, floors: number) => readonly ItemPair[]
  readonly box: (layer: number, layers: number) => readonly ItemPair[]
}

const TOWER: Ladder = {
  fight: 10_201_000,
  layers: [
    ...['镇妖', '伏魔', '降龙', '问心', '凌霄', '通天', '斩孽', '炼魂', '破障', '摘星'],
    ...['踏雪', '听雷', '御风', '焚天', '镇岳', '断江', '照夜', '无妄', '归一', '太上'],
    ...['玄牝', '太初', '混元', '无极', '鸿蒙', '玄都', '紫府', '凌虚', '登仙', '大罗'],
  ],
  opens: 4,
  turn: 0,
  award: (floor, floors) => [
    [JADE, 5 + layerOf(floor)],
    floorAward(PILL, floor, floors, 0.06),
    floorAward(BREAK_PILL, floor, floors, 0.04),
  ],
  box: (layer, layers) => [
    [JADE, 40 + 20 * layer],
    [GOLDEN, Math.ceil(layer / 2)],
    floorAward(SAND, layer, layers, 0.035),
    floorAward(IRON, layer, layers, 0.065),
  ],
}

const TREE: Ladder = {
  fight: 12_500_000,
  layers: [
    ...['日根', '晨露', '青枝', '金乌', '流霞', '曜顶', '云冠', '霜叶', '星蕊', '月桠'],
    ...['虹桥', '露台', '风巢', '雷痕', '火实', '玉萼', '鹤影', '天窗', '日轮', '扶摇'],
    ...['云海', '星桥', '天河', '月宫', '羲和', '汤谷', '金轮', '琼枝', '星冠', '升日'],
  ],
  opens: 7,
  turn: 150,
  award: (floor, floors) => [
    [JADE, 5 + layerOf(floor)],
    floorAward(LING_QI, floor, floors, 0.06),
    floorAward(FRUIT, floor, floors, 0.075),
  ],
  box: (layer, layers) => [
    [JADE, 40 + 20 * layer],
    floorAward(FRUIT, layer, layers, 0.04),
    floorAward(PILL, layer, layers, 0.03),
    floorAward(BREAK_PILL, layer, layers, 0.027),
  ],
}

const heightOf = ({ layers }: Ladder): number => LAYER * layers.length
export const heights = { tower: heightOf(TOWER), tree: heightOf(TREE) } as const
const floorsOf = (ladder: Ladder): readonly number[] => fromTo(1, heightOf(ladder))

const guardOf = (ladder: Ladder, floor: number) => {
  const { fight, opens, turn } = ladder
  return guardsOf({ fightId: fight + floor, floor: floor + turn, stage: stageOfFloor(floor, heightOf(ladder), opens) })
}

const rowOf = (ladder: Ladder, floor: number): FloorRow => ({
  id: floor,
  order: layerOf(floor),
  name: `${ladder.layers[layerOf(floor) - 1]}·第${floor}层`,
  model: guardOf(ladder, floor).head_id ?? 0,
  fight_id: ladder.fight + floor,
  award: ladder.award(floor, heightOf(ladder)),
  ...(hasBox(floor) && { award_1: 3 }),
})
const boxOf = ({ box, layers }: Ladder, floor: number): BoxRow => ({
  id: floor,
  sweep: box(layerOf(floor), layers.length),
})

const rows = (ladder: Ladder) => floorsOf(ladder).map((floor) => rowOf(ladder, floor))
const boxes = (ladder: Ladder) =>
  floorsOf(ladder)
    .filter(hasBox)
    .map((floor) => boxOf(ladder, floor))

/** The trial tower and the tree. */
export const climbTables = [
  table(
    'Fight',
    'FightConfig',
    [TOWER, TREE].flatMap((ladder) => floorsOf(ladder).map((floor) => guardOf(ladder, floor))),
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
    // closed at the top, where a player can't climb on
    task_close: [TOWER_TASK, heightOf(TOWER)],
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
    { id: STAMINA.tower, name: '试炼体力', quality: 3, dec: '登试炼塔时消耗，随时间恢复。', mark: 1001 },
    { id: STAMINA.tree, name: '扶桑体力', quality: 3, dec: '攀扶桑神树时消耗，随时间恢复。', mark: 1001 },
  ]),
  table('Charge', 'ChargeConfig', [
    {
      id: TREE_CARD,
      name: '扶桑令',
      money: 30,
      props: [[JADE, 300], hours(FRUIT, 2), [STAMINA.tree, 10]],
    },
  ]),
  table('Privilege', 'TreeWeek', [
    {
      id: TREE_CARD,
      rewards_daily: [[JADE, 60], hours(FRUIT, 1), [STAMINA.tree, 5]],
    },
  ]),
  table('RedDot', 'RedDot', [
    { id: 700501, parent: [7005] },
    { id: 70051301, parent: [700501], system_id: uiidOf('TrialTowerPage') },
    { id: 700511, parent: [7005] },
    ...[70051101, 70051102, 70051103].map((id) => ({ id, parent: [700511], system_id: uiidOf('FusangTreePage') })),
  ]),
]
