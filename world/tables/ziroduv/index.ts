import type { ItemPair } from '../../../src/app/cfg/rows'
import { TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import type { WarAwardRow, WarBuildingRow, ZiroDuvConfig } from '../../../src/mapwar/ziroduv/tables'
import { tablesOf } from '../../table'
import { opensAfter } from '../../views'
import { FRUIT, JADE, PILL } from '../welfare/things'
import { HASTE, itemTables, REVIVAL, SIGIL } from './items'
import { TIPS, ZiroDuvTip } from './tips'

const { Guild, Spring, Mine, Tower, City, Palace } = TdhwBuildType
const building = (id: number, name: string, hp: number, score: number): WarBuildingRow => ({ id, name, hp, score })
const [MINUTE, HOUR] = [60, 3600] as const

/** Every day: guilds sign up until noon, and fight until half past eleven in the evening. */
const config: ZiroDuvConfig = {
  weekday: { 1: 1, 2: 1, 3: 1, 4: 1, 5: 1, 6: 1, 7: 1 },
  challenge_start_time: '12:05:00',
  apply_continue_time: 11.5 * HOUR,
  ready_time: 5 * MINUTE,
  safe_time: 30 * MINUTE,
  fight_time: 10 * HOUR + 55 * MINUTE,
  end_time: 120,

  min_member_count: 5,
  min_sign_count: 5,
  min_power: 50_000,
  show_item: [SIGIL, JADE, FRUIT, PILL],

  vit: 100,
  monster_vit: 1,
  role_vit: 2,
  monster_time: 8,
  way_time: 30,
  speed_up_time: 0.5,
  speed_up_cost: [HASTE, 1],
  speed_up_min_time: 10,
  revive_item: [REVIVAL, 1],
  revive_time: 60,
  lives: 10,

  tips_dec_1: '占领期间，宗门每分钟获得{0}积分',
  tips_dec_2: '行军至此处所需的时间',
  tips_dec_3: '击败守卫可削减血量，归零即可占领',
  tips_dec_4: '战队的活力：攻打守卫消耗1点，攻打战队消耗2点，重生后恢复',
  tips_1: ZiroDuvTip.tired,
  tips_2: ZiroDuvTip.out,
  tips_3: ZiroDuvTip.nearlyThere,
  tips_4: ZiroDuvTip.notResting,
  tips_5: ZiroDuvTip.notNow,
  tips_6: ZiroDuvTip.noAttack,
  tips_7: ZiroDuvTip.noWay,
  tips_8: ZiroDuvTip.elsewhere,
  tips_10: ZiroDuvTip.needsLineUp,
  tips_13: ZiroDuvTip.safeHome,
  tips_15: ZiroDuvTip.officersOnly,
  tips_16: ZiroDuvTip.guarded,
  tips_17: ZiroDuvTip.wrongStage,
  tips_18: ZiroDuvTip.requirements,
  tips_19: ZiroDuvTip.cannotEnter,
}

const award = (worth: number): readonly ItemPair[] => [
  [SIGIL, worth],
  [JADE, 2 * worth],
  [FRUIT, Math.ceil(worth / 30)],
]
/** last place of each band, and what it is worth on a young server; on older ones it is more */
const GUILDS = [
  [1, 120],
  [2, 100],
  [3, 85],
  [10, 60],
  [99_999, 40],
] as const
const PEOPLE = [
  [1, 150],
  [2, 120],
  [3, 100],
  [10, 75],
  [50, 50],
  [99_999, 30],
] as const
const ages = [
  [1, 1],
  [8, 1.2],
  [30, 1.5],
] as const
const bands = (rows: readonly (readonly [rank: number, worth: number])[]): WarAwardRow[] =>
  ages.flatMap(([id, share]) =>
    rows.map(([rank, worth], at) => ({ id, cid: at + 1, rank, rank_award: award(Math.round(worth * share)) })),
  )

export const ziroduvTables = [
  ...itemTables,
  ...tablesOf({
    Vazoziz: {
      Config: config,
      Build: [
        building(Guild, '宗门大营', 120, 1),
        building(Spring, '灵泉', 40, 2),
        building(Mine, '灵矿', 60, 4),
        building(Tower, '镇岳塔', 80, 6),
        building(City, '云城', 100, 8),
        building(Palace, '太虚宫', 200, 20),
      ],
      map: [{ id: 1, map: 'vazoziz_map' }],
      RewardGuild: bands(GUILDS),
      RewardRole: bands(PEOPLE),
    },
    Tips: { Tips: Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })) },
    RedDot: {
      RedDot: [
        { id: 700609, parent: [7000] },
        { id: 70060901, parent: [700609] },
        { id: 70060902, parent: [700609] },
      ],
    },
    Systemopen: { SystemOpen: [opensAfter('ZiroDuvSearonWin', 12)] },
  }),
]
