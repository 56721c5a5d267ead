import { register } from '../../engine'
import { CompanionBattleItem } from '../lineUp/CompanionBattleItem'
import { CompanionBattleWin } from '../lineUp/CompanionBattleWin'
import { MATRICES } from '../lineUp/rules'
import type { MatrixVO } from '../MatrixVO'
import { MATRIX } from './screens'

/** Shows the three matrices of a line-up. The first one uses all its skills, the others only their support skill. */
export class MatrixBattleWin extends CompanionBattleWin<MatrixVO> {
  protected override readonly screens = MATRIX
  protected override readonly marksNext = true
  protected override readonly rules = MATRICES
  /** small enough to leave the neighbours free */
  protected override readonly figure = { scale: 0.68, actName: 'idle' }
}

export class MatrixBattleItem extends CompanionBattleItem<MatrixVO> {
  protected override readonly screens = MATRIX
  protected override readonly rules = MATRICES
}

register('MatrixBattleItem', MatrixBattleItem)
