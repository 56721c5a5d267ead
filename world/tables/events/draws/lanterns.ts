// The house of lanterns: layers of prizes, each with a big award that the player chooses.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import type { LanternRow } from '../../../../src/events/draws/lanterns/YuanxiaoModel'
import { actTable, nameOf, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { percents } from '../../percents'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOAT_EGG, GOLDEN, HORN_EGG, SOUL_BOX } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { drawToken, targetsFor, tokenOf } from './pools'

export const LANTERNS = 902601
const TOKEN = tokenOf(26)

interface LayerPlan {
  /** tokens for one draw */
  readonly price: number
  /** one of these can be won this many times */
  readonly big: readonly ItemPair[]
  readonly bigLeft: number
  readonly prizes: readonly (readonly [thing: ItemPair, left: number])[]
}

const LAYERS: readonly LayerPlan[] = [
  {
    price: 1,
    big: [[GOLDEN, 8], hours(SAND, 4), hours(FRUIT, 4)],
    bigLeft: 1,
    prizes: [
      [[JADE, 30], 4],
      [hours(PILL, 1), 6],
      [hours(BREAK_PILL, 1), 5],
      [[GLASS, 1], 6],
      [[FLAME, 3], 5],
      [hours(FRUIT, 1), 4],
      [[GOLDEN, 1], 3],
      [hours(PILL, 1), 2],
    ],
  },
  {
    price: 1,
    big: [[GOAT_EGG, 5]],
    bigLeft: 1,
    prizes: [
      [[JADE, 50], 4],
      [hours(PILL, 1), 7],
      [hours(BREAK_PILL, 1), 6],
      [[GLASS, 1], 7],
      [[FLAME, 5], 6],
      [[HORN_EGG, 1], 4],
      [[GOLDEN, 2], 3],
      [hours(SAND, 1), 3],
    ],
  },
  {
    price: 2,
    big: [[CRIMSON, 12], [BEST_EGG, 3], hours(SAND, 13), [GOLDEN, 25]],
    bigLeft: 2,
    prizes: [
      [[JADE, 120], 4],
      [hours(PILL, 1), 8],
      [hours(BREAK_PILL, 1), 8],
      [[GLASS, 2], 8],
      [[FLAME, 12], 6],
      [[GOAT_EGG, 1], 4],
      [[GOLDEN, 4], 4],
      [[CRIMSON, 1], 3],
    ],
  },
  {
    price: 2,
    big: [
      [DIVINE_BOX, 1],
      [SOUL_BOX, 1],
    ],
    bigLeft: 2,
    prizes: [
      [[JADE, 200], 4],
      [hours(PILL, 1), 8],
      [hours(BREAK_PILL, 1), 8],
      [[GLASS, 2], 8],
      [hours(FRUIT, 1), 8],
      [hours(SAND, 2), 6],
      [[GOLDEN, 6], 4],
      [[CRIMSON, 2], 4],
    ],
  },
]

/** the weight of a prize is its number */
const layerRows = ({ big, bigLeft, prizes }: LayerPlan, id: number): LanternRow[] => [
  {
    id,
    cid: 1,
    award: big.map(([code]) => code),
    award_num: big.map(([, count]) => count),
    left_num: bigLeft,
    weight: bigLeft,
  },
  ...prizes.map(([[code, count], left], at) => ({
    id,
    cid: at + 2,
    award: [code],
    award_num: [count],
    left_num: left,
    weight: left,
  })),
]
const rows = LAYERS.map((layer, at) => layerRows(layer, at + 1))

const targets = targetsFor('点灯', ownOf(LANTERNS)).map(({ cid: _, ...row }) => ({
  ...row,
  dec: `累计消耗${row.schedule}盏祈福灯`,
}))

/** every draw takes one of all that is left */
function oddsOf(layer: readonly LanternRow[], at: number): string {
  const chances = percents(layer.map(({ weight }) => weight))
  const lines = layer.map(({ award: [code = 0], award_num: [count], weight, cid }, place) => {
    const name = cid === 1 ? '本层大奖' : `${nameOf(code)}x${count}`
    return `${name}　${chances[place]}　${weight}份`
  })
  return [`第${at + 1}层`, ...lines].join('<br/>')
}

const explain = [
  '每层花灯各藏好礼，先选定本层大奖，再点灯祈福。第一、二层每次消耗一盏祈福灯，第三、四层每次消耗两盏；活动期间每日首次登录赠十二盏。',
  '点出之物不再放回，大奖必在其中。本层大奖点尽，便可更上一层，连点也到此为止，未用的祈福灯不会扣除；顶层点尽后重新布灯。',
  `各层花灯布满时的概率：<br/>${rows.map(oddsOf).join('<br/>')}`,
].join('<br/>')

export const lanternTables: readonly TablePart[] = [
  ...announce([{ id: LANTERNS, name: '上元灯楼', explain, costs: [JADE, TOKEN] }]),
  ...drawToken(LANTERNS, { name: '祈福灯', dec: '一灯一愿，照彻层楼。', price: 60 }),
  actTable(LANTERNS, 'Config', {
    prop: Object.fromEntries(LAYERS.map(({ price }, at) => [at + 1, [TOKEN, price]])),
    phase: [[1, 99_999]],
  }),
  actTable(LANTERNS, 'Dragon', rows.flat()),
  actTable(LANTERNS, 'Achieve', targets),
]
