/*
 * Lays out the wheel: eight sectors on a circle, a pointer above them, then the milestones and the
 * draw buttons. The view and its items find nodes by the names given here, so both sides must
 * change together. The wish window is exported along with it.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Image, Label, Layer, Progress, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView, Milestones } from '../blocks'
import { wishWindow } from '../wishes/wishes.prefab'

/**
 * Side of the stage and of each light image; the two must agree for the lights to lie on their
 * sectors.
 */
const WHEEL = 500
const REACH = 150
const SECTORS = [1, 2, 3, 4, 5, 6, 7, 8] as const

/**
 * Places a sector by the same angle as `angleOf` in the view, clockwise from the top. Sector 1 is
 * at 22.5 degrees, which gives x = 57 and y = 139. Its light is drawn as large as the wheel, and
 * the offsets -x and -y bring it back to the wheel's middle.
 */
function sector(number: number) {
  const angle = ((45 * number - 22.5) * Math.PI) / 180
  const [x, y] = [Math.round(REACH * Math.sin(angle)), Math.round(REACH * Math.cos(angle))] as const
  return (
    <Layer name={`item${number}`} is="RotaryTableItem" width={104} height={104} pin={{ centreX: x, centreY: y }}>
      <Image name="imgLight" image={`yunying23_1#img_light${number}`} size={WHEEL} pin={{ centreX: -x, centreY: -y }} />
      <Image name="imgIcon" size={70} pin={{ top: -4 }} />
      <Image name="imgAdd" image="skin#plus" size={52} />
      <Label name="labCount" look="count" size={20} align="centre" pin={{ left: 0, right: 0, top: 44 }} />
      <Progress name="bar" value="" height={16} pin={{ left: 12, right: 12, top: 80 }} />
      <Label name="labSure" look="count" size={20} align="centre" pin={{ left: 0, right: 0, top: 74 }} />
      <Label name="labLimit" look="count" size={20} align="centre" pin={{ left: -12, right: -12, top: 72 }} />
      <Image name="imgMark" width={62} height={30} pin={{ top: -16 }} hidden />
    </Layer>
  )
}

/**
 * `nodePointer` is a tiny layer at the wheel's middle, with its image 22 above that point. Turning
 * the layer therefore swings the image round the middle of the wheel.
 */
const view = prefab('gui/yunying/Yunying23_1', () => (
  <DrawView
    stage={
      <Layer width={WHEEL} height={WHEEL}>
        <Image image="yunying23_1#img_stand" width={420} height={300} pin={{ top: 296 }} />
        <Image image="yunying23_1#img_wheel" size={WHEEL} />
        {SECTORS.map(sector)}
        <Layer name="nodePointer" width={4} height={4} pin={{ centreX: 0, centreY: 0 }}>
          <Image image="yunying23_1#img_pointer" width={112} height={157} pin={{ centreX: 0, centreY: 22 }} />
        </Layer>
      </Layer>
    }
  >
    <Milestones name="listTarget" is="RotaryTargetItem" leadsOn />
    <DrawFoot one="btnOne" many="btnTen">
      <Row gap={6}>
        <Label text="draws.drawn" look="lightSmall" size={22} />
        <Label name="labCount" look="golden" size={26} />
      </Row>
    </DrawFoot>
  </DrawView>
))

export default [view, wishWindow('gui/yunying/RotaryWishSelectedWin')]
