import type { FightRow, ItemPair } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { LATTICES, LEVELS, levelOf, waysFrom } from '../../../src/dungeons/ruins/map'
import { RuinsEnum } from '../../../src/dungeons/ruins/RuinsEnum'
import type { BuffRow, LayerRow, LevelRow } from '../../../src/dungeons/ruins/tables'
import { CardEnum } from '../../../src/partners/CardEnum'
import { Period } from '../../handlers/counts'
import { table, tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { goodsFor, SINGLES, shopFor, VALOUR } from '../commerce/shops'
import { fromTo } from '../gear/growth'
import { hours } from '../items/hours'
import { easierStage } from '../plan'
import { triggerId, triggerPlaces } from '../souls/skills'
import { CRIMSON, GOLDEN } from '../welfare/things'
import { guardsOf } from './guards'

/** heals all partners on an expedition, or revives one */
export const REVIVAL = 20110065
/** place of the pill among the goods that windows sell by themselves */
const PILL_GOODS = 31
export const LAYERS = 3
const FIGHT = 12_700_000
const PERIOD = 3
/** goods of traders on the way */
export const TRADERS = 9000
const { Common, Elite, Boss } = RuinsEnum.EventType
const FIGHTS = [Common, Elite, Boss] as const

// ---------------------------------------------------------------- fights

export const ruinsFight = (layer: number, lattice: number, type: number): number =>
  FIGHT + layer * 10_000 + lattice * 10 + type

/** last digits by which guards come in twos or threes, or with a lord */
const WHO: { readonly [type: number]: number } = { [Common]: 2, [Elite]: 3, [Boss]: 5 }

/** The guards of a lattice for a player who began his run at this stage of the road. */
export function ruinsGuards(layer: number, lattice: number, type: number, stage: number): FightRow {
  const climbed = (layer - 1) * LEVELS + levelOf(lattice)
  const share = 0.24 + (0.37 * climbed) / (LAYERS * LEVELS) + (type === Common ? 0 : 0.05)
  const floor = 10 * (climbed + (lattice % 10)) + (WHO[type] ?? 0)
  return guardsOf({ fightId: ruinsFight(layer, lattice, type), floor, stage: easierStage(stage, share) })
}

const layers = fromTo(1, LAYERS)
/** the stage of a run in these tables; the server sends the real fights */
const USUAL = 20
const fights = layers.flatMap((layer) =>
  LATTICES.slice(1).flatMap((lattice) => FIGHTS.map((type) => ruinsGuards(layer, lattice, type, USUAL))),
)

const levelRow = (layer: number, level: number): LevelRow => ({
  id: layer,
  cid: level,
  award_firm_1: [
    [JADE, 4 + 2 * layer],
    [VALOUR, 1 + layer],
  ],
  award_effic_1: { [LING_QI]: 10 },
  award_firm_2: [
    [JADE, 8 + 4 * layer],
    [VALOUR, 3 + layer],
    [SAND, layer],
  ],
  award_effic_2: { [LING_QI]: 20 },
  award_firm_3: [
    [JADE, 40 * layer],
    [VALOUR, 10 * layer],
    [GOLDEN, layer],
  ],
  award_effic_3: { [LING_QI]: 60 },
})

const layerRow = (layer: number): LayerRow => ({
  id: layer,
  award: [
    [JADE, 100 * layer],
    [REVIVAL, 1],
    [CRIMSON, layer],
    [VALOUR, 20 * layer],
  ],
  award_effic: { [LING_QI]: 120 },
})

// ---------------------------------------------------------------- buffs

const { ALL, Heaven, Ocean, Hakkou, Hell } = CardEnum.RACE
const { Warrior, Shield, Master, Assist, Assassin } = CardEnum.JOB

interface Family {
  readonly name: string
  readonly camp?: number
  readonly job?: number
  /** rate -> the gain of a step of rarity, in percent */
  readonly gains: { readonly [rate: number]: number }
  /** the text, in which "#" stands for the first gain */
  readonly dec: string
}

/** Blessings that last for the run; they are strong for the partners whom they suit. */
const FAMILIES: readonly Family[] = [
  { name: '开山遗力', gains: { 2002: 6 }, dec: '全队攻击提升#%' },
  { name: '地脉长息', gains: { 2001: 8 }, dec: '全队气血提升#%' },
  { name: '石肤', gains: { 2312: 4 }, dec: '全队减伤提升#%' },
  { name: '天阙曙日', camp: Heaven, gains: { 2002: 12 }, dec: '天阙异兽攻击提升#%' },
  { name: '沧海回澜', camp: Ocean, gains: { 2001: 16 }, dec: '沧海异兽气血提升#%' },
  { name: '八荒战鼓', camp: Hakkou, gains: { 2311: 8 }, dec: '八荒异兽增伤提升#%' },
  { name: '幽冥低语', camp: Hell, gains: { 2305: 8 }, dec: '幽冥异兽暴击提升#%' },
  { name: '断戟战意', job: Warrior, gains: { 2307: 14 }, dec: '战将暴伤提升#%' },
  { name: '残碑', job: Shield, gains: { 2312: 9 }, dec: '护卫减伤提升#%' },
  { name: '星图一角', job: Master, gains: { 2311: 9 }, dec: '法师增伤提升#%' },
  { name: '药王回春', job: Assist, gains: { 2317: 14 }, dec: '灵医治疗提升#%' },
  { name: '无影匕', job: Assassin, gains: { 2305: 10 }, dec: '刺客暴击提升#%' },
]
const RARITIES = [3, 4, 5] as const
const FIRST_SKILL = 70_097_000
const FIRST_TRIGGER = 100
const skillOf = (family: number, rare: number): number => FIRST_SKILL + family * 100 + rare

const blessings = FAMILIES.flatMap((family, at) => RARITIES.map((rare) => ({ family, at: at + 1, rare })))

const passives = blessings.map(({ family: { name, gains, dec }, at, rare }) => {
  const shares = Object.entries(gains).map(([rate, step]) => [rate, step * (rare - 2)] as const)
  return {
    id: skillOf(at, rare),
    cid: 101,
    common_id: skillOf(at, 0),
    name,
    dec: dec.replace('#', String(shares[0]?.[1] ?? 0)),
    attribute: Object.fromEntries(shares.map(([rate, share]) => [rate, share / 100])),
  }
})

const buffs: readonly BuffRow[] = [
  ...blessings.map(({ family: { camp = ALL, job = ALL }, at, rare }) => ({
    id: at * 10 + rare,
    rare,
    skill: skillOf(at, rare),
    camp,
    orienta: job,
  })),
  // one member of the line-up has it in each fight
  ...triggerPlaces.flatMap((place) =>
    RARITIES.map((rare) => ({
      id: FIRST_TRIGGER + place * 100 + 100 + rare,
      rare,
      skill: triggerId(place, rare),
      camp: ALL,
      orienta: ALL,
      random_add: 1,
    })),
  ),
]

// ---------------------------------------------------------------- goods and tips

const wares = [
  [...hours(PILL, 1), [JADE, 30]],
  [...hours(BREAK_PILL, 1), [JADE, 40]],
  [...hours(FRUIT, 2), [JADE, 60]],
  [...hours(SAND, 3), [JADE, 120]],
  [GOLDEN, 10, [JADE, 90]],
  [REVIVAL, 1, [JADE, 60]],
  [...hours(IRON, 1), [JADE, 30]],
  [VALOUR, 8, [JADE, 80]],
] as const

const week = (limit: number) => ({ limit, reset_type: Period.week })

const TIPS = {
  901101: '通过一层遗迹后，方可跳过战斗',
  901102: '尚未得到遗泽',
  901103: '全队安然无恙，不必服丹',
  901110: '本期已至尽头，留待下期再用',
  901104: '倒下的异兽重新站起',
  901105: '灵泉入喉，气血渐复',
  901106: '全队气血已复',
}

export const ruinsTables = [
  table(
    'AncientRuins',
    'AncientRuinsRelation',
    LATTICES.map((id) => ({ id, relation: waysFrom(id) })),
  ),
  table(
    'AncientRuins',
    'AncientRuinsPoint',
    layers.flatMap((layer) => fromTo(1, LEVELS).map((level) => levelRow(layer, level))),
  ),
  table('AncientRuins', 'AncientRuinsAward', layers.map(layerRow)),
  table('AncientRuins', 'AncientRuinsSkill', buffs),
  table('AncientRuins', 'Config', {
    recovery_exp: [REVIVAL, 1] as ItemPair,
    reset_time: PERIOD,
    tier_title: ['太古遗迹', '遗迹一层 · 残垣', '遗迹二层 · 地宫', '遗迹三层 · 神陵'],
    // lords, traders and places of rest can be seen from afar
    type_show: [0, 0, 0, 1, 0, 1, 1, 1],
  }),
  table('Fight', 'FightConfig', fights),
  ...tablesOf({ Skill: { PassivityAtt: passives } }),
  goodsFor(TRADERS, wares),
  table('Prop', 'Prop', [
    {
      id: REVIVAL,
      name: '九转回春丹',
      quality: 5,
      mark: 1002,
      icon: REVIVAL,
      dec: '洞天中可唤回倒下的异兽，太古遗迹中可令全队气血尽复。',
      system: String(uiidOf('RuinsLevelPage')),
      shop_id: SINGLES * 1000 + PILL_GOODS,
    },
  ]),
  goodsFor(SINGLES, [[REVIVAL, 1, [JADE, 80], { limit: 10, reset_type: Period.day }]], PILL_GOODS),
  ...shopFor(
    {
      id: ShopEnum.ID.Ruins,
      name: '遗迹阁',
      shop_type: ShopEnum.shopType.jifen,
      reset_type: Period.week,
      order: 15,
      des: '遗迹所出，以斩魔令相易，每周补货',
    },
    VALOUR,
  ),
  goodsFor(ShopEnum.ID.Ruins, [
    [REVIVAL, 1, [VALOUR, 15], week(5)],
    [...hours(SAND, 4), [VALOUR, 18], week(3)],
    [GOLDEN, 10, [VALOUR, 18], week(10)],
    [CRIMSON, 10, [VALOUR, 45], week(3)],
    [...hours(FRUIT, 4), [VALOUR, 16], week(3)],
    [...hours(BREAK_PILL, 2), [VALOUR, 8], week(3)],
    [...hours(IRON, 2), [VALOUR, 9], week(5)],
    [...hours(PILL, 2), [VALOUR, 8], week(3)],
    [...hours(LING_QI, 2), [VALOUR, 7], week(5)],
    [22400600, 10, [VALOUR, 15], { ...week(4), explore: 27, order: 0 }],
    [20122001, 1, [VALOUR, 3], { ...week(10), order: 0 }],
    [20702035, 1, [VALOUR, 300], { limit: 1, reset_type: Period.ever, order: 0 }],
  ]),
  table('Systemopen', 'SystemExplain', [
    {
      id: String(uiidOf('RuinsLevelPage')),
      name: '太古遗迹',
      dec: [
        '遗迹每三日重置。全体异兽以首次进入时的实力作战，每战之前可以换人上阵，途中气血不会自行恢复。',
        '每一步只能走向相连的石台，错过的石台随之湮灭。',
        '胜后可得遗泽，直至本期结束。',
        '抵达石门，领取本层奖励，便可前往更深一层。',
      ].join('\\n'),
    },
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
