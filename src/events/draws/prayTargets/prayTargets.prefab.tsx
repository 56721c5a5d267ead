/*
 * Lays out the page of targets and the notice that PrayTreeTips fills. One notice layout is
 * registered under three names, for kinds 14, 17 and 34, so a change to it shows in all of them.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Image, Label, Layer, RichText } from '../../../ui/blocks'
import { pointsView } from '../../points/points.prefab'

/** notice about the progress of a target, for events of these kinds */
const notices = [14, 17, 34].map((kind) =>
  prefab(`gui/yunying/Yunying${kind}_1_1`, () => (
    <Layer width={574} height={96}>
      <Image name="imgBg" width={574} height={96} />
      <Label name="labName" look="golden" size={25} align="centre" pin={{ left: 90, right: 90, top: 12 }} />
      <RichText name="labContent" look="light" size={22} align="centre" pin={{ left: 90, right: 90, top: 50 }} />
    </Layer>
  )),
)

export default [pointsView('gui/yunying/Yunying14_1', 'PrayTargetItem'), ...notices]
