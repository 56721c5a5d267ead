import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { HOUR, MINUTE } from '../../../src/app/spans'
import { DivinityVar } from '../../../src/mapwar/divinity/DivinityVar'
import type { BuildRow } from '../../../src/mapwar/divinity/tables'
import { Period } from '../../handlers/counts'
import { table, valueIn } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { WEARING } from '../battle/skills'
import { goodsFor, shopFor } from '../commerce/shops'
import { guardsOf } from '../dungeons/guards'
import { hours } from '../items/hours'
import { comesIn, MEMBERS_CHIPS } from '../plan'
import { CRIMSON, FLAME, GOLDEN } from '../welfare/things'
import { positions, SIDE } from './divinityLand'
import { awardOf, PLACES } from './seasonAwards'

/** the yield of places: money for the shop, and points for the pass */
export const CRYSTAL = 20110191
export const MERIT = 20110192

const GUARDIANS = 19_400_100
const DROPS = 1940
/** the stage whose strength the weakest guardians have, and the factor of each further level */
const [EASIEST, HARDER] = [18, 3.2]

const NAMES = [
  '灵田',
  '药圃',
  '清泉亭',
  '丹霞台',
  '藏经楼',
  '凌云观',
  '星辰塔',
  '紫霄宫',
  '九重阙',
  '天枢殿',
  '太极金阙',
  '凌霄神殿',
] as const
/** colours of the names, by the look of their plates */
const COLOURS = ['9fe0b0', '9fd0ff', 'ffd37a'] as const
const SIZES = [
  [190, 150],
  [230, 190],
  [290, 250],
] as const
/** the worth of a find, measured by the income of the second week: from then on all these things come in evenly */
const [WEEKS, A_FIND] = [14, 10 / (24 * 60)] as const
const LOOTS: readonly (readonly number[])[] = [
  [PILL, BREAK_PILL, IRON],
  [BREAK_PILL, FRUIT, SAND],
  [SAND, GOLDEN, CRIMSON],
]

const findOf = (thing: number): number =>
  comesIn([GOLDEN, CRIMSON].includes(thing) ? MEMBERS_CHIPS : thing, WEEKS, A_FIND)

const bandOf = (level: number): 0 | 1 | 2 => (level < 5 ? 0 : level < 10 ? 1 : 2)
const fightOf = (level: number): number => GUARDIANS + level

const builds = NAMES.map((name, at): BuildRow => {
  const level = at + 1
  const band = bandOf(level)
  return {
    id: level,
    name: `<color=#${COLOURS[band]}>${name}</color>`,
    size: SIZES[band],
    type: band + 1,
    harvest: [[CRYSTAL, 4 + 2 * level], [MERIT, 2 + level], ...(band > 0 ? [[JADE, level - 3] as const] : [])],
    extra_drop: DROPS + band,
    safety_time: (5 + 5 * band) * MINUTE,
    fight_id: fightOf(level),
    dec: ['偶得丹材', '偶得锻造之材', '偶得稀世之珍'][band] ?? '',
  }
})

/** 10 × kind of event + reader: 0 the attacked player, 1 any other player, 2 additions for a robber without loot */
const LOGS = {
  10: '{1}攻占了{0}的神位：{2}',
  11: '{0}攻占了{1}的神位：{2}',
  20: '{1}掠走了{0}的产出：{2}',
  21: '{0}掠走了{1}的产出：{2}',
  22: '{1}前来掠夺{0}，空手而归',
  23: '{0}前去掠夺{1}，空手而归',
  30: '{1}将{0}逐出了{2}',
  31: '{0}将{1}逐出了{2}',
  40: '{1}收服{0}为侍者',
  41: '{0}收服{1}为侍者',
  50: '{1}出手相助，{0}重获自由',
  51: '{0}出手相助，{1}重获自由',
  60: '{1}挣脱了{0}的掌控',
  61: '{0}挣脱了{1}的掌控',
}

const TIPS = {
  900143: '服务器合并期间，暂不可用',
  901174: '不可与自己交战',
  901176: '灵力不足，稍候再战',
  901177: '气血耗尽，请先恢复',
  901700: '此处无人镇守',
  901701: '此处无人镇守，无可掠夺',
  901702: '此处无人镇守，无人可逐',
  901703: '此处无人镇守，无人可收',
  901704: '如今无人奴役你',
  901705: '此处刚刚易主，暂不可攻占',
  901706: '此处刚刚易主，暂不可掠夺',
  901707: '此处刚刚易主，暂不可驱逐',
  901708: '此处刚刚易主，暂不可收服',
  901709: '你尚未占据神位',
  901710: '对方已不需相助',
  901711: '他正侍奉于你，不可相助',
  901712: '求援者不可自救',
  901713: '你已有一名侍者',
  901715: '{0}后方可再次求援',
  901716: '局势已变，请重新查看',
  901717: '对方所藏已空，无可掠夺',
  901718: '此处由你镇守',
  901719: '此刻无可收取，也无需恢复',
  901720: '今日恢复次数已用尽',
  901722: '{0}在神域求援，愿道友助我脱困！###前往相助',
  901723: '与你的神位相连、且由你或同宗镇守之处，每处令产出增加5%，至多30%。',
  901724: '贡赋已献予{0}，余者归你',
  901725: '其中有侍者{0}所献之贡',
  901727: '此时不可出战，请待赛季开启',
}

const RULES = [
  '<title>神域</title>',
  '1. 神域由两服修士共争，每人至多镇守一处神位。',
  '2. 神位每10分钟产出一次，至多积存8小时，请及时收取。',
  `3. 每次出战消耗${valueIn('DivinityBattle.Config.wakan_war_cost')}点灵力，灵力每6分钟恢复1点。`,
  '<title>争夺</title>',
  '攻占：取而代之。掠夺：取走对方近2小时的产出。驱逐：令其失位。收服：使其每次产出分你两成。',
  '失去神位者，此前尚未收取的产出仍归其所有。',
  '刚刚易主之处暂不可攻。被收服者可反抗，亦可在聊天中求援。',
  '<title>赛季</title>',
  '每季七日，按神位点排名，赛季结束后奖励由邮件送达。',
]

const { Red } = DivinityVar
const week = (limit: number) => ({ limit, reset_type: Period.week })

/** The war for the places of the gods. */
export const divinityTables = [
  table('DivinityBattle', 'Config', {
    map: [SIDE, SIDE],
    map_scale: [1, 0.6, 1.4],
    earnings_time: 10 * MINUTE,
    on_hook_limit: 8 * HOUR,
    wakan_limit: 30,
    wakan_war_cost: 5,
    recover_time: 6 * MINUTE,
    wakan_recover_limit: 5,
    hp_recover_limit: 10,
    wakan_recover_cost: { 1: [JADE, 30], 2: [JADE, 50], 3: [JADE, 80], 4: [JADE, 120], 5: [JADE, 180] },
    hp_recover_cost: { 1: [JADE, 0], 2: [JADE, 0], 3: [JADE, 10], 4: [JADE, 20] },
    lower_limit: 0.2,
    resonance_ratio: 0.05,
    resonance_limit: 0.3,
    challenge_time: '00:05:00',
    over_time: '23:55:00',
    eldest_ratio: 0.2,
    loot_max_time: 2 * HOUR,
  }),
  table('DivinityBattle', 'Position', positions),
  table('DivinityBattle', 'Build', builds),
  table('DivinityBattle', 'WarZone', [
    { id: 1, cid: 1, war_zone_lv: 1, name: '云泽' },
    { id: 1, cid: 2, war_zone_lv: 2, name: '玄霄' },
  ]),
  table(
    'DivinityBattle',
    'RankAward',
    PLACES.map(([rank, worth], at) => ({ id: at + 1, rank, rank_award: awardOf(CRYSTAL, worth) })),
  ),
  table(
    'DivinityBattle',
    'Log',
    Object.entries(LOGS).map(([id, dec]) => ({ id: Number(id), dec })),
  ),
  table(
    'Fight',
    'FightConfig',
    builds.map(({ id }) => ({
      ...guardsOf({ fightId: fightOf(id), floor: id, stage: EASIEST + HARDER * (id - 1) }),
      // used against players who have driven them away
      all_skill: [WEARING],
    })),
  ),
  table('Fight', 'BattleSettlementConfig', [
    { id: 194, id_type: '神域', scene_map: 'heavens', voice: 'bg_war' },
    { id: 192, id_type: '诸界争锋', scene_map: 'camp', voice: 'bg_war' },
  ]),
  table(
    'Prop',
    'Drop',
    LOOTS.map((codes, band) => ({
      id: DROPS + band,
      drop_list_c: codes,
      drop_num: codes.map(findOf),
    })),
  ),
  table('Prop', 'Prop', [
    { id: CRYSTAL, name: '神晶', quality: 5, dec: '神位灵脉所凝，可于神域阁换取物资。', mark: 1002 },
    { id: MERIT, name: '神域战功', quality: 4, dec: '镇守与征战所得，累积可领战令之赏，赛季结束时清空。', mark: 1002 },
  ]),
  ...shopFor(
    {
      id: ShopEnum.ID.Divinity,
      name: '神域阁',
      shop_type: ShopEnum.shopType.jinji,
      reset_type: Period.week,
      order: 24,
      des: '神晶所换，皆非凡品，每周补货',
    },
    CRYSTAL,
  ),
  goodsFor(ShopEnum.ID.Divinity, [
    [...hours(BREAK_PILL, 2), [CRYSTAL, 60], week(5)],
    [...hours(FRUIT, 4), [CRYSTAL, 150], week(3)],
    [...hours(SAND, 6), [CRYSTAL, 200], week(5)],
    [GOLDEN, 10, [CRYSTAL, 300], week(10)],
    [CRIMSON, 10, [CRYSTAL, 800], week(3)],
    [...hours(IRON, 1), [CRYSTAL, 40], week(3)],
    [FLAME, 2, [CRYSTAL, 80], week(10)],
    [...hours(PILL, 1), [CRYSTAL, 30], week(3)],
    [...hours(LING_QI, 2), [CRYSTAL, 40], week(3)],
    [22400500, 10, [CRYSTAL, 170], { ...week(4), order: 0 }],
    [20702037, 1, [CRYSTAL, 5000], { limit: 1, reset_type: Period.ever, order: 0 }],
  ]),
  table(
    'Systemopen',
    'SystemExplain',
    (['DivinityPage', 'DivinityOpenPage'] as const).map((page) => ({
      id: uiidOf(page),
      name: '规则',
      dec: RULES.join('\\n'),
    })),
  ),
  // the order pass belongs to this mode
  table('Systemopen', 'SystemOpen', [opensAfter('DivinityOrderWin', 28)]),
  table('RedDot', 'RedDot', [
    { id: 7005 },
    { id: 700516, parent: [7005], system_id: uiidOf('DivinityPage') },
    ...Object.values(Red).map((id) => ({ id, parent: [700516] })),
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
