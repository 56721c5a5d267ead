import type { JobRow, PrivilegeRow } from '../../../src/role/tables'
import { table } from '../../table'
import { ATTACK, HP, LING_QI } from '../gear/growth'

/** Offices at the heavenly court, two for each quality; whoever has just come holds none. */
const OFFICES = [
  '布衣',
  '仙徒',
  '仙吏',
  '执事',
  '巡使',
  '护法',
  '司命',
  '长老',
  '星官',
  '真君',
  '元帅',
  '天师',
  '上卿',
  '天王',
  '帝君',
] as const

/** privilege -> the office that brings it first, what that gives, and how many offices later it grows */
const PRIVILEGES: readonly (readonly [id: number, dec: string, from: number, gives: number, every: number])[] = [
  [1, '聚灵收益+{0}%', 1, 5, 1],
  [11, '加速历练每日次数+{0}', 2, 1, 4],
  [5, '灵气秘境每日扫荡次数+{0}', 3, 1, 5],
  [6, '玄铁秘境每日扫荡次数+{0}', 4, 1, 5],
  [15, '丹药秘境每日扫荡次数+{0}', 5, 1, 5],
  [18, '挖矿每日铲数+{0}', 5, 2, 3],
  [12, '法宝寻宝免费间隔-{0}%', 6, 5, 2],
  [7, '淬炼秘境每日扫荡次数+{0}', 7, 1, 4],
  [13, '神通寻宝免费间隔-{0}%', 7, 5, 2],
  [14, '仙侣寻缘免费间隔-{0}%', 8, 5, 2],
  [17, '试炼塔体力恢复间隔-{0}%', 9, 5, 2],
  [8, '宗门首领每日挑战次数+{0}', 10, 1, 3],
  [20, '灵宝秘境每日扫荡次数+{0}', 11, 1, 3],
  [19, '神通秘境每日扫荡次数+{0}', 12, 1, 2],
]

function privilegesOf(office: number): { readonly [id: string]: number } {
  const held = PRIVILEGES.filter(([, , from]) => office >= from)
  return Object.fromEntries(
    held.map(([id, , from, gives, every]) => [id, gives * (1 + Math.floor((office - from) / every))]),
  )
}

const jobs: readonly JobRow[] = OFFICES.map((name, office) => ({
  id: office,
  name,
  quality: Math.ceil(office / 2),
  ...(office > 0 && {
    attribute: { [HP]: 800 * office, [ATTACK]: 100 * office },
    cost: [[LING_QI, 5000 * office * office]] as const,
  }),
  privilege: privilegesOf(office),
}))

const privileges: readonly PrivilegeRow[] = PRIVILEGES.map(([id, desc]) => ({ id, desc }))

export const jobTables = [table('Role', 'Job', jobs), table('Role', 'Privilege', privileges)]
