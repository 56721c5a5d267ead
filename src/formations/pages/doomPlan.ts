import type { NineTaskRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import { partnerLimits } from '../FormationSlots'
import type { FormationVO } from '../FormationVO'

/** the first key of the partners' order that tells how strong they are */
const BY_LEVEL = 4

/** task -> the number that it asks for */
export type DoomConditions = { readonly [task: number]: number }

/** What a task counts, and whether it wants more or fewer of them. */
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
  /** none for tasks that no line-up can meet beforehand */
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

export interface Step {
  readonly place: number
  /** who joins there; without one whoever stands there leaves */
  readonly partner?: number
}

/** Who leaves and who joins, so that a line-up meets as many conditions as it can. */
class Plan {
  readonly exits: number[] = []
  readonly joins: Required<Step>[] = []
  private readonly order = models.CardModel.getSortCardsFn(this.team, BY_LEVEL)
  private free = this.team.getAllPositions()
  private members = this.team.getMembers(true)
  private readonly places = new Map(this.members.map(({ code }) => [code, this.team.getMemberIndex(code)]))
  private candidates = this.team.getOptionalCards().filter(({ code }) => !this.places.has(code))
  private avoided: Rule | null = null

  constructor(private readonly team: FormationVO) {}

  private sorted(partners: readonly CardVO[]): CardVO[] {
    return [...partners].sort(this.order)
  }

  private join({ code }: CardVO, place: number): void {
    this.joins.push({ place, partner: code })
    this.places.set(code, place)
  }

  private exit(member: CardVO): number {
    const place = this.places.get(member.code) as number
    this.exits.push(place)
    this.places.delete(member.code)
    this.members = this.members.filter((one) => one !== member)
    return place
  }

  /** Those who are too many give their places to others, or just leave. */
  atMost(rule: Rule): void {
    const isOne = fits(rule)
    const own = this.sorted(this.members.filter(isOne))
    this.candidates = this.sorted(this.candidates.filter((one) => !isOne(one)))
    this.members = own.slice(0, Math.max(own.length - rule.value + rule.offset, 0))
    this.avoided = rule
    for (const member of [...this.members].reverse()) {
      const place = this.exit(member)
      const next = this.candidates.shift()
      if (next) {
        this.join(next, place)
      } else {
        this.free.push(place)
      }
    }
  }

  /** Those who are missing take free places, then those of others. */
  atLeast(rule: Rule): void {
    const isOne = fits(rule)
    const [first, last] = partnerLimits()
    const own = this.team.getMembersByType(rule.race, rule.job).filter(({ code }) => this.places.has(code))
    this.candidates = this.sorted(this.candidates.filter(isOne))
    this.members = [...this.sorted(own), ...this.sorted(this.members.filter((one) => !isOne(one)))]
    this.free.sort()
    const missing = Math.min(this.candidates.length, rule.value + rule.offset - own.length, last - first + 1)
    for (let more = 0; more < missing; more++) {
      const member = this.members.at(-1)
      const place = this.free.shift() ?? (member && !isOne(member) ? this.exit(member) : undefined)
      if (place === undefined) {
        return
      }
      this.join(this.candidates.shift() as CardVO, place)
    }
  }

  /** The best of the others take what is free. */
  fill(): void {
    const { avoided } = this
    const isAvoided = avoided ? fits(avoided) : () => false
    const others = this.team.getOptionalCards().filter((one) => !this.places.has(one.code) && !isAvoided(one))
    const places = this.free.sort().slice(0, others.length)
    for (const partner of this.sorted(others).slice(0, places.length)) {
      this.join(partner, places.pop() as number)
    }
  }
}

/** Whoever can join does so at once, or the last member could not leave. */
function inOrder(team: FormationVO, { exits, joins }: Plan): Step[] {
  const taken = new Map([...team.getMembers()].map(([place, { code }]) => [place, code]))
  const [leaving, coming] = [[...exits], [...joins]]
  const steps: Step[] = []
  while (leaving.length + coming.length > 0) {
    const at = coming.findIndex(({ place, partner }) => !taken.has(place) && ![...taken.values()].includes(partner))
    const [next] = at < 0 ? [] : coming.splice(at, 1)
    const place = next?.place ?? leaving.shift()
    if (place === undefined) {
      break
    }
    steps.push(next ?? { place })
    if (next) {
      taken.set(place, next.partner)
    } else {
      taken.delete(place)
    }
  }
  return steps
}

export function doomPlan(team: FormationVO, conditions: DoomConditions): Step[] {
  const plan = new Plan(team)
  for (const { rule } of tasksOf(conditions)) {
    if (rule?.isAtLeast) {
      plan.atLeast(rule)
    } else if (rule) {
      plan.atMost(rule)
    }
  }
  plan.fill()
  return inOrder(team, plan)
}
