/*
 * Gives the tower the shared climb keys and its red-dot number.
 */
import { ClimbKeys } from '../climb/ClimbModel'

export const TrialTowerVal = { Keys: ClimbKeys, Red: { powerMax: 70051301 } } as const
