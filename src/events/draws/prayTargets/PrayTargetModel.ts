import { PointsModel } from '../../points/PointsModel'

export const PrayTargetVal = { Keys: { pro: 1000 }, _default: { 1000: 0 }, Red: { get: 1 } } as const

/** Holds awards for points, which the draws of another event bring. */
export class PrayTargetModel extends PointsModel {}
