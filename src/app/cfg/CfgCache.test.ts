/*
 * Loads one small config table into a fresh cache and checks lookups, searches by field, hidden
 * records, overwritten records and replaced fields. Its sub-tables cover rows with numeric ids,
 * rows with text ids, rows grouped under a parent id, and a single record without keys. The server
 * time is the variable now, which a test can move, and log messages are collected for comparison.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { log } from '../../framework/log'
import type { TimerMgr } from '../TimerMgr'
import { zq } from '../zq'
import { CfgCache } from './CfgCache'
import type { CfgTable } from './CfgTable'
import type { TableInput } from './records'

let now = 100
let lines: string[] = []
const sink = log.sink

beforeEach(() => {
  now = 100
  lines = []
  log.sink = (level, tag, parts) => lines.push(`${level} ${tag} ${parts.join(' ')}`)
  zq.timer = { getServerTime: () => now } as TimerMgr
})

afterEach(() => {
  log.sink = sink
})

/**
 * Shop has its ids out of order, an empty price and a row without id; Steps has a group without
 * id. The entries without an id must not show up among the keys.
 */
const TABLES: TableInput[] = [
  [
    'City',
    [
      [
        'Shop',
        ['id', 'price', 'kind'],
        [
          [3, 30, 'a'],
          [1, 10, 'b'],
          [2, null, 'a'],
          [null, 99, 'a'],
        ],
      ],
      [
        'Words',
        ['id', 'text'],
        [
          ['b', 'x'],
          ['a', 'y'],
        ],
      ],
      [
        'Steps',
        ['cid', 'cost'],
        [
          [
            5,
            [
              [2, 20],
              [1, 10],
            ],
          ],
          [null, [[1, 1]]],
        ],
      ],
      ['Config', ['size', 'title'], [[7, 'big']]],
    ],
  ],
]

function load(prepare?: (cfg: CfgCache) => void): { cfg: CfgCache; sub: (name: string) => CfgTable } {
  const cfg = new CfgCache()
  // Runs before the data is loaded, because field replacements affect only sets that are loaded
  // afterwards.
  prepare?.(cfg)
  cfg.initData(TABLES, 'CFG')
  return { cfg, sub: (name) => (cfg.get('City' as never) as unknown as CfgTable).get(name) }
}

test('the three shapes of sub-tables', () => {
  const { sub } = load()
  expect(sub('Config')).toMatchObject({ size: 7, title: 'big', NAME: 'City.Config' })
  const group = sub('Steps').get(5)
  expect([group.id, group.NAME, sub('Steps').keys]).toEqual([5, 'City.Steps.5', ['5']])
  // A grouped record carries both the id of its group and its own cid. The spread copy lacks NAME,
  // which therefore is no enumerable field.
  expect({ ...group.get(2) }).toEqual({ id: 5, cid: 2, cost: 20 })
  expect(group.get(2).NAME).toBe('City.Steps.5')
  const shop = sub('Shop')
  // An empty cell reads as undefined, but the field itself exists.
  expect(shop.get(2).price).toBeUndefined()
  expect('price' in shop.get(2)).toBe(true)
  expect(() => {
    shop.get(1).price = 0
  }).toThrow()
})

test('whole numbers come first and ascend, texts keep their order', () => {
  const { sub } = load()
  const shop = sub('Shop')
  expect([shop.keys, sub('Words').keys]).toEqual([
    ['1', '2', '3'],
    ['b', 'a'],
  ])
  // Offsets count along the sorted keys: -1 from the last gives 2, and -9 stops at the first
  // record instead of failing.
  const ids = [shop.getFirst(), shop.getLast(), shop.getLast(-1), shop.getLast(-9), shop.getLast(2), shop.get(1, 1)]
  expect(ids.map((row) => row.id)).toEqual([1, 3, 2, 1, 2, 2])
  // Stepping past the end gives null, while two steps back from 3 still finds 1.
  expect([shop.getFirst(3), shop.get(3, 1), shop.has(3, -2), shop.has(4)]).toEqual([null, null, true, false])
  // The order asked for is kept, and the unknown 9 is dropped without a message.
  expect(shop.getSome([3, 9, 1]).map((row) => row.id)).toEqual([3, 1])
  expect(lines).toEqual([])
})

test('missing tables and records are reported where they matter', () => {
  const { cfg, sub } = load()
  cfg.get('Town' as never)
  sub('Nothing')
  // A missing record is reported only when the third argument is true; a missing sub-table is
  // reported without it.
  sub('Shop').get(4, 0, true)
  sub('Shop').get(3, 1, true)
  expect(lines).toEqual([
    'warn config 配置表 CFG 不存在键为 Town 的配置！',
    'warn config 配置表 City 不存在键为 Nothing 的配置！',
    'warn config 配置表 City.Shop 不存在键为 4 的配置！',
    'warn config 配置表 City.Shop 键为 3 不存在键序号偏移量为 1 的配置！',
  ])
  expect(new CfgCache().get('City' as never)).toBeNull()
})

test('records by the values of their fields', () => {
  const shop = load().sub('Shop')
  const ids = (wanted: object) => shop.getByMap(wanted as never).map((row) => row.id)
  expect(ids({ kind: 'a' })).toEqual([2, 3])
  expect(ids({ price: 30, kind: 'a' })).toEqual(ids({ kind: 'a', price: 30 }))
  // Values match by type as well, so the text '30' misses the number 30. A search for null finds
  // nothing either, although record 2 has an empty price.
  expect([ids({ price: '30' }), ids({ id: 1 }), ids({ price: null })]).toEqual([[], [], []])
  // One record for each distinct kind, the first in key order: 1 for 'b' and 2 for 'a'.
  expect(shop.getKeys(['kind']).map((row) => row.id)).toEqual([1, 2])
  // Emptying a result must not damage later searches, so callers may change the array they
  // receive.
  shop.getByMap({ kind: 'a' }).length = 0
  expect(ids({ kind: 'a' })).toHaveLength(2)
})

test('a blocker hides records outside its window', () => {
  const { cfg, sub } = load()
  const shop = sub('Shop')
  // Searching before the block shows that the later answer is not a leftover of this one.
  expect(shop.getByMap({ kind: 'a' })).toHaveLength(2)
  cfg.setBlocker('City.Shop', 200, 300, [3, 8])
  expect(lines).toEqual(['error config 配置表 City.Shop 无法屏蔽键为 8 的配置，因为配置不存在！'])
  // Record 3 vanishes from the keys and from getLast, yet asking for it by its key still finds it.
  expect([shop.keys, shop.getLast().id, shop.get(3).id, shop.getSome([3]).length]).toEqual([['1', '2'], 2, 3, 1])
  expect(shop.getByMap({ kind: 'a' })).toHaveLength(1)
  cfg.checkToRemoveBlockers(199)
  expect(shop.keys).toHaveLength(2)
  // The start of the window belongs to it: 199 keeps the record hidden, 200 shows it.
  cfg.checkToRemoveBlockers(200)
  expect([shop.keys.length, shop.getByMap({ kind: 'a' }).length]).toEqual([3, 2])
  now = 250
  // At 250 the window is already open, so nothing is hidden and the call returns false.
  expect(shop.setBlocker(200, 300, [1])).toBe(false)
  expect(shop.keys).toHaveLength(3)
})

test('one record can stand in the place of another', () => {
  const { cfg, sub } = load()
  expect(sub('Shop').getByMap({ price: 30 })).toHaveLength(1)
  // Record 1 keeps its own id and takes the other fields from record 3, after which a search for
  // price 30 finds both.
  expect(cfg.overwrite('City.Shop', 1, 3)).toMatchObject({ id: 1, price: 30, kind: 'a' })
  expect(sub('Shop').getByMap({ price: 30 })).toHaveLength(2)
  expect([
    cfg.overwrite('City.Shop', 1, 9),
    cfg.overwrite('City.Config', 1, 3),
    cfg.overwrite('No.Shop', 1, 3),
  ]).toEqual([null, null, null])
})

test('fields can take the content of others', () => {
  const { sub } = load((cfg) => {
    // The kind field takes the content of price. The reverse request is refused at once, whereas
    // the unknown field of Steps is noticed only when the header is read at loading.
    cfg.replaceCfgKey('City.Shop', 'kind', 'price')
    cfg.replaceCfgKey('City.Shop', 'price', 'kind')
    cfg.replaceCfgKey('City.Steps', 'cost', 'nothing')
  })
  expect(lines).toEqual([
    'warn config 配置表 City.Shop 的 price 字段内容已被设定与 kind 调换，不可反向操作！',
    'warn config 配置表 City.Steps 的 cost 字段内容不可与 nothing 调换，因为其中一个字段不存在！',
  ])
  // Record 1 has its price 10 under kind and no price any more; record 2 had an empty price, so
  // its kind is empty too.
  expect([1, 2].map((id) => ({ ...sub('Shop').get(id) }))).toEqual([{ id: 1, kind: 10 }, { id: 2 }])
  expect(sub('Steps').get(5).get(1).cost).toBe(10)
})
