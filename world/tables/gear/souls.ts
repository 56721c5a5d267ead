import { table } from '../../table'
import { ATTACK, fromTo, HP, LING_QI, SAND } from './growth'
import { gearSkill } from './skills'

const KINDS = ['磷火', '青焰', '紫炎', '金焰', '赤莲业火', '混沌真火'] as const
const STARS = 5
const FLAMES = ['余温', '不熄', '焚心', '照夜'] as const
const code = (place: number): number => 35000100 + place * 100

/** Two souls of a star make one of the next; a full one with its like becomes the next kind. */
function composed(place: number, star: number): number | undefined {
  if (star < STARS) {
    return code(place) + star + 1
  }
  return place + 1 < KINDS.length ? code(place + 1) : undefined
}

export const soulTables = [
  table(
    'Equip',
    'EquipSoul',
    KINDS.flatMap((name, place) =>
      fromTo(0, STARS).map((star) => {
        const result = composed(place, star)
        return {
          id: code(place),
          cid: star,
          name,
          quality: place + 1,
          dec: '天地异火，炼入魂魄。',
          attribute: { [ATTACK]: 60 * (place + 1) * (star + 1), [HP]: 500 * (place + 1) * (star + 1) },
          skills: Math.min(1 + place, 4),
          ...(result && { compose: result, compose_num: 2 }),
          is_one_key: place < 3 ? 1 : 0,
          wash_max: 10,
          wash_cost: [
            [LING_QI, 2000],
            [SAND, 1],
          ] as const,
        }
      }),
    ),
  ),
  table(
    'Equip',
    'EquipFlame',
    FLAMES.map((name, place) => ({
      id: 35100100 + place * 100,
      name: `魂火·${name}`,
      quality: place + 3,
      skill_id: [gearSkill(place, place + 2)],
      dec: '置于异火之中，可传其意。',
    })),
  ),
]
