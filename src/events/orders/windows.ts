/*
 * Binds the pass windows to their events: the level window needs only the pass type, and the
 * buying window adds the event's own pictures. Both rest on the passes that the imported kinds
 * register.
 */
import { PassOfferWin } from '../../welfare/goals/passOffer'
import { OrderEvent } from '../../welfare/goals/passTypes'
import { PassWin } from '../../welfare/goals/passWindow'
import './kinds'

export class NvWaBuTianOrderWin extends PassWin {
  protected readonly passType = OrderEvent.nvWa
}

export class PanGuChuangShiOrderWin extends PassWin {
  protected readonly passType = OrderEvent.panGu
}

/** Offers the pass, with the event's own pictures. */
abstract class OrderBuyWin extends PassOfferWin {
  /**
   * The keys are names of image nodes in the buying window's layout, which leaves those images
   * empty.
   */
  protected abstract readonly pictures: { readonly [place: string]: string }

  override initView(): void {
    // The base sets up the window first, and the event's pictures are applied afterwards.
    super.initView()
    for (const [place, picture] of Object.entries(this.pictures)) {
      this.updateImg(place, picture)
    }
  }
}

export class NvWaBuTianOrderBuyWin extends OrderBuyWin {
  protected readonly pictures = {
    bg: 'sevengoal4#bg_nvwazhanl',
    imgIcon: 'privilege5#icon_tubiao5',
    imgTitle: 'sevengoal4#icon_zl_nw',
  }
}

export class PanGuChuangShiOrderBuyWin extends OrderBuyWin {
  protected readonly pictures = {
    bg: 'sevengoal6#bg_card_5',
    imgIcon: 'sevengoal6#icon_tubiao',
    imgTitle: 'sevengoal6#img_pangu',
  }
}
