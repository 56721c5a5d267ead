/*
 * Plays whole fights through the windows and checks what is left afterwards: the open views, the
 * awards and the list of faults. One session, begun before the first test, serves them all, so a
 * test must leave no window open and no fault uncollected for the next one. `win` brings a fight
 * to its result, `logs` decides what the battle-log service answers, and `until` and `pass` let
 * the game go on between taps.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { BattleCmdType } from '../../battle/fightCommands'
import { playFights } from '../../battle/testing/wholeFights'
import { game } from '../../engine'
import { named, tap } from '../../engine/testing'
import { samples } from '../../home/samples'
import { CardModel } from '../../partners/CardModel'
import { open, type Playing, pass, until } from '../../playing'
import { FightSence } from '../scene/FightSence'
import { ComSucWin } from './ComSucWin'

const TOWER = 10200101
/** monsters with looks of their own */
const FOXES = 12500001
const TYPE = '102'
const SEED = 7

let player: Playing
/** answers a request to the battle-log service */
let logs: (url: string) => Response | undefined

const isOpen = (view: 'ComSucWin' | 'FightSence' | 'ExpChapterSucWin') => zq.layerMgr.openList.includes(UIID[view])
beforeAll(async () => {
  // The wrapper looks `logs` up at every request, so a test can assign another answer while the
  // session runs; `logs` itself is still undefined here.
  player = await playFights((url) => logs(url))
})
afterAll(() => vi.unstubAllGlobals())

/** A won fight, skipped on its scene. */
async function win(fight = TOWER): Promise<void> {
  // The same seed goes into the command and into the answer that begins the fight: the default
  // fight gives `fight 10200101 7`.
  const command = `fight ${fight} ${SEED}`
  zq.battleMgr.battlePve(fight, 1, false, {
    [BattleCmdType.EndReq]: { pbId: Ask.gmCommand, res: { command } },
    [BattleCmdType.PvpMutRes]: { res: { begin_seed: SEED } },
    [BattleCmdType.BattleAward]: { res: { awards: [[20001002, 5]] } },
  })
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  tap('BtnJump')
  await until(() => isOpen('ComSucWin'))
  await pass(1)
}

/**
 * Undefined without a result window, so a comparison with 1 also proves that the window is there.
 */
const shownAwards = () => game.root.getComponentsInChildren(ComSucWin)[0]?.get('aBox')?.children.length

test.each<[what: string, faults: number, answer: typeof logs]>([
  ['is away', 0, () => new Response('', { status: 503 })],
  ['has forgotten it', 1, () => Response.json(null)],
  ['knows half of it', 1, () => Response.json({ fight_id: TOWER })],
])('the result is there again when the service of a replay %s', async (_, faults, answer) => {
  await win()
  expect(shownAwards()).toBe(1)
  logs = answer
  tap('btnVideo')
  await pass(0.5)
  expect([isOpen('ComSucWin'), shownAwards(), FightCache.ins.getFightCache(TYPE)?.fightId]).toEqual([true, 1, TOWER])
  await pass(0.5)
  tap('btnBlank')
  await pass(1)
  // `splice(0)` counts the faults and empties the shared list at once; a fault expected here would
  // otherwise fail the later tests, which want none.
  expect([zq.layerMgr.openList, player.faults.splice(0).length]).toEqual([[], faults])
})

test('a replay leads back to its result, and nowhere when it was left before its end', async () => {
  logs = () => undefined
  await win()
  const { uuid = '' } = FightCache.ins.getFightCache(TYPE) ?? {}
  const watch = async (start: () => void) => {
    start()
    await until(() => FightSence.ins?.pUnitMap.size)
    await pass(2)
  }
  await watch(() => tap('btnVideo'))
  expect(isOpen('ComSucWin')).toBe(false)
  tap('BtnJump')
  await until(() => isOpen('ComSucWin'))
  await pass(1)
  expect(shownAwards()).toBe(1)

  await watch(() => tap('btnVideo'))
  tap('BtnSplit')
  await pass(1)
  await watch(() => zq.battleMgr.checkVideo(uuid))
  tap('BtnJump')
  // This replay was started by its uuid and not from a result, so the wait is for the scene to
  // close instead of for a result to open.
  await until(() => !isOpen('FightSence'))
  await pass(1)
  expect([zq.layerMgr.openList, models.CommonModel.resultData, player.faults]).toEqual([[], null, []])
})

test('the gallery shows the teams of a fight against monsters', async () => {
  logs = () => undefined
  await win(FOXES)
  tap('btnBlank')
  await pass(1)
  await open('VideoWin')
  await until(() => named('team0')?.children.some(({ active }) => active))
  expect(player.faults).toEqual([])
  zq.module.clear(true)
})

test.each([
  ['TrialTowerPage', () => ({})],
  ['PartnerMainWin', () => ({ vo: CardModel.ins.getAllCards()[0] })],
] as const)('who leaves a fight in the middle stands on %s where he began it', async (page, dataOf) => {
  // `dataOf` is called only here because the table of cases is built before `beforeAll` has
  // started the session that the cards come from.
  await open(page, dataOf() as never)
  zq.battleMgr.battlePve(TOWER)
  await until(() => FightSence.ins?.isStaged)
  expect(zq.layerMgr.openList).toEqual([UIID.FightSence])
  const over = vi.fn()
  zq.gms.once('BattleResultWinClose', (_, fight) => over(fight?.fightType, models.CommonModel.resultData))
  // This award is planted to be dropped: leaving the fight has to replace it with an empty list.
  models.CommonModel.setFightAward(TYPE, { data: [{ key: 20001002, value: '5' }] })
  tap('BtnSplit')
  await pass(2)
  expect([zq.layerMgr.openList, player.faults]).toEqual([[UIID[page]], []])
  // listeners for the end are called, and the next result shows only its own awards
  expect([over.mock.calls, models.CommonModel.getFightAward(TYPE).data]).toEqual([[[TYPE, null]], []])
  zq.module.clear(true)
})

test('awards that the idle battle wins during another fight are shown after that fight', async () => {
  await win()
  const chapter = vi.spyOn(CfgUtils, 'getExpInfoCfg').mockReturnValue({ getLast: () => ({ fight: 7 }) } as never)
  const boss = vi.spyOn(CfgUtils, 'getFightCfg').mockReturnValue({ special: { 101: [0, 0, 0, 2] } } as never)
  const [award] = samples.ExpChapterSucWin?.() ?? []
  models.CommonModel.onResAward(award as never)
  // The stubs serve only while the award is taken in; windows opened later read the real tables
  // again.
  chapter.mockRestore()
  boss.mockRestore()
  await pass(1)
  expect(isOpen('ExpChapterSucWin')).toBe(false)
  // With the bag open, closing the result isn't enough: the awards appear once the bag is removed
  // too.
  zq.module.open(UIID.BagWin)
  tap('btnBlank')
  await pass(1)
  // the awards do not interrupt a player who has another window open
  expect(isOpen('ExpChapterSucWin')).toBe(false)
  zq.module.remove(UIID.BagWin)
  await pass(1)
  expect([isOpen('ExpChapterSucWin'), player.faults]).toEqual([true, []])
  zq.module.clear(true)
})
