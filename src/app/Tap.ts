import { game } from '../engine'
import type { Request } from './requests'

/** milliseconds: two touches this close are one, and nobody waits longer than that for an answer */
const [TWICE, PATIENCE] = [400, 5000]

/** What a touch has led to: while the server owes it an answer, its control takes no other one. */
export class Tap {
  /** whose requests these are, while a control or something on its behalf runs */
  static now: Tap | null = null
  private readonly asked: Request[] = []

  /** What this sends is asked for by the tap. */
  run(act: () => void): this {
    const before = Tap.now
    Tap.now = this
    try {
      act()
    } finally {
      Tap.now = before
    }
    return this
  }

  add(request: Request): void {
    this.asked.push(request)
  }

  get isOwed(): boolean {
    const now = game.clock.wall()
    return this.asked.some(({ fate, time }) => now - time < (fate === 'owed' ? PATIENCE : TWICE))
  }
}

/** For what goes on after a question or a play: what it sends is still asked for by the tap of now. */
export function onBehalf<This, Values extends unknown[]>(
  act: (this: This, ...values: Values) => void,
): (this: This, ...values: Values) => void {
  const tap = Tap.now
  return tap === null
    ? act
    : function (this: This, ...values: Values) {
        tap.run(() => act.apply(this, values))
      }
}
