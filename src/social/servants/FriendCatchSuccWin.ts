/*
 * Fills the success window after a servant fight with a sentence that depends on the kind of
 * success, and hides the awards if there are none.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { Award } from '../../battle_view/result/awards'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { servantRules, shareText } from './drawing'
import { Success } from './servantFights'

const WORDS = 'd3b16e'

/** Tells that a player was caught or set free. */
export class FriendCatchSuccWin extends ComSucWin {
  override initView(): void {
    super.initView()
    // Without a result the type is undefined, which leads to the words for a player set free.
    const { type, name } = this._vdata.extData?.res ?? {}
    const thing = CfgUtils.getCfgByCode(servantRules().work_award_id)?.name ?? ''
    const words =
      type === Success.caught
        ? this.localized('friend.zhengfuchenggong', [name, shareText(), thing])
        : this.localized('friend.jiejiuchengggong', name)
    this.updateRichText('labSuccess', `<color=#${WORDS}>${words}</color>`)
  }

  /** Most catches bring no awards: then the place for awards closes. */
  override showAward(given: readonly Award[]): void {
    // Runs first, so that the two lines below decide what is visible.
    super.showAward(given)
    const hasAwards = (this._vdata.awards?.length ?? 0) > 0
    this.setShown('awardName', hasAwards)
    this.setShown('aList', hasAwards)
  }
}
