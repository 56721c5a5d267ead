/*
 * Lays out the welfare window and five of the panels behind its tabs. The page prefab has one
 * hidden holder per panel, and WelfarePage shows the holder whose number equals the sort of the
 * selected tab. Each holder names a component and the path of its prefab, and the panels laid out
 * here are declared under exactly such paths. Names and the classes given as "is" tie the layout
 * to code: WelfarePage finds listTab, boxVip and the panels by name, so renaming one here means
 * renaming it there.
 */
import { VipLines } from '../../commerce/blocks'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Icon,
  Image,
  Item,
  Label,
  Layer,
  List,
  Page,
  PanelHolder,
  PictureTabs,
  Progress,
  Rewards,
  Row,
  Stage,
} from '../../ui/blocks'
import { AwardRow, OfferPanel } from '../../welfare/blocks'

/**
 * Makes the holder of one tab's content. panel(6, 'RechargeView', 'recharge') gives the name
 * panel6 and the prefab gui/recharge/RechargeView. The id has to equal the sort of the tab,
 * because onClickList builds the same name from it. Holders start hidden, so none shows before a
 * tab is selected.
 */
const panel = (id: number, view: string, folder = 'welfare') => (
  <PanelHolder name={`panel${id}`} is={view} prefab={`gui/${folder}/${view}`} grow={false} pin={FILLED} hidden />
)

/**
 * The order of the holders doesn't set the order of the tabs, which comes from the Welfare config;
 * the ids needn't be consecutive either, and 8 has no holder. boxVip stands above the layer of
 * panels and stays hidden until a tab listed in VIP_TABS is selected.
 */
const page = prefab('gui/welfare/WelfarePage', () => (
  <Page place="fields" bare back="btnClose" foot={<PictureTabs name="listTab" is="WelfareTab" />}>
    <VipLines name="boxVip" hidden />
    <Layer grow>
      {panel(1, 'WeekGiftView')}
      {panel(2, 'AccRechargeView')}
      {panel(3, 'DaySignView')}
      {panel(4, 'DayIndulgenceView')}
      {panel(5, 'BuyShopView')}
      {panel(6, 'RechargeView', 'recharge')}
      {panel(7, 'BuyVipView', 'recharge')}
      {panel(9, 'ActDaBiaoView')}
      {panel(10, 'FuYuanView')}
      {panel(11, 'SVIPShopView')}
      {panel(12, 'XianShiGiftView')}
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- the calendar

const signDay = (
  <Layer name="signDay" is="DaySignItem" height={160}>
    <Image image="skin#panelLight" sliced pin={FILLED} />
    <Image name="imgPrize" image="skin#rowFirst" sliced pin={FILLED} hidden />
    <Layer name="btnNode" pin={FILLED} with={{ BaseButton: {} }} />
    <Label name="labDay" look="small" size={21} align="centre" pin={{ left: 4, right: 4, top: 8 }} />
    <Item name="BaseItem" step={4} pin={{ top: 42 }} />
    <Row name="nodeAgain" on="pill" height={34} gap={2} padding={[0, 10, 0, 4]} pin={{ bottom: 8 }} hidden>
      <Icon name="imgAd" icon="ticket" size={28} />
      <Label text="welfare.again" look="lightSmall" size={19} />
    </Row>
  </Layer>
)

/**
 * Shows five days per row, each cell driven by DaySignItem. In the cell, imgPrize and nodeAgain
 * start hidden, so a day shows neither until code turns them on.
 */
const signs = prefab('gui/welfare/DaySignView', () => (
  <OfferPanel banner="meiriqiandao" note="labSignDay" help>
    <List name="listDay" columns={5} cell={signDay} gap={8} grow />
  </OfferPanel>
))

// ---------------------------------------------------------------- deals

const trackDay = (
  <Column name="trackDay" is="DayIndulgenceDayItem" width={118} gap={4} align="centre">
    <Image name="imgState" size={26} />
    <Item name="BaseItem" step={6} />
    <Label name="labDay" look="small" size={20} align="centre" width={110} />
  </Column>
)

/**
 * listDeal has a fixed height: three rows of 138 with two gaps of 8 need 430 of its 442, so a
 * taller row or a fourth deal no longer fits without scrolling. barTrack and listTrack share one
 * layer, which lets the bar run along the row of days. Neighbouring days are 128 apart (118 wide
 * plus a gap of 10), so the bar's width of 500 has to be revised together with the cell width.
 */
const deals = prefab('gui/welfare/DayIndulgenceView', () => (
  <OfferPanel
    scene={
      <Layer pin={FILLED}>
        <Column gap={14} width={330} pin={{ left: 30, top: 24 }}>
          <Label text="welfare.deals" look="banner" size={56} />
          <Label text="welfare.dealsHint" look="light" size={23} lines={2} />
          <Row gap={14}>
            <Button name="btnFree" text="hatch.free" means="forward" size="row" icon="gift" />
            <Button name="btnShop" text="welfare.finest" means="neutral" size="row" />
          </Row>
        </Column>
        <Layer name="boxShow" width={320} height={300} pin={{ right: 20, top: 0 }}>
          <Layer name="nodeShow" pin={FILLED} with={{ BaseButton: {} }} />
          <Stage name="nodeFigure" size={250} height={230} pin={{ top: 4 }} />
          <Column on="glass" gap={-4} padding={[4, 16, 8, 16]} width={230} pin={{ bottom: 16 }}>
            <Label name="labSkeName1" look="lightSmall" align="centre" />
            <Label name="labSkeName" look="golden" size={25} align="centre" />
          </Column>
          <Image name="imgSoldOut" image="common1_zh#icon_received3" width={110} height={74} hidden />
        </Layer>
      </Layer>
    }
  >
    <List
      name="listDeal"
      cell={<AwardRow name="deal" is="DayIndulgenceItem" step={7} height={138} />}
      height={442}
      gap={8}
    />
    <Row on="panel" height={98} gap={12} padding={[4, 14, 6, 18]}>
      <Column grow gap={2}>
        <Label text="welfare.allDeals" look="strong" size={25} />
        <Label name="labMore" look="small" size={20} lines={2} />
      </Column>
      <Layer name="boxMore" width={166} height={84}>
        <Rewards name="listMore" width={166} step={7} />
      </Layer>
      <Button name="btnAll" means="forward" size="row" />
    </Row>
    <Column grow minHeight={150} justify="centre">
      <Layer height={150}>
        <Progress name="barTrack" value="" height={10} width={500} pin={{ top: 12 }} />
        <List
          name="listTrack"
          horizontal
          centre
          cell={trackDay}
          gap={10}
          height={150}
          pin={{ left: 0, right: 0, top: 0 }}
        />
      </Layer>
    </Column>
  </OfferPanel>
))

// ---------------------------------------------------------------- days of recharging

const weeks = prefab('gui/welfare/WeekGiftView', () => (
  <OfferPanel banner="meizholibao">
    <List name="listView" cell={<AwardRow name="pack" is="WeekGiftItem" />} grow />
  </OfferPanel>
))

/**
 * Cell of listLoop, three to a row. The background and the button layer are pinned to fill the
 * whole cell, while the day label and the item are stacked in the column.
 */
const slot = (
  <Column name="slot" is="AccRechargeSlot" on="panel" height={196} gap={8} align="centre" padding={[12, 8, 14, 8]}>
    <Image name="imgPrize" image="skin#rowFirst" sliced pin={FILLED} hidden />
    <Layer name="btnNode" pin={FILLED} with={{ BaseButton: {} }} />
    <Label name="labDay" look="strong" size={25} align="centre" width={170} />
    <Item name="BaseItem" />
  </Column>
)

/**
 * boxWeek and boxLoop both start hidden and both grow, so the space above the button stays empty
 * until one is shown, and two shown at once would have to share it. The great prize belongs to
 * boxWeek and appears and vanishes with it. btnRecharge lies outside both boxes and therefore
 * stays in either case.
 */
const recharge = prefab('gui/welfare/AccRechargeView', () => (
  <OfferPanel
    banner="leichong"
    scene={
      <Row name="boxTime" on="pill" height={46} padding={[0, 24, 2, 24]} pin={{ left: 28, bottom: 26 }}>
        <Label name="labTime" look="light" size={23} />
      </Row>
    }
  >
    <Column name="boxWeek" grow gap={12} hidden>
      <Row name="boxPrize" on="panel" height={108} padding={[4, 24, 6, 24]}>
        <Label text="welfare.greatPrize" look="strong" size={27} grow />
        <Item name="itemPrize" step={4} />
      </Row>
      <List name="listView" cell={<AwardRow name="rechargeDay" is="AccRechargeItem" step={7} height={134} />} grow />
    </Column>
    <Column name="boxLoop" grow gap={12} hidden>
      <Label name="labDesc" align="centre" lines={2} />
      <List name="listLoop" columns={3} cell={slot} gap={12} grow />
    </Column>
    <Row justify="centre">
      <Button name="btnRecharge" text="welfare.toDeals" means="forward" size="large" />
    </Row>
  </OfferPanel>
))

/**
 * The mark is passed as a child of AwardRow, so every row has its own one, hidden until code shows
 * it. The names labSignDay and btnShop occur in other panels too, which works as long as each view
 * looks them up within its own prefab.
 */
const fuyuan = prefab('gui/welfare/FuYuanView', () => (
  <OfferPanel
    banner="fuyuankuizeng"
    note="labSignDay"
    help
    scene={<Button name="btnShop" text="welfare.finest" means="neutral" size="row" pin={{ left: 28, bottom: 74 }} />}
  >
    <List
      name="listView"
      cell={
        <AwardRow name="fuyuanDay" is="FuYuanItem">
          <Image name="imgMark" image="welfare4_zh#tuijian" size={54} pin={{ left: 4, top: 0 }} hidden />
        </AwardRow>
      }
      grow
    />
  </OfferPanel>
))

/**
 * A prefab has to be listed here to leave the module. Cells such as signDay or slot are missing on
 * purpose, since they are embedded in the lists that use them.
 */
export default [page, signs, deals, weeks, recharge, fuyuan]
