import { Handler } from '../Handler'

/** time, start, change, duration */
export type Ease = (time: number, start: number, change: number, duration: number) => number

// biome-ignore lint/suspicious/noExplicitAny: any object with numbers in it
type Target = any
type Values = { readonly [property: string]: unknown }

export interface TweenOptions {
  /** starts over after the last step */
  loop?: boolean
  paused?: boolean
  /** runs whenever a step has reached its values */
  change?: Handler
}

type Action =
  | { kind: 'set'; values: Values; target: Target; duration: 0 }
  | { kind: 'to'; values: Values; duration: number; ease?: Ease }
  | { kind: 'wait'; duration: number }
  | { kind: 'call'; handler: Handler; duration: 0 }

/**
 * A timeline for plain objects: a chain of steps, in milliseconds. All share one
 * clock, which someone must advance by `_tick` while `enabled` is true.
 */
export class Tween {
  /** newest first */
  static _tweens: Tween[] = []
  static _lastTime = Number.NaN
  static _paused = false
  static _ticking = false
  static enabled = false

  private readonly _actions: Action[] = []
  private readonly _loop: boolean
  private readonly _handler: Handler | null
  private _paused: boolean
  private _index = 0
  /** time spent in the current step */
  private _duration = 0
  private _hasDuration = false
  /** resumed during a tick: waits for the next */
  private _nextTick = false
  private _isRegistered = false
  /** first value of each property; a loop starts from there again */
  private readonly _oProps: { [property: string]: unknown } = Object.create(null)
  private readonly _fProps: { [property: string]: unknown } = Object.create(null)

  constructor(
    private readonly _target: Target,
    options: TweenOptions = {},
  ) {
    this._loop = !!options.loop
    this._paused = !!options.paused
    this._handler = options.change ?? null
    this.register()
  }

  static get(target: Target, options?: TweenOptions, override = false): Tween {
    if (override) {
      Tween.remove(target)
    }
    return new Tween(target, options)
  }

  static remove(target: Target): void {
    for (const tween of Tween.of(target)) {
      tween.clear()
    }
  }

  static pause(target: Target): void {
    for (const tween of Tween.of(target)) {
      tween._paused = true
    }
  }

  static resume(target: Target): void {
    for (const tween of Tween.of(target)) {
      tween._paused = false
    }
  }

  static pauseAll(): void {
    Tween._paused = true
    Tween._lastTime = Number.NaN
    Tween.enabled = false
  }

  static resumeAll(): void {
    Tween._paused = false
    Tween.enabled = true
  }

  static removeAll(enable = false): void {
    for (const tween of Tween._tweens) {
      tween._paused = false
      tween._isRegistered = false
    }
    Tween._tweens = []
    Tween._lastTime = Number.NaN
    Tween._paused = false
    Tween._ticking = false
    Tween.enabled = enable
  }

  private static of(target: Target): Tween[] {
    return Tween._tweens.filter((tween) => tween._target === target)
  }

  /** Advances all tweens to this time, the oldest first. */
  static _tick(now: number): void {
    const delta = Tween._lastTime > 0 ? now - Tween._lastTime : 0
    Tween._lastTime = now
    Tween._ticking = true
    let waiting = [...Tween._tweens].reverse()
    const postponed: Tween[] = []
    // a tween that another one resumes in this tick still takes part in it
    for (let moved = true; moved && !Tween._paused; ) {
      moved = false
      const paused: Tween[] = []
      for (const tween of waiting) {
        if (tween._paused || Tween._paused) {
          paused.push(tween)
          continue
        }
        moved = true
        if (tween._nextTick) {
          postponed.push(tween)
        } else {
          tween.advance(delta)
        }
      }
      waiting = paused
    }
    for (const tween of postponed) {
      tween._nextTick = false
    }
    Tween._ticking = false
  }

  /** Writes the values at once. */
  set(values: Values, target: Target = this._target): this {
    return this.add({ kind: 'set', values, target, duration: 0 })
  }

  to(values: Values, duration = 0, ease?: Ease): this {
    return duration > 0 ? this.add({ kind: 'to', values, duration, ease }) : this.set(values)
  }

  wait(duration: number): this {
    return duration > 0 ? this.add({ kind: 'wait', duration }) : this
  }

  call(callback: (...args: never[]) => unknown, thisObject?: unknown, args?: readonly unknown[]): this {
    return this.add({ kind: 'call', handler: Handler.create(thisObject, callback, args), duration: 0 })
  }

  /** A step that resumes a tween, this one by default. */
  play(tween: Tween = this): this {
    return this.call(() => tween.setPaused(false))
  }

  pause(tween: Tween = this): this {
    return this.call(() => tween.setPaused(true))
  }

  setPaused(paused: boolean, nextTick = true): this {
    this._nextTick = this._paused && !paused && Tween._ticking && nextTick
    this._paused = paused
    return this
  }

  clear(): void {
    this.unregister()
  }

  private add(action: Action): this {
    this._actions.push(action)
    this._hasDuration ||= action.duration > 0
    return this
  }

  private register(): void {
    this._isRegistered = true
    Tween._tweens.unshift(this)
    if (Tween._tweens.length === 1 && !Tween._paused) {
      Tween.enabled = true
    }
  }

  private unregister(): void {
    if (!this._isRegistered) {
      return
    }
    this._isRegistered = false
    this._paused = true
    Tween._tweens = Tween._tweens.filter((tween) => tween !== this)
    if (Tween._tweens.length === 0) {
      Tween._lastTime = Number.NaN
      Tween.enabled = false
    }
  }

  /** Runs steps until the time is used up. */
  private advance(delta: number): void {
    let left = delta
    while (this.isRunning()) {
      const action = this._actions[this._index]
      if (!action) {
        if (!this.startOver()) {
          return
        }
        continue
      }
      const elapsed = this._duration + left
      this.run(action, elapsed)
      if (elapsed < action.duration) {
        this._duration = elapsed
        return
      }
      // also when the step paused this tween: it must not meet that step again
      left = elapsed - action.duration
      this._duration = 0
      this._index++
    }
  }

  private isRunning(): boolean {
    return this._isRegistered && !this._paused && !Tween._paused
  }

  /** After the last step: whether this tick goes on with the first. */
  private startOver(): boolean {
    if (!this._loop) {
      this.unregister()
      return false
    }
    this._index = 0
    Object.assign(this._target, this._oProps)
    return this._hasDuration
  }

  private run(action: Action, elapsed: number): void {
    switch (action.kind) {
      case 'set':
        if (action.target === this._target) {
          this.remember(action.values)
        }
        this.write(action.target, action.values, 1)
        break
      case 'to':
        if (this._duration === 0) {
          this.remember(action.values)
        }
        this.write(this._target, action.values, Math.min(elapsed / action.duration, 1), action.ease)
        break
      case 'call':
        action.handler.run()
        break
    }
  }

  private remember(values: Values): void {
    for (const property of Object.keys(values)) {
      this._fProps[property] = this._target[property]
      if (!(property in this._oProps)) {
        this._oProps[property] = this._target[property]
      }
    }
  }

  private write(target: Target, values: Values, ratio: number, ease?: Ease): void {
    const part = ease ? ease(ratio, 0, 1, 1) : ratio
    for (const [property, end] of Object.entries(values)) {
      const from = target === this._target ? this._fProps[property] : target[property]
      if (typeof end !== 'boolean' && !Number.isFinite(end)) {
        target[property] = from
      } else {
        target[property] = part === 1 ? Number(end) : Number(from) + (Number(end) - Number(from)) * part
      }
    }
    if (ratio === 1) {
      this._handler?.run()
    }
  }
}
