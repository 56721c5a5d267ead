/*
 * Plays one boss event from end to end: it saves a formation for each team, starts the fight from
 * the event page, jumps to the end, closes the result and expects the page to be back. The real
 * battle objects are put into `zq` first, because the fight is really run here.
 */
import { beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { models, UIID, type ViewName } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BattleCtr } from '../../../battle/BattleCtr'
import { FightCache } from '../../../battle/FightCache'
import { FightSence } from '../../../battle_view/scene/FightSence'
import { assets, type Node } from '../../../engine'
import { tap } from '../../../engine/testing'
import { inFront, open, type Playing, pass, play, until } from '../../../playing'
import type { Yunying46Model } from './Yunying46Model'

const BOSSES = 1104601
let playing: Playing
const isOpen = (view: ViewName) => zq.layerMgr.openList.includes(UIID[view])

beforeAll(async () => {
  playing = await play({ event: BOSSES })
  await assets.loadBundle('spine')
  zq.fightCache = FightCache.ins
  zq.battleMgr = BattleCtr.Ins
  // Runs the cloud's handlers at once and in their order, so that work waiting for them goes on.
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
})

test('three teams fight three bosses: the server computes the same damage, and the event is shown again', async () => {
  const codes = Object.keys(playing.visitor.player.state.partners).map(Number)
  for (const [at, formation_id] of [101, 102, 103].entries()) {
    // Team 102 has `at` 1 and takes partners 5 to 9 for places 1 to 5, so no partner serves in two
    // teams.
    const formation_data = codes.slice(at * 5, at * 5 + 5).map((value, place) => ({ key: place + 1, value }))
    const empty = { beauties_data: [], fairies_data: [], matrixs_data: [] }
    zq.net.sendMsg(Ask.saveWonderFormation, { formation_id, role: 6, formation_data, ...empty })
  }
  await open('YunyingPage', { bigId: 11, actId: BOSSES })
  const model = models.YunModel.getModel<Yunying46Model>(BOSSES)
  tap(inFront('btnGo') as Node)
  await until(() => FightSence.ins?.pUnitMap.size)
  // Damage must be known as soon as the units stand in the scene, before the fight is skipped.
  expect([1, 2, 3].every((team) => model.damageOf(team) > 0)).toBe(true)
  await pass(2)
  tap('BtnAllJump')
  await until(() => isOpen('ComSucWin'))
  await pass(1)
  tap('btnBlank')
  await pass(1.5)
  expect([isOpen('YunyingPage'), isOpen('ComSucWin'), playing.faults]).toEqual([true, false, []])
})
