import { register } from '../../engine'
import { RaceFigure } from '../../events/ranks/RaceFigure'

/** Shows one of the best three players of the contest. */
export class FishingModelItem extends RaceFigure {}

register('FishingModelItem', FishingModelItem)
