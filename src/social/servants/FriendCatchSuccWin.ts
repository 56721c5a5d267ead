import { CfgUtils } from '../../app/cfg/CfgUtils'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { servantRules, shareText } from './drawing'
import { Success } from './servantFights'

const [TALL, SHORT] = [100, 40]
const WORDS = 'd3b16e'

/** Somebody was caught, or set free. */
export class FriendCatchSuccWin extends ComSucWin {
  override initView(): void {
    super.initView()
    const { type, name } = this._vdata.extData?.res ?? {}
    const thing = CfgUtils.getCfgByCode(servantRules().work_award_id)?.name ?? ''
    const words =
      type === Success.caught
        ? this.localized('friend.zhengfuchenggong', [name, shareText(), thing])
        : this.localized('friend.jiejiuchengggong', name)
    this.updateRichText('labSuccess', `<color=#${WORDS}>${words}</color>`)
    const hasAwards = (this._vdata.awards?.length ?? 0) > 0
    this.setShown('labNull', false)
    // the words stand in its place
    this.updateLabel('awardName', '')
    this.get('aList', { height: hasAwards ? TALL : SHORT })
  }
}
