import { prefab } from '../../../engine/jsx/prefab'
import { Image, Label, Layer, List, Rewards, RichText } from '../../../ui/blocks'
import { EventView } from '../../blocks'
import { TargetEntry } from '../targets/blocks'

const targets = prefab('gui/yunying/Yunying14_1', () => (
  <EventView>
    <Rewards name="listAward" step={3} gap={18} />
    <List name="listView" cell={<TargetEntry is="PrayTargetItem" />} grow />
  </EventView>
))

/** how far a target is; events of these kinds tell it */
const notices = [14, 17, 34].map((kind) =>
  prefab(`gui/yunying/Yunying${kind}_1_1`, () => (
    <Layer width={574} height={96}>
      <Image name="imgBg" width={574} height={96} />
      <Label name="labName" look="golden" size={25} align="center" pin={{ left: 90, right: 90, top: 12 }} />
      <RichText name="labContent" look="light" size={22} align="center" pin={{ left: 90, right: 90, top: 50 }} />
    </Layer>
  )),
)

export default [targets, ...notices]
