/*
 * Runs the draws of the treasure hunt: artifacts in a normal and an advanced type, and the twin
 * hunts for divine powers and fairies, which share one code path and find their settings by kind.
 * A paid request checks the count and the opening, then pays, then draws; a draw for an ad skips
 * the payment but counts like the others. The stored number of draws decides when a prize is
 * guaranteed and, for the twins, when a wish must be made. Twin draws also advance tasks, which
 * are claimed by request or settled when their period is over.
 */
import { Ask, Tell } from '../../../proto'
import {
  SOONER_ARTIFACTS,
  type TaskRecord,
  TWINS,
  TwinKeys,
  type TwinType,
  WEEKLY,
  XunbaoType,
} from '../../../src/events/hunt/kinds'
import { CLAIMED, drawable } from '../../../src/events/hunt/rules'
import type { HuntTaskRow } from '../../../src/events/hunt/tables'
import { Xunbao2Var } from '../../../src/events/hunt/Xunbao2Model'
import { ResAwardType } from '../../../src/items/gain/award'
import { sell } from '../../ledger'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { hasCome, isOpen, privilegeOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { together } from '../../rewards'
import { KNOT } from '../../tables/findBaby/rules'
import { HUNT_TOKENS } from '../../tables/hunt/things'
import { CALL, LOT } from '../../tables/spirits'
import { forget, isOver, Period, tally } from '../counts'
import { keepOwed } from '../dues'
import { awardHunt, checkCount, drawHunt, priceOf, surePrize, treasure, upToWish } from './drawing'

const { Keys } = Xunbao2Var
const [ARTIFACTS, FAIRIES] = [ModuleId.Xunbao2Model, ModuleId.XunxianModel]
const SYSTEM = '827'
const [NORMAL, ADVANCED] = [1, 2]
/** points for a draw */
const SCORES = { [NORMAL]: 1, [ADVANCED]: 10 }
/** keys from which the client reads the tasks: the number of draws, and the first key of claimed tasks */
const [TASK_DRAWS, TASKS] = [31, 100]

/** Tickets that a player gets for the first draws. */
const WELCOME = [12, 2, 12, 12] as const

function checkOpen(player: Player, system: string): void {
  if (!isOpen(player, system)) {
    player.refuse(Tip.notOpen)
  }
}

/** Whether a free draw is due, by the time of the last one and the privilege of the hero's job. */
function isFree(player: Player, last: number, period: number, privilege: number): boolean {
  // The privilege is a percentage off the wait: a period of 1000 seconds with a privilege of 20
  // gives 1000 - 200 = 800. A last time of 0 stands for no free draw so far, so one is due at
  // once.
  const wait = period - (period * privilegeOf(player, privilege)) / 100
  return last === 0 || player.world.now() - last >= wait
}

/** Returns a function that counts draws and tells whether a guaranteed prize is due. */
function everyOne(made: number, every: number): () => boolean {
  // A call stands for one draw, so calling twice for the same draw would shift the guarantee. With
  // 8 draws made and a prize at every 10th, the first call counts 9 and gives false, the second
  // counts 10 and gives true.
  let count = made
  return () => ++count % every === 0
}

// ---------------------------------------------------------------- artifacts

function huntArtifacts(player: Player, type: number, count: number): void {
  const { guaran_limit_low = 10, guaran_limit_high = 70 } = treasure().get('Config')
  // The two types count their draws under separate keys, so normal draws don't bring the
  // guaranteed advanced prize nearer.
  const [key, every] = type === ADVANCED ? [Keys.high_num, guaran_limit_high] : [Keys.low_num, guaran_limit_low]
  const rows = treasure()
    .get('treasure')
    .values.filter((row) => row.type === type)
  const made = player.get(ARTIFACTS, key)
  const isSure = everyOne(made, every)
  const prizes = drawHunt(player, rows, count, () => (isSure() ? surePrize(player, rows) : undefined))
  // Points grow with the draws whether they were paid, free or for an ad: 10 advanced draws add
  // 100, 10 normal ones add 10.
  const score = player.get(ARTIFACTS, Keys.score) + count * (SCORES[type] ?? 0)
  player.set(ARTIFACTS, { [key]: made + count, [Keys.score]: score })
  awardHunt(player, ResAwardType.Treasure, prizes)
}

function payArtifacts(player: Player, type: number, count: number): void {
  const { low_cost, high_cost, free_time, cost_id } = treasure().get('Config')
  const last = player.get(ARTIFACTS, Keys.free_time)
  // Advanced draws have no free turn, but give one cost_id thing back per draw, the same that
  // cashInTreasure gives for points.
  if (type === ADVANCED) {
    player.pay(priceOf(high_cost[0], count))
    player.give([[cost_id, count]])
  } else if (count === 1 && isFree(player, last, free_time, SOONER_ARTIFACTS)) {
    // The next wait starts now and not when this draw fell due, so free draws that weren't used
    // don't pile up.
    player.set(ARTIFACTS, { [Keys.free_time]: player.world.now() })
  } else {
    player.pay(priceOf(low_cost[0], count))
  }
}

// ---------------------------------------------------------------- divine powers and fairies

const MODULES: { readonly [Kind in TwinType]: number } = {
  [XunbaoType.canbao]: ARTIFACTS,
  [XunbaoType.xunxian]: FAIRIES,
}
const AWARDS: { readonly [Kind in TwinType]: number } = {
  [XunbaoType.canbao]: ResAwardType.Canbao,
  [XunbaoType.xunxian]: ResAwardType.Xunxian,
}

/**
 * Draws are tallied and claims are limited over this same period, so a task's progress and its
 * claim belong to the same span.
 */
const taskPeriod = (kind: TwinType): Period =>
  treasure().get('Config')[TWINS[kind].taskType] === WEEKLY ? Period.week : Period.ever

/** The prizes that the player can draw now; some companions come only after a stage of the road. */
export const poolFor = (player: Player, kind: TwinType) =>
  drawable(treasure().get(TWINS[kind].pool).values, ({ explore, drop }) => hasCome(player, explore, drop))

function hunt(player: Player, kind: TwinType, count: number): void {
  const [module, twin, config] = [MODULES[kind], TWINS[kind], treasure().get('Config')]
  const [made, wish] = [player.get(module, TwinKeys.can_num), player.get(module, TwinKeys.can_wish_code)]
  // Below the threshold wishFor accepts no wish, so draws go on without one; from the threshold
  // on, a wish is required.
  if (made >= config[twin.wishOpen] && !wish) {
    player.refuse(twin.noWish)
  }
  const rows = poolFor(player, kind)
  const isSure = everyOne(made, config[twin.sure])
  const prizes = drawHunt(player, rows, count, () => (isSure() ? surePrize(player, rows, wish) : undefined))
  player.set(module, { [TwinKeys.can_num]: made + count })
  // This count is separate from can_num: it follows the period of the tasks, while can_num runs on
  // to time the guaranteed prizes and the wish.
  tally(player, [module, TASK_DRAWS], count, taskPeriod(kind))
  achieve(player, kind === XunbaoType.canbao ? 'hunts' : 'searches', count)
  // Must come after the tally, since the records sent to the client read their progress from it.
  tellTasks(player, kind)
  awardHunt(player, AWARDS[kind], prizes, wish)
}

function payHunt(player: Player, kind: TwinType, count: number): void {
  const { cost, free, privilege } = TWINS[kind]
  const config = treasure().get('Config')
  const last = player.get(MODULES[kind], TwinKeys.can_free_time)
  // A free draw needs a count of exactly 1; a larger one is paid in full and leaves the time of
  // the free draw as it was.
  if (count === 1 && isFree(player, last, config[free], privilege)) {
    player.set(MODULES[kind], { [TwinKeys.can_free_time]: player.world.now() })
  } else {
    player.pay(priceOf(config[cost][0], count))
  }
}

function wishFor(player: Player, kind: TwinType, code: number): void {
  const { wishOpen, tooEarly } = TWINS[kind]
  if (player.get(MODULES[kind], TwinKeys.can_num) < treasure().get('Config')[wishOpen]) {
    player.refuse(tooEarly)
  }
  // The wish must be in the pool as it stands for this player and have prob_baodi set, so a
  // companion that hasn't come yet can't be wished for.
  if (!poolFor(player, kind).some((row) => row.drop === code && row.prob_baodi === 1)) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(MODULES[kind], { [TwinKeys.can_wish_code]: code })
}

// ---------------------------------------------------------------- tasks

function recordOf(player: Player, kind: TwinType, { id }: HuntTaskRow): TaskRecord {
  const module = MODULES[kind]
  // The tasks of a kind share one draw count and differ by their targets, while claims have a key
  // per task: task 3 is stored under 103.
  return { id, value: player.get(module, TASK_DRAWS), done: player.get(module, TASKS + id) }
}

function tellTasks(player: Player, kind: TwinType): void {
  for (const row of treasure().get(TWINS[kind].tasks).values) {
    player.push(kind === XunbaoType.canbao ? Tell.preciousTask : Tell.immortalTask, recordOf(player, kind, row))
  }
}

/** Claims a task, or all finished tasks if `id` is 0. */
function claim(player: Player, kind: TwinType, id: number): void {
  const all = treasure().get(TWINS[kind].tasks).values
  // The list is narrowed in steps (asked for, not yet claimed, target reached) so that a refusal
  // can tell why nothing is due.
  const asked = all.filter((row) => id === 0 || row.id === id)
  const open = asked.filter((row) => recordOf(player, kind, row).done !== CLAIMED)
  const due = open.filter((row) => recordOf(player, kind, row).value >= row.target)
  if (due.length === 0) {
    // An existing task that was claimed before gives alreadyTaken. An unknown id, or 0 with
    // nothing due, gives notReached.
    player.refuse(id !== 0 && asked.length > 0 && open.length === 0 ? Tip.alreadyTaken : Tip.notReached)
  }
  for (const row of due) {
    // The limit of 1 under the task's own key lets it be claimed once in its period. This runs
    // before tellTasks, so that the client gets the new state.
    sell(player, { counts: [[MODULES[kind], TASKS + row.id]], limit: 1, period: taskPeriod(kind) })
  }
  tellTasks(player, kind)
  player.award(0, together(due.flatMap(({ award }) => award)))
}

/** Sends the awards of the week's finished tasks by mail, and then resets the claims for the new week. */
function settleTasks(player: Player): void {
  const names = { [XunbaoType.canbao]: '藏宝任务', [XunbaoType.xunxian]: '寻仙任务' } as const
  for (const kind of [XunbaoType.canbao, XunbaoType.xunxian] as const) {
    if (isOver(player, [MODULES[kind], TASK_DRAWS])) {
      // The claim depends on the old claim keys, so it has to come before they are forgotten;
      // otherwise tasks that were already claimed would count as due again.
      keepOwed(player, { name: names[kind], claims: [() => claim(player, kind, 0)] })
      const tasks = treasure().get(TWINS[kind].tasks).values
      forget(
        player,
        tasks.map(({ id }) => [MODULES[kind], TASKS + id]),
      )
    }
  }
}

function tellAllTasks(player: Player): void {
  tellTasks(player, XunbaoType.canbao)
  tellTasks(player, XunbaoType.xunxian)
}

// ---------------------------------------------------------------- draws

/** Gives a draw for a watched ad; for artifacts a normal one. */
export function huntForAd(player: Player, kind: XunbaoType): void {
  if (kind === XunbaoType.canbao || kind === XunbaoType.xunxian) {
    checkOpen(player, TWINS[kind].system)
    // A single draw can't step over the wish threshold, so upToWish isn't needed here. Once the
    // threshold is reached, hunt still refuses a draw without a wish.
    hunt(player, kind, 1)
  } else {
    checkOpen(player, SYSTEM)
    huntArtifacts(player, NORMAL, 1)
  }
}

const draws =
  (kind: TwinType) =>
  (player: Player, { cnt }: { readonly cnt: number }): void => {
    checkCount(player, cnt)
    checkOpen(player, TWINS[kind].system)
    const made = player.get(MODULES[kind], TwinKeys.can_num)
    // The result can differ from cnt, so the payment and the draws must both use it; otherwise the
    // player would pay for another number of draws than are made.
    const count = upToWish(cnt, made, treasure().get('Config')[TWINS[kind].wishOpen])
    payHunt(player, kind, count)
    hunt(player, kind, count)
  }

/** The treasure hunt: draws of artifacts, divine powers and fairies. */
export const hunts = part({
  name: 'hunts',
  isOnlyShown: true,
  // Amounts belong to the tokens by position, so the order of HUNT_TOKENS matters; a token without
  // an amount gets 0.
  begin: (player) => player.give(HUNT_TOKENS.map((code, at) => [code, WELCOME[at] ?? 0] as const)),
  login: tellAllTasks,
  dayEnds: settleTasks,
  day: tellAllTasks,
  texts: {
    draws(player, [count]) {
      // Without a number, the text gives 100 of each thing.
      player.give([...HUNT_TOKENS, CALL, LOT, KNOT].map((code) => [code, Number(count ?? 100)] as const))
    },
  },
  requests: {
    [Ask.seekTreasure](player, { type, cnt }) {
      checkCount(player, cnt)
      // Payment and draw treat a type other than ADVANCED as normal, so an unknown one has to be
      // stopped here.
      if (type !== NORMAL && type !== ADVANCED) {
        player.refuse(Tip.unknownRequest)
      }
      checkOpen(player, SYSTEM)
      payArtifacts(player, type, cnt)
      huntArtifacts(player, type, cnt)
    },
    /** Trades points for a token. */
    [Ask.cashInTreasure](player) {
      const { transition_cost, cost_id } = treasure().get('Config')
      const score = player.get(ARTIFACTS, Keys.score)
      if (score < transition_cost) {
        player.refuse(Tip.notReached)
      }
      // One request trades for one token and the rest stays: 130 points at a cost of 100 leave 30.
      player.set(ARTIFACTS, { [Keys.score]: score - transition_cost })
      player.award(ResAwardType.CommonTips, [[cost_id, 1]])
    },
    [Ask.drawPrecious]: draws(XunbaoType.canbao),
    [Ask.wishPrecious]: (player, { code }) => wishFor(player, XunbaoType.canbao, code),
    [Ask.claimPreciousTask]: (player, { id }) => claim(player, XunbaoType.canbao, id),
    [Ask.drawImmortal]: draws(XunbaoType.xunxian),
    [Ask.wishImmortal]: (player, { code }) => wishFor(player, XunbaoType.xunxian, code),
    [Ask.claimImmortalTask]: (player, { id }) => claim(player, XunbaoType.xunxian, id),
  },
})
