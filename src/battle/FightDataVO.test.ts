import { expect, test } from 'vitest'
import { zq } from '../app/zq'
import { advance } from '../engine/testing'
import { FightDataVO } from './FightDataVO'
import { fightReport, testFights } from './testing/playback'

function prepared(seed = 7): FightDataVO {
  const report = fightReport(49900002, seed)
  const fight = new FightDataVO()
  fight.setData('499', report)
  return fight
}

test('every unit stands at its field-wide slot, and the sides know their HP', () => {
  testFights()
  const fight = prepared()
  expect(Object.keys(fight.unitsInfo).map(Number)).toEqual([1, 2, 3, 4, 5, 101, 102, 103, 104, 105])
  expect([fight.shenTong, fight.xianLv, fight.matrixMap].map(Object.keys)).toEqual([
    ['11', '111'],
    ['21', '121'],
    ['31', '131'],
  ])
  expect(fight.matrixMap[131]).toMatchObject({ idx: 131, isMatrix: true, scale: 0.7 })
  const own = Object.values(fight.unitsInfo).filter(({ idx }) => idx < 100)
  const hp = own.reduce((sum, unit) => sum + unit.hp, 0)
  expect(hp).toBeGreaterThan(0)
  expect(fight.playerHps[0]).toEqual({ cHp: hp, sHp: hp, aHp: hp })
  expect([fight.playerInfos[1]?.name, fight.hasLeftTeam]).toEqual(['乙', true])

  const again = new FightDataVO()
  const { playerinfos } = fightReport(49900002)
  again.parsePlayerData(playerinfos)
  again.parsePlayerData(playerinfos)
  expect(Object.keys(again.shenTong)).toEqual(['11', '111'])
})

test('a long fight becomes bouts slice by slice, sooner when playback is ahead', () => {
  testFights()
  const report = fightReport(49900002)
  const wave = report.wave_infos[5]
  report.wave_infos = Array.from({ length: 60 }, () => structuredClone({ ...wave, isNeed: true }) as never)
  const fight = new FightDataVO()
  fight.setData('499', report)
  expect(fight.batchInfo).toHaveLength(25)
  advance(0.3)
  expect(fight.batchInfo).toHaveLength(50)
  expect(fight.getBoutInfoByBout(55)).toBeDefined()
  expect(fight.batchInfo).toHaveLength(60)
  fight.currentBout = 59
  expect(fight.isLastBount()).toBe(true)
  advance(1)
  expect([fight.timeId, fight.wave_infos]).toEqual([undefined, []])
})

test('actions of the main matrices before the first round are shown at the start of the first bout', () => {
  testFights()
  const fight = new FightDataVO()
  // one that heals, and one that only gives statuses: those are filed before the hits
  const waves = [
    { bout: 0, actData: { idx: 31, datas: [{ sign: 1 }] } },
    { bout: 0, actData: { idx: 131, startActPassiveSkill: [{ sign: 2 }] } },
    { bout: 0 },
    { bout: 1 },
  ] as never[]
  fight.changeMatrixPassie(waves)
  expect(waves).toEqual([
    { bout: 1, actData: undefined, isNeed: true, startRoundPassiveSkills: [{ sign: 1 }, { sign: 2 }] },
    { bout: 0 },
    { bout: 1 },
  ])
})

test('effects are queued once for the bout that first needs them', () => {
  const queued: unknown[][] = []
  const resources = { newAddRes: (...one: unknown[]) => void queued.push(one), newStarLoad() {}, newCleaClsRes() {} }
  testFights({
    resources,
    getSkillEffectByCid: (client, cid) => (client as { attack_effect: Record<number, number> }).attack_effect[cid],
  })
  prepared()
  const effects = queued.filter(([, path]) => path === '/skill_effect/slash/slash')
  expect(effects[0]).toEqual(['spine', '/skill_effect/slash/slash', '49900002', expect.any(Number)])
  const skipped = fightReport(49900002)
  skipped.is_jump = true
  queued.length = 0
  new FightDataVO().setData('499', skipped)
  expect(queued).toEqual([])
})

test('the biggest hit is shown with the name of its source', () => {
  testFights()
  const fight = prepared()
  const names = [
    [0, 5],
    [3, 5],
    [21, 6],
    [11, 6],
    [1, 2],
  ].map(([slot, amount]) => {
    fight.updateMaxHurt(slot as number, amount as number)
    return fight.maxHurtName
  })
  const third = fight.unitsInfo[3]?.name || '神通技能'
  expect(names).toEqual(['点击伤害', third, '仙侣技能', '神通技能', '神通技能'])
})

test('a unit that is revived in the next bout takes its HP again', () => {
  testFights()
  const fight = prepared()
  const unit = fight.unitsInfo[1] as import('./PartnerUnitVO').PartnerUnitVO
  unit.newUpdateHp({ curHp: 0, preHp: unit.hp, maxHp: 900, sign: 7 })
  unit.newUpdateHp({ curHp: 300, preHp: 400, maxHp: 900, sign: 5 })
  expect(unit.hp).toBe(0)
  fight.spitActionBount()
  unit.newUpdateHp({ curHp: 300, preHp: 0, maxHp: 900, sign: 2 })
  expect(unit.hp).toBe(300)
  expect(zq.fightCache.getFightBatchCount('499')).toBe(0)
})
