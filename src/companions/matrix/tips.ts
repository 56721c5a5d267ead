// Tips about matrices.
import { zq } from '../../app/zq'
import { BAG_TYPE } from '../../items/BagEnum'
import type { MatrixVO } from '../MatrixVO'
import { drawSupportSkills } from '../skills'
import { CompanionAttributes } from '../tips/CompanionAttributes'
import { CompanionTips } from '../tips/CompanionTips'
import { SupportSkillTips } from '../tips/SupportSkillTips'
import { MATRIX } from './screens'

/**
 * Looked up at each use, so the table need not be there when this module loads.
 */
const stars = () => zq.cfg.get('Matrix').get('Star')

export class MatrixTipsWin extends CompanionTips<MatrixVO> {
  protected override readonly screens = MATRIX
  protected override readonly drawer = BAG_TYPE.MATRIX

  protected override drawSkills(matrix: MatrixVO): void {
    drawSupportSkills(this, matrix)
  }

  protected override recordAt(_matrix: MatrixVO, isGrown: boolean): object {
    // The fresh state has star 0, the grown one the id of the last row in the star table, or 0 if
    // that table is empty.
    return { star: isGrown ? (stars().getLast()?.id ?? 0) : 0 }
  }
}

/** Shows the attributes that the matrices add to the main line-up. */
export class MatrixAttrWin extends CompanionAttributes<MatrixVO> {
  protected override readonly screens = MATRIX
}

/**
 * Opened under the view name `MatrixSkillTipsWin`; gives the base the rows of the star table.
 */
export class MatrixSkillInfoWin extends SupportSkillTips<MatrixVO> {
  protected override stars() {
    return stars().values
  }
}
