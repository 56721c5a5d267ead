/*
 * Builds the node trees of the war's page, windows and bracket as JSX, and exports the resulting
 * prefabs as one array. Larger parts are constants or small functions that the prefabs embed, so
 * an edit to a shared one, such as WarStars or `partners`, changes each place that uses it. `is`
 * gives the class name registered for a node, and `name` is the string by which that class finds
 * its children with get, updateLabel or setShown. Renaming either here needs the same change in
 * the class. Nodes marked `hidden` start out unseen until code shows them.
 */
import { prefab } from '../../engine/jsx/prefab'
import { FacingTeams } from '../../formations/panels/blocks'
import { BandRow } from '../../pvp/arena/blocks'
import { RankBox } from '../../ranks/blocks'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Holder,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  type Placed,
  Rewards,
  RichText,
  Row,
  Window,
} from '../../ui/blocks'
import { FlagIcon, ListOrMark, TabPair } from '../blocks'

/** `GuildWarPlaceStar` */
function WarStars({ size = 34, ...props }: Placed & { size?: number }) {
  // The stars start with `img_xing_02`, and GuildWarPlaceStar.setData then swaps the images by
  // name, so `imgStar1` to `imgStar3` must match its STARS. The props come last and can override
  // the defaults, such as the height taken from size.
  return (
    <Row name="nodeStar" is="GuildWarPlaceStar" gap={2} justify="centre" height={size} {...props}>
      {[1, 2, 3].map((at) => (
        <Image name={`imgStar${at}`} image="guildWar#img_xing_02" size={size} />
      ))}
    </Row>
  )
}

// ---------------------------------------------------------------- the page

const figures = (name: string, text: 'war.score' | 'war.rate') => (
  <Column grow gap={0}>
    <Label name={name} look="golden" size={38} align="centre" />
    <Label text={text} look="lightSmall" align="centre" />
  </Column>
)

/**
 * The first of the page's two full-size views, and the one shown at the start. `labTime` and
 * `labTime1` are separate texts, for the season and for the day's hours, so keep the two names
 * apart.
 */
const overview = (
  <Column name="nodeView" pin={FILLED} gap={18} padding={[26, 30, 40, 30]} justify="end">
    <Column gap={14} pin={{ right: 14, top: 14 }}>
      <Entrance name="btnRank" icon="ranking" text="guild.rank" size={84} />
      <Entrance name="btnLog" icon="scroll" text="war.log" size={84} />
      <Entrance name="btnAward" icon="chestGold" text="war.awards" size={84} />
    </Column>
    <Column align="centre" gap={12}>
      <Image image="skin#rays" size={620} pin={{ centreX: 0, top: -150 }} />
      <FlagIcon size={330} />
      <Layer on="nameRibbon" minWidth={320} height={70} padding={[0, 70, 6, 70]}>
        <Label name="labName" look="golden" size={34} align="centre" />
      </Layer>
      <Label name="labRank" look="light" align="centre" />
    </Column>
    <Row on="glass" padding={[14, 20, 18, 20]}>
      {figures('labScore', 'war.score')}
      {figures('labLv', 'war.rate')}
    </Row>
    <Column on="glass" padding={[8, 20, 12, 20]}>
      <RichText name="labTime" look="light" align="centre" />
    </Column>
    {/* of the day's fights, not of the season above */}
    <Column gap={8} align="centre">
      <Row on="pill" height={46} width={440} padding={[0, 20, 2, 20]}>
        <RichText name="labTime1" look="light" align="centre" grow />
      </Row>
      <Button name="btnEnter" text="war.enter" means="danger" size="large" />
    </Column>
  </Column>
)

/**
 * One of three places side by side. For at 0, 1 and 2 the centre lies at -222, 0 and 222; with a
 * width of 214 that leaves gaps of 8. `btnNode` comes last and fills the place, so it lies over
 * the figure and the labels. It sits inside `nodeInfo`, which setMember hides for an empty place,
 * so an empty place has nothing to click.
 */
const place = (at: number) => (
  <Layer
    name={`item${at}`}
    is="GuildWarPlaceItem"
    width={214}
    height={266}
    pin={{ centreX: (at - 1) * 222, centreY: 0 }}
  >
    <Layer name="nodeInfo" pin={FILLED}>
      <Image image="skin#stage" width={168} height={68} pin={{ centreX: 0, bottom: 88 }} />
      <Holder name="nodeSke" width={2} height={2} pin={{ centreX: 0, bottom: 178 }} />
      <WarStars pin={{ top: 0, centreX: 0 }} width={110} />
      <Column on="glass" gap={-4} padding={[4, 8, 8, 8]} pin={{ left: 0, right: 0, bottom: 14 }}>
        <Label name="labName" look="light" size={23} align="centre" />
        <Label name="labPower" look="lightSmall" size={20} align="centre" />
      </Column>
      <Layer on="pill" width={52} height={36} pin={{ left: 6, top: 60 }}>
        <Label name="labIndex" look="golden" size={22} align="centre" pin={{ left: 4, right: 4, centreY: 1 }} />
      </Layer>
      <Layer name="btnNode" pin={FILLED} with={{ BaseButton: {} }} />
    </Layer>
  </Layer>
)

/**
 * A cell of the list of places. The three places span 2 * 222 + 214 = 658, just within the 660 of
 * `nodeItem`; a wider place or step needs a wider layer. The places are pinned rather than laid
 * out in a row, so a lone member in `item1` stays in the centre when its neighbours are hidden.
 */
const rowOfPlaces = (
  <Row name="row" is="GuildWarPlaceComItem" height={270} gap={8} justify="centre">
    <Layer name="nodeItem" width={660} height={266}>
      {[0, 1, 2].map(place)}
    </Layer>
  </Row>
)

/**
 * The second full-size view, hidden at the start because it fills the same layer as `overview`.
 * The list takes the height left between the guild's header and the rank box. Its cells expect
 * arrays of one or three places, the shape that rowsOf produces.
 */
const placement = (
  <Column name="placeView" pin={FILLED} gap={10} padding={[10, 20, 10, 20]} hidden>
    <Row on="glass" gap={14} padding={[8, 18, 10, 14]}>
      <FlagIcon name="flagIcon1" size={84} />
      <Column grow gap={0}>
        <Label name="labName2" look="golden" size={30} />
        <Row gap={8} height={34}>
          <Image image="guildWar#img_xing_01" size={30} />
          <Label name="labStarCount" look="light" width={60} />
          <Label text="war.tries" look="light" />
          <Label name="labAttackCount" look="light" width={70} />
        </Row>
      </Column>
      <Button name="btnChange" text="guild.fanhuiwoz" means="neutral" size="row" />
    </Row>
    <List name="listView" cell={rowOfPlaces} gap={6} grow />
    <Row justify="centre">
      <RankBox width={420} />
    </Row>
  </Column>
)

/**
 * Both views share one layer and overlap, so code that shows one has to hide the other.
 */
const page = prefab('gui/guildWar/GuildWarPage', () => (
  <Page place="camp" title="war.title" bare>
    <Layer grow>
      {overview}
      {placement}
    </Layer>
  </Page>
))

// ---------------------------------------------------------------- a defender

const difficulty = (at: 1 | 2 | 3) => (
  <Column width={176} gap={4} align="centre">
    <Label name={`labDiff${at}`} look="strong" size={24} align="centre" />
    <Row gap={0} height={30} justify="centre">
      {Array.from({ length: at }, () => (
        <Image image="guildWar#img_xing_01" size={28} />
      ))}
    </Row>
    <Label name={`labScore${at}`} look="small" tone="power" align="centre" />
    <Button name={`btnGo${at}`} text="melee.fight" means="danger" size="row" />
  </Column>
)

/**
 * The three difficulties get numbered names such as `btnGo1` and `labScore1`, with numbers from 1
 * like the keys of `obtained` in WarConfig. Their stars are fixed images, as many as the number of
 * the difficulty, unlike the WarStars at the top, which follow the defender's data. The choices
 * sit together in `nodeBtn`, so they can be hidden at once, while `imgTip` and `btnSweep` start
 * hidden.
 */
const fight = prefab('gui/guildWar/GuildWarFightWin', () => (
  <Window title="war.challenge" width={660} gap={14}>
    <Row gap={10} height={44}>
      <WarStars width={120} />
      <Label name="labDeCount" look="small" grow />
      <Button name="btnDefend" text="war.defences" means="neutral" size="small" width={130} />
    </Row>
    <FacingTeams is="TeamInfoPanel5" name="formatPanel" />
    <Column on="panel" gap={2} padding={[8, 16, 8, 16]}>
      <Label text="war.brings" look="small" align="centre" />
      <Rewards name="listAward" step={6} />
    </Column>
    <Row name="nodeBtn" gap={12} justify="centre">
      {([1, 2, 3] as const).map(difficulty)}
    </Row>
    <Label name="imgTip" text="war.allStars" look="strong" tone="good" align="centre" hidden />
    <Row gap={18} justify="centre">
      <RichText name="labFightCount" width={190} />
      <Button name="btnFormat" text="war.lineUp" means="neutral" width={150} />
      <Button name="btnSweep" text="guild.saodang" means="forward" width={190} hidden />
    </Row>
  </Window>
))

/**
 * Used both in the head of the defences window and in each row of its list, so both hold a node
 * named `listAward`; a row's class has to look for it from its own node.
 */
const partners = <Rewards name="listAward" step={7} gap={4} centre={false} height={80} />

/**
 * The stars are smaller here to fit the line: three of 28 with two gaps of 2 take 88 of the 94
 * given.
 */
const defence = (
  <Column name="defence" is="GuildWarDefendItem" on="row" height={176} gap={2} padding={[10, 18, 14, 18]}>
    <Row gap={8} height={34}>
      <Label name="labName" look="strong" size={24} grow />
      <Label name="labTime" look="small" size={20} align="right" width={130} />
    </Row>
    <Row gap={8} height={32}>
      <Label name="labPower" look="small" grow />
      <WarStars size={28} width={94} />
      <Label name="labState" look="strong" size={24} align="right" width={70} />
    </Row>
    {partners}
  </Column>
)

/**
 * The list and the mark for an empty list share a layer of fixed height, so the window keeps its
 * size whichever of them is shown.
 */
const defences = prefab('gui/guildWar/GuildWarDefendWin', () => (
  <Window title="war.defences" width={660} gap={12}>
    <Column on="panel" gap={4}>
      <Row gap={8} height={36}>
        <Label name="labName" look="strong" grow />
        <Label name="labPower" look="small" tone="power" align="right" width={180} />
      </Row>
      {partners}
    </Column>
    <Layer height={640}>
      <List name="listView" cell={defence} pin={FILLED} />
      <Column name="imgNull" gap={16} align="centre" pin={{ centreX: 0, top: 150 }} hidden>
        <Image image="skin#sleeper" size={190} />
        <Label text="war.noDefences" tone="inkQuiet" align="centre" />
      </Column>
    </Layer>
  </Window>
))

// ---------------------------------------------------------------- logs and awards

const day = (
  <Column name="day" is="GuildWarLogItem" on="row" gap={6} padding={[12, 20, 16, 20]}>
    <Label name="labTime" look="strong" size={24} />
    <RichText name="labContent" size={22} />
  </Column>
)

/**
 * Unlike the rows of defences, this cell sets no height, and the list is marked `uneven`: the
 * texts of entries differ in length and may take more or fewer lines.
 */
const logs = prefab('gui/guildWar/GuildWarLogWin', () => (
  <Window title="war.log" width={704} gap={12}>
    <TabPair />
    <ListOrMark name="listView" cell={day} uneven text="war.noLogs" height={740} />
  </Window>
))

const awards = prefab('gui/guildWar/GuildWarAwardWin', () => (
  <Window title="war.awards" width={664}>
    <List name="listView" cell={<BandRow name="band" />} hug height={620} />
  </Window>
))

// ---------------------------------------------------------------- the bracket

const tab = (name: string, width: number) => (
  <Layer name={name} is="GuildWarRaceTab" width={width} height={64} with={{ XButton: {} }}>
    <Image image="skin#tabOff" sliced pin={FILLED} />
    <Label name="labContent" look="onGold" align="centre" pin={{ left: 6, right: 6, centreY: 2 }} />
  </Layer>
)

/**
 * The two lists share the cell class GuildWarRaceTab and differ in width. Eight groups of 110 need
 * at least 880, more than the windows here are wide, which is why goOn also scrolls to the group
 * it selects. The arrows sit inside `nodeTab2` with the groups, so showGroups hides them together.
 */
const race = prefab('gui/guildWar/GuildWarRaceView', () => (
  <Panel is="GuildWarRaceView">
    <List name="tab" horizontal centre cell={tab('stage', 200)} height={76} />
    <Row name="nodeTab2" gap={6} height={76}>
      <Knob name="btnLeft" sign="back" size={60} />
      <List name="tab2" horizontal cell={tab('group', 110)} height={76} grow />
      <Knob name="btnRight" sign="next" size={60} />
    </Row>
    <List name="listRace" cell={<Layer name="race" is="GuildWarRaceItem" height={120} />} grow empty="war.noLogs" />
  </Panel>
))

/**
 * A prefab has to be listed here to leave this module, since none of the constants is exported by
 * itself.
 */
export default [page, fight, defences, logs, awards, race]
