/*
 * Lays out the panel of the pool: nine bubbles above its picture, a refill button in the head and
 * two draw buttons at the foot. The view finds these parts by their names, so a name changed here
 * has to change there too.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Holder, Image, Label, Layer, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { type Afloat, Bubble, EventTitle } from '../bubbles/blocks'

/**
 * Offsets of the bubbles. The position in the list makes the name, so the first entry becomes
 * item1 and receives the first prize row; a tenth prize would need a tenth entry.
 */
const PLACES: readonly Afloat[] = [
  [-188, 101],
  [30, 102],
  [167, 141],
  [-87, 5],
  [192, -33],
  [282, 74],
  [-253, -35],
  [-150, -160],
  [44, -56],
]

export default prefab('gui/yunying/Yunying56_1', () => (
  <DrawView
    head={[
      <EventTitle />,
      <Button name="btnReset" text="draws.refill" means="neutral" size="small" pin={{ right: 18, bottom: 2 }} hidden />,
    ]}
    stage={
      <Layer width={688} height={600}>
        <Image image="skin#rays" size={320} opacity={150} pin={{ centreX: 150, top: -54 }} />
        <Holder name="nodeSke" width={200} height={200} pin={{ centreX: 150, top: 6 }} />
        <Layer name="itemNode" width={688} height={440} pin={{ bottom: 0 }}>
          <Image image="yunying56_0#img_pool" width={700} height={330} pin={{ centreX: 0, centreY: -100 }} />
          {PLACES.map((at, i) => (
            <Bubble name={`item${i + 1}`} is="Yunying56BubbleItem" at={at} />
          ))}
        </Layer>
      </Layer>
    }
  >
    <DrawFoot one="btnOne" many="btnTen">
      <Row gap={6}>
        <Label name="labelTips" look="lightSmall" size={21} />
      </Row>
    </DrawFoot>
  </DrawView>
))
