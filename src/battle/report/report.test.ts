/*
 * Checks reports where they are written and where they are read. The first two tests fight short
 * battles and look at the waves and statistics that come out. The others build single waves or
 * entries by hand, so that the order of signs is known, and pass them to `FightBoutVO` or
 * `StoredSlots`.
 */
import { expect, test } from 'vitest'
import { runBattle } from '../runBattle'
import { type BattleSetup, battleInput } from '../testing/battle'
import type { ActData, ResistEntry, SkillEntry, WaveInfo } from './BattleRecord'
import { FightBoutVO } from './FightBoutVO'
import { StoredSlots } from './StoredSlots'

const fight = (setup: BattleSetup) => {
  // The setup comes last, so a test can replace the two rounds by its own number.
  const { input, cfg } = battleInput({ rounds: 2, ...setup })
  return runBattle(input, cfg)
}

test('the first action shares the wave info of its round start, every further one opens its own', () => {
  const { waves } = fight({ own: [{ speed: 120 }, {}], rival: [{}] })
  const shape = waves.map(({ bout, battleState, boutState, actState, actData }) => {
    return `${bout}:${actData?.idx ?? '-'} ${battleState}${boutState}${actState}`
  })
  // One wave without an action, then three actions in each of two rounds. The middle digit of the
  // states is 1 for a round's first action, 0 for the next and 2 for its last.
  expect(shape).toEqual(['1:- 000', '1:1 112', '1:2 102', '1:101 122', '2:1 112', '2:2 102', '2:101 122'])
})

test('a hit tells its damage, the HP before and after it, and the damage that shields took', () => {
  const shield = { id: 5, sort: 4, effects: [{ type: 10, power: 3000, power_supplement: 1002 }] }
  const { waves, stats } = fight({
    own: [{ attack: 400 }],
    rival: [
      { hp: 1000, speed: 1, fx: [1001, { target_select: 6, status_id: [5], status_rate: [1000], status_prob: 1000 }] },
    ],
    statuses: [shield],
    rounds: 1,
  })
  const action = waves.find((wave) => wave.actData?.idx === 1)?.actData
  const [hit] = action?.datas ?? []
  // The entry tells the full 400, though HP fall only by 100: the shield took the other 300, which
  // `clearHurts` tells below.
  expect(hit?.hurt).toEqual([
    { hurt: 400, hurt_type: 903, hurtSign: 0, name: '直接伤害', hpData: { curHp: 900, preHp: 1000, maxHp: 1000 } },
  ])
  expect(hit?.clearHurts?.map(({ id, value, fromIdx }) => [id, value, fromIdx])).toEqual([[5, 300, 1]])
  // The shield is used up by this hit, so its removal stands in the same entry.
  expect(hit?.removeStatus?.map(({ id }) => id)).toEqual([5])
  expect(action?.isActCom).toBe(true)
  const [own, rival] = stats.hurtData
  // The statistics also count the full 400, both as dealt by slot 1 and as taken by slot 101.
  expect([own.hurtAll, own.mvp, rival.hurtValue[101]?.doHurt]).toEqual([400, 1, 400])
  expect(stats.preUnitVo[101]).toEqual({ hp: 900, maxHp: 1000 })
})

const entry = (sign: number, more: Partial<SkillEntry> = {}): SkillEntry => ({
  idx: 101,
  actIdx: 1,
  skillid: 7,
  cid: 101,
  isPassive: false,
  sign,
  ...more,
})
/**
 * A finished action unless `actData` says otherwise, as it is spread last.
 */
const wave = (actData: Partial<ActData>, directDis: number[], resistedImmunized?: ResistEntry[]): WaveInfo => ({
  bout: 1,
  battleState: 1,
  boutState: 0,
  actState: 2,
  isNeed: true,
  directDis,
  resistedImmunized,
  actData: { actionType: 0, idx: 1, skillId: 7, handerState: 2, isActCom: true, ...actData },
})
const parse = (info: WaveInfo): FightBoutVO => {
  const bout = new FightBoutVO(() => ({}))
  bout.parseData(info)
  return bout
}

test('a skill that acted between two hits is shown between them', () => {
  const hits = [entry(3), entry(7)]
  // Sign 5 lies between the hits 3 and 7, so this passive is attached to the hit with sign 3. Sign
  // 9 comes after both and stays in the end list.
  const passive = entry(5, { isPassive: true })
  const after = entry(9, { isPassive: true })
  const between = entry(4, { cid: 102 })
  const bout = parse(wave({ datas: hits, endActPassiveSkill: [passive, after, between] }, [3, 7]))
  expect(bout.actData?.datas?.map(({ sign }) => sign)).toEqual([4, 3, 7])
  expect(bout.directDis).toEqual([4, 3, 7])
  expect(bout.actData?.datas?.[1]?.actIngPassives).toEqual([passive])
  expect(bout.actData?.endActPassiveSkill).toEqual([after])
})

test('an action without hits shows its other effects', () => {
  const gift = entry(2, { cid: 103 })
  // With neither `datas` nor `directDis`, the gift becomes the shown entry, and its `cid` 103 is
  // told with the action's skill 7.
  const bout = parse(wave({ handerState: 1, startActPassiveSkill: [gift] }, []))
  expect([bout.actData?.datas, bout.getDirectHurtSkill()]).toEqual([[gift], [7, 103]])
})

test('resisted statuses speak before, during or after the hits', () => {
  const resist = (dataOrder: number): ResistEntry => ({ dataOrder, dec: [], aimId: 101, stausId: 1, atkId: 1 })
  // Against hits 3 and 7, order 1 comes before, 4 between and 8 after them. Without hits all three
  // fall into the first moment.
  const orders = [1, 4, 8].map(resist)
  const moments = ({ resistedImmunized }: FightBoutVO) =>
    [...resistedImmunized].map(([key, list]) => [key, list.length])
  expect(moments(parse(wave({ datas: [entry(3), entry(7)] }, [3, 7], orders)))).toEqual([
    [1, 1],
    [2, 1],
    [3, 1],
  ])
  expect(moments(parse(wave({}, [], orders)))).toEqual([[1, 3]])
})

test('a stored report finds places for the units that join it', () => {
  const slots = new StoredSlots(
    new Map([
      [4, 12000100],
      [5, 12000200],
      [101, 12000300],
    ]),
  )
  // The order of the calls matters: slot 4 is taken, so the second call gives the newcomer slot 1,
  // and the third finds it there without an id.
  expect([slots.getIdxByStr('$3'), slots.getIdxByStr('#4', 12000900), slots.getIdxByStr('#4')]).toEqual([3, 1, 1])
  // The middle part becomes 003, from 12000300, and the pieces 42, 003 and 01 join to 4200301.
  expect(slots.parseLeftUnitSkillId('42#id#01', 12000300)).toBe(4200301)
  const list = [entry(1, { idx: '$1' as never }), entry(2), entry(3, { idx: 103 })]
  slots.parseSkillsHurt(list)
  // The list is changed in place; only the entry for slot 101 remains.
  expect(list.map(({ sign }) => sign)).toEqual([2])
})
