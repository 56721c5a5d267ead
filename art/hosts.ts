// The host of each event and his companion. No two events have the same host.
import { leaveToChance } from './chance'
import type { Coat, Species } from './kit/beast-look'
import type { CultivatorLook, HairStyle, Pose } from './kit/cultivator-look'
import { HAIR, ROBES } from './kit/dress'
import type { FigureSpec } from './kit/figures'
import type { Ground } from './kit/land/ground'
import type { Mood } from './kit/land/light'

export interface Welcome {
  readonly mood: Mood
  readonly ground: Ground
  readonly host: FigureSpec
  readonly companion: FigureSpec
  /** a thing between them, by its name */
  readonly thing?: string
}

type Person = 'woman' | 'man' | 'girl' | 'boy' | 'elder' | 'dame'
type Sight = `${Mood} ${Ground}`

/** one row of the list below */
type Row = readonly [
  sight: Sight,
  person: Person,
  hair: `${HairStyle} ${keyof typeof HAIR}`,
  robe: keyof typeof ROBES,
  pose: Pose,
  companion: `${Coat} ${Species}`,
  thing?: string,
]

const ROWS: { readonly [words: string]: Row | undefined } = {
  // markets and shops
  云市特惠: ['dusk clouds', 'woman', 'flower black', 'amber', 'lantern', 'rose rabbit', '乾坤福袋'],
  旧市清仓: ['dusk terrace', 'elder', 'bun silver', 'earth', 'whisk', 'brown ox', '宝匣残片'],
  月华礼市: ['night clouds', 'woman', 'loops silver', 'moon', 'lotus', 'white rabbit', '灵宝锦匣'],
  丹霞小铺: ['dusk meadow', 'girl', 'buns red', 'crimson', 'fan', 'brown bear', '乾坤鼎'],
  百宝自选: ['dawn terrace', 'woman', 'ponytail brown', 'gold', 'greeting', 'gold fox', '天工宝匣'],
  月华兑换: ['night meadow', 'woman', 'flower silver', 'sky', 'fan', 'sky deer', '夜明珠'],
  玉兔商铺: ['night clouds', 'girl', 'buns pink', 'peach', 'lantern', 'rose nineTails', '金桂花'],
  折桂有礼: ['night terrace', 'man', 'crown ink', 'gold', 'greeting', 'white crane', '金桂花'],
  万仙同购: ['dawn clouds', 'woman', 'loops gold', 'rose', 'talisman', 'gold qilin'],
  七日兑宝: ['jade terrace', 'man', 'bun brown', 'bamboo', 'fan', 'jade turtle', '乾坤宝印'],
  龙宫宝阁: ['jade clouds', 'woman', 'loops sea', 'lake', 'lotus', 'sky dragon', '东海珍珠'],
  豪掷千金: ['dusk terrace', 'man', 'crown gold', 'gold', 'fan', 'gold lion', '乾坤福袋'],
  // days, tasks and passes
  七日签灯: ['night terrace', 'girl', 'buns ink', 'maple', 'lantern', 'fire spirit', '玲珑灯'],
  共赏明月: ['night clouds', 'woman', 'flower violet', 'violet', 'lantern', 'brown rabbit', '屠苏酒'],
  登楼望月: ['night terrace', 'man', 'ponytail sea', 'moon', 'sword', 'white wolf', '混元塔'],
  三宝同辉: ['dawn clouds', 'boy', 'buns brown', 'leaf', 'greeting', 'sky spirit', '夜明珠'],
  秋山问道: ['dusk meadow', 'elder', 'bun silver', 'maple', 'talisman', 'gold deer', '问道值'],
  枫林集福: ['dusk meadow', 'woman', 'ponytail red', 'maple', 'fan', 'fire fox'],
  云游战令: ['dawn meadow', 'man', 'ponytail ink', 'sky', 'sword', 'sky crane', '云游令'],
  仙缘基金: ['jade clouds', 'woman', 'loops pink', 'peach', 'greeting', 'violet nineTails', '仙缘令'],
  仙缘周卡: ['jade meadow', 'woman', 'flower pink', 'rose', 'lotus', 'white deer', '莲灯'],
  聚宝基金: ['dusk clouds', 'man', 'crown brown', 'crimson', 'greeting', 'red ox', '乾坤鼎'],
  三才宝令: ['jade terrace', 'man', 'bun ink', 'night', 'talisman', 'night turtle', '三才阵'],
  累充豪礼: ['dusk clouds', 'woman', 'flower gold', 'gold', 'fan', 'gold phoenix', '乾坤福袋'],
  福泽苍生: ['dawn clouds', 'dame', 'bun silver', 'leaf', 'lotus', 'white qilin', '宝莲灯'],
  神机礼包: ['night terrace', 'boy', 'buns sea', 'night', 'talisman', 'night roc', '天工宝匣'],
  七日礼匣: ['dawn meadow', 'girl', 'buns gold', 'amber', 'greeting', 'rose ram', '灵宝锦匣'],
  龙宫锦书: ['jade clouds', 'girl', 'buns sea', 'lake', 'talisman', 'jade dragon', '问仙帖'],
  垂钓令: ['dawn meadow', 'elder', 'bun silver', 'bamboo', 'fan', 'sky roc', '灵虾饵'],
  // luck, snow and feasts
  一元锦鲤: ['jade meadow', 'girl', 'buns black', 'crimson', 'lotus', 'red dragon', '东海珍珠'],
  三转灵签: ['dusk terrace', 'dame', 'bun silver', 'amber', 'talisman', 'night fox', '问神签'],
  星君降世: ['night clouds', 'man', 'crown silver', 'violet', 'talisman', 'violet qilin', '星图卷'],
  星君成长: ['night clouds', 'boy', 'buns silver', 'violet', 'lotus', 'sky qilin', '星盘令'],
  瑞雪兆丰: ['dawn meadow', 'woman', 'loops silver', 'sky', 'fan', 'white bear', '屠苏酒'],
  瑞雪将至: ['night meadow', 'girl', 'buns silver', 'moon', 'lantern', 'sky wolf'],
  玉雪争锋: ['winter meadow', 'boy', 'buns ink', 'moon', 'greeting', 'white fox'],
  万象春宴: ['jade meadow', 'woman', 'flower brown', 'leaf', 'lotus', 'rose deer', '仙仆体力'],
  开门红包: ['dawn terrace', 'man', 'crown red', 'crimson', 'lantern', 'red lion', '乾坤福袋'],
  夜市红包: ['night terrace', 'woman', 'ponytail gold', 'crimson', 'lantern', 'gold tiger', '祈福灯'],
  红包雨: ['dusk clouds', 'girl', 'buns brown', 'crimson', 'greeting', 'fire phoenix'],
  行棋豪礼: ['dawn terrace', 'man', 'bun sea', 'lake', 'fan', 'sky turtle', '乾坤骰'],
  夺宝豪礼: ['demon terrace', 'woman', 'ponytail violet', 'night', 'sword', 'night wingedTiger', '兽魂宝匣'],
  // races
  镇魔榜: ['demon terrace', 'man', 'ponytail red', 'crimson', 'sword', 'white wingedTiger', '镇魔令'],
  灯会夺魁榜: ['night terrace', 'woman', 'loops red', 'maple', 'lantern', 'red phoenix', '玲珑灯'],
  九霄夺宝榜: ['dusk clouds', 'man', 'crown violet', 'violet', 'sword', 'gold roc', '九霄琴'],
  本周论道榜: ['jade terrace', 'elder', 'bun silver', 'lake', 'whisk', 'jade qilin', '太极图'],
  本周目标: ['jade meadow', 'boy', 'buns gold', 'sky', 'sword', 'white tiger', '斩魔令'],
  // the first week
  女娲补天: ['dawn clouds', 'woman', 'loops brown', 'maple', 'talisman', 'jade serpent', '五色神石'],
  盘古创世: ['dusk terrace', 'elder', 'bun silver', 'earth', 'sword', 'brown qilin', '混沌玉珠'],
  七日目标: ['dawn meadow', 'woman', 'ponytail sea', 'sky', 'sword', 'fire tiger', '问道值'],
  七日礼包: ['dawn clouds', 'girl', 'buns violet', 'violet', 'lantern', 'sky fox', '丹药锦囊'],
  七日累充: ['dusk clouds', 'woman', 'flower red', 'crimson', 'greeting', 'gold dragon', '乾坤福袋'],
  问道金卷: ['jade terrace', 'man', 'crown sea', 'gold', 'whisk', 'gold crane', '星图卷'],
  开服好礼: ['dawn terrace', 'girl', 'buns red', 'rose', 'greeting', 'rose bear', '血蛋自选匣'],
  // welfare
  通关达标: ['jade meadow', 'boy', 'buns red', 'bamboo', 'sword', 'brown wolf', '斗法令'],
  福缘馈赠: ['dawn clouds', 'woman', 'loops black', 'amber', 'lotus', 'jade deer'],
  每日签到: ['dawn meadow', 'girl', 'buns jade', 'leaf', 'lotus', 'jade rabbit', '金桂花'],
  每日特惠: ['dusk clouds', 'woman', 'ponytail pink', 'peach', 'fan', 'fire nineTails', '折扣券'],
  超值好礼: ['dusk terrace', 'man', 'bun gold', 'amber', 'lantern', 'brown lion', '丹药锦囊'],
  灵玉宝库: ['night clouds', 'woman', 'loops violet', 'violet', 'greeting', 'violet dragon', '蛋中存玉'],
  VIP特权: ['dusk terrace', 'woman', 'flower ink', 'gold', 'greeting', 'gold wingedTiger', '太初神印'],
  尊享礼阁: ['dusk clouds', 'man', 'crown black', 'violet', 'greeting', 'violet phoenix', '灵宝锦匣'],
  每周礼包: ['jade terrace', 'girl', 'buns sea', 'moon', 'fan', 'night rabbit', '灵宝锦匣'],
  观影有礼: ['night terrace', 'boy', 'buns violet', 'amber', 'fan', 'night bear', '观影券'],
  福利: ['dawn clouds', 'girl', 'buns pink', 'leaf', 'greeting', 'rose fox'],
  // privileges
  周卡月卡: ['dawn clouds', 'woman', 'flower sea', 'lake', 'talisman', 'sky phoenix'],
  ' ': ['dusk clouds', 'woman', 'loops ink', 'gold', 'talisman', 'gold nineTails'],
  通关赐福: ['jade terrace', 'man', 'ponytail brown', 'leaf', 'talisman', 'jade lion'],
  登塔赐福: ['night terrace', 'man', 'crown ink', 'lake', 'sword', 'sky tiger', '混元塔'],
  勤修战令: ['dawn terrace', 'woman', 'ponytail ink', 'moon', 'sword', 'white ram', '龙纹砚'],
  斗法战令: ['dusk terrace', 'man', 'ponytail gold', 'maple', 'sword', 'red tiger', '斗法令'],
  金铁赐福: ['demon terrace', 'man', 'bun red', 'earth', 'greeting', 'night ox', '玄铁器胚'],
  禁地赐福: ['demon meadow', 'woman', 'flower violet', 'night', 'lantern', 'night wolf', '照妖镜'],
  天魔赐福: ['demon clouds', 'woman', 'ponytail violet', 'crimson', 'talisman', 'violet serpent', '镇魔令'],
  镇魔战令: ['demon terrace', 'woman', 'ponytail red', 'night', 'sword', 'fire lion', '惊雷鼓'],
  挖矿月卡: ['dusk meadow', 'boy', 'buns brown', 'earth', 'talisman', 'brown fox', '寻宝罗盘'],
  扶桑令: ['dawn meadow', 'woman', 'loops red', 'amber', 'lantern', 'fire roc', '扶桑体力'],
  特权: ['dusk terrace', 'man', 'crown silver', 'gold', 'whisk', 'white dragon'],
  // feasts that come round again
  破关伏魔: ['demon terrace', 'man', 'ponytail black', 'night', 'sword', 'night lion', '混元幡'],
  每周盛会: ['dawn terrace', 'woman', 'flower jade', 'leaf', 'fan', 'jade phoenix', '屠苏酒'],
  每月盛会: ['night clouds', 'woman', 'loops jade', 'lake', 'lantern', 'sky nineTails', '夜明珠'],
  群仙蟠桃会: ['dawn clouds', 'woman', 'loops pink', 'rose', 'fan', 'rose crane', '蟠桃'],
  仙会累充: ['dusk clouds', 'woman', 'flower pink', 'amber', 'lotus', 'rose phoenix', '蟠桃'],
  仙会贺礼: ['dawn meadow', 'girl', 'buns pink', 'rose', 'lotus', 'violet deer', '蟠桃'],
}

const BODIES: Record<Person, Partial<CultivatorLook>> = {
  woman: { woman: true, age: 'young', scarf: true },
  man: { woman: false, age: 'young', scarf: false },
  girl: { woman: true, age: 'child', scarf: false },
  boy: { woman: false, age: 'child', scarf: false },
  elder: { woman: false, age: 'elder', scarf: false },
  dame: { woman: true, age: 'elder', scarf: true },
}
const GODS: { readonly [words: string]: Partial<CultivatorLook> | undefined } = {
  女娲补天: { stand: 'cloud', trait: 'flame mark' },
  盘古创世: { trait: 'horns', armour: true },
}

const ANYBODY: Row = ['dusk clouds', 'woman', 'flower brown', 'crimson', 'fan', 'red deer']

export function welcomeTo(words: string): Welcome {
  const row = ROWS[words]
  if (row === undefined) {
    leaveToChance()
  }
  const [sight, person, hair, robe, pose, pet, thing] = row ?? ANYBODY
  const [mood, ground] = sight.split(' ') as [Mood, Ground]
  const [hairStyle, colour] = hair.split(' ') as [HairStyle, keyof typeof HAIR]
  const [coat, species] = pet.split(' ') as [Coat, Species]
  const cultivator: Partial<CultivatorLook> = {
    trait: 'none',
    stand: 'ground',
    armour: false,
    ...BODIES[person],
    hairStyle,
    hair: HAIR[colour],
    robe: ROBES[robe],
    pose,
    ...GODS[words],
  }
  return {
    mood,
    ground,
    host: { name: `host ${words}`, cultivator },
    companion: { name: `companion ${words}`, beast: { species, coat, fierce: false } },
    ...(thing !== undefined && { thing }),
  }
}

export const welcomes: readonly string[] = Object.keys(ROWS)
