import type { FightRow, ItemPair } from '../../../src/app/cfg/rows'
import { hubOf } from '../../../src/app/events/rules'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { WILD } from '../../../src/battle/rules'
import { AncientGodVal, AncientGodYJVal } from '../../../src/dungeons/gods/AncientGodVal'
import { MOST_BOUGHT } from '../../../src/dungeons/gods/rules'
import type { GodRow, LocalGodRow, SeasonTargetRow } from '../../../src/dungeons/gods/tables'
import type { PlaceAwardRow } from '../../../src/ranks/placeAwards'
import { table, valueIn } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { BOSSES } from '../events/luck/bosses'
import { strengthOf } from '../explore/stages'
import { type GodName, godSkill, wordsOfGod } from '../fights/lords'
import { hours } from '../items/hours'
import { MERIT_OF_FIGHTS } from '../privileges'
import { CRIMSON, FLAME, GOLDEN } from '../welfare/things'

const PAGE = uiidOf('AncientGodPage')
const OPENS = 24
const ALWAYS_WON = 4
const MIDDLE = 2
/** more than any player can take from it */
const HP = 5_000_000_000
const LAST_ROUND = 10

/** the share of all damage that a god doesn't take */
const SHELL = 2312

interface God {
  readonly name: GodName
  readonly boss_id: number
}
const local: readonly God[] = [
  { name: '凶煞古神', boss_id: 12001000 },
  { name: '疾风古神', boss_id: 12000700 },
  { name: '玄甲古神', boss_id: 12000300 },
]
/** Gods of the seasons. None has a skill that costs a share of its own HP, because a god has too much HP. */
const season: readonly God[] = [
  { name: '异界战神', boss_id: 12000200 },
  { name: '异界幽影', boss_id: 12000900 },
  { name: '异界镇岳', boss_id: 12000400 },
  { name: '异界焚天', boss_id: 12055300 },
  { name: '异界归墟', boss_id: 12055200 },
  { name: '异界烛阴', boss_id: 12055100 },
  { name: '异界惊雷', boss_id: 12014100 },
]
/** The gods of the seasons, in their order. */
export const seasonGods = season.map(({ name, boss_id }) => ({ name, boss_id }))
const [LOCAL_FIGHT, SEASON_FIGHT] = [10_300_000, 12_400_000]

const godRow = ({ name, boss_id }: God, at: number, fights: number): GodRow => ({
  id: at + 1,
  name,
  strategy: wordsOfGod(name),
  boss_id,
  fight_id: fights + at + 1,
})

const fightOf = ({ name, boss_id }: God, id: number, stage: number) => ({
  id,
  name,
  head_id: boss_id,
  power: 1000 * stage,
  level: stage,
  star: 0,
  break_level: 0,
  round: LAST_ROUND,
  condition: ALWAYS_WON,
  formation: [[boss_id, MIDDLE]] as const,
  enemy_skin: { [MIDDLE]: WILD },
  enemy_skill: godSkill(name, MIDDLE),
  attribute: { ...strengthOf(stage, 'boss'), 1001: HP, [SHELL]: 0.1 },
  special: { [MIDDLE]: [1.6, 1, 1, 1] },
})

// ---------------------------------------------------------------- awards for damage

/** the last goals take months of growth */
const GOALS = [
  ...[20_000, 60_000, 150_000, 300_000, 600_000, 1_200_000, 2_500_000, 5_000_000, 10_000_000, 30_000_000],
  ...[60_000_000, 100_000_000, 200_000_000],
]
const THINGS = [PILL, BREAK_PILL, FLAME, SAND, FRUIT, GOLDEN, CRIMSON] as const
const thing = (at: number): number => THINGS[at % THINGS.length] ?? PILL
/** each piece of a material of growth stands for the income of this many minutes */
const MINUTES: { readonly [thing: number]: number | undefined } = {
  [PILL]: 0.25,
  [BREAK_PILL]: 0.75,
  [FRUIT]: 3,
  [SAND]: 7.5,
}
const some = (code: number, count: number): ItemPair => [code, count * (MINUTES[code] ?? 1)]

const localGoals = (id: number): LocalGodRow['target_award'] =>
  GOALS.map((damage, at) => [damage, [[JADE, 10 + 5 * at], some(thing(at + id), 2 + at)]])

const seasonGoals = (id: number): SeasonTargetRow[] =>
  GOALS.map((damage, at) => ({
    id,
    cid: at + 1,
    target_hurt: damage * 2,
    target_award: at % 2 === 0 ? [JADE, 20 + 10 * at] : some(thing(at + id), 3 + at),
  }))

const PLACES = [[1], [2], [3], [4, 10], [11, 50], [51, 99_999]] as const

/** `worth`: of the first place, in jade */
const places = (id: number, worth: number, things: readonly number[]): PlaceAwardRow[] =>
  PLACES.map((rank, at) => ({
    id,
    cid: at + 1,
    rank,
    rank_award: [[JADE, Math.round(worth / (at + 1))], ...things.map((code) => some(code, 2 * (PLACES.length - at)))],
  }))

const ids = (gods: readonly God[]): number[] => gods.map((_, at) => at + 1)
const fights = (gods: readonly God[], from: number, stage: number): FightRow[] =>
  gods.map((god, at) => fightOf(god, from + at + 1, stage))

const LOCAL_RULES = [
  '每日有一位古神降临，23:55离去，次日换下一位',
  '以主阵容迎战，不限次数，只记单次最高伤害',
  '单次伤害首次超过目标，即得其宝箱',
  `每日前${valueIn('Ancientgod.Config.fight_free')}次挑战另有参战奖励`,
  '23:55按当日最高伤害排名，奖励由邮件发放',
]
const SEASON_RULES = [
  '每个跨服赛季有一位异界神魔，宗门成员方可挑战',
  `每日${valueIn('Ancientgod.CrossConfig.fight_free')}次免费挑战，用尽后可以灵玉换取，每日至多${MOST_BOUGHT}次`,
  '每日零时，伤害、宝箱与免费次数一并重置，已购未用的次数保留；个人与宗门排名奖励由邮件发放',
  '宗门伤害为参战成员当日最高伤害之和',
  '赛季结束前十分钟，神魔离去',
]
const { Red } = AncientGodVal

export const godTables = [
  table(
    'Ancientgod',
    'BossConfig',
    local.map(
      (god, at): LocalGodRow => ({
        ...godRow(god, at, LOCAL_FIGHT),
        target_award: localGoals(at + 1),
        target_award2: [MERIT_OF_FIGHTS, 10],
      }),
    ),
  ),
  table(
    'Ancientgod',
    'RankConfig',
    ids(local).flatMap((id) => places(id, 300, [SAND, FRUIT])),
  ),
  table('Ancientgod', 'Config', { fight_free: 3, activity: [hubOf(BOSSES)] }),
  table(
    'Ancientgod',
    'CrossBossConfig',
    season.map((god, at) => ({ ...godRow(god, at, SEASON_FIGHT), target_exp: hours(LING_QI, 1) })),
  ),
  table('Ancientgod', 'CrossAwardConfig', ids(season).flatMap(seasonGoals)),
  table(
    'Ancientgod',
    'CrossRankConfig',
    ids(season).flatMap((id) => places(id, 400, [GOLDEN])),
  ),
  table(
    'Ancientgod',
    'GuildRankConfig',
    ids(season).flatMap((id) => places(id, 200, [FRUIT, CRIMSON])),
  ),
  table('Ancientgod', 'CrossConfig', { fight_free: 2, fight_pay: [JADE, 50] }),
  table('Fight', 'FightConfig', [...fights(local, LOCAL_FIGHT, 30), ...fights(season, SEASON_FIGHT, 36)]),
  table('Resources', 'ResourcesAction', [{ id: PAGE, partner: 345, partner_sp: 270 }]),
  table('Systemopen', 'SystemOpen', [{ ...opensAfter('AncientGodPage', OPENS), id: `${PAGE}#1` }]),
  table(
    'Systemopen',
    'SystemCurrency',
    (['AncientGodPage', 'AncientGodChallengeWin'] as const).map((view) => ({
      id: String(uiidOf(view)),
      currency: [JADE, LING_QI],
    })),
  ),
  table('Systemopen', 'SystemExplain', [
    { id: String(PAGE), name: '规则', dec: LOCAL_RULES.join('\\n') },
    { id: `${PAGE}#1`, name: '规则', dec: SEASON_RULES.join('\\n') },
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries({ 901116: '神魔已经离去，静候下一位降临' }).map(([id, dec]) => ({
      id: Number(id),
      tips_type: [1],
      dec,
    })),
  ),
  table('RedDot', 'RedDot', [
    { id: Red.first, parent: [Red.gushen], system_id: PAGE },
    { id: AncientGodYJVal.Red.free, parent: [Red.gushen], system_id: `${PAGE}#1` },
  ]),
]
