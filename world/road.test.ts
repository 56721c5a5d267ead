import { CHIP } from '../src/app/items/things'
import { ALL_DONE } from '../src/home/rules'
// A player who plays straight on: he does the quests in their order, while the idle battle goes on by itself.

import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { DAY } from '../src/app/spans'
import { cfg } from './config'
import { goTo } from './handlers/explore'
import { countDeed, measured } from './measures'
import { isOpen, stageOf } from './openings'
import type { Player } from './Player'
import { stageOf as placeOf } from './tables/explore/stages'
import { GOALS, type Goal, type GoalName, goalOf } from './tables/home/goals'
import { powerAt } from './tables/plan'
import { dice, type Visitor, visit } from './testing'
import { uiidOf } from './views'

const SECONDS_A_STAGE = 40
/** the most waits for the income that a goal needs */
const MOST_WAITS = 12
const WAIT = 600
const LEVELS_A_BREAK = 20

const isGear = (code: number): boolean => code >= 32_000_000 && code < 39_000_000
const partnersOf = ({ state }: Player) => Object.keys(state.partners).map(Number)

function passStage(visitor: Visitor): void {
  const { player } = visitor
  const stage = stageOf(player)
  for (const { reward } of placeOf(stage).waves) {
    // without gear, because the bag would hold thousands of pieces
    player.give(reward.filter(([code]) => !isGear(code)))
  }
  goTo(player, stage + 1)
  visitor.wait(SECONDS_A_STAGE)
}

/** Raises the weakest partners first, as far as the purse allows; no partner's level may exceed the hero's. */
function growTogether(visitor: Visitor): void {
  const { partners, hero } = visitor.state
  const [code = 0] = partnersOf(visitor.player).sort((a, b) => (partners[a]?.level ?? 1) - (partners[b]?.level ?? 1))
  for (let level = 0; level < LEVELS_A_BREAK; level++) {
    if (Number(hero.level) <= (partners[code]?.level ?? 1)) {
      visitor.ask(Ask.levelHero, { count: 1 })
      visitor.ask(Ask.breakHero, { msg: 1 })
    }
    visitor.ask(Ask.levelPartner, { code, count: 1 })
  }
  visitor.ask(Ask.breakPartner, { code })
}

/** The first of a kind joins once there are chips enough. */
function unlock({ player }: Visitor, rows: readonly { readonly id: number }[], price: number): void {
  const found = rows.find(({ id }) => player.count(id + CHIP) >= price)
  if (found) {
    player.pay([[found.id + CHIP, price]])
    player.give([[found.id, 1]])
  }
}

/** Wins a floor if the hero has the power that the road requires by now. */
const climb =
  (module: number, fightOn: (floor: number) => number) =>
  ({ player }: Visitor, floor: number): void => {
    const guard = cfg.get('Fight').get('FightConfig').get(fightOn(floor))?.power ?? Number.POSITIVE_INFINITY
    if (guard <= powerAt(stageOf(player))) {
      player.set(module, { 1: floor })
    }
  }

const DO: { readonly [goal in GoalName]?: (visitor: Visitor, num: number) => void } = {
  heroLevel: (visitor) => void visitor.ask(Ask.levelHero, { count: 1 }),
  stages: passStage,
  income: (visitor) => void visitor.ask(Ask.claimIdleIncome, { msg: 1 }),
  levels: growTogether,
  lineUp({ player }, num) {
    const own = partnersOf(player).slice(0, num)
    Object.assign(player.state.formations[1] ?? {}, {
      formation_data: own.map((value, at) => ({ key: at + 1, value })),
    })
  },
  levelAward: (visitor) => void visitor.ask(Ask.claimStageAward, { id: 10 }),
  hatches: (visitor) => void visitor.ask(Ask.hatch, { msg: 1 }),
  torch: (visitor) => void visitor.ask(Ask.lightTorch, { id: 1, num: 1 }),
  gear(visitor) {
    const piece = { uid: partnersOf(visitor.player)[0], index: 1 }
    visitor.ask(Ask.strengthenGear, { ...piece, count: 1 })
    visitor.ask(Ask.breakGear, piece)
  },
  realm(visitor) {
    visitor.ask(Ask.refineRealm, { count: 1 })
    visitor.ask(Ask.breakRealm, {})
  },
  amass(visitor) {
    const isDone = visitor.ask(Ask.gatherSpirit, { cnt: 1 }).some(({ id }) => id === Tell.gatheredSpirit)
    // the player rushes through weeks of the road within a day, which has only so many portions
    visitor.wait(isDone ? 0 : DAY)
  },
  breaks: growTogether,
  tower: climb(7, (floor) => 10_201_000 + floor),
  tree: climb(114, (floor) => 12_500_000 + floor),
  kunlun: climb(83, (floor) => 10_900_000 + 10 * floor + 1),
  mine: ({ player }, num) => {
    player.state.mining = { ...player.state.mining, shaft: { _mapStartDepth: num, maxVisKMetres: 0 } } as never
  },
  guild: ({ player }) => {
    player.state.guild = 1
  },
  powers: (visitor) => unlock(visitor, cfg.get('Beauty').get('Beauty').values, 20),
  fairies: (visitor) => unlock(visitor, cfg.get('Fairy').get('Fairy').values, 20),
  matrices: (visitor) => unlock(visitor, cfg.get('Matrix').get('Matrix').values, 20),
  preciouses: (visitor) => unlock(visitor, cfg.get('Precious').get('Precious').values, 10),
}

const nameOf = (target: number): GoalName =>
  (Object.keys(GOALS) as GoalName[]).find((name) => GOALS[name].target === target) as GoalName

test('the chain of quests is always a step ahead, asks only for things that are open, and leads past stage 100', () => {
  const visitor = visit({ random: dice() })
  const { player } = visitor
  const troubles: string[] = []
  while (player.state.quest.id !== ALL_DONE) {
    const { id } = player.state.quest
    const row = cfg.get('MainTask').get('Task').get(id) as { target: number; num: number }
    const goal = goalOf(row.target) as Goal
    const name = nameOf(row.target)
    const place = `${id} ${name} ${row.num} at stage ${stageOf(player)}`
    const isDone = () => measured(player, goal.measure) - (player.state.quest.before ?? 0) >= row.num
    if (isDone()) {
      troubles.push(`${place}: done on arrival`)
    }
    if (typeof goal.way === 'string' && !isOpen(player, uiidOf(goal.way))) {
      troubles.push(`${place}: still shut`)
    }
    for (let tries = 0; !isDone() && tries < row.num + MOST_WAITS; tries++) {
      const act = DO[name]
      if (act) {
        act(visitor, row.num)
      } else {
        countDeed(player, goal.measure, row.num)
      }
      if (!isDone() && tries >= row.num) {
        visitor.wait(WAIT)
        visitor.ask(Ask.claimIdleIncome, { msg: 1 })
      }
    }
    if (!isDone()) {
      troubles.push(`${place}: out of reach`)
      break
    }
    passStage(visitor)
    visitor.ask(Ask.claimQuest, { msg: 1 })
  }
  expect(troubles).toEqual([])
  expect(stageOf(player)).toBeGreaterThan(100)
})
