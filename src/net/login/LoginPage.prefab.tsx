import { prefab } from '../../engine/jsx/prefab'
import { FILLED, Image, Layer } from '../../ui/blocks'

export default prefab('gui/login/LoginPage', () => (
  <Layer pin={FILLED}>
    {/* beside the picture on wide screens; it comes with it, or the first thing to be seen would be an empty sky */}
    <Layer name="sky" fill="#9cc4cc" pin={FILLED} hidden />
    <Image name="imgBg" width={720} height={1680} pin={{ centreX: 0, centreY: 0 }} />
    <Layer name="viewNode" pin={FILLED} />
  </Layer>
))
