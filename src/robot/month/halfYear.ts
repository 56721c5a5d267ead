// Prints the tables of quick months and names the values out of bounds.
import { things } from './books'
import { bounds, type Range, SHOWN } from './bounds'
import type { Lived } from './lives'
import type { Name } from './people'
import { modes, type Shares, WONDERLAND } from './shares'

type Lives = readonly Lived[]

/**
 * Both limits are inclusive: a day with 6 or 16 events passes, one with 5 or 17 is named by
 * faultsOfDays.
 */
const [FEWEST_EVENTS, MOST_EVENTS] = [6, 16]
const [WEEK, MONTH] = [7, 30]
const percent = (share: number, digits = 0): string => `${(100 * share).toFixed(digits)}%`
/**
 * The divisor is at least 1, so an empty list gives 0 instead of NaN.
 */
const mean = (all: readonly number[]): number => all.reduce((sum, one) => sum + one, 0) / Math.max(1, all.length)
/**
 * Sorts a copy, because sort would reorder the caller's list. An even count takes the upper of the
 * two middle values: 1, 2, 3, 4 gives 3. An empty list gives 0.
 */
const median = (all: readonly number[]): number => [...all].sort((a, b) => a - b)[Math.floor(all.length / 2)] ?? 0
/** rounded as in the tables */
const inPercent = (share: number): number => Math.round(100 * share) / 100
/**
 * Both ends of the range belong to it.
 */
const isIn = (value: number, [from, to]: Range): boolean => value >= from && value <= to
/**
 * Shortens from ten thousand on: 9999 stays 9999, 12345 becomes 12k and 2500000 becomes 2.5M.
 */
const short = (count: number): string =>
  count >= 1e6
    ? `${(count / 1e6).toFixed(1)}M`
    : count >= 1e4
      ? `${Math.round(count / 1e3)}k`
      : String(Math.round(count))

// ---------------------------------------------------------------- values from the days

const at = (lives: Lives, day: number): Lived | undefined => lives.find((one) => one.day === day)
/** Returns this day and the days before it. */
const until = (lives: Lives, day: number, count: number): Lives =>
  lives.filter((one) => one.day > day - count && one.day <= day)

/** Returns the growth of strength a day, averaged over the last days: the longer a player plays, the more of them. */
function gainOf(lives: Lives, day: number): number {
  // A quarter of the days played, rounded up and capped at 30: day 10 looks back 3 days, and from
  // day 117 on it is the full 30.
  const span = Math.min(MONTH, Math.ceil(day / 4))
  const [now, before] = [at(lives, day), at(lives, day - span)]
  // The growth compounds, so the ratio is spread by a root: from 1000 to 1331 in 3 days is 1.331
  // ** (1/3) - 1, or 10% a day. If either day has no record, as on day 1, the result is 0.
  return now && before ? (now.power / before.power) ** (1 / span) - 1 : 0
}

interface Wall {
  readonly from: number
  readonly days: number
}

/** modes that begin again each week: they always have a floor to win */
const WEEKLY: readonly string[] = ['law', WONDERLAND]

/** Returns the longest time without a change of a value, between its first change and its end. */
function longestWall(lives: Lives, value: (day: Lived) => number, end = Number.POSITIVE_INFINITY): Wall {
  // The walk expects the days in ascending order. An empty list leaves a wall of 0 days.
  let since = lives[0]?.day ?? 0
  let longest: Wall = { from: since, days: 0 }
  for (const [index, one] of lives.entries()) {
    const now = value(one)
    // The start stays only while the value is above 0, below the end and the same as on the day
    // before; otherwise the count begins anew on this day. The first day has no predecessor and is
    // compared with itself.
    since = now > 0 && now < end && now === value(lives[index - 1] ?? one) ? since : one.day
    // The length is a difference of day numbers: the same stage on days 5, 6 and 7 is a wall of 2
    // days from day 5. Of walls equally long, the earliest is kept.
    longest = one.day - since > longest.days ? { from: since, days: one.day - since } : longest
  }
  return longest
}

/**
 * Returns the average lead in days of one player over another until this day: the days until the other is as strong, or until
 * his last day.
 */
function leadOf(ahead: Lives, behind: Lives, day: number, days: number): number {
  const leads = until(ahead, day, days).map((one) => {
    // Finds the first day on which the other has at least this power. If he never gets there, his
    // last day stands in, so the lead is then only a lower limit; faultsOfMoney allows for that.
    const later = behind.find(({ power }) => power >= one.power) ?? behind.at(-1)
    // Reaching on day 16 the power that the leader had on day 10 is a lead of 6 days. If the other
    // was there earlier, the number is negative. Without any days of the other, the lead is 0.
    return (later?.day ?? one.day) - one.day
  })
  return Math.round(mean(leads))
}

/**
 * Averages over the days on record, so on day 3 the sum is divided by 3 and not by 7.
 */
const incomeOf = (lives: Lives, day: number, thing: (typeof things)[number]): number =>
  mean(until(lives, day, WEEK).map(({ balance }) => balance.gained[thing]))

const duelsOf = (lives: Lives) => lives.flatMap(({ duels }) => duels?.fights ?? [])
/**
 * Odds of 1 mean equal line-ups; the bound is the distance from 1 allowed in either direction.
 */
const evenOf = (lives: Lives) => duelsOf(lives).filter(({ odds }) => Math.abs(odds - 1) <= bounds.arena.even)
const shareWon = (fights: readonly { readonly isWon: boolean }[]): number =>
  mean(fights.map(({ isWon }) => Number(isWon)))

// ---------------------------------------------------------------- tables

type Cell = (day: number) => string | undefined

function printTable(
  title: string,
  days: readonly number[],
  rows: readonly (readonly [name: string, cell: Cell])[],
): void {
  // The title takes 32 characters, which matches the indent of 2 plus 30 for the names below, so
  // the columns of 14 stay aligned.
  console.log(`\n${title.padEnd(32)}${days.map((day) => `day ${day}`.padStart(14)).join('')}`)
  for (const [name, cell] of rows) {
    console.log(`  ${name.padEnd(30)}${days.map((day) => (cell(day) ?? '-').padStart(14)).join('')}`)
  }
}

const shareRows = (lives: Lives, names: readonly string[], shares: (day: Lived) => Shares) =>
  names.map((name): readonly [string, Cell] => [
    name,
    (day) => {
      const one = at(lives, day)
      // A name without a share on that day stays undefined and is printed as a dash, while a share
      // of 0 is printed as 0%.
      const share = one && shares(one)[name]
      return share === undefined ? undefined : percent(share)
    },
  ])

function printLife(name: Name, lives: Lives): void {
  const last = lives.at(-1)
  if (!last) {
    return
  }
  // The last day is added separately and excluded from the filter, so it is shown exactly once
  // even if SHOWN contains it. Days without a record get no column.
  const days = [...SHOWN.filter((day) => day < last.day && at(lives, day)), last.day]
  // Turns a function of a day's record into a cell that takes a day number, with undefined for a
  // day that isn't there.
  const of =
    (cell: (one: Lived) => string): Cell =>
    (day) => {
      const one = at(lives, day)
      return one && cell(one)
    }
  printTable(`== ${name}`, days, [
    ['stage', of(({ stage }) => `${stage}`)],
    ['power', of(({ power }) => `${power}`)],
    ['strength gained a day', (day) => percent(gainOf(lives, day), 1)],
    ['paid', of(({ paid }) => `${paid}`)],
    ['pages open', of(({ pages }) => `${pages.open.length}/${pages.of}`)],
    ['rounds at the edge, median', (day) => `${median(until(lives, day, WEEK).flatMap(({ rounds }) => rounds))}`],
    ['arena: place', of(({ duels }) => (duels ? `${duels.place}/${duels.of}` : '-'))],
    ['arena: won in the last week', (day) => percent(shareWon(duelsOf(until(lives, day, WEEK))))],
    ['fairyland: path, last rounds', of(({ walk }) => (walk ? `${percent(walk.share)} ${walk.rounds}` : '-'))],
    ['ruins: layers', of(({ ruins }) => `${ruins ?? '-'}`)],
  ])
  printTable(
    'floors won',
    days,
    shareRows(lives, modes, ({ floors }) => floors),
  )
  // The rows come from the growth of the last day; a ladder that is missing on an earlier day
  // shows a dash there.
  printTable(
    'growth',
    days,
    shareRows(lives, Object.keys(last.growth), ({ growth }) => growth),
  )
  printTable(
    'income a day > left over',
    days,
    things.map((thing) => [
      thing,
      of(({ day, balance }) => `${short(incomeOf(lives, day, thing))} > ${short(balance.left[thing])}`),
    ]),
  )
  const wall = longestWall(lives, ({ stage }) => stage)
  console.log(`  longest wall of the road: ${wall.days} days from day ${wall.from} on`)
  for (const [index, { day, pages }] of lives.slice(0, WEEK).entries()) {
    // Each day is compared with the one before; the first has none and is compared with the pages
    // open at the first look.
    const before = lives[index - 1]?.pages.open ?? pages.first
    const opened = pages.open.filter((page) => !before.includes(page))
    console.log(
      `  opened on day ${day}: ${index === 0 ? `${pages.first.length} pages at once, then ` : ''}${opened.join(', ')}`,
    )
  }
  console.log(`  arena, even line-ups: ${percent(shareWon(evenOf(lives)))} of ${evenOf(lives).length} won`)
}

// ---------------------------------------------------------------- values out of bounds

const isAsked = <Bound>(lives: Lives, of: { readonly [day: number]: Bound }): [Lived, Bound][] =>
  Object.entries(of).flatMap(([day, bound]): [Lived, Bound][] => {
    // Object keys are strings, so the day is converted before the search. Days that weren't played
    // are dropped, and a shorter run is not measured by their bounds.
    const one = at(lives, Number(day))
    return one ? [[one, bound]] : []
  })

const listed = (shares: readonly (readonly [name: string, share: number])[]): string =>
  shares.map(([name, share]) => `${name} ${percent(share)}`).join(', ')

function* faultsOfPlan(lives: Lives): Generator<string> {
  for (const [{ day, floors }, range] of isAsked(lives, bounds.floors)) {
    // rounded as in the table
    const wrong = Object.entries(floors).filter(([, share]) => !isIn(inPercent(share), range))
    if (wrong.length > 0) {
      yield `day ${day}: floors won, not ${range.map((one) => percent(one)).join(' to ')}: ${listed(wrong)}`
    }
  }
  for (const [{ day, growth }, most] of isAsked(lives, bounds.growth)) {
    const wrong = Object.entries(growth).filter(([, share]) => share > most)
    if (wrong.length > 0) {
      yield `day ${day}: growth, at most ${percent(most)}: ${listed(wrong)}`
    }
  }
  for (const [{ day }, least] of isAsked(lives, bounds.strength)) {
    const gain = gainOf(lives, day)
    if (gain < least) {
      yield `day ${day}: ${percent(gain, 1)} of strength gained a day, at least ${percent(least, 1)}`
    }
  }
}

function* faultsOfModes(lives: Lives): Generator<string> {
  const { month, first, later } = bounds.wall
  // The days are cut in two, because each part has its own limit. A standstill across the cut is
  // measured separately on each side.
  for (const [part, most] of [
    [lives.filter(({ day }) => day <= month), first],
    [lives.filter(({ day }) => day > month), later],
  ] as const) {
    const wall = longestWall(part, ({ stage }) => stage)
    if (wall.days > most) {
      yield `the road stands still for ${wall.days} days from day ${wall.from} on, at most ${most}`
    }
  }
  for (const mode of modes.filter((one) => !WEEKLY.includes(one))) {
    // Shifts the share by 1, since longestWall ignores values of 0 and below. A mode without a
    // share becomes 0 and is no wall, a mode stuck at 0% becomes 1 and is one, and a finished mode
    // becomes 2, which is the end and no wall either.
    const wall = longestWall(lives, ({ floors }) => 1 + (floors[mode] ?? -1), 2)
    if (wall.days > bounds.still) {
      yield `${mode} stands still for ${wall.days} days from day ${wall.from} on, at most ${bounds.still}`
    }
  }
}

function* faultsOfThings(lives: Lives): Generator<string> {
  for (const thing of things) {
    const { days, from } = bounds.left
    // Measures the stock in multiples of what the given number of days bring: with 30 days, an
    // income of 20 and 900 left over, it is 900 / 600 = 1.5. An income below 1 counts as 1, which
    // also avoids a division by 0.
    const monthsOf = (one: Lived) => one.balance.left[thing] / (days * Math.max(1, incomeOf(lives, one.day, thing)))
    const wrong = lives.filter((one) => one.day >= from && monthsOf(one) > 1)
    const [begin] = wrong
    // An empty list has no first day, and the check also keeps Math.max from running on no values.
    // The day named is the earliest one, the number the worst of all.
    if (begin) {
      const worst = Math.max(...wrong.map(monthsOf))
      yield `${thing}: more left over than ${days} days bring, from day ${begin.day} on (${wrong.length} days, up to ${worst.toFixed(1)} times)`
    }
  }
}

/** the mean of fewer fights says nothing */
const SAMPLES = 20

function* faultsOfFights(lives: Lives): Generator<string> {
  const rounds = median(lives.flatMap((one) => one.rounds))
  if (!isIn(rounds, bounds.rounds)) {
    yield `fights at the edge take ${rounds} rounds, not ${bounds.rounds.join(' to ')}`
  }
  const walks = lives.flatMap(({ walk }) => walk ?? [])
  const finished = mean(walks.map(({ share }) => Number(share === 1)))
  // Counts single fights and not days: each entry of at most one round is idle.
  const idle = mean(walks.flatMap((walk) => walk.rounds.map((one) => Number(one <= 1))))
  if (walks.length >= SAMPLES && !isIn(finished, bounds.fairyland.finished)) {
    yield `the fairyland's path is finished on ${percent(finished)} of the days`
  }
  if (walks.length >= SAMPLES && idle > bounds.fairyland.idle) {
    yield `${percent(idle)} of the last fights of the fairyland are over at once`
  }
  // Takes the days divisible by 3. The comparison with undefined keeps days with 0 layers in the
  // average, which a plain truth test would drop.
  const layers = lives.flatMap(({ ruins, day }) => (ruins !== undefined && day % 3 === 0 ? ruins : []))
  if (layers.length >= SAMPLES && !isIn(mean(layers), bounds.ruins)) {
    yield `${mean(layers).toFixed(1)} layers of the ruins are passed on average`
  }
}

function* faultsOfArena(lives: Lives): Generator<string> {
  const { place, newcomer, half } = bounds.arena
  for (const [{ day, duels }, most] of isAsked(lives, place)) {
    // Compares the place as a part of the whole arena: place 30 of 100 is 0.3, and a smaller
    // number is better.
    if (duels && duels.place / duels.of > most) {
      yield `day ${day}: place ${duels.place} of ${duels.of} in the arena`
    }
  }
  const first = duelsOf(lives).slice(0, newcomer)
  for (const [what, fights] of [
    ['first fights', first],
    ['fights against even line-ups', evenOf(lives)],
  ] as const) {
    // The same number serves as the minimum of fights, so the first fights are judged once all of
    // them are there, and even line-ups once they are as many.
    if (fights.length >= newcomer && !isIn(shareWon(fights), half)) {
      yield `${percent(shareWon(fights))} of ${fights.length} ${what} in the arena are won`
    }
  }
  const places = lives.flatMap(({ duels }) => duels?.place ?? [])
  const top = places.indexOf(1)
  // Asks for at least 8 days with duels from the first time at the top, counting that one, and for
  // the first place on all of them. A single day on another place is enough to pass.
  if (top >= 0 && places.length > top + WEEK && places.slice(top).every((one) => one === 1)) {
    yield 'no rival ever takes the first place in the arena from the player'
  }
}

function* faultsOfPages(lives: Lives): Generator<string> {
  const { first, second, days } = bounds.pages
  // The first look and the second day are read from the first two records, which is meaningful
  // only if the record begins on day 1.
  if (lives[0]?.day !== 1) {
    return
  }
  // Both counts are divided by the number of pages on day 1. A missing second day counts as no
  // open pages and can't exceed its bound.
  const shares = [lives[0]?.pages.first, lives[1]?.pages.open].map(
    (open) => (open?.length ?? 0) / (lives[0]?.pages.of ?? 1),
  )
  for (const [index, most] of [first, second].entries()) {
    const share = shares[index] ?? 0
    if (inPercent(share) > inPercent(most)) {
      yield `${percent(share)} of all pages are open after the ${index === 0 ? 'first look' : 'second day'}, at most ${percent(most)}`
    }
  }
  for (const [index, one] of lives.slice(0, days).entries()) {
    const before = index > 0 ? lives[index - 1]?.pages.open : one.pages.first
    // The number of open pages must rise on each of these days; an equal number is already a
    // fault.
    if (one.pages.open.length <= (before?.length ?? 0)) {
      yield `no page opens on day ${one.day}`
    }
  }
}

/** Names faults of single days, which are independent of the bounds. */
function* faultsOfDays(lives: Lives): Generator<string> {
  for (const [index, one] of lives.entries()) {
    const before = lives[index - 1]
    // With a loss of 0.02, a fall from 1000 to 980 passes and one to 979 is named.
    if (before && one.power < before.power * (1 - bounds.loss)) {
      yield `day ${one.day}: weaker than before, ${one.power} after ${before.power}`
    }
    if (one.events.length < FEWEST_EVENTS || one.events.length > MOST_EVENTS) {
      yield `day ${one.day}: ${one.events.length} events run`
    }
    yield* one.errors.map((error) => `day ${one.day}: ${error}`)
  }
}

function* faultsOfMoney(of: (name: Name) => Lives): Generator<string> {
  const [eager, much] = [of('eager'), of('much')]
  // Without days of eager there is nobody to compare with, and the empty list skips the loop.
  for (const [{ day }, range] of isAsked(eager.length > 0 ? much : [], bounds.lead)) {
    const lead = leadOf(much, eager, day, Math.min(day, MONTH))
    // A lead above the range is always named, since it can only be longer in truth. One below it
    // is named only if eager's record goes on after the day plus the lead: on day 100 with a lead
    // of 10, a record that ends on day 110 may have cut the lead short.
    if (!isIn(lead, range) && (lead > range[1] || (eager.at(-1)?.day ?? 0) > day + lead)) {
      yield `much: ${lead} days ahead of eager on day ${day}, not ${range.join(' to ')}`
    }
  }
  // Takes the law out of the floors before the ladders are searched for finished ones, because it
  // begins again each week. A share of 1 or more is the top.
  const endsOf = ({ growth, floors: { law, ...floors } }: Lived) =>
    Object.entries({ ...growth, ...floors }).flatMap(([ladder, share]) => (share >= 1 ? ladder : []))
  const early = much.find((one) => one.day < bounds.end && endsOf(one).length > 0)
  if (early) {
    const ends = endsOf(early)
    yield `much: at the end of ${ends.join(', ')} on day ${early.day}`
  }
}

/** rules for each player */
const RULES: { readonly [name in Name]: readonly ((lives: Lives) => Generator<string>)[] } = {
  quiet: [faultsOfDays, faultsOfModes],
  eager: [faultsOfDays, faultsOfPlan, faultsOfModes, faultsOfThings, faultsOfFights, faultsOfArena, faultsOfPages],
  small: [faultsOfDays, faultsOfModes, faultsOfThings],
  much: [faultsOfDays, faultsOfModes, faultsOfThings],
}

const livesOf =
  (days: Lives) =>
  (name: Name): Lives =>
    days.filter((one) => one.name === name)

export function faultsOf(days: Lives, names: readonly Name[]): string[] {
  const of = livesOf(days)
  const faults = names.flatMap((name) =>
    RULES[name].flatMap((rule) => [...rule(of(name))].map((fault) => `${name}: ${fault}`)),
  )
  // The comparison of the two players runs whatever names are asked for; without their days it
  // yields nothing. Its texts carry the player's name already, so no prefix is added.
  return [...faults, ...faultsOfMoney(of)]
}

/** Prints the tables of each player and returns the values out of bounds. */
export function report(days: Lives, names: readonly Name[]): string[] {
  for (const name of names) {
    printLife(name, livesOf(days)(name))
  }
  return faultsOf(days, names)
}
