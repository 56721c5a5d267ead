// The sweep of all views is a command of its own. This test sweeps a few views and checks that it finds known faults.

import { beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { Handler } from '../../app/Handler'
import { LayerType, UIConfigData, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Node } from '../../engine'
import { BaseWinComp } from '../../ui/views/BaseWinComp'
import { XButton } from '../../ui/widgets/XButton'
import { inGame } from '../home'
import { TapSweep } from './taps'

/**
 * WHO is the one request after which the sweep accepts that the tapped control has gone; BUY has
 * no such exemption.
 */
const [BUY, WHO] = [Ask.buyForThings, Ask.player]
const EFFECT = 51060802
/**
 * The body is always the same, because the sweep compares requests by id and body to find repeats.
 */
const buy = (): void => zq.net.sendMsg(BUY, { id: 1, count: 1 } as never)

/** A window with one control, and one fault. */
class FaultyWin extends BaseWinComp<{ begin(button: Node, view: FaultyWin): void }> {
  override initView(): void {
    const button = this.node.addChild(new Node('btnBuy'))
    button.setSize(200, 100)
    // The fault comes with the opening data, so it is set up afresh each time the sweep reopens
    // the view.
    this._vdata.begin(button, this)
  }

  /** a tap that goes through the game's own buttons */
  onTap(button: Node, act: () => void): void {
    button.addComponent(XButton).setOnClickHandler(Handler.create(this, act))
  }
}

/**
 * Each key must occur word for word in a finding reported by TapSweep, as the test searches for it
 * there.
 */
const faults: { [what: string]: (button: Node, view: FaultyWin) => void } = {
  'sends twice': (button) => button.on('touch-end', buy),
  'stays dead after a refusal': (button, view) => {
    // A reopened view starts with false again; within one opening, the tap after the refusal does
    // nothing.
    let isAsked = false
    view.onTap(button, () => {
      if (!isAsked) {
        isAsked = true
        buy()
      }
    })
  },
  'has gone or is locked after a refusal': (button, view) =>
    view.onTap(button, () => {
      button.active = false
      buy()
    }),
  'asks after the view was left': (button, view) => view.onTap(button, () => void zq.timer.scheduleOnce(buy, 1)),
  "never asks while an effect doesn't load": (button, view) =>
    view.onTap(button, () => {
      // The request hangs on the end of the effect. It must come later than 0.1 seconds after the
      // tap, or the sweep skips its try without files.
      const playCompeletCall = Handler.create(null, buy)
      zq.display.addSkeleton(EFFECT, view.node, { isAutoPlay: true, playCompeletCall })
    }),
  'throws when it is tapped': (button, view) =>
    view.onTap(button, () => {
      throw new Error('as it happens')
    }),
  "can't be closed": (_, view) => {
    view.close = () => {}
  },
}

const UNUSED = 99_999
let sweep: TapSweep

beforeAll(async () => {
  // With PopUp instead of UI, the sweep doesn't count the window as left by the game and does try
  // to close it.
  const row = { uiid: UNUSED, name: 'FaultyWin', layer: LayerType.PopUp, prefab: 'gui/common/HelpWin' }
  UIConfigData[UNUSED] = { ...row, cls: FaultyWin }
  // All tests share this sweep; each call empties its counters and hands over its findings.
  sweep = new TapSweep(await inGame())
})

test.each(Object.keys(faults))('finds a control that %s', async (what) => {
  const findings = await sweep.sweep('FaultyWin', [{ begin: faults[what] }])
  // Other findings may come along, since one fault can break several rules.
  expect(findings.map((one) => one.what)).toEqual(expect.arrayContaining([expect.stringContaining(what)]))
})

test('a button may disappear on the last page', async () => {
  const begin = (button: Node, view: FaultyWin) =>
    view.onTap(button, () => {
      button.active = false
      zq.net.sendMsg(WHO, { role_id: '1' } as never)
    })
  expect(await sweep.sweep('FaultyWin', [{ begin }])).toEqual([])
})

test.each(['TimeTracWin', 'LimitedCoinBuyWin', 'BagUseOneKeyWin', 'MailWin'])(
  '%s stands a bad connection',
  async (view) => {
    expect(await sweep.sweep(view)).toEqual([])
  },
)

test('a second player in the same process also reaches the home page', async () => {
  // Both rounds use the same zq, so the second meets whatever the first has left there.
  for (const _ of ['first', 'next']) {
    const robot = await inGame()
    zq.module.open(UIID.ExplorePage)
    await robot.wait(1)
    expect(zq.layerMgr.isOpening).toBe(false)
  }
})
