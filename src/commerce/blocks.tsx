// Parts from which the views of offers are built.
import type { Child, SavedNode } from '../engine/jsx/jsx-runtime'
import {
  Column,
  CostButton,
  FILLED,
  GoodsCell,
  Holder,
  Icon,
  Image,
  Item,
  Label,
  Layer,
  List,
  type Placed,
  Progress,
  placed,
  Rewards,
  RichText,
  Row,
  Window,
  type Word,
} from '../ui/blocks'
import { skin } from '../ui/blocks/refs'

interface PackRowProps extends Placed {
  is: string
  /** node beside the fixed contents of the pack */
  more?: Child
  /** width of the fixed contents beside `more` */
  rewards?: number
  /** size of the fixed contents, as of an `Item` */
  step?: number
  /** button that replaces the one with the price above it */
  buy?: SavedNode
  children?: Child
}

/**
 * Draws a pack for sale, for a `PackCell`: its contents, the number left and its price. A stamp replaces the price once the
 * pack is sold out.
 */
export function PackRow({ name, is, height = 168, more, rewards, step = 5, buy, children }: PackRowProps) {
  return (
    <Row name={name} is={is} on="row" height={height} padding={[10, 14, 12, 20]}>
      <Column grow gap={6}>
        <Row gap={10}>
          <Image name="imgNewRed" image="common1_zh#img_new" width={54} height={30} hidden />
          <RichText name="labDec" size={25} />
          <Label name="labLimit" look="small" grow />
        </Row>
        <Row gap={10}>
          <Rewards name="listAward" step={step} centre={false} width={rewards} grow={rewards === undefined} />
          {more}
        </Row>
      </Column>
      <Layer width={164} height={136}>
        {buy ?? <CostButton name="btnBuy" size="row" stored={false} pin={{ centreY: 0 }} />}
        <Image name="imgGot" image="common1_zh#img_yilingqu" width={110} height={74} hidden />
        {children}
      </Layer>
      <Image name="icon_unlock" image="common1#lock" size={36} pin={{ right: 10, bottom: 12 }} hidden />
      <Layer name="nodeBubble" width={96} height={34} pin={{ right: 178, top: 8 }} hidden>
        <Image image="skin#flag" sliced pin={FILLED} />
        <Label name="labZhe" digits="price" size={24} align="centre" pin={{ left: 4, right: 4 }} />
      </Layer>
      <Holder name="imgMark" width={2} height={2} pin={{ right: 46, top: 16 }} hidden />
    </Row>
  )
}

/** `BuyShopItem`: a pack that may also be had for a watched ad */
export function GiftPack({ name }: { name: string }) {
  return (
    <PackRow name={name} is="BuyShopItem">
      <Row name="btnAd" width={156} height={72} justify="centre" hidden with={{ XButton: {} }}>
        <Image name="xbg" image="skin#button-jade" sliced pin={FILLED} />
        <Icon icon="ticket" size={36} />
        <Label text="welfare.free" look="onGold" outline="#0a3d34" size={26} />
      </Row>
    </PackRow>
  )
}

/** `ChargeBtn`: a button with the price of a charge, in money or in items. */
export function ChargeButton(props: Placed) {
  return placed({ width: 156, height: 72, is: 'ChargeBtn', ...props }, 'button', { Layout: {} }, [
    <Image name="xbg" image="skin#button-gold" sliced pin={FILLED} />,
    <Row name="boxCost" gap={4} justify="centre" padding={[0, 8, 6, 8]} pin={FILLED} hidden>
      <Image name="imgIcon" size={34} />
      <Label name="lbCnt" look="onGold" size={26} />
    </Row>,
    <Label name="xtxt" look="onGold" size={26} align="centre" pin={{ left: 12, right: 12, centreY: 3 }} />,
  ])
}

interface PriceButtonProps extends Placed {
  /** a countdown, or the like, over the price */
  children?: Child
}

/** The large button of an offer, with its price in golden digits. */
export function GoldenPrice({ children, ...props }: PriceButtonProps) {
  const Layout = { minWidth: 304 } as const
  return placed({ width: 304, height: 92, ...props }, 'button', { Layout, XButton: {} }, [
    placed({ name: 'xbg', pin: FILLED }, 'ground', { Sprite: skin('button-gold') }),
    <Label name="xtxt" digits="price" size={42} align="centre" pin={{ left: 20, right: 20, centreY: 3 }} />,
    children,
  ])
}

/**
 * Draws the golden price of a pack that can be bought only once; "bought" is a label, since the golden digits have no letters.
 */
export function PriceOnce(props: Placed) {
  const place = { left: 14, right: 14, centreY: 3 } as const
  return (
    <GoldenPrice {...props}>
      <Label name="lbDone" text="welfare.yigoumai" look="onGold" size={32} align="centre" pin={place} hidden />
    </GoldenPrice>
  )
}

/**
 * Shows the player's VIP level, his experience and the way to the next level (`VipBar`), above the tabs that sell for money.
 */
export function VipLines(props: Placed) {
  return (
    <Row is="VipBar" height={92} gap={14} padding={[8, 24, 4, 20]} {...props}>
      <Layer width={96} height={76}>
        <Image name="imgVipBg" image="recharge1#vip_di" pin={FILLED} />
        <Label name="labVip1" look="golden" size={34} align="centre" pin={{ left: 4, right: 4, bottom: 2 }} />
      </Layer>
      <Column grow gap={6}>
        <Row name="boxNext" gap={6} height={34}>
          <Label text="shop.payMore" look="lightSmall" />
          <Label name="labCharge" digits="price" size={26} />
          <Label name="labRise" text="shop.riseTo" look="lightSmall" />
          <Label name="labVip" digits="price" size={26} />
        </Row>
        <Progress name="barExp" value="labExp" height={26} />
      </Column>
    </Row>
  )
}

const offerIcon = (
  <Layer name="offer" is="OfferIcon" width={104} height={98} with={{ XButton: {} }}>
    <Image name="imgIcon" width={104} height={98} />
    <Image name="imgChosen" width={104} height={98} />
    <Image name="imgSign" size={54} pin={{ centreX: 0, top: 6 }} />
  </Layer>
)
const offerTier = (is: string) => (
  <Layer name="tier" is={is} width={138} height={62} with={{ XButton: {} }}>
    <Image name="imgTier" pin={FILLED} />
    <Label name="labTier" look="strong" align="centre" pin={{ left: 8, right: 8, centreY: 2 }} />
  </Layer>
)

/** Layout of an `OfferWin`: the list of offers, and the picture, tiers, items, price and time of the chosen one. */
export function OfferWindow({ title, tier = 'OfferTier' }: { title: Word; tier?: string }) {
  return (
    <Window title={title} width={664} gap={12}>
      <List name="listGift" horizontal centre cell={offerIcon} gap={8} height={108} padding={[4, 4, 4, 4]} />
      <Layer height={250}>
        <Image name="imgBox" pin={FILLED} />
        <Image name="imgFigure" width={210} height={220} pin={{ right: 14, bottom: 0 }} />
        <Image name="imgTitle" width={300} height={90} pin={{ left: 30, top: 56 }} />
        <Row name="boxTime" on="pill" height={44} gap={6} padding={[0, 18, 0, 6]} pin={{ left: 14, bottom: 14 }}>
          <Icon icon="limited" size={36} />
          <Label name="labTime" look="light" size={22} tone="lightGood" />
        </Row>
        <Layer name="boxDiscount" width={120} height={44} pin={{ left: 10, top: 10 }} hidden>
          <Image image="skin#flag" sliced pin={FILLED} />
          <Label name="labDiscount" digits="price" size={30} align="centre" pin={{ left: 6, right: 6 }} />
        </Layer>
      </Layer>
      <Row name="boxWords" on="lacquer" padding={[8, 18, 10, 18]}>
        <RichText name="labWords" size={23} align="centre" grow />
      </Row>
      <List name="listTier" horizontal centre cell={offerTier(tier)} gap={10} height={70} padding={[2, 2, 2, 2]} />
      <Column on="panel" gap={6} align="centre">
        <Rewards name="listAward" step={2} width={520} />
        <Label name="labLimit" look="small" align="centre" />
      </Column>
      <Layer height={92}>
        <GoldenPrice name="btnBuy" pin={{ centreX: 0 }} />
        <Image name="imgGot" image="common1_zh#img_yilingqu" width={138} height={92} hidden />
      </Layer>
    </Window>
  )
}

/** goods of a shop: sold out, locked, or cheaper than usual */
export function Goods(props: Placed & { is: string }) {
  return (
    <Layer height={262} {...props}>
      <GoodsCell pin={FILLED} />
      <Image name="imgSoldOut" image="shop1_zh#img_shouqing" width={104} height={60} pin={{ top: 76 }} hidden />
      <Layer name="nodeLock" on="glass" pin={{ left: 6, right: 6, top: 46, bottom: 3 }} hidden>
        <Image image="common1#lock" size={44} pin={{ left: -4, top: -12 }} />
        <Label
          name="labLock"
          look="lightSmall"
          size={20}
          align="centre"
          lines={6}
          pin={{ left: 8, right: 8, centreY: 52 }}
        />
      </Layer>
      <Image name="imgDiscount" width={66} height={36} pin={{ left: 0, top: 40 }} hidden />
    </Layer>
  )
}

/** The thing that a purchase window sells, and the partner whom it waits for. */
export function ThingForSale() {
  return (
    <Column align="centre">
      <Item />
      <Label name="labName" look="strong" align="centre" />
      <Label name="labWaits" look="small" tone="bad" align="centre" hidden />
    </Column>
  )
}
