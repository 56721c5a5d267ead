import type { SupportKind } from '../supportKinds'

export type SupportSkill = readonly [kind: SupportKind, name: string]

/** The design of a fairy or matrix. */
export interface SupportDesign {
  readonly id: number
  readonly name: string
  readonly quality: number
  /** main skills by slot, then the skill with which it helps another companion */
  readonly skills: readonly [...main: SupportSkill[], help: SupportSkill]
  readonly dec: string
}

type Short = readonly [name: string, quality: number, skills: SupportDesign['skills'], dec: string]

export const numbered = (first: number, designs: readonly Short[]): SupportDesign[] =>
  designs.map(([name, quality, skills, dec], place) => ({ id: first + place * 100, name, quality, skills, dec }))

/** Skills carry the digits of their owner. */
export const supportSkillOf = (owner: number, place: number): number => owner + 30_000_000 + place

export const fairyDesigns = numbered(12200100, [
  [
    '素衣',
    4,
    [
      ['wash', '素手回天'],
      ['petals', '飞花'],
      ['veil', '月白护纱'],
      ['cleanse', '净尘'],
      ['petals', '落英'],
    ],
    '白衣不染尘，只染过一次桃花酿。',
  ],
  [
    '青梧',
    3,
    [
      ['drizzle', '梧桐春雨'],
      ['lance', '一叶惊秋'],
      ['insight', '凤栖'],
      ['mend', '新枝'],
      ['mend', '绿荫'],
    ],
    '在院里站成一棵树，只为等一只鸟回来。',
  ],
  [
    '流萤',
    4,
    [
      ['sparks', '萤火燎原'],
      ['petals', '碎星'],
      ['insight', '提灯'],
      ['rain', '星垂平野'],
      ['blaze', '微光'],
    ],
    '提一盏灯，照过许多人的归途。',
  ],
  [
    '霜见',
    5,
    [
      ['freeze', '凝霜'],
      ['rain', '千里飞雪'],
      ['veil', '冰心玉壶'],
      ['lance', '寒江独钓'],
      ['frost', '初雪'],
    ],
    '初雪那日生人，从此最怕春天。',
  ],
  [
    '璇玑',
    5,
    [
      ['fate', '璇玑星落'],
      ['insight', '观星'],
      ['lance', '斗柄东指'],
      ['cleanse', '拨云见日'],
      ['rain', '星雨'],
    ],
    '推得出天下人的命数，唯独自己的那格空着。',
  ],
  [
    '瑶光',
    6,
    [
      ['fallenStar', '破军'],
      ['rain', '瑶光倾泻'],
      ['insight', '战星照命'],
      ['spring', '玉露'],
      ['lance', '摇光'],
    ],
    '北斗第七星，别人许愿，她听着。',
  ],
  [
    '听雪',
    3,
    [
      ['snowfall', '六出飞花'],
      ['frost', '封河'],
      ['mend', '煮雪'],
      ['veil', '裘衣'],
      ['petals', '踏雪'],
    ],
    '能从雪声里听出来客的心事。',
  ],
  [
    '晚照',
    4,
    [
      ['dusk', '落日熔金'],
      ['spring', '余晖'],
      ['lance', '长虹贯日'],
      ['insight', '霞光'],
      ['spring', '归鸟'],
    ],
    '总在黄昏出现，说是为了省灯油。',
  ],
  [
    '折柳',
    3,
    [
      ['venom', '柳絮迷烟'],
      ['mend', '折枝相赠'],
      ['petals', '春风剪'],
      ['cleanse', '清明雨'],
      ['venom', '离愁'],
    ],
    '送别的人太多，柳树都不愿再长了。',
  ],
  [
    '云栖',
    4,
    [
      ['cloudRobe', '云深不知处'],
      ['petals', '流云袖'],
      ['spring', '行云布雨'],
      ['frost', '雾锁'],
      ['veil', '云衣'],
    ],
    '住处没有门牌，风往哪边吹，家就在哪边。',
  ],
  [
    '疏影',
    5,
    [
      ['shadow', '暗香浮动'],
      ['lance', '横斜'],
      ['mend', '梅妻'],
      ['rain', '落梅如雪'],
      ['venom', '暗香'],
    ],
    '水边有梅，梅下有影，影子先开口说了话。',
  ],
  [
    '沧溟',
    5,
    [
      ['tides', '沧海横流'],
      ['veil', '蜃楼'],
      ['frost', '深海寒流'],
      ['spring', '潮生'],
      ['rain', '惊涛'],
    ],
    '眼睛是海的颜色，涨潮的时候会变深。',
  ],
  [
    '扶光',
    6,
    [
      ['suns', '十日并出'],
      ['lance', '羲和御日'],
      ['cleanse', '破晓'],
      ['rain', '天火坠世'],
      ['blaze', '晨曦'],
    ],
    '驾日车的人走了，缰绳还在她手上。',
  ],
  [
    '太微',
    6,
    [
      ['decree', '太微垣'],
      ['frost', '天罚'],
      ['rain', '紫气东来'],
      ['veil', '天门'],
      ['insight', '星官'],
    ],
    '掌天庭案牍三千年，批得最多的是“准”。',
  ],
])
