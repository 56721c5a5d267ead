/*
 * Fills the shared companion page with what is special to matrices: the tab, the panel, the cell,
 * the figure and the skills. The page finds its panel by the name in `panel`, so that name has to
 * match the registered one.
 */
import { UIID } from '../../app/registry'
import { register } from '../../engine'
import { RoleVal } from '../../role/RoleVal'
import type { MatrixVO } from '../MatrixVO'
import { CompanionBaseItem } from '../page/CompanionBaseItem'
import { CompanionPage } from '../page/CompanionPage'
import { CompanionPanel, type Figure } from '../page/CompanionPanel'
import { drawSupportSkills } from '../skills'
import { MATRIX } from './screens'

/** All matrices. */
export class MatrixInfoPage extends CompanionPage {
  protected override readonly tab = { img: 'fz', rdID: RoleVal.Red.matrix, mod: `${UIID.RoleInfoPage}#6` }
  protected override readonly panel = 'MatrixInfoPanel'
}

export class MatrixInfoPanel extends CompanionPanel<MatrixVO> {
  protected override readonly screens = MATRIX
  /**
   * Replaces the base list, so the figure plays `idle` and does without the base's shift of -60.
   */
  protected override readonly figures: readonly Figure[] = [{ place: 'skeModel', actName: 'idle' }]

  protected override drawSkills(matrix: MatrixVO, isOwned: boolean): void {
    drawSupportSkills(this, matrix, isOwned, true)
  }
}

export class MatrixBaseItem extends CompanionBaseItem<MatrixVO> {
  protected override readonly screens = MATRIX
}

register('MatrixInfoPanel', MatrixInfoPanel)
register('MatrixBaseItem', MatrixBaseItem)
