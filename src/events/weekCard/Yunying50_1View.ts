import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BaseItem } from '../../ui'
import { YunBasePanel } from '../YunBasePanel'
import type { Yunying50Model } from './Yunying50Model'

/** format of a date without the time */
const DAY = 3

/** Shows the opened letter. */
export class Yunying50_1View extends YunBasePanel<Yunying50Model> {
  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/draws/${this.actId}`)
  }

  override initEvents(): void {
    this.setOnClickButton('CloseButton', this.close)
  }

  override initShow(): void {
    const { envelope } = this.actModel
    const [award] = envelope.award
    const start = Number(models.YunModel.getActOpenData(this.actId)?.start_time ?? 0)
    this.updateLabel('Content', envelope.tes)
    this.updateLabel('Time', DateUtils.getFormatBySecond8(start, DAY))
    this.get('BaseItem', BaseItem, { data: award && GameUtils.createOneProp(award) })
    this.keepAsked(this.claim)
  }

  private claim(): void {
    if (!this.actModel.gotReward) {
      zq.proxy.yunProxy.reqAction({ id: this.actId })
    }
  }
}
