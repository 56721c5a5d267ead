/*
 * Plays a whole attack: it moves into a building that holds another guild, attacks a player there,
 * skips the fight and closes the result window. It passes when the building's page is on top again
 * and the player has recorded no faults.
 */
import { expect, test } from 'vitest'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BattleCtr } from '../../../battle/BattleCtr'
import { FightCache } from '../../../battle/FightCache'
import { FightSence } from '../../../battle_view/scene/FightSence'
import { assets } from '../../../engine'
import { tap } from '../../../engine/testing'
import { inFront, open, pass, play, until } from '../../../playing'
import { logParam, RealmsModel } from '../RealmsModel'
import { RealmsEnum } from '../RealmsVar'

test("an attack plays the server's fight, and returns to the building", async () => {
  const player = await play()
  await assets.loadBundle('spine')
  zq.battleMgr = new BattleCtr()
  zq.fightCache = FightCache.ins
  // Both handlers run at once, so what waits behind the loading cloud goes on without it.
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
  const model = RealmsModel.ins
  await open('RealmsPage')
  // A function, because the building is looked up at the time of the call, which is after the
  // move.
  const rivalHere = () =>
    model
      .getBuilding()
      ?.getRoles()
      .find((one) => !model.isMyGuild(one.options.guild_id))
  const way = model
    .getBuildings()
    .filter((one) => one.checkCanMoveIn() === RealmsEnum.MoveInType.CanMoveIn)
    .find((one) => one.getMeta('guild_num').some(({ key }) => !model.isMyGuild(key)))
  zq.proxy.realms.reqInPos(way?.code ?? 0)
  await pass(1.5)
  await open('RealmsBuildingPage', { vo: model.getBuilding() })
  await open('RealmsFightWin', rivalHere())
  tap(inFront('btnFight') as never)
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  tap('BtnJump')
  // Either side may win, so the expected window is chosen by the first entry of the player's own
  // log.
  const [log] = model.getLogs(true)
  const isWon = log && logParam(log, 'Result') === '1'
  await until(() => zq.module.has(isWon ? UIID.RealmsSucWin : UIID.RealmsLoseWin))
  await pass(1)
  tap(inFront('btnBlank') as never)
  await until(() => zq.layerMgr.topPage === UIID.RealmsBuildingPage)
  expect(player.faults).toEqual([])
})
