// The requests of the fishing contest, and its pass.

import { Tell } from '../../proto'
import type { PassRow } from '../../src/events/pass/EventPassModel'
import { FishingAction, FishingVar } from '../../src/life/fishing/FishingVar'
import type { FetterRow } from '../../src/life/fishing/tables'
import { Yunying54Val } from '../../src/life/fishing/Yunying54Model'
import { awardOf, type EventRules, eventTable } from '../events'
import { tellUnseen } from '../handlers/fishing/catches'
import { basketOf, beginContest, config, cycleOf, keep, PLAN, progress, waters } from '../handlers/fishing/contest'
import { challenge, dispatch, fightFor, orderBaits, recall, tellGround, tellGrounds } from '../handlers/fishing/places'
import { bestOf, caught, countPoints, fetters, isComplete } from '../handlers/fishing/records'
import { lookAt, watch } from '../handlers/fishing/watching'
import { claimLevels } from '../handlers/passLevels'
import { type Player, Tip } from '../Player'
import { type CountedTask, FISHING, PASS, PASS_CHARGE } from '../tables/fishing'

const { Keys, EnterViewType } = FishingVar

type Act = NonNullable<EventRules['act']>
type Sent = Parameters<Act>[2]

/**
 * Sends just the action, without values; the data itself goes out in other messages before it.
 */
const answer = (player: Player, action: number): void =>
  player.push(Tell.eventAction, { id: FISHING, action, params: [], params_t: [] })

/**
 * Shows the catches of the owner to the player, who may be someone else. Each kind of fish goes in
 * its own message, and the answer follows when all have been sent.
 */
function tellPackage(player: Player, owner: Player, action: number): void {
  for (const fish of Object.keys(bestOf(owner))) {
    player.push(Tell.fishingCreel, { id: FISHING, role_id: owner.state.role_id, fish: caught(owner, Number(fish)) })
  }
  answer(player, action)
}

function activate(player: Player, id: number): void {
  const row = fetters().find((one: FetterRow) => one.id === id) ?? player.refuse(Tip.unknownRequest)
  // A set counts once and only when the player's best catches complete it. Both cases are refused
  // alike.
  if (player.get(FISHING, Keys.Tujian + id) > 0 || !isComplete(row, basketOf(player).best)) {
    player.refuse(Tip.unknownRequest)
  }
  // The mark and the task progress are stored together, and the points are counted after that, so
  // that the count can include the new set.
  keep(player, { [Keys.Tujian + id]: 1, ...progress(player, 'set', 1) })
  countPoints(player)
}

function claimTask(player: Player, id: number): void {
  const tasks: readonly CountedTask[] = eventTable(FISHING, 'Task').values
  const task = tasks.find((one) => one.id === id) ?? player.refuse(Tip.unknownRequest)
  // A claimed task is refused first, with its own tip; after that the progress has to reach the
  // target.
  if (player.get(FISHING, Keys.Claimed + id) > 0) {
    player.refuse(Tip.alreadyTaken)
  }
  if (player.get(FISHING, Keys.Progress + id) < task.target) {
    player.refuse(Tip.unknownRequest)
  }
  // The claim is marked before the award is given, so a repeated request is refused.
  keep(player, { [Keys.Claimed + id]: 1 })
  awardOf(player, FISHING, task.award_1 ?? [])
}

function like(player: Player, role: string): void {
  // The liked roles are kept as one text, such as 12|34. Splitting an empty text gives one empty
  // piece, which would count as a like if it weren't filtered out.
  const liked = player.text(FISHING, Keys.likeList).split('|').filter(Boolean)
  const { likes } = waters(player.world, player.state.nid)
  // The role must exist in this world, and a player can like it only once for as long as the list
  // is kept.
  if (!player.world.players.has(Number(role)) || liked.includes(role)) {
    player.refuse(Tip.unknownRequest)
  }
  if (liked.length >= config().good_limit) {
    player.refuse(Tip.tired)
  }
  // The number of likes belongs to the waters that the server shares, while the list of who was
  // liked belongs to the player. Both are changed only after the checks have passed.
  likes[Number(role)] = (likes[Number(role)] ?? 0) + 1
  keep(player, { [Keys.likeList]: [...liked, role].join('|'), ...progress(player, 'like', 1) })
}

function enter(player: Player, kind: number): void {
  // The view is noted for each kind, but only entering counts as a visit for the tasks and shows
  // what the player hasn't seen yet.
  watch(player, kind)
  if (kind === EnterViewType.Enter) {
    keep(player, progress(player, 'visit', 1))
    tellUnseen(player)
  }
}

/**
 * Two actions get other names here: recall is already an imported function, and package is a
 * reserved word in modules. Actions whose names belong to functions above are written out in full
 * in the table.
 */
const { view, grounds, ground, fight, recall: home, package: own, fetter, task, otherPackage, bait } = FishingAction

/**
 * Handlers get a request whose action, key and value are filled with defaults by act. Only
 * verify_data can be absent, so the handler that needs it has to check for it.
 */
const ACTIONS: {
  readonly [action: number]: (player: Player, sent: Required<Omit<Sent, 'verify_data'>> & Sent) => void
} = {
  [view]: (player, { key }) => enter(player, key),
  [grounds]: tellGrounds,
  // a client without a boat sends 0 as the ground
  [ground](player, { key }) {
    if (key > 0) {
      lookAt(player, key)
      tellGround(player, key)
      answer(player, ground)
    }
  },
  [FishingAction.challenge]: (player, { key }) => challenge(player, key),
  [FishingAction.dispatch]: (player, { key, value }) => dispatch(player, key, Number(value)),
  // A fight can't be worked out without its seed, so a request without one is refused.
  [fight]: (player, { key, verify_data }) =>
    fightFor(player, key, verify_data?.begin_seed ?? player.refuse(Tip.unknownRequest)),
  [home]: (player, { key }) => recall(player, key),
  [own]: (player) => tellPackage(player, player, own),
  [fetter]: (player, { key }) => activate(player, key),
  [task]: (player, { key }) => claimTask(player, key),
  [FishingAction.like]: (player, { value }) => like(player, value),
  [bait]: (player, { key, value }) => orderBaits(player, key, value),
  // The value carries the id of the role whose catches are wanted; an unknown id is refused.
  [otherPackage]: (player, { value }) =>
    tellPackage(player, player.world.players.get(Number(value)) ?? player.refuse(Tip.unknownRequest), otherPackage),
}

export const fishingContest: EventRules = {
  kind: 53,
  plans: [PLAN],
  day(player) {
    // Begins a contest only when the stored cycle isn't the current one, which includes a player
    // without any fishing data. Later calls in the same cycle keep the catches.
    if (player.state.fishing?.cycle !== cycleOf(player.world, player.state.nid)) {
      beginContest(player)
    }
  },
  // sets of the handbook count for tasks and for the ranking
  unclaimed: () => [
    ...fetters().map(({ id: key }) => ({ action: fetter, key })),
    ...eventTable(FISHING, 'Task').values.map(({ id: key }: CountedTask) => ({ action: task, key })),
  ],
  act(player, _, { action = 0, key = 0, value = '', ...more }) {
    // An action that isn't in the table is refused before a handler runs.
    const act = ACTIONS[action] ?? player.refuse(Tip.unknownRequest)
    act(player, { action, key, value, ...more })
  },
}

// ---------------------------------------------------------------- the pass

const Pass = Yunying54Val.Keys

export const fishingPass: EventRules = {
  kind: 54,
  plans: [{ ...PLAN, id: PASS, weight: 10 }],
  // The purchase is counted under the same key that act hands to claimLevels as bought. The limit
  // of 1 means that the pass can be bought once.
  sells: () => ({ [PASS_CHARGE]: { counts: [[PASS, Pass.isOrderBuy]], limit: 1 } }),
  // A single empty request is enough, as act reads nothing from it.
  unclaimed: () => [{}],
  /** Claims both tracks up to the player's level. */
  act(player, id) {
    const levels: readonly PassRow[] = eventTable(PASS, 'RafterToken').values
    // Tells claimLevels where the purchase and the progress of the free and the paid track are
    // stored.
    const keys = { bought: Pass.isOrderBuy, free: Pass.normalOrder, pay: Pass.advOrder }
    const things = claimLevels(player, { module: PASS, keys, levels, score: player.get(PASS, Pass.lv) })
    awardOf(player, id, things)
  },
}
