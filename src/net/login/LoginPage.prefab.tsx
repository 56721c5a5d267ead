import { prefab } from '../../engine/jsx/prefab'
import { FILLED, Image, Layer } from '../../ui/blocks'

export default prefab('gui/login/LoginPage', () => (
  <Layer pin={FILLED} fill="#9cc4cc">
    <Image name="imgBg" width={720} height={1680} pin={{ centerX: 0, centerY: 0 }} />
    <Layer name="viewNode" pin={FILLED} />
  </Layer>
))
