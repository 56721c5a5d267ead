// Seasons of the war for the places: each ends with prizes and a record of the best, and the next one begins by itself.

import { Tell } from '../../../proto'
import { WEEK } from '../../../src/app/spans'
import { fightingTime } from '../../../src/mapwar/divinity/season'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { castOf } from '../../cast/cast'
import { leadOf } from '../../faces'
import { hostOf, neighbours } from '../../neighbours'
import { isOpenOn } from '../../openings'
import type { Player, Reward } from '../../Player'
import { rankingOf } from '../../ranks'
import { together } from '../../rewards'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import { sendPrize } from '../mails'
import { placeCast } from './castWar'
import { collect } from './deeds'
import { beginPass, takeMerit } from './order'
import { tellHistory, tellOwn, tellSeason } from './telling'
import {
  beginSeason,
  cutShort,
  DIVINITY,
  isFighting,
  Keys,
  playersOf,
  REMEMBERED,
  rules,
  tables,
  type War,
  warAt,
} from './war'

const { Divinity: RANKING } = RankEnum.Type
const CHAMPIONS = 3
const KEPT = 8
const DULL = 900

interface Placed {
  readonly role: Player
  readonly value: number
}

function remember(
  war: War,
  season: number,
  [begin_time, end_time]: readonly [number, number],
  best: readonly Placed[],
) {
  const list = best.slice(0, CHAMPIONS).map(({ role, value }, at) => ({
    key: at + 1,
    score: value,
    begin_time,
    end_time,
    team: {
      lead: leadOf(role),
      stance: [],
      couple_stance: [],
      beauty_stance: [],
      matrix_stance: [],
      power: '',
      begin_seed: 0,
    },
  }))
  war.history = [...war.history, { season, list: list as never }].slice(-KEPT)
}

/** Adds former seasons to the history, so that it isn't empty for the first player. */
function rememberPast(world: World, home: number): void {
  const war = warAt(world, home)
  if (war.history.length > 0) {
    return
  }
  const roles = neighbours(world, home)
    .flatMap((nid) => castOf(world, nid))
    .sort((a, b) => Number(b.state.power ?? 0) - Number(a.state.power ?? 0))
  for (let back = REMEMBERED; back > 0; back--) {
    const times = [war.begin - back * WEEK, war.begin - (back - 1) * WEEK] as const
    const best = roles
      .slice(back - 1, back - 1 + CHAMPIONS)
      .map((role, at) => ({ role, value: DULL * (8 - at) + 37 * back }))
    remember(war, war.season - back, times, best)
  }
}

/** Lets the cast take its places and fills the history. */
export function prepareWar(world: World, home: number): void {
  placeCast(world, home)
  rememberPast(world, home)
}

/** Collects the harvest and the tribute that a role has left. */
function leftFor(role: Player): Reward[] {
  const { own, tribute } = collect(role)
  return takeMerit(role, together([...own, ...tribute]))
}

function pay(world: World, home: number): void {
  const war = warAt(world, home)
  // without the cast there were no fights, and a ranking would only create it
  const all = war.isPeopled ? rankingOf(world, home, RANKING) : []
  if (all.length > 0) {
    remember(war, war.season, [war.begin, war.end], all)
  }
  const places = new Map(all.map(({ role, place }) => [role, place]))
  const bands = tables().get('RankAward').values
  const players = playersOf(world, home)
  for (const role of players) {
    const award = bands.find(({ rank }) => (places.get(role) ?? Number.POSITIVE_INFINITY) <= rank)?.rank_award ?? []
    sendPrize(role, 'divinity', together([...award, ...leftFor(role)]))
  }
  war.isPaid = true
  for (const player of players) {
    tellHistory(player)
  }
}

function goOn(world: World, home: number): void {
  const war = warAt(world, home)
  beginSeason(world, war, war.next)
  for (const player of playersOf(world, home)) {
    player.set(DIVINITY, { [Keys.Position]: 0, [Keys.Last_Awards_Time]: 0 })
    player.state.lostPlace = 0
    beginPass(player, war)
    player.push(Tell.divinitySeasonOver, {})
    tellSeason(player)
    tellOwn(player)
  }
}

/** Pays a season that is over, and begins the next one at its time. */
export function follow(world: World, home: number): void {
  const war = warAt(world, home)
  const [, until] = fightingTime([war.begin, war.end], rules())
  if (!war.isPaid && world.now() >= until) {
    world.clock.makeUp(until, () => pay(world, home))
  }
  if (world.now() >= war.next) {
    goOn(world, home)
  }
}

export function followAll(world: World): void {
  const homes = new Set(world.servers.map(({ id }) => hostOf(world, id)))
  for (const home of homes) {
    const war = world.common('divinity', home)
    if (war.season > 0) {
      follow(world, home)
      if (
        !war.isPeopled &&
        isFighting(world, war) &&
        isOpenOn(world, neighbours(world, home), uiidOf('DivinityPage'))
      ) {
        prepareWar(world, home)
      }
    }
  }
}

/** For developers: ends the running season, or begins the next one. */
export function skip(world: World, home: number): void {
  const war = warAt(world, home)
  cutShort(war, world.now())
  follow(world, home)
  for (const player of playersOf(world, home)) {
    tellSeason(player)
  }
}
