/*
 * Checks that RedModel runs a badge check again only when something it has read changes, soon
 * after the change but not more than about once a second. `looked` and `changed` play the reading
 * and writing of data, and `heard` collects what the checks did, in order. The setup creates its
 * models before `checkAllRed`, then lets five seconds pass and empties `heard`, so each test
 * starts at rest.
 */
import { beforeEach, expect, test } from 'vitest'
import { advance, testGame } from '../engine/testing'
import '../features'
import { BaseModel } from '../app/BaseModel'
import { changed, KnownMap, looked, TODAY } from '../app/reads'
import { testFacade } from '../app/testing'
import { log } from '../framework/log'
import { storage } from '../framework/storage'
import { RedModel } from './RedModel'

let heard: string[]

/** Badges that depend on one thing each. */
const shop = (things: string) =>
  class extends BaseModel {
    /**
     * One check per letter, so 'ab' gives one model two checks that can run independently of each
     * other.
     */
    override get badgeChecks() {
      return [...things].map((thing) => () => {
        looked(thing)
        heard.push(thing)
      })
    }
  }

beforeEach(() => {
  testGame()
  testFacade()
  log.sink = () => {}
  heard = []
  // Reading `ins` is what makes the two models known before the first count.
  for (const { ins } of [shop('ab'), shop('c')]) {
    expect(ins).toBeInstanceOf(BaseModel)
  }
  RedModel.ins.checkAllRed()
  expect(heard.splice(0)).toEqual(['a', 'b', 'c'])
  // models of features handle the first changes of the other models
  advance(5)
  heard = []
})

test('many changes in a short time are handled together, and only for the badges that depend on them', () => {
  changed('c')
  changed('a')
  changed('c')
  changed('d')
  advance(0.09)
  expect(heard).toEqual([])
  // The burst ends 0.1 seconds after the first change, between these two steps. The second 'c'
  // keeps its place in the waiting set, so the order is c, a; no check has read 'd'.
  advance(0.05, 0.005)
  expect(heard).toEqual(['c', 'a'])
  advance(2)
  expect(heard).toHaveLength(2)
})

test('a badge whose data changes all the time is worked out once a second', () => {
  // Thirty changes over three seconds: the first run comes after the burst time, the next two
  // about a second apart, and a fourth would fall after the end.
  for (let tenth = 0; tenth < 30; tenth++) {
    changed('a')
    advance(0.1)
  }
  expect(heard).toEqual(['a', 'a', 'a'])
})

test('all are worked out on a new day, and those that come late', () => {
  // These checks don't read TODAY themselves, yet its change runs them all.
  changed(TODAY)
  advance(1.1)
  expect(heard.splice(0)).toEqual(['a', 'b', 'c'])
  // the model of an event that begins now
  expect(shop('d').ins).toBeInstanceOf(BaseModel)
  // A model found after the first count has its checks queued, and only its own, since the others
  // are already registered.
  advance(4)
  expect(heard).toEqual(['d'])
})

test('changes of all data of a model are noticed: fields, maps, sets, and values stored on the device', () => {
  class Keeper extends BaseModel {
    declare static readonly ins: Keeper
    name: string | undefined = undefined
    readonly kept = { count: 0, by: new Map<number, number>(), seen: new Set<number>() }
    lots = new Map<string, Set<string>>()
    protected override checkRed(): void {
      const { count, by, seen } = this.kept
      let drawn = 0
      this.lots.forEach((lots) => {
        // Walks the inner sets too, so that adding to one of them counts as a change of what was
        // read.
        drawn += [...lots.keys()].length
      })
      heard.push([this.name, count, by.get(1), seen.has(2), storage.getNumber('shown'), drawn].join())
    }
  }
  const { ins } = Keeper
  const { kept } = ins
  const changes = [
    () => (ins.name = 'n'),
    () => kept.count++,
    () => kept.by.set(1, 7),
    () => kept.seen.add(2),
    () => storage.set('shown', 3),
    () => kept.by.clear(),
    () => (ins.lots = new Map([['a', new Set('b')]])),
    () => ins.lots.get('a')?.add('c'),
    () => ins.lots.set('d', new Set()),
    () => ins.lots.get('d')?.add('e'),
    // no news
    () => kept.seen.add(2),
  ]
  advance(2)
  for (const change of changes) {
    change()
    // Longer than the one-second pause plus the burst, so each change gets a run of its own
    // instead of sharing one.
    advance(1.2)
  }
  // The first line is the run at creation. Storing the empty set 'd' repeats a line, because the
  // map changed though the total stayed 2. Adding 2 to `seen` again changes nothing and gives no
  // line.
  expect(heard).toEqual([
    ',0,,false,0,0',
    'n,0,,false,0,0',
    'n,1,,false,0,0',
    'n,1,7,false,0,0',
    'n,1,7,true,0,0',
    'n,1,7,true,3,0',
    'n,1,,true,3,0',
    'n,1,,true,3,1',
    'n,1,,true,3,2',
    'n,1,,true,3,2',
    'n,1,,true,3,3',
  ])
})

test('badges that depend on the results of others come to rest', () => {
  const ready = new KnownMap<string, number>()
  let runs = 0
  class Worker extends BaseModel {
    declare static readonly ins: Worker
    count = 1
    protected override checkRed(): void {
      runs++
      ready.set('count', this.count)
    }
  }
  class Follower extends BaseModel {
    declare static readonly ins: Follower
    protected override checkRed(): void {
      runs++
      ready.get('count')
    }
  }
  expect([Follower.ins, Worker.ins]).toHaveLength(2)
  advance(5)
  runs = 0
  // Worker runs and stores 2 in `ready`, which wakes Follower, which writes nothing: two runs,
  // then rest.
  Worker.ins.count++
  advance(10)
  expect(runs).toBe(2)
})
