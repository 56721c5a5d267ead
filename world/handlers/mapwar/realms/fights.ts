// Attacks in a building. The server settles them at once, and roles without HP go home.

import { Tell } from '../../../../proto'
import { Duel } from '../../../../src/battle/duels'
import { LOST, WON } from '../../../../src/battle/rules'
import { type FightType, RealmsEnum, Refused, SCORE } from '../../../../src/mapwar/realms/RealmsVar'
import { energyAt } from '../../../../src/mapwar/realms/rules'
import { fightAgain } from '../../../battles'
import { duel } from '../../../cast/duels'
import { isOfCast } from '../../../cast/people'
import { lineUpOf, toldLineUp } from '../../../lineUps'
import { type Player, Tip } from '../../../Player'
import { keepLog, type Settled, settleFight } from '../../battle'
import { seedOf } from '../../pvp/seats'
import { shareOf } from '../fights'
import { isForgotten, MOST_LOGS } from '../war'
import { score } from './income'
import { keep, moveTo } from './moves'
import { homeOfRole, showSoldier } from './telling'
import { Keys, REALMS, type Realms, realmsOf, rowAt, rules, type Soldier, soldierOf } from './war'

const { FightType: Fight, LogType } = RealmsEnum
/** HP that a fight costs: the least, and the additional ones for wounds */
const COSTS = { winner: [4, 12], loser: [25, 15] } as const

// ---------------------------------------------------------------- energy

const energyOf = (player: Player): number =>
  energyAt(
    rules(),
    { energy: player.get(REALMS, Keys.Energy), since: player.get(REALMS, Keys.Energy_Recover_Time) },
    player.world.now(),
  )

/**
 * Stores the energy together with the start of the running recovery period. Full periods are
 * dropped from that start, so the caller must pass an energy that already includes them, as
 * energyOf gives it. With a recover_time of 100, a start of 1000 and the time 1250, the new start
 * is 1200, and the 50 already waited still count. At the limit the start becomes 0, and the next
 * spending begins a period at the present time.
 */
export function setEnergy(player: Player, energy: number): void {
  const { wakan_limit, recover_time } = rules()
  const [since, now] = [player.get(REALMS, Keys.Energy_Recover_Time), player.world.now()]
  // keeps the progress towards the next point
  const begun = since ? now - ((now - since) % recover_time) : now
  player.set(REALMS, { [Keys.Energy]: energy, [Keys.Energy_Recover_Time]: energy >= wakan_limit ? 0 : begun })
}

export const isRested = (player: Player): boolean => energyOf(player) >= rules().wakan_limit

// ---------------------------------------------------------------- an attack

interface Clash {
  readonly striker: Player
  readonly defender: Player
  /**
   * Seen from the striker, also where the loss of the defender is worked out.
   */
  readonly isWon: boolean
  /** HP that both sides have left, in percent */
  readonly left: readonly [striker: number, defender: number]
  /** id of the battle log; absent for fights that nobody could replay */
  readonly log?: string
}

const clashOf = (striker: Player, defender: Player, fight: Settled): Clash => ({
  striker,
  defender,
  isWon: fight.result === WON,
  left: [shareOf(fight, false), shareOf(fight, true)],
  log: fight.uuid,
})

/**
 * The two flags are equal exactly when this role has won: a striker in a won fight or a defender
 * in a lost one. A winner with 50 percent left pays 4 + 12 * 0.5 = 10 HP, and a loser with nothing
 * left pays 25 + 15 = 40.
 */
function lossOf({ striker, isWon, left }: Clash, role: Player): number {
  const isStriker = role === striker
  const [least, more] = isWon === isStriker ? COSTS.winner : COSTS.loser
  const wounds = 1 - left[isStriker ? 0 : 1] / 100
  return least + Math.round(more * wounds)
}

function hurt(role: Player, loss: number): number {
  const { world, state } = role
  const soldier = soldierOf(realmsOf(role), role) as Soldier
  // HP never goes below 0: with 10 HP, a loss of 40 takes only 10. This real loss is returned for
  // the log and the client.
  const lost = Math.min(soldier.hp, loss)
  soldier.hp -= lost
  // Holds the time of the fall, from which the revival is counted, or 0 while the role stands.
  soldier.fell = soldier.hp > 0 ? 0 : world.now()
  keep(role)
  showSoldier(world, homeOfRole(role), state.role_id)
  return lost
}

function goHome(war: Realms, role: Player): void {
  const soldier = soldierOf(war, role)
  if (soldier?.hp === 0) {
    moveTo(role, war.homes[soldier.guild] ?? 0)
  }
}

/**
 * Takes the HP that the defender really lost. Each name in the values must also be a key of
 * LogType, since the cast below keeps the compiler from checking it.
 */
function note(war: Realms, { striker, defender, isWon }: Clash, uid: string, cut: number): void {
  const values = {
    Striker_Name: striker.state.name,
    Striker_ID: striker.state.role_id,
    Striker_Guild_ID: soldierOf(war, striker)?.guild ?? 0,
    Defender_Name: defender.state.name,
    Defender_ID: defender.state.role_id,
    Defender_Guild_ID: soldierOf(war, defender)?.guild ?? 0,
    Result: isWon ? WON : LOST,
    Defender_Cut_Hp: cut,
  }
  const params = Object.entries(values).map(([name, value]) => ({
    key: LogType[name as keyof typeof LogType],
    value: String(value),
  }))
  const log = { uid, time: striker.world.now(), params }
  // Keeps the newest logs and drops the oldest.
  war.logs = [...war.logs, log].slice(-MOST_LOGS)
  for (const one of [striker, defender]) {
    one.push(Tell.realmsLog, log)
  }
}

/** Takes HP off both sides and records the fight. `leave` sends fallen roles home. */
export function settleClash(clash: Clash) {
  const { striker, defender, isWon, log } = clash
  const war = realmsOf(striker)
  const level = rowAt(soldierOf(war, striker)?.position ?? 0)?.level ?? 0
  // A victory in a building of level 3 gives 10 + 15 = 25 points, while a defeat gives 3 at any
  // level.
  const score = isWon ? 10 + 5 * level : 3
  const [own, other] = [hurt(striker, lossOf(clash, striker)), hurt(defender, lossOf(clash, defender))]
  // Fights without a battle log still cost HP and give points, but leave no entry.
  if (log) {
    note(war, clash, log, other)
  }
  // Going home is left to the caller, so that points and results can be handed out while both
  // roles are still in the building.
  const leave = () => {
    for (const role of [striker, defender]) {
      goHome(war, role)
    }
  }
  return { score, own, other, leave }
}

function checkTarget(player: Player, target: Player): FightType {
  const war = realmsOf(player)
  const [own, other] = [soldierOf(war, player), soldierOf(war, target)]
  // The first fault that applies is the answer, so the order matters. A target without a position
  // is sorted out before the positions are compared, as two missing ones would be equal. The
  // player is tested before the guild, since one always shares a guild with oneself.
  const faults: readonly (readonly [applies: boolean, result: FightType])[] = [
    [!other?.position, Fight.TargetInvalid],
    [own?.position !== other?.position, Fight.IsOutside],
    [player === target, Fight.NoMySelf],
    [own?.guild === other?.guild, Fight.NoSameGuild],
    [energyOf(player) < rules().wakan_war_cost, Fight.NoEnergy],
    [(own?.hp ?? 0) <= 0, Fight.NoHp],
  ]
  return faults.find(([applies]) => applies)?.[1] ?? Fight.CanFight
}

export function attack(player: Player, id: number): void {
  const { world } = player
  const target = world.players.get(id) ?? player.refuse(Refused.fight - Fight.TargetInvalid)
  const result = checkTarget(player, target)
  if (result !== Fight.CanFight) {
    // The code of the refusal is the base for fights minus the result.
    player.refuse(Refused.fight - result)
  }
  const begin_seed = seedOf(world)
  const order = { fightId: Duel.realms, seed: begin_seed, rival: toldLineUp(player, target, 'card') }
  // A fight that can't be settled is refused here, before it costs energy or HP.
  const fight = settleFight(player, order) ?? player.refuse(Tip.unknownRequest)
  // Counts the energy recovered up to now. It can't become negative, as checkTarget has compared
  // it with the same cost.
  setEnergy(player, energyOf(player) - rules().wakan_war_cost)
  const { score, own, other, leave } = settleClash(clashOf(player, target, fight))
  player.give([[SCORE, score]])
  // The client gets the seed with which the fight was settled, and is told before fallen roles
  // move.
  player.push(Tell.realmFight, { begin_seed, score, my_del_hp: own, del_hp: other })
  leave()
}

function fightAlone(striker: Player, defender: Player): Clash | null {
  // Such a duel has no log, so note is skipped for it. A defender outside the cast always gets a
  // full fight with a log.
  if (isOfCast(defender) && isForgotten(striker.world, realmsOf(striker))) {
    return { striker, defender, ...duel(striker, defender) }
  }
  const order = { fightId: Duel.realms, seed: seedOf(striker.world), own: lineUpOf(striker), rival: lineUpOf(defender) }
  const outcome = fightAgain(null, order)
  return outcome && clashOf(striker, defender, { ...outcome, uuid: keepLog(striker, outcome) })
}

/** Fights without a client. */
export function strike(striker: Player, defender: Player): void {
  // Position, guild and energy aren't checked here, so callers must choose a fitting rival. If the
  // fight has no outcome, nothing changes on either side.
  const clash = fightAlone(striker, defender)
  const soldier = soldierOf(realmsOf(striker), striker)
  if (clash && soldier) {
    const { score: points, leave } = settleClash(clash)
    score(realmsOf(striker), soldier, points)
    leave()
  }
}
