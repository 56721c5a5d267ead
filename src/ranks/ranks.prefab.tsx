/*
 * Builds the layouts of the ranking views from the shared blocks. Each `prefab` call ties a path
 * to a function that returns the nodes, and the default export gathers the results in one list.
 * The views' code reaches nodes by `name` and components by `is`, so renaming one here needs the
 * same change there.
 */
import { prefab } from '../engine/jsx/prefab'
import {
  Column,
  EmptyMark,
  Entrance,
  FILLED,
  Icon,
  Image,
  Label,
  Layer,
  List,
  Page,
  Rewards,
  Row,
  TabList,
  Window,
} from '../ui/blocks'
import { PlaceMark, RankBox, RankFigures, RankHeads, RankRow, TopRankStrip } from './blocks'

const tab = (
  <Layer name="tab" is="RankTab" width={162} height={72} with={{ XButton: {} }}>
    <Image name="imgItemBg" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Row gap={4} justify="centre" padding={[0, 8, 4, 8]} pin={FILLED}>
      <Icon name="imgIcon" size={36} />
      <Label name="labText" look="light" size={24} />
    </Row>
  </Layer>
)

/**
 * The list and the mark for an empty ranking share one layer, so the mark appears where the rows
 * would be.
 */
const page = prefab('gui/rank/RankPage', () => (
  <Page
    place="maples"
    title="rank.title"
    scene={
      <Column gap={0} padding={[14, 20, 16, 20]}>
        <TabList name="listTab" cell={tab} />
        <RankFigures height={344} />
        <Entrance name="btnAwards" icon="gift" text="rank.awards" size={72} pin={{ right: 16, top: 92 }} />
      </Column>
    }
    foot={<RankRow name="myRank" own height={100} />}
  >
    <RankHeads />
    <Layer grow>
      <List name="listRank" cell={<RankRow name="rank" />} pin={FILLED} />
      <EmptyMark name="imgNone" text="rank.empty" pin={{ top: 60 }} />
    </Layer>
  </Page>
))

/**
 * Narrower than the page: three figures of 168 with gaps take 520 instead of 670. Both kinds of
 * rows get the same `value` of 120, so the numbers of the own row line up with the list.
 */
const win = prefab('gui/rank/RankWin', () => (
  <Window title="rank.title" gap={12}>
    <RankFigures order={[1, 2, 3]} width={168} height={290} />
    <RankHeads />
    <Layer height={430}>
      <List name="listRank" cell={<RankRow name="rank" value={120} />} pin={FILLED} />
      <EmptyMark name="imgNone" text="rank.empty" pin={{ top: 60 }} />
    </Layer>
    <RankRow name="myRank" own value={120} />
  </Window>
))

const band = (
  <Row name="band" is="RankBandItem" on="row" height={112}>
    <PlaceMark width={110} />
    <Rewards name="listAward" step={5} grow centre={false} />
  </Row>
)

/** The layout of a `RankBandsWin`. */
export const awardsWindow = (path: string) =>
  prefab(path, () => (
    <Window title="rank.awards">
      <List name="listView" cell={band} height={560} />
      <Row on="rowOwn" height={112}>
        <PlaceMark rank="labMyRank" image="imgMyRank" width={110} />
        <Rewards name="myAward" step={5} grow centre={false} />
      </Row>
    </Window>
  ))

/** separate prefabs, for views that add a ranking by code */
const boxes = [
  prefab('gui/rank/RankComp', () => <RankBox />),
  prefab('gui/rank/TopRankPanel', () => <TopRankStrip width={640} />),
]

/**
 * `map` also passes an index, which `awardsWindow` ignores; a second parameter there would receive
 * it.
 */
export default [
  page,
  win,
  ...['gui/rank/RankGuildAwardsWin', 'gui/rank/RankAwardsYunYingWin'].map(awardsWindow),
  ...boxes,
]
