/*
 * Lays out both boards and their target windows. Node names are the link to the code: the views
 * look up bubbles, buttons and labels by them, so a renamed node is no longer found. Each list of
 * places sets how many bubbles its board can show.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Holder, Image, Label, Layer, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { type Afloat, Bubble, EventTitle } from '../bubbles/blocks'
import { NextTarget, TargetsWindow } from '../targets/blocks'

/**
 * Numbers start at 1, as in BoardView, so the first place belongs to the first row of the table.
 */
const bubbles = (places: readonly Afloat[]) =>
  places.map((at, i) => <Bubble name={`item${i + 1}`} is="Yunying30Item" at={at} />)

const OTHERS = 9
/** places of the bubbles, the wish in the middle */
const WISHES: readonly Afloat[] = [
  [0, 30],
  ...Array.from({ length: OTHERS }, (_, at): Afloat => {
    // Steps of 40 degrees on an ellipse, starting at 90: at 0 gives [0, 226], at 1 gives [-168,
    // 178].
    const angle = Math.PI * (0.5 + (2 * at) / OTHERS)
    return [Math.round(262 * Math.cos(angle)), Math.round(20 + 206 * Math.sin(angle))]
  }),
]

const wishes = prefab('gui/yunying/Yunying30_1', () => (
  <DrawView
    head={<NextTarget />}
    stage={
      <Layer width={688} height={580}>
        <Image name="img_di1" image="yunying30_1#img_top" width={230} height={52} pin={{ centreX: 0, centreY: -86 }} />
        {bubbles(WISHES)}
      </Layer>
    }
  >
    <DrawFoot one="btnOne" many="btnTen">
      <Row name="boxWish" gap={6}>
        <Label text="draws.wishIn" look="lightSmall" size={22} />
        <Label name="lbCnt" look="golden" size={28} />
      </Row>
    </DrawFoot>
  </DrawView>
))

/**
 * Pairs mirrored left and right, which leave the middle free for nodeSke.
 */
const TREASURES: readonly Afloat[] = [
  [-240, 205],
  [240, 205],
  [-262, 35],
  [262, 35],
  [-236, -156],
  [236, -156],
  [-84, -216],
  [84, -216],
]

const treasures = prefab('gui/yunying/Yunying39_1', () => (
  <DrawView
    head={[<EventTitle />, <NextTarget />]}
    stage={
      <Layer width={688} height={600}>
        <Image image="skin#rays" size={420} opacity={130} pin={{ centreX: 0, centreY: 40 }} />
        <Holder name="nodeSke" width={260} height={260} pin={{ centreX: 0, centreY: 40 }} />
        {bubbles(TREASURES)}
      </Layer>
    }
  >
    <DrawFoot one="btnOne" many="btnTen" />
  </DrawView>
))

export default [
  wishes,
  treasures,
  ...[30, 39].map((kind) => prefab(`gui/yunying/Yunying${kind}_1_1`, () => <TargetsWindow further />)),
]
