import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { Samples } from '../../samples'
import { ActLoopModel } from './ActLoopModel'
import { LOOP_GROUPS } from './groups'

/** Opens all blessed lands, which otherwise run in turns. Each has its own picture. */
function openLands(): number[] {
  const model = ActLoopModel.ins
  const end = zq.timer.getServerTime() + 86_400
  const events = model
    .getCfg()
    .get('Config')
    .sort.filter((id) => model.getIsOpenById(id) || hasQuests(id))
  model.openActivity = events.map((key) => ({ key, value: end }))
  return model.getTabInfo().flatMap(({ idx, type }) => (LOOP_GROUPS[idx]?.panel === 'land' ? type : []))
}
const hasQuests = (id: number): boolean => ActLoopModel.ins.getCfg().get('Quest').get(id) !== null

export const samples: Samples = {
  // the tab of each group, and parts of the weekly one
  ActLoopPage: () => [9, 1, 3, 11, ...openLands()].map((tabIdx) => ({ tabIdx })),
  ActLoopTreePage: () => {
    storage.set('FusangTreeShowFirstYueKa', 1)
    return [undefined]
  },
}
