/*
 * Builds the screens of the red packet events: two event pages, a notice with a button that leads
 * to the event, and the window in which packets fall. Pieces shared by the pages stand first as
 * constants, and the default export hands over the four prefabs together. Code finds the nodes by
 * the names given here, such as nodeSnow and itemY in RedPaperWin, so a name has to change in both
 * places.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Holder,
  Image,
  Knob,
  Label,
  Layer,
  List,
  MainButton,
  Rewards,
  RichText,
  Row,
  Scene,
} from '../../../ui/blocks'
import { EventView } from '../../blocks'

const mayHold = (
  <Column on="panel" gap={6} padding={[12, 20, 12, 20]}>
    <Label text="redPackets.mayHold" look="strong" size={25} align="centre" />
    <Rewards name="listAward" step={5} gap={8} />
  </Column>
)
const scene = (image: string) => (
  <Scene minHeight={260}>
    <Image image={image} width={672} height={720} pin={{ centreX: 0, top: -9 }} />
  </Scene>
)

const enter = prefab('gui/yunying/Yunying9_1', () => (
  <EventView time="labTime1">
    {scene('yunying9_1#img_branch')}
    {mayHold}
    <Label name="labTime" look="small" align="centre" />
    <MainButton name="btnJump" text="redPackets.catch" />
  </EventView>
))

/**
 * One row of listChoose. Three rows with their gaps take 3 * 58 + 2 * 6 = 186 of the list's height
 * of 200, so just the edge of a fourth one shows.
 */
const greeting = (
  <Layer name="greeting" is="RedRackTextItem" height={58} with={{ XButton: {} }}>
    <Image name="imgBg" sliced pin={FILLED} />
    <Label name="labText" align="centre" pin={{ left: 20, right: 20, centreY: 0 }} />
  </Layer>
)

/** opens upwards, where there is room for the list */
const choice = (
  <Layer height={76}>
    <Layer name="btnChoose" on="row" pin={FILLED} with={{ XButton: {} }}>
      <Label name="xtxt" look="strong" align="centre" pin={{ left: 60, right: 70, centreY: 0 }} />
      <Image
        name="img_jiantou"
        image="yunying25_1#img_jiantou"
        width={40}
        height={28}
        pin={{ right: 24, centreY: 0 }}
      />
    </Layer>
    <Layer name="boxChoose" on="panelLight" height={224} pin={{ left: 0, right: 0, bottom: 82 }} hidden>
      <List name="listChoose" cell={greeting} gap={6} pin={{ left: 12, right: 12, top: 12 }} height={200} />
    </Layer>
  </Layer>
)

const rain = prefab('gui/yunying/Yunying25_1', () => (
  <EventView>
    {scene('yunying25_1#img_rain')}
    {mayHold}
    <Label text="redPackets.greeting" look="small" align="centre" />
    {choice}
    <MainButton name="btnJump" text="redPackets.greet" />
  </EventView>
))

/**
 * The places depend on the width of 640: the icon ends at 22 + 96 = 118, and the text runs from
 * 136 to 440, which leaves 200 at the right for the button.
 */
const notice = prefab('gui/yunying/Yunying25_1_1', () => (
  <Layer width={640} height={132} with={{ BlockInput: {} }}>
    <Image image="common2#img_yxts1" pin={FILLED} />
    <Image image="icon#redPacket" size={96} pin={{ left: 22, centreY: 2 }} />
    <Column gap={4} pin={{ left: 136, right: 200, centreY: 0 }}>
      <Label text="redPackets.falls" look="golden" />
      <RichText name="richTime" look="light" size={21} />
    </Column>
    <Button name="btnGo" text="yunying.qianwangcanyu" size="row" pin={{ right: 30, centreY: 0 }} />
    <Knob name="btnClose" sign="close" size={48} pin={{ right: -12, top: -12 }} />
  </Layer>
))

/**
 * Template of the falling packets. It stays hidden itself; createItem clones it and makes the
 * clone active. The root is a mere point that the tween moves, and nodeEff gives the packet an
 * area large enough for a finger.
 */
const packet = (
  <Layer name="itemY" is="RedPaperItem" width={2} height={2} hidden>
    <Layer name="nodeEff" width={150} height={190} with={{ BaseButton: {} }} />
    <Holder name="nodeFingerEff" width={2} height={2} />
  </Layer>
)

const win = prefab('gui/yunying/RedPaperWin', () => (
  <Layer pin={FILLED}>
    <Holder name="bgEff" width={2} height={2} />
    <Layer name="nodeSnow" pin={FILLED} />
    {packet}
    <Row justify="centre" height={76} pin={{ left: 0, right: 0, top: 150 }}>
      <Layer on="plaque" minWidth={420} height={96} padding={[0, 118, 4, 118]}>
        <Label name="labCount" look="golden" size={30} align="centre" />
      </Layer>
    </Row>
    <Knob name="btnClose" sign="close" size={76} pin={{ right: 24, top: 150 }} />
  </Layer>
))

export default [enter, rain, notice, win]
