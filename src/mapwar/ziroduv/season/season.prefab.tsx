/*
 * Lays out the war's windows as trees of named nodes, without behaviour of their own. The names
 * are the link to the code: components look their nodes up by name, and the "is" property names
 * the registered class that drives a node, so renaming one here cuts it off there. Cells, guild
 * words and the two panels are built first as constants and then put into the season window. Nodes
 * marked hidden stay unseen until code shows them, which lets several boxes share a place.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { FlagIcon } from '../../../guild/blocks'
import { PlaceMark } from '../../../ranks/blocks'
import {
  Award,
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Icon,
  Image,
  Label,
  Layer,
  List,
  Rewards,
  RichText,
  Row,
  Toggle,
  Window,
} from '../../../ui/blocks'

// ---------------------------------------------------------------- the strip of seasons

/** each kind of season has its own picture */
const season = (
  <Layer name="season" is="ZiroDuvSearItemView" width={110} height={88} with={{ XButton: {} }}>
    <Image
      name="imgWay"
      image="gui/ziroduvmeet/img/ziroduvmain#img_way"
      width={18}
      height={10}
      pin={{ right: -13, centreY: 0 }}
    />
    <Image name="imgPast" image="skin#row" sliced pin={FILLED} />
    <Image name="imgNow" image="skin#rowFirst" sliced pin={FILLED} hidden />
    <Image name="imgNext" image="skin#hollow" sliced pin={FILLED} hidden />
    <Column gap={0} justify="centre" pin={FILLED} padding={[0, 6, 4, 6]}>
      <Label name="labSeason" look="strong" size={25} align="centre" />
      <Label name="labDate" look="small" size={20} align="centre" />
    </Column>
    <ChosenRing name="imgSelect" pin={{ left: -3, right: -3, top: -3, bottom: -3 }} />
  </Layer>
)

// ---------------------------------------------------------------- guilds

const guildWords = (
  <Column grow gap={0}>
    <Label name="labName" look="strong" size={25} />
    <Row gap={10} height={32}>
      <Label name="labLeader" look="small" grow />
      <Label name="labPower" look="small" tone="power" align="right" width={190} />
    </Row>
  </Column>
)

/**
 * showGuild fills this cell by node name: the flag, then labName, labLeader and labPower from
 * guildWords. That constant is used here, in the ranked cell and in the row of the player's own
 * guild, so a change to it shows in all three.
 */
const rival = (
  <Row name="rival" is="ZiroDuvSearGuildPItem" on="row" height={104} gap={12} padding={[0, 18, 6, 12]}>
    <FlagIcon size={80} />
    {guildWords}
  </Row>
)
/**
 * The rival cell with a place in front, which showPlace writes. To make room for the mark, the
 * flag is 76 instead of 80 and the gaps are 8 instead of 12.
 */
const ranked = (
  <Row name="ranked" is="ZiroDuvSearGuildRItem" on="row" height={104} gap={8} padding={[0, 18, 6, 8]}>
    <PlaceMark />
    <FlagIcon size={76} />
    {guildWords}
  </Row>
)

// ---------------------------------------------------------------- signing up, and the battle

const need = (at: number) => (
  <Row name={`need${at}`} on="panelLight" height={68} gap={12} padding={[0, 18, 2, 20]}>
    <Label name="labNeed" look="strong" size={24} grow />
    <Image image="skin#checkOff" size={40} />
    <Image name="imgMet" image="skin#checkOn" size={40} pin={{ right: 18, centreY: 0 }} hidden />
  </Row>
)

/**
 * The boxes for needs, guilds and note start hidden and grow, so whichever is shown takes the free
 * height. The needs become need0, need1 and need2. In each, imgMet lies over the empty check mark,
 * because its right pin of 18 equals the row's right padding; showing it is enough to mark a need
 * as met.
 */
const signUp = (
  <Column name="baoMingView" is="ZiroDuvSearBaoMingView" pin={FILLED} gap={14} align="stretch" hidden>
    <Row name="boxTime" on="panel" height={60} gap={8} justify="centre" padding={[0, 16, 0, 16]} hidden>
      <Icon icon="limited" size={38} />
      <Label name="labTime" look="strong" size={24} tone="good" />
    </Row>
    <Column name="boxNeeds" grow gap={10} hidden>
      <Label text="ziroduvmeet.needs" look="heading" align="centre" />
      {[0, 1, 2].map(need)}
    </Column>
    <Column name="boxGuilds" grow hidden>
      <List name="listGuild" cell={rival} gap={8} grow empty="ziroduvmeet.noGuilds" />
    </Column>
    <Column name="boxNote" grow gap={20} align="centre" padding={[10, 0, 0, 0]} hidden>
      <Image image="gui/ziroduvmeet/img/ziroduvmain#img_call" width={528} height={250} />
      <Label name="labNote" look="heading" align="centre" lines={3} />
    </Column>
    <Toggle name="tgAuto" text="ziroduvmeet.autoSign" hidden />
    <Row justify="centre">
      <Button name="btnBaoMing" size="large" text="ziroduvmeet.signUp" means="forward" hidden />
    </Row>
  </Column>
)

// ---------------------------------------------------------------- ranking of guilds

const ranking = (
  <Column name="rankView" is="ZiroDuvSearRankView" pin={FILLED} gap={12} hidden>
    <Row name="boxWait" on="panel" height={112} hidden>
      <Column grow gap={4}>
        <Label name="labTime" look="strong" size={24} tone="good" />
        <Toggle name="tgAuto" text="ziroduvmeet.autoLater" self="start" />
      </Column>
    </Row>
    <List name="listRank" cell={ranked} gap={8} grow empty="ziroduvmeet.noGuilds" />
    <Row name="boxOwn" on="rowOwn" height={112} gap={8} padding={[0, 18, 6, 8]}>
      <Layer width={74} height={70}>
        <PlaceMark pin={FILLED} />
        <Label name="labNone" text="common.wsb" look="small" align="centre" pin={{ left: 0, right: 0 }} hidden />
      </Layer>
      <Layer width={80} height={88}>
        <FlagIcon size={76} pin={{ top: 0, centreX: 0 }} />
        <Label name="labLevel" look="count" size={20} align="centre" pin={{ left: 0, right: 0, bottom: -2 }} />
      </Layer>
      {guildWords}
    </Row>
  </Column>
)

/**
 * Season cells are 110 wide with a gap of 8; the sum, 118, is the step ZiroDuvSearonWin scrolls
 * with, so both have to change together. imgWay, 18 wide and pinned 13 beyond the edge, reaches
 * from 5 inside its cell to 5 inside the next, across the gap. The two panels fill the same layer
 * of 660, so only one may be shown at a time.
 */
const seasons = prefab('gui/ziroduvmeet/ZiroDuvSearonWin', () => (
  <Window title="ziroduvmeet.title" width={690} help gap={12}>
    <List name="listSeason" horizontal centre cell={season} gap={8} height={104} />
    <Label name="labelTitle2" look="heading" align="centre" />
    <Layer name="boxTitle" on="panel" height={52} hidden>
      <Label name="labTitleRank" look="strong" align="centre" pin={{ left: 20, right: 20, centreY: 0 }} />
    </Layer>
    <Layer height={660}>
      {signUp}
      {ranking}
    </Layer>
    <Row height={72}>
      <Toggle name="tgNotice" text="ziroduvmeet.notice" />
      <Row grow />
      <Button name="btnAward" size="row" text="ziroduvmeet.paihangjiangli" means="agree" width={180} />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- windows about the war

const call = prefab('gui/ziroduvmeet/ZiroDuvTipBattleView', () => (
  <Window title="ziroduvmeet.calls" gap={18}>
    <Image image="gui/ziroduvmeet/img/ziroduvmain#img_call" width={528} height={250} />
    <Label name="labTime" look="strong" tone="good" align="centre" />
    <Column on="panelLight" gap={8}>
      <Label text="ziroduvmeet.mayWin" look="small" align="centre" />
      <Rewards name="listItem" step={4} />
    </Column>
    <Buttons>
      <Button name="btnGo" text="ziroduvmeet.goFight" means="forward" size="large" />
    </Buttons>
  </Window>
))

/**
 * Title and hint are fixed text keys; labName has no text here and stays empty until code writes
 * it.
 */
const signedUp = prefab('gui/ziroduvmeet/ZiroDuvBaoMingSucView', () => (
  <Award title="ziroduvmeet.signUpDone">
    <FlagIcon size={170} />
    <Label name="labName" look="golden" size={36} align="centre" />
    <Label text="ziroduvmeet.signUpHint" look="light" align="centre" />
  </Award>
))

/**
 * The two rank lines are rich text, so a part of a line, such as the place, can have its own look.
 */
const settled = prefab('gui/ziroduvmeet/ZiroDuvSettlementWin', () => (
  <Award title="ziroduvmeet.settled">
    <FlagIcon size={170} />
    <Label name="labGuild" look="golden" size={34} align="centre" />
    <Label name="labName" look="lightStrong" align="centre" />
    <RichText name="labGuildRank" look="lightStrong" align="centre" />
    <RichText name="labOwnRank" look="lightStrong" align="centre" />
  </Award>
))

/**
 * Just the four windows: the cells and panels above are parts of the season window and have no
 * prefab of their own.
 */
export default [seasons, call, signedUp, settled]
