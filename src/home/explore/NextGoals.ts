import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { shine } from '../../ui/display/shine'
import { ExploreModel } from '../ExploreModel'
import { GIFT_WAITS } from '../entries/rows'
import type { ExplorePage } from './ExplorePage'
import { isOpen } from './openViews'

const LOTTERY_EFFECT = 51001072
/** the function icon of the foretelling itself */
const FORETELL_ICON = 208
const FORETELL_RED = 702501

/** Shows the player's next goals: the lottery of passed stages, and the next feature that opens. */
export class NextGoals {
  constructor(private readonly page: ExplorePage) {}

  /** Shows the lottery with the stage that it needs. */
  readonly drawLottery = (): void => {
    const { page } = this
    const { lotterInfo } = ExploreModel.ins
    const row =
      lotterInfo && isOpen('ExpLotteryWin')
        ? zq.cfg
            .get('Box')
            .get('Box')
            .get(lotterInfo.id ?? 0)
        : null
    const stage = row?.explore ?? 0
    page.setShown('btnTkAward', stage > 0)
    if (stage > 0) {
      page.updateLabel('labNextTk', page.localized('explore.lottery_enter', [stage]))
      shine(page.get('tongGuan'), LOTTERY_EFFECT)
    }
  }

  readonly drawForetold = (): void => {
    const { page } = this
    const model = models.ForetellModel
    const [next] = isOpen('ExpForetellWin') ? model.getCfgs() : []
    const isReady = next !== undefined && model.isReady(next)
    // claimed features come last: if the first one is claimed, nothing is left to open
    const isShown = next !== undefined && !model.isClaimed(next)
    const button = page.setShown('btnForetell', isShown)
    const icon = isShown ? `picture@foretell/${next.icon ?? next.system}_zh` : `picture@functionicon/${FORETELL_ICON}`
    page.updateImg(button?.find('icon/imgIcon'), icon)
    page.updateLabel(button?.getChild('xtxt'), isShown ? (next.dec ?? '') : '')
    page.bindRed(FORETELL_RED, undefined, 'btnForetell')
    shine(button?.getChild('boxSke'), isReady ? GIFT_WAITS : 0)
  }
}
