// Seasons of the war for the realms: each ends with prizes for players and guilds, and the next one begins by itself.

import { Tell } from '../../../../proto'
import { RankEnum } from '../../../../src/ranks/RankEnum'
import { isOfCast } from '../../../cast/people'
import { hostOf, neighbours } from '../../../neighbours'
import { isOpenOn } from '../../../openings'
import type { Player, Reward } from '../../../Player'
import { rankingOf } from '../../../ranks'
import { together } from '../../../rewards'
import { uiidOf } from '../../../views'
import type { World } from '../../../World'
import { payGuilds, rankGuilds } from '../../guild/guildRanks'
import { guildById } from '../../guild/melee/records'
import { sendPrize } from '../../mails'
import { cutShort, playersOf } from '../war'
import { eachHour, eachMinute, placeCastInRealms } from './cast'
import { gather, guildScores, takeStock } from './income'
import { keep, settleDue, takePart } from './moves'
import { showBuildings, tellGuilds, tellSeason } from './telling'
import { allPositions, beginSeason, isOpen, realmsAt, realmsOf, soldierOf, tables } from './war'

/**
 * Keys of the two sub-tables of `RankAward`, one for the places of players and one for those of
 * guilds.
 */
const [PEOPLE, GUILDS] = [1, 2]

/**
 * Takes the first row whose `rank` isn't below the place, so the rows must stand in rising order.
 * With rows for the ranks 1, 3 and 10, place 2 gets the row of 3, and place 11 gets an empty list.
 */
const awardsFor = (sub: number, place: number) =>
  tables()
    .get('RankAward')
    .get(sub)
    ?.values.find(({ rank }) => place <= rank)?.rank_award ?? []

/** Ranks the guilds by their points. */
export function rankRealms(world: World, home: number, ownId = 0) {
  const war = realmsAt(world, home)
  const scores = guildScores(world, war)
  // An id in `homes` whose guild can't be found is dropped; a guild without points stays and
  // counts as 0.
  const guilds = Object.keys(war.homes).flatMap((id) => guildById(world, Number(id)) ?? [])
  return rankGuilds(world, guilds, ({ id }) => scores[id] ?? 0, ownId)
}

/** The income that a role hasn't collected. */
function leftFor(role: Player): Reward[] {
  const war = realmsOf(role)
  const soldier = soldierOf(war, role)
  if (!soldier) {
    return []
  }
  // Must come before `takeStock`, so that income not yet counted can go into the stock.
  gather(role.world, war, soldier)
  return takeStock(soldier)
}

/** Pays the season. Without the cast there were no fights, so only open income is paid. */
function pay(world: World, home: number): void {
  const war = realmsAt(world, home)
  for (const { role, place } of rankingOf(world, home, RankEnum.Type.RealmsMine)) {
    if (!isOfCast(role)) {
      sendPrize(role, 'realms', together([...(war.isPeopled ? awardsFor(PEOPLE, place) : []), ...leftFor(role)]))
    }
  }
  if (war.isPeopled) {
    const scores = guildScores(world, war)
    payGuilds(world, {
      name: 'realmsGuild',
      page: 'RealmsPage',
      servers: neighbours(world, home),
      guilds: Object.keys(war.homes).flatMap((id) => guildById(world, Number(id)) ?? []),
      worthOf: (id) => scores[id] ?? 0,
      sides: Object.fromEntries(Object.entries(war.soldiers).map(([role, { sides = [] }]) => [role, sides])),
      awardAt: (place) => awardsFor(GUILDS, place),
    })
  }
  // Keeps `follow` from paying twice; `beginSeason` clears it again.
  war.isPaid = true
}

function goOn(world: World, home: number): void {
  const war = realmsAt(world, home)
  // Empties homes, places, soldiers and points in the same object, so the old season must be paid
  // before this.
  beginSeason(world, war, war.next)
  for (const player of playersOf(world, home)) {
    keep(player)
    player.push(Tell.realmsSeasonOver, {})
    // Comes before `tellGuilds`, which reads the `homes` that were just emptied.
    takePart(player)
    tellSeason(player)
    tellGuilds(player)
  }
}

/**
 * Both steps can run in one call, and payment comes first because the next season wipes what it is
 * worked out from. With an end of 1000 and a `next` of 1600, a call at 1200 only pays, while a
 * first call at 1700 pays and then begins the new season.
 */
export function follow(world: World, home: number): void {
  const war = realmsAt(world, home)
  if (!war.isPaid && world.now() >= war.end) {
    world.clock.makeUp(war.end, () => pay(world, home))
  }
  if (world.now() >= war.next) {
    goOn(world, home)
  }
}

/** Home servers whose war has begun. */
const homes = (world: World): number[] =>
  [...new Set(world.servers.map(({ id }) => hostOf(world, id)))].filter((home) => world.common('realms', home).end > 0)

export function followAll(world: World): void {
  for (const home of homes(world)) {
    // Runs first, so that `isOpen` below judges the season that is valid now.
    follow(world, home)
    const war = realmsAt(world, home)
    if (isOpen(world, war)) {
      settleDue(world, home)
      if (!war.isPeopled && isOpenOn(world, neighbours(world, home), uiidOf('RealmsPage'))) {
        placeCastInRealms(world, home)
      }
      // Tested anew instead of with an `else`, so that a war that got its cast just above has its
      // minute in the same call.
      if (war.isPeopled) {
        eachMinute(world, home)
      }
    }
  }
}

/**
 * Doesn't call `follow`, so `isOpen` is what leaves out the break between two seasons.
 */
export function eachHourOfAll(world: World): void {
  for (const home of homes(world)) {
    const war = realmsAt(world, home)
    if (war.isPeopled && isOpen(world, war)) {
      eachHour(world, home)
    }
  }
}

/** Shows the buildings again after midnight, when others have the higher income. */
export function markHigh(world: World): void {
  for (const home of homes(world)) {
    showBuildings(world, home, allPositions())
  }
}

/** For developers: ends the running season, or begins the next one. */
export function skip(world: World, home: number): void {
  const war = realmsAt(world, home)
  // An unpaid season gets its end set to now, so `follow` pays it at once and the next one waits
  // for a later call. If it was already paid, `next` becomes now and `follow` begins the new
  // season directly.
  cutShort(war, world.now())
  follow(world, home)
  for (const player of playersOf(world, home)) {
    tellSeason(player)
  }
}
