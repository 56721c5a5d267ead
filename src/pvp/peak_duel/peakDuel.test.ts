/*
 * Checks the peak duel both as a model and through its windows. The first group pushes server
 * messages into the client with `player.net.receive` and reads what `PeakDuelModel` derives from
 * them. The later tests open the page, press its buttons, move the contest on with a `gmCommand`
 * and look at the requests sent. A new player is made before each test, and `pass` lets time run
 * where a window has to react first.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { hostOf } from '../../../world/neighbours'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { RoleModel } from '../../role/RoleModel'
import { XList } from '../../ui'
import { awardOf } from './bands'
import { PeakDuelModel } from './PeakDuelModel'
import { Entry, PeakDuelVal, PeakDuelStage as Stage } from './PeakDuelVal'

const { Red } = PeakDuelVal

let player: Playing
/**
 * A function, so that `ins` is read at each use, after `beforeEach` has run, and not once when the
 * module loads.
 */
const model = () => PeakDuelModel.ins
const goTo = (stage: string) => zq.net.sendMsg(Ask.gmCommand, { command: `peakduel ${stage}` })
const text = (name: string) => inFront(name)?.getComponent(Label)?.text

beforeEach(async () => {
  player = await play()
})

describe('the model', () => {
  /** 64 players, with the player at this place; the first one of each pair wins */
  function race(own: number, rounds: number): void {
    const { role_id } = RoleModel.ins
    const list = Array.from({ length: 64 }, (_, at) => ({ role_id: at === own ? Number(role_id) : at + 1 }))
    player.net.receive(Tell.peakDuelRace, { list } as never)
    let role_list = list.map((one) => one.role_id)
    // Winners of round r go out as type r + 1, with half the ids each time: type 2 carries 32,
    // type 7 just the champion. Keeping the even places moves a player from place 4 to 2, then to
    // 1, where round 3 drops him against id 1.
    for (let round = 1; round <= rounds; round++) {
      role_list = role_list.filter((_, at) => at % 2 === 0)
      player.net.receive(Tell.peakDuelWinners, {
        type: round + 1,
        role_list,
        report_list: role_list.map((id) => `${round}-${id}`),
      })
    }
    player.net.receive(Tell.peakDuelStage, { stage: 4, type: rounds + 1, rival: 0, uuid: '' } as never)
  }

  test('the bracket gives the final order, and the winner of each fight', () => {
    race(4, 6)
    // Those who fell later stand higher: 33 lost the final, 17 and 49 the semi-finals.
    expect(
      model()
        .rank64.slice(0, 4)
        .map(({ role_id }) => role_id),
    ).toEqual([1, 33, 17, 49])
    // the player has lost in the round of 16 against the later champion
    expect([model().ownRace, model().raceEnemy, model().curReport, model().isOut]).toEqual([16, 1, '3-1', true])
    expect([model().getRace(64)?.length, model().getRace(1)?.length]).toEqual([64, 1])
    // From place 0 the player wins all six rounds, so the enemy is the losing finalist, 33, and
    // the report is that of round 6.
    race(0, 6)
    expect([model().rankIn64, model().raceEnemy, model().curReport]).toEqual([1, 33, `6-${RoleModel.ins.role_id}`])
  })

  test('future rounds stay hidden, and unknown players change nothing', () => {
    race(4, 2)
    // Two rounds bring 64 down to 16, so the list of the last 8 is not known yet: null, not an
    // empty list.
    expect([model().getRace(16)?.length, model().getRace(8), model().curRace]).toEqual([16, null, 16])
    // 999 is not among the 64, yet the message must still move the contest on to the last 8.
    player.net.receive(Tell.peakDuelWinners, { type: 4, role_list: [1, 999], report_list: ['a-1', 'a-2'] })
    expect(model().curRace).toBe(8)
    expect([model().getTitle(2), model().getTitle(64)]).toEqual(['决赛', '六十四强赛'])
    // the next contest has other players
    player.net.receive(Tell.peakDuelRace, { list: [{ role_id: 777 }] } as never)
    expect([model().curRace, model().rank64]).toEqual([64, []])
  })

  test('a guess is right when it names the champion, or the champion is no candidate', () => {
    // Place 60 leaves the ids 1, 5 and 9 to other players; at place 4 the player would replace id
    // 5, a candidate below.
    race(60, 6)
    const list = [{ role_id: 5 }, { role_id: 1 }, { role_id: 9 }]
    const guess = (index: number) => {
      player.net.receive(Tell.peakDuelCandidates, { list } as never)
      player.net.receive(Tell.peakDuelGuess, { index } as never)
      return model().isGuessRight
    }
    // The index counts from 1: 2 names the second candidate, id 1, who is the champion. 0 is no
    // guess and gives undefined. 4 lies past the three candidates and means none of them, which is
    // wrong here because the champion is listed.
    expect([guess(0), guess(1), guess(2), guess(4)]).toEqual([undefined, false, true, false])
  })

  test('badges and entry follow the stage', () => {
    const at = (stage: number, order: number, match_times: number) => {
      player.net.receive(Tell.peakDuelTries, { stage, order, match_times, buy_times: 3 } as never)
      // The entry state, then the badges as 0 or 1 in the order of `Red`.
      return [model().state, ...Object.values(Red).map((id) => Number(dot(id)))]
    }
    // An `order` of 0 counts as not signed up. The first badge calls for signing up, the second
    // for matches still left: lit after 4 matches, out after 5.
    expect([at(Stage.apply, 0, 0), at(Stage.apply, 5, 0), at(Stage.identity, 5, 4)]).toEqual([
      [Entry.none, 1, 0],
      [Entry.entered, 0, 0],
      [Entry.entered, 0, 1],
    ])
    // Signing up stays possible during the matches, so the first badge lights there too; at the
    // guessing stage it is too late.
    expect([at(Stage.identity, 5, 5), at(Stage.identity, 0, 0), at(Stage.guess, 0, 0)]).toEqual([
      [Entry.entered, 0, 0],
      [Entry.none, 1, 0],
      [Entry.missed, 0, 0],
    ])
    // The event drops the order and the counts and sets the stage afresh, though the last message
    // said `guess`.
    zq.gms.dispatchEvent('CrossInfoChange')
    expect(model().data).toEqual({ stage: Stage.identity })
  })

  test('bands of places', () => {
    expect([awardOf(1, 0), awardOf(2, 65)]).toEqual([[], []])
    expect([awardOf(1, 4), awardOf(1, 10)].map((award) => award[0]?.[1])).toEqual([35, 35])
  })
})

test('the player signs up, searches an opponent, and fights', async () => {
  // Takes the place of the battle, so that its arguments can be read without a fight starting.
  const fight = vi.fn()
  zq.battleMgr = { ...zq.battleMgr, battlePvp: fight } as never
  await open('PeakDuelPage')
  await press('btnSignUp')
  expect([sent(Ask.signUpForPeakDuel).length, model().state]).toEqual([1, Entry.entered])
  goTo('2')
  await pass(0.5)
  await press('btnMatch')
  expect(zq.module.has(UIID.PeakDuelMatchWin)).toBe(true)
  // Opening the window sends nothing yet; the request follows within the next 3 seconds.
  expect(sent(Ask.fightPeakDuel)).toEqual([])
  await pass(3)
  expect(sent(Ask.fightPeakDuel)).toHaveLength(1)
  // the match counts now: there is no way out
  zq.layerMgr.pressBack()
  expect(inFront('btnClose')).toBeNull()
  await pass(1.2)
  const [fightId, lineUp, isSkipped, enemy] = fight.mock.calls[0] ?? []
  expect([fightId, lineUp, isSkipped, Number(enemy?.begin_seed) > 0]).toEqual([19100001, 1, false, true])
  expect([zq.module.has(UIID.PeakDuelMatchWin), model().data.match_times]).toEqual([false, 1])
  expect(player.faults).toEqual([])
})

test('a player who arrives during the matches signs up, and finds an opponent like the others', async () => {
  const lit = () => Object.values(Red).map(dot)
  zq.net.sendMsg(Ask.gmCommand, { command: 'clock 14:00' })
  await pass(3)
  // windows of other contests open at that hour, too
  zq.module.clear(true)
  await pass(0.5)
  await open('PeakDuelPage')
  expect([model().state, lit()]).toEqual([Entry.none, [1, 0]])
  await press('btnSignUp')
  // Signing up swaps the badges at once, since matches are already being played.
  expect([sent(Ask.signUpForPeakDuel).length, model().state, lit()]).toEqual([1, Entry.entered, [0, 1]])
  await press('btnMatch')
  expect(zq.module.has(UIID.PeakDuelMatchWin)).toBe(true)
  expect(player.faults).toEqual([])
})

test('the leaders are asked for anew when the stage changes, and only then', async () => {
  await open('PeakDuelPage')
  // Counted after the page has opened, so that its own requests do not enter the difference.
  const asked = sent(Ask.ranking).length
  goTo('2')
  await pass(0.5)
  // New data without a change of stage must not add a second request.
  model().setPeakDuelData({})
  await pass(0.5)
  expect(sent(Ask.ranking).length - asked).toBe(1)
})

test('a guess that comes too late is not ticked any more', async () => {
  goTo('3')
  await open('PeakDuelPage')
  const options = () => inFront('listOption')?.getComponent(XList)
  tap(options()?.getItemByListId(1) as Node)
  await press('btnResult')
  // When another window lies in front, `options()` can come back empty, so the list is then found
  // by name. It is kept in hand before the stage moves on.
  const list = options() ?? (named('listOption')?.getComponent(XList) as XList)
  const chosen = list.selectedId
  goTo('4 4')
  await press('btnSure')
  expect([chosen, sent(Ask.guessPeakDuel), list.selectedId]).toEqual([1, [], -1])
})

test('the page opens where something happens; a guess is placed once', async () => {
  goTo('3')
  await open('PeakDuelPage')
  expect(inFront('listOption')?.getComponent(XList)?.data).toHaveLength(4)
  tap(inFront('listOption')?.getComponent(XList)?.getItemByListId(3) as Node)
  await press('btnResult')
  await press('btnSure')
  // List ids count from 0 and the request from 1, so the item with id 3 is sent as index 4.
  expect([sent(Ask.guessPeakDuel), model().data.index]).toEqual([[{ index: 4 }], 4])
  zq.module.clear(true)
  await pass(0.5)
  goTo('4 4')
  await open('PeakDuelPage')
  expect(inFront('tab')?.getComponent(XList)?.selectedId).toBe(0)
  expect(text('labelTime')).toContain('八强赛')
  expect(sent(Ask.peakDuelPlayer).length).toBeGreaterThan(0)
  expect(player.faults).toEqual([])
})

test('a player who waits for the result sees the champion when the contest ends', async () => {
  goTo('3')
  await open('PeakDuelPage')
  goTo('5')
  await pass(1)
  expect(text('labChampion')).toBe(model().rank64[0]?.name)
  expect(text('labChampion')).not.toBe('')
  zq.module.clear(true)
  await pass(0.5)
})

test('when the next contest begins, no opponent of the last one is requested', async () => {
  await open('PeakDuelPage')
  const { world, state } = player.visitor
  // A score this high, set before stage 5 is reached, brings the player into the race, as `isRace`
  // confirms below.
  world.common('peakDuel', hostOf(world, state.nid)).scores[state.role_id] = 1_000_000
  goTo('5')
  await pass(1)
  expect(model().isRace).toBe(true)
  player.wait(86_400)
  await pass(1)
  const asked = sent(Ask.peakDuelPlayer).length
  zq.proxy.peakDuelProxy.reqSignUp()
  await pass(1)
  expect([model().isRace, model().curRace, sent(Ask.peakDuelPlayer).length - asked]).toEqual([false, undefined, 0])
})

test("the contest's shop can be opened while it sells", async () => {
  await open('PeakDuelPage')
  await press('bthShop')
  await pass(1)
  expect(zq.module.has(UIID.ShopWin)).toBe(true)
})
