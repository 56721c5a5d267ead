import { expect, test } from 'vitest'
import { WON } from '../src/battle/rules'
import { ExploreGkType } from '../src/home/ExploreVal'
import { fightAgain } from './battles'
import type { Player } from './Player'
import { fightIn, sentFight, stageOf } from './tables/explore/stages'
import { visit } from './testing'

/** the partners that a player begins with, or gets on the road */
const TEAM = [12000100, 12000300, 12034100, 12000700, 12000500]
const SEEDS = [11, 222, 3333]

const breaksOf = (level: number): number => Math.floor((level - 1) / 20)

/** Four pieces of gear of that level, with the codes that they have by then. */
function gearOf(level: number) {
  const quality = Math.min(1 + Math.floor(breaksOf(level) / 2), 6)
  const code = (part: number) => 31_000_000 + 10_000 * part + 1000 * quality
  return [1, 2, 3, 4].map((part) => ({ code: code(part), level, break_level: breaksOf(level) }))
}

function lineUp(player: Player, level: number, members = TEAM, [star, gear] = [0, 1]): void {
  const break_level = breaksOf(level)
  player.give(TEAM.map((code) => [code, 1]))
  for (const code of TEAM) {
    Object.assign(player.state.partners[code] ?? {}, { level, break_level, star, sub_equipments: gearOf(gear) })
  }
  Object.assign(player.state.hero, { level, break_level })
  Object.assign(player.state.formations[1] ?? {}, {
    formation_data: members.map((value, at) => ({ key: at + 1, value })),
  })
}

/** an action takes about two seconds to play; a boss may hold out longer */
const MOST_ACTIONS = { [ExploreGkType.Boss]: 25 } as { readonly [type: number]: number | undefined }

/** The result of every wave of a stage, each fought with full HP. */
const fought = (player: Player, stage: number) =>
  stageOf(stage).waves.flatMap((wave) =>
    SEEDS.map((seed) => {
      const outcome = fightAgain(player, { fightId: wave.fight, told: sentFight(fightIn(wave)), seed })
      const actions = outcome?.waves.filter(({ actData }) => actData).length ?? 0
      return { won: outcome?.result === WON, isInTime: actions >= 3 && actions <= (MOST_ACTIONS[wave.type] ?? 6) }
    }),
  )

test('the first partner clears five stages alone, and no more without growing', () => {
  const { player } = visit()
  const isWon = (stage: number) => fought(player, stage).every(({ won }) => won)
  expect([1, 2, 3, 4, 5, 8].map(isWon)).toEqual([true, true, true, true, true, false])
})

test("at the end of the first chapter the four partners need growth, but no more than the road's awards pay for", () => {
  const { player } = visit()
  const passes = (stage: number, level: number) => {
    lineUp(player, level, TEAM.slice(0, 4))
    return fought(player, stage).every(({ won }) => won)
  }
  expect([8, 9, 10, 12].map((stage) => passes(stage, stage + 1))).toEqual([true, true, true, true])
  expect([9, 10, 12].map((stage) => passes(stage, 1))).toEqual([false, false, false])
})

test.each([
  [15, 21, 0, 1],
  [30, 70, 2, 40],
  [60, 160, 5, 80],
  [100, 200, 10, 120],
  [200, 200, 25, 200],
])(
  'stage %i is won in good time by partners of level %i with %i stars and gear of level %i',
  (stage, level, ...grown) => {
    const { player } = visit()
    lineUp(player, level, TEAM, grown)
    for (const fight of fought(player, stage)) {
      expect(fight).toEqual({ won: true, isInTime: true })
    }
  },
)

test.each([
  [16, 1],
  [20, 6],
  [30, 10],
  [60, 47],
  [100, 100],
  [200, 150],
])('stage %i is too hard for partners of level %i', (stage, level) => {
  const { player } = visit()
  lineUp(player, level)
  expect(fought(player, stage).every(({ won }) => won)).toBe(false)
})
