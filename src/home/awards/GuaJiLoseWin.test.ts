/*
 * Checks the defeat panel inside a running game: its hints, its advice and its treatment of early
 * taps. Each test adds the panel to the root itself and reuses it for several defeats through
 * `onAdded`, as leaving only hides it. Time moves through `pass`, which lets loading and tweens go
 * on between steps, and views that a tap would open are caught by a spy.
 */
import { expect, test, vi } from 'vitest'
import { newcomer } from '../../../world/testing'
import { Handler } from '../../app/Handler'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { LoseUpCombatItem } from '../../battle_view/result/hints'
import { game, Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import { BaseButton, XButton } from '../../ui'
import { GuaJiLoseWin } from './GuaJiLoseWin'

test('each defeat shows new hints, and ends its own fight once', async () => {
  await play()
  const panel = zq.display.createNode('defeat', true, game.root).addComponent(GuaJiLoseWin)
  const open = vi.spyOn(zq.module, 'open').mockReturnValue(true)
  const ended: number[] = []
  const lose = async (fight: number): Promise<void> => {
    // Leaving a defeat switches the node off, so each new one has to switch it on again.
    panel.node.active = true
    panel.onAdded({ fightType: '102', handler: Handler.create(null, () => ended.push(fight)) })
    await pass(0.5)
  }
  const takeHint = async (): Promise<void> => {
    const hint = named('upList')?.getComponentsInChildren(LoseUpCombatItem)[0]
    tap(hint?.node ?? 'no hint')
    // The second tap starts its own press animation, but by its end the first has taken the lost
    // wave away, so it leads nowhere.
    tap(hint?.node ?? 'no hint')
    await pass(0.5)
  }
  await lose(1)
  await takeHint()
  await lose(2)
  // Comes while defeat 2 is still waiting: the panel gives up the handler of 2 without running it.
  await lose(3)
  await takeHint()
  // 2 is missing because it was replaced, and 1 and 3 appear once each in spite of the double
  // taps.
  expect(ended).toEqual([1, 3])
  expect(open.mock.calls.map(([view]) => view)).toEqual([UIID.FirstRechargePage, UIID.FirstRechargePage])
})

test('after a defeat free advice comes first: idle partners are placed, and all are raised', async () => {
  const { visitor } = await play(newcomer)
  const panel = zq.display.createNode('defeat', true, game.root).addComponent(GuaJiLoseWin)
  const advice = async (): Promise<string | undefined> => {
    panel.node.active = true
    panel.onAdded({ fightType: '102', handler: Handler.create(null, () => {}) })
    await pass(0.5)
    const button = named('btnAdvice')
    return button?.getComponent(XButton)?.label?.text
  }
  const open = vi.spyOn(zq.module, 'open').mockReturnValue(true)
  expect(await advice()).toBe('灵气够用，去给主角升级')
  tap('btnAdvice')
  await pass(0.2)
  expect(open.mock.calls.map(([view]) => view)).toEqual([UIID.PartnerPage])
  // at first only the hero can be raised
  const partners = vi.spyOn(models.CardModel, 'onGetCardCanUpLvByCode')
  // Makes every card count as fit to be raised, which moves the advice on from the hero to the
  // partners.
  partners.mockImplementation(() => ({ canUp: true }) as ReturnType<typeof models.CardModel.onGetCardCanUpLvByCode>)
  expect(await advice()).toBe('灵气够用，去给异兽升级')
  // Restored before the next step, so that the model judges the new partner by its real state.
  partners.mockRestore()
  // The gift leaves one partner without a place, and that advice now comes before raising anyone.
  visitor.player.attempt(() => visitor.player.give([[12000300, 1]]))
  await pass(1)
  expect(await advice()).toBe('还有1只异兽闲着，快请上阵')
  // Replaced by an empty function: the test only counts that the placement was asked for.
  const line = vi.spyOn(models.FormModel, 'startFormat').mockImplementation(() => {})
  tap('btnAdvice')
  await pass(0.2)
  expect([line.mock.calls.length, panel.node.active]).toEqual([1, false])
})

test('an early tap beside the panel reaches the view below; a later one only closes the panel', async () => {
  await play()
  // Stands in for a button of the page below. It lies away from the middle, where a touch meets
  // the panel's dark layer.
  const below = game.root.addChild(new Node('below').setSize(100, 100))
  const meant = vi.fn()
  below.setPosition(0, 500)
  below.addComponent(BaseButton).setOnClickHandler(Handler.create(null, meant))
  const panel = zq.display.createNode('defeat', true, game.root).addComponent(GuaJiLoseWin)
  const tapAfter = async (seconds: number): Promise<unknown[]> => {
    panel.node.active = true
    panel.onAdded({ fightType: '102', handler: Handler.create(null, () => {}) })
    await pass(seconds)
    // Cleared just before the touch, so each result counts only the taps of its own round.
    meant.mockClear()
    game.touch.begin(1, below.worldPosition.x, below.worldPosition.y)
    await pass(0.1)
    game.touch.end(1, below.worldPosition.x, below.worldPosition.y)
    return [meant.mock.calls.length, panel.node.active]
  }
  // At 0.3 seconds the tap is within the first 1000 milliseconds: it reaches the button below and
  // closes the panel too.
  expect(await tapAfter(0.3)).toEqual([1, false])
  // At 1.5 seconds the panel keeps the tap to itself. Both times are well below the 5 seconds
  // after which it would close on its own.
  expect(await tapAfter(1.5)).toEqual([0, false])
})
