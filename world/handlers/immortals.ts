/*
 * Runs a timed feast that rewards finished quests, the number of peaches held and the money paid.
 * Progress and claim marks are values of the module, while the round and the measures from before
 * it are in `state.immortals`. `takePart` enters a player in the current round and has to come
 * before quest values or payments are counted. The claim functions don't test whether the feast is
 * running: requests do so through `check`, and `owes` offers the same functions for settling
 * afterwards.
 */
import { Ask } from '../../proto'
import { FeastKeys, questKey, tierKey } from '../../src/events/immortals/rules'
import { cfg } from '../config'
import { isRunning, roundOf } from '../eventRounds'
import type { EventPlan } from '../events'
import { deedsBeforeToday, measured } from '../measures'
import { ModuleId } from '../modules'
import { hasIcon } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { DAYS, PEACH, packIds, QUESTS } from '../tables/immortals'
import { uiidOf } from '../views'
import { purchasesOf } from './counts'
import { conclude } from './dues'

const PAGE = uiidOf('ImmortalsActPage')

declare module '../Player' {
  interface State {
    /** the immortals' feast: its round, and the player's measures before it */
    immortals?: { cycle: number; before: { [measure: string]: number } }
  }
}

const MODULE = ModuleId.ImmortalsModel
const FEAST_NAME = '群仙蟠桃会'
const FEAST: EventPlan = { id: MODULE, days: DAYS, since: 1 }

const tables = () => cfg.get('Immortals')

const feastNow = ({ world, state }: Player) => roundOf(world, state.nid, FEAST)
const runs = (player: Player): boolean => isRunning(player.world, feastNow(player))

function check(player: Player): void {
  if (!runs(player)) {
    player.refuse(Tip.notOpen)
  }
}

/**
 * Gives the negative of the whole count, so with 90 peaches held it adds -90.
 */
const takePeaches = (player: Player): void => player.give([[PEACH, -player.count(PEACH)]])

/** Begins the player's part in a feast, without the state of the last one. */
function takePart(player: Player): void {
  const { cycle, start } = feastNow(player)
  // The stored cycle tells whether this round has been entered. Further calls stop here, so
  // peaches and starting measures stay as they are during a round.
  if (player.state.immortals?.cycle === cycle) {
    return
  }
  // What the last feast still owes is settled before anything is reset, because `claimGoals`
  // compares its milestones with the peaches that are held at that moment.
  conclude(
    player,
    [MODULE],
    packIds.map((id) => purchasesOf(id)),
  )
  takePeaches(player)
  player.state.immortals = { cycle, before: { ...deedsBeforeToday(player) } }
  // A player can get here between feasts too, as `countQuests` calls this before it tests `runs`.
  // The start is set only in a running feast, and `comeBack` later takes it as the sign that there
  // is something to settle.
  if (runs(player)) {
    player.set(MODULE, { [FeastKeys.start]: start, [FeastKeys.round]: 1 })
  }
}

function countQuests(player: Player): void {
  takePart(player)
  if (!runs(player)) {
    return
  }
  const values = QUESTS.map(
    ({ quest, measure }) => [quest, measured(player, measure, player.facts.immortals?.before)] as const,
  )
  // Writes only values that differ, and nothing at all if none do.
  const changed = values.filter(([quest, value]) => player.get(MODULE, quest) !== value)
  if (changed.length > 0) {
    player.set(MODULE, Object.fromEntries(changed))
  }
}

function payQuest(player: Player, id: number): void {
  const quest = QUESTS.find((one) => one.id === id) ?? player.refuse(Tip.unknownRequest)
  if (player.get(MODULE, questKey(id))) {
    player.refuse(Tip.alreadyTaken)
  }
  if (player.get(MODULE, quest.quest) < quest.target) {
    player.refuse(Tip.unknownRequest)
  }
  // The mark is what refuses a second claim, so it is set along with the award.
  player.set(MODULE, { [questKey(id)]: 1 })
  player.award(0, quest.award)
}

/** Claims all milestones that are reached. */
function claimGoals(player: Player): void {
  const claimed = player.get(MODULE, FeastKeys.goal)
  // One number records all claimed milestones: the id of the last one. If 2 is stored and 3 and 4
  // are reached, both are due and 4 is stored, which needs rows in ascending order of id. Peaches
  // are compared, not spent.
  const due = tables()
    .get('ImmortalsGoal')
    .values.filter(({ id, goal }) => id > claimed && goal <= player.count(PEACH))
  const last = due.at(-1) ?? player.refuse(Tip.unknownRequest)
  player.set(MODULE, { [FeastKeys.goal]: last.id })
  player.award(0, together(due.flatMap(({ award }): readonly Reward[] => award)))
}

/** Claims an award for recharging. When all awards of a round are claimed the next round opens; the money still counts. */
function claimTier(player: Player, cid: number): void {
  // Only tiers of the current round can be claimed; a `cid` that isn't in it is refused.
  const round = player.get(MODULE, FeastKeys.round)
  const tiers = tables().get('ImmortalsTotal').get(round)?.values ?? []
  const tier = tiers.find((one) => one.cid === cid) ?? player.refuse(Tip.unknownRequest)
  const keyOf = (one: number) => tierKey(round, one)
  if (player.get(MODULE, keyOf(cid))) {
    player.refuse(Tip.alreadyTaken)
  }
  if (player.get(MODULE, FeastKeys.charged) < tier.amount) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(MODULE, { [keyOf(cid)]: 1 })
  // Tested after the new mark is set, so the tier just claimed is included. Without a next round
  // in the table the number stays, and the marks keep refusing repeated claims.
  const isDone = tiers.every((one) => player.get(MODULE, keyOf(one.cid)))
  if (
    isDone &&
    tables()
      .get('ImmortalsTotal')
      .get(round + 1)
  ) {
    player.set(MODULE, { [FeastKeys.round]: round + 1 })
  }
  player.award(0, tier.award)
}

/** All claims: quests, milestones of peaches, and the recharge awards round by round. */
function claimsOf(player: Player): readonly (() => void)[] {
  // The order matters: `claimTier` looks in the round that is open when it is called, so the tiers
  // of one round must come before those of the next. Two rounds with cids 1 and 2 give 1, 2, 1, 2.
  const rounds = tables().get('ImmortalsTotal').values
  const tiers = rounds.flatMap((round) => round.values.map(({ cid }) => cid))
  return [
    ...QUESTS.map(
      ({ id }) =>
        () =>
          payQuest(player, id),
    ),
    () => claimGoals(player),
    ...tiers.map((cid) => () => claimTier(player, cid)),
  ]
}

/** After a feast, sends its open claims by mail and removes its peaches. */
function comeBack(player: Player): void {
  // Brings the quest values up to date first, since `payQuest` relies on the stored ones.
  countQuests(player)
  if (runs(player)) {
    return
  }
  if (player.get(MODULE, FeastKeys.start) > 0) {
    // a pack that was ordered before the end brings its peaches to the ones of the feast
    conclude(player, [MODULE])
  }
  // Comes after the settlement, which still needs the peaches for the milestones.
  takePeaches(player)
}

/** The feast of the immortals. */
export const immortals = part({
  name: 'immortals',
  isOnlyShown: true,
  login: comeBack,
  day(player) {
    // Players who are offline get the same treatment at their next login.
    if (player.isOnline) {
      comeBack(player)
    }
  },
  did: countQuests,
  owes: (player, module) =>
    module === MODULE && (hasIcon(player, PAGE) || player.get(MODULE, FeastKeys.charged) > 0)
      ? { name: FEAST_NAME, claims: claimsOf(player), points: [PEACH] }
      : undefined,
  sells: (player, { id }) => (packIds.includes(id) && runs(player) ? { counts: [[MODULE, id]] } : undefined),
  charged(player, yuan) {
    // Money that is paid outside a feast isn't counted.
    if (runs(player)) {
      takePart(player)
      player.set(MODULE, { [FeastKeys.charged]: player.get(MODULE, FeastKeys.charged) + yuan })
    }
  },
  requests: {
    [Ask.claimImmortalsScore](player) {
      check(player)
      claimGoals(player)
    },
    [Ask.claimImmortalsTask](player, { task_id }) {
      check(player)
      payQuest(player, task_id)
    },
    [Ask.claimImmortalsTotal](player, { cid }) {
      check(player)
      claimTier(player, cid)
    },
  },
  texts: {
    /** "immortals 260 160": sets the number of peaches and the paid money */
    immortals(player, [peaches, yuan]) {
      // Both numbers are added to what the player has; a missing or unreadable word counts as 0.
      takePart(player)
      player.give([[PEACH, Number(peaches) || 0]])
      player.set(MODULE, { [FeastKeys.charged]: player.get(MODULE, FeastKeys.charged) + (Number(yuan) || 0) })
    },
  },
})
