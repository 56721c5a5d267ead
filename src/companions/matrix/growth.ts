// Windows around the stars of a matrix.
import { CompanionStarNews } from '../growth/CompanionStarNews'
import { CompanionUnlockNews } from '../growth/CompanionUnlockNews'
import { CompanionUpStarWin } from '../growth/CompanionUpStarWin'
import type { MatrixVO } from '../MatrixVO'
import { drawSupportSkills } from '../skills'
import { MATRIX } from './screens'

export class MatrixUpStarWin extends CompanionUpStarWin<MatrixVO> {
  protected override readonly screens = MATRIX
}

/**
 * Opened under the view name `MatrixStarBreakWin`, with the matrix as it is after its rise.
 */
export class MatrixUpStarSucWin extends CompanionStarNews<MatrixVO> {
  protected override readonly screens = MATRIX
}

export class MatrixUnLockSucWin extends CompanionUnlockNews<MatrixVO> {
  protected override readonly screens = MATRIX

  override initView(): void {
    super.initView()
    // Drawn in addition to what the base shows. The picture's name is built from the code: 7 would
    // give `picture@matrix/7_c`.
    this.updateImg('imgFull', `picture@matrix/${this._vdata.code}_c`, false)
  }

  protected override drawSkills(matrix: MatrixVO): void {
    drawSupportSkills(this, matrix)
  }
}
