// The course of the war: second by second while players look at it, and otherwise minute by minute.
import { MINUTE } from '../../../src/app/spans'
import { TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import { TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import { REPAIR } from '../../tables/ziroduv/config'
import { credit } from '../guild/records'
import { known } from './faces'
import { attack, capture, end, isTold, settle, spared } from './fights'
import { ground } from './ground'
import { arrive, comeHome, goOut, keptFrom, march } from './moves'
import { tellBuilding, tellLeader } from './telling'
import {
  attackersAt,
  buildingRow,
  buildingsOf,
  defendersAt,
  type Fight,
  hpOf,
  isFighting,
  ownerOf,
  refugeOf,
  rules,
  type Scene,
  setPlace,
  type Team,
  teamsOf,
  type War,
} from './war'

const { Battle, Defend, Revive, XingJun } = TdhwTeamState
/** seconds between two decisions of a cast team: the least, and the random addition */
const [THINKING, HESITATING] = [8, 30] as const
/** fights that the cast begins within a second */
const MOST_FIGHTS = 2
/** minutes that are made up for after a pause */
const MOST_MINUTES = 180
/** buildings that the cast attacks in a minute without players */
const RAIDS = 1

// ---------------------------------------------------------------- marches and revivals

function endMarchesAndWaits(scene: Scene): void {
  const now = scene.world.now()
  // a quick check, since most of the minutes after a pause have nothing to end
  const isDue = ({ until, state }: Team) => until <= now && (state === XingJun || state === Revive)
  if (!Object.values(scene.war.teams).some(isDue)) {
    return
  }
  for (const [role, team] of teamsOf(scene.war)) {
    if (team.until <= now && team.state === XingJun) {
      arrive(scene, role, team)
    } else if (team.until <= now && team.state === Revive) {
      standUp(scene, role, team)
    }
  }
}

/** Whether a team of the guild can still take a building. */
const isInField = (war: War, of: number): boolean =>
  teamsOf(war).some(
    ([, { guild, state }]) => guild === of && (state === Defend || state === Battle || state === XingJun),
  )

/**
 * Revives a team if its guild has a building for it. The cast has no limit; a player's team needs a life, and then the player
 * must pay.
 */
function standUp(scene: Scene, role: number, team: Team): void {
  if (!refugeOf(scene.war, team.guild)) {
    if (!isInField(scene.war, team.guild)) {
      goOut(scene, role, team)
      tellLeader(scene, role)
    }
    return
  }
  if (!team.isPlayers) {
    comeHome(scene, role, team)
  } else if (team.lives > 0) {
    team.lives--
    comeHome(scene, role, team)
  }
}

const dueFights = ({ war, world }: Scene): Fight[] => war.fights.filter(({ until }) => until <= world.now())

// ---------------------------------------------------------------- decisions of the cast

const pick = <T>({ world }: Scene, of: readonly T[]): T | undefined => of[Math.floor(world.random() * of.length)]

/** Chooses the next building: one that the guild attacks already, or else a neighbouring one of another guild. */
function goalOf(scene: Scene, role: number, team: Team, stage: number): number | undefined {
  const { war } = scene
  const near = ground().near.get(team.at) ?? []
  const open = near.filter((id) => keptFrom(scene, team, id, stage) === 0)
  const foreign = open.filter((id) => ownerOf(war, id) !== team.guild)
  const joined = foreign.find((id) =>
    attackersAt(war, id).some(([other, { guild }]) => other !== role && guild === team.guild),
  )
  // avoids the homes of guilds, so that they fall late
  const easy = foreign.filter((id) => ground().types.get(id) !== TdhwBuildType.Guild)
  return joined ?? pick(scene, easy) ?? pick(scene, open)
}

/** Chooses an opponent where the team stands: a role id, 0 for the guards, or undefined for none. */
function victimOf(scene: Scene, { at, guild }: Team): number | undefined {
  const { war } = scene
  const rivals = [...attackersAt(war, at), ...defendersAt(war, at)].filter(
    ([, one]) => one.guild !== guild && one.state === Defend,
  )
  return pick(scene, rivals)?.[0] ?? (ownerOf(war, at) === guild ? undefined : 0)
}

/** Lets a cast team act; tells whether it has begun a fight. */
function decide(
  scene: Scene,
  role: number,
  team: Team,
  { stage, canFight }: { stage: number; canFight: boolean },
): boolean {
  if (team.vit < rules().role_vit) {
    comeHome(scene, role, team)
    return false
  }
  const victim = victimOf(scene, team)
  if (victim !== undefined && spared(scene, team, victim) === 0) {
    if (canFight) {
      attack(scene, role, team, victim)
    }
    return canFight
  }
  const goal = goalOf(scene, role, team, stage)
  if (goal !== undefined) {
    march(scene, role, team, goal)
  }
  return false
}

function leadCast(scene: Scene, stage: number): void {
  const now = scene.world.now()
  let left = MOST_FIGHTS
  for (const [role, team] of teamsOf(scene.war)) {
    if (!team.isPlayers && team.state === Defend && team.next <= now) {
      const canFight = left > 0
      left -= Number(decide(scene, role, team, { stage, canFight }))
      team.next = canFight ? now + THINKING + Math.floor(HESITATING * scene.world.random()) : now + 1
    }
  }
}

/** Runs the seconds since the last call. */
export function goOn(scene: Scene, stage: number): void {
  endMarchesAndWaits(scene)
  for (const fight of dueFights(scene)) {
    settle(scene, fight)
  }
  if (isFighting(stage)) {
    leadCast(scene, stage)
  }
}

// ---------------------------------------------------------------- minutes without players

const strengthOf = (scene: Scene, teams: readonly (readonly [number, Team])[]): number =>
  teams.reduce((sum, [role]) => sum + Number(known(scene.world, role)?.face.power ?? 0), 0)

/** Settles the fights that are due. Only those with a replay are real battles; the others compare the power. */
function skipFights(scene: Scene): void {
  for (const fight of dueFights(scene)) {
    if (isTold(scene.war, fight)) {
      settle(scene, fight)
    } else {
      const [own, other] = [fight.attacker, fight.defender].map((role) =>
        Number(known(scene.world, role)?.face.power ?? 0),
      )
      end(scene, fight, (own ?? 0) >= (other ?? 0))
    }
  }
}

/** Attacks players' teams in a building with real fights, so that the players get reports. */
function challenge(scene: Scene, goal: number, raiders: readonly [number, Team][], rivals: readonly [number, Team][]) {
  for (const [at, [rival]] of rivals.entries()) {
    const [role, team] = raiders[at] ?? []
    if (role && team && spared(scene, { ...team, at: goal }, rival) === 0) {
      team.at = goal
      attack(scene, role, team, rival)
    }
  }
}

/**
 * Lets one guild take a neighbouring building, if its team is stronger than the defenders. Each minute it is another guild's
 * turn.
 */
function raid(scene: Scene): void {
  const { war, world } = scene
  const guilds = Object.keys(war.homes).map(Number)
  const guild = guilds[war.minute % Math.max(1, guilds.length)] ?? 0
  const teams = teamsOf(war)
  const raiders = teams.filter(([, team]) => team.guild === guild && !team.isPlayers && team.state === Defend)
  const around = buildingsOf(war, guild).flatMap((id) => ground().near.get(id) ?? [])
  const fought = new Set(war.fights.map(({ at }) => at))
  const goals = around.filter(
    (id) => ownerOf(war, id) !== guild && ground().types.get(id) !== TdhwBuildType.Guild && !fought.has(id),
  )
  const goal = pick(scene, goals)
  if (goal === undefined || raiders.length === 0) {
    return
  }
  const there = teams.filter(([, one]) => one.at === goal && one.state === Defend && one.guild !== guild)
  const sent = raiders.filter((_, at) => at % 3 === 0)
  if (strengthOf(scene, sent) * (0.5 + world.random()) < strengthOf(scene, there)) {
    return
  }
  const players = there.filter(([, { isPlayers }]) => isPlayers)
  if (players.length > 0) {
    challenge(scene, goal, sent, players)
    return
  }
  for (const [role, team] of there) {
    comeHome(scene, role, team)
  }
  // counts as a capture without fights: no reports, and no attacks
  for (const [, team] of sent) {
    Object.assign(team, { at: goal, score: team.score + buildingRow(goal).score })
  }
  capture(scene, goal, guild)
}

function skipMinute(scene: Scene, stage: number): void {
  skipFights(scene)
  endMarchesAndWaits(scene)
  for (let raids = isFighting(stage) ? RAIDS : 0; raids > 0; raids--) {
    raid(scene)
  }
}

// ---------------------------------------------------------------- minutes

/** Gives points for held buildings, and repairs buildings without a fight. */
function countMinute(scene: Scene): void {
  const { war } = scene
  const attacked = new Set(war.fights.map(({ at }) => at))
  for (const id of ground().types.keys()) {
    const [owner, { score, hp: full }, hp] = [ownerOf(war, id), buildingRow(id), hpOf(war, id)]
    if (owner) {
      credit(war.points, owner, score)
    }
    if (hp < full && !attacked.has(id)) {
      setPlace(war, id, { hp: Math.min(full, hp + REPAIR) })
      tellBuilding(scene, id)
    }
  }
}

/** Runs all minutes since the last call; `stageAt` gives the stage at a time. */
export function goOnMinutes(scene: Scene, stageAt: (time: number) => number): void {
  const { war, world } = scene
  const now = Math.floor(world.now() / MINUTE)
  for (war.minute = Math.min(Math.max(war.minute, now - MOST_MINUTES), now); war.minute < now; ) {
    war.minute++
    const stage = stageAt(war.minute * MINUTE)
    if (isFighting(stage)) {
      countMinute(scene)
    }
    if (scene.watchers.length === 0) {
      skipMinute(scene, stage)
    }
  }
}
