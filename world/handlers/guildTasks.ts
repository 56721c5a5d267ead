import { Ask, Tell } from '../../proto'
import { GuildTaskDayActiveVal, GuildTaskVal } from '../../src/guild/tasks/GuildTaskVal'
import { ResAwardType } from '../../src/items/gain/award'
import { knownCast } from '../cast/cast'
import { isOfCast, isUp } from '../cast/people'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { deedsNow, measured } from '../measures'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { GuildTip } from '../tables/guild'
import { guildTasks as tasks } from '../tables/guild/tasks'
import type { World } from '../World'
import { keepOwed } from './dues'
import { earn } from './guild/growth'
import { type Guild, guildOf, rolesOf } from './guild/records'

declare module '../Commons' {
  interface Commons {
    /** guild -> the points that its members have earned on `day` */
    guildActive: { [guild: number]: { day: number; points: number } }
  }
}
declare module '../Player' {
  interface State {
    /** the guild for which the player does tasks, and the player's measures before that */
    guildTasks?: { guild: number; since: { [measure: string]: number } }
  }
}

const [TASKS, ACTIVE] = [ModuleId.GuildTaskModel, 409]
const { resetTime, dayActiveGetProgress } = GuildTaskVal.Keys
/** points that a role of the cast earns within an hour, and the chance that it does */
const [BY_CAST, CHANCE] = [10, 0.2]
const LEVELS_TASK = 5

type Task = (typeof tasks)[number]

const progressOf = (player: Player, { measure, target }: Task): number =>
  Math.min(target, measured(player, measure, player.facts.guildTasks?.since))

/** Sends progress that has changed. */
function tellProgress(player: Player): void {
  const news = tasks
    .map((task) => [task.task_id, progressOf(player, task)] as const)
    .filter(([key, value]) => player.get(TASKS, key) !== value)
  if (news.length > 0) {
    player.set(TASKS, Object.fromEntries(news))
  }
}

// ---------------------------------------------------------------- points of the guild

function pointsOf(role: Player): number {
  const { day, points } = role.common('guildActive')[role.state.guild ?? 0] ?? { day: 0, points: 0 }
  return day === role.world.today() ? points : 0
}

function tellPoints(role: Player): void {
  const { Keys } = GuildTaskDayActiveVal
  const data = [
    { key: Keys.dayActive, value: pointsOf(role) },
    { key: Keys.resetTime, value: midnightOf(role.world.today() + 1) },
  ]
  role.push(Tell.guildModule, { type: ACTIVE, data })
}

/** Adds points to the guild and to the role's own activity. */
function countPoints(role: Player, more: number): void {
  const guild = guildOf(role)
  if (guild) {
    role.common('guildActive')[guild.id] = { day: role.world.today(), points: pointsOf(role) + more }
    earn(role, more)
  }
}

function tellMembers(role: Player): void {
  const guild = guildOf(role)
  for (const one of guild ? rolesOf(role.world, guild).filter(({ isOnline }) => isOnline) : []) {
    tellPoints(one)
  }
}

function addPoints(role: Player, more: number): void {
  countPoints(role, more)
  tellMembers(role)
}

// ---------------------------------------------------------------- claims

const isDue = (player: Player, task: Task): boolean =>
  player.get(TASKS, task.id) === 0 && progressOf(player, task) >= task.target

function claimTask(player: Player, id: number): Task {
  const task = tasks.find((one) => one.id === id && isDue(player, one)) ?? player.refuse(Tip.unknownRequest)
  player.set(TASKS, { [id]: 1 })
  player.award(ResAwardType.CommonTips, task.award)
  return task
}

/** Whether the player does today's tasks for the present guild. */
const isBusy = ({ facts, world }: Player): boolean =>
  facts.day === world.today() && !!facts.guild && facts.guildTasks?.guild === facts.guild

/** Claims all open milestones. */
function claimMilestones(player: Player): void {
  const last = player.get(TASKS, dayActiveGetProgress)
  const due = cfg
    .get('GuildTask')
    .get('AchiveReward')
    .values.filter(({ id, point_sum }) => id > last && point_sum <= pointsOf(player))
  if (due.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(TASKS, { [dayActiveGetProgress]: Math.max(...due.map(({ id }) => id)) })
  player.award(0, together(due.flatMap(({ award }) => award)))
}

/** Begins the tasks for a guild; former deeds don't count. */
function begin(player: Player): void {
  player.state.guildTasks = { guild: player.state.guild ?? 0, since: deedsNow(player) }
  tellProgress(player)
  tellPoints(player)
}

/**
 * Sends the awards of finished tasks by mail. The points of all players count before the first award, since they open milestones
 * for each of them. The guild doesn't hear of these points here.
 */
function settle(players: readonly Player[]): void {
  const finished = players.map((player) => ({ player, due: tasks.filter((task) => isDue(player, task)) }))
  for (const { player, due } of finished.filter((one) => one.due.length > 0)) {
    countPoints(
      player,
      due.reduce((sum, { point }) => sum + point, 0),
    )
  }
  for (const { player, due } of finished) {
    const claims = due.map(
      ({ id }) =>
        () =>
          void claimTask(player, id),
    )
    keepOwed(player, { name: '宗门任务', claims: [...claims, () => claimMilestones(player)] })
  }
}

/** Pays open tasks at midnight, while the guild's points are still those of the old day. */
function settleAll(world: World): void {
  const yesterday = world.today() - 1
  const busy = [...world.players.values()].filter(
    (player) => player.facts.guild && player.facts.guildTasks && player.facts.day === yesterday && !isOfCast(player),
  )
  world.clock.makeUp(world.now() - 1, () => settle(busy))
}

/** Pays the open tasks of all members, before their guild is dissolved. */
export function settleGuild(world: World, guild: Guild): void {
  settle(rolesOf(world, guild).filter((role) => !isOfCast(role) && isBusy(role)))
}

/** For developers: gives the player finished and claimed tasks. */
export function showTasks(player: Player): void {
  player.state.guildTasks = { guild: player.state.guild ?? 0, since: { income: -1, waves: -20, partnerLevels: -10 } }
  addPoints(player, 120)
  player.set(TASKS, { [LEVELS_TASK]: 1, [dayActiveGetProgress]: 1 })
  tellProgress(player)
}

export const guildTasks = part({
  name: 'guildTasks',
  isOnlyShown: true,
  commons: { guildActive: () => ({}) },
  day(player) {
    const unclaimed = Object.fromEntries(tasks.map(({ id }) => [id, 0]))
    player.set(TASKS, { ...unclaimed, [resetTime]: midnightOf(player.world.today() + 1), [dayActiveGetProgress]: 0 })
    begin(player)
  },
  login: tellPoints,
  second(player) {
    if ((player.state.guildTasks?.guild ?? 0) !== (player.state.guild ?? 0)) {
      player.attempt(() => begin(player))
    }
  },
  leavesGuild(player) {
    if (isBusy(player)) {
      settle([player])
      tellMembers(player)
    }
  },
  did(player) {
    if (player.state.guild && player.state.guildTasks?.guild === player.state.guild) {
      tellProgress(player)
    }
  },
  clock: {
    // runs before the cast earns points of the new day
    day: settleAll,
    hour(world) {
      for (const role of world.servers.flatMap(({ id }) => knownCast(world, id))) {
        if (isUp(role) && world.random() < CHANCE) {
          addPoints(role, BY_CAST * world.clock.span)
        }
      }
    },
  },
  requests: {
    [Ask.claimGuildGift](player, { type, id }) {
      if (!guildOf(player)) {
        player.refuse(GuildTip.gone)
      }
      if (type === GuildTaskVal.GetGiftType.self) {
        addPoints(player, claimTask(player, id).point)
      } else {
        claimMilestones(player)
      }
    },
  },
})
