/*
 * Builds two event layouts on the shared DrawView frame, each with a chest on a stage above a
 * panel of controls. The bubble, tab and free pieces belong to the first layout. Code finds the
 * nodes by the names set here, as XueZhaoNoticeWin does with nodeChest, labTime, btnJump and item0
 * to item4, so a new name has to be changed on both sides.
 */
import { ChargeButton } from '../../../commerce/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Rewards,
  Row,
  Toggle,
} from '../../../ui/blocks'
import { DrawView } from '../../draws/blocks'

// ---------------------------------------------------------------- packs with a draw each

/** places around the chest, from its middle */
const PLACES = [
  [0, 196],
  [-176, 150],
  [176, 150],
  [-264, 26],
  [264, 26],
  [-214, -112],
  [214, -112],
  [0, -176],
] as const

/**
 * The names count from one: the first of PLACES becomes item1 and the last item8, while the notice
 * further down counts from item0.
 */
const bubble = ([centreX, centreY]: readonly [number, number], at: number) => (
  <Layer name={`item${at + 1}`} is="XueZhaoGiftIcon" width={120} height={120} pin={{ centreX, centreY }}>
    <Layer name="node1" width={120} height={120}>
      <Layer name="btnNode" width={120} height={120}>
        <Image name="imgQipao" size={116} />
        <Image name="imgIcon" size={68} />
        <Label name="labCount" look="count" size={22} align="centre" pin={{ left: 10, right: 10, bottom: 10 }} />
        <Image name="imgMark" image="yunying23_1#img_dj1" width={62} height={30} pin={{ top: -6 }} hidden />
      </Layer>
    </Layer>
  </Layer>
)

/**
 * Cell of listPack. Its height of 70 and the padding of the list share the 78 set on listPack, so
 * a taller cell needs a taller list.
 */
const tab = (
  <Layer name="tab" is="XueZhaoPackItem" width={164} height={70} with={{ XButton: {} }}>
    <Image name="imgTab" image="skin#tabOff" sliced pin={FILLED} />
    <Label name="labTab" look="lightStrong" size={24} align="centre" pin={{ left: 10, right: 10, centreY: 2 }} />
  </Layer>
)

/**
 * Goes into the head of the DrawView. It is hidden in the layout, so code has to show btnFree
 * before a player can press it.
 */
const free = (
  <Column name="btnFree" width={96} gap={0} align="centre" pin={{ right: 20, top: 76 }} with={{ XButton: {} }} hidden>
    <Layer width={72} height={72}>
      <Image image="skin#medal" size={72} />
      <Image image="icon#gift" size={50} />
    </Layer>
    <Label text="money.freeGift" look="lightStrong" size={21} align="centre" />
  </Column>
)

/**
 * The stage reaches 260 up and down from its middle. The farthest bubble lies 196 out and is 120
 * high, so it ends at 256 and still fits; sideways 264 + 60 = 324 stays within 344.
 */
const gifts = prefab('gui/yunying/Yunying5_1', () => (
  <DrawView
    head={free}
    stage={
      <Layer width={688} height={520}>
        <Image image="skin#rays" size={520} opacity={120} />
        <Holder name="nodeChest" width={2} height={2} pin={{ centreY: -10 }} />
        {PLACES.map(bubble)}
      </Layer>
    }
  >
    <List name="listPack" horizontal centre cell={tab} gap={6} height={78} padding={[4, 2, 4, 2]} />
    <Column on="panelLight" gap={10} padding={[14, 20, 18, 20]}>
      <Row gap={12} height={44}>
        <Label name="labName" look="strong" size={26} />
        <Label name="labLimit" look="small" grow />
        <Toggle name="checkBox" text="draws.skip" />
      </Row>
      <Row gap={16}>
        <Rewards name="listAward" step={4} centre={false} grow />
        <ChargeButton name="btnBuy" />
        <Button name="btnDraw" size="row" means="forward" width={170} />
      </Row>
    </Column>
  </DrawView>
))

// ---------------------------------------------------------------- a notice

const notice = prefab('gui/yunying/Yunying6_1', () => (
  <DrawView
    time={null}
    stage={
      <Layer width={688} height={520}>
        <Image image="skin#rays" size={680} opacity={150} pin={{ centreY: 20 }} />
        <Image image="skin#stage" width={520} height={180} pin={{ centreY: -150 }} />
        <Holder name="nodeChest" width={2} height={2} pin={{ centreY: -40 }} />
      </Layer>
    }
  >
    <Column on="panelLight" gap={20} align="centre" padding={[26, 20, 30, 20]}>
      <Label name="labTime" look="strong" size={23} align="centre" />
      <Row gap={14} justify="centre">
        {[0, 1, 2, 3, 4].map((at) => (
          <Item name={`item${at}`} />
        ))}
      </Row>
      <Button name="btnJump" text="money.toEvent" means="forward" size="large" />
    </Column>
  </DrawView>
))

/**
 * Neither constant is exported by itself, so a further layout has to be added to this list to
 * leave the module.
 */
export default [gifts, notice]
