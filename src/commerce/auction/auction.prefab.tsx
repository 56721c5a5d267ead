/*
 * Lays out the auction page and its four windows. Cells for goods, tabs and log lines are defined
 * once and handed to the lists, and the goods cell serves both the page and the window of the
 * player's own goods. Classes find the nodes by name and fill in texts, pictures and visibility,
 * so a renamed node must be renamed in its class too. Nodes marked `hidden` stay out of sight
 * until code shows them.
 */
import { JADE } from '../../app/items/things'
import { prefab } from '../../engine/jsx/prefab'
import { gainCell } from '../../items/gain/gainCell'
import { Success } from '../../partners/growth/blocks'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Image,
  Item,
  Label,
  Layer,
  List,
  Page,
  RichText,
  Row,
  Window,
} from '../../ui/blocks'

/**
 * Both offsets are zero, which puts a node in the middle of its parent.
 */
const CENTRE = { centreX: 0, centreY: 0 } as const

/**
 * Builds one price column with its button. The node names come from `name`: 'Bid' gives `imgBid`,
 * `labBid` and `btnBid`, so the two columns of a row never share a name.
 */
const price = (name: 'Bid' | 'Buy', text: 'auction.bid' | 'auction.fixed') => (
  <Column width={124} gap={4} align="centre">
    <Label text={text} look="small" size={20} align="centre" width={120} />
    <Row gap={4} height={34} justify="centre">
      <Image name={`img${name}`} size={30} />
      <Label name={`lab${name}`} look="strong" size={23} />
    </Row>
    <Button name={`btn${name}`} size="small" width={120} />
  </Column>
)

/**
 * The tag starts hidden, and neither price button has a text here.
 */
const goods = (
  <Row name="goods" is="AuctionItem" on="row" height={168} gap={10} padding={[6, 14, 10, 14]}>
    <Item name="BaseItem" step={3} />
    <Column grow gap={10}>
      <Label name="labName" look="strong" size={25} />
      <RichText name="labTime" look="small" size={21} />
      <Row gap={8} height={50}>
        <Layer name="btnLike" width={50} height={50} with={{ XButton: {} }}>
          <Image name="btnLikeImg" size={42} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <Image name="imgTag" width={92} height={34} hidden />
      </Row>
    </Column>
    {price('Bid', 'auction.bid')}
    {price('Buy', 'auction.fixed')}
  </Row>
)

/**
 * The width has to equal `TAB_WIDTH` in `AuctionPage`, which shows an arrow once at least one
 * whole tab is out of sight.
 */
const tab = (
  <Layer name="tab" is="AuctionTabItem" width={172} height={72}>
    <Image name="imgItemBg" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Row pin={FILLED} gap={4} justify="centre" padding={[0, 8, 4, 8]}>
      <Image name="imgIcon" size={40} hidden />
      <Label name="labText" tone="tab" size={24} align="centre" />
    </Row>
  </Layer>
)

/** there are more tabs on this side */
const arrow = (name: 'imgPrev' | 'imgNext') => (
  <Layer width={24} height={72}>
    <Image name={name} image="skin#arrowNext" flip={name === 'imgPrev'} width={24} height={20} pin={CENTRE} hidden />
  </Layer>
)

/**
 * Only the picture in an arrow is hidden, not the layer of width 24 around it, so the tabs keep
 * their place when an arrow comes or goes.
 */
const page = prefab('gui/auction/AuctionPage', () => (
  <Page place="street" title="auction.title" costs={[JADE]}>
    <Row height={80} gap={2}>
      {arrow('imgPrev')}
      <List name="listTab" horizontal cell={tab} height={80} padding={[2, 2, 2, 2]} grow />
      {arrow('imgNext')}
    </Row>
    <List name="listGoods" cell={goods} grow empty="auction.none" />
    <Buttons>
      <Button name="btnLog" text="auction.log" means="neutral" />
      <Button name="btnMy" text="auction.my" means="forward" />
    </Buttons>
  </Page>
))

const own = prefab('gui/auction/AuctionMyWin', () => (
  <Window title="auction.my" width={700}>
    <List name="listGoods" cell={goods} height={760} hug empty="auction.none" />
  </Window>
))

/**
 * `is` has to match the name under which `windows.ts` registers the class.
 */
const line = (
  <Layer name="line" is="AuctionLogItem" on="row" padding={[12, 18, 14, 18]}>
    <RichText name="labLog" size={23} />
  </Layer>
)

/**
 * The rows are marked `uneven` because a log line may wrap and so differ in height from the next.
 */
const log = prefab('gui/auction/AuctionLogWin', () => (
  <Window title="auction.log" width={660}>
    <Label name="labDay" look="heading" align="centre" />
    <List name="listLog" cell={line} uneven height={680} empty="auction.noLog" />
  </Window>
))

/**
 * `AuctionAlertWin` sets the labels of both buttons, and hides `labCY` when the player buys at the
 * fixed price.
 */
const question = prefab('gui/auction/AuctionAlertWin', () => (
  <Window title="auction.confirm">
    <RichText name="labContent" align="centre" />
    <Row gap={8} justify="centre" height={44}>
      <Image name="imgMoney" size={40} />
      <Label name="labCost" look="heading" />
    </Row>
    <Label name="labCY" text="auction.caption" look="small" align="centre" />
    <Buttons>
      <Button name="btnCancel" means="neutral" />
      <Button name="btnSure" means="forward" />
    </Buttons>
  </Window>
))

const lost = prefab('gui/auction/AuctionFailWin', () => (
  <Success effect="effNode">
    <RichText name="labContent" look="light" align="centre" />
    <Row justify="centre">{gainCell}</Row>
  </Success>
))

/**
 * The constants above are private to this module, so a new window has to be added to this list to
 * be exported.
 */
export default [page, own, log, question, lost]
