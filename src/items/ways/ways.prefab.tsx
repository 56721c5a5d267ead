/*
 * Lays out the windows that tell how to get an item, along with the rows inside them. The pieces
 * `way`, `gift`, `head` and `contents` are written once and put into the prefabs that need them.
 * Components find their nodes by the names given here, so a renamed node must be renamed in the
 * component too. Parts marked `hidden` stay out of sight until code shows them.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  ChosenRing,
  Column,
  Icon,
  Image,
  Item,
  Label,
  List,
  Rewards,
  RichText,
  Row,
  Scroll,
  Window,
  type Word,
} from '../../ui/blocks'

/**
 * `labCond` and `btnGo` share the right end of the row: `ItemGetWayItem` shows the reason when the
 * place is closed and the button when it can be visited, never both.
 */
const way = (
  <Row name="way" is="ItemGetWayItem" on="row" height={88} padding={[0, 18, 4, 16]}>
    <Image name="imgIcon" size={58} />
    <RichText name="labName" grow />
    <Label name="labCond" look="small" tone="bad" align="right" width={230} lines={2} />
    <Button name="btnGo" text="common.go" size="row" />
  </Row>
)

/** a gift, or a way that stands among the gifts */
const gift = (is: string, buy: string) => (
  <Column name="gift" is={is} gap={0}>
    <Row name="giftNode" on="row" height={132} padding={[0, 16, 4, 20]}>
      <Column grow gap={0}>
        <RichText name="labName" />
        <Rewards name="listItem" step={8} centre={false} />
      </Column>
      <Column gap={0} align="centre">
        <Button name={buy} size="row">
          <Icon name="icon_unlock" image="common1#icon_unlock" size={28} />
        </Button>
        <Image name="imgGet" image="common1_zh#img_yilingqu" width={110} height={74} hidden />
        <Label name="labLimit" look="small" size={20} align="centre" />
      </Column>
      <Image name="imgTag" width={56} height={56} pin={{ left: -8, top: -8 }} />
    </Row>
    <Row name="wayNode" on="row" height={88} padding={[0, 18, 4, 22]} hidden>
      <Label name="labWay" grow />
      <Label name="labCond" look="small" tone="bad" align="right" width={230} lines={2} />
      <Button name="btnJump" text="common.go" size="row" />
    </Row>
  </Column>
)

/**
 * Stands above the scrolling part, so the item and its count stay in view while the ways move.
 */
const head = (
  <Row name="topNode" align="start">
    <Item />
    <Column grow gap={6}>
      <Label name="labName" look="heading" />
      <RichText name="labCount" />
    </Column>
  </Row>
)

/**
 * The order here is the order on screen: use, ways, gifts, shop. Apart from `listWay`, each block
 * starts hidden, so an item without gifts or a shop leaves no empty heading. The gift's second
 * argument must equal `buyButton` of its component: `btnBuy` for `ItemGetWayGiftItem`, `btnGo` for
 * `ItemGetWayRecommendedItem`.
 */
const contents = (
  <Scroll name="scrollView" height={400} grow={false}>
    <Row name="useNode" on="row" height={88} padding={[0, 18, 4, 16]} hidden>
      <Icon icon="bag" size={58} />
      <Label text="bag.shiyonghuode" grow />
      <Button name="btnUse" text="common.use" size="row" means="forward" />
    </Row>
    <Column name="listWay">{way}</Column>
    <Column name="giftsNode" gap={8} hidden>
      <Row>
        <Label text="bag.xiangguanlibao" look="strong" grow />
        <Button name="btnMore" text="common.more" size="small" means="neutral" />
      </Row>
      <Column name="listGift">{gift('ItemGetWayGiftItem', 'btnBuy')}</Column>
    </Column>
    <Row name="shopNode" is="ItemGetWayShopItem" on="row" height={88} padding={[0, 18, 4, 16]} hidden>
      <Icon icon="shop" size={58} />
      <Label text="bag.shangdian" grow />
      <Button name="btnBuy" text="common.buy" size="row" />
    </Row>
  </Scroll>
)

/**
 * Both windows have the same contents and differ only in the name of the prefab, so a change to
 * `head` or `contents` reaches both.
 */
const ways = (name: 'ItemGetWayWin' | 'AllItemGetWayWin') =>
  prefab(`gui/bag/${name}`, () => (
    <Window title="bag.huoqutujing">
      {head}
      {contents}
    </Window>
  ))

/**
 * One name yields two nodes: 'Time' gives `nodeTime`, which is shown or hidden as a whole with its
 * heading, and `listTime` for the gifts in it.
 */
const section = (name: string, text: Word) => (
  <Column name={`node${name}`} gap={8} hidden>
    <Label text={text} look="strong" />
    <Column name={`list${name}`}>{gift('ItemGetWayRecommendedItem', 'btnGo')}</Column>
  </Column>
)

/**
 * The first arguments become parts of node names, so code that fills this window depends on them;
 * the second ones are just the headings.
 */
const recommended = prefab('gui/bag/ItemGetWayRecommendedWin', () => (
  <Window title="bag.tuijian">
    <Scroll name="scrollView" height={400} grow={false}>
      {section('Time', 'bag.xianshi')}
      {section('Gift', 'bag.libao')}
      {section('Charge', 'bag.huodong')}
      {section('Pack', 'bag.cailiao')}
    </Scroll>
  </Window>
))

/**
 * `btnUse` has no text here because `ItemGetWayUseItem` sets its label, colour and greyness
 * whenever the row gets data.
 */
const others = prefab('gui/bag/ItemGetWayUseWin', () => (
  <Window title="bag.shiyonghuode">
    <RichText name="labTips" />
    <List
      name="listUse"
      height={460}
      hug
      cell={
        <Row name="use" is="ItemGetWayUseItem" on="row" height={116} padding={[0, 18, 4, 16]}>
          <Item step={4} />
          <Label name="labName" look="strong" grow />
          <Button name="btnUse" size="row" means="forward" />
        </Row>
      }
    />
  </Window>
))

const tab = prefab('gui/bag/ItemGetWayTabItem', () => (
  <Column name="ItemGetWayTabItem" is="ItemGetWayTabItem" width={100} height={100}>
    <Image name="imgIcon" size={100} />
    <ChosenRing />
  </Column>
))

/**
 * The only export, so a new prefab has to be added to this list to be seen outside.
 */
export default [ways('ItemGetWayWin'), ways('AllItemGetWayWin'), recommended, others, tab]
