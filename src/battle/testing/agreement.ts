// Holds the fights that the world has settled against those that the client has fought.
import type { Message } from '../../../proto'
import { netTeam } from '../../../world/teams'
import { BattleCtr } from '../BattleCtr'
import type { NetTeam } from '../service/netTeam'
import type { StoredFight } from '../service/Replays'
import { SingleFights } from '../service/SingleFights'

/** A fight as one of both has fought it. */
interface Fought {
  readonly teams: readonly [own: NetTeam, rival: NetTeam]
  /** HP at the end, by slot */
  readonly hps: { readonly [slot: string]: number }
}

const SIDES = ['own', 'rival'] as const
/** differences of a team that are told: one cause has many */
const MOST_TOLD = 4
const KINDS = ['stance', 'couple_stance', 'beauty_stance', 'matrix_stance'] as const

type Facts = ReadonlyMap<string, number>

/** What counts in a fight, one fact a line. */
function factsOf(team: NetTeam): Facts {
  const units = KINDS.flatMap((kind) => (team[kind] ?? []).map((unit) => ({ name: `${kind} ${unit.pos}`, unit })))
  return new Map(
    units.flatMap(({ name, unit: { code = 0, attribute = [], skills = [] } }): [string, number][] => [
      [name, code],
      ...attribute.map(({ key, value }): [string, number] => [`${name}, attribute ${key}`, Number(value)]),
      ...skills.map(({ key, value }): [string, number] => [`${name}, skill ${key}`, Number(value)]),
    ]),
  )
}

function differences(client: Facts, world: Facts): string[] {
  const names = new Set([...client.keys(), ...world.keys()])
  return [...names]
    .filter((name) => client.get(name) !== world.get(name))
    .map((name) => `${name}: ${client.get(name)} in the client, ${world.get(name)} in the world`)
    .slice(0, MOST_TOLD)
}

const facts = (values: { readonly [name: string]: number }): Facts => new Map(Object.entries(values))

function compare(client: Fought, world: Fought): string[] {
  const teams = SIDES.flatMap((side, at) =>
    differences(factsOf(client.teams[at] as NetTeam), factsOf(world.teams[at] as NetTeam)).map(
      (line) => `${side} ${line}`,
    ),
  )
  const ends = differences(facts(client.hps), facts(world.hps)).map((line) => `HP at the end in slot ${line}`)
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

/** What comes of it when one side has fought it: nothing until the other one has, too. */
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

/** Somebody plays: from now on `tell` hears of each fight that his client has fought otherwise than the world. */
export function watchFights(tell: (line: string) => void): void {
  client.clear()
  world.clear()
  const { computexecuteBattle } = SingleFights.prototype
  BattleCtr.prototype.computexecuteBattle = function (record, ...how) {
    const report = computexecuteBattle.call(this, record, ...how)
    if (report && !record.is_video) {
      const { id, seed, challenge_team, rival_team } = report.playerinfos
      const hps = Object.fromEntries(Object.entries(report.preUnitVo).map(([slot, { hp }]) => [slot, hp]))
      const fought: Fought = { teams: [netTeam(challenge_team), netTeam(rival_team)], hps }
      hold(`${id} with seed ${seed}`, fought, client, world).forEach(tell)
    }
    return report
  }
}

/** What the world tells of a fight, and how it keeps it for replays, against the client's own. */
export function holdAgainstOwn({ surplus_hp }: Message<'Res_Battle_Result'>, stored: StoredFight): string[] {
  const hps = Object.fromEntries(surplus_hp.map(({ key, value }) => [key, Number(value)]))
  const fought: Fought = { teams: [stored.challenge_team, stored.rival_team], hps }
  return hold(`${stored.fight_id} with seed ${stored.begin_seed}`, fought, world, client)
}
