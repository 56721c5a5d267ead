/*
 * Gives this hall its own time model, with the behaviour inherited from HallTimeModel.
 */
import { HallTimeModel } from './HallTimeModel'

export class DemonMonkeyModel extends HallTimeModel {
  declare static readonly ins: DemonMonkeyModel
}
