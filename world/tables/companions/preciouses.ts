import type { ItemPair } from '../../../src/app/cfg/rows'
import type { Measure } from '../../measures'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, rising } from '../gear/growth'
import { chipRows } from './chips'
import { dearStar, levelCost } from './growth'

/** The deeds that a treasure counts: text, number for a batch, and the greatest number of messages a day. */
const DEEDS = {
  waves: ['每赢得{0}波战斗', 10, 200],
  income: ['每领取{0}次挂机收益', 2, 20],
  partnerLevels: ['异兽每提升{0}级', 10, 200],
  things: ['每使用{0}件道具', 5, 100],
} as const satisfies { readonly [measure in Measure]?: readonly [words: string, batch: number, told: number] }

/** The gain of a batch for each star. */
const GAINS = { [HP]: ['气血', 20], [ATTACK]: ['攻击', 2], [DEFENCE]: ['防御', 1] } as const

type Design = readonly [
  name: string,
  dec: string,
  quality: number,
  rest?: readonly [deed: keyof typeof DEEDS, gain: keyof typeof GAINS],
]
/** Treasures of the lowest quality count nothing. */
const DESIGNS: readonly Design[] = [
  ['青玉笛', '吹到第三声，山里的鹿会停下来听。', 3],
  ['紫檀棋', '黑子总多一枚，没人承认是谁放的。', 3],
  ['冰蚕帕', '盛夏拭汗，帕上会结一层薄霜。', 4, ['income', HP]],
  ['夜明珠', '夜里读书用的，书比珠子先旧了。', 4, ['waves', HP]],
  ['凤首壶', '倒出来的水总是温的。', 5, ['things', ATTACK]],
  ['龙纹砚', '磨墨时有雨声，写完的字带着潮气。', 5, ['partnerLevels', DEFENCE]],
  ['星图卷', '每展开一次便少一颗星，第二天又回来。', 6, ['waves', ATTACK]],
  ['清心铃', '心静时不响，响了便该歇一歇。', 3],
  ['玲珑灯', '八面玲珑，偏照不见提灯的人。', 4, ['partnerLevels', HP]],
  ['照妖镜', '照过许多妖，最不敢照的是主人。', 5, ['waves', DEFENCE]],
  ['乾坤鼎', '煮过山海，如今多半用来温酒。', 6, ['things', HP]],
  ['太极图', '看久了，黑的那半会眨眼。', 7, ['income', ATTACK]],
  ['混元塔', '塔有九层，从外头怎么数都是八层。', 7, ['waves', HP]],
]
const QUALITIES = fromTo(3, 7)
const LAST_STAR = 12
/** by which the chips for a star are measured */
const DEAR_STAR = 10
/** the last level of the planned ladder; some more levels follow */
export const PLANNED_LEVEL = 30
const LAST_LEVEL = 36

const codeAt = (place: number): number => 12400100 + place * 100
const byQuality = <T>(name: string, worth: (quality: number) => T): { [column: string]: T } =>
  Object.fromEntries(QUALITIES.map((quality) => [`${name}${quality}`, worth(quality)]))
/** chips for a star; the first one unlocks */
const chipsFor = (quality: number, star: number): number => 4 * quality * star

const deeds = new Map(DESIGNS.flatMap(([, , , rest], place) => (rest ? [[codeAt(place), rest[0]] as const] : [])))

/** The deed that a treasure counts; only the world needs it. */
export const deedOf = (code: number): Measure | undefined => deeds.get(code)

function effectOf([deed, gain]: NonNullable<Design[3]>) {
  const [words, task_num, max] = DEEDS[deed]
  const [name, worth] = GAINS[gain]
  return {
    att_id: Number(gain),
    add_attribute: fromTo(1, LAST_STAR).map((star) => worth * star),
    add_limit: fromTo(1, LAST_STAR).map((star) => 10 * star),
    task_num,
    max,
    special_des: `${words}，${name}提升{1}`,
  }
}

export const preciousDesigns = DESIGNS.map(([name, dec, quality, rest], place) => ({
  id: codeAt(place),
  name,
  quality,
  attribute_1: { [place % 2 ? ATTACK : HP]: (place % 2 ? 40 : 400) * quality },
  attribute_2: { [DEFENCE]: 6 * quality },
  ...(rest && effectOf(rest)),
  dec,
}))

export const unlockingChips = (quality: number): number => chipsFor(quality, 1)

/** Precious treasures, which help without fighting. */
export const preciousTables = [
  table('Precious', 'Precious', preciousDesigns),
  table(
    'Prop',
    'Prop',
    chipRows(2005, preciousDesigns, Object.fromEntries(QUALITIES.map((quality) => [quality, unlockingChips(quality)]))),
  ),
  table(
    'Precious',
    'PreciousUp',
    fromTo(0, LAST_LEVEL).map((level) => ({
      id: level,
      attribute_1: 0.1 * rising(level, 25),
      ...byQuality('upgrade_cost_', (quality): ItemPair[] => levelCost(quality, level, PLANNED_LEVEL)),
    })),
  ),
  table(
    'Precious',
    'PreciousStar',
    fromTo(1, LAST_STAR).map((star) => ({
      id: star,
      attribute_1: (star - 1) * 0.2,
      attribute_2: (star - 1) * 0.1,
      ...byQuality('star_cost_', (quality) =>
        star === 1 ? chipsFor(quality, 1) : dearStar(chipsFor(quality, star), star, DEAR_STAR),
      ),
    })),
  ),
  table(
    'Precious',
    'PreciousAtlas',
    fromTo(1, 10).map((level) => ({
      id: level,
      // all treasures with all stars reach the last one
      upgrade_cost: 3 * level,
      attribute: { [HP]: 200 * level, [ATTACK]: 20 * level },
    })),
  ),
]
