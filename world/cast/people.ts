import { HOUR } from '../../src/app/spans'
import { midnightOf } from '../days'
import type { Player } from '../Player'

/** Actions of the cast without a request: attacking others, helping them, talking. */
export type Inclination = 'fierce' | 'kind' | 'chatty'

export interface Person {
  readonly name: string
  readonly sex: number
  /** speed along the road in relation to others, see `reached` */
  readonly pace: number
  /** how often of ten times the role acts in each way */
  readonly temper: { readonly [what in Inclination]: number }
  /** number of the guild, from 1 to 4 */
  readonly guild: number
}

const [BOY, GIRL] = [1, 2]

const person = (
  name: string,
  sex: number,
  pace: number,
  [fierce, kind, chatty]: readonly [fierce: number, kind: number, chatty: number],
  guild: number,
): Person => ({ name, sex, pace, temper: { fierce, kind, chatty }, guild })

/** The cast of a server: ten roles for each guild, the leader first. */
export const people: readonly Person[] = [
  person('青崖白鹿', BOY, 1.3, [7, 5, 4], 1),
  person('听雪', GIRL, 1.15, [3, 8, 6], 1),
  person('半壶浊酒', BOY, 1.05, [6, 4, 9], 1),
  person('阿蛮', GIRL, 0.95, [8, 3, 7], 1),
  person('松下童子', BOY, 0.9, [2, 9, 5], 1),
  person('月照寒江', GIRL, 0.8, [4, 6, 3], 1),
  person('铁衣', BOY, 0.7, [9, 2, 2], 1),
  person('小荷', GIRL, 0.6, [1, 9, 8], 1),
  person('云中鹤影', BOY, 0.45, [5, 5, 5], 1),
  person('糯米团', GIRL, 0.3, [1, 7, 9], 1),
  person('北斗散人', BOY, 1.25, [8, 3, 3], 2),
  person('凤栖梧', GIRL, 1.1, [6, 6, 5], 2),
  person('一剑霜寒', BOY, 1, [9, 2, 4], 2),
  person('采薇', GIRL, 0.95, [2, 8, 6], 2),
  person('老船夫', BOY, 0.85, [3, 7, 8], 2),
  person('红豆', GIRL, 0.75, [4, 7, 9], 2),
  person('石敢当', BOY, 0.65, [7, 6, 1], 2),
  person('柳梢青', GIRL, 0.55, [3, 5, 4], 2),
  person('山中一日', BOY, 0.45, [2, 4, 2], 2),
  person('拾光', GIRL, 0.35, [2, 8, 7], 2),
  person('沧海一粟', BOY, 1.2, [5, 7, 6], 3),
  person('绯夜', GIRL, 1.1, [9, 2, 5], 3),
  person('燕南飞', BOY, 1, [7, 5, 7], 3),
  person('素手调羹', GIRL, 0.9, [1, 9, 6], 3),
  person('莫问归期', BOY, 0.85, [6, 3, 3], 3),
  person('桃夭', GIRL, 0.75, [4, 6, 8], 3),
  person('金刚不坏', BOY, 0.7, [8, 4, 6], 3),
  person('清欢', GIRL, 0.55, [2, 7, 3], 3),
  person('打渔晒网', BOY, 0.4, [3, 6, 9], 3),
  person('萤火', GIRL, 0.3, [1, 8, 5], 3),
  person('孤灯夜雨', BOY, 1.15, [6, 4, 2], 4),
  person('九儿', GIRL, 1.05, [7, 4, 8], 4),
  person('逐日', BOY, 1, [9, 3, 6], 4),
  person('兰因', GIRL, 0.9, [3, 7, 4], 4),
  person('醉卧沙场', BOY, 0.8, [8, 2, 7], 4),
  person('初晴', GIRL, 0.75, [2, 9, 7], 4),
  person('木头人', BOY, 0.65, [4, 6, 1], 4),
  person('墨染流年', GIRL, 0.5, [5, 5, 5], 4),
  person('闲云', BOY, 0.4, [2, 7, 4], 4),
  person('豆包不加糖', GIRL, 0.35, [3, 8, 9], 4),
]

/** Names of the cast on the neighbouring server, so that no name appears twice where players of both servers meet. */
const NEXT_DOOR = [
  '碧海潮生',
  '疏影',
  '打铁的',
  '阿离',
  '不系舟',
  '霜降',
  '断水',
  '青团子',
  '松间客',
  '桂花糕',
  '南山有木',
  '落雁',
  '十里长亭',
  '白芷',
  '守山人',
  '芙蕖',
  '铜豌豆',
  '折柳',
  '偷得半日',
  '流萤',
  '一苇渡江',
  '赤练',
  '孤鸿',
  '煮雪',
  '且听风吟',
  '梨落',
  '磐石',
  '安歌',
  '懒听雨',
  '团子不圆',
  '长庚',
  '紫鸢',
  '踏歌',
  '若水',
  '大漠孤烟',
  '晚晴',
  '榆木',
  '江离',
  '野鹤',
  '酒酿圆子',
] as const

export const nameOf = (number: number, isNextDoor: boolean): string =>
  (isNextDoor ? NEXT_DOOR[number] : people[number]?.name) ?? ''

/** beginning of the cast's account names; no player can log in with them */
const ACCOUNT = 'cast:'

export const castAccount = (number: number): string => `${ACCOUNT}${number}`
export const isCastAccount = (uid: string): boolean => uid.startsWith(ACCOUNT)
export const isOfCast = ({ facts }: Player): boolean => isCastAccount(facts.uid)

const numberOf = ({ facts }: Player): number => Number(facts.uid.slice(ACCOUNT.length))

/** The table's row for a role of the cast. */
export const personOf = (role: Player): Person => people[numberOf(role)] as Person

const DAY_HOURS = 24
const HOURS_OF_SLEEP = 8

/**
 * Whether a role of the cast is awake. Each sleeps eight hours, from another hour between 18 and 5 on, so that some are always
 * awake.
 */
export function isUp(role: Player): boolean {
  const { world } = role
  const hour = (world.now() - midnightOf(world.today())) / HOUR
  const bedtime = 18 + (numberOf(role) % 12)
  return (hour - bedtime + 2 * DAY_HOURS) % DAY_HOURS >= HOURS_OF_SLEEP
}
