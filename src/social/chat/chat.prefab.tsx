/*
 * Builds the node trees of the chat as six prefabs: the window, the quiz strip that it holds, the
 * quiz's rewards, the settings, the unlocking of an emote and the two-line strip for other
 * screens. Most constants are pieces of the window, which win puts together from top to bottom.
 * The trees have no handlers of their own: nodes are found by their names, and hidden ones are
 * shown when their case arises, so a renamed node is lost to the code that looks for it.
 */
import { prefab } from '../../engine/jsx/prefab'
import { TeamCells } from '../../formations/panels/blocks'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Input,
  Item,
  Knob,
  Label,
  Layer,
  Link,
  List,
  Page,
  Panel,
  PanelHolder,
  Rewards,
  RichText,
  Row,
  TabList,
  Toggle,
  Window,
} from '../../ui/blocks'
import { AdapterList } from '../../ui/lists/AdapterList'
import {
  BattleShare,
  CatchShare,
  ChatLine,
  Corners,
  Count,
  Purchase,
  Ranking,
  Recruit,
  Said,
  TeamShare,
  words,
} from './blocks'

// ---------------------------------------------------------------- lines

const plain = (is: string) => (
  <Row name={is} is={is} on="panelLight" padding={[10, 18, 12, 18]}>
    <RichText name="lbContent" grow />
  </Row>
)

/** in the order of their tags */
const lines = [
  <Said is="ChatContentItem">{words()}</Said>,
  <Said is="ChatSysItem">
    <Purchase />
  </Said>,
  <Said is="ChatSysItem" own>
    <Purchase />
  </Said>,
  plain('ChatPlainItem'),
  <Said is="ChatZyItem" own>
    <TeamShare />
  </Said>,
  <Said is="ChatZyItem">
    <TeamShare />
  </Said>,
  <Said is="ChatContentItem" own>
    {words(true)}
  </Said>,
  <Said is="ChatZhanJiItem" own>
    <BattleShare />
  </Said>,
  <Said is="ChatZhanJiItem">
    <BattleShare />
  </Said>,
  plain('ChatDianFengtem'),
  <Said is="ChatHelpItem">
    <Layer on="bubble" minHeight={72} padding={[18, 26, 20, 34]}>
      <Label name="lbContent" lines={20} width={430} />
    </Layer>
  </Said>,
  <Said is="ChatRankItem">
    <Ranking />
  </Said>,
  <Said is="ChatZhaoMuItem">
    <Recruit />
  </Said>,
  <Said is="ChatZhaoMuItem" own>
    <Recruit />
  </Said>,
  <Said is="ChatFishingItem" own>
    <CatchShare />
  </Said>,
  <Said is="ChatFishingItem">
    <CatchShare />
  </Said>,
]

// ---------------------------------------------------------------- above the lines

const count = <Count pin={{ right: 0, top: 0 }} />

/** Six tabs fit into the list, because most days have six. */
const tab = (
  <Layer name="tab" is="ChatTabItem" width={94} height={72} padding={[0, 8, 2, 8]} with={{ XButton: {} }}>
    <Image name="imgTab" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Label name="lbTxt" tone="tab" size={26} align="centre" pin={{ left: 8, right: 8 }} />
    {count}
    <Label name="imgAt" sign="@" look="golden" pin={{ right: 6, top: 0 }} hidden />
  </Layer>
)

/**
 * The picture imgHelp takes 10 to 40 from the left and 16 to 46 from the top, the knob 2 to 38 and
 * 26 to 62. They overlap, so a cell has room for just one of them.
 */
const friend = (
  <Column name="friend" is="ChatFriendItem" width={118} gap={0} align="centre" padding={[20, 0, 6, 0]}>
    <Image name="imgChosen" image="skin#select" sliced pin={FILLED} hidden />
    <Head name="RoleIcon" size={72} />
    <Label name="lbName" look="lightSmall" size={20} align="centre" width={112} />
    <Image name="imgHelp" image="icon#skillBook" size={30} pin={{ left: 10, top: 16 }} hidden />
    <Knob name="btnClose" sign="close" size={36} pin={{ left: 2, top: 26 }} />
    {count}
  </Column>
)

/** The arrow at the end of a list leads to a mention of the player, and reaches this far beyond the list. */
const BESIDE_ARROWS = 30

/**
 * The widths leave nothing to spare on a page of 720: six tabs of 94, five gaps of 6 and the
 * list's padding of 8 make 602, then come the gap of 30, the button of 60 and the column's padding
 * of 28. boxFriends starts hidden, and its btnCloseChannel leads from a private talk back to a
 * channel.
 */
const channels = (
  <Column gap={0} padding={[8, 12, 4, 16]}>
    <Row name="boxTabs" gap={BESIDE_ARROWS}>
      <List name="listTab" horizontal cell={tab} gap={6} height={84} padding={[6, 4, 4, 4]} grow />
      <Entrance name="btnSet" icon="settings" size={60} />
    </Row>
    <Row name="boxFriends" gap={BESIDE_ARROWS} hidden>
      <List name="listFriend" horizontal cell={friend} gap={6} height={134} padding={[4, 4, 2, 4]} grow />
      <Knob name="btnCloseChannel" sign="back" size={64} />
    </Row>
  </Column>
)

/**
 * The outer layer covers all the lines and is itself the button, so a press beside the bubble
 * reaches this layer and not the list below it.
 */
const servers = (
  <Layer name="boxArea" pin={FILLED} with={{ BaseButton: {}, BlockInput: {} }} hidden>
    <Column on="bubble" width={300} gap={6} padding={[18, 20, 22, 28]} pin={{ left: 20, top: 8 }}>
      <Label text="chat.servers" look="strong" align="centre" />
      <Label name="lbArea" lines={12} align="centre" />
    </Column>
  </Layer>
)

/**
 * The pin at the top is a starting place: for each line that is held, the menu's lower edge moves
 * to the height that the event names, such as 600. A press on boxHold puts it away.
 */
const menu = (
  <Layer name="boxHold" pin={FILLED} with={{ BaseButton: {}, BlockInput: {} }} hidden>
    <Row name="boxMenu" on="toast" gap={16} padding={[10, 24, 12, 24]} pin={{ top: 0, centreX: 0 }}>
      <Button name="lbfz" text="chat.copy" means="neutral" size="small" />
      <Button name="lbyy" text="chat.quote" means="agree" size="small" />
    </Row>
  </Layer>
)

/**
 * A cell's place in the array is its tag, so a new kind belongs at the end. Own and other lines
 * follow no common order: counted from 0, an own purchase is 2 and another's 1, but an own team is
 * 4 and another's 5. What lies over the list is pinned, so showing it doesn't move the lines.
 * boxCloseEmot covers this area alone and leaves the input and the emotes reachable.
 */
const notes = (
  <Layer grow>
    <AdapterList name="listView" gap={[0, 16]} padding={[10, 28, 16, 28]} cells={lines} pin={FILLED} />
    <Label name="lbEmpty" text="chat.noTxt" look="light" align="centre" pin={{ centreX: 0, centreY: 0 }} hidden />
    <Row name="lbShielded" on="glass" padding={[6, 24, 6, 24]} pin={{ centreX: 0, top: 8 }} hidden>
      <Label text="chat.shielded" look="light" align="centre" />
    </Row>
    <Column name="boxNoGuild" gap={22} align="centre" pin={{ centreX: 0, centreY: 0 }} hidden>
      <Label text="chat.joinGuild" look="light" align="centre" />
      <Button name="btnJoinGuide" text="chat.join" means="agree" />
    </Column>
    <Button name="lbCallMe" text="chat.callMe" means="forward" size="small" pin={{ right: 18, top: 12 }} hidden />
    <Row
      name="boxNew"
      on="toast"
      height={56}
      padding={[0, 24, 4, 20]}
      pin={{ right: 18, bottom: 14 }}
      with={{ BaseButton: {} }}
      hidden
    >
      <Label name="lbNew" look="golden" size={24} />
    </Row>
    {servers}
    {menu}
    <Layer name="boxCloseEmot" pin={FILLED} with={{ BaseButton: {} }} hidden />
  </Layer>
)

// ---------------------------------------------------------------- below the lines

const question = (
  <Column name="boxSearch" on="panelLight" gap={2} padding={[10, 18, 12, 18]} hidden>
    <Column name="listSearch" gap={2}>
      <Link name="row" />
    </Column>
  </Column>
)

/**
 * This has to be a RichText, because a quoted big emote is a picture in it; a Label would show the
 * markup as text.
 */
const quote = (
  <Row name="boxQuoteInput" on="panelLight" gap={10} padding={[8, 10, 8, 18]} hidden>
    <RichText name="lbQuoteInput" look="small" grow />
    <Knob name="btnCloseQuote" sign="close" size={48} />
  </Row>
)

/**
 * The height of the emote panel, shared with the ground behind the input. That ground hangs on the
 * input's row, so it must reach 120 + 412 = 532 below the row to lie behind the open panel too.
 */
const EMOTES = 412
/** the ground continues below the safe area */
const below = (more: number) => ({ left: 0, right: 0, top: 0, bottom: -120 - more })

/**
 * The ground is pinned to this row, so it comes and goes with the input although it reaches far
 * beyond it. The layer around btnSend keeps boxGuide, a point of 2 by 2, in the middle of the
 * button whatever its width.
 */
const input = (
  <Row name="boxInput" gap={10} height={108} padding={[10, 16, 6, 14]} hidden>
    <Image image="skin#footBar" sliced pin={below(EMOTES)} />
    <Entrance name="btnEmote" icon="chat" size={68} />
    <Column grow gap={0}>
      <Input name="editChat" text="chat.otherInputTip" height={60} />
      <Label name="lbCount" look="lightSmall" size={20} align="right" />
    </Column>
    <Layer>
      <Button name="btnSend" text="common.send" means="agree" size="row" />
      <Holder name="boxGuide" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} hidden />
    </Layer>
  </Row>
)

const emoteTab = (
  <Layer name="tab" is="ChatEmotTabItem" width={156} height={60} with={{ XButton: {} }}>
    <Image name="tabImg" image="skin#panelLight" sliced pin={FILLED} />
    <Label name="lbTxt" align="centre" pin={{ left: 8, right: 8 }} />
  </Layer>
)
const emote = (is: string, size: number) => (
  <Layer name="emote" is={is} width={size} height={size}>
    <Image name="tabImg" pin={FILLED} />
    <Image name="imgLock" image="skin#lock" size={40} pin={{ right: 4, bottom: 4 }} hidden />
  </Layer>
)
/**
 * The picture of 58 leaves 7 on each side of its cell of 72, so the area to press is larger than
 * what is drawn. Unlike the big emotes, these have no lock.
 */
const small = (
  <Layer name="emote" is="ChatEmotItem" width={72} height={72}>
    <Image name="tabImg" size={58} pin={{ left: 7, top: 7 }} />
  </Layer>
)
/**
 * The item's own reaction to presses is off, so that a press belongs to the cell and the list can
 * report it as picked.
 */
const card = (
  <Layer name="card" is="ChatBaseItem" width={114} height={114}>
    <Item name="BaseItem" with={{ BaseItem: { itemScale: 1, canClick: false } }} />
  </Layer>
)

/**
 * One of four bodies is meant to be visible at a time, at first the big emotes. A list grows into
 * what the fixed height leaves, 412 - 26 - 70 - 8 = 308, enough for two rows of big emotes: 142 +
 * 10 + 142 = 294. Two visible bodies would have to share that height.
 */
const emotes = (
  <Column name="boxEmot" on="panel" gap={8} height={EMOTES} padding={[12, 18, 14, 18]} hidden>
    <List name="listEmotTab" horizontal cell={emoteTab} gap={8} height={70} padding={[4, 4, 4, 4]} />
    <List name="listBigEmot" cell={emote('ChatBigEmotItem', 142)} columns={4} gap={10} grow />
    <List name="listEmot" cell={small} columns={8} gap={8} grow hidden />
    <List name="listBase" cell={card} columns={5} gap={14} grow empty="common.empty" hidden />
    <Column name="boxTeam" gap={14} align="centre" padding={[10, 0, 0, 0]} hidden>
      <Label name="lbTeamPower" look="strong" tone="power" align="centre" />
      <TeamCells is="TeamInfoPanel2" step={3} />
      <Button name="formationClick" text="chat.shareTeam" means="forward" />
    </Column>
  </Column>
)

/**
 * Only notes grows in this column, so the lines give up height whenever the quiz, a quote or the
 * emotes are shown, and a new row is paid for by them as well. The holder's path must equal that
 * of the quiz prefab below; its fixed 150 is all the height that the strip gets.
 */
const win = prefab('gui/chat/ChatWin', () => (
  <Page place="lake" title="chat.title" back="btnReturn" bare>
    <Column grow gap={0}>
      <Image image="skin#white" colour="#0a1c268c" pin={below(0)} />
      {channels}
      <Row
        name="lbwm"
        on="pill"
        height={44}
        gap={6}
        padding={[0, 20, 0, 12]}
        self="centre"
        with={{ BaseButton: {} }}
        hidden
      >
        <Icon icon="map" size={32} />
        <Label name="lbServers" look="lightSmall" />
      </Row>
      <PanelHolder
        name="ChatAnswerPanel"
        is="ChatAnswerPanel"
        prefab="gui/chat/ChatAnswerPanel"
        grow={false}
        height={150}
        hidden
      />
      {notes}
      <Row name="boxLikes" padding={[4, 0, 10, 0]} justify="centre" with={{ BaseButton: {} }} hidden>
        <Row on="pill" height={44} padding={[0, 24, 2, 24]}>
          <Label text="chat.ranking" look="golden" size={22} />
        </Row>
      </Row>
      <Label name="lbHint" look="lightSmall" align="centre" hidden />
      {question}
      {quote}
      {input}
      {emotes}
    </Column>
  </Page>
))

// ---------------------------------------------------------------- the quiz

const quiz = prefab('gui/chat/ChatAnswerPanel', () => (
  <Panel>
    <Column on="panelLight" gap={4} padding={[10, 16, 10, 20]} pin={{ left: 18, right: 18, top: 6, bottom: 4 }}>
      <Row gap={10}>
        <Label text="chat.quiz" look="strong" />
        <Label name="lbTime" look="small" tone="good" grow />
        <Button name="btnAward" text="common.rewards" means="neutral" size="small" />
        <Knob name="btnQuizHelp" sign="help" size={48} />
      </Row>
      <Row gap={10}>
        <Layer grow height={62}>
          <Row name="boxRun" gap={10} pin={FILLED}>
            <Label name="lbNumber" look="strong" tone="power" width={70} />
            <Label name="lbQuestion" lines={2} grow />
          </Row>
          <Row name="boxWait" pin={FILLED} hidden>
            <Rewards name="listAward" step={9} centre={false} width={330} />
          </Row>
        </Layer>
        <Label name="lbRight" look="small" />
      </Row>
    </Column>
  </Panel>
))

/**
 * A row has a height of 150 and the list 640, so about four rows are in view and the others are
 * scrolled to.
 */
const quizAwards = prefab('gui/chat/ChatAnswerWin', () => (
  <Window title="chat.quiz">
    <List
      name="listView"
      height={640}
      cell={
        <Column name="row" is="ChatAnswerItem" on="row" gap={4} height={150} padding={[10, 16, 10, 20]}>
          <Label name="lbTitle" look="strong" />
          <Rewards name="listAward" step={6} centre={false} />
        </Column>
      }
    />
  </Window>
))

// ---------------------------------------------------------------- settings

const bubble = (
  <Layer name="bubble" is="ChatBubbleItem" width={158} height={118}>
    <Image name="imgKuang" pin={{ left: 8, right: 8, top: 8, bottom: 8 }} />
    <Corners />
    <Image name="imgLock" image="skin#lock" size={40} pin={{ centreX: 0, centreY: 0 }} hidden />
    <Label
      name="imgWear"
      text="chat.worn"
      look="count"
      size={20}
      align="centre"
      pin={{ left: 4, right: 4, bottom: 4 }}
      hidden
    />
    <ChosenRing />
  </Layer>
)

/**
 * Both pages lie in one layer of fixed height, so the window keeps its size when the tab changes.
 * The toggles tag1 to tag4 follow the order of SWITCHED, so tag3 is the world channel, and a
 * channel added there needs a toggle here. The first page leaves 612 - 176 - 84 - 28 = 324 for the
 * bubbles, about two and a half rows.
 */
const settings = prefab('gui/chat/ChatSetWin', () => (
  <Window title="chat.settings" gap={16}>
    <TabList name="listTab" tabWidth={160} />
    <Layer height={612}>
      <Column name="boxBubble" gap={14} pin={FILLED}>
        <Row on="panel" gap={20} height={176}>
          <Head name="RoleIcon" size={96} />
          <Layer grow height={130}>
            <Image name="imgBubble" image="skin#bubble" sliced pin={FILLED} />
            <Corners />
            <Column gap={2} padding={[20, 20, 10, 50]} pin={FILLED}>
              <Label name="lbName" look="strong" />
              <Label name="lbDec" look="small" lines={2} />
            </Column>
          </Layer>
        </Row>
        <List name="listBubble" cell={bubble} columns={3} gap={12} grow />
        <Row height={84} justify="centre" gap={20}>
          <Link name="lbGo" text="chat.way" />
          <Button name="btnWear" text="chat.cd" means="forward" />
          <Label name="imgWorn" text="chat.worn" look="good" hidden />
        </Row>
      </Column>
      <Column name="boxSet" gap={20} pin={{ left: 0, right: 0, top: 0 }} hidden>
        <Label text="chat.hears" look="small" />
        {[1, 2, 3, 4].map((tag) => (
          <Row on="row" height={84} padding={[0, 20, 0, 30]}>
            <Toggle name={`tag${tag}`} />
          </Row>
        ))}
      </Column>
    </Layer>
  </Window>
))

/**
 * The item on the right is what the emote on the left costs, which is why the arrow between them
 * is flipped.
 */
const unlock = prefab('gui/chat/ChatUnlockWin', () => (
  <Window title="chat.unlock">
    <Row on="panel" gap={24} justify="centre" height={180}>
      <Image name="imgEmote" size={140} />
      <Image image="skin#arrowNext" width={48} height={40} flip />
      <Item name="BaseItem" />
    </Row>
    <Label name="lbDec" align="centre" lines={3} />
    <Buttons>
      <Button name="btnCancal" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.unlock" means="forward" />
    </Buttons>
  </Window>
))

// ---------------------------------------------------------------- parts of other screens

const strip = prefab('gui/chat/ChatEnterPanel', () => (
  <Panel>
    <Column name="boxEnter" on="pill" gap={2} height={72} padding={[5, 20, 5, 16]} with={{ BaseButton: {} }}>
      <ChatLine name="ChatAllItem1" />
      <ChatLine name="ChatAllItem2" />
    </Column>
  </Panel>
))

/**
 * The constants above are private to this module, so a new prefab has to be added here to be
 * reachable from outside. Each carries its own path, such as gui/chat/ChatEnterPanel.
 */
export default [win, quiz, quizAwards, settings, unlock, strip]
