/*
 * Describes the layout of the escort's screens: the territory page, its windows, and two small
 * parts that appear on other screens. Each prefab is built from blocks, and repeated pieces such
 * as slots and list rows are constants or functions placed above the prefab that uses them. The
 * link to the code is by name: the scripts look nodes up by their "name", and "is" tells which
 * component class a node gets, so a renamed node needs the same change in its script. Texts,
 * pictures and hidden nodes given here are the state before a script has filled them.
 */
import type { IconName } from '../../../art/kit/icon-table'
import { prefab } from '../../engine/jsx/prefab'
import { RankBox } from '../../ranks/blocks'
import {
  Button,
  Buttons,
  Column,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  Page,
  PageDots,
  PanelHolder,
  Progress,
  Rewards,
  RichText,
  Row,
  Tabs,
  Window,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { FlagIcon } from '../blocks'
import { PanelTip } from './panel'

/**
 * The numbers end up in the names box1 to box6. GuildTransPage builds the same names from the idx
 * of a box, so they count from 1.
 */
const BOXES = [1, 2, 3, 4, 5, 6] as const
/**
 * Has to match the WAYS of GuildTransPage, which looks for imgMob0 to imgMob3 and imgQia0 to
 * imgQia3.
 */
const WAYS = [0, 1, 2, 3] as const
/**
 * Width and height of a slot. The carrier is as wide, and the room for the carrier's name is 12
 * wider.
 */
const SLOT = 114
/**
 * Six slots of 114 with gaps of 2 between them: 6 * 116 is 696, and the gap after the last slot is
 * taken off again, which leaves 694.
 */
const SCENE = BOXES.length * (SLOT + 2) - 2
/** the ends of the way; carriers stop before the text on the gates */
const EDGE = 92
/**
 * Height of the pictures at both ends. It is more than EDGE, so a gate reaches further into the
 * territory than the margin that EDGE stands for.
 */
const GATE = 150

// ---------------------------------------------------------------- the territory

/** the carrier in front of the box */
const carrier = (
  <Layer name="playNode" width={SLOT} height={74} pin={{ loose: true }} hidden>
    <Head name="iconHead" size={50} pin={{ centreX: 0, top: 0 }} />
    <Image name="imgArrow" width={30} height={26} pin={{ right: 0, top: 12 }} />
    <Label name="labTime" look="lightSmall" size={20} align="centre" pin={{ left: -6, right: -6, bottom: 0 }} />
  </Layer>
)

/** the carrier's name behind the box */
const carrierName = (
  <Layer name="nodeName" width={SLOT + 12} height={50} pin={{ loose: true }}>
    <Label
      name="labName"
      look="lightSmall"
      size={20}
      align="centre"
      lines={2}
      pin={{ left: 0, right: 0, centreY: 0 }}
    />
  </Layer>
)

/**
 * One box on the territory. The page finds it by its name and passes box and scene height to its
 * GuildTransBox component. The level stands 16 above the upper edge of the slot. The marks imgMe
 * and imgTM take the same upper right corner and both start hidden.
 */
const slot = (number: number) => (
  <Layer name={`box${number}`} is="GuildTransBox" width={SLOT} height={SLOT} pin={{ loose: true }}>
    {carrier}
    <ImageButton name="btnBox" size={88} pin={{ centreX: 0, top: 4 }}>
      <Image name="imgBox" size={88} pin={FILLED} />
    </ImageButton>
    <Label name="labLevel" look="lightSmall" size={20} pin={{ left: 16, top: -16 }} />
    {carrierName}
    <Image name="imgMe" image="guild_trans_zh#me" width={40} height={30} pin={{ right: 0, top: 0 }} hidden />
    <Image name="imgTM" image="guild_trans_zh#mate" width={52} height={30} pin={{ right: -4, top: 0 }} hidden />
  </Layer>
)

/** the lower gate is always at the lower end of the screen */
const country = (
  <Layer pin={{ left: 9, right: 9, top: 9, bottom: 9 }} with={{ Mask: {} }}>
    <Image image="guild_trans#track" width={700} height={1100} pin={{ centreX: 0, top: 0 }} />
    <Image image="guild_trans#wilds" width={700} height={GATE} pin={{ centreX: 0, top: 0 }} />
    <Image image="guild_trans#gate" width={700} height={GATE} pin={{ centreX: 0, bottom: 0 }} />
  </Layer>
)

/**
 * Later children lie over earlier ones, so the frame covers the edge of the country and the boxes
 * stand on top. sceneNode has a fixed width, but its height results from the pins, 224 from the
 * top and 204 from the bottom. It therefore changes with the screen, and GuildTransPage places the
 * boxes again on each change of size.
 */
const scene = (
  <Layer name="nodeScene" pin={FILLED}>
    {country}
    <Image image="skin#select" sliced pin={FILLED} />
    <Layer name="sceneNode" width={SCENE} pin={{ centreX: 0, top: EDGE + 132, bottom: EDGE + 112 }}>
      {BOXES.map(slot)}
    </Layer>
  </Layer>
)

/**
 * The ranking is pinned by its right edge to the left side of rankPanel, so it lies to the left of
 * the panel's origin and out of the way until the panel moves. slideRanks moves the panel as a
 * whole, which is why the button travels along with the ranking and stays within reach for sliding
 * it back. The outer layer keeps the starting point, so an x of 0 means closed.
 */
const ranks = (
  <Layer width={2} height={2} pin={{ left: 4, top: 10 }}>
    <Layer name="rankPanel" width={2} height={2} pin={{ loose: true }}>
      <RankBox name="rankComp" pin={{ right: 2, top: 0 }} hidden />
      <ImageButton name="btnSHRank" image="skin#sideTabOff" size={72} pin={{ left: 0, top: 0 }}>
        <Icon icon="ranking" size={44} pin={{ centreX: 0, top: 4 }} />
        <Image name="shNode" image="skin#arrowNext" width={30} height={20} pin={{ centreX: 0, bottom: 6 }} />
      </ImageButton>
    </Layer>
  </Layer>
)

/**
 * Shown in place of the scene while the escort is closed: redraw switches nodeNull on when it
 * switches nodeScene, nodeTime and nodeState off. It starts hidden.
 */
const closed = (
  <Column
    name="nodeNull"
    on="glass"
    width={560}
    gap={16}
    align="centre"
    padding={[30, 30, 34, 30]}
    pin={{ centreX: 0, centreY: 0 }}
    hidden
  >
    <Image image="skin#sleeper" size={190} />
    <Label text="guild.transClosed" look="light" align="centre" lines={3} />
  </Column>
)

/**
 * The button has no picture here; initView of the page sets it. The arrow below belongs to the
 * bubble nodeDec: tellWay shows it under the tapped way and hides the other three.
 */
const way = (at: number) => (
  <Column width={70} gap={0} align="centre">
    <ImageButton name={`imgMob${at}`} size={66} />
    <Image name={`imgQia${at}`} image="skin#arrowUp" width={26} height={16} hidden />
  </Column>
)

/**
 * Today's count at the left and the four ways at the right. The bar names its label labCarry, and
 * drawCount writes that label separately from the progress, so both have to be updated together.
 */
const state = (
  <Row name="nodeState" on="panel" height={104} gap={12} padding={[6, 18, 8, 18]}>
    <Column grow gap={4}>
      <RichText name="labToday" look="strong" />
      <Progress name="nodePro" value="labCarry" width={300} self="start" />
    </Column>
    <Row name="nodeMob" gap={6}>
      {WAYS.map(way)}
    </Row>
  </Row>
)

/**
 * Each entry gives the name of the node, its icon and its text. The names are those that
 * GuildTransPage binds in initEvents. Of the six, five are seen at a time, because selectGuild
 * shows btnBack on other territories and btnBaoku on the own one.
 */
const DOORS: readonly (readonly [button: string, icon: IconName, text: Word])[] = [
  ['btnBack', 'tabHome', 'guild.transBack'],
  ['btnRob', 'slash', 'guild.rob'],
  ['btnRecord', 'scroll', 'guild.records'],
  ['btnTarget', 'quest', 'guild.transTarget'],
  ['btnHelp3', 'secretBook', 'guild.transRules'],
  ['btnBaoku', 'chestGold', 'guild.treasure'],
]

/**
 * The layer in the middle grows into the height that the rows above and below leave free, and so
 * decides how tall the scene is. Its children are stacked in their order: the background effect
 * bgSke comes first and lies lowest, while PanelTip comes last, so the unfolded panel covers
 * scene, ranking and bubble. The bubble sits at the lower right, just above the row with the ways
 * it explains. The chat at the bottom is a holder with a fixed height; the page has its content
 * loaded by loadPanel.
 */
const page = prefab('gui/guild/GuildTransPage', () => (
  <Page place="palace" back="btnClose" bare>
    <Column grow gap={8} padding={[8, 10, 30, 10]}>
      <Row on="glass" height={56} gap={10} padding={[0, 20, 0, 20]}>
        <Label name="labTitle" look="golden" grow />
        <Row name="nodeTime" gap={0}>
          <Icon icon="limited" size={34} />
          <Label name="labTimeTip" look="lightSmall" />
          <Label name="labTime" look="light" tone="lightGood" width={104} align="right" />
        </Row>
      </Row>
      <Layer grow>
        <Holder name="bgSke" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        {scene}
        {closed}
        {ranks}
        <ImageButton name="btnMy" size={96} pin={{ right: 92, top: 0 }} hidden />
        <Column name="nodeDec" on="bubble" width={460} pin={{ right: 0, bottom: 0 }} hidden>
          <RichText name="labDec" />
        </Column>
        <PanelTip />
      </Layer>
      {state}
      <Row gap={22} justify="centre" height={116}>
        {DOORS.map(([name, icon, text]) => (
          <Entrance name={name} icon={icon} text={text} size={80} />
        ))}
      </Row>
      <PanelHolder
        name="ChatEnterPanel"
        is="ChatEnterPanel"
        prefab="gui/chat/ChatEnterPanel"
        height={76}
        grow={false}
      />
    </Column>
  </Page>
))

// ---------------------------------------------------------------- a box

const trace = (
  <Row name="trace" is="GuildTransLogItem" on="row" height={72} gap={8} padding={[4, 16, 8, 16]}>
    <RichText name="labContent" look="small" grow />
    <Label name="labTime" look="small" size={20} align="right" width={104} />
  </Row>
)

/**
 * The window of a single box. nodeRole, with the carrier, and nodeFree, for a box without one,
 * both fill the same layer of 112, so changing between them does not move the log below. The row
 * "quick" starts hidden. The cells of listRecord are GuildTransLogItem, apart from the record rows
 * of the page's panel and of the record window.
 */
const detail = prefab('gui/guild/GuildTransDetailWin', () => (
  <Window title="guild.transBox" width={650} gap={14}>
    <Row on="panel" gap={18} padding={[14, 18, 14, 18]}>
      <ImageButton name="btnBox" size={130}>
        <Image name="imgBox" size={130} pin={FILLED} />
      </ImageButton>
      <Column grow gap={6}>
        <Row gap={8}>
          <Label name="labBox" look="heading" grow />
          <Label name="labLevel" look="strong" tone="power" align="right" width={70} />
        </Row>
        <Row gap={6} height={50}>
          <Label text="guild.boxAward" look="small" />
          <ImageButton name="btnAwardIcon" size={46} />
          <Label name="labAwardCount" look="strong" tone="good" grow />
        </Row>
        <Row gap={6}>
          <Label text="guild.needTime" look="small" />
          <Label name="labTime" look="strong" grow />
        </Row>
      </Column>
    </Row>
    <Layer height={112}>
      <Row name="nodeRole" on="panelLight" gap={14} padding={[8, 18, 10, 18]} pin={FILLED}>
        <Head name="iconHead" size={84} />
        <Column grow gap={2}>
          <Row gap={8}>
            <Label name="labName" look="strong" grow />
            <Image name="imgMe" image="guild_trans_zh#me" width={40} height={30} hidden />
            <Image name="imgTM" image="guild_trans_zh#mate" width={52} height={30} hidden />
          </Row>
          <Label name="labPower" look="small" />
        </Column>
        <Column width={90} gap={2} align="centre">
          <Image name="imgArrow" width={36} height={32} />
          <Label name="labSide" look="small" align="centre" />
        </Column>
      </Row>
      <Row name="nodeFree" on="panelLight" justify="centre" pin={FILLED}>
        <Label text="guild.freeBox" tone="inkQuiet" align="centre" />
      </Row>
    </Layer>
    <Label text="guild.boxLog" look="strong" />
    <List name="listRecord" cell={trace} height={240} empty="guild.noBoxLog" />
    <Label name="labTips" look="bad" align="centre" />
    <Buttons gap={24}>
      <Button name="btnBuzhen" text="guild.lineUp" means="neutral" />
      <Button name="btnRob" text="guild.yunshu" means="forward" taps="once" />
    </Buttons>
    <Row name="quick" gap={10} justify="centre" hidden>
      <Button name="btnQuick" size="small" text="guild.quickTrans" means="agree" />
      <Label name="labQuick" look="strong" />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- treasure of other guilds

const treasureOf = (
  <Column name="treasure" is="GuildTransRobBox" width={54} gap={0} align="centre">
    <Image name="imgBox" size={54} />
    <Label name="labLevel" look="small" size={20} align="centre" />
  </Column>
)

/**
 * A guild in the window for robbing, with a second list lying across inside the row for its boxes.
 * GuildTransRobItem fills the row and GuildTransRobBox each cell. Both have a labLevel: in the row
 * it is the guild's level, in the cell the level of the box. The inner list is 88 high and has no
 * padding, so that it fits below the name within the 148 of the row.
 */
const rival = (
  <Row name="rival" is="GuildTransRobItem" on="row" height={148} gap={10} padding={[8, 14, 10, 12]}>
    <Column width={110} gap={0} align="centre">
      <FlagIcon size={74} />
      <Label name="labLevel" look="small" size={20} align="centre" />
    </Column>
    <Column grow gap={2}>
      <Label name="labName" look="strong" />
      <List name="listBox" horizontal cell={treasureOf} gap={2} height={88} padding={[0, 0, 0, 0]} />
    </Column>
    <Button name="btnGo" size="small" width={96} height={64} text="guild.go" means="danger" />
  </Row>
)

/**
 * list1 holds the near guilds followed by the far ones, list2 the robbers, and both use the same
 * row. By height there is room for three whole rows above, 444 of 478, and for two below, 296 of
 * 390. The word on btnReflash is soon replaced: drawButton writes the time left there until a
 * refresh is possible.
 */
const rob = prefab('gui/guild/GuildTransRobWin', () => (
  <Window title="guild.rob" width={690} gap={12}>
    <Row height={60} gap={10}>
      <Label text="guild.robNear" look="strong" grow />
      <Button name="btnReflash" size="small" width={150} height={60} text="guild.shauixn" means="neutral" />
    </Row>
    <List name="list1" cell={rival} height={478} empty="guild.noRivals" />
    <Label text="guild.robbers" look="strong" />
    <List name="list2" cell={rival} height={390} empty="guild.noRobbers" />
  </Window>
))

/**
 * The player's own transport. nodeBox and nodeNull share one layer of 150, with nodeNull hidden at
 * first, so the rows below keep their place whether or not there is a box. The four buttons
 * btnSion1 to btnSion4 count from 1, unlike the imgMob buttons of the page, and get no picture
 * here.
 */
const mine = prefab('gui/guild/GuildTransMyWin', () => (
  <Window title="guild.myTrans" gap={16}>
    <Row gap={12}>
      <Progress name="barCount" value="" grow />
      <Label name="labCount" look="strong" align="right" width={70} />
    </Row>
    <Layer height={150}>
      <Row name="nodeBox" on="panel" gap={18} padding={[10, 18, 12, 18]} pin={FILLED}>
        <Image name="imgBox" size={110} />
        <Column grow gap={6}>
          <Label name="labName" look="heading" />
          <Label name="labLevel" look="small" />
          <Label name="labTime" look="strong" tone="good" />
        </Column>
      </Row>
      <Row name="nodeNull" on="panel" justify="centre" pin={FILLED} hidden>
        <Label text="guild.noTrans" tone="inkQuiet" align="centre" />
      </Row>
    </Layer>
    <Row gap={24} justify="centre">
      {[1, 2, 3, 4].map((number) => (
        <ImageButton name={`btnSion${number}`} size={88} />
      ))}
    </Row>
    <RichText name="nodeDec" align="centre" />
    <Buttons>
      <Button name="btnGiveUp" text="guild.fangqi" means="danger" />
      <Button name="btnGo" text="guild.go" means="forward" />
    </Buttons>
  </Window>
))

// ---------------------------------------------------------------- places, records, tasks, help

const band = (
  <Layer name="band" is="GuildTransRankItem" height={116}>
    <Image name="imgBg" pin={FILLED} />
    <Row gap={12} padding={[0, 18, 6, 12]} pin={FILLED}>
      <Layer width={100} height={80}>
        <Image name="imgRank" size={70} pin={{ centreX: 0 }} />
        <Label name="labRank" look="heading" align="centre" pin={{ left: 0, right: 0 }} />
      </Layer>
      <Rewards name="listAward" step={5} centre={false} grow />
    </Row>
  </Layer>
)

/**
 * The own place stands below the list and not in it, so it stays in view while the list is
 * scrolled. labMyRank has two lines because drawBands may put a title before the number. In each
 * band imgRank and labRank lie in the same small layer, since a row shows either a medal or its
 * range of places as text.
 */
const places = prefab('gui/guild/GuildTransRankWin', () => (
  <Window title="rank.awards" width={650} gap={12}>
    <Tabs name="tabs" tabWidth={180} />
    <Label name="labTip" look="small" align="centre" />
    <List name="listView" cell={band} height={576} empty="common.empty" />
    <Row on="rowOwn" height={112} gap={12} padding={[4, 18, 8, 16]}>
      <Label name="labMyRank" look="strong" size={24} align="centre" lines={2} width={100} />
      <Rewards name="myAward" step={5} centre={false} grow />
    </Row>
  </Window>
))

/**
 * A row of the record window. Its class is GuildTransRecordItem, not the GuildTransRecordItem2
 * that the page's panel uses for its log, although both have labContent, labTime, labLevel and
 * btnGo. A change of those names here does not concern the panel.
 */
const record = (
  <Row name="record" is="GuildTransRecordItem" on="row" height={140} gap={12} padding={[6, 14, 10, 14]}>
    <Column width={84} gap={0} align="centre">
      <FlagIcon size={74} />
      <Label name="labLevel" look="small" size={20} align="centre" />
    </Column>
    <Column grow gap={4}>
      <Row gap={6}>
        <Label name="labGuild" look="strong" size={24} grow />
        <Label name="labTime" look="small" size={20} align="right" width={104} />
      </Row>
      <RichText name="labContent" look="small" />
    </Column>
    <Button name="btnGo" size="small" width={96} height={64} text="guild.go" means="danger" />
  </Row>
)

/**
 * The window is a single list; when there are no records, the list's own text for that case takes
 * their place.
 */
const records = prefab('gui/guild/GuildTransRecordWin', () => (
  <Window title="guild.records" width={690}>
    <List name="listView" cell={record} height={740} hug empty="guild.noRecords" />
  </Window>
))

/**
 * One page of the help: two pictures, one above the other. They need 360 + 16 + 360 = 736, which
 * leaves 24 of the 760 to be shared above and below. The height is the same as that of the layer
 * in the help window, so the two have to change together.
 */
const lesson = (
  <Column name="lesson" is="XListItem" width={528} height={760} gap={16} align="centre" justify="centre">
    <Image name="img1" width={500} height={360} />
    <Image name="img2" width={500} height={360} />
  </Column>
)

/**
 * The pages lie side by side and are turned one at a time. Both arrows use the same picture,
 * mirrored for the right one. At 72 wide and pinned at -70, they hang outside the layer except for
 * 2, so they hardly cover the lesson.
 */
const help = prefab('gui/guild/GuildTransHelpWin', () => (
  <Window title="guild.transRules" blank>
    <Layer height={760}>
      <List
        name="listView"
        cell={lesson}
        horizontal
        paged
        virtual={false}
        gap={0}
        padding={[0, 0, 0, 0]}
        pin={FILLED}
      />
      <ImageButton name="btnLeft" image="skin#back" size={72} pin={{ left: -70 }} />
      <ImageButton name="btnRight" image="skin#back" flip size={72} pin={{ right: -70 }} />
    </Layer>
    <PageDots />
  </Window>
))

/**
 * Button and mark for a fetched award share the same place in a layer of 130, and the mark starts
 * hidden. ClaimButton gets the mark's name through "done", so imgGet cannot be renamed without
 * changing it there too. The class name begins with a small letter and has to be written exactly
 * as it is registered.
 */
const task = (
  <Row name="task" is="guildTargetTaskItem" on="row" height={140} gap={12} padding={[6, 14, 10, 16]}>
    <Column grow gap={10}>
      <Label name="labDec" look="strong" size={25} />
      <Progress name="barTask" value="labBar" />
    </Column>
    <Rewards name="listAward" width={172} step={6} centre={false} />
    <Layer width={130} height={74}>
      <Button
        name="btnGet"
        size="row"
        width={130}
        pin={{ centreX: 0, centreY: 0 }}
        with={{ ClaimButton: { done: 'imgGet' } }}
      />
      <Image name="imgGet" image="common1_zh#img_yilingqu" width={110} height={74} pin={{ centreX: 0 }} hidden />
    </Layer>
  </Row>
)

/**
 * A list of 620 has room for four whole rows of 140; further tasks are reached by scrolling.
 */
const tasks = prefab('gui/guild/GuildTargetTaskWin', () => (
  <Window title="guild.transTarget" width={680}>
    <List name="listTask" cell={task} height={620} />
  </Window>
))

// ---------------------------------------------------------------- parts of other screens

const roll = prefab('gui/guild/GuildTransRollTip', () => (
  <Layer width={470} height={96}>
    <ImageButton name="btnTip" width={470} height={96} pin={FILLED}>
      <Image name="imgBg" pin={FILLED} />
      <Label name="labTip" look="strong" size={24} align="centre" lines={2} pin={{ left: 96, right: 24, centreY: 0 }} />
    </ImageButton>
  </Layer>
))

/**
 * One place of the small ranking. GuildTransRankViewItem writes the name of a player or of a guild
 * into labName, depending on the open tab.
 */
const topLine = (
  <Row name="line" is="GuildTransRankViewItem" height={48} gap={8}>
    <Image name="imgRank" size={42} />
    <Label name="labName" look="small" tone="ink" grow />
    <Label name="labScore" look="small" tone="power" align="right" width={120} />
  </Row>
)

/**
 * The root carries its component itself, so the part can be set into other screens. The list is
 * 150 high without gaps or padding, enough for the three lines of 48 that GuildTransRankView
 * always passes. labScore occurs twice: in each line for that place, and at the bottom for the
 * player's own points.
 */
const top = prefab('gui/guild/GuildTransRankView', () => (
  <Column is="GuildTransRankView" on="panel" width={400} gap={8}>
    <Row gap={8}>
      <Tabs name="tabs" tabWidth={110} grow />
      <Button name="btnMore" size="small" width={84} height={60} text="rank.all" means="neutral" />
    </Row>
    <List name="list" cell={topLine} gap={0} height={150} padding={[0, 0, 0, 0]} virtual={false} />
    <Row gap={8}>
      <Label name="labRank" look="small" grow />
      <Label name="labScore" look="small" tone="power" align="right" width={130} />
    </Row>
  </Column>
))

/**
 * Only whole prefabs are handed out. Rows, slots and other pieces are part of the prefab that
 * contains them, so a new prefab has to be added to this list as well.
 */
export default [page, detail, rob, mine, places, records, help, tasks, roll, top]
