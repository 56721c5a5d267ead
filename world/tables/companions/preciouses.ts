import type { ItemPair } from '../../../src/app/cfg/rows'
import { LING_QI } from '../../../src/app/items/things'
import type { Measure } from '../../measures'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP } from '../gear/growth'
import { chipRows } from './chips'

/** What a treasure counts: its words, how often makes a batch, and how often a day the player is told of it. */
const DEEDS = {
  waves: ['每赢得{0}波战斗', 10, 200],
  income: ['每领取{0}次挂机收益', 2, 20],
  partnerLevels: ['异兽每提升{0}级', 10, 200],
  things: ['每使用{0}件道具', 5, 100],
} as const satisfies { readonly [measure in Measure]?: readonly [words: string, batch: number, told: number] }

/** What a batch adds for each star. */
const GAINS = { [HP]: ['气血', 20], [ATTACK]: ['攻击', 2], [DEFENCE]: ['防御', 1] } as const

type Design = readonly [
  name: string,
  quality: number,
  rest?: readonly [deed: keyof typeof DEEDS, gain: keyof typeof GAINS],
]
/** Treasures of the lowest quality count nothing. */
const DESIGNS: readonly Design[] = [
  ['青玉笛', 3],
  ['紫檀棋', 3],
  ['冰蚕帕', 4, ['income', HP]],
  ['夜明珠', 4, ['waves', HP]],
  ['凤首壶', 5, ['things', ATTACK]],
  ['龙纹砚', 5, ['partnerLevels', DEFENCE]],
  ['星图卷', 6, ['waves', ATTACK]],
  ['清心铃', 3],
  ['玲珑灯', 4, ['partnerLevels', HP]],
  ['照妖镜', 5, ['waves', DEFENCE]],
  ['乾坤鼎', 6, ['things', HP]],
  ['太极图', 7, ['income', ATTACK]],
  ['混元塔', 7, ['waves', HP]],
]
const QUALITIES = fromTo(3, 7)
const LAST_STAR = 10
const LAST_LEVEL = 30

const codeAt = (place: number): number => 12400100 + place * 100
const byQuality = <T>(name: string, worth: (quality: number) => T): { [column: string]: T } =>
  Object.fromEntries(QUALITIES.map((quality) => [`${name}${quality}`, worth(quality)]))
/** chips for a star; the first one unlocks */
const chipsFor = (quality: number, star: number): number => 4 * quality * star

const deeds = new Map(DESIGNS.flatMap(([, , rest], place) => (rest ? [[codeAt(place), rest[0]] as const] : [])))

/** What the player does for it; only the world needs to know. */
export const deedOf = (code: number): Measure | undefined => deeds.get(code)

function effectOf([deed, gain]: NonNullable<Design[2]>) {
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

export const preciousDesigns = DESIGNS.map(([name, quality, rest], place) => ({
  id: codeAt(place),
  name,
  quality,
  attribute_1: { [place % 2 ? ATTACK : HP]: (place % 2 ? 40 : 400) * quality },
  attribute_2: { [DEFENCE]: 6 * quality },
  ...(rest && effectOf(rest)),
  dec: `${name}，观之心静。`,
}))

export const unlockingChips = (quality: number): number => chipsFor(quality, 1)

/** Precious treasures: they help without fighting. */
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
      attribute_1: level * 0.1,
      ...byQuality('upgrade_cost_', (quality): ItemPair[] => (level === 0 ? [] : [[LING_QI, 80 * quality * level]])),
    })),
  ),
  table(
    'Precious',
    'PreciousStar',
    fromTo(1, LAST_STAR).map((star) => ({
      id: star,
      attribute_1: (star - 1) * 0.2,
      attribute_2: (star - 1) * 0.1,
      ...byQuality('star_cost_', (quality) => chipsFor(quality, star)),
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
