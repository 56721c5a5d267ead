/*
 * Lays out the windows of fishing, from baits and partners to catches, odds and tasks, and one
 * ground item that stands outside a window. Cells such as lure, partner and fetter are trees built
 * first and handed to a List as the pattern of its rows, some with a list of their own inside.
 * Apart from fixed captions the nodes are empty. Where two states share a place, one node starts
 * hidden, and the code that fills the window has to switch both.
 */
import { prefab } from '../../engine/jsx/prefab'
import { RaceSelector } from '../../items/widgets/RaceSelector'
import {
  BlankHint,
  Button,
  Column,
  FILLED,
  Head,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  Link,
  List,
  Progress,
  Rewards,
  RichText,
  Row,
  Tabs,
  Toggle,
} from '../../ui/blocks'
import { EventWindow, Fish } from './blocks'
import { FishingVar, SLOTS } from './FishingVar'

const { View } = FishingVar
/**
 * The number of the view ends the prefab name: 3 would give gui/yunying/Yunying53_1_3, so
 * renumbering View renames the layouts. build is handed on without being called here. Within this
 * module the name hides the browser's global window.
 */
const window = (view: number, build: () => ReturnType<typeof EventWindow>) =>
  prefab(`gui/yunying/Yunying53_1_${view}`, build)

// ---------------------------------------------------------------- boats and baits

const lure = (
  <Column
    name="lure"
    is="FishingLureItem"
    on="panelLight"
    width={136}
    height={198}
    gap={0}
    align="centre"
    padding={[10, 4, 8, 4]}
  >
    <Layer width={92} height={92}>
      <Item name="BaseItem" step={5} with={{ BaseItem: { itemScale: 5, canClick: false } }} />
      <Label name="baitNum" look="count" size={20} align="right" pin={{ left: 4, right: 8, bottom: 4 }} />
    </Layer>
    <Label name="baitName" look="small" size={20} align="centre" width={128} />
    <Label name="expTxt" look="small" size={20} tone="good" align="centre" lines={2} width={128} />
    <Image name="Checkmark" image="skin#checkOn" size={40} pin={{ right: 4, top: 4 }} hidden />
    <Layer name="listBg" pin={FILLED} with={{ BaseButton: {} }} />
  </Column>
)

/**
 * The title row takes 44 of the 272 and leaves 228 to erSpr and emptySpr, which fill the same
 * space: the first holds partner and baits, the second, hidden at the start, the plus sign for a
 * boat without a partner. The item itself is not clickable; partnerBtn covers it instead. listBait
 * is 204 high, enough for a lure of 198 with 2 of padding above and below.
 */
const boat = (slot: number) => (
  <Column name={`FishingBaitItem${slot}`} is="FishingBaitItem" height={272} gap={0}>
    <Image name="listBack" image="skin#panel" sliced pin={FILLED} />
    <Row height={44} padding={[4, 18, 0, 18]}>
      <Label name="titleTxt" look="strong" grow />
      <Label name="lvTxt" look="small" tone="power" align="right" width={250} />
    </Row>
    <Layer grow>
      <Row name="erSpr" gap={10} padding={[2, 10, 10, 14]} pin={FILLED}>
        <Column width={132} gap={2} align="centre">
          <Layer width={98} height={98}>
            <Item name="partner" step={4} with={{ BaseItem: { itemScale: 4, canClick: false } }} />
            <Layer name="partnerBtn" pin={FILLED} with={{ BaseButton: {} }} />
          </Layer>
          <Label name="labName" look="small" size={21} align="centre" width={130} />
          <Button name="cancleBtn" size="small" means="agree" text="yunying53_1.fqdy" height={60} />
        </Column>
        <List name="listBait" horizontal cell={lure} gap={6} grow height={204} padding={[2, 2, 2, 2]} />
      </Row>
      <Column name="emptySpr" gap={10} align="centre" justify="centre" pin={FILLED} hidden>
        <Knob name="addbg" sign="plus" size={88} />
        <Label name="addTxt" text="yunying53_1.pqysdy" look="small" align="centre" />
      </Column>
    </Layer>
  </Column>
)

/**
 * The number from SLOTS ends the node name of a boat, so the entries must differ, or two boats
 * would share a name.
 */
const baits = window(View.BaitView, () => (
  <EventWindow title="yunying53_1.baits" width={690} gap={12}>
    {SLOTS.map(boat)}
    <Label name="tipsTxt" look="small" align="centre" />
  </EventWindow>
))

// ---------------------------------------------------------------- partners

const partner = (
  <Column name="partner" is="FishingPartnerItem" width={118} gap={2} align="centre" padding={[6, 2, 4, 2]}>
    <Image name="chosen" image="skin#select" sliced pin={FILLED} hidden />
    <Item name="BaseItem" step={4} with={{ BaseItem: { itemScale: 4, canClick: false } }} />
    <Label name="labName" look="small" size={20} align="centre" width={114} />
    <Image name="imgJob" size={34} pin={{ left: 4, top: 4 }} />
  </Column>
)

/**
 * imgNothing is a label in spite of its name. It lies over the list in a layer of fixed height, so
 * showing it moves nothing below. Four cells of 118 with three gaps of 10 need 502 of the window's
 * 660. btn has no caption until the view sets one.
 */
const dispatch = window(View.DispatchView, () => (
  <EventWindow title="yunying53_1.pqys" width={660} gap={14}>
    <Row on="panel" height={136} gap={18} padding={[12, 20, 12, 20]}>
      <Item name="selectItem" step={2} />
      <Column grow gap={4}>
        <Label name="labBonus" look="strong" tone="good" />
        <Label name="tips" look="small" lines={2} />
      </Column>
    </Row>
    <RaceSelector />
    <Layer height={490}>
      <List name="listView" columns={4} gap={10} cell={partner} pin={FILLED} />
      <Label
        name="imgNothing"
        text="yunying53_1.nobody"
        tone="inkQuiet"
        align="centre"
        pin={{ left: 0, right: 0 }}
        hidden
      />
    </Layer>
    <Row justify="centre">
      <Button name="btn" means="forward" size="large" />
    </Row>
  </EventWindow>
))

// ---------------------------------------------------------------- all grounds

const face = (at: number) => (
  <Column gap={0} width={96} align="centre">
    <Head name={`RoleIcon${at}`} size={68} hidden />
    <Label name={`roleIconTxt${at}`} look="lightSmall" size={20} align="centre" width={92} />
  </Column>
)

/**
 * The faces give RoleIcon1 to RoleIcon3 with roleIconTxt1 to roleIconTxt3; the heads start hidden,
 * their labels do not. itemSpr is a hidden point beside contentNode, so whatever is put there lies
 * outside the node with the XButton.
 */
const area = (
  <Layer name="area" is="FishingAreaItem" width={700} height={200}>
    <Layer name="contentNode" height={188} pin={{ left: 30, right: 30, top: 4 }} with={{ XButton: {} }}>
      <Image name="xbg" pin={FILLED} />
      <Row gap={6} padding={[20, 8, 20, 18]} pin={FILLED}>
        <Column grow gap={6}>
          <Row gap={12}>
            <Label name="numTitle" look="golden" size={26} />
            <Label name="areaTitle" look="pageTitle" size={44} grow />
          </Row>
          <Row on="panelLight" height={44} padding={[0, 14, 0, 14]}>
            <RichText name="posTxt" size={22} />
          </Row>
        </Column>
        {[1, 2, 3].map(face)}
      </Row>
    </Layer>
    <Layer name="itemSpr" width={2} height={2} pin={{ left: 0, top: 0 }} hidden />
  </Layer>
)

/**
 * The list needs no gap: an area keeps 4 free above its content of 188 and 8 below, which makes 12
 * between neighbours.
 */
const grounds = window(View.GroundView, () => (
  <EventWindow title="yunying53_1.grounds" closeName="clickSpr" width={720} gap={8}>
    <Row height={44} justify="between" padding={[0, 20, 0, 20]}>
      <Label name="addTxt" look="strong" />
      <Link name="tipsTxt" text="yunying53_1.ktzlpq" />
    </Row>
    <List name="listView" cell={area} uneven gap={0} height={860} padding={[0, 0, 0, 0]} />
  </EventWindow>
))

/**
 * Calls prefab directly, because the name adds _Item to the view number of the grounds window,
 * which the helper cannot do. The loose pin gives the item no place of its own.
 */
const ground = prefab(`gui/yunying/Yunying53_1_${View.GroundView}_Item`, () => (
  <Layer is="FishingGroundItem" width={306} height={90} pin={{ loose: true }}>
    <Layer name="itemBg" pin={FILLED} with={{ XButton: {} }}>
      <Image name="xbg" pin={FILLED} />
      <Row gap={6} padding={[4, 10, 6, 14]} pin={FILLED}>
        <Column grow gap={0}>
          <RichText name="numTxt" size={21} />
          <Label name="partnerTxt" look="small" size={20} tone="good" />
        </Column>
        <Head name="RoleIcon" size={62} hidden />
      </Row>
    </Layer>
  </Layer>
))

// ---------------------------------------------------------------- catches

const fishCell = <Fish name="fish" />

/**
 * titleName in place of title leaves the heading to the view, under the name titleTxt. The list
 * starts 8 below the top of the panel of 640 and is 608 high, so 24 stay free beneath it.
 */
const creel = window(View.PackageView, () => (
  <EventWindow titleName="titleTxt" width={680} gap={14}>
    <Label name="txt" look="strong" align="centre" />
    <Layer name="listBack" on="panel" height={640}>
      <List
        name="listView"
        columns={4}
        gap={[24, 18]}
        cell={fishCell}
        height={608}
        padding={[16, 8, 10, 8]}
        empty="yunying53_1.emptyCreel"
        pin={{ left: 14, right: 14, top: 8 }}
      />
    </Layer>
    <Row justify="centre">
      <Button name="btn" means="agree" text="yunying53_1.dytj" />
    </Row>
  </EventWindow>
))

/**
 * btn and sign share a box of 126 by 90, and the view has to show one and hide the other. The
 * padding leaves 152 of the height of 170, room for the list of 146.
 */
const fetter = (
  <Row name="fetter" is="FishingFetterItem" on="row" height={170} gap={12} padding={[10, 16, 8, 20]}>
    <Column width={138} gap={4}>
      <Label name="title" look="strong" size={25} />
      <Label name="jifen" look="small" size={20} tone="power" lines={2} />
    </Column>
    <List
      name="listFish"
      horizontal
      cell={<Fish name="fish" step={5} />}
      gap={4}
      height={146}
      padding={[16, 4, 0, 4]}
      grow
    />
    <Layer width={126} height={90}>
      <Button name="btn" size="small" width={124} height={64} means="forward" pin={{ centreX: 0, centreY: 0 }} />
      <Image name="sign" image="common1_zh#img_yijihuo" width={110} height={74} hidden />
    </Layer>
  </Row>
)

/**
 * Each row holds a horizontal list of its own, so the window scrolls down through the rows and
 * sideways within one. The height of 780 has room for at most four whole rows of 170.
 */
const handbook = window(View.TujianView, () => (
  <EventWindow titleName="titleTxt" width={710} gap={12}>
    <Row height={40} gap={12} padding={[0, 16, 0, 16]}>
      <Label name="tipsTxt" look="small" />
      <Progress name="bar" value="barTxt" grow />
    </Row>
    <List name="listView" cell={fetter} height={780} />
  </EventWindow>
))

/**
 * Stands alone instead of in an EventWindow, so it brings its own background, close knob and
 * BlockInput. No height is given, which lets the column follow the length of its texts.
 * richTextDesc2 may be 530 wide, just within the 532 that the side padding of 34 leaves of 600.
 * imgClose sticks out by 16 at the upper right corner.
 */
const tip = window(View.ItemTipView, () => (
  <Column width={600} gap={14} padding={[32, 34, 34, 34]} pin={{ centreX: 0, centreY: 0 }} with={{ BlockInput: {} }}>
    <Image name="imgBg" image="common1_bg#tips3_g3" sliced pin={FILLED} />
    <Row align="start" gap={20}>
      <Fish named={false} />
      <Column grow gap={4}>
        <Label name="labelName" look="lightStrong" size={30} />
        <Label name="labelType" look="lightSmall" tone="lightQuiet" />
        <Label name="labelQua" look="lightSmall" tone="lightQuiet" />
      </Column>
    </Row>
    <Row name="boxRank" height={44} gap={10}>
      <Image name="imgRank" width={52} height={30} />
      <Label name="labelRank" look="light" grow />
    </Row>
    <RichText name="richTextDesc" look="light" />
    <RichText name="richTextDesc2" look="light" most={530} />
    <Row gap={30} justify="centre">
      <Button name="rankIcon" size="medium" width={200} means="neutral" icon="ranking" text="yunying53_1.ranking" />
      <Button name="shareIcon" size="medium" width={200} means="agree" icon="chat" text="yunying53_1.share" />
    </Row>
    <Knob name="imgClose" sign="close" size={62} pin={{ right: -16, top: -16 }} />
  </Column>
))

/**
 * The negative pins stretch the column 130 above and 110 below its parent, and the dark layer with
 * it. The title takes 184 of contentNode's 420, which leaves 236 to the band. kongLabel lies over
 * the list in that band, so it suits an empty list and starts hidden.
 */
const gains = window(View.GainView, () => (
  <Column pin={{ left: 0, right: 0, top: -130, bottom: -110 }} justify="centre" align="centre" gap={18}>
    <Layer fill="#08141ac8" pin={FILLED} />
    <Holder name="nodeMask" pin={FILLED} />
    <Column name="contentNode" width={720} height={420} align="centre" gap={0}>
      <Holder name="nodeTitle" width={600} height={184} />
      <Layer name="gxhd_bg_g3" on="band" width={720} grow padding={[14, 34, 14, 34]}>
        <Column gap={6} align="centre" pin={{ left: 20, right: 20, top: 14, bottom: 14 }}>
          <RichText name="labContent" look="light" align="centre" most={600} />
          <List
            name="listView"
            columns={5}
            gap={[20, 14]}
            cell={<Fish name="fish" light />}
            width={640}
            padding={[14, 4, 4, 4]}
            grow
          />
        </Column>
        <Label name="kongLabel" look="light" align="centre" pin={{ left: 20, right: 20, centreY: -50 }} hidden />
      </Layer>
    </Column>
    <Toggle name="toggle" text="yunying53_1.muted" light />
    <BlankHint pin={undefined} />
  </Column>
))

// ---------------------------------------------------------------- odds and tasks

const rateCell = (
  <Column name="rate" is="FishRateCell" width={128} gap={0} align="centre">
    <Fish step={3} light />
    <Label name="ratetxt" look="lightSmall" size={20} align="centre" width={126} />
  </Column>
)

/**
 * A list of lists: each row has a title and its own grid of rateCell. Four cells of 128 with three
 * gaps of 12 take 548 of the window's 680. Tabs are 180 wide, so two fit into the 380.
 */
const rates = window(View.RateView, () => (
  <EventWindow title="yunying53_1.odds" width={680} gap={12}>
    <Tabs name="tabs" tabWidth={180} self="centre" width={380} />
    <Row on="lacquer" height={52} justify="centre">
      <RichText name="lvTxt" look="light" size={24} />
    </Row>
    <List
      name="listView"
      uneven
      height={700}
      gap={10}
      cell={
        <Column name="rates" is="FishingRateItem" on="lacquer" gap={6} padding={[10, 12, 12, 16]}>
          <RichText name="title" look="light" size={24} />
          <List name="listFish" columns={4} gap={[12, 8]} cell={rateCell} height={180} padding={[12, 4, 0, 4]} />
        </Column>
      }
    />
    <Label name="descTxt" look="small" align="centre" lines={2} />
  </EventWindow>
))

/**
 * ClaimButton refers to imgGet by its node name, so renaming the picture means changing `done` as
 * well. The picture shares the box of btnGet and starts hidden. Four rows of 156 fit whole into
 * 762, as five would need 780.
 */
const tasks = window(View.TaskView, () => (
  <EventWindow title="yunying53_1.tasks" width={680} gap={12}>
    <List
      name="listView"
      height={762}
      cell={
        <Row name="task" is="FishingTaskItem" on="row" height={156} gap={12} padding={[8, 16, 10, 20]}>
          <Column grow gap={4}>
            <Label name="labelDec" look="strong" size={24} />
            <Row>
              <Rewards name="XList" width={400} step={6} gap={8} centre={false} />
            </Row>
          </Column>
          <Layer width={148} height={84}>
            <Button
              name="btnGet"
              size="row"
              pin={{ centreY: 0 }}
              with={{ ClaimButton: { done: 'imgGet', claims: 'task.club_1' } }}
            />
            <Image name="imgGet" image="common1_zh#img_yilingqu" width={110} height={74} hidden />
          </Layer>
        </Row>
      }
    />
  </EventWindow>
))

/**
 * The sole way out of this module: a new window has to join this array, or no other module can
 * reach it. The cells stay private, as they travel inside the lists that use them.
 */
export default [baits, dispatch, grounds, ground, creel, handbook, tip, gains, rates, tasks]
