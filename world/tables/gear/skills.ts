import { fromTo } from './growth'

/** What gear teaches its wearer: a rate that grows with the skill's level. */
const designs = [
  ['破妄', 2301],
  ['金身', 2304],
  ['会心', 2305],
  ['裂魂', 2307],
  ['燎原', 2311],
  ['不动', 2312],
  ['定身', 2313],
  ['回春', 2317],
] as const

const LEVELS = 5
const FIRST = 70000100

/** The fourth digit of a skill's code tells its quality. */
export const gearSkill = (place: number, quality = 0): number =>
  FIRST + quality * 10000 + (place % designs.length) * 100

export const gearSkillRows = fromTo(0, 5).flatMap((quality) =>
  designs.flatMap(([name, attribute], place) =>
    fromTo(1, LEVELS).map((level) => {
      const share = (0.01 + quality * 0.005) * level
      return {
        id: gearSkill(place, quality),
        cid: level * 100 + 1,
        name,
        dec: `${name}：提升${(share * 100).toFixed(1)}%`,
        attribute: { [attribute]: Math.round(share * 1000) / 1000 },
      }
    }),
  ),
)
