/*
 * Runs rankings in rounds: deeds raise a player's score in the races that measure them, and the
 * player is told the new place. Once a day each host server tries to pay each race, and a paid
 * round clears the likes and last seen places of the players it covers. Those two values lie in
 * the ranking module under keys made from the race's type, so requests, the text command and the
 * clock all work on the same entries.
 */
import { Ask, Tell } from '../../proto'
import { FINAL_PLACE } from '../../src/events/ranks/rules'
import { lastPlaceKey, likesKey } from '../../src/events/rules'
import { RankEnum } from '../../src/ranks/RankEnum'
import { isOfCast } from '../cast/people'
import { cfg } from '../config'
import { eventRaces } from '../eventKinds'
import { earnWeekPoints, rush } from '../eventKinds/races'
import { floorOf, loopRaces, towerRace } from '../loopRaces'
import { ModuleId } from '../modules'
import { neighbours } from '../neighbours'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { advance, hosts, like, payRound, type Race, rankingFor, runs, scoreOf } from '../races'
import { placeOf, tellOwnPlace } from '../ranks'
import { WEEK_DEEDS } from '../tables/races'
import type { World } from '../World'
import { forget, type Place } from './counts'

/**
 * The daily clock pays just these. `towerRace` isn't among them and is added by hand wherever a
 * ranking or a like is looked up.
 */
const RACES: readonly Race[] = [...eventRaces, ...loopRaces]
const RANKINGS = ModuleId.RankingModel

const raceFor = (player: Player, type: number): Race =>
  [...RACES, towerRace].find((race) => race.type === type) ?? player.refuse(Tip.unknownRequest)

/** Saves the place that the player has seen; the next notice compares with it. */
function notePlace(player: Player, type: number, place: number): void {
  player.set(RANKINGS, { [lastPlaceKey(type)]: place })
  // The type of an event also serves as the id of its module, where the place is stored a second
  // time.
  if (RankEnum.isEvent(type)) {
    player.set(type, { [FINAL_PLACE]: place })
  }
}

/** Removes the likes and the last places of players before a new round. */
function beginRound(world: World, nid: number, type: number): void {
  const servers = neighbours(world, nid)
  for (const player of world.players.values()) {
    // Keys that are absent or 0 are skipped, so players with nothing to clear are left alone.
    const known = [likesKey(type), lastPlaceKey(type)].filter((key) => player.state.modules[RANKINGS]?.[key])
    // The world holds players of all its servers, but the round ended only for this server and its
    // neighbours.
    if (known.length > 0 && servers.includes(player.state.nid)) {
      forget(
        player,
        known.map((key): Place => [RANKINGS, key]),
      )
    }
  }
}

const eachRace =
  (happen: (world: World, nid: number, race: Race) => void) =>
  (world: World): void => {
    for (const nid of hosts(world)) {
      for (const race of RACES) {
        happen(world, nid, race)
      }
    }
  }

type LoopRace = (typeof loopRaces)[number]

/**
 * The message names the race by its event, while the place is looked up by the type of the
 * ranking.
 */
const tellPlace = (player: Player, { event, type }: LoopRace): void =>
  player.push(Tell.loopRank, { id: event, order: placeOf(player, type) })

/** Rankings that run for a while, each for another measure. */
export const races = part({
  name: 'races',
  isOnlyShown: true,
  commons: { races: () => ({}) },
  ranks: {
    ...Object.fromEntries(RACES.map((race) => [race.type, rankingFor(race)])),
    [towerRace.type]: {
      ...rankingFor(towerRace),
      // Must stand after the spread to replace its value: members of the cast are ranked by score,
      // other players by their floor.
      value: (role) => (isOfCast(role) ? scoreOf(role, towerRace) : floorOf(role)),
    },
  },
  achieved(player, measure, count) {
    // A deed outside the weekly list is worth 0 and adds no points.
    const { worth = 0 } = WEEK_DEEDS.find((deed) => deed.measure === measure) ?? {}
    earnWeekPoints(player, worth * count)
    if (measure === 'jade' && runs(player, rush)) {
      advance(player, rush, count)
      // the page with the place also sells things for this race's tokens
      tellOwnPlace(player, rush.type)
    }
    // Several races may share a measure. The place is told after the score has grown, so that it
    // is the new one.
    for (const race of loopRaces.filter((one) => one.measure === measure)) {
      advance(player, race, count)
      tellPlace(player, race)
    }
  },
  login(player) {
    for (const race of loopRaces.filter((one) => scoreOf(player, one) > 0)) {
      tellPlace(player, race)
    }
  },
  requests: {
    /** Likes a role in a ranking; events handle their likes themselves. */
    [Ask.likeRanked](player, { type, role_id }) {
      // Event races are left out of this list, so a like for one of them is refused here.
      const race = [...loopRaces, towerRace].find((one) => one.type === type) ?? player.refuse(Tip.unknownRequest)
      const key = likesKey(type)
      const most = cfg.get('Rankingact').get('Config').good_limit ?? 0
      player.set(RANKINGS, { [key]: like(player, race, String(role_id), player.text(RANKINGS, key), most) })
    },
    [Ask.noteSeenRank](player, { type, rank }) {
      // Called only to refuse an unknown type before a key is made from it.
      raceFor(player, type)
      // Zero or less is stored as 0, without the check for a whole number.
      notePlace(player, type, rank > 0 ? wholeCount(player, rank) : 0)
    },
  },
  texts: {
    /** "race 602701 500": sets the player's score, and notes the place as seen */
    race(player, [text, value]) {
      const type = Number(text)
      const race = raceFor(player, type)
      // `advance` adds to the score, so it gets the difference: from 200 to 500 it adds 300. A
      // lower target gives a negative step.
      advance(player, race, Number(value) - scoreOf(player, race))
      notePlace(player, type, placeOf(player, type))
    },
  },
  clock: {
    day: eachRace((world, nid, race) => {
      // Likes and places stay until a round has really been paid.
      if (payRound(world, nid, race)) {
        beginRound(world, nid, race.type)
      }
    }),
  },
})
