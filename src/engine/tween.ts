import { type Easing, type EasingName, easings } from './easing'
import { problems } from './problems'

export interface TweenOptions<T = unknown> {
  easing?: EasingName | Easing
  /** on every step, after the properties were set; the part runs from 0 to 1, before easing */
  onUpdate?: (target: T, part: number) => void
}

type Values = Record<string, number | { x?: number; y?: number }>
/** numbers of the target, or of a value with x and y, such as a position */
export type TweenProps<T> = { [K in keyof T]?: T[K] extends number ? number : { x?: number; y?: number } }

/** A part of a tween. `advance` gives back the time it did not need, or `RUNNING`. */
interface Step {
  begin(): void
  advance(seconds: number): number
}

const RUNNING = -1
/** the tween that runs at the moment; one of its own calls may stop it */
let current: Tween<object> | null = null

class Wait implements Step {
  private passed = 0

  constructor(private readonly seconds: number) {}

  begin(): void {
    this.passed = 0
  }

  advance(seconds: number): number {
    this.passed += seconds
    return this.passed >= this.seconds - 1e-9 ? Math.max(0, this.passed - this.seconds) : RUNNING
  }
}

class Call implements Step {
  constructor(private readonly fn: () => void) {}

  begin(): void {}

  advance(seconds: number): number {
    this.fn()
    return seconds
  }
}

interface Track {
  name: string
  from: number | Record<string, number>
  change: number | Record<string, number>
}

class Change implements Step {
  private passed = 0
  private tracks: Track[] | null = null
  private readonly ease: Easing

  constructor(
    private readonly target: Record<string, unknown>,
    private readonly seconds: number,
    private readonly props: Values,
    private readonly isRelative: boolean,
    private readonly options: TweenOptions,
  ) {
    const { easing = 'linear' } = options
    this.ease = typeof easing === 'string' ? easings[easing] : easing
  }

  begin(): void {
    this.passed = 0
    this.tracks = null
  }

  advance(seconds: number): number {
    if (this.target.isValid === false) {
      return seconds
    }
    this.tracks ??= Object.entries(this.props).map(([name, value]) => this.track(name, value))
    this.passed += seconds
    const isOver = this.passed >= this.seconds - 1e-9
    const part = isOver ? 1 : this.passed / this.seconds
    const eased = isOver ? 1 : this.ease(part)
    for (const track of this.tracks) {
      this.target[track.name] = between(track, eased)
    }
    this.options.onUpdate?.(this.target, part)
    return isOver ? Math.max(0, this.passed - this.seconds) : RUNNING
  }

  private track(name: string, value: Values[string]): Track {
    const now = this.target[name]
    if (typeof value === 'number') {
      const from = Number(now)
      return { name, from, change: this.isRelative ? value : value - from }
    }
    const from = { ...(now as Record<string, number>) }
    const change: Record<string, number> = {}
    for (const [key, goal] of Object.entries(value)) {
      change[key] = this.isRelative ? goal : goal - (from[key] ?? 0)
    }
    return { name, from, change }
  }
}

function between({ from, change }: Track, part: number): unknown {
  if (typeof from === 'number') {
    return from + (change as number) * part
  }
  const value = { ...from }
  for (const [key, way] of Object.entries(change)) {
    value[key] = (from[key] ?? 0) + way * part
  }
  return value
}

class Sequence implements Step {
  private at = 0

  constructor(readonly steps: Step[] = []) {}

  begin(): void {
    this.at = 0
    this.steps[0]?.begin()
  }

  advance(seconds: number): number {
    let rest = seconds
    while (this.at < this.steps.length) {
      rest = (this.steps[this.at] as Step).advance(rest)
      if (rest < 0 || current?.running === false) {
        return RUNNING
      }
      this.at++
      this.steps[this.at]?.begin()
    }
    return rest
  }
}

class Together implements Step {
  private running: Step[] = []

  constructor(private readonly steps: readonly Step[]) {}

  begin(): void {
    this.running = [...this.steps]
    for (const step of this.steps) {
      step.begin()
    }
  }

  advance(seconds: number): number {
    let rest = seconds
    this.running = this.running.filter((step) => {
      const own = step.advance(seconds)
      rest = Math.min(rest, Math.max(0, own))
      return own < 0
    })
    return this.running.length > 0 ? RUNNING : rest
  }
}

class Repeat implements Step {
  private left = 0

  constructor(
    private readonly inner: Step,
    private readonly times: number,
  ) {}

  begin(): void {
    this.left = this.times
    this.inner.begin()
  }

  advance(seconds: number): number {
    let rest = seconds
    while (this.left > 0) {
      const before = rest
      rest = this.inner.advance(rest)
      if (rest < 0) {
        return RUNNING
      }
      this.left--
      this.inner.begin()
      // a step without a duration runs once a frame
      if (rest === before && this.left > 0) {
        return RUNNING
      }
    }
    return rest
  }
}

const running = new Map<object, Set<Tween<object>>>()

/** Changes numbers of an object over time. Any number of tweens may run on one object. */
export class Tween<T extends object = object> {
  private root = new Sequence()
  private isRunning = false

  constructor(readonly target: T) {}

  get running(): boolean {
    return this.isRunning
  }

  to(seconds: number, props: TweenProps<T>, options: TweenOptions<T> = {}): this {
    return this.change(seconds, props, false, options)
  }

  by(seconds: number, props: TweenProps<T>, options: TweenOptions<T> = {}): this {
    return this.change(seconds, props, true, options)
  }

  set(props: TweenProps<T>): this {
    return this.to(0, props)
  }

  delay(seconds: number): this {
    return this.add(new Wait(seconds))
  }

  call(fn: (target: T) => void): this {
    return this.add(new Call(() => fn(this.target)))
  }

  /** goes on when the longest of them is over */
  parallel(...tweens: Tween<object>[]): this {
    return this.add(new Together(tweens.map((tween) => tween.root)))
  }

  /** of another tween, or of everything so far */
  repeat(times: number, tween?: Tween<object>): this {
    if (tween !== undefined) {
      return this.add(new Repeat(tween.root, times))
    }
    this.root = new Sequence([new Repeat(this.root, times)])
    return this
  }

  repeatForever(tween?: Tween<object>): this {
    return this.repeat(Number.POSITIVE_INFINITY, tween)
  }

  start(): this {
    this.root.begin()
    this.isRunning = true
    const own = running.get(this.target) ?? new Set()
    own.add(this as unknown as Tween<object>)
    running.set(this.target, own)
    return this
  }

  stop(): void {
    this.isRunning = false
    const own = running.get(this.target)
    own?.delete(this as unknown as Tween<object>)
    if (own?.size === 0) {
      running.delete(this.target)
    }
  }

  update(dt: number): void {
    current = this as unknown as Tween<object>
    try {
      if (this.root.advance(dt) >= 0 && this.isRunning) {
        this.stop()
      }
    } catch (error) {
      this.stop()
      problems.report(error, 'tween')
    }
  }

  private change(seconds: number, props: TweenProps<T>, isRelative: boolean, options: TweenOptions<T>): this {
    const target = this.target as Record<string, unknown>
    return this.add(new Change(target, seconds, props as Values, isRelative, options as TweenOptions))
  }

  private add(step: Step): this {
    this.root.steps.push(step)
    return this
  }
}

export function tween<T extends object>(target: T): Tween<T> {
  return new Tween(target)
}

export function stopTweens(target: object): void {
  for (const one of [...(running.get(target) ?? [])]) {
    one.stop()
  }
}

/** whether something is on its way to new values */
export function isTweened(target: object): boolean {
  return (running.get(target)?.size ?? 0) > 0
}

export function stopAllTweens(): void {
  for (const target of [...running.keys()]) {
    stopTweens(target)
  }
}

export function runningTweens(): number {
  let count = 0
  for (const own of running.values()) {
    count += own.size
  }
  return count
}

export function updateTweens(dt: number): void {
  for (const own of [...running.values()]) {
    for (const one of [...own]) {
      if (one.running) {
        one.update(dt)
      }
    }
  }
}
