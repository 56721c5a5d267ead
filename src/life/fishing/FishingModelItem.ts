import { register } from '../../engine'
import { RaceFigure } from '../../events/ranks/RaceFigure'

/** One of the first three of the contest. */
export class FishingModelItem extends RaceFigure {}

register('FishingModelItem', FishingModelItem)
