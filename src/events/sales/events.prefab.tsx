/*
 * Builds the node trees for the fund, the chain of packs, the exchange shop and two windows. Views
 * fill these trees by looking up nodes by name, and a cell names the class that drives it with
 * `is`. Renaming a node or a cell class therefore needs the same change in the view code. Nodes
 * marked hidden wait for code to show them.
 */
import { GoldenPrice, Goods } from '../../commerce/blocks'
import { Choice } from '../../commerce/gifts/choice'
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  ClaimButton,
  Column,
  CostButton,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Progress,
  Rewards,
  Row,
  Stepper,
  Window,
} from '../../ui/blocks'
import { EventView } from '../blocks'

/**
 * The text column takes the remaining width, while the button sits in a layer of fixed size, so
 * the buttons line up whatever the length of a description.
 */
const stage = (
  <Row name="stage" is="CashFundItem" on="row" height={168} gap={14} padding={[12, 16, 10, 20]}>
    <Column grow gap={6}>
      <Label name="labelDesc" look="strong" size={25} />
      <Rewards name="listAward" width={355} step={5} centre={false} self="start" />
    </Column>
    <Layer width={150} height={80}>
      <ClaimButton name="btnGain" done="icon_received5" />
    </Layer>
  </Row>
)

/**
 * The holder `here` is centred in the same layer as btnGo and serves as the anchor for the effect
 * that a row plays when a player taps it before paying enough.
 */
const fund = prefab('gui/yunying/Yunying38_1', () => (
  <EventView>
    <Row on="panel" height={120} gap={16} padding={[8, 18, 10, 20]}>
      <Column grow gap={8}>
        <Row gap={8}>
          <Label name="labelTotal" look="strong" size={24} grow />
          <Label text="yunying.fundHolds" look="small" />
          <Image name="imgIcon" size={36} />
          <Label name="labelSum" look="strong" tone="power" />
        </Row>
        <Progress name="bar" value="labelBar" />
      </Column>
      <Layer width={150} height={70}>
        <Button name="btnGo" text="yunying.toCharge" size="row" pin={{ centreX: 0, centreY: 0 }} />
        <Holder name="here" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
    </Row>
    <List name="listStage" cell={stage} grow />
  </EventView>
))

/**
 * One place of a pack. The plus lies centred over the item and starts hidden.
 */
const place = (
  <Layer name="place" is="CLTHBaseItem" width={114} height={114}>
    <Item name="BaseItem" with={{ BaseItem: { itemScale: 1 } }} />
    <Image name="btn_add1" image="skin#plus" size={50} pin={{ centreX: 0, centreY: 0 }} hidden />
  </Layer>
)

/** a pack that is sold after those above */
const later = (
  <Row name="later" is="LaterPackItem" on="row" height={132} gap={14} padding={[6, 18, 10, 20]}>
    <Column grow gap={2}>
      <Label name="labPack" look="strong" size={23} />
      <Rewards name="listAward" step={7} centre={false} width={360} self="start" />
    </Column>
    <Image image="common1#lock" size={36} />
  </Row>
)

/**
 * Five cells of 114 with four gaps of 12 need 618, which fits the list's width of 630. The free
 * label lies inside the price button and the done image over it, so both start hidden and share
 * its space.
 */
const chain = prefab('gui/yunying/Yunying8_1', () => (
  <EventView>
    <Column on="panel" gap={18} padding={[20, 20, 24, 20]} align="centre">
      <Label name="labPack" look="heading" align="centre" />
      <List name="listAward" columns={5} gap={[12, 12]} cell={place} width={630} height={128} />
      <Label text="yunying.chooseFreely" look="small" align="centre" />
      <Layer width={304} height={92}>
        <GoldenPrice name="btnBuy" pin={{ centreX: 0, centreY: 0 }}>
          <Label
            name="freeLab"
            text="common.free"
            look="onGold"
            size={32}
            align="centre"
            pin={{ left: 0, right: 0, centreY: 3 }}
            hidden
          />
        </GoldenPrice>
        <Image name="imgDone" image="common1_zh#img_yilingqu" width={130} height={84} pin={{ centreX: 0 }} hidden />
      </Layer>
    </Column>
    <List name="listLater" cell={later} gap={8} grow />
  </EventView>
))

/**
 * The `is` string must equal the name under which the cell class is registered, or the cell has no
 * code behind it.
 */
const goods = <Goods name="goods" is="ExChangeShopItem" />

/**
 * The list name is the default of the view's `list` field, and the `empty` text stands in when no
 * goods are on offer.
 */
const shop = prefab('gui/yunying/Yunying22_1', () => (
  <EventView>
    <List name="listGoods" columns={3} cell={goods} gap={10} grow empty="events.soldOut" />
  </EventView>
))

/**
 * ExchangeCount fills BaseItem and btnBuy. The stepper's end buttons are named here to match the
 * min and max entries of the window's CONTROLS.
 */
const count = prefab('gui/yunying/ExChangeShopBuyWin', () => (
  <Window title="common.buy">
    <Row justify="centre">
      <Item name="BaseItem" />
    </Row>
    <Stepper least="btnMin" most="btnMax" />
    <Row justify="centre">
      <CostButton name="btnBuy" means="agree" />
    </Row>
  </Window>
))

const choice = prefab('gui/yunying/CaiLiaoChooseWin', () => <Choice />)

export default [fund, chain, shop, count, choice]
