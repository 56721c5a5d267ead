/*
 * Builds the node trees for the page, panels and windows of the contest. Repeated parts are plain
 * constants or functions returning nodes, which the prefab calls put together under a path. The
 * names given to nodes are the contract with the view classes, which find labels, lists and
 * buttons by these strings, and the "is" values name the registered components. Nodes marked
 * hidden are alternatives that the view code reveals, so a new alternative needs a matching
 * setShown call there.
 */
import { prefab } from '../../engine/jsx/prefab'
import { FacingTeams, TeamCells } from '../../formations/panels/blocks'
import { PlaceMark } from '../../ranks/blocks'
import {
  Button,
  Column,
  EmptyMark,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  Panels,
  paper,
  Rewards,
  RichText,
  Row,
  TabList,
  Tabs,
  Window,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { DuelResult } from '../arena/blocks'
import { PanelTabs, podium, WINNERS, type Winner } from '../blocks'
import { BracketCells } from '../bracketCells'

/**
 * The names serve three purposes: they end the prefab paths below, match the registered classes
 * and appear as views in the feature. Renaming one means renaming it in all these places.
 */
const PANELS = ['PeakDuelSignUpPanel', 'PeakDuelRacePanel', 'PeakDuelGuessPanel', 'PeakDuelRankPanel'] as const

/**
 * The frame around the four panels. It holds no content of its own beyond the title and the tabs
 * at the foot.
 */
const page = prefab('gui/peakDuel/PeakDuelPage', () => (
  <Page place="maples" title="peakDuel.title" bare foot={<PanelTabs />}>
    <Panels folder="peakDuel" names={PANELS} />
  </Page>
))

/**
 * A pill with a clock icon for the time left. The name goes to the label inside and not to the
 * row, since the view writes its countdown to that label: labelSignUp for signing up, labelTime
 * for the guess.
 */
const time = (name: string, width: number) => (
  <Row on="pill" height={46} gap={4} padding={[0, 20, 0, 6]} width={width} pin={{ left: 20, top: 12 }}>
    <Icon icon="limited" size={38} />
    <Label name={name} look="light" size={23} grow />
  </Row>
)

// ---------------------------------------------------------------- entry and matches

/** height of a figure in the view, with its head-dress */
const TALL = 178

/**
 * The height adds up from the ground: the distance to the feet, the scaled figure, and 40 for the
 * title image at the top. With feet at 100 and size 1 that is 100 + 178 + 40 = 318. Placeholder
 * and figure share the same bottom, so one replaces the other on the same spot. The scale is put
 * on a copy of the Holder node, which works because JSX yields a plain object here. Names are
 * grouped in nodeInfo so that one call hides them when there is no player.
 */
const leader = ({ across, width, feet, size }: Winner, at: number) => (
  <Layer
    name={`playerNode${at}`}
    is="PeakDuelModItem"
    width={width}
    height={feet + TALL * size + 40}
    pin={{ centreX: across, bottom: 0 }}
  >
    <Image name="img_xuwei" image="common1#player1" size={100 * size} opacity={130} pin={{ bottom: feet }} />
    {{ ...(<Holder name="model" width={2} height={2} pin={{ centreX: 0, bottom: feet }} />), scale: [size, size] }}
    <Layer name="btnArea" pin={{ left: 20, right: 20, top: 44, bottom: feet - 20 }} with={{ BaseButton: {} }} />
    <Image name="imgTitle" width={150} height={40} pin={{ top: 0, centreX: 0 }} />
    <Column name="nodeInfo" on="glass" gap={-4} padding={[3, 6, 6, 6]} pin={{ left: 8, right: 8, bottom: 12 }}>
      <Label name="labName" look="light" size={23} align="centre" />
      <Label name="labServer" look="lightSmall" tone="golden" align="centre" />
    </Column>
  </Layer>
)

/**
 * The list and the label for no award lie in one layer of fixed height, so the box keeps its size
 * whichever is seen. The label starts hidden and showAward reveals it when the list is empty.
 */
const settlement = (title: Word, list: string, none: string) => (
  <Column on="panelLight" grow gap={2} padding={[8, 12, 10, 12]}>
    <Label text={title} look="small" />
    <Layer height={84}>
      <Rewards name={list} step={6} gap={6} width={290} />
      <Label name={none} text="common.noaward" tone="inkQuiet" align="centre" pin={{ left: 0, right: 0 }} hidden />
    </Layer>
  </Column>
)

/**
 * Starts hidden, as the counterpart of awardNode; drawEntry shows one or the other. The rank,
 * score and counts are rich texts because the view composes them from segments with separate
 * colours.
 */
const matches = (
  <Column name="matchNode" gap={12} hidden>
    <Column on="panel" gap={4} padding={[12, 14, 14, 20]}>
      <Row height={38}>
        <RichText name="labRank" look="strong" grow />
        <RichText name="labScore" look="strong" align="right" width={280} />
      </Row>
      <Row height={56} gap={10}>
        <RichText name="labTimes" grow />
        <RichText name="labBuy" align="right" width={260} />
        <Knob name="btnAdd" sign="plus" size={52} />
      </Row>
    </Column>
    <Row gap={12}>
      {settlement('peakDuel.meirijiesuan', 'listDayAward', 'labNoDay')}
      {settlement('peakDuel.zigesaijiesuan1', 'listRankAward', 'labNoRank')}
    </Row>
    <Row justify="centre">
      <Button name="btnMatch" text="peakDuel.pipei" means="danger" size="large" />
    </Row>
  </Column>
)

/**
 * The leaders are named by their index in map before reverse is applied, so playerNode0 is still
 * the first player. Reversing only changes the order of the children: the first player comes last
 * and is painted over the neighbours where they overlap. The shop entrance starts hidden and is
 * handed to offerShop by the name bthShop, which has to be spelled the same in the panel's code.
 */
const signUp = prefab('gui/peakDuel/PeakDuelSignUpPanel', () => (
  <Panel gap={0}>
    <Layer grow minHeight={420}>
      {time('labelSignUp', 420)}
      <Knob name="btnHelp" sign="help" size={58} pin={{ right: 18, top: 8 }} />
      {podium}
      {WINNERS.map(leader).reverse()}
      <Row gap={0} pin={{ left: 6, top: 70 }}>
        <Entrance name="btnRank" icon="ranking" text="rank.title" size={66} />
        <Entrance name="btnReport" icon="scroll" text="peakDuel.records" size={66} />
      </Row>
      <Row gap={0} pin={{ right: 6, top: 70 }}>
        <Entrance name="bthShop" icon="shop" text="peakDuel.shop" size={66} hidden />
        <Entrance name="btnAward" icon="gift" text="peakDuel.awards" size={66} />
      </Row>
    </Layer>
    <Column gap={12} padding={[24, 28, 16, 28]}>
      {paper}
      <Column name="awardNode" gap={16}>
        <Row on="panelLight" gap={10} padding={[8, 20, 10, 20]}>
          <Label text="peakDuel.prizes" look="strong" width={130} />
          <Rewards name="listReward" grow />
        </Row>
        <Row justify="centre">
          <Button name="btnSignUp" text="peakDuel.baoming" means="forward" size="large" />
        </Row>
      </Column>
      {matches}
    </Column>
  </Panel>
))

// ---------------------------------------------------------------- the bracket

const own = (
  <Column name="ownNode" gap={10} padding={[20, 20, 22, 20]} on="sheet" hidden>
    <Label name="labOwnTitle" look="heading" align="centre" />
    <RichText name="labOwnTips" align="centre" />
    <Label name="stateNode" text="peakDuel.notYet" tone="inkQuiet" align="centre" />
    <Column name="challengeNode" gap={8}>
      <Label name="labelMatch" look="strong" align="centre" />
      <RichText name="richTime" align="centre" />
      <FacingTeams is="TeamInfoPanel5" name="formatPanel" />
      <Row justify="centre">
        <Button name="btnWatch" text="peakDuel.watch" means="agree" />
        <Button name="btnAdjust" text="arena.lineUp" means="neutral" />
      </Row>
    </Column>
  </Column>
)

/**
 * The bracket and the player's own match lie in the same growing layer, centred one over the
 * other. Only ownNode starts hidden, so the bracket is what appears first. The second row of tabs
 * sits between two arrow buttons in a named row of its own, which lets the view address it as a
 * whole. The time and its description stay below both alternatives.
 */
const race = prefab('gui/peakDuel/PeakDuelRacePanel', () => (
  <Panel gap={8}>
    <Row height={84} padding={[8, 16, 0, 16]} gap={8}>
      <TabList name="tab" tabWidth={158} grow />
      <Knob name="btnHelp" sign="help" size={58} />
    </Row>
    <Row name="nodeTab2" height={66} padding={[0, 10, 0, 10]} gap={6}>
      <Knob name="btnLeft" sign="back" size={50} />
      <TabList name="tab2" tabWidth={112} grow />
      <Knob name="btnRight" sign="next" size={50} />
    </Row>
    <Layer grow>
      <Layer name="raceNode" on="glass" pin={{ left: 4, right: 4, centreY: 0 }} height={680} padding={[28, 6, 10, 6]}>
        <BracketCells is="PeakDuelRaceItem" plate="peakDuel1#img_mingci_" factor={8} />
      </Layer>
      <Layer pin={{ left: 14, right: 14, centreY: 0 }}>{own}</Layer>
    </Layer>
    <Column on="glass" gap={2} padding={[8, 20, 10, 20]}>
      <Label name="labelTime" look="light" tone="golden" align="centre" />
      <Label name="labelDesc" look="lightSmall" align="centre" lines={2} />
    </Column>
    <Row gap={18} justify="centre" height={104}>
      <Entrance name="btnRecord" icon="scroll" text="peakDuel.records" size={66} />
      <Entrance name="btnAward" icon="gift" text="peakDuel.awards" size={66} />
      <Entrance name="btnForm" icon="lineUp" text="peakDuel.lineUp" size={66} />
      <Entrance name="btnShop" icon="shop" text="peakDuel.shop" size={66} hidden />
    </Row>
  </Panel>
))

// ---------------------------------------------------------------- the guess

const option = (
  <Layer name="option" is="PeakDuelGuessItem" height={248} with={{ BaseButton: {} }}>
    <Image name="imgBg" pin={FILLED} />
    <Column gap={2} align="centre" padding={[14, 10, 10, 10]} pin={FILLED}>
      <Label name="labOption" look="strong" align="centre" />
      <Head name="iconRole" size={84} />
      <Label name="labName" look="strong" size={24} align="centre" width={280} />
      <Label name="labRank" look="small" align="centre" width={280} />
      <Label name="labPower" look="small" tone="power" align="centre" width={280} />
    </Column>
    <Row name="bubble" on="bubble" padding={[8, 14, 10, 14]} width={250} pin={{ centreX: 0, bottom: 14 }} hidden>
      <Label text="peakDuel.anybody" look="small" align="centre" grow />
    </Row>
    <Image name="imgCheck" image="skin#checkOn" size={46} pin={{ right: 8, top: 8 }} hidden />
  </Layer>
)

/**
 * The mask cuts off the landscape, which at 1680 is far taller than the layer. It is inset by 9 on
 * all sides, and the frame comes after it and outside it, so the border is painted over the edge
 * of the picture and isn't cut. The feet of the figure are at 206, within the stage image, which
 * reaches from 120 to 280.
 */
const champion = (
  <Column name="resultNode" gap={16} pin={FILLED} hidden>
    <Layer grow>
      <Layer pin={{ left: 9, right: 9, top: 9, bottom: 9 }} with={{ Mask: {} }}>
        <Image image="picture@land/maples" width={720} height={1680} pin={{ centreX: 0, bottom: -540 }} />
        <Image image="skin#rays" size={620} opacity={190} pin={{ centreX: 0, bottom: 30 }} />
        <Image image="skin#stage" width={400} height={160} pin={{ centreX: 0, bottom: 120 }} />
        <Holder name="model" width={2} height={2} pin={{ centreX: 0, bottom: 206 }} />
      </Layer>
      <Image image="skin#select" sliced pin={FILLED} />
    </Layer>
    <Column on="panel" gap={2} align="centre">
      <Label name="labChampion" look="heading" align="centre" width={560} />
      <Row gap={24} justify="centre">
        <Label name="labServer" look="small" />
        <Label name="labPower" look="small" tone="power" />
      </Row>
      <TeamCells is="TeamInfoPanel2" name="championTeam" width={560} />
    </Column>
  </Column>
)

/**
 * Three contents share the middle layer: the options, the notice before the start, and the
 * champion. Just the last one starts hidden; choosing between them is left to the panel's code.
 * The buttons lie outside that layer and therefore keep their place whichever content is seen.
 */
const guess = prefab('gui/peakDuel/PeakDuelGuessPanel', () => (
  <Panel gap={0}>
    <Layer height={70}>
      {time('labelTime', 420)}
      <Knob name="btnHelp" sign="help" size={58} pin={{ right: 18, top: 6 }} />
    </Layer>
    <Column grow gap={14} padding={[24, 28, 16, 28]}>
      {paper}
      <Layer grow>
        <Column name="guessNode" gap={10} pin={{ left: 0, right: 0, top: 0, bottom: 0 }}>
          <Label text="peakDuel.question" look="heading" align="centre" />
          <List name="listOption" columns={2} cell={option} gap={12} grow />
        </Column>
        <Column name="unStartNode" gap={10} align="centre" pin={{ left: 0, right: 0, centreY: 0 }}>
          <Image image="skin#sleeper" size={190} />
          <Label name="labNull" tone="inkQuiet" align="centre" width={560} />
        </Column>
        {champion}
      </Layer>
      <Row justify="centre" gap={24}>
        <Entrance name="btnAward" icon="gift" text="peakDuel.awards" size={66} onPaper />
        <Button name="btnResult" text="common.sure" means="forward" size="large" />
      </Row>
    </Column>
  </Panel>
))

// ---------------------------------------------------------------- the order in the end

interface Stand {
  /**
   * 1, 2, 4 or 8, handed to the figure component, which picks plate and base by it.
   */
  readonly group: number
  /**
   * Applies to the whole stand, texts included.
   */
  readonly scale: number
  /**
   * Offset from the middle of the podium; negative is to the left.
   */
  readonly x: number
  /**
   * Distance from the top of the podium.
   */
  readonly y: number
}
/**
 * The order is the contract with drawPodium, which gives racer number n to child number n after
 * sorting by lastGroup. There are 1 + 1 + 2 + 4 = 8 stands; index 3, for example, is the right one
 * of the two in group 4. In the last row the stands are 206 * 0.8 = 164.8 wide at a spacing of
 * 172, so they just don't touch. Adding or moving an entry changes who stands where.
 */
const STANDS: readonly Stand[] = [
  { group: 1, scale: 1, x: 0, y: 0 },
  { group: 2, scale: 0.9, x: 0, y: 292 },
  ...[-226, 226].map((x) => ({ group: 4, scale: 0.9, x, y: 250 })),
  ...[-258, -86, 86, 258].map((x) => ({ group: 8, scale: 0.8, x, y: 560 })),
]

/**
 * Builds the figure at a neutral, centred position first and then returns a copy with the stand's
 * own name, scale and position.
 */
function Standing({ group, scale, x, y }: Stand) {
  const figure = (
    <Layer width={206} height={280} pin={{ centreX: 0, centreY: 0 }} with={{ PeakDuelModelItem: { group } }}>
      <Image name="imgBase" width={190} height={76} pin={{ bottom: 76 }} />
      <Image name="img_xuwei" image="common1#player1" size={96} opacity={130} pin={{ bottom: 118 }} />
      <Holder name="model" width={2} height={2} pin={{ centreX: 0, bottom: 114 }} />
      <Layer name="btnArea" pin={{ left: 20, right: 20, top: 20, bottom: 80 }} with={{ BaseButton: {} }} />
      <Image name="imgPlate" width={96} height={32} pin={{ top: -26, centreX: 0 }} />
      <Column on="glass" gap={-4} padding={[3, 4, 6, 4]} pin={{ left: 2, right: 2, bottom: 0 }}>
        <Label name="labName" look="light" size={25} align="centre" />
        <Row gap={8} justify="centre">
          <Label name="labServer" look="lightSmall" size={25} />
          <Label name="labPower" look="lightSmall" size={25} tone="golden" />
        </Row>
      </Column>
    </Layer>
  )
  // The name isn't unique, as groups 4 and 8 have several stands; the view goes by the order of
  // the children. A scale is added only where it differs from 1.
  const place = { ...figure, name: `stand${group}`, ...(scale !== 1 && { scale: [scale, scale] as const }) }
  // The copies are nested because only the pin may change. Without spreading components and
  // Layout, the figure component with its group and the other layout values would be lost. The new
  // pin replaces the centred one entirely, so centreY no longer applies.
  return {
    ...place,
    components: { ...place.components, Layout: { ...place.components.Layout, pin: { centreX: x, top: y } } },
  }
}

/**
 * One design for two uses. As a list cell it carries PeakDuelRankItem, which fills it from a
 * racer; as the player's own line it has no component, and the panel fills it directly. The names
 * come from outside because the own line is looked up from the panel, where it must not be
 * confused with the cells.
 */
const line = (name: string, names: { readonly [part: string]: string }, isOwn: boolean) => (
  <Row
    name={name}
    is={isOwn ? undefined : 'PeakDuelRankItem'}
    on={isOwn ? 'rowOwn' : 'row'}
    height={104}
    gap={10}
    padding={[0, 20, 6, 8]}
  >
    <PlaceMark rank={names.rank} image={names.image} />
    <Head name={names.head} size={78} />
    <Column grow gap={0}>
      <Label name={names.who} look="strong" />
      <Label name={names.server} look="small" />
    </Column>
    <Icon icon="power" size={34} />
    <Label name={names.power} look="strong" tone="power" align="right" width={130} />
  </Row>
)
/**
 * Node names that PeakDuelRankItem writes to in dataChanged.
 */
const ROW = {
  rank: 'labRank',
  image: 'imgRank',
  head: 'iconRole',
  who: 'labName',
  server: 'labServer',
  power: 'labPower',
}
/**
 * The same parts under the names that drawOrder uses for the player's own line. The keys have to
 * match those of the list cell, since both pass through the same function.
 */
const MINE = {
  rank: 'labMyRank',
  image: 'imgMyRank',
  head: 'iconMe',
  who: 'labMyName',
  server: 'labMyServer',
  power: 'labMyPower',
}

/**
 * rankNode starts hidden and maxNode visible, which agrees with the first tab being selected.
 * Inside podium there may be nothing but stands: a decoration among its children would take up an
 * index, and the racers after it would move by one. The list and the mark for no result overlap,
 * as the view shows one at a time, and the own line stays below the list without scrolling.
 */
const ranks = prefab('gui/peakDuel/PeakDuelRankPanel', () => (
  <Panel gap={8}>
    <Row height={84} padding={[8, 16, 0, 16]} gap={8}>
      <TabList name="tab" tabWidth={190} grow />
      <Entrance name="btnAward" icon="gift" text="peakDuel.awards" size={50} />
      <Knob name="btnHelp" sign="help" size={58} />
    </Row>
    <Layer grow>
      <Layer name="maxNode" pin={FILLED}>
        <Layer name="podium" height={800} pin={{ left: 0, right: 0, centreY: 0 }}>
          {STANDS.map((stand) => (
            <Standing {...stand} />
          ))}
        </Layer>
      </Layer>
      <Column name="rankNode" gap={10} padding={[20, 24, 10, 24]} pin={FILLED} hidden>
        {paper}
        <Layer grow>
          <List name="listRank" cell={line('racer', ROW, false)} pin={FILLED} />
          <EmptyMark name="img_nothing" text="peakDuel.noOrder" pin={{ top: 140 }} />
        </Layer>
        {line('selfRankNode', MINE, true)}
      </Column>
    </Layer>
  </Panel>
))

// ---------------------------------------------------------------- windows

const fighter = (side: 'Own' | 'Enemy', team: string) => (
  <Row on={side === 'Own' ? 'rowOwn' : 'row'} height={290} gap={14} padding={[10, 14, 14, 10]}>
    <Image name={`img${side}`} width={170} height={260} />
    <Column grow gap={14}>
      <RichText name={`lab${side}`} look="strong" />
      <TeamCells is="TeamInfoPanel2" name={team} step={9} />
    </Column>
  </Row>
)

/**
 * The opponent is above and the player below. The side becomes part of the node names, so fighter
 * yields imgEnemy and labEnemy for one and imgOwn and labOwn for the other, while the team's name
 * is passed in full.
 */
const match = prefab('gui/peakDuel/PeakDuelMatchWin', () => (
  <Window title="peakDuel.pipei" width={690}>
    {fighter('Enemy', 'enemyTeam')}
    <Label sign="VS" look="windowTitle" align="centre" />
    {fighter('Own', 'ownTeam')}
  </Window>
))

/**
 * The cell for one fight. The background image has no source here, because the item chooses it by
 * whether the player attacked. The score is a rich text, as its caption and its number differ in
 * colour, and it can be hidden without affecting the name beside it.
 */
const record = (
  <Layer name="record" is="PeakDuelRecordItem" height={140}>
    <Image name="imgBg" pin={FILLED} />
    <Row gap={10} padding={[4, 14, 10, 22]} pin={FILLED}>
      <Column grow gap={0}>
        <Row gap={18}>
          <Label name="labName" look="strong" />
          <RichText name="labScore" size={21} />
        </Row>
        <Row gap={18}>
          <Label name="labRank" look="small" />
          <Label name="labPower" look="small" tone="power" />
        </Row>
        <Label name="labTime" look="small" size={20} />
      </Column>
      <Button name="btnPlay" size="small" text="arena.watch" means="neutral" />
    </Row>
  </Layer>
)

/**
 * The list and the empty mark correspond to listView and img_nothing in the window's drawing
 * method.
 */
const records = prefab('gui/peakDuel/PeakDuelRecordWin', () => (
  <Window title="peakDuel.records">
    <List name="listView" cell={record} height={760} hug />
    <EmptyMark name="img_nothing" text="peakDuel.noRecords" />
  </Window>
))

/**
 * A cell for one range of places with its awards, used by the list of the award window. Its awards
 * are aligned to the left, so rows with different numbers of items start at the same edge.
 */
const band = (
  <Row name="band" is="PeakDuelBandItem" on="row" height={112} gap={10} padding={[0, 12, 6, 8]}>
    <PlaceMark width={112} />
    <Rewards name="listAward" step={5} grow centre={false} />
  </Row>
)

/**
 * The player's own place and reward are outside the list and remain visible while it scrolls. The
 * name listRank also occurs in the ranking panel, but that is a separate prefab with its own tree.
 */
const places = (
  <Column name="places" is="PeakDuelAwardReviewView" gap={12} pin={FILLED} hidden>
    <List name="listRank" cell={band} grow />
    <Column on="rowOwn" gap={4} padding={[10, 14, 14, 8]}>
      <Row gap={10} height={88}>
        <PlaceMark width={92} />
        <Head name="iconRole" size={78} />
        <Column grow gap={0}>
          <Label name="labName" look="strong" size={24} />
          <Row gap={14}>
            <Label name="labServer" look="small" />
            <Label name="labPower" look="small" tone="power" />
          </Row>
        </Column>
      </Row>
      <Rewards name="listMyReward" step={6} centre={false} width={480} />
    </Column>
  </Column>
)

/**
 * A titled box of awards; the second argument becomes the name of the list, by which the view
 * fills it.
 */
const won = (title: Word, list: string) => (
  <Column on="panel" gap={8}>
    <Label text={title} look="strong" align="centre" />
    <Rewards name={list} width={460} />
  </Column>
)

/**
 * Both contents share a layer of fixed height, so the window keeps its size when the tab changes.
 * Both start hidden, which means nothing is seen there until one is revealed. The first fills the
 * layer; the second is pinned to the top only and takes the height of its two boxes.
 */
const awards = prefab('gui/peakDuel/PeakDuelAwardReviewWin', () => (
  <Window title="peakDuel.awards" gap={14}>
    <Tabs name="tabBarCom" tabWidth={126} />
    <Layer height={796}>
      {places}
      <Column name="guess" is="PeakDuelGuessAwardReviewView" gap={16} pin={{ left: 0, right: 0, top: 0 }} hidden>
        {won('peakDuel.guessRight', 'listWin')}
        {won('peakDuel.guessWrong', 'listLose')}
      </Column>
    </Layer>
  </Window>
))

/**
 * A prefab has to be in this list to be exported, as the constants above are local to the module.
 * The two result windows share one layout and differ only in isWon.
 */
export default [
  page,
  signUp,
  race,
  guess,
  ranks,
  match,
  records,
  awards,
  prefab('gui/peakDuel/PeakDuelBattleSuccWin', () => <DuelResult isWon ranked={false} />),
  prefab('gui/peakDuel/PeakDuelBattleLoseWin', () => <DuelResult isWon={false} ranked={false} />),
]
