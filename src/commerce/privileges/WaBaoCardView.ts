import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { TREASURE_CARD } from '../../welfare/WelfareVal'
import { GoodsCardPanel } from './GoodsCardPanel'

/** Sells the card for treasure digging. */
export class WaBaoCardView extends GoodsCardPanel {
  protected readonly id = TREASURE_CARD
  protected readonly tab = 32

  protected get row() {
    return models.WelfareModel.getWaBaoCfg(TREASURE_CARD)
  }

  protected override get privilege(): string {
    return this.localized('privilege.digs', [zq.cfg.get('Privilege').get('Mine').get(TREASURE_CARD)?.mine])
  }
}

register('WaBaoCardView', WaBaoCardView)
