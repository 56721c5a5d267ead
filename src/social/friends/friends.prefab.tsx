import { prefab } from '../../engine/jsx/prefab'
import { Panels } from '../../pvp/blocks'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Image,
  Label,
  Layer,
  List,
  Page,
  Panel,
  Row,
  Tabs,
  type Word,
} from '../../ui/blocks'
import { PlayerBox } from './blocks'

/** the tabs' panels, in their order */
const PANELS = ['FriendView', 'SpiritTreasureView'] as const

const tab = (
  <Layer name="tab" is="FriendTabItem" with={{ XButton: {} }} width={180} height={72}>
    <Image name="imgItemBg" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Label name="labelTxt" tone="tab" size={26} align="center" pin={{ left: 10, right: 10 }} />
    <Image name="imgLock" image="common1#lock" size={32} pin={{ right: 2, top: -2 }} hidden />
  </Layer>
)

const main = prefab('gui/friend/FriendMainWin', () => (
  <Page title="friend.haoyou" help mood="jade" land="meadow">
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

const friend = (
  <PlayerBox is="FriendViewItem">
    <Button name="btnGift" text="friend.give" size="small" />
  </PlayerBox>
)

const banned = (
  <PlayerBox is="FriendBlackViewItem">
    <Button name="btnRemove" text="friend.remove" size="small" means="neutral" />
  </PlayerBox>
)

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

export default [main, view]
