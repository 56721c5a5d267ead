/*
 * Lays out the recharge page and the view that lists the packs. The page stacks three panels in
 * one layer above a row of tabs, and the view has a banner, tabs for the kind of pack and a grid
 * of three columns. The cells name their classes through "is", which must match the names those
 * classes are registered under, and the node names are the ones the classes look up.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  BannerPanel,
  Button,
  Column,
  FILLED,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  List,
  Page,
  PanelHolder,
  Row,
  TabList,
} from '../../ui/blocks'
import { VipLines } from '../blocks'

/**
 * One cell serves both kinds: RechargeItem shows labCount for vouchers, and imgGift and imgDouble
 * for jade. imgDouble starts hidden, so it does not appear before the entry is known.
 */
const pack = (
  <Column name="pack" is="RechargeItem" on="panelLight" height={230} gap={2} align="centre" padding={[8, 10, 10, 10]}>
    <Label name="labName" look="strong" size={24} align="centre" width={196} />
    <Layer width={200} height={86}>
      <Image name="imgPack" width={105} height={86} />
      <Label name="labCount" look="count" align="right" pin={{ right: 12, bottom: 2 }} />
    </Layer>
    <Row gap={4} height={32}>
      <Icon name="imgGift" size={28} />
      <Label name="labGift" look="small" />
    </Row>
    <Button name="btnBuy" means="forward" size="row" width={186} height={62} />
    <Image name="imgDouble" image="common1_zh#img_double" width={74} height={34} pin={{ left: 0, top: 36 }} hidden />
  </Column>
)

const view = prefab('gui/recharge/RechargeView', () => (
  <BannerPanel
    height={192}
    head={
      <Layer pin={FILLED}>
        <Image name="imgBig" width={720} height={206} pin={{ top: 0 }} />
        <Layer is="DadoZarArPanel" width={220} height={46} pin={{ left: 28, bottom: 20 }}>
          <Row name="boxHeld" on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} hidden>
            <Icon name="imgIcon" size={40} />
            <Label name="labHeld" look="light" />
          </Row>
        </Layer>
      </Layer>
    }
  >
    <TabList name="listTab" tabWidth={180} hidden />
    <Label name="labHint" text="shop.voucherHint" look="small" align="centre" hidden />
    <List name="listView" columns={3} cell={pack} gap={8} grow />
  </BannerPanel>
))

/**
 * nodeLight must start without children, because RechargeTabItem adds its animation only to an
 * empty node.
 */
const tab = (
  <Layer name="tab" is="RechargeTabItem" width={130} height={100} with={{ XButton: {} }}>
    <Image name="imgTab" image="shop1#ben_yeqian2" sliced pin={FILLED} />
    <Holder name="nodeLight" width={2} height={2} />
    <Image name="imgIcon" width={104} height={98} />
  </Layer>
)

/**
 * One word gives both class and prefab: RechargeView leads to gui/recharge/RechargeView. The
 * panels fill the same layer, so all start hidden and RechargePage shows the chosen one.
 */
const panel = (name: string, is: string) => (
  <PanelHolder name={name} is={is} prefab={`gui/recharge/${is}`} grow={false} pin={FILLED} hidden />
)

const page = prefab('gui/recharge/RechargePage', () => (
  <Page
    place="street"
    bare
    back="btnClose"
    foot={
      <Row gap={10}>
        <List name="listTab" horizontal cell={tab} gap={20} height={104} padding={[2, 2, 2, 2]} grow />
      </Row>
    }
  >
    <VipLines name="boxVip" />
    <Layer grow>
      {panel('nodeRecharge', 'RechargeView')}
      {panel('nodeVip', 'BuyVipView')}
      {panel('nodeAdvert', 'AdvertView')}
    </Layer>
  </Page>
))

export default [view, page]
