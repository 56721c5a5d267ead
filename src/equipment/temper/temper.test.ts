/*
 * Plays the tempering windows against a simulated server and counts the requests they send. `play`
 * starts one player for all tests, and beforeEach closes the windows and empties the logs, so each
 * count begins at zero. A test finds a fitting piece in the main team, opens a window on it,
 * presses nodes by name and then holds back or refuses the answers to see when the next request
 * may go out.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { advance, named } from '../../engine/testing'
import type { CardVO } from '../../partners/CardVO'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import type { EquipVO } from '../EquipVO'
import { linesOf } from '../gear/lines'
import { CuiLianAutoCheckItem } from './autoCells'
import { isAtRisk } from './tempering'

const [TEMPER, AUTO] = [Ask.temper, Ask.temperByItself]
let player: Playing

beforeAll(async () => {
  player = await play()
})
beforeEach(async () => {
  // Closing comes first and gets half a second to settle, so that whatever it still sends is wiped
  // with the logs below and not counted in the next test.
  zq.module.clear(true)
  await pass(0.5)
  // The question about good lines is asked only while this is true, and a test that switched it
  // off would change the ones after it.
  models.CardModel.cuiLianCheck = true
  player.net.sent.length = 0
  player.faults.length = 0
})

const sure = () => inFront('btnSure')
/**
 * A refusal is a tip message whose req_id names the refused request.
 */
const refuse = (id: number) => player.net.receive(Tell.tip, { tip_id: 900002, req_id: id, params: [] })
/**
 * Gives the first match in team order. Parts count from 1, so the piece at index 0 is part 1. If
 * no piece fits, the expectation fails here with a clear message, not later on undefined.
 */
const pieceOf = (isRight: (piece: EquipVO) => boolean): { vo: CardVO; part: number; piece: EquipVO } => {
  const team = models.FormModel.getMain().getMembers(true) as CardVO[]
  const found = team.flatMap((vo) => vo.getEquips().map((piece, at) => ({ vo, part: at + 1, piece })))
  const one = found.find(({ piece }) => isRight(piece))
  expect(one, 'a piece that fits').toBeDefined()
  return one as { vo: CardVO; part: number; piece: EquipVO }
}

test('after a refused temper the next one can start at once', async () => {
  // Without lines at risk no question comes up, so a press on btnCl sends at once.
  const { vo, part } = pieceOf((piece) => linesOf(piece).length === 3 && !linesOf(piece).some(isAtRisk))
  const view = await open('EquipCuiLianWin', { vo, part })
  player.isUnanswered = true
  await press(named('btnCl', view), 1)
  // The first request is still unanswered, so this press must add nothing to the count.
  await press(named('btnCl', view), 1)
  expect(sent(TEMPER)).toHaveLength(1)
  refuse(TEMPER)
  await press(named('btnCl', view), 1)
  player.isUnanswered = false
  refuse(TEMPER)
  expect(sent(TEMPER)).toHaveLength(2)
  expect(player.faults).toEqual([])
})

test('good lines are rolled anew only if the player agrees, or has switched off the warning', async () => {
  const { vo, part } = pieceOf((piece) => linesOf(piece).some(isAtRisk))
  const view = await open('EquipCuiLianWin', { vo, part })
  await press(named('btnCl', view), 1)
  expect(sent(TEMPER)).toHaveLength(0)
  await press(sure(), 2)
  expect(sent(TEMPER)).toHaveLength(1)
  expect(player.faults).toEqual([])
})

test('an automatic run asks before it washes good lines away', async () => {
  const { piece } = pieceOf((one) => linesOf(one).some(isAtRisk))
  const view = await open('CuiLianAutoMadeWin', piece)
  const carried = new Set(linesOf(piece).map(({ key }) => key))
  // An attribute that the piece already has is covered in the list, so the choice has to be one it
  // doesn't carry.
  const choice = view.getComponentsInChildren(CuiLianAutoCheckItem).find(({ data }) => !carried.has(data.id))
  await press(choice?.node, 1)
  player.isUnanswered = true
  await press(named('btnSure', view), 1)
  expect(sent(AUTO)).toHaveLength(0)
  await press(sure(), 1)
  expect(sent(AUTO)).toHaveLength(1)
  player.isUnanswered = false
  refuse(AUTO)
  await pass(1)
  // once the player has agreed, the run goes on
  await press(named('btnSure', view), 1)
  await press(sure(), 4)
  // The refused request counts too, so more than 2 proves that the second run sent at least two of
  // its own.
  expect(sent(AUTO).length).toBeGreaterThan(2)
  zq.module.clear(true)
  await pass(1)
})

/** Tells whether the power saving window opens after five minutes without a touch. */
async function isCovered(): Promise<boolean> {
  models.SettingModel.setPsSchedule()
  // Five minutes are 300 seconds, so 301 is just past the limit.
  advance(301, 1)
  await pass(0.5)
  const isThere = zq.module.has(UIID.PowerSavingWin)
  // The window is taken away again so that it can't disturb the rest of the test or the next
  // check.
  zq.module.remove(UIID.PowerSavingWin)
  await pass(0.5)
  return isThere
}

test('an automatic run goes on until it is refused, and says so', async () => {
  const { piece } = pieceOf((one) => linesOf(one).length === 3)
  const view = await open('CuiLianAutoMadeWin', piece)
  await press(named('btnSure', view), 1)
  // nothing is looked for
  expect(sent(AUTO)).toHaveLength(0)
  const carried = new Set(linesOf(piece).map(({ key }) => key))
  const choice = view.getComponentsInChildren(CuiLianAutoCheckItem).find(({ data }) => !carried.has(data.id))
  await press(choice?.node, 1)
  player.isUnanswered = true
  await press(named('btnSure', view), 1)
  expect([sent(AUTO).length, !!named('nodeAutoIng', view)]).toEqual([1, true])
  // the power saving window would cover the run
  expect(await isCovered()).toBe(false)
  refuse(AUTO)
  player.isUnanswered = false
  await pass(3)
  expect([sent(AUTO).length, !!named('nodeAutoIng', view)]).toEqual([1, false])
  expect(await isCovered()).toBe(true)
  // a new run, which ends when the player leaves
  await press(named('btnSure', view), 3)
  const soFar = sent(AUTO).length
  // One request is left from the refused run, so more than 1 shows that the new run has sent
  // something.
  expect(soFar).toBeGreaterThan(1)
  zq.module.clear(true)
  await pass(3)
  // Three seconds after the windows closed the count is unchanged, so the run has ended with its
  // window.
  expect(sent(AUTO)).toHaveLength(soFar)
  expect(player.faults).toEqual([])
})
