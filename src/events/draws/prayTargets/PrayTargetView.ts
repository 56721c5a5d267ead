import { register } from '../../../engine'
import { PointsItem, PointsView } from '../../points/PointsView'

/** Awards for points that draws of another event bring. */
export class PrayTargetView extends PointsView {}

export class PrayTargetItem extends PointsItem {}

register('PrayTargetItem', PrayTargetItem)
