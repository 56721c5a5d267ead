import type { ItemPair } from '../../../src/app/cfg/rows'
import { table } from '../../table'
import { columns } from '../companions/growth'
import { ATTACK, DEFENCE, fromTo, HP, LING_QI } from '../gear/growth'

const LEVELS_PER_BREAK = 20
const BREAKS = 9
const STAGES = ['炼气', '筑基', '金丹', '元婴', '化神'] as const
const LAYERS = 7
const JOBS = ['散修', '执事', '护法', '长老', '真君'] as const
const FRUIT = 20110003
const LAST_STAR = 10

const deplete = (level: number): ItemPair[] => [[LING_QI, 30 + level * 10]]

/** looks that come as items: [table, look, its item] */
const LOOK_ITEMS = [
  ['RoleSkin', 60110030, 20701003],
  ['MountSkin', 60410003, 20706003],
  ['BackDecoration', 60710003, 20707003],
] as const

const HIGHEST_VIP = 15
const JADE = 20001002

/** [kind, order of drawing, place, size in percent]: the mount stands beside the hero, the title floats above */
const FIGURE = [
  [607, 1, [0, 62], 100],
  [604, 2, [-110, 14], 84],
  [129, 3, [0, 0], 100],
  [603, 4, [0, 176], 100],
] as const

/** How the hero and the hero's looks grow. */
export const roleTables = [
  ...LOOK_ITEMS.map(([name, id, condition]) =>
    table('Image', name, [{ id, condition, attribute: { [HP]: 800, [ATTACK]: 80 } }]),
  ),
  table('Role', 'Occupation', [{ id: 12910001, name: '剑修', orienta: 1, normal_attack: 0, skill: [] }]),
  table('Role', 'Config', { skill_unlock: [0, 1, 3, 5], upgrade_number: [1, 5, 10], red_dot_limit: 1 }),
  table(
    'Role',
    'Practice',
    fromTo(1, LEVELS_PER_BREAK * (BREAKS + 1)).map((level) => ({
      id: level,
      breakthrough: Math.floor((level - 1) / LEVELS_PER_BREAK),
      deplete: level === 1 ? [] : deplete(level),
      attribute: { [HP]: 120 * level, [ATTACK]: 12 * level, [DEFENCE]: 5 * level },
    })),
  ),
  table(
    'Role',
    'PracticeBreak',
    fromTo(0, BREAKS).map((step) => ({
      id: step,
      name: `${step}转`,
      lv: step * LEVELS_PER_BREAK,
      break_cost: step === 0 ? [] : [[FRUIT, 5 * step]],
      upgrade_attribute: { [HP]: 1500 * step, [ATTACK]: 150 * step },
    })),
  ),
  table(
    'Role',
    'Refining',
    fromTo(0, STAGES.length * LAYERS - 1).map((level) => ({
      id: level,
      level: (level % LAYERS) + 1,
      breakthrough: Math.floor(level / LAYERS),
      name: `${STAGES[Math.floor(level / LAYERS)]}${'一二三四五六七'.charAt(level % LAYERS)}层`,
      ...(level % LAYERS > 0 && { deplete: [[LING_QI, 500 * level]] as const }),
      attribute: { [HP]: 200 * level },
    })),
  ),
  table(
    'Role',
    'RefiningBreak',
    STAGES.map((name, stage) => ({
      id: stage,
      name,
      name1: name,
      quality: Math.min(stage + 1, 6),
      asstes_id: stage + 1,
      break_cost: stage === 0 ? [] : [[LING_QI, 4000 * stage]],
      skill_level: [stage + 1, stage + 1, stage, stage],
    })),
  ),
  table(
    'Role',
    'Job',
    JOBS.map((name, at) => ({
      id: at + 1,
      name,
      quality: at + 1,
      attribute: { [ATTACK]: 100 * at },
      cost: at === 0 ? [] : [[LING_QI, 5000 * at]],
      privilege: { 1: 5 * at },
    })),
  ),
  table(
    'Resources',
    'ResourcesAction2',
    FIGURE.map(([cid, priority, offset, scale]) => ({ id: 'figure', cid, priority, offset, scale })),
  ),
  table(
    'Vip',
    'Vip',
    fromTo(0, HIGHEST_VIP).map((level) => ({
      id: level,
      exp: 60 * (level + 1) * (level + 2),
      ...(level > 0 && {
        attribute: { [HP]: 200 * level, [ATTACK]: 20 * level },
        privilege_price: [JADE, 100 * level] as const,
      }),
    })),
  ),
  table('Vip', 'Config', { radius_vip: 10 }),
  table('Role', 'Privilege', [{ id: 1, desc: '聚灵收益+{0}%' }]),
  table(
    'Image',
    'ImageUpStar',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      ...columns('fragment_cost', () => star),
      ...columns('up_value', () => star * 0.1),
    })),
  ),
]
