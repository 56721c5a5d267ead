/*
 * Describes three windows of the war as trees of blocks: the teams at a building, the payment that
 * shortens a wait, and the details of a player. The small functions and constants build repeated
 * pieces, and each prefab call ties a finished tree to the path under which it is known. The names
 * inside the trees are the link to the code, which finds labels, pictures and buttons by them, so
 * a changed name breaks that code without an error here.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  FILLED,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  placed,
  RichText,
  Row,
  Toggle,
  Window,
  type Word,
} from '../../../ui/blocks'
import { Bubble, CellScroll, Face, fromAbove, WarBar, WarHead } from './blocks'

// ---------------------------------------------------------------- all teams at a building

const LIST = { width: 624, height: 640 } as const
/**
 * A row is as wide as the list. At 132 high, 640 of list height shows four whole rows and most of
 * a fifth.
 */
const CELL = { width: LIST.width, height: 132 } as const

/**
 * The picture for the chosen tab lies over the normal one and starts hidden, so choosing a tab
 * needs only imgSelect. Three tabs of 200 with two gaps of 6 take 612 and fit over the list of
 * 624.
 */
const tab = (at: number, text: Word) => (
  <Layer name={`nodeItem${at}`} width={200} height={68} with={{ XButton: {} }}>
    <Image image="skin#tabOff" sliced pin={FILLED} />
    <Image name="imgSelect" image="skin#tabOn" sliced pin={FILLED} hidden />
    <Label name="lbTxt" text={text} look="strong" align="centre" pin={{ left: 8, right: 8, centreY: 0 }} />
  </Layer>
)

/**
 * A hidden pattern for one team. Head, button column, gaps and padding use 324 of the 624, and the
 * growing column with the names gets the other 300.
 */
const team = fromAbove(
  <Row
    name="NodeList0"
    is="ZiroDuvTeamPlayerItem"
    on="row"
    {...CELL}
    gap={20}
    padding={[4, 16, 8, 16]}
    pin={{ loose: true }}
    hidden
  >
    <WarHead name="roleItem" size={92} />
    <Column gap={0} grow>
      <Label name="pName" look="strong" />
      <Label name="guildName" look="small" />
      <Row gap={12}>
        <Label name="power" look="small" tone="power" />
        <Label name="tiNum" look="small" />
      </Row>
    </Column>
    <Column gap={2} align="centre" width={160}>
      <Row gap={4}>
        <Image name="imgState" size={32} />
        <Label name="stateTxt" look="small" size={20} />
      </Row>
      <Button name="btnNode" text="ziroduvmeet.attack" means="danger" size="row" height={66} />
    </Column>
  </Row>,
)

/**
 * One fighter, with the head on the outer side and the text aligned towards it. The letter goes
 * before each name, as in LpName and RpName, so both halves can stand in one row without equal
 * names.
 */
const side = (name: 'L' | 'R') => (
  <Row gap={8} width={240}>
    {name === 'L' && <WarHead name="LroleItem" size={84} />}
    <Column gap={0} grow>
      <Label name={`${name}pName`} look="strong" size={22} align={name === 'L' ? 'left' : 'right'} />
      <Label name={`${name}guildName`} look="small" size={20} align={name === 'L' ? 'left' : 'right'} />
      <Label name={`${name}power`} look="small" size={20} tone="power" align={name === 'L' ? 'left' : 'right'} />
    </Column>
    {name === 'R' && <WarHead name="RroleItem" size={84} />}
  </Row>
)

/**
 * The pattern for a fight. Two sides of 240, the middle of 96 and two gaps of 6 make 588, which
 * fits the 600 between the paddings; wider sides would not.
 */
const fight = fromAbove(
  <Row
    name="NodeList1"
    is="ZiroDuvTeamBattleItem"
    on="row"
    {...CELL}
    gap={6}
    justify="centre"
    padding={[4, 12, 8, 12]}
    pin={{ loose: true }}
    hidden
  >
    {side('L')}
    <Column gap={0} align="centre" width={96}>
      <Icon icon="arena" size={44} />
      <Label name="tiNum" look="strong" size={20} align="centre" />
    </Column>
    {side('R')}
  </Row>,
)

/**
 * Both row patterns stand in the window itself, not in the list, and stay hidden there. The
 * sleeper lies inside the list and is shown when a tab has no rows.
 */
const teams = prefab('gui/ziroduvmeet/ZiroDuvTeamToDoView', () => (
  <Window titleName="buildName" width={700} gap={12}>
    <Row gap={6} justify="centre">
      {tab(0, 'ziroduvmeet.attackers')}
      {tab(1, 'ziroduvmeet.defenders')}
      {tab(2, 'ziroduvmeet.fights')}
    </Row>
    <CellScroll name="ScrollList" content="content" self="centre" {...LIST}>
      <Column name="imgNothing" gap={12} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} hidden>
        <Image image="skin#sleeper" size={190} />
        <Label text="ziroduvmeet.nobody" tone="inkQuiet" align="centre" />
      </Column>
    </CellScroll>
    <Label name="lowLadel" look="small" size={20} align="centre" />
    {team}
    {fight}
  </Window>
))

// ---------------------------------------------------------------- payments

const hurry = prefab('gui/ziroduvmeet/ZiroDuvJiaSuXingJunFuHeView', () => (
  <Window titleName="titleLabe" gap={20}>
    <RichText name="topText" most={520} align="centre" />
    <Column on="panelLight" gap={6} align="centre" padding={[18, 20, 20, 20]}>
      <Label name="cLabel" look="small" align="centre" />
      <Label name="tLabel" look="heading" align="centre" />
    </Column>
    <Row gap={8} justify="centre">
      <Image name="costIcon" size={44} />
      <Label name="costNum" look="strong" />
    </Row>
    <Row justify="centre">
      <Button name="btnNode" means="forward" size="large" />
    </Row>
    <Toggle name="tgAuto" text="ziroduvmeet.noAsk" />
  </Window>
))

// ---------------------------------------------------------------- a player of the war

const unit = (place: number) => (
  <Layer name={`Item${place}`} width={84} height={104}>
    <Item name="itemBase" step={6} pin={{ centreX: 0, top: 0 }} />
    <WarBar name="hp" bar={`life${place}`} height={16} pin={{ left: 2, right: 2, bottom: 0 }} hidden />
  </Layer>
)

/**
 * The numbers 1 to 6 become part of the names, Item1 with life1 up to Item6 with life6, so the
 * count starts at 1 and not at 0. The bubble sits in a holder without width or height.
 */
const role = prefab('gui/ziroduvmeet/ZiroDuvRoleInfoWin', () => (
  <Window title="ziroduvmeet.aboutRole" gap={20}>
    <Row gap={20} on="panelLight" padding={[16, 20, 20, 20]}>
      <Face name="face" size={108} />
      <Column gap={2} grow>
        <Label name="LpName" look="heading" />
        <Label name="Lpower" tone="power" />
        <Row gap={6}>
          <Label name="Lanum" />
          <Knob name="btn_tanhao" sign="help" size={48} />
        </Row>
      </Column>
    </Row>
    <Row gap={4} justify="centre">
      {[1, 2, 3, 4, 5, 6].map(unit)}
    </Row>
    {placed({ width: 0, height: 0, pin: { centreX: 120, top: 230 } }, 'place', { Layout: {} }, [
      <Bubble name="actTipBox" label="actLabel" />,
    ])}
  </Window>
))

export default [teams, hurry, role]
