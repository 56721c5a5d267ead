/*
 * Exports a prefab under the path 'gui/equip/EquipEssenceIcon' that consists of one EssenceIcon
 * block.
 */
import { prefab } from '../../engine/jsx/prefab'
import { EssenceIcon } from '../blocks'

export default prefab('gui/equip/EquipEssenceIcon', () => <EssenceIcon />)
