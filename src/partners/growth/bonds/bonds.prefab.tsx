/*
 * Lays out the pages and windows for fetters and yokes from a few shared pieces. `member` and
 * `action` serve both kinds of cell, so a name changed there must change in the code of both. The
 * classes find their nodes by these names, and the `is` values name the class behind a node. List
 * cells are passed as templates, and their order in `cells` counts where a list has more than one.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { RaceSelector } from '../../../items/widgets/RaceSelector'
import {
  Button,
  Column,
  FILLED,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  MainButton,
  Page,
  RichText,
  Row,
  Tabs,
  Window,
} from '../../../ui/blocks'
import { AdapterList } from '../../../ui/lists/AdapterList'
import { Success } from '../blocks'

/**
 * Goes to PartnerFetterItem through `with` in the fetter cell; the yoke cell sets its own number
 * of extra frames.
 */
const STAGED = { extraFrames: 3 } as const

/** a member of a fetter or yoke */
const member = ({
  name = 'member',
  is,
  step = 5,
  dark,
}: {
  name?: string
  is: string
  step?: number
  /**
   * Picks the light label style, for members that stand on a dark window instead of a paper row.
   */
  dark?: boolean
}) => (
  <Column name={name} is={is} width={112} gap={0} align="centre">
    <Layer width={100} height={100}>
      <Item step={step} />
      <Image name="imgLock" image="common1#lock" size={38} pin={{ right: 0, bottom: 4 }} hidden />
    </Layer>
    <Label name="labName" look={dark ? 'lightSmall' : 'small'} size={20} align="centre" width={112} />
  </Column>
)

/**
 * The button and imgMax lie in the same layer, and imgMax starts hidden. PartnerYokePage.drawCell
 * shows just one of them, depending on whether the next level gives more.
 */
const action = (
  <Column width={156} gap={4} align="centre">
    <RichText name="labStars" size={20} align="centre" />
    <Layer width={148} height={72}>
      <Button name="btnUp" size="row" means="notNow" taps="give" pin={FILLED} />
      <Image name="imgMax" image="common1_zh#img_yimanji" width={130} height={62} hidden />
    </Layer>
  </Column>
)

/**
 * The `with` entry adds an XButton to the tab, so the whole 176 by 52 layer can act as a button,
 * with the label laid over its background.
 */
const fetterTab = (
  <Layer name="tab" is="PartnerFetterTab" with={{ XButton: {} }} width={176} height={52}>
    <Image name="imgItemBg" image="partner9#btn_yeqian_02" sliced pin={FILLED} />
    <Label name="labText" size={22} align="centre" pin={{ left: 8, right: 8 }} />
  </Layer>
)

/**
 * The core member has a slot of its own before the plus sign, outside the scrolling list of the
 * others, so it stays in sight however many there are. This matches fetterView, which parts the
 * owner from `relations`.
 */
const fetter = (
  <Column is="PartnerFetterItem" on="row" gap={8} padding={[12, 18, 14, 18]} with={{ PartnerFetterItem: STAGED }}>
    <List name="listTabs" horizontal gap={6} padding={[0, 0, 0, 0]} cell={fetterTab} height={54} />
    <Row gap={6}>
      {member({ name: 'compCore', is: 'PartnerFetterMember' })}
      <Image image="skin#plus" size={30} />
      <List name="listView" horizontal gap={2} cell={member({ is: 'PartnerFetterMember' })} height={134} grow />
      {action}
    </Row>
    <Row align="start">
      <RichText name="labDesc" size={21} grow />
      <Button name="btnCheck" text="common.preview" size="small" means="neutral" />
    </Row>
  </Column>
)

/**
 * PartnerFetterPage looks up listView by name, and the race selector whose clicks fill it comes
 * from RaceSelector.
 */
const fetterPage = prefab('gui/partner/PartnerFetterPage', () => (
  <Page place="garden" title="cards.fetter" help>
    <RaceSelector />
    <AdapterList name="listView" gap={10} cells={[fetter]} stages={2} grow />
  </Page>
))

/**
 * Uses the same cell as the page, but a window has no page height to grow into, so the list gets a
 * fixed 640.
 */
const fetterWin = prefab('gui/partner/PartnerFetterWin', () => (
  <Window title="cards.fetter" width={690}>
    <AdapterList name="listView" gap={10} cells={[fetter]} stages={2} height={640} />
  </Window>
))

/**
 * The names lab1 to lab3 are built in PartnerFetterPreviewWin.drawEntry from the index of each
 * text; a fourth text would need a lab4 here.
 */
const level = (
  <Column is="ComHolderItem" gap={4} padding={[6, 20, 6, 20]}>
    <RichText name="lab1" look="light" size={26} />
    <RichText name="lab2" look="light" size={22} />
    <RichText name="lab3" look="light" size={22} />
  </Column>
)
/**
 * Has no named nodes, as drawEntry writes nothing for entries with tag 1.
 */
const separator = (
  <Row is="ComHolderItem" height={14} justify="centre">
    <Image image="common1#line" height={4} grow />
  </Row>
)

/**
 * The order of `cells` is the meaning of LevelEntry.tag: 0 picks the level, 1 the separator.
 * Swapping them would send level texts to a cell without labels.
 */
const preview = prefab('gui/partner/PartnerFetterPreviewWin', () => (
  <Success effect="effect">
    <AdapterList name="listView" gap={4} cells={[level, separator]} height={560} />
  </Success>
))

/**
 * The list of members is centred and uses the dark variant, since this window is built on Success
 * like the preview, not on a paper row.
 */
const gain = prefab('gui/partner/PartnerFetterGainWin', () => (
  <Success>
    <Holder name="effGroup" width={2} height={2} pin={{ centreX: 0, top: 80 }} />
    <List
      name="nodeFetters"
      horizontal
      centre
      gap={8}
      cell={member({ is: 'PartnerFetterMember', dark: true })}
      height={136}
    />
    <RichText name="labLevel" size={26} align="centre" />
    <RichText name="labStars" size={22} align="centre" />
    <RichText name="labDescs" look="light" size={22} />
  </Success>
))

/**
 * A plain ComHolderItem without a class of its own: PartnerYokePage fills it from outside through
 * its init and render handlers, by the names labName, listMembers, labStars, btnUp, imgMax and
 * labDesc.
 */
const yoke = (
  <Column is="ComHolderItem" on="row" gap={8} padding={[12, 18, 14, 18]} with={{ ComHolderItem: { extraFrames: 2 } }}>
    <Label name="labName" look="strong" tone="power" />
    <Row gap={6}>
      <List name="listMembers" horizontal gap={2} cell={member({ is: 'PartnerYokeMember' })} height={134} grow />
      {action}
    </Row>
    <RichText name="labDesc" size={21} />
  </Column>
)

/**
 * nodeRed comes after the list in the same layer and is pinned to its bottom edge, so it lies over
 * the last visible cells. It starts hidden, and PartnerYokePage.lateUpdate switches it.
 */
const yokePage = prefab('gui/partner/PartnerYokePage', () => (
  <Page place="garden" title="cards.yoke" help>
    <Tabs name="tabPages" tabWidth={180} />
    <Layer grow>
      <AdapterList name="listView" gap={10} cells={[yoke]} stages={2} pin={FILLED} />
      <Row name="nodeRed" on="pill" height={46} gap={8} pin={{ centreX: 0, bottom: 2 }} padding={[0, 18, 0, 18]} hidden>
        <Label text="cards.yokeMore" look="golden" />
        <Image image="skin#arrowDown" width={36} height={28} />
      </Row>
    </Layer>
    <MainButton name="btnOneKeyUp" text="cards.yokeAll" />
  </Page>
))

export default [fetterPage, fetterWin, preview, gain, yokePage]
