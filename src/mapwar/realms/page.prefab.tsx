/*
 * Builds the layouts of two pages, the map of the realms and a single building, from smaller
 * pieces that are put together in the two `prefab` calls. The names are a contract with the page
 * code: it finds nodes by them to fill in texts, images and click handlers. `is` names a component
 * class, which has to be registered under the same name, as RealmsCard is. Many nodes start hidden
 * or without text, because their content depends on the game's state and is set while the page is
 * open.
 */
import type { IconName } from '../../../art/kit/icon-table'
import { prefab } from '../../engine/jsx/prefab'
import { FlagIcon } from '../../guild/blocks'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Icon,
  Image,
  ImageButton,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Progress,
  RichText,
  Row,
  TimeLeft,
  type Word,
} from '../../ui/blocks'
import { MapGround } from '../map/blocks'

/**
 * The card's height also places the plates: their top is 200 - 14 = 186 below the card's top, so
 * they overlap the card by 14 and hang below its foot.
 */
const CARD = { width: 240, height: 200 } as const

/** stands at the foot of its building */
const card = {
  ...(
    <Layer name="card" is="RealmsCard" width={CARD.width} height={CARD.height} pin={{ loose: true }}>
      <Image name="iconStart" image="icon#castle" size={64} pin={{ loose: true }} hidden />
      <Image name="iconHeight" width={84} height={48} pin={{ loose: true }} />
      <Column name="plates" width={306} gap={0} align="centre" pin={{ centreX: 0, top: CARD.height - 14 }}>
        <Layer width={180} height={40}>
          <Image image="divinity1#img_mingc02" pin={FILLED} />
          <Label name="labName" look="lightStrong" size={22} align="centre" pin={{ left: 14, right: 14, centreY: 1 }} />
          <Image name="imgRed" image="common1#red_01" size={28} pin={{ right: -2, top: -8 }} hidden />
        </Layer>
        <Row name="nodeGuild" on="glass" width={306} height={36} gap={2} padding={[0, 8, 0, 4]} hidden>
          <FlagIcon size={34} />
          <Label name="labGuild" look="light" size={20} align="centre" grow />
        </Row>
        <Row name="nodeProgress" on="glass" width={230} height={36} gap={4} padding={[0, 8, 0, 6]} hidden>
          <Image name="imgSign" size={30} />
          <Label name="labNum" look="lightStrong" size={20} width={26} align="centre" />
          <Layer grow height={30}>
            <Progress name="progress" value="" height={20} pin={{ left: 0, right: 0, centreY: 0 }} />
            <Label name="labProgress" look="count" size={20} align="centre" pin={{ left: 4, right: 4, centreY: 1 }} />
          </Layer>
        </Row>
        <Label name="labTime" look="light" tone="golden" size={20} align="centre" width={230} />
      </Column>
      <Layer name="nodeBtns" width={2} height={2} pin={{ loose: true }} hidden>
        <Button name="btnInfo" text="realms.info" means="neutral" size="small" height={68} pin={{ loose: true }} />
        <Button name="btnGo" text="realms.go" means="agree" size="small" height={68} pin={{ loose: true }} />
      </Layer>
    </Layer>
  ),
  anchor: [0.5, 0] as const,
}

/**
 * The button sits on the row itself, since RealmsLogItem sets the click on its own node. The text
 * may be 440 wide, which is the list's width of 460 less 10 of padding on both sides.
 */
const log = (
  <Row name="log" is="RealmsLogItem" height={78} padding={[4, 10, 4, 10]} with={{ XButton: {} }}>
    <RichText name="Label" look="light" size={20} most={440} />
  </Row>
)

/**
 * Two tabs of 230 fill the row of 460 without a gap. They have to be equally wide, because the
 * background behind them is mirrored to mark the other tab. RealmsLogsComp writes the label, so
 * none is given here.
 */
const tab = (name: string) => (
  <Layer name={name} width={230} height={64} with={{ XButton: {} }}>
    <Label name="labTab" look="lightStrong" size={24} align="centre" pin={{ left: 8, right: 8, centreY: 0 }} />
  </Layer>
)

/**
 * The width of 480 is the content's 460 plus 10 of padding on both sides. The list is `uneven`
 * because a log text can break into several lines. The label for an empty list lies in the same
 * space as the list and is shown when there are no logs. The panel itself stays hidden until the
 * player taps btnLogs.
 */
const logs = (
  <Column
    name="compLogs"
    is="RealmsLogsComp"
    on="glass"
    width={480}
    gap={6}
    padding={[10, 10, 12, 10]}
    pin={{ left: 8, bottom: 8 }}
    hidden
  >
    <Layer height={64} width={460}>
      <Image name="imgBothBg" image="realms1#img_yeqian" pin={FILLED} />
      <Row gap={0} pin={FILLED}>
        {tab('btnTabSingle')}
        {tab('btnTabGuild')}
      </Row>
    </Layer>
    <Layer height={420} width={460}>
      <List name="listView" cell={log} gap={4} uneven pin={FILLED} />
      <Label
        name="labNoData"
        text="realms.noLogs"
        look="light"
        align="centre"
        pin={{ left: 10, right: 10, top: 170 }}
        hidden
      />
    </Layer>
  </Column>
)

/**
 * Gives the entrances of the folding part the same size. RealmsPage binds its click handlers by
 * `name`, so a renamed entrance no longer reacts.
 */
const way = (name: string, icon: IconName, text: Word) => <Entrance name={name} icon={icon} text={text} size={64} />

/**
 * The whole row is one button, so a tap on the plus sign counts as a tap on the bar. The small
 * timer is pinned 16 above the row's top edge, and RealmsPage shows it while there is a waiting
 * time for energy.
 */
const energy = (
  <Row name="btnEnergy" on="pill" width={226} height={56} gap={4} padding={[0, 6, 2, 8]} with={{ XButton: {} }}>
    <Icon icon="lightning" size={40} />
    <Layer grow height={44}>
      <Progress name="barEnergy" value="" colour="blue" height={26} pin={{ left: 0, right: 0, centreY: 0 }} />
      <Label name="labProgress" look="count" size={20} align="centre" pin={{ left: 6, right: 6, centreY: 1 }} />
    </Layer>
    <Image image="skin#plus" size={42} />
    <Layer name="nodeEnergyTime" on="pill" width={104} height={28} pin={{ right: 46, top: -16 }} hidden>
      <Label name="labEnergyTime" look="count" size={20} align="centre" pin={{ left: 4, right: 4, centreY: 1 }} />
    </Layer>
  </Row>
)

/**
 * The picture is left out on purpose of the state: RealmsPage chooses one of three by the time
 * since the last claim, and writes that time into the label. The red dot is bound to imgAwards as
 * well.
 */
const income = (
  <Row name="btnAwards" width={220} height={72} gap={2} with={{ XButton: {} }}>
    <Image name="imgAwards" size={76} />
    <Label name="labAwards" look="light" size={22} grow />
  </Row>
)

/** the fixed part, and below it the part that folds: no button covers a building */
const foot = (
  <Column gap={4}>
    <Row height={76} gap={12} justify="between">
      {income}
      {energy}
      <ImageButton name="btnLogs" size={68}>
        <Image name="imgLogs" image="realms1#img_shouqi1" pin={FILLED} />
      </ImageButton>
      <Entrance name="btnShow" icon="wheel" text="realms.more" size={50} />
    </Row>
    <Row gap={12} justify="centre">
      <Row name="groupLeft" gap={12}>
        {way('btnStart', 'tabHome', 'realms.home')}
        {way('btnLocate', 'compass', 'realms.locate')}
      </Row>
      <Row name="groupUp" gap={12}>
        {way('btnPower', 'map', 'realms.buildings')}
        {way('btnRank', 'ranking', 'realms.rank')}
        {way('btnShop', 'shop', 'realms.shop')}
      </Row>
    </Row>
  </Column>
)

/**
 * Shown while a fallen player still waits for the free revival. The label gets the remaining time
 * and the button gets its price from the same waiting time, so the two have to be updated
 * together.
 */
const revival = (
  <Column
    name="nodeRevive"
    on="glass"
    width={300}
    gap={6}
    align="centre"
    padding={[16, 20, 16, 20]}
    pin={{ centreX: 0, centreY: -60 }}
    hidden
  >
    <Label name="labRevive" look="golden" size={34} align="centre" width={260} />
    <CostButton name="btnRevive" means="forward" stored={false} light />
  </Column>
)

/**
 * The order of the children sets what covers what: the night picture lies over the map but under
 * the labels and panels. BlockInputEvents comes last so that it covers the rest of this layer, and
 * it is switched on while the figure walks.
 */
const page = prefab('gui/realms/RealmsPage', () => (
  <Page place="camp" title="realms.title" help bare foot={foot} footHugs>
    <Layer grow>
      <MapGround card={card} />
      <Image name="nodeNight" image="realms1#img_yese" pin={FILLED} hidden />
      <TimeLeft name="labTime" width={330} pin={{ left: 10, top: 12 }} />
      <Row
        name="imgNight"
        on="pill"
        width={330}
        height={46}
        gap={6}
        padding={[0, 16, 0, 8]}
        pin={{ left: 10, top: 66 }}
      >
        <Icon icon="lamp" size={36} />
        <Label name="labNight" look="light" size={22} grow />
      </Row>
      {logs}
      {revival}
      <Layer name="BlockInputEvents" pin={FILLED} with={{ BlockInput: {} }} hidden />
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- a building

const ROLE = { width: 226, height: 250 } as const

/**
 * The anchor is the top left corner, the same as that of the `roles` layer around it, so a cell's
 * position is counted from that layer's top left. `effect` and `spine` are mere points at the same
 * spot, 24 above the lower edge of the stage picture (84 - 60). `effect` comes first and so lies
 * behind the figure.
 */
const role = {
  ...(
    <Layer name="role" is="RealmsRoleCell" {...ROLE} with={{ BaseButton: {} }} pin={{ loose: true }} hidden>
      <Image image="skin#stage" width={130} height={52} pin={{ centreX: 0, bottom: 60 }} />
      <Layer name="effect" width={2} height={2} pin={{ centreX: 0, bottom: 84 }} />
      <Layer name="spine" width={2} height={2} pin={{ centreX: 0, bottom: 84 }} />
      <Image name="imgTitle" width={120} height={40} pin={{ centreX: 0, top: 0 }} />
      <Column on="glass" width={212} gap={0} align="centre" padding={[2, 6, 6, 6]} pin={{ centreX: 0, bottom: 0 }}>
        <Label name="labName" look="lightStrong" size={22} align="centre" width={200} />
        <Label name="labGuild" look="lightSmall" size={20} align="centre" width={200} />
        <Progress name="progress" value="" colour="green" height={18} width={180} />
      </Column>
    </Layer>
  ),
  anchor: [0, 1] as const,
}

/**
 * A tab of 60 fits the page list exactly: the list is 68 high and has 4 of padding above and
 * below.
 */
const pageTab = (
  <Layer name="page" is="RealmsPageTab" width={60} height={60} with={{ XButton: {} }}>
    <Image name="imgPage" size={52} pin={{ centreX: 0, centreY: 0 }} />
    <Label name="labPage" look="strong" size={24} align="centre" pin={{ left: 4, right: 4, centreY: 0 }} />
  </Layer>
)

/**
 * The name is a parameter because the same list is used twice, for listHonor and listAwards. In a
 * width of 330 two cells fit whole, as they end at 2 + 140 + 4 + 140 = 286, while a third would
 * end at 430. The height of 44 is the cell's 40 plus 2 of padding above and below.
 */
const yields = (name: string, width: number) => (
  <List
    name={name}
    horizontal
    cell={
      <Row name="yield" is="RealmsYieldItem" width={140} height={40} gap={4}>
        <Image name="imgIcon" size={36} />
        <Label name="labCount" look="lightSmall" grow />
      </Row>
    }
    gap={4}
    height={44}
    width={width}
    padding={[2, 2, 2, 2]}
  />
)

/**
 * The two labels share one line: the time takes 64 + 4 = 68 from the right, and the occupier's
 * name stops at 70, so a long name doesn't run into it.
 */
const takeover = (
  <Layer name="compProgress" width={330} height={58} hidden>
    <Label name="labOccupier" look="light" size={20} pin={{ left: 4, right: 70, top: 0 }} />
    <Label name="labLeft" look="golden" size={20} align="right" width={64} pin={{ right: 4, top: 0 }} />
    <Progress name="progress" value="" height={24} pin={{ left: 0, right: 0, bottom: 2 }} />
  </Layer>
)

/**
 * The left column is fixed and the right one takes the remaining width. In the left one, the name
 * of 220, the gap of 4 and the help button of 60 make 284, which fits into 290. The name may take
 * two lines.
 */
const about = (
  <Row on="glass" gap={14} padding={[14, 16, 14, 16]} align="start">
    <Column width={290} gap={2} align="centre">
      <Image name="imgBuilding" width={250} height={170} />
      <Row gap={4} justify="centre">
        <Label name="labName" look="golden" size={26} align="centre" lines={2} width={220} />
        <Knob name="btnHelp" sign="help" size={60} hidden />
      </Row>
    </Column>
    <Column grow gap={4}>
      <Label name="labGuild" look="light" size={23} />
      <RichText name="labStatus" look="light" size={22} />
      <Label name="labRatio" look="light" size={22} />
      {yields('listHonor', 330)}
      {yields('listAwards', 330)}
      <Label name="labTime" look="golden" size={22} />
      {takeover}
    </Column>
  </Row>
)

/**
 * The spread around the `roles` layer sets its anchor on the finished element, so that it matches
 * the cells inside. The arrows overhang the area by 6 on both sides and come after the roles,
 * which keeps them on top. The arrows, the page list and btnGo start hidden.
 */
const building = prefab('gui/realms/RealmsBuildingPage', () => (
  <Page place="camp" title="realms.buildings_title" bare>
    <Column grow gap={8} padding={[4, 14, 12, 14]}>
      {about}
      <Layer grow>
        {{
          ...(
            <Layer name="roles" pin={{ left: 7, right: 7, top: 0, bottom: 0 }}>
              {role}
            </Layer>
          ),
          anchor: [0, 1] as const,
        }}
        <Label
          name="labNobody"
          text="realms.nobody"
          look="light"
          align="centre"
          pin={{ left: 0, right: 0, top: 200 }}
          hidden
        />
        <Knob name="btnPrev" sign="back" size={68} pin={{ left: -6, centreY: 0 }} hidden />
        <Knob name="btnNext" sign="next" size={68} pin={{ right: -6, centreY: 0 }} hidden />
      </Layer>
      <Row height={88} gap={10}>
        <List name="listPages" horizontal cell={pageTab} gap={4} height={68} padding={[4, 2, 4, 2]} grow hidden />
        <Button name="btnGo" text="realms.go" means="agree" hidden />
      </Row>
    </Column>
  </Page>
))

/**
 * A prefab has to be listed here to be exported; the pieces above reach the outside as parts of
 * these two.
 */
export default [page, building]
