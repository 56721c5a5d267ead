import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, LING_QI } from '../gear/growth'
import { chipRows } from './chips'
import { columns, LAST_STAR, levelColumns, QUALITIES, starChips, starColumns, UNLOCK } from './growth'

const NAMES = [
  ['织霞', 4],
  ['拂晓', 3],
  ['沉鱼', 4],
  ['惊鸿', 5],
  ['琼华', 5],
  ['望舒', 6],
] as const
const REALMS = ['初识', '相知', '同心', '通玄', '归真'] as const
const LAYERS = 10
const LAWS = 20
const SKILL = 42100101

export const beauties = NAMES.map(([name, quality], place) => ({
  id: 12100100 + place * 100,
  name,
  quality,
  skill_type: place % 3 === 2 ? 2 : 1,
  skill: SKILL,
  skill_lv: fromTo(0, LAST_STAR).map((star) => 1 + Math.floor(star / 4)),
  skill_law: { 1: 70000100, 2: 70000200 },
  skill_tips: 1,
  attribute: { [HP]: 600 * quality, [ATTACK]: 60 * quality },
  attribute_rare: { [DEFENCE]: 10 * quality },
  pos: [120 + (place % 3) * 200, 160 + Math.floor(place / 3) * 260] as const,
  dec: `${name}一念，天地应之。`,
}))

const [first, second, third, fourth, fifth, sixth] = beauties.map(({ id }) => id) as [
  number,
  number,
  number,
  number,
  number,
  number,
]

/** Divine powers. */
export const beautyTables = [
  table('Beauty', 'Beauty', beauties),
  table('Prop', 'Prop', chipRows(2002, beauties)),
  table(
    'Beauty',
    'BeautyLv',
    fromTo(0, REALMS.length * LAYERS).map((level) => ({
      id: level,
      lv_id: Math.ceil(level / LAYERS),
      lv_dec: REALMS[Math.max(0, Math.ceil(level / LAYERS) - 1)] ?? '',
      num: level === 0 ? 0 : ((level - 1) % LAYERS) + 1,
      attribute_plus: level * 0.08,
      ...levelColumns(level),
    })),
  ),
  table(
    'Beauty',
    'BeautyStar',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      star_attribute: star * 0.15,
      ...starColumns(star),
      ...columns('backspace', (quality) =>
        star === 0
          ? []
          : ([
              [
                LING_QI,
                100 *
                  fromTo(1, Math.min(star, 10))
                    .map((one) => starChips(quality, one))
                    .reduce((sum, one) => sum + one, 0),
              ],
            ] as const),
      ),
    })),
  ),
  table(
    'Beauty',
    'LawLv',
    fromTo(0, LAWS).map((level) => ({
      id: level,
      lv_id: Math.floor(level / 5),
      lv_dec: `${'一二三四五'.charAt(Math.floor(level / 5))}重`,
      restrict: Math.floor(level / 3),
      ...levelColumns(level),
      ...columns('attribute', (quality) => ({ [ATTACK]: 8 * quality * level })),
      skill_activate: { 1: level >= 5 ? 1 : 0, 2: level >= 10 ? 1 : 0 },
    })),
  ),
  table(
    'Beauty',
    'fetter',
    (
      [
        [first, second],
        [third, fourth],
        [fifth, sixth],
      ] as const
    ).map((pair, at) => ({
      id: at + 1,
      fetter_id: pair,
      fetter_att: fromTo(0, LAST_STAR).map((level) => ({ [HP]: 400 * (level + 1), [ATTACK]: 40 * (level + 1) })),
    })),
  ),
  table('Beauty', 'Config', {
    unlock: UNLOCK,
    max_lv: Object.fromEntries(QUALITIES.map((quality) => [quality, 20 + (quality - 3) * 10])),
    upgrade_number: [1, 5, 10],
    restrict: [10, 11, 12],
    ...columns('star_limit_', () => ({ 5: 1 })),
    embattle_unlock: [[0], [1], [3], [5], [8]],
    embattle_limit: [1, 5],
  }),
]
