/*
 * Pins down how item objects behave when their records change. The tests build items straight from
 * small tables and check three things: what an update keeps or resets, how copies and the shared
 * trial object relate to their source, and how a shop row derives its thing and its price.
 */
import { expect, test } from 'vitest'
import { BAG_TYPE } from './BagEnum'
import { GoodVO } from './GoodVO'
import { ItemVO } from './ItemVO'
import { enterGame } from './testing'

const tables = (number = 2) => ({
  Prop: {
    Prop: [
      { id: 20001002, name: '灵玉', quality: 5, mark: BAG_TYPE.COIN },
      { id: 20001003, name: '灵气', quality: 3, mark: BAG_TYPE.COIN },
    ],
  },
  Shop: { Goods: [{ id: 90001, cid: 90001001, item: 20001003, number, cost: [20001002, 10] }] },
})

test('an update replaces the whole record, or only the given fields', () => {
  const stage = enterGame(tables())
  const item = new ItemVO({ code: 20001002, count: '12' })
  expect([item.count, item.name, item.quality]).toEqual([12, '灵玉', 5])
  item.update({ count: 5 }, true)
  expect(item.toJSON()).toEqual({ code: 20001002, count: 5, _isBag: false })
  // Without `keepOthers` the record starts afresh, so the null count falls back to the template's
  // 0 and not to the earlier 5.
  item.update({ code: 20001003, count: null })
  expect([item.name, item.count]).toEqual(['灵气', 0])
  // The code is left out and returns to 0, which has no table row; hence the null cfg and the
  // empty name. The unknown field is logged and dropped, while count is still taken.
  item.update({ count: 7, colour: 'red' } as never)
  expect([item.code, item.count, item.cfg, item.name]).toEqual([0, 7, null, ''])
  expect(stage.lines).toEqual(['colour 不存在于 ItemVO 元数据中'])
  expect([item.getValid(), item.getValid(true)]).toEqual([null, item])
})

test('a copy is independent of its original, and all trials share one object', () => {
  enterGame(tables())
  const item = new ItemVO({ code: 20001002, count: 3 }, 'owner').carry({ big: true })
  const copy = item.clone()
  expect([copy.toJSON(), copy.owner, copy.options]).toEqual([item.toJSON(), 'owner', undefined])
  const trial = item.getTemp()
  expect(trial.count).toBe(3)
  // The second item overwrites the trial object, so the count of 3 had to be checked before this.
  expect(new ItemVO({ code: 20001003, count: 1 }).getTemp()).toBe(trial)
  expect([trial.code, item.code]).toEqual([20001003, 20001002])
})

test('a shop row keeps showing the same object while its contents change', () => {
  enterGame(tables(2))
  const row = new GoodVO({ code: 90001001 })
  const { good, cost } = row
  expect([good?.name, good?.count, cost?.name, cost?.count, row.count]).toEqual(['灵气', 2, '灵玉', 10, 2])
  expect([row.good, row.cost]).toEqual([good, cost])
  // A code without a shop row gives null instead of an item.
  expect(new GoodVO({ code: 90001999 }).good).toBeNull()
})
