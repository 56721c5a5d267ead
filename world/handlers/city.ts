/*
 * Keeps the list of roles in a city shared by a group of servers, and tells the players there who
 * comes and goes. Requests, logins and the clock all change that list through come and go, which
 * send the messages. The clock's minute moves the cast and removes offline players, and each
 * second may bring a line of talk. Worship and the bonfire pay awards against daily counts in the
 * player's module, which the day handler replaces. A refusal must end a request, since the code
 * after it has no return.
 */
import { Ask, Tell } from '../../proto'
import { DateUtils } from '../../src/app/utils/DateUtils'
import { ChatSerTypeEnum } from '../../src/social/chat/channels'
import { HeavenCityVal } from '../../src/social/heaven_city/HeavenCityVal'
import { castAround, willingCast } from '../cast/cast'
import { isOfCast, isUp } from '../cast/people'
import { cfg } from '../config'
import { hourOf, midnightOf } from '../days'
import { faceOf } from '../faces'
import { achieve } from '../measures'
import { ModuleId } from '../modules'
import { hostOf } from '../neighbours'
import { isOpen } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { rankingOf } from '../ranks'
import { gossipAt } from '../tables/chat/talk'
import { TOO_EARLY } from '../tables/city'
import { uiidOf } from '../views'
import type { World } from '../World'
import { say, unsaid } from './chatLines'
import { byTime } from './items'

declare module '../Commons' {
  interface Commons {
    /** ids of the roles in the heaven city; the servers of a group share one city */
    city: { here: number[] }
  }
}

const CITY = ModuleId.HeavenCityModel
const { date: DATE, cnt: WARMED, lastAwardTime: WARMED_AT, worshipCnt: WORSHIPPED } = HeavenCityVal.Keys
const [WORSHIP, FIRE] = [24, 25]
/** smallest and largest number of cast roles in the city, and how many of them come or go within a minute */
const [FEW, MANY, MOVES] = [10, 18, 3]
/** chance that a role of the cast says something within a second */
const TALKATIVE = 0.05
/** seconds by which clients' clocks may differ */
const SLACK = 2

const rules = () => cfg.get('City').get('Config')
/**
 * An empty list would give undefined in spite of the type, so callers must see to it that there is
 * something to pick.
 */
const pick = <T>(world: World, list: readonly T[]): T => list[Math.floor(world.random() * list.length)] as T

// ---------------------------------------------------------------- roles in the city

const cityOf = (world: World, nid: number) => world.common('city', hostOf(world, nid))
/**
 * Ids without a player in the world are dropped, so the result can be shorter than the stored
 * list.
 */
const peopleIn = (world: World, nid: number): Player[] =>
  cityOf(world, nid).here.flatMap((id) => world.players.get(id) ?? [])
const isHere = ({ world, state }: Player): boolean => cityOf(world, state.nid).here.includes(state.role_id)

function toldPlayer(role: Player) {
  const { role_id, role_name, sex, title, role_skin, mount, back_decoration } = faceOf(role)
  const looks = { title, role_skin, mount, back_decoration }
  return { role_id: String(role_id), role_name, sex, code: role.state.hero.code, ...looks }
}

/**
 * Does nothing for a role that is here already, so nobody is listed or announced twice. The role
 * itself isn't told; a player who enters gets the whole list from tellCity instead.
 */
function come(role: Player): void {
  const { world, state } = role
  const city = cityOf(world, state.nid)
  if (!city.here.includes(state.role_id)) {
    city.here = [...city.here, state.role_id]
    for (const one of peopleIn(world, state.nid)) {
      if (one !== role) {
        one.push(Tell.cityVisitor, toldPlayer(role))
      }
    }
  }
}

/**
 * The role is taken off the list before the others are told, so it gets no message about itself.
 * For a role that isn't here nothing happens, and leaving twice does no harm.
 */
function go({ world, state }: Player): void {
  const city = cityOf(world, state.nid)
  if (city.here.includes(state.role_id)) {
    city.here = city.here.filter((id) => id !== state.role_id)
    for (const one of peopleIn(world, state.nid)) {
      one.push(Tell.cityVisitorGone, { role_id: String(state.role_id) })
    }
  }
}

/** Adds roles of the cast up to the smallest number. */
function fill(world: World, nid: number): void {
  // With seven of the cast here three are missing. With more than ten the number is negative and
  // the loop doesn't run.
  const missing = FEW - peopleIn(world, nid).filter(isOfCast).length
  const awake = castAround(world, nid).filter((role) => isUp(role) && !isHere(role))
  for (let left = missing; left > 0 && awake.length > 0; left--) {
    // Splicing takes the chosen role out of the candidates, so it can't be drawn again.
    const [role] = awake.splice(Math.floor(world.random() * awake.length), 1)
    come(role as Player)
  }
}

/** Lets roles of the cast come and go, and removes players who are offline. */
function moveCast(world: World): void {
  // Servers of a group have the same host; the set keeps their city from being moved once per
  // server. The host's id is then used as a server id, which needs a host to be its own host.
  for (const home of new Set(world.servers.map(({ id }) => hostOf(world, id)))) {
    const here = peopleIn(world, home)
    // Comes before the check for online players, so that the last ones to disconnect are removed
    // as well.
    here.filter((role) => !isOfCast(role) && !role.isOnline).forEach(go)
    if (!here.some((role) => role.isOnline)) {
      continue
    }
    const cast = here.filter(isOfCast)
    cast.filter((role) => !isUp(role)).forEach(go)
    // With twelve of the cast each goes with a chance of 3/12, about three in all; the slice below
    // caps a luckier draw. Sleepers sent away above can be drawn again, but go ignores them.
    const goers = cast.filter(() => world.random() < MOVES / cast.length)
    goers.slice(0, MOVES).forEach(go)
    fill(world, home)
    const comers = willingCast(world, home, 'chatty').filter((role) => !isHere(role) && !goers.includes(role))
    // With 17 people here one more may come. With 20 the difference is -2, and without the zero
    // slice would take all but the last two candidates instead of none.
    comers.slice(0, Math.max(0, Math.min(MOVES, MANY - peopleIn(world, home).length))).forEach(come)
  }
}

/** Lets the cast talk. Only the first player's seconds count, so that more players in the city don't mean more talk. */
function letCastTalk(player: Player): void {
  const { world, state } = player
  const first = peopleIn(world, state.nid).find((one) => one.isOnline && !isOfCast(one))
  // While a player is here, a chance of 0.05 each second means a line about every twenty seconds.
  if (first !== player || world.random() >= TALKATIVE) {
    return
  }
  const speakers = peopleIn(world, state.nid).filter(isOfCast)
  if (speakers.length > 0) {
    // unsaid looks back over half as many lines as there are words: of ten different words at most
    // five are ruled out, so pick still has a choice.
    say(
      pick(world, speakers),
      ChatSerTypeEnum.cross,
      pick(world, unsaid(player, ChatSerTypeEnum.cross, gossipAt(hourOf(world.now())))),
    )
  }
}

function tellCity(player: Player): void {
  for (const role of peopleIn(player.world, player.state.nid)) {
    player.push(Tell.cityVisitor, toldPlayer(role))
  }
}

// ---------------------------------------------------------------- leaders

const leaderOf = ({ world, state }: Player, ranking: number): Player | undefined =>
  rankingOf(world, state.nid, ranking)[0]?.role

/**
 * Rankings that have no leader yet are left out.
 */
function tellLeaders(player: Player): void {
  for (const { rank_type } of cfg.get('City').get('ShowModle').values) {
    const leader = leaderOf(player, rank_type)
    if (leader) {
      const { role_id, role_name, power, title, mount, back_decoration, sex, job } = faceOf(leader)
      const looks = { title, mount, back_decoration, sex, job }
      player.push(Tell.cityLeader, { rank_type, role_id: String(role_id), role_name, power, ...looks })
    }
  }
}

function worship(player: Player, ranking: number): void {
  const isStatue = cfg
    .get('City')
    .get('ShowModle')
    .values.some(({ rank_type }) => rank_type === ranking)
  if (!isStatue || !leaderOf(player, ranking)) {
    player.refuse(Tip.unknownRequest)
  }
  const [most, award] = rules().worship_award
  // The ranking's number is added to the key, so each statue has its own count and its own daily
  // limit.
  const count = player.get(CITY, WORSHIPPED + ranking)
  if (count >= most) {
    player.refuse(Tip.alreadyTaken)
  }
  const [code, number] = award
  // The module also sums up what was gained today under the thing's code; the award itself is paid
  // separately below.
  player.set(CITY, { [WORSHIPPED + ranking]: count + 1, [code]: player.get(CITY, code) + number })
  achieve(player, 'worships')
  player.award(WORSHIP, [award])
}

// ---------------------------------------------------------------- the fire

function isBurning(world: World): boolean {
  const passed = world.now() - midnightOf(world.today())
  const [from = 0, to = 0] = rules().bonfire_time.map((time) => DateUtils.getTimeByHHMMSS(time))
  // The slack widens the time at both ends: a fire from second 1000 to 2000 can be used from 998
  // to 2002.
  return from - SLACK <= passed && passed <= to + SLACK
}

/**
 * The first value of the award rule is the wait between two warmings, the rest are the awards to
 * draw from. With a wait of 10 seconds and the last warming at 100, the next one counts from 108
 * on, because of the slack.
 */
function warm(player: Player): void {
  const { world } = player
  const [seconds, ...awards] = rules().bonfire_award
  const count = player.get(CITY, WARMED)
  const isEarly = world.now() < player.get(CITY, WARMED_AT) + seconds - SLACK
  if (!isHere(player) || !isBurning(world) || isEarly || count >= rules().bonfire_award_num) {
    player.refuse(TOO_EARLY)
  }
  // byTime is applied before the sum is kept, so the sum and the paid award use the same number.
  const [code, number] = byTime(player, pick<Reward>(world, awards))
  const gained = player.get(CITY, code) + number
  player.set(CITY, { [WARMED]: count + 1, [WARMED_AT]: world.now(), [code]: gained })
  player.award(FIRE, [[code, number]])
}

/** The heaven city, where players of neighbouring servers meet. */
export const city = part({
  name: 'city',
  commons: { city: () => ({ here: [] }) },
  // Replacing all values at once also drops the counts of worships and warmings and the sums of
  // gains, which opens the new day's limits.
  day(player) {
    const values = { [DATE]: player.world.today() }
    player.state.modules[CITY] = values
    player.pushModule(CITY, values, 1)
    if (isHere(player)) {
      // the leaders may have changed
      tellLeaders(player)
    }
  },
  login(player) {
    // a player stays in the city after a reconnection; a client that was started anew shows the home page
    if (isHere(player)) {
      // Leaving tells the others in the city; staying sends the list again, as the reconnected
      // client needs it.
      player.hasJustStarted ? go(player) : tellCity(player)
    }
  },
  second: letCastTalk,
  clock: { minute: moveCast },
  requests: {
    // The order matters. The cast is filled up first, so a newly entering player doesn't hear of
    // each arrival and then get it again in the list. The player comes in before the list is sent,
    // and so finds themselves in it.
    [Ask.enterCity](player) {
      if (!isOpen(player, uiidOf('HeavenSceneWin'))) {
        player.refuse(Tip.notOpen)
      }
      fill(player.world, player.state.nid)
      come(player)
      tellCity(player)
      tellLeaders(player)
    },
    [Ask.leaveCity]: go,
    [Ask.worshipLeader]: (player, { rank_type }) => worship(player, rank_type),
    [Ask.warmAtBonfire]: warm,
  },
})
