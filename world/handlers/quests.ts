import { Ask, Tell } from '../../proto'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { measured } from '../measures'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { goalOf } from '../tables/home/goals'
import { ALL_DONE, FIRST_QUEST } from '../tables/home/quests'

declare module '../Player' {
  interface State {
    /** the running quest, and what the client knows of it */
    quest: {
      id: number
      told: number
      /** how far the player had come when it began, where only what follows counts */
      before?: number
      /** the last one that he has done, when none is left */
      last?: number
    }
  }
}

const rowOf = (id: number) => cfg.get('MainTask').get('Task').get(id)

/** What was done before counts as well, unless the quest asks for more of it. */
function degreeOf(player: Player): number {
  const { id, before = 0 } = player.state.quest
  const goal = goalOf(rowOf(id)?.target)
  return goal ? Math.max(0, measured(player, goal.measure) - (goal.isAnew ? before : 0)) : 0
}

const isDone = (player: Player): boolean => {
  const row = rowOf(player.state.quest.id)
  return row !== null && row.id !== ALL_DONE && degreeOf(player) >= row.num
}

/** The client hears of every step. */
function tell(player: Player): void {
  const { quest } = player.state
  quest.told = degreeOf(player)
  player.push(Tell.quest, { task: quest.id, degree: quest.told })
}

/** The chain goes on after a quest; whoever has done all of it waits for more. */
function beginAfter(player: Player, last: number): void {
  const id = last + 1
  const goal = goalOf(rowOf(id)?.target)
  player.state.quest = goal
    ? { id, told: 0, ...(goal.isAnew && { before: measured(player, goal.measure) }) }
    : { id: ALL_DONE, told: 0, last }
}

/** A release may let the running quest ask for something else, of which the player has done less than of the old one. */
function countFromHere(player: Player): void {
  const { quest } = player.state
  const goal = goalOf(rowOf(quest.id)?.target)
  if (goal && quest.before !== undefined) {
    quest.before = Math.min(quest.before, measured(player, goal.measure))
  }
}

/** What the player has long done is no task any more: it is paid on the way to the next one. */
function claim(player: Player): void {
  if (!isDone(player)) {
    player.refuse(Tip.unknownRequest)
  }
  const rewards: Reward[] = []
  while (isDone(player)) {
    const { id } = player.state.quest
    rewards.push(...((rowOf(id)?.reward ?? []) as Reward[]))
    beginAfter(player, id)
  }
  tell(player)
  player.award(ResAwardType.CommonTips, rewards)
}

function follow(player: Player): void {
  if (degreeOf(player) !== player.state.quest.told) {
    tell(player)
  }
}

/** The one running quest that leads through the game. */
export const quests = part({
  name: 'quests',
  isOnlyShown: true,
  begin: (player) => beginAfter(player, FIRST_QUEST - 1),
  login(player) {
    const { id, last } = player.state.quest
    if (id === ALL_DONE && last) {
      beginAfter(player, last)
    }
    countFromHere(player)
    tell(player)
  },
  requests: { [Ask.claimQuest]: claim },
  did: follow,
  // guilds take people in while these do something else
  changed: follow,
})
