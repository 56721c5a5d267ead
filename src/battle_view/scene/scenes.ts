import { stages } from '../../battle/stage'
import { type BattleScene, SceneKind } from './BattleScene'

/** The scene on which that kind of fight is shown just now. */
export const sceneOf = (sceneType: number): BattleScene | null =>
  (sceneType === SceneKind.IDLE ? stages.idle : stages.fight) as BattleScene | null
