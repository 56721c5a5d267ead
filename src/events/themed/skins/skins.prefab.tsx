import { PreviewFight } from '../../../battle_view/preview/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import { FILLED, Image, Layer } from '../../../ui/blocks'

const preview = prefab('gui/yunying/SkinPriview', () => (
  <PreviewFight
    head={
      <Layer height={150}>
        <Image name="imgBg" pin={FILLED} />
        <Image name="imgTitle" image="yunying12_1#img_yulan" width={440} height={96} pin={{ centerX: 0, bottom: 20 }} />
      </Layer>
    }
  />
))

export default [preview]
