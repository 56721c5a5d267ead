import { models } from '../app/registry'
import { shellOf } from '../items/shell'
import { FairyVO } from './FairyVO'

/** A fairy of the player's, as a line-up sees it. */
export class FairyShellVO extends shellOf(FairyVO, (code) => models.FairyModel.getVoByCode(code)) {}
