import { DAY, HOUR, MINUTE, WEEK } from '../src/app/spans'
import type { Job } from './attempts'
import { dayOf, midnightOf } from './days'
import type { World } from './World'

declare module './Commons' {
  interface Commons {
    /**
     * when the world began, until when its own clock has run, and how far developers have moved it on; a new day or hour
     * may have begun before the clock has struck all else
     */
    clock: { began: number; ran: number; ahead: number; dayBegan?: number; hourBegan?: number }
  }
}

/** A clock that is put back by no more than that is waited for: no midnight comes twice. */
const PATIENCE = 5 * MINUTE
const PACES = { minute: MINUTE, hour: HOUR, day: DAY } as const
type Pace = keyof typeof PACES
type LongPace = Exclude<Pace, 'minute'>

/** What happens in the world by itself, whoever is there. */
export type Ticks = { readonly [Name in Pace]?: (world: World) => void }

/** so many minutes, hours and days are made up for after a pause */
const MOST_MISSED = 1000

/**
 * Of what was missed, all that is less than so many seconds ago happens so many seconds apart: the further back, the less
 * of it is left to be seen. Contests go by the week, and none of them began before that.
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
  /** for so many minutes, hours or days it stands */
  readonly span: number
}

/** The full minutes, hours or days after one moment and until another, or some of them, each for those up to the next. */
function momentsBetween(pace: Pace, after: number, until: number): Moment[] {
  const moments: Moment[] = []
  const each = PACES[pace]
  const fullAt = (time: number, apart: number): number => {
    const midnight = midnightOf(dayOf(time))
    return pace === 'day' ? midnight : time - ((time - midnight) % apart)
  }
  const apartAt = (time: number): number => {
    const apart = APART[pace].find(([ago]) => until - time < ago)?.[1] ?? DAY
    // what was on its way when everybody went comes to its end on that day
    return time <= after + DAY ? Math.min(apart, HOUR) : apart
  }
  // all but a day goes on at once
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

/** The one clock of a world: it tells the time, and lets happen what happens by itself. */
export class WorldClock {
  /** the moment that is being made up for */
  private missed = 0
  /** the latest one that it has told */
  private latest = 0
  /** So many hours (or minutes) of a long pause happen at once, in the one that is just made up for. */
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

  /** The time as it is, and the latest moment up to which this world has lived. */
  private get times(): readonly [now: number, latest: number] {
    const { ahead, ran, dayBegan = 0, hourBegan = 0 } = this.state
    return [this.source() + ahead, Math.max(this.latest, ran, dayBegan, hourBegan)]
  }

  private present(): number {
    const [now, latest] = this.times
    this.latest = Math.max(now, latest)
    return latest - now <= PATIENCE ? this.latest : now
  }

  /** By how much it was ahead, if it has been put back. */
  get wasAhead(): number {
    const now = this.present()
    return this.latest - now
  }

  /** Goes on from the time to which it has been put back. */
  goOn(): void {
    const now = this.present()
    const { began } = this.state
    Object.assign(this.state, { began: Math.min(began, now), ran: now, dayBegan: undefined, hourBegan: undefined })
    this.latest = now
  }

  /** After a pause: this happened so long ago that nobody has seen it, and later things have taken its place. */
  get isLongPast(): boolean {
    return this.isOver(PACES.hour)
  }

  /** After a pause: what begins at this moment and lasts so long has ended before anybody can find it. */
  isOver(seconds: number): boolean {
    return this.missed > 0 && this.missed < this.source() + this.state.ahead - seconds
  }

  /** Whether something happens now that is so likely in each minute or hour: of a long pause many of them happen at once. */
  comesAbout(chance: number): boolean {
    return this.world.random() < 1 - (1 - chance) ** this.span
  }

  /** The same for what may happen several times. */
  often(chance: number): number {
    const times = chance * this.span
    return Math.floor(times) + Number(this.world.random() < times % 1)
  }

  /** Of a long pause many minutes happen at once: what takes its time goes through them in steps. */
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
    this.state.ahead += seconds
    this.world.attempts.onUndo(() => {
      this.latest = latest
    })
  }

  /** Until when days or hours have begun. */
  private begunUntil(pace: LongPace): number {
    const { ran, [`${pace}Began` as const]: begun = ran } = this.state
    return begun
  }

  /** A day or an hour has begun that the world has not heard of. */
  hasNew(pace: LongPace): boolean {
    return momentsBetween(pace, this.begunUntil(pace), this.now()).length > 0
  }

  /** What has come due since the clock ran last, the oldest first; of one moment, the longest pace begins before others. */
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

  /** The same for a new day or hour alone, so that all else can wait for its turn; after a pause all goes in order. */
  jobsOf(pace: LongPace): Job[] {
    const now = this.now()
    const { ran } = this.state
    const [first, ...others] = momentsBetween(pace, ran, now)
    // a day may have begun since somebody looked for one
    const isTurn = pace === 'day' || !this.hasNew('day')
    const isNext = isTurn && others.length === 0 && ran >= (first?.at ?? now) - MINUTE
    return isNext ? [...this.due(pace, ran, now), this.note({ [`${pace}Began`]: now })] : this.jobs()
  }

  private note(state: Partial<World['clock']['state']>): Job {
    return { name: 'the clock', run: () => void Object.assign(this.state, state) }
  }

  /** What each part does at this pace, at all moments that were missed. */
  private due(pace: Pace, since: number, until: number): (Job & Moment)[] {
    const moments = momentsBetween(pace, since, until)
    return this.world.parts.flatMap(({ name: part, clock }) => {
      const [name, tick] = [`the ${pace} of ${part}`, clock?.[pace]]
      const run = ({ at, span }: Moment) => this.makeUp(at, () => tick?.(this.world), span)
      return tick ? moments.map((moment) => ({ ...moment, name, run: () => run(moment) })) : []
    })
  }

  /** Lets something happen as if it were that time, which was missed. */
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
