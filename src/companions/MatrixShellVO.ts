import { models } from '../app/registry'
import { shellOf } from '../items/shell'
import { MatrixVO } from './MatrixVO'

/** A matrix of the player's, as a line-up sees it. */
export class MatrixShellVO extends shellOf(MatrixVO, (code) => models.MatrixModel.getVoByCode(code)) {}
