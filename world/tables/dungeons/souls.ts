import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE, SAND } from '../../../src/app/items/things'
import type { SoulFloorRow } from '../../../src/dungeons/souls/tables'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { beastSoulCode } from '../gear/beasts'
import { hours } from '../items/hours'
import { DEW, SOUL_TICKET } from '../welfare/things'
import { guardsOf } from './guards'
import { floorIds, floorIncome, stageOfFloor } from './ladders'

const FLOORS = 50
/** sweeps bring ever more sand up to this floor */
const RICHEST = 42
const OPENS = 11
const FIRST_FIGHT = 13_100_000
const CHARGE = 150_001

/** weekdays of each type: three are open each day, and on Sundays all */
const DAYS = [
  [1, 3, 5, 7],
  [1, 2, 4, 6, 7],
  [2, 3, 5, 7],
  [1, 3, 4, 6, 7],
  [2, 4, 5, 6, 7],
] as const
const HOLES = 4
const SUITS = 2
/** the souls of higher floors are better */
const qualityAt = (floor: number): number => Math.min(6, 3 + Math.floor(floor / 7))

/** Each type has souls for holes of its own. */
const soulAt = (type: number, floor: number): ItemPair => [
  beastSoulCode(qualityAt(floor), 1 + (floor % SUITS), 1 + ((type + floor) % HOLES)),
  1,
]

const floors = DAYS.flatMap((_, at) =>
  floorIds(at + 1, FLOORS).map((id, place) => ({ id, type: at + 1, floor: place + 1 })),
)
const fightOf = (type: number, floor: number): number => FIRST_FIGHT + type * 1000 + floor

/** Returns the height of a floor: the same floor of the next land is harder, so that there is a land for every strength. */
function heightOf(type: number, floor: number): number {
  const height = floor - 1 + type / DAYS.length
  // each land is open only on some days, so its first floors are easy; the last ones aren't
  return Math.max(height / 2, height - 1 + height / FLOORS)
}

const row = ({ id, type, floor }: (typeof floors)[number]): SoulFloorRow => ({
  id,
  type,
  fight_id: fightOf(type, floor),
  name: `魂域第${floor}层`,
  award: [
    [JADE, 10 + floor],
    [DEW, 8 + 3 * floor],
    soulAt(type, floor),
    // the first floor gives more tries, because the player has just discovered the mode
    ...(floor === 1 ? [[SOUL_TICKET, 3] as const] : []),
  ],
  award_saodang: [[DEW, 2 + Math.ceil(0.7 * floor)], floorIncome(SAND, Math.min(floor, RICHEST), RICHEST, 0.008)],
  show_award_saodang_2: [0, 1].map((more) => soulAt(type, floor + more)),
})

const PACKS = [
  { name: '每日魂礼', buy_time: 1, recharge_limit_type: 1, props: [[SOUL_TICKET, 1]] },
  { name: '寻魂礼包', buy_time: 3, recharge_limit_type: 1, type: 1, currency: [JADE, 60], props: [[SOUL_TICKET, 2]] },
  {
    name: '聚魂礼包',
    buy_time: 2,
    recharge_limit_type: 2,
    money: 30,
    tag: 1,
    props: [[SOUL_TICKET, 10], hours(SAND, 10), [JADE, 300]],
  },
  {
    name: '魂域珍藏',
    buy_time: 1,
    recharge_limit_type: 2,
    money: 68,
    tag: 2,
    props: [
      [SOUL_TICKET, 20],
      [beastSoulCode(6, 1, 1), 1],
      [JADE, 680],
    ],
  },
] as const

export const soulTables = [
  table('SoulArea', 'Config', {
    fight_num: 6,
    fight_item: SOUL_TICKET,
    open_limit: Object.fromEntries(DAYS.map((days, at) => [at + 1, days])),
    open_type: Object.fromEntries(DAYS.map((_, at) => [at + 1, `hy${at + 1}`])),
    auto_fight: [3, 3, 5],
  }),
  table('SoulArea', 'SoulArea', floors.map(row)),
  table(
    'SoulArea',
    'ChargeShop',
    PACKS.map((pack, at) => ({ id: CHARGE + at, order: at + 1, ...('tag' in pack && { tag: pack.tag }) })),
  ),
  table(
    'Charge',
    'ChargeConfig',
    PACKS.map((pack, at) => {
      const { tag: _, ...charge } = { tag: 0, ...pack }
      return { id: CHARGE + at, ...charge }
    }),
  ),
  table(
    'Fight',
    'FightConfig',
    floors.map(({ type, floor }) =>
      guardsOf({ fightId: fightOf(type, floor), floor, stage: stageOfFloor(heightOf(type, floor), FLOORS, OPENS) }),
    ),
  ),
  table('Prop', 'Prop', [
    {
      id: SOUL_TICKET,
      name: '引魂香',
      quality: 4,
      mark: 1002,
      icon: SOUL_TICKET,
      dec: '燃一炷香，便可再入魂域一回。',
    },
  ]),
  table(
    'RedDot',
    'RedDot',
    [70051901, 70051902].map((id) => ({ id, parent: [700519], system_id: uiidOf('BeastSoulCopyPage') })),
  ),
]
