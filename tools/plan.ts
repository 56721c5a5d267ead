// npm run plan: compares the costs of all ladders of growth with the income, for each evening of the plan. It runs no
// fights, so it shows within seconds whether a plan is possible; `npm run month` shows whether players can follow it.
import type { ItemPair } from '../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, LING_QI, PILL } from '../src/app/items/things'
import { cfg } from '../world/config'
import { plannedLevel } from '../world/tables/companions/fairies'
import { PLANNED_LEVEL } from '../world/tables/companions/preciouses'
import { PLANNED_STARS } from '../world/tables/partners/growth'
import { allIncome, type Ladder, LEVELS, MEMBERS_CHIPS, planned } from '../world/tables/plan'

const DAYS = [1, 3, 7, 14, 30, 60, 90, 180] as const
const [MEMBERS, PIECES] = [5, 20] as const
const BREAKS = LEVELS.planned / LEVELS.perBreak

interface Way {
  readonly name: string
  /** the number of things that climb this ladder */
  readonly times: number
  readonly steps: readonly (readonly ItemPair[] | undefined)[]
  /** the number of steps that the plan counts as the whole ladder */
  readonly whole?: number
  readonly ladder?: Ladder
}

/** The ladders of one kind of companions, one for each quality, with its own column; `last`: the last step of the plan. */
function companions(
  kind: 'Beauty' | 'Fairy' | 'Precious',
  levels: string,
  column: string,
  last: (quality: number) => number,
): Way[] {
  const table = cfg.get(kind as 'Fairy')
  const rows = table.get(levels as 'Lv').values as unknown as readonly { readonly [column: string]: ItemPair[] }[]
  const qualities = table.get(kind as 'Fairy').values.map(({ quality = 0 }) => quality)
  return [...new Set(qualities)].map((quality) => ({
    name: `${kind} ${quality}`,
    times: qualities.filter((one) => one === quality).length,
    whole: 1 + last(quality),
    steps: rows.map((row) => row[`${column}${quality}`]),
  }))
}

const [role, partner, equip] = [cfg.get('Role'), cfg.get('Partner'), cfg.get('Equip')]
const ways: readonly Way[] = [
  {
    name: 'hero levels',
    times: 1,
    whole: LEVELS.planned,
    steps: role.get('Practice').values.map(({ deplete }) => deplete),
  },
  {
    name: 'hero breaks',
    times: 1,
    whole: BREAKS,
    steps: role.get('PracticeBreak').values.map(({ break_cost }) => break_cost),
  },
  { name: 'realm', times: 1, ladder: 'realm', steps: role.get('Refining').values.map(({ deplete }) => deplete) },
  {
    name: 'realm stages',
    times: 1,
    ladder: 'realm',
    steps: role.get('RefiningBreak').values.map(({ break_cost }) => break_cost),
  },
  {
    name: 'levels',
    times: MEMBERS,
    whole: LEVELS.planned,
    steps: partner.get('PartnerLv').values.map(({ upgrade_cost }) => upgrade_cost),
  },
  {
    name: 'breaks',
    times: MEMBERS,
    whole: BREAKS,
    steps: partner.get('PartnerBreak').values.map(({ break_cost }) => break_cost),
  },
  {
    name: 'stars',
    times: MEMBERS,
    whole: 1 + PLANNED_STARS,
    steps: partner.get('PartnerStar').values.map(({ fragment_cost = 0 }) => [[MEMBERS_CHIPS, fragment_cost]]),
  },
  {
    name: 'gear',
    times: PIECES,
    whole: LEVELS.planned,
    steps: equip.get('EquipUpgrade').values.map(({ upgrade_cost }) => upgrade_cost),
  },
  {
    name: 'gear breaks',
    times: PIECES,
    whole: BREAKS,
    steps: equip.get('EquipBreak').values.map(({ break_cost }) => break_cost),
  },
  ...companions(
    'Beauty',
    'BeautyLv',
    'upgrade_cost',
    (quality) => cfg.get('Beauty').get('Config').max_lv[quality] ?? 0,
  ),
  ...companions('Fairy', 'Lv', 'upgrade_cost', plannedLevel),
  ...companions('Precious', 'PreciousUp', 'upgrade_cost_', () => PLANNED_LEVEL),
]

/** The amount of a thing that a ladder costs until that evening. */
function spentOn({ times, steps, whole = steps.length, ladder = 'grown' }: Way, thing: number, day: number): number {
  const reached = steps.slice(0, Math.round(whole * Math.min(1, planned(ladder, day))))
  const costs = reached.flatMap((cost = []) => cost.filter(([code]) => code === thing))
  return times * costs.reduce((sum, [, count]) => sum + count, 0)
}

const percent = (share: number): string => `${Math.round(100 * share)}%`.padStart(6)
console.log(''.padEnd(16), ...DAYS.map((day) => `day ${day}`.padStart(6)))
for (const thing of [LING_QI, PILL, BREAK_PILL, FRUIT, IRON, MEMBERS_CHIPS]) {
  const income = DAYS.map((day) => allIncome(thing, day))
  const shares = (spent: (day: number) => number) => DAYS.map((day, at) => percent(spent(day) / (income[at] ?? 1)))
  const sum = (day: number) => ways.reduce((all, way) => all + spentOn(way, thing, day), 0)
  console.log(`\n${(cfg.get('Prop').get('Prop').get(thing)?.name ?? '碎片').padEnd(13)}`, ...shares(sum))
  for (const way of ways.filter((one) => spentOn(one, thing, DAYS.at(-1) ?? 0) > 0)) {
    console.log(`  ${way.name.padEnd(14)}`, ...shares((day) => spentOn(way, thing, day)))
  }
}
