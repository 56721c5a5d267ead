import type { Chore } from './attempts'
import { DAY, dayOf, midnightOf } from './days'
import type { World } from './World'

declare module './Commons' {
  interface Commons {
    /** when the world began, until when its own clock has run, and how far developers have moved it on */
    clock: { began: number; ran: number; ahead: number }
  }
}

const PACES = { minute: 60, hour: 3600, day: DAY } as const
type Pace = keyof typeof PACES

/** What happens in the world by itself, whoever is there. */
export type Ticks = { readonly [Name in Pace]?: (world: World) => void }

/** so many minutes, hours and days are made up for after a pause */
const MOST_MISSED = 1000

/** of the minutes before those, each tenth is enough, and further back one an hour: what an hour brings follows from them */
const LATEST_MINUTES = 60
const TEN = 10
const HOUR = PACES.hour / PACES.minute

/** The full minutes, hours or days after one moment and until another. */
function momentsBetween(pace: Pace, after: number, until: number): number[] {
  const moments: number[] = []
  const skipped = (time: number): number => {
    if (pace !== 'minute' || moments.length < LATEST_MINUTES) {
      return 1
    }
    return time > until - MOST_MISSED * PACES.minute ? TEN : HOUR
  }
  const lastUntil = (time: number): number => {
    const midnight = midnightOf(dayOf(time))
    return pace === 'day' ? midnight : time - ((time - midnight) % (PACES[pace] * skipped(time)))
  }
  for (let at = lastUntil(until); at > after && moments.length < MOST_MISSED; at = lastUntil(at - 1)) {
    moments.push(at)
  }
  return moments
}

/** The one clock of a world: it tells the time, and lets happen what happens by itself. */
export class WorldClock {
  /** the moment that is being made up for */
  private missed = 0

  constructor(
    private readonly world: World,
    private readonly source: () => number,
  ) {}

  readonly begin = () => ({ began: this.source(), ran: this.source(), ahead: 0 })

  private get state() {
    return this.world.common('clock')
  }

  now(): number {
    return this.missed || this.source() + this.state.ahead
  }

  /** After a pause: this happened so long ago that nobody has seen it, and later things have taken its place. */
  get isLongPast(): boolean {
    return this.isOver(PACES.hour)
  }

  /** After a pause: what begins at this moment and lasts so long has ended before anybody can find it. */
  isOver(seconds: number): boolean {
    return this.missed > 0 && this.missed < this.source() + this.state.ahead - seconds
  }

  /** Days since the world began. */
  age(): number {
    return dayOf(this.now()) - dayOf(this.state.began)
  }

  /** A day has begun that the world has not heard of. */
  get hasNewDay(): boolean {
    return dayOf(this.now()) > dayOf(this.state.ran)
  }

  moveOn(seconds: number): void {
    this.state.ahead += seconds
  }

  /** What has come due since the clock ran last, the oldest first. */
  chores(): Chore[] {
    const now = this.now()
    // a clock that was put back would stand still until then
    const since = Math.min(this.state.ran, now)
    const moments = new Map<Pace, readonly number[]>()
    const missed = (pace: Pace): readonly number[] => {
      const known = moments.get(pace) ?? momentsBetween(pace, since, now)
      moments.set(pace, known)
      return known
    }
    const due = this.world.parts.flatMap(({ name: part, clock = {} }) =>
      (Object.keys(clock) as Pace[]).flatMap((pace) => {
        const [name, tick] = [`the ${pace} of ${part}`, clock[pace]]
        return missed(pace).map((at) => ({ at, name, tick }))
      }),
    )
    if (due.length === 0 && since === this.state.ran) {
      return []
    }
    const chores = due
      .sort((a, b) => a.at - b.at)
      .map(({ at, name, tick }) => ({ name, run: () => this.makeUp(at, () => tick?.(this.world)) }))
    const ran = { name: 'the clock', run: () => void Object.assign(this.state, { ran: now }) }
    return [...chores, ran]
  }

  /** Lets something happen as if it were that time, which was missed. */
  makeUp(at: number, happen: () => void): void {
    const now = this.missed
    this.missed = at
    try {
      happen()
    } finally {
      this.missed = now
    }
  }
}
