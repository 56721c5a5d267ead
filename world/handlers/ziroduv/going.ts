// How the war goes on: second by second while somebody looks, minute by minute otherwise.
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
/** seconds for which teams of the cast think: so long at least, and up to so many more */
const [THINKING, HESITATING] = [8, 30] as const
/** fights that the cast begin within a second */
const MOST_FIGHTS = 2
/** minutes that are made up for after a pause */
const MOST_MINUTES = 180
/** buildings for which the cast go to war in a minute in which nobody looks */
const RAIDS = 1

// ---------------------------------------------------------------- what has run out

function endMarchesAndWaits(scene: Scene): void {
  const now = scene.world.now()
  // nobody in most of the minutes that are made up for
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

/** Somebody of the guild can still take something. */
const isInField = (war: War, of: number): boolean =>
  teamsOf(war).some(
    ([, { guild, state }]) => guild === of && (state === Defend || state === Battle || state === XingJun),
  )

/** Once there is a place for it: the cast as often as they fall, a player as long as he has lives. Then he must pay. */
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

// ---------------------------------------------------------------- what the cast decide

const pick = <T>({ world }: Scene, of: readonly T[]): T | undefined => of[Math.floor(world.random() * of.length)]

/** Where its guild already fights, or whatever lies next to it and belongs to others. */
function goalOf(scene: Scene, role: number, team: Team, stage: number): number | undefined {
  const { war } = scene
  const near = ground().near.get(team.at) ?? []
  const open = near.filter((id) => keptFrom(scene, team, id, stage) === 0)
  const foreign = open.filter((id) => ownerOf(war, id) !== team.guild)
  const joined = foreign.find((id) =>
    attackersAt(war, id).some(([other, { guild }]) => other !== role && guild === team.guild),
  )
  // home bases fall late: nobody likes to lose his
  const easy = foreign.filter((id) => ground().types.get(id) !== TdhwBuildType.Guild)
  return joined ?? pick(scene, easy) ?? pick(scene, open)
}

/** Gives whom it attacks where it stands: a rival's role id, 0 for the guard, nobody. */
function victimOf(scene: Scene, { at, guild }: Team): number | undefined {
  const { war } = scene
  const rivals = [...attackersAt(war, at), ...defendersAt(war, at)].filter(
    ([, one]) => one.guild !== guild && one.state === Defend,
  )
  return pick(scene, rivals)?.[0] ?? (ownerOf(war, at) === guild ? undefined : 0)
}

/** Tells whether it has begun a fight. */
function decide(
  scene: Scene,
  role: number,
  team: Team,
  { stage, canFight }: { stage: number; canFight: boolean },
): boolean {
  if (team.vit < rules().role_vit) {
    comeHome(scene, role, team, rules().vit)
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

/** A second has passed, or several. */
export function goOn(scene: Scene, stage: number): void {
  endMarchesAndWaits(scene)
  for (const fight of dueFights(scene)) {
    settle(scene, fight)
  }
  if (isFighting(stage)) {
    leadCast(scene, stage)
  }
}

// ---------------------------------------------------------------- while nobody looks

const strengthOf = (scene: Scene, teams: readonly (readonly [number, Team])[]): number =>
  teams.reduce((sum, [role]) => sum + Number(known(scene.world, role)?.face.power ?? 0), 0)

/** Those that players can look at again are fought all the same. */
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

/** A player finds in his reports who has come for him: nobody drives his team away without a fight. */
function challenge(scene: Scene, goal: number, raiders: readonly [number, Team][], rivals: readonly [number, Team][]) {
  for (const [at, [rival]] of rivals.entries()) {
    const [role, team] = raiders[at] ?? []
    if (role && team && spared(scene, { ...team, at: goal }, rival) === 0) {
      team.at = goal
      attack(scene, role, team, rival)
    }
  }
}

/** One guild after the other takes something next to what it holds, if those who defend it are weaker. */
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
  // what nobody has fought is in nobody's reports, and doesn't count as an attack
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

// ---------------------------------------------------------------- every minute

/** Who holds a building earns by it; those that are left alone are repaired. */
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

/** All minutes since it was asked last; `stageAt` tells in which stage each of them was. */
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
