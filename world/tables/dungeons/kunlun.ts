import { BREAK_PILL, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { PointRow } from '../../../src/dungeons/kunlun/tables'
import { table } from '../../table'
import { GOLDEN } from '../welfare/things'
import { guardsOf } from './guards'

const FLOORS = 30
const FIGHT = 10_900_000
const floors = Array.from({ length: FLOORS }, (_, at) => at + 1)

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
      [JADE, 20 + 5 * floor],
      [SAND, 2 + Math.floor(floor / 3)],
      [BREAK_PILL, 5 + floor],
    ],
    // three floors bring the same
    every_award: [
      [JADE, 10 + 5 * Math.ceil(floor / 3)],
      [LING_QI, 2000 * Math.ceil(floor / 3)],
    ],
  }),
})

/** floors for which there is something besides */
const MARKS = [1, 3, 6, 10, 15, 20, 25, 30] as const

export const kunlunTables = [
  table(
    'Fight',
    'FightConfig',
    battles.map(({ floor, battle }) => {
      const above = floor - 1
      // those of a floor are kept by others, and none of them has a lord
      const who = 5 * floor + battle
      return guardsOf({
        fightId: fightOn(floor, battle),
        floor: who,
        stage: 10 + 3 * above + 0.3 * above ** 2 + 2 * battle,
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
        [PILL, 20 * (at + 1)],
      ] as const,
    })),
  ),
  table('Forbidden', 'Config', { auto_fight: [3, 0, 5], auto_fight_limit: 3 }),
]
