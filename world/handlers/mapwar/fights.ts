// Fights of players: for places, against their masters, and to free others.

import { type Ask, Tell } from '../../../proto'
import { GameUtils } from '../../../src/app/items/GameUtils'
import type { Messages } from '../../../src/app/registry'
import { Duel } from '../../../src/battle/duels'
import { WON } from '../../../src/battle/rules'
import { isRivalSlot } from '../../../src/battle/slots'
import { DivinityEnum, type FightType } from '../../../src/mapwar/divinity/DivinityVar'
import { FULL } from '../../../src/mapwar/divinity/rules'
import type { FightOrder } from '../../battles'
import { keepLineUp, toldLineUp } from '../../lineUps'
import { achieve } from '../../measures'
import { hostOf } from '../../neighbours'
import { type Player, type Reward, Tip } from '../../Player'
import { together } from '../../rewards'
import { CRYSTAL, MERIT } from '../../tables/mapwar/divinity'
import { type Settled, settleFight } from '../battle'
import { seedOf } from '../pvp/seats'
import { free, win } from './deeds'
import { lootAt, pairs } from './harvest'
import { count, countMerit } from './order'
import { knownOf, note, tellPlaces } from './telling'
import { buildAt, DIVINITY, defenderOf, isExempt, isFighting, Keys, levelOf, rules, standingOf, warOf } from './war'

const { FightType: Fight } = DivinityEnum

/** HP that one side has left, in percent. */
export function shareOf({ stats }: Pick<Settled, 'stats'>, isRival: boolean): number {
  // Units are told apart by their slots, so the same statistics serve for both sides.
  const units = Object.entries(stats.preUnitVo).filter(([slot]) => isRivalSlot(Number(slot)) === isRival)
  const sum = (field: 'hp' | 'maxHp') =>
    units.reduce((all, [, unit]) => all + Math.max(0, Number(unit?.[field] ?? 0)), 0)
  // Units with 150 of 200 and 0 of 200 HP give 15000 / 400 = 37.5, rounded to 38. The lower bound
  // of 1 avoids a division by zero, so a side without units has 0.
  return Math.round((100 * sum('hp')) / Math.max(1, sum('maxHp')))
}

// ---------------------------------------------------------------- energy and HP

/** Gives the points of energy that have grown, also during an absence. */
export function regrow(player: Player): void {
  const { wakan_limit, recover_time } = rules()
  const [energy, next, now] = [
    player.get(DIVINITY, Keys.Energy),
    player.get(DIVINITY, Keys.Next_Energy),
    player.world.now(),
  ]
  // At the limit no time is counted; the fight that brings energy below it sets a new start.
  if (energy >= wakan_limit || now < next) {
    return
  }
  // The first point is due at the stored time itself, hence the 1. With 360 seconds for a point,
  // due at 1000 and now 1800, that is 1 + 2 = 3 points.
  const points = Math.min(wakan_limit - energy, 1 + Math.floor((now - next) / recover_time))
  // Counts on from the time that was due, not from now, so the seconds already waited aren't lost.
  // In the example above the next point is due at 2080.
  player.set(DIVINITY, { [Keys.Energy]: energy + points, [Keys.Next_Energy]: next + points * recover_time })
}

function spendEnergy(player: Player): void {
  const { wakan_limit, wakan_war_cost, recover_time } = rules()
  const energy = player.get(DIVINITY, Keys.Energy)
  if (energy < wakan_war_cost) {
    player.refuse(Tip.noEnergy)
  }
  // A fight at full energy starts the wait for the next point. Below the limit a wait is already
  // running and is kept, or frequent fights would delay it again and again.
  const next = energy >= wakan_limit ? player.world.now() + recover_time : player.get(DIVINITY, Keys.Next_Energy)
  player.set(DIVINITY, { [Keys.Energy]: energy - wakan_war_cost, [Keys.Next_Energy]: next })
}

// ---------------------------------------------------------------- places

function checkPlace(player: Player, position: number, type: FightType): void {
  const { world, state } = player
  const war = warOf(player)
  const holder = war.seats[position]?.role ?? 0
  const { guard = 0 } = war.roles[state.role_id] ?? {}
  // Both the kind of fight and the position come from the client, so neither is assumed to exist.
  const isKnown = type >= Fight.Occupy && type <= Fight.Dominate && buildAt(position)
  // All conditions are worked out before the first that applies is chosen, so each must cope with
  // an unknown place or kind. Their order decides which tip the player sees. Where a kind is added
  // to a tip, the tips for the kinds must stay in sequence.
  const faults: readonly (readonly [applies: boolean, tip: number])[] = [
    [!isKnown, Tip.unknownRequest],
    [!isFighting(world, war), Tip.mapClosed],
    [holder === state.role_id, Tip.ownPlace],
    [type !== Fight.Occupy && !holder, Tip.noHolder + type - 1],
    [type === Fight.Dominate && guard > 0, Tip.hasGuard],
    // the client may not know yet that the place has changed
    [(knownOf(player, position)?.defender ?? 0) !== defenderOf(war, position), Tip.mapChanged],
    [isExempt(world, war, position), Tip.noMaster + type],
    [player.get(DIVINITY, Keys.Left_HP) <= 0, Tip.noHp],
    [type === Fight.Rob && lootAt(world, war, position).length === 0, Tip.nothingToRob],
  ]
  const fault = faults.find(([applies]) => applies)
  if (fault) {
    player.refuse(fault[1])
  }
}

/** The order of a fight, as the client fights it: with the HP that the team has left, but with full HP to win a guard. */
function orderOf(player: Player, position: number, type: FightType, seed: number) {
  const { world } = player
  // Nobody is found at a place held by its guardians, and the fight then comes from the building.
  const defender = world.players.get(defenderOf(warOf(player), position))
  const current = player.get(DIVINITY, Keys.Left_HP)
  // Left out at full HP too, as there is nothing to reduce.
  const shares = type !== Fight.Dominate && current < FULL ? { maximum: FULL, current } : undefined
  if (!defender) {
    return { fightId: buildAt(position)?.fight_id ?? 0, seed, shares }
  }
  // Copied, because the lost HP is written into the team below and must not change the line-up
  // that was told.
  const rival = structuredClone(toldLineUp(player, defender, 'card'))
  // The HP that the player was told, even if the place has changed since, so that server and
  // client work out the same fight.
  const hp = knownOf(player, position)?.hp ?? FULL
  GameUtils.carryLeftHpsToTeam(rival, { maximum: FULL, current: hp })
  return { fightId: Duel.divinity, seed, shares, rival }
}

/** Ends a fight, after its energy was paid. */
function settle(player: Player, order: FightOrder): Settled {
  // Comes before the fight, so a player without enough energy is refused with no battle fought.
  spendEnergy(player)
  const fight = settleFight(player, order) ?? player.refuse(Tip.unknownRequest)
  achieve(player, 'divinityFights')
  if (fight.result === WON) {
    count(player, 'wins')
  }
  return fight
}

function wear(player: Player, fight: Settled): void {
  // The share below which no fight can bring the team's HP.
  const least = Math.round(FULL * rules().lower_limit)
  const before = player.get(DIVINITY, Keys.Left_HP)
  const left = shareOf(fight, false)
  // A fight doesn't heal: a guard is fought for with full HP, so a team that had 60 may end with
  // 80, and 60 stays stored. The least value wins over both.
  player.set(DIVINITY, { [Keys.Left_HP]: Math.max(least, Math.min(before, left)) })
}

/**
 * A place of level 1 gives 7 crystals and 5 merit, one of level 3 gives 11 and 7.
 */
const spoils = (position: number): Reward[] => [
  [CRYSTAL, 5 + 2 * levelOf(position)],
  [MERIT, 4 + levelOf(position)],
]
const CONSOLATION: readonly Reward[] = [[MERIT, 2]]

/** Ends a fight at a place; tells whether the player has won. */
export function fight(player: Player, { pos_id, type, verify_data }: Messages[typeof Ask.fightForPlace]): boolean {
  const { world } = player
  const war = warOf(player)
  const kind = type as FightType
  checkPlace(player, pos_id, kind)
  const order = orderOf(player, pos_id, kind, verify_data?.begin_seed ?? player.refuse(Tip.unknownRequest))
  const result = settle(player, order)
  wear(player, result)
  const isWon = result.result === WON
  // Taken before the victory is carried out, since that can remove the seat or put a new one
  // there.
  const seat = war.seats[pos_id]
  if (seat) {
    const least = Math.round(FULL * rules().lower_limit)
    // Holds after a defeat as well as after a victory that leaves the holder in place. When the
    // striker takes the place, a new seat with full HP replaces this one.
    Object.assign(seat, { hp: Math.max(least, shareOf(result, true)), hurt: world.now() })
  }
  // Changes the place and tells the players itself; that is why the places are told separately
  // below only after a defeat.
  const items = isWon ? win(world, { type: kind, striker: player, position: pos_id, uuid: result.uuid }) : []
  if (!isWon) {
    // the holder has less HP now
    tellPlaces(world, hostOf(world, player.state.nid), [pos_id])
  }
  // Equal things from the loot, the collected harvest and the spoils are added up, so the client
  // sees one entry for each.
  const awards = isWon ? together([...items, ...spoils(pos_id)]) : CONSOLATION
  player.give(awards)
  countMerit(player, awards)
  player.push(Tell.divinityFightAwards, { awards: pairs(awards) })
  return isWon
}

// ---------------------------------------------------------------- masters

/** Ends a fight of the player against the master; tells whether the player is free. */
export function resist(player: Player, { verify_data }: Messages[typeof Ask.resistMaster]): boolean {
  const { world, state } = player
  const war = warOf(player)
  // Without a master the number is 0, which finds nobody and ends in a refusal.
  const master = world.players.get(standingOf(war, state.role_id).master) ?? player.refuse(Tip.noMaster)
  if (!isFighting(world, war)) {
    player.refuse(Tip.mapClosed)
  }
  const seed = verify_data?.begin_seed ?? player.refuse(Tip.unknownRequest)
  const rival = toldLineUp(player, master, 'card')
  // No shares are given, and the fight doesn't touch the stored HP. It costs energy like any
  // other.
  const result = settle(player, { fightId: Duel.divinity, seed, rival })
  // A defeat leaves the bond to the master as it is.
  if (result.result !== WON) {
    return false
  }
  note(world, war, { type: Fight.Resist, striker: player, defender: master, position: 0, uuid: result.uuid })
  free(world, player)
  return true
}

/**
 * Fights against a master to free a caller, and tells whether that was won. The client shows the fight afterwards, with the
 * same teams.
 */
export function rescue(player: Player, { master_id, role_id }: Messages[typeof Ask.rescueServantOfPlace]): boolean {
  const { world } = player
  const war = warOf(player)
  const caller = world.players.get(Number(role_id))
  const master = world.players.get(Number(master_id))
  // Both must belong to the same war as the player, and neither may be the player.
  const isOurs = (one: Player | undefined): one is Player => !!one && warOf(one) === war && one !== player
  // Two missing values would compare as equal here, so this holds only together with the checks
  // that caller and master exist.
  const serves = caller && war.roles[caller.state.role_id]?.master === master?.state.role_id
  if (!isOurs(caller) || !isOurs(master) || !serves || !isFighting(world, war)) {
    // Answered with a message instead of a refusal, and before any energy is spent.
    player.push(Tell.placeRescue, { is_can_help: false, begin_seed: 0 })
    return false
  }
  // Drawn by the server, as the fight is settled before the client shows it. The same seed is sent
  // afterwards, so that the client can repeat the fight.
  const seed = seedOf(world)
  const rival = keepLineUp(player, master)
  // The helper pays the energy, not the caller.
  const result = settle(player, { fightId: Duel.divinity, seed, rival })
  player.push(Tell.placeRescue, { is_can_help: true, begin_seed: seed })
  if (result.result !== WON) {
    return false
  }
  note(world, war, { type: Fight.Free, striker: player, defender: caller, position: 0, uuid: result.uuid })
  // Ends the caller's bond; the helper doesn't become the new master.
  free(world, caller)
  return true
}
