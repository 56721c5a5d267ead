/*
 * Shows how long awards have gathered, what they are, and lets the player claim them. The two
 * times are worked out afresh from the model each second, but the awards have to be requested,
 * once on opening and then at intervals. FusangTreeProxy puts the awards it receives into the
 * model, and drawStore reads them from there. A successful claim closes the window and empties the
 * model's list.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { Currency } from '../../app/items/GlobalConst'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, XButton } from '../../ui'
import { FusangTreeModel } from './FusangTreeModel'

const ASK = Ask.treeGathered
const CLAIM = Ask.takeTreeGathered
const ASK_EVERY = 60
const EFFECT = 51001005
const EFFECT_SECONDS = 0.1

/** Shows the awards that have gathered on the tree. */
export class FusangTreeOnlineAwardWin extends BaseWinComp<undefined> {
  private seconds = 0

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.onResActionSuc(CLAIM, this.leaveEmpty)
    this.setOnClickButton('btnOffline', this.claim)
  }

  override initView(): void {
    this.updateImg('imgEffic', CfgUtils.getIconByCode(Currency.LingQi))
    this.tellTimes()
    this.keepDrawn(this.drawStore)
    this.scheduleOnce(() => {
      zq.display.addSkeleton(EFFECT, this.get('effNode'), { isAutoPlay: true, loop: true })
    }, EFFECT_SECONDS)
    this.ask()
  }

  private ask(): void {
    // Restarting the count here means that a request on opening and one from the timer are both
    // followed by 60 full ticks.
    this.seconds = 0
    this.reqModuleAction(ASK, {})
  }

  private onSecond(): void {
    this.tellTimes()
    if (++this.seconds >= ASK_EVERY) {
      this.ask()
    }
  }

  private tellTimes(): void {
    const model = FusangTreeModel.ins
    const left = model.getLeftOfflineTime()
    this.updateLabel('labOnline', DateUtils.getFormatBySecond1(model.getOnlineTime()))
    this.updateLabel('labOffline', left > 0 ? DateUtils.getFormatBySecond1(left) : this.localized('explore.full'))
  }

  private drawStore(): void {
    const gathered = FusangTreeModel.ins.gjAwards.map(({ key, value }): ItemPair => [key, value])
    this.updateXList('listAward', GameUtils.createProps(gathered))
    // With nothing gathered the button is disabled, so claim isn't reached with an empty list.
    this.get('btnOffline', XButton)?.setClickEnable(gathered.length > 0, true)
  }

  private claim(): void {
    const { get_limit } = FusangTreeModel.ins.getCfg('Config')
    // Both sides are in seconds. Below the limit only a toast with that limit appears and nothing
    // is sent.
    if (FusangTreeModel.ins.getOnlineTime() < get_limit) {
      zq.module.toast('explore.cannot_get_offline', true, [get_limit])
    } else {
      this.reqModuleAction(CLAIM, { msg: 0 })
    }
  }

  private leaveEmpty(): void {
    this.close()
    // The model outlives the window, so without this the claimed awards would still be listed at
    // the next opening, until new ones arrived.
    FusangTreeModel.ins.setGjAwards([])
  }
}
