import { prefab } from '../../engine/jsx/prefab'
import { Column, Holder, Layer, RichText } from '../../ui/blocks'

/** A finger at a control, and what there is to say about it. */
const hint = prefab('gui/guide/GuideWeak', () => (
  <Layer name="GuideWeak" is="GuideWeak" width={2} height={2}>
    <Holder name="finger" width={2} height={2} />
    <Column name="box" on="panelLight" width={360} padding={[14, 18, 16, 18]} hidden pin={{ loose: true }}>
      <RichText name="boxWords" />
    </Column>
    <Column name="bubble" on="bubble" padding={[12, 15, 14, 15]} hidden pin={{ loose: true }}>
      <RichText name="bubbleWords" />
    </Column>
  </Layer>
))

export default [hint]
