/*
 * Lays out the page, the main panel and the windows of the tier match. There is no behaviour here:
 * the view classes find the parts by `name`, so a renamed part must also be renamed in the strings
 * those classes use. `is` gives the registered class of a part, such as `TierMatchingItem`. Parts
 * marked `hidden` wait until code shows them. Pieces that recur or would make a layout long are
 * built first and then placed in the prefabs, which the export collects at the end.
 */
import { hints, Result } from '../../battle_view/result/result.prefab'
import { prefab } from '../../engine/jsx/prefab'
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
  Item,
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
  Tabs,
  TitlePlaque,
  Toggle,
  Window,
} from '../../ui/blocks'
import { PanelTabs } from '../blocks'
import { OrderLevels } from '../orderBlocks'

/**
 * The panel named here is the prefab `TierMatchMainPanel` below; the two names must agree.
 */
const page = prefab('gui/tierMatch/TierMatchPage', () => (
  <Page place="pines" title="tierMatch.title" bare>
    <Panels folder="tierMatch" names={['TierMatchMainPanel']} />
    <PanelTabs />
  </Page>
))

// ---------------------------------------------------------------- the player's grade

const star = (
  <Layer name="star" is="TierMatchStarItem" width={58} height={58}>
    <Image name="imgStar" image="common1#star_ys1" size={56} />
  </Layer>
)

/**
 * Pinned to the right edge, under the help button of `grade`: that one ends at 8 + 60 = 68, and
 * this column begins at 84.
 */
const ways = (
  <Column gap={10} pin={{ right: 14, top: 84 }}>
    <Entrance name="btnRank" icon="ranking" text="rank.title" size={76} />
    <Entrance name="btnAward" icon="gift" text="tierMatch.rewards" size={76} />
    <Entrance name="btnReport" icon="scroll" text="tierMatch.records" size={76} />
    <Entrance name="btnWarOrder" icon="secretBook" text="tierMatch.order" size={76} />
  </Column>
)

/**
 * Shared by the picture and the column above it, so that a new height moves both. The picture
 * reaches 4 + 400 = 404 from the bottom and the column ends at 400 - 8 = 392, so they overlap by
 * 12.
 */
const FENCERS = { width: 670, height: 400 } as const

/** the badge hangs above two fencers */
const grade = (
  <Layer grow minHeight={760}>
    <Image image="tierMatch#fencers" {...FENCERS} pin={{ centreX: 0, bottom: 4 }} />
    <Column justify="centre" pin={{ left: 0, right: 0, top: 40, bottom: FENCERS.height - 8 }}>
      <Column gap={2} align="centre">
        <Layer height={200} width={420}>
          <Image image="skin#rays" size={330} opacity={170} pin={{ centreX: 0, centreY: 0 }} />
          <Image name="imgGrade" size={212} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <Label name="labGrade" look="banner" size={52} align="centre" width={400} />
        <List name="listStar" horizontal centre cell={star} gap={2} width={330} height={62} padding={[2, 2, 2, 2]} />
        <Label name="labNext" look="light" align="centre" width={400} />
      </Column>
    </Column>
    <Row on="pill" height={46} gap={4} padding={[0, 20, 0, 6]} width={370} pin={{ left: 20, top: 14 }}>
      <Icon icon="limited" size={38} />
      <Label name="labSeason" look="light" size={23} grow />
    </Row>
    <Knob name="btnHelp" sign="help" size={60} pin={{ right: 20, top: 8 }} />
    {ways}
  </Layer>
)

/**
 * Both rows fill the same space and are alternatives: `nodeRest` starts hidden, and showing it
 * without hiding `nodeMatch` would lay one over the other.
 */
const counts = (
  <Layer height={84}>
    <Row name="nodeMatch" on="panel" height={84} gap={12} padding={[0, 12, 0, 20]} pin={FILLED}>
      <RichText name="labMatch" look="strong" grow />
      <RichText name="labBuy" align="right" width={190} />
      <Knob name="addBtn" sign="plus" size={52} />
    </Row>
    <Row name="nodeRest" on="panel" height={84} pin={FILLED} hidden>
      <Label name="labRest" look="strong" align="centre" grow />
    </Row>
  </Layer>
)

/**
 * `grade` is the part that grows, so it takes the spare height of a tall screen while the rows
 * below keep theirs.
 */
const main = prefab('gui/tierMatch/TierMatchMainPanel', () => (
  <Panel gap={0}>
    {grade}
    <Column gap={14} padding={[26, 28, 30, 28]}>
      {paper}
      <Row on="panelLight" height={132} gap={12} padding={[6, 16, 8, 18]}>
        <Column grow gap={2}>
          <Label name="labGift" look="strong" size={24} />
          <Rewards name="listGift" step={7} gap={6} width={400} centre={false} self="start" />
        </Column>
        <Button name="getBtn" size="row" text="tierMatch.rewardBtn" means="forward" />
      </Row>
      {counts}
      <Row gap={40} justify="centre">
        <Button name="btnLineUp" text="arena.lineUp" means="neutral" />
        <Button name="matchBtn" text="tierMatch.again" means="danger" />
      </Row>
    </Column>
  </Panel>
))

// ---------------------------------------------------------------- changes of the grade

const change = prefab('gui/tierMatch/TierMatchGradeAlertWin', () => (
  <Window title="tierMatch.change" open>
    <Column on="panel" gap={8}>
      <Row gap={24}>
        <Image name="imgGrade0" size={132} />
        <Label name="labFrom" look="body" grow />
      </Row>
      <Row gap={24}>
        <Image name="imgGrade1" size={132} />
        <Label name="labTo" look="heading" grow />
      </Row>
    </Column>
    <Row justify="centre">
      <Button name="btnSure" text="common.sure" means="agree" />
    </Row>
  </Window>
))

/**
 * 0 is the grade before and 1 the grade after, on either side of the arrow. The labels are
 * `labGrade0` and `labGrade1` here, unlike `labFrom` and `labTo` in the window above.
 */
const inherited = (at: 0 | 1) => (
  <Column gap={4} width={220} align="centre">
    <Image name={`imgGrade${at}`} size={170} />
    <Label name={`labGrade${at}`} look="strong" align="centre" width={210} />
  </Column>
)

const inherit = prefab('gui/tierMatch/TierMatchInheritAlertWin', () => (
  <Window title="tierMatch.inherit" open>
    <Row on="panel" gap={10} justify="centre">
      {inherited(0)}
      <Image image="skin#arrowNext" width={44} height={28} />
      {inherited(1)}
    </Row>
    <Row justify="centre">
      <Button name="btnSure" text="common.sure" means="agree" />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- the order

const order = prefab('gui/tierMatch/TierMatchOrderWin', () => (
  <Window title="tierMatch.order" width={670} gap={14}>
    <Column on="panel" gap={4}>
      <Label name="labAbout" look="body" lines={3} />
      <Row>
        <Label name="labCount" look="strong" grow />
        <Label name="labTime" look="small" tone="good" align="right" width={300} />
      </Row>
    </Column>
    <OrderLevels height={602} />
    <Row justify="centre" height={92}>
      <Button name="btnBuy" means="forward" size="large" />
      <Image name="imgBought" image="tierMatch#bought" width={152} height={56} hidden />
    </Row>
  </Window>
))

// ---------------------------------------------------------------- before a match

const member = (at: number) => (
  <Layer width={70} height={70}>
    <Item name={`member${at}`} step={7} pin={{ centreX: 0, centreY: 0 }} />
    <Image name={`mask${at}`} image="skin#glass" sliced pin={FILLED} hidden />
    <Label name={`secret${at}`} sign="？" look="lightStrong" align="centre" pin={{ left: 0, right: 0 }} hidden />
  </Layer>
)

/**
 * The five members match `PLACES` in `TierMatchingItem`, which looks for `member0` to `member4`
 * with their masks and secrets. They take 5 × 70 + 4 × 6 = 374 in width, and the swap button
 * brings the row to 480.
 */
const team = (
  <Column name="team" is="TierMatchingTeam" height={112} gap={2}>
    <Label name="labPower" look="light" size={22} />
    <Row gap={6}>
      {[0, 1, 2, 3, 4].map(member)}
      <Button name="btnSwap" text="tierMatch.swap" means="neutral" size="small" width={100} />
    </Row>
  </Column>
)

/**
 * `nodeEffect` lies outside `nodeSide` because the flash plays while `nodeSide` is hidden; inside
 * it, the flash would be hidden too. Three teams need 3 × 112 + 2 × 12 = 360, with the padding
 * 364, which fits the list's 372.
 */
const side = (name: string) => (
  <Layer name={name} is="TierMatchingItem" height={420}>
    <Image name="imgBg" pin={FILLED} />
    <Row name="nodeSide" gap={14} padding={[14, 18, 14, 18]} pin={FILLED} hidden>
      <Column gap={4} align="centre" width={150}>
        <Label name="labTag" look="golden" align="centre" width={140} />
        <Head name="iconRole" size={100} />
        <Label name="labName" look="lightStrong" size={24} align="centre" width={150} />
        <Label name="labGrade" look="lightSmall" tone="golden" align="centre" width={150} />
      </Column>
      <List name="listTeam" cell={team} gap={12} height={372} padding={[2, 2, 2, 2]} grow />
    </Row>
    <Holder name="nodeEffect" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

/**
 * `side0` is the opponent and `side1` the player; the window fills them by these names. There is
 * no panel behind the content, hence the light texts.
 */
const matching = prefab('gui/tierMatch/TierMatchingWin', () => (
  <Column width={690} gap={14} with={{ BlockInput: {} }}>
    <TitlePlaque text="tierMatch.matching" />
    <Layer height={34} />
    {side('side0')}
    {side('side1')}
    <Row gap={24} justify="centre">
      <Column gap={2} width={250} align="centre">
        <Label name="labTime" look="lightStrong" align="centre" width={250} />
        <Toggle name="btnSkip" text="tierMatch.skip" light />
      </Column>
      <Button name="btnEnter" text="tierMatch.enter" means="danger" size="large" />
    </Row>
  </Column>
))

/**
 * `labNull` lies over the empty `aBox` and is shown only when the match gives no awards. The
 * shared hints stay in a hidden layer, so their parts exist but aren't seen.
 */
const lost = (
  <Column gap={4}>
    <Label text="common.getawardtxt" look="lightStrong" align="centre" />
    <Layer height={100}>
      <Rewards name="aBox" pin={FILLED} />
      <Label name="labNull" text="common.noaward" look="light" align="centre" pin={{ left: 0, right: 0 }} hidden />
    </Layer>
    <Layer name="unseen" width={10} height={10} hidden>
      {hints}
    </Layer>
  </Column>
)

// ---------------------------------------------------------------- records and rewards

const record = (
  <Layer name="record" is="TierMatchRecordItem" height={136}>
    <Image name="imgBg" pin={FILLED} />
    <Row gap={12} padding={[0, 14, 6, 16]} pin={FILLED}>
      <Head name="iconRole" size={84} />
      <Column grow gap={2}>
        <Label name="labName" look="strong" size={25} />
        <Row gap={6} height={30}>
          <Label name="labFrom" look="small" />
          <Image name="imgArrow" width={28} height={28} />
          <Label name="labTo" look="small" tone="power" />
        </Row>
        <Label name="labTime" look="small" size={20} />
      </Column>
      <Button name="btnRecord" size="small" text="arena.watch" means="neutral" />
    </Row>
    <Image name="imgType" width={54} height={34} pin={{ left: 0, top: 0 }} />
  </Layer>
)

const records = prefab('gui/tierMatch/TierMatchRecordWin', () => (
  <Window title="tierMatch.records">
    <List name="listView" cell={record} height={760} hug />
    <EmptyMark name="imgNull" text="tierMatch.noRecords" />
  </Window>
))

/**
 * Serves as the cell of the list and as the player's own row. Both use the same class and part
 * names, and only the background differs.
 */
function RewardRow({ name, own }: { name: string; own?: boolean }) {
  // The rank's picture and its number share one centre. The row has places for four rewards,
  // `item0` to `item3`.
  return (
    <Row
      name={name}
      is="TierMatchRewardsItem"
      on={own ? 'rowOwn' : 'row'}
      height={116}
      gap={10}
      padding={[0, 12, 6, 10]}
    >
      <Layer width={112} height={72}>
        <Image name="imgRank" size={66} pin={{ centreX: 0, centreY: 0 }} />
        <Label name="labRank" look="heading" size={27} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
      </Layer>
      <Row gap={6} grow>
        {[0, 1, 2, 3].map((at) => (
          <Item name={`item${at}`} step={5} />
        ))}
        <Label name="labNull" text="common.wsb" tone="inkQuiet" grow hidden />
      </Row>
    </Row>
  )
}

/**
 * `ownRow` stands outside the list, so it stays in view while the list scrolls.
 */
const rewards = prefab('gui/tierMatch/TierMatchRewardsWin', () => (
  <Window title="tierMatch.rewards" gap={14}>
    <Tabs name="tabBarCom" tabWidth={180} />
    <List name="listView" cell={<RewardRow name="reward" />} height={580} />
    <RewardRow name="ownRow" own />
    <Label name="labTime" look="small" align="centre" />
  </Window>
))

/**
 * The won result isn't among these, since its view uses the prefab 'gui/fight/ComSucWin'. The lost
 * one puts its own awards block into the common `Result` layout.
 */
export default [
  page,
  main,
  change,
  inherit,
  order,
  matching,
  records,
  rewards,
  prefab('gui/tierMatch/TierMatchLoseWin', () => <Result isWon={false} lost={lost} />),
]
