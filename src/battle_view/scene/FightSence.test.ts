/*
 * Plays whole fights through the real controllers and the real scene, with the clock moved by
 * hand. Each test calls start for the screens, tables and singletons, hands a report to FightCtr,
 * lets time pass until a condition holds, and then reads what the scene, the effects and the cache
 * contain. FightSence.ins is the handle to the running scene, and the hook after each test
 * destroys its node, so the tests don't depend on a scene left open by another.
 */
import '../../features'
import { afterEach, expect, test } from 'vitest'
import { joinTables } from '../../../world/table'
import { allTables } from '../../../world/tables'
import { useTables } from '../../app/cfg/testing'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleCtr } from '../../battle/BattleCtr'
import { FightCache } from '../../battle/FightCache'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { assets, game, Sprite } from '../../engine'
import { advance, settled, tap } from '../../engine/testing'
import { log } from '../../framework/log'
import '../../home/awards/ExploreDrop'
import { testScreens } from '../../ui/testing'
import { SkillFlutter } from '../flutters/SkillFlutter'
import { PartnerSucLoseItem } from '../result/PartnerSucLoseItem'
import { isFighter, reportOf } from '../testing/stubScene'
import { FightSence } from './FightSence'
import { FightSpCtr } from './FightSpCtr'
import { PartnerUnit } from './PartnerUnit'

const TYPE = '499'
/**
 * Filled by the log sink that start installs; the first test expects it to be still empty after
 * both of its fights.
 */
const errors: string[] = []

async function start(): Promise<void> {
  await testScreens()
  await assets.loadBundle('spine')
  useTables(joinTables(allTables))
  zq.fightCache = FightCache.ins
  zq.battleMgr = BattleCtr.Ins
  log.sink = (level, tag, parts) => void (level === 'error' && errors.push(`${tag}: ${parts.join(' ')}`))
  // the cloud between two pages
  zq.gms.on('ShowLoadingCloud', (_, params) => params?.startHandler?.run())
}

// A scene that is still valid would make the next one destroy itself in initView, so it has to go
// between tests.
afterEach(() => {
  FightSence.ins?.node.destroy()
  advance(0.1)
})

/**
 * Moves in steps of a quarter second and lets pending promises settle after each one. The time is
 * rounded up to whole steps: pass(0.1) moves 0.25 seconds, pass(0.5) exactly two steps.
 */
async function pass(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= 0.25) {
    advance(0.25, 1 / 30)
    await settled()
  }
}

/** Files come in their own time, however fast that of the game goes. */
async function until(isThere: () => unknown, limit = 600): Promise<void> {
  // The limit is in seconds of the game, not of the real clock. On failure the message is the
  // source text of the condition that never became true.
  for (let seconds = 0; !isThere(); seconds += 0.5) {
    expect(seconds, String(isThere)).toBeLessThan(limit)
    await pass(0.5)
  }
}

const fight = (seed: number) => FightCtr.ins.onReceiveData(reportOf(49900001, 49900002, seed, 49900009))
const isOver = () => [UIID.ComSucWin, UIID.ComLoseWin].some((uiid) => zq.layerMgr.openList.includes(uiid))
/**
 * Both sides together have ten fighters. Without a scene the list is empty and the answer is
 * false, so this can be polled before the scene opens.
 */
const stand = () => [...(FightSence.ins?.pUnitMap.keys() ?? [])].filter((slot) => isFighter(slot)).length === 10
/**
 * Pairs of slot and hp as the report ends, for fighters only; empty when there is no fight.
 */
const lastHps = (shown: FightDataVO | undefined) =>
  Object.entries(shown?.preUnitVo ?? {})
    .filter(([slot]) => isFighter(slot))
    .map(([slot, { hp }]) => [slot, hp] as const)

test('fights are shown from the first unit to the result, or skipped, and leave nothing behind', async () => {
  await start()
  fight(7)
  await until(stand)
  const first = FightSence.ins as FightSence
  // Slot 3 is on the own side and slot 103 on the rival side, whose figures are mirrored: hence
  // the negative scale.
  expect(first.getUnitByIdx(3)?.bodyMc?.spNode?.scaleX).toBeGreaterThan(1)
  expect(first.getUnitByIdx(103)?.bodyMc?.spNode?.scaleX).toBeLessThan(-1)
  // a tap on a companion's skill explains the skill
  tap('ist0')
  await until(() => zq.layerMgr.openList.includes(UIID.FairySkillTipsWin), 60)
  zq.module.remove(UIID.FairySkillTipsWin)

  // The test holds the object itself, as the cache drops its entry when the scene closes, which is
  // checked below.
  const shown = FightCache.ins.getFightCache(TYPE)
  await until(isOver)
  const ends = lastHps(shown)
  // The hp that the units reached by playing must be the hp with which the report ends.
  expect(ends.map(([slot]) => shown?.unitsInfo[slot]?.hp)).toEqual(ends.map(([, hp]) => hp))
  // Effects have to be given back while the fight runs: few are alive at its end, and none once
  // the scene is closed.
  expect(FightSpCtr.ins.effectBoxs[2].size).toBeLessThan(12)

  await pass(1)
  tap('btnBlank')
  await pass(1)
  expect([isOver(), FightSence.ins, FightCache.ins.getFightCache(TYPE)]).toEqual([false, null, undefined])
  expect(FightSpCtr.ins.effectBoxs[2].size).toBe(0)
  expect(PartnerUnit.unitPools().length).toBe(6)

  fight(8)
  await until(stand)
  await pass(5)
  const skipped = FightCache.ins.getFightCache(TYPE)
  const second = FightSence.ins as FightSence
  tap('BtnJump')
  // fallen units and their names vanish within half a second
  advance(0.55, 1 / 30)
  // Fallen units whose bar can still be seen; an opacity of 0 drops out of the filter.
  const names = [...second.pUnitMap.values()].filter(({ isDie, uiView }) => isDie && uiView?.node.opacity)
  expect(names).toEqual([])
  await until(isOver)
  expect(second.get('Bottom')?.active).toBe(false)
  const fallen = lastHps(skipped).filter(([, hp]) => hp <= 0)
  expect(fallen.length).toBeGreaterThan(4)
  expect(fallen.filter(([slot]) => second.getUnitByIdx(Number(slot))?.node.active)).toEqual([])
  expect(errors).toEqual([])
})

test('the name of a skill and the plate of its user are never seen together, however fast the fight is', async () => {
  await start()
  FightCtr.ins.speed = 2
  fight(7)
  await until(stand)
  let [names, plates, both] = [0, 0, 0]
  // 400 steps of 0.05 seconds look at every unit over 20 seconds of the fight.
  for (let steps = 0; steps < 400; steps++) {
    advance(0.05, 1 / 30)
    await settled()
    for (const { node, uiView } of FightSence.ins?.pUnitMap.values() ?? []) {
      const [name, plate] = [node.getComponentInChildren(SkillFlutter) !== null, uiView?.node.active === true]
      names += Number(name)
      plates += Number(plate)
      both += Number(name && plate)
    }
  }
  // The controller is shared by the tests, so the speed goes back for those that follow.
  FightCtr.ins.speed = 1
  // The first two values prove that names and plates were seen at all; without them a count of 0
  // for both would say nothing.
  expect([names > 20, plates > 2000, both]).toEqual([true, true, 0])
})

test('chests of a boss land on the ground, also where no place is named', async () => {
  await start()
  const id = 10300009
  const damageAwards = [1, 20, 300].map((damage) => [damage, [[20001002, 5]]])
  FightCtr.ins.setPbCmd(id, { 98: { res: { damageAwards } } })
  FightCtr.ins.onReceiveData(reportOf(49900001, 49900002, 7, id))
  await until(stand)
  // 200 above the lower edge, with y counted from the middle of the view.
  const lowest = -game.view.height / 2 + 200
  const seen = new Set<number>()
  while (!isOver()) {
    await pass(0.1)
    for (const { y, name } of FightSence.ins?.get('WordLayer')?.children ?? []) {
      if (name === 'ExploreDrop') {
        seen.add(Math.round(y))
      }
    }
  }
  // The count of different heights also guards the second check: Math.min of an empty set is
  // Infinity and would pass.
  expect([seen.size > 3, Math.min(...seen) > lowest]).toEqual([true, true])
})

test('the result of a skipped fight marks the fallen units', async () => {
  await start()
  const report = { ...reportOf(49900001, 49900002, 7, 49900009), is_jump: true }
  // Only fallen rivals are counted, as the list opened below is compared with that side.
  const fallen = Object.entries(report.preUnitVo).filter(([slot, { hp }]) => Number(slot) > 100 && hp <= 0)
  FightCtr.ins.onReceiveData(report)
  await until(isOver)
  await pass(1)
  tap('btnData')
  await pass(0.2)
  tap('spitBtn')
  await pass(1)
  const rows = game.root.getComponentsInChildren(PartnerSucLoseItem)
  const grey = rows.filter((row) => row.get('partnerFormatItem')?.getComponentInChildren(Sprite)?.grey)
  expect([rows.length, grey.length]).toEqual([5, fallen.length])
})
