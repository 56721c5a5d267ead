/*
 * Lays out the page of the recurring events, the two panels that it can show, and the notice about
 * progress. The page itself holds only empty places: each names the component and the prefab that
 * fill it, and the paths there have to equal the paths given to `prefab` further down. Code finds
 * the parts of a panel by their node names, for example `labTime` or `btnGet`, so a renamed node
 * also needs a change wherever that name is looked up.
 */
import { PackRow } from '../../commerce/blocks'
import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import {
  BannerPanel,
  Button,
  Column,
  FILLED,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Panel,
  PanelHolder,
  PictureTabs,
  Progress,
  Rewards,
  RichText,
  Row,
} from '../../ui/blocks'
import { GoalRow } from '../../welfare/blocks'

/**
 * The names `targets` and `land` are values of `panel` in `LOOP_GROUPS`. Both holders fill the
 * same area and start hidden, so nothing overlaps before one of them is chosen. The third value,
 * `tree`, has no holder here because the wishing tree has a page of its own.
 */
const page = prefab('gui/actLoop/ActLoopPage', () => (
  <Page place="feast" bare back="btnClose" foot={<PictureTabs name="iconList" is="LoopTabItem" />}>
    <Layer grow>
      <PanelHolder
        name="targets"
        is="ActLoopTargetView"
        prefab="gui/actLoop/ActLoopTargetView"
        grow={false}
        pin={FILLED}
        hidden
      />
      <PanelHolder
        name="land"
        is="ActLoopFuDiView"
        prefab="gui/actLoop/ActLoopFuDiView"
        grow={false}
        pin={FILLED}
        hidden
      />
    </Layer>
  </Page>
))

/** remaining time of an event on a picture, below the number of rounds if there are any */
const timeLeft = (rounds?: SavedNode) => (
  <Column gap={6} align="start" pin={{ left: 28, bottom: 24 }}>
    {rounds}
    <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]}>
      <Icon icon="limited" size={40} />
      <Label name="labTime" look="light" size={23} tone="lightGood" />
    </Row>
  </Column>
)

/**
 * Cell of `listTab`. The background comes before the label so that the text is drawn over it.
 */
const part = (
  <Layer name="part" is="ActLoopTabItem" with={{ XButton: {} }} width={150} height={68} padding={[0, 10, 2, 10]}>
    <Image name="imgItemBg" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Label name="labText" tone="tab" size={25} align="centre" pin={{ left: 8, right: 8 }} />
  </Layer>
)

/**
 * Hidden at first, so an event without rounds shows just its remaining time. Only the panel of
 * targets passes this row to `timeLeft`; a land has its own `labRound` in another corner.
 */
const rounds = (
  <Row name="rounds" on="pill" height={46} padding={[0, 20, 0, 20]} hidden>
    <Label name="labRound" digits="rounds" size={26} />
  </Row>
)

/**
 * Both lists would share the height if they were visible together, so `listSale` starts hidden and
 * the quests get all the room. The row of tabs is 74 high: 68 for a cell and 3 of padding above
 * and below.
 */
const targets = prefab('gui/actLoop/ActLoopTargetView', () => (
  <BannerPanel head={[<Image name="bg" width={720} height={300} pin={{ top: 0 }} />, timeLeft(rounds)]}>
    <List name="listTab" horizontal cell={part} gap={8} height={74} padding={[3, 4, 3, 4]} />
    <List name="listQuest" cell={<GoalRow name="quest" is="LoopQuestItem" />} grow empty="actLoop.nothing" />
    <List name="listSale" cell={<PackRow name="sale" is="LoopPackItem" />} grow hidden />
  </BannerPanel>
))

/**
 * The upper layer takes the height that the awards and the progress leave over, but at least 300.
 * `btnGet` and `imgRewarded` lie at the same place, and `ClaimButton` refers to the picture by its
 * name, so the two strings must stay equal.
 */
const land = prefab('gui/actLoop/ActLoopFuDiView', () => (
  <Panel gap={14}>
    <Image name="bg" width={720} height={1480} pin={{ top: 0 }} />
    <Layer grow minHeight={300}>
      <Image name="imgTitle" width={420} height={120} pin={{ top: 24 }} />
      <Knob name="btnHelp" sign="help" size={64} pin={{ right: 20, top: 20 }} />
      {timeLeft()}
      <Row on="pill" height={50} padding={[0, 24, 0, 24]} pin={{ right: 28, bottom: 22 }}>
        <Label name="labRound" digits="rounds" size={30} />
      </Row>
    </Layer>
    <Column padding={[0, 34, 26, 34]} gap={16}>
      <Layer height={210}>
        <Image name="imgFrame" image="skin#glass" sliced pin={FILLED} />
        <Label text="actLoop.awards" look="light" align="centre" pin={{ left: 40, right: 40, top: 16 }} />
        <Rewards name="listAward" step={2} width={560} pin={{ centreX: 0, bottom: 20 }} />
      </Layer>
      <Column on="glass" gap={10} padding={[16, 28, 18, 28]}>
        <Row gap={10}>
          <Label name="labWhat" look="lightStrong" grow />
          <Label text="actLoop.score" look="light" size={22} />
          <Label name="labScore" look="lightStrong" tone="golden" />
        </Row>
        <Row justify="centre">
          <Progress name="barScore" value="labPb" width={490} />
        </Row>
      </Column>
      <Layer height={100}>
        <Button
          name="btnGet"
          means="forward"
          size="large"
          pin={{ centreX: 0 }}
          with={{ ClaimButton: { done: 'imgRewarded' } }}
        />
        <Image name="imgRewarded" image="timelimit#img_done" width={220} height={96} pin={{ centreX: 0 }} hidden />
      </Layer>
    </Column>
  </Panel>
))

/** notice at the upper edge about the progress of a quest */
const notice = prefab('gui/common/ActLoopTips', () => ({
  ...(
    <Layer name="ActLoopTips" is="ActLoopTips" width={574} height={126} with={{ XButton: {} }}>
      <Image name="imgBg" image="common1_bg#img_tistips4" pin={FILLED} />
      <Icon icon="quest" size={76} pin={{ left: 26 }} />
      <Column gap={2} pin={{ left: 118, right: 30 }}>
        <Label name="labName" look="lightStrong" size={27} />
        <RichText name="labText" look="light" size={23} width={400} />
      </Column>
    </Layer>
  ),
  // hangs from the upper edge
  anchor: [0.5, 1] as const,
}))

/**
 * A prefab that is only declared above doesn't leave this module; a new one has to be added here
 * too.
 */
export default [page, targets, land, notice]
