/*
 * Plays the servant windows against a simulated server: the one after a victory, the one that
 * leads to a fight, and the log. The tests control when an answer arrives, by holding it back,
 * delaying it or pushing a message themselves, and then look at the controls or at the requests
 * that were sent.
 */
import { expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { bind } from '../../../world/handlers/servants/records'
import type { Player } from '../../../world/Player'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named } from '../../engine/testing'
import { inFront, open, pass, play, press, sent } from '../../playing'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import { samplesOf } from '../../samples'
import { XList } from '../../ui'

test('a victory over a servant has a place for awards only when it brings some', async () => {
  await play()
  const places: unknown[] = []
  for (const data of samplesOf('FriendCatchSuccWin')) {
    await open('FriendCatchSuccWin', data as never)
    await pass(0.5)
    // A control that isn't found counts as hidden, so both samples give a pair of booleans: the
    // first without awards, the second with them.
    places.push([named('aList')?.active ?? false, named('awardName')?.active ?? false])
    zq.layerMgr.remove(UIID.FriendCatchSuccWin)
    await pass(0.5)
  }
  expect(places).toEqual([
    [false, false],
    [true, true],
  ])
})

test("a servant's overlord is fought with his own line-up, once it has arrived", async () => {
  const player = await play()
  const fight = vi.spyOn(GameUtils, 'catchPlayer').mockReturnValue(true)
  const [, served] = samplesOf('FriendCatchWin') as { master: { role_id: number } }[]
  // With answers held back, the line-up can't arrive by itself. The first press therefore finds
  // none, and the second comes after the test has delivered it.
  player.isUnanswered = true
  await open('FriendCatchWin', served as never)
  await press('btnFight')
  expect(fight).not.toHaveBeenCalled()
  const formation = { lead: { role_id: served?.master.role_id }, stance: [] }
  player.net.receive(Tell.servantsTeam, { formation } as never)
  await press('btnFight')
  // The line-up is the fourth argument of `catchPlayer`; its lead must be the overlord's.
  expect(fight.mock.calls.map((call) => (call[3] as typeof formation).lead)).toMatchObject([formation.lead])
})

test("an overlord's line-up is asked for again if the connection breaks before it comes", async () => {
  const player = await play()
  await open('FriendCatchListWin')
  const [candidate, other] = models.FriendModel.getData('CatchList')
  const { players } = player.visitor.world
  const roleOf = (one?: RoleInfoVO) => players.get(Number(one?.getMeta('role_id'))) as Player
  // Ties the two candidates together as servant and overlord in the simulated world, before the
  // window opens on the first of them.
  bind(roleOf(other), roleOf(candidate))
  // The answer has to be slower than the half second that passes below, so that the connection
  // breaks while the first request is still open.
  player.answersAfter = 1
  await open('FriendCatchWin', candidate)
  await pass(0.5)
  expect(sent(Ask.servantsTeam)).toHaveLength(1)
  player.leaveFor(5)
  await pass(2)
  expect(sent(Ask.servantsTeam)).toHaveLength(2)
})

test('the log shows a deed that comes while it is open', async () => {
  const { net } = await play()
  await open('FriendRecordWin')
  const days = () => inFront('listView')?.getComponent(XList)?.data.length
  // The empty log comes first, so the later count of 1 can only stem from the message that arrives
  // with the window already open.
  net.receive(Tell.servantLogs, { list: [] })
  await pass(0.5)
  expect(days()).toBe(0)
  const line = { id: 1, type: 1, identity: 2, result: 1, log_dt: 1_750_734_000, name_first: '甲', role_first: 1 }
  net.receive(Tell.servantLogs, { list: [{ ...line, name_two: '乙', role_two: 2 }] })
  await pass(0.5)
  expect(days()).toBe(1)
})
