/*
 * Walks one player through the states of a team in order: Buzhen on entering, Defend once a team
 * is set, XingJun on the march, Defend again at the goal, and Battle after an attack. Each step
 * sends a request through a proxy and then reads the shared model, so it builds on the steps
 * before it.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import '../../features'
import { open, pass, play } from '../../playing'
import { TiledMapMeetContrller } from './map/TiledMapMeetContrller'
import { TdhwTeamState } from './state'
import { ZiroDuvMeetModel } from './ZiroDuvMeetModel'

const { Buzhen, Defend, XingJun, Battle } = TdhwTeamState

test('a player who enters the battle gets all its data, and takes part', async () => {
  const playing = await play()
  const war = ZiroDuvMeetModel.ins
  // Functions rather than values, because the model changes between the steps.
  const own = () => war.getOwnPlayerInfo()
  const stateOf = () => own()?.teamState?.state
  const affairs = () => Object.values(war.ownConntInfoMap).map((one) => one?.state)
  zq.net.sendMsg(Ask.gmCommand, { command: 'ziroduv 4' })
  zq.module.clear(true)
  await pass(0.5)
  await open('ZiroDuvMeetWin')
  await pass(1)
  const home = war.getOwnHomeBuildInfo()?.id ?? 0
  expect([war.isEnterSenen, stateOf(), own()?.build_id]).toEqual([true, Buzhen, home])
  expect(Object.values(war.buildsMap).filter((one) => one?.guild_id).length).toBeGreaterThan(8)

  zq.proxy.ziroDuv.reqSetTeam(1)
  expect([stateOf(), war.getBuildInfoById(home)?.defendList?.includes(war.ownPlayerId)]).toEqual([Defend, true])
  const goal = Object.values(war.buildsMap).find((one) => one?.typeId === 2 && !one.guild_id)?.id ?? 0
  const [way] = TiledMapMeetContrller.ins?.getXingJunPath(home, goal) ?? [[]]
  zq.proxy.ziroDuv.reqTdhwMarch(goal, way.length)
  expect([stateOf(), affairs()]).toEqual([XingJun, [XingJun]])
  // The team defends again only once the march is over, so this wait has to outlast it.
  await pass(31)
  expect([stateOf(), own()?.teamState?.buildid, affairs()]).toEqual([Defend, goal, [Defend]])

  zq.proxy.ziroDuv.reqTdhwAttack('0')
  expect([stateOf(), affairs(), war.isAutoBattleSwei]).toEqual([Battle, [Battle], true])
  await pass(9)
  // After the fight one affair is left and the automatic battle has switched itself off.
  expect([affairs().length, war.isAutoBattleSwei, war.getBuildInfoById(goal)?.hp]).toEqual([1, false, 30])
  // other teams have begun their marches meanwhile
  expect(Object.keys(war.teamXingJunMap).length).toBeGreaterThan(5)
  expect(playing.faults).toEqual([])
})
