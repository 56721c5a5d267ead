import { Ask, Tell } from '../../proto'
import { ALL_DONE } from '../../src/home/rules'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { measured } from '../measures'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { goalOf } from '../tables/home/goals'
import { FIRST_QUEST } from '../tables/home/quests'

declare module '../Player' {
  interface State {
    /** the present quest, and its progress as it was sent */
    quest: {
      id: number
      told: number
      /** the player's measure at the beginning of the quest, if only later progress counts */
      before?: number
      /** the last quest that was finished, when there are no more */
      last?: number
    }
  }
}

const rowOf = (id: number) => cfg.get('MainTask').get('Task').get(id)

/** The progress of the quest. Earlier deeds count, unless the quest asks for new ones. */
function degreeOf(player: Player): number {
  const { id, before = 0 } = player.state.quest
  const goal = goalOf(rowOf(id)?.target)
  return goal ? Math.max(0, measured(player, goal.measure) - (goal.isAnew ? before : 0)) : 0
}

const isDone = (player: Player): boolean => {
  const row = rowOf(player.state.quest.id)
  return row !== null && row.id !== ALL_DONE && degreeOf(player) >= row.num
}

/** Sends the quest with its progress. */
function tell(player: Player): void {
  const { quest } = player.state
  quest.told = degreeOf(player)
  player.push(Tell.quest, { task: quest.id, degree: quest.told })
}

/** Begins the quest after `last`. After the last quest the player waits for new ones. */
function beginAfter(player: Player, last: number): void {
  const id = last + 1
  const goal = goalOf(rowOf(id)?.target)
  player.state.quest = goal
    ? { id, told: 0, ...(goal.isAnew && { before: measured(player, goal.measure) }) }
    : { id: ALL_DONE, told: 0, last }
}

/** Corrects the starting value, since a release may change the quest's goal to a measure with a lower value. */
function correctStart(player: Player): void {
  const { quest } = player.state
  const goal = goalOf(rowOf(quest.id)?.target)
  if (goal && quest.before !== undefined) {
    quest.before = Math.min(quest.before, measured(player, goal.measure))
  }
}

/** Claims the quest, and also all following quests that are finished already. */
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

/** The chain of quests that leads through the game. */
export const quests = part({
  name: 'quests',
  isOnlyShown: true,
  begin: (player) => beginAfter(player, FIRST_QUEST - 1),
  login(player) {
    const { id, last } = player.state.quest
    if (id === ALL_DONE && last) {
      beginAfter(player, last)
    }
    correctStart(player)
    tell(player)
  },
  requests: { [Ask.claimQuest]: claim },
  did: follow,
  // progress can change without a request of the player, such as when a guild accepts an application
  changed: follow,
})
