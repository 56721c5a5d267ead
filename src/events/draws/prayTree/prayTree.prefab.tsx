/*
 * Lays out the page of the tree: prizes hanging over the picture, milestones that end in the big
 * prize, and a foot with two draw buttons and two counters. Code reaches the nodes by name; the
 * test, for one, presses `btnChou1` and `btnChou2`.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, Image, Item, Label, Layer, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView, Milestones } from '../blocks'

/**
 * The light comes before the item so that it lies beneath it. It is 190 wide in a box of 124, and
 * `pin` places only the box.
 */
const hanging = (name: string, step: number, pin: object) => (
  <Layer pin={pin} width={124} height={124}>
    <Image image="skin#rays" size={190} opacity={120} />
    <Item name={name} step={step} />
  </Layer>
)

/** a number with its label */
const count = (text: 'draws.prayed' | 'draws.untilSure', name: string) => (
  <Row gap={6}>
    <Label text={text} look="lightSmall" size={22} />
    <Label name={name} look="golden" size={26} />
  </Row>
)

/**
 * `BaseButton` makes the whole column react to a press, including the count. `imgBigGot` starts
 * hidden and covers the prize once it is shown.
 */
const big = (
  <Column name="bigItem" width={118} gap={2} align="centre" with={{ BaseButton: {} }}>
    <Layer width={108} height={112}>
      <Image image="skin#rays" size={150} opacity={150} />
      <Item name="bigPrize" step={3} />
      <Image name="imgBigGot" image="common1_zh#img_yilingqu" width={92} height={62} hidden />
    </Layer>
    <Label name="labBigCount" look="golden" size={22} align="centre" />
  </Column>
)

export default prefab('gui/yunying/Yunying10_1', () => (
  <DrawView
    stage={
      <Layer width={688} height={400}>
        <Image image="yunying10_1#img_tree" width={688} height={400} />
        {hanging('baseItem1', 2, { left: 104, top: 96 })}
        {hanging('baseItem0', 1, { top: 34 })}
        {hanging('baseItem2', 2, { right: 104, top: 96 })}
        <Button name="btnRecord" text="draws.records" means="neutral" size="small" pin={{ right: 12, bottom: 12 }} />
      </Layer>
    }
  >
    <Milestones name="scrollAward" is="PrayTreeAwardItem" end={big} />
    <DrawFoot one="btnChou1" many="btnChou2">
      {count('draws.prayed', 'labCount')}
      {count('draws.untilSure', 'labBigscore')}
    </DrawFoot>
  </DrawView>
))
