import { Ask, Tell } from '../../../proto'
import { TargetAct } from '../../../src/events/targets/targetActs'
import { cfg } from '../../config'
import { measured } from '../../measures'
import { openDaysOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { TARGET_PLANS, type TargetPlan } from '../../tables/loops/targets'
import { settle } from '../dues'

declare module '../../Player' {
  interface State {
    /**
     * activities with targets by id: the round, claimed targets, progress that earlier rounds have used up, and the progress
     * that was sent
     */
    targets?: { [id: number]: { round: number; list: number[]; used: number; told?: number } }
  }
}

/** module under which the open claims are paid, since the targets have no module of their own */
const TARGETS = TargetAct.stages

function stateIn({ state }: Player, { id, targets }: TargetPlan) {
  state.targets ??= {}
  const own = state.targets[id] ?? { round: 1, list: targets.map(() => 0), used: 0 }
  state.targets[id] = own
  return own
}

const isRunning = (player: Player, { days: [first, last] }: TargetPlan): boolean =>
  first <= openDaysOf(player) && openDaysOf(player) <= last

/** The player's progress; 0 outside the activity's days, so that no badge shows. */
const degreeOf = (player: Player, plan: TargetPlan): number =>
  isRunning(player, plan) ? Math.max(0, measured(player, plan.measure) - stateIn(player, plan).used) : 0

function tell(player: Player, plan: TargetPlan): void {
  const own = stateIn(player, plan)
  own.told = degreeOf(player, plan)
  player.push(Tell.targets, { id: plan.id, degree: own.told, round: own.round, data: own.list.join('|') })
}

function tellNews(player: Player): void {
  sendRest(player)
  for (const plan of TARGET_PLANS.filter((one) => degreeOf(player, one) !== stateIn(player, one).told)) {
    tell(player, plan)
  }
}

/** Whether the activity is over and the player reached something in it. */
const isOwed = (player: Player, { id, days: [, last] }: TargetPlan): boolean =>
  openDaysOf(player) > last && (player.facts.targets?.[id]?.told ?? 0) > 0

/** Claims all targets that were reached while the activity ran. */
function claimRest(player: Player, plan: TargetPlan): void {
  const own = stateIn(player, plan)
  const reached = own.used + (own.told ?? 0)
  const next = () => plan.targets.findIndex((target, at) => !own.list[at] && own.used + target <= reached)
  for (let at = next(); at >= 0; at = next()) {
    pay(player, plan, at + 1)
  }
}

/** Sends open claims of activities that are over, before their progress is set to 0. */
function sendRest(player: Player): void {
  if (TARGET_PLANS.some((plan) => isOwed(player, plan))) {
    settle(player, TARGETS)
  }
}

function pay(player: Player, plan: TargetPlan, cid: number): void {
  const own = stateIn(player, plan)
  own.list[cid - 1] = 1
  if (!own.list.includes(0) && own.round < plan.rounds) {
    own.round++
    own.list = plan.targets.map(() => 0)
    own.used += Math.max(...plan.targets)
  }
  player.award(0, cfg.get('Rankingact').get('TargetAct').get(plan.id)?.get(cid)?.award ?? [])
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
  pay(player, plan, cid)
  tell(player, plan)
}

/** Activities whose targets can be reached several times. */
export const targets = part({
  name: 'targets',
  isOnlyShown: true,
  login(player) {
    sendRest(player)
    for (const plan of TARGET_PLANS) {
      tell(player, plan)
    }
  },
  day(player) {
    // other players get the messages at their login
    if (player.isOnline) {
      tellNews(player)
    }
  },
  did: tellNews,
  owes(player, module) {
    const over = module === TARGETS ? TARGET_PLANS.filter((plan) => isOwed(player, plan)) : []
    return { name: '达标豪礼', claims: over.map((plan) => () => claimRest(player, plan)) }
  },
  requests: {
    [Ask.claimTarget]: (player, { id, cid }) => claim(player, id, cid),
  },
})
