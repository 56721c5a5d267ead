// Views of the tree that only differ by their climb.
import { register } from '../../engine'
import { ClimbAwardWin } from '../climb/ClimbAwardWin'
import { ClimbFloorWin } from '../climb/ClimbFloorWin'
import { ClimbPowerBuyWin } from '../climb/ClimbPowerBuyWin'
import { ClimbRecordItem, ClimbRecordWin } from '../climb/ClimbRecordWin'
import { ClimbShowPage } from '../climb/ClimbShowPage'
import { tree } from '../climb/climbs'

/**
 * The exported names equal the view names in feature.ts, which loads this one module for five of
 * them, so keep both in step.
 */
export class FusangTreeLevelInfoWin extends ClimbFloorWin {
  protected readonly climb = tree
}
export class FusangTreePowerBuyWin extends ClimbPowerBuyWin {
  protected readonly climb = tree
}
export class FusangTreeShowPage extends ClimbShowPage {
  protected readonly climb = tree
}
/**
 * Sets no climb, unlike its neighbours; what it shows comes with the data it is opened with.
 */
export class FusangTreeAwardWin extends ClimbAwardWin {}
export class FusangTreeRecordWin extends ClimbRecordWin {
  protected readonly climb = tree
}
export class FusangTreeRecordItem extends ClimbRecordItem {
  protected readonly climb = tree
}

// The row is no view of its own, so it is registered by name when this module loads.
register('FusangTreeRecordItem', FusangTreeRecordItem)
