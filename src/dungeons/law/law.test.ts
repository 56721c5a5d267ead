/*
 * Plays the trial through its model and its page: the line-ups and their exchange, the badge of a
 * new period, the hero's place after a redraw, and the conditions of a fight. Each test gets a new
 * player. The call that starts a fight and the toasts are replaced by recorders, so the tests read
 * what was asked for without a battle.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named, tap, textOf } from '../../engine/testing'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import { TrialRuleModel } from './TrialRuleModel'
import { TrialRuleVal } from './TrialRuleVal'

const { Keys, Red } = TrialRuleVal
const fight = vi.fn()
const toasts: unknown[][] = []

let player: Playing
let model: TrialRuleModel
beforeEach(async () => {
  player = await play()
  model = TrialRuleModel.ins
  fight.mockClear()
  toasts.length = 0
  zq.battleMgr = { ...zq.battleMgr, battleOneMuiTeam: fight } as never
  zq.module.toast = (...words: unknown[]) => void toasts.push(words)
})

test('each line-up has its own fight on the next floor, and can be exchanged with the one before it', () => {
  const foes = () => model.getFormationIndexes().map((key) => model.getFormationEnemies(key)?.stance)
  const first = foes()
  // Compared as text, because a Set tells objects apart by identity and would count three even for
  // equal stances.
  expect(new Set(first.map((stance) => JSON.stringify(stance))).size).toBe(3)
  model.setInfo({ id: 99 })
  // Period 99 is expected to lead to the floors of period 1.
  expect(model.nextFloor?.id).toBe(1)
  model.changeFormationIndex(Keys.Form2, Keys.Form3)
  // The request counts the line-ups by place, 2 and 3, while the model uses the keys 12 and 13.
  // The default ids 108 and 109 have changed places.
  expect([sent(Ask.swapLawTeams), model.getFormationId(Keys.Form2), model.getFormationId(Keys.Form3)]).toEqual([
    [{ from: 2, to: 3 }],
    109,
    108,
  ])
})

test('a new period has a badge until the player has seen its floors', async () => {
  const light = vi.spyOn(zq.rd, 'setRdTimes')
  const lit = () => {
    workOutBadges(model)
    // The spy keeps all earlier calls, so the last one for this badge tells its present state.
    return light.mock.calls.filter(([id]) => id === Red.hint).at(-1)?.[1]
  }
  model.setInfo({ id: 2 })
  expect(lit()).toBe(1)
  await open('TrialRulePage')
  expect(lit()).toBe(0)
  model.setInfo({ id: 2 })
  expect(lit()).toBe(0)
})

test('the hero stays on the floor when it is drawn again', async () => {
  await open('TrialRulePage')
  await pass(1)
  // A missing hero gives 0, which the check for a first place above 0 turns into a failure.
  const stands = () => Math.round(named('heroNode')?.worldBox().y ?? 0)
  const first = stands()
  named('listView')?.getComponent(XList)?.updateAll()
  await pass(0.5)
  expect([first > 0, stands()]).toEqual([true, first])
})

test('a fight needs three line-ups that are not empty, and a next floor', async () => {
  await open('TrialRulePage')
  expect(textOf('labOwnPower')).toBe('0')
  tap('btnChallenge')
  await pass(1)
  expect(zq.module.has(UIID.PartnerFormat46Page)).toBe(true)
  tap(inFront('btnSave') as Node)
  await pass(1)
  // Saving empty line-ups gives one toast and starts no fight.
  expect([toasts, fight.mock.calls]).toEqual([[[901804]], []])
  // to be filled at once
  expect(zq.module.has(UIID.PartnerFormat46Page)).toBe(true)
  zq.net.sendMsg(Ask.gmCommand, { command: 'law 27' })
  zq.module.clear(true)
  await open('TrialRulePage')
  expect([named('btnChallenge'), player.faults]).toEqual([null, []])
})
