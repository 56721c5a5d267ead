/*
 * Lists a hall's packs and sends a purchase down one of two ways. The view adds its hall to the
 * data of each cell, so one cell class serves both halls. The cell turns this data into the `Pack`
 * that `PackCell` draws. On buying, a pack paid with items opens the hall's purchase window, where
 * the player sets a count, while other packs go straight to `ChargeModel`.
 */
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { PAID_WITH_THINGS, type Pack, PackCell } from '../../../commerce/PackCell'
import { register } from '../../../engine'
import type { HallPack } from './HallPackModel'
import { HallView } from './HallView'
import { fairyHall, type Hall, monkeyHall } from './halls'

/** marks of a `PackCell` */
const [MUST, WORTH] = [1, 2] as const
/** tag of packs with the mark "good value"; all others are a must */
const WORTH_TAG = 1

interface HallGoods extends HallPack {
  readonly hall: Hall
}

/** Sells the packs of a hall for money or items, or gives them for free. */
abstract class HallPackView extends HallView {
  override initShow(): void {
    this.keepDrawn(this.drawPacks)
    this.showTimeLeft()
  }

  private drawPacks(): void {
    const { hall } = this
    const isLeft = ({ cfg }: HallPack) => hall.packs.leftOf(cfg) > 0
    const packs = hall.packs.packs.map((pack): HallGoods => ({ ...pack, hall }))
    // Two filters keep the configured order within both groups: if A of A, B, C is sold out, the
    // list is B, C, A.
    this.updateXList('listView', [...packs.filter(isLeft), ...packs.filter((pack) => !isLeft(pack))])
  }
}

export class DemonMonkeyLimitBuyView extends HallPackView {
  protected override readonly hall = monkeyHall
}

export class FairyDemonLimitBuyView extends HallPackView {
  protected override readonly hall = fairyHall
}

export class HallPackItem extends PackCell<HallGoods> {
  protected override packOf({ cfg, tag, hall }: HallGoods): Pack {
    // The two numberings differ: tag 1 becomes mark 2, another tag becomes mark 1, and 0 stays 0.
    const mark = tag && (tag === WORTH_TAG ? WORTH : MUST)
    return { cfg: { ...cfg, buy_time: cfg.buy_time ?? 0 }, bought: hall.packs.getBought(cfg.id), tag: mark }
  }

  protected override limitWords(pack: Pack): string {
    return pack.cfg.buy_time ? super.limitWords(pack) : ''
  }

  protected override buy({ cfg, bought }: Pack): void {
    if (cfg.type === PAID_WITH_THINGS && cfg.currency) {
      zq.module.open(UIID[this.data.hall.purchase], { id: cfg.id })
    } else {
      models.ChargeModel.getGiftByChargeId(cfg.id, bought)
    }
  }
}

register('HallPackItem', HallPackItem)
