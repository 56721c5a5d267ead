/*
 * Runs seasonal matches of three teams against three, with opponents from the cast. What the
 * client sees lies in the values of two modules, while `state.tierMatch` keeps the season, the
 * opponent and the records. A search stores an opponent, a fight consumes it, and the result
 * changes the grade and the match count, from which the ranking is computed. `followSeason` pays
 * and resets a player when the season changes; it is reached from the beginning, the login and the
 * hourly clock, and must have run before the other values belong to the present season.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { HOUR } from '../../../src/app/spans'
import { WON } from '../../../src/battle/rules'
import { ResAwardType } from '../../../src/items/gain/award'
import { hiddenCount } from '../../../src/pvp/tier_match/hiding'
import { seasonAt } from '../../../src/pvp/tier_match/seasons'
import { FORMATIONS_AFTER, LINE_UPS, TierMatchOrderVar, TierMatchVal } from '../../../src/pvp/tier_match/TierMatchVal'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { bannerOfClass } from '../../banners'
import { fightAgain } from '../../battles'
import { castAround, castOf, willingCast } from '../../cast/cast'
import { isOfCast, isUp, personOf } from '../../cast/people'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { faceOf } from '../../faces'
import { lineUpOf, tellLineUp, toldLineUp } from '../../lineUps'
import { luck } from '../../luck'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { neighbours } from '../../neighbours'
import { vipOf } from '../../openings'
import { type Player, type Reward, Tip } from '../../Player'
import { part } from '../../part'
import { placeOf } from '../../ranks'
import { roster } from '../../tables/partners/roster'
import { LAST_GRADE, TIER_ORDER } from '../../tables/pvp/tierMatch'
import { type NetTeam, withStrength } from '../../teams'
import { keptTries } from '../../tries'
import type { World } from '../../World'
import { Challenge, keepLog, settleFights } from '../battle'
import { purchasesOf } from '../counts'
import { conclude, nameOfCharge } from '../dues'
import { liveServers } from '../eventRecords'
import { sendPrize } from '../mails'
import { claimLevels } from '../passLevels'
import { seedOf } from './seats'

/**
 * Hides TypeScript's built-in `Record` in this module, so `Record<K, V>` can't be used here.
 */
type Record = Message<'Res_Dws_Battle_Log'>

declare module '../../Player' {
  interface State {
    /**
     * Absent until `seatOf` first creates it.
     */
    tierMatch?: {
      /** time at which the player's season began */
      season: number
      /** whether the player has ever set up three teams: only then the grade of a new season is sent */
      joined: boolean
      /** the opponent of the next match, with the teams that are hidden */
      rival?: { readonly role: number; readonly hide: string }
      /**
       * Oldest first, cut to the latest `MOST_RECORDS`. A new season doesn't clear them.
       */
      records: Record[]
      /** number of attacks on the player since the last visit */
      struck: number
    }
  }
}

const MODULE = ModuleId.TierMatchModel
const ORDER = ModuleId.TierMatchOrderModel
const { Keys } = TierMatchVal
const { Keys: OrderKeys } = TierMatchOrderVar
const RANKING = RankEnum.Type.TierMatch
/**
 * Formation ids in fixed order, used for the cast. A player's own order comes from `ownTeams`,
 * since teams can be swapped.
 */
const TEAMS = [1, 2, 3].map((number) => number + FORMATIONS_AFTER)
const MOST_RECORDS = 50
/**
 * Counts until the client reports a visit, not per day or season.
 */
const MOST_STRIKES = 4
/** largest difference between the grades of opponents */
const REACH = 4
/**
 * Sent as the id when there is no opponent, so that the client drops the one it shows.
 */
const NOBODY = '0'

const tables = () => cfg.get('TierMatch')
const config = () => tables().get('Config')

// ---------------------------------------------------------------- seasons and grades

const seasonOf = (world: World) => seasonAt(config().open_time, world.now(), midnightOf(world.today())) ?? [0, 0]
/**
 * After the end of a season `seasonOf` already gives the coming one. Its start then lies ahead, so
 * players have been moved to it but can't play yet.
 */
const isOpen = (world: World): boolean => seasonOf(world)[0] <= world.now()

/** The grade of a role. That of the cast depends on its pace and doesn't change. */
function gradeOf(role: Player): number {
  // A pace of 0 gives grade 1, 0.5 gives 9 and 1 gives 17.
  return isOfCast(role) ? Math.round(1 + 16 * personOf(role).pace) : role.get(MODULE, Keys.GradeId)
}

/** Whether the role has a place in the ranking: a player needs a match in this season. */
const hasFought = (role: Player): boolean => isOfCast(role) || role.get(ORDER, OrderKeys.MatchNum) > 0

/** The grade after a match. A defeat can't take a player into a lower class. */
function gradeAfter(grade: number, isWon: boolean): number {
  // Star 1 marks the lowest grade of a class, where a defeat changes nothing. From any other grade
  // a defeat costs one, and a win stops at `LAST_GRADE`.
  const isFirst = tables().get('Tier').get(grade)?.star === 1
  return isWon ? Math.min(LAST_GRADE, grade + 1) : isFirst ? grade : grade - 1
}

function seatOf(player: Player) {
  // Season 0 stands for a player who hasn't been in a season. The kept object itself is returned,
  // so callers change the state by writing to it.
  player.state.tierMatch ??= { season: 0, joined: false, records: [], struck: 0 }
  return player.state.tierMatch
}

function raise(player: Player, grade: number): void {
  // Can also lower the grade, as after a defeat. The season's maximum doesn't fall with it, so
  // awards of a class once reached stay claimable.
  player.set(MODULE, {
    [Keys.GradeId]: grade,
    [Keys.SeasonMaxGradeId]: Math.max(grade, player.get(MODULE, Keys.SeasonMaxGradeId)),
  })
}

/** Sends the prize of the last season, and gives the first grade of the new one: half of the old grade. */
function endSeason(player: Player, place: number): number {
  const grade = player.get(MODULE, Keys.GradeId)
  // Both ends of a row's range count. A row without a range becomes 0 to 0 and fits no real place.
  const isIn = ([first = 0, last = 0]: readonly number[] = []) => first <= place && place <= last
  const award = tables()
    .get('RankReward')
    .values.find(({ rank }) => isIn(rank))?.reward
  // Place 0 means no match in the season, which earns no prize.
  if (place > 0 && award) {
    sendPrize(player, 'tierMatch', award as Reward[])
  }
  // Grade 12 becomes 6 and 7 becomes 3. Grade 1 would become 0, so 1 is the floor.
  return Math.max(1, Math.floor(grade / 2))
}

/** Begins a new season for a player. `place`: the place in the last season. */
function followSeason(player: Player, place?: number): void {
  const [start, end] = seasonOf(player.world)
  const seat = seatOf(player)
  // The start time identifies the season. This makes repeated calls harmless: after the first one
  // in a season they end here.
  if (seat.season === start) {
    return
  }
  const isFirst = seat.season === 0
  const before = player.get(MODULE, Keys.GradeId)
  // Has to come before `conclude`: the prize needs the old grade, and the place depends on the
  // match count that is cleared there.
  const grade = isFirst ? 1 : endSeason(player, place ?? placeOf(player, RANKING))
  // The order of the teams outlives the season. A value of 0 means it was never set and becomes
  // the place itself: 1, 2, 3.
  const order = LINE_UPS.map((key, at) => [key, player.get(MODULE, key) || at + 1])
  // Also worked out from the old values, before they are cleared, so that unplayed bought matches
  // are carried over.
  const times = renewedTimes(player)
  conclude(player, [ORDER, MODULE], [purchasesOf(TIER_ORDER)], player.get(MODULE, Keys.EndTime))
  // The opponent is removed before `tellMatch`, which therefore reports that there is none.
  Object.assign(seat, { season: start, rival: undefined })
  tellMatch(player)
  if (!isFirst && seat.joined) {
    player.push(Tell.tierGradeInherited, { orig_rating: before, rating: grade })
  }
  // the client has removed these values
  player.set(MODULE, {
    ...TierMatchVal._default,
    ...Object.fromEntries(order),
    ...times,
    [Keys.HideLineId]: 0,
    [Keys.StartTime]: start,
    [Keys.EndTime]: end,
    [Keys.InhertGrade]: grade,
  })
  // Comes after the reset, so that the season's maximum starts from the new grade and not from
  // that of the old season.
  raise(player, grade)
}

/** Begins the new season for all players. Their places are read first, since each change of a grade moves the others. */
function endSeasons(world: World): void {
  const [start] = seasonOf(world)
  // The cast is left out because its grades don't follow seasons. Absent players are included.
  const late = [...world.players.values()].filter((one) => !isOfCast(one) && one.facts.tierMatch?.season !== start)
  // Collects the places of all late players before the first of them is changed.
  const places = new Map(late.map((player) => [player, placeOf(player, RANKING)]))
  for (const [player, place] of places) {
    followSeason(player, place)
  }
}

// ---------------------------------------------------------------- opponents

/** Gives a role of the cast three teams. */
function fillTeams(role: Player, number: number): void {
  for (const [at, formation_id] of TEAMS.entries()) {
    // Role 2 starts its second team at 2 * 3 + 1 * 5 = 11 and takes roster entries 11 to 15. The
    // remainder wraps round at the end of the roster.
    const codes = Array.from({ length: 5 }, (_, unit) => roster[(number * 3 + at * 5 + unit) % roster.length]?.id ?? 0)
    const formation_data = codes.map((value, place) => ({ key: place + 1, value }))
    // Teams that exist are kept, so a role meets its opponents with the same partners each time.
    // The other settings come from its formation 1.
    role.state.formations[formation_id] ??= { ...role.state.formations[1], formation_id, formation_data } as never
  }
}

/** strength of the three teams of a cast role */
const STRENGTH = [1, 0.5, 0.25] as const
const scaled = (team: NetTeam, at: number): NetTeam => withStrength(team, STRENGTH[at] ?? 1)

/**
 * The values are team numbers in order of play: 2, 1, 3 sends the second formation into the first
 * battle.
 */
const ownTeams = (player: Player): number[] => LINE_UPS.map((key) => player.get(MODULE, key) + FORMATIONS_AFTER)

/** Sends the present opponent. With `isNew` its teams are made and kept until the match. */
function tellMatch(player: Player, isNew = false): void {
  const { rival } = seatOf(player)
  // A new opponent's teams are made once; later calls repeat the kept ones. `fight` reads them
  // under the same 'match' key, so the player meets the teams that were shown.
  const show = isNew ? tellLineUp : toldLineUp
  const role = rival && player.world.players.get(rival.role)
  // A role that the world no longer has counts as no opponent.
  if (!rival || !role) {
    player.push(Tell.tierRival, { id: NOBODY, hide: '', rating: 0 })
    return
  }
  player.push(Tell.tierRival, { id: String(rival.role), hide: rival.hide, rating: gradeOf(role) })
  for (const [at, formation] of TEAMS.entries()) {
    // Sent in the order of battle, each weakened by its position: full, half and a quarter of the
    // strength.
    player.push(Tell.tierRivalTeam, { team_order: at + 1, team: scaled(show(player, role, 'match', formation), at) })
  }
}

function freeTimes(player: Player): number {
  const { challenge_number, buy_challenge_vip } = config()
  // The keys are numbers of further matches, the values the VIP levels they need.
  const further = Object.entries(buy_challenge_vip).filter(([, level]) => level <= vipOf(player))
  // The largest number reached counts, not the sum: if 1 needs level 3 and 2 needs level 6, level
  // 6 gives 2 more. The 0 covers players who reach none.
  return challenge_number + Math.max(0, ...further.map(([count]) => Number(count)))
}

/**
 * With 5 free, 3 bought and 6 played matches, 2 are left.
 */
const leftTimes = (player: Player): number =>
  freeTimes(player) + player.get(MODULE, Keys.BuyTimes) - player.get(MODULE, Keys.MatchTimes)

/** The numbers of matches with which a day or a season begins. */
const renewedTimes = (player: Player) => ({
  [Keys.MatchTimes]: 0,
  [Keys.BuyTimes]: keptTries(freeTimes(player), player.get(MODULE, Keys.BuyTimes), player.get(MODULE, Keys.MatchTimes)),
})

function checkReady(player: Player): void {
  const { formations } = player.state
  // `refuse` ends the request, so the first condition that isn't met decides which tip the player
  // gets.
  if (!isOpen(player.world)) {
    player.refuse(Tip.matchesRest)
  }
  if (leftTimes(player) <= 0) {
    player.refuse(Tip.soldOut)
  }
  // One partner in each of the three teams is enough. A formation that was never saved counts as
  // empty.
  if (!ownTeams(player).every((id) => (formations[id]?.formation_data.length ?? 0) > 0)) {
    player.refuse(Tip.rowsNotFilled)
  }
}

function findRival(player: Player): void {
  const { world, state } = player
  const grade = gradeOf(player)
  const cast = castAround(world, state.nid)
  // Sorts a copy, since the position in `cast` is needed below, and draws from the eight roles
  // nearest in grade.
  const near = [...cast].sort((a, b) => Math.abs(gradeOf(a) - grade) - Math.abs(gradeOf(b) - grade)).slice(0, 2 * REACH)
  // With an empty cast the index is 0 and finds nothing, so the request is refused.
  const role = near[Math.floor(world.random() * near.length)] ?? player.refuse(Tip.unknownRequest)
  fillTeams(role, cast.indexOf(role))
  const canHide = gradeOf(role) >= (config().hide_tier[0]?.[0] ?? LAST_GRADE)
  // Hides exactly one team: powers 0, 1 and 2 give '1', '10' and '100'. Below the required grade
  // the text is empty and nothing is drawn.
  const hide = canHide ? String(10 ** Math.floor(world.random() * TEAMS.length)) : ''
  seatOf(player).rival = { role: role.state.role_id, hide }
}

// ---------------------------------------------------------------- fights

function note(
  player: Player,
  rival: Player,
  more: Pick<Record, 'result' | 'report_type' | 'from_order' | 'to_order'>,
  uuids: string[],
) {
  const seat = seatOf(player)
  const { name, head, head_frame, role_id: id } = faceOf(rival)
  const record = { ...more, name, head, head_frame, id, bot: 0, time: player.world.now(), uid: JSON.stringify(uuids) }
  // Drops the oldest record once there are more than fifty.
  seat.records = [...seat.records, record].slice(-MOST_RECORDS)
  player.push(Tell.tierLog, record)
}

function fight(player: Player, seed: number): void {
  // Checked again, because the season may have ended or a team been emptied since the opponent was
  // found.
  checkReady(player)
  const seat = seatOf(player)
  // Without an opponent the lookup uses role 0, finds nobody and refuses.
  const rival = player.world.players.get(seat.rival?.role ?? 0) ?? player.refuse(Tip.unknownRequest)
  const { matching_fight, challenge_win = [], challenge_lose = [] } = config()
  const lineUps = ownTeams(player)
  // The battles pair teams by position: the player's first in order against the rival's first, and
  // so on.
  const orders = matching_fight.map((fightId, at) => ({
    fightId,
    seed,
    lineUp: lineUps[at],
    rival: scaled(toldLineUp(player, rival, 'match', TEAMS[at]), at),
  }))
  // Read before the match is counted, since both the grade and the match count below change the
  // ranking.
  const from_order = placeOf(player, RANKING)
  const match =
    settleFights(player, orders, { isWon: Challenge.half, tellsEach: true }) ?? player.refuse(Tip.unknownRequest)
  const isWon = match.result === WON
  seat.rival = undefined
  achieve(player, 'matches')
  player.give((isWon ? challenge_win : challenge_lose) as Reward[])
  changeGrade(player, isWon)
  // The first match of a season also brings the player into the ranking, so `to_order` must be
  // read after this.
  player.set(ORDER, { [OrderKeys.MatchNum]: player.get(ORDER, OrderKeys.MatchNum) + 1 })
  const to_order = placeOf(player, RANKING)
  // before the first match there was no place
  const places = { from_order: from_order || to_order, to_order }
  const uuids = match.fights.map(({ uuid }) => uuid)
  note(player, rival, { result: match.result, report_type: 1, ...places }, uuids)
  tellMatch(player)
}

function changeGrade(player: Player, isWon: boolean): void {
  const before = player.get(MODULE, Keys.GradeId)
  const grade = gradeAfter(before, isWon)
  // Victories and defeats both use up a match, and a defeat ends the winning streak.
  player.set(MODULE, {
    [Keys.MatchTimes]: player.get(MODULE, Keys.MatchTimes) + 1,
    [Keys.LastBattleResult]: Number(isWon),
    [Keys.winStreakTimes]: isWon ? player.get(MODULE, Keys.winStreakTimes) + 1 : 0,
  })
  raise(player, grade)
  // Nothing is sent when the grade stays: after a defeat in the lowest grade of a class, or a win
  // at the top.
  if (grade !== before) {
    player.push(Tell.tierGrade, { last_rating: before, rating: grade })
    tellClass(player, before, grade)
  }
}

/**
 * An unknown grade belongs to the empty class.
 */
const classOf = (grade: number): string => tables().get('Tier').get(grade)?.class ?? ''

/** Announces a new class to the server; grades within a class aren't announced. */
function tellClass(role: Player, before: number, grade: number): void {
  // A fall into a lower class isn't announced either.
  if (grade > before && classOf(grade) !== classOf(before)) {
    bannerOfClass(role, classOf(grade))
  }
}

/** Announces the classes of the cast, each role's at another hour of the season. */
function announceCast(world: World): void {
  const [start, end] = seasonOf(world)
  const hours = Math.floor((end - start) / HOUR)
  const hour = Math.floor((world.now() - start) / HOUR)
  for (const nid of isOpen(world) ? liveServers(world) : []) {
    // The draw is a share of the season's hours: 0.25 in a season of 100 hours means hour 25. At
    // most one role of a server is announced in an hour.
    const risen = castOf(world, nid).find((role, at) => isUp(role) && Math.floor(hours * luck(at, start)) === hour)
    if (risen) {
      bannerOfClass(risen, classOf(gradeOf(risen)))
    }
  }
}

/** Lets a role of the cast attack a player. A defeat costs the player nothing. */
function strike(striker: Player, player: Player): void {
  const seat = seatOf(player)
  const seed = seedOf(player.world)
  const fights = config().matching_fight.map((fightId, at) => {
    // The cast attacks, so `own` is the striker. Its teams are weakened by position, while the
    // player's keep their full strength and chosen order.
    const [own, rival] = [scaled(lineUpOf(striker, TEAMS[at]), at), lineUpOf(player, ownTeams(player)[at])]
    return fightAgain(null, { fightId, seed, own, rival })
  })
  const outcomes = fights.flatMap((one) => one ?? [])
  // `result` is seen from the striker, so the player has held when the striker didn't win enough.
  // A battle without an outcome still counts in the total, to the player's favour.
  const isHeld = !Challenge.half(outcomes.filter(({ result }) => result === WON).length, fights.length)
  const place = placeOf(player, RANKING)
  seat.struck++
  const uuids = outcomes.map((one) => keepLog(striker, one))
  // An attack changes no grade, so the place before and after is the same. The record is written
  // from the player's side: 1 for a defence that held.
  note(player, striker, { result: isHeld ? WON : 2, report_type: 2, from_order: place, to_order: place }, uuids)
  player.set(MODULE, { [Keys.AttackedState]: player.get(MODULE, Keys.AttackedState) + 1 })
}

function letCastAttack(world: World): void {
  // Players without a match in this season aren't attacked.
  const ranked = [...world.players.values()].filter((one) => !isOfCast(one) && hasFought(one))
  for (const player of isOpen(world) ? ranked : []) {
    const near = willingCast(world, player.state.nid, 'fierce').find(
      (one) => Math.abs(gradeOf(one) - gradeOf(player)) <= REACH,
    )
    if (near && seatOf(player).struck < MOST_STRIKES) {
      // Must come first: the role may never have been an opponent and so have no teams yet.
      fillTeams(near, castOf(world, player.state.nid).indexOf(near))
      strike(near, player)
    }
  }
}

// ---------------------------------------------------------------- other requests

function hide(player: Player, digits: string): void {
  const grade = player.get(MODULE, Keys.GradeId)
  // The most generous row whose grade the player has reached, or 0 if there is none.
  const most = Math.max(0, ...config().hide_tier.flatMap(([from, teams]) => (from <= grade ? [teams] : [])))
  // One digit for each team, with 1 for a hidden one.
  if (!/^[01]{1,3}$/.test(digits)) {
    player.refuse(Tip.unknownRequest)
  }
  // With three hidden before, two are still allowed even if the grade now permits none.
  const before = player.text(MODULE, Keys.HideLineId)
  // after a fall into a lower grade a player can still hide fewer teams than before
  if (hiddenCount(digits) > Math.max(most, hiddenCount(before) - 1)) {
    player.refuse(Tip.tooManyHidden)
  }
  // Stored as a number, so '011' becomes 11. The count of hidden teams stays the same.
  player.set(MODULE, { [Keys.HideLineId]: Number(digits) })
}

/** Claims the award of a class, once in a season. */
function claimGift(player: Player, id: number): void {
  const row = tables().get('ClassReward').get(id)
  // Only the id after the last claimed one is accepted, which keeps the awards in order and stops
  // a second claim.
  const isNext = id === player.get(MODULE, Keys.GetMaxGradeGiftId) + 1
  // An award without a grade gets one above the last, which can't be reached.
  const grade = row?.tier?.[0] ?? LAST_GRADE + 1
  if (!row || !isNext || player.get(MODULE, Keys.SeasonMaxGradeId) < grade) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(MODULE, { [Keys.GetMaxGradeGiftId]: id })
  player.award(ResAwardType.CommonWin, row.reward_first as Reward[])
}

function claimOrder(player: Player): void {
  // The number of matches is the score that opens levels, in victory or defeat. Free and paid
  // awards have separate positions, so a pass bought late still pays the levels already passed.
  const things = claimLevels(player, {
    module: ORDER,
    keys: { bought: OrderKeys.BuyOrder, free: OrderKeys.Tap_pos_free, pay: OrderKeys.Tap_pos_pay },
    levels: cfg.get('Privilege').get('TierWelfare').values,
    score: player.get(ORDER, OrderKeys.MatchNum),
  })
  player.award(ResAwardType.CommonWin, things)
}

function buyMatch(player: Player): void {
  if (!isOpen(player.world)) {
    // the client may have offered it before the season ended
    player.refuse(Tip.matchesRest)
  }
  const bought = player.get(MODULE, Keys.BuyTimes)
  // Costs are listed by the number of the purchase: after two, entry 3 applies, and a missing
  // entry means sold out. A refused payment ends the request before the count changes.
  player.pay([config().buy_challenge_cost[bought + 1] ?? player.refuse(Tip.soldOut)])
  player.set(MODULE, { [Keys.BuyTimes]: bought + 1 })
}

function swap(player: Player, a: number, b: number): void {
  // Requests count teams from 1; other numbers find no key.
  const [one, other] = [LINE_UPS[a - 1], LINE_UPS[b - 1]]
  if (!one || !other) {
    player.refuse(Tip.unknownRequest)
  }
  // Both values are read before `set` writes, so neither is lost. Equal numbers change nothing.
  player.set(MODULE, { [one]: player.get(MODULE, other), [other]: player.get(MODULE, one) })
}

/** Matches of three teams against three, with seasons. */
export const tierMatch = part({
  name: 'tierMatch',
  isOnlyShown: true,
  ranks: { [RANKING]: { value: (role) => (hasFought(role) ? gradeOf(role) : 0), servers: neighbours } },
  begin: (player) => followSeason(player),
  login(player) {
    followSeason(player)
    // also sent without an opponent, since the client may still show an old one
    tellMatch(player)
  },
  // Bought matches that weren't played survive midnight, the free ones don't add up.
  day: (player) => player.set(MODULE, renewedTimes(player)),
  clock: {
    hour(world) {
      // Goes first: after the reset nobody has fought in the new season, so attacks can't rest on
      // matches of the old one.
      endSeasons(world)
      letCastAttack(world)
      announceCast(world)
    },
  },
  owes(player, module) {
    if (module === ORDER) {
      return { name: nameOfCharge(TIER_ORDER), claims: [() => claimOrder(player)] }
    }
    // All ids in table order, which matters because `claimGift` accepts just the next one.
    const gifts = module === MODULE ? tables().get('ClassReward').keys.map(Number) : []
    return { name: '论剑段位', claims: gifts.map((id) => () => claimGift(player, id)) }
  },
  sells(player, { id }) {
    // Withdrawn once bought, until the season's end clears the value.
    const isOffered = id === TIER_ORDER && !player.get(ORDER, OrderKeys.BuyOrder)
    return isOffered ? { deliver: () => player.set(ORDER, { [OrderKeys.BuyOrder]: 1 }) } : undefined
  },
  requests: {
    [Ask.joinTierMatch](player) {
      seatOf(player).joined = true
    },
    [Ask.tierLog](player) {
      for (const record of seatOf(player).records) {
        player.push(Tell.tierLog, record)
      }
    },
    [Ask.findTierRival](player) {
      checkReady(player)
      seatOf(player).joined = true
      // An opponent stays until the match or the season's end, so asking again can't draw a more
      // convenient one.
      const isNew = !seatOf(player).rival
      if (isNew) {
        findRival(player)
      }
      tellMatch(player, isNew)
    },
    [Ask.swapTierTeams]: (player, { team_a, team_b }) => swap(player, team_a, team_b),
    [Ask.hideTierTeam]: (player, { team_id }) => hide(player, team_id),
    [Ask.fightTierRival]: (player, { verify_data }) =>
      fight(player, verify_data?.begin_seed ?? player.refuse(Tip.unknownRequest)),
    [Ask.claimTierTarget](player, { msg }) {
      // Checked here and not in `claimGift`, which `owes` also lists for awards left unclaimed,
      // when the next season may not have begun.
      if (!isOpen(player.world)) {
        player.refuse(Tip.unknownRequest)
      }
      claimGift(player, msg)
    },
    [Ask.claimTierPass]: claimOrder,
    [Ask.watchTierMatch](player, { op }) {
      if (op === 1) {
        // Clears the count of attacks and so allows the cast up to four more.
        seatOf(player).struck = 0
      }
    },
    [Ask.buyTierMatch]: buyMatch,
  },
  texts: {
    /** "tiermatch 12": sets the player's grade */
    tiermatch(player, [grade]) {
      // Text that isn't a number and 0 both give grade 1, and larger numbers stop at the last
      // grade. The season's maximum rises too, so class awards can be tested without matches.
      raise(player, Math.min(LAST_GRADE, Math.max(1, Number(grade) || 1)))
    },
  },
})
