// Positions of the waters: their holders, and the fights for them.
import { Tell } from '../../../proto'
import { DateUtils } from '../../../src/app/utils/DateUtils'
import { WON } from '../../../src/battle/rules'
import { FishingVar, groundOf, placeOf, SEATS, SLOTS, seatOf } from '../../../src/life/fishing/FishingVar'
import { partnerLevels } from '../../../src/life/fishing/rules'
import { Yunying54Val } from '../../../src/life/fishing/Yunying54Model'
import { fightAgain } from '../../battles'
import { castAround, willingCast } from '../../cast/cast'
import { isOfCast } from '../../cast/people'
import { faceOf } from '../../faces'
import { lineUpOf, tellLineUp, toldLineUp } from '../../lineUps'
import { type Player, Tip } from '../../Player'
import { FISHING, FishingTip, PASS } from '../../tables/fishing'
import type { World } from '../../World'
import { settleFight } from '../battle'
import { partnerRow } from '../partnerRecords'
import { castLine, haulIn } from './catches'
import { config, keep, progress, waters } from './contest'

const { Keys } = FishingVar
/** area -> its grounds; the first area is supreme */
const AREAS: { readonly [area: number]: readonly number[] } = {
  1: [1, 2],
  2: [3, 4, 5, 6],
  3: [7, 8, 9, 10],
  4: [11, 12, 13],
}
const SUPREME = AREAS[1] ?? []
/**
 * Number-like keys are listed in ascending order, so cutting off the supreme grounds at the front
 * leaves grounds 3 to 13.
 */
const ORDINARY = Object.values(AREAS).flat().slice(SUPREME.length)
const SEEDS = 100_000
/** seconds for which a position is safe after it has changed hands */
const SAFE = 900
/** one in three ordinary positions is free at first */
const FREE = 3
/** the order of baits of a new boat: the best ones first, and last the dough, which never runs out */
const BEST_FIRST = 4321

/**
 * Gives 0 for a ground that no area lists; freeSlot refuses such a place.
 */
const areaOf = (ground: number): number =>
  Number(Object.entries(AREAS).find(([, grounds]) => grounds.includes(ground))?.[0] ?? 0)

/** All positions with their holders; at first the cast holds most of them. */
function placesOf(world: World, nid: number) {
  const { places } = waters(world, nid)
  // The places are filled only while none is held, and directly in the shared state. Callers can
  // therefore write to or delete from the returned object, and the change stays.
  if (Object.keys(places).length === 0) {
    const cast = castAround(world, nid)
    const supreme = SUPREME.flatMap((ground) => SEATS.map((seat) => placeOf(ground, seat)))
    const ordinary = ORDINARY.flatMap((ground) => SEATS.map((seat) => placeOf(ground, seat)))
    // Mixing in the seat spreads the gaps over the grounds; a remainder of 0 leaves a position
    // free. Supreme positions skip this test.
    const taken = [...supreme, ...ordinary.filter((place) => (place + seatOf(place) * 7) % FREE > 0)]
    for (const [at, place] of taken.entries()) {
      // Steps of 7 spread the cast: with 10 roles, the first positions go to roles 0, 7, 4 and 1.
      // With an empty cast the index is NaN, no role is found and the places stay empty.
      const role = cast[(at * 7) % cast.length]
      if (role) {
        places[place] = { role: role.state.role_id, since: 0 }
      }
    }
  }
  return places
}

/**
 * Gives undefined both for a free place and for a holder who isn't among the world's players.
 */
export function holderOf({ world, state }: Player, place: number): Player | undefined {
  return world.players.get(placesOf(world, state.nid)[place]?.role ?? 0)
}

// ---------------------------------------------------------------- messages

export function tellGrounds(player: Player): void {
  const places = placesOf(player.world, player.state.nid)
  // One entry per held place, so a ground's count is how often its number occurs: [3, 3, 7] gives
  // 2 for ground 3 and 1 for ground 7.
  const held = Object.keys(places).map((place) => groundOf(Number(place)))
  const areas = Object.entries(AREAS).map(([id, grounds]) => ({
    id: Number(id),
    grounds: grounds.map((key) => ({ key, value: held.filter((one) => one === key).length })),
  }))
  player.push(Tell.fishingGrounds, { id: FISHING, areas })
}

function partnerAt(role: Player, place: number): number {
  const slot = SLOTS.find((one) => role.get(FISHING, Keys.Ground + one) === place)
  const codes = Object.keys(role.state.partners).map(Number)
  // A role without a boat in its slots, such as one of the cast placed by placesOf, shows a
  // partner picked by the place number. The choice stays the same as long as its partners do:
  // place 11 with three partners gives index 2. Without partners the result is 0.
  return slot ? role.get(FISHING, Keys.GroundPartner + slot) : (codes[place % codes.length] ?? 0)
}

export function tellGround(player: Player, ground: number): void {
  const { world, state } = player
  const places = placesOf(world, state.nid)
  // Free seats are left out of the list, so idx is what tells the seat of an entry.
  const place = SEATS.flatMap((idx) => {
    const role = world.players.get(places[placeOf(ground, idx)]?.role ?? 0)
    if (!role) {
      return []
    }
    const { role_id, server_id, server_nid, name, power, role_skin, mount, back_decoration } = faceOf(role)
    const code = partnerAt(role, placeOf(ground, idx))
    const looks = {
      code,
      yishou_skin: role.state.partners[code]?.dresses[0]?.key ?? 0,
      role_skin,
      mount,
      back_decoration,
    }
    return [{ idx, role_id, server_id, server_nid, role_name: name, power, ...looks }]
  })
  player.push(Tell.fishingGround, { id: FISHING, fishery_id: ground, area: areaOf(ground), place })
}

// ---------------------------------------------------------------- the player's own positions

const slotOf = (player: Player, place: number): number =>
  SLOTS.find((slot) => place > 0 && player.get(FISHING, Keys.Ground + slot) === place) ??
  player.refuse(Tip.unknownRequest)

const busy = (player: Player): number[] => SLOTS.map((slot) => player.get(FISHING, Keys.GroundPartner + slot))

/** The partner with the highest fishing skill that isn't on a boat. */
function idlePartner(player: Player): number | undefined {
  const taken = busy(player)
  // Fishing levels count first, then stars, then the level: 2 levels with star 5 and level 300
  // give 2005300, which beats 1 level with star 9 and level 400 at 1009400. This order holds while
  // levels stay below 1000 and stars too.
  const skill = ({ code, star, level }: { code: number; star: number; level: number }) =>
    1e6 * partnerLevels(config(), partnerRow(code)?.quality ?? 0, star) + 1e3 * star + level
  const idle = Object.values(player.state.partners).filter(({ code }) => !taken.includes(code))
  return idle.sort((a, b) => skill(b) - skill(a))[0]?.code
}

/** Returns a slot for a new boat; refuses if the player can't have another one. */
function freeSlot(player: Player, place: number): number {
  const own = SLOTS.map((slot) => player.get(FISHING, Keys.Ground + slot)).filter((one) => one > 0)
  // Three boats with the pass bought, otherwise two, and no more than one on the same ground.
  const most = player.get(PASS, Yunying54Val.Keys.isOrderBuy) === 1 ? 3 : 2
  const isThere = own.some((one) => groundOf(one) === groundOf(place))
  const slot = SLOTS.find((one) => player.get(FISHING, Keys.Ground + one) === 0)
  if (
    !areaOf(groundOf(place)) ||
    !(SEATS as readonly number[]).includes(seatOf(place)) ||
    isThere ||
    own.length >= most
  ) {
    player.refuse(Tip.unknownRequest)
  }
  return slot ?? player.refuse(Tip.unknownRequest)
}

function take(player: Player, place: number): void {
  const slot = freeSlot(player, place)
  const partner = idlePartner(player) ?? player.refuse(Tip.unknownRequest)
  const { world, state } = player
  // The slot and the partner are settled before this first change, so a refusal leaves the place
  // and the slot as they were.
  placesOf(world, state.nid)[place] = { role: state.role_id, since: world.now() }
  // The bite time belongs to the slot and outlives the boat. castLine never moves it forward, so
  // recalling a boat and sending it out again gains nothing.
  castLine(player, slot)
  keep(player, {
    [Keys.Ground + slot]: place,
    [Keys.GroundPartner + slot]: partner,
    [Keys.GroundArea + slot]: areaOf(groundOf(place)),
    [Keys.GroundBait + slot]: BEST_FIRST,
  })
  tellGround(player, groundOf(place))
  player.push(Tell.fishingFight, { id: FISHING, key: place })
}

/** Takes a boat out of its slot, after its catches were hauled in. */
function leave(player: Player, slot: number): void {
  // haulIn skips slots without a place and reads the partner, area and baits of the slot. Clearing
  // them first would lose these catches. They are stored as unseen, since the player isn't treated
  // as watching.
  haulIn(player, false)
  const bases = [Keys.Ground, Keys.GroundPartner, Keys.GroundArea, Keys.GroundBait]
  keep(player, Object.fromEntries(bases.map((base) => [base + slot, 0])))
}

export function recall(player: Player, place: number): void {
  // slotOf refuses a place that isn't the player's own, so nobody can free the position of someone
  // else.
  leave(player, slotOf(player, place))
  delete placesOf(player.world, player.state.nid)[place]
}

export function dispatch(player: Player, place: number, partner: number): void {
  const slot = slotOf(player, place)
  // The partner must be owned and on no boat, not even on this one.
  if (!player.state.partners[partner] || busy(player).includes(partner)) {
    player.refuse(Tip.unknownRequest)
  }
  keep(player, { [Keys.GroundPartner + slot]: partner })
}

export function orderBaits(player: Player, slot: number, order: string): void {
  const sorted = (baits: string) => [...baits].sort().join('')
  // The order must use each digit of 4321 exactly once: "2143" sorts to "1234" and passes, while
  // "1123" or "432" is refused.
  const isWhole = sorted(order) === sorted(String(BEST_FIRST))
  if (!isWhole || player.get(FISHING, Keys.Ground + slot) === 0) {
    player.refuse(Tip.unknownRequest)
  }
  keep(player, { [Keys.GroundBait + slot]: Number(order) })
}

// ---------------------------------------------------------------- positions of others

/** Returns the holder of a position; takes the position for the player if it has none. */
function rivalAt(player: Player, place: number): Player | undefined {
  // Only the check matters here; the slot is ignored. Without it, a player with too many boats
  // could start a fight and be refused only after winning.
  freeSlot(player, place)
  const rival = holderOf(player, place)
  if (!rival) {
    // take already reports the new position, and rival stays undefined, so the callers do nothing
    // more.
    take(player, place)
  }
  return rival
}

/** The time until which a position can't be attacked. */
function safeUntil({ world, state }: Player, place: number): number {
  const { since = 0 } = placesOf(world, state.nid)[place] ?? {}
  // Places given to the cast at the start have 0 here and can be attacked at once; one taken at
  // 5000 is protected until 5900.
  return since > 0 ? since + SAFE : 0
}

export function challenge(player: Player, place: number): void {
  const rival = rivalAt(player, place)
  const time = safeUntil(player, place)
  if (rival && player.world.now() < time) {
    player.push(Tell.fishingFight, { id: FISHING, key: place, time })
  } else if (rival) {
    // The rival's line-up is sent now, and fightFor asks for the told one, so the fight is judged
    // by what the player was shown.
    player.push(Tell.fishingFight, { id: FISHING, key: place, formation: tellLineUp(player, rival, 'ground') })
  }
}

/** Removes a role from its position. A role of the cast takes another position; a player gets a message. */
export function driveAway(role: Player, place: number): void {
  const { world, state } = role
  const places = placesOf(world, state.nid)
  // The entry goes before the search below, so the lost place itself may be the first free one. In
  // that case the role ends up without a new position instead of returning to it.
  delete places[place]
  if (isOfCast(role)) {
    const free = ORDINARY.flatMap((ground) => SEATS.map((seat) => placeOf(ground, seat))).find((one) => !places[one])
    if (free && free !== place) {
      places[free] = { role: state.role_id, since: 0 }
    }
    return
  }
  const slot = SLOTS.find((one) => role.get(FISHING, Keys.Ground + one) === place)
  if (slot) {
    // For a player the catches up to this moment are hauled in before the slot is emptied.
    leave(role, slot)
  }
}

/** Ends the fight for a position, which may have changed hands in the meantime. */
export function fightFor(player: Player, place: number, seed: number): void {
  // The holder is looked up again, since time has passed since the challenge. If the place is free
  // by now, rivalAt takes it without a fight.
  const rival = rivalAt(player, place)
  const wait = safeUntil(player, place) - player.world.now()
  if (rival && wait > 0) {
    player.refuse(FishingTip.isSafe, DateUtils.getFormatBySecond3(wait))
  }
  const order = rival && { fightId: Keys.FightId, seed, rival: toldLineUp(player, rival, 'ground') }
  if (rival && order && settleFight(player, order)?.result === WON) {
    // The loser has to leave first: driveAway deletes the entry of the place, so after take it
    // would delete the winner's. A lost fight changes nothing here.
    driveAway(rival, place)
    keep(player, progress(player, 'win', 1))
    take(player, place)
  }
}

/** Lets a role of the cast attack a player's position. */
export function letCastAttack(world: World, nid: number): void {
  const { places } = waters(world, nid)
  // Finds the lowest place number held by a player whose protection is over. At exactly since +
  // 900 the place is still left alone.
  const held = Object.entries(places).find(([, { role, since }]) => {
    const owner = world.players.get(role)
    return owner && !isOfCast(owner) && world.now() > since + SAFE
  })
  const [attacker] = held ? willingCast(world, nid, 'fierce') : []
  const defender = held && world.players.get(held[1].role)
  if (!held || !attacker || !defender) {
    return
  }
  const place = Number(held[0])
  // Gives a whole number from 1 to 100000; a random value of 0.5 becomes 50001.
  const seed = 1 + Math.floor(world.random() * SEEDS)
  // Nobody watches this fight, so both line-ups are taken as they are now, not as they were told
  // to anyone.
  const order = { fightId: Keys.FightId, seed, own: lineUpOf(attacker), rival: lineUpOf(defender) }
  if (fightAgain(null, order)?.result === WON) {
    driveAway(defender, place)
    // Written after driveAway, which would otherwise delete it. The current time protects the new
    // holder too, so the player can't win the place back for 900 seconds.
    places[place] = { role: attacker.state.role_id, since: world.now() }
  }
}
