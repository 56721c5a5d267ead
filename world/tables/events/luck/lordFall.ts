// Lords who descend from heaven: the draw, texts about each lord, and packs for his growth.
import { FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass, type PrizeRow } from '../../../../src/events/draws/tables'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { CRIMSON, FLAME, GLASS, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, EACH_ROUND, odds, prizes, targetsFor, tokenOf } from '../draws/pools'
import { laddersFor, type Presented } from '../halls/ladders'
import { ownOf } from '../own'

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
  [hours(SAND, 2), 90],
  [hours(FRUIT, 1), 120],
  [[JADE, 50], 150],
  [[FLAME, 4], 170],
  [hours(PILL, 1), 180],
  [[GLASS, 1], 180],
])
/** the big prize is the player's wish */
const pool: readonly (PrizeRow & { readonly name?: string })[] = [
  ...usual,
  { id: usual.length + 1, name: '心愿星君', award_num: 1, radio: PrizeClass.biggest, weight: 20 },
]

/** plain rows: with a second key they would lie in groups */
const targets = targetsFor('祈降', ownOf(LORDS)).map(({ cid: _, ...row }) => row)

const explain = [
  '先选定心愿星君，再行祈降。每次消耗一枚引星符，活动期间每日首次登录赠十二枚。',
  `每祈降${BAODI}次，该次必得所愿；${EACH_ROUND}持有百枚引星符时，可一次祈降百次。`,
  '迎得星君后，可于「星君成长」领取养成礼。',
  `各奖品概率：<br/>${odds(pool)}`,
].join('<br/>')

// ---------------------------------------------------------------- packs for its growth

/** the possible wishes, with suitable gear */
const LORD_GEAR: readonly Presented[] = [
  { partner: FOX, artifact: ZITHER, relic: TRIPOD },
  { partner: SERPENT, artifact: BELL, relic: TRIPOD },
  { partner: DRAGON, artifact: BANNER, relic: SEAL },
]
const ladders = LORD_GEAR.flatMap((lord) => laddersFor(lord).map((row) => ({ ...row, id: lord.partner })))

export const lordTables: readonly TablePart[] = [
  ...announce([
    { id: LORDS, name: '星君降世', explain, costs: [JADE, tokenOf(42)] },
    { id: LORD_GROWTH, name: '星君成长', explain: '令心愿星君及其神器、圣器成长，即可领取养成礼。' },
    { id: LORD_ADVERT, name: '九尾临凡' },
  ]),
  ...drawToken(LORDS, { name: '引星符', dec: '焚于高台，星君循光而降。', price: 60 }),
  actTable(LORDS, 'Config', {
    prop: tokenOf(42),
    baodi: BAODI,
    phase: EVER,
    explain_1: explain,
    wish: LORD_GEAR.map(({ partner }) => partner),
    award_type1: '本期可迎：异兽星君',
  }),
  actTable(LORDS, 'Befall1', pool),
  actTable(LORDS, 'Achieve1', targets),
  actTable(LORD_GROWTH, 'Config', { link: LORDS }),
  actTable(LORD_GROWTH, 'Ascend', ladders),
  actTable(LORD_ADVERT, 'Config', { show_partner: FOX, skip: LORDS }),
]
