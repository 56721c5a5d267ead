// Moves of soldiers between buildings, and the takeovers that they cause.
import type { MoveInType } from '../../../../src/mapwar/realms/RealmsVar'
import { entryBy, isResting, openingAfter, speedOf } from '../../../../src/mapwar/realms/rules'
import { isOfCast } from '../../../cast/people'
import { midnightOf } from '../../../days'
import type { Player } from '../../../Player'
import type { World } from '../../../World'
import { guildById } from '../../guild/melee/records'
import { type Guild, guildOf } from '../../guild/records'
import { playersOf } from '../war'
import { gatherAt, guildScores } from './income'
import { homeOfRole, showBuildings, showLeaving, showSoldier, tellGuild } from './telling'
import {
  allPositions,
  canTakePart,
  countsAt,
  enlist,
  hasHomes,
  Keys,
  nextTo,
  palace,
  placeAt,
  REALMS,
  type Realms,
  realmsAt,
  realmsOf,
  rowAt,
  rules,
  type Soldier,
  soldierOf,
} from './war'

// ---------------------------------------------------------------- buildings

/** Sets the speed of a takeover. The guild with the most soldiers takes the building; a tie stops the takeover. */
function pace(war: Realms, position: number): void {
  // Speed, taker and owner are chosen here from the soldiers present now, so progress made under
  // the old speed must already be in done; settle sees to that before it calls this.
  const place = placeAt(war, position)
  const counts = countsAt(war, position)
  // The 0 keeps the maximum from being -Infinity when nobody is in the building.
  const top = Math.max(0, ...counts.map(({ value }) => value))
  const strongest = counts.filter(({ value }) => value === top)
  const leader = strongest.length === 1 ? (strongest[0]?.key ?? 0) : 0
  const speed = speedOf(rules(), top)
  // A guild can't push on the progress of another. If guild 5 has done 20 and guild 7 becomes the
  // strongest, the last branch runs the 20 down first, and guild 7 can begin only at 0.
  if (leader && leader !== place.guild && (!place.taker || place.taker === leader)) {
    Object.assign(place, { taker: leader, speed })
  } else if (place.done === 0) {
    Object.assign(place, { taker: 0, speed: 0 })
  } else {
    // A sole strongest guild or an empty building lets progress run back, while a tie freezes it.
    place.speed = strongest.length > 1 ? 0 : -speed
  }
}

/** Updates a building to the present time; tells whether its guild or its takeover has changed. */
export function settle(world: World, war: Realms, position: number): boolean {
  const { level = 0, occupy_time: need = 0 } = rowAt(position) ?? {}
  if (level === 0) {
    return false
  }
  const place = placeAt(war, position)
  // Progress alone isn't part of this comparison, so a building whose takeover merely goes on
  // counts as unchanged.
  const before = `${place.guild} ${place.taker} ${place.speed}`
  const now = world.now()
  // Progress is linear since the last update. With done 20 and speed -1, 30 seconds give -10,
  // which is raised to 0; the upper limit is the building's occupy_time.
  place.done = Math.max(0, Math.min(need, place.done + place.speed * (now - place.at)))
  place.at = now
  if (place.speed > 0 && place.done >= need) {
    // The new since starts the exempt time that checkEntry tests, and done goes back to 0 for the
    // next taker.
    Object.assign(place, { guild: place.taker, since: now, taker: 0, done: 0, speed: 0 })
  } else if (place.done === 0 && place.speed < 0) {
    Object.assign(place, { taker: 0, speed: 0 })
  }
  pace(war, position)
  return before !== `${place.guild} ${place.taker} ${place.speed}`
}

/** Ends takeovers whose time has come. */
export function settleDue(world: World, home: number): void {
  const war = realmsAt(world, home)
  const isDue = (position: number) => {
    const { speed, done, at } = placeAt(war, position)
    // A takeover has the rest up to occupy_time before it, and one that runs back has done. For
    // occupy_time 100, done 40 and speed 2, 60 are left, so the building is due 30 seconds after
    // its last update.
    const left = speed > 0 ? (rowAt(position)?.occupy_time ?? 0) - done : done
    return speed !== 0 && world.now() - at >= left / Math.abs(speed)
  }
  const due = allPositions().filter((position) => war.places[position] && isDue(position))
  // The filter does the settling itself and passes on only the buildings that changed.
  showBuildings(
    world,
    home,
    due.filter((position) => settle(world, war, position)),
  )
}

// ---------------------------------------------------------------- soldiers

/** Tells whether a soldier can enter a building. */
export function checkEntry(world: World, war: Realms, { guild, position: from }: Soldier, to: number): MoveInType {
  const [row, place, now] = [rowAt(to), placeAt(war, to), world.now()]
  const isPalace = to === palace()
  // Only the palace has an opening time. For it 0 means closed, while for other buildings 0 lies
  // in the past and so never closes them.
  const opens = isPalace ? openingAfter(rules(), war.end, midnightOf(world.today())) : 0
  return entryBy({
    isInside: () => from === to,
    isClosed: () => opens > now || (isPalace && opens === 0),
    isOwn: () => place.guild === guild,
    isSource: () => row?.level === 0,
    isNight: () => isResting(rules(), now),
    isExempt: () => place.since + (row?.exempt_time ?? 0) > now,
    // One neighbouring building of the soldier's guild is enough.
    isLinked: () => nextTo(to).some((next) => placeAt(war, next).guild === guild),
  })
}

/** Sends a player's position and HP. */
export function keep(role: Player): void {
  // The player's values are a copy of the soldier's, so this must run after a change of the
  // soldier's position, HP, time of death or counted income. Without a soldier the player gets
  // position 0 and full HP.
  const soldier = soldierOf(realmsOf(role), role)
  if (!isOfCast(role)) {
    role.set(REALMS, {
      [Keys.Position]: soldier?.position ?? 0,
      [Keys.Left_HP]: soldier?.hp ?? rules().hp_limit,
      [Keys.Death_Time]: soldier?.fell ?? 0,
      [Keys.Last_Awards_Time]: soldier ? collectedAt(soldier) : 0,
    })
  }
}

/** The time from which the client counts income. It is one period earlier if income of former buildings waits. */
function collectedAt({ stock, counted }: Soldier): number {
  const waits = Object.values(stock).some((count) => count > 0)
  // With periods of 600 seconds and counted at 1200, waiting stock gives 600, so that at least one
  // period shows as complete.
  return waits ? counted - rules().earnings_time : counted
}

/**
 * Moves a soldier without asking whether it may enter; callers that need the rules call checkEntry
 * first. The income of both buildings is counted before the position changes, and their takeovers
 * are settled after it.
 */
export function moveTo(role: Player, position: number): void {
  const { world, state } = role
  const [war, home] = [realmsOf(role), homeOfRole(role)]
  const soldier = soldierOf(war, role)
  if (!soldier || soldier.position === position) {
    return
  }
  const from = soldier.position
  for (const one of [from, position]) {
    gatherAt(world, war, one)
  }
  soldier.position = position
  // The position is already new here: settle adds the progress at the old speed, then sets the new
  // speed from the soldiers who are there now.
  for (const one of [from, position]) {
    settle(world, war, one)
  }
  keep(role)
  showLeaving(world, home, state.role_id, from)
  showSoldier(world, home, state.role_id)
  showBuildings(world, home, [from, position])
}

// ---------------------------------------------------------------- guilds

/** Takes all buildings of a guild away, and removes its soldiers from theirs. */
function dismiss(world: World, home: number, guild: number): void {
  const war = realmsAt(world, home)
  delete war.homes[guild]
  const held = allPositions().filter((position) => war.places[position]?.guild === guild)
  for (const position of held) {
    placeAt(war, position).guild = 0
  }
  for (const [role, soldier] of Object.entries(war.soldiers)) {
    if (soldier.guild === guild && soldier.position) {
      // This must come before the guild is set to 0, because the points of this income go to the
      // soldier's guild of that moment.
      gatherAt(world, war, soldier.position)
      showLeaving(world, home, Number(role), soldier.position)
      // The soldier itself stays in the war with its stock and score, so its income can still be
      // claimed.
      Object.assign(soldier, { guild: 0, position: 0 })
    }
  }
  showBuildings(world, home, held)
}

/** Removes dissolved guilds. */
export function forgetGuilds(world: World, home: number): void {
  // Object.keys gives a list of its own, so dismiss may delete homes during the loop.
  for (const id of Object.keys(realmsAt(world, home).homes).map(Number)) {
    if (!guildById(world, id)) {
      dismiss(world, home, id)
    }
  }
}

/** Frees a home for a player's guild, if all are taken, by removing the weakest guild without players. */
function makeRoom(world: World, home: number): void {
  // Dissolved guilds go first. If that frees a home, no living guild has to leave.
  forgetGuilds(world, home)
  const war = realmsAt(world, home)
  const scores = guildScores(world, war)
  const isPlayers = (id: number) => playersOf(world, home).some(({ state }) => state.guild === id)
  const [last] = Object.keys(war.homes)
    .map(Number)
    .filter((id) => !isPlayers(id))
    .sort((a, b) => (scores[a] ?? 0) - (scores[b] ?? 0))
  // The sort puts the fewest points first. If players are in all guilds, there is no candidate and
  // nobody is dismissed.
  if (last && !hasHomes(war)) {
    dismiss(world, home, last)
  }
}

function homeFor(role: Player, guild: Guild): number {
  const war = realmsOf(role)
  // Guilds of the cast never push out another guild; they get a home only if one is free.
  if (!war.homes[guild.id] && !hasHomes(war) && !isOfCast(role)) {
    makeRoom(role.world, homeOfRole(role))
  }
  return enlist(war, guild)
}

/** Makes the role a soldier of its present guild, or removes it if it has none. */
export function takePart(role: Player): void {
  const { world, state } = role
  const [war, home, guild] = [realmsOf(role), homeOfRole(role), canTakePart(role) ? guildOf(role) : undefined]
  const before = soldierOf(war, role)
  // This ends most calls, as the part calls takePart each second; two missing guilds also count as
  // equal.
  if ((before?.guild ?? 0) === (guild?.id ?? 0)) {
    return
  }
  // Must be read before homeFor, which can give the guild its home.
  const isNew = guild && !war.homes[guild.id]
  const position = guild ? homeFor(role, guild) : 0
  if (!position && !before?.position) {
    return
  }
  if (before) {
    // The old record still has the old guild, so points earned up to now stay with that guild.
    gatherAt(world, war, before.position)
    showLeaving(world, home, state.role_id, before.position)
  }
  gatherAt(world, war, position)
  const soldier = before ?? { hp: rules().hp_limit, fell: 0, score: 0, stock: {}, counted: 0 }
  const from = before?.position ?? 0
  // the time without a building doesn't count
  const counted = from ? soldier.counted : world.now()
  // Stock and score go along to the new guild. Without a free home the guild stays 0, which
  // differs from the player's guild, so the next call tries again.
  war.soldiers[state.role_id] = { ...soldier, counted, guild: position && guild ? guild.id : 0, position }
  settle(world, war, from)
  keep(role)
  // A guild new to the map is told to all its players, a known one only to the role that joins.
  for (const player of guild && position ? (isNew ? playersOf(world, home) : [role]) : []) {
    tellGuild(player, guild as Guild)
  }
  showSoldier(world, home, state.role_id)
  showBuildings(world, home, [from, position])
}
