import { expect, test } from 'vitest'
import { UIConfigData, UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { game } from '../engine'
import { ZqNative } from '../net/host/ZqNative'
import { open, pass, play } from '../playing'

const openViews = () => zq.layerMgr.openList.map((uiid) => UIConfigData[uiid]?.name)
const FORCED = { force: true, update_for: 1 }

test('the back key takes the way out of the view in front, and none that the player would not have', async () => {
  const { faults } = await play()
  ZqNative.init()
  const cases: readonly (readonly [view: ViewName, data: unknown, left: readonly string[]])[] = [
    ['BagWin', undefined, []],
    ['PartnerPage', undefined, []],
    ['ChatWin', undefined, []],
    ['AlertWin', { content: '?', sureObj: {} }, []],
    ['ForceUpdateWin', { ...FORCED, force: false }, []],
    ['ForceUpdateWin', FORCED, ['ForceUpdateWin']],
    ['NetErrorWin', { dec: '?', single: true }, ['NetErrorWin']],
    ['FightSence', null, ['FightSence']],
    ['TierMatchingWin', undefined, ['TierMatchingWin']],
    ['QuestionPage', undefined, ['QuestionPage', 'QuestionCountdownWin']],
  ]
  for (const [view, data, left] of cases) {
    zq.module.clear(true)
    await open(view, data)
    game.events.emit('back', 'Escape')
    await pass(0.5)
    expect(openViews(), view).toEqual(left)
  }
  zq.module.remove(UIID.QuestionCountdownWin)
  game.events.emit('back', 'Escape')
  await pass(1)
  expect(openViews()).toEqual(['QuestionPage', 'AlertWin'])
  game.events.emit('back', 'Escape')
  await pass(0.5)
  expect([openViews(), faults]).toEqual([['QuestionPage'], []])
})
