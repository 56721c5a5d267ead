import { prefab } from '../../engine/jsx/prefab'
import { Image, Label, Layer } from '../../ui/blocks'

export default prefab('gui/equip/EquipEssenceIcon', () => (
  <Layer name="EquipEssenceIcon" is="EquipEssenceIcon" width={80} height={80}>
    <Image name="img_qilin" size={80} />
    <Label name="labelLv" look="count" size={26} pin={{ left: 26, bottom: 0 }} />
  </Layer>
))
