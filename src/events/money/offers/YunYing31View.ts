import { YunUtils } from '../../../app/events/YunUtils'
import { register } from '../../../engine'
import { LimitedBuyItem, LimitedBuyView } from '../../buy/LimitedBuyView'
import { CYCLE_PACK } from '../../buy/parts'

const KIND = 31

/** Sells the packs of the running round. */
export class YunYing31View extends LimitedBuyView {
  protected override readonly timeLabel = 'labelTime'

  override updateBg(): void {
    super.updateBg()
    this.updateImg('bg_diban', pictureOf(this.actId, 'bg_diban'))
  }
}

/** Gives the path of a picture for the look of the event. */
const pictureOf = (actId: number, name: string): string =>
  `gui/yunying/img/yunying${KIND}_${YunUtils.getActCfg(actId)?.skin ?? 1}#${name}`

export class YunYing31Item extends LimitedBuyItem {
  protected override readonly parts = CYCLE_PACK

  override dataChanged(): void {
    super.dataChanged()
    this.updateImg('img_zidi', pictureOf(this.data.model.type, 'img_zidi'))
  }
}

register('YunYing31Item', YunYing31Item)
