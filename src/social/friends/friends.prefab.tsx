/*
 * Describes the friend windows and their tabs as prefabs, each under its path in `gui/friend`.
 * Rows are built once as constants from `PlayerBox` and given to a list as its `cell`; they differ
 * in their buttons and in the class named by `is`. The names of nodes, such as `btnGift` or
 * `listView`, are the link to the view classes, which look nodes up by name, so a new name is
 * needed on both sides.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Image,
  Input,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  Panels,
  Row,
  Tabs,
  Toggle,
  Window,
  type Word,
} from '../../ui/blocks'
import { PlayerBox } from './blocks'

/** the tabs' panels, in their order */
const PANELS = ['FriendView', 'FriendErrandsView', 'SpiritTreasureView'] as const

/**
 * One tab of the main window. The lock is hidden at first, and its top lies 2 above the edge of
 * the cell.
 */
const tab = (
  <Layer name="tab" is="FriendTabItem" with={{ XButton: {} }} width={180} height={72}>
    <Image name="imgItemBg" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Label name="labelTxt" tone="tab" size={26} align="centre" pin={{ left: 10, right: 10 }} />
    <Image name="imgLock" image="common1#lock" size={32} pin={{ right: 2, top: -2 }} hidden />
  </Layer>
)

/**
 * The panels' names repeat the last part of the prefab paths, as `FriendView` does for
 * `gui/friend/FriendView`.
 */
const main = prefab('gui/friend/FriendMainWin', () => (
  <Page place="orchard" title="friend.haoyou" help>
    <Tabs name="tabs" cell={tab} />
    <Panels folder="friend" names={PANELS} />
  </Page>
))

// ---------------------------------------------------------------- friends

const section = (name: string, is: string, cell: ReturnType<typeof PlayerBox>, empty: Word) => (
  <Column name={name} is={is} gap={10}>
    <Row name="btnHeader" on="panel" height={62} gap={12} padding={[0, 20, 4, 20]} with={{ BaseButton: {} }}>
      <Image name="imgArrow" image="skin#arrowDown" width={30} height={20} />
      <Label name="labCount" look="strong" grow />
    </Row>
    <Column name="body" grow>
      <List name="listView" cell={cell} empty={empty} gap={8} grow />
    </Column>
  </Column>
)

/**
 * The text is only a start: `dataChanged` of the row sets the label and the colour for each
 * friend.
 */
const friend = (
  <PlayerBox is="FriendViewItem">
    <Button name="btnGift" text="friend.give" size="small" />
  </PlayerBox>
)

/**
 * Used twice, in the black list that stands alone and in the lower section of the friends' tab. A
 * change here shows in both.
 */
const banned = (
  <PlayerBox is="FriendBlackViewItem">
    <Button name="btnRemove" text="friend.remove" size="small" means="neutral" />
  </PlayerBox>
)

/**
 * Has no `btnHeader`, unlike the section with the same class in the friends' tab.
 * `FriendBlackViewCom` therefore has to work with and without a header.
 */
const blackList = prefab('gui/friend/FriendBlackView', () => (
  <Panel>
    <Column name="banned" is="FriendBlackViewCom">
      <Column name="body" grow>
        <List name="listView" cell={banned} empty="friend.nobodyBanned" gap={8} grow />
      </Column>
    </Column>
  </Panel>
))

/**
 * Both sections contain nodes named `btnHeader`, `body` and `listView`. Look them up below their
 * own section, because a search from the panel can't tell them apart by name.
 */
const view = prefab('gui/friend/FriendView', () => (
  <Panel>
    {section('friends', 'FriendViewCom', friend, 'friend.noFriends')}
    {section('banned', 'FriendBlackViewCom', banned, 'friend.nobodyBanned')}
    <Buttons>
      <Button name="btnMgr" text="friend.manage" means="neutral" />
      <Button name="btnOneGet" text="friend.giveAll" means="forward" />
    </Buttons>
  </Panel>
))

// ---------------------------------------------------------------- adding and removing friends

const stranger = (
  <PlayerBox is="FriendRecommendViewItem">
    <Button name="btnAdd" text="friend.add" size="small" />
  </PlayerBox>
)

/**
 * Serves the recommended players as well as the results of a search. `btnNode` wraps its two
 * buttons so that they can disappear together while results are shown. `boxEmpty` lies in the same
 * layer as the list, so showing it moves nothing else, and `btnClearSearch` lies over the right
 * end of the input.
 */
const recommend = prefab('gui/friend/FriendRecommendView', () => (
  <Panel>
    <Row gap={10} height={64}>
      <Layer grow height={60}>
        <Input name="edbName" text="friend.searchHint" length={14} pin={{ left: 0, right: 0, top: 0 }} />
        <Knob name="btnClearSearch" sign="close" size={60} pin={{ right: 0, top: 0 }} hidden />
      </Layer>
      <Button name="btnSearch" text="friend.search" size="small" />
    </Row>
    <Label name="labTip" look="strong" />
    <Layer grow>
      <List name="listView" cell={stranger} gap={8} pin={FILLED} />
      <Column name="boxEmpty" align="centre" gap={20} pin={{ left: 0, right: 0, centreY: 0 }} hidden>
        <Image image="skin#sleeper" size={190} />
        <Label name="labEmpty" tone="inkQuiet" align="centre" />
      </Column>
    </Layer>
    <Row name="btnNode" justify="centre" gap={40}>
      <Button name="btnFree" text="friend.shuaxin" means="neutral" />
      <Button name="btnOneKeyAdd" text="friend.addAll" means="forward" />
    </Row>
    <Button name="btnFresh" hidden />
  </Panel>
))

/**
 * Two buttons of 92 and the row's gap of 12 between them take 196 of its width.
 */
const applicant = (
  <PlayerBox is="FriendApplyViewItem">
    <Button name="btnNo" text="friend.ignore" size="small" width={92} means="neutral" />
    <Button name="btnYes" text="friend.agree" size="small" width={92} />
  </PlayerBox>
)

const applications = prefab('gui/friend/FriendApplyView', () => (
  <Panel>
    <List name="listView" cell={applicant} empty="friend.nobodyAsks" gap={8} grow />
    <Buttons>
      <Button name="btnIgnore" text="friend.ignoreAll" means="neutral" />
      <Button name="btnAgree" text="friend.agreeAll" means="forward" />
    </Buttons>
  </Panel>
))

/**
 * A toggle instead of a button, so that several friends can be chosen for one tap on `btnDel`;
 * `reqDel` accepts a list of ids.
 */
const ticked = (
  <PlayerBox is="FriendDeleteViewItem">
    <Toggle name="toggle" />
  </PlayerBox>
)

const deletion = prefab('gui/friend/FriendDeleteView', () => (
  <Panel>
    <List name="listView" cell={ticked} empty="friend.noFriends" gap={8} grow />
    <Buttons>
      <Button name="btnDel" text="friend.delete" means="danger" />
    </Buttons>
  </Panel>
))

/**
 * The fixed height keeps the window at one size, whichever tab is open. The order of the panels
 * counts: the tests reach the recommended players by index 0 and the deletion by index 2.
 */
const manage = prefab('gui/friend/FriendManageWin', () => (
  <Window title="friend.manage" width={690} gap={12}>
    <Tabs name="tabs" tabWidth={190} />
    <Column height={816}>
      <Panels folder="friend" names={['FriendRecommendView', 'FriendApplyView', 'FriendDeleteView']} />
    </Column>
  </Window>
))

export default [main, view, blackList, recommend, applications, deletion, manage]
