// Today's activities of the heaven city, at the left edge of the home page.
import { Column, FILLED, Image, Label, Layer, List } from '../../ui/blocks'
import { CELL, DISC, EDGE, PICTURE, rowAt } from '../entries/grid'
import { FoldArrow, Shine } from '../entries/HomeIcon'

/** with room for the time of the beginning */
const WIDTH = 102

/**
 * MainActHeavenItem finds ActImg, boxSke, ActTitle and State by these names, so a name must change
 * in both places.
 */
const activity = (
  <Column name="activity" is="MainActHeavenItem" height={CELL.height} gap={-7} align="centre" with={{ BaseButton: {} }}>
    <Layer width={DISC} height={DISC}>
      <Image image="skin#disc" pin={FILLED} />
      <Image name="ActImg" size={PICTURE} />
      <Shine name="boxSke" />
    </Layer>
    <Label name="ActTitle" look="lightSmall" size={20} align="centre" />
    <Label name="State" look="lightSmall" size={20} align="centre" />
  </Column>
)

/**
 * ExploreActHeaven fills and shows these nodes by name; the button, the list's frame and the arrow
 * start hidden until it knows today's activities. The strip is shifted by half the difference
 * between the widths, so its centre line matches that of an icon cell placed at EDGE. The list is
 * one cell high, the same length to which the fold opens it.
 */
export function HeavenStrip() {
  return (
    <Column
      name="heaven"
      is="ExploreActHeaven"
      width={WIDTH}
      gap={6}
      pin={{ left: EDGE + (CELL.width - WIDTH) / 2, top: rowAt(3) }}
    >
      <Layer name="DowmBg" hidden width={DISC} height={DISC} self="centre" with={{ BaseButton: {} }}>
        <Image image="skin#disc" pin={FILLED} />
        <Image name="imgIcon" size={42} pin={{ top: 6 }} />
        <Image name="weekImg" width={36} height={22} pin={{ bottom: 0 }} />
        <Shine name="glow" />
      </Layer>
      <Column name="hd_di" hidden padding={[0, 0, 0, 0]}>
        <List name="ScrollView" virtual={false} cell={activity} height={CELL.height} gap={0} padding={[0, 0, 0, 0]} />
      </Column>
      <FoldArrow name="btnExpand" size={40} />
    </Column>
  )
}
