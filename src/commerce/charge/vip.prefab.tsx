/*
 * Lays out the VIP page: a row of level tabs above a sheet with the title, the privileges and the
 * gift of a level. The list of privileges grows, while the gift keeps its height below it. There
 * btnBuy and iconGet share one layer, and iconGet starts hidden.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Panel,
  RichText,
  Row,
} from '../../ui/blocks'

/**
 * The parts are stacked by fixed numbers: the icon takes 16 to 92, the name 94 to 124 and the
 * level 128 to 162 of the height of 168. effThing sits at 54, the middle of the icon, so a new
 * icon size or place has to move it too.
 */
const level = (
  <Layer name="level" is="RechargeVipTabItem" width={138} height={168} with={{ XButton: {} }}>
    <Image name="imgTab" sliced pin={FILLED} />
    <Image name="imgIcon" size={76} pin={{ top: 16 }} />
    <Holder name="effThing" width={2} height={2} pin={{ top: 54 }} hidden />
    <Layer width={126} height={30} pin={{ top: 94 }}>
      <Image name="imgName" pin={FILLED} />
      <Label name="labName" look="lightSmall" size={20} align="centre" pin={{ left: 6, right: 6 }} />
    </Layer>
    <Layer width={110} height={34} pin={{ bottom: 6 }}>
      <Image name="imgVip" pin={FILLED} />
      <Label name="labVip" look="golden" size={22} align="centre" pin={{ left: 6, right: 6 }} />
    </Layer>
    <Holder name="effLevel" width={2} height={2} hidden />
  </Layer>
)

/**
 * The text grows into the width that the star and the gap leave. nodeLight is pinned to the centre
 * as a point for an effect.
 */
const line = (
  <Row name="line" is="RechargeVipDecItem" on="panelLight" height={54} gap={10} padding={[0, 16, 4, 16]}>
    <Image image="icon#starMedal" size={30} />
    <RichText name="labDec" size={24} grow />
    <Holder name="nodeLight" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
  </Row>
)

/** privileges of the VIP levels, one tab for each level */
export default prefab('gui/recharge/BuyVipView', () => (
  <Panel gap={0}>
    <List name="vipBar" horizontal cell={level} gap={6} height={180} padding={[6, 18, 6, 18]} />
    <Column grow gap={12} padding={[20, 24, 20, 24]}>
      <Image image="skin#sheet" sliced pin={{ left: -5, right: -5, top: 0, bottom: -10 }} />
      <Label name="labTitle" look="heading" align="centre" />
      <List name="decList" cell={line} gap={8} grow />
      <Column name="giftNode" on="panel" gap={10} padding={[14, 20, 16, 20]}>
        <List name="awardList" horizontal centre cell={<Item name="award" step={2} />} gap={14} height={126} />
        <Layer height={132}>
          <CostButton name="btnBuy" size="medium" stored={false} pin={{ centreX: 0 }} />
          <Image name="iconGet" image="common1_zh#img_yilingqu" width={150} height={100} hidden />
        </Layer>
      </Column>
    </Column>
  </Panel>
))
