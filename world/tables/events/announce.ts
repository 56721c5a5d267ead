// The names, icons and help texts of events, and the currencies in the bar above them.

import { HUB, hubOf, SINGLE_HUB } from '../../../src/app/events/rules'
import { JADE, LING_QI } from '../../../src/app/items/things'
import { actTable, type TablePart, table } from '../../table'
import { inTurn } from '../../views'

export interface Announced {
  readonly id: number
  readonly name: string
  readonly explain?: string
  readonly skin?: number
  /** the prices on its buttons */
  readonly costs?: readonly number[]
}

/** Hubs whose events share one icon. */
const HUBS = [
  { id: 2 * HUB, name: '月华庆典', sort: 10 },
  { id: 3 * HUB, name: '秋山盛会', sort: 20 },
  { id: 5 * HUB, name: '乾坤棋会', sort: 21 },
  { id: 4 * HUB, name: '同心盛典', sort: 19 },
  { id: 7 * HUB, name: '广寒桂宴', sort: 21 },
  { id: 9 * HUB, name: '上元灯会', sort: 22 },
  { id: 10 * HUB, name: '天机宝会', sort: 24 },
  { id: 11 * HUB, name: '星君降世', sort: 25 },
  { id: 12 * HUB, name: '龙舟盛会', sort: 25 },
  { id: 25 * HUB, name: '七日仙缘', sort: 26 },
  { id: 28 * HUB, name: '凤鸣九霄', sort: 28 },
] as const

export const hubTables: readonly TablePart[] = [
  table(
    'Systemopen',
    'Icon',
    HUBS.map(({ id, name, sort }) => ({ id, name, open: id, icon_pos: 4, sort, after_stage: inTurn(sort, id) })),
  ),
]

export const announce = (events: readonly Announced[]): readonly TablePart[] => [
  table(
    'ActivityTotal',
    'Activity',
    events.map(({ id, name, skin }) => ({ id: hubOf(id), cid: id, name1: name, ...(skin && { skin }) })),
  ),
  ...events.map(({ id, explain }) => actTable(id, 'Config', { ...(explain && { explain }) })),
  table(
    'Systemopen',
    'Icon',
    events
      .filter(({ id }) => hubOf(id) === SINGLE_HUB)
      .map(({ id, name }) => ({
        id,
        name,
        open: id,
        icon_pos: 4,
        sort: 40 + (id % HUB) / 100,
        after_stage: inTurn(40, id),
      })),
  ),
  table(
    'Systemopen',
    'SystemCurrency',
    events.map(({ id, costs = [JADE, LING_QI] }) => ({
      id: String(id),
      title: '活动',
      currency: costs as [number, number],
    })),
  ),
]
