/*
 * Lays out the group buying window and the single gift on its bar. The window has the day tabs on
 * top, then the pack with its buy button, then the purchase count beside the bar. The gifts are
 * not part of this layout: GroupGifts loads them at run time and hangs them into caulNode, whose
 * middle is at the height of the bar's middle.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, Holder, Image, Item, Label, Layer, List, Progress, Rewards } from '../../../ui/blocks'
import { EventView } from '../../blocks'

/**
 * GroupGifts repeats this width and the offset below in its own BAR: the left end of the bar is at
 * 33 - 470 / 2 = -202, seen from caulNode. A change here must be made there too, or the gifts no
 * longer stand at the ends of their sections.
 */
const BAR = 470
/** distance by which the gifts are further left than the bar */
const ASIDE = 33

/**
 * The cell for each tab. The lock, the check mark and the red dot start hidden and are set by
 * GroupBuyingTab from the state of the pack.
 */
const day = (
  <Layer name="day" is="GroupBuyingTab" width={88} height={104}>
    <Image name="bg" image="yunying51_1#img_yeq01" width={88} height={104} />
    <Label name="labDay" look="light" size={23} align="centre" pin={{ left: 4, right: 4, centreY: 6 }} />
    <Image name="lockImg" image="common1#lock" size={30} pin={{ right: 2, bottom: 4 }} hidden />
    <Image name="getAllImg" image="common1#check_big_2" size={34} pin={{ right: 2, bottom: 4 }} hidden />
    <Image name="redImg" image="common1#red_01" size={24} pin={{ right: 0, top: 0 }} hidden />
  </Layer>
)

const view = prefab('gui/yunying/Yunying51_1', () => (
  <EventView time="labelTime">
    <List name="iconList" horizontal centre cell={day} gap={6} height={112} padding={[4, 4, 4, 4]} />
    <Column on="panelLight" grow gap={10} align="centre" justify="centre" padding={[14, 16, 16, 16]}>
      <Label text="yunying.dayPack" look="heading" align="centre" />
      <Rewards name="listAward" step={3} width={560} />
      <Button name="btnBuy" means="forward" />
    </Column>
    <Column on="panel" grow gap={8} justify="centre" padding={[12, 10, 12, 10]}>
      <Label text="yunying.together" look="strong" align="centre" />
      <Layer height={184}>
        <Column width={112} gap={0} pin={{ left: 0, top: 30 }}>
          <Label text="yunying.allBought" look="small" align="centre" />
          <Label name="numText" look="heading" tone="power" align="centre" />
        </Column>
        <Progress name="bar" value="" width={BAR} height={20} pin={{ centreX: ASIDE, top: 56 }} />
        <Holder name="caulNode" width={2} height={2} pin={{ centreX: 0, top: 65 }} />
      </Layer>
      <Label text="yunying.groupRule" look="small" align="centre" lines={2} />
    </Column>
  </EventView>
))

/** its point is on the bar */
const gift = prefab('gui/yunying/Yunying51Item', () => (
  <Layer width={120} height={2}>
    <Image name="dotImg" size={30} pin={{ centreX: 0, centreY: 0 }} />
    <Item name="itemIcon" step={5} pin={{ centreX: 0, top: 22 }} />
    <Label name="numTxt" look="strong" size={22} align="centre" width={110} pin={{ centreX: 0, top: -48 }} />
  </Layer>
))

export default [view, gift]
