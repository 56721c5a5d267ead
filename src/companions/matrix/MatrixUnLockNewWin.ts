/*
 * Adapts the shared showcase to matrices, building the one it shows from its code alone, without a
 * star.
 */
import { CompanionShowcase } from '../growth/CompanionShowcase'
import { MatrixVO } from '../MatrixVO'

export class MatrixUnLockNewWin extends CompanionShowcase<MatrixVO> {
  protected override readonly folder = 'matrix'
  protected override readonly seen = 'CloseNewMatrixWin'
  protected override readonly figure = { scale: 0.5 }

  protected override make(code: number): MatrixVO {
    return new MatrixVO({ code })
  }
}
