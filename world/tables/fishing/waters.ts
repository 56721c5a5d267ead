// The fish of the waters, and the conditions for catching them.
import type { BaitRow, FetterRow, FishLevelRow, FishRow, ProbRow } from '../../../src/life/fishing/tables'

type Kind = readonly [name: string, dec: string]

const POINTS = [20, 45, 90, 180, 360, 720] as const
const KINDS: readonly (readonly Kind[])[] = [
  [
    ['青鳞小鲫', '溪边最常见的小鱼，见人便躲进水草。'],
    ['银背白鲦', '成群掠过水面，如一把撒开的碎银。'],
    ['墨点花鳅', '钻泥的好手，滑得谁也捉不牢。'],
  ],
  [
    ['荷下红鲤', '爱在荷影里打盹，梦中也摆尾。'],
    ['碧波草鱼', '一日能食半池水草，力气不小。'],
    ['团扇河豚', '一恼便鼓成圆球，恼完又忘了为何。'],
  ],
  [
    ['霜尾银鲫', '尾如初霜，只在清晨的寒水里出没。'],
    ['雷纹黑鱼', '雷雨夜最凶，鳞上留着电光的纹路。'],
    ['七彩斗鱼', '衣裳华丽，脾气更大，见影子也要斗上一场。'],
  ],
  [
    ['玉髓灵鲟', '吻如玉簪，百年才长一尺。'],
    ['赤焰锦鲤', '游过之处水温微热，见者三日有喜。'],
    ['幽灯鮟鱇', '提着一盏小灯，在深水里等客上门。'],
  ],
  [
    ['紫电飞鱼', '跃出水面便化作一道紫光。'],
    ['月华龙鱼', '满月时浮上水面，鳞上映着整个月亮。'],
    ['金甲龙鲤', '离跃过龙门，只差一场大雨。'],
  ],
  [
    ['九幽冥鲲', '栖于无光之渊，一张口便是一场夜。'],
    ['太虚灵鲸', '它的歌声能让云停下来听。'],
    ['鲲鹏幼子', '现在是鱼，将来的事谁说得准。'],
  ],
]

export const fish: readonly FishRow[] = KINDS.flatMap((kinds, at) =>
  kinds.map(([name, dec], place) => ({
    id: 3 * at + place + 1,
    name,
    dec,
    quality: at + 1,
    integral: (POINTS[at] ?? 0) + 10 * place * (at + 1),
  })),
)

export const fetters: readonly FetterRow[] = [
  { id: 1, name: '溪涧三友', integral: 60, group_id: [1, 2, 3] },
  { id: 2, name: '荷塘月色', integral: 120, group_id: [4, 5, 6] },
  { id: 3, name: '一身好斗', integral: 200, group_id: [6, 9] },
  { id: 4, name: '风霜雷电', integral: 320, group_id: [7, 8, 13] },
  { id: 5, name: '鲤跃龙门', integral: 450, group_id: [4, 11, 15] },
  { id: 6, name: '深水来客', integral: 600, group_id: [12, 16] },
  { id: 7, name: '金玉满船', integral: 800, group_id: [10, 14, 15] },
  { id: 8, name: '沧海归墟', integral: 1500, group_id: [16, 17, 18] },
]

export const [DOUGH, WORM, SHRIMP, AMBER] = [20119001, 20119002, 20119003, 20119004] as const

export const baits: readonly BaitRow[] = [
  { id: 1, item: DOUGH, lv: 0, exp: 0 },
  { id: 2, item: WORM, lv: 1, exp: 2 },
  { id: 3, item: SHRIMP, lv: 2, exp: 4 },
  { id: 4, item: AMBER, lv: 4, exp: 8 },
]

const RANKS = [
  ['初试钓竿', 0] as const,
  ['溪边渔童', 60] as const,
  ['荷塘渔郎', 180] as const,
  ['江畔渔夫', 400] as const,
  ['湖上老手', 800] as const,
  ['听风钓客', 1500] as const,
  ['踏浪散人', 2600] as const,
  ['寒江独钓', 4200] as const,
  ['沧浪隐士', 6500] as const,
  ['东海钓叟', 9500] as const,
  ['直钩仙翁', 13_500] as const,
  ['钓鳌天尊', 19_000] as const,
] as const
export const levels: readonly FishLevelRow[] = RANKS.map(([name, exp], at) => ({ id: at + 1, name, exp }))

// ---------------------------------------------------------------- odds

/** with the best partner and bait */
const MOST_LEVELS = 32
/** the level from which each quality bites at all */
const SHY: readonly number[] = [0, 0, 0, 2, 4, 7]
const WEIGHTS: readonly number[] = [1000, 620, 300, 120, 40, 12]
/** ordinary grounds, supreme ones */
const LUCK = [1, 2.2] as const

function weightOf(quality: number, level: number, luck: number): number {
  const at = quality - 1
  return level < (SHY[at] ?? 0) ? 0 : Math.round((WEIGHTS[at] ?? 0) * (1 + at * level * 0.08) * luck ** at)
}

export const odds: readonly ProbRow[] = LUCK.flatMap((luck, at) =>
  fish.map(({ id, quality }) => ({
    id: at + 1,
    cid: id,
    ...Object.fromEntries(
      Array.from({ length: MOST_LEVELS }, (_, level) => [`lv_${level + 1}`, weightOf(quality, level + 1, luck)]),
    ),
  })),
)
