import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, SAND, sumOf } from '../gear/growth'
import { chipRows } from './chips'
import { columns, LAST_STAR, levelColumns, QUALITIES, starColumns, UNLOCK } from './growth'

const NAMES = [
  ['素衣', 4],
  ['青梧', 3],
  ['流萤', 4],
  ['霜见', 5],
  ['璇玑', 5],
  ['瑶光', 6],
] as const
const STAGES = 5
const LEVELS_PER_STAGE = 10
const [HEAL, PETALS] = [42200101, 42200102]

const fairies = NAMES.map(([name, quality], place) => ({
  id: 12200100 + place * 100,
  name,
  quality,
  skills: [HEAL, PETALS],
  skill_help: PETALS,
  attribute: { [HP]: 700 * quality, [ATTACK]: 50 * quality },
  attribute_rare: { [DEFENCE]: 12 * quality },
  dec: `${name}踏月而来，愿同赴仙途。`,
}))

const breakCost = (stage: number) => [[SAND, 2 * stage]] as const

/** Talents of those of the two highest qualities: two points, and one that needs both. */
const talents = fairies
  .filter(({ quality }) => quality >= 5)
  .flatMap(({ id: same_id }, place) => {
    const first = 1001 + place * 10
    const point = (at: number, attribute: number, worth: number) => ({
      id: first + at,
      same_id,
      type: at === 2 ? 2 : 1,
      position: [at === 2 ? 300 : 160 + at * 280, at === 2 ? 80 : 260] as const,
      talent_skill_star: at,
      talent_cost: Object.fromEntries(fromTo(1, 5).map((level) => [level, [[SAND, level]] as const])),
      attribute: Object.fromEntries(fromTo(1, 5).map((level) => [level, { [attribute]: worth * level }])),
      talent_reset: Object.fromEntries(
        fromTo(1, 5).map((level) => [level, [[SAND, (level * (level + 1)) / 2]] as const]),
      ),
    })
    return [
      point(0, HP, 300),
      point(1, ATTACK, 30),
      { ...point(2, DEFENCE, 20), father_id: [first, first + 1], talent_node: 3 },
    ]
  })

export const fairyTables = [
  table('Fairy', 'Fairy', fairies),
  table('Prop', 'Prop', chipRows(2003, fairies)),
  table(
    'Fairy',
    'Lv',
    fromTo(0, STAGES * LEVELS_PER_STAGE).map((level) => ({
      id: level,
      lv_id: Math.max(0, Math.floor((level - 1) / LEVELS_PER_STAGE)),
      attribute_plus: level * 0.07,
      ...levelColumns(level),
    })),
  ),
  table(
    'Fairy',
    'BreakLv',
    fromTo(0, STAGES - 1).map((stage) => ({
      id: stage,
      lv: stage * LEVELS_PER_STAGE,
      break_cost: stage === 0 ? [] : breakCost(stage),
      reborn_break_cost: sumOf(fromTo(1, stage).map(breakCost)),
      upgrade_attribute: stage * 0.2,
      skill_level: [1, stage >= 1 ? 1 : 0],
      skill_help_level: stage >= 1 ? 1 : 0,
    })),
  ),
  table(
    'Fairy',
    'Star',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      star_attribute: star * 0.15,
      ...starColumns(star),
      ...columns('skill_up', () => [1 + Math.floor(star / 4), 1 + Math.floor(star / 5)]),
      ...columns('skill_help_up', () => 1 + Math.floor(star / 4)),
    })),
  ),
  table('Fairy', 'Talent', talents),
  table(
    'Fairy',
    'Fetter',
    fromTo(1, 3).map((id) => ({
      id,
      fetter_att: Object.fromEntries(fromTo(0, LAST_STAR).map((star) => [star, { [HP]: 500 * (star + 1) }])),
    })),
  ),
  table('Fairy', 'Config', {
    skill_slots: [1, 2],
    unlock: UNLOCK,
    max_lv: Object.fromEntries(QUALITIES.map((quality) => [quality, 20 + (quality - 3) * 10])),
    upgrade_number: [1, 5, 10],
    restrict: [10, 11, 12],
    ...columns('star_limit_', () => ({ 5: 1 })),
    embattle_unlock: [0, 2, 4],
    embattle_limit: [1, 3],
  }),
]
