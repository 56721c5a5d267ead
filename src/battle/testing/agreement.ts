// Holds the fights that the world has settled against those that the client has fought.
import type { Message } from '../../../proto'
import { netTeam } from '../../../world/teams'
import { BattleCtr } from '../BattleCtr'
import type { TeamRecord } from '../BattleInput'
import type { FightRecord, FightReport } from '../fightRecords'
import type { NetTeam } from '../service/netTeam'
import { Replays, type StoredFight } from '../service/Replays'
import { SingleFights } from '../service/SingleFights'

/** A fight as one of both has fought it. */
interface Fought {
  readonly teams: readonly [own: NetTeam, rival: NetTeam]
  /** HP at the end, and the deeds of each unit */
  readonly end: Facts
}

const SIDES = ['own', 'rival'] as const
/** differences of a team that are told: one cause has many */
const MOST_TOLD = 4
const KINDS = ['stance', 'couple_stance', 'beauty_stance', 'matrix_stance'] as const

export type Facts = ReadonlyMap<string, number>

/** The values that count in a fight, one a line. */
export function factsOf(team: NetTeam): Facts {
  const units = KINDS.flatMap((kind) => (team[kind] ?? []).map((unit) => ({ name: `${kind} ${unit.pos}`, unit })))
  return new Map(
    units.flatMap(({ name, unit: { code = 0, attribute = [], skills = [] } }): [string, number][] => [
      [name, code],
      ...attribute.map(({ key, value }): [string, number] => [`${name}, attribute ${key}`, Number(value)]),
      ...skills.map(({ key, value }): [string, number] => [`${name}, skill ${key}`, Number(value)]),
    ]),
  )
}

const [HP, DAMAGE] = ['HP at the end', 'damage']

function endOf({ preUnitVo, hurtData, hurtSqData, hurtXianLvData }: FightReport): Facts {
  const sides = [...hurtData, ...hurtSqData, ...hurtXianLvData]
  const damage = sides.flatMap(({ hurtValue }) => Object.entries(hurtValue))
  return new Map([
    ...Object.entries(preUnitVo).map(([slot, { hp }]): [string, number] => [`${HP} of ${slot}`, hp]),
    ...damage.map(([slot, { hurt }]): [string, number] => [`${DAMAGE} of ${slot}`, Number(hurt)]),
  ])
}

export function differences(client: Facts, world: Facts): string[] {
  const names = new Set([...client.keys(), ...world.keys()])
  return [...names]
    .filter((name) => client.get(name) !== world.get(name))
    .map((name) => `${name}: ${client.get(name)} in the client, ${world.get(name)} in the world`)
    .slice(0, MOST_TOLD)
}

function compare(client: Fought, world: Fought): string[] {
  const teams = SIDES.flatMap((side, at) =>
    differences(factsOf(client.teams[at] as NetTeam), factsOf(world.teams[at] as NetTeam)).map(
      (line) => `${side} ${line}`,
    ),
  )
  const ends = differences(client.end, world.end)
  return ends.length > 0 ? [...teams, ...ends] : []
}

/** fights of the client's own that the world hasn't told of yet, and the other way round; those of one challenge in turn */
type Waiting = Map<string, Fought[]>

function take(waiting: Waiting, fight: string): Fought | undefined {
  return waiting.get(fight)?.shift()
}

function keep(waiting: Waiting, fight: string, fought: Fought): void {
  waiting.set(fight, [...(waiting.get(fight) ?? []), fought])
}

const client: Waiting = new Map()
const world: Waiting = new Map()
/** fights that both have fought */
let held = 0
export const fightsHeld = (): number => held

/** Compares the results of both sides, as soon as both have fought the battle. */
function hold(fight: string, fought: Fought, own: Waiting, others: Waiting): string[] {
  const other = take(others, fight)
  if (!other) {
    keep(own, fight, fought)
    return []
  }
  held++
  const lines = own === client ? compare(fought, other) : compare(other, fought)
  return lines.length > 0 ? [`fight ${fight} was settled otherwise than it was fought: ${lines.join('; ')}`] : []
}

/** fights that the world has settled, by their logs: replays show them again */
const settled = new Map<string, Fought>()
/** own side of a replay -> the log that it shows */
const logs = new WeakMap<TeamRecord, string>()

/** Where a stored fight becomes one that can be fought. */
interface Reader {
  recordOf(log: string, stored: StoredFight | null): FightRecord | null
}

function replayed(fight: string, log: string, fought: Fought): string[] {
  const original = settled.get(log)
  const lines = original ? compare(fought, original) : []
  return lines.length > 0 ? [`the replay of fight ${fight} is another one: ${lines.join('; ')}`] : []
}

/** Watches the fights of a test: `tell` is called for each fight with different results in client and world. */
export function watchFights(tell: (line: string) => void): void {
  for (const fights of [client, world, settled]) {
    fights.clear()
  }
  const { computexecuteBattle } = SingleFights.prototype
  BattleCtr.prototype.computexecuteBattle = function (record, ...how) {
    const report = computexecuteBattle.call(this, record, ...how)
    if (report) {
      const { id, seed, challenge_team, rival_team } = report.playerinfos
      const fought: Fought = { teams: [netTeam(challenge_team), netTeam(rival_team)], end: endOf(report) }
      const fight = `${id} with seed ${seed}`
      const log = logs.get(challenge_team)
      const lines = record.is_video ? replayed(fight, log ?? '', fought) : hold(fight, fought, client, world)
      lines.forEach(tell)
    }
    return report
  }
  const { recordOf } = Replays.prototype as unknown as Reader
  Object.assign(BattleCtr.prototype, {
    recordOf(log: string, stored: StoredFight | null) {
      const record = recordOf.call(this, log, stored)
      if (record) {
        logs.set(record.challenge_team, log)
      }
      return record
    },
  })
}

/** Compares the world's result of a fight, and its record for replays, with the client's own. */
export function holdAgainstOwn(
  { uuid, surplus_hp, damage }: Message<'Res_Battle_Result'>,
  stored: StoredFight,
): string[] {
  const named = (what: string, list: typeof damage) =>
    list.map(({ key, value }): [string, number] => [`${what} of ${key}`, Number(value)])
  const end = new Map([...named(HP, surplus_hp), ...named(DAMAGE, damage)])
  const fought: Fought = { teams: [stored.challenge_team, stored.rival_team], end }
  const fight = `${stored.fight_id} with seed ${stored.begin_seed}`
  settled.set(uuid, fought)
  return hold(fight, fought, world, client)
}
