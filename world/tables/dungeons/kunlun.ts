import { BREAK_PILL, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { PointRow } from '../../../src/dungeons/kunlun/tables'
import { table } from '../../table'
import { GOLDEN } from '../welfare/things'
import { guardsOf } from './guards'
import { floorAward, floorIncome, stageOfFloor } from './ladders'

export const FLOORS = 300
const OPENS = 14
const FIGHT = 10_900_000
/** the number of floors with the same daily award */
const ALIKE = 5
const floors = Array.from({ length: FLOORS }, (_, at) => at + 1)

/** Wounds stay until the last battle of a floor, so the earlier battles are easier. */
const EACH = [0.8, 0.84, 0.95] as const
/** The higher the floor, the longer the row of battles. */
const countOn = (floor: number): number => (floor < 11 ? 2 : 3)
const fightOn = (floor: number, battle: number): number => FIGHT + 10 * floor + battle

const battles = floors.flatMap((floor) =>
  Array.from({ length: countOn(floor) }, (_, at) => ({ floor, battle: at + 1, isLast: at + 1 === countOn(floor) })),
)

const pointOf = ({ floor, battle, isLast }: (typeof battles)[number]): PointRow => ({
  id: floor,
  cid: battle,
  fight: fightOn(floor, battle),
  ...(isLast && {
    award: [
      [JADE, 20 + Math.ceil(floor / 2)],
      floorAward(SAND, floor, FLOORS, 0.035),
      floorAward(BREAK_PILL, floor, FLOORS, 0.055),
    ],
    // the same for several floors
    every_award: [
      [JADE, 10 + 5 * Math.ceil(floor / ALIKE)],
      floorIncome(LING_QI, ALIKE * Math.ceil(floor / ALIKE), FLOORS, 0.02),
    ],
  }),
})

/** floors for which there is something besides: claims are remembered by their place, so new ones come behind the others */
const MARKS = [
  1, 3, 6, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90, 100, 120, 140, 160, 180, 200, 225, 250, 275, 300,
] as const

export const kunlunTables = [
  table(
    'Fight',
    'FightConfig',
    battles.map(({ floor, battle }) => {
      // each battle of a floor has other guards, and none has a lord
      const who = 5 * floor + battle
      return guardsOf({
        fightId: fightOn(floor, battle),
        floor: who,
        stage: (EACH[EACH.length - countOn(floor) + battle - 1] ?? 1) * stageOfFloor(floor, FLOORS, OPENS),
      })
    }),
  ),
  table('Forbidden', 'ForbiddenPoint', battles.map(pointOf)),
  table(
    'Forbidden',
    'ForbiddenCarnetAward',
    MARKS.map((explore, at) => ({
      id: at + 1,
      explore,
      award: [
        [JADE, 40 + 20 * at],
        [GOLDEN, 1 + Math.floor(at / 2)],
        [PILL, 80 * (at + 1)],
      ] as const,
    })),
  ),
  table('Forbidden', 'Config', { auto_fight: [3, 0, 5], auto_fight_limit: 3 }),
]
