/*
 * Ties the shared result window to the tree; ClimbSuccWin does the work.
 */
import { ClimbSuccWin } from '../climb/ClimbSuccWin'
import { tree } from '../climb/climbs'

export class FusangTreeSuccWin extends ClimbSuccWin {
  protected readonly climb = tree
}
