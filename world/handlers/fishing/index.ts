/*
 * Connects the fishing contest to logins, clocks, rankings and requests. During a contest, each
 * second hauls in what has bitten for a player; slower clocks let the cast share catches and
 * attack positions. The end of a day first hauls in the boats of both servers, then pays a
 * finished round and clears the waters. The waters belong to a group of servers, so the clock
 * tasks run once per host and not once per server.
 */
import { Ask, Tell } from '../../../proto'
import { bandOf } from '../../../src/events/ranks/bands'
import { FishingVar } from '../../../src/life/fishing/FishingVar'
import type { FishRankingRow } from '../../../src/life/fishing/tables'
import { ChatSerTypeEnum, ClassTypeEnum } from '../../../src/social/chat/channels'
import { willingCast } from '../../cast/cast'
import { isOfCast } from '../../cast/people'
import { isRunning, roundOf } from '../../eventRounds'
import { eventTable } from '../../events'
import { neighbours } from '../../neighbours'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { hosts, payPlaces, unpaidRound } from '../../races'
import { FISHING } from '../../tables/fishing'
import type { World } from '../../World'
import { mayTalk, speak } from '../chat'
import { haulIn } from './catches'
import { PLAN, waters } from './contest'
import { letCastAttack } from './places'
import { bestOf, caught, finalScoreOf, scoreOf, tellAnglers } from './records'
import { shareCatch } from './sharing'
import { showFishing } from './show'
import { isWatching, showOthers, watch } from './watching'

const runs = (player: Player): boolean => isRunning(player.world, roundOf(player.world, player.state.nid, PLAN))

/** Hauls in the catches of all players, also of absent ones, since places and the pass depend on them. */
function emptyBoats(world: World, nid: number): void {
  const servers = neighbours(world, nid)
  const { cycle } = waters(world, nid)
  for (const player of world.players.values()) {
    const { fishing, nid: home } = player.state
    // A basket of another round is left alone, because its catches must not count for the round
    // that the waters are about to pay.
    if (fishing?.cycle === cycle && servers.includes(home)) {
      haulIn(player, isWatching(player))
    }
  }
}

/** Pays the places of a contest that is over. */
function payAnglers(world: World, nid: number): void {
  const own = waters(world, nid)
  // own.cycle is the round still to be paid. If it is 1 and unpaidRound gives 2, round 1 is paid
  // and 2 is stored; the next day 2 > 2 fails, so no round is paid twice.
  const cycle = unpaidRound(world, roundOf(world, nid, PLAN))
  if (cycle > own.cycle) {
    const bands: readonly FishRankingRow[] = eventTable(FISHING, 'Ranking').values
    const awardsAt = (place: number) => bandOf(bands, place)?.reward1 ?? []
    payPlaces(world, nid, (role) => finalScoreOf(role, own.cycle), awardsAt, { contest: 'fishing' })
    // This has to follow payPlaces, which reads scores by the old own.cycle.
    Object.assign(own, { cycle, likes: {} })
    removeBoats(world, nid)
  }
}

/** Removes players' boats from the waters before the next contest. */
function removeBoats(world: World, nid: number): void {
  const { places } = waters(world, nid)
  for (const [place, { role, since }] of Object.entries(places)) {
    const owner = world.players.get(role)
    // Boats of the cast stay, and so does a boat sent out at this very moment. Places whose role
    // is no longer among the world's players are cleared too.
    if (since < world.now() && !(owner && isOfCast(owner))) {
      delete places[Number(place)]
    }
  }
}

function endDay(world: World, nid: number): void {
  // Hauling comes first: the last catches raise the scores that are paid next, and payAnglers may
  // remove the boats' places.
  emptyBoats(world, nid)
  payAnglers(world, nid)
}

const inEach =
  (happen: (world: World, nid: number) => void) =>
  (world: World): void => {
    for (const nid of hosts(world)) {
      happen(world, nid)
    }
  }

/** Lets a role of the cast share a catch, if a player can read it. */
function letCastShare(world: World, nid: number): void {
  const servers = neighbours(world, nid)
  const isHeard = [...world.players.values()].some(
    (one) => one.isOnline && servers.includes(one.facts.nid) && !isOfCast(one) && mayTalk(one),
  )
  // The chance is drawn only if somebody can read the message. At 0.2 a minute, that is about one
  // attempt in five minutes.
  const [who] = isHeard && world.random() < 0.2 ? willingCast(world, nid, 'chatty') : []
  // Number-like keys are listed in ascending order, so this is the highest fish number, not the
  // latest catch.
  const fish = who ? Object.keys(bestOf(who)).at(-1) : undefined
  if (who && fish) {
    shareCatch(who, Number(fish))
  }
}

/** The fishing contest of two servers. */
export const fishing = part({
  name: 'fishing',
  isOnlyShown: true,
  commons: { fishing: () => ({ places: {}, likes: {}, cycle: 1 }) },
  ranks: {
    [FISHING]: {
      value: scoreOf,
      servers: neighbours,
      more: ({ world, state }) => ({ like: waters(world, state.nid).likes[state.role_id] ?? 0 }),
    },
  },
  login(player) {
    watch(player, FishingVar.EnterViewType.Leave)
    // Later messages carry only fish that improved, so the whole collection is sent at login.
    for (const fish of Object.keys(bestOf(player))) {
      player.push(Tell.fishingCreel, { id: FISHING, role_id: player.state.role_id, fish: caught(player, Number(fish)) })
    }
  },
  second(player) {
    // After the end this stops; what bit before the end is then hauled in by emptyBoats.
    if (runs(player)) {
      haulIn(player, isWatching(player))
      showOthers(player)
    }
  },
  clock: { minute: inEach(letCastShare), hour: inEach(letCastAttack), day: inEach(endDay) },
  texts: {
    /** "fishing 3002 8005": gives the player boats at these places that have fished for some hours */
    fishing(player, places) {
      showFishing(player, places.map(Number))
    },
  },
  requests: {
    [Ask.anglers]: (player, { fish }) => (runs(player) ? tellAnglers(player, fish) : player.refuse(Tip.notOpen)),
    [Ask.showFishInChat](player, saying) {
      if (saying.act_id !== FISHING || !runs(player) || !mayTalk(player)) {
        player.refuse(Tip.notOpen)
      }
      // Only the fishing class goes through shareCatch; other channels get an ordinary chat
      // message.
      if (saying.class_type === ClassTypeEnum.fishing) {
        shareCatch(player, saying.fish_id)
      } else {
        speak(player, ChatSerTypeEnum.fishing, saying)
      }
    },
  },
})
