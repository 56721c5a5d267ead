import { prefab } from '../../../engine/jsx/prefab'
import { TargetsWindow } from './blocks'

export default prefab('gui/yunying/SpringTargetWin', () => <TargetsWindow />)
