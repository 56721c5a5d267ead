import { numbered } from './fairies'

/** The first skill opens the fight, the others act all the time; the last one is for companions that never act themselves. */
export const matrixDesigns = numbered(12300100, [
  [
    '两仪阵',
    4,
    [
      ['yinYang', '两仪微尘'],
      ['ward', '阴极阳生'],
      ['battleCry', '阳极阴生'],
      ['ward', '混元一气'],
      ['battleCry', '分光'],
    ],
    '一黑一白，谁也不让谁，于是谁也破不了。',
  ],
  [
    '四象阵',
    4,
    [
      ['shelter', '四象护持'],
      ['fourBeasts', '白虎啸'],
      ['ward', '玄武甲'],
      ['recovery', '青龙春'],
      ['ward', '朱雀屏'],
    ],
    '青龙白虎朱雀玄武，各守一方，轮流值夜。',
  ],
  [
    '七星阵',
    5,
    [
      ['bombard', '七星连珠'],
      ['sevenSteps', '天枢'],
      ['ward', '开阳'],
      ['recovery', '玉衡'],
      ['battleCry', '摇光坠'],
    ],
    '踏罡步斗，七步之内，皆是死门。',
  ],
  [
    '九宫阵',
    6,
    [
      ['bombard', '九宫飞星'],
      ['nineHalls', '戴九履一'],
      ['battleCry', '左三右七'],
      ['recovery', '五居中央'],
      ['recovery', '中宫'],
    ],
    '横竖斜加起来都是十五，敌人加起来都是零。',
  ],
  [
    '三才阵',
    3,
    [
      ['opening', '天地人和'],
      ['threeInPeace', '地载'],
      ['battleCry', '天行'],
      ['recovery', '人和'],
      ['recovery', '同心'],
    ],
    '三个人就能站成的阵，最难的是那三个人得和睦。',
  ],
  [
    '五行阵',
    3,
    [
      ['shelter', '厚土'],
      ['fiveElements', '木生'],
      ['battleCry', '火炽'],
      ['ward', '金坚'],
      ['ward', '水绕'],
    ],
    '相生则无穷，相克则无敌。',
  ],
  [
    '六合阵',
    5,
    [
      ['opening', '六合归一'],
      ['noEscape', '春华'],
      ['ward', '秋实'],
      ['battleCry', '夏雷'],
      ['ward', '六合'],
    ],
    '上下四方谓之六合，阵成之时，无处可逃。',
  ],
  [
    '八卦阵',
    5,
    [
      ['shelter', '八门金锁'],
      ['gateOfLife', '艮为山'],
      ['battleCry', '震为雷'],
      ['recovery', '兑为泽'],
      ['battleCry', '离为火'],
    ],
    '生门在东南，不过每个时辰会挪一次。',
  ],
  [
    '周天阵',
    6,
    [
      ['bombard', '周天星斗'],
      ['noStarMissing', '紫微照命'],
      ['recovery', '银河倒泻'],
      ['ward', '二十八宿'],
      ['recovery', '星移'],
    ],
    '三百六十五颗主星，一颗也不肯缺席。',
  ],
])
