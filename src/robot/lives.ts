// Half a year without a screen, day by day.
import { Ask } from '../../proto'
import { parts } from '../../world/handlers'
import { newcomer } from '../../world/testing'
import { DAY } from '../app/spans'
import { dice } from '../engine/testing'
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
  /** where his chance begins */
  readonly luck: number
}

/** What a day without a screen was like. */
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
  /** pages and tabs; the first ones after twenty minutes */
  readonly pages: { readonly open: readonly string[]; readonly first: readonly string[]; readonly of: number }
  /** of fights for floors that he has only just won, or lost */
  readonly rounds: readonly number[]
  readonly events: readonly number[]
  readonly errors: readonly string[]
  readonly seconds: number
  readonly megabytes: number
}

/** how long he is away after each look, as shares of the day */
const AWAY = [1 / 3, 2 / 3] as const
/** of whoever has seen it all: all that he can open must hold something by then */
const WEEK = 7
const MEGA = 2 ** 20

export async function liveThrough({ name, length, luck }: Life, tell: (day: Lived) => void): Promise<void> {
  const person: Person = people[name]
  const errors: string[] = []
  console.warn = console.error = (...words) => void errors.push(words.join(' '))
  const books = new Books()
  const { visitor } = newcomer({ gm: true, random: dice(luck), parts: [...parts, books.part] })
  const { player } = visitor
  const regular = new Regular(visitor, !!person.isQuiet)
  for (let day = 1; day <= length; day++) {
    const begin = Date.now()
    for (const { id, yuan } of offersFor(person, player)) {
      if (yuan <= day * person.daily - paidBy(player)) {
        visitor.ask(Ask.gmCharge, { id })
      }
    }
    regular.sit(true)
    const first = pagesOf(player).open
    regular.leaveFor(DAY * AWAY[0])
    regular.sit(false)
    const lived = {
      ...{ name, day, stage: player.get(1, 1), power: regular.power, paid: paidBy(player) },
      ...{ floors: floorsOf(player), growth: growthOf(player), balance: books.balance(player) },
      ...{ pages: { ...pagesOf(player), first }, rounds: regular.climber.rounds, events: eventsOf(player) },
      ...regular.adventures,
    }
    regular.leaveFor(DAY * AWAY[1])
    const empty = day === length && length >= WEEK && name === 'eager' ? await emptyViews(visitor) : []
    const found = [...errors.splice(0), ...empty.map((view) => `${view} is empty`)]
    const megabytes = Math.round(process.memoryUsage().heapUsed / MEGA)
    tell({ ...lived, errors: found, seconds: (Date.now() - begin) / 1000, megabytes })
  }
}
