import { models } from '../app/registry'
import { shellOf } from '../items/shell'
import { BeautyVO } from './BeautyVO'

/** A view of the player's divine power for a line-up. */
export class BeautyShellVO extends shellOf(BeautyVO, (code) => models.BeautyModel.getVoByCode(code)) {}
