// Today's activities of the heaven city, in the lower left corner of the home page.
import { Column, FILLED, Holder, Image, Label, Layer, List } from '../../ui/blocks'
import { CELL } from '../entries/grid'
import { FoldArrow } from '../entries/HomeIcon'

const activity = (
  <Column name="activity" is="MainActHeavenItem" height={CELL.height} gap={-6} align="center" with={{ BaseButton: {} }}>
    <Layer width={76} height={76}>
      <Image image="skin#medal" pin={FILLED} />
      <Image name="ActImg" size={54} />
      <Holder name="boxSke" width={2} height={2} pin={{}} />
    </Layer>
    <Label name="ActTitle" look="lightSmall" size={20} align="center" />
    <Label name="State" look="lightSmall" size={20} align="center" />
  </Column>
)

export function HeavenStrip() {
  return (
    <Column name="heaven" is="ExploreActHeaven" width={CELL.width} gap={2}>
      <FoldArrow name="btnExpand" points="down" size={40} />
      <Column name="hd_di" hidden padding={[0, 0, 0, 0]}>
        <List name="ScrollView" virtual={false} cell={activity} height={CELL.height} gap={0} padding={[0, 0, 0, 0]} />
      </Column>
      <Layer name="DowmBg" hidden width={76} height={76} self="center" with={{ BaseButton: {} }}>
        <Image image="skin#medal" pin={FILLED} />
        <Image name="imgIcon" size={50} pin={{ top: 7 }} />
        <Image name="weekImg" width={40} height={24} pin={{ bottom: 0 }} />
        <Holder name="glow" width={2} height={2} pin={{}} />
      </Layer>
    </Column>
  )
}
