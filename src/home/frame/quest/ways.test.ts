/*
 * Follows the tutorial from each quest's step by tapping where it points, and collects the steps
 * that lead nowhere. All ways share one game, so windows are cleared before each and the guide
 * after it.
 */
import { afterEach, expect, test } from 'vitest'
import { questRows } from '../../../../world/tables/home/quests'
import { LayerType, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Node } from '../../../engine'
import { tap } from '../../../engine/testing'
import { pass, play } from '../../../playing'
import { ExplorePage } from '../../explore/ExplorePage'
import { MainTabLayer } from '../MainTabLayer'

afterEach(() => {
  ExplorePage.ins = null
})

/** controls of the idle battle and beside it */
const AT_HOME = ['FightQuickClick.btn', 'ExplorePage.btnAward', 'ExplorePage.btnTorch', 'HatchPanel.btnHatch']

/** Taps where the finger points; gives the place where the steps end. */
async function follow(step: number): Promise<number | string> {
  zq.module.clear(true)
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(1)
  zq.guide.triggerGuide(step)
  // Four taps at most, so steps that lead in a circle can't hang the test.
  for (let steps = 0; steps < 4; steps++) {
    await pass(1)
    const { control } = zq.guide.getGuideCfg(zq.guide.currGuideId) ?? {}
    const node = zq.guide.findControl(control)
    // Nothing is left to point at, so the view on top decides whether the way has arrived.
    if (!control || !node) {
      break
    }
    if (AT_HOME.includes(control)) {
      return control
    }
    tap(node)
  }
  return zq.layerMgr.getTopUI()
}

test('the way of every quest ends at a view, or at a control of the home page', async () => {
  const { faults } = await play()
  zq.layerMgr.getLayer(LayerType.Tab).addChild(new Node('frame')).addComponent(MainTabLayer).init()
  zq.guide.init()
  // the player has finished all steps of the idle stages
  zq.guide.setDoneId(Object.values(zq.cfg.get('Guide').get('Config').explore_guide).flat())
  await pass(1)
  const lost: number[] = []
  // Rows without a step add nothing, and the set follows a shared step once.
  for (const step of new Set(questRows.flatMap(({ guide_id = [] }) => guide_id))) {
    const end = await follow(step)
    // The bare home page, or no view at all, means that the player was left without a goal.
    if (end === UIID.ExplorePage || end === 0) {
      lost.push(step)
    }
    zq.guide.clearGuide()
    await pass(0.1)
  }
  expect([lost, faults]).toEqual([[], []])
})
