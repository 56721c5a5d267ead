import { register } from '../../engine'
import { CompanionBattleItem } from '../lineUp/CompanionBattleItem'
import { CompanionBattleWin } from '../lineUp/CompanionBattleWin'
import { MATRICES } from '../lineUp/rules'
import type { MatrixVO } from '../MatrixVO'
import { MATRIX } from './screens'

/** Three matrices for a line-up: the first unfolds all its skills, the others help. */
export class MatrixBattleWin extends CompanionBattleWin<MatrixVO> {
  protected override readonly screens = MATRIX
  protected override readonly marksNext = true
  protected override readonly rules = MATRICES
  /** around the disc, and not over its neighbours */
  protected override readonly figure = { scale: 0.68, actName: 'idle' }
}

export class MatrixBattleItem extends CompanionBattleItem<MatrixVO> {
  protected override readonly screens = MATRIX
  protected override readonly rules = MATRICES
}

register('MatrixBattleItem', MatrixBattleItem)
