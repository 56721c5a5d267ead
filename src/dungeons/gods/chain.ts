// The damage targets of a god: their progress, and the gains of a fight.
import type { ItemPair } from '../../app/cfg/rows'

/** The awards for this damage in one fight. */
export interface Goal {
  readonly hit: number
  readonly awards: readonly ItemPair[]
  /** above 0 once the awards were given */
  readonly state: number
}

/** A target in the chain: its bar begins and ends halfway to the targets beside it. */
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

/** The index of the last reached target; the list begins there. When all are reached, it begins with the first one. */
export const firstShown = (goals: readonly Goal[], damage: number): number =>
  Math.max(0, goals.findIndex(({ hit }) => damage < hit) - 1)

/** The gains of a fight: only targets above the old record count. */
export function gainsOf(goals: readonly Goal[], damage: number, record: number) {
  const passed = goals.filter(({ hit }) => damage > hit)
  const fresh = passed.filter(({ hit }) => record <= hit)
  const goal = goals[Math.min(passed.length, goals.length - 1)]?.hit ?? 0
  return { goal, boxes: fresh.length, awards: fresh.flatMap(({ awards }) => awards) }
}
