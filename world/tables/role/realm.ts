import type { AttributeMap, ItemPair } from '../../../src/app/cfg/rows'
import { FRUIT, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import type { RefiningBreakRow, RefiningRow, RewardsRow } from '../../../src/role/tables'
import { table } from '../../table'
import { ATTACK, fromTo, HP, rising } from '../gear/growth'
import { hours } from '../items/hours'
import { priceOf } from '../plan'
import { looksFor } from './looks'
import { firstStageOf, LAST_REALM_STAGE, REALMS } from './realms'

const PHASES = ['初期', '中期', '后期', '圆满'] as const
const LAYERS = ['', '一', '二', '三', '四', '五', '六'] as const
const TOP_LAYER = 6

const Type = { plain: 0, pass: 1, last: 2 } as const

const realmOf = (stage: number): number => (stage < 2 ? 0 : 1 + Math.floor((stage - 2) / 4))

function typeOf(stage: number): 0 | 1 | 2 {
  return stage === LAST_REALM_STAGE ? Type.last : stage % 4 === 1 ? Type.pass : Type.plain
}

function nameOf(stage: number): string {
  const realm = REALMS[realmOf(stage)] ?? ''
  const phase = stage < 2 ? stage * 3 : (stage - 2) % 4
  return stage === 0 || stage === LAST_REALM_STAGE ? realm : `${realm}${PHASES[phase]}`
}

/** The gain for the hero alone: the same share of his HP and of his attack. */
const own = (steps: number, permille: number): AttributeMap => {
  const share = (steps * permille) / 1000
  return { 2001: share, 2002: share }
}
/** The gain of every partner from the hero's realm. */
const shared = (stage: number): AttributeMap =>
  stage === 0 ? {} : { [HP]: Math.round(120 * rising(stage, 15)), [ATTACK]: Math.round(12 * rising(stage, 15)) }

/** The hero's own gain as shares of his attributes, for the panel that compares them. */
const ofBase = (attributes: AttributeMap): AttributeMap =>
  Object.fromEntries(Object.entries(attributes).map(([id, value]) => [Number(id) - 1000, value]))

const layersOf = (stage: number): readonly number[] =>
  typeOf(stage) === Type.plain ? fromTo(0, TOP_LAYER) : [TOP_LAYER]

const layers = fromTo(0, LAST_REALM_STAGE).flatMap((stage) => layersOf(stage).map((layer) => ({ stage, layer })))

/** Steps on the way to a stage: passes have none. */
const stepsBefore = (stage: number): number => TOP_LAYER * (stage - Math.floor((stage + 2) / 4))

/** the realm's share of spirit energy */
const QI_PART = 0.05
/** hardly anything else needs fruit: from this realm on its price follows the income */
const FRUIT_FROM = 3
/** more fruit than in the plan, because modes and events give some, too, and late realms need it */
const FRUIT_PART = 1.2
const ample = [0.45, 0.95] as const
const stepCost = (step: number): number => {
  const way = { ladder: 'realm', from: (step - 1) / layers.length, to: step / layers.length, part: QI_PART } as const
  return priceOf(LING_QI, { ...way, early: 200 + 300 * step })
}

/** Steps within a stage have a price and add to the hero's strength; the gain of a whole stage is in its own row. */
const refining: readonly RefiningRow[] = layers.map(({ stage, layer }, id) => {
  const isStep = layer > 0 && typeOf(stage) === Type.plain
  const attributes = own(stepsBefore(stage) + (isStep ? layer : 0), 5)
  return {
    id,
    level: layer,
    breakthrough: stage,
    name: isStep ? `${nameOf(stage)}·${LAYERS[layer]}重` : nameOf(stage),
    basic_attribute: attributes,
    attribute: ofBase(attributes),
    ...(isStep && { deplete: [[LING_QI, stepCost(id)]] as const }),
  }
})

/** The step with which a realm is entered. */
export const stepInto = (realm: number): number => layers.findIndex(({ stage }) => stage === firstStageOf(realm))

/** A realm is entered by fruits and through lightning, its further stages by spirit energy. */
function breakCost(stage: number): readonly ItemPair[] {
  const realm = realmOf(stage)
  if (stage === 0) {
    return []
  }
  if (stage !== firstStageOf(realm)) {
    return [[LING_QI, 2000 * stage]]
  }
  const way = {
    ladder: 'realm',
    from: firstStageOf(realm - 1) / LAST_REALM_STAGE,
    to: stage / LAST_REALM_STAGE,
    part: FRUIT_PART,
    ample,
  } as const
  return [[FRUIT, priceOf(FRUIT, { ...way, ...(realm < FRUIT_FROM && { early: 2 + realm }) })]]
}

const SLOTS = [0, 1, 2, 3] as const
/** every realm lifts one of the hero's skills, in turn */
const skillLevels = (realm: number): number[] => SLOTS.map((slot) => 1 + Math.floor((realm + 3 - slot) / 4))
/** by place */
export const BEST_SKILLS: readonly number[] = skillLevels(realmOf(LAST_REALM_STAGE))

const stages: readonly RefiningBreakRow[] = fromTo(0, LAST_REALM_STAGE).map((stage) => {
  const realm = realmOf(stage)
  const attributes = own(stage, 20)
  return {
    id: stage,
    name: nameOf(stage),
    name1: REALMS[realm],
    type: typeOf(stage),
    quality: Math.min(1 + Math.floor(realm / 5), 6),
    asstes_id: realm,
    aptitude: 1 + Math.floor(realm / 7),
    lv: realm + 1,
    break_cost: breakCost(stage),
    skill_level: skillLevels(realm),
    basic_attribute: shared(stage),
    percentage_attribute: attributes,
    upgrade_attribute: attributes,
    ...(typeOf(stage) === Type.pass && {
      ray: Math.min(3 + Math.floor(realm / 8), 6),
      damage: [[8, 15]] as const,
    }),
  }
})

/** The gifts of a realm, which a player gets once. */
const rewards: readonly RewardsRow[] = REALMS.map((name, realm) => ({
  id: realm,
  realm_id: firstStageOf(realm),
  name,
  ...(realm > 0 && {
    // the first one is shown
    rewards: [
      ...looksFor('realm', realm),
      realm % 3 === 0 ? [JADE, 50 + 10 * realm] : hours(PILL, Math.ceil(realm / 4)),
    ],
  }),
  ...(realm === 1 && { tips: '踏入炼气，方为修士' }),
  ...(realm === 14 && { tips: '渡尽天劫，始称为仙' }),
}))

export const realmTables = [
  table('Role', 'Refining', refining),
  table('Role', 'RefiningBreak', stages),
  table('Role', 'Rewards', rewards),
]
