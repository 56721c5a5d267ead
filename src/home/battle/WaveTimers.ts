import type { Component } from '../../engine'

/** What still has to happen in a wave. When another one begins, nothing of it does. */
export class WaveTimers {
  private calls: (() => void)[] = []

  constructor(private readonly view: Component) {}

  after(seconds: number, call: () => void): void {
    this.calls.push(call)
    this.view.scheduleOnce(call, seconds)
  }

  clear(): void {
    for (const call of this.calls) {
      this.view.unschedule(call)
    }
    this.calls = []
  }
}
