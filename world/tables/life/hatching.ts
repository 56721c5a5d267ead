import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, CHIP, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { fromTo } from '../gear/growth'
import { allCharms } from '../items/charms'
import { colourOf } from '../names'
import { roster } from '../partners/roster'

/** A row of results: the thing, and its weight. */
interface Result {
  readonly id: number
  readonly item: ItemPair
  readonly weight: number
  /** the income of so many minutes, if that is more */
  readonly minutes?: number
}

const LAST_LEVEL = 10
/** chances stand in hundredths of a percent */
const ALL = 10_000

/** The results besides partners. */
export const materials: readonly Result[] = [
  ...([
    [[LING_QI, 400], 30, 0.6],
    [[PILL, 5], 24],
    [[BREAK_PILL, 2], 12],
    [[FRUIT, 1], 8],
    [[SAND, 1], 3],
  ] as const),
  ...allCharms.map(({ id }) => [[id, 1], 2] as const),
  ...roster.slice(0, 6).map(({ id }) => [[id + CHIP, 5], 3] as const),
].map(([item, weight, minutes], at) => ({ id: at + 1, item, weight, ...(minutes && { minutes }) }))

/** Partners have rows of their own behind the materials. */
const BEHIND_MATERIALS = 100
/** the lists of rates, the plainest first */
export const QUALITIES = [3, 4, 5] as const
const hatchlings = [...roster]
  .filter(({ quality }) => (QUALITIES as readonly number[]).includes(quality))
  .sort((a, b) => a.quality - b.quality || a.id - b.id)

const ofQuality = (quality: number) => hatchlings.filter((one) => one.quality === quality)
/** every level adds a few partners of each quality; the first charge adds one of each at once */
const knownAt = (level: number, hasCharged: boolean): number[] =>
  QUALITIES.flatMap((quality, place) => {
    const all = ofQuality(quality)
    const [least, more] = hasCharged ? [1, 1] : [0, 0]
    const count = Math.ceil(((level + more - place * 2) / (LAST_LEVEL - 1)) * all.length)
    return all.slice(0, Math.max(least, count)).map(({ id }) => id)
  })
const newAt = (level: number, hasCharged: boolean): number[] => {
  const known = new Set(knownAt(level, hasCharged))
  return level < LAST_LEVEL ? knownAt(level + 1, hasCharged).filter((id) => !known.has(id)) : []
}

export const partnerResult = (code: number): number => BEHIND_MATERIALS + hatchlings.findIndex(({ id }) => id === code)

const qualityOf = new Map(hatchlings.map(({ id, quality }) => [id, quality]))

/** A quality without any partner to hatch has no chance. */
function rates(level: number, hasCharged: boolean): number[] {
  const more = hasCharged ? 1.25 : 1.18
  const known = new Set(knownAt(level, hasCharged).map((id) => qualityOf.get(id)))
  const plain = [960 + 144 * level, 240 + 72 * level, 24 * Math.max(1, level - 3)]
  return plain.map((rate, place) => (known.has(QUALITIES[place]) ? Math.round(rate * more) : 0))
}

const columns = (name: string, level: number, hasCharged: boolean) =>
  Object.fromEntries(rates(level, hasCharged).map((rate, at) => [`${name}${at + 1}`, rate]))

const AUTO_FROM = 2
/** the first step comes with automatic hatching, and speeds it up */
const SPEEDS: { readonly [level: number]: number | undefined } = { [AUTO_FROM]: 1.5, 5: 2, 8: 3 }
/** the levels from which on partners of the better qualities hatch */
const firstWith = (quality: number): number =>
  fromTo(1, LAST_LEVEL).find((level) => knownAt(level, false).some((id) => qualityOf.get(id) === quality)) ?? 0
const FURTHER: { readonly [level: number]: number | undefined } = {
  [firstWith(QUALITIES[1])]: 1,
  [firstWith(QUALITIES[2])]: 2,
}

const levels = fromTo(1, LAST_LEVEL).map((level) => ({
  id: level,
  exp: 10 * (level - 1) * level,
  dlc: 1,
  ...(level >= AUTO_FROM && { auto_open: 1 }),
  ...(SPEEDS[level] && { speed_show: SPEEDS[level] }),
  ...(FURTHER[level] && { unlock: FURTHER[level] }),
  ...(level === LAST_LEVEL && { tips: '孵化等级已至圆满' }),
  show_num: QUALITIES.length,
  ...columns('item_', level, false),
  ...columns('items_', level, true),
  partner: knownAt(level, false),
  partner2: knownAt(level, true),
  unlock_partner: newAt(level, false),
  unlock_partner2: newAt(level, true),
}))

export const SPIRIT_EGG = 20001004

export const hatchConfig = {
  cost: [SPIRIT_EGG, 1],
  // partners of the best qualities are presented each time, though the player has them
  qualification: 4,
  hatch_speed: { 1: 1.5, 2: 2, 3: 3 },
  level_open_explore: 5,
  level_open_num: 20,
  level_refresh: 8,
  level_unlock: 8,
  level_num: QUALITIES.map((quality) => `${colourOf(quality)}品异兽`),
  level_num_color: [4, 5, 6],
  auto_max: 200,
  fast_change_limit: 30,
  // several times a day, so materials of growth are counted in minutes of income
  point_reward: {
    1: [100, PILL, 5],
    2: [200, BREAK_PILL, 4],
    3: [300, FRUIT, 9],
    4: [400, JADE, 50],
    5: [500, SAND, 22],
  },
  // a plain beast that turns into the collected things
  instead_show: { [FRUIT]: [hatchlings[0]?.id ?? 0, 51001024, 1] },
  instead_show_pos: Object.fromEntries(fromTo(1, 10).map((count) => [count, { pos: ringOf(count), scale: 1 }])),
  instead_show_center: [0, 40],
  broadcast_des: '灵蛋破壳，{0}资质的{1}降世！',
  ...Object.fromEntries(fromTo(1, 5).map((kind) => [`popUpScale${kind}`, [100, 0, 0]])),
  tq: ['1', '2', '3', '4', '5', '6'],
} as const

/** Icons that fly together start in a ring. */
function ringOf(count: number): (readonly [number, number])[] {
  const turn = (2 * Math.PI) / count
  const radius = count > 1 ? 50 : 0
  return fromTo(1, count).map((at) => [
    Math.round(radius * Math.cos(turn * at)),
    Math.round(radius * Math.sin(turn * at)),
  ])
}

export const hatchTables = {
  Config: hatchConfig,
  Level: levels,
  Hatch: [
    ...materials.map(({ id }) => ({ id })),
    ...hatchlings.map(({ id, quality }) => ({ id: partnerResult(id), ...(quality >= 5 && { broadcast: 1 }) })),
  ],
}

export { ALL }
