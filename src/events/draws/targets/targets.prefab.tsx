/*
 * Defines two window prefabs with the same layout of targets.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { TargetsWindow } from './blocks'

export default ['SpringTargetWin', 'WeekSpringTargetWin'].map((name) =>
  prefab(`gui/yunying/${name}`, () => <TargetsWindow />),
)
