/*
 * Binds four shared growth frames to paths under `gui/godton`; the unlock news alone is given
 * skill words, in their dark look.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { ResetFrame, StarNewsFrame, UnlockNewsFrame, UpStarFrame } from '../../growth/frames'
import { SkillWords } from '../blocks'

export default [
  prefab('gui/godton/GodtonUpStarWin', () => <UpStarFrame />),
  prefab('gui/godton/BeautyStarBreakWin', () => <StarNewsFrame />),
  prefab('gui/godton/GodtonUnLockSucWin', () => <UnlockNewsFrame skills={<SkillWords dark />} />),
  prefab('gui/godton/BeautyResetWin', () => <ResetFrame />),
]
