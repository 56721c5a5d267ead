/*
 * Builds the node trees of the page of passes and cards, of the views it shows and of the windows
 * around them. `page` stacks hidden panels in one layer and points to their views by path, while
 * helpers such as `card`, `things` and `benefit` write the parts that recur. Other code, the tests
 * among it, finds nodes by name, so a rename here needs the same change at the readers. Nodes
 * marked `hidden` start out of sight and have to be shown at run time.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  BannerPanel,
  Button,
  Column,
  CostButton,
  FILLED,
  Holder,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  LevelHeads,
  LevelRow,
  List,
  Page,
  PanelHolder,
  PictureTabs,
  Progress,
  Rewards,
  RichText,
  Row,
  Scene,
  Stepper,
  Window,
} from '../../ui/blocks'
import { passLists } from '../../welfare/blocks'
import { GoldenPrice, ThingForSale } from '../blocks'
import { GoodsCard } from './blocks'
import { TRACK_TABS } from './tabs'

// ---------------------------------------------------------------- the page

const panel = (tab: number, view: string) => (
  <PanelHolder name={`panel${tab}`} is={view} prefab={`gui/privilege/${view}`} grow={false} pin={FILLED} hidden />
)
/**
 * Turns one entry of TRACK_TABS into a panel, so tab 31 becomes `panel31`. `panel` can't serve
 * here: it takes component and prefab from one name, while a track pairs TrackView with
 * Privilege1View and differs in `index`. As the tracks share that prefab, names such as `btnBuy`
 * occur in several panels, and a lookup must start from the right one.
 */
const track = ([tab, index]: [string, number | undefined]) => (
  <PanelHolder
    name={`panel${tab}`}
    is="TrackView"
    grow={false}
    pin={FILLED}
    hidden
    with={{ TrackView: { _prefabURL: 'gui/privilege/Privilege1View', index } }}
  />
)

/**
 * Tabs 11, 12, 32 and 39 have views of their own and must not appear in TRACK_TABS too, or two
 * nodes would carry the same panel name. The panels fill the same area, so two shown at once would
 * overlap.
 */
const page = prefab('gui/privilege/PrivilegePage', () => (
  <Page place="street" bare back="btnClose" foot={<PictureTabs name="listTab" is="PrivilegeTab" />}>
    <Layer grow>
      <Image name="imgBg" width={720} height={300} pin={{ top: 0 }} />
      <Image name="imgTag" width={120} height={40} pin={{ left: 20, top: 6 }} hidden />
      {panel(11, 'PrivilegeCardView')}
      {panel(12, 'PrivilegeCardForeverView')}
      {Object.entries(TRACK_TABS).map(track)}
      {panel(32, 'WaBaoCardView')}
      {panel(39, 'FusangTreeCardView')}
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- a track

const stageTab = (
  <Layer name="stageTab" is="Privilege1ViewTabItem" width={156} height={64} with={{ XButton: {} }}>
    <Image name="imgItemBg" pin={FILLED} />
    <Label name="labText" look="light" size={23} align="centre" pin={{ left: 10, right: 10, centreY: 2 }} />
  </Layer>
)

/**
 * Sized for the lists of `level`: two cells of 82 with a gap of 4 take 168 of the 180 for free
 * awards, and three take 254 of the 270 for paid ones.
 */
const reward = (
  <Layer name="reward" is="PrivilegeItem" width={82} height={82}>
    <Item name="baseItem" step={6} />
  </Layer>
)

/** a level, and the progress that is missing for it */
const needed = (
  <Column gap={-4} align="centre" width={88}>
    <Label name="labLevel" look="golden" size={23} align="centre" width={88} />
    <Label name="labNeed" look="lightSmall" size={20} align="centre" width={84} hidden />
  </Column>
)

/**
 * The widths 180 and 270 repeat those of the headings in `view`, which keeps the headings above
 * their columns; change them in pairs.
 */
const level = (
  <LevelRow name="level" is="PrivilegeLevel" level={needed} height={112} locks>
    <List name="freeAward" horizontal centre cell={reward} gap={4} width={180} height={90} />
    <List name="payAward" horizontal centre cell={reward} gap={4} width={270} height={90} />
  </LevelRow>
)

/**
 * Heading and list share one hidden row, so it is the box that has to be shown, not the list. The
 * names are parameters because `view` holds two such rows in one tree.
 */
const things = (box: string, list: string, text: 'welfare.atOnce' | 'welfare.inAll') => (
  <Row name={box} on="panel" height={84} gap={10} padding={[4, 10, 6, 18]} hidden>
    <Label text={text} look="strong" size={21} width={156} />
    <Rewards name={list} step={7} centre={false} grow />
  </Row>
)

/**
 * One tree serves the panels made by `track`, so the parts that depend on the track or its state
 * start hidden: stage tabs, time, level row, award summaries, `btnJia` and `btnGet`. `btnGo` has
 * its text here, while `btnGet` and `btnBuy` are given none. The list of levels grows into the
 * height that the other rows leave.
 */
const view = prefab('gui/privilege/Privilege1View', () => (
  <BannerPanel
    head={[
      <Column gap={6} align="start" pin={{ left: 28, bottom: 22 }}>
        <Row on="pill" height={44} gap={6} padding={[0, 24, 2, 24]}>
          <Image name="imgNow" size={36} hidden />
          <Label name="labNow" look="light" size={23} />
        </Row>
        <Row name="boxTime" on="pill" height={44} gap={6} padding={[0, 20, 0, 6]} hidden>
          <Icon icon="limited" size={38} />
          <Label name="labTime" look="light" size={23} tone="lightGood" />
        </Row>
      </Column>,
    ]}
  >
    <List name="listTab" horizontal cell={stageTab} gap={8} height={72} padding={[2, 2, 2, 2]} hidden />
    <Row name="boxLevel" height={60} gap={12} padding={[0, 8, 0, 8]} hidden>
      <Label name="labLevel" look="strong" width={84} />
      <Progress name="expBar" value="labExp" grow />
      <Knob name="btnJia" sign="plus" size={56} hidden />
    </Row>
    {things('boxAtOnce', 'listAtOnce', 'welfare.atOnce')}
    {things('boxAll', 'listAward', 'welfare.inAll')}
    <LevelHeads>
      <Label text="events.free" look="strong" width={180} align="centre" />
      <Label text="events.paid" look="strong" tone="good" width={270} align="centre" />
    </LevelHeads>
    <List name="listView" cell={level} grow />
    <Row justify="centre" gap={32}>
      <Button name="btnGo" text="privilege.go" means="agree" />
      <Button name="btnGet" means="forward" hidden />
      <Button name="btnBuy" means="forward" />
    </Row>
  </BannerPanel>
))

// ---------------------------------------------------------------- cards

const cardContents = [
  <Image name="imgBg" height={130} pin={{ top: 8, left: 8, right: 8 }} />,
  <Column gap={5} align="centre" pin={{ left: 8, right: 8, top: 144 }}>
    <Label name="labTime" look="strong" tone="good" align="centre" width={280} />
    <Label text="climb.cardAtOnce" look="small" align="centre" width={280} />
    <Rewards name="listBuy" step={6} width={280} />
    <Label text="climb.cardDaily" look="small" align="centre" width={280} />
    <Rewards name="listDay" step={6} width={280} />
    <Button name="btnBuy" means="forward" />
  </Column>,
  <Knob name="btnTip" sign="help" size={46} pin={{ left: 10, top: 10 }} />,
]
/**
 * Wraps the same contents for the list cell, 304 wide, and for the two cards of the window, 298
 * wide. The contents need 280 plus 8 on either side, so 296 is the least width. The picture ends
 * at 8 + 130 = 138 and the column starts at 144, so a taller picture must move the column as well.
 */
const card = (name: string, width = 304) => (
  <Layer name={name} is="PrivilegeCardItem" on="panelLight" width={width} height={566}>
    {cardContents}
  </Layer>
)

/**
 * The heights build on each other: 566 for a card, 578 for the list, at least 586 for the scene. A
 * taller card needs the other two raised.
 */
const cards = prefab('gui/privilege/PrivilegeCardView', () => (
  <BannerPanel head={[]}>
    <Scene minHeight={586}>
      <Image image="privilege#garden" width={700} height={1000} pin={{ centreY: 0 }} />
      <List
        name="listCard"
        horizontal
        centre
        cell={card('privilegeCard')}
        gap={20}
        height={578}
        pin={{ left: 0, right: 0, centreY: 0 }}
      />
    </Scene>
    <Row on="panel" height={124} gap={14} padding={[8, 16, 10, 20]}>
      <Column grow gap={2}>
        <Label text="privilege.free" look="strong" />
        <Label text="privilege.freeHint" look="small" />
      </Column>
      <Rewards name="listFree" step={5} width={110} />
      <Button name="btnAward" means="forward" size="row" />
    </Row>
  </BannerPanel>
))

const pop = prefab('gui/privilege/PrivilegePopWin', () => (
  <Window title="privilege.cards" width={692}>
    <Row gap={8} justify="centre">
      {card('item1', 298)}
      {card('item2', 298)}
    </Row>
  </Window>
))

/**
 * `name` belongs to the label that receives the value; the text before it grows and so pushes the
 * value to the right end of the row.
 */
const benefit = (icon: 'limited' | 'ingot', text: 'privilege.idle' | 'privilege.income', name: string) => (
  <Row on="row" gap={16} grow minHeight={54} padding={[2, 24, 4, 20]}>
    <Icon icon={icon} size={54} />
    <Label text={text} grow />
    <Label name={name} look="heading" tone="good" />
  </Row>
)

/**
 * `boxUp` hides `nodeUp` and `btnUp` together, so one switch shows both, independent of `btnBuy`.
 * In `boxExtra`, 330 less 10 of padding on either side leaves 310 for contents of 300.
 */
const forever = prefab('gui/privilege/PrivilegeCardForeverView', () => (
  <BannerPanel
    head={[
      <Image name="imgTitle" width={330} height={90} pin={{ left: 28, top: 60 }} />,
      <Image
        name="img_vip"
        image="privilege12#img_vip"
        width={150}
        height={44}
        pin={{ left: 28, bottom: 26 }}
        hidden
      />,
      <Knob name="btnTip" sign="help" size={60} pin={{ right: 20, top: 16 }} />,
    ]}
  >
    <Column gap={8} grow>
      {benefit('limited', 'privilege.idle', 'labTimeUp')}
      {benefit('ingot', 'privilege.income', 'labEarnings')}
      <Row on="row" gap={16} grow minHeight={54} padding={[2, 24, 4, 20]}>
        <Icon icon="ticket" size={54} />
        <Label name="labAd" size={22} grow lines={2} />
      </Row>
    </Column>
    <Row gap={12} align="stretch" grow minHeight={200}>
      <Column on="panelLight" gap={6} grow align="centre" justify="centre" padding={[2, 10, 2, 10]}>
        <Label text="climb.cardDaily" look="small" align="centre" width={290} />
        <Rewards name="listDay" step={2} width={296} named />
      </Column>
      <Column
        name="boxExtra"
        on="panelLight"
        width={330}
        gap={6}
        align="centre"
        justify="centre"
        padding={[2, 10, 2, 10]}
      >
        <Label name="labExtra" look="small" align="centre" width={300} />
        <Rewards name="listExtra" step={2} width={300} named />
      </Column>
    </Row>
    <Column on="panelLight" gap={6} grow minHeight={196} align="centre" justify="centre" padding={[2, 10, 2, 10]}>
      <Label name="labHint" look="small" align="centre" width={600} />
      <Rewards name="listBuy" step={2} gap={18} width={600} named />
    </Column>
    <Row justify="centre" gap={32}>
      <Layer name="boxUp" width={304} height={92} hidden>
        <Holder name="nodeUp" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        <Button name="btnUp" text="privilege.rise" means="agree" size="large" />
      </Layer>
      <Button name="btnBuy" means="forward" size="large" />
    </Row>
  </BannerPanel>
))

const rise = prefab('gui/privilege/PrivilegeCardForeverUpWin', () => (
  <Window title="privilege.rise" gap={14}>
    <Image name="imgTitle" width={330} height={90} self="centre" />
    <Column on="panel" gap={6}>
      <RichText name="labTime" />
      <RichText name="labEarnings" />
      <Label name="labAd" tone="good" hidden />
    </Column>
    <Label text="climb.cardAtOnce" look="strong" />
    <Rewards name="listBuy" step={3} />
    <Label text="climb.cardDaily" look="strong" />
    <Rewards name="listDay" step={5} />
    <Row justify="centre">
      <GoldenPrice name="btnBuy" />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- passes

const pass = prefab('gui/privilege/PrivilegeBuyWin', () => (
  <Window title="privilege.pass" gap={14}>
    <Label name="labHint" text="act.jsuplv" look="small" align="centre" hidden />
    {passLists}
  </Window>
))

/**
 * Holds the same `passLists` as the window above, so a change to that block reaches both. The
 * words of an offer have a box of their own, which stays hidden unless there are some.
 */
const passOffer = prefab('gui/privilege/PrivilegeBuy2Win', () => (
  <Window title="privilege.pass" gap={14}>
    <Layer height={180}>
      <Image name="imgBg" pin={FILLED} />
      <Image name="imgIcon" size={130} pin={{ right: 30, centreY: 0 }} />
      <Image name="imgTitle" width={300} height={84} pin={{ left: 24, top: 26 }} />
      <Label name="labHint" text="act.jsuplv" look="lightSmall" pin={{ left: 30, bottom: 20 }} hidden />
    </Layer>
    <Row name="boxWords" on="bubble" padding={[10, 20, 14, 20]} hidden>
      <RichText name="labWords" size={22} grow />
    </Row>
    {passLists}
  </Window>
))

/**
 * The window is opened by the name in this path, so its spelling must stay the same in both
 * places. `labNull` lies in the layer of `listAward`, to stand in for the list when it is empty.
 */
const levels = prefab('gui/privilege/PriivilegeShopBuyWin', () => (
  <Window title="common.buy">
    <ThingForSale />
    <Stepper least="btnMin" most="btnMax" />
    <Label name="labContent" look="small" align="centre" lines={2} />
    <Layer on="panelLight" height={112} padding={[4, 8, 4, 8]}>
      <Rewards name="listAward" step={5} width={500} pin={{ centreX: 0, centreY: 0 }} />
      <Label name="labNull" text="common.noaward" tone="inkQuiet" align="centre" hidden />
    </Layer>
    <Row justify="centre">
      <CostButton name="btnBuy" means="agree" />
    </Row>
  </Window>
))

const tree = prefab('gui/privilege/FusangTreeCardView', () => <GoodsCard title="climb.card" />)
const treasure = prefab('gui/privilege/WaBaoCardView', () => <GoodsCard title="privilege.dig" />)

/**
 * The constants aren't exported singly, so a new prefab has to be added here too. The page names
 * its views by path, so no broken reference in the code would reveal one that was left out.
 */
export default [page, view, cards, pop, forever, rise, pass, passOffer, levels, tree, treasure]
