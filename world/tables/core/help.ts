import type { ViewName } from '../../../src/app/registry'
import { table, valueIn } from '../../table'
import { uiidOf } from '../../views'
import { awayRules, MOST_WAVES_AWAY } from '../explore/away'

const TREASURE_STARS = [
  '<title>升星</title>',
  '1. 同名的一星神器或圣器可作升星材料，每升一星，所需之数渐多。',
  '2. 尚有更高形态的宝物，升至六星、十一星时觉醒：品质提升，形貌一新，沉睡的技能随之苏醒。',
  '<title>回退</title>',
  '取回升星所耗，宝物则回到初时一星。',
]
const TREASURE_ESSENCE = [
  '<title>专精</title>',
  '1. 升至二星后，择一专精，此后可升级、突破。',
  '2. 星级渐高，可选的专精技能渐多；技能等级随突破而升。',
]
const TREASURE_SPIRITS = [
  '<title>器灵</title>',
  '1. 器灵各入其孔，四孔各容两种；宝物星级渐高，灵孔逐一开启。',
  '2. 同种同级的器灵可合而升阶。',
]

const ARTIFACT_FORGE = [
  '<title>锻造</title>',
  '选一件神器，依次放入材料，即可升星。已装配或已锁定的神器不会自动放入。',
  '<title>精炼</title>',
  '将多件神器一并升至同一星级。',
]

/** The help text of a view, or of one of its tabs; a title in its tags begins a section. */
const BEST_ATTACK = '技能中的“攻击”，取己方异兽中最高者。'

const RULES = {
  ExploreHookWin: [
    '<title>离线历练</title>',
    `1. 离开十分钟以上，阵容会自行挑战关卡，直至落败，一次至多击退${MOST_WAVES_AWAY}波来敌。`,
    '2. 途中所得直接存入乾坤袋。',
    '<title>离线狩猎</title>',
    `抵达第${awayRules.offline_explore_max}关之前，离开的时辰还可用来狩猎；抵达之后不再开启，余下的时辰所得以邮件送达。`,
    '<title>关卡排名</title>',
    '同服玩家按抵达的关卡排名，前100名上榜。',
  ],
  'WelfarePage#3': [
    '<title>每日签到</title>',
    '1. 每个登录之日可签到一天，当日未签的，日后仍可补签；末日已开而前日未签完时，可签之日不再增加。',
    '2. 最近一天签到后，观看广告可再领一次。',
  ],
  'WelfarePage#10': ['<title>福缘馈赠</title>', '每日充值满6元计一天，天数达成即可领取，永不清零。'],
  SevenGoalPage: [
    '<title>七日目标</title>',
    '1. 每日开启新目标，完成即可领取问道值与好礼。',
    '2. 问道值积满，可领取进度奖励，并提升问道金卷等级。',
    '3. 活动自创建角色起持续七天；结束时，已达成而未领取的目标、进度、累充奖励与金卷好礼，以邮件送达。',
  ],
  PartnerFetterPage: [
    '<title>缘分</title>',
    '1. 每只异兽各有缘分，自身与有缘异兽的总星数达到要求，即可激活。',
    '2. 总星数越高，缘分可提升的等级越高。',
    '<title>加成</title>',
    '缘分的属性加成归该异兽所有，有缘异兽无须一同上阵。',
  ],
  PartnerYokePage: [
    '<title>羁绊</title>',
    '1. 集齐羁绊所列的异兽或皮肤，且总星数达到要求，即可激活并提升。',
    '2. 点击一键提升，可将所有达到要求的羁绊一并提升。',
    '<title>加成</title>',
    '羁绊的属性加成对上阵的队伍有效。',
  ],
  EquipCuiLianWin: [
    '<title>淬炼</title>',
    `1. 装备达到${valueIn('Equip.Config.quench_unlock')}级后方可淬炼，每次淬炼都会提升永久属性，直至上限。`,
    '2. 淬炼次数达到要求便会开启新的词条，同一装备的词条不会重复。',
    '3. 未锁定的词条每次淬炼都会重新洗出。',
    '<title>锁定</title>',
    '锁定的词条不会改变，但每次淬炼需额外消耗锁灵玉。',
    '<title>重置</title>',
    `重置装备不会失去淬炼所得，再次达到${valueIn('Equip.Config.quench_unlock')}级便会重新生效。`,
  ],
  // the page of divine powers asks for its help text by this number
  '2202': [
    '<title>神通</title>',
    '1. 集齐碎片即可解锁神通，等级与星级可提升其属性与技能。',
    '2. 本为神品及以上的神通可参悟法则，习得法则技能。',
    '3. 两位有缘的神通皆已解锁时可结缘，为全队提供加成。',
    '<title>上阵</title>',
    `上阵的神通随队出战，其属性计入全队。${BEST_ATTACK}`,
    '<title>重置</title>',
    '重置会返还全部培养材料，等级、星级与法则归零。',
  ],
  EquipArtifactMainWin: TREASURE_STARS,
  EquipArtifactUpStarWin: TREASURE_STARS,
  EquipArtifactEssenceView: TREASURE_ESSENCE,
  EquipArtifactSpiritView: TREASURE_SPIRITS,
  EquipRelicMainWin: TREASURE_STARS,
  EquipRelicUpStarWin: TREASURE_STARS,
  EquipRelicEssenceView: TREASURE_ESSENCE,
  EquipRelicSpiritView: TREASURE_SPIRITS,
  EquipArtifactWin: ARTIFACT_FORGE,
  EquipArtifactRefine: ARTIFACT_FORGE,
  PlaidWin: [
    '<title>仙石</title>',
    '1. 每只异兽可佩戴四枚仙石，各归其位。',
    '2. 两枚相同的仙石可合成高一阶的仙石。',
    '3. 一键装配会换上乾坤袋中更高阶的仙石。',
  ],
  'RoleInfoPage#5': [
    '<title>仙侣</title>',
    '1. 集齐碎片即可结识仙侣，余下的碎片可为其升星。',
    '2. 每升十级需突破一次，最初几次突破会开启新的技能。',
    '3. 本为神品及以上的仙侣另有天赋，前置天赋达到要求后方可激活。',
    '<title>上阵</title>',
    '1. 上阵的仙侣，其属性与天赋计入全队。',
    '2. 首位仙侣依次施展四项技能，顺序可自行调换；其后两位有几率出手相助。',
    `3. ${BEST_ATTACK}`,
    '<title>重置</title>',
    '重置返还全部升级、突破与天赋材料，星级与技能顺序不变。',
  ],
  MatrixInfoPage: [
    '<title>法阵</title>',
    '1. 集齐碎片即可习得法阵，余下的碎片可为其升星。',
    '2. 星级越高，领悟的技能越多，威力越大。',
    '<title>上阵</title>',
    '1. 上阵的法阵，其属性计入全队。',
    '2. 首位法阵全力施为，其后两座只以助阵之技相辅。',
  ],
} as const

export const helpTables = [
  table(
    'Systemopen',
    'SystemExplain',
    Object.entries(RULES).map(([place, lines]) => {
      const [view = '', tab] = place.split('#')
      const id = Number(view) || uiidOf(view as ViewName)
      return { id: tab ? `${id}#${tab}` : id, name: '规则', dec: lines.join('\\n') }
    }),
  ),
]
