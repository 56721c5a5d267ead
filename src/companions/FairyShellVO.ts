import { models } from '../app/registry'
import { shellOf } from '../items/shell'
import { FairyVO } from './FairyVO'

/** A view of the player's fairy for a line-up. */
export class FairyShellVO extends shellOf(FairyVO, (code) => models.FairyModel.getVoByCode(code)) {}
