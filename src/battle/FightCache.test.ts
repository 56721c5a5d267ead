/*
 * Feeds reports, idle steps and result pushes to the fight cache and checks which fights remain,
 * which batch is current and who has won. The playback tests go in through `FightCtr`, so its
 * removal of the fight shown last is covered too, while the result tests file their batches
 * directly and then push the server's verdict. `testFights()` comes first in each test, before the
 * controller or the cache is touched. The first three digits of a fight id are its battle type, so
 * 19500002 belongs to '195'.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { zq } from '../app/zq'
import '../features'
import { EGuaJiSign } from './FightConst'
import { FightCtr } from './FightCtr'
import { BattleCmdType, type CommandTable } from './fightCommands'
import type { IdleStep } from './fightRecords'
import { fightReport, type NotedTree, testFights } from './testing/playback'

const cache = () => zq.fightCache
/**
 * Makes a new table on each call, so that `toBe` can tell the commands of one fight from equal
 * ones of another.
 */
const endRequest = (): CommandTable => ({ [BattleCmdType.EndReq]: { pbId: Ask.claimSevenSigns, res: {} } })

test('the same fight once more keeps its own commands and replaces the fight that was shown', () => {
  testFights()
  const ctr = FightCtr.ins
  ctr.setPbCmd(49900002, endRequest())
  ctr.onReceiveData(fightReport(49900002, 1))
  const first = cache().getFightCache('499')
  // The second table is filed while the first fight is still in the cache. Removing that fight
  // must then leave the table alone, although both fights have the same id.
  const commands = endRequest()
  ctr.setPbCmd(49900002, commands)
  ctr.onReceiveData(fightReport(49900002, 2))
  expect(cache().getFightCache('499')).not.toBe(first)
  expect(ctr.getPbCmdItem(49900002, BattleCmdType.EndReq)).toBe(commands[BattleCmdType.EndReq])
  // Now the cached fight owns the table that is filed under its id, so clearing the type takes the
  // commands along.
  cache().clearFightTypeCache('499')
  expect(ctr.getPbCmdItem(49900002, BattleCmdType.EndReq)).toBeNull()
})

test('a replay of one batch starts after a fight of several', () => {
  testFights()
  const batches = [0, 1, 2].map((batch) => fightReport(19500001 + batch, batch + 1, { batch, maxBatch: 3 }))
  const tree = FightCtr.ins.playFightTree as NotedTree
  FightCtr.ins.onReceiveAllData({ type: '195', res: batches, isJump: false })
  // Three batches are filed as 0, 1 and 2, but playback starts only once for all of them.
  expect([cache().getFightBatchCount('195'), cache().getFightMaxIndex('195'), tree.starts]).toEqual([3, 2, 1])
  // The current batch outlives the fights of its type. It is moved to 2 here so that the 0
  // expected below can only come from the replay itself.
  cache().setFightsCurIndex('195', 2)
  FightCtr.ins.onReceiveData(fightReport(19500001, 1, { is_video: 1 }))
  expect([cache().getFightsCurIndex('195'), cache().getFightBatchCount('195'), tree.starts]).toEqual([0, 1, 2])
  expect(cache().getFightCache()?.isVideo).toBe(1)
})

test('a new report removes the fight that the tree showed last, also one of another type', () => {
  testFights()
  FightCtr.ins.onReceiveData(fightReport(49900002))
  FightCtr.ins.onReceiveData(fightReport(10200101))
  expect([cache().getFightCaches('499'), cache().getFightBatchCount('102')]).toEqual([undefined, 1])
})

// ---------------------------------------------------------------- the idle fight

const idleStep = (sign: number, more: Partial<IdleStep> = {}): IdleStep => {
  const { playerinfos, wave_infos } = fightReport(10100101)
  return {
    playerinfos: { ...playerinfos, result: 2 },
    wave_info: wave_infos.slice(0, 3),
    sign,
    fightId: 10100101,
    batch: 0,
    curSeed: 5,
    ...more,
  }
}

test('idle steps append to the fight, a new fight replaces it, and its result only gets better', () => {
  testFights()
  const ctr = FightCtr.ins
  ctr.onStepData(idleStep(EGuaJiSign.StartAction))
  const fight = cache().getFightCache('101')
  const count = fight?.batchInfo.length ?? 0
  // A later step needs no `playerinfos`: it only appends its waves to the fight that is there. The
  // three waves of the step account for the `count + 3` below.
  const { playerinfos: _, ...later } = idleStep(EGuaJiSign.MiddleAction, { result: 1, curSeed: 8 })
  ctr.onStepData(later)
  expect(fight).toMatchObject({ result: true, endSeed: 8, isGj: true })
  expect(fight?.batchInfo).toHaveLength(count + 3)
  // The step says lost, but a fight that has been won once stays won.
  ctr.onStepData({ ...idleStep(EGuaJiSign.EndAction, { result: 2 }), playerinfos: undefined })
  expect([cache().getFightCache('101'), fight?.result]).toEqual([fight, true])
  ctr.onStepData(idleStep(EGuaJiSign.StartAction))
  expect(cache().getFightCache('101')).not.toBe(fight)
})

// ---------------------------------------------------------------- the server's result

const push = (fight_id: number, result: number, more = {}) => ({
  fight_id,
  result,
  uuid: 'log7',
  surplus_hp: [],
  damage: [],
  heal: [],
  injure: [],
  ...more,
})

/**
 * Ids and batches run together: type 195 with three results gives 19500001 to 19500003 as batches
 * 0 to 2. A result of 1 is a win.
 */
function batchesOf(type: number, results: readonly number[]): void {
  const res = results.map((result, batch) => fightReport(type * 100000 + batch + 1, batch + 1, { batch, result }))
  cache().setFightAllData({ type: String(type), res, isJump: false })
}

/**
 * Integer keys are listed in ascending order, so the results come out by batch.
 */
const resultsOf = (type: string) => Object.values(cache().getFightCaches(type) ?? {}).map(({ result }) => result)

// In the first row the push says that batch 2 was lost, but the two others were won, and 2 of 3 is
// at least half. In the second row only 1 of 3 is won, which is less than 1.5. The last row pushes
// an id that isn't cached, so its result goes to the last fight of the type.
test.each([
  ['two of three batches are won already', 195, [1, 1, 2], 19500003, 2, [true, true, true]],
  ['one of three is not enough', 195, [1, 2, 2], 19500003, 2, [true, false, false]],
  ['the server decides for all batches', 150, [1, 1, 1], 15000002, 2, [false, false, false]],
  ['a fight of its own', 102, [2], 10200001, 1, [true]],
  ['a fight that is not there says how the last one ended', 102, [2], 10200009, 1, [true]],
])('the result push: %s', (_, type, results, fightId, result, expected) => {
  testFights()
  batchesOf(type as number, results as number[])
  cache().updateBattleResult(push(fightId as number, result as number))
  expect(resultsOf(String(type))).toEqual(expected)
  expect(cache().tempVideoId).toBe('log7')
})

test.each([
  ['lost, won, lost', [2, 1, 2], false],
  ['won, lost, won', [1, 2, 1], true],
  ['lost, lost, won', [2, 2, 1], false],
])('a match that went %s', (_, results, isWon) => {
  testFights()
  // the client lets the last battle stand for the whole
  batchesOf(195, [results[0] ?? 0, results[1] ?? 0, isWon ? 1 : 2])
  for (const [at, result] of results.entries()) {
    // Each push has its own uuid, since a uuid that was heard before is ignored.
    cache().updateBattleResult(push(19500001 + at, result, { uuid: `log${at}` }))
  }
  expect(resultsOf('195').at(-1)).toBe(isWon)
})

test('a result of the server tells the HP that is left, and the damage of each unit', () => {
  testFights()
  batchesOf(102, [1])
  const amount = (key: number, value: string) => ({ key, value })
  // Slots 0 to 2 add up to 10 + 30 + 60 = 100 for the first side, with slot 2 on top at 60. Slot
  // 101 counts for the other side. Key 77 has no unit in this fight, and the push must not create
  // one.
  cache().updateBattleResult(
    push(10200001, 1, {
      surplus_hp: [amount(1, '44'), amount(77, '5')],
      damage: [amount(0, '10'), amount(1, '30'), amount(2, '60'), amount(101, '5')],
      injure: [amount(102, '9')],
    }),
  )
  const { preUnitVo, hurtData, uuid } = cache().getFightCache('102') ?? {}
  expect([preUnitVo?.[1]?.hp, preUnitVo?.[77], uuid]).toEqual([44, undefined, 'log7'])
  expect(hurtData?.[0]).toMatchObject({ hurtAll: 100, maxHurtAll: 100, hurtMax: 60, mvp: 2 })
  expect(hurtData?.[1]).toMatchObject({ hurtAll: 5, mvp: 101, doHurtMax: 9 })
  expect(hurtData?.[0].hurtValue[2]?.hurt).toBe(60)
})
