import type { Component } from '../../engine'

/** Delayed calls of a wave. They are cancelled when another wave begins. */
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
