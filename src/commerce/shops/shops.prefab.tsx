/*
 * Lays out the four windows of the shops: the shop page, the purchase, the automatic purchases and
 * the reminders. Each `prefab` pairs a path with a function that builds the tree, and the cells of
 * lists are constants that these trees refer to. Window code reaches a node by its `name`, and
 * `is` gives the name under which a cell's class is registered, such as `ShopTabItem`, so a string
 * changed here has to change there too.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Page,
  PictureTabs,
  Row,
  Stepper,
  TabCell,
  TimeLeft,
  Toggle,
  Window,
} from '../../ui/blocks'
import { Goods, ThingForSale } from '../blocks'

/**
 * Used by `listShop` in both the shop page and the reminder window, so a change of width shows in
 * both. `ShopTabItem` writes its text into `labText`.
 */
const shopTab = <TabCell is="ShopTabItem" words="labText" width={138} />

/**
 * The two names are the ones that `showPrice` fills. It looks them up within the view it is given,
 * so each cell can hold its own copy of this row.
 */
const price = (
  <Row gap={4}>
    <Icon name="imgMoney" size={30} />
    <Label name="labCost" look="small" />
  </Row>
)

const goods = <Goods name="goods" is="ShopListItem" />

/**
 * The shop is chosen in two steps: `listTop` in the foot picks the type, `listShop` the shop
 * within it. `boxShops` is named as a whole because a shop may go without that row, as 902 does in
 * the test.
 */
const shops = prefab('gui/shop/ShopWin', () => (
  <Page place="street" back="btnClose" foot={<PictureTabs name="listTop" is="BottomButton" />}>
    <Row name="boxShops" gap={4} height={76}>
      <Layer width={48} height={72}>
        <Knob name="btnLeft" sign="back" size={48} />
      </Layer>
      <List name="listShop" horizontal cell={shopTab} height={76} padding={[2, 2, 2, 2]} grow />
      <Layer width={48} height={72}>
        <Knob name="btnRight" sign="next" size={48} />
      </Layer>
    </Row>
    <Row on="panel" height={92} gap={12} padding={[4, 14, 6, 16]}>
      <Image name="imgTitle" width={156} height={60} />
      <Label name="labDes" look="small" lines={2} grow />
      <Knob name="btnHelp" sign="help" size={60} />
      <Button name="btnRemind" text="shop.remind" means="neutral" size="row" />
    </Row>
    <Row name="boxRefresh" height={84} gap={12} padding={[0, 6, 0, 6]}>
      <Layer name="boxTime" grow height={52}>
        <TimeLeft width={330} pin={{ left: 0 }} />
      </Layer>
      <Row name="boxCost" gap={4}>
        <Icon name="imgMoney" size={34} />
        <Label name="labCost" />
      </Row>
      <Button name="btnRefresh" means="neutral" size="row" width={196} />
    </Row>
    <Row name="boxAuto" height={72} gap={12} padding={[0, 6, 0, 6]}>
      <Toggle name="togAuto" text="shop.auto" />
      <Button name="btnAuto" text="shop.autoSettings" size="small" width={136} />
      <Layer grow height={10} />
      <Button name="btnAd" means="forward" size="small" width={196} icon="ticket" />
    </Row>
    <List name="listGoods" columns={3} cell={goods} gap={10} grow empty="shop.empty" />
  </Page>
))

const buy = prefab('gui/shop/ShopBuyWin', () => (
  <Window title="common.buy">
    <ThingForSale />
    <Stepper least="btnMin" most="btnMax" />
    <Row justify="centre">
      <CostButton name="btnBuy" means="agree" />
    </Row>
  </Window>
))

/**
 * The name is a parameter because three of these stand side by side in one row of goods. Each
 * starts hidden, so code has to show those it fills. The negative gap moves the toggle and the
 * price 8 closer together than their edges.
 */
const check = (name: string) => (
  <Row name={name} is="ShopAutoBuyCheck" on="panelLight" gap={-8} height={68} padding={[0, 10, 2, 8]} hidden>
    <Toggle name="toggle" />
    <Column gap={-4}>
      {price}
      <Label name="labDiscount" look="small" size={20} />
    </Column>
  </Row>
)

/**
 * The empty `Layer` with `grow` takes the width left over in the first line and so pushes `btnAll`
 * to the right end.
 */
const autoGoods = (
  <Row name="autoGoods" is="ShopAutoBuyItem" on="row" height={168} gap={12} padding={[10, 14, 12, 14]}>
    <Item step={5} />
    <Column grow gap={4}>
      <Row gap={8} height={60}>
        <Label name="labName" look="strong" size={24} />
        <Image name="imgNew" image="common1_zh#img_xin" width={44} height={28} hidden />
        <Layer grow height={10} />
        <Button name="btnAll" size="small" width={132} />
      </Row>
      <Row name="boxChecks" gap={8}>
        {check('check1')}
        {check('check2')}
        {check('check3')}
      </Row>
      <Label name="labLock" look="small" lines={2} />
    </Column>
  </Row>
)

/**
 * The list and the badge share one `Layer`: the list fills it, and the badge, pinned to the lower
 * right corner, comes after it so as to lie on top.
 */
const auto = prefab('gui/shop/ShopAutoBuyWin', () => (
  <Window title="shop.autoTitle" width={660}>
    <Label text="shop.autoHint" look="small" align="centre" lines={2} />
    <Layer height={640}>
      <List name="listView" cell={autoGoods} pin={FILLED} empty="shop.empty" />
      <Image name="imgListRed" image="common1#red_01" size={28} pin={{ right: 0, bottom: 0 }} hidden />
    </Layer>
    <Buttons>
      <Button name="btnSure" means="forward" />
    </Buttons>
  </Window>
))

const kindTab = (
  <Layer name="kind" is="ShopRemindKindItem" width={106} height={100} with={{ XButton: {} }}>
    <Image name="imgIcon" width={104} height={98} />
    <Image name="imgDim" width={104} height={98} hidden />
  </Layer>
)

/**
 * `imgDiscount` is the picture that `showDiscount` switches on. Its negative offsets let it stick
 * out of the 80 by 80 box by 8 at the left and 2 at the top.
 */
const remindGoods = (
  <Row name="remindGoods" is="ShopRemindItem" on="row" height={118} gap={14} padding={[8, 16, 10, 16]}>
    <Layer width={80} height={80}>
      <Item step={6} />
      <Image name="imgDiscount" width={56} height={30} pin={{ left: -8, top: -2 }} hidden />
    </Layer>
    <Column grow gap={2}>
      <Label name="labName" look="strong" size={24} />
      {price}
    </Column>
    <Toggle name="toggle" />
  </Row>
)

const remind = prefab('gui/shop/ShopRemindWin', () => (
  <Window title="shop.remind" width={640}>
    <Label text="shop.remindHint" look="small" align="centre" lines={2} />
    <List name="listTop" horizontal centre cell={kindTab} gap={8} height={104} padding={[2, 2, 2, 2]} />
    <List name="listShop" horizontal cell={shopTab} height={76} padding={[2, 2, 2, 2]} />
    <List name="listGoods" cell={remindGoods} height={460} empty="shop.empty" />
    <Buttons>
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

export default [shops, buy, auto, remind]
