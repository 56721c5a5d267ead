import { prefab } from '../../engine/jsx/prefab'
import { Image, Layer } from '../../ui/blocks'

const FILLED = { left: 0, right: 0, top: 0, bottom: 0 }

export default prefab('gui/login/LoginPage', () => (
  <Layer pin={FILLED} fill="#9cc4cc">
    <Image name="imgBg" width={720} height={1680} pin={{ centerX: 0, centerY: 0 }} />
    <Layer name="viewNode" pin={FILLED} />
  </Layer>
))
