/*
 * Lays out the page of the seven goals, its three panels, and the two windows of its pass. The
 * page itself has only holders, which point by path to the panels' prefabs further down. `is` ties
 * a node to a class, and the class finds its parts by the names given here. The panels share
 * builders for the days and the banner, so a change to one of these shows in several places.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  ClaimButton,
  Column,
  CostButton,
  FILLED,
  Image,
  Label,
  Layer,
  List,
  Page,
  PanelHolder,
  PictureTabs,
  Progress,
  Rewards,
  Row,
  Window,
} from '../../ui/blocks'
import { AwardRow, Milestones, OfferPanel, passLists } from '../blocks'
import { PassWindow, passButton, timeBelowName } from './blocks'
import { OrderEvent } from './passTypes'

/**
 * One string serves as the node's name, its class and the end of the prefab's path, so all three
 * have to agree. The panels fill the same layer and start hidden, so none is seen until code shows
 * it.
 */
const panel = (view: string) => (
  <PanelHolder name={view} is={view} prefab={`gui/sevengoal/${view}`} grow={false} pin={FILLED} hidden />
)

/**
 * The remaining time lies beside the panels and not in one of them, so it is laid out once for all
 * three.
 */
const page = prefab('gui/sevengoal/SevenGoalPage', () => (
  <Page place="fields" bare back="btnClose" foot={<PictureTabs name="iconList" is="SevenGoalTab" />}>
    <Layer grow>
      {panel('SevenGoalTargetView')}
      {panel('SevenGoalBuyView')}
      {panel('SevenGoalGiftView')}
      {timeBelowName}
    </Layer>
  </Page>
))

/** a day in the list on the left; `is`: class of the cell */
const dayOf = (name: string, is: string) => (
  <Layer name={name} is={is} height={78} with={{ XButton: {} }}>
    <Image image="skin#panel" sliced pin={FILLED} />
    <Image name="imgOn" image="skin#rowOwn" sliced pin={FILLED} hidden />
    <Label name="labName" look="strong" size={24} align="centre" pin={{ left: 8, right: 8 }} />
    <Image name="imgLock" image="common1#lock" size={26} pin={{ right: 4, top: 4 }} hidden />
    <Image name="imgAll" image="skin#checkOn" size={28} pin={{ right: 4, top: 4 }} hidden />
  </Layer>
)

/** the row is narrow, so its rewards lie below its text */
const goal = (
  <Row name="goal" is="SevenGoalItem" on="row" height={162} gap={10} padding={[8, 12, 10, 16]}>
    <Column grow gap={4}>
      <Label name="labDec" look="strong" size={23} />
      <Progress name="barGoal" value="labLimit" height={24} width={300} self="start" />
      <Rewards name="listAward" width={300} step={7} centre={false} self="start" />
    </Column>
    <ClaimButton size="small" />
  </Row>
)

/**
 * The milestones are cells of 88 without a gap. They stand at even distances, which `alongMarks`
 * relies on when `SevenGoalScorePanel` fills the bar. Below them the days keep a width of 126 and
 * the goals take the rest.
 */
const target = prefab('gui/sevengoal/SevenGoalTargetView', () => (
  <OfferPanel banner="target" help scene={passButton('welfare.pass')}>
    <Row name="score" is="SevenGoalScorePanel" on="panel" height={152} gap={6} padding={[6, 10, 8, 14]}>
      <Milestones is="SevenGoalAwardItem" width={88} gap={0} length={478} />
    </Row>
    <Row grow gap={12} align="stretch">
      <List name="listLeft" cell={dayOf('goalDay', 'SevenGoalDayItem')} width={126} gap={6} />
      <List name="listView" cell={goal} grow />
    </Row>
  </OfferPanel>
))

/**
 * `imgMark` and `imgGot` start hidden, so a pack shows neither until its class turns them on.
 */
const pack = (
  <Row name="dayPack" is="SevenGoalBuyItem" on="row" height={150} gap={10} padding={[8, 12, 10, 16]}>
    <Column grow gap={4}>
      <Row gap={8}>
        <Label name="labDec" look="strong" size={24} />
        <Label name="labLimit" look="small" size={20} />
        <Image name="imgMark" width={58} height={30} hidden />
      </Row>
      <Rewards name="listAward" width={270} step={7} centre={false} self="start" />
    </Column>
    <CostButton name="btnGet" size="row" stored={false} />
    <Image name="imgGot" image="common1_zh#img_yilingqu" width={104} height={70} hidden />
  </Row>
)

/**
 * The days look the same as in the target view, but `SevenGoalBuyDay` draws them.
 */
const buy = prefab('gui/sevengoal/SevenGoalBuyView', () => (
  <OfferPanel banner="buy">
    <Row grow gap={12} align="stretch">
      <List name="listLeft" cell={dayOf('packDay', 'SevenGoalBuyDay')} width={126} gap={6} />
      <List name="listView" cell={pack} grow />
    </Row>
  </OfferPanel>
))

/**
 * There are no days to choose here, so a single list takes all the room.
 */
const gift = prefab('gui/sevengoal/SevenGoalGiftView', () => (
  <OfferPanel banner="gift">
    <List name="listView" cell={<AwardRow name="total" is="SevenGoalGiftItem" />} grow />
  </OfferPanel>
))

// ---------------------------------------------------------------- the pass

const order = prefab('gui/sevengoal/SevenGoalOrderWin', () => (
  <PassWindow title="welfare.pass" type={OrderEvent.seven} />
))

/**
 * `passKinds` names this window as the `offer` of `OrderEvent.seven`, and `openPassOffer` opens it
 * by that name. A new name has to be entered there as well.
 */
const offer = prefab('gui/sevengoal/SevenGoalOrderBuyWin', () => (
  <Window title="welfare.pass" gap={14}>
    {passLists}
  </Window>
))

export default [page, target, buy, gift, order, offer]
