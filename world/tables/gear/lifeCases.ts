import { LING_QI } from '../../../src/app/items/things'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, SPEED } from './growth'

const NAMES = ['浊丹', '清丹', '金丹', '玉丹', '元丹'] as const
const LEVELS = 9
const code = (step: number): number => 33000100 + step * 100

const CORE_DEW = 20110053

/** The attributes that a core can get, for every level that it has grown. */
const GROUPS: readonly { readonly [attribute: number]: number }[] = [
  { [HP]: 300 },
  { [ATTACK]: 30 },
  { [DEFENCE]: 20 },
  { [SPEED]: 2 },
  { [HP]: 180, [ATTACK]: 18 },
  { [HP]: 180, [DEFENCE]: 12 },
  { [ATTACK]: 16, [SPEED]: 1 },
]

const times = (gains: (typeof GROUPS)[number], count: number) =>
  Object.fromEntries(Object.entries(gains).map(([attribute, worth]) => [attribute, worth * count]))

/** A partner's inner core: nine levels a code, then the next code. */
export const lifeCaseTables = [
  table(
    'Equip',
    'EquipLife',
    NAMES.map((name, step) => ({ id: code(step), name, quality: step + 1, dec: '凝于丹田，随修为化形。' })),
  ),
  table(
    'Equip',
    'EquipLifeUpgrade',
    NAMES.flatMap((_, step) =>
      fromTo(0, LEVELS).map((level) => {
        const place = step * (LEVELS + 1) + level
        return {
          id: code(step),
          cid: level,
          // the first one is free
          ...(place > 0 && {
            upgrade_cost: [
              [LING_QI, 500 * place],
              [CORE_DEW, 1 + Math.floor(place / 5)],
            ] as const,
          }),
        }
      }),
    ),
  ),
  table(
    'Equip',
    'EquipLifeAtt',
    GROUPS.flatMap((gains, group) =>
      NAMES.map((_, step) => ({
        id: group + 1,
        cid: step + 1,
        ...Object.fromEntries(
          fromTo(0, LEVELS).map((level) => [`attribute_${level}`, times(gains, step * (LEVELS + 1) + level + 1)]),
        ),
      })),
    ),
  ),
  table('Prop', 'Prop', [
    {
      id: CORE_DEW,
      name: '凝丹露',
      quality: 4,
      dec: '异兽饮之，内丹更凝一分。',
      icon: CORE_DEW,
      mark: BAG_TYPE.CONSUMABLE,
    },
  ]),
]
