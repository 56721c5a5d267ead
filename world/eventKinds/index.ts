// All kinds of events: each `EventRules` that a file of this folder exports.
import type { EventPlan, EventRules } from '../events'
import type { Race } from '../races'

const files = import.meta.glob('./*.ts', { eager: true })
const all = Object.values(files).flatMap((file) => Object.values(file as object)) as EventRules[]
const rules = all.filter((one) => typeof one === 'object' && 'plans' in one)

export const plans: readonly EventPlan[] = rules.flatMap((one) => one.plans)
/** the rankings of events */
export const eventRaces: readonly Race[] = rules.flatMap(({ race = [] }) => race)
const rulesById = new Map(rules.flatMap((one) => one.plans.map(({ id }) => [id, one] as const)))
export const rulesOf = (id: number): EventRules | undefined => rulesById.get(id)
