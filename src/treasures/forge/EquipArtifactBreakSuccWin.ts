/*
 * Shows the news of a level breakthrough by comparing the artifact with its own state one level
 * back, then plays the headline effect.
 */
import { BEHIND_NEWS, edition, playHeadline } from '../../partners/growth/headline'
import { BaseWinComp } from '../../ui'
import { drawNews } from '../stars/EquipArtifactRefineSuccWin'
import type { TreasuredVO } from '../TreasuredVO'

/** An artifact's level has broken through. */
export class EquipArtifactBreakSuccWin extends BaseWinComp<TreasuredVO> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: artifact } = this
    // The earlier state is passed as a function, so it is worked out when drawNews asks for it.
    drawNews(this, artifact, () => artifact.getTempByLv(-1))
    playHeadline(this.get('effNode'), edition(50000118, 50000096))
  }
}
