import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { countOf, type Measure, standingOf } from '../measures'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { ALL_DONE, FIRST_QUEST, Goal } from '../tables/home/quests'

declare module '../Player' {
  interface State {
    /** the running quest: what was done for it, and what the client knows of that */
    quest: { id: number; done: number; told: number }
  }
}

const MEASURES: { readonly [goal in Goal]: Measure } = {
  [Goal.heroLevel]: 'heroLevel',
  [Goal.stage]: 'stage',
  [Goal.income]: 'income',
  [Goal.partnerLevels]: 'partnerLevels',
  [Goal.lineUp]: 'lineUp',
  [Goal.levelAward]: 'levelAwards',
  [Goal.torch]: 'torches',
}

const rowOf = (id: number) => cfg.get('MainTask').get('Task').get(id)

/** what the quest counts; nothing once all are done */
const measureOf = (id: number): Measure | undefined => MEASURES[(rowOf(id)?.target ?? 0) as Goal]

const degreeOf = (player: Player): number => {
  const { id, done } = player.state.quest
  const measure = measureOf(id)
  return (measure && standingOf(player, measure)) ?? done
}

/** The client hears of every step. */
function tell(player: Player): void {
  const { quest } = player.state
  quest.told = degreeOf(player)
  player.push(33701, { task: quest.id, degree: quest.told })
}

function claim(player: Player): void {
  const { id } = player.state.quest
  const row = rowOf(id)
  if (!row || id === ALL_DONE || degreeOf(player) < row.num) {
    player.refuse(Tip.unknownRequest)
  }
  player.state.quest = { id: rowOf(id + 1) ? id + 1 : ALL_DONE, done: 0, told: 0 }
  tell(player)
  player.award(ResAwardType.CommonWin, row.reward as Reward[])
}

/** The one running quest that leads through the game. */
export const quests = part({
  name: 'quests',
  begin({ state }) {
    state.quest = { id: FIRST_QUEST, done: 0, told: 0 }
  },
  login: tell,
  requests: { 13701: claim },
  did(player, deed) {
    const { quest } = player.state
    const measure = measureOf(quest.id)
    quest.done += measure ? countOf(measure, deed) : 0
    if (degreeOf(player) !== quest.told) {
      tell(player)
    }
  },
})
