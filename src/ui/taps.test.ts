// One tap asks once: until the server has answered, its control takes no other one.

import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { openAlertWin } from '../app/items/alerts'
import type { TestNet } from '../app/testing'
import { zq } from '../app/zq'
import { game, Label, Node } from '../engine'
import { advance, named, settled, tap, tapAtOnce } from '../engine/testing'
import '../features'
import { useTables } from '../app/cfg/testing'
import { playFirst, playThen } from './playFirst'
import { testScreens } from './testing'
import { BaseViewComp } from './views/BaseViewComp'
import { Turns } from './views/Turns'
import { XButton } from './widgets/XButton'

const BUY = Ask.buyForThings
let net: TestNet

beforeEach(async () => {
  net = await testScreens()
  useTables({ Basics: { Basics: { rule_size: [400, 900] } }, Systemopen: { Color: {} }, Tips: { Tips: [] } })
})

/** beside all windows */
function button(act: () => void, x = -300): XButton {
  const node = game.root.addChild(new Node('btn'))
  node.setSize(100, 100)
  node.setPosition(x, -560)
  const made = node.addComponent(XButton)
  made.setOnClickHandler({ runWith: act, recover() {} } as never)
  advance(0.1)
  return made
}

const buy = () => zq.net.sendMsg(BUY, {} as never)
const answers: { [way: string]: () => void } = {
  done: () => net.receive(Tell.done, { req_id: BUY }),
  refused: () => net.receive(Tell.tip, { req_id: BUY, id: 0, params: [] }),
  lost: () => zq.gms.dispatchEvent('GameServerDisConnect', undefined as never),
  'never answered': () => advance(10),
}

test.each(Object.keys(answers))('a control waits until its request is %s', async (way) => {
  const { node } = button(buy)
  tap(node)
  advance(0.2)
  tap(node)
  expect(net.sent).toHaveLength(1)
  answers[way]?.()
  advance(0.5)
  tap(node)
  expect(net.sent).toHaveLength(2)
})

test('a phone whose clock is put back keeps its controls', () => {
  const { node } = button(buy)
  tap(node)
  answers.done?.()
  const now = game.clock.wall()
  vi.spyOn(game.clock, 'wall').mockReturnValue(now - 600_000)
  advance(0.5)
  tap(node)
  vi.restoreAllMocks()
  expect(net.sent).toHaveLength(2)
})

test('two quick taps count as one, also after a fast answer; answers to the same kind of request are told apart; a quick button never waits', () => {
  const [draw, claim] = [button(buy), button(buy, 300)]
  tap(draw.node)
  tap(claim.node)
  net.receive(Tell.done, { req_id: BUY })
  advance(0.5)
  tap(claim.node)
  expect(net.sent).toHaveLength(2)
  tap(draw.node)
  expect(net.sent).toHaveLength(3)
  claim.setQuick()
  tap(claim.node)
  tap(claim.node)
  expect(net.sent).toHaveLength(5)
})

test('a tap during a long frame of a busy phone is not taken for a long press', () => {
  const heard: string[] = []
  const made = button(() => heard.push('tapped'))
  const onHeld = { runWith: () => heard.push('held'), recover() {} } as never
  made.setOnClickHandler(onHeld, undefined, 2)
  const { x, y } = made.node.worldPosition
  const press = (wait: () => void) => {
    game.touch.begin(1, x, y)
    wait()
    game.touch.end(1, x, y)
    advance(1)
  }
  const before = game.clock.now()
  press(() => void vi.spyOn(game.clock, 'now').mockReturnValue(before + 700))
  vi.restoreAllMocks()
  press(() => advance(0.7))
  expect(heard).toEqual(['tapped', 'held'])
})

test('a wheel turns while an answer is late, and the player is told when the answer was lost with the connection', async () => {
  const { node } = button(buy)
  const toast = vi.spyOn(zq.module, 'toast')
  const turns = () => named('wheel') !== null
  const wait = async (seconds: number) => {
    advance(seconds)
    await settled()
    advance(0.1)
  }
  zq.net.sendMsg(Ask.heartbeat, {} as never)
  await wait(1)
  expect(turns()).toBe(false)
  tap(node)
  await wait(0.5)
  expect(turns()).toBe(false)
  await wait(0.5)
  expect(turns()).toBe(true)
  answers.lost?.()
  await wait(0.1)
  expect([turns(), toast.mock.calls]).toEqual([false, [['common.askedInVain', true]]])
})

test('a question is left out only after the player has agreed to it, and its button waits for the answer', async () => {
  const { node } = button(() => openAlertWin({ content: 'pay?', rememberKey: 'pays', sureObj: { func: buy } }))
  const answer = async (choice: string) => {
    tap(node)
    advance(0.5)
    await settled()
    advance(0.5)
    tap('toggle')
    tap(choice)
    advance(0.5)
  }
  await answer('btnCancel')
  expect(net.sent).toHaveLength(0)
  await answer('btnSure')
  expect(net.sent).toHaveLength(1)
  tap(node)
  expect(net.sent).toHaveLength(1)
  net.receive(Tell.done, { req_id: BUY })
  advance(0.5)
  tap(node)
  expect(net.sent).toHaveLength(2)
})

test('taps on a question that has just opened are ignored, also on the next question', async () => {
  openAlertWin({ content: 'pay?', sureObj: { func: buy } })
  openAlertWin({ content: 'pay more?', sureObj: { func: buy } })
  const tapOn = async (times: number): Promise<number> => {
    for (let quick = 0; quick < times; quick++) {
      await settled()
      if (named('btnSure')) {
        tapAtOnce('btnSure')
      }
      advance(0.1)
    }
    return net.sent.length
  }
  // quick taps after the first answer do not answer the second question
  expect([await tapOn(4), await tapOn(12)]).toEqual([0, 1])
  advance(0.5)
  expect(await tapOn(1)).toBe(2)
})

test('a finger that taps on raises the last single levels, too, but does not come to a break by that', () => {
  const node = game.root.addChild(new Node('btnUp')).setSize(100, 100)
  const words = node.addChild(new Node('xtxt')).addComponent(Label)
  const button = node.addComponent(XButton)
  let taps = 0
  button.onClick.on('click', () => taps++)
  advance(1)
  const heard = ['修炼5重', '修炼', '升10级', '升级', '突破'].map((text) => {
    advance(text.startsWith('升10') ? 1 : 0.3)
    words.text = text
    taps = 0
    tapAtOnce(node)
    return taps
  })
  expect(heard).toEqual([1, 1, 1, 1, 0])
})

test('taps that are faster than the answers are carried out in turn, also after one that asks for nothing', () => {
  const view = game.root.addChild(new Node('page')).addComponent(BaseViewComp)
  const turns = new Turns<string>(view)
  const acts: string[] = []
  const take = (thing: string, act = () => {}) =>
    turns.take(thing, () => {
      acts.push(thing)
      act()
    })
  advance(0.1)
  take('first', buy)
  take('full')
  take('last', buy)
  expect(acts).toEqual(['first'])
  answers.done?.()
  expect(acts).toEqual(['first', 'full', 'last'])
})

test('a request after an animation is sent once, also when the animation never ends, and not after the player has left', () => {
  const page = game.root.addChild(new Node('page'))
  const view = page.addComponent(BaseViewComp)
  advance(0.1)
  let isFree = true
  let over = () => {}
  const free = () => {
    isFree = true
  }
  const begin = () => {
    isFree = false
    const play = (done: () => void) => {
      over = done
    }
    playFirst(view, { play, ask: buy, free })
  }
  begin()
  over()
  over()
  expect([net.sent.length, isFree]).toEqual([1, true])
  begin()
  advance(3.1)
  expect([net.sent.length, isFree]).toEqual([2, true])
  begin()
  page.active = false
  over()
  page.active = true
  advance(4)
  expect([net.sent.length, isFree]).toEqual([2, true])
})

test('the step after an animation comes once, also when the animation never ends, and waits while the page is hidden', () => {
  const page = game.root.addChild(new Node('page'))
  const view = page.addComponent(BaseViewComp)
  advance(0.1)
  let follows = 0
  let over = () => {}
  const begin = () =>
    playThen(
      view,
      (done) => {
        over = done
      },
      () => void follows++,
    )
  begin()
  over()
  advance(4)
  expect(follows).toBe(1)
  begin()
  page.active = false
  advance(4)
  expect(follows).toBe(1)
  page.active = true
  advance(3.1)
  over()
  expect(follows).toBe(2)
  begin()
  page.destroy()
  over()
  expect(follows).toBe(2)
})
