/*
 * Builds the ladder of offices and the privileges that come with them. An office's place in
 * OFFICES is its id and drives its quality, attributes, cost and privileges, so inserting one
 * shifts all that follow. Privilege texts keep `{0}` for a value, and the values themselves are
 * stored with each office.
 */
import { LING_QI } from '../../../src/app/items/things'
import type { JobRow, PrivilegeRow } from '../../../src/role/tables'
import { table } from '../../table'
import { ATTACK, HP } from '../gear/growth'
import { modes, resourceTabs } from '../names'

/** Offices at the heavenly court, two for each quality; new players have none. */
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

const sweeps = (tab: keyof typeof resourceTabs): string => `${modes.resources}·${resourceTabs[tab]}每日扫荡次数+{0}`

/** privilege -> the first office that has it, its value, and the number of offices until it grows */
const PRIVILEGES: readonly (readonly [id: number, dec: string, from: number, gives: number, every: number])[] = [
  [1, '聚灵收益+{0}%', 1, 5, 1],
  [11, '挂机收益看广告次数+{0}', 2, 1, 4],
  [5, sweeps(1), 3, 1, 5],
  [6, sweeps(2), 4, 1, 5],
  [15, sweeps(3), 5, 1, 5],
  [18, '寻山镐上限+{0}', 5, 2, 3],
  [12, `${modes.hunt}免费间隔-{0}%`, 6, 5, 2],
  [7, sweeps(4), 7, 1, 4],
  [13, `${modes.powerHunt}免费间隔-{0}%`, 7, 5, 2],
  [14, `${modes.fairyHunt}免费间隔-{0}%`, 8, 5, 2],
  [17, `${modes.trialTower}体力恢复间隔-{0}%`, 9, 5, 2],
  [8, `${modes.guildBoss}每日挑战次数+{0}`, 10, 1, 3],
  [20, sweeps(5), 11, 1, 3],
  [19, sweeps(6), 12, 1, 2],
]

/**
 * Gives the totals at this office, not what it adds to the previous one. At office 9, privilege 1
 * is 5 * (1 + 8) = 45 and privilege 18 is 2 * (1 + 1) = 4. Office 0 is below every `from` and gets
 * an empty object.
 */
function privilegesOf(office: number): { readonly [id: string]: number } {
  const held = PRIVILEGES.filter(([, , from]) => office >= from)
  return Object.fromEntries(
    held.map(([id, , from, gives, every]) => [id, gives * (1 + Math.floor((office - from) / every))]),
  )
}

/**
 * Cost grows with the square: office 3 takes 45000 LING_QI, office 14 takes 980000. Office 0 has
 * neither cost nor attributes.
 */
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
