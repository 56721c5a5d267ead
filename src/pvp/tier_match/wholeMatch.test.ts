/*
 * Plays one complete match with the real battle code, from the page through three fights to the
 * result window and back. The server's record is compared with the fights that the client cached,
 * and that record also decides which result window to wait for, so the test accepts a win as well
 * as a defeat.
 */
import { beforeAll, expect, test } from 'vitest'
import { UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleCtr } from '../../battle/BattleCtr'
import { FightCache } from '../../battle/FightCache'
import { FightSence } from '../../battle_view/scene/FightSence'
import { assets, type Node } from '../../engine'
import { tap } from '../../engine/testing'
import { FormModel } from '../../formations/FormModel'
import { inFront, open, type Playing, pass, play } from '../../playing'
import { TierMatchModel } from './TierMatchModel'

let player: Playing
const isOpen = (view: ViewName) => zq.layerMgr.openList.includes(UIID[view])

/**
 * Looks every half second of played time and fails after `limit` seconds, with the source of the
 * condition as the message.
 */
async function until(isThere: () => unknown, limit = 90): Promise<void> {
  for (let seconds = 0; !isThere(); seconds += 0.5) {
    expect(seconds, String(isThere)).toBeLessThan(limit)
    await pass(0.5)
  }
}

beforeAll(async () => {
  player = await play()
  await assets.loadBundle('spine')
  zq.fightCache = FightCache.ins
  zq.battleMgr = BattleCtr.Ins
  // Runs the handlers of the loading cloud at once, in place of the cloud itself, so whatever
  // waits for them can go on.
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
})

test('a match as client and server see it, from the page and back to it', async () => {
  const codes = FormModel.ins
    .getMain()
    .getOptionalCards()
    .map(({ code }) => code)
  for (const [at, formation_id] of [104, 105, 106].entries()) {
    // Five cards for each team, so fifteen codes are used in all.
    const formation_data = codes.slice(at * 5, at * 5 + 5).map((value, place) => ({ key: place + 1, value }))
    const empty = { beauties_data: [], fairies_data: [], matrixs_data: [] }
    zq.net.sendMsg(10232, { formation_id, role: 6, formation_data, ...empty })
  }
  await open('TierMatchPage')
  tap(inFront('matchBtn') as Node)
  await pass(0.5)
  tap(inFront('btnEnter') as Node)
  await until(() => FightSence.ins?.pUnitMap.size)
  expect([isOpen('TierMatchingWin'), isOpen('TierMatchPage')]).toEqual([false, true])
  const [record] = player.visitor.state.tierMatch?.records ?? []
  const fights = Object.values(FightCache.ins.getFightCaches('195') ?? {})
  // All three fights must be cached, and the last one must agree with the server on who won.
  expect([fights.length, fights.at(-1)?.result]).toEqual([3, record?.result === 1])

  const result = record?.result === 1 ? 'TierMatchSuccWin' : 'TierMatchLoseWin'
  await pass(2)
  tap('BtnAllJump')
  await until(() => isOpen(result))
  await pass(1)
  // The notice of a new grade has to wait until the result window is closed.
  expect(isOpen('TierMatchGradeAlertWin')).toBe(false)
  tap('btnBlank')
  await pass(1.5)
  // The match starts at grade 1, so the notice is expected only if the grade is now another one.
  const hasMoved = TierMatchModel.ins.curGrade !== 1
  expect([isOpen('TierMatchPage'), isOpen('TierMatchGradeAlertWin')]).toEqual([true, hasMoved])
  expect(player.faults).toEqual([])
})
