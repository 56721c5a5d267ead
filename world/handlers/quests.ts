import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { stageOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { type Deed, part } from '../part'
import { ALL_DONE, FIRST_QUEST, Goal } from '../tables/home/quests'

declare module '../Player' {
  interface State {
    /** the running quest: what was done for it, and what the client knows of that */
    quest: { id: number; done: number; told: number }
  }
}

const MAIN = 1

/** What simply holds, whenever it was reached. */
const STANDING: { readonly [goal: number]: ((player: Player) => number) | undefined } = {
  [Goal.heroLevel]: ({ state }) => state.hero.level ?? 1,
  [Goal.stage]: (player) => stageOf(player) - 1,
  [Goal.lineUp]: ({ state }) => state.formations[MAIN]?.formation_data.filter(({ value }) => value > 0).length ?? 0,
}

/** What has to be done while the quest runs: how often a request counts. */
const DONE: { readonly [goal: number]: ((deed: Deed) => number) | undefined } = {
  [Goal.income]: ({ id }) => Number(id === 10601),
  [Goal.levelAward]: ({ id, body }) => Number(id === 10605 && body.msg === undefined),
  [Goal.torch]: ({ id }) => Number(id === 10606),
  [Goal.partnerLevels]: ({ id, body }) => (id === 10203 ? Number(body.count) : 0),
}

const rowOf = (id: number) => cfg.get('MainTask').get('Task').get(id)

const degreeOf = (player: Player): number => {
  const { id, done } = player.state.quest
  return STANDING[rowOf(id)?.target ?? 0]?.(player) ?? done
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
    quest.done += DONE[rowOf(quest.id)?.target ?? 0]?.(deed) ?? 0
    if (degreeOf(player) !== quest.told) {
      tell(player)
    }
  },
})
