import type { Species } from '../../../art/kit/beast-look'
import { Race } from '../../../src/app/items/GameEnum'
import type { SkillKind } from '../battle/skillKinds'

export type { SkillKind }

export interface PartnerDesign {
  readonly id: number
  readonly name: string
  /** race and class as in `CardEnum` */
  readonly camp: number
  readonly orienta: number
  readonly quality: number
  /** a strange beast, or an immortal */
  readonly figure: Species | 'man' | 'woman'
  /** the name of its normal attack, then its skills */
  readonly strike: string
  readonly skills: readonly (readonly [kind: SkillKind, name: string])[]
  readonly dec: string
}

const { Heaven: HEAVEN, Ocean: OCEAN, Hakkou: WILDS, Hell: HELL, Creation: CREATION } = Race
export const WARRIOR = 1
export const SHIELD = 2
export const MASTER = 3
export const HEALER = 4
export const ASSASSIN = 5

type Short = readonly [
  id: number,
  name: string,
  camp: number,
  orienta: number,
  quality: number,
  figure: PartnerDesign['figure'],
  strike: string,
  skills: PartnerDesign['skills'],
  dec: string,
]

/** Digits four to six of a code stand for the partner; codes of its skins, heads and chips have them, too. */
const rows: readonly Short[] = [
  [
    12000100,
    '炎麟',
    HEAVEN,
    WARRIOR,
    4,
    'qilin',
    '烈爪',
    [
      ['sweep', '焚野'],
      ['ember', '余烬不灭'],
    ],
    '踏火而行，蹄下寸草不焦，只焚恶人。',
  ],
  [
    12000200,
    '金猊',
    OCEAN,
    WARRIOR,
    3,
    'lion',
    '裂石',
    [
      ['crush', '断岳'],
      ['pursue', '乘胜'],
    ],
    '好烟好坐，一旦起身便要见血。',
  ],
  [
    12000300,
    '玄龟',
    WILDS,
    SHIELD,
    4,
    'turtle',
    '甲撞',
    [
      ['guard', '玄甲'],
      ['shelter', '负山'],
    ],
    '背负一座无名小山，山上还住着一户人家。',
  ],
  [
    12000400,
    '山魈',
    HELL,
    SHIELD,
    3,
    'bear',
    '重拳',
    [
      ['provoke', '山吼'],
      ['thorns', '厚土'],
    ],
    '独足夜行，最怕的是竹声。',
  ],
  [
    12000500,
    '九尾',
    HEAVEN,
    MASTER,
    5,
    'nineTails',
    '狐火',
    [
      ['charm', '九幽迷梦'],
      ['bewitch', '魅影'],
    ],
    '每过千年生一尾，每一尾都藏着一段旧梦。',
  ],
  [
    12000600,
    '鸣蛇',
    CREATION,
    MASTER,
    5,
    'serpent',
    '毒牙',
    [
      ['rain', '鸣雨'],
      ['drought', '大旱'],
    ],
    '四翼如磬，鸣则大旱，歇则有雨。',
  ],
  [
    12000700,
    '青鸾',
    OCEAN,
    HEALER,
    4,
    'phoenix',
    '羽刃',
    [
      ['mend', '青鸾回春'],
      ['overflow', '春满'],
    ],
    '衔春信而来，所过之处枯木抽芽。',
  ],
  [
    12000800,
    '白泽',
    WILDS,
    HEALER,
    5,
    'deer',
    '灵角',
    [
      ['revive', '还魂'],
      ['cleanse', '辟邪'],
    ],
    '知天下万物之情，唯独不肯说自己的来历。',
  ],
  [
    12000900,
    '夜叉',
    HELL,
    ASSASSIN,
    4,
    'wolf',
    '夜刺',
    [
      ['ambush', '影杀'],
      ['unseen', '灯灭'],
    ],
    '出手之前，灯会先灭。',
  ],
  [
    12001000,
    '穷奇',
    CREATION,
    ASSASSIN,
    5,
    'wingedTiger',
    '噬咬',
    [
      ['rend', '饮血'],
      ['gorge', '凶性'],
    ],
    '闻人争斗必往观之，专帮无理的一方。',
  ],

  [
    12010100,
    '天马',
    HEAVEN,
    WARRIOR,
    3,
    'ram',
    '踏云',
    [
      ['stomp', '流星踏'],
      ['vanguard', '奔雷'],
    ],
    '见人则飞，却总会回头看一眼。',
  ],
  [
    12012100,
    '鹿蜀',
    HEAVEN,
    MASTER,
    3,
    'deer',
    '花角',
    [
      ['rain', '落英如雨'],
      ['song', '歌吟'],
    ],
    '其音如谣，佩其毛者宜子孙。',
  ],
  [
    12013100,
    '素娥',
    HEAVEN,
    HEALER,
    3,
    'woman',
    '桂影',
    [
      ['mend', '月华如练'],
      ['cleanse', '清辉'],
    ],
    '守着一炉月光，药渣都分给了兔子。',
  ],
  [
    12014100,
    '应龙',
    HEAVEN,
    SHIELD,
    4,
    'dragon',
    '云尾',
    [
      ['guard', '龙鳞御'],
      ['thunderscale', '行云'],
    ],
    '有翼之龙，曾以尾画地成江。',
  ],
  [
    12015300,
    '毕方',
    HEAVEN,
    ASSASSIN,
    5,
    'crane',
    '火喙',
    [
      ['firebrand', '飞火'],
      ['wildfire', '讹火'],
    ],
    '一足一翼，见则其邑有讹火。',
  ],
  [
    12023100,
    '鲛人',
    OCEAN,
    MASTER,
    3,
    'man',
    '水箭',
    [
      ['moonrise', '沧海月明'],
      ['pearls', '泣珠'],
    ],
    '织水为绡，落泪成珠，珠子多半送了人。',
  ],
  [
    12023200,
    '洛宓',
    OCEAN,
    HEALER,
    3,
    'woman',
    '凌波',
    [
      ['glimpse', '惊鸿'],
      ['shelter', '游龙'],
    ],
    '翩若惊鸿，最不耐烦别人替她写赋。',
  ],
  [
    12024100,
    '霸下',
    OCEAN,
    SHIELD,
    4,
    'turtle',
    '碑压',
    [
      ['provoke', '负碑'],
      ['stele', '镇海'],
    ],
    '驮着一块无字碑，说是替人留着位置。',
  ],
  [
    12025100,
    '白蛟',
    OCEAN,
    ASSASSIN,
    5,
    'dragon',
    '逆鳞',
    [
      ['surge', '断流'],
      ['torrent', '翻江'],
    ],
    '差一道天雷便可化龙，它并不着急。',
  ],
  [
    12033100,
    '诸犍',
    WILDS,
    MASTER,
    3,
    'tiger',
    '独目',
    [
      ['sweep', '怒目'],
      ['glare', '曳尾'],
    ],
    '人面豹身，行则衔其尾，居则蟠其尾。',
  ],
  [
    12033200,
    '当康',
    WILDS,
    SHIELD,
    3,
    'ox',
    '拱地',
    [
      ['guard', '丰年'],
      ['thickHide', '厚皮'],
    ],
    '其鸣自叫，见则天下大穰。',
  ],
  [
    12034100,
    '狰',
    WILDS,
    ASSASSIN,
    4,
    'fox',
    '五尾',
    [
      ['ambush', '击石'],
      ['savage', '独角'],
    ],
    '其音如击石，五条尾巴各有脾气。',
  ],
  [
    12035200,
    '刑天',
    WILDS,
    WARRIOR,
    5,
    'man',
    '干戚',
    [
      ['bloodAxe', '猛志固常在'],
      ['headless', '不屈'],
    ],
    '以乳为目，以脐为口，操干戚以舞。',
  ],
  [
    12043100,
    '魇狸',
    HELL,
    ASSASSIN,
    3,
    'fox',
    '梦爪',
    [
      ['lull', '入梦'],
      ['dreamEater', '不醒'],
    ],
    '专吃噩梦，吃撑了会打一个很长的嗝。',
  ],
  [
    12044100,
    '蛊雕',
    HELL,
    MASTER,
    4,
    'roc',
    '婴啼',
    [
      ['plague', '蛊雨'],
      ['thirdDose', '惑音'],
    ],
    '其音如婴儿，回头的人便迷了路。',
  ],
  [
    12044200,
    '谛听',
    HELL,
    HEALER,
    4,
    'lion',
    '伏地',
    [
      ['solace', '辨心'],
      ['listen', '听微'],
    ],
    '伏在案下，听得见人心里没说出口的那句话。',
  ],
  [
    12045100,
    '梼杌',
    HELL,
    WARRIOR,
    5,
    'tiger',
    '乱牙',
    [
      ['rampage', '横行'],
      ['untamed', '难训'],
    ],
    '不可教训，不知话言，偏偏记得住恩。',
  ],
  [
    12055100,
    '烛龙',
    CREATION,
    WARRIOR,
    5,
    'dragon',
    '衔烛',
    [
      ['sweep', '视为昼'],
      ['nightfall', '瞑为夜'],
    ],
    '睁眼为昼，闭眼为夜，最近总是失眠。',
  ],
  [
    12055200,
    '混沌',
    CREATION,
    SHIELD,
    5,
    'spirit',
    '无相',
    [
      ['devour', '吞天'],
      ['faceless', '无窍'],
    ],
    '无面目，识歌舞，日凿一窍七日而死——它说那是谣传。',
  ],
  [
    12055300,
    '凤皇',
    CREATION,
    HEALER,
    5,
    'phoenix',
    '五采',
    [
      ['mend', '梧桐'],
      ['rebirth', '浴火'],
    ],
    '首文曰德，翼文曰顺，见则天下安宁。',
  ],
]

export const roster: readonly PartnerDesign[] = rows.map(
  ([id, name, camp, orienta, quality, figure, strike, skills, dec]) => ({
    id,
    name,
    camp,
    orienta,
    quality,
    figure,
    strike,
    skills,
    dec,
  }),
)

const CARDS = 12_000_000

/** Skills carry their partner's digits; the first is the normal attack. */
export const skillOf = (partner: number, place: number): number => 42_000_000 + (partner - CARDS) + place
/** The talent that it always has. */
export const talentOf = (partner: number): number => 70_000_000 + (partner - CARDS) + 1
export const skinOf = (partner: number, number = 0): number => 61_000_000 + (partner - CARDS) + number
/** the skin of a partner as a foe: the same beast with a fierce face */
export const wildOf = (partner: number): number => skinOf(partner, 9)
export const chipOf = (partner: number): number => partner + 10_000_000

export const skillsOf = ({ id, skills }: PartnerDesign): number[] => [
  ...skills.map((_, at) => skillOf(id, at + 2)),
  talentOf(id),
]
