/*
 * Lays out the draw page with the lord between two columns of prizes, the window of targets, and
 * the page that announces the event. LordFallView and LordFallAdvWin find their parts by the names
 * given here, such as `prize0`, `nodeLord` and `SkillIcon0`, so a name must change on both sides.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  RichText,
  Row,
  SkillIcon,
} from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../../draws/blocks'
import { NextTarget, TargetsWindow } from '../../draws/targets/blocks'

const [WIDTH, HEIGHT, PITCH] = [688, 580, 128] as const
/** usual prizes, half of them on each side of the lord in a curve */
const SIDE = 4
/**
 * Prizes 0 to 3 stand on the left and 4 to 7 on the right. For 5 the row is 1 and the side 1,
 * which gives centreX 284 and centreY 128 * 0.5 = 64. The first and last rows use 246 and so lie
 * nearer to the lord, which makes the curve.
 */
const prize = (at: number) => {
  const [row, side] = [at % SIDE, at < SIDE ? -1 : 1] as const
  const bow = row === 0 || row === SIDE - 1 ? 246 : 284
  return <Item name={`prize${at}`} step={4} pin={{ centreX: side * bow, centreY: PITCH * (1.5 - row) }} />
}

/**
 * `nodeLord` has a layer of its own because LordFallView moves it from y 420 down to y 0. That 0
 * is relative to the layer, so the layer's pin sets where the lord lands.
 */
const lord = (
  <Layer width={380} height={HEIGHT}>
    <Image image="skin#rays" size={520} opacity={120} />
    <Image image="skin#stage" width={330} height={120} pin={{ centreX: 0, bottom: 84 }} />
    <Layer width={2} height={2} pin={{ centreX: 0, bottom: 146 }}>
      <Holder name="nodeLord" width={2} height={2} />
    </Layer>
    <Image name="imgAdd" image="skin#plus" size={96} pin={{ centreX: 0, centreY: -20 }} />
    <Column gap={0} align="centre" pin={{ top: 6, left: 0, right: 0 }}>
      <Label name="labKind" look="golden" size={30} align="centre" />
      <Label name="labGain" look="light" size={22} align="centre" />
    </Column>
    <Row
      name="btnWish"
      on="pill"
      height={68}
      gap={8}
      padding={[2, 26, 4, 10]}
      pin={{ centreX: 0, bottom: 4 }}
      with={{ BaseButton: {} }}
    >
      <Image name="imgWish" size={56} />
      <Label text="luck.chooseLord" look="lightStrong" size={24} />
      <Holder name="nodeHint" width={2} height={2} />
    </Row>
  </Layer>
)

/**
 * The eight boxes are two sides of `SIDE` prizes. A ninth usual prize would find no box.
 */
const view = prefab('gui/yunying/Yunying42_1', () => (
  <DrawView
    head={<NextTarget />}
    stage={
      <Layer width={WIDTH} height={HEIGHT}>
        {lord}
        {[0, 1, 2, 3, 4, 5, 6, 7].map(prize)}
      </Layer>
    }
  >
    <DrawFoot one="btnOne" many="btnTen" skip={false}>
      <Row name="boxBar" gap={6}>
        <Label text="draws.untilSure" look="lightSmall" size={22} />
        <Label name="labBaodiNum" digits="draws" size={28} />
      </Row>
    </DrawFoot>
  </DrawView>
))

/**
 * `labLeft` is the name that LordFallAdvWin passes to `showTimeLeft`. The row of skills is 148
 * high: 6 above, 104 for the icon, and 38 below, where there is room for the skill's name.
 */
const advert = prefab('gui/yunying/Yunying44_1', () => (
  <DrawView
    time="labLeft"
    stage={
      <Layer width={WIDTH} height={430}>
        <Image image="skin#rays" size={620} opacity={130} />
        <Image image="skin#stage" width={420} height={140} pin={{ centreX: 0, bottom: 0 }} />
        <Layer width={2} height={2} pin={{ centreX: 0, bottom: 74 }}>
          <Holder name="nodeLord" width={2} height={2} />
        </Layer>
      </Layer>
    }
  >
    <Column on="glass" gap={10} padding={[14, 24, 22, 24]}>
      <Label name="labName" look="golden" size={34} align="centre" />
      <Label name="labDec" look="light" align="centre" lines={3} />
      <Row gap={40} justify="centre" height={148} padding={[6, 0, 38, 0]}>
        {[0, 1, 2, 3].map((at) => (
          <SkillIcon name={`SkillIcon${at}`} size={104} />
        ))}
      </Row>
      <RichText name="labTime" look="light" size={22} align="centre" />
      <Buttons>
        <Button name="btnJump" text="luck.toLord" means="forward" size="large" />
      </Buttons>
    </Column>
  </DrawView>
))

export default [view, prefab('gui/yunying/Yunying42_1_1', () => <TargetsWindow further />), advert]
