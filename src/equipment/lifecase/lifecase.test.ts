import { beforeAll, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named, tap } from '../../engine/testing'
import type { CardVO } from '../../partners/CardVO'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import type { LifeCaseVO } from '../LifeCaseVO'

const RISE = Ask.raiseLifeCase
let player: Playing

beforeAll(async () => {
  player = await play()
})

const core = () =>
  (models.CardModel.getAllCards() as CardVO[])
    .map((card) => card.getLifeCase())
    .find((one) => one && !one.isFullLv()) as LifeCaseVO

test('the next raise waits for the answer to the last one, and is sent only if the player can pay', async () => {
  const window = await open('LifeCaseWin', core())
  player.isUnanswered = true
  const rise = async () => {
    tap(named('btnUp', window) as NonNullable<ReturnType<typeof named>>)
    await pass(1)
  }
  await rise()
  tap(inFront('btnSure') as NonNullable<ReturnType<typeof inFront>>)
  await pass(0.5)
  await rise()
  expect([sent(RISE).length, zq.module.has(UIID.LifeCaseAlertWin)]).toEqual([1, false])

  player.isUnanswered = false
  await pass(10)
  const [[material = 0] = []] = core().getNextLvCfg()?.upgrade_cost ?? []
  player.net.receive(Tell.thing, { code: material, count: '0' })
  await rise()
  expect([zq.module.has(UIID.LifeCaseAlertWin), zq.module.has(UIID.ItemGetWayWin)]).toEqual([false, true])
})
