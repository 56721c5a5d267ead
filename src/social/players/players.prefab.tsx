/*
 * Builds the layouts of three player cards and of the window for a new name. The function card
 * holds what the cards share: the head, the facts, the line-up, the support and the page of looks.
 * A card adds its own foot and, if it needs them, a part in the head, one beside the tabs and
 * parts laid over everything. Nodes are found by name, as the tests do with btnFight or listPage,
 * so a changed name breaks the lookups. Whatever is marked hidden stays so until code shows it by
 * its name.
 */
import type { IconName } from '../../../art/kit/icon-table'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { TeamCells } from '../../formations/panels/blocks'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Grid,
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
  Row,
  Stars,
  Window,
  type Word,
} from '../../ui/blocks'

const WIDTH = 680
const HEIGHT = 1186
/** height of both pages, so that their tabs don't move */
const SHEET = 731

/**
 * One tab as a list cell. The label keeps 8 free at either side, so a text has 16 less than the
 * given width.
 */
const tab = (width: number) => (
  <Layer name="tab" is="PlayerInfoTabItem" with={{ XButton: {} }} width={width} height={60} padding={[0, 10, 2, 10]}>
    <Image name="imgItemBg" image="common1#yq_2" sliced pin={FILLED} />
    <Label name="labelTxt" look="strong" size={24} align="centre" pin={{ left: 8, right: 8 }} />
  </Layer>
)
/**
 * Allows one gap for each tab: three tabs of 150 give (150 + 6) * 3 + 4 = 472, while tabs, gaps
 * and padding take 466, so the row never has to scroll for the given count. The height is the
 * tab's 60 plus the padding of 2 above and below. A list filled with more tabs than count is too
 * narrow.
 */
const tabs = (name: string, width: number, count: number) => (
  <List
    name={name}
    horizontal
    gap={6}
    padding={[2, 2, 2, 2]}
    cell={tab(width)}
    width={(width + 6) * count + 4}
    height={64}
  />
)

// ---------------------------------------------------------------- the player

const fact = (name: string) => <Label name={name} size={22} />

/**
 * Takes what is left of the card's height. Of 1186, the margins of 26 and 28 leave 1132, the row
 * of tabs takes 72 and the sheet at least 731, so 329 remain, above the minimum of 286. The
 * argument stands beside the job badge; card passes its naming here, not its dressing.
 */
const head = (dressing: Child) => (
  <Layer grow minHeight={286}>
    <Image image="skin#stage" width={360} height={140} pin={{ right: 0, bottom: 14 }} />
    <Holder name="roleImage" is="RoleImage" width={2} height={2} pin={{ right: 168, bottom: 82 }} />
    <Column gap={8} align="start" pin={{ left: 18, top: 36 }}>
      <Row gap={14}>
        <Head size={112} />
        <Column gap={4} align="start">
          <Row gap={6}>
            <Label name="labName" look="lightStrong" />
            <Image name="imgSex" size={34} />
          </Row>
          <Image name="imgVip" width={84} height={34} />
        </Column>
      </Row>
      <Row gap={10}>
        <Layer width={120} height={36}>
          <Image name="imgJob" pin={FILLED} />
          <Label name="labelJob" look="count" size={21} align="centre" pin={{ left: 4, right: 4 }} />
        </Layer>
        {dressing}
      </Row>
      <Row on="pill" height={44} gap={6} padding={[0, 18, 2, 8]}>
        <Icon icon="power" size={34} />
        <Label name="labCombat" look="golden" size={24} />
      </Row>
    </Column>
  </Layer>
)

/**
 * Six labels in two columns make three rows. They carry no text here and are filled by name.
 */
const facts = (
  <Grid columns={2} gap={4} align="stretch">
    {['labServer', 'labId', 'labGuild', 'labPost', 'labPass', 'labDay'].map(fact)}
  </Grid>
)

/**
 * Numbers the places from 1, though the index starts at 0: 'stItem' with a count of 5 gives
 * stItem1 to stItem5 in a row named stItems. Code that fills or shows the places depends on this
 * pattern.
 */
const places = (cell: string, count: number, hidden: boolean) => (
  <Row name={`${cell}s`} gap={10} height={84} justify="centre" hidden={hidden}>
    {Array.from({ length: count }, (_, at) => (
      <Item name={`${cell}${at + 1}`} step={6} />
    ))}
  </Row>
)

/**
 * Three tabs above three rows of places. At the start the row stItems is visible, while xlItems
 * and fzItems are hidden, so that the sheet has the height of a single row.
 */
const support = (
  <Column gap={8}>
    <Row justify="centre">{tabs('listAssist', 150, 3)}</Row>
    {places('stItem', 5, false)}
    {places('xlItem', 3, true)}
    {places('fzItem', 3, true)}
  </Column>
)

// ---------------------------------------------------------------- the collection

const look = (
  <Layer name="look" is="PlayerImageItem" width={112} height={150}>
    <Image name="imgCardBg" image="common1#card_1" pin={FILLED} />
    <Image name="imgCard" pin={{ left: 8, right: 8, top: 10, bottom: 24 }} />
    <Stars name="comStars" size={21} pin={{ bottom: 7 }} />
  </Layer>
)

/**
 * The box around a list is named after it, as listSkinBox for listSkin, so that the heading can be
 * shown or hidden together with its list. The height of 162 is the cell's 150 plus the padding of
 * 6 above and below.
 */
const looks = (list: string, text: Word) => (
  <Column name={`${list}Box`} gap={2}>
    <Label text={text} look="strong" />
    <List name={list} horizontal gap={8} padding={[4, 6, 4, 6]} cell={look} height={162} />
  </Column>
)

/**
 * A cell for one servant. The plus lies over the head in the same layer, and the name gets the
 * full width of 104 because it is wider than the head of 78.
 */
const servant = (
  <Column name="servant" is="PlayerSlaveItem" with={{ XButton: {} }} width={104} gap={2} align="centre">
    <Layer width={78} height={78}>
      <Head size={78} />
      <Image name="imgAdd" image="skin#plus" size={36} />
    </Layer>
    <Label name="labName" size={20} align="centre" width={104} />
  </Column>
)

/**
 * Holds both sides of servitude in one layer of 110, so that changing the tab doesn't move what
 * lies below. The overlord's box, the two messages and the list of servants share that space, and
 * code has to show one and hide the others. The messages start without text and so needn't be
 * hidden. The whole box is hidden at first, and the card's own buttons stand at its right edge.
 */
const servants = (buttons: Child) => (
  <Column name="boxLead" gap={6} hidden>
    {tabs('listLead', 112, 2)}
    <Layer height={110}>
      <Row name="boxMaster" gap={30} pin={{ left: 12, right: 0 }} hidden>
        <Head name="iconMaster" size={84} />
        <Column gap={2} grow>
          <Label name="labMaster" look="strong" />
          <Label name="labMasterPower" tone="power" size={22} />
          <Row gap={4}>
            <Icon icon="spiritStone" size={28} />
            <Label name="labTaxes" size={22} />
          </Row>
        </Column>
      </Row>
      <Label name="labNoMaster" tone="inkQuiet" align="centre" />
      <Label name="labMerging" tone="inkQuiet" align="centre" />
      <List name="listSlave" horizontal gap={8} cell={servant} pin={FILLED} hidden />
      <Row gap={10} pin={{ right: 0 }}>
        {buttons}
      </Row>
    </Layer>
  </Column>
)

// ---------------------------------------------------------------- the card

interface CardProps {
  /** the part below the line-up */
  foot: Child
  /** the part beside the office, above the sheet */
  naming?: Child
  /**
   * the part at the right end of the row of tabs
   */
  dressing?: Child
  /**
   * parts pinned to the whole card, outside its column, so they take no room in the layout
   */
  children?: Child
}

/** Its pictures are those of the player's calling card. */
const card = (view: string, { foot, naming, dressing, children }: CardProps) =>
  prefab(`gui/role/${view}`, () => (
    <Layer width={WIDTH} height={HEIGHT} with={{ BlockInput: {} }}>
      <Image name="imgCardBg" image="picture@callingcard/62010001/1" pin={FILLED} />
      <Holder name="cardEffect" width={2} height={2} />
      <Column gap={0} pin={{ left: 28, right: 28, top: 26, bottom: 28 }}>
        {head(naming)}
        <Row gap={8} height={72}>
          {tabs('listPage', 150, 2)}
          <Row grow justify="end">
            {dressing}
          </Row>
        </Row>
        <Column minHeight={SHEET} padding={[18, 22, 18, 22]}>
          <Image name="imgCardPanel" image="skin#panelLight" sliced pin={FILLED} />
          <Column name="pageInfo" gap={11} grow>
            {facts}
            <Label text="cards.team" look="strong" />
            <TeamCells is="TeamInfoPanel2" step={5} />
            {support}
            <Column grow justify="end">
              {foot}
            </Column>
          </Column>
          <Column name="pageLooks" gap={36} grow hidden>
            {looks('listSkin', 'role.xianzhuang')}
            {looks('listRider', 'role.lingqi')}
            {looks('listWing', 'role.beishi')}
          </Column>
        </Column>
      </Column>
      {children}
      <Knob name="btnClose" sign="close" size={68} pin={{ right: -8, top: -10 }} />
    </Layer>
  ))

/**
 * The card of another player. Catching and releasing are both hidden at the start, since which of
 * them fits depends on whom the player serves.
 */
const other = card('PlayerInfoWin', {
  foot: (
    <Column gap={10}>
      {servants([
        <Button name="btnCatch" text="role.catch" means="danger" size="row" hidden />,
        <Button name="btnRelease" text="role.release" means="neutral" size="row" hidden />,
      ])}
      <Buttons gap={18}>
        <Button name="btnBlack" text="role.toBlackList" means="neutral" size="row" />
        <Button name="btnAdd" text="role.addFriend" means="agree" size="row" />
        <Button name="btnFight" text="role.friendlyFight" means="danger" />
      </Buttons>
    </Column>
  ),
})

/**
 * The sheet is 680 - 56 - 44 = 580 wide inside its margins and padding. Four buttons of 134 with
 * gaps of 12 take 572, but five would take 718. So no more than one of btnAdd and btnDelFriend,
 * and one of btnBlack and btnRemoveBlack, may be visible at a time.
 */
const friend = card('FriendDetailsView', {
  foot: (
    <Column gap={10}>
      {servants([
        <Button name="btnCatch" text="role.catch" means="danger" size="row" hidden />,
        <Button name="btnRelease" text="role.release" means="neutral" size="row" hidden />,
      ])}
      <Row gap={12} justify="centre">
        <Button name="btnAdd" text="role.addFriend" means="agree" size="row" width={134} hidden />
        <Button name="btnDelFriend" text="role.removeFriend" means="danger" size="row" width={134} hidden />
        <Button name="btnBlack" text="role.toBlackList" means="neutral" size="row" width={134} />
        <Button name="btnRemoveBlack" text="role.fromBlackList" means="neutral" size="row" width={134} hidden />
        <Button name="btnChat" text="role.talk" means="agree" size="row" width={134} />
        <Button name="btnFight" text="role.friendlyFight" means="danger" size="row" width={134} />
      </Row>
    </Column>
  ),
})

/**
 * The width of 82 lets seven doors stand side by side without gaps: 574 of the 580 inside the
 * sheet. An eighth visible one would need 656, so a door shown later has to replace another.
 */
const door = (name: string, icon: IconName, text: Word, hidden = false) => (
  <Entrance name={name} icon={icon} text={text} size={60} width={82} onPaper hidden={hidden} />
)

/**
 * The player's own card. It alone fills all the optional parts: the button for a new name in the
 * head, the one for the looks beside the tabs, and over the card a holder without a picture, which
 * reacts to taps.
 */
const own = card('MyInfoWin', {
  foot: (
    <Column gap={4}>
      {servants(<Button name="btnResist" text="role.rebel" means="danger" size="row" hidden />)}
      <Row gap={0} justify="centre">
        {door('btnServer', 'bridge', 'role.servers')}
        {door('btnGg', 'scroll', 'role.notices')}
        {door('btnDhm', 'gift', 'role.giftCode')}
        {door('btnKefu', 'chat', 'role.service')}
        {/* in place of another one */}
        {door('btnTTKefu', 'chat', 'role.service', true)}
        {door('btnQQun', 'friends', 'role.contactGroup')}
        {door('btnVipFl', 'ingot', 'role.vipReturn')}
        {door('btnCopy', 'slip', 'role.copyId', true)}
        {door('btnClub', 'knot', 'role.club')}
      </Row>
      <Row gap={40} height={26} justify="centre">
        <Link name="btnPrivate" text="role.privacy" />
        <Link name="btnUser" text="role.agreement" />
      </Row>
    </Column>
  ),
  naming: <Button name="btnName" text="role.rename" means="neutral" size="small" width={130} height={48} />,
  dressing: <Button name="btnGo" text="common.genggaixingxiang" means="forward" size="row" height={60} />,
  children: <Holder name="secret" width={90} height={90} pin={{ left: 300, top: 30 }} />,
})

// ---------------------------------------------------------------- a new name

const sex = (number: 1 | 2, text: Word) => (
  <Column name={`sex${number}`} align="centre" gap={8} width={170}>
    <Layer width={140} height={140}>
      <Head name={`icon${number}`} size={132} />
      <ChosenRing name={`ring${number}`} />
    </Layer>
    <Label text={text} look="strong" align="centre" />
  </Column>
)

/**
 * Two pages share the window, the name shown first and the sex hidden. Each page has its own cost
 * button, since the two changes are confirmed separately. The number given to sex ends up in the
 * names of its nodes, as sex2, icon2 and ring2, and must agree with the number the game uses for
 * that sex.
 */
const rename = prefab('gui/role/ModifyNameWin', () => (
  <Window title="setting.xiugaimingzi">
    <Row justify="centre">{tabs('listTab', 180, 2)}</Row>
    <Column gap={0}>
      <Column name="pageName" gap={22} align="centre">
        <Input name="edbName" text="setting.newName" width={420} align="centre" />
        <Label text="setting.nameRule" look="small" align="centre" />
        <CostButton name="btnName" text="common.sure" means="agree" />
      </Column>
      <Column name="pageSex" gap={18} align="centre" hidden>
        <Row justify="centre" gap={30}>
          {sex(1, 'setting.boy')}
          {sex(2, 'setting.girl')}
        </Row>
        <CostButton name="btnSex" text="common.sure" means="agree" />
      </Column>
    </Column>
  </Window>
))

export default [other, friend, own, rename]
