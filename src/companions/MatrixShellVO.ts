import { models } from '../app/registry'
import { shellOf } from '../items/shell'
import { MatrixVO } from './MatrixVO'

/** A view of the player's matrix for a line-up. */
export class MatrixShellVO extends shellOf(MatrixVO, (code) => models.MatrixModel.getVoByCode(code)) {}
