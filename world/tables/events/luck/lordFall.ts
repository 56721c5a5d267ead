// Lords who descend from heaven: the draw, what it says of one of them, and packs for who lets him grow.
import type { ItemPair } from '../../../../src/app/cfg/rows'
import { PrizeClass, type PrizeRow } from '../../../../src/events/draws/tables'
import { type AscendRow, Growth } from '../../../../src/events/luck/ascend/AscendModel'
import { actTable, type TablePart } from '../../../table'
import { uiidOf } from '../../../views'
import { BREAK, CRIMSON, FLAME, FRUIT, GOLDEN, JADE, LING_QI, PILL, SAND } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, odds, prizes, targetsFor, tokenOf } from '../draws/pools'

export const LORDS = 1104201
export const LORD_GROWTH = 1104301
export const LORD_ADVERT = 104401
const BAODI = 60
const EVER = [[1, 99_999]] as const

const [FOX, SERPENT, DRAGON] = [12000500, 12000600, 12055100]
const [ZITHER, BELL, BANNER] = [32000700, 32000500, 32000600]
const [TRIPOD, SEAL] = [36000300, 36000400]

const usual = prizes([
  [[CRIMSON, 3], 30],
  [[GOLDEN, 4], 60],
  [[SAND, 5], 90],
  [[FRUIT, 3], 120],
  [[JADE, 50], 150],
  [[FLAME, 4], 170],
  [[PILL, 20], 180],
  [[LING_QI, 4000], 180],
])
/** the big prize is what the player wishes for */
const pool: readonly (PrizeRow & { readonly name?: string })[] = [
  ...usual,
  { id: usual.length + 1, name: '心愿星君', award_num: 1, radio: PrizeClass.biggest, weight: 20 },
]

/** plain rows: with a second key they would lie in groups */
const targets = targetsFor('祈降').map(({ cid: _, ...row }) => row)

const explain = [
  '先选定心愿星君，再行祈降。每次消耗一枚引星符，活动期间每日首次登录赠十二枚。',
  `每祈降${BAODI}次，该次必得所愿；持有百枚引星符时，可一次祈降百次。`,
  '迎得星君后，可于「星君成长」领取养成礼。',
  `各奖品概率：<br/>${odds(pool)}`,
].join('<br/>')

// ---------------------------------------------------------------- packs for its growth

const CLIMB = [1, 3, 5, 7, 9] as const
const packOf = (at: number, own: ItemPair): readonly ItemPair[] => [
  [JADE, 100 * (at + 1)],
  [own[0], own[1] * (at + 1)],
  [BREAK, 10 * (at + 1)],
]

interface Ladder {
  readonly kind: number
  readonly name: string
  readonly code: number
  /** {0}: the star or stage */
  readonly goal: string
  readonly view: string
  /** what its packs hold besides */
  readonly gift: ItemPair
}

function ladder(id: number, { kind, name, code, goal, view, gift }: Ladder): AscendRow {
  const steps = <Value>(of: (n: number, at: number) => Value) =>
    Object.fromEntries(CLIMB.map((n, at) => [at + 1, of(n, at)]))
  return {
    ...{ id, cid: kind, name, skip: String(uiidOf(view)) },
    pack: steps((_, at) => packOf(at, gift)),
    star: steps((n) => [code, n] as const),
    text: steps((n) => goal.replace('{0}', String(n))),
  }
}

const growthOf = (lord: number, treasure: readonly [number, string], relic: readonly [number, string]): AscendRow[] =>
  [
    {
      ...{ kind: Growth.partner, name: '星君升星', code: lord, goal: '星君达到{0}星' },
      ...{ view: 'PartnerPage', gift: [GOLDEN, 3] as const },
    },
    {
      ...{ kind: Growth.treasure, name: '神器升星', code: treasure[0], goal: `${treasure[1]}达到{0}星` },
      ...{ view: 'EquipPage', gift: [SAND, 6] as const },
    },
    {
      ...{ kind: Growth.relic, name: '圣器升星', code: relic[0], goal: `${relic[1]}达到{0}星` },
      ...{ view: 'EquipPage', gift: [SAND, 6] as const },
    },
    {
      ...{ kind: Growth.refining, name: '星君化圣', code: lord, goal: '星君化圣达到{0}重' },
      ...{ view: 'PartnerPage', gift: [CRIMSON, 2] as const },
    },
  ].map((one) => ladder(lord, one))

export const lordTables: readonly TablePart[] = [
  ...announce([
    { id: LORDS, name: '星君降世', explain, costs: [JADE, tokenOf(42)] },
    { id: LORD_GROWTH, name: '星君成长', explain: '令心愿星君及其神器、圣器成长，即可领取养成礼。' },
    { id: LORD_ADVERT, name: '九尾临凡' },
  ]),
  ...drawToken(LORDS, { name: '引星符', dec: '焚于高台，星君循光而降。', price: 60 }),
  actTable(LORDS, 'Config', {
    ...{ prop: tokenOf(42), baodi: BAODI, phase: EVER, explain_1: explain },
    ...{ wish: [FOX, SERPENT, DRAGON], award_type1: '本期可迎：异兽星君' },
  }),
  actTable(LORDS, 'Befall1', pool as never),
  actTable(LORDS, 'Achieve1', targets as never),
  actTable(LORD_GROWTH, 'Config', { link: LORDS }),
  actTable(LORD_GROWTH, 'Ascend', [
    ...growthOf(FOX, [ZITHER, '九霄琴'], [TRIPOD, '山河鼎']),
    ...growthOf(SERPENT, [BELL, '昆仑钟'], [TRIPOD, '山河鼎']),
    ...growthOf(DRAGON, [BANNER, '混元幡'], [SEAL, '太初印']),
  ] as never),
  actTable(LORD_ADVERT, 'Config', { show_partner: FOX, skip: LORDS }),
]
