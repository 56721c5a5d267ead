// Pictures of the welfare page and of daily activities.
import { composed, icon, type Pictures, part, skin } from '../drawing'
import { eventTab, scene } from '../events'
import { banner, stamp, title } from '../signs'
import { drawnThing } from '../things'

/** tabs of the welfare page: their words, their sign, and the text of their banner */
const TABS: { readonly [name: string]: readonly [words: string, sign: string | null, banner?: string] | undefined } = {
  guangqiadabiao: ['达标', '斩魔令', '通关达标'],
  fuyuankuizeng: ['福缘', '仙缘令', '福缘馈赠'],
  meiriqiandao: ['签到', '祈愿签', '每日签到'],
  meiritehui: ['特惠', '折扣券', '每日特惠'],
  cailiaohaoli: ['好礼', '丹药锦囊', '超值好礼'],
  charge: ['充值', 'immortalJade', '灵玉宝库'],
  vippower: ['VIP', 'crown', 'VIP特权'],
  vip: ['尊享', '太初神印', '尊享礼阁'],
  meizholibao: ['周礼', '灵宝锦匣', '每周礼包'],
  leichong: ['累充', '铜钱串', '累充豪礼'],
  // events that repeat
  zhohuodon: ['周会', '屠苏酒'],
  yuehuodon: ['月会', 'moonFeast'],
  xuedanfudi: ['血蛋', '圣兽蛋'],
  xianlinfudi: ['仙灵', '莲灯'],
  velmorafudi: ['灵玉', '蛋中存玉'],
  xianlingfudi: ['聚灵', '聚灵丹'],
  cangbaofudi: ['藏宝', '藏宝图'],
  xunxianfudi: ['寻仙', '寻仙玉简'],
  xianlingbaoshu: ['灵树', '灵木斧'],
  // the window of limited offers puts the offered items on the banner
  xianshitehui: ['特惠', null],
  maoxianlibao: ['冒险', '云游令'],
  fengyao: ['登塔', '混元塔'],
  jingjielibao: ['境界', '试炼体力'],
  xuedanlibao: ['血蛋', '灵兽蛋'],
  xianshilibao: ['开服', 'firework', '开服好礼'],
  viewing: ['观影', '观影券', '观影有礼'],
}

const DAYS = ['一', '二', '三', '四', '五', '六', '七'] as const
/** words at the head of the panels for seven days */
const GOALS: { readonly [name: string]: string | undefined } = {
  nvwabutian: '女娲补天',
  panguchuangshi: '盘古创世',
  target: '七日目标',
  buy: '七日礼包',
  gift: '七日累充',
  order: '问道金卷',
}

export const pictures: Pictures = [
  [
    /^welfare_zh#icon_([a-z]+)_([12])$/,
    ([, name = '', look]) => {
      const [words, sign] = TABS[name] ?? [name, 'gift' as const]
      return eventTab(words, sign, look === '1')
    },
    Object.keys(TABS),
  ],
  [
    /^welfare_bg#([a-z]+)$/,
    ([, name = '']) => scene(TABS[name]?.[2] ?? GOALS[name] ?? '福利'),
    [...Object.keys(TABS), ...Object.keys(GOALS)],
  ],
  [/^welfare4_zh#icon_(\d)t$/, ([, day]) => title(`第${DAYS[Number(day) - 1] ?? day}天`, 24)],
  // points of the daily and weekly tasks, which look like no item of the bag
  [/^task1#ing_qzls_0([134])$/, ([, look]) => icon(look === '1' ? 'moonFeast' : 'sun', 96)],
  [/^task1#ing_qzls$/, () => icon('moonFeast', 96)],
  [/^(?:task1#icon|yunying51_1#icon|yunying57_1#img)_dian0([12])$/, ([, look]) => dot(look === '1')],
  [/^xianzun#img_(dc|wdc)$/, ([, look]) => dot(look === 'dc')],
  [/^sevensign1#icon_(weijiesuo|zhezhao)$/, ([, look]) => cover(look === 'zhezhao')],
  [/^sevengoal[246]#img_qitiandengji$/, () => icon('starMedal', 96)],
  [/^sevengoal5#icon_qirimubiao_([12])$/, ([, look]) => eventTab('目标', '问道值', look === '1')],
  [/^sevengoal5#icon_nvwabutian_([12])$/, ([, look]) => eventTab('补天', '五色神石', look === '1')],
  [/^sevengoal5#icon_panguchuangshi_([12])$/, ([, look]) => eventTab('创世', '混沌玉珠', look === '1')],
  // the passes of both events, in the window that sells them
  [/^sevengoal4#bg_nvwazhanl$/, ([name]) => banner(name, { width: 528, height: 180, mood: 'dawn' })],
  [/^sevengoal6#bg_card_5$/, ([name]) => banner(name, { width: 528, height: 180, mood: 'night' })],
  [/^sevengoal6#icon_tubiao$/, () => drawnThing('混沌玉珠', 130) ?? icon('yinYang', 130)],
  [/^sevengoal4#icon_zl_nw$/, () => title('补天金卷', 64)],
  [/^sevengoal6#img_pangu$/, () => title('创世金卷', 64)],
  [/^welfare4_zh#tuijian$/, () => stamp('荐')],
]

/** Draws a point on a bar, reached or not. */
function dot(isReached: boolean) {
  return composed(28, 28, () => [
    `<circle cx="14" cy="14" r="11" fill="${isReached ? '#f6bd47' : '#5c5040'}" stroke="#fff3d0" stroke-width="3"/>`,
  ])
}

/** Draws the cover of an award: locked, or claimed. */
function cover(isClaimed: boolean) {
  return composed(114, 114, () => [
    `<rect x="4" y="4" width="106" height="106" rx="16" fill="${isClaimed ? '#1a1208' : '#f6ead0'}" fill-opacity="${isClaimed ? 0.4 : 0.5}"/>`,
    ...(isClaimed ? [part(skin('checkOn'), { x: 30, y: 30 })] : []),
  ])
}
