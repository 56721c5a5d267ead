import { cfg } from '../../config'
import { measured } from '../../measures'
import { openDaysOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { TARGET_PLANS, type TargetPlan } from '../../tables/loops/targets'

declare module '../../Player' {
  interface State {
    /** activities with targets by id: the round, what was claimed in it, and what earlier rounds have used up */
    targets?: { [id: number]: { round: number; list: number[]; used: number; told?: number } }
  }
}

function stateIn({ state }: Player, { id, targets }: TargetPlan) {
  state.targets ??= {}
  const own = state.targets[id] ?? { round: 1, list: targets.map(() => 0), used: 0 }
  state.targets[id] = own
  return own
}

const isRunning = (player: Player, { days: [first, last] }: TargetPlan): boolean =>
  first <= openDaysOf(player) && openDaysOf(player) <= last

/** Outside its days nothing is reached, and no badge calls to what can't be claimed. */
const degreeOf = (player: Player, plan: TargetPlan): number =>
  isRunning(player, plan) ? Math.max(0, measured(player, plan.measure) - stateIn(player, plan).used) : 0

function tell(player: Player, plan: TargetPlan): void {
  const own = stateIn(player, plan)
  own.told = degreeOf(player, plan)
  player.push(34001, { id: plan.id, degree: own.told, round: own.round, data: own.list.join('|') })
}

function tellNews(player: Player): void {
  for (const plan of TARGET_PLANS.filter((one) => degreeOf(player, one) !== stateIn(player, one).told)) {
    tell(player, plan)
  }
}

function claim(player: Player, id: number, cid: number): void {
  const plan = TARGET_PLANS.find((one) => one.id === id) ?? player.refuse(Tip.unknownRequest)
  if (!isRunning(player, plan)) {
    player.refuse(Tip.notOpen)
  }
  const own = stateIn(player, plan)
  const target = plan.targets[cid - 1] ?? player.refuse(Tip.unknownRequest)
  if (own.list[cid - 1]) {
    player.refuse(Tip.alreadyTaken)
  }
  if (degreeOf(player, plan) < target) {
    player.refuse(Tip.unknownRequest)
  }
  own.list[cid - 1] = 1
  if (!own.list.includes(0) && own.round < plan.rounds) {
    own.round++
    own.list = plan.targets.map(() => 0)
    own.used += Math.max(...plan.targets)
  }
  tell(player, plan)
  player.award(0, cfg.get('Rankingact').get('TargetAct').get(id)?.get(cid)?.award ?? [])
}

/** Activities whose targets can be reached several times over. */
export const targets = part({
  name: 'targets',
  login(player) {
    for (const plan of TARGET_PLANS) {
      tell(player, plan)
    }
  },
  day(player) {
    // others hear of it when they come
    if (player.isOnline) {
      tellNews(player)
    }
  },
  did: tellNews,
  requests: {
    14001: (player, { id, cid }) => claim(player, id, cid),
  },
})
