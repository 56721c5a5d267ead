import type { SupportKind } from '../supportKinds'

/** The design of a divine power. */
export interface PowerDesign {
  readonly id: number
  readonly name: string
  readonly quality: number
  /** its skill; powers that only help have a passive one */
  readonly skill: readonly [kind: SupportKind, name: string]
  /** the energy that its skill needs; absent for powers that only help */
  readonly energy?: number
  /** the things that its law teaches: a power that fights learns a passive skill */
  readonly law: readonly [lesson: string, trait: string]
  readonly lesson?: SupportKind
  /** its place on the map of fetters */
  readonly pos: readonly [left: number, top: number]
  readonly dec: string
}

type Short = readonly [
  name: string,
  quality: number,
  energy: number | undefined,
  skill: PowerDesign['skill'],
  law: PowerDesign['law'],
  pos: PowerDesign['pos'],
  dec: string,
  lesson?: SupportKind,
]

const designs: readonly Short[] = [
  [
    '织霞',
    4,
    3,
    ['droppedStitches', '天火流星'],
    ['霞衣', '天工'],
    [277, 110],
    '天边的晚霞是她织的，偶尔漏一针，便有流星坠下。',
    'eveningRobe',
  ],
  [
    '拂晓',
    3,
    2,
    ['lance', '晓光破夜'],
    ['晨钟', '初阳'],
    [60, 190],
    '每天最早醒来，负责把黑夜轻轻掀开一角。',
    'dawnBell',
  ],
  ['沉鱼', 4, undefined, ['stillWater', '春水'], ['涟漪', '水镜'], [494, 190], '鱼见了她沉到水底，因为忘了自己会游。'],
  [
    '惊鸿',
    5,
    2,
    ['unseenSteps', '翩若惊鸿'],
    ['踏雪', '无痕'],
    [277, 290],
    '只看见过她的背影，已经有三百首诗了。',
    'tracklessSnow',
  ],
  [
    '琼华',
    5,
    4,
    ['jadeDew', '琼枝玉露'],
    ['回春', '常青'],
    [60, 370],
    '她住的山头四季开花，山下的人都忘了冬天。',
    'evergreen',
  ],
  [
    '望舒',
    6,
    undefined,
    ['moonlight', '月轮'],
    ['盈亏', '清辉'],
    [494, 370],
    '为月亮驾车的人，走得慢一点，夜就长一点。',
  ],
  [
    '凌波',
    4,
    3,
    ['thinIce', '凌波微步'],
    ['罗袜', '生尘'],
    [277, 470],
    '走过水面不湿鞋，只留下一层薄霜。',
    'wetStockings',
  ],
  ['朱绛', 3, undefined, ['wineCourage', '绛衣'], ['烈酒', '胆气'], [60, 550], '战鼓是她敲的，敲断过七根鼓槌。'],
  [
    '晴岚',
    3,
    2,
    ['mist', '晴岚叠翠'],
    ['山衣', '松风'],
    [494, 550],
    '山间的雾听她的话，藏得住一支军队。',
    'mountainRobe',
  ],
  [
    '青女',
    5,
    4,
    ['hoarfrost', '霜降千里'],
    ['寒声', '凝华'],
    [170, 670],
    '她一挥袖，天下的枫叶便都红了。',
    'coldVoice',
  ],
  [
    '太真',
    6,
    3,
    ['crucible', '丹炉倾火'],
    ['真火', '金身'],
    [384, 670],
    '炉里炼的是星辰，炉外站着的是她。',
    'trueFire',
  ],
  [
    '采薇',
    4,
    undefined,
    ['wayHome', '薇露'],
    ['归途', '岁暮'],
    [277, 770],
    '送他出征时杨柳依依，她便一直等到雨雪霏霏。',
  ],
]

export const powerDesigns: readonly PowerDesign[] = designs.map(
  ([name, quality, energy, skill, law, pos, dec, lesson], place) => ({
    id: 12100100 + place * 100,
    name,
    quality,
    skill,
    law,
    pos,
    dec,
    ...(energy !== undefined && { energy }),
    ...(lesson && { lesson }),
  }),
)
