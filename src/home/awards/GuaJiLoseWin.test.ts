import { expect, test, vi } from 'vitest'
import { Handler } from '../../app/Handler'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { LoseUpCombatItem } from '../../battle_view/result/hints'
import { game } from '../../engine'
import { named, tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import { GuaJiLoseWin } from './GuaJiLoseWin'

test('each defeat offers its hints anew, and ends its own fight once', async () => {
  await play()
  const panel = zq.display.createNode('defeat', true, game.root).addComponent(GuaJiLoseWin)
  const open = vi.spyOn(zq.module, 'open').mockReturnValue(true)
  const ended: number[] = []
  const lose = async (fight: number): Promise<void> => {
    panel.node.active = true
    panel.onAdded({ fightType: '102', handler: Handler.create(null, () => ended.push(fight)) })
    await pass(0.5)
  }
  const takeHint = async (): Promise<void> => {
    const hint = named('upList')?.getComponentsInChildren(LoseUpCombatItem)[0]
    tap(hint?.node ?? 'no hint')
    tap(hint?.node ?? 'no hint')
    await pass(0.5)
  }
  await lose(1)
  await takeHint()
  await lose(2)
  await lose(3)
  await takeHint()
  expect(ended).toEqual([1, 3])
  expect(open.mock.calls.map(([view]) => view)).toEqual([UIID.FirstRechargePage, UIID.FirstRechargePage])
})
