import { register } from '../../../engine'
import { PointsItem, PointsView } from '../../points/PointsView'

/** Shows awards for points, which the draws of another event bring. */
export class PrayTargetView extends PointsView {}

export class PrayTargetItem extends PointsItem {}

register('PrayTargetItem', PrayTargetItem)
