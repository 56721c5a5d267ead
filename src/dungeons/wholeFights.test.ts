/*
 * Plays whole fights through the interface: a command sets the floor, taps lead from the page into
 * the fight, the rest of it is skipped, and the tests check the new level and the page that comes
 * back. One `player` serves all tests, so each of them clears the open modules and sets its own
 * progress. Where the time isn't fixed, `until` passes game time in small steps until a condition
 * holds.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { answerService } from '../../world/web'
import { UIID, type ViewName } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { BattleCtr } from '../battle/BattleCtr'
import { FightCache } from '../battle/FightCache'
import { FightSence } from '../battle_view/scene/FightSence'
import { assets, type Node } from '../engine'
import { tap } from '../engine/testing'
import { storage } from '../framework'
import { inFront, open, type Playing, pass, play } from '../playing'

let player: Playing
const isOpen = (view: ViewName) => zq.layerMgr.openList.includes(UIID[view])
const command = (words: string) => zq.net.sendMsg(10405, { command: words })
const level = (module: number) => player.visitor.player.get(module, 1)

/**
 * Looks before it waits, so a condition that already holds costs no time. At `limit` the check
 * fails with the source of `isThere` as its message, which tells what was waited for.
 */
async function until(isThere: () => unknown, limit = 60): Promise<void> {
  for (let seconds = 0; !isThere(); seconds += 0.5) {
    expect(seconds, String(isThere)).toBeLessThan(limit)
    await pass(0.5)
  }
}
const press = async (name: string): Promise<void> => {
  tap(inFront(name) as Node)
  await pass(0.5)
}

beforeAll(async () => {
  player = await play()
  await assets.loadBundle('spine')
  zq.fightCache = FightCache.ins
  zq.battleMgr = BattleCtr.Ins
  // Runs both steps of the loading cloud at once, so no test waits for its animation.
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
  for (const key of [StorageKey.TrialtowerShowFirst, StorageKey.FusangTreeShowFirst]) {
    storage.set(key, 1)
    storage.set(`${key}_1`, 1)
    storage.set(`${key}_2`, 1)
  }
})

/** what the battle-log service answers */
const stored = (url: string) =>
  Response.json(
    answerService(player.visitor.world, {
      path: url.replace(/^.*(log\/[\w-]+).*$/, '$1'),
      query: new URLSearchParams(),
      host: '',
      body: undefined,
    }),
  )

/** Skips what is left of the fight. */
async function skipTo(result: ViewName): Promise<void> {
  // A missing scene and one without units both count as not ready; the button to skip is tapped
  // only once units are there.
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  tap('BtnJump')
  await until(() => isOpen(result))
  await pass(1)
}

test.each([
  ['TrialTower', 'tower', 7],
  ['FusangTree', 'tree', 114],
] as const)('%s: two floors in a row, and back to the page', async (name, words, module) => {
  zq.module.clear(true)
  command(`${words} 4`)
  await open(`${name}Page`)
  await press('btnChallenge')
  await press('btnFight')
  await skipTo(`${name}SuccWin`)
  // The command set level 4, so the first victory gives 5. The page is closed while the result is
  // shown.
  expect([level(module), isOpen(`${name}Page`)]).toEqual([5, false])
  // The next fight starts from the result itself, without the page or its buttons.
  await press('btnNext')
  expect(isOpen(`${name}SuccWin`)).toBe(false)
  await skipTo(`${name}SuccWin`)
  expect(level(module)).toBe(6)
  await press('btnReturn')
  await until(() => isOpen(`${name}Page`))
  await pass(2)
  expect([isOpen('FightSence'), inFront('touchNode'), player.faults]).toEqual([false, null, []])
})

test('the line-up can be changed on the way', async () => {
  zq.module.clear(true)
  command('tower 1')
  await open('TrialTowerPage')
  await press('btnChallenge')
  await press('btnFormat')
  await pass(1)
  // The line-up takes the place of the floor's window, and closing it brings that window back.
  expect([isOpen('PartnerFormatPage'), isOpen('TrialTowerLevelInfoWin')]).toEqual([true, false])
  await press('btnClose')
  await pass(1)
  expect([isOpen('PartnerFormatPage'), isOpen('TrialTowerLevelInfoWin')]).toEqual([false, true])
  expect(player.faults).toEqual([])
})

test('battles of others are watched from the list, to which the player comes back', async () => {
  // Battle logs are answered from the test's own world. The stub is taken away at the end, so that
  // later tests don't get it.
  vi.stubGlobal('fetch', async (url: string) => stored(url))
  zq.battleMgr.battleHttp = 'https://logs/'
  for (const [words, page, floor, records] of [
    ['tree 0', 'FusangTreePage', 'FusangTreeLevelInfoWin', 'FusangTreeRecordWin'],
    ['设置昆仑禁地关卡 0', 'KunlunPage', 'KunlunWin', 'KunlunLogsWin'],
  ] as const) {
    zq.module.clear(true)
    command(words)
    await open(page)
    await press(page === 'KunlunPage' ? 'btnGo' : 'btnChallenge')
    await press(page === 'KunlunPage' ? 'btnLogs' : 'btnTGJL')
    await pass(0.5)
    await press('btnRecord')
    await until(() => FightSence.ins?.pUnitMap.size)
    await pass(2)
    tap('BtnJump')
    await until(() => isOpen(records))
    await pass(1)
    // All three windows must be back, not just the list of records.
    expect([page, floor, records].map(isOpen)).toEqual([true, true, true])
  }
  expect([isOpen('FightSence'), player.faults]).toEqual([false, []])
  vi.unstubAllGlobals()
})

test('a floor of the kunlun, and back to its page', async () => {
  zq.module.clear(true)
  command('设置昆仑禁地关卡 2')
  await open('KunlunPage')
  await press('btnGo')
  // The first press is on the page and opens the floor's window; the second one starts the fight.
  await press('btnGo')
  await skipTo('KunlunSuccWin')
  expect([level(83), FightCache.ins.getFightBatchCount('109')]).toEqual([3, 2])
  await press('backBtn')
  await until(() => isOpen('KunlunPage'))
  await pass(1)
  expect([isOpen('FightSence'), player.faults]).toEqual([false, []])
})
