/*
 * Plays one round of handing in, from the panel through the window to the world, and then compares
 * window, request, totals, red dot, bar and bag.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { EditBox, Label, type Node, ProgressBar } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import { dot, inFront, open, pass, play, sent } from '../../../playing'

const [SNOW, SNOWBALL] = [200701, 20303007] as const

const words = (name: string): string | undefined => named(name)?.getComponent(Label)?.text
const count = (): string | undefined => inFront('editBoxNum')?.getComponent(EditBox)?.text

test("snowballs are handed in for the player's own camp, limited by the bag and by the event", async () => {
  const playing = await play({ event: SNOW })
  const model = models.YunModel.getModel(SNOW)
  const lit = () => dot(model?.getRedID(1) ?? 0)
  await open('YunyingPage', { bigId: 2, actId: SNOW })
  const { player } = playing.visitor
  // Gives just the difference, so the bag ends at 60 whatever it held: with 15 there, 45 are
  // added.
  player.attempt(() => player.give([[SNOWBALL, 60 - player.count(SNOWBALL)]]))
  playing.wait(60)
  // the newest server has an even number
  expect([words('leftCont')?.slice(0, 2), words('rightCount')?.slice(0, 2)]).toEqual(['敌方', '我方'])
  // The second camp may already have snowballs, so the test compares the growth and not the total.
  const before = model?.get(3) ?? 0
  tap(named('btnOnce') as Node)
  await pass(0.6)
  // The bag has 60 but one request takes 50 at most, so the window starts at 50.
  expect([count(), lit()]).toEqual(['50', 1])
  tap(inFront('SendButton') as Node)
  await pass(0.6)
  expect([zq.module.has(UIID.SnowBallSendWin), (model?.get(3) ?? 0) - before]).toEqual([false, 50])
  expect(sent(Ask.eventAction)).toEqual([{ id: SNOW, value: '50' }])
  // Only 10 are left, fewer than the 50 that light the dot.
  expect(lit()).toBe(0)
  expect(named('leftPro')?.getComponent(ProgressBar)?.progress).toBeCloseTo(
    (model?.get(2) ?? 0) / ((model?.get(2) ?? 0) + (model?.get(3) ?? 0)),
  )
  expect(models.BagModel.getItemCount(SNOWBALL)).toBe(10)
  expect(playing.faults).toEqual([])
})
