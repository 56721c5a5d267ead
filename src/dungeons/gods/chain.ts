// Damage targets of a god: how far each of them is, and what a fight has brought.
import type { ItemPair } from '../../app/cfg/rows'

/** What so much damage in one fight brings. */
export interface Goal {
  readonly hit: number
  readonly awards: readonly ItemPair[]
  /** above 0 once it was given */
  readonly state: number
}

/** A target between those beside it: each has half of the way on both sides. */
export interface Target extends Goal {
  readonly nextState: number
  readonly isFirst: boolean
  readonly isEnd: boolean
  readonly leftPb: number
  readonly rightPb: number
  readonly index: number
}

const half = (way: number): number => Math.round(way / 2)

export function chainOf(goals: readonly Goal[], damage: number): Target[] {
  return goals.map((goal, index) => {
    const { hit } = goal
    const before = index === 0 ? null : half(hit - (goals[index - 1]?.hit ?? 0))
    const [start, left] = before === null ? [0, hit] : [hit - before, before]
    const next = goals[index + 1]
    const right = next ? half(next.hit - hit) : 0
    return {
      ...goal,
      index,
      isFirst: index === 0,
      isEnd: !next,
      nextState: next?.state ?? 0,
      leftPb: damage >= hit ? 1 : (damage - start) / left,
      rightPb: damage >= hit + right ? 1 : (damage - hit) / right,
    }
  })
}

/** The last target that was reached stands first; when all are, the list begins at its start. */
export const firstShown = (goals: readonly Goal[], damage: number): number =>
  Math.max(0, goals.findIndex(({ hit }) => damage < hit) - 1)

/** What a fight has brought whose damage was never reached before. */
export function gainsOf(goals: readonly Goal[], damage: number, record: number) {
  const passed = goals.filter(({ hit }) => damage > hit)
  const fresh = passed.filter(({ hit }) => record <= hit)
  const goal = goals[Math.min(passed.length, goals.length - 1)]?.hit ?? 0
  return { goal, boxes: fresh.length, awards: fresh.flatMap(({ awards }) => awards) }
}
