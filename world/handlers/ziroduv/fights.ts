// Fights at buildings: conditions, results and reports.

import type { Draft, Message } from '../../../proto'
import { Tell } from '../../../proto'
import { Duel } from '../../../src/battle/duels'
import { WON } from '../../../src/battle/rules'
import { TdhwTeamState, TdhwTipsType } from '../../../src/mapwar/ziroduv/state'
import { fightAgain } from '../../battles'
import { ZiroDuvTip } from '../../tables/ziroduv/tips'
import { keepLog } from '../battle'
import { seedOf } from '../pvp/seats'
import { guardInfo, guardTeam, infoOf, known } from './faces'
import { fall } from './moves'
import { fightTold, tellAll, tellArrival, tellBuilding, tellFightOver, tellLeader, tellLeaving } from './telling'
import {
  attackersAt,
  buildingRow,
  defendersAt,
  type Fight,
  hpOf,
  ownerOf,
  rules,
  type Scene,
  setPlace,
  type Team,
  teamsOf,
  type War,
} from './war'

/**
 * Carries a fight from the check before it to its consequences. A caller first asks `spared`,
 * because `attack` itself checks nothing; `attack` then records the fight in `war.fights` and
 * marks the teams as busy until its end time. When the fight is due, `settle` drops it, `isWonBy`
 * decides it, and `end` frees the teams and hands over to `beat` for two teams or to `endSiege`
 * for the guards. All of them work on the shared `war`, where defender 0 stands for the guards.
 */
const { Defend, Battle, XingJun } = TdhwTeamState
const [ATTACKER, DEFENDER] = [1, 2] as const
/** seconds of a fight between two teams */
const DUEL_TIME = 12
/** HP that a building loses when its guards are beaten */
const DAMAGE = 10
const SCORES = { guard: 1, kill: 5 } as const
/** each fifth victory in a row is announced to all players */
const HEROIC = 5
const LONGEST = 30

// ---------------------------------------------------------------- conditions

/** Whether other teams stand before the guards: defenders, or attackers of another guild. */
const isBlocked = (war: War, { at, guild }: Team): boolean =>
  defendersAt(war, at).length > 0 ||
  attackersAt(war, at).some(([, one]) => one.guild !== guild && one.state !== XingJun)

/** The tip with the reason why a team can't attack now; 0 if it can. `rival` 0 means the guards. */
export function spared({ war }: Scene, team: Team, rival: number): number {
  const { state, at, guild, vit } = team
  if (state !== Defend) {
    return ZiroDuvTip.noAttack
  }
  // Exactly enough vitality will do: at a cost of 5, a team with 5 may attack and is left with 0.
  // Guards and teams have separate costs, so a team can be too tired for one and fit for the
  // other.
  if (vit < (rival ? rules().role_vit : rules().monster_vit)) {
    return ZiroDuvTip.tired
  }
  if (rival === 0) {
    return ownerOf(war, at) === guild ? ZiroDuvTip.noAttack : isBlocked(war, team) ? ZiroDuvTip.guarded : 0
  }
  const other = war.teams[rival]
  // A rival that is marching, fighting or waiting for its revival can't be attacked, which keeps a
  // team out of two fights at once.
  if (!other || other.guild === guild || other.state !== Defend) {
    return ZiroDuvTip.noAttack
  }
  return other.at === at ? 0 : ZiroDuvTip.elsewhere
}

export function attack(scene: Scene, role: number, team: Team, rival: number): void {
  const { war, world } = scene
  const { role_vit, monster_vit, monster_time } = rules()
  const until = world.now() + (rival ? DUEL_TIME : monster_time)
  const fight = { at: team.at, attacker: role, defender: rival, until }
  war.fights.push(fight)
  team.vit -= rival ? role_vit : monster_vit
  team.attacks += rival ? 0 : 1
  // Both teams leave Defend, so `spared` turns down further attacks by them or on them. The guards
  // have no team, and the empty object takes the assignment instead.
  for (const side of [team, war.teams[rival]]) {
    Object.assign(side ?? {}, { state: Battle, until })
  }
  tellLeader(scene, role)
  tellLeader(scene, rival)
  if (scene.watchers.length > 0) {
    tellAll(scene, Tell.ziroDuvFight, fightTold(scene, fight))
    tellBuilding(scene, team.at)
    warn(scene, role, rival)
  }
}

/** Tells an attacked player who the attacker is. */
function warn({ world, war, watchers }: Scene, role: number, rival: number): void {
  const [team, other] = [war.teams[role], war.teams[rival]]
  const attacked = watchers.find(({ state }) => state.role_id === rival)
  if (attacked && team && other) {
    attacked.push(Tell.ziroDuvTip, {
      tips_type: TdhwTipsType.OwnConntBattle,
      attack: infoOf(world, role, team),
      defense: infoOf(world, rival, other),
    })
  }
}

// ---------------------------------------------------------------- results

export function settle(scene: Scene, fight: Fight): void {
  scene.war.fights = scene.war.fights.filter((one) => one !== fight)
  // The argument is evaluated first, so the battle is fought and its report saved while scores,
  // places and states are still those from before the result.
  end(scene, fight, isWonBy(scene, fight))
}

/** Fights the battle by the clients' rules. A team whose role doesn't exist any more loses. */
export function isWonBy(scene: Scene, fight: Fight): boolean {
  const { war, world } = scene
  const own = known(world, fight.attacker)?.team
  const rival = fight.defender ? known(world, fight.defender)?.team : guardTeam(war, fight.at)
  const outcome = own && rival ? fightAgain(null, { fightId: Duel.ziroduv, seed: seedOf(world), own, rival }) : null
  // Without an outcome one side has no line-up: a missing attacker loses, and a missing opponent
  // gives the attacker the win without a battle or a report.
  const isWon = !!own && (!outcome || outcome.result === WON)
  const attacker = world.players.get(fight.attacker)
  if (outcome && attacker && isTold(war, fight)) {
    report(scene, fight, isWon, keepLog(attacker, outcome))
  }
  return isWon
}

/** Applies the result of a fight. */
export function end(scene: Scene, fight: Fight, isWon: boolean): void {
  const { war } = scene
  const [team, other] = [war.teams[fight.attacker], war.teams[fight.defender]]
  tellFightOver(scene, fight)
  // Must come before the results below: `fall` sets the loser to Revive, which this reset to
  // Defend would otherwise overwrite.
  for (const [role, side] of [
    [fight.attacker, team],
    [fight.defender, other],
  ] as const) {
    Object.assign(side ?? {}, { state: Defend, until: 0 })
    tellLeader(scene, role)
  }
  // If a team named in the fight is gone from `war.teams`, neither branch applies, and nobody
  // scores or falls.
  if (team && other) {
    const [winner, loser] = isWon ? [fight.attacker, fight.defender] : [fight.defender, fight.attacker]
    beat(scene, winner, loser)
  } else if (team && !fight.defender) {
    endSiege(scene, fight, team, isWon)
  }
  tellBuilding(scene, fight.at)
}

function beat(scene: Scene, winner: number, loser: number): void {
  const { war, world, watchers } = scene
  const [team, fallen] = [war.teams[winner] as Team, war.teams[loser] as Team]
  Object.assign(team, { score: team.score + SCORES.kill, kills: team.kills + 1, row: team.row + 1 })
  // Uses the row already raised above: victories 5, 10 and 15 reach all watchers, the others just
  // those of the two guilds. The row starts again at 0 when the team falls.
  const isHeroic = team.row % HEROIC === 0
  const concerned = watchers.filter(({ state }) => isHeroic || [team.guild, fallen.guild].includes(state.guild ?? 0))
  for (const player of concerned) {
    player.push(Tell.ziroDuvTip, {
      tips_type: TdhwTipsType.Jsha,
      attack: infoOf(world, winner, team),
      defense: infoOf(world, loser, fallen),
      kill_count: team.row,
    })
  }
  // Comes last, since a fall clears the loser's row and may move it to another building; the
  // messages above are built from its data before that.
  fall(scene, loser, fallen)
}

function endSiege(scene: Scene, { at, attacker }: Fight, team: Team, isWon: boolean): void {
  if (!isWon) {
    fall(scene, attacker, team)
    return
  }
  team.score += SCORES.guard
  // the attacker's guild may have taken the building in the meantime
  if (ownerOf(scene.war, at) === team.guild) {
    return
  }
  // From 30 HP, two wins leave 20 and 10; the third reaches 0, which adds the building's own score
  // to the point for the guards and captures it.
  const hp = hpOf(scene.war, at) - DAMAGE
  if (hp > 0) {
    setPlace(scene.war, at, { hp })
  } else {
    team.score += buildingRow(at).score
    capture(scene, at, team.guild)
  }
}

/** Gives a building to a guild. Teams that are there or on their way change their side. */
export function capture(scene: Scene, building: number, guild: number): void {
  // Replaces the whole record, so HP stored under the former owner don't carry over.
  scene.war.places[building] = { guild }
  for (const [role, team] of teamsOf(scene.war)) {
    if (team.state === XingJun && team.to === building && team.guild === guild) {
      tellLeaving(scene, role, building)
    } else if (team.at === building && (team.state === Defend || team.state === Battle)) {
      tellLeaving(scene, role, building)
      tellArrival(scene, role)
    }
  }
}

// ---------------------------------------------------------------- reports

/** Whether the fight is saved for replays, as all fights of guilds with players are. */
export function isTold({ teams }: War, { attacker, defender }: Fight): boolean {
  const guilds = new Set(
    Object.values(teams)
      .filter(({ isPlayers }) => isPlayers)
      .map(({ guild }) => guild),
  )
  // A cast team's fight counts too, as long as its guild has a player's team. The guards have no
  // team and fall back to guild 0.
  return [attacker, defender].some((role) => guilds.has(teams[role]?.guild ?? 0))
}

function report(scene: Scene, { at, attacker, defender }: Fight, isWon: boolean, uuid: string): void {
  const { world, war, home } = scene
  const infoAt = (role: number): Draft<Message<'Tdhw_Role'>> => {
    const team = war.teams[role]
    return team ? infoOf(world, role, team) : guardInfo(war, at)
  }
  const row = {
    id: at,
    attack: infoAt(attacker),
    defense: infoAt(defender),
    result: isWon ? ATTACKER : DEFENDER,
    time: world.now(),
    uuid,
  }
  const all = world.common('ziroduvReports', home)
  // A siege is stored for the attacker alone, as the guards have no team; a duel goes to both
  // roles. The newest rows are kept, so the 31st pushes out the first.
  for (const role of [attacker, defender].filter((one) => war.teams[one])) {
    all[role] = [...(all[role] ?? []), row].slice(-LONGEST)
  }
}
