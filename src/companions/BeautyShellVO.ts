import { models } from '../app/registry'
import { shellOf } from '../items/shell'
import { BeautyVO } from './BeautyVO'

/** A divine power of the player's, as a line-up sees it. */
export class BeautyShellVO extends shellOf(BeautyVO, (code) => models.BeautyModel.getVoByCode(code)) {}
