/*
 * Ties the shared climb proxy to the tower's own description.
 */
import { ClimbProxy } from '../climb/ClimbProxy'
import { tower } from '../climb/climbs'

export class TrialTowerProxy extends ClimbProxy {
  protected readonly climb = tower
}
