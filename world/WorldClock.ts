import { DAY, HOUR, MINUTE, WEEK } from '../src/app/spans'
import type { Job } from './attempts'
import { dayOf, midnightOf } from './days'
import type { World } from './World'

declare module './Commons' {
  interface Commons {
    /**
     * when the world began, until when its jobs have run, and by how much its time is ahead of the machine's; a new day or
     * hour may have begun before all other jobs have run
     */
    clock: {
      began: number
      ran: number
      ahead: number
      dayBegan?: number
      hourBegan?: number
    }
  }
}

/** Machines correct their clocks by less than this all the time. */
const CORRECTION = 5 * MINUTE
const PACES = { minute: MINUTE, hour: HOUR, day: DAY } as const
type Pace = keyof typeof PACES
type LongPace = Exclude<Pace, 'minute'>

/** The functions of a part that run at each full minute, hour or day, also when no player is online. */
export type Ticks = { readonly [Name in Pace]?: (world: World) => void }

/** the greatest number of minutes, hours or days that are made up for after a pause */
const MOST_MISSED = 1000

/**
 * How far apart missed times are made up for, by how long ago they were: there are fewer steps further back, because less of
 * their results is still visible. Contests last a week, and none of them began before that.
 */
const APART: { readonly [Name in Pace]: readonly (readonly [ago: number, apart: number])[] } = {
  minute: [
    [HOUR, MINUTE],
    [DAY / 2, 10 * MINUTE],
    [WEEK, HOUR],
    [Number.POSITIVE_INFINITY, 12 * HOUR],
  ],
  hour: [
    [WEEK, HOUR],
    [Number.POSITIVE_INFINITY, 12 * HOUR],
  ],
  day: [[Number.POSITIVE_INFINITY, DAY]],
}

interface Moment {
  readonly at: number
  /** the number of minutes, hours or days for which this moment stands */
  readonly span: number
}

/**
 * Returns the full minutes, hours or days between two moments. Of a long time it gives only some, each of which stands for all
 * until the next one.
 */
function momentsBetween(pace: Pace, after: number, until: number): Moment[] {
  const moments: Moment[] = []
  const each = PACES[pace]
  const fullAt = (time: number, apart: number): number => {
    const midnight = midnightOf(dayOf(time))
    return pace === 'day' ? midnight : time - ((time - midnight) % apart)
  }
  const apartAt = (time: number): number => {
    const apart = APART[pace].find(([ago]) => until - time < ago)?.[1] ?? DAY
    // contests and fights that were running when the last player left end on that day
    return time <= after + DAY ? Math.min(apart, HOUR) : apart
  }
  // minutes and hours begin with the first full one after the pause
  const first = pace === 'day' ? Number.POSITIVE_INFINITY : fullAt(after, each) + each
  const lastUntil = (time: number): number => {
    const last = fullAt(time, apartAt(time))
    return last > after || time < first ? last : first
  }
  let next = until + 1
  for (let at = lastUntil(until); at > after && moments.length < MOST_MISSED; at = lastUntil(at - 1)) {
    moments.push({ at, span: pace === 'day' ? 1 : Math.ceil((next - at) / each) })
    next = at
  }
  return moments
}

/** The world's clock: it tells the time and runs the parts' functions at each full minute, hour and day. */
export class WorldClock {
  /** the missed moment that is being made up for, else 0 */
  private missed = 0
  /** the latest time that this clock has told */
  private latest = 0
  /** The number of minutes or hours that happen at once in the present moment, after a long pause. */
  span = 1

  constructor(
    private readonly world: World,
    private readonly source: () => number,
  ) {}

  readonly begin = () => ({ began: this.source(), ran: this.source(), ahead: 0 })

  private get state() {
    return this.world.common('clock')
  }

  now(): number {
    return this.missed || this.present()
  }

  /** The latest time that this world has reached. */
  private get reached(): number {
    const { ran, dayBegan = 0, hourBegan = 0 } = this.state
    return Math.max(this.latest, ran, dayBegan, hourBegan)
  }

  /** Time never goes back, so that no day comes twice. */
  private present(): number {
    this.latest = Math.max(this.source() + this.state.ahead, this.reached)
    return this.latest
  }

  /** Goes on from the time that the world has reached, if the machine's clock has been put back. */
  goOn(): void {
    const { state } = this
    const behind = this.reached - this.source() - state.ahead
    if (behind > 0) {
      this.world.attempts.run(() => {
        state.ahead += behind
      })
    }
    if (behind > CORRECTION) {
      const [own, machine] = [this.present(), this.source()].map((time) => new Date(time * 1000).toLocaleString())
      console.warn(
        `The machine's clock was put back to ${machine}. The world's time never goes back, so it stays at ${own}. If that is wrong, stop the game, and replace the folder of its players by a copy, or delete it to begin a new world.`,
      )
    }
  }

  /** After a pause: whether this time is so long past that no player will see its results. */
  get isLongPast(): boolean {
    return this.isOver(PACES.hour)
  }

  /** After a pause: whether an event that begins now and lasts so long has ended before a player can see it. */
  isOver(seconds: number): boolean {
    return this.missed > 0 && this.missed < this.present() - seconds
  }

  /**
   * Whether something happens now that has this chance in each minute or hour; the chance is greater if many of them happen at
   * once.
   */
  comesAbout(chance: number): boolean {
    return this.world.random() < 1 - (1 - chance) ** this.span
  }

  /** Returns how many times an event of this chance happens now, for events that can happen several times. */
  often(chance: number): number {
    const times = chance * this.span
    return Math.floor(times) + Number(this.world.random() < times % 1)
  }

  /**
   * Runs a function once for each so many minutes of the present span: after a long pause many minutes are made up for at
   * once.
   */
  inSteps(minutes: number, happen: () => void): void {
    const { span } = this
    const begun = this.now()
    for (let passed = 0; passed < span; passed += minutes) {
      this.makeUp(begun + passed * MINUTE, happen, Math.min(minutes, span - passed))
    }
  }

  /** Days since the world began. */
  age(): number {
    return dayOf(this.now()) - dayOf(this.state.began)
  }

  moveOn(seconds: number): void {
    const { latest } = this
    this.latest = this.present() + seconds
    this.state.ahead += seconds
    this.world.attempts.onUndo(() => {
      this.latest = latest
    })
  }

  /** The time until which days or hours have begun. */
  private begunUntil(pace: LongPace): number {
    const { ran, [`${pace}Began` as const]: begun = ran } = this.state
    return begun
  }

  /** Whether a day or an hour has begun for which no jobs have run. */
  hasNew(pace: LongPace): boolean {
    return momentsBetween(pace, this.begunUntil(pace), this.now()).length > 0
  }

  /** Returns all jobs that are due, the oldest first; of those that are due at the same time, days come before hours. */
  jobs(): Job[] {
    const now = this.now()
    const { ran } = this.state
    const since = Math.min(ran, now)
    const jobs = [
      ...this.due('day', this.begunUntil('day'), now),
      ...this.due('hour', this.begunUntil('hour'), now),
      ...this.due('minute', since, now),
    ]
    if (jobs.length === 0 && since === ran) {
      return []
    }
    return [...jobs.sort((a, b) => a.at - b.at), this.note({ ran: now, dayBegan: undefined, hourBegan: undefined })]
  }

  /**
   * Returns only the jobs of a new day or hour, so that all others can wait; after a pause it gives all jobs in their order.
   */
  jobsOf(pace: LongPace): Job[] {
    const now = this.now()
    const { ran } = this.state
    const [first, ...others] = momentsBetween(pace, ran, now)
    // a day may have begun since the last call of `hasNew`
    const isTurn = pace === 'day' || !this.hasNew('day')
    const isNext = isTurn && others.length === 0 && ran >= (first?.at ?? now) - MINUTE
    return isNext ? [...this.due(pace, ran, now), this.note({ [`${pace}Began`]: now })] : this.jobs()
  }

  private note(state: Partial<World['clock']['state']>): Job {
    return { name: 'the clock', run: () => void Object.assign(this.state, state) }
  }

  /** Returns the jobs of all parts at this pace, for all times that were missed. */
  private due(pace: Pace, since: number, until: number): (Job & Moment)[] {
    const moments = momentsBetween(pace, since, until)
    return this.world.parts.flatMap(({ name: part, clock }) => {
      const [name, tick] = [`the ${pace} of ${part}`, clock?.[pace]]
      const run = ({ at, span }: Moment) => this.makeUp(at, () => tick?.(this.world), span)
      return tick ? moments.map((moment) => ({ ...moment, name, run: () => run(moment) })) : []
    })
  }

  /** Runs a function as if it were this missed time. */
  makeUp(at: number, happen: () => void, span = 1): void {
    const before = { missed: this.missed, span: this.span }
    Object.assign(this, { missed: at, span })
    try {
      happen()
    } finally {
      Object.assign(this, before)
    }
  }
}
