import type { NineTaskRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import type { FormationVO } from '../FormationVO'

/** first sort key of partners that depends on their strength */
const BY_LEVEL = 4

/** task -> number of partners in its condition */
export type DoomConditions = { readonly [task: number]: number }

/** A condition for the number of partners of a race or class: at least or at most `value`. */
interface Rule {
  readonly race: number
  readonly job: number
  readonly isAtLeast: boolean
  readonly value: number
  readonly offset: number
}

export interface Task {
  readonly row: NineTaskRow
  readonly value: number
  /** null for tasks that don't depend on the line-up */
  readonly rule: Rule | null
}

const TYPES: { readonly [type: number]: readonly [field: 'race' | 'job', isAtLeast: boolean] | undefined } = {
  6: ['race', false],
  7: ['job', false],
  8: ['race', true],
  9: ['job', true],
}

export const tasksOf = (conditions: DoomConditions = {}): Task[] =>
  Object.entries(conditions).flatMap(([id, value]) => {
    const row = zq.cfg.get('Nine').get('Task').get(id)
    const [field, isAtLeast] = (row && TYPES[row.task_type]) ?? []
    const { task_data = 0, offset = 0 } = row ?? {}
    const rule = field && { race: 0, job: 0, [field]: task_data, isAtLeast: !!isAtLeast, value, offset }
    return row ? [{ row, value, rule: rule ?? null }] : []
  })

export function isMet(team: FormationVO, { rule }: Task): boolean {
  if (!rule) {
    return false
  }
  const count = team.getMembersByType(rule.race, rule.job).length
  return rule.isAtLeast ? count - rule.offset >= rule.value : count + rule.offset <= rule.value
}

const fits =
  ({ race, job }: Rule) =>
  ({ cfg }: CardVO): boolean =>
    (race === 0 || cfg?.camp === race) && (job === 0 || cfg?.orienta === job)

/** Plans the positions of partners, so that the line-up meets as many conditions as possible. */
class Plan {
  readonly target: Map<number, CardVO>
  private readonly places: readonly number[]
  private readonly order = models.CardModel.getSortCardsFn(this.team, BY_LEVEL)
  private readonly limits: Rule[] = []
  private readonly needs: Rule[] = []

  constructor(private readonly team: FormationVO) {
    this.target = new Map(team.getMembers())
    this.places = [...team.getAllPositions(), ...this.target.keys()].sort()
  }

  private get free(): number[] {
    return this.places.filter((place) => !this.target.has(place))
  }

  private count(rule: Rule): number {
    return [...this.target.values()].filter(fits(rule)).length
  }

  /** Lists the places of the members that pass a test, the best partner first. */
  private members(isMeant: (one: CardVO) => boolean): number[] {
    const meant = [...this.target].filter(([, one]) => isMeant(one))
    return meant.sort(([, a], [, b]) => this.order(a, b)).map(([place]) => place)
  }

  /** Lists the partners outside the line-up that pass a test, the best first. */
  private spare(isMeant: (one: CardVO) => boolean): CardVO[] {
    const placed = new Set([...this.target.values()].map(({ code }) => code))
    return this.team
      .getOptionalCards()
      .filter((one) => !placed.has(one.code) && isMeant(one))
      .sort(this.order)
  }

  private readonly isUnlimited = (one: CardVO): boolean => !this.limits.some((limit) => fits(limit)(one))

  private hasRoom(one: CardVO): boolean {
    return this.limits.every((limit) => !fits(limit)(one) || this.count(limit) + limit.offset < limit.value)
  }

  /** Meets a condition "at most": surplus partners are replaced, or leave. */
  atMost(rule: Rule): void {
    this.limits.push(rule)
    const own = this.members(fits(rule))
    const others = this.spare(this.isUnlimited)
    for (const place of own.slice(0, Math.max(own.length - rule.value + rule.offset, 0)).reverse()) {
      const next = others.shift()
      if (next) {
        this.target.set(place, next)
      } else {
        this.target.delete(place)
      }
    }
  }

  /**
   * Meets a condition "at least": missing partners take free places, then places of partners that no condition needs, the
   * weakest first.
   */
  atLeast(rule: Rule): void {
    this.needs.push(rule)
    const isNeeded = (one: CardVO) =>
      this.needs.some((need) => fits(need)(one) && this.count(need) - need.offset <= need.value)
    while (this.count(rule) - rule.offset < rule.value) {
      const [next] = this.spare((one) => fits(rule)(one) && this.hasRoom(one))
      const place = this.free[0] ?? this.members((one) => !isNeeded(one)).at(-1)
      if (!next || place === undefined) {
        return
      }
      this.target.set(place, next)
    }
  }

  /** Fills free places with the best of the other partners. */
  fill(): void {
    const { free } = this
    const others = this.spare(this.isUnlimited).slice(0, free.length)
    for (const [at, place] of free.slice(0, others.length).reverse().entries()) {
      this.target.set(place, others[at] as CardVO)
    }
  }
}

export interface Step {
  readonly place: number
  /** partner who joins at the place; without one the member leaves */
  readonly partner?: number
}

/** Gives the steps from one line-up to the other. Partners join as early as possible, since the last member can't leave. */
function stepsTo(target: ReadonlyMap<number, CardVO>, team: FormationVO): Step[] {
  const taken = new Map([...team.getMembers()].map(([place, { code }]) => [place, code]))
  const leaving = [...taken].filter(([place, code]) => target.get(place)?.code !== code).map(([place]) => place)
  const coming = [...target].filter(([place, { code }]) => taken.get(place) !== code)
  const steps: Step[] = []
  while (leaving.length + coming.length > 0) {
    const at = coming.findIndex(([place, { code }]) => !taken.has(place) && ![...taken.values()].includes(code))
    const [next] = at < 0 ? [] : coming.splice(at, 1)
    const place = next?.[0] ?? leaving.shift()
    if (place === undefined) {
      break
    }
    if (next) {
      steps.push({ place, partner: next[1].code })
      taken.set(place, next[1].code)
    } else {
      steps.push({ place })
      taken.delete(place)
    }
  }
  return steps
}

export function doomPlan(team: FormationVO, conditions: DoomConditions): Step[] {
  const plan = new Plan(team)
  const rules = tasksOf(conditions).flatMap(({ rule }) => rule ?? [])
  for (const rule of rules.filter(({ isAtLeast }) => !isAtLeast)) {
    plan.atMost(rule)
  }
  for (const rule of rules.filter(({ isAtLeast }) => isAtLeast)) {
    plan.atLeast(rule)
  }
  plan.fill()
  return stepsTo(plan.target, team)
}
