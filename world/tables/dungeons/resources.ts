import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, CHIP, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { beauties } from '../companions/beauties'
import { STONE } from '../equipment/tempering'
import { guardsOf } from './guards'
import { floorIds, floorIncome, stageOfFloor } from './ladders'

const FLOORS = 150
const CASKET = 20602004

interface Tab {
  readonly type: number
  /** battle type */
  readonly fights: number
  /** the stage behind which it opens */
  readonly stage: number
  /** the awards of a sweep */
  readonly brings: (floor: number) => readonly ItemPair[]
  /** a sweep may bring one of these besides */
  readonly finds?: readonly ItemPair[]
}

const income = (thing: number, floor: number, days: number): ItemPair => floorIncome(thing, floor, FLOORS, days)

const TABS: readonly Tab[] = [
  { type: 1, fights: 115, stage: 6, brings: (floor) => [income(LING_QI, floor, 0.03)] },
  { type: 2, fights: 116, stage: 8, brings: (floor) => [income(IRON, floor, 0.055)] },
  {
    type: 3,
    fights: 117,
    stage: 15,
    brings: (floor) => [income(PILL, floor, 0.028), income(BREAK_PILL, floor, 0.02)],
  },
  { type: 4, fights: 119, stage: 18, brings: (floor) => [[STONE, 10 + floor]] },
  {
    type: 5,
    fights: 129,
    stage: 20,
    brings: (floor: number) => [income(SAND, floor, 0.02)],
    finds: [
      [CASKET, 1],
      [FRUIT, 1],
      [IRON, 10],
      [BREAK_PILL, 5],
    ],
  },
  {
    type: 6,
    fights: 130,
    stage: 22,
    brings: (floor: number) => [income(LING_QI, floor, 0.015)],
    finds: beauties.slice(0, 4).map(({ id }) => [id + CHIP, 1] as const),
  },
]

/** The things that each tab gives; the last tab has little else than chips. */
export const hallThings = TABS.slice(0, -1).map(({ type, brings }) => ({
  type,
  things: brings(1).map(([code]) => code),
}))

const DROP = 1_500_000
const module = (type: number): string => `${uiidOf('DemonPage')}#${type}`
const fightOf = ({ fights }: Tab, floor: number): number => fights * 100_000 + floor
const floors = TABS.flatMap((tab) => floorIds(tab.type, FLOORS).map((id, at) => ({ id, tab, floor: at + 1 })))

export const resourceTables = [
  table('DemonKing', 'Config', {
    mop_num: 2,
    mop_cost: [
      [JADE, 0],
      [JADE, 20],
    ],
    open_all_mpo: [3, 9999],
  }),
  table(
    'DemonKing',
    'CopyModel',
    TABS.map(({ type }) => ({ id: type, index: type, model_id: module(type), img: `mj${type}` })),
  ),
  table(
    'DemonKing',
    'Barrier',
    floors.map(({ id, tab, floor }) => ({
      id,
      type: tab.type,
      fight_id: fightOf(tab, floor),
      award: [[JADE, 10], ...tab.brings(floor).map(([code, count]) => [code, 2 * count] as const)],
      award_saodang: tab.brings(floor),
      ...(tab.finds && { award_saodang_2: [DROP + tab.type] }),
    })),
  ),
  table(
    'Prop',
    'Drop',
    TABS.flatMap(({ type, finds }) =>
      finds
        ? [
            {
              id: DROP + type,
              drop_rule: 2,
              drop_list_c: finds.map(([code]) => code),
              drop_num: finds.map(([, count]) => count),
            },
          ]
        : [],
    ),
  ),
  table(
    'Fight',
    'FightConfig',
    floors.map(({ tab, floor }) =>
      guardsOf({ fightId: fightOf(tab, floor), floor, stage: stageOfFloor(floor, FLOORS, tab.stage) }),
    ),
  ),
  table(
    'Systemopen',
    'SystemOpen',
    TABS.map(({ type, stage }) => ({ ...opensAfter('DemonPage', stage), id: module(type) })),
  ),
  table('RedDot', 'RedDot', [...TABS.map(({ type }) => ({ id: 70050500 + type, parent: [700505] })), { id: 70050599 }]),
]
