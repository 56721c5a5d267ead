import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'

/** pages that may stay open under a fight */
const STAYING = [
  'ExplorePage',
  'WonderLandPage',
  'AncientGodPage',
  'PeakDuelPage',
  'RankPage',
  'VideoWin',
  'ZiroDuvMeetWin',
  'TopDuelPage',
  'YunyingPage',
  'TierMatchPage',
  'TrialRulePage',
]

/** Closes the page on which a fight began, and tells which one it was: the player goes back there afterwards. */
export function leavePageBelow(scene: number): number | undefined {
  const page = zq.layerMgr.ui.openList.filter((uiid) => uiid !== scene).at(-1)
  if (page === uiidOf('ZiroDuvMeetWin')) {
    zq.gms.dispatchEvent('ZiroDuvViewActiveState', false)
  }
  if (page === undefined || STAYING.some((name) => uiidOf(name) === page)) {
    return undefined
  }
  zq.layerMgr.remove(page, true)
  return page
}
