/*
 * Supplies the id, tab and config row of one card to GoodsCardPanel, which draws and sells it, and
 * registers the class by name.
 */
import { models } from '../../app/registry'
import { register } from '../../engine'
import { TREE_CARD } from '../../welfare/WelfareVal'
import { GoodsCardPanel } from './GoodsCardPanel'

/** The card of the tree. */
export class FusangTreeCardView extends GoodsCardPanel {
  protected readonly id = TREE_CARD
  protected readonly tab = 39

  protected get row() {
    return models.WelfareModel.getFusangTreeCfg(TREE_CARD)
  }
}

register('FusangTreeCardView', FusangTreeCardView)
