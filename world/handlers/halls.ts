// Two halls with draws, targets, gifts for growth and packs: that of the demon monkey, and that of fairies and demons.

import { Ask, Tell } from '../../proto'
import { Claim } from '../../src/app/claims'
import type { ViewName } from '../../src/app/registry'
import { DRAWS } from '../../src/events/draws/rules'
import { PrizeClass, type PrizeRow, type TargetRow } from '../../src/events/draws/tables'
import { AscendKind, type AscendRow, ladderKey, ladderOf } from '../../src/events/growth'
import { PERIOD } from '../../src/events/themed/halls/rules'
import { type HallPrize, HallPrizeClass } from '../../src/events/themed/halls/tables'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { DrawTip, drawOne, drawPrizes, dueTargets, leftBy, payDraws, rewardOf, tallyOf } from '../draws'
import { contentCycle, isRunning, roundOf } from '../eventRounds'
import type { EventPlan } from '../events'
import { tellWins } from '../eventWins'
import { grownTo } from '../growth'
import { ModuleId } from '../modules'
import { isOpen } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { NO_WISH } from '../tables/events/halls'
import { consolation, FAIRY_TOKEN, MONKEY_TOKEN, SURE_AFTER } from '../tables/events/halls/prizes'
import { uiidOf } from '../views'
import type { World } from '../World'
import { type Place, purchasesOf } from './counts'
import { conclude, keepOwed, settle } from './dues'
import { letCastWin, liveServers, winsSince } from './eventRecords'

/**
 * Both records are keyed by module and optional, so players saved without them need no conversion;
 * readers have to expect undefined.
 */
declare module '../Player' {
  interface State {
    /** halls by the module of their draws: the round in which the player takes part */
    halls?: { [module: number]: number }
    /** halls that run now for the player; their gifts for growth are paid when they end */
    hallsRunning?: { [module: number]: boolean }
  }
}

/**
 * Both halls keep their claimed steps in this one module, keyed by ladder. Code that clears or
 * pays for one hall must pick out its own keys.
 */
const GIFTS = ModuleId.DemonMonkeyAscendModel
/** id under which the wins of the fairies' hall are recorded */
const RECORDS = 1
const TOKENS_A_DAY = 12
/**
 * Keys in the module of the draws. WON is an offset to which the id of a prize row is added, so
 * row 4 is counted under 104; a new fixed key must not fall among these.
 */
const [PROMISE, CLAIMED, WISH, WON] = [2, 3, 4, 100]

/**
 * Holds what differs between the halls, so that draws, claims and wishes are written once. The
 * lists are functions because they read the config at each call and, for the fairies, depend on
 * the player's period.
 */
interface Hall {
  /** id: the module of the draws */
  readonly plan: EventPlan
  readonly packs: number
  readonly page: ViewName
  readonly token: number
  readonly award: number
  readonly isHeard?: boolean
  readonly prizes: () => readonly HallPrize[]
  readonly wishes: (player: Player) => readonly number[]
  readonly targets: (player: Player) => readonly TargetRow[]
  /** the key of a claimed target */
  readonly keyOf: (row: TargetRow) => number
  readonly ladder: (group: Pick<AscendRow, 'id' | 'cid'>) => AscendRow | undefined
  /** ids of the partners or companions whose gifts can be claimed */
  readonly presented: (player: Player) => readonly number[]
  /** charges on sale */
  readonly sells: (player: Player) => readonly number[]
}

// ---------------------------------------------------------------- differences between the halls

const [rankingact, shrine] = [() => cfg.get('Rankingact'), () => cfg.get('Shrine')]
/**
 * Reads the period that takePart stored, not the running round, so wishes, targets and packs
 * change only when the player enters the new round. Naming fairy before its declaration works
 * because this runs later.
 */
const periodOf = (player: Player) => shrine().get('Periods').get(player.get(fairy.plan.id, PERIOD))

const monkey: Hall = {
  plan: { id: 231, days: 7, since: 2 },
  packs: 230,
  page: 'DemonMonkeyPage',
  token: MONKEY_TOKEN,
  award: ResAwardType.DemonMonkeyFall,
  prizes: () => rankingact().get('Befall').values,
  wishes: () => rankingact().get('Config').wish ?? [],
  targets: () => rankingact().get('Achieve').values,
  keyOf: ({ id }) => id,
  ladder: ({ id, cid }) => rankingact().get('Ascend').get(id)?.get(cid) ?? undefined,
  // Without a wish this is [0], so a request for a real partner's gift is refused with NO_WISH.
  presented: (player) => [player.get(monkey.plan.id, WISH)],
  sells: () => rankingact().get('LimitedMall').keys.map(Number),
}
const fairy: Hall = {
  plan: { id: 249, days: 7, cycles: 2 },
  packs: 248,
  page: 'FairyDemonPage',
  token: FAIRY_TOKEN,
  award: ResAwardType.FairyDemonHall,
  isHeard: true,
  prizes: () => shrine().get('Befall').values,
  wishes: (player) => periodOf(player)?.wish ?? [],
  // The period names a group of targets. Without a period the list is empty, and the same holds
  // for wishes, gifts and packs.
  targets: (player) =>
    shrine()
      .get('Achieve')
      .get(periodOf(player)?.goal ?? 0)?.values ?? [],
  // Targets are numbered within their group by cid, and CLAIMED holds such a number. It means
  // something only for the current period.
  keyOf: ({ cid = 0 }) => cid,
  ladder: ({ id, cid }) => shrine().get('Ascend').get(id)?.get(cid) ?? undefined,
  presented: (player) => periodOf(player)?.present ?? [],
  sells: (player) =>
    shrine()
      .get('LimitedMall')
      .get(periodOf(player)?.pack ?? 0)
      ?.keys.map(Number) ?? [],
}
const HALLS = [monkey, fairy]

const nameOf = ({ page }: Hall): string => cfg.get('Systemopen').get('Icon').get(uiidOf(page))?.name ?? ''

// ---------------------------------------------------------------- rounds

const roundFor = ({ world, state }: Player, { plan }: Hall) => roundOf(world, state.nid, plan)
/**
 * The round must run on the player's server, and the page must be open for this player. Daily
 * tokens and the season of a token depend on the round alone.
 */
const isOpenFor = (player: Player, hall: Hall): boolean =>
  isRunning(player.world, roundFor(player, hall)) && isOpen(player, uiidOf(hall.page))

function check(player: Player, hall: Hall): void {
  // Callers rely on refuse not returning: the code after a check runs only for an open hall.
  if (!isOpenFor(player, hall)) {
    player.refuse(Tip.notOpen)
  }
}

/** Begins or ends the player's round; the state of the last round is removed. */
function takePart(player: Player, hall: Hall): void {
  const { cycle, end } = roundFor(player, hall)
  const { id } = hall.plan
  player.state.halls ??= {}
  // True on the first visit and whenever the cycle has changed, also if several rounds passed
  // during an absence. Within one cycle this block is skipped, so repeated logins keep the
  // player's progress.
  if (player.state.halls[id] !== cycle) {
    player.state.halls[id] = cycle
    // The keys are collected before conclude, which needs the exact places of this round's gifts
    // and purchases.
    const gifts = Object.keys(player.state.modules[GIFTS] ?? {}).map(Number)
    // A key belongs to this hall if the hall has a ladder for it; the steps claimed in the other
    // hall must stay.
    const own = gifts.filter((key) => hall.ladder(ladderOf(key)))
    const bought = Object.keys(player.state.modules[hall.packs] ?? {}).map(Number)
    conclude(
      player,
      [id, hall.packs],
      [...own.map((key): Place => [GIFTS, key]), ...bought.map((charge): Place => purchasesOf(charge))],
    )
    // Must come after conclude, because the period is stored in the very module that is concluded.
    // Only a hall with cycles has periods.
    if (hall.plan.cycles) {
      player.set(id, { [PERIOD]: contentCycle(hall.plan, cycle) })
    }
  }
  const runs = isRunning(player.world, roundFor(player, hall))
  // Covers a round that is over while its cycle is still the current one, so that dues don't have
  // to wait for the next round.
  if (!runs) {
    settle(player, id)
  }
  // Written last, so that until here owes still reads whether the hall ran at the player's
  // previous visit. Set earlier, it would be false at the end of a hall and the open gifts would
  // be left out.
  player.state.hallsRunning = { ...player.state.hallsRunning, [id]: runs }
  // values come last, since badges are updated only then; packs need the period before
  for (const module of [id, hall.packs, GIFTS]) {
    player.pushModule(module, player.state.modules[module] ?? {}, 0)
  }
  player.push(hall === monkey ? Tell.monkeyHall : Tell.fairyHall, { end_time: end })
}

const winsKnown = (world: World, nid: number): boolean => world.common('eventWins', nid)[RECORDS] !== undefined
const playersOn = (world: World, nid: number): readonly Player[] =>
  [...world.players.values()].filter(({ isOnline, facts }) => isOnline && facts.nid === nid)

/** Sends the wins that the client doesn't know yet. */
function tellWon(player: Player): void {
  const { world, state } = player
  // A player who has just started gets the wins of the whole round; others get those made after
  // they were last seen.
  const since = player.hasJustStarted ? 0 : state.seen
  const { start } = roundFor(player, fairy)
  // Passes someWin along, so that wins can be made up for the cast where none are recorded yet.
  for (const win of winsSince(world, state.nid, RECORDS, start, someWin)) {
    if (Number(win.created_at) > since) {
      player.push(Tell.eventRecord, win)
    }
  }
}

/** Draws a win for a role of the cast. */
function someWin(world: World, _id: number, nid: number): Reward | undefined {
  // No player is involved here, so the period comes from the server's round and not from a stored
  // key.
  const period = shrine()
    .get('Periods')
    .get(contentCycle(fairy.plan, roundOf(world, nid, fairy.plan).cycle))
  const prize = drawOne(world, fairy.prizes())
  const codes = period?.wish ?? []
  // Each wish is equally likely: with three codes, a random number of 0.5 gives index 1. Without
  // codes the index finds nothing, and no win is made.
  const code = codes[Math.floor(world.random() * codes.length)]
  return prize && code ? [code, prize.award[0]?.[1] ?? 1] : undefined
}

// ---------------------------------------------------------------- draws

const wishOf = (player: Player, { wishes, plan }: Hall): number => {
  const codes = wishes(player)
  return codes.length > 1 ? player.get(plan.id, WISH) : (codes[0] ?? 0)
}

/**
 * Marks the rows that pay the wished thing. Only these are counted under WON and told to others;
 * consolation prizes are not.
 */
interface Pooled extends PrizeRow {
  readonly isWished: boolean
}

/** The prizes of a hall: different numbers of the wished thing, and consolation prizes. */
const poolFor = (hall: Hall, wish: number): readonly Pooled[] => [
  ...hall.prizes().map(({ id, radio, award, ...row }) => ({
    ...row,
    id,
    award: wish,
    award_num: award[0]?.[1] ?? 1,
    isWished: true,
    radio: radio === HallPrizeClass.big ? PrizeClass.big : PrizeClass.usual,
  })),
  ...consolation.map((row) => ({ ...row, radio: PrizeClass.usual, isWished: false })),
]

function draw(player: Player, hall: Hall, cnt: number): void {
  check(player, hall)
  const { id } = hall.plan
  // The wish is checked before payDraws, so a player without one keeps his tokens.
  const wish = wishOf(player, hall) || player.refuse(DrawTip.noWish)
  const count = payDraws(player, hall.token, cnt)
  const { changed, get, add } = tallyOf(player, id)
  // Starts from the count before these draws. It is never set back here, so drawPrizes has to find
  // the sure draws from a running total.
  const luck = {
    value: get(PROMISE),
    most: SURE_AFTER,
    isBig: ({ radio }: Pooled) => radio === PrizeClass.big,
  }
  // Limits are worked out from the wins already stored for each row, so they hold across requests
  // and not just within one.
  const left = leftBy<Pooled>((row) => player.get(id, WON + row.id))
  const drawn = drawPrizes(player.world, poolFor(hall, wish), count, { left, luck })
  add(DRAWS, count)
  add(PROMISE, count)
  const wished = drawn.filter(({ isWished }) => isWished)
  for (const row of wished) {
    add(WON + row.id)
  }
  // The counters are stored in one go and before the award, so the client learns of the new counts
  // first.
  player.set(id, changed)
  // The params run parallel to the drawn prizes: one class for each, in the same order.
  player.award(hall.award, drawn.map(rewardOf), { params: drawn.map(({ radio }) => String(radio)) })
  if (hall.isHeard) {
    tellWins(player, RECORDS, wished.map(rewardOf))
  }
}

function claimTargets(player: Player, hall: Hall): void {
  const { id } = hall.plan
  // CLAIMED is one number, not a list: it holds the highest key that was paid, and each target up
  // to it counts as claimed. With 2 stored, targets 1 and 2 are done and 3 is still open. Keys
  // must therefore rise with the draws needed.
  const [claimed, draws] = [player.get(id, CLAIMED), player.get(id, DRAWS)]
  const stateOf = (row: TargetRow) =>
    hall.keyOf(row) <= claimed ? Claim.claimed : row.schedule <= draws ? Claim.ready : Claim.pending
  const due = dueTargets(player, hall.targets(player), stateOf)
  // Relies on dueTargets refusing when nothing is ready, since the maximum of an empty list would
  // be -Infinity.
  player.set(id, { [CLAIMED]: Math.max(...due.map(hall.keyOf)) })
  player.award(0, together(due.flatMap(({ reward1 = [] }) => reward1)))
}

function wish(player: Player, hall: Hall, code: number): void {
  check(player, hall)
  if (!hall.wishes(player).includes(code)) {
    player.refuse(Tip.unknownRequest)
  }
  // For the monkey, only the current wish is presented, so choosing the same code again skips
  // this. The gifts have to be kept before the new wish is stored, because giftClaims and
  // claimGift look up the old one.
  if (!hall.presented(player).includes(code)) {
    // with the new wish, gifts for the growth of the partner before can't be claimed any more
    keepOwed(player, { name: nameOf(hall), claims: giftClaims(player, hall) })
  }
  player.set(hall.plan.id, { [WISH]: code })
  // updates the badges of the gifts, which need a message with values
  player.pushModule(GIFTS, {}, 0)
}

// ---------------------------------------------------------------- gifts for growth

interface Gift {
  /** the partner or companion */
  readonly id: number
  readonly cid: number
}

/** Claims the next step of a ladder. */
function claimGift(player: Player, hall: Hall, { id, cid }: Gift): void {
  if (!hall.presented(player).includes(id)) {
    player.refuse(NO_WISH)
  }
  // Both are lists by step, and the number of claimed steps is the index of the next: with 2
  // stored, the third entry of each is used.
  const { pack, star } = hall.ladder({ id, cid }) ?? player.refuse(Tip.unknownRequest)
  const key = ladderKey({ id, cid })
  const step = player.get(GIFTS, key)
  // Past the last entry there is no pack left, which is how a finished ladder is recognised.
  const gift = Object.values(pack)[step] ?? player.refuse(Tip.alreadyTaken)
  const [code, level] = Object.values(star)[step] ?? player.refuse(Tip.unknownRequest)
  if (grownTo(player, cid, code) < level) {
    player.refuse(Tip.notReached)
  }
  // Counts the step before paying it, so the same request sent again moves on to the next step.
  player.set(GIFTS, { [key]: step + 1 })
  player.award(0, gift)
}

/** All steps of all ladders, in their order. */
const giftsOf = (player: Player, hall: Hall): readonly Gift[] =>
  hall
    .presented(player)
    .flatMap((id) =>
      Object.values(AscendKind).flatMap((cid) =>
        Object.keys(hall.ladder({ id, cid })?.pack ?? {}).map(() => ({ id, cid })),
      ),
    )

/**
 * A ladder with five steps gives five equal claims. Each looks up the stored step only when it
 * runs, so they pay one step after another and must run in order.
 */
const giftClaims = (player: Player, hall: Hall) =>
  giftsOf(player, hall).map((gift) => () => claimGift(player, hall, gift))

// ---------------------------------------------------------------- requests

function claimNow(player: Player, hall: Hall, gift?: Gift): void {
  // The check stands here and not in the claims themselves, because owes uses the same claims when
  // the hall may already be closed.
  check(player, hall)
  if (gift) {
    claimGift(player, hall, gift)
  } else {
    claimTargets(player, hall)
  }
}

export const halls = part({
  name: 'halls',
  isOnlyShown: true,
  login(player) {
    for (const hall of HALLS) {
      takePart(player, hall)
    }
    // if there are no wins yet, they are made later, so that the login doesn't wait for them
    if (winsKnown(player.world, player.state.nid)) {
      tellWon(player)
    }
  },
  day(player) {
    // A player who is away enters the round at login instead; the tokens below don't depend on
    // this.
    if (player.isOnline) {
      for (const hall of HALLS) {
        takePart(player, hall)
      }
    }
    const open = HALLS.filter((hall) => isRunning(player.world, roundFor(player, hall)))
    player.give(open.map(({ token }): Reward => [token, TOKENS_A_DAY]))
  },
  // Gives undefined for things that are no token of a hall, which differs from false for a token
  // whose hall isn't running.
  isInSeason(player, item) {
    const own = HALLS.find(({ token }) => token === item)
    return own && isRunning(player.world, roundFor(player, own))
  },
  clock: {
    minute(world) {
      // While the clock stands for a time long past, no wins are made.
      for (const nid of world.clock.isLongPast ? [] : liveServers(world)) {
        if (!isRunning(world, roundOf(world, nid, fairy.plan))) {
          continue
        }
        if (winsKnown(world, nid)) {
          letCastWin(world, nid, RECORDS, someWin)
        } else {
          // The first wins are made here, when they are looked up for a player who is online; with
          // nobody online, the server stays without them until a later minute.
          playersOn(world, nid).forEach(tellWon)
        }
      }
    },
  },
  owes(player, module) {
    // Only the modules of the draws lead to a hall; for other modules the result is undefined.
    const hall = HALLS.find(({ plan }) => plan.id === module)
    // growth after the end of the hall doesn't count for its gifts
    const isDue = hall && player.state.hallsRunning?.[module]
    const gifts = isDue ? giftClaims(player, hall) : []
    return hall && { name: nameOf(hall), claims: [() => claimTargets(player, hall), ...gifts] }
  },
  sells(player, { id }) {
    // The count is kept in the hall's packs module under the id of the charge, which is why
    // takePart can read the bought charges from its keys.
    const hall = HALLS.find((one) => one.sells(player).includes(id))
    return hall && isOpenFor(player, hall) ? { counts: [[hall.packs, id]] } : undefined
  },
  requests: {
    [Ask.drawFromMonkey]: (player, { cnt }) => draw(player, monkey, cnt),
    [Ask.claimMonkeyAwards]: (player) => claimNow(player, monkey),
    [Ask.wishOfMonkey]: (player, { code }) => wish(player, monkey, code),
    [Ask.claimMonkeyGift]: (player, gift) => claimNow(player, monkey, gift),
    [Ask.drawFromFairy]: (player, { cnt }) => draw(player, fairy, cnt),
    [Ask.claimFairyAwards]: (player) => claimNow(player, fairy),
    [Ask.wishOfFairy]: (player, { code }) => wish(player, fairy, code),
    [Ask.claimFairyGift]: (player, gift) => claimNow(player, fairy, gift),
  },
  texts: {
    /** "hall fairy end", "hall monkey next" */
    hall(player, [which, what]) {
      const hall = which === 'fairy' ? fairy : monkey
      const now = player.world.now()
      const { cycle } = roundFor(player, hall)
      const end = what === 'end' ? now : now + hall.plan.days * 86_400
      const start = what === 'end' ? now - 1 : now
      // "next" raises the cycle, so takePart clears the old round and begins a new one of full
      // length. "end" keeps the cycle and sets the end to now, so progress stays and only the dues
      // are settled.
      player.common('eventRounds')[hall.plan.id] = { start, end, cycle: what === 'end' ? cycle : cycle + 1 }
      takePart(player, hall)
    },
  },
})
