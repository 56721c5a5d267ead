/*
 * Lays out the servant tab and its windows as trees of shared blocks. The views find parts by
 * `name`, and `is` names the component class that drives a part, so renaming either here means
 * changing the code that uses it. Cells and repeated pieces are constants placed before the
 * prefabs that use them. Parts marked `hidden` start out of sight until code shows them, and the
 * default export at the end gathers the finished prefabs.
 */
import { Result } from '../../battle_view/result/result.prefab'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { TeamCells } from '../../formations/panels/blocks'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  CostButton,
  FILLED,
  Head,
  Image,
  Input,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Panel,
  PanelHolder,
  Rewards,
  RichText,
  Row,
  TabList,
  Toggle,
  Window,
} from '../../ui/blocks'
import { PlayerBox } from '../friends/blocks'
import { Amount, StaminaBar } from './blocks'

// ---------------------------------------------------------------- the tab

const slot = (
  <Layer name="slot" is="FriendErrandsItem" width={124} height={190} on="panelLight" padding={[0, 0, 0, 0]}>
    <ChosenRing pin={{ left: -3, right: -3, top: -3, bottom: -3 }} />
    <Head size={88} pin={{ centreX: 0, top: 16 }} />
    <Image name="imgAdd" image="skin#plus" size={44} pin={{ centreX: 0, top: 38 }} />
    <Label name="labName" size={21} align="centre" pin={{ left: 4, right: 4, top: 112 }} />
    <Row name="boxTribute" gap={2} justify="centre" pin={{ left: 4, right: 4, bottom: 12 }}>
      <Image name="imgTribute" size={28} />
      <Label name="labTribute" size={21} />
    </Row>
    <Column name="boxLock" gap={4} align="centre" pin={{ left: 4, right: 4, bottom: 12 }}>
      <Image image="common1#lock" size={36} />
      <Label name="labLock" size={21} align="centre" />
    </Column>
  </Layer>
)

/**
 * The starting state is that of a player without an overlord: `labNoMaster` is visible, while
 * `boxMaster`, `boxHelp` and `btnResist` are hidden. `boxMaster` and `labNoMaster` are pinned to
 * the same space, so the view must hide one when it shows the other.
 */
const overlord = (
  <Row on="panel" height={118} gap={10} padding={[4, 14, 8, 16]}>
    <Layer grow height={100}>
      <Row name="boxMaster" gap={30} pin={{ left: 0, right: 0, centreY: 0 }} hidden>
        <Head name="iconMaster" size={88} />
        <Column gap={0} grow>
          <Label name="labMaster" look="strong" />
          <Label name="labMasterPower" tone="power" size={22} />
          <Amount icon="imgTaxes" label="labTaxes" />
        </Column>
      </Row>
      <Label
        name="labNoMaster"
        text="friend.noMaster"
        tone="inkQuiet"
        align="centre"
        pin={{ left: 0, right: 0, centreY: 0 }}
      />
    </Layer>
    <Column name="boxHelp" gap={0} align="centre" width={120} hidden>
      <Button name="btnHelpMe" text="friend.callGuild" size="small" means="neutral" />
      <Label name="labHelpTime" size={20} align="centre" width={116} />
    </Column>
    <Button name="btnResist" text="friend.rebel" size="small" means="danger" hidden />
  </Row>
)

/**
 * `boxServant` and `labHint` lie over each other, so only one of them should be visible at a time.
 * The fixed height keeps the trainings below in place when they change over. In the row of 308,
 * the gap of 6 and the right label of 124 leave 178 for `labRest`.
 */
const chosen = (
  <Layer height={146} on="panelLight" padding={[0, 16, 0, 20]}>
    <Row name="boxServant" gap={12} pin={{ left: 20, right: 16, centreY: 0 }} hidden>
      <Column gap={4} grow>
        <Label name="labServant" look="strong" />
        <Row gap={14}>
          <Label name="labStage" look="small" width={110} />
          <Label name="labOnline" look="small" grow />
        </Row>
        <Amount icon="imgEarned" label="labEarned" name="boxEarned" />
      </Column>
      <Column gap={4} align="end">
        <Row gap={12}>
          <Button name="btnTrain" text="friend.train" size="row" means="agree" />
          <Button name="btnGain" text="friend.gain" size="row" means="forward" />
        </Row>
        <Row gap={6} width={308}>
          <Label name="labRest" size={20} grow />
          <Label text="friend.aDayAtMost" tone="inkQuiet" size={20} align="right" width={124} />
        </Row>
      </Column>
    </Row>
    <RichText name="labHint" align="centre" width={560} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

/**
 * One line of the training list. Its height is fixed at 46, so the words have to fit on a single
 * line.
 */
const training = (
  <Row name="training" is="FriendTrainItem" height={46} padding={[0, 16, 0, 16]}>
    <Label name="labWords" size={21} grow />
  </Row>
)

/**
 * `boxSlots` and `overview` fill the same layer, and the view switches between them; `overview`
 * embeds the prefab of that path, which is defined below. The slot list is 200 high because a slot
 * takes 190 and the padding 5 above and below. That padding also leaves room for the ring of a
 * chosen slot, which sticks out by 3. `listTrain` grows, so it takes the height that the other
 * rows leave.
 */
const errands = prefab('gui/friend/FriendErrandsView', () => (
  <Panel>
    <Layer grow>
      <Column name="boxSlots" gap={10} pin={FILLED}>
        {overlord}
        <List name="listSlave" horizontal cell={slot} gap={8} height={200} padding={[5, 4, 5, 4]} />
        {chosen}
        <Label text="friend.trainings" look="strong" />
        <List name="listTrain" cell={training} gap={0} empty="friend.noTraining" grow />
        <Row gap={10} height={64}>
          <StaminaBar grow />
          <Button name="btnRevenge" text="friend.revenge" size="small" width={92} means="neutral" />
          <Button name="btnRecord" text="friend.record" size="small" width={92} means="neutral" />
          <Button name="btnSwitch" text="friend.overview" size="small" width={92} means="neutral" />
        </Row>
        <Row justify="centre">
          <CostButton name="btnCatch" stored={false} />
        </Row>
      </Column>
      <PanelHolder
        name="overview"
        is="FriendServantView"
        prefab="gui/friend/FriendServantView"
        grow={false}
        pin={FILLED}
        hidden
      />
    </Layer>
  </Panel>
))

// ---------------------------------------------------------------- all servants

const record = (
  <Column name="boxRecord" gap={0} grow>
    <Row gap={10}>
      <Label name="labName" look="strong" size={24} grow />
      <Label name="labLogin" look="small" size={20} align="right" width={130} />
    </Row>
    <Row gap={10}>
      <Label name="labPower" tone="power" size={22} width={160} />
      <Label name="labStage" look="small" grow />
    </Row>
    <Amount icon="imgTribute" label="labTribute" />
  </Column>
)

/**
 * One servant slot in the view of all servants. `boxShut` comes last so that it is drawn over the
 * rest of the row; it has to be hidden for a slot that is open. `imgAsk` lies over the head in the
 * same way. `btnFree` and `btnFind` stand side by side, and the item's class decides which of them
 * is seen.
 */
const glance = (
  <Layer name="servant" is="FriendServantViewItem" height={126} on="row" padding={[0, 0, 0, 0]}>
    <Row gap={12} pin={{ left: 16, right: 16, centreY: -2 }}>
      <Layer width={88} height={88}>
        <Head size={88} />
        <Image name="imgAsk" image="common1#btn_query1" size={44} />
      </Layer>
      <Column grow>{record}</Column>
      <Button name="btnFree" text="friend.shifangnupu" size="small" means="neutral" />
      <Button name="btnFind" text="friend.buzhuo" size="small" means="danger" />
    </Row>
    <Row name="boxShut" on="glass" gap={10} justify="centre" pin={{ left: 4, right: 4, top: 4, bottom: 8 }}>
      <Image image="common1#lock" size={40} />
      <Label name="labShut" look="light" />
    </Row>
  </Layer>
)

/**
 * This prefab has no window id in the feature's table, as it is shown inside the servant tab. The
 * player's own labels are called `labOwn` and `labOwnPower` because `record` already brings
 * `labName` and `labPower` into the same tree. `StaminaBar` without `plus` only hides its button,
 * so `StaminaLine` can still attach its handler to `btnPlus`.
 */
const overview = prefab('gui/friend/FriendServantView', () => (
  <Panel gap={10}>
    <Row on="panel" height={116} gap={14} padding={[4, 18, 8, 16]}>
      <Head name="iconOwn" size={84} />
      <Column gap={0} width={200}>
        <Label name="labOwn" look="strong" />
        <Label name="labOwnPower" tone="power" size={22} />
      </Column>
      <Label name="labShare" look="small" lines={3} grow />
    </Row>
    <Row on="panelLight" height={126} gap={10} padding={[4, 14, 8, 16]}>
      <Layer grow height={110}>
        <Row name="boxLord" gap={14} pin={{ left: 0, right: 0, centreY: 0 }} hidden>
          <Head name="iconLord" size={88} />
          {record}
        </Row>
        <Label
          name="labFree"
          text="friend.noMaster"
          tone="inkQuiet"
          align="centre"
          pin={{ left: 0, right: 0, centreY: 0 }}
        />
      </Layer>
      <Button name="btnRebel" text="friend.rebel" size="small" means="danger" />
    </Row>
    <Row height={64}>
      <Label name="labCount" look="strong" grow />
      <StaminaBar plus={false} />
    </Row>
    <List name="listServant" cell={glance} gap={8} grow />
    <Buttons>
      <Button name="btnBack" text="friend.back" means="neutral" />
      <Button name="btnLog" text="friend.record" means="agree" />
    </Buttons>
  </Panel>
))

// ---------------------------------------------------------------- tribute, training, stamina

const giver = (
  <Row name="giver" is="FriendServantEarnItem" on="row" height={100} gap={14} padding={[4, 24, 8, 14]}>
    <Head size={76} />
    <Label name="labName" look="strong" grow />
    <Amount icon="imgTribute" label="labTribute" />
  </Row>
)

/**
 * A row takes 100 and the gap 8, so five rows need 5 × 100 + 4 × 8 = 532 of the 540 and fit
 * without scrolling. A change to the height of `giver` should be matched here.
 */
const earn = prefab('gui/friend/FriendServantEarnWin', () => (
  <Window title="friend.earn">
    <List name="listView" cell={giver} gap={8} height={540} hug empty="friend.wushouyi" />
    <Row justify="centre">
      <Toggle name="toggle" text="friend.dontAsk" />
    </Row>
    <Buttons>
      <Button name="btnSure" text="friend.collect" means="forward" />
    </Buttons>
  </Window>
))

/**
 * The description stands in a panel of fixed height, so the awards, the count and the button below
 * it don't move when another tab brings a longer or shorter text.
 */
const interact = prefab('gui/friend/FriendInteractWin', () => (
  <Window title="friend.training">
    <TabList name="listTab" tabWidth={122} />
    <Column on="panel" height={150} justify="centre">
      <RichText name="labDesc" width={480} align="centre" />
    </Column>
    <Rewards name="listAward" />
    <Label name="labCount" align="centre" />
    <Buttons>
      <Button name="btnTrain" text="friend.kaishixunlian" means="forward" />
    </Buttons>
  </Window>
))

/**
 * `SpiritTreasureBuyView` attaches handlers to `btnMin` and `btnMax`, fills `item` and `btnBuy`,
 * and reads the amount from `ebPower`. It doesn't mention `btnSub` and `btnAdd`, so any handling
 * of them comes from its base class `ComPowerBuyWin`, and their names must suit that class.
 */
const buy = prefab('gui/friend/SpiritTreasureBuyView', () => (
  <Window title="shop.buy">
    <Column align="centre">
      <Item name="item" />
    </Column>
    <Row gap={10} self="centre">
      <Button name="btnMin" text="common.least" means="neutral" size="small" width={92} />
      <Knob name="btnSub" sign="minus" />
      <Input name="ebPower" digits width={130} align="centre" />
      <Knob name="btnAdd" sign="plus" />
      <Button name="btnMax" text="common.most" means="neutral" size="small" width={92} />
    </Row>
    <Row justify="centre">
      <CostButton name="btnBuy" means="agree" />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- fights

const candidate = (
  <PlayerBox is="FriendCatchItem">
    <Column gap={4} align="centre">
      <Image name="imgState" width={76} height={34} />
      <Button name="btnCatch" text="friend.buzhuo" size="small" means="danger" />
    </Column>
  </PlayerBox>
)

/**
 * The empty label at the end is as wide as `labTime`, 90 each, which keeps the button in the
 * middle of the window. If one width changes, the other has to follow.
 */
const candidates = prefab('gui/friend/FriendCatchListWin', () => (
  <Window title="friend.candidates" width={690} gap={14}>
    <List name="listView" cell={candidate} gap={8} height={864} empty="friend.noCandidate" />
    <Row justify="centre" gap={20} height={80}>
      <Label name="labTime" tone="good" align="right" width={90} />
      <Button name="btnFresh" text="friend.others" means="neutral" />
      <Label width={90} />
    </Row>
  </Window>
))

/** the opponent, the line-up, and the button for the fight */
const opponent = (view: string, between?: Child) =>
  prefab(`gui/friend/${view}`, () => (
    <Window width={670} gap={16}>
      <Row on="panel" height={136} gap={16} padding={[6, 20, 10, 20]}>
        <Head size={100} />
        <Column gap={2} grow>
          <Row gap={12}>
            <Label name="labName" look="strong" />
            <Image name="imgState" width={76} height={34} />
          </Row>
          <Label name="labPower" tone="power" />
          <Row gap={16}>
            <Label name="labStage" look="small" />
            <Label name="labLogin" look="small" />
          </Row>
        </Column>
      </Row>
      <TeamCells is="TeamInfoPanel2" step={5} />
      {between}
      <RichText name="labTip" look="small" align="centre" width={560} />
      <Row gap={40} justify="centre" align="end">
        <Button name="btnFormat" text="friend.lineUp" means="neutral" />
        <CostButton name="btnFight" means="danger" stored={false} />
      </Row>
    </Window>
  ))

/**
 * The servant a fight is about, placed between the line-up and the tip. It starts hidden, so a
 * view has to show it when there is a servant to name. Its parts carry `Servant` in their names
 * because the opponent's box in the same window already uses `labName`, `labPower`, `labStage` and
 * `labLogin`. Only two of the four fight windows contain it, so code shared by all four can't rely
 * on `boxServant`.
 */
const prey = (
  <Column name="boxServant" gap={6} hidden>
    <Label text="friend.prey" look="strong" />
    <Row on="panelLight" height={108} gap={14} padding={[4, 20, 8, 16]}>
      <Head name="iconServant" size={80} />
      <Column gap={0} grow>
        <Label name="labServant" look="strong" />
        <Label name="labServantPower" tone="power" size={22} />
      </Column>
      <Column gap={0} width={150}>
        <Label name="labServantStage" look="small" align="right" width={150} />
        <Label name="labServantLogin" look="small" align="right" width={150} />
      </Column>
    </Row>
  </Column>
)

/**
 * Catching a servant and rescuing a guild mate both lead here, as `telling` sets this window for
 * either result. That is why no fixed text is given, only the name `labSuccess`.
 */
const won = prefab('gui/friend/FriendCatchSuccWin', () => <Result isWon outcome="labSuccess" />)

// ---------------------------------------------------------------- lost servants and the log

const lost = (
  <Row name="lost" is="FriendRevengeItem" on="row" height={136} gap={14} padding={[4, 16, 8, 16]}>
    <Head size={92} />
    <Column gap={0} grow>
      <Row gap={12}>
        <Label name="labName" look="strong" size={24} />
        <Label name="labPower" tone="power" size={22} />
      </Row>
      <RichText name="labTime" size={20} />
      <Label name="labServant" look="strong" size={22} />
    </Column>
    <Button name="btnRevenge" text="friend.fuchou" size="small" means="danger" />
  </Row>
)

/**
 * Rows of 136 with gaps of 8 put five whole rows in 712, and the sixth starts at 720, so its top
 * edge shows within the 760 and hints that the list goes on.
 */
const revenges = prefab('gui/friend/FriendRevengeListWin', () => (
  <Window title="friend.revengeList" width={690}>
    <List name="listView" cell={lost} gap={8} height={760} hug empty="friend.noRevenge" />
  </Window>
))

/**
 * Unlike `giver` and `lost`, this row has no height, because the length of its text differs from
 * entry to entry. `RichEventComp` is attached to the label that holds this text.
 */
const day = (
  <Column name="day" is="FriendRecordItem" on="row" gap={6} padding={[12, 20, 18, 20]}>
    <Label name="labTime" look="strong" size={24} />
    <RichText name="labContent" look="small" with={{ RichEventComp: {} }} />
  </Column>
)

/**
 * `uneven` belongs with the `day` cells, whose heights differ; the other lists here do without it.
 */
const log = prefab('gui/friend/FriendRecordWin', () => (
  <Window title="friend.log" width={690}>
    <List name="listView" cell={day} uneven height={800} hug empty="friend.noLog" />
  </Window>
))

/**
 * `opponent` is called once for each fight window and builds the same frame under a path of its
 * own, such as `gui/friend/FriendCatchWin`. Without a second argument nothing stands between the
 * line-up and the tip. A new layout has to be added to this list, or it isn't exported.
 */
export default [
  errands,
  overview,
  earn,
  interact,
  buy,
  candidates,
  opponent('FriendCatchWin', prey),
  opponent('FriendHelpWin', prey),
  opponent('FriendResistWin'),
  opponent('FriendRevengeWin'),
  won,
  revenges,
  log,
]
