/*
 * Each prefab call ties a path under gui/topDuel to a function that builds its node tree, and the
 * default export collects the results. The pieces guess, band and racer serve as list cells, while
 * side and portrait are functions because their node names depend on an argument. The two ranking
 * panels are prefabs of their own: the awards window only keeps holders for them and refers to
 * them by path. Text keys such as topDuel.bet are fixed in the layout, whereas labels with a name
 * and no text are left for other code to fill.
 */
import { prefab } from '../../engine/jsx/prefab'
import { PlaceMark } from '../../ranks/blocks'
import {
  Button,
  Column,
  EmptyMark,
  FILLED,
  Head,
  Icon,
  Image,
  Label,
  Layer,
  List,
  PanelHolder,
  Rewards,
  Row,
  Stepper,
  Tabs,
  Window,
} from '../../ui/blocks'
import { TaskLine } from '../blocks'
import { endMarks } from './blocks'

// ---------------------------------------------------------------- guesses

const dice = prefab('gui/topDuel/TopDuelDiceWin', () => (
  <Window title="topDuel.bet">
    <Row on="panel" gap={16} height={130}>
      <Head name="iconRole" size={96} />
      <Column grow gap={2}>
        <Label name="labName" look="heading" />
        <Label name="labOdds" look="strong" tone="power" />
      </Column>
    </Row>
    <Label text="topDuel.points" look="strong" align="centre" />
    <Stepper least="btnMin" most="btnMax" />
    <Row gap={10} justify="centre">
      <Label text="topDuel.payout" />
      <Image name="imgItem" size={48} />
      <Label name="labPayout" look="heading" tone="good" />
    </Row>
    <Row justify="centre">
      <Button name="btnSure" text="topDuel.bet" means="forward" />
    </Row>
  </Window>
))

/**
 * TaskLine gets the item type's name from here, so the shared row can serve this list without a
 * copy of its layout.
 */
const tasks = prefab('gui/topDuel/TopDuelPredictTaskWin', () => (
  <Window title="topDuel.tasks">
    <List name="listView" cell={<TaskLine is="TopDuelTaskItem" />} height={720} />
  </Window>
))

/**
 * The number goes into the node names, so the two halves of one guess stay apart: side(1) gives
 * iconRole1, labName1 and stakeNode1. The stake row starts hidden, but its layer keeps a height of
 * 34, so nothing shifts when the row appears.
 */
const side = (at: 1 | 2) => (
  <Column gap={0} align="centre" width={158}>
    <Layer width={156} height={76}>
      <Head name={`iconRole${at}`} size={70} />
      {endMarks(at)}
    </Layer>
    <Label name={`labName${at}`} look="strong" size={22} align="centre" width={154} />
    <Layer height={34} width={154}>
      <Row name={`stakeNode${at}`} gap={4} justify="centre" pin={FILLED} hidden>
        <Icon icon="dice" size={30} />
        <Label name={`labStake${at}`} look="small" />
      </Row>
    </Layer>
  </Column>
)

/**
 * Two sides of 158, a middle of 150 and two gaps of 4 take 474 across. btnPlay and nodeGet start
 * hidden and must be shown for the guesses they apply to; the fixed height of 204 stays the same
 * either way.
 */
const guess = (
  <Column name="guess" is="TopDuelInteractItem" on="row" gap={2} height={204} padding={[8, 8, 10, 8]}>
    <Label name="labRound" look="small" align="centre" />
    <Row gap={4} justify="centre">
      {side(1)}
      <Column gap={4} align="centre" width={150}>
        <Label name="labSupport" look="strong" size={22} align="centre" width={148} />
        <Button name="btnPlay" size="small" text="arena.watch" means="neutral" hidden />
      </Column>
      {side(2)}
    </Row>
    <Row name="nodeGet" gap={6} justify="centre" hidden>
      <Image name="imgItem" size={32} />
      <Label name="labGet" look="small" />
    </Row>
  </Column>
)

const log = prefab('gui/topDuel/TopDuelInteractWin', () => (
  <Window title="topDuel.guessLog">
    <List name="listView" cell={guess} height={740} hug />
    <EmptyMark name="img_nothing" text="topDuel.noGuesses" />
  </Window>
))

// ---------------------------------------------------------------- places

const ranks = prefab('gui/topDuel/TopDuelRankWin', () => (
  <Window title="topDuel.awards" gap={14}>
    <Tabs name="tabBarCom" tabWidth={200} />
    <Layer height={808}>
      {['TopDuelRankRewardView', 'TopDuelRankView'].map((name) => (
        <PanelHolder name={name} is={name} prefab={`gui/topDuel/${name}`} grow={false} pin={FILLED} hidden />
      ))}
    </Layer>
  </Window>
))

/**
 * The player's own row stands outside the list, so it stays in view while the list scrolls. Its
 * iconRole, labName, labPower and labScore occur in racer too, so in TopDuelRankView a name alone
 * doesn't tell this row from a list row.
 */
const mine = (
  <Row on="rowOwn" height={112} gap={10} padding={[0, 16, 6, 8]}>
    <PlaceMark width={84} />
    <Head name="iconRole" size={78} />
    <Column grow gap={0}>
      <Label name="labName" look="strong" size={24} />
      <Label name="labPower" look="small" tone="power" />
    </Column>
    <Label name="labScore" look="small" align="right" width={130} />
  </Row>
)

/**
 * Unlike racer, this row has no PlaceMark: imgRank is its only node for the place.
 */
const band = (
  <Row name="band" is="TopDuelBandItem" on="row" height={112} gap={10} padding={[0, 12, 6, 12]}>
    <Image name="imgRank" width={116} height={48} />
    <Rewards name="listAward" step={6} gap={8} grow centre={false} />
  </Row>
)

const racer = (
  <Row name="racer" is="TopDuelRankItem" on="row" height={100} gap={10} padding={[0, 16, 6, 8]}>
    <PlaceMark />
    <Head name="iconRole" size={74} />
    <Column grow gap={0}>
      <Label name="labName" look="strong" size={24} />
      <Label name="labPower" look="small" tone="power" />
    </Column>
    <Label name="labScore" look="small" align="right" width={130} />
  </Row>
)

/**
 * Both panels share this frame and differ only in the cell. The list takes the height that the own
 * row leaves: in the holder of 808, the row's 112 and the gap of 12 leave 684.
 */
const places = (view: string, cell: typeof band) =>
  prefab(`gui/topDuel/${view}`, () => (
    <Column gap={12} pin={FILLED}>
      <List name="listRank" cell={cell} grow />
      {mine}
    </Column>
  ))

// ---------------------------------------------------------------- windows that open by themselves

const portrait = (place: 1 | 2 | 3) => (
  <Column name={`rankNode${place}`} is="TopDuelTopItem" on="panelLight" gap={2} width={194} padding={[8, 6, 10, 6]}>
    <Layer height={place === 1 ? 280 : 240}>
      <Image name="img_xuwei" image="common1#player1" size={100} opacity={130} />
      <Image name="imgFigure" pin={FILLED} />
      <Image image={`rank1#rank_${place}`} size={54} pin={{ left: 0, top: 0 }} />
    </Layer>
    <Label name="labName" look="strong" size={24} align="centre" width={178} />
    <Label name="labServer" look="small" align="centre" width={178} />
    <Row name="btnLike" gap={4} height={40} justify="centre" with={{ BaseButton: {} }} hidden>
      <Image name="imgLike" size={34} />
      <Label name="labLike" look="small" />
    </Row>
  </Column>
)

/**
 * The order 2, 1, 3 puts the winner in the middle. With the row aligned at the end, the winner's
 * picture of 280 rises 40 above its neighbours of 240.
 */
const results = prefab('gui/topDuel/TopDuelRankTopWin', () => (
  <Window title="topDuel.result" width={700}>
    <Row gap={8} align="end" justify="centre">
      {([2, 1, 3] as const).map(portrait)}
    </Row>
    <Label name="labDate" look="small" align="centre" />
  </Window>
))

const tips = prefab('gui/topDuel/TopDuelTipsWin', () => (
  <Window title="topDuel.title">
    <Column on="panel" gap={12} align="centre">
      <Image image="topDuel#versus" size={150} />
      <Label text="topDuel.tips" align="centre" lines={3} width={440} />
    </Column>
    <Row justify="centre">
      <Button name="btnGo" text="topDuel.go" means="forward" />
    </Row>
  </Window>
))

/**
 * The names passed to places must equal those listed in ranks, because the holders there build the
 * same gui/topDuel paths from them.
 */
export default [
  dice,
  tasks,
  log,
  ranks,
  results,
  tips,
  places('TopDuelRankRewardView', band),
  places('TopDuelRankView', racer),
]
