/*
 * Wraps the run function of each SkillSort routine and two SkillEffect prototype methods, so that
 * battles fought meanwhile sort the routine numbers into acted and refused. Watching begins with
 * the constructor and ends with stop, which puts the originals back. The wrapped objects are
 * shared by the whole process, so watchers that overlap must be stopped in reverse order.
 */
import { SkillEffect } from '../../skills/effects/SkillEffect'
import { SkillSort } from '../../skills/SkillSort'
import { EVENT_MASK_SORT } from '../FightEvent'

/** Which routines did something, and which declined, while this was watching. */
export class RoutineCoverage {
  readonly acted = new Set<number>()
  readonly refused = new Set<number>()
  private readonly undo: (() => void)[] = []

  constructor() {
    const { acted, refused } = this
    for (const [sort, routine] of SkillSort) {
      const { run } = routine
      routine.run = (fx, ...args) => {
        const applied = run.call(routine, fx, ...args)
        // Sorts below EVENT_MASK_SORT count as acted whatever they answer, while the others must
        // answer exactly true. A sort can end up in both sets, declined in one run and applied in
        // the next.
        const hasActed = applied === true || sort < EVENT_MASK_SORT
        const list = hasActed ? acted : refused
        list.add(sort)
        return applied
      }
      this.undo.push(() => {
        routine.run = run
      })
    }
    this.listen('trigger_success')
    // one routine heals without counting as a trigger
    this.listen('do_indirect_heal')
  }

  /** Routines that never did anything. */
  idle(): number[] {
    return [...SkillSort.keys()].filter((sort) => !this.acted.has(sort)).sort((a, b) => a - b)
  }

  stop(): void {
    for (const step of this.undo) {
      step()
    }
  }

  /** Some routines act and still answer false. */
  private listen(operation: 'trigger_success' | 'do_indirect_heal'): void {
    const { prototype } = SkillEffect
    const { acted } = this
    const own = prototype[operation] as (...args: unknown[]) => unknown
    Object.assign(prototype, {
      [operation](this: SkillEffect, ...args: unknown[]) {
        acted.add(this.cfg.sort)
        return own.apply(this, args)
      },
    })
    this.undo.push(() => Object.assign(prototype, { [operation]: own }))
  }
}
