import { table } from '../../table'
import { ATTACK, fromTo, HP } from './growth'

const NAMES = ['浊丹', '清丹', '金丹', '玉丹', '元丹'] as const
const LEVELS = 9
const code = (step: number): number => 33000100 + step * 100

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
    NAMES.flatMap((_, step) => fromTo(0, LEVELS).map((level) => ({ id: code(step), cid: level }))),
  ),
  table(
    'Equip',
    'EquipLifeAtt',
    [HP, ATTACK].flatMap((attribute, group) =>
      NAMES.map((_, step) => ({
        id: group + 1,
        cid: step + 1,
        ...Object.fromEntries(
          fromTo(0, LEVELS).map((level) => [
            `attribute_${level}`,
            { [attribute]: (attribute === HP ? 300 : 30) * (step * (LEVELS + 1) + level + 1) },
          ]),
        ),
      })),
    ),
  ),
]
