/*
 * Registers two tabs that take their events and redrawing from TreasureTab and draw nothing of
 * their own.
 */
import { register } from '../../engine'
import { TreasureTab } from './TreasureTab'

/** The essence of the current treasure. */
export class EquipArtifactEssenceView extends TreasureTab {
  protected override drawTreasure(): void {}
}

/** Its spirits. */
export class EquipArtifactSpiritView extends TreasureTab {
  protected override drawTreasure(): void {}
}

register('EquipArtifactEssenceView', EquipArtifactEssenceView)
register('EquipArtifactSpiritView', EquipArtifactSpiritView)
