import { AdType, AdVal } from '../../../src/welfare/AdVal'
import { AD_FREE_CARD, WelfareVal } from '../../../src/welfare/WelfareVal'
import { table, tablesOf } from '../../table'

const { Red } = AdVal
const { zhoucard, yuecard, zhongshencard } = WelfareVal.ActId
const MINUTE = 60
const LING_QI = 20001003
const JADE = 20001002
const HIGHEST_VIP = 15

/** [place, ads a day, seconds between two, badge] */
const ADS = [
  [AdType.Explore, 3, 5 * MINUTE, Red.Explore],
  [AdType.XianFu, 3, 0, Red.XianFu],
  [AdType.ShopRefresh, 3, 0, 0],
  [AdType.JuLing, 3, 5 * MINUTE, Red.JuLing],
  [AdType.AdGift, 5, 0, Red.Movie],
  [AdType.MiningT, 2, 0, 0],
  [AdType.MiningD, 2, 0, 0],
  [AdType.MiningZ, 2, 0, 0],
  [AdType.DayGift, 1, 0, 0],
  [AdType.TianMoRebirth, 3, 0, 0],
  [AdType.TanBao, 1, 0, 0],
  [AdType.CangBao, 1, 0, 0],
  [AdType.XunXian, 1, 0, 0],
  [AdType.SignAgain, 1, 0, 0],
  [AdType.Hook, 3, 0, 0],
  [AdType.GuildTask, 1, 0, 0],
] as const

/** [card, name, price, percent that it adds to the idle income] */
const CARDS = [
  [zhoucard, '周卡', 12, 5],
  [yuecard, '月卡', 30, 10],
] as const
const LIFE_CARDS = [
  [zhongshencard, '终身卡', 98, 15],
  [AD_FREE_CARD, '至尊终身卡', 128, 25],
] as const

export const welfareTables = [
  table(
    'Video',
    'Advertisement',
    ADS.map(([id, times, cd, red_id]) => ({ id, times, ...(cd && { cd }), ...(red_id && { red_id }) })),
  ),
  table('Video', 'Config', {}),
  table('Video', 'Gift', []),
  ...tablesOf({ RedDot: { RedDot: [{ id: Red.Explore, parent: [7014] }] } }),
  table(
    'Charge',
    'ChargeConfig',
    [...CARDS, ...LIFE_CARDS].map(([id, name, money]) => ({ id, name, money, props: [[JADE, 10 * money]] as const })),
  ),
  table(
    'Privilege',
    'Privilege',
    CARDS.map(([id, , , percent]) => ({ id, earnings: [[LING_QI, percent]] as const })),
  ),
  table(
    'Privilege',
    'lifelong',
    LIFE_CARDS.map(([id, , , percent], at) => ({
      id,
      earnings: [[LING_QI, percent]] as const,
      ...(at > 0 && { unlock_up: LIFE_CARDS[0][0] }),
    })),
  ),
  table(
    'Vip',
    'Vip',
    Array.from({ length: HIGHEST_VIP }, (_, at) => ({ id: at + 1, explore: 0.02 * (at + 1) })),
  ),
]
