/*
 * Shows the daily hours in a notice and leads the player to the event. The notice carries only the
 * event's id; the model is looked up by it on each use.
 */
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { SysTipsBaseCom } from '../../../home/frame/notices/SysTipsBaseCom'
import type { RedPackRainModel } from './RedPackRainModel'

/** Tells a player in another view that greetings bring red packets now. */
export class RedPackRainTips extends SysTipsBaseCom<{ readonly id: number }> {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnGo', this.onGo)
    this.setOnClickButton('btnClose', this.removeSelf)
  }

  private get model(): RedPackRainModel {
    return models.YunModel.getModel<RedPackRainModel>(this._vdata.id)
  }

  override dataView(): void {
    this.updateRichText('richTime', [{ text: `${this.localized('yunying.meirikaiqi')}${this.model.getTimeDec()}` }])
  }

  private onGo(): void {
    // Checked again at the tap, since the hours may have ended or a fight begun meanwhile.
    if (this.model.isOpen() && !zq.layerMgr.has(UIID.FightSence)) {
      zq.module.open(UIID.ExplorePage)
      zq.module.open(this._vdata.id)
    }
    this.removeSelf()
  }
}
