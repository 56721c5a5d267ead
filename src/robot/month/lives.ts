// Plays half a year without screens, day by day.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { Ask } from '../../../proto'
import { parts } from '../../../world/handlers'
import { lineUpOf } from '../../../world/lineUps'
import { stageOf } from '../../../world/openings'
import type { State } from '../../../world/Player'
import { newcomer, returning, type Visitor } from '../../../world/testing'
import { DAY, WEEK_DAYS } from '../../app/spans'
import { dice } from '../../engine/testing'
import { type Balance, Books } from './books'
import { type Adventures, eventsOf, Regular } from './lookIn'
import { type Name, offersFor, type Person, paidBy, people } from './people'
import { floorsOf, growthOf, pagesOf, type Shares } from './shares'
import { emptyViews } from './vacancies'

export interface Life {
  readonly name: Name
  /** in days */
  readonly length: number
  readonly isQuick: boolean
  /** seed of the player's luck */
  readonly luck: number
  /** a file with the state of a player who has played before */
  readonly from?: string
  /** age of the server in days when the player joins it */
  readonly age?: number
}

/** The results of a day without screens. */
export interface Lived extends Adventures {
  readonly name: Name
  readonly day: number
  readonly stage: number
  readonly power: number
  /** yuan since the first day */
  readonly paid: number
  readonly floors: Shares
  readonly growth: Shares
  readonly balance: Balance
  /** open pages and tabs; `first`: those after twenty minutes */
  readonly pages: { readonly open: readonly string[]; readonly first: readonly string[]; readonly of: number }
  /** rounds of fights for floors that were just won or just lost */
  readonly rounds: readonly number[]
  readonly events: readonly number[]
  readonly errors: readonly string[]
  readonly seconds: number
  readonly megabytes: number
}

/** time away after each visit, as a share of the day */
const AWAY = [1 / 3, 2 / 3] as const
/** on this day every view that the player can open must have content */
const MEGA = 2 ** 20

/** days whose states are saved, so that a later run can go on from them after numbers have changed */
const KEPT: readonly number[] = [3, 7, 14, 17, 30, 40, 90, 130, 180]
const FOLDER = 'built/lives'

function keep(name: Name, day: number, { player }: Visitor): void {
  if (KEPT.includes(day)) {
    mkdirSync(FOLDER, { recursive: true })
    writeFileSync(`${FOLDER}/${name}-${day}.json`, JSON.stringify({ state: player.copyState() }))
  }
}

/** Creates a new player, or loads a saved one. */
function arrive({ luck, from, age = 0 }: Life, books: Books): Visitor {
  const options = { gm: true, random: dice(luck), parts: [...parts, books.part] }
  if (!from) {
    return newcomer({ ...options, age }).visitor
  }
  const { state } = JSON.parse(readFileSync(from, 'utf8')) as { readonly state: State }
  const visitor = returning(state, options)
  const power = Number(lineUpOf(visitor.player).power)
  if (power < Number(state.power)) {
    console.warn(`the player comes back weaker: ${power} after ${state.power}`)
  }
  return visitor
}

/** Buys offers with the money that the player has given until this day. */
function shop(visitor: Visitor, person: Person, day: number): void {
  for (const { id, yuan } of offersFor(person, visitor.player)) {
    if (yuan <= day * person.daily - paidBy(visitor.player)) {
      visitor.ask(Ask.gmCharge, { id })
    }
  }
}

/** Returns the player's state in the evening. */
function standingOf({ visitor: { player }, power, climber, adventures }: Regular, first: readonly string[]) {
  return {
    ...{ stage: stageOf(player), power, paid: paidBy(player), floors: floorsOf(player), growth: growthOf(player) },
    ...{ pages: { ...pagesOf(player), first }, rounds: climber.rounds, events: eventsOf(player), ...adventures },
  }
}

export async function liveThrough(life: Life, tell: (day: Lived) => void): Promise<void> {
  const { name, length } = life
  const person: Person = people[name]
  const errors: string[] = []
  const { warn, error } = console
  console.warn = console.error = (...words) => void errors.push(words.join(' '))
  const books = new Books()
  const visitor = arrive(life, books)
  const { player } = visitor
  books.balance(player)
  const regular = new Regular(visitor, !!person.isQuiet)
  const before = Math.ceil((player.world.now() - player.facts.created) / DAY)
  if (before > 0) {
    // the state was saved in the evening
    regular.leaveFor(DAY * AWAY[1])
  }
  for (let day = before + 1; day <= before + length; day++) {
    const begin = Date.now()
    shop(visitor, person, day)
    regular.sit(true)
    const first = pagesOf(player).open
    regular.leaveFor(DAY * AWAY[0])
    regular.sit(false)
    const lived = { name, day, ...standingOf(regular, first), balance: books.balance(player) }
    keep(name, day, visitor)
    regular.leaveFor(DAY * AWAY[1])
    const empty = day === before + length && length >= WEEK_DAYS && name === 'eager' ? await emptyViews(visitor) : []
    const found = [...errors.splice(0), ...empty.map((view) => `${view} is empty`)]
    const megabytes = Math.round(process.memoryUsage().heapUsed / MEGA)
    tell({ ...lived, errors: found, seconds: (Date.now() - begin) / 1000, megabytes })
  }
  Object.assign(console, { warn, error })
}
